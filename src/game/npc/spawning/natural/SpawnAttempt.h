// What the natural spawner knows while it tries to bring one player a creature.
#pragma once

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/npc/ai/RandomValues.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"

namespace sod::Spawning {

/// The counts that are the same for every player in one tick.
struct Census {
    int activePlayers = 0;
    /// The spawn weight of the moon events' bosses that are alive.
    float moonBossSlots = 0;

    static Census Take();
    /// The limit of spawns near each player during an invasion or a moon event.
    int CrowdLimit() const;
    bool MoonBossesAtCap() const;
};

/// Filled in three steps: the player's situation (SpawnRates), the tile (SpawnSearch), and what kind of place that is.
struct SpawnAttempt {
    SpawnAttempt(int playerIndex, Census census);

    Player& player;
    int playerIndex;
    Census census;

    // The player's situation.
    /// The tile of the player's middle.
    int playerTileX = 0;
    int playerTileY = 0;
    int playerWall = 0;
    bool inTowerZone = false;
    bool invasionNearby = false;
    /// A town is near, and only harmless life comes.
    bool townCritters = false;
    /// Nothing comes that passes through blocks.
    bool noDangerousSpawns = false;
    int corruptRollDen = 65;

    // The tile: the ground that the creature stands on, or open air for a sky spawn.
    int spawnTileX = 0;
    int spawnTileY = 0;
    int groundType = 0;
    /// The ground's type, looking through platforms and the like to the soil below.
    int spawnGroundType = 0;
    int wallAbove = 0;
    bool skySpawn = false;
    /// It is straight above or below the screen, so that what is put at a water's surface could pop into view.
    bool inSafeColumn = false;
    bool water = false;

    // The kind of place. An upside-down world swaps the layers.
    bool surface = false;
    bool aboveCaverns = false;
    bool belowRock = false;
    bool ocean = false;
    bool beach = false;
    bool marble = false;
    bool granite = false;
    bool spiderCave = false;
    bool desertCave = false;
    bool rainy = false;

    /// The last creature that `Spawn` made, or the pool's spare slot.
    int slot = Main::maxNPCs;

    int Wall() const { return Main::tile(spawnTileX, spawnTileY).wall(); }
    bool IsUnderground() const { return spawnTileY > Main::worldSurface; }
    /// A one-in-`range` roll that the player's luck sways.
    bool Lucky(int range) const { return player.RollLuck(range) == 0; }
    /// The rare golden form of a critter, or else the plain one.
    int MaybeGold(int plain, int gold) const { return Lucky(NPC::goldCritterChance) ? gold : plain; }

    // The ways a choice ends. Each returns true, "decided", for a stage to pass on. `kNothing` makes nothing.
    /// Makes the creature that the attempt is about: it may yet turn into a rarer one, and clients hear of it at once.
    bool Spawn(int type, Point offset = {});
    /// The same, but never in slot 0, which to the segments of a worm means "no neighbour".
    bool SpawnPastFirstSlot(int type);
    /// The same, for a plant that is rooted in the spawn tile.
    bool SpawnRooted(int type);
    /// Turns what `Spawn` made into one of its variants.
    bool Become(int netId) const;
    /// Makes a creature and forgets it; clients hear of it with its first update.
    bool Release(int type, Point offset = {}, int firstSlot = 0) const;

    /// The offset from the spawn point to another tile row.
    Point ToRow(int row) const { return {0, (row - spawnTileY) * kTileSize}; }
    NPC& Spawned() const { return Main::npc[slot]; }

private:
    int Create(int type, Point offset, int firstSlot) const;
};

inline constexpr int kNothing = NPCID::None;

/// One of the consecutive types from `first` to `last`.
inline int AnyTypeFrom(int first, int last) {
    return RandomBetween(first, last);
}

inline int PickFrom(std::initializer_list<int> types) {
    return Main::rand().NextFromList(types);
}

/// A candidate that wins one time in `oneIn`, unless `limit` of its type are alive.
struct Odds {
    int oneIn;
    int type;
    int limit = std::numeric_limits<int>::max();
};

/// For `Odds::oneIn`: a candidate that takes part only under a condition.
inline int If(bool condition, int oneIn) {
    return condition ? oneIn : 0;
}

/// Rolls for each candidate in turn, and gives the type of the first that wins.
int FirstWinner(std::initializer_list<Odds> candidates, int otherwise = kNothing);

} // namespace sod::Spawning
