#pragma once

#include "interface/menus/EarlyPressGuard.h"
#include "interface/navigation/GUIContollerTransactionButtonList.h"

namespace sod {

/// The first thing that the settings button shows in a world.
class GUISettingsPauseMenu {
public:
    /// Moves the lower buttons down a place, to make room for journey mode's, or back up.
    static void SetupCreavieModeOffset(bool setup);

    void Draw();

    bool Enabled = false;
    /// Until one is plugged in.
    bool AsksForController = false;

private:
    void FocusButtons(bool journey);
    void DrawButtons(bool journey);
    void Resume();

    EarlyPressGuard _earlyPresses;
    std::optional<GUIContollerTransactionButtonList> _controllerList;
    /// The list was built for a journey world.
    bool creativeModeActive = false;
    Array<float, 6> _scales{};
};

} // namespace sod
