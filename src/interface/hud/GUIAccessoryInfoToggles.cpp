/*
 * Runs the popup in which the player hides or shows single information readouts. DrawToggles is
 * the entry point: while closed it draws a button that opens the popup, and while open it either
 * closes it on a click outside or draws the grid, whose callbacks flip entries of the local
 * player's hideInfo. SetExpanded keeps Expanded and the equipment navigator's inAccessories in
 * step, so changes should go through it. Counts and indices refer to the list that BuildInfoAccs
 * made last, so that has to run before they are used.
 */
#include "interface/hud/GUIAccessoryInfoToggles.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/texts/Lang.h"
#include "interface/core/ControlAnchor.h"
#include "interface/hud/GUIAccessoryInfo.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageRedirect.h"
#include "interface/navigation/pages/GUIControllerEquipment.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

using GUITransactionButton::InputState;
using Hud::Gui;

// The grid asks for a scale by item index; here all items share one, so the index is ignored.
float InfoAccScale(int) {
    return Equipment_Layout::Instance().InfoAccessoriesScale;
}

bool EquipmentShown() {
    GUIPageIcons& pages = *Gui().GUIPageIcons;
    return pages.UseConsoleStyle ? pages.IsPageSelected(PageCategory::Equipment)
                                 : pages.selectedRight() == PageCategory::Equipment;
}

/// Lists the action in the banner; true when it was released.
bool Offer(ControllerActionButton* action, const std::string& label) {
    // The prompt is listed with each call, whether or not a controller is connected; the release
    // needs one.
    Gui().GUIControlsBanner->AddAction(ActionSource::InterfaceRight, action, label);
    return Hud::ControllerConnected() && action->GetButtonUp(Hud::ActiveController());
}

} // namespace

Rectangle GUIAccessoryInfoToggles::GetRegion() const {
    Equipment_Layout& layout = Equipment_Layout::Instance();
    const Rectangle cells = GUIItemGrid::CalculateRegion(layout.DisplayInfoAccessories(), InfoAccScale,
                                                         Gui().GUIAccessoryInfo->numInfoAccessories,
                                                         layout.InfoAccBackingTexture.Texture());
    // Moving the corner by the top left offset has to be made up for in the size. Cells of 100 by
    // 40 at (50, 50) with offsets (-8, -8) and (8, 8) give a popup of 116 by 56 at (42, 42).
    const Vector2 topLeft = layout.InfoAccessoriesBackingTLOffset;
    return TruncatedRectangle(cells.TopLeft() + topLeft,
                              cells.Size() + layout.InfoAccessoriesBackingBROffset - topLeft);
}

bool GUIAccessoryInfoToggles::IsOver(Vector2 position) const {
    // Also serves the picking interceptor, which stays registered after the popup closes. The test
    // of Expanded makes it answer no from then on.
    return Expanded && EquipmentShown() && !Gui().GUISettingsPauseMenu->Enabled && !Hud::SettingsVisible() &&
           GetRegion().Contains(ToInt(position.X), ToInt(position.Y));
}

void GUIAccessoryInfoToggles::SetExpanded(bool expanded) {
    Expanded = expanded;
    GUIControllerEquipment& navigator = *Gui().GUIControllerPageRedirect->Equipment();
    // Set before Activate, so that the navigator already has the new value when it is activated.
    navigator.inAccessories = expanded;
    navigator.Activate();
}

void GUIAccessoryInfoToggles::CloseExpandedFilter() {
    // Without this check, a call while the popup is closed would still activate the equipment
    // navigator.
    if (Expanded) {
        SetExpanded(false);
    }
}

void GUIAccessoryInfoToggles::DrawToggles() {
    const std::string label = Language::GetTextValue("Mobile.InfoAccessoriesToggleButton");
    if (!Expanded) {
        DrawCollapsed(label);
    } else if (GUIPageIcons::ClickedOutOfRegion(GetRegion()) &&
               GUIPageIcons::ClickedOutOfRegion(
                   GUITransactionButton::GetRegion(Equipment_Layout::Instance().InfoToggleExpanded()))) {
        // A click has to miss both the popup and its toggle button. One on the button is left to
        // DrawExpanded, which would otherwise not get to handle it.
        CloseExpandedFilter();
    } else {
        DrawExpanded(label);
    }
}

void GUIAccessoryInfoToggles::DrawCollapsed(const std::string& label) {
    GUIInstance& gui = Gui();
    // Offer comes last, so the prompt does not show in the banner unless the equipment page is
    // shown and has the focus.
    const bool byGamepad = EquipmentShown() && gui.GUIEquipment->HasFocus() && !gui.GUIPageIcons->excludeFocus &&
                           Offer(gui.GUIControllerMappings->InfoAccessories, label);
    // Refreshes the list before its count is read. An empty one disables the button and keeps the
    // popup shut, since DrawExpanded would close it again at once.
    gui.GUIAccessoryInfo->BuildInfoAccs();
    const bool any = gui.GUIAccessoryInfo->numInfoAccessories > 0;
    const InputState state = GUITransactionButton::Draw(Equipment_Layout::Instance().InfoToggleCollapsed(), nullptr,
                                                        label, !any, buttonScale);
    if (any && (byGamepad || state == InputState::Clicked)) {
        SetExpanded(true);
    }
}

void GUIAccessoryInfoToggles::DrawExpanded(const std::string& label) {
    GUIInstance& gui = Gui();
    Equipment_Layout& layout = Equipment_Layout::Instance();
    if (Hud::GamepadMode() || XNAEmberRunner::ControllerModeLocked()) {
        SpriteBatchItem::ColourScale = 1;
    }
    // Registered once, in the first draw with the popup open. The lambda holds this, so the object
    // must live as long as the interceptor may be called.
    if (pickingInterceptor == nullptr) {
        pickingInterceptor =
            GUIInputRegionManager::Instance->RegisterPickingInterceptor([this](Vector2 at) { return IsOver(at); });
    }
    // Off while the popup handles its own cells and button, which lie in the region it covers, and
    // on again at the end for everything else.
    pickingInterceptor->Active = false;

    GUIControllerNavigationController& navigation = *gui.GUIControllerNavigationController;
    GUIControllerEquipment* navigator = gui.GUIControllerPageRedirect->Equipment();
    // If the navigation has moved elsewhere while the popup is open, it is brought back to the
    // equipment navigator and into the accessories.
    if (navigation.CurrentNavigationItem != navigator || !navigator->inAccessories) {
        navigation.CurrentNavigationItem = navigator;
        SetExpanded(true);
    }

    // The size rests on the count from an earlier BuildInfoAccs, as the list is not rebuilt until
    // DrawInfoAccesoriesToggles below. The same goes for none.
    const Rectangle popup = GetRegion();
    GUIPanel::DrawAtPosition(layout.InfoAccessoriesBacking, popup.TopLeft(), popup.Size());
    // Both offers are made before the results are combined. Inside the condition below, a first
    // hit would keep the second prompt out of the banner.
    const bool back = Offer(navigation.UIAction[1], label);
    const bool toggled = Offer(gui.GUIControllerMappings->InfoAccessories, label);
    const bool none = gui.GUIAccessoryInfo->numInfoAccessories == 0;
    DrawInfoAccesoriesToggles();
    const InputState state = GUITransactionButton::Draw(layout.InfoToggleExpanded(), nullptr, label, none, buttonScale);
    if (back || toggled || none || state == InputState::Clicked) {
        SetExpanded(false);
    }
    pickingInterceptor->Active = true;
}

void GUIAccessoryInfoToggles::DrawInfoAccesoriesToggles() {
    Equipment_Layout& layout = Equipment_Layout::Instance();
    GUIAccessoryInfo& info = *Gui().GUIAccessoryInfo;
    info.BuildInfoAccs();
    // Matches no index, so no cell is highlighted unless InfoAccOver reports one in this draw.
    accOver = -1;
    GUIItemGrid::Draw(layout.DisplayInfoAccessories(), InfoAccScale,
                      std::bind_front(&GUIAccessoryInfoToggles::InfoAccOver, this),
                      std::bind_front(&GUIAccessoryInfoToggles::InfoAccDraw, this), info.numInfoAccessories,
                      layout.InfoAccBackingTexture.Texture());
}

void GUIAccessoryInfoToggles::InfoAccOver(int index) {
    GUIInstance& gui = Gui();
    accOver = index;
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::AccessoryInfo, index);
    // A reference into the player's array, so flipping it below changes the setting itself.
    // HideIndex maps icon 8 to entry 7, which lets both moon icons share one switch.
    bool& hidden = Main::LocalPlayer().hideInfo[gui.GUIAccessoryInfo->HideIndex(index)];
    bool toggle = Hud::FreshPress();
    if (Hud::ControllerConnected()) {
        // Names what the press would do, not the present state: a hidden readout offers Show.
        const std::string& label = Lang::mobile[hidden ? MobileLangID::Show : MobileLangID::Hide].Value();
        gui.GUIControlsBanner->AddAction(ActionSource::InterfaceRight,
                                         gui.GUIControllerNavigationController->UIAction[0], label);
        // The compound assignment does not short-circuit, so the button is drawn even after a
        // fresh press. Both together in one draw still flip the setting once.
        toggle |=
            GUITransactionButton::DrawWithBanner(ActionSource::InterfaceRight, gui.GUIControllerMappings->ShowHideItem,
                                                 Equipment_Layout::Instance().HideShowButton, nullptr, label, false,
                                                 HideShowButtonScale, false, Hud::GamepadMode()) == InputState::Clicked;
    }
    if (toggle) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        hidden = !hidden;
    }
}

void GUIAccessoryInfoToggles::InfoAccDraw(const ItemGrid_Layout&, int index, Vector2 position, float scale) const {
    namespace Art = TextureAssets;
    const Equipment_Layout& layout = Equipment_Layout::Instance();
    const GUIAccessoryInfo& info = *Gui().GUIAccessoryInfo;
    const bool hidden = Main::LocalPlayer().hideInfo[info.HideIndex(index)];
    Texture2D* icon = Art::InfoPopup[info.HideIndex(index)].Value();
    Texture2D* backing = (hidden ? Art::InventoryBack7 : Art::InventoryBackHighlight7).Value();
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, GUIItemGrid::CellSize(icon) * scale));

    // Textures of different sizes are lined up by their middles. At position 100 a backing of 52
    // at scale 0.5 has its centre at 113, and an icon of 30 at size 1 then starts at 98.
    const Vector2 centre = position + GUIItemGrid::CellSize(backing) * scale / 2;
    const auto drawCentred = [centre](Texture2D* texture, Color color, float size) {
        Main::spriteBatch->Draw(texture, centre - GUIItemGrid::CellSize(texture) * size / 2, color, 0, Vector2::Zero,
                                size);
    };
    drawCentred(backing, Color::White, scale);
    if (index == accOver) {
        Main::MouseText(info.IconText[index]);
        drawCentred(Art::InventoryHighlight.Value(), Color::White, scale);
    }
    // The icon has a scale of its own from the layout and does not follow the cell's.
    drawCentred(icon, hidden ? layout.InfoAccDisabled : layout.InfoAccNormal, layout.InfoAccessoriesIconScale);
    Main::spriteBatch->Draw((hidden ? Art::InventoryTickOff : Art::InventoryTickOn).Value(),
                            position + layout.InfoAccVisOffset * scale, layout.InfoAccVisColour, 0, Vector2::Zero,
                            layout.InfoAccVisScale);
}

} // namespace sod
