#include "bake/terrain/Lumps.h"

#include "bake/kit/Chance.h"
#include "bake/terrain/Look.h"

namespace sod::bake {
namespace {

constexpr int kFieldCells = 6;
constexpr int kFieldSize = kFieldCells * kCell;
/// The picture of a cell, with half a cell around it and a gap.
constexpr int kPitch = 2 * kCell + 1;
/// How often each size is tried, from the large lumps to the chips that fill what they leave.
constexpr int kTries[] = {0, 40, 120, 120};

/// Whether the shape keeps a pixel clear of everything that lies there already.
bool HasRoom(const Canvas& field, const Canvas& shape, Spot corner) {
    for (int y = 0; y < kLumpSize; ++y) {
        for (int x = 0; x < kLumpSize; ++x) {
            constexpr Spot kAround[] = {{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}};
            if (shape.Filled(x, y) && std::ranges::any_of(kAround, [&](Spot step) {
                    return field.Wrapped(corner.x + x + step.x, corner.y + y + step.y).visible();
                })) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

Canvas DrawLumps(const std::vector<Canvas>& shapes, std::uint32_t seed) {
    Canvas field(kFieldSize, kFieldSize);
    Canvas sheet(kFieldCells * kPitch, kFieldCells * kPitch);
    Dice dice(seed);
    const auto tryAt = [&](const Canvas& shape, Spot middle) {
        const Spot corner{middle.x - kLumpSize / 2, middle.y - kLumpSize / 2};
        if (!HasRoom(field, shape, corner)) {
            return false;
        }
        for (int y = 0; y < kLumpSize; ++y) {
            for (int x = 0; x < kLumpSize; ++x) {
                if (shape.Filled(x, y)) {
                    field.SetWrapped(corner.x + x, corner.y + y, shape.At(x, y));
                }
            }
        }
        sheet.Draw(shape, middle.x / kCell * kPitch + middle.x % kCell, middle.y / kCell * kPitch + middle.y % kCell);
        return true;
    };

    // No cell of a vein may look like plain soil.
    for (int cell = 0; cell < kFieldCells * kFieldCells; ++cell) {
        constexpr int kAttempts = 24;
        const int wanted = dice.Roll(0, 2);
        for (int attempt = 0; attempt < kAttempts; ++attempt) {
            const Spot middle{cell % kFieldCells * kCell + dice.Roll(1, kCell - 2),
                              cell / kFieldCells * kCell + dice.Roll(1, kCell - 2)};
            const int size = std::min(wanted + attempt / 6, 3);
            if (tryAt(shapes[static_cast<std::size_t>(size)], middle)) {
                break;
            }
        }
    }
    for (std::size_t size = 1; size < shapes.size(); ++size) {
        for (int attempt = 0; attempt < kTries[size]; ++attempt) {
            const Spot middle{dice.Roll(0, kFieldSize - 1), dice.Roll(0, kFieldSize - 1)};
            tryAt(shapes[size], middle);
        }
    }
    return sheet;
}

} // namespace sod::bake
