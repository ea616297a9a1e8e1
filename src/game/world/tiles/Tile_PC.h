/*
 * Holds a copy of one cell's values in plain fields, apart from the shared store, so changing it
 * affects no other cell. CopyFrom fills it from a Tile handle, and the accessors then pick flags
 * and small numbers out of the header fields. The setters all go through Set, which replaces the
 * bits under one mask and leaves their neighbours in the same header alone.
 */
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

/// One cell as a free-standing value, in the older layout that has neither shimmer nor coatings.
struct Tile_PC {
    // The order of these fields matters: CopyFrom fills them by position, so moving one means
    // changing its list too.
    uint16_t type = 0;
    uint16_t wall = 0;
    uint8_t liquid = 0;
    int16_t sTileHeader = 0;
    uint8_t bTileHeader = 0;
    uint8_t bTileHeader2 = 0;
    uint8_t bTileHeader3 = 0;
    int16_t frameX = 0;
    int16_t frameY = 0;

    /// Takes the cell's values as they stand, without moving any flag.
    void CopyFrom(Tile from) {
        *this = {from.type(),         from.wall(),         from.liquid(), from.sTileHeader(), from.bTileHeader(),
                 from.bTileHeader2(), from.bTileHeader3(), from.frameX(), from.frameY()};
    }

    bool active() const { return (sTileHeader & Tile::kActiveBit) != 0; }
    void active(bool on) { Set(sTileHeader, Tile::kActiveBit, on ? Tile::kActiveBit : 0); }
    bool inActive() const { return (sTileHeader & Tile::kActuatedBit) != 0; }
    void inActive(bool on) { Set(sTileHeader, Tile::kActuatedBit, on ? Tile::kActuatedBit : 0); }
    bool wire() const { return (sTileHeader & Tile::kWireBit) != 0; }
    void wire(bool on) { Set(sTileHeader, Tile::kWireBit, on ? Tile::kWireBit : 0); }
    bool wire2() const { return (sTileHeader & Tile::kWire2Bit) != 0; }
    void wire2(bool on) { Set(sTileHeader, Tile::kWire2Bit, on ? Tile::kWire2Bit : 0); }
    bool wire3() const { return (sTileHeader & Tile::kWire3Bit) != 0; }
    void wire3(bool on) { Set(sTileHeader, Tile::kWire3Bit, on ? Tile::kWire3Bit : 0); }
    bool halfBrick() const { return (sTileHeader & Tile::kHalfBrickBit) != 0; }
    void halfBrick(bool on) { Set(sTileHeader, Tile::kHalfBrickBit, on ? Tile::kHalfBrickBit : 0); }
    bool actuator() const { return (sTileHeader & Tile::kActuatorBit) != 0; }
    void actuator(bool on) { Set(sTileHeader, Tile::kActuatorBit, on ? Tile::kActuatorBit : 0); }
    // An actuated tile is still active, so both bits have to be looked at.
    bool nactive() const { return active() && !inActive(); }
    int color() const { return sTileHeader & Tile::kPaintMask; }
    void color(int value) { Set(sTileHeader, Tile::kPaintMask, value); }
    int slope() const { return (sTileHeader & Tile::kSlopeMask) >> 12; }
    // The value is shifted up to where the mask lies, so 3 becomes 0x3000, and slope() shifts it
    // down again. Bits outside the mask are dropped.
    void slope(int value) { Set(sTileHeader, Tile::kSlopeMask, value << 12); }

    int wallColor() const { return bTileHeader & Tile::kWallPaintMask; }
    void wallColor(int value) { Set(bTileHeader, Tile::kWallPaintMask, value); }
    bool lava() const { return (bTileHeader & Tile::kLavaBit) != 0; }
    // Turning lava on clears the whole liquid kind first, so that no other kind stays set beside
    // it. Turning it off clears only its own bit, and a cell of honey is left as it is. The honey
    // setter works the same way.
    void lava(bool on) { Set(bTileHeader, on ? Tile::kLiquidKindMask : Tile::kLavaBit, on ? Tile::kLavaBit : 0); }
    bool honey() const { return (bTileHeader & Tile::kHoneyBit) != 0; }
    void honey(bool on) { Set(bTileHeader, on ? Tile::kLiquidKindMask : Tile::kHoneyBit, on ? Tile::kHoneyBit : 0); }
    bool wire4() const { return (bTileHeader & kWire4Bit) != 0; }
    void wire4(bool on) { Set(bTileHeader, kWire4Bit, on ? kWire4Bit : 0); }

    int wallFrameX() const { return (bTileHeader2 & Tile::kWallFrameXMask) * Tile::kWallFrameSize; }
    // The header holds the number of whole frames, not the coordinate. A value that is no multiple
    // of kWallFrameSize is rounded towards zero and reads back smaller.
    void wallFrameX(int value) { Set(bTileHeader2, Tile::kWallFrameXMask, value / Tile::kWallFrameSize); }
    int frameNumber() const { return (bTileHeader2 & Tile::kFrameNumberMask) >> 4; }
    // A frame number of 2 is stored as 0x20. The mask keeps a value that is too large from running
    // into the wall frame number, which starts at bit 6.
    void frameNumber(int value) { Set(bTileHeader2, Tile::kFrameNumberMask, value << 4); }
    int wallFrameNumber() const { return (bTileHeader2 & Tile::kWallFrameNumberMask) >> 6; }
    void wallFrameNumber(int value) { Set(bTileHeader2, Tile::kWallFrameNumberMask, value << 6); }

    int wallFrameY() const { return (bTileHeader3 & Tile::kWallFrameYMask) * Tile::kWallFrameSize; }
    void wallFrameY(int value) { Set(bTileHeader3, Tile::kWallFrameYMask, value / Tile::kWallFrameSize); }
    // This layout has the flag in the third header byte, whereas TileData keeps its own in the
    // search word. The same goes for skipLiquid.
    bool checkingLiquid() const { return (bTileHeader3 & kCheckingLiquidBit) != 0; }
    void checkingLiquid(bool on) { Set(bTileHeader3, kCheckingLiquidBit, on ? kCheckingLiquidBit : 0); }
    bool skipLiquid() const { return (bTileHeader3 & kSkipLiquidBit) != 0; }
    void skipLiquid(bool on) { Set(bTileHeader3, kSkipLiquidBit, on ? kSkipLiquidBit : 0); }

private:
    static constexpr int kWire4Bit = 0x80;
    static constexpr int kCheckingLiquidBit = 0x08;
    static constexpr int kSkipLiquidBit = 0x10;

    template <typename Field>
    static void Set(Field& field, int mask, int bits) {
        // With a field of 0x90, a mask of 0x80 and no bits, the result is 0x10: the masked bit
        // goes and the rest stays. The arithmetic is done in int, hence the cast back.
        field = static_cast<Field>((field & ~mask) | (bits & mask));
    }
};

} // namespace sod
