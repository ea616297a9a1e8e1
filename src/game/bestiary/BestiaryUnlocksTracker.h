#pragma once

#include "game/bestiary/NPCWasNearPlayerTracker.h"

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;

/// The kinds of resident that a player has talked to.
class NPCWasChatWithTracker {
public:
    void RegisterChatStartWith(const NPC& npc);
    /// Notes what a host knows.
    void SetWasChatWithDirectly(const std::string& creditId);
};

/// How many of each creature have been killed.
class NPCKillsTracker {
public:
    void RegisterKill(const NPC& npc);
    /// Notes what a host knows.
    void SetKillCountDirectly(const std::string& creditId, int killCount);
};

/// What the world's bestiary has learnt.
class BestiaryUnlocksTracker {
public:
    void Reset();
    void Save(BinaryWriter& writer);
    void Load(BinaryReader& reader, int version);
    /// Reads what Load reads, and discards it.
    void ValidateWorld(BinaryReader& reader, int version);
    void FillBasedOnVersionBefore210() {}
    /// Sends a client all that is known.
    void OnPlayerJoining(int playerIndex);

    NPCKillsTracker Kills;
    NPCWasChatWithTracker Chats;

    NPCWasNearPlayerTracker Sights;
};

namespace Main {

inline BestiaryUnlocksTracker BestiaryTracker;

} // namespace Main

} // namespace sod
