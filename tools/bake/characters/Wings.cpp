#include "bake/characters/Figure.h"

namespace sod::bake::figure {
namespace {

// The middle of a frame is drawn over the shoulder blade.
constexpr int kFrameWidth = 51;
constexpr int kFrameHeight = 39;
constexpr Spot kRoot{27, 19};
/// Folded wings end above the ground on which the player stands.
constexpr int kHeel = 28;

/// How far a wing reaches out, in percent, and how far its tip rises, in tenths of that.
struct Beat {
    int reach;
    int rise;
};

/// Up, level and down.
constexpr Beat kBeats[] = {{82, 7}, {100, 1}, {82, -6}};
/// The far wing, folded, just shows behind the player.
constexpr Beat kFold{58, -7};
constexpr Beat kFarFold{44, -9};
constexpr int kLeastFold = -3;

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

int LowestRow(const Canvas& picture) {
    int lowest = 0;
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            lowest = picture.Filled(x, y) ? y : lowest;
        }
    }
    return lowest;
}

/// Hangs down as far as there is room above the ground, and sits higher on the back if there is none.
Canvas PaintFolded(const Canvas& pair, Beat beat, int heel) {
    Canvas wing = PaintWing(pair, beat);
    while (LowestRow(wing) > heel && beat.rise < kLeastFold) {
        ++beat.rise;
        wing = PaintWing(pair, beat);
    }
    Canvas lifted(kFrameWidth, kFrameHeight);
    lifted.Draw(wing, 0, std::min(heel - LowestRow(wing), 0));
    return lifted;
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
            const Canvas wing = folded ? PaintFolded(pair, kFold, kHeel) : PaintWing(pair, kBeats[(i - 1) % 3]);
            const Canvas farWing = folded ? PaintFolded(pair, kFarFold, kHeel) : wing;
            frame.Draw(farWing.Tinted(kInk, 30).FlippedAcross(), 7, drop);
            frame.Draw(wing, 0, drop);
        }
        frames.push_back(frame);
    }
    return Stacked(frames);
}

} // namespace sod::bake::figure
