#include "game/world/light/Flicker.h"

#include "framework/services/NetMode.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/Lighting.h"

#include <bit>

namespace sod {

void Flicker::Calm(LightMap& light, Point corner, const LightMap& last, Point lastCorner) {
    // The colour mode's light is new every five frames.
    constexpr std::uint32_t kLastSecond = (1 << 12) - 1;
    constexpr int kMostTurns = 6;
    constexpr float kSeen = 0.1f;
    constexpr float kSoftness = 0.9f;
    if (Main::netMode == Main::kSinglePlayer) {
        _turns = 0;
        return;
    }

    const auto forEachCellOfBoth = [&](auto visit) {
        const Point shift = corner - lastCorner;
        const int padding = light.NonVisiblePadding;
        for (int x = Max(padding, padding - shift.X); x < Min(light.Width, last.Width - shift.X) - padding; ++x) {
            for (int y = Max(padding, padding - shift.Y); y < Min(light.Height, last.Height - shift.Y) - padding; ++y) {
                visit(light(x, y), last(x + shift.X, y + shift.Y));
            }
        }
    };
    int cells = 0;
    int brighter = 0;
    int darker = 0;
    forEachCellOfBoth([&](const Vector3& now, const Vector3& before) {
        const float change = Lighting::ToEye(now) - Lighting::ToEye(before);
        ++cells;
        brighter += change > kSeen;
        darker += change < -kSeen;
    });
    const bool isSeen = brighter + darker > cells / 8;
    const bool turns = isSeen && (brighter > darker) != _grewBrighter;
    _grewBrighter ^= turns;
    _turns = _turns << 1 | (turns ? 1U : 0U);
    if (std::popcount(_turns & kLastSecond) > kMostTurns) {
        forEachCellOfBoth([](Vector3& now, const Vector3& before) { now = Vector3::Lerp(now, before, kSoftness); });
    }
}

} // namespace sod
