#include "game/state/PropertyTables.h"

#include "game/state/CritterCages.h"
#include "game/state/TileProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {

namespace {

/// Runs the first second of the cages' warm-up; the title screen runs the rest, a step to a frame.
void WarmUpCritterCages() {
    constexpr int kWarmUpSteps = 3600;
    constexpr int kStepsAtStartUp = 60;
    AnimateCritterPages = kWarmUpSteps;
    critterCage = true;
    for (int step = 0; step < kStepsAtStartUp; step++) {
        AnimateCritterPages--;
        AnimateTiles_CritterCages();
    }
    critterCage = false;
}

} // namespace

void Initialize_TileAndNPCData1() {
    FillProjectiles();
    FillBuffs();
    FillCreatures();
    SetTileValue();
    FillWalls();
    SetupTileMerge();
}

void Initialize_TileAndNPCData2() {
    WarmUpCritterCages();
    FillObjects();
    FillTileSupport();
    FillTileFraming();
    FillTileLight();
    FillTileBreaking();
    FillTileKinds();
    tileFrame.Clear();
    tileFrameCounter.Clear();
}

} // namespace sod::Main
