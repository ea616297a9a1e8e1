// The surface by day: slimes, the life of meadows and shores, and what the weather brings at any hour.
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/npc/spawning/natural/Critters.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"

namespace sod::Spawning {
namespace {

/// Tiles between the spawn tile and the place where players enter the world.
int HomeDistance(const SpawnAttempt& attempt) {
    return Abs(attempt.spawnTileX - Main::spawnTileX());
}

// In a world 8400 tiles wide, this begins more than 2800 columns from home. Height plays no part.
bool IsInTheWilds(const SpawnAttempt& attempt) {
    return HomeDistance(attempt) > Main::maxTilesX / 3;
}

// Insects get the first chance, then special bunnies. What is left is a squirrel one time in three
// above ground, and otherwise a plain bunny.
bool SpawnMeadowLife(const SpawnAttempt& attempt) {
    if (TryDayInsects(attempt)) {
        return true;
    }
    const bool squirrels = !attempt.IsUnderground();
    if (const int special = PickSpecialBunny(attempt, squirrels); special != kNothing) {
        return attempt.Release(special);
    }
    return attempt.Release(OneIn(3) && squirrels ? PickSquirrel() : NPCID::Bunny);
}

bool TryGroundCritters(const SpawnAttempt& attempt) {
    const int ground = attempt.spawnGroundType;
    // The roll is made before the ground is looked at. On ground that is neither meadow nor snow,
    // a win here is spent and control goes on to the scorpions, which have their own roll.
    if (HomeDistance(attempt) < Main::maxTilesX / 2 && OneIn(15)) {
        if (IsMeadow(ground)) {
            return SpawnMeadowLife(attempt);
        }
        if (IsSnowOrPureIce(ground)) {
            return attempt.Release(PickPenguin());
        }
    }
    const int x = attempt.spawnTileX;
    // Beach sand is left out, so scorpions keep to the deserts between the two shores.
    const bool inland = x > WorldGen::beachDistance && x < Main::maxTilesX - WorldGen::beachDistance;
    return inland && OneIn(12) && ground == TileID::Sand && attempt.Release(PickScorpion());
}

bool TryReedLife(const SpawnAttempt& attempt) {
    const bool reedy = IsGreenGrass(attempt.spawnGroundType) || attempt.spawnGroundType == TileID::Sand;
    return reedy && !NPC::TooWindyForButterflies() && !Main::raining && !OneIn(3) && TryDragonflies(attempt);
}

int CountSongbirds() {
    return NPC::CountNPCS(NPCID::Bird) + NPC::CountNPCS(NPCID::BirdBlue) + NPC::CountNPCS(NPCID::BirdRed);
}

bool TryBirds(const SpawnAttempt& attempt) {
    if (HomeDistance(attempt) >= Main::maxTilesX / 3) {
        return false;
    }
    const int ground = attempt.spawnGroundType;
    // A morning meadow above ground with fewer than six songbirds gets this extra roll. Together
    // with the usual one in 15 it gives 1/4 + 3/4 × 1/15, or three in ten. The limit of six does
    // not hold back the usual roll, which also covers snow.
    const bool dawnChorus =
        Main::time < kEndOfMorning && IsMeadow(ground) && OneIn(4) && !attempt.IsUnderground() && CountSongbirds() < 6;
    return (dawnChorus || (OneIn(15) && (IsMeadow(ground) || ground == TileID::SnowBlock))) &&
           attempt.Release(PickSongbird(attempt));
}

bool TryKingSlime(const SpawnAttempt& attempt) {
    // The boss is placed by SpawnOnPlayer and not on the attempt's tile. Returning true then stops
    // the caller from choosing a land enemy as well.
    if (!IsInTheWilds(attempt) || attempt.spawnGroundType != TileID::Grass || !OneIn(300) ||
        NPC::AnyNPCs(NPCID::KingSlime)) {
        return false;
    }
    NPC::SpawnOnPlayer(attempt.playerIndex, NPCID::KingSlime);
    return true;
}

/// Scouts are commoner while the goblins have a grudge and have yet to be beaten.
bool RollsForGoblinScout(const SpawnAttempt& attempt) {
    // With the grudge the two rolls add up to 1/15 + 14/15 × 1/7, or one in five. An upside-down
    // world drops the need for distance.
    return (IsInTheWilds(attempt) || Main::remixWorld) &&
           (OneIn(15) || (!NPC::downedGoblins && WorldGen::shadowOrbSmashed && OneIn(7)));
}

/// What rides the wind comes only from upwind of the player.
bool TryWindRiders(SpawnAttempt& attempt) {
    // Positive when the player stands to the right of the tile. With the player at column 500 and
    // the tile at 420 it is 80, so a wind of 0.5 passes and one of -0.5 fails. Still air or a
    // shared column gives zero and fails too.
    const int playerDX = attempt.playerTileX - attempt.spawnTileX;
    if (attempt.wallAbove != WallID::None || !Main::IsItAHappyWindyDay() ||
        Main::windSpeedTarget * ToFloat(playerDX) <= 0) {
        return false;
    }
    // Two times in three this is a balloon. On green grass a dandelion takes nine tenths of the
    // rest, and the last one in 30 falls through to the caller's slimes.
    if (!OneIn(3)) {
        return attempt.Spawn(NPCID::WindyBalloon);
    }
    return IsGreenGrass(attempt.groundType) && !OneIn(10) && attempt.Spawn(NPCID::Dandelion);
}

/// Slimes get tougher with the distance from home.
int PickSlimeVariant(const SpawnAttempt& attempt) {
    // Ground outranks season, and season outranks distance. kNothing means that no variant was
    // picked for the blue slime already made.
    if (attempt.spawnGroundType == TileID::JungleGrass) {
        return NPCID::JungleSlime;
    }
    if (IsSnowOrPureIce(attempt.spawnGroundType)) {
        return NPCID::IceSlime;
    }
    if (Main::halloween && !OneIn(3)) {
        return NPCID::SlimeMasked;
    }
    if (Main::xMas && !OneIn(3)) {
        return AnyTypeFrom(NPCID::SlimeRibbonWhite, NPCID::SlimeRibbonRed);
    }
    // Outside expert mode, slimes that get this far are green within 200 columns of home. Beyond
    // that a third are, and past 400 another one in 15 is purple (2/3 × 1/10). Expert mode ignores
    // distance.
    if (OneIn(3) || (HomeDistance(attempt) < 200 && !Main::expertMode())) {
        return NPCID::GreenSlime;
    }
    return OneIn(10) && (HomeDistance(attempt) > 400 || Main::expertMode()) ? NPCID::PurpleSlime : kNothing;
}

bool SpawnLandEnemy(SpawnAttempt& attempt) {
    // Sand is settled here, so scouts, rain creatures and wind riders do not appear on it. The
    // sand bed is measured only after the one in five roll is won.
    if (attempt.spawnGroundType == TileID::Sand) {
        const bool antlion = OneIn(5) && Spawning_SandstoneCheck(attempt.spawnTileX, attempt.spawnTileY);
        return attempt.Spawn(antlion ? NPCID::Antlion : NPCID::Vulture);
    }
    if (RollsForGoblinScout(attempt)) {
        return attempt.Spawn(NPCID::GoblinScout);
    }
    if (Main::raining && TrySpawnWinner(attempt, {{4, NPCID::FlyingFish}, {2, NPCID::UmbrellaSlime}})) {
        return true;
    }
    if (TryWindRiders(attempt)) {
        return true;
    }
    // The slime must exist before it can become a variant.
    attempt.Spawn(NPCID::BlueSlime);
    return attempt.Become(PickSlimeVariant(attempt));
}

bool RollsForSurfaceProbe(const SpawnAttempt& attempt) {
    // Until the Martians are beaten both rolls count, which makes about one in 80; afterwards it
    // is one in 400. One living probe blocks the next.
    return Main::hardMode && NPC::downedGolemBoss && IsFarFromTheMiddle(attempt.spawnTileX) && !NPC::AnyDanger() &&
           ((!NPC::downedMartians && OneIn(100)) || OneIn(400)) && !NPC::AnyNPCs(NPCID::MartianProbe);
}

} // namespace

bool TrySurfaceVisitors(SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    // The hour is not asked, so these visitors come by day and by night. A failed roll in one
    // group leads on to the next, down to the probe.
    if (!attempt.surface) {
        return false;
    }
    if (player.ZoneGraveyard() && !attempt.water && IsGreenGrass(attempt.groundType) && OneIn(10)) {
        return attempt.Release(PickGraveyardVermin());
    }
    if (attempt.rainy && Main::hardMode) {
        if (player.ZoneSnow() && !NPC::AnyNPCs(NPCID::IceGolem) && attempt.Lucky(20)) {
            return attempt.Release(NPCID::IceGolem);
        }
        if (!player.ZoneSnow() && NPC::CountNPCS(NPCID::AngryNimbus) < 2 && OneIn(10)) {
            return attempt.Release(NPCID::AngryNimbus);
        }
    }
    return RollsForSurfaceProbe(attempt) && attempt.Release(NPCID::MartianProbe);
}

bool TrySurfaceByDay(SpawnAttempt& attempt) {
    // Graveyards are turned away even at noon, which leaves them to TrySurfaceByNight.
    if (!attempt.surface || !Main::dayTime || attempt.player.ZoneGraveyard()) {
        return false;
    }
    const bool dry = !attempt.water;
    // Over water only the reed life is tried from this group; the rest need dry ground. The order
    // sets who wins, with critters ahead of King Slime.
    if ((dry && TryGroundCritters(attempt)) || TryReedLife(attempt) ||
        (dry && (TryBirds(attempt) || TryKingSlime(attempt)))) {
        return true;
    }
    // A wild beach ends the choice here whatever the shore life returns, so land enemies are not
    // tried there.
    if (attempt.spawnGroundType == TileID::Sand && !attempt.inSafeColumn && IsBeachColumn(attempt.spawnTileX)) {
        return SpawnWildShoreLife(attempt);
    }
    return dry ? SpawnLandEnemy(attempt) : attempt.Spawn(Main::raining && OneIn(4) ? NPCID::FlyingFish : kNothing);
}

} // namespace sod::Spawning
