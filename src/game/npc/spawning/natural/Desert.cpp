// What lives in the sand: in the desert's caves, in a sandstorm, and the mummies.
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "game/events/Sandstorm.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/world/growth/Underground.h"

namespace sod::Spawning {
namespace {

// Returns a "one in n" chance that improves with depth. The deepest band starts a third of the way
// from the rock layer to the bottom: with a rock layer at 600 and 1800 rows that is (1200 + 1800)
// / 3 = 1000. Rows past 1000 give 25, rows 601 to 1000 give 43, and those above give 51.
int DesertWormRarity(int y) {
    if (y > (Main::rockLayer * 2 + Main::maxTilesY) / 3) {
        return 25;
    }
    return y > Main::rockLayer ? 43 : 51;
}

int PickHardModeCaveDweller(const Player& player) {
    List<int> dwellers;
    const auto addGhouls = [&](bool present, int ghoul) {
        if (present) {
            // Added twice to double its weight in the even draw at the end. In a purely corrupt
            // desert the list holds five entries, and two of them are the ghoul.
            dwellers.AddRange(std::array{ghoul, ghoul});
        }
    };
    addGhouls(player.ZoneCorrupt(), NPCID::DesertGhoulCorruption);
    addGhouls(player.ZoneCrimson(), NPCID::DesertGhoulCrimson);
    addGhouls(player.ZoneHallow(), NPCID::DesertGhoulHallow);
    // Must come after the three calls above, since an empty list is what shows that none of those
    // zones applies.
    addGhouls(dwellers.empty(), NPCID::DesertGhoul);

    const bool evil = player.ZoneCorrupt() || player.ZoneCrimson();
    dwellers.Add(evil ? NPCID::DesertDjinn : NPCID::DesertScorpionWalk);
    dwellers.Add(evil ? NPCID::DesertLamiaDark : NPCID::DesertLamiaLight);
    dwellers.Add(NPCID::DesertBeast);
    return Main::rand().NextFromList(dwellers);
}

// The kind is drawn first, with walking antlions at three in five. One time in fifteen a sand
// slime takes its place, and otherwise a walking or flying one may turn giant. The plain `Antlion`
// has no giant form here.
int PickAntlion() {
    const int antlion = PickFrom(
        {NPCID::Antlion, NPCID::WalkingAntlion, NPCID::WalkingAntlion, NPCID::WalkingAntlion, NPCID::FlyingAntlion});
    if (OneIn(15)) {
        return NPCID::SandSlime;
    }
    if (OneIn(10) && antlion != NPCID::Antlion) {
        return antlion == NPCID::WalkingAntlion ? NPCID::GiantWalkingAntlion : NPCID::GiantFlyingAntlion;
    }
    return antlion;
}

int PickCaveDweller(const SpawnAttempt& attempt) {
    // Rows count downwards, so worms need a spawn point more than 100 tiles below the surface
    // line.
    const bool wormsMayCome = !attempt.noDangerousSpawns && attempt.spawnTileY > Main::worldSurface + 100;
    const int wormRarity = DesertWormRarity(attempt.spawnTileY);
    const int rarity = FirstWinner({{If(!attempt.water && !NPC::savedGolfer, 20), NPCID::GolferRescue, 1},
                                    {If(wormsMayCome && Main::hardMode, wormRarity), NPCID::DuneSplicerHead},
                                    {If(wormsMayCome, wormRarity), NPCID::TombCrawlerHead, 1}});
    if (rarity != kNothing) {
        return rarity;
    }
    // Reached only when no rare creature won. Even in hard mode one in five still comes from the
    // antlions.
    return Main::hardMode && !OneIn(5) ? PickHardModeCaveDweller(attempt.player) : PickAntlion();
}

int SandSharkOf(int sand) {
    if (TileID::Sets::Hallow[sand]) {
        return NPCID::SandsharkHallow;
    }
    if (TileID::Sets::Crimson[sand]) {
        return NPCID::SandsharkCrimson;
    }
    return TileID::Sets::Corrupt[sand] ? NPCID::SandsharkCorrupt : NPCID::SandShark;
}

// Ground without a mummy gives `kNothing`, and both callers test for that before they offer a
// mummy.
int MummyOf(int sand) {
    switch (sand) {
    case TileID::Sand:
        return NPCID::Mummy;
    case TileID::Ebonsand:
        return NPCID::DarkMummy;
    case TileID::Crimsand:
        return NPCID::BloodMummy;
    case TileID::Pearlsand:
        return NPCID::LightMummy;
    default:
        return kNothing;
    }
}

bool TryHardModeStormDweller(SpawnAttempt& attempt) {
    if (TrySpawnWinner(attempt, {{20, NPCID::SandElemental, 1}})) {
        return true;
    }
    // The splicer is placed for a row ten tiles further down than the spawn tile. The count keeps
    // new ones from coming once four heads are alive.
    if (!attempt.noDangerousSpawns && OneIn(3) && NPC::CountNPCS(NPCID::DuneSplicerHead) < 4) {
        return attempt.Spawn(NPCID::DuneSplicerHead, attempt.ToRow(attempt.spawnTileY + 10));
    }
    const int mummy = MummyOf(attempt.spawnGroundType);
    return TrySpawnWinner(attempt, {{If(!attempt.noDangerousSpawns, 2), SandSharkOf(attempt.spawnGroundType)},
                                    {If(mummy != kNothing, 3), mummy}});
}

} // namespace

bool TryDesertCave(SpawnAttempt& attempt) {
    const int x = attempt.spawnTileX;
    const int y = attempt.spawnTileY;
    // Walls at the tile or just above it are looked up only when the attempt is not already known
    // to be in a desert cave.
    const bool desertWalls = attempt.desertCave ||
                             SpawnTileOrAboveHasAnyWallInSet(x, y, WallID::Sets::AllowsUndergroundDesertEnemiesToSpawn);
    return desertWalls && WorldGen::checkUnderground(x, y) && attempt.Release(PickCaveDweller(attempt));
}

bool TrySandstorm(SpawnAttempt& attempt) {
    // All four conditions must hold: a storm is blowing, the player is in it, the ground is sand
    // of some kind, and the place passes the sandstone check.
    if (!Sandstorm::Happening || !attempt.player.ZoneSandstorm() ||
        !TileID::Sets::Conversion::Sand[attempt.spawnGroundType] ||
        !Spawning_SandstoneCheck(attempt.spawnTileX, attempt.spawnTileY)) {
        return false;
    }
    // Before the first boss, and outside hard mode, the storm brings vultures and plain antlions
    // in place of the walking and flying ones.
    if (!NPC::downedBoss1 && !Main::hardMode) {
        return attempt.Spawn(FirstWinner({{2, NPCID::Tumbleweed}, {2, NPCID::Vulture}}, NPCID::Antlion));
    }
    // Hard mode's creatures get the first try, and when none of them comes the common list still
    // fills the attempt.
    return (Main::hardMode && TryHardModeStormDweller(attempt)) ||
           attempt.Spawn(FirstWinner({{2, NPCID::Tumbleweed}, {2, NPCID::WalkingAntlion}}, NPCID::FlyingAntlion));
}

bool TryMummies(SpawnAttempt& attempt) {
    const int mummy = MummyOf(attempt.spawnGroundType);
    // The mummy of plain sand comes one time in three, the other kinds one time in two.
    return mummy != kNothing && Main::hardMode && OneIn(mummy == NPCID::Mummy ? 3 : 2) && attempt.Spawn(mummy);
}

} // namespace sod::Spawning
