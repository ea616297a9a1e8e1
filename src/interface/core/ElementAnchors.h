// A position in the interface is an offset from a point of a region. These name the points and the regions.
#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

namespace LayoutCalculator {

enum class AnchorFlags { Left = 1, CentreHorizontal = 2, Right = 4, Top = 8, CentreVertical = 16, Bottom = 32 };

/// One horizontal and one vertical flag. Offsets from a right or bottom edge run inward.
enum class AnchorType {
    TopLeft = 9,
    TopCentre = 10,
    TopRight = 12,
    CentreLeft = 17,
    CentreBoth = 18,
    CentreRight = 20,
    BottomLeft = 33,
    BottomCentre = 34,
    BottomRight = 36,
};
LAYOUT_ENUM(AnchorType, TopLeft, TopCentre, TopRight, CentreLeft, CentreBoth, CentreRight, BottomLeft, BottomCentre,
            BottomRight)

constexpr bool HasFlag(AnchorType anchor, AnchorFlags flag) {
    return (static_cast<int>(anchor) & static_cast<int>(flag)) != 0;
}

} // namespace LayoutCalculator

namespace ControlAnchor {

enum class ControlId {
    Screen,
    HeartsGrid,
    GridItem,
    ManaGrid,
    Button,
    LeftStick,
    RightStick,
    LeftInterface,
    RightInterface,
    PlayerCreateBacking,
    WorldCreateBacking,
    SelectedItemRegion,
    SelectedRightRegion,
    LeftPageRegion,
    RightPageRegion,
    MainMenuPageRegion,
    Right_MainUI,
    Right_InfoAccessories,
    Right_TextNotifications,
    Right_AchievementNotifiations,
    Right_Event,
    Right_BossBar,
    Right_InfoAccessories2,
    Right_StatusIndicator,
    PageGroup,
    PageContent,
    RightHUD_Root,
    WiringPopup,
    BottomCentre_Root,
    BottomCentre_ChatUI,
    BottomCentre_BossBar,
    BottomCentre_EventBar,
    BottomCentre_ProgressIndicator,
    BottomCentre_Notification,
    SelectedItemBacking,
    RubbleMakerPopup,
    MenuScreen,
};
LAYOUT_ENUM(ControlId, Screen, HeartsGrid, GridItem, ManaGrid, Button, LeftStick, RightStick, LeftInterface,
            RightInterface, PlayerCreateBacking, WorldCreateBacking, SelectedItemRegion, SelectedRightRegion,
            LeftPageRegion, RightPageRegion, MainMenuPageRegion, Right_MainUI, Right_InfoAccessories,
            Right_TextNotifications, Right_AchievementNotifiations, Right_Event, Right_BossBar, Right_InfoAccessories2,
            Right_StatusIndicator, PageGroup, PageContent, RightHUD_Root, WiringPopup, BottomCentre_Root,
            BottomCentre_ChatUI, BottomCentre_BossBar, BottomCentre_EventBar, BottomCentre_ProgressIndicator,
            BottomCentre_Notification, SelectedItemBacking, RubbleMakerPopup, MenuScreen)

} // namespace ControlAnchor

using ControlAnchor::ControlId;
using LayoutCalculator::AnchorFlags;
using LayoutCalculator::AnchorType;

/// An anchored point and nothing more.
struct Anchor_Layout {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::TopRight;
    Vector2 Location;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location)
};

/// The rectangle with each of its four numbers truncated.
inline Rectangle TruncatedRectangle(Vector2 corner, Vector2 size) {
    return {ToInt(corner.X), ToInt(corner.Y), ToInt(size.X), ToInt(size.Y)};
}

} // namespace sod
