#pragma once

#include "game/bestiary/NPCWasNearPlayerTracker.h"

namespace sod {

/// How many of each creature have been killed.
class NPCKillsTracker {
public:
    static constexpr int POSITIVE_KILL_COUNT_CAP = 999'999'999;

    void RegisterKill(const NPC& npc);
    void RegisterKill(int npcType);
    int GetKillCount(const std::string& creditId) const;
    int GetKillCount(const NPC& npc) const;
    /// Notes what a host knows.
    void SetKillCountDirectly(const std::string& creditId, int killCount);

    void Save(BinaryWriter& writer);
    void Load(BinaryReader& reader);
    void ValidateWorld(BinaryReader& reader);
    void Reset() { _killCountsByNpcId.clear(); }
    void OnPlayerJoining(int playerIndex) const;

private:
    std::mutex _entryCreationLock;
    std::map<std::string, int, std::less<>> _killCountsByNpcId;
};

/// The kinds of resident that a player has talked to.
class NPCWasChatWithTracker : public CreditIdSet {
public:
    void RegisterChatStartWith(const NPC& npc);
    /// Notes what a host knows.
    void SetWasChatWithDirectly(const std::string& creditId) { Add(creditId); }
    bool GetWasChatWith(const std::string& creditId) const { return Contains(creditId); }
    bool GetWasChatWith(const NPC& npc) const;

    void OnPlayerJoining(int playerIndex) const;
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
    NPCWasNearPlayerTracker Sights;
    NPCWasChatWithTracker Chats;
};

namespace Main {

inline BestiaryUnlocksTracker BestiaryTracker;

} // namespace Main

} // namespace sod
