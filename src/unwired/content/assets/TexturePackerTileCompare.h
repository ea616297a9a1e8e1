// Finds the frames of a sheet that repeat, so that an atlas needs to hold them only once.
#pragma once

namespace sod::TexturePackerTileCompare {

enum class CompareResult { NoMatch, Same, XFlip, YFlip, XYFlip };

/// The first way of mirroring `second` that gives `first`. Pixels go row by row.
inline CompareResult Compare(int width, int height, const List<Color>& first, const List<Color>& second) {
    for (int mirror = 0; mirror < 4; mirror++) {
        bool equal = true;
        for (int pixel = 0; equal && pixel < width * height; pixel++) {
            const int x = mirror & 1 ? width - 1 - pixel % width : pixel % width;
            const int y = mirror & 2 ? height - 1 - pixel / width : pixel / width;
            equal = first[pixel] == second[y * width + x];
        }
        if (equal) {
            return static_cast<CompareResult>(mirror + 1);
        }
    }
    return CompareResult::NoMatch;
}

} // namespace sod::TexturePackerTileCompare
