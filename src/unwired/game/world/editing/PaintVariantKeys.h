// The keys under which the renderer keeps painted variants of textures.
#pragma once

#include <compare>

namespace sod::TilePaintSystemV2 {

// The product is unsigned so that overflow wraps instead of being undefined. Order matters: (1, 2)
// gives 399 and (2, 1) gives 795.
constexpr int MixKey(int hash, int field) {
    return static_cast<int>(static_cast<unsigned>(hash) * 397u) ^ field;
}

struct TileVariationkey {
    int TileType = 0;
    int TileStyle = 0;
    int PaintColor = 0;

    // Compares the fields in the order they are declared, so moving one changes how keys sort. The
    // default also supplies equality, which must decide when two keys share a hash.
    constexpr auto operator<=>(const TileVariationkey&) const = default;
    constexpr int GetHashCode() const { return MixKey(MixKey(TileType, TileStyle), PaintColor); }
};

struct WallVariationKey {
    int WallType = 0;
    int PaintColor = 0;

    constexpr auto operator<=>(const WallVariationKey&) const = default;
    constexpr int GetHashCode() const { return MixKey(WallType, PaintColor); }
};

// The same three numbers hash alike here and in TileVariationkey; only the type keeps the two
// apart.
struct TreeFoliageVariantKey {
    int TextureIndex = 0;
    int TextureStyle = 0;
    int PaintColor = 0;

    constexpr auto operator<=>(const TreeFoliageVariantKey&) const = default;
    constexpr int GetHashCode() const { return MixKey(MixKey(TextureIndex, TextureStyle), PaintColor); }
};

} // namespace sod::TilePaintSystemV2
