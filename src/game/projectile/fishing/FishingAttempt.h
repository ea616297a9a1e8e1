#pragma once

#include "game/entities/PlayerRecords.h"

namespace sod {

class Player;

/// How deep a bobber floats. The upside-down world changes the order of the bands.
namespace FishingHeight {
inline constexpr int Space = 0;
inline constexpr int Surface = 1;
inline constexpr int Underground = 2;
inline constexpr int Caverns = 3;
inline constexpr int Underworld = 4;
} // namespace FishingHeight

/// One bite in the making.
struct FishingAttempt {
    PlayerFishingConditions playerFishingConditions{};
    /// The bobber's cell.
    int X = 0;
    int Y = 0;

    // The rarities that came up. Several may.
    bool common = false;
    bool uncommon = false;
    bool rare = false;
    bool veryrare = false;
    bool legendary = false;
    bool crate = false;

    bool inLava = false;
    bool inHoney = false;
    /// The cells of the pond, and how many it would need for full fishing power.
    int waterTilesCount = 0;
    int waterNeededToFish = 0;
    int chumsInWater = 0;
    int fishingLevel = 0;
    bool CanFishInLava = false;
    /// The angler's fish of the day if it may bite, else -1.
    int questFish = -1;
    int heightLevel = FishingHeight::Surface;

    int rolledItemDrop = 0;
    int rolledEnemySpawn = 0;
};

/// Chooses what bites; 0 for nothing.
int FishingCheck_RollItemDrop(const FishingAttempt& fisher, const Player& angler);

} // namespace sod
