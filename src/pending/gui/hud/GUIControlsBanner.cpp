#include "gui/hud/GUIControlsBanner.h"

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

} // namespace sod
