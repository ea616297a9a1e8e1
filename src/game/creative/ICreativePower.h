// What all of journey mode's powers have in common.
#pragma once

#include "base/core/Array.h"
#include "content/ids/Limits.h"

namespace sod {

class BinaryReader;
class BinaryWriter;
class Player;

/// The numbers travel.
enum class PowerPermissionLevel { LockedForEveryone, CanBeChangedByHostAlone, CanBeChangedByEveryone };

class ICreativePower {
public:
    virtual ~ICreativePower() = default;
    /// Applies what follows the power's id in a packet. On a host, `userId` is the client that sent it.
    virtual void DeserializeNetMessage(BinaryReader& reader, int userId) = 0;
    /// Brings a player who joins up to date.
    virtual void OnPlayerJoining(int /*playerIndex*/) {}

    bool GetIsUnlocked() const { return true; }

    std::uint16_t PowerId = 0;
    std::string ServerConfigName;
    /// Its texts' key, but for their endings.
    std::string NameKey;
    PowerPermissionLevel CurrentPermissionLevel = PowerPermissionLevel::CanBeChangedByEveryone;
    PowerPermissionLevel DefaultPermissionLevel = PowerPermissionLevel::CanBeChangedByEveryone;
};

/// A power whose setting is saved with the world.
class IPersistentPerWorldContent {
public:
    virtual ~IPersistentPerWorldContent() = default;
    virtual void Save(BinaryWriter& writer) const = 0;
    virtual void Load(BinaryReader& reader) = 0;
    /// Reads what Load reads, and discards it.
    virtual void ValidateWorld(BinaryReader& reader) const = 0;
    virtual void Reset() = 0;
};

/// A power whose setting is saved with each character.
class IPersistentPerPlayerContent {
public:
    virtual ~IPersistentPerPlayerContent() = default;
    virtual void Save(const Player& player, BinaryWriter& writer) const = 0;
    virtual void Load(Player& player, BinaryReader& reader) const = 0;
    /// Puts a character's setting into effect in the world that it has entered.
    virtual void ApplyLoadedDataToOutOfPlayerFields(const Player& player) = 0;
    virtual void ResetDataForNewPlayer(Player& player) const = 0;
    virtual void Reset() = 0;
    /// Forgets what somebody had chosen, but not the character's own note of it.
    virtual void ResetForPlayer(int playerIndex) = 0;
};

namespace CreativePowersHelper {

bool IsAvailableForPlayer(const ICreativePower& power, int playerIndex);

} // namespace CreativePowersHelper

} // namespace sod
