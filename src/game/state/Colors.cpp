#include "game/state/Colors.h"

#include "content/ids/WallID.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"

namespace sod::Colors {
namespace {

/// By water style.
constexpr Array<Color, WaterStyleID::Honey + 1> _liquidColors{{
    {9, 61, 191},
    {253, 32, 3},
    {59, 29, 131},
    {7, 145, 142},
    {171, 11, 209},
    {9, 137, 191},
    {168, 106, 32},
    {36, 60, 148},
    {65, 59, 101},
    {200, 0, 0},
    {177, 54, 79},
    {255, 156, 12},
}};

} // namespace

Color CurrentLiquidColor() {
    std::optional<Color> blend;
    for (int style = WaterStyleID::Purity; style < WaterStyleID::Honey; ++style) {
        const float alpha = Main::liquidAlpha()[style];
        if (alpha > 0) {
            blend = blend ? Color::Lerp(*blend, _liquidColors[style], alpha) : _liquidColors[style];
        }
    }
    return blend.value_or(Color::Transparent);
}

Color AlphaDarken(Color color) {
    return color * (Main::mouseTextColor / 255.0f);
}

Color GetSelectionGlowColor(bool isTileSelected, int averageTileLighting) {
    if (isTileSelected) {
        return {averageTileLighting, averageTileLighting, averageTileLighting / 3, averageTileLighting};
    }
    const int grey = averageTileLighting / 2;
    return {grey, grey, grey, averageTileLighting};
}

} // namespace sod::Colors
