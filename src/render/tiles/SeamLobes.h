// The ragged seam where one material spills over the next.
#pragma once

namespace sod {

/// Visits the lobes along the upper edge of a cell, or along its left one if `isUpright`, in texels: how far along the
/// edge each begins, its length and its depth. They are the same in every frame.
template <class Visit>
void ForEachSeamLobe(int x, int y, bool isUpright, Visit visit) {
    unsigned seed =
        static_cast<unsigned>(x) * 0x9e3779b1u + static_cast<unsigned>(y) * 0x85ebca6bu + (isUpright ? 7 : 0);
    seed ^= seed >> 15;
    seed = seed * 0x2c1b3c6du >> 8;
    const auto roll = [&seed](unsigned limit) {
        const unsigned value = seed % limit;
        seed /= limit;
        return static_cast<int>(value);
    };
    // Two lobes to a cell, in art pixels of two, each with a longer tongue in its middle.
    for (const int start : {0, 8}) {
        const int length = 4 + 2 * roll(3);
        const int along = start + 2 * roll(static_cast<unsigned>(10 - length) / 2);
        const int depth = 2 + 2 * roll(3);
        visit(along, length, depth);
        if (length > 4) {
            visit(along + 2, length - 4, depth + 4);
        }
    }
}

} // namespace sod
