// One cell of the world map.
#pragma once

namespace sod {

struct MapTile {
    bool IsChanged() const { return (_extraData & 0x80) != 0; }
    void SetIsChanged(bool changed) { _extraData = ToByte(Color() | (changed ? 0x80 : 0)); }
    /// The paint.
    int Color() const { return _extraData & 0x7F; }
    void SetColor(int paint) { _extraData = ToByte((_extraData & 0x80) | (paint & 0x7F)); }

    /// The index of what the cell shows.
    std::uint16_t Type = 0;
    /// 0 for a cell that has never been seen.
    std::uint8_t Light = 0;
    std::uint8_t _extraData = 0;
};

} // namespace sod
