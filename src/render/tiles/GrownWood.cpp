/*
 * Fills the gap where two full blocks of giant tree wood touch only at a corner. DrawKnees looks
 * from the lower block to the two cells diagonally above it, so each such pair is found once, and
 * DrawKnee lays a stepped lozenge over the shared corner.
 */
#include "render/tiles/GrownWood.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/world/framing/Framing.h"
#include "render/tiles/TileDrawInfo.h"

namespace sod {
namespace {

bool IsWhole(Tile tile, int type) {
    return tile.active() && tile.type() == type && tile.blockType() == Tile::Type_Solid;
}

/// A lozenge of wood around the cell's upper corner on that side, with an outline where it bridges the open cells.
void DrawKnee(const TileDrawInfo& draw, int side) {
    constexpr int kReach = kTileSize / 2;
    constexpr int kArtPixel = 2;
    const Color outline(draw.finalColor * 0.45f, int{draw.finalColor.A});
    // The frame joined on all four sides is used for its plain wood, without edges of its own.
    const Point inner =
        Framing::FrameJoinedOn(Framing::kAbove | Framing::kBelow | Framing::kLeftOf | Framing::kRightOf, 1);
    const Vector2 corner = draw.CellCorner() + Vector2(side > 0 ? kTileSize : 0, 0);
    const auto lay = [&](int x, int y, int width, Color color) {
        draw.spriteBatch2.Draw(draw.drawTexture, corner + Vector2(x, y),
                               Rectangle(inner.X + kReach + x, inner.Y + kReach + y, width, kArtPixel), color);
    };
    // With cells of 16 pixels, the rows are 4 wide at the top, grow to 16 at the corner and shrink
    // to 4 again.
    for (int y = -kReach; y < kReach; y += kArtPixel) {
        const int half = y < 0 ? kReach + y + kArtPixel : kReach - y;
        lay(-half, y, 2 * half, draw.finalColor);
        // For a corner on the right, the open cell is to the left above the corner and to the
        // right below it; for one on the left it is the reverse.
        const bool isOpenOnRight = (y < 0) != (side > 0);
        lay(isOpenOnRight ? half - kArtPixel : -half, y, kArtPixel, outline);
    }
}

} // namespace

void DrawKnees(const TileDrawInfo& draw) {
    const int type = draw.typeCache;
    if (!IsAnyOf(type, {TileID::LivingWood, TileID::LivingMahogany}) || !IsWhole(draw.tileCache, type)) {
        return;
    }
    for (const int side : {-1, 1}) {
        // Counts wood of any shape, unlike IsWhole: even a sloped piece beside or above already
        // joins the two, and no knee is drawn.
        const auto isWood = [&](int x, int y) {
            const Tile tile = TileData::Safe(draw.x + x, draw.y + y);
            return tile.active() && tile.type() == type;
        };
        if (IsWhole(TileData::Safe(draw.x + side, draw.y - 1), type) && !isWood(side, 0) && !isWood(0, -1)) {
            const PaintScope painted(draw.spriteBatch2, draw.drawEffect);
            DrawKnee(draw, side);
        }
    }
}

} // namespace sod
