#pragma once

namespace sod {

/// The shape and the anchors of one kind of multi-tile object.
class TileObjectData {
public:
    /// Moves a placement's origin to the object's top-left cell.
    static void OriginToTopLeft(int type, int style, Point16& baseCoords);
};

} // namespace sod
