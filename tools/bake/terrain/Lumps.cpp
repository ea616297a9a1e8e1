#include "bake/terrain/Lumps.h"

#include "bake/kit/Chance.h"
#include "bake/terrain/Look.h"

#include <optional>
#include <stdexcept>

namespace sod::bake {
namespace {

constexpr int kFieldCells = 6;
constexpr int kFieldSize = kFieldCells * kCell;
/// The picture of a cell, with half a cell around it and a gap.
constexpr int kPitch = 2 * kCell + 1;
/// How far a lump may reach out of the cell that its middle lies in: where that borders on air, it stands out so far.
constexpr int kReach = 2;
constexpr int kLeastSeen = 12;
/// How often each size is tried, from the large lumps to the chips that fill what they leave.
constexpr int kTries[] = {0, 40, 120, 120};

bool StaysWithinReach(const Canvas& shape, Spot middle) {
    const auto isNear = [](int place) { return place >= -kReach && place < kCell + kReach; };
    for (int y = 0; y < kLumpSize; ++y) {
        for (int x = 0; x < kLumpSize; ++x) {
            if (shape.Filled(x, y) && !(isNear(middle.x + x - kLumpSize / 2) && isNear(middle.y + y - kLumpSize / 2))) {
                return false;
            }
        }
    }
    return true;
}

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

/// How many of the shape's pixels lie within its cell and inside of the outline that the cell has in the open.
int SeenWithin(const Canvas& shape, Spot middle) {
    int seen = 0;
    for (int y = 1; y < kCell - 1; ++y) {
        for (int x = 1; x < kCell - 1; ++x) {
            const Spot at{x - middle.x + kLumpSize / 2, y - middle.y + kLumpSize / 2};
            seen += shape.Filled(at.x, at.y) ? 1 : 0;
        }
    }
    return seen;
}

/// Below the field: the lump of a cell that lies alone, those of the four slopes and that of half a cell.
void AddSingleLumps(Canvas& sheet, const std::vector<Canvas>& shapes) {
    constexpr Spot kMiddles[] = {{4, 4}, {2, 5}, {5, 5}, {2, 2}, {5, 2}, {4, 6}};
    for (int place = 0; place < kFieldCells; ++place) {
        const Canvas& shape = shapes[place == 0 ? 1 : 2];
        sheet.Draw(shape, place * kPitch + kMiddles[place].x, kFieldCells * kPitch + kMiddles[place].y);
    }
}

/// Fills the field, unless a cell would show too little to be found.
std::optional<Canvas> Strew(const std::vector<Canvas>& shapes, std::uint32_t seed) {
    Canvas field(kFieldSize, kFieldSize);
    Canvas sheet(kFieldCells * kPitch, (kFieldCells + 1) * kPitch);
    AddSingleLumps(sheet, shapes);
    Dice dice(seed);
    const auto tryAt = [&](const Canvas& shape, Spot middle) {
        const Spot corner{middle.x - kLumpSize / 2, middle.y - kLumpSize / 2};
        if (!StaysWithinReach(shape, {middle.x % kCell, middle.y % kCell}) || !HasRoom(field, shape, corner)) {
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

    for (int cell = 0; cell < kFieldCells * kFieldCells; ++cell) {
        constexpr int kAttempts = 240;
        const Spot corner{cell % kFieldCells * kCell, cell / kFieldCells * kCell};
        const int wanted = dice.OneIn(4) ? 0 : 1;
        bool isFound = false;
        for (int attempt = 0; attempt < kAttempts && !isFound; ++attempt) {
            const int x = dice.Roll(1, kCell - 2);
            const int y = dice.Roll(1, kCell - 2);
            const Canvas& shape = shapes[static_cast<std::size_t>(attempt < kAttempts / 2 ? wanted : 2)];
            isFound = SeenWithin(shape, {x, y}) >= kLeastSeen && tryAt(shape, {corner.x + x, corner.y + y});
        }
        if (!isFound) {
            return std::nullopt;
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

} // namespace

Canvas DrawLumps(const std::vector<Canvas>& shapes, std::uint32_t seed) {
    constexpr std::uint32_t kFields = 500;
    for (std::uint32_t field = 0; field < kFields; ++field) {
        if (const std::optional<Canvas> sheet = Strew(shapes, seed + field)) {
            return *sheet;
        }
    }
    throw std::runtime_error("the lumps are too large to lie in every cell");
}

} // namespace sod::bake
