/*
 * Supplies default results for the controls banner: button and axis lookups return
 * value-initialised controls, a control tag is an empty string, and adding an action or drawing
 * only calls Pending().
 */
#include "gui/hud/GUIControlsBanner.h"

#include "gui/layouts/ControlsBanner_Layout.h"

namespace sod {

LinkedControlType GUIControlsBanner::FromButton(Controller::Buttons) {
    Pending();
    return {};
}

GUIControllerInputButton::AxisControl GUIControlsBanner::FromAxis(Controller::Axis, float) {
    Pending();
    return {};
}

void GUIControlsBanner::AddAction(ActionSource, ControllerActionButton*, const std::string&, Texture2D*,
                                  const TransactionButton_Layout*, bool) {
    Pending();
}

std::string GUIControlsBanner::GetControlTag(ControllerActionButton*) {
    Pending();
    return {};
}

void GUIControlsBanner::AddAction(ActionSource, ControllerActionVector*, const std::string&, Texture2D*,
                                  const TransactionButton_Layout*, bool) {
    Pending();
}

// Gives every tag the same priority, 0, so this value cannot order one mapping before another.
int ControlsBanner_Layout::GetMappingPriority(std::string_view) {
    Pending();
    return 0;
}

void GUIControlsBanner::Draw() {
    Pending();
}

} // namespace sod
