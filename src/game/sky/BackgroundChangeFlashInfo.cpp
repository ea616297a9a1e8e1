/*
 * Compares each area's background style with the one last recorded and veils those that differ;
 * each veil then lifts by 0.05 a tick, in about twenty ticks.
 */
#include "game/sky/BackgroundChangeFlashInfo.h"

#include "game/state/LocalUserGameState.h"
#include "game/state/WorldProgress.h"

namespace sod {

void BackgroundChangeFlashInfo::UpdateCache() {
    // The order must follow the StyleArea numbers, because the position becomes the area's index.
    const Array<int, StyleArea::Count> styles{
        WorldGen::treeBG1,  WorldGen::treeBG2,    WorldGen::treeBG3,     WorldGen::treeBG4,   WorldGen::corruptBG,
        WorldGen::jungleBG, WorldGen::snowBG,     WorldGen::hallowBG,    WorldGen::crimsonBG, WorldGen::desertBG,
        WorldGen::oceanBG,  WorldGen::mushroomBG, WorldGen::underworldBG};
    for (int area = 0; area < styles.Length(); area++) {
        UpdateVariation(area, styles[area]);
    }
}

void BackgroundChangeFlashInfo::UpdateVariation(int areaId, int newVariationValue) {
    // Recorded in the menu too, so that a change made there raises no veil later.
    const bool changed = std::exchange(_variations[areaId], newVariationValue) != newVariationValue;
    if (changed && !Main::gameMenu()) {
        _flashPower[areaId] = 1;
    }
}

void BackgroundChangeFlashInfo::UpdateFlashValues() {
    for (float& power : _flashPower) {
        power = Max(power - 0.05f, 0);
    }
}

} // namespace sod
