// Opening and closing pages, and the questions that the rest of the interface asks about them.
#include "interface/pages/GUIPageIcons.h"

#include "content/ids/TileID.h"
#include "framework/platform/QelPlatform.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/OpenContainer.h"
#include "game/player/actions/TileUse.h"
#include "game/state/LookWindows.h"
#include "game/state/TutorialLevel.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIAccessoryInfoToggles.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/navigation/pages/GUIControllerReforge.h"
#include "interface/pages/GUIBuilderAccToggles.h"
#include "interface/pages/GUIChest.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUICraftGuide.h"
#include "interface/pages/GUICraftGuidePopup.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIEquipmentLoadout.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIItemFilter.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIReforge.h"
#include "interface/pages/GUIReforgePopup.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/GUIResearchPage.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUIWiresUI.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;
using Category = PageCategory;

/// What opening a page ends.
enum Ends {
    // Each value is one bit, so that a set of them fits in an int and can be masked.
    kDisplay = 1,
    kGuide = 2,
    kChest = 4,
    kReforge = 8,
    kHair = 16,
    kClothes = 32,
    kShop = 64,
    kTalk = 128,
    // The sum of the eight bits above. A ninth would need a larger value here, or masks built from
    // this one would leave it out.
    kAll = 255
};

// What each page lets go on when it opens; PrepareFor ends the rest. Shop keeps 64 and 128, so 255
// & ~192 = 63 ends everything but the shop and the talk. Pages without a row, such as Inventory
// and Equipment, end nothing.
constexpr std::pair<Category, int> kSurvivors[] = {
    {Category::Crafting, kDisplay | kTalk},
    {Category::CraftingGuide, kGuide | kTalk},
    {Category::Chest, kChest},
    {Category::Shop, kShop | kTalk},
    {Category::Reforge, kReforge | kTalk},
    {Category::HairStylist, kHair | kTalk},
    {Category::Dresser, kChest | kClothes},
    {Category::Duplicate, kDisplay | kTalk},
    {Category::DisplayDoll, kDisplay},
    {Category::HatRack, kDisplay | kTalk},
    {Category::Research, kReforge | kTalk},
};

// Ends each interaction whose bit is set by putting its state back to the value that means none.
// RefreshRightItems reads much of this state, so the matching pages drop out of its list at the
// next refresh.
void EndInteractions(int ends) {
    Player& player = Main::LocalPlayer();
    if (ends & kDisplay) {
        player.tileEntityAnchor.Clear();
    }
    if (ends & kGuide) {
        Main::InGuideCraftMenu() = false;
    }
    // The test keeps StopWriting from being called when no chest is open. It runs while
    // player.chest still names the chest.
    if ((ends & kChest) && player.chest != ContainerID::None) {
        StopWriting();
        player.chest = ContainerID::None;
    }
    if (ends & kReforge) {
        Main::InReforgeMenu() = false;
    }
    if (ends & kHair) {
        Main::hairWindow() = false;
    }
    if (ends & kClothes) {
        Main::clothesWindow() = false;
    }
    if (ends & kShop) {
        Main::npcShop() = 0;
    }
    if (ends & kTalk) {
        player.talkNPC = -1;
    }
}

/// The inventory's actions that give way to the chest's when they share a button.
std::array<ControllerActionButton*, 4> YieldingActions() {
    // Opening the chest page disables some of these and closing it enables them, so both must work
    // from this one list.
    return {Mappings().BuilderTools, Mappings().Sort, Mappings().FavouriteItem, Mappings().ResearchItem};
}

// The order is the index into oldClothesColor, used both for saving and for restoring. The
// pointers lead into the player, so writing through them changes the player's clothes.
std::array<Color*, 4> ClothesColours(Player& player) {
    return {&player.shirtColor, &player.underShirtColor, &player.pantsColor, &player.shoeColor};
}

// The hair and clothes pages share these sliders, so each starts them afresh when it opens.
void ResetColourSliders() {
    Main::hBar() = Main::lBar() = Main::sBar() = -1;
}

// The old page is closed while it is still the stored one, and the new page is stored before it is
// opened. Setting the same page again does neither.
void ChangeSelection(Category& side, Category category) {
    if (side != category) {
        GUIPageIcons::OnCategoryClosed(side);
        side = category;
        GUIPageIcons::OnCategoryOpened(category);
    }
}

// The guide's menu lasts only while the player talks to somebody. The flag falls first, so
// FindRecipes runs once and not at every refresh.
void EndGuideIfAlone() {
    if (Main::InGuideCraftMenu() && Main::LocalPlayer().talkNPC == -1) {
        Main::InGuideCraftMenu() = false;
        FindRecipes();
    }
}

} // namespace

// Opens both sides. Interactions that do not belong to the right page are ended first, then the
// pages are chosen, and only then is the focus activated, since both earlier steps may move it.
void GUIPageIcons::OpenUI(Category left, Category right) {
    Mappings().UpdateUIInteractionOverloads(GUIControllerMappings::InteractionOverloadState::Inventory);
    excludeFocus = false;
    XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
    // The default. PrepareFor replaces it for right-hand pages that take the focus themselves.
    Focus() = Navigators().Inventory();
    PrepareFor(right);

    if (!UseConsoleStyle) {
        // The plain style keeps one selection for each side here; the console style leaves the
        // choice to the profile's groups.
        selectedLeft(left);
        selectedRight(right);
    } else if (InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active()) {
        profile->OpenUI(left, right);
    }

    // PrepareFor may have stored null, when the right page has no controller.
    if (Focus() != nullptr) {
        Focus()->Activate();
    }
    // The cursor starts on the item that the player holds, not where it was last left.
    if (Focus() == Navigators().Inventory()) {
        Navigators().Inventory()->NavigateToItem(Main::LocalPlayer().selectedItem);
    }
    Main::playerInventory() = leftMenuOpen = rightMenuOpen = true;
}

void GUIPageIcons::PrepareFor(Category right) {
    // A page without a row leaves the interactions and the focus as they are.
    const auto* row = std::ranges::find(kSurvivors, right, &std::pair<Category, int>::first);
    if (row == std::end(kSurvivors)) {
        return;
    }

    EndInteractions(kAll & ~row->second);
    // These two stay with the focus on the inventory. The flag must follow the page opened, since
    // RefreshRightItems offers one or the other by it and would replace a page that it does not
    // offer.
    if (right == Category::Crafting || right == Category::Duplicate) {
        GUIItemFilter::Of(right).Reset(false);
        rightUseDuplication = right == Category::Duplicate;
        return;
    }
    // The cursor is placed before the focus moves here, so it is already there when OpenUI
    // activates the controller.
    if (right == Category::Reforge) {
        Navigators().Reforge()->itemColumn = 7;
        Navigators().Reforge()->itemRow = kPageRows - 1;
    }
    Focus() = Navigators().GetItemController(right);
}

// Puts away both sides and every interaction. The selections go first, so that each page's closing
// step runs before the state it used is cleared.
void GUIPageIcons::Close(bool hideChat) {
    // Asked before the selections are cleared below. If no page was selected, the focus belongs to
    // something else and is left alone.
    if (IsLeftPageSelected() || IsRightPageSelected()) {
        Focus() = nullptr;
        excludeFocus = false;
    }
    if (hideChat) {
        Gui().GUIMultiplayerChat->CloseChat();
    }

    selectedLeft(Category::None);
    selectedRight(Category::None);
    if (InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active(); profile != nullptr && UseConsoleStyle) {
        profile->Close(false);
    }

    Main::playerInventory() = leftMenuOpen = rightMenuOpen = false;
    Main::CancelHairWindow();
    Main::CancelClothesWindow(false);
    // Hair and clothes are left out because the two cancelling calls above deal with them: 255 &
    // ~(16 + 32) = 207.
    EndInteractions(kAll & ~(kHair | kClothes));
    // Comes last, so that the list no longer holds pages for the interactions just ended.
    RefreshRightItems();
}

void GUIPageIcons::selectedLeft(Category category) {
    ChangeSelection(_selectedLeft, category);
    // The time starts again even if the same page was chosen and no step ran.
    TimeSinceLeftChanged = 0;
}

void GUIPageIcons::selectedRight(Category category) {
    ChangeSelection(_selectedRight, category);
    TimeSinceRightChanged = 0;
}

// Runs after the page has become the selected one. It brings lists up to date, shuts popups left
// over from the last visit and saves what OnCategoryClosed may have to restore.
void GUIPageIcons::OnCategoryOpened(Category category) {
    Player& player = Main::LocalPlayer();
    // The pages that list what the player carries do so now, for a gamepad's cursor to find the first item.
    switch (category) {
    case Category::CraftingGuide:
        Gui().GUICraftGuide->RefreshItems();
        Gui().GUICraftGuidePopup->ClosePopup();
        break;
    case Category::Inventory:
        Gui().GUIInventorySplitStack->Close();
        Gui().GUIWiresUI->Close();
        Gui().GUIRubbleMaker->Close();
        Gui().GUIBuilderAccToggles->Close();
        break;
    case Category::Chest:
        // Each inventory action is held against each chest action. The && keeps an action disabled
        // once one chest action conflicts with it, even if the next does not.
        for (const ControllerActionButton* chestAction : Mappings().ChestInvTable) {
            for (ControllerActionButton* action : YieldingActions()) {
                action->Enabled = action->Enabled && !action->Conflicts(chestAction);
            }
        }
        Gui().GUIChestSplitStack->Close();
        break;
    case Category::Housing:
        Main::mouseNPCType() = 0;
        Gui().GUIHousingMenu->NPCHousingHover = -1;
        break;
    case Category::Reforge:
        Gui().GUIReforge->RefreshItems();
        Gui().GUIReforgePopup->ClosePopup();
        break;
    case Category::HairStylist:
        ResetColourSliders();
        // Closing the page writes these back to the player, so a new look that is to stay must be
        // put into them before that.
        Main::oldHairStyle() = player.hair;
        Main::oldHairColor() = player.hairColor;
        break;
    case Category::Dresser:
        ResetColourSliders();
        Main::selClothes() = 0;
        // Saved one by one under the index that the restoring loop uses.
        for (int i = 0; const Color* colour : ClothesColours(player)) {
            Main::oldClothesColor()[i++] = *colour;
        }
        break;
    case Category::Research:
        Gui().GUIResearchPage->RefreshItems();
        Gui().GUIResearch->Close();
        break;
    default:
        break;
    }
}

// Undoes what opening set up. It runs for a change to another page as well as for a full close, so
// it must not assume that the interface is going away.
void GUIPageIcons::OnCategoryClosed(Category category) {
    Player& player = Main::LocalPlayer();
    switch (category) {
    case Category::Crafting:
    case Category::Duplicate:
        GUIItemFilter::Of(category).CloseExpandedFilter();
        break;
    case Category::Chest:
        // All four are enabled, whichever of them opening had disabled.
        for (ControllerActionButton* action : YieldingActions()) {
            action->Enabled = true;
        }
        // It may have closed by itself.
        Gui().GUIChestSplitStack->Close();
        break;
    case Category::Housing:
        // SelectedCategory of every group depends on this flag; lowering it lets the other groups
        // show their pages again.
        Gui().GUIHousingMenu->Visible = false;
        Main::mouseNPCType() = -1;
        Gui().GUIHousingMenu->NPCHousingHover = -1;
        break;
    case Category::PVP:
        // PagePopupDisplayed reads two of these flags. Left set, they would report a popup on a
        // page that is no longer shown.
        Gui().GUIPVPIcons->TeamGridActive = false;
        Gui().GUIPVPIcons->ShowTeamGrid = false;
        Gui().GUIPVPIcons->DrawSelectedPlayerOverlay = false;
        break;
    case Category::HairStylist:
        // The player goes back to the saved hair, which undoes a style that was merely tried on.
        player.hair = Main::oldHairStyle();
        player.hairColor = Main::oldHairColor();
        break;
    case Category::Dresser:
        for (int i = 0; Color* colour : ClothesColours(player)) {
            *colour = Main::oldClothesColor()[i++];
        }
        break;
    case Category::Chat:
        Gui().GUIEmotesWindow->SetDisplayingEmotes(false);
        break;
    default:
        break;
    }
}

// Brings the pages in line with the game. A dead player's pages close first, then ended
// interactions are dropped, and only then are the lists rebuilt from what remains.
void GUIPageIcons::UpdatePageStates() {
    InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    if (Main::LocalPlayer().dead && profile != nullptr && profile->AnyOpen()) {
        Close(false);
        // Close clears the focus only when it finds a page selected, so it is cleared here as
        // well.
        Focus() = nullptr;
    }

    // Must come before the lists: it can end the shop and the guide, which RefreshRightItems
    // reads.
    RefreshAvailableItems();
    if (!UseConsoleStyle) {
        RefreshLeftItems();
        RefreshRightItems();
    } else if (profile != nullptr) {
        profile->RefreshAllItems();
    }
}

void GUIPageIcons::RefreshAvailableItems() {
    // A shop needs both an open inventory and someone to talk to. Losing either ends it.
    if (!Main::playerInventory() || Main::LocalPlayer().talkNPC == -1) {
        Main::npcShop() = 0;
    }
    GUIChest::CloseIfGone();
    EndGuideIfAlone();
}

void GUIPageIcons::RefreshLeftItems() {
    leftItems = {Category::Inventory, Category::Housing, Category::PVP};
    // The list is fixed, so this moves the left side back to the inventory if some other page was
    // put there.
    if (IsLeftPageSelected() && !leftItems.Contains(_selectedLeft)) {
        selectedLeft(Category::Inventory);
    }
}

// Rebuilds the right side's list from the interactions in progress. The first two entries are
// there in any case, interaction pages follow, and Chat fills in when there are none.
void GUIPageIcons::RefreshRightItems() {
    Player& player = Main::LocalPlayer();
    EndGuideIfAlone();
    // The guide's menu wins over duplication, and duplication over crafting, so one of the three
    // stands first.
    const Category first = Main::InGuideCraftMenu() ? Category::CraftingGuide
                           : rightUseDuplication    ? Category::Duplicate
                                                    : Category::Crafting;
    rightItems = {first, Category::Equipment};
    if (Main::InReforgeMenu()) {
        rightItems.Add(Category::Reforge);
    }

    PlayerInteractionAnchor& anchor = player.tileEntityAnchor;
    // Null when the anchor is not in use or has no entity. In the second case the anchor stays and
    // no page is added.
    if (const TileEntity* entity = anchor.InUse() ? anchor.GetTileEntity() : nullptr) {
        // The tile decides whether a page is offered at all, the entity's class which of the two
        // it is. If another tile now stands there, the anchor is dropped and the recipes are
        // worked out again.
        if (const int type = Main::tile(anchor.X, anchor.Y).type();
            type == TileID::DisplayDoll || type == TileID::HatRack) {
            rightItems.Add(dynamic_cast<const TEDisplayDoll*>(entity) != nullptr ? Category::DisplayDoll
                                                                                 : Category::HatRack);
        } else {
            anchor.Clear();
            FindRecipes();
        }
    }
    if (player.chest != -1) {
        rightItems.Add(Category::Chest);
    }
    if (Main::npcShop() != 0) {
        rightItems.Add(Category::Shop);
    }
    // Two entries mean that no interaction added a page. An open chest makes three, and Chat is
    // left out.
    if (rightItems.Count() <= 2) {
        rightItems.Add(Category::Chat);
    }

    // With the console style the profile's groups replace missing pages themselves, so only the
    // list matters here.
    if (!UseConsoleStyle && IsRightPageSelected() && !rightItems.Contains(_selectedRight)) {
        // Asked before the selection changes; the controller is then fetched again for the new
        // page, and takes the focus only if the old one had it.
        const bool hadFocus = Focus() == Navigators().GetDefaultRightController();
        selectedRight(first);
        if (hadFocus) {
            Focus() = Navigators().GetDefaultRightController();
            Focus()->Activate();
            excludeFocus = false;
        }
    }
}

bool GUIPageIcons::UsingTouchUI() const {
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    // Compares addresses: the active profile must be the very object in the touch slot. A mobile
    // device with another profile active gets the console sizes.
    return QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) && profile != nullptr &&
           profile == InterfaceStyles_Layout::CustomProfiles[InterfaceStyles_Layout::TouchSlot].get();
}

bool GUIPageIcons::DisplayTouchOptions() const {
    // The editor shows the touch options whatever the input. Otherwise a keyboard or gamepad in
    // use hides them.
    return UsingTouchUI() && (Gui().GUIInterfaceEdit->Enabled || (!KeyboardMode() && !PadActive()));
}

bool GUIPageIcons::IsPageSelected(Category category) const {
    if (!UseConsoleStyle) {
        // In this style, asking for None is true as soon as either side has no page.
        return category == _selectedLeft || category == _selectedRight;
    }
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    return profile != nullptr && profile->IsPageSelected(category);
}

// Does not look at the selected pages: it tells whether the inventory is open with no dialogue,
// sign or tutorial text in its place. Chat text does not count while a chest is being renamed.
bool GUIPageIcons::AnyPageSelected() const {
    const TutorialLevel& tutorial = TutorialLevel::Instance();
    const bool dialogue = Gui().GUIReturnToTouch->Asks() || (!Main::npcChatText().empty() && !Main::editChest()) ||
                          (tutorial.Enabled && !tutorial.TutorialPopupText.empty()) || Main::hairWindow() ||
                          Main::clothesWindow();
    return !dialogue && Main::LocalPlayer().sign == -1 && Main::playerInventory();
}

// True if any one popup is open. A new popup must be added to this list to be noticed by callers.
bool GUIPageIcons::PagePopupDisplayed() const {
    const GUIInstance& gui = Gui();
    return gui.GUIReturnToTouch->Asks() || gui.GUIRubbleMaker->DisplayOptions ||
           gui.GUICraftGuidePopup->PopupDisplayed || gui.GUIReforgePopup->PopupDisplayed ||
           gui.GUIResearch->Displaying || gui.GUIEmotesWindow->DisplayingEmotes() || gui.GUICrafting->Filter.Expanded ||
           gui.GUIItemDuplication->Filter.Expanded || gui.GUIBuilderAccToggles->Enabled ||
           gui.GUIAccessoryInfoToggles->Expanded || gui.GUIEquipmentLoadout->Expanded ||
           gui.GUIPVPIcons->TeamGridActive || gui.GUIPVPIcons->DrawSelectedPlayerOverlay ||
           gui.GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown || gui.GUIChestSplitStack->open ||
           gui.GUIInventorySplitStack->open;
}

bool GUIPageIcons::DrawRightPageHUD() const {
    if (!UseConsoleStyle) {
        return !IsRightPageSelected();
    }
    // The anchors are brought up to date first, so that the answer fits the present layout.
    RightSideHUDAnchorUpdator::Update();
    return RightSideHUDAnchorUpdator::AllowDraw();
}

// Goes by the controller that last had the focus, and by the selection only when there is none.
// The three pages are those that RefreshLeftItems offers.
bool GUIPageIcons::LastActiveLeft() const {
    if (lastActive == nullptr) {
        return IsLeftPageSelected();
    }
    const Category page = Navigators().GetCategoryFromNavigationItem(lastActive);
    return page == Category::Inventory || page == Category::PVP || page == Category::Housing;
}

// Gives an empty rectangle without a profile or left groups. Otherwise the group's GetRegion also
// publishes its anchors and side, so regions loaded before this call may have changed.
Rectangle GUIPageIcons::GetFirstLeftGroupingRegion() {
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    return profile != nullptr && !profile->LeftGroupings.empty() ? profile->LeftGroupings[0]->GetRegion() : Rectangle();
}

bool GUIPageIcons::CanAcceptItems(Category category) {
    return category == Category::Inventory || category == Category::Chest || category == Category::Shop ||
           category == Category::Equipment || category == Category::DisplayDoll || category == Category::HatRack;
}

// True only at the moment of the press: a button still held from before does not count, nor does
// any click while a gamepad is active. So a popup is not closed by the same press that opened it
// once that press has been registered.
bool GUIPageIcons::ClickedOutOfRegion(Rectangle popupRegion, bool showDebug) {
    const Cursor* cursor =
        HasPointer() ? XNAUIInputLayer::Instance->GetUICursor() : XNAUIInputLayer::Instance->GetWorldCursor();
    if (cursor == nullptr || !cursor->Down || cursor->WasDown || PadActive()) {
        return false;
    }

    // The cursor is in screen units and the popup's region in those of the interface, so the point
    // is converted before the two are compared.
    const Vector2 point = XNAEmberRunner::AdjustRealScreenForUI(cursor->Position);
    if (popupRegion.Contains(ToInt(point.X), ToInt(point.Y))) {
        return false;
    }
    if (showDebug) {
        Log::Message("Clicked outside! Rect: {0} {1} {2} {3} | {4} {5}", popupRegion.Top(), popupRegion.Bottom(),
                     popupRegion.Left(), popupRegion.Right(), point.X, point.Y);
    }
    return true;
}

} // namespace sod
