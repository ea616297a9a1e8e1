#include "bake/icons/ItemIcon.h"

#include "bake/icons/Likeness.h"
#include "bake/icons/Swatches.h"
#include "bake/kit/IdNames.h"
#include "bake/mounts/MountFacts.h"
#include "bake/objects/PlacedIcon.h"

namespace sod::bake {
namespace {

constexpr int kMountSide = 24;
constexpr int kCompanionSide = 14;

/// A charm that holds a likeness: it hangs from a clasp.
Canvas PendantOf(const ArtBook& art, const Canvas& likeness) {
    const Canvas clasp = Outlined(art.Paint("icon.clasp"));
    constexpr int kOverlap = 2;
    Canvas pendant(std::max(clasp.width(), likeness.width()), clasp.height() + likeness.height() - kOverlap);
    pendant.Draw(likeness, (pendant.width() - likeness.width()) / 2, clasp.height() - kOverlap);
    pendant.Draw(clasp, (pendant.width() - clasp.width()) / 2, 0);
    return pendant;
}

/// What a line says that names no shape but what the item calls or rides.
std::optional<Canvas> PaintLikeness(const ArtBook& art, const Entry* line, const ItemFacts& facts) {
    const std::string subject = line == nullptr ? "" : line->Word(0);
    if (subject == "mount") {
        return PaintMount(art, mounts::MountName(facts.mount), kMountSide);
    }
    if (subject == "companion") {
        return PendantOf(art, PaintCompanion(art, facts.shot, kCompanionSide));
    }
    return std::nullopt;
}

/// Stained glass is a church's window: a frame of stone around it ends in an arch.
Canvas AsWindow(const Canvas& glass) {
    constexpr std::array<int, 5> kArch{5, 3, 2, 1, 1};
    const int side = glass.width();
    const auto isInside = [&](int x, int y) {
        const int cut = y < 0 ? side : y < std::ssize(kArch) ? kArch[static_cast<std::size_t>(y)] : 0;
        return y < side && x >= cut && x < side - cut;
    };
    const Ramp stone = Ramp::Around(Rgba{150, 146, 162, 255});
    return Outlined(Painted(side, side, [&](int x, int y) {
        if (!isInside(x, y)) {
            return kClear;
        }
        const bool hasRoom = isInside(x - 1, y) && isInside(x + 1, y) && isInside(x, y - 1) && isInside(x, y + 1);
        return hasRoom ? glass.At(x, y) : stone[x < side / 2 ? kGlint : kLight];
    }));
}

/// A wall that fills its slot has battlements, and wallpaper hangs from its roll: no block looks like that.
Canvas AsWall(std::string_view name, const Canvas& icon) {
    constexpr std::string_view kBattlements = "...  ....  ...";
    constexpr int kSide = 14;
    constexpr int kDeep = 3;
    Canvas wall = icon.Cropped(1, 1, kSide, kSide);
    const bool fills = std::ranges::count_if(wall.pixels(), &Rgba::visible) >= kSide * kSide - 4;
    if (Matches("*StainedGlass", name)) {
        return AsWindow(wall);
    }
    if (icon.width() != kSide + 2 || !fills || Matches("*Glass*", name)) {
        return icon;
    }
    if (Matches("*Wallpaper", name)) {
        const Ramp paper = Ramp::Around(wall.MeanColor());
        wall.Rect(0, 0, kSide, 1, paper[kLight]);
        wall.Rect(0, 1, kSide, 1, paper[kGlint]);
        wall.Rect(0, 2, kSide, 1, paper[kShadow]);
        wall.Rect(0, 3, 1, kSide, kClear);
        wall.Rect(kSide - 1, 3, 1, kSide, kClear);
        // One corner has come loose.
        for (int row = 0; row < 4; ++row) {
            wall.Rect(kSide - 2 - row, kSide - 4 + row, row + 1, 1, kClear);
            wall.Set(kSide - 2 - row, kSide - 4 + row, kWhite);
        }
        return Outlined(wall);
    }
    for (int x = 0; x < kSide; ++x) {
        if (kBattlements[static_cast<std::size_t>(x)] == ' ') {
            wall.Rect(x, 0, 1, kDeep, kClear);
        }
    }
    return Outlined(wall);
}

std::string DrawnName(int type) {
    return "item." + std::string(ItemName(type));
}

} // namespace

bool IsDrawn(const ArtBook& art, int type) {
    return art.HasSprite(DrawnName(type));
}

bool ShowsObject(const ArtBook& art, int type, const ItemFacts& facts) {
    return facts.kind == "placed" && art.Find("icons.flames", ItemName(type)) == nullptr &&
           art.Find("objects", TileName(facts.tile)) != nullptr;
}

const Entry* LineOf(const ArtBook& art, int type, const ItemFacts& facts) {
    const std::string key = std::string(ItemName(type)) + "@" + std::string(facts.tile < 0 ? "" : TileName(facts.tile));
    const bool isBlock = facts.kind == "placed" && art.Find("blocks", TileName(facts.tile)) != nullptr;
    if (isBlock || facts.kind == "wall" || ShowsObject(art, type, facts)) {
        return art.Find("icons.block", key);
    }
    const Entry* line = art.Find("icons." + std::string(facts.kind), key);
    line = line != nullptr ? line : art.Find("icons.other", key);
    if (line == nullptr) {
        throw BakeError("assets/art/icons: nothing describes the item '" + key + "'");
    }
    return line;
}

Canvas PaintItem(const ArtBook& art, const Easel& easel, int type, const ItemFacts& facts) {
    if (IsDrawn(art, type)) {
        const Canvas icon = easel.PaintDrawn(DrawnName(type), facts.shaft);
        return facts.kind == "wall" ? AsWall(ItemName(type), icon) : icon;
    }
    if (ShowsObject(art, type, facts)) {
        return objects::PlacedIcon(art, type, facts.tile);
    }
    const Entry* line = LineOf(art, type, facts);
    if (std::optional<Canvas> likeness = PaintLikeness(art, line, facts)) {
        return *std::move(likeness);
    }
    if (line != nullptr) {
        return easel.Paint(*line, {ItemName(type), facts.growth});
    }
    return facts.wall > 0 ? AsWall(ItemName(type), WallSwatch(art, facts.wall)) : BlockSwatch(art, facts.tile).value();
}

std::optional<Canvas> PaintGlow(const ArtBook& art, int type) {
    if (!IsDrawn(art, type) || !art.SpriteOf(DrawnName(type)).header.Has("glow")) {
        return std::nullopt;
    }
    const Sprite& sprite = art.SpriteOf(DrawnName(type));
    const std::string glowing = sprite.header.Text("glow");
    const Canvas picture = art.Paint(DrawnName(type));
    return Painted(picture.width() + 2, picture.height() + 2, [&](int x, int y) {
        const bool inside = x > 0 && y > 0 && x <= picture.width() && y <= picture.height();
        const auto row = static_cast<std::size_t>(y - 1);
        return inside && glowing.find(sprite.rows[row][static_cast<std::size_t>(x - 1)]) != std::string::npos
                   ? picture.At(x - 1, y - 1)
                   : kClear;
    });
}

Canvas BrightPartsOf(const Canvas& picture) {
    constexpr int kDimmest = 224;
    return Painted(picture.width(), picture.height(), [&](int x, int y) {
        const Rgba pixel = picture.At(x, y);
        return std::max({pixel.r, pixel.g, pixel.b}) >= kDimmest ? pixel : kClear;
    });
}

} // namespace sod::bake
