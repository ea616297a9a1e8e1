// The passes that hollow out the ground, and the cobwebs that hang in it.
#include "base/random/Ranges.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/localization/Language.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/CaveDiggers.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

// The larger the number, the rarer the flooding: 5 floods one hole in five, 10 one in ten.
int RollDigging(int floodOdds) {
    return GenDice::OneIn(floodOdds) ? Runner::kDigAndFlood : Runner::kDig;
}

// Rows at or below the high surface mark are never beach, so caves may still run under the shore.
bool IsOnBeach(Point site) {
    return site.Y < GenVars::worldSurfaceHigh &&
           (site.X < GenVars::smallHolesBeachAvoidance || site.X > Main::maxTilesX - GenVars::smallHolesBeachAvoidance);
}

// With `anywhere` set, the first site drawn is taken. Otherwise sites are redrawn while they lie
// on a beach, or above the surface line in the middle tenth of the world.
void DigHole(bool anywhere, IntRange sizes, IntRange lengths, double invertedShrink, int type) {
    Point site;
    do {
        site = {GenDice::Next(Main::maxTilesX), GenDice::Next(GenVars::worldSurfaceHigh, Main::maxTilesY)};
    } while (!anywhere && (IsOnBeach(site) || (Cells::InBand(site.X, 0.45, 0.55) && site.Y < GenVars::worldSurface)));
    // Only remix holes below the rock layer shrink. With a factor of 0.7, a strength of 10 becomes
    // 7, and a length of 20 becomes 18 by the fixed 0.9.
    const bool shrunk = remixWorldGen && site.Y > Main::rockLayer;
    Runner{site.X, site.Y, ToInt(genRand().Next(sizes) * (shrunk ? invertedShrink : 1)),
           ToInt(genRand().Next(lengths) * (shrunk ? 0.9 : 1)), type}
        .Run();
}

/// A cave that goes down from the surface.
struct Shaft {
    IntRange strength;
    IntRange steps;
    // The vertical part of the heading. Rows grow downwards, so a positive value digs down.
    double speed;
    // Drops the sideways jitter and also sets the runner's `noYChange`.
    bool straight = false;
};

// Digs `count` entrances, each at a random column outside the given middle band and at least 20
// columns clear of both beaches. All shafts of the list start from the same ground cell, so
// several of them form one branching entrance.
void DigFromSurface(int count, double middleFrom, double middleTo, std::initializer_list<Shaft> shafts) {
    for (int i = 0; i < count; i++) {
        int x = 0;
        do {
            x = GenDice::Next(Main::maxTilesX);
        } while (Cells::InBand(x, middleFrom, middleTo) || x < GenVars::leftBeachEnd + 20 ||
                 x > GenVars::rightBeachStart - 20);
        const int y = Cells::Ground(x, 0, GenVars::worldSurfaceHigh);
        // A result at the limit means the column has no ground above it. That entrance is skipped,
        // not drawn again.
        if (y >= GenVars::worldSurfaceHigh) {
            continue;
        }
        for (const Shaft& shaft : shafts) {
            Runner runner{x, y, genRand().Next(shaft.strength), genRand().Next(shaft.steps), Runner::kDig};
            runner.noYChange = shaft.straight;
            runner.Heading({shaft.straight ? 0 : GenDice::Jitter(0.1), shaft.speed}).Run();
        }
    }
}

bool IsIndoors(int x, int y) {
    return y > Main::worldSurface || Main::tile(x, y).wall() != WallID::None;
}

// Looks for a corner to hang the web in: up to the ceiling, then to a random side until something
// blocks the way.
void SpinWeb(int x, int y) {
    while (!Main::tile(x, y).active() && y > ToInt(GenVars::worldSurfaceLow)) {
        y--;
    }
    // The climb ends on the ceiling cell itself, so step back into the open: a ceiling at row 300
    // gives row 301.
    y++;
    const int side = GenDice::OneIn(2) ? -1 : 1;
    // The limits of 10 columns stop the walk at the world's edges when no wall is met.
    while (x > 10 && x < Main::maxTilesX - 10 && !Main::tile(x, y).active()) {
        x += side;
    }
    // The walk may have left the walled area it began in, so the last open cell is tested again.
    // The web then heads up and towards the side wall.
    if (IsIndoors(x - side, y)) {
        Runner{x - side, y, GenDice::Between(4, 10), GenDice::Between(2, 3), TileID::Cobweb}
            .Adding()
            .Heading({side, -1})
            .Yielding()
            .Run();
    }
}

} // namespace

void SmallHolesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::SmallHoles].Value());
    // A world of 4200 by 1200 cells gets about 7,560 rounds of two holes each.
    const double count = Cells::WorldArea() * 0.0015;
    for (int i = 0; i < ToInt(count); i++) {
        progress.SetFraction(i, count);
        // One roll serves both holes of the round, so either both flood or neither does.
        const int type = RollDigging(5);
        // Only this smaller hole may ignore the placement limits, and only in an anniversary world
        // that is not a remix.
        DigHole(tenthAnniversaryWorldGen && !remixWorldGen, {2, 4}, {2, 19}, 0.8, type);
        DigHole(false, {8, 14}, {7, 29}, 0.7, type);
    }
}

void DirtLayerCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::DirtCaves].Value());
    // Rounded down before doubling: 151.2 becomes 151, and 302 in a remix.
    const int count = ToInt(Cells::WorldArea() * 0.00003) * (remixWorldGen ? 2 : 1);
    // The layer test does not change during the loop. If the layer lies below the world, no cave
    // is dug at all.
    for (int i = 0; i < count && GenVars::rockLayerHigh <= Main::maxTilesY; i++) {
        progress.SetFraction(i, count);
        const int type = RollDigging(6);
        Point site;
        do {
            site = {GenDice::Next(Main::maxTilesX), GenDice::Between(GenVars::worldSurfaceLow, GenVars::rockLayerHigh)};
        } while (IsOnBeach(site) ||
                 (site.X >= Main::maxTilesX * 0.45 && site.X <= Main::maxTilesX * 0.55 && site.Y < Main::worldSurface));
        // A remix makes the caves slightly wider and nearly twice as long: strength 10 becomes 11,
        // and 100 steps become 190.
        Runner{site.X, site.Y, ToInt(GenDice::Between(5, 14) * (remixWorldGen ? 1.1 : 1)),
               ToInt(GenDice::Between(30, 199) * (remixWorldGen ? 1.9 : 1)), type}
            .Run();
    }
}

void RockLayerCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::RockCaves].Value());
    // The sites below are drawn between this layer and the bottom, a range that would be upside
    // down here.
    if (GenVars::rockLayerHigh > Main::maxTilesY) {
        return;
    }
    // Rounded down twice: 655.2 becomes 655, and a remix turns that into 720.
    const int count = ToInt(ToInt(Cells::WorldArea() * 0.00013) * (remixWorldGen ? 1.1 : 1));
    const double scale = remixWorldGen ? 0.7 : 1;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        const int type = RollDigging(10);
        const int strength = ToInt(GenDice::Between(6, 19) * scale);
        const int steps = ToInt(GenDice::Between(50, 299) * scale);
        Runner{GenDice::Next(Main::maxTilesX), GenDice::Next(GenVars::rockLayerHigh, Main::maxTilesY), strength, steps,
               type}
            .Run();
    }
    if (!remixWorldGen) {
        return;
    }
    // Remix worlds also get long, almost level galleries, 262 of them for 5,040,000 cells.
    for (int i = 0; i < ToInt(Cells::WorldArea() * 0.00013 * 0.4); i++) {
        const int type = RollDigging(10);
        const int strength = GenDice::Between(7, 25);
        const int steps = GenDice::Between(50, 199);
        // The sideways part is 10 or more while the vertical part stays near zero, which keeps the
        // gallery level.
        const Vector2D speed{GenDice::Between(100, 220) * 0.1, GenDice::Jitter(0.02)};
        Runner gallery{GenDice::Next(Main::maxTilesX), GenDice::Next(GenVars::rockLayerHigh, Main::maxTilesY), strength,
                       steps, type};
        gallery.Steady().Heading(speed).Run();
        // The same runner digs again with the heading reversed, so both arms share strength, steps
        // and flooding.
        gallery.Heading(-speed).Run();
    }
}

void SurfaceCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::SurfaceCaves].Value());
    const int factor = remixWorldGen ? 3 : 1;
    // Counts are rounded down before the remix factor: a width of 4200 gives 8 entrances, or 24 in
    // a remix. The calls that follow dig fewer but larger ones.
    DigFromSurface(ToInt(Main::maxTilesX * 0.002) * factor, 0.45, 0.55, {{{3, 5}, {5, 49}, 1}});
    progress.Set(0.2);
    DigFromSurface(ToInt(Main::maxTilesX * 0.0007) * factor, 0.43, 0.5700000000000001, {{{10, 14}, {50, 129}, 2}});
    progress.Set(0.4);
    DigFromSurface(ToInt(Main::maxTilesX * 0.0003) * factor, 0.4, 0.6,
                   {{{12, 24}, {150, 499}, 4}, {{8, 16}, {60, 199}, 2}, {{5, 12}, {40, 169}, 2}});
    progress.Set(0.6);
    // The straight shafts do not take the remix factor.
    DigFromSurface(ToInt(Main::maxTilesX * 0.0004), 0.4, 0.6, {{{7, 11}, {150, 249}, 1, true}});
    progress.Set(0.8);
    for (int i = 0; i < Cells::WidthScale() * 5; i++) {
        const int x =
            GenDice::Next(GenVars::surfaceCavesBeachAvoidance2, Main::maxTilesX - GenVars::surfaceCavesBeachAvoidance2);
        // Keeps the lower bound under the upper one. With a height of 1200 and the rock layer at
        // 900, the range is 799 to 800 and yields row 799.
        Caverer(x, GenDice::Next(Min(ToInt(Main::rockLayer), Main::maxTilesY - 401), Main::maxTilesY - 400));
    }
}

void WavyCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    if (!hungerwildWorldGen) {
        return;
    }
    progress.SetMessage(Language::GetTextValue("WorldGeneration.WavyCaves"));
    const int count = ToInt(Cells::WidthScale() * Cells::WidthScale() * 35) / (Main::remixWorld ? 3 : 1);
    int row = 0;
    for (int i = 0; i < count; i++) {
        // Runs from 0 to 1, spreading the caves evenly from left to right. The Max avoids dividing
        // by zero when there is just one cave.
        const double across = ToDouble(i) / Max(count - 1, 1);
        progress.Set(across);
        const int previous = row;
        // Asks for a row at least 80 away from the previous cave's. The lambda writes straight to
        // `row`, so if no try succeeds the last one drawn is used anyway.
        GenDice::Retry(101, [&] {
            row = GenDice::Next(ToInt(Main::worldSurface) + 100, Main::UnderworldLayer() - 100);
            return Abs(row - previous) >= 80;
        });
        const int strength = 12 + GenDice::Between(3, 5);
        const double frequency = GenDice::NextDouble() + 0.25;
        // Keeps 80 columns free at both ends: in a width of 4200 the starts run from 80 to 4120.
        WavyCaverer(ToInt(across * (Main::maxTilesX - 160)) + 80, row, strength, frequency, GenDice::Next(300, 500));
    }
}

void WebsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Webs].Value());
    for (int i = 0; i < ToInt(Cells::WorldArea() * 0.0006); i++) {
        Point site{GenDice::Next(20, Main::maxTilesX - 20),
                   GenDice::Next(GenVars::worldSurfaceHigh, Main::maxTilesY - 20)};
        // The first webs go to the recorded `mCave` positions, one each, in place of the random
        // site.
        if (i < GenVars::numMCaves) {
            site = {GenVars::mCaveX[i], GenVars::mCaveY[i]};
        }
        // A site that is filled, or in the open air, is dropped without a redraw, so the loop
        // count is an upper limit.
        if (!Main::tile(site.X, site.Y).active() && IsIndoors(site.X, site.Y)) {
            SpinWeb(site.X, site.Y);
        }
    }
}

} // namespace sod::WorldGen
