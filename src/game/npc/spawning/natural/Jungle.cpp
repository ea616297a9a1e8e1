// What grows and hunts in the mud: the jungle with its hives and its temple, and the glowing mushrooms.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "game/npc/spawning/natural/Critters.h"
#include "game/npc/spawning/natural/Terrain.h"

namespace sod::Spawning {
namespace {

/// Four fifths of the day, as the clock's single-precision share gives it.
constexpr double kJungleBirdsRoost = Main::dayLength * static_cast<double>(0.8f);

constexpr SizedKind kPlainHornet{NPCID::Hornet, NPCID::LittleStinger, NPCID::BigStinger};
// The plain hornet is entered three times among eight, so it has 3/8 and each of the five
// varieties 1/8.
constexpr SizedKind kHornets[] = {
    {NPCID::HornetFatty, NPCID::LittleHornetFatty, NPCID::BigHornetFatty},
    {NPCID::HornetHoney, NPCID::LittleHornetHoney, NPCID::BigHornetHoney},
    {NPCID::HornetLeafy, NPCID::LittleHornetLeafy, NPCID::BigHornetLeafy},
    {NPCID::HornetSpikey, NPCID::LittleHornetSpikey, NPCID::BigHornetSpikey},
    {NPCID::HornetStingy, NPCID::LittleHornetStingy, NPCID::BigHornetStingy},
    kPlainHornet,
    kPlainHornet,
    kPlainHornet,
};

bool SpawnHornet(SpawnAttempt& attempt) {
    return SpawnAnySize(attempt, Main::rand().NextFromList(kHornets), 4);
}

// The plain creature is made first and then reshaped. Each size rolls for itself and a later win
// replaces an earlier one, so the giant has a full 10%, the big 9%, the little 8.1% and the tiny
// about 7.3%. Some 66% stay as they were.
bool SpawnMossHornet(SpawnAttempt& attempt) {
    attempt.Spawn(NPCID::MossHornet);
    for (const int size :
         {NPCID::TinyMossHornet, NPCID::LittleMossHornet, NPCID::BigMossHornet, NPCID::GiantMossHornet}) {
        if (OneIn(10)) {
            // Become keeps the feet where they are and does nothing if the creature could not be
            // made, so the loop needs no test of its own.
            attempt.Become(size);
        }
    }
    return true;
}

bool SpawnFungus(SpawnAttempt& attempt) {
    if (OneIn(4)) {
        // Bulbs grow from the ground and must remember their tile, hence SpawnRooted. In hard mode
        // two in three are giant.
        return attempt.SpawnRooted(Main::hardMode && !OneIn(3) ? NPCID::GiantFungiBulb : NPCID::FungiBulb);
    }
    return attempt.Spawn(PickFrom({NPCID::AnomuraFungus, NPCID::MushiLadybug}));
}

bool SpawnInMushroomField(SpawnAttempt& attempt) {
    // Before hard mode both rolls count, giving 1/6 + 5/6 * 1/12, about 24%. In hard mode only the
    // second does, about 8%.
    if ((!Main::hardMode && OneIn(6)) || OneIn(12)) {
        return attempt.Spawn(NPCID::GlowingSnail);
    }
    return OneIn(3) ? SpawnFungus(attempt) : attempt.Spawn(PickFrom({NPCID::ZombieMushroom, NPCID::ZombieMushroomHat}));
}

bool TryMushroomCave(SpawnAttempt& attempt) {
    const int y = attempt.spawnTileY;
    const bool nearUpsideDownHome = Main::remixWorld && !Main::getGoodWorld && y >= Main::maxTilesY - 360;
    // Even where everything fits, a third of the attempts are turned away and left to later kinds
    // of spawn.
    if (!Main::hardMode || y < Main::worldSurface || OneIn(3) || nearUpsideDownHome) {
        return false;
    }
    if (attempt.Lucky(5)) {
        return attempt.Spawn(NPCID::TruffleWorm);
    }
    return OneIn(8) ? attempt.Spawn(NPCID::GlowingSnail) : SpawnFungus(attempt);
}

bool IsOnJungleGrass(const SpawnAttempt& attempt) {
    return attempt.spawnGroundType == TileID::JungleGrass;
}

} // namespace

bool TryGlowingMushrooms(SpawnAttempt& attempt) {
    // This reads groundType, where the jungle functions below read spawnGroundType. The two are
    // separate fields and must not be swapped.
    if (attempt.groundType != TileID::MushroomGrass) {
        return false;
    }
    if (Main::hardMode && attempt.water) {
        return attempt.Spawn(NPCID::FungoFish);
    }
    // Attempts above ground go to the field two times in three. The others share the cave's path,
    // whose own test of depth may still refuse them.
    return !attempt.IsUnderground() && !OneIn(3) ? SpawnInMushroomField(attempt) : TryMushroomCave(attempt);
}

bool TryJungleRarities(SpawnAttempt& attempt) {
    if (!IsOnJungleGrass(attempt)) {
        return false;
    }
    if (attempt.Lucky(500) && !Main::dayTime) {
        return attempt.Spawn(NPCID::DoctorBones);
    }
    return attempt.IsUnderground() && OneIn(60) && attempt.Spawn(NPCID::LacBeetle);
}

bool TryJungleCritters(SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    // The jungle zone does not rule out an evil zone, so both evils are excluded by name. Six
    // attempts in seven pass on to the jungle's other inhabitants.
    if (!attempt.surface || !player.ZoneJungle() || player.ZoneCrimson() || player.ZoneCorrupt() || !OneIn(7)) {
        return false;
    }
    // Until the roosting hour two critters in three are birds. The rest, and all after that hour
    // or at night, are frogs.
    const bool bird = Main::dayTime && Main::time < kJungleBirdsRoost && !OneIn(3);
    return bird ? attempt.Release(PickJungleBird()) : SpawnNPC_SpawnFrog(attempt);
}

bool TryHive(SpawnAttempt& attempt) {
    // Half of the attempts on hive ground are declined, so that later kinds get a share of it.
    if (attempt.spawnGroundType != TileID::Hive || !OneIn(2)) {
        return false;
    }
    return Main::hardMode && !OneIn(4) ? SpawnMossHornet(attempt) : SpawnHornet(attempt);
}

bool TryHardModeJungle(SpawnAttempt& attempt) {
    // A third of the attempts are let through to the jungle's ordinary creatures even in hard
    // mode.
    if (!IsOnJungleGrass(attempt) || !Main::hardMode || OneIn(3)) {
        return false;
    }
    if (attempt.surface && !Main::dayTime && OneIn(3)) {
        return attempt.Spawn(NPCID::GiantFlyingFox);
    }
    if (attempt.surface && Main::dayTime && !OneIn(4)) {
        return attempt.Spawn(NPCID::Derpling);
    }
    // Both rarities roll first, then three in four of the remainder become moss hornets. What is
    // still left falls to the trapper and the tortoise, as do the surface attempts that lost their
    // rolls above.
    if (attempt.IsUnderground()) {
        if (TrySpawnWinner(attempt, {{100, NPCID::Moth}, {5, NPCID::JungleCreeper}})) {
            return true;
        }
        if (!OneIn(4)) {
            return SpawnMossHornet(attempt);
        }
    }
    return OneIn(3) ? attempt.SpawnRooted(NPCID::AngryTrapper) : attempt.Spawn(NPCID::GiantTortoise);
}

bool TryTemple(SpawnAttempt& attempt) {
    // The player must stand before the temple's wall in any case. The remix world waives only the
    // floor.
    const bool templeFloor = IsAnyOf(attempt.spawnGroundType, {TileID::LihzahrdBrick, TileID::WoodenSpikes});
    return attempt.playerWall == WallID::LihzahrdBrickUnsafe && (templeFloor || Main::remixWorld) &&
           attempt.Spawn(OneIn(3) ? NPCID::FlyingSnake : NPCID::Lihzahrd);
}

bool TryHiveWalls(SpawnAttempt& attempt) {
    return attempt.wallAbove == WallID::HiveUnsafe && !OneIn(8) && SpawnHornet(attempt);
}

bool TryJungle(SpawnAttempt& attempt) {
    if (!IsOnJungleGrass(attempt)) {
        return false;
    }
    const int y = attempt.spawnTileY;
    // In an ordinary world depth is a plain line. In the remix world everything above the rock
    // layer is deep, and below it a coin is tossed for each attempt.
    const bool deep = Main::remixWorld ? y < Main::rockLayer || OneIn(2) : y > MiddleOfDirtLayer();
    if (OneIn(4)) {
        return attempt.Spawn(deep ? NPCID::SpikedJungleSlime : NPCID::JungleBat);
    }
    if (deep) {
        return OneIn(4) ? attempt.SpawnRooted(NPCID::ManEater) : SpawnHornet(attempt);
    }
    // In the shallows seven attempts in eight end in false and stay open to whatever is tried
    // next.
    return OneIn(8) && attempt.SpawnRooted(NPCID::Snatcher);
}

} // namespace sod::Spawning
