// What a set's material does to its pieces as they lie in a slot: assets/art/objects/skins.art describes it.
#include "bake/objects/Skins.h"

#include "bake/icons/Easel.h"

#include <optional>

namespace sod::bake::objects {
namespace {

constexpr Rgba MarkOf(int shade) {
    return {1, 2, static_cast<std::uint8_t>(3 + shade), 255};
}

/// The piece with marks for colours where its main ramp lies.
Canvas MarkedPiece(const ArtBook& art, const std::string& piece) {
    const Ramp marks{{MarkOf(kOutline), MarkOf(kShadow), MarkOf(kBase), MarkOf(kLight), MarkOf(kGlint)}};
    const Ramp others{{kWhite, kWhite, kWhite, kWhite, kWhite}};
    return art.Paint(piece, {marks, others, others, others});
}

class Dresser {
public:
    Dresser(const ArtBook& art, const Canvas& piece, Canvas marked, const Look& look)
        : art_(art), look_(look), marked_(std::move(marked)), picture_(piece) {}

    Canvas Dressed() {
        if (const std::optional<Canvas> grain = Part("grain")) {
            Cover(*grain);
        }
        if (const std::optional<Canvas> coat = Part("coat")) {
            Pour(*coat);
        }
        if (const std::optional<Canvas> hem = Part("hem")) {
            Hang(*hem);
        }
        if (const std::optional<Canvas> foot = Part("foot")) {
            picture_.Draw(*foot, 0, picture_.height() - foot->height());
        }
        picture_ = Outlined(picture_);
        if (const std::optional<Canvas> spines = Part("spines")) {
            Bristle(*spines);
        }
        return picture_;
    }

private:
    std::optional<Canvas> Part(const char* kind) const {
        const std::string sprite = std::string(kind) + "." + look_.skin;
        return art_.HasSprite(sprite) ? std::optional(art_.Paint(sprite, {look_.ramps.begin(), look_.ramps.end()}))
                                      : std::nullopt;
    }

    bool IsMain(int x, int y) const {
        return marked_.At(x, y).visible() && marked_.At(x, y).r == MarkOf(0).r && marked_.At(x, y).g == MarkOf(0).g;
    }

    /// The pattern goes over the flat faces. One that is half clear lets the dark of the slot through, as glass does.
    void Cover(const Canvas& grain) {
        for (int y = 0; y < marked_.height(); ++y) {
            for (int x = 0; x < marked_.width(); ++x) {
                const Rgba mark = grain.Wrapped(x, y);
                if (marked_.At(x, y) == MarkOf(kLight) && mark.visible()) {
                    picture_.Set(x, y, mark);
                }
            }
        }
    }

    /// From each upper edge, column by column.
    void Pour(const Canvas& coat) {
        for (int x = 0; x < marked_.width(); ++x) {
            for (int top = 0; top < marked_.height(); ++top) {
                if (!IsMain(x, top) || marked_.Filled(x, top - 1)) {
                    continue;
                }
                for (int row = 0; row < coat.height() && IsMain(x, top + row); ++row) {
                    if (const Rgba color = coat.Wrapped(x, row); color.visible()) {
                        picture_.Set(x, top + row, color);
                    }
                }
            }
        }
    }

    /// Below each lower edge that something can hang from.
    void Hang(const Canvas& hem) {
        for (int x = 0; x < marked_.width(); ++x) {
            for (int y = 0; y + 2 < marked_.height(); ++y) {
                if (!IsMain(x, y) || marked_.Filled(x, y + 1)) {
                    continue;
                }
                for (int row = 0; row < hem.height() && !marked_.Filled(x, y + 1 + row); ++row) {
                    if (const Rgba color = hem.Wrapped(x, row); color.visible()) {
                        picture_.Set(x, y + 1 + row, color);
                    }
                }
            }
        }
    }

    /// On the outline to the left and right, where it runs along the main material.
    void Bristle(const Canvas& spines) {
        for (int y = 0; y < marked_.height(); ++y) {
            const Rgba color = spines.Wrapped(0, y);
            for (int x = 0; color.visible() && x < marked_.width(); ++x) {
                if (IsMain(x, y) && !marked_.Filled(x - 1, y)) {
                    picture_.Set(x, y + 1, color);
                }
                if (IsMain(x, y) && !marked_.Filled(x + 1, y)) {
                    picture_.Set(x + 2, y + 1, color);
                }
            }
        }
    }

    const ArtBook& art_;
    const Look& look_;
    Canvas marked_;
    Canvas picture_;
};

} // namespace

Canvas DressedPiece(const ArtBook& art, std::string_view name, const Look& look) {
    const std::string piece = "slot." + std::string(name);
    const Canvas plain = art.Paint(piece, {look.ramps.begin(), look.ramps.end()});
    return look.skin.empty() ? Outlined(plain) : Dresser(art, plain, MarkedPiece(art, piece), look).Dressed();
}

} // namespace sod::bake::objects
