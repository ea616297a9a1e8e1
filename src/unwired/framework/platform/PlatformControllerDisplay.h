#pragma once

#include "framework/services/Singleton.h"

namespace sod {

enum class ControllerDisplayState { Controller_None, Controller_XBO, Controller_PS4 };

struct PlatformControllerDisplayState {
    int ControllerId = 0;
    ControllerDisplayState DisplayState = ControllerDisplayState::Controller_None;
};

/// Which family's buttons to show for the current user's controller.
class PlatformControllerDisplay : public Singleton<PlatformControllerDisplay> {
public:
    /// Every controller is shown with the lettered buttons, whatever the lists say.
    static ControllerDisplayState DisplayedController();

    /// Device names.
    List<std::string> Controller_XBO;
    List<std::string> Controller_PS4;
};

} // namespace sod
