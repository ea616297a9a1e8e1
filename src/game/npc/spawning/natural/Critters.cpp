/*
 * Chooses harmless creatures and puts them into the world through a spawn attempt. The pick
 * functions only return a type, while the release and try functions place a creature themselves,
 * often with companions that each pass a roll of their own. How often fireflies, butterflies and
 * stinkbugs come depends on shared odds in `NPC`, which `setFireFlyChance` rolls and the insect
 * functions here read. Those odds are "one in n", so a larger number means a rarer creature.
 */
#include "game/npc/spawning/natural/Critters.h"

#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/events/BirthdayParty.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"

namespace sod {
namespace Spawning {
namespace {

// Offsets are in pixels, as is the perch that `TryDragonflies` works out from tiles.
constexpr Point kOneTileLeft{-16, 0};
constexpr Point kOneTileRight{16, 0};

struct GemCritter {
    int percent;
    int squirrel;
    int bunny;
};

// The percents must add up to exactly 100. `PickGem` has no check for the end of the table, so
// with a smaller sum a high roll would run past the last row.
constexpr GemCritter kGemCritters[] = {
    {5, NPCID::GemSquirrelDiamond, NPCID::GemBunnyDiamond},    {8, NPCID::GemSquirrelAmber, NPCID::GemBunnyAmber},
    {10, NPCID::GemSquirrelRuby, NPCID::GemBunnyRuby},         {12, NPCID::GemSquirrelEmerald, NPCID::GemBunnyEmerald},
    {16, NPCID::GemSquirrelSapphire, NPCID::GemBunnySapphire}, {21, NPCID::GemSquirrelTopaz, NPCID::GemBunnyTopaz},
    {28, NPCID::GemSquirrelAmethyst, NPCID::GemBunnyAmethyst},
};

// Walks down the table, taking each row's share off the roll until what is left fits the row. A
// roll of 20 becomes 15 after diamond and 7 after amber, and 7 is less than 10, so ruby wins.
const GemCritter& PickGem() {
    const GemCritter* gem = kGemCritters;
    for (int roll = Main::rand().Next(100); roll >= gem->percent; gem++) {
        roll -= gem->percent;
    }
    return *gem;
}

int RollDragonflyType(int tileType) {
    if (tileType == TileID::Sand) {
        return PickFrom({NPCID::BlackDragonfly, NPCID::OrangeDragonfly, NPCID::YellowDragonfly});
    }
    return PickFrom({NPCID::BlueDragonfly, NPCID::GreenDragonfly, NPCID::RedDragonfly});
}

/// Up to four more of a glowing fly, around the spawn point.
void ReleaseSwarm(const SpawnAttempt& attempt, int type) {
    // Each of the four sides rolls for itself, so the swarm adds none to four. `setFireFlyChance`
    // may set the divisor so high that almost none come.
    for (const Point offset : {kOneTileLeft, kOneTileRight, Point{0, -16}, Point{0, 16}}) {
        if (OneIn(NPC::fireFlyMultiple)) {
            attempt.Release(type, offset);
        }
    }
}

// The leader always comes, and each side has a one in four chance of a companion. The two types
// are separate so that a golden leader can have plain company.
bool ReleaseWithCompanions(const SpawnAttempt& attempt, int leader, int companion) {
    attempt.Release(leader);
    for (const Point offset : {kOneTileLeft, kOneTileRight}) {
        if (OneIn(4)) {
            attempt.Release(companion, offset);
        }
    }
    return true;
}

// One to five ladybugs come: the first is certain, the second has two chances in three, and the
// others one in two, three and four. Only the first can be golden.
bool ReleaseLadybugs(const SpawnAttempt& attempt) {
    attempt.Release(attempt.MaybeGold(NPCID::LadyBug, NPCID::GoldLadyBug));
    if (!OneIn(3)) {
        attempt.Release(NPCID::LadyBug);
    }
    for (const int oneIn : {2, 3, 4}) {
        if (OneIn(oneIn)) {
            attempt.Release(NPCID::LadyBug);
        }
    }
    return true;
}

} // namespace

int PickSongbird(const SpawnAttempt& attempt) {
    // `Bird` is listed twice, so it makes up half of the plain picks and each colour a quarter.
    return attempt.MaybeGold(PickFrom({NPCID::BirdBlue, NPCID::BirdRed, NPCID::Bird, NPCID::Bird}), NPCID::GoldBird);
}

int PickJungleBird() {
    return PickFrom(
        {NPCID::ScarletMacaw, NPCID::BlueMacaw, NPCID::Toucan, NPCID::YellowCockatiel, NPCID::GrayCockatiel});
}

int PickPenguin() {
    return PickFrom({NPCID::Penguin, NPCID::PenguinBlack});
}

int PickScorpion() {
    return PickFrom({NPCID::ScorpionBlack, NPCID::Scorpion});
}

int PickSquirrel() {
    return PickFrom({NPCID::Squirrel, NPCID::SquirrelRed});
}

int PickGraveyardVermin() {
    return PickFrom({NPCID::Maggot, NPCID::Rat});
}

// The cases are tried in order and the first to win ends the search. If Halloween and Christmas
// were both on, the slimed bunny would take two thirds of what the gold rolls leave, and the
// Christmas bunny two thirds of the remaining third. Callers must be ready for `kNothing`.
int PickSpecialBunny(const SpawnAttempt& attempt, bool squirrelsLiveHere) {
    if (attempt.Lucky(NPC::goldCritterChance)) {
        return NPCID::GoldBunny;
    }
    if (attempt.Lucky(NPC::goldCritterChance) && squirrelsLiveHere) {
        return NPCID::SquirrelGold;
    }
    if (Main::halloween && !OneIn(3)) {
        return NPCID::BunnySlimed;
    }
    if (Main::xMas && !OneIn(3)) {
        return NPCID::BunnyXmas;
    }
    return BirthdayParty::PartyIsUp() && !OneIn(3) ? NPCID::PartyBunny : kNothing;
}

int SpawnNPC_GetGemSquirrelToSpawn() {
    return PickGem().squirrel;
}

int SpawnNPC_GetGemBunnyToSpawn() {
    return PickGem().bunny;
}

bool ReleaseFireflies(const SpawnAttempt& attempt) {
    const int type = attempt.spawnGroundType == TileID::HallowedGrass ? NPCID::LightningBug : NPCID::Firefly;
    attempt.Release(type);
    ReleaseSwarm(attempt, type);
    return true;
}

bool SpawnNPC_SpawnFrog(const SpawnAttempt& attempt) {
    // The bound slime can come only until it is unlocked, and only while no other is in the world.
    if (!NPC::unlockedSlimeYellowSpawn && attempt.Lucky(30) && !NPC::AnyNPCs(NPCID::BoundTownSlimeYellow)) {
        return attempt.Release(NPCID::BoundTownSlimeYellow);
    }
    return attempt.Release(attempt.MaybeGold(NPCID::Frog, NPCID::GoldFrog));
}

bool SpawnNPC_SpawnLavaBaitCritters(SpawnAttempt& attempt) {
    if (OneIn(3)) {
        return attempt.Spawn(NPCID::MagmaSnail);
    }
    if (Main::dayTime) {
        return attempt.Spawn(NPCID::HellButterfly);
    }
    ReleaseSwarm(attempt, NPCID::Lavafly);
    return attempt.Spawn(NPCID::Lavafly);
}

bool TryDragonflies(const SpawnAttempt& attempt) {
    int cattailX = 0;
    int cattailY = 0;
    // The cattail's position is used only after the search succeeds. In a remix world being
    // underground does not rule dragonflies out.
    if ((attempt.IsUnderground() && !Main::remixWorld) ||
        !NPC::FindCattailTop(attempt.spawnTileX, attempt.spawnTileY, cattailX, cattailY)) {
        return false;
    }

    // The way from the spawn tile to the cattail's top, in pixels. With 16-pixel tiles, a top 3
    // tiles right and 5 up gives {48, -80}.
    const Point perch{(cattailX - attempt.spawnTileX) * kTileSize, (cattailY - attempt.spawnTileY) * kTileSize};
    attempt.Release(attempt.MaybeGold(RollDragonflyType(attempt.spawnGroundType), NPCID::GoldDragonfly), perch);
    for (const Point side : {kOneTileLeft, kOneTileRight}) {
        if (OneIn(3)) {
            // Companions roll their own colour and are never golden, and they keep the leader's
            // height.
            attempt.Release(RollDragonflyType(attempt.spawnGroundType), {perch.X + side.X, perch.Y});
        }
    }
    return true;
}

bool TryDayInsects(const SpawnAttempt& attempt) {
    if (!Main::dayTime || Main::raining) {
        return false;
    }
    if (NPC::TooWindyForButterflies()) {
        return OneIn(NPC::butterflyChance / 2) && ReleaseLadybugs(attempt);
    }
    // Stinkbugs roll first, and butterflies get a turn only when that roll fails.
    if (OneIn(NPC::stinkBugChance)) {
        return ReleaseWithCompanions(attempt, NPCID::Stinkbug, NPCID::Stinkbug);
    }
    return OneIn(NPC::butterflyChance) &&
           ReleaseWithCompanions(attempt, attempt.MaybeGold(NPCID::Butterfly, NPCID::GoldButterfly), NPCID::Butterfly);
}

} // namespace Spawning

bool NPC::TooWindyForButterflies() {
    // Wind is signed by direction, so its strength is the absolute value.
    return Abs(Main::windSpeedTarget) >= 0.4f;
}

void NPC::setFireFlyChance() {
    constexpr int kHardlyEver = 999999;
    UnifiedRandom& rand = Main::rand();
    // One time in nine the fireflies are plentiful. Of the other eight ninths, a third has next to
    // none, and the rest is ordinary. The upper bound of `Next` is left out, so `Next(5, 10)`
    // gives 5 to 9.
    if (WorldGen::genRand().Next(9) == 0) {
        fireFlyChance = rand.Next(5, 10);
        fireFlyFriendly = rand.Next(1, 4);
        fireFlyMultiple = rand.Next(3, 8);
    } else if (WorldGen::genRand().Next(3) == 0) {
        fireFlyChance = fireFlyFriendly = fireFlyMultiple = kHardlyEver;
    } else {
        fireFlyChance = rand.Next(10, 60);
        fireFlyFriendly = rand.Next(2, 15);
        fireFlyMultiple = rand.Next(6, 30);
    }

    // The coming day belongs to butterflies or to stinkbugs, and now and then to neither.
    const bool butterflyDay = rand.Next(3) != 0;
    const int chance = rand.Next(1, butterflyDay ? 21 : 14);
    // Both start as hardly ever, and four times in five one of them then gets the rolled chance.
    // At most one kind is therefore common: butterflies in 8 of 15 cases, stinkbugs in 4, and
    // neither in 3.
    butterflyChance = stinkBugChance = kHardlyEver;
    if (WorldGen::genRand().Next(5) != 0) {
        (butterflyDay ? butterflyChance : stinkBugChance) = chance;
    }

    // Halving makes both kinds about twice as frequent. The floor of 1 matters because 1 / 2 is 0
    // in whole numbers, which is no valid "one in n".
    if (Main::tenthAnniversaryWorld) {
        fireFlyChance = Max(1, fireFlyChance / 2);
        butterflyChance = Max(1, butterflyChance / 2);
    }
}

} // namespace sod
