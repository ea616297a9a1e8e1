// The places where only harmless life comes: around towns and in living trees; and the small life of caves.
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/npc/spawning/natural/Critters.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/sky/Star.h"

namespace sod::Spawning {
namespace {

// The gold form goes through Release and the plain one through Spawn, so the two calls are not
// interchangeable here.
bool SpawnPlainOrGold(SpawnAttempt& attempt, int plain, int gold) {
    return attempt.Lucky(NPC::goldCritterChance) ? attempt.Release(gold) : attempt.Spawn(plain);
}

// A third of the attempts bring a mouse and a third a snail. The last third tries for a GoldWorm
// first; failing that, one in three passes kNothing to Release and the others a Worm.
bool SpawnRootDweller(SpawnAttempt& attempt) {
    if (OneIn(3)) {
        return SpawnPlainOrGold(attempt, NPCID::Mouse, NPCID::GoldMouse);
    }
    if (OneIn(2)) {
        return attempt.Spawn(NPCID::Snail);
    }
    if (attempt.Lucky(NPC::goldCritterChance)) {
        return attempt.Release(NPCID::GoldWorm);
    }
    return attempt.Release(OneIn(3) ? kNothing : NPCID::Worm);
}

bool SpawnTrunkDweller(SpawnAttempt& attempt) {
    if (attempt.Lucky(2)) {
        attempt.Spawn(NPCID::Gnome);
        // Spawned() refers to the gnome just made, so this has to follow the Spawn call. The gnome
        // gets ten times its usual timeLeft.
        attempt.Spawned().timeLeft *= 10;
        return true;
    }
    if (const int special = PickSpecialBunny(attempt, true); special != kNothing) {
        return attempt.Release(special);
    }
    return attempt.Release(OneIn(3) ? PickSquirrel() : NPCID::Bunny);
}

// The second gem roll is made only if the first failed: below the rock layer squirrels get 20%,
// bunnies 4/5 * 1/5 = 16%, and the other 64% go on to worms and walking goldfish.
int PickRainCritter(const SpawnAttempt& attempt) {
    if (attempt.belowRock && OneIn(5)) {
        return SpawnNPC_GetGemSquirrelToSpawn();
    }
    if (attempt.belowRock && OneIn(5)) {
        return SpawnNPC_GetGemBunnyToSpawn();
    }
    if (attempt.Lucky(NPC::goldCritterChance)) {
        return NPCID::GoldWorm;
    }
    return OneIn(3) ? attempt.MaybeGold(NPCID::GoldfishWalker, NPCID::GoldGoldfishWalker) : NPCID::Worm;
}

// A failed roll falls through to the next kind, and false at the end lets SpawnOpenGroundLife go
// on to songbirds and bunnies. Fireflies depend on the wind, the owl on cloudAlpha being exactly
// zero.
bool TryNightLife(const SpawnAttempt& attempt) {
    const bool starsFalling = Main::numClouds <= 55 && Main::cloudBGActive == 0 && Star::starfallBoost > 3;
    if (starsFalling && attempt.Lucky(2)) {
        return attempt.Release(NPCID::EnchantedNightcrawler);
    }
    if (!NPC::TooWindyForButterflies() && OneIn(NPC::fireFlyFriendly)) {
        return ReleaseFireflies(attempt);
    }
    return Main::cloudAlpha == 0 && OneIn(5) && attempt.Release(NPCID::Owl);
}

bool TryDayLife(const SpawnAttempt& attempt) {
    // Two thirds of the morning attempts give a songbird. The others join the rest of the day in
    // trying insects, which may fail.
    if (Main::time < kEndOfMorning && !OneIn(3)) {
        return attempt.Release(PickSongbird(attempt));
    }
    return TryDayInsects(attempt);
}

// A special bunny takes precedence over all else. After that one pick in three is meant for
// squirrels and the rest for bunnies. In the rock layer both come only in gem form, at 1 in 5, and
// the other picks there are kNothing.
int PickBunnyOrSquirrel(const SpawnAttempt& attempt) {
    if (const int special = PickSpecialBunny(attempt, attempt.surface); special != kNothing) {
        return special;
    }

    const int y = attempt.spawnTileY;
    const bool inRock = y >= Main::rockLayer && y <= Main::UnderworldLayer();
    const bool inCaverns = Main::remixWorld ? attempt.belowRock : inRock;
    if (OneIn(3)) {
        if (inCaverns) {
            return OneIn(5) ? SpawnNPC_GetGemSquirrelToSpawn() : kNothing;
        }
        return attempt.surface ? PickSquirrel() : kNothing;
    }
    if (Main::remixWorld && !inCaverns) {
        return kNothing;
    }
    if (inRock) {
        return OneIn(5) ? SpawnNPC_GetGemBunnyToSpawn() : kNothing;
    }
    return NPCID::Bunny;
}

bool SpawnOpenGroundLife(SpawnAttempt& attempt) {
    const bool inUnderworld = attempt.spawnTileY > Main::UnderworldLayer();
    // Rain replaces all the choices below, at any depth above the underworld.
    if (Main::raining && !inUnderworld) {
        return attempt.Release(PickRainCritter(attempt));
    }
    if (attempt.surface && (Main::dayTime ? TryDayLife(attempt) : TryNightLife(attempt))) {
        return true;
    }
    if (OneIn(2) && attempt.surface) {
        return attempt.Release(PickSongbird(attempt));
    }
    if (!inUnderworld) {
        return attempt.Release(PickBunnyOrSquirrel(attempt));
    }
    // Only the underworld gets this far, since the branch above returns for everything else.
    if (IsOverUpsideDownHome(attempt.player)) {
        return attempt.Release(OneIn(2) ? SpawnNPC_GetGemSquirrelToSpawn() : SpawnNPC_GetGemBunnyToSpawn());
    }
    return SpawnNPC_SpawnLavaBaitCritters(attempt);
}

bool SpawnTownLandLife(SpawnAttempt& attempt) {
    const int ground = attempt.spawnGroundType;
    if (IsSnowOrPureIce(ground)) {
        return attempt.Release(PickPenguin());
    }
    if (ground == TileID::JungleGrass) {
        // By day two attempts in three give a bird. The last third and the whole night go to
        // frogs.
        return Main::dayTime && !OneIn(3) ? attempt.Release(PickJungleBird()) : SpawnNPC_SpawnFrog(attempt);
    }
    if (ground == TileID::Sand) {
        return attempt.Release(PickScorpion());
    }
    // Nothing lives on bare ground under the open sky.
    const bool barren = !IsMeadow(ground) && !attempt.IsUnderground();
    return barren || SpawnOpenGroundLife(attempt);
}

} // namespace

// The wall above marks the inside of a living tree, and the remix world is left out altogether.
// Underground the roots are populated, above it the trunk.
bool TryLivingTree(SpawnAttempt& attempt) {
    if (attempt.wallAbove != WallID::LivingWoodUnsafe || Main::remixWorld) {
        return false;
    }
    if (attempt.water) {
        return attempt.Release(attempt.MaybeGold(NPCID::Goldfish, NPCID::GoldGoldfish));
    }
    return attempt.IsUnderground() ? SpawnRootDweller(attempt) : SpawnTrunkDweller(attempt);
}

// Once townCritters is set the attempt is settled here, so hostile spawns tried after this
// function stay away if the chosen branch returns true. The graveyard test comes first and
// overrides beach and ground alike; in its water the type is kNothing.
bool TryTownCritters(SpawnAttempt& attempt) {
    if (!attempt.townCritters) {
        return false;
    }
    if (attempt.player.ZoneGraveyard()) {
        return attempt.Release(attempt.water ? kNothing : PickGraveyardVermin());
    }
    if (attempt.beach && !attempt.inSafeColumn) {
        return SpawnTownShoreLife(attempt);
    }
    const bool reedy = IsGreenGrass(attempt.spawnGroundType) || attempt.spawnGroundType == TileID::Sand;
    if (reedy && !NPC::TooWindyForButterflies() && Main::raining && Main::dayTime && OneIn(2) &&
        TryDragonflies(attempt)) {
        return true;
    }
    return attempt.water ? SpawnTownPondLife(attempt) : SpawnTownLandLife(attempt);
}

// Snow and the three spreading biomes are excluded outright. The jungle loses only the worm and
// the mouse, and keeps the snail above the middle of the caverns. Elsewhere the worm has 1/8 and
// the mouse 7/8 * 1/13, about 7%.
bool TryCaveCritters(SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    if (!attempt.IsUnderground() || player.ZoneSnow() || player.ZoneCrimson() || player.ZoneCorrupt() ||
        player.ZoneHallow()) {
        return false;
    }
    if (attempt.spawnTileY < Main::maxTilesY - 210 && !player.ZoneJungle()) {
        if (OneIn(8)) {
            return SpawnPlainOrGold(attempt, NPCID::Worm, NPCID::GoldWorm);
        }
        if (OneIn(13)) {
            return SpawnPlainOrGold(attempt, NPCID::Mouse, NPCID::GoldMouse);
        }
    }
    return attempt.spawnTileY < MiddleOfCaverns() && OneIn(13) && attempt.Spawn(NPCID::Snail);
}

} // namespace sod::Spawning
