// The small set pieces: how many of each are tried, and where.
#include "game/items/chests/ChestPool.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/CampsiteBiome.h"
#include "game/worldgen/biomes/DeadMansChestBiome.h"
#include "game/worldgen/biomes/EnchantedSwordBiome.h"
#include "game/worldgen/biomes/MahoganyTreeBiome.h"
#include "game/worldgen/biomes/MiningExplosivesBiome.h"
#include "game/worldgen/biomes/ThinIceBiome.h"
#include "game/worldgen/generation/BrokenTraps.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/TrackGenerator.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"
#include "game/worldgen/pipeline/WorldGenRange.h"
#include "game/worldgen/structures/TrapPlacing.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

namespace {

/// Reads the pass's counts.
struct Amounts {
    // This is a reference, so an Amounts must not outlive the configuration handed to the pass.
    const GameConfiguration& configuration;

    WorldGenRange Range(const char* entry) const { return configuration.Get<WorldGenRange>(entry); }

    // Each call draws from genRand, so reading an entry twice or in another order changes the
    // world. Range draws nothing.
    int Roll(const char* entry) const { return Range(entry).GetRandom(genRand()); }
};

/// Places up to `count` pieces within a shared number of tries; the margins are those of `RandomWorldPoint`.
template <class Biome>
void Scatter(int count, int tries, int top, int sides, int bottom) {
    // One biome object serves all tries. A success uses up a try as well, and running out of tries
    // leaves the rest of the count unplaced without any error.
    auto biome = Deref(GenVars::configuration).CreateBiome<Biome>();
    for (; tries > 0 && count > 0; tries--) {
        count -= ToInt(biome.Place(RandomWorldPoint(top, sides, bottom, sides), Deref(GenVars::structures)));
    }
}

// The cap of 2999 and the emptying list both bound the loop. The result of Place is not looked at,
// so a chest that could not be trapped still counts.
void TrapChests(const Amounts& amounts) {
    auto trap = Deref(GenVars::configuration).CreateBiome<DeadMansChestBiome>();
    List<int> candidates = trap.GetPossibleChestsToTrapify(Deref(GenVars::structures));
    const int count = Min(amounts.Roll("DeadManChests"), 2999);
    for (int i = 0; i < count && !candidates.empty(); i++) {
        const int slot = genRand().NextFromList(candidates);
        trap.Place({Main::chest[slot]->x, Main::chest[slot]->y}, Deref(GenVars::structures));
        // Removing the slot keeps a chest from being picked twice.
        candidates.Remove(slot);
    }
}

void PlaceSwordShrines(const Amounts& amounts) {
    auto shrine = Deref(GenVars::configuration).CreateBiome<EnchantedSwordBiome>();
    const int factor = tenthAnniversaryWorldGen ? 2 : 1;
    const int count = amounts.Roll("SwordShrineAttempts") * factor;
    const double chance = amounts.configuration.Get<double>("SwordShrinePlacementChance") / factor;
    for (int i = 0; i < count; i++) {
        // The certain first round skips the chance draw, since the test stops at its left side.
        if ((i == 0 && tenthAnniversaryWorldGen) || GenDice::NextDouble() <= chance) {
            GenDice::Retry(Main::maxTilesX + 1, [&] {
                const int y = ToInt(GenVars::worldSurface) + GenDice::Next(50, 100);
                // Shrines keep to the outer 30 percent of the world on either side, away from the
                // middle.
                return shrine.Place({GenDice::OneIn(2) ? GenDice::Next(50, Main::maxTilesX * 0.3)
                                                       : GenDice::Next(Main::maxTilesX * 0.7, Main::maxTilesX - 50),
                                     y},
                                    Deref(GenVars::structures));
            });
        }
    }
}

// Every track has its own maxTilesX + 1 tries, and one that finds no place is given up without
// affecting the next.
void LayTracks(TrackGenerator& tracks, int count, WorldGenRange length) {
    for (int i = 0; i < count; i++) {
        GenDice::Retry(Main::maxTilesX + 1, [&] {
            return tracks.Place(RandomWorldPoint(ToInt(Main::worldSurface), 10, 200, 10), length.ScaledMinimum(),
                                length.ScaledMaximum());
        });
    }
}

// A world 4200 wide asks for about 84 traps. The band starts 100 rows above the lava line and
// stops 210 rows above the bottom.
void PlaceLavaTraps() {
    for (int i = 0; i < Main::maxTilesX * 0.02; i++) {
        GenDice::Retry(10150, [] {
            const int x = GenDice::Next(200, Main::maxTilesX - 200);
            return placeLavaTrap(x, GenDice::Next(GenVars::lavaLine - 100, Main::maxTilesY - 210));
        });
    }
}

} // namespace

// All the pieces are placed from one random sequence and against one structure map, so the order
// of the steps decides both the draws and which piece gets a contested place.
void MicroBiomesPass(GenerationProgress& progress, const GameConfiguration& configuration) {
    progress.SetMessage(Lang::gen[GenText::MicroBiomes].Value());
    const Amounts amounts{configuration};
    const bool allHive = fedBigOwls && !remixWorldGen;
    const bool harsh = getGoodWorldGen || goFlintWorldGen;
    // This only scales the progress bar. With 30 stages the bar reaches 9/30 and then jumps to
    // full at the end.
    const int stages = harsh ? 30 : 10;
    TrapChests(amounts);
    progress.SetFraction(1, stages);
    if (!allHive) {
        const int patches = amounts.Roll("ThinIcePatchCount");
        for (int i = 0; i < patches; i++) {
            // Each patch gets its own 1001 tries, unlike the campsites and explosives, where one
            // supply of tries serves the whole count.
            Scatter<ThinIceBiome>(1, 1001, ToInt(Main::worldSurface) + 20, 50, 200);
        }
    }
    progress.SetFraction(2, stages);
    PlaceSwordShrines(amounts);
    progress.SetFraction(3, stages);
    if (!allHive) {
        Scatter<CampsiteBiome>(amounts.Roll("CampsiteCount"), 999, ToInt(Main::worldSurface), beachDistance, 200);
        progress.SetFraction(4, stages);
        // The product is cut to a whole number, so a roll of 5 on a harsh world gives 7 traps.
        const int traps = ToInt(amounts.Roll("ExplosiveTrapCount") * (harsh && !fedBigOwls ? 1.5 : 1));
        Scatter<MiningExplosivesBiome>(traps, 2999,
                                       remixWorldGen ? ToInt(Main::worldSurface) : ToInt(GenVars::rockLayer),
                                       beachDistance, remixWorldGen ? ToInt(GenVars::rockLayer) : 200);
    }
    progress.SetFraction(5, stages);
    Scatter<MahoganyTreeBiome>(amounts.Roll("LivingTreeCount"), 20000, ToInt(Main::worldSurface) + 50, 50, 500);
    progress.SetFraction(7, stages);

    // One generator lays both kinds, the long tracks before the standard ones.
    TrackGenerator tracks;
    LayTracks(tracks, amounts.Roll("LongTrackCount"), amounts.Range("LongTrackLength"));
    progress.SetFraction(8, stages);
    LayTracks(tracks, amounts.Roll("StandardTrackCount"), amounts.Range("StandardTrackLength"));
    progress.SetFraction(9, stages);
    if (!fedBigOwls) {
        PlaceLavaTraps();
    }
    progress.Set(1);
}

void RemoveBrokenTrapsPass(GenerationProgress& progress, const GameConfiguration&) {
    // Such worlds keep their broken traps unless one of the other two flags is also set. Returning
    // here leaves the previous message showing.
    if (goFlintWorldGen && !tenthAnniversaryWorldGen && !fedBigOwls) {
        return;
    }
    progress.SetMessage(Lang::gen[GenText::CheckingTraps].Value());
    ClearAllBrokenTraps(&progress);
}

} // namespace sod::WorldGen
