/*
 * Draws three labelled sliders and a hex code for one colour. The working values live in Main's
 * hue, saturation and lightness bars, not in this class, which keeps just the drag state of each
 * row. Draw fills the bars when one of them is -1, lets DrawRow work on each in turn, and converts
 * them back to a colour if a row reports a drag.
 */
#include "interface/widgets/ColourSliders.h"

#include "content/localization/Language.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

void ColourSliders::Draw(std::span<const RowPlace, RowCount> rows, const TransactionButton_Layout& code, Color& colour,
                         const std::function<void(int row)>& touched) {
    Main::selColor() = colour;
    // One bar at -1 is enough to have all three read again from the colour.
    if (Main::hBar() == -1 || Main::sBar() == -1 || Main::lBar() == -1) {
        const Vector3 hsl = Main::rgbToHsl(colour);
        Main::hBar() = hsl.X;
        Main::sBar() = hsl.Y;
        Main::lBar() = hsl.Z;
    }

    bool moved = false;
    for (int row = 0; row < RowCount; row++) {
        // The compound assignment calls DrawRow for every row. A short-circuiting || would stop
        // drawing the rows after the one being dragged.
        moved |= DrawRow(row, rows[row], touched);
    }
    // Converting back without a drag could shift the colour by rounding, so it is left alone.
    if (moved) {
        colour = Main::selColor() = Main::hslToRgb(Main::hBar(), Main::sBar(), Main::lBar());
    }
    float scale = 1;
    // Red 255, green 128 and blue 0 read as #FF8000.
    GUITransactionButton::Draw(code, nullptr, fmt::format("#{:02X}{:02X}{:02X}", colour.R, colour.G, colour.B), false,
                               scale);
}

bool ColourSliders::DrawRow(int row, const RowPlace& place, const std::function<void(int row)>& touched) {
    struct Kind {
        const char* labelKey;
        // Refers to Main's own bar, so a change made through it is what Draw converts afterwards.
        float& value;
        GUISlider::DrawBackingHandler strips;
    };
    // Indexed by row, so the order must match the Row enum.
    const Kind kinds[] = {{"Mobile.Hue", Main::hBar(), nullptr},
                          {"Mobile.Saturation", Main::sBar(), GUISlider::DrawSaturationSlider},
                          {"Mobile.Lightness", Main::lBar(), GUISlider::DrawLightnessSlider}};
    GUISlider::DragState& drag = _drags[row];

    const bool padActive = GUIInstance::Active->GUIVirtualInputController->ControllerActive;
    const bool pointedAt = GUITransactionButton::GetRegion(place.backing).Contains(Main::mouseX(), Main::mouseY());
    const bool focused = padActive && pointedAt;
    float scale = 1;
    // The label is drawn before its slider, so it shows the drag state of the previous call.
    GUITransactionButton::Draw(place.backing, nullptr, Language::GetTextValue(kinds[row].labelKey), false, scale,
                               drag.wasDragging, padActive, focused);
    drag.wasDragging = GUISlider::Draw(place.slider, false, kinds[row].value, drag, kinds[row].strips, focused);
    // A press on the label also reports the row, but does not count as a move. `touched` must hold
    // a function, as calling an empty one throws.
    if (drag.wasDragging || (pointedAt && Main::mouseLeft() && Main::mouseLeftRelease())) {
        touched(row);
    }
    return drag.wasDragging;
}

} // namespace sod
