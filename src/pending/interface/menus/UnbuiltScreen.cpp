/*
 * Draws one message with a way back and tells the caller when the player wants to leave. Callers
 * turn a true result into closing their own screen, since no screen's state is changed here.
 */
#include "pending/interface/menus/UnbuiltScreen.h"

#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/ErrorScreen_Layout.h"
#include "interface/menus/MenuControls.h"

namespace sod {

bool DrawUnbuiltScreen() {
    // Instance is dereferenced without a check, so the layout must exist before any screen using
    // this function is drawn.
    ErrorScreen_Layout& layout = *ErrorScreen_Layout::Instance;
    float scale = 1;
    // Clearing the current item first keeps navigation from staying on a control of the screen
    // shown before.
    Menus::Navigation().CurrentNavigationItem = nullptr;
    Menus::RestartBatch();
    Menus::ClaimWholeScreen();
    GUIStringButton::DrawButton(layout.Status, "This screen is not part of the game yet.", scale);
    // Escape is handled before the back button, so on the frame it is released the function
    // returns without drawing that button.
    if (Menus::EscapeReleased()) {
        // Escape use is switched off before returning, so the same key release is not also taken
        // as a command by the screen that follows.
        Menus::Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        return true;
    }
    return Menus::DrawActionButton(Menus::UIAction(LinkedControlType::Action2), layout.Back,
                                   Language::GetTextValue("UI.Back"), scale);
}

} // namespace sod
