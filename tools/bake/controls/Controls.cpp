// The touch sticks and buttons, the glyphs of a pad's controls, and the lock-on marker.
#include "bake/kit/Family.h"

namespace sod::bake {
namespace {

/// The order of the "marks", "narrow_marks" and "shapes" sprites.
constexpr std::string_view kMarks = "ABXY1234LRTOU+-";
constexpr std::string_view kNarrowMarks = "LRBT12";
constexpr std::string_view kShapes = "xost";

/// The face buttons of each control scheme.
constexpr std::string_view kFaces[] = {"1234", "ABXY", "ABXY", "OAUY", "xost", "ABXY", "BAXY", "ABXY"};
constexpr std::string_view kLetteredShoulders[] = {"LB", "RB", "LT", "RT", "-", "+"};
constexpr std::string_view kNumberedShoulders[] = {"L1", "R1", "L2", "R2", "-", "+"};
constexpr int kLetteredScheme = 2;

constexpr int kButtonPitch = 15;
constexpr int kAxisPitch = 14;
constexpr Rgba kRim = Hex(0x241820);
constexpr Rgba kFace = Hex(0x5a4a56);
constexpr Rgba kLit = Hex(0xffd466);

Canvas Disc(int size, Rgba rim, Rgba ring, Rgba face) {
    Canvas disc(size, size);
    disc.Oval(0, 0, size, size, rim);
    disc.Oval(1, 1, size - 2, size - 2, ring);
    disc.Oval(2, 2, size - 4, size - 4, face);
    return disc;
}

/// The marks are as tall as the letters of the texts that they stand in.
Canvas Labelled(const ArtBook& art, Canvas button, std::string_view label) {
    constexpr int kHeight = 7;
    constexpr int kShape = 7;
    const int top = (button.height() - kHeight) / 2;
    if (const std::size_t shape = kShapes.find(label); shape != std::string_view::npos) {
        button.Draw(art.Paint("shapes").Cropped(kShape * static_cast<int>(shape), 0, kShape, kHeight),
                    (button.width() - kShape) / 2, top);
        return button;
    }
    const bool isNarrow = label.size() > 1;
    const int width = isNarrow ? 4 : 5;
    const Canvas marks = art.Paint(isNarrow ? "narrow_marks" : "marks");
    int left = (button.width() - (width + 1) * static_cast<int>(label.size()) + 1) / 2;
    for (const char mark : label) {
        const auto place = static_cast<int>((isNarrow ? kNarrowMarks : kMarks).find(mark));
        button.Draw(marks.Cropped(width * place, 0, width, kHeight), left, top);
        left += width + 1;
    }
    return button;
}

Canvas Shoulder() {
    Canvas plate(13, 13);
    plate.Rect(1, 2, 11, 9, kFace);
    plate.Outline(kRim);
    return plate;
}

void AddButtonGlyphs(Tray& tray) {
    constexpr int kSchemes = std::size(kFaces);
    Canvas faces(4 * kButtonPitch, kSchemes * kButtonPitch);
    Canvas shoulders(6 * kButtonPitch, kSchemes * kButtonPitch);
    for (int row = 0; row < kSchemes; ++row) {
        for (int column = 0; column < 6; ++column) {
            const Spot cell{column * kButtonPitch, row * kButtonPitch};
            if (column < 4) {
                faces.Draw(Labelled(tray.art(), Disc(13, kRim, kLit, kFace), kFaces[row].substr(column, 1)), cell.x,
                           cell.y);
            }
            const std::string_view label = (row == kLetteredScheme ? kLetteredShoulders : kNumberedShoulders)[column];
            shoulders.Draw(Labelled(tray.art(), Shoulder(), label), cell.x, cell.y);
        }
    }
    tray.Add("UI/ControllerButtons", faces);
    tray.Add("UI/ControllerShoulderButtons", shoulders);
    tray.Add("UI/PS4_Pad", Shoulder().Cropped(0, 0, 14, 14));
}

enum class Axis { DPad, LeftStick, RightStick };
enum class Push { None, Left, Right, Up, Down, Pressed };

Canvas AxisGlyph(const ArtBook& art, Axis axis, Push push) {
    constexpr Spot kDirections[] = {{1, 5}, {9, 5}, {5, 1}, {5, 9}};
    Canvas glyph = Disc(13, kRim, push == Push::Pressed ? kLit : kFace, kFace);
    if (axis == Axis::DPad) {
        glyph = Canvas(13, 13);
        glyph.Rect(1, 4, 11, 5, kFace);
        glyph.Rect(4, 1, 5, 11, kFace);
        glyph.Outline(kRim);
    }
    if (push != Push::None && push != Push::Pressed) {
        const Spot mark = kDirections[static_cast<int>(push) - 1];
        glyph.Rect(mark.x, mark.y, 3, 3, kLit);
    }
    return axis == Axis::DPad ? glyph : Labelled(art, glyph, axis == Axis::LeftStick ? "L" : "R");
}

/// A row for each axis and a column for each push. Then the same again.
void AddAxisGlyphs(Tray& tray) {
    Canvas sheet(6 * kAxisPitch, 3 * kAxisPitch);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 6; ++column) {
            sheet.Draw(AxisGlyph(tray.art(), static_cast<Axis>(row), static_cast<Push>(column)), column * kAxisPitch,
                       row * kAxisPitch);
        }
    }
    tray.Add("UI/ControllerDpadsSticks", Stacked({sheet, sheet}));
}

/// One row, in the order of the numbers of the text's glyph tag.
void AddTextGlyphs(Tray& tray) {
    constexpr int kPitch = 13;
    Canvas sheet(25 * kPitch, kPitch);
    int cell = 0;
    const auto add = [&](const Canvas& glyph) { sheet.Draw(glyph, kPitch * cell++, 0); };
    for (const char* label : {"A", "B", "X", "Y"}) {
        add(Labelled(tray.art(), Disc(13, kRim, kLit, kFace), label));
    }
    for (const char* label : {"-", "+", "LB", "RB", "LT", "RT"}) {
        add(Labelled(tray.art(), Shoulder(), label));
    }
    add(AxisGlyph(tray.art(), Axis::LeftStick, Push::Pressed));
    add(AxisGlyph(tray.art(), Axis::RightStick, Push::Pressed));
    for (const Push push : {Push::None, Push::Right, Push::Left, Push::Down, Push::Up}) {
        add(AxisGlyph(tray.art(), Axis::DPad, push));
    }
    for (const Axis stick : {Axis::LeftStick, Axis::RightStick}) {
        for (const Push push : {Push::Left, Push::Right, Push::Up, Push::Down}) {
            add(AxisGlyph(tray.art(), stick, push));
        }
    }
    tray.Add("UI/Glyphs_0", sheet);
}

/// Pale, for the layouts to tint.
void AddTouchControls(Tray& tray) {
    const Canvas pad = Disc(26, kRim, kWhite, Hex(0x787078));
    tray.Add("UI/VirtualControls/Pad", pad);
    tray.Add("UI/VirtualControls/PadPressed", Disc(26, kRim, kWhite, Hex(0xd0c8d0)));
    tray.Add("UI/VirtualControls/VirtualJoystick_CircleSmall", pad);
    tray.Add("UI/VirtualControls/VirtualJoystick_CircleBig", Disc(58, kRim, Hex(0xfff3da), kRim.WithAlpha(90)));

    Canvas arrow(15, 15);
    arrow.Polygon({{10, 4}, {14, 7}, {14, 8}, {10, 11}}, kWhite);
    Canvas hair(15, 15);
    hair.Rect(10, 7, 4, 1, kWhite);
    hair.Set(7, 7, kWhite);
    for (auto [name, part] : {std::pair("Icon_Movement", arrow), std::pair("Crosshair", hair)}) {
        Canvas icon(15, 15);
        for (int quarter = 0; quarter < 4; ++quarter) {
            icon.Draw(part.Turned(quarter), 0, 0);
        }
        icon.Outline(kRim);
        tray.Add(std::string("UI/VirtualControls/") + name, icon);
    }
    tray.Add("UI/VirtualControls/Nav_NoBacking", arrow);
}

/// The dark shape of an arrowhead that points down, and below it the bright one that is drawn over it. The game draws
/// both at little more than half their width.
void AddLockOnMarker(Tray& tray) {
    Canvas shape(12, 6);
    Canvas head(12, 6);
    shape.Rect(0, 0, 12, 1, kRim);
    for (int row = 0; row < 5; ++row) {
        shape.Rect(row, row + 1, 12 - 2 * row, 1, kRim);
        head.Rect(row + 1, row, 10 - 2 * row, 1, kWhite);
    }
    tray.Add("UI/LockOn_Cursor", Stacked({shape, head}, 2));
}

void BakeControls(Tray& tray) {
    AddButtonGlyphs(tray);
    AddAxisGlyphs(tray);
    AddTextGlyphs(tray);
    AddTouchControls(tray);
    AddLockOnMarker(tray);
}

const FamilyRegistration kControls{{.name = "controls", .bake = BakeControls}};

} // namespace
} // namespace sod::bake
