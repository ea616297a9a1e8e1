/*
 * Paints one large piece of wall that continues into copies of itself. The cell fillings are laid
 * down first, slightly bent, and then whole shapes are strewn over them at random, either cut out
 * of the look's motif or drawn here as leaves. A second canvas remembers which pixels are taken,
 * so that shapes keep apart. Every shape pixel goes through `Folded`, which lets a shape run over
 * an edge and come out where the neighbouring copy shows it.
 */
#include "bake/terrain/WallFace.h"

#include "bake/kit/Chance.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

namespace sod::bake {
namespace {

constexpr Spot kSize{kWallFaceCells.x * kCell, kWallFaceCells.y * kCell};

/// The place on the face that the game shows at (x, y), however far beyond an edge.
Spot Folded(int x, int y) {
    // `y - row` is a whole number of faces, negative above the top. Each face crossed moves x by
    // `kWallFaceShift` cells, so y = -1 lands in the last row, shifted back once.
    const int row = Canvas::Wrap(y, kSize.y);
    return {Canvas::Wrap(x + (y - row) / kSize.y * kWallFaceShift * kCell, kSize.x), row};
}

/// What hangs together in a motif, which repeats, each shape by itself.
std::vector<Canvas> ShapesOf(const Canvas& motif) {
    constexpr int kFewPixels = 12;
    // Pixels are erased from this copy as they are collected, which ends the search and keeps a
    // shape from being found twice. An empty motif yields no shapes.
    Canvas left = motif;
    std::vector<Canvas> shapes;
    for (int start = 0; start < motif.width() * motif.height(); ++start) {
        Canvas shape(3 * motif.width(), 3 * motif.height());
        std::vector<Spot> reached{{start % motif.width(), start / motif.width()}};
        int count = 0;
        while (!reached.empty()) {
            const Spot at = reached.back();
            reached.pop_back();
            const Rgba color = left.Wrapped(at.x, at.y);
            if (!color.visible()) {
                continue;
            }
            left.SetWrapped(at.x, at.y, kClear);
            // Positions are not wrapped here, although the lookup is, so a shape that crosses the
            // motif's edge stays in one piece. The offset leaves room for it on the left and
            // above.
            shape.Set(at.x + motif.width(), at.y + motif.height(), color);
            ++count;
            for (const Spot step : {Spot{1, 0}, Spot{-1, 0}, Spot{0, 1}, Spot{0, -1}}) {
                reached.push_back({at.x + step.x, at.y + step.y});
            }
        }
        if (count >= kFewPixels) {
            shapes.push_back(shape.Trimmed());
        }
    }
    return shapes;
}

/// A pointed leaf that grows from `stalk` towards `angle`, lit on its upper half and dark around.
void DrawLeaf(Canvas& shape, Spot stalk, double angle, int length, const Ramp& leaf) {
    const Spot way{static_cast<int>(std::round(256 * std::cos(angle))),
                   static_cast<int>(std::round(256 * std::sin(angle)))};
    const int half = length / 4 + 1;
    for (int y = 0; y < shape.height(); ++y) {
        for (int x = 0; x < shape.width(); ++x) {
            const Spot from{x - stalk.x, y - stalk.y};
            // `along` runs from 0 at the stalk to 1 at the tip. `across` is the signed distance in
            // pixels from the midrib.
            const double along = (from.x * way.x + from.y * way.y) / 256.0 / length;
            const double across = (from.y * way.x - from.x * way.y) / 256.0;
            if (along < 0 || along > 1) {
                continue;
            }
            // The leaf's half width is a parabola along its length. At length 16 `half` is 5, so
            // it is 5.4 pixels midway and 0.4 at both ends, which makes the points.
            const double room = half * 4 * along * (1 - along) + 0.4 - std::abs(across);
            // The sign of `across` flips when a leaf points left, so the direction is compared too
            // and the light stays on top.
            const bool isUpper = (way.x >= 0) == (across < 0);
            if (room > 0) {
                shape.Set(x, y,
                          room < 1                 ? Mix(leaf[kShadow], leaf[kOutline], 30)
                          : std::abs(across) < 0.6 ? Mix(leaf[kBase], leaf[kShadow], 60)
                          : isUpper                ? Mix(leaf[kBase], leaf[kLight], 55)
                                                   : leaf[kBase]);
            }
        }
    }
}

/// Large leaves by ones, twos and threes.
std::vector<Canvas> Leaves(const Ramp& leaf, std::uint32_t seed) {
    constexpr int kKinds = 8;
    constexpr int kLongest = 17;
    Dice dice(seed);
    std::vector<Canvas> kinds;
    for (int kind = 0; kind < kKinds; ++kind) {
        // The stalk sits in the centre, so the longest leaf, 17 pixels, fits whichever way it
        // points.
        Canvas shape(2 * kLongest + 1, 2 * kLongest + 1);
        const int first = dice.Roll(0, 359);
        // The kinds get 1, 2, 3, 1, 2, 3, 1 and 2 leaves, about 65 degrees apart. Counting down
        // draws the first leaf last, on top.
        for (int index = kind % 3; index >= 0; --index) {
            const int degrees = first + index * 65 + dice.Roll(-6, 6);
            DrawLeaf(shape, {kLongest, kLongest}, degrees * 3.14159 / 180, dice.Roll(11, kLongest), leaf);
        }
        kinds.push_back(shape.Trimmed());
    }
    return kinds;
}

// Visits the filled pixels at their folded places and stops at the first refusal, so a visitor
// that only paints must return true.
template <class Visit>
bool EveryPixel(const Canvas& shape, Spot corner, Visit visit) {
    for (int y = 0; y < shape.height(); ++y) {
        for (int x = 0; x < shape.width(); ++x) {
            if (shape.Filled(x, y) && !visit(Folded(corner.x + x, corner.y + y), shape.At(x, y))) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

Canvas DrawWallFace(const Look& look, std::uint32_t seed) {
    // The fillings sway a little, so that neither their rows nor their columns are straight. At the upper and the lower
    // edge, where another part of the face follows, they lie still.
    Canvas face = Painted(kSize.x, kSize.y, [&](int x, int y) {
        // The sine is 0 at the upper edge and largest halfway down, where a noise value 128 off
        // the middle shifts the picture by 6 pixels.
        const double reach = 6 * std::sin(3.14159 * y / kSize.y) / 128;
        const int across = x + static_cast<int>((Billow(y, 0, 16, kSize.y, seed + 1) - 128) * reach);
        const int down = y + static_cast<int>((Billow(x, 0, 28, kSize.x, seed + 2) - 128) * reach);
        // The cell is found from the bent position, like the pixel below, so a filling bends as a
        // whole and is not cut along the straight grid.
        const Spot cell{Canvas::Wrap(across, kSize.x) / kCell, Canvas::Wrap(down, kSize.y) / kCell};
        // What is laid over the ground stands in some cells only.
        const std::vector<Canvas>& fillings = Pick(cell.x, cell.y, seed + 3, 3) == 0 ? look.fillings : look.grounds;
        const int variant = Pick(cell.x, cell.y, seed, static_cast<int>(fillings.size()));
        return fillings[static_cast<std::size_t>(variant)].Wrapped(across, down);
    });

    constexpr int kTries = 500;
    const bool isLeafy = look.entry->Text("motif") == "fronds";
    const int gap = isLeafy ? 5 : 2;
    const std::vector<Canvas> shapes = isLeafy ? Leaves(look.ramp, seed) : ShapesOf(look.motif);
    Canvas taken(kSize.x, kSize.y);
    Dice dice(seed);
    // The number of tries is fixed, not the number of shapes, so a crowded wall simply ends up
    // with fewer.
    for (int attempt = 0; attempt < kTries && !shapes.empty(); ++attempt) {
        const Canvas& drawn = shapes[static_cast<std::size_t>(dice.Roll(0, static_cast<int>(shapes.size()) - 1))];
        const Canvas shape = dice.OneIn(2) ? drawn.FlippedAcross() : drawn;
        const Spot corner{dice.Roll(0, kSize.x - 1), dice.Roll(0, kSize.y - 1)};
        // They lie in groups, and the wall is plain between these.
        const bool isPlainHere = Billow(corner.x, corner.y, kSize.x / 8, kSize.x, seed) < (isLeafy ? 128 : 118);
        // The whole shape is tested before anything is painted, so a refused one leaves no trace.
        if (isPlainHere || !EveryPixel(shape, corner, [&](Spot at, Rgba) { return !taken.Filled(at.x, at.y); })) {
            continue;
        }
        EveryPixel(shape, corner, [&](Spot at, Rgba color) {
            face.Set(at.x, at.y, color);
            return true;
        });
        // The shape is marked where it lies and again `gap` pixels to each side, above and below.
        // Later shapes may not touch any of these pixels.
        for (const Spot margin : {Spot{0, 0}, Spot{gap, 0}, Spot{-gap, 0}, Spot{0, gap}, Spot{0, -gap}}) {
            EveryPixel(shape, {corner.x + margin.x, corner.y + margin.y}, [&](Spot at, Rgba) {
                taken.Set(at.x, at.y, kWhite);
                return true;
            });
        }
    }
    return face;
}

} // namespace sod::bake
