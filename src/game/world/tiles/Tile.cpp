/*
 * Carries out the operations on a cell that need several of its fields at once: classifying it for
 * collision, comparing, painting, dimming and clearing. They go through the handle's accessors,
 * which pack many values into shared header bytes, so the partial edits replace only their own
 * bits. StartNewSearch instead works on the whole store, renewing the id that flood searches mark
 * cells with.
 */
#include "game/world/tiles/Tile.h"

#include "content/ids/WallID.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"

namespace sod {

bool Tile::IsWorldBeingGenerated() {
    return WorldGen::gen.load(std::memory_order_acquire);
}

int Tile::collisionType() const {
    if (!active()) {
        return 0;
    }
    // Half blocks and slopes are numbered without asking whether their type is solid: a half block
    // gives 2, and Type_SlopeUpLeft, 5, gives 6.
    if (blockType() != Type_Solid) {
        return blockType() + 1;
    }
    return Main::tileSolid[type()] && !Main::tileSolidTop[type()] ? 1 : -1;
}

bool Tile::isTheSameAs(Tile compTile) const {
    if (compTile == s_Null || sTileHeader() != compTile.sTileHeader()) {
        return false;
    }
    // The headers are equal here, so both cells are active or neither is. An empty cell may keep
    // an old type, which must not count.
    if (active()) {
        if (type() != compTile.type()) {
            return false;
        }
        if (Main::tileFrameImportant[type()] && (frameX() != compTile.frameX() || frameY() != compTile.frameY())) {
            return false;
        }
    }
    if (wall() != compTile.wall() || liquid() != compTile.liquid()) {
        return false;
    }
    // The kind of liquid matters only where there is some.
    if (liquid() == 0 ? wallColor() != compTile.wallColor() : bTileHeader() != compTile.bTileHeader()) {
        return false;
    }
    // The same byte holds the wall's frame row, which is masked out so that it cannot make cells
    // differ.
    constexpr int kCoatings = kInvisibleBlockBit | kInvisibleWallBit | kFullbrightBlockBit | kFullbrightWallBit;
    return ((bTileHeader3() ^ compTile.bTileHeader3()) & kCoatings) == 0;
}

void Tile::UseBlockColors(TileColorCache cache) const {
    color(cache.Color);
    fullbrightBlock(cache.FullBright);
    invisibleBlock(cache.Invisible);
}

void Tile::UseWallColors(TileColorCache cache) const {
    wallColor(cache.Color);
    fullbrightWall(cache.FullBright);
    invisibleWall(cache.Invisible);
}

Color Tile::actColor(Color oldColor) const {
    if (!inActive()) {
        return oldColor;
    }
    return {ToInt(oldColor.R * 0.4), ToInt(oldColor.G * 0.4), ToInt(oldColor.B * 0.4), ToInt(oldColor.A)};
}

void Tile::actColor(Vector3& oldColor) const {
    if (inActive()) {
        oldColor *= 0.4f;
    }
}

void Tile::StartNewSearch() {
    ++CurrentSearchUID;
    // Ids run from 1 to 8190; the step to 8191 wipes the marks and starts again at 1, leaving 0
    // for unmarked cells. Only the id bits are cleared, as the marks hold other bits too.
    if (CurrentSearchUID == 0 || CurrentSearchUID >= MaxSearchUID) {
        // The ids start over, and the old marks would pass for new ones.
        const std::span marks(TileData::TileSeachUID, int64_t{TileData::Width()} * TileData::Height());
        std::ranges::for_each(marks, [](uint16_t& mark) { mark &= ~TileData::kSearchIdMask; });
        CurrentSearchUID = 1;
    }
}

void Tile::ClearMetadata() const {
    liquid(0);
    sTileHeader(0);
    bTileHeader(0);
    bTileHeader2(0);
    bTileHeader3(0);
    SetFrameXY(0, 0);
}

void Tile::ResetToType(int newType) const {
    liquid(0);
    sTileHeader(kActiveBit);
    bTileHeader(0);
    bTileHeader2(0);
    bTileHeader3(0);
    SetFrameXY(0, 0);
    type(newType);
}

void Tile::Clear(TileDataType types) const {
    // A part counts only if all its bits are asked for, not just some.
    const auto includes = [types](TileDataType part) { return (types & part) == part; };
    if (includes(TileDataType::Tile)) {
        type(0);
        active(false);
        SetFrameXY(0, 0);
    }
    if (includes(TileDataType::Wall)) {
        wall(WallID::None);
        wallFrameX(0);
        wallFrameY(0);
    }
    if (includes(TileDataType::TilePaint)) {
        ClearBlockPaintAndCoating();
    }
    if (includes(TileDataType::WallPaint)) {
        ClearWallPaintAndCoating();
    }
    if (includes(TileDataType::Liquid)) {
        liquid(0);
        // An amount of 0 leaves the kind bits set, so they are reset separately; the wall paint in
        // that byte stays.
        liquidType(Liquid_Water);
        checkingLiquid(false);
    }
    if (includes(TileDataType::Slope)) {
        SetHeaderBits(kSlopeMask | kHalfBrickBit, 0);
    }
    if (includes(TileDataType::Wiring)) {
        SetHeaderBits(kWireBit | kWire2Bit | kWire3Bit | kWire4Bit, 0);
    }
    if (includes(TileDataType::Actuator)) {
        // The switched-off state goes with the actuator, or a tile put here later would still
        // count as off.
        SetHeaderBits(kActuatorBit | kActuatedBit, 0);
    }
}

} // namespace sod
