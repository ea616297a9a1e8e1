// The regions that layouts are anchored to. Pages publish some while they draw: a grid sets `GridItem` to each cell in
// turn, and the cell's parts are anchored to that.
#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/core/GUIInstance.h"

namespace sod {

namespace ControlAnchor {

/// The screen for an unknown id. The stacks of the HUD are brought up to date first.
Rectangle GetControlRegion(ControlId controlId);

// The current user's, as last computed or published.
#define ANCHOR_FIELD(name)                                                                                             \
    inline auto& name() {                                                                                              \
        return GUIInstance::Active->name;                                                                              \
    }
// clang-format off
ANCHOR_FIELD(BottomCentre_Root)
ANCHOR_FIELD(BottomCentre_ChatUI)
ANCHOR_FIELD(BottomCentre_BossBar)
ANCHOR_FIELD(BottomCentre_EventBar)
ANCHOR_FIELD(BottomCentre_ProgressIndicator)
ANCHOR_FIELD(BottomCentre_Notification)
ANCHOR_FIELD(Right_Root)
ANCHOR_FIELD(Right_MainUI)
ANCHOR_FIELD(Right_TextNotifications)
ANCHOR_FIELD(Right_Event)
ANCHOR_FIELD(Right_BossBar)
ANCHOR_FIELD(Right_StatusIndicator)
ANCHOR_FIELD(Right_InfoAccessories)
ANCHOR_FIELD(Right_InfoAccessories2)
ANCHOR_FIELD(Right_AchievementNotifiations)
ANCHOR_FIELD(_gridItemRegion)
ANCHOR_FIELD(PageGroupRegion)
ANCHOR_FIELD(PageContentRegion)
ANCHOR_FIELD(_buttonRegion)
ANCHOR_FIELD(_selectedItemRegion)
ANCHOR_FIELD(_selectedItemBacking)
ANCHOR_FIELD(_selectedRightRegion)
ANCHOR_FIELD(_leftPageRegion)
ANCHOR_FIELD(_rightPageRegion)
ANCHOR_FIELD(_mainMenuPageRegion)
ANCHOR_FIELD(LeftInterface)
ANCHOR_FIELD(RightInterface)
// clang-format on
#undef ANCHOR_FIELD

/// Where the active touch-control profile has its two clusters of controls.
Vector2& LeftControls();
Vector2& RightControls();

inline void SetGridItemRegion(Rectangle region) {
    _gridItemRegion() = region;
}
inline void SetButtonRegion(Rectangle region) {
    _buttonRegion() = region;
}
inline void SetSelectedItemRegion(Rectangle region) {
    _selectedItemRegion() = region;
}
inline void SetLeftPageRegion(Rectangle region) {
    _leftPageRegion() = region;
}
inline void SetRightPageRegion(Rectangle region) {
    _rightPageRegion() = region;
}
inline void SetMainMenuPageRegion(Rectangle region) {
    _mainMenuPageRegion() = region;
}
inline void SetSelectedRightRegion(Rectangle region) {
    _selectedRightRegion() = region;
}

} // namespace ControlAnchor

/// Stacks the chat, the boss bar, the event bar and the notices at the bottom centre, skipping what is not shown.
namespace BottomCentreHUDAnchorUpdator {

/// Works at most once a frame for each user.
void Update();
inline int& BottomCentreHUDUpdateFrame() {
    return GUIInstance::Active->BottomCentreHUDUpdateFrame;
}

} // namespace BottomCentreHUDAnchorUpdator

/// Finds room for the right-hand column of the HUD among the open pages, and stacks its parts.
namespace RightSideHUDAnchorUpdator {

inline constexpr int HUD_Height = 246;
inline constexpr int HUD_Width = 220;
/// While life and mana show as horizontal bars.
inline constexpr int HUD_Width2 = 178;

/// Works at most once a frame for each user.
void Update();

/// Coins and ammunition must be drawn small. Unlike the others, this brings the stack up to date first.
bool& UseCollpasedCoinsAmmo();
inline bool& AllowSecondRow() {
    return GUIInstance::Active->AllowSecondRow;
}
inline bool& AllowDraw() {
    return GUIInstance::Active->AllowDraw;
}
inline int& AllowRowHeight() {
    return GUIInstance::Active->AllowRowHeight;
}
inline int& currentFrame() {
    return GUIInstance::Active->currentFrame;
}

} // namespace RightSideHUDAnchorUpdator
} // namespace sod
