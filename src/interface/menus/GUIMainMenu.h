#pragma once

#include "interface/navigation/GUIContollerTransactionButtonList.h"

namespace sod {

/// The first screen of the front end.
class GUIMainMenu {
public:
    void Draw();
    void SelectMultiplayer();
    /// Asks for a character only. The others play on in the world that is to be joined.
    void JoinAsGuest();

private:
    void StartTutorial();

    Array<float, 6> _scales{};
    std::optional<GUIContollerTransactionButtonList> _controllerList;
};

} // namespace sod
