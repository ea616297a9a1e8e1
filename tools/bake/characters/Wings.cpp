#include "bake/characters/Figure.h"

namespace sod::bake::figure {
namespace {

// The middle of a frame is drawn over the shoulder blade.
constexpr int kFrameWidth = 51;
constexpr int kFrameHeight = 39;
constexpr Spot kRoot{27, 19};

/// A wing from its root: the wrist, then the tips of its fingers from the leading one in.
struct Spread {
    Spot wrist;
    std::array<Spot, 4> tips;
};

/// Folded, then up, level and down.
constexpr Spread kBeat[] = {
    {{-5, -5}, {{{-10, 6}, {-7, 8}, {-4, 7}, {-2, 5}}}},
    {{-4, -9}, {{{-14, -13}, {-15, -8}, {-12, -3}, {-7, 1}}}},
    {{-7, -5}, {{{-19, -3}, {-16, 2}, {-11, 4}, {-6, 5}}}},
    {{-7, 0}, {{{-15, 9}, {-11, 12}, {-6, 11}, {-2, 7}}}},
};

Spot Between(Spot from, Spot to, int percent) {
    return {from.x + (to.x - from.x) * percent / 100, from.y + (to.y - from.y) * percent / 100};
}

Canvas PaintWing(const Spread& spread, std::string_view kind, const Ramp& main, const Ramp& trim) {
    const auto place = [](Spot spot) { return Spot{kRoot.x + spot.x, kRoot.y + spot.y}; };
    const Spot wrist = place(spread.wrist);
    const int scallop = kind == "feather" ? 12 : kind == "bat" ? 30 : 0;
    std::vector<Spot> edge{kRoot, wrist};
    for (std::size_t i = 0; i < spread.tips.size(); ++i) {
        const Spot tip = place(spread.tips[i]);
        if (i > 0) {
            edge.push_back(Between(Between(edge.back(), tip, 50), wrist, scallop));
        }
        edge.push_back(tip);
    }

    Canvas wing(kFrameWidth, kFrameHeight);
    wing.Polygon(edge, main[kBase]);
    for (const Spot offset : spread.tips) {
        const Spot tip = place(offset);
        if (kind == "feather") {
            wing.Line(wrist, tip, main[kBase], 2);
            wing.Line(Between(wrist, tip, 50), tip, main[kShadow]);
            wing.Line(wrist, Between(wrist, tip, 40), trim[kLight], 2);
        } else if (kind == "bat") {
            wing.Line(wrist, tip, trim[kBase]);
        } else {
            const Spot eye = Between(kRoot, tip, 72);
            wing.Line(kRoot, eye, main[kLight]);
            wing.Rect(eye.x, eye.y - 1, 2, 2, trim[kLight]);
        }
    }
    wing.Line(kRoot, wrist, (kind == "insect" ? main : trim)[kLight], 2);
    wing.Outline(main[kOutline]);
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
            const Canvas wing = PaintWing(kBeat[i == 0 ? 0 : 1 + (i - 1) % 3], kind, colors[0], colors[1]);
            if (i > 0) {
                frame.Draw(wing.Tinted(kInk, 30).FlippedAcross(), 7, drop);
            }
            frame.Draw(wing, 0, drop);
        }
        frames.push_back(frame);
    }
    return Stacked(frames);
}

} // namespace sod::bake::figure
