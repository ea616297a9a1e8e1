// Where the traps of the caves go.
#include "base/core/Clock.h"
#include "base/core/SharedValue.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/sky/StarGame.h"
#include "game/state/Dice.h"
#include "game/state/MenuState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/texts/Lang.h"
#include "game/world/growth/OceanDepths.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/structures/Masonry.h"
#include "game/worldgen/structures/TrapPlacing.h"

namespace sod::WorldGen {

namespace {

// Draws random sites and offers them to the trap placing functions. The number of traps follows
// the world's width and is then scaled by the kind of world. Each Try function makes a single
// attempt and returns whether a trap was placed, which lets TrapsPass hand it to Retry with a
// limit. Cave traps fill the first half of the progress bar and sand traps the second.
double Scaled(double count, double inTrapWorld) {
    return count * (goFlintWorldGen ? inTrapWorld : getGoodWorldGen ? 1.5 : 1);
}

double StarGameFactor() {
    return Main::starGame ? Main::starGameMath(0.2) : 1;
}

// Above the surface a site needs a wall behind it; below, walls make no difference, whereas
// TryCaveTrap turns down walled sites.
bool TryTrapAnywhere() {
    Point site{GenDice::Next(50, Main::maxTilesX - 50), GenDice::Next(50, Main::maxTilesY - 50)};
    if (remixWorldGen) {
        site.Y = GenDice::Next(50, Main::maxTilesY - 210);
    }
    return (site.Y > Main::worldSurface || Masonry::HasWall(site.X, site.Y)) && placeTrap(site.X, site.Y);
}

bool TryCaveTrap() {
    Point site;
    // Ocean sites are drawn again here, so they do not use up one of the caller's attempts.
    do {
        site = {GenDice::Next(200, Main::maxTilesX - 200), GenDice::Next(Main::worldSurface, Main::maxTilesY - 210)};
    } while (oceanDepths(site.X, site.Y));
    return !Masonry::HasWall(site.X, site.Y) && placeTrap(site.X, site.Y);
}

void ScatterBarrels() {
    // Counts attempts and not barrels, as the result of placing is ignored. A width of 4200 gives
    // 12600 attempts, or 1400 in the remix world, before the star game's factor.
    const double count = (Main::remixWorld ? Main::maxTilesX / 3 : Main::maxTilesX * 3) * StarGameFactor();
    for (int i = 0; i < count; i++) {
        const int x = GenDice::Next(50, Main::maxTilesX - 50);
        placeTNTBarrel(x, Main::remixWorld
                              ? GenDice::Next(Main::worldSurface, ToInt(Main::rockLayer + Main::maxTilesY - 350) / 2)
                              : GenDice::Next(Main::rockLayer, Main::UnderworldLayer()));
    }
}

bool TrySandTrap() {
    const auto [x, y] = Point{GenDice::Next(Main::maxTilesX * 0.15, Main::maxTilesX * 0.85),
                              GenDice::Next(Main::worldSurface + 20, Main::maxTilesY - 210)};
    return Main::tile(x, y).wall() == WallID::Sandstone && PlaceSandTrap(x, y);
}

/// A joke of the drunk world: it seems to place its traps eight more times.
void PretendToPlaceMore(GenerationProgress& progress) {
    for (int round = 0; round < 8; round++) {
        progress.SetMessage(Lang::gen[GenText::Traps].Value());
        for (int percent = 0; percent < 100; percent++) {
            progress.SetFraction(percent, 100);
            Clock::Sleep(10);
        }
    }
}

} // namespace

void TrapsPass(GenerationProgress& progress, const GameConfiguration&) {
    if (fedBigOwls && !goFlintWorldGen && !remixWorldGen) {
        return;
    }
    WriteShared(placingTraps, true);
    // Clears the flag on every way out of the pass, so it cannot stay set once the traps are done.
    const ScopeGuard placed([] { WriteShared(placingTraps, false); });
    progress.SetMessage(Lang::gen[goFlintWorldGen ? GenText::TrapsEverywhere : GenText::Traps].Value());

    // Scaled uses the 5 or 100 in the trap world alone. For a width of 4200 the base is 210 traps,
    // which becomes 21000 or 1050 there, and 315 where the factor is 1.5.
    const double traps =
        Scaled(Main::maxTilesX * 0.05, tenthAnniversaryWorldGen || fedBigOwls ? 5 : 100) * StarGameFactor();
    for (int i = 0; i < traps; i++) {
        progress.Set(i / traps * 0.5);
        GenDice::Retry(1150, goFlintWorldGen ? TryTrapAnywhere : TryCaveTrap);
    }
    if (goFlintWorldGen) {
        ScatterBarrels();
    }

    const double sandTraps = Scaled(Main::maxTilesX * 0.003, 5);
    for (int i = 0; i < sandTraps; i++) {
        progress.Set(i / sandTraps * 0.5 + 0.5);
        GenDice::Retry(20000, TrySandTrap);
    }

    if (goFlintWorldGen) {
        // Boulders count as solid from here on, for this pass's successors as well.
        Main::tileSolid[TileID::Boulder] = true;
    } else if (drunkWorldGen && !fedBigOwls) {
        PretendToPlaceMore(progress);
    }
}

} // namespace sod::WorldGen
