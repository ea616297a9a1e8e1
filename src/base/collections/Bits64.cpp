/*
 * Grows and draws a field of flags held as one 64-bit strip per x, with bit y as the row.
 */
#include "base/collections/Bits64.h"

namespace sod {

void Vertical64BitStrips::Expand3x3() {
    for (int x = 0; x < arr.Count() - 1; x++) {
        arr[x].v |= arr[x + 1].v;
    }
    // Going down, each strip reads a neighbour this pass has not widened yet, so flags spread one
    // cell only.
    for (int x = arr.Count() - 1; x > 0; x--) {
        arr[x].v |= arr[x - 1].v;
    }
    for (Bits64& strip : arr) {
        strip.v |= strip.v << 1 | strip.v >> 1;
    }
}

std::string Vertical64BitStrips::ToString() const {
    std::string picture;
    for (int y = 0; y < 64; y++) {
        if (y > 0) {
            picture += '\n';
        }
        for (const Bits64 strip : arr) {
            picture += strip[y] ? 'x' : ' ';
        }
    }
    return picture;
}

} // namespace sod
