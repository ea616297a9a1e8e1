// The nine borders of the minimap. The game stretches their middle row and column, so all that matters is in the
// corners.
#include "bake/map/MapArt.h"

namespace sod::bake {
namespace {

constexpr int kSize = 32;
constexpr int kCorner = 8;

/// The upper left corner; the others mirror it.
Canvas Ornament(const Entry& entry, const Ramp& ramp) {
    const std::string& shape = entry.Word(2);
    Canvas corner(kCorner, kCorner);
    if (shape == "stud") {
        corner.Oval(0, 0, 5, 5, ramp[kBase]);
        corner.Set(1, 1, ramp[kGlint]);
    } else if (shape == "gem") {
        corner.Polygon({{3, 0}, {6, 3}, {3, 6}, {0, 3}}, ramp[kBase]);
        corner.Rect(2, 1, 1, 2, ramp[kGlint]);
    } else if (shape == "patch") {
        corner.Rect(0, 0, 6, 6, ramp[kBase]);
        corner.Frame(1, 1, 4, 4, ramp[kLight]);
    } else if (shape == "knot") {
        corner.Line({0, 5}, {5, 0}, ramp[kBase], 2);
        corner.Line({0, 1}, {5, 6}, ramp[kLight], 1);
    } else if (shape == "block") {
        corner.Rect(0, 0, 7, 4, ramp[kBase]);
        corner.Rect(0, 0, 4, 7, ramp[kBase]);
        corner.Rect(1, 1, 3, 1, ramp[kGlint]);
    } else if (shape == "sprig") {
        corner.Oval(0, 0, 5, 3, ramp[kBase]);
        corner.Oval(3, 1, 5, 3, ramp[kLight]);
        corner.Oval(0, 3, 3, 5, ramp[kBase]);
        corner.Set(1, 1, ramp[kGlint]);
    } else if (shape == "pixel") {
        corner.Rect(0, 0, 3, 3, ramp[kBase]);
        corner.Rect(3, 3, 2, 2, ramp[kLight]);
    } else if (shape == "wing") {
        corner.Polygon({{0, 0}, {8, 0}, {5, 3}, {3, 3}, {3, 8}, {0, 6}}, ramp[kBase]);
        corner.Line({1, 1}, {6, 1}, ramp[kGlint]);
    } else {
        entry.Fail("no frame has a " + shape);
    }
    return corner;
}

Canvas Border(const Ramp& bars, const Canvas& ornament, int size) {
    Canvas border(size, size);
    border.Frame(1, 1, size - 2, size - 2, bars[kLight]);
    border.Frame(2, 2, size - 4, size - 4, bars[kShadow]);
    Canvas corner(kCorner + 1, kCorner + 1);
    corner.Draw(ornament, 1, 1);
    for (const bool across : {false, true}) {
        for (const bool down : {false, true}) {
            Canvas placed = across ? corner.FlippedAcross() : corner;
            placed = down ? placed.FlippedDown() : placed;
            border.Draw(placed, across ? size - kCorner - 1 : 0, down ? size - kCorner - 1 : 0);
        }
    }
    border.Outline(bars[kOutline]);
    return border;
}

/// A small picture of the minimap in its frame, rolled up when it is hidden.
Canvas ToggleIcon(const Ramp& bars, bool shown) {
    Canvas icon(15, 15);
    const int height = shown ? 9 : 4;
    icon.Rect(2, 7 - height / 2, 11, height, Hex(0x7c8cf0));
    if (shown) {
        icon.Rect(3, 8, 9, 2, Hex(0x4a9a48));
        icon.Set(7, 7, Hex(0xd84838));
    }
    icon.Frame(2, 7 - height / 2, 11, height, bars[kBase]);
    icon.Outline(kInk);
    return icon;
}

Canvas ZoomMark(const Ramp& ramp, char sign) {
    Canvas mark(9, 9);
    mark.Oval(0, 0, 9, 9, ramp[kOutline]);
    mark.Oval(1, 1, 7, 7, ramp[kBase]);
    if (sign == '.') {
        mark.Rect(3, 3, 3, 3, kWhite);
    } else {
        mark.Rect(2, 4, 5, 1, kWhite);
        mark.Rect(4, 2, 1, sign == '+' ? 5 : 0, kWhite);
    }
    return mark;
}

} // namespace

void BakeMinimapFrames(Tray& tray) {
    constexpr int kLargeSize = 40;
    const ArtBook& art = tray.art();
    for (const Entry& entry : art.Catalogue("frames")) {
        const Ramp bars = art.RampOf(entry.Word(0), entry);
        const Ramp corners = art.RampOf(entry.Word(1), entry);
        const std::string folder = "UI/Minimap/" + entry.name + "/";
        const Canvas ornament = Ornament(entry, corners);
        tray.Add(folder + "MinimapFrame", Border(bars, ornament, kSize));
        tray.Add(folder + "MinimapFrameConsole", Border(bars, ornament, kLargeSize));
        tray.Add(folder + "HideMiniMap", ToggleIcon(bars, true));
        tray.Add(folder + "ShowMiniMap", ToggleIcon(bars, false));
        for (const auto& [name, sign] :
             {std::pair("Reset", '.'), std::pair("ZoomIn", '+'), std::pair("ZoomOut", '-')}) {
            tray.Add(folder + "MinimapButton_" + name, ZoomMark(corners, sign));
        }
    }
}

} // namespace sod::bake
