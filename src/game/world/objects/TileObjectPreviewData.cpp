/*
 * Stores the verdict grid column by column in one flat vector, and resizes, clears or invalidates
 * it as a whole.
 */
#include "game/world/objects/TileObjectPreviewData.h"

namespace sod {

void TileObjectPreviewData::SetSize(Point16 value) {
    if (value.X < 1 || value.Y < 1) {
        throw FormatException("PlacementData.Size was set to a negative value.");
    }
    std::vector<int> resized(static_cast<size_t>(value.X) * value.Y, None);
    for (int x = 0; x < std::min(_size.X, value.X); x++) {
        for (int y = 0; y < std::min(_size.Y, value.Y); y++) {
            // The index depends on the height, so cells must move when it changes: (1, 1) is
            // element 3 at height 2 but 4 at height 3.
            resized[x * value.Y + y] = (*this)(x, y);
        }
    }
    _data = std::move(resized);
    _size = value;
}

void TileObjectPreviewData::Reset() {
    *this = {};
    Alternate = -1;
    Random = -1;
}

void TileObjectPreviewData::AllInvalid() {
    std::ranges::replace(_data, ValidSpot, InvalidSpot);
}

size_t TileObjectPreviewData::IndexOf(int x, int y) const {
    return CheckIndex(x, _size.X) * _size.Y + CheckIndex(y, _size.Y);
}

} // namespace sod
