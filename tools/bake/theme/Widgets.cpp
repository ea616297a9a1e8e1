// The panels, tracks and frames of pages that are built from elements. Most are white or gray, for the elements to
// tint.
#include "bake/kit/Family.h"

namespace sod::bake {
namespace {

constexpr Rgba kEdge = Hex(0x9a9aa4);
constexpr Rgba kFace = Hex(0xe4e4ea);
constexpr Rgba kShine = Hex(0xffffff);

/// A plate with cut corners. A clear face leaves only the rim.
Canvas Plate(int width, int height, Rgba rim, Rgba face, int thickness = 1) {
    Canvas plate(width, height, face);
    for (int inset = 0; inset < thickness; ++inset) {
        plate.Frame(inset, inset, width - 2 * inset, height - 2 * inset, rim);
    }
    for (const int x : {0, width - 1}) {
        for (const int y : {0, height - 1}) {
            plate.Set(x, y, kClear);
        }
    }
    return plate;
}

void AddButtons(Tray& tray) {
    const Ramp cloth = Ramp::Around(Hex(0x4f3a35));
    const Rgba gold = Hex(0xf4c858);
    Canvas gray = Plate(22, 17, kEdge, kFace);
    gray.Line({1, 1}, {20, 1}, kShine);
    tray.Add("UI/CharCreation/PanelGrayscale", gray);
    for (const auto& [name, size] : {std::pair("CategoryPanel", 22), std::pair("SmallPanel", 16)}) {
        Canvas panel = Plate(size, size, cloth[kOutline], cloth[kBase]);
        panel.Line({1, 1}, {size - 2, 1}, cloth[kLight]);
        tray.Add("UI/CharCreation/" + std::string(name), panel);
        tray.Add("UI/CharCreation/" + std::string(name) + "Border", Plate(size, size, gold, kClear));
    }
    tray.Add("UI/CharCreation/CategoryPanelHighlight", Plate(22, 22, kShine, kShine.WithAlpha(60)));
}

/// Two columns at each end keep their shape.
void AddSeparators(Tray& tray) {
    const auto line = [](Rgba upper, Rgba lower) {
        return Painted(8, 4, [=](int, int y) { return y < 2 ? upper : lower; });
    };
    tray.AddTexels("UI/CharCreation/Separator1", line(kShine, kEdge));
    tray.AddTexels("UI/CharCreation/Separator2", line(kEdge, kShine));
    tray.AddTexels("UI/OnePixel", Canvas(1, 1, kWhite));
}

/// A row of settings: two columns at each end keep their shape.
void AddRows(Tray& tray) {
    for (const char* name : {"UI/Settings_Panel", "UI/Settings_Panel_2"}) {
        Canvas row = Plate(16, 15, kEdge, kFace);
        row.Line({1, 1}, {14, 1}, kShine);
        tray.Add(name, row);
    }
}

/// The caps are 6 texels high, with 4 rows between them to stretch.
void AddScrollbar(Tray& tray) {
    const Ramp wood = Ramp::Around(Hex(0x3a2a2b));
    const Ramp brass = Ramp::Around(Hex(0xd8a038));
    tray.Add("UI/Scrollbar", Plate(10, 8, wood[kOutline], wood[kShadow]));
    Canvas handle = Plate(10, 8, brass[kOutline], brass[kBase]);
    handle.Line({1, 1}, {1, 6}, brass[kLight]);
    tray.Add("UI/ScrollbarInner", handle);
}

/// Off, a gap of two texels, and on.
void AddToggle(Tray& tray) {
    constexpr int kWidth = 13;
    constexpr int kHeight = 7;
    Canvas cells(2 * kWidth + 1, kHeight);
    const auto draw = [&](int left, const Ramp& track, int knob) {
        cells.Draw(Plate(kWidth, kHeight, track[kOutline], track[kBase]), left, 0);
        cells.Draw(Plate(5, 5, kEdge, kShine), left + knob, 1);
    };
    draw(0, Ramp::Around(Hex(0x6a5450)), 1);
    draw(kWidth + 1, Ramp::Around(Hex(0x7aa843)), 7);
    tray.Add("UI/Settings_Toggle", cells);
}

/// The frame around the two bars of a world being made, whose places are those of `UIGenProgressBar`.
void AddGenerationFrames(Tray& tray) {
    const auto frame = [](int width, int height, const Ramp& ramp) {
        Canvas drawn = Plate(width, height, ramp[kOutline], kClear, 3);
        drawn.Frame(1, 1, width - 2, height - 2, ramp[kBase]);
        drawn.Line({1, 1}, {width - 2, 1}, ramp[kLight]);
        return drawn;
    };
    for (const auto& [name, color] : {std::pair("Corrupt", Hex(0x7c5ca8)), std::pair("Crimson", Hex(0xb04448))}) {
        Canvas outer(303, 31);
        outer.Draw(frame(291, 14, Ramp::Around(color)), 11, 17);
        tray.Add("UI/WorldGen/Outer_" + std::string(name), outer);
    }
    // The lower bar hangs from the upper one, so its frame is open at the top.
    Canvas lower(268, 14);
    lower.Draw(frame(260, 14, Ramp::Around(Hex(0x85522c))), 4, 0);
    tray.Add("UI/WorldGen/Outer_Lower", lower.Cropped(0, 7, 268, 7));
}

void BakeWidgets(Tray& tray) {
    AddButtons(tray);
    AddSeparators(tray);
    AddRows(tray);
    AddScrollbar(tray);
    AddToggle(tray);
    AddGenerationFrames(tray);
}

const FamilyRegistration kWidgets{{.name = "widgets", .bake = BakeWidgets, .inputs = {"tools/bake/theme"}}};

} // namespace
} // namespace sod::bake
