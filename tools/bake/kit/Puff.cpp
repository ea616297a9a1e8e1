#include "bake/kit/Puff.h"

#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

/// A part of `box`, given in percent of it.
Box PartOf(Box box, Box percent) {
    return {box.left + box.width * percent.left / 100, box.top + box.height * percent.top / 100,
            box.width * percent.width / 100, box.height * percent.height / 100};
}

} // namespace

void DrawScallopedOval(Canvas& canvas, Box box, int lobe, Rgba color, Dice& dice) {
    lobe = std::max(2, std::min({lobe, box.width, box.height}));
    canvas.Oval(box.left + lobe / 3, box.top + lobe / 3, box.width - lobe / 3 * 2, box.height - lobe / 3 * 2, color);
    const int lobes = std::max(3, (box.width + box.height - 2 * lobe) * 9 / (5 * lobe));
    const double firstAngle = dice.Roll(0, 99) / 100.0;
    for (int i = 0; i < lobes; ++i) {
        const double angle = (firstAngle + i) * 2 * std::numbers::pi / lobes;
        const int size = lobe - dice.Roll(0, lobe / 4);
        const auto left = static_cast<int>(std::lround((box.width - size) * (1 + std::cos(angle)) / 2));
        const auto top = static_cast<int>(std::lround((box.height - size) * (1 + std::sin(angle)) / 2));
        canvas.Oval(box.left + left, box.top + top, size, size, color);
    }
}

void DrawPuff(Canvas& canvas, Box box, int lobe, const Ramp& ramp, Dice& dice) {
    DrawScallopedOval(canvas, box, lobe, ramp[kShadow], dice);
    DrawScallopedOval(canvas, PartOf(box, {2, 0, 90, 80}), lobe, ramp[kBase], dice);
    DrawScallopedOval(canvas, PartOf(box, {12, 6, 58, 46}), lobe * 3 / 4, ramp[kLight], dice);
}

} // namespace sod::bake
