#pragma once

#include "interface/navigation/GUIContollerTransactionButtonList.h"

namespace sod {

/// The first screen of the front end.
class GUIMainMenu {
public:
    void Draw();
    void SelectMultiplayer();

private:
    void StartTutorial();

    Array<float, 6> _scales{};
    std::optional<GUIContollerTransactionButtonList> _controllerList;
};

} // namespace sod
