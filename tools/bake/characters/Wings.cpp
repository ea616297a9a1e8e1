#include "bake/characters/Figure.h"

namespace sod::bake::figure {
namespace {

// The middle of a frame is drawn over the shoulder blade.
constexpr int kFrameWidth = 51;
constexpr int kFrameHeight = 39;
constexpr Spot kRoot{27, 19};

/// How far a wing reaches out, in percent, and how far its tip rises, in tenths of that.
struct Beat {
    int reach;
    int rise;
};

/// Folded, then up, level and down.
constexpr Beat kBeats[] = {{58, -7}, {82, 7}, {100, 1}, {82, -6}};
/// The far wing, folded, just shows behind the player.
constexpr Beat kFarFold{44, -9};

/// The left half of an item's picture, which shows a pair of wings spread, hung on the shoulder.
Canvas PaintWing(const Canvas& pair, Beat beat) {
    const int length = (pair.width() + 1) / 2;
    Canvas wing = Painted(kFrameWidth, kFrameHeight, [&](int x, int y) {
        const int along = (kRoot.x - x) * 100 / beat.reach;
        const int row = y - kRoot.y + pair.height() / 2 + along * beat.rise / 10;
        return x <= kRoot.x && along < length ? pair.At(length - 1 - along, row) : kClear;
    });
    wing.OutlineInOwnShades();
    return wing;
}

/// Each frame holds one loose quill, clear of the body: two fans of four in flight, then two folded rows of three.
Spot QuillPlace(int frame) {
    if (frame < 8) {
        const int rank = frame % 4;
        return {(frame < 4 ? -1 : 1) * (18 - 3 * rank), 4 * rank - 8};
    }
    const int rank = (frame - 8) % 3;
    return {(frame < 11 ? -12 : -9) + rank, 4 * rank - (frame < 11 ? 2 : 4)};
}

} // namespace

Canvas WingSheet(const ArtBook& art, const Entry& style, const std::vector<Ramp>& colors) {
    // A shape of the gear, or the item whose wings these are.
    const std::string& kind = style.Word(0);
    // The game draws some wings higher than the rest; these sit lower in their frames, to meet the shoulder.
    const int drop = style.Number("drop", 0);
    std::vector<Canvas> frames;
    for (int i = 0; i < style.Number("frames", 4); ++i) {
        Canvas frame(kFrameWidth, kFrameHeight);
        if (art.HasSprite("wing." + kind)) {
            // Only a flying frame shows the exhaust, which is in the accent colour.
            const Canvas gear = art.Paint(
                "wing." + kind, {colors[0], colors[1], i == 0 ? Ramp{} : colors[2].Tinted(kWhite, i % 3 * 20)});
            const Spot place = kind == "quill" ? QuillPlace(i) : Spot{0, 0};
            frame.Draw(gear, (kFrameWidth - gear.width()) / 2 + place.x, (kFrameHeight - gear.height()) / 2 + place.y);
            frame.OutlineInOwnShades();
        } else {
            const Canvas pair = Dimmed(art.Paint(kind), style);
            const bool folded = i == 0;
            const Canvas wing = PaintWing(pair, kBeats[folded ? 0 : 1 + (i - 1) % 3]);
            const Canvas farWing = folded ? PaintWing(pair, kFarFold) : wing;
            frame.Draw(farWing.Tinted(kInk, 30).FlippedAcross(), 7, drop);
            frame.Draw(wing, 0, drop);
        }
        frames.push_back(frame);
    }
    return Stacked(frames);
}

} // namespace sod::bake::figure
