// One cell of the world map.
#pragma once

namespace sod {

/// The map file stores these four bytes as they lie in memory.
struct MapTile {
    /// A tile that has yet to be drawn.
    static MapTile Create(std::uint16_t type, std::uint8_t light, int paint) {
        return {type, light, ToByte(0x80 | (paint & 0x7F))};
    }
    MapTile WithLight(std::uint8_t light) const { return Create(Type, light, Color()); }
    void Clear() { *this = {}; }

    /// The textures of the map do not show it yet.
    bool IsChanged() const { return (_extraData & 0x80) != 0; }
    void SetIsChanged(bool changed) { _extraData = ToByte(Color() | (changed ? 0x80 : 0)); }
    /// The paint.
    int Color() const { return _extraData & 0x7F; }
    void SetColor(int paint) { _extraData = ToByte((_extraData & 0x80) | (paint & 0x7F)); }

    // Whether both look the same; `IsChanged` does not count.
    bool Equals(const MapTile& other) const { return Light == other.Light && EqualsWithoutLight(other); }
    bool EqualsWithoutLight(const MapTile& other) const { return Type == other.Type && Color() == other.Color(); }

    /// The index of what the cell shows, in `MapHelper::colorLookup`; 0 for nothing.
    std::uint16_t Type = 0;
    /// 0 for a cell that has never been seen.
    std::uint8_t Light = 0;
    std::uint8_t _extraData = 0;
};
static_assert(sizeof(MapTile) == 4);

} // namespace sod
