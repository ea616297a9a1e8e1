/*
 * Settles what an attempt ends in by asking an ordered table of stages until one says it has
 * decided. The helpers below the table make a creature in one of its sizes or by a series of
 * rolls, and return a bool that a stage can hand on as its own answer.
 */
#include "game/npc/spawning/natural/SpawnChoice.h"

namespace sod::Spawning {
namespace {

using Stage = bool (*)(SpawnAttempt&);

// The order is the rule: a tile that fits two stages belongs to the earlier one, so moving an
// entry changes what appears. `TryCaverns` has to stay last, because it decides every time and
// would cut off whatever followed.
constexpr Stage kStages[] = {
    // What overrules everything else.
    TryPillarGuards,
    TrySky,
    TryInvaders,

    // Places with a life of their own, and the people to be found there.
    TryLivingTree,
    TryBartender,
    TrySpiderCave,
    TryDesertCave,
    TryWater,
    TryAnglerOnBeach,
    TryCavernCaptives,
    TryTownCritters,
    TryDungeon,
    TryMeteor,

    // Events.
    TrySiegeGround,
    TryFrostMoon,
    TryPumpkinMoon,
    TryEclipse,

    // Rare meetings.
    TryFairy,
    TryGnome,
    TryGlowingMushrooms,
    TryCorruptionWorms,
    TryMimics,
    TryNightTerrors,
    TryJungleRarities,
    TryCaveCritters,

    // Biomes.
    TryJungleCritters,
    TryHive,
    TryHardModeJungle,
    TryTemple,
    TryHiveWalls,
    TryJungle,
    TrySandstorm,
    TryMummies,
    TryHallow,
    TryEvilGround,

    // The plain layers, from the top down.
    TrySurfaceVisitors,
    TrySurfaceByDay,
    TrySurfaceByNight,
    TryDirtLayer,
    TryUnderworld,
    TryCaverns,
};

} // namespace

void ChooseAndSpawn(SpawnAttempt& attempt) {
    for (const Stage stage : kStages) {
        if (stage(attempt)) {
            return;
        }
    }
}

bool SpawnAnySize(SpawnAttempt& attempt, SizedKind kind) {
    attempt.Spawn(kind.type);
    return !OneIn(3) || attempt.Become(PickFrom({kind.small, kind.big}));
}

// The big size is rolled for only after the small one fails: with `oneIn` 4, small gets 1/4, big
// 3/4 of 1/4, or 3/16, and 9/16 get neither.
bool SpawnAnySize(SpawnAttempt& attempt, SizedKind kind, int oneIn) {
    attempt.Spawn(kind.type);
    return attempt.Become(FirstWinner({{oneIn, kind.small}, {oneIn, kind.big}}));
}

bool TrySpawnWinner(SpawnAttempt& attempt, std::initializer_list<Odds> candidates) {
    const int winner = FirstWinner(candidates);
    return winner != kNothing && attempt.Spawn(winner);
}

} // namespace sod::Spawning
