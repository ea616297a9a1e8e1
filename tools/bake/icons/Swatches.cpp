#include "bake/icons/Swatches.h"

#include "bake/icons/Easel.h"
#include "bake/kit/IdNames.h"
#include "bake/terrain/Look.h"

namespace sod::bake {
namespace {

constexpr int kBlockSide = 9;
constexpr int kWallSide = 12;

Canvas Lit(const Canvas& picture, int percent) {
    return Painted(picture.width(), picture.height(), [&](int x, int y) {
        const Rgba pixel = picture.At(x, y);
        const auto channel = [percent](int value) {
            return static_cast<std::uint8_t>(std::min(255, value * percent / 100));
        };
        return Rgba{channel(pixel.r), channel(pixel.g), channel(pixel.b), pixel.a};
    });
}

/// A piece of the material that shows what it is known by: the sign on a great stone, the corners of a plate, the large
/// shapes of a wall, or the middle of its pattern.
Canvas Piece(const Look& look, int side) {
    const int scheme = look.entry->Number("large", 0);
    if (scheme != 0) {
        const auto along = [&](int at) {
            return scheme == 2 ? at + kCell - side / 2 : at < side / 2 ? at : at + 2 * kCell - side;
        };
        return Painted(side, side, [&](int x, int y) {
            const int quarter = along(y) / kCell * 2 + along(x) / kCell;
            return look.fillings[static_cast<std::size_t>(quarter)].Wrapped(along(x), along(y));
        });
    }
    const Canvas filling = look.Filling(0, 0);
    const int start = look.edge == Edge::Fence ? 0 : (kCell - side) / 2;
    // What is only rock, however large its shapes, shows its grain.
    const bool hasPicture = !look.entry->Has("over") && (look.edge == Edge::Square || look.entry->WordCount() > 2);
    return Painted(side, side, [&](int x, int y) {
        const Rgba motif = hasPicture ? look.motif.At(x + kCell / 2, y + kCell / 2) : kClear;
        return motif.visible() ? motif : filling.Wrapped(x + start, y + start);
    });
}

Canvas Swatch(const Look& look, int side, int bevelPercent) {
    const Canvas piece = Piece(look, side);
    const bool rounded = look.edge == Edge::Rough || look.edge == Edge::Soft || look.edge == Edge::Puffy;
    const int last = side - 1;
    return Outlined(Painted(side, side, [&](int x, int y) {
        const Rgba pixel = piece.At(x, y);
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
    const Rgba base = look.ramp[kBase];
    const int percent = std::clamp(9500 / std::max(1, (3 * base.r + 6 * base.g + base.b) / 10), 115, 190);
    for (Canvas& filling : look.fillings) {
        filling = Lit(filling, percent);
    }
    look.motif = Lit(look.motif, percent);
    return Swatch(look, kWallSide, 20);
}

} // namespace sod::bake
