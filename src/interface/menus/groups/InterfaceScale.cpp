/*
 * Maps a slider from 0 to 1 onto the vertical resolution of the active profile: 0 is the largest
 * height and so the smallest interface, 1 the least height that the profile allows. Each Draw
 * first sets the slider by the present screen, unless it is being dragged, and then passes a
 * movement to Apply, which stores the new height and reloads the resolution.
 */
#include "interface/menus/groups/InterfaceScale.h"

#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/menus/MenuControls.h"

namespace sod {
namespace {

using namespace Menus;

// The height of the interface, in lines.
constexpr int kSmallestHeight = 436;
constexpr int kLargestHeight = 1080;
/// The slider moves under the finger as the interface is resized, so a turn has to be this long to count.
constexpr float kTurn = 5;

InterfaceProfile_Layout& Profile() {
    return Deref(InterfaceStyles_Layout::Active());
}

// The least height comes from the profile and can change with it, so it is asked for anew at each
// use.
int MinHeight() {
    return Max(Profile().MinVerticalResolution(), kSmallestHeight);
}

} // namespace

void InterfaceScale::ClampUIScale() {
    // During a drag the slider leads and the height follows.
    if (dragState.wasDragging) {
        return;
    }
    const int least = MinHeight();
    const float height = ToFloat(LayoutCalculator::ScreenSize().Y);
    // If the least height reaches the largest, there is no range to divide by, and the slider
    // rests in the middle.
    const bool fixed = least >= kLargestHeight;
    // With a least height of 436, a screen of 758 lines gives 1 - 322 / 644 = 0.5.
    const float wanted = fixed ? 0.5f : 1 - (height - ToFloat(least)) / ToFloat(kLargestHeight - least);
    uiScale = Clamp(wanted, 0.0f, 1.0f);
    // A height outside the range is overridden by the nearer end: wanted is below 0 above 1080
    // lines, and above 1 under the least height.
    if (fixed || uiScale != wanted) {
        XNAUICameraSettings& camera = *Deref(XNAEmberRunner::_instance).UICameraSettings;
        camera.OverrideVerticalResolution(wanted < 0 ? kLargestHeight : least);
    }
}

void InterfaceScale::Draw() {
    ClampUIScale();
    const InterfaceEdit_Layout& layout = Deref(InterfaceEdit_Layout::Instance);
    GUITransactionButton::Draw(layout.UIScaleLabel, nullptr, Language::GetTextValue("Mobile.UIScale"), false,
                               _labelScale, dragState.wasDragging, PadActive());
    const float before = uiScale;
    const bool goesOn = dragState.wasDragging;
    // A drag goes on for as long as the button is held, even if the slider itself reports nothing.
    if (GUISlider::Draw(layout.UIScale, false, uiScale, dragState, {}, false, -1, -1, true) ||
        (goesOn && Main::mouseLeft())) {
        Apply(before, goesOn);
    } else if (!Main::mouseLeft()) {
        lastCursorPosition = Vector2::Zero;
        dragState.wasDragging = false;
    }
}

void InterfaceScale::Apply(float scaleBefore, bool goesOn) {
    const Vector2 cursor(Pointer().X, Pointer().Y);
    const int direction = SignOf(uiScale - scaleBefore);
    // After a move to the right that ended at 200, a cursor at 197 has gone back 3 and is ignored,
    // while one at 194 has gone back 6 and counts.
    const bool turned = direction != lastDirection && (cursor.X - lastCursorPosition.X) * ToFloat(direction) <= kTurn;
    // The first press passes in any case; later ones put the slider back if they do not count.
    if (goesOn && (direction == 0 || turned)) {
        uiScale = scaleBefore;
        return;
    }
    lastDirection = direction < 0 ? -1 : 1;
    lastCursorPosition = cursor;
    const float least = ToFloat(MinHeight());
    // The reverse of the formula in ClampUIScale. Adding a half rounds to the nearest line.
    Profile().VerticalResolution = ToInt(least + (kLargestHeight - least) * (1 - uiScale) + 0.5f);
    InterfaceStyles_Layout::LoadUIResolution();
    dragState.wasDragging = true;
}

} // namespace sod
