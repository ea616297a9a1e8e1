#pragma once

#include "game/world/tileentities/TeleportPylonInfo.h"

namespace sod {

class Player;

/// The world's list of pylons, and the judge of every journey between them. Clients hold a copy of the host's list.
class TeleportPylonsSystem {
public:
    const List<TeleportPylonInfo>& Pylons() const { return _pylons; }
    bool HasPylonOfType(TeleportPylonType pylonType) const;
    bool HasAnyPylon() const { return _pylons.Count() > 0; }

    void Reset();
    /// The first tick after a reset finds the pylons of a loaded world.
    void Update();
    void RequestImmediateUpdate();

    void AddForClient(TeleportPylonInfo info);
    void RemoveForClient(TeleportPylonInfo info);
    void OnPlayerJoining(int playerIndex) const;

    /// Asks the host to take the local player to a pylon.
    void RequestTeleportation(TeleportPylonInfo info, Player& player) const;
    /// Moves the player, or tells it in the chat why not.
    void HandleTeleportRequest(TeleportPylonInfo info, int playerIndex) const;
    /// The text key of the first rule that forbids the journey; empty when none does.
    std::string_view FindRefusal(TeleportPylonInfo destination, const Player& player) const;

    static bool IsPlayerNearAPylon(const Player& player);
    /// Whether that many residents have their homes around a cell, and are not far from them.
    static bool DoesPositionHaveEnoughNPCs(int necessaryNPCCount, Point16 centerPoint);
    static void SpawnInWorldDust(int tileStyle, Rectangle dustBox);

private:
    static constexpr int CooldownTimePerPylonsListUpdate = std::numeric_limits<int>::max();

    List<TeleportPylonInfo> _pylons;
    int _cooldownForUpdatingPylonsList = 0;
};

namespace Main {
inline TeleportPylonsSystem PylonSystem;
} // namespace Main

} // namespace sod
