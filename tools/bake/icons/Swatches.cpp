#include "bake/icons/Swatches.h"

#include "bake/icons/Easel.h"
#include "bake/kit/IdNames.h"
#include "bake/terrain/Look.h"

namespace sod::bake {
namespace {

constexpr int kBlockSide = 9;
constexpr int kWallSide = 12;

Canvas Swatch(const Look& look, int side, int bevelPercent) {
    const Canvas filling = look.Filling(0, 0);
    const bool rounded = look.edge == Edge::Rough || look.edge == Edge::Soft || look.edge == Edge::Puffy;
    const int last = side - 1;
    return Outlined(Painted(side, side, [&](int x, int y) {
        const Rgba pixel = filling.Wrapped(x, y);
        if (!pixel.visible() || (rounded && x % last == 0 && y % last == 0)) {
            return kClear;
        }
        if (x == last || y == last) {
            return Mix(pixel, look.ramp[kOutline], bevelPercent / 2);
        }
        return x == 0 || y == 0 ? Mix(pixel, look.ramp[kGlint], bevelPercent) : pixel;
    }));
}

} // namespace

std::optional<Canvas> BlockSwatch(const ArtBook& art, int tile) {
    const Entry* entry = art.Find("blocks", TileName(tile));
    if (entry == nullptr) {
        return std::nullopt;
    }
    return Swatch(MakeLook(art, *entry, TileName(tile), false), kBlockSide, 50);
}

Canvas WallSwatch(const ArtBook& art, int wall) {
    Look look = WallLook(art, wall);
    // Walls are drawn to recede, which in a slot would leave them all but black.
    for (Canvas& filling : look.fillings) {
        filling = filling.Tinted(look.ramp[kGlint], 15);
    }
    return Swatch(look, kWallSide, 20);
}

} // namespace sod::bake
