// One frame of the pages: the focus, the inventory toggle, the groups and the popups over them.
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/PlayerPool.h"
#include "game/state/CaptureManager.h"
#include "game/state/Drawing.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUITalkerList.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/PageIcons_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/navigation/GUIControllerPageSelectors.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/navigation/pages/GUIControllerChat.h"
#include "interface/navigation/pages/GUIControllerCoins.h"
#include "interface/navigation/pages/GUIControllerCraftingGuidePopup.h"
#include "interface/navigation/pages/GUIControllerHousing.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/navigation/pages/GUIControllerReforgePopup.h"
#include "interface/navigation/pages/GUIControllerResearchPage4Page.h"
#include "interface/pages/GUIAmmo.h"
#include "interface/pages/GUIBuilderAccToggles.h"
#include "interface/pages/GUICoins.h"
#include "interface/pages/GUICraftGuidePopup.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIEquipmentLoadout.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/GUIReforgePopup.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUITrashCan.h"
#include "interface/pages/GUIWiresUI.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/PointedAt.h"

namespace sod {
namespace {

using namespace Page;
using Category = PageCategory;
using Overloads = GUIControllerMappings::InteractionOverloadState;

bool ChatShown() {
    return Gui().GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown;
}

/// For the navigator of something that comes and goes, whether that is up now. Nothing for other navigators.
std::optional<bool> PopupIsUp(const GUIControllerItem* item) {
    // KeepFocusValid acts on all three answers: true leaves the focus where it is, false sends it
    // elsewhere, and no value marks an ordinary navigator that may be remembered as lastActive.
    const GUIInstance& gui = Gui();
    if (item == Navigators().Chat.get()) {
        return ChatShown();
    }
    if (dynamic_cast<const GUIControllerReforgePopup*>(item) != nullptr) {
        return gui.GUIReforgePopup->PopupDisplayed;
    }
    if (dynamic_cast<const GUIControllerCraftingGuidePopup*>(item) != nullptr) {
        return gui.GUICraftGuidePopup->PopupDisplayed;
    }
    for (const Category page : {Category::Crafting, Category::Duplicate}) {
        if (item == GUIItemFilter::Of(page).Navigator()) {
            return GUIItemFilter::Of(page).Expanded;
        }
    }
    if (item == gui.GUIRubbleMaker->Navigator()) {
        return gui.GUIRubbleMaker->DisplayOptions;
    }
    // Research can be a page or a popup. While its page is selected this test fails and the
    // navigator counts as an ordinary one.
    if (item == Navigators().ResearchPage.get() && !Icons().IsPageSelected(Category::Research)) {
        return gui.GUIResearch->Displaying;
    }
    return std::nullopt;
}

/// The pages keep their own hints back while one of these is up, but what it holds is pressed just as they are.
void OfferPopupChoice() {
    const GUIInstance& gui = Gui();
    // With one of these up the hint says select. The split stack alone gives the pickup wording,
    // and if both are up, select wins.
    const bool choosing = gui.GUIPVPIcons->TeamGridActive || gui.GUIEquipmentLoadout->Expanded ||
                          gui.GUIBuilderAccToggles->Enabled || gui.GUICrafting->Filter.Expanded ||
                          gui.GUIItemDuplication->Filter.Expanded || gui.GUIRubbleMaker->DisplayOptions ||
                          gui.GUIWiresUI->DisplayOptions;
    if (PadActive() && (choosing || gui.GUIInventorySplitStack->open)) {
        Offer(ActionSource::InterfaceRight, Mappings().PickupPlaceItem,
              Language::GetTextValue(choosing ? "Mobile.ControlsSelect" : "Mobile.ControlsPickup"));
    }
}

void DrawPopups() {
    OfferPopupChoice();
    const GUIInstance& gui = Gui();
    // Submits what the pages have queued, so that the popups land over it.
    Main::FlushBatches();
    if (gui.GUIResearch->Displaying) {
        gui.GUIResearch->Draw();
    }
    if (gui.GUIReforgePopup->PopupDisplayed) {
        gui.GUIReforgePopup->Draw();
    }
    if (gui.GUICraftGuidePopup->PopupDisplayed) {
        gui.GUICraftGuidePopup->Draw();
    }
    if (gui.GUIPVPIcons->DrawSelectedPlayerOverlay) {
        gui.GUIPVPIcons->DrawSelectedPlayer();
    }

    GUIInventorySplitStack& split = *gui.GUIInventorySplitStack;
    // The split may still be open while another page is selected; it is then left open but not
    // drawn.
    if (!split.open || !Icons().IsPageSelected(Category::Inventory)) {
        return;
    }
    WithAnchorOf(Category::Inventory, [&] {
        split.DrawOverlay();
        GUIPageOptions& options = *gui.GUIPageOptions;
        // Checked after the overlay is drawn, so the overlay still gets the frame in which the
        // button is let go. This applies to a split begun with SplitInvKeyPressed; one without
        // that flag is not closed here.
        if (options.SplitInvKeyPressed && (JustReleased() || split.splitButtonState == InputState::None)) {
            split.Close();
            options.SplitKeyPressed = options.SplitInvKeyPressed = false;
        }
        // WithAnchorOf wants a result, but nobody reads it here.
        return true;
    });
}

} // namespace

void GUIPageIcons::Draw() {
    // Both timers run on even in frames that return early below.
    TimeSinceLeftChanged += ElapsedSeconds();
    TimeSinceRightChanged += ElapsedSeconds();
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    if (Gui().GUISettings->Visible() || profile == nullptr) {
        return;
    }

    // The order matters. KeepFocusValid needs to know which pages are selected, and drawing may
    // open or close the inventory. The inventory flag is worked out last, so it reflects a toggle
    // made in this very frame and replaces the value that ToggleInventory wrote.
    UpdatePageStates();
    KeepFocusValid();
    DrawLeftMenuButton();

    Main::playerInventory() = UseConsoleStyle ? profile->AnyOpen() : IsLeftPageSelected() || IsRightPageSelected();
    if (!Main::playerInventory()) {
        leftMenuOpen = rightMenuOpen = false;
    }
}

void GUIPageIcons::DrawInventoryPage() {
    Gui().GUIInventory->Draw();
    Gui().GUIAmmo->Draw();
    Gui().GUICoins->Draw();
    Gui().GUITrashCan->Draw();
}

// Keeps the focus on the navigator of something that is still up. Ordinary page navigators are
// remembered in lastActive, so that when a popup closes the focus returns to the page it was on.
void GUIPageIcons::KeepFocusValid() {
    // Pages that something else closed while the player was turned to the world would take the next press to open them.
    excludeFocus = excludeFocus && AnyPageSelected();
    if (excludeFocus) {
        // While the world has the focus it is cleared again in each frame, except while the wire
        // options are displayed.
        if (!Gui().GUIWiresUI->DisplayOptions) {
            Focus() = nullptr;
        }
        return;
    }
    if (!AnyPageSelected()) {
        lastActive = nullptr;
        return;
    }

    if (Navigators().IsPageController(Focus())) {
        const std::optional<bool> popupIsUp = PopupIsUp(Focus());
        // Popups and page selectors are not remembered, since neither is a place to come back to.
        if (!popupIsUp && dynamic_cast<const GUIControllerPageSelector*>(Focus()) == nullptr) {
            lastActive = Focus();
        }
        // No value counts as true, so an ordinary navigator keeps the focus. Only a popup that has
        // closed falls through to the search below.
        if (popupIsUp.value_or(true)) {
            return;
        }
    }

    // A remembered navigator is dropped once its page has been closed. One that belongs to no
    // category is kept.
    if (const Category page = Navigators().GetCategoryFromNavigationItem(lastActive);
        page != Category::None && !IsPageSelected(page)) {
        lastActive = nullptr;
    }
    if (lastActive != nullptr) {
        MoveFocus(lastActive);
    } else if (GUIControllerItem* first =
                   Navigators().GetItemController(InterfaceStyles_Layout::Active()->GetFirstSelectedCategory())) {
        // Activate needs the focus to be set already and may move it, so the focus is read again
        // below instead of reusing first.
        Focus() = first;
        first->Activate();
        MoveFocus(Focus());
    }
}

void GUIPageIcons::DrawLeftMenuButton() {
    // Whether pages were open is read once, before the toggle, and decides which way
    // ToggleInventory goes. The profile is asked again afterwards, so pages that were just opened
    // are drawn in the same frame.
    if (const bool open = AnyPageSelected(); ReadInventoryToggle(open)) {
        ToggleInventory(open);
    }

    // Not null here, as Draw has already returned when there is no active profile.
    InterfaceProfile_Layout& profile = *InterfaceStyles_Layout::Active();
    // Cleared before the pages and popups are drawn, and read after them for the hint below. The
    // menu button of ReadInventoryToggle is drawn earlier and so does not count.
    GUITransactionButton::isAnyPointedAt = false;
    if (profile.AnyOpen()) {
        profile.LeftRightPageController();
        profile.Draw();
    } else if (!Main::LocalPlayer().dead) {
        profile.DrawClosed();
    }

    DrawPopups();
    // DrawPopups may already have offered this action with wording of its own, so the banner is
    // asked first to avoid a second hint for the same button.
    if (PadActive() && profile.AnyOpen() && GUITransactionButton::isAnyPointedAt &&
        !Gui().GUIControlsBanner->Tells(Mappings().PickupPlaceItem)) {
        Offer(ActionSource::InterfaceRight, Mappings().PickupPlaceItem,
              Language::GetTextValue("Mobile.ControlsSelect"));
    }
    if (!profile.AnyOpen()) {
        Gui().GUITalkerList->Draw();
    }
}

/// Whether the player asks for the pages to be opened or closed.
bool GUIPageIcons::ReadInventoryToggle(bool open) {
    const bool popup = PagePopupDisplayed();
    // With both actions on one button, a press meant to go back from the popup would also act on
    // the pages.
    const bool conflictsWithPopup = popup && Mappings().WorldFocusToggle->Conflicts(BackAction());
    const bool disabled = Main::LocalPlayer().dead || conflictsWithPopup || ChatShown();
    // Chooses which action is listened to: InventoryClose when a gamepad is closing pages that
    // have the focus, otherwise InventoryToggle. If input is locked to touch and keyboard, the
    // gamepad must be active to count.
    const bool closesByPad =
        open && !excludeFocus && !KeyboardMode() && !(XNAEmberRunner::TouchInputKeyboardLocked() && !PadActive());
    // A close from the gamepad is ignored while a popup is up, so the pages under it stay open.
    bool toggled = !(closesByPad && popup) && !disabled &&
                   WentUp(closesByPad ? Mappings().InventoryClose : Mappings().InventoryToggle);

    // The release that turns the player to the world must not also close the pages. Clearing the
    // toggle here further keeps the next step from taking the focus straight back, as excludeFocus
    // has just been set.
    if (open && GiveFocusToWorld(disabled)) {
        toggled = false;
    }
    // While the world has the focus over open pages, the first toggle only brings the focus back.
    // It takes another one to close them.
    if (toggled && excludeFocus) {
        TakeFocusFromWorld();
        toggled = false;
    }

    // The menu button on the screen is for play without a connected controller and outside the
    // console style. In keyboard mode it appears only while one of the side menus is open.
    if (!PadConnected() && !UseConsoleStyle && (!KeyboardMode() || leftMenuOpen || rightMenuOpen)) {
        const PageIcons_Layout& layout = *PageIcons_Layout::Instance;
        // The compound assignment does not short-circuit, so the button is drawn even when the
        // toggle has already been asked for.
        toggled |=
            GUITransactionButton::Draw(PageControls == PageControlsType::Bottom ? layout.LeftMenuButton_Horizontal
                                                                                : layout.LeftMenuButton,
                                       (leftMenuOpen ? _menuOpen : _menuClosed).get(), "", disabled,
                                       leftMenuButtonScale, std::nullopt, false, PadActive()) == InputState::Clicked;
    }

    // The touch control counts when it is let go: pressed before and not pressed now.
    const GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    constexpr auto kControl = GUIVirtualInputController::ControlType::InventoryToggle;
    return toggled || (XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch && !controls.Pressed[kControl] &&
                       controls.WasPressed[kControl]);
}

/// True when the player has just turned to the world, leaving the pages open.
bool GUIPageIcons::GiveFocusToWorld(bool disabled) {
    ControllerActionButton* action = Mappings().WorldFocusToggle;
    action->GetButtonState(ControllerActionManager::Instance->ActiveController());
    const bool released = WentUp(action);
    // Leaves before the hints, so none of them is offered while the world already has the focus.
    if (disabled || excludeFocus) {
        return false;
    }

    if (!Main::editChest()) {
        Offer(ActionSource::InterfaceLeft, action, Language::GetTextValue("Mobile.ControlsFocusWorld"));
        // Matches ReadInventoryToggle, which ignores a gamepad's close while a popup is up.
        if (!PagePopupDisplayed()) {
            Offer(ActionSource::InterfaceLeft, Mappings().InventoryClose,
                  Language::GetTextValue("Mobile.ControlsCloseInventory"));
        }
    }
    if (released) {
        // The pages stay open, but popups, the player overlay and the cursor go. KeepFocusValid
        // has already run in this frame, so it clears the focus from the next one on.
        excludeFocus = true;
        Gui().ClosePopups();
        Gui().GUIPVPIcons->DrawSelectedPlayerOverlay = false;
        XNAUIInputLayer::Instance->ForgetCursor();
    }
    return released;
}

// Returns the focus to the housing menu if that is visible, or in console style to the slot that
// the player has selected. In other cases the focus is left for KeepFocusValid to find in the next
// frame.
void GUIPageIcons::TakeFocusFromWorld() {
    excludeFocus = false;
    const int slot = Main::LocalPlayer().selectedItem;
    if (Gui().GUIHousingMenu->Visible) {
        MoveFocus(Navigators().Housing());
    } else if (UseConsoleStyle) {
        // The higher range is tested first, because an ammo slot would pass the coin test too.
        // Slot 55 becomes row 1 of the ammo.
        if (slot >= kFirstAmmoSlot) {
            Navigators().Ammo()->NavigateFromInventoryRow(slot - kFirstAmmoSlot);
        } else if (slot >= kFirstCoinSlot) {
            Navigators().Coins()->NavigateFromInventoryRow(slot - kFirstCoinSlot + 1);
        } else {
            Navigators().Inventory()->NavigateToItem(slot);
        }
        MoveFocus(Navigators().GetItemController(Category::Inventory));
    }
    // Both actions are held off until they clear, so that the press which brought the focus back
    // does not go on to act in the pages.
    Mappings().WorldFocusToggle->DisableUnitlClear = true;
    Mappings().InventoryNavigation->DisabledUntilClear = true;
}

void GUIPageIcons::ToggleInventory(bool open) {
    // An active capture uses up the toggle: it is ended, and the pages stay as they are.
    if (CaptureManager::Instance().Active()) {
        CaptureManager::Instance().SetActive(false);
        return;
    }
    Tick();
    if (open) {
        Mappings().UpdateUIInteractionOverloads(Overloads::None);
        Close(true);
        Gui().GUIHousingMenu->Visible = false;
        // Cleared last, once the pages and the housing menu are gone, so that no closed page is
        // left with the focus.
        Focus() = nullptr;
        return;
    }

    Mappings().InventoryNavigation->DisabledUntilClear = true;
    Mappings().UpdateUIInteractionOverloads(Overloads::Inventory);
    Gui().CloseNonPageDialogues();
    // Refreshed before the crafting page opens, so that it does not start from an outdated list.
    FindRecipes();
    Main::playerInventory() = true;
    // The choice of duplication is honoured in journey mode alone. In other worlds the crafting
    // page opens even if rightUseDuplication is still set.
    OpenUI(rightUseDuplication && JourneyMode() ? Category::Duplicate : Category::Crafting, Category::Inventory);
    Main::EquipPageSelected = 0;
}

} // namespace sod
