#include "interface/core/ControlAnchor.h"

#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMana.h"
#include "interface/layouts/PlayerCreateMenu_Layout.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/layouts/WorldCreateMenu_Layout.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUIWiresUI.h"
#include "interface/widgets/GUIPanel.h"

namespace sod::ControlAnchor {
namespace {

Rectangle PointAt(Vector2 position) {
    return TruncatedRectangle(position, Vector2::Zero);
}

Rectangle FromScreenCorner(AnchorType corner, Vector2 offset) {
    return PointAt(LayoutCalculator::GetAnchoredPosition(ControlId::Screen, corner, offset));
}

Rectangle ScreenRegion(int top) {
    const Point size = LayoutCalculator::ScreenSize();
    return {0, top, size.X, size.Y};
}

Rectangle InRightStack(Rectangle GUIInstance::* anchor) {
    RightSideHUDAnchorUpdator::Update();
    return GUIInstance::Active->*anchor;
}

Rectangle InBottomStack(Rectangle GUIInstance::* anchor) {
    BottomCentreHUDAnchorUpdator::Update();
    return GUIInstance::Active->*anchor;
}

} // namespace

Rectangle GetControlRegion(ControlId controlId) {
    switch (controlId) {
    case ControlId::Screen:
        break;
    case ControlId::HeartsGrid:
        return GUIInstance::Active->GUIHearts->GetHeartsRegion();
    case ControlId::GridItem:
        return _gridItemRegion();
    case ControlId::ManaGrid:
        return GUIInstance::Active->GUIMana->GetManaRegion();
    case ControlId::Button:
        return _buttonRegion();
    case ControlId::LeftStick:
        return FromScreenCorner(AnchorType::BottomLeft, LeftControls());
    case ControlId::RightStick:
        return FromScreenCorner(AnchorType::BottomRight, RightControls());
    case ControlId::LeftInterface:
        return FromScreenCorner(AnchorType::TopLeft, LeftInterface());
    case ControlId::RightInterface:
        return FromScreenCorner(AnchorType::TopRight, RightInterface());
    case ControlId::PlayerCreateBacking:
        return GUIPanel::Region(PlayerCreateMenu_Layout::Instance->Backing);
    case ControlId::WorldCreateBacking:
        return GUIPanel::Region(WorldCreateMenu_Layout::Instance->Backing);
    case ControlId::SelectedItemRegion:
        return _selectedItemRegion();
    case ControlId::SelectedRightRegion:
        return _selectedRightRegion();
    case ControlId::LeftPageRegion:
        return _leftPageRegion();
    case ControlId::RightPageRegion:
        return _rightPageRegion();
    case ControlId::MainMenuPageRegion:
        return _mainMenuPageRegion();
    case ControlId::Right_MainUI:
        return InRightStack(&GUIInstance::Right_MainUI);
    case ControlId::Right_InfoAccessories:
        return InRightStack(&GUIInstance::Right_InfoAccessories);
    case ControlId::Right_TextNotifications:
        return InRightStack(&GUIInstance::Right_TextNotifications);
    case ControlId::Right_AchievementNotifiations:
        return InRightStack(&GUIInstance::Right_AchievementNotifiations);
    case ControlId::Right_Event:
        return InRightStack(&GUIInstance::Right_Event);
    case ControlId::Right_BossBar:
        return InRightStack(&GUIInstance::Right_BossBar);
    case ControlId::Right_InfoAccessories2:
        return InRightStack(&GUIInstance::Right_InfoAccessories2);
    case ControlId::Right_StatusIndicator:
        return InRightStack(&GUIInstance::Right_StatusIndicator);
    case ControlId::PageGroup:
        return PageGroupRegion();
    case ControlId::PageContent:
        return PageContentRegion();
    case ControlId::RightHUD_Root:
        return InRightStack(&GUIInstance::Right_Root);
    case ControlId::WiringPopup:
        return PointAt(GUIInstance::Active->GUIWiresUI->PopupPosition);
    case ControlId::BottomCentre_Root:
        return InBottomStack(&GUIInstance::BottomCentre_Root);
    case ControlId::BottomCentre_ChatUI:
        return InBottomStack(&GUIInstance::BottomCentre_ChatUI);
    case ControlId::BottomCentre_BossBar:
        return InBottomStack(&GUIInstance::BottomCentre_BossBar);
    case ControlId::BottomCentre_EventBar:
        return InBottomStack(&GUIInstance::BottomCentre_EventBar);
    case ControlId::BottomCentre_ProgressIndicator:
        return InBottomStack(&GUIInstance::BottomCentre_ProgressIndicator);
    case ControlId::BottomCentre_Notification:
        return InBottomStack(&GUIInstance::BottomCentre_Notification);
    case ControlId::SelectedItemBacking:
        return _selectedItemBacking();
    case ControlId::RubbleMakerPopup:
        return PointAt(GUIInstance::Active->GUIRubbleMaker->PopupPosition);
    case ControlId::MenuScreen:
        return ScreenRegion(Main::gameMenu() ? 0 : -SettingsOverlay_Layout::Instance->InGameOffset);
    }
    return ScreenRegion(0);
}

} // namespace sod::ControlAnchor
