#pragma once

#include "interface/core/GUIInputRegionManager.h"
#include "interface/navigation/GUIControllerModalResponse.h"

namespace sod {

/// While the game is locked to a gamepad or keyboard: a button, and the question that releases the lock.
class GUIReturnToTouch {
public:
    /// Whether the question is open. It has every button to itself, so the menus below it rest.
    bool Asks() const;
    /// Whether the buttons show. On a desktop they stay only for a while after a touch, which may have been by chance.
    bool IsOffered() const;
    /// The button in a world.
    void DrawHUD();
    /// The question, and the button of the menus and the settings.
    void Draw(bool inBatch);
    bool IsOverPanel(Vector2) const { return displayPopup; }

private:
    void OpenPrompt();
    void ClosePrompt();
    void DrawPrompt();

    GUIInputRegionManager::Interceptor _displayBlocker;
    bool displayPopup = false;
    float scale = 0;
    float _secondsSinceTouch = 0;
    GUIControllerModalResponse _controller;
};

} // namespace sod
