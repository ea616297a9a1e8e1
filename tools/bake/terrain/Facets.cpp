/*
 * Paints square pictures of rock, cloud and ice, 64 pixels a side, that join up with themselves.
 * Rock facets and ice shards begin with scattered middles: each pixel goes to the nearest one, and
 * the painter then compares a pixel's chunk with its neighbours' to find cracks and lit edges.
 * Clouds heap ovals on middles scattered the same way, while veins need none and follow bent
 * diagonals. Wrapped distances and lookups are what keep the seams hidden.
 */
#include "bake/terrain/Facets.h"

#include "bake/kit/Chance.h"

#include <cstdlib>
#include <limits>
#include <vector>

namespace sod::bake {
namespace {

constexpr int kPeriod = 8 * kFacetCells;

/// Chunks are wider than they are tall. All distances run on past the edges.
int Distance(Spot one, Spot other, int lean = 0) {
    // Shifting by half a period before and after the wrap gives the shorter way round, 0 to 32.
    // For x of 2 and 60, 2 - 60 + 32 = -26 wraps to 38, and less 32 that is 6 pixels, not 58.
    const int across = std::abs(Canvas::Wrap(one.x - other.x + kPeriod / 2, kPeriod) - kPeriod / 2);
    const int down = std::abs(Canvas::Wrap(one.y - other.y + kPeriod / 2, kPeriod) - kPeriod / 2);
    const int slant = across + down * lean / 10;
    // A weighted square, fit only for comparison under the same `lean`. Without lean, 4 pixels
    // across cost 32 and 4 down cost 48, so chunks grow wide. With a lean of 7 the same steps cost
    // 64 and 48.
    return lean == 0 ? across * across * 2 + down * down * 3 + across * down : slant * slant * 4 + down * down * 2;
}

/// Points that keep clear of each other.
std::vector<Spot> Middles(int count, std::uint32_t seed) {
    constexpr int kCandidates = 12;
    Dice dice(seed);
    std::vector<Spot> middles;
    while (std::ssize(middles) < count) {
        Spot best;
        int furthest = -1;
        // Of twelve random spots, the one whose nearest middle lies furthest off is kept. While
        // there are no middles yet, the first candidate wins and the others only tie with it.
        for (int candidate = 0; candidate < kCandidates; ++candidate) {
            const Spot spot{dice.Roll(0, kPeriod - 1), dice.Roll(0, kPeriod - 1)};
            int nearest = std::numeric_limits<int>::max();
            for (const Spot& other : middles) {
                nearest = std::min(nearest, Distance(spot, other));
            }
            if (nearest > furthest) {
                furthest = nearest;
                best = spot;
            }
        }
        middles.push_back(best);
    }
    return middles;
}

/// Which chunk each pixel belongs to.
class Chunks {
public:
    /// They lean by `lean` pixels down for every ten across.
    Chunks(int size, int lean, std::uint32_t seed) {
        // The count follows from the area: a `size` of 8 gives 4096 / 64 = 64 chunks, 12 gives 28.
        // `size` must not be 0.
        const std::vector<Spot> middles = Middles(kPeriod * kPeriod / (size * size), seed);
        for (int y = 0; y < kPeriod; ++y) {
            for (int x = 0; x < kPeriod; ++x) {
                int chunk = 0;
                for (int other = 1; other < std::ssize(middles); ++other) {
                    const auto reach = [&](int index) {
                        return Distance({x, y}, middles[static_cast<std::size_t>(index)], lean);
                    };
                    chunk = reach(other) < reach(chunk) ? other : chunk;
                }
                chunks_.push_back(chunk);
            }
        }
    }

    int At(int x, int y) const {
        return chunks_[static_cast<std::size_t>(Canvas::Wrap(y, kPeriod) * kPeriod + Canvas::Wrap(x, kPeriod))];
    }

private:
    std::vector<int> chunks_;
};

} // namespace

Canvas DrawFacets(const Ramp& rock, int size, std::uint32_t seed) {
    const Chunks chunks(size, 0, seed);
    return Painted(kPeriod, kPeriod, [&](int x, int y) {
        const int chunk = chunks.At(x, y);
        const auto ends = [&](int across, int down) { return chunks.At(x + across, y + down) != chunk; };
        // Only the pixel whose right or lower neighbour is foreign turns dark, so a joint is drawn
        // from one side and not doubled. This test comes first, so shadow wins where a pixel
        // borders on both sides.
        if (ends(0, 1) || ends(1, 0)) {
            return rock[kShadow];
        }
        if (ends(0, -1) || ends(-1, 0)) {
            return rock[ends(0, -1) && ends(-1, 0) ? kGlint : kLight];
        }
        const int face = Pick(chunk, 0, seed, 5);
        return face > 2    ? rock[kBase]
               : face == 0 ? Mix(rock[kBase], rock[kLight], 45)
               : face == 1 ? Mix(rock[kBase], rock[kShadow], 45)
                           : Mix(rock[kBase], rock[kShadow], 20);
    });
}

Canvas DrawVeins(const Ramp& rock, int apart, std::uint32_t seed) {
    return Painted(kPeriod, kPeriod, [&](int x, int y) {
        const auto wave = [&](int cell, std::uint32_t octave) { return Billow(x, y, cell, kPeriod, seed + octave); };
        const int bend = wave(32, 1) / 6 + wave(16, 2) / 14 + wave(8, 3) / 64;
        // `x + y` is constant along a diagonal, and `bend` makes that line wander. Crossing the
        // picture adds 64 to the sum, so `apart` has to divide 64 or the veins break at the seam.
        const int past = Canvas::Wrap(x + y + bend, apart);
        const bool isFaint = wave(16, 4) < 112;
        if (past < 1 || (past == 1 && wave(8, 5) > 150)) {
            return isFaint ? Mix(rock[kBase], rock[kShadow], 80) : Mix(rock[kShadow], rock[kOutline], 30);
        }
        if (past < 3) {
            return Mix(rock[kBase], rock[kShadow], 55);
        }
        // The last four steps before the next vein are lit: with `apart` 16, `past` 12 to 15.
        return past > apart - 5 ? rock[kLight] : Mix(rock[kBase], rock[kLight], wave(32, 6) > 128 ? 65 : 35);
    });
}

Canvas DrawBillows(const Ramp& cloud, std::uint32_t seed) {
    constexpr int kBillows = 8;
    // So soft that it does not show where they come again.
    const Rgba lit = Mix(cloud[kBase], cloud[kLight], 60);
    const Rgba shaded = Mix(cloud[kBase], cloud[kShadow], 60);
    Canvas heap(2 * kPeriod, 2 * kPeriod, cloud[kBase]);
    Dice dice(seed);
    for (const Spot middle : Middles(kBillows, seed)) {
        const int width = dice.Roll(20, 46);
        const int height = width * dice.Roll(45, 65) / 100;
        const int lean = dice.Roll(2, width / 5);
        Canvas billow(width, height);
        billow.Oval(0, 0, width, height, shaded);
        // Each oval leaves a rim of the one before: this one spares a shaded edge below and to the
        // right, and the last spares a lit crescent above.
        billow.Oval(0, 0, width - 1, height - 2, cloud[kBase]);
        billow.Oval(lean / 2, 0, width - 2 * lean, height - 3, lit);
        billow.Oval(lean, 2, width - 2 * lean + 1, height - 3, cloud[kBase]);
        // A billow reaches at most 23 pixels from its middle, less than the 32 cut off around the
        // heap. Four copies therefore cover whatever crosses an edge of the cropped part.
        for (const Spot copy : {Spot{0, 0}, {kPeriod, 0}, {0, kPeriod}, {kPeriod, kPeriod}}) {
            heap.Draw(billow, middle.x + copy.x - width / 2, middle.y + copy.y - height / 2);
        }
    }
    return heap.Cropped(kPeriod / 2, kPeriod / 2, kPeriod, kPeriod);
}

Canvas DrawShards(const Ramp& ice, int size, std::uint32_t seed) {
    const Chunks chunks(size, 7, seed);
    return Painted(kPeriod, kPeriod, [&](int x, int y) {
        const int shard = chunks.At(x, y);
        const auto beyond = [&](int across, int down) { return chunks.At(x + across, y + down); };
        const int below = beyond(0, 1) != shard ? beyond(0, 1) : beyond(1, 0);
        if (below != shard) {
            // Ordering the pair gives a crack the same depth whichever shard the pixel lies in: 3
            // beside 8 and 8 beside 3 make the same pick.
            const bool isDeep = Pick(std::min(shard, below), std::max(shard, below), seed, 4) == 0;
            return isDeep ? Mix(ice[kShadow], ice[kOutline], 65) : Mix(ice[kBase], ice[kShadow], 70);
        }
        if (beyond(0, -1) != shard || beyond(-1, 0) != shard) {
            return Pick(shard, 1, seed, 3) == 0 ? ice[kGlint] : ice[kLight];
        }
        const int face = Pick(shard, 0, seed, 5);
        return face == 0   ? Mix(ice[kBase], ice[kLight], 50)
               : face == 1 ? Mix(ice[kBase], ice[kShadow], 40)
               : face == 2 ? Mix(ice[kBase], ice[kShadow], 20)
                           : ice[kBase];
    });
}

} // namespace sod::bake
