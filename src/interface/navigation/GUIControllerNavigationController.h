#pragma once

#include "base/core/DateTime.h"
#include "interface/input/controller/LinkedControlType.h"
#include "interface/input/cursors/Cursor.h"
#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class ControllerActionButton;
class ControllerActionVector;

/// Moves a user's focus with the stick or the d-pad, and keeps an emulated cursor on it that the confirm button
/// presses.
class GUIControllerNavigationController {
public:
    static constexpr int UIActionCount = 12;

    /// Creates the actions below in the current user's action manager, which owns them.
    void SetupMappings();
    /// Once a frame, before anything is drawn. It goes by the clock, not by `elapsedTime`.
    void UpdateUINavigation(float elapsedTime);
    /// The user has taken up the gamepad.
    void Activate();

    /// The cursor while something has the focus.
    Cursor* UICursor() { return CurrentNavigationItem != nullptr ? &EmulatedCursor : nullptr; }
    /// Pages in a world have a binding of their own.
    ControllerActionVector* NavigationAxis() const;
    /// Puts the cursor on the focus now, without waiting for the next update.
    void UpdateCursorPosition();
    /// For the next update only: 0 holds horizontal steps back, 1 vertical ones, anything else all while confirming.
    void DisableNavigationFromAxis(int fromAxis);

    bool Pressed(int action) const { return UIActionPressed[action]; }
    bool PressedTriggered(int action) const { return UIActionPressed[action] && !UIActionWasPressed[action]; }
    bool PressedReleased(int action) const { return !UIActionPressed[action] && UIActionWasPressed[action]; }
    bool Pressed(LinkedControlType action) const { return Pressed(static_cast<int>(action)); }
    bool PressedTriggered(LinkedControlType action) const { return PressedTriggered(static_cast<int>(action)); }
    bool PressedReleased(LinkedControlType action) const { return PressedReleased(static_cast<int>(action)); }
    /// Forgets every press, so that none carries over to the page that has just opened.
    void ClearUIPressed();

    bool NextPagePressed() const;
    bool PreviousPagePressed() const;
    /// On release.
    bool SettingsPressed() const;

    /// The focus, which this does not own. May be null.
    GUIControllerItem* CurrentNavigationItem = nullptr;
    Cursor EmulatedCursor;
    /// Seconds before a held stick repeats, and between its repeats.
    float NavigationRepeatDelay = 0.4f;
    float NavigationDelay = 0.1f;
    float NavigationDelayToUse = 0;
    /// The stick has rested since the last step.
    bool InitialNavigationMovement = true;
    bool DisableNavigation = false;
    int DisableNavigationAxis = -1;
    /// On `Clock::Now`.
    TimeSpan NavigationTick{};

    ControllerActionVector* UINavigationAxis = nullptr;
    ControllerActionVector* UIScrollAxis = nullptr;
    /// By `LinkedControlType`.
    Array<ControllerActionButton*, UIActionCount> UIAction{};
    ControllerActionButton* NextPage = nullptr;
    ControllerActionButton* PreviousPage = nullptr;
    ControllerActionButton* PlayFile = nullptr;
    ControllerActionButton* DeleteFile = nullptr;
    ControllerActionButton* CloudFile = nullptr;
    ControllerActionButton* FavouriteFile = nullptr;
    ControllerActionButton* NewFile = nullptr;
    ControllerActionButton* CloseFileMenu = nullptr;
    ControllerActionButton* Settings = nullptr;
    ControllerActionButton* Share = nullptr;
    ControllerActionButton* CycleLeftPage = nullptr;
    ControllerActionButton* CycleRightPage = nullptr;
    ControllerActionButton* Debug = nullptr;
    Array<bool, UIActionCount> UIActionWasPressed{};
    Array<bool, UIActionCount> UIActionPressed{};

private:
    bool IsSuspended(Vector2 stick) const;
    void IgnoreSecondPress();
    void MoveFocus(Vector2 stick);
    void UpdateEmulatedCursor(bool onInventoryPage);

    /// The focus when the gamepad was last in use.
    GUIControllerItem* _lastItem = nullptr;

    bool previousInteractionDownState = false;
    Point lastPoint;
};

} // namespace sod
