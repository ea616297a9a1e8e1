/*
 * Takes labelled controller actions for a banner and draws it, with static helpers that turn raw
 * buttons and axes into the interface's control types and need no banner instance.
 */
#pragma once

#include "gui/hud/ActionSource.h"
#include "input/controller/ControllerActions.h"
#include "input/controller/GUIControllerInputButton.h"

namespace sod {

// Only pointers to this type are used below, so its full definition isn't needed here.
struct TransactionButton_Layout;

class GUIControlsBanner {
public:
    using ActionSource = sod::ActionSource;

    static LinkedControlType FromButton(Controller::Buttons button);
    static GUIControllerInputButton::AxisControl FromAxis(Controller::Axis axis, float threshold);

    static std::string GetControlTag(ControllerActionButton* action);
    // Left at their defaults, the last arguments give an action with no item picture and no style
    // of its own, and not disabled. The two overloads differ only in the action's type, so a bare
    // nullptr for it would be ambiguous and not compile.
    void AddAction(ActionSource source, ControllerActionVector* action, const std::string& label,
                   Texture2D* itemTexture = nullptr, const TransactionButton_Layout* style = nullptr,
                   bool disabled = false);
    void AddAction(ActionSource source, ControllerActionButton* action, const std::string& label,
                   Texture2D* itemTexture = nullptr, const TransactionButton_Layout* style = nullptr,
                   bool disabled = false);

    bool ShowBanner = true;
    bool DisplayingSecondLine = false;
    void Draw();
};

} // namespace sod
