// The touch sticks and buttons, the glyphs of a pad's controls, and the lock-on marker.
#include "bake/kit/Family.h"

#include <functional>

namespace sod::bake {
namespace {

/// The order of the "marks" and "small_marks", the "narrow_marks", and the "shapes" and "small_shapes".
constexpr std::string_view kMarks = "ABXY1234LRTOU+-";
constexpr std::string_view kNarrowMarks = "LRBT12";
constexpr std::string_view kShapes = "xost";

/// The face buttons of each control scheme.
constexpr std::string_view kFaces[] = {"1234", "ABXY", "ABXY", "OAUY", "xost", "ABXY", "BAXY", "ABXY"};
constexpr std::string_view kLetteredShoulders[] = {"LB", "RB", "LT", "RT", "-", "+"};
constexpr std::string_view kNumberedShoulders[] = {"L1", "R1", "L2", "R2", "-", "+"};
constexpr int kLetteredScheme = 2;

/// The widths of a glyph beside large and beside small letters.
constexpr int kLarge = 13;
constexpr int kSmall = 11;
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
    const bool isSmall = button.width() == kSmall;
    const int height = isSmall ? 5 : 7;
    const int top = (button.height() - height) / 2;
    if (const std::size_t shape = kShapes.find(label); shape != std::string_view::npos) {
        button.Draw(
            art.Paint(isSmall ? "small_shapes" : "shapes").Cropped(height * static_cast<int>(shape), 0, height, height),
            (button.width() - height) / 2, top);
        return button;
    }
    const bool isNarrow = !isSmall && label.size() > 1;
    const int width = isSmall ? 3 : isNarrow ? 4 : 5;
    const Canvas marks = art.Paint(isSmall ? "small_marks" : isNarrow ? "narrow_marks" : "marks");
    int left = (button.width() - (width + 1) * static_cast<int>(label.size()) + 1) / 2;
    for (const char mark : label) {
        const auto place = static_cast<int>((isNarrow ? kNarrowMarks : kMarks).find(mark));
        button.Draw(marks.Cropped(width * place, 0, width, height), left, top);
        left += width + 1;
    }
    return button;
}

/// The sheet for large letters, and at its right the same for small ones.
Canvas InBothSizes(const std::function<Canvas(int size)>& draw) {
    const Canvas large = draw(kLarge);
    Canvas both = large.Cropped(0, 0, 2 * large.width(), large.height());
    both.Paste(draw(kSmall), large.width(), 0);
    return both;
}

Canvas Shoulder(int size) {
    Canvas plate(size, size);
    plate.Rect(1, 2, size - 2, size - 4, kFace);
    plate.Outline(kRim);
    return plate;
}

void AddButtonGlyphs(Tray& tray) {
    constexpr int kSchemes = std::size(kFaces);
    tray.Add("UI/ControllerButtons", InBothSizes([&tray](int size) {
                 Canvas faces(4 * kButtonPitch, kSchemes * kButtonPitch);
                 for (int row = 0; row < kSchemes; ++row) {
                     for (int column = 0; column < 4; ++column) {
                         faces.Draw(Labelled(tray.art(), Disc(size, kRim, kLit, kFace), kFaces[row].substr(column, 1)),
                                    column * kButtonPitch, row * kButtonPitch);
                     }
                 }
                 return faces;
             }));
    tray.Add("UI/ControllerShoulderButtons", InBothSizes([&tray](int size) {
                 Canvas shoulders(6 * kButtonPitch, kSchemes * kButtonPitch);
                 for (int row = 0; row < kSchemes; ++row) {
                     const auto& labels = row == kLetteredScheme ? kLetteredShoulders : kNumberedShoulders;
                     for (int column = 0; column < 6; ++column) {
                         shoulders.Draw(Labelled(tray.art(), Shoulder(size), labels[column]), column * kButtonPitch,
                                        row * kButtonPitch);
                     }
                 }
                 return shoulders;
             }));
    tray.Add("UI/PS4_Pad", InBothSizes([](int size) { return Shoulder(size).Cropped(0, 0, 14, 14); }));
}

enum class Axis { DPad, LeftStick, RightStick };
enum class Push { None, Left, Right, Up, Down, Pressed };

Canvas AxisGlyph(const ArtBook& art, Axis axis, Push push, int size = kLarge) {
    Canvas glyph = Disc(size, kRim, push == Push::Pressed ? kLit : kFace, kFace);
    if (axis == Axis::DPad) {
        glyph = Canvas(size, size);
        glyph.Rect(1, 4, size - 2, size - 8, kFace);
        glyph.Rect(4, 1, size - 8, size - 2, kFace);
        glyph.Outline(kRim);
    }
    if (push != Push::None && push != Push::Pressed) {
        const int depth = size == kSmall ? 2 : 3;
        const int near = push == Push::Left || push == Push::Up ? 1 : size - 1 - depth;
        const int middle = (size - 3) / 2;
        if (push == Push::Left || push == Push::Right) {
            glyph.Rect(near, middle, depth, 3, kLit);
        } else {
            glyph.Rect(middle, near, 3, depth, kLit);
        }
    }
    return axis == Axis::DPad ? glyph : Labelled(art, glyph, axis == Axis::LeftStick ? "L" : "R");
}

/// A row for each axis and a column for each push. Then the same again.
void AddAxisGlyphs(Tray& tray) {
    const Canvas sheet = InBothSizes([&tray](int size) {
        Canvas glyphs(6 * kAxisPitch, 3 * kAxisPitch);
        for (int row = 0; row < 3; ++row) {
            for (int column = 0; column < 6; ++column) {
                glyphs.Draw(AxisGlyph(tray.art(), static_cast<Axis>(row), static_cast<Push>(column), size),
                            column * kAxisPitch, row * kAxisPitch);
            }
        }
        return glyphs;
    });
    tray.Add("UI/ControllerDpadsSticks", Stacked({sheet, sheet}));
}

/// One row, in the order of the numbers of the text's glyph tag.
void AddTextGlyphs(Tray& tray) {
    constexpr int kPitch = 13;
    Canvas sheet(25 * kPitch, kPitch);
    int cell = 0;
    const auto add = [&](const Canvas& glyph) { sheet.Draw(glyph, kPitch * cell++, 0); };
    for (const char* label : {"A", "B", "X", "Y"}) {
        add(Labelled(tray.art(), Disc(kLarge, kRim, kLit, kFace), label));
    }
    for (const char* label : {"-", "+", "LB", "RB", "LT", "RT"}) {
        add(Labelled(tray.art(), Shoulder(kLarge), label));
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
