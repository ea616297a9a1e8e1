/*
 * Paints the pictures of the powers menu and the research machine from catalogue entries, colour
 * ramps and plain geometry. BakeJourneyPictures passes a catalogue's name, a ramp or a plate
 * position to a helper, gets a finished canvas back and adds it to the tray under its texture
 * name. The helpers keep no state between calls, so the order of the additions does not change
 * their pixels.
 */
#include "bake/pages/JourneyPictures.h"

#include "bake/pages/PictureFrames.h"

#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

constexpr int kIconSize = 14;
constexpr int kPressSize = 32;
constexpr int kPressFrames = 9;
/// How far each of the two plates has come in, by frame. At the middle of the box they meet.
constexpr int kReach[kPressFrames] = {2, 5, 9, 13, 14, 14, 12, 8, 4};

// The icons keep the catalogue's order, so an entry inserted there moves the later ones 14 pixels
// to the right.
Canvas IconStrip(const ArtBook& art, const char* catalogue) {
    const auto& entries = art.Catalogue(catalogue);
    Canvas strip(kIconSize * static_cast<int>(entries.size()), kIconSize);
    for (int left = 0; const Entry& entry : entries) {
        Canvas icon = Framed(PictureOf(art, entry), kIconSize);
        if (const std::string badge = entry.Text("badge", ""); !badge.empty()) {
            Canvas sign = art.Paint(badge);
            // The square is two pixels larger than the badge is tall, to leave room for the
            // outline. A badge 5 tall gets a square of 7 at 7, 7, flush with the icon's lower
            // right corner.
            icon.Draw(Framed(sign, sign.height() + 2), kIconSize - sign.height() - 2, kIconSize - sign.height() - 2);
        }
        strip.Draw(icon, left, 0);
        left += kIconSize;
    }
    return strip;
}

Canvas Cog(int size, int teeth, const Ramp& metal) {
    const double middle = (size - 1) / 2.0;
    const double root = size * 0.37;
    Canvas cog = Painted(size, size, [&](int x, int y) {
        const double dx = x - middle;
        const double dy = y - middle;
        const double distance = std::hypot(dx, dy);
        const double turn = std::atan2(dy, dx) / (2 * std::numbers::pi) * teeth;
        // A turn counts in teeth, and the first half of each is tooth, the second gap. The angle
        // is negative above the middle, where floor still gives a proper fraction: -0.25 becomes
        // 0.75, a gap.
        const bool tooth = turn - std::floor(turn) < 0.5;
        const bool solid = distance > size * 0.1 && distance < (tooth ? middle : root);
        return solid ? metal[2] : kClear;
    });
    cog.ShadeAsBody(metal);
    return cog;
}

/// The box with its two plates, which close over the item inside.
Canvas Press(int reach, const Ramp& frame, const Ramp& plate) {
    constexpr int kRodWidth = 6;
    Canvas press(kPressSize, kPressSize);
    for (const bool lower : {false, true}) {
        Canvas half(kPressSize, kPressSize);
        half.Rect((kPressSize - kRodWidth) / 2, 0, kRodWidth, reach, plate[1]);
        half.Rect((kPressSize - kRodWidth) / 2 + 1, 0, 2, reach, plate[3]);
        // The plate covers the rows from reach - 2 to reach + 1. At the largest reach, 14, that is
        // 12 to 15, and the flipped half takes 16 to 19, so a larger reach would make the plates
        // overlap.
        half.Rect(3, reach - 2, kPressSize - 6, 4, plate[2]);
        // The lower half is flipped afterwards, so this edge will face down and takes the dark
        // shade.
        half.Rect(3, reach - 2, kPressSize - 6, 1, lower ? plate[1] : plate[3]);
        half.Rect(3, reach + 1, kPressSize - 6, 1, plate[0]);
        press.Draw(lower ? half.FlippedDown() : half, 0, 0);
    }
    // The frame comes after the plates and hides their ends when they are drawn back.
    press.Frame(0, 0, kPressSize, kPressSize, frame[0]);
    press.Frame(1, 1, kPressSize - 2, kPressSize - 2, frame[3]);
    press.Frame(2, 2, kPressSize - 4, kPressSize - 4, frame[1]);
    for (const int x : {2, kPressSize - 4}) {
        for (const int y : {2, kPressSize - 4}) {
            press.Rect(x, y, 2, 2, frame[4]);
        }
    }
    return press;
}

/// Two looks across, idle and chosen; each idle, hovered and again chosen, downward.
Canvas TabSheet(const Ramp& ramp, Rgba light) {
    constexpr int kWidth = 20;
    constexpr int kHeight = 21;
    Canvas sheet(2 * kWidth, 4 * kHeight);
    for (int column = 0; column < 2; column++) {
        for (int row = 0; row < 4; row++) {
            const int left = column * kWidth;
            const int top = row * kHeight;
            const bool hovered = row % 2 == 1;
            // One column and one row of each cell stay unpainted as a gap. Rows 0 and 1 are the
            // idle look, 2 and 3 the chosen one, and the odd rows are hovered.
            sheet.Rect(left, top, kWidth - 1, kHeight - 1, ramp[row < 2 ? 1 : 2]);
            sheet.Frame(left, top, kWidth - 1, kHeight - 1, hovered ? light : ramp[0]);
            sheet.Frame(left + 1, top + 1, kWidth - 3, kHeight - 3, ramp[row < 2 ? 2 : 3]);
        }
    }
    return sheet;
}

} // namespace

void BakeJourneyPictures(Tray& tray) {
    const ArtBook& art = tray.art();
    tray.Add("UI/Creative/Infinite_Powers", IconStrip(art, "powers"));
    tray.Add("UI/Creative/Infinite_Icons", IconStrip(art, "filters"));
    tray.Add("UI/Creative/Infinite_Tabs_B", TabSheet(art.RampOf("wood"), Hex(0xffd466)));

    const Canvas toggle = art.Paint("star");
    tray.Add("UI/Creative/Journey_Toggle", Framed(toggle, kIconSize));
    tray.Add("UI/Creative/Journey_Toggle_MouseOver", Framed(toggle, kIconSize, Hex(0xffd466)));

    tray.Add("UI/Creative/Research_GearA", Cog(31, 12, art.RampOf("copper")));
    tray.Add("UI/Creative/Research_GearB", Cog(23, 10, art.RampOf("steel")));
    tray.Add("UI/Creative/Research_GearC", Cog(17, 8, art.RampOf("gold")));
    std::vector<Canvas> press;
    for (const int reach : kReach) {
        press.push_back(Press(reach, art.RampOf("copper"), art.RampOf("steel")));
    }
    tray.Add("UI/Creative/Research_FramedPistons", Stacked(press));
    Canvas slot(kPressSize, kPressSize, Hex(0x33221c));
    slot.Frame(0, 0, kPressSize, kPressSize, art.RampOf("copper")[0]);
    tray.Add("UI/Creative/Research_Slots", slot);
}

} // namespace sod::bake
