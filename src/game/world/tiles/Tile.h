#pragma once

#include "base/math/Color.h"
#include "base/math/Vector3.h"
#include "game/world/tiles/TileData.h"
#include "game/world/tiles/TileDataType.h"

#include <cstdint>

namespace sod {

/// The paint and coatings of a block or of a wall.
struct TileColorCache {
    uint8_t Color = 0;
    bool FullBright = false;
    bool Invisible = false;
};

/// A handle to one cell of the world, passed by value. It holds no copy of the cell: `tile.type()` reads the store
/// and `tile.type(v)` writes it. The null cell, which stands for all that is outside the world, reads as empty and
/// ignores writes.
class Tile {
public:
    // What blockType() reports.
    static constexpr int Type_Solid = 0;
    static constexpr int Type_Halfbrick = 1;
    static constexpr int Type_SlopeDownRight = 2;
    static constexpr int Type_SlopeDownLeft = 3;
    static constexpr int Type_SlopeUpRight = 4;
    static constexpr int Type_SlopeUpLeft = 5;

    // What liquidType() reports.
    static constexpr int Liquid_Water = 0;
    static constexpr int Liquid_Lava = 1;
    static constexpr int Liquid_Honey = 2;
    static constexpr int Liquid_Shimmer = 3;

    // The bits of sTileHeader().
    static constexpr int kPaintMask = 0x001F;
    static constexpr int kActiveBit = TileData::kActiveBit;
    static constexpr int kActuatedBit = 0x0040;
    static constexpr int kWireBit = 0x0080;
    static constexpr int kWire2Bit = 0x0100;
    static constexpr int kWire3Bit = 0x0200;
    static constexpr int kHalfBrickBit = 0x0400;
    static constexpr int kActuatorBit = 0x0800;
    static constexpr int kSlopeMask = 0x7000;
    static constexpr int kWire4Bit = 0x8000;
    // The bits of bTileHeader().
    static constexpr int kWallPaintMask = 0x1F;
    static constexpr int kLavaBit = 0x20;
    static constexpr int kHoneyBit = 0x40;
    static constexpr int kLiquidKindMask = kLavaBit | kHoneyBit;
    // The bits of bTileHeader2().
    static constexpr int kWallFrameXMask = 0x0F;
    static constexpr int kFrameNumberMask = 0x30;
    static constexpr int kWallFrameNumberMask = 0xC0;
    // The bits of bTileHeader3().
    static constexpr int kWallFrameYMask = 0x07;
    static constexpr int kInvisibleBlockBit = 0x10;
    static constexpr int kInvisibleWallBit = 0x20;
    static constexpr int kFullbrightBlockBit = 0x40;
    static constexpr int kFullbrightWallBit = 0x80;

    static constexpr int kWallFrameSize = 36;

    static const Tile s_Null;
    static constexpr uint16_t MaxSearchUID = 8191;
    /// The id with which the flood search under way marks the cells it has visited.
    static inline uint16_t CurrentSearchUID = 1;

    /// The cell's index in the store.
    int32_t _tileOffset = -1;

    constexpr Tile() = default;
    constexpr explicit Tile(int tileIndex) : _tileOffset(tileIndex) {}
    constexpr bool operator==(const Tile&) const = default;

    /// Whether the cell's contents are known. During world generation every cell counts as loaded.
    bool IsLoaded() const { return TileData::HasBeenLoaded(_tileOffset) || IsWorldBeingGenerated(); }
    void ReregisterTile() const { TileData::ReregisterTile(_tileOffset); }

    uint16_t type() const { return TileData::GetType(_tileOffset); }
    void type(int value) const { Change<TileData::SetType>(type(), value); }
    uint16_t wall() const { return TileData::GetWall(_tileOffset); }
    void wall(int value) const { TileData::SetWall(_tileOffset, static_cast<uint16_t>(value)); }
    uint8_t liquid() const { return TileData::GetLiquid(_tileOffset); }
    void liquid(int value) const { TileData::SetLiquid(_tileOffset, static_cast<uint8_t>(value)); }
    int16_t sTileHeader() const { return TileData::GetSHeader(_tileOffset); }
    void sTileHeader(int value) const { Change<TileData::SetSHeader>(sTileHeader(), value); }
    uint8_t bTileHeader() const { return TileData::GetBHeader(_tileOffset); }
    void bTileHeader(int value) const { Change<TileData::SetBHeader>(bTileHeader(), value); }
    uint8_t bTileHeader2() const { return TileData::GetBHeader2(_tileOffset); }
    void bTileHeader2(int value) const { Change<TileData::SetBHeader2>(bTileHeader2(), value); }
    uint8_t bTileHeader3() const { return TileData::GetBHeader3(_tileOffset); }
    void bTileHeader3(int value) const { Change<TileData::SetBHeader3>(bTileHeader3(), value); }

    int16_t frameX() const { return TileData::GetFrameX(_tileOffset); }
    void frameX(int value) const { Change<TileData::SetFrameX>(frameX(), value); }
    int16_t frameY() const { return TileData::GetFrameY(_tileOffset); }
    void frameY(int value) const { Change<TileData::SetFrameY>(frameY(), value); }
    void SetFrameXY(int xValue, int yValue) const {
        TileData::SetFrameXY(_tileOffset, static_cast<int16_t>(xValue), static_cast<int16_t>(yValue));
    }
    void OffsetFrameX(int value) const { frameX(frameX() + value); }
    void OffsetFrameY(int value) const { frameY(frameY() + value); }
    void BitWiseOrFrameY(int value) const { frameY(frameY() | value); }
    uint8_t frameNumber() const { return (bTileHeader2() & kFrameNumberMask) >> 4; }
    void frameNumber(int value) const { SetByte2Bits(kFrameNumberMask, value << 4); }
    int wallFrameX() const { return (bTileHeader2() & kWallFrameXMask) * kWallFrameSize; }
    void wallFrameX(int value) const { SetByte2Bits(kWallFrameXMask, value / kWallFrameSize); }
    int wallFrameY() const { return (bTileHeader3() & kWallFrameYMask) * kWallFrameSize; }
    void wallFrameY(int value) const { SetByte3Bits(kWallFrameYMask, value / kWallFrameSize); }
    uint8_t wallFrameNumber() const { return (bTileHeader2() & kWallFrameNumberMask) >> 6; }
    void wallFrameNumber(int value) const { SetByte2Bits(kWallFrameNumberMask, value << 6); }

    /// Whether a tile is present.
    bool active() const { return (sTileHeader() & kActiveBit) != 0; }
    void active(bool on) const { SetHeaderFlag(kActiveBit, on); }
    bool activeSafe() const { return active(); }
    /// Whether an actuator has switched the tile off.
    bool inActive() const { return (sTileHeader() & kActuatedBit) != 0; }
    void inActive(bool on) const { SetHeaderFlag(kActuatedBit, on); }
    /// Whether a tile is present and not switched off.
    bool nactive() const { return (sTileHeader() & (kActiveBit | kActuatedBit)) == kActiveBit; }

    bool wire() const { return (sTileHeader() & kWireBit) != 0; }
    void wire(bool on) const { SetHeaderFlag(kWireBit, on); }
    bool wire2() const { return (sTileHeader() & kWire2Bit) != 0; }
    void wire2(bool on) const { SetHeaderFlag(kWire2Bit, on); }
    bool wire3() const { return (sTileHeader() & kWire3Bit) != 0; }
    void wire3(bool on) const { SetHeaderFlag(kWire3Bit, on); }
    bool wire4() const { return (sTileHeader() & kWire4Bit) != 0; }
    void wire4(bool on) const { SetHeaderFlag(kWire4Bit, on); }
    bool actuator() const { return (sTileHeader() & kActuatorBit) != 0; }
    void actuator(bool on) const { SetHeaderFlag(kActuatorBit, on); }

    bool halfBrick() const { return (sTileHeader() & kHalfBrickBit) != 0; }
    void halfBrick(bool on) const { SetHeaderFlag(kHalfBrickBit, on); }
    /// 0 for none; 1 to 4 keep the lower-left, lower-right, upper-left and upper-right triangle.
    uint8_t slope() const { return (sTileHeader() & kSlopeMask) >> 12; }
    void slope(int value) const { SetHeaderBits(kSlopeMask, value << 12); }
    bool topSlope() const { return slope() == 1 || slope() == 2; }
    bool bottomSlope() const { return slope() == 3 || slope() == 4; }
    bool leftSlope() const { return slope() == 2 || slope() == 4; }
    bool rightSlope() const { return slope() == 1 || slope() == 3; }
    bool HasSameSlope(Tile tile) const {
        return ((sTileHeader() ^ tile.sTileHeader()) & (kHalfBrickBit | kSlopeMask)) == 0;
    }
    /// One of the Type_ constants.
    int blockType() const { return halfBrick() ? Type_Halfbrick : slope() != 0 ? slope() + 1 : Type_Solid; }
    /// 0 without a tile, 1 for a full solid block, 2 for a half block, 3 to 6 for the slopes, else -1.
    int collisionType() const;

    /// One of the Liquid_ constants. Writing any other value changes nothing.
    uint8_t liquidType() const { return (bTileHeader() & kLiquidKindMask) >> 5; }
    void liquidType(int value) const {
        if (value >= Liquid_Water && value <= Liquid_Shimmer) {
            SetByte1Bits(kLiquidKindMask, value << 5);
        }
    }
    // Shimmer is both bits, so taking lava off it leaves honey, and the other way round.
    bool lava() const { return liquidType() == Liquid_Lava; }
    void lava(bool on) const { on ? liquidType(Liquid_Lava) : SetByte1Bits(kLavaBit, 0); }
    bool honey() const { return liquidType() == Liquid_Honey; }
    void honey(bool on) const { on ? liquidType(Liquid_Honey) : SetByte1Bits(kHoneyBit, 0); }
    bool shimmer() const { return liquidType() == Liquid_Shimmer; }
    void shimmer(bool on) const { liquidType(on ? Liquid_Shimmer : Liquid_Water); }
    bool skipLiquid() const { return TileData::GetSkipLiquid(_tileOffset); }
    void skipLiquid(bool on) const { TileData::SetSkipLiquid(_tileOffset, on); }
    bool checkingLiquid() const { return TileData::GetCheckingLiquid(_tileOffset); }
    void checkingLiquid(bool on) const { TileData::SetCheckingLiquid(_tileOffset, on); }

    uint8_t color() const { return sTileHeader() & kPaintMask; }
    void color(int value) const { SetHeaderBits(kPaintMask, value); }
    uint8_t wallColor() const { return bTileHeader() & kWallPaintMask; }
    void wallColor(int value) const { SetByte1Bits(kWallPaintMask, value); }
    bool invisibleBlock() const { return (bTileHeader3() & kInvisibleBlockBit) != 0; }
    void invisibleBlock(bool on) const { SetByte3Flag(kInvisibleBlockBit, on); }
    bool invisibleWall() const { return (bTileHeader3() & kInvisibleWallBit) != 0; }
    void invisibleWall(bool on) const { SetByte3Flag(kInvisibleWallBit, on); }
    bool fullbrightBlock() const { return (bTileHeader3() & kFullbrightBlockBit) != 0; }
    void fullbrightBlock(bool on) const { SetByte3Flag(kFullbrightBlockBit, on); }
    bool fullbrightWall() const { return (bTileHeader3() & kFullbrightWallBit) != 0; }
    void fullbrightWall(bool on) const { SetByte3Flag(kFullbrightWallBit, on); }
    TileColorCache BlockColorAndCoating() const { return {color(), fullbrightBlock(), invisibleBlock()}; }
    TileColorCache WallColorAndCoating() const { return {wallColor(), fullbrightWall(), invisibleWall()}; }
    void UseBlockColors(TileColorCache cache) const;
    void UseWallColors(TileColorCache cache) const;
    /// Takes the other cell's block paint and coatings; the wall's are not copied.
    void CopyPaintAndCoating(Tile other) const { UseBlockColors(other.BlockColorAndCoating()); }
    void ClearBlockPaintAndCoating() const { UseBlockColors({}); }
    void ClearWallPaintAndCoating() const { UseWallColors({}); }
    /// Dims a colour if the tile is switched off.
    Color actColor(Color oldColor) const;
    void actColor(Vector3& oldColor) const;

    /// The id of the last flood search that marked the cell.
    uint16_t TileSeachUID() const { return TileData::GetSearchUID(_tileOffset); }
    void SetTileSeachUID(int value) const { TileData::SetSearchUID(_tileOffset, static_cast<uint16_t>(value)); }
    bool TileFramed() const { return TileData::GetTileFramed(_tileOffset); }
    void TileFramed(bool on) const { TileData::SetTileFramed(_tileOffset, on); }
    /// Moves CurrentSearchUID on, so that no cell looks visited.
    static void StartNewSearch();

    /// Removes the tile and its shape; paint, wires and the actuator stay.
    void ClearTile() const { SetHeaderBits(kActiveBit | kActuatedBit | kHalfBrickBit | kSlopeMask, 0); }
    void ClearEverything() const { TileData::ClearEverything(_tileOffset); }
    /// Zeroes all but the type and the wall.
    void ClearMetadata() const;
    void Clear(TileDataType types) const;
    /// Makes the cell a plain, dry block of that type; only the wall stays.
    void ResetToType(int newType) const;
    void SetEverything(uint16_t tileType, int16_t tileSHeader, int16_t newFrameX, int16_t newFrameY,
                       uint8_t tileBHeader, uint8_t tileBHeader2, uint8_t tileBHeader3, uint16_t newWall,
                       uint8_t newLiquid) const {
        TileData::SetEverything(_tileOffset, tileType, tileSHeader, newFrameX, newFrameY, tileBHeader, tileBHeader2,
                                tileBHeader3, newWall, newLiquid);
    }
    void CopyFrom(Tile from) const { TileData::CopyTile(_tileOffset, from._tileOffset); }
    /// Whether the two cells would be saved or sent alike.
    bool isTheSameAs(Tile compTile) const;

    /// Gives the block at (x, y) the slope or half height that suits its neighbours.
    static void SmoothSlope(int x, int y, bool applyToNeighbors = true, bool sync = false);

private:
    static bool IsWorldBeingGenerated();

    /// Most writes change nothing, and those are spared the call into the store.
    template <auto Store, typename T>
    void Change(T current, int value) const {
        if (static_cast<T>(value) != current) {
            Store(_tileOffset, static_cast<T>(value));
        }
    }
    void SetHeaderBits(int mask, int bits) const { sTileHeader((sTileHeader() & ~mask) | (bits & mask)); }
    void SetByte1Bits(int mask, int bits) const { bTileHeader((bTileHeader() & ~mask) | (bits & mask)); }
    void SetByte2Bits(int mask, int bits) const { bTileHeader2((bTileHeader2() & ~mask) | (bits & mask)); }
    void SetByte3Bits(int mask, int bits) const { bTileHeader3((bTileHeader3() & ~mask) | (bits & mask)); }
    void SetHeaderFlag(int bit, bool on) const { SetHeaderBits(bit, on ? bit : 0); }
    void SetByte3Flag(int bit, bool on) const { SetByte3Bits(bit, on ? bit : 0); }
};

inline constexpr Tile Tile::s_Null{};

inline Tile TileData::operator()(int x, int y) const {
    const bool inside = static_cast<unsigned>(x) < static_cast<unsigned>(_width) &&
                        static_cast<unsigned>(y) < static_cast<unsigned>(_height);
    return Tile(inside ? IndexOf(x, y) : -1);
}

inline Tile TileData::Safe(int x, int y) {
    return Tile(IndexOf(x, y));
}

namespace Main {

/// The world's cells: `Main::tile(x, y)`.
inline constexpr TileData tile;

} // namespace Main
} // namespace sod
