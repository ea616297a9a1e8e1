/*
 * Records the areas that structures take and answers whether a new one fits. All areas go into one
 * list, which gives the bounding box, and protected ones also go into a second list, which blocks
 * placement. CanPlace reserves nothing; the caller has to add the area afterwards.
 */
#include "game/worldgen/toolkit/StructureMap.h"

#include "content/ids/TileSets.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod {

bool StructureMap::CanPlace(Rectangle area, std::span<const bool> validTiles, int padding) const {
    const std::lock_guard guard(_lock);
    // The world's edge is tested before padding is added, so padding alone does not rule out an
    // area near it.
    if (area.X < 0 || area.Y < 0 || area.Right() > Main::maxTilesX - 1 || area.Bottom() > Main::maxTilesY - 1) {
        return false;
    }
    area.Inflate(padding, padding);
    if (std::ranges::any_of(_protectedStructures, [&](Rectangle taken) { return area.Intersects(taken); })) {
        return false;
    }
    // Inactive cells do not block. `validTiles` is indexed by tile type, so it must reach every
    // type found in the area.
    return !Cells::Any(area.X, area.Y, area.Right() - 1, area.Bottom() - 1,
                       [&](int x, int y) { return Main::tile(x, y).active() && !validTiles[Main::tile(x, y).type()]; });
}

bool StructureMap::CanPlace(Rectangle area, int padding) const {
    // Takes no lock here, since the other overload locks and a std::mutex must not be locked twice
    // by one thread.
    return CanPlace(area, TileID::Sets::GeneralPlacementTiles, padding);
}

void StructureMap::AddStructure(Rectangle area, int padding) {
    const std::lock_guard guard(_lock);
    area.Inflate(padding, padding);
    _structures.Add(area);
}

void StructureMap::AddProtectedStructure(Rectangle area, int padding) {
    const std::lock_guard guard(_lock);
    area.Inflate(padding, padding);
    _structures.Add(area);
    _protectedStructures.Add(area);
}

Rectangle StructureMap::GetBoundingBox() const {
    const std::lock_guard guard(_lock);
    // Starting from the first area keeps an empty rectangle at (0, 0) from stretching the box to
    // the world's corner.
    Rectangle box = _structures.empty() ? Rectangle() : _structures.First();
    for (const Rectangle area : _structures) {
        box = Rectangle::Union(box, area);
    }
    return box;
}

void StructureMap::Reset() {
    const std::lock_guard guard(_lock);
    _protectedStructures.Clear();
}

} // namespace sod
