// A page group's icons, its page and that page's buttons.
#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIAccessoryInfoToggles.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/layouts/ChestSort_Layout.h"
#include "interface/layouts/ChestSplitStack_Layout.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/MultiplayerChat_Layout.h"
#include "interface/layouts/PageIconsExtended_Layout.h"
#include "interface/layouts/Settings.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/pages/GUIBuilderAccToggles.h"
#include "interface/pages/GUIChest.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUIClothesWindow.h"
#include "interface/pages/GUICraftGuide.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIDisplayDoll.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIEquipmentLoadout.h"
#include "interface/pages/GUIHatRack.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/GUIReforge.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/GUIResearchPage.h"
#include "interface/pages/GUIShop.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {
namespace {

using namespace Page;
using Category = PageCategory;
using CollapseMode = GUIPageIcons::PageCollapseMode;

// Localization keys for pages with a fixed title. GetPageString builds the titles of the Chest,
// Dresser, DisplayDoll and HatRack pages itself, so they have no row, and a category found in
// neither place gets an empty title.
constexpr std::pair<Category, const char*> kPageNames[] = {
    {Category::Crafting, InterfaceText::Crafting},
    {Category::CraftingGuide, "NPCName.Guide"},
    {Category::Inventory, InterfaceText::Inventory},
    {Category::Shop, InterfaceText::Shop},
    {Category::Housing, InterfaceText::Housing},
    {Category::Equipment, InterfaceText::Equipment},
    {Category::PVP, "Mobile.PvP"},
    {Category::Reforge, InterfaceText::Reforge},
    {Category::HairStylist, "Mobile.HairStylist"},
    {Category::Chat, "Mobile.ControlsChat"},
    {Category::Duplicate, "Mobile.Duplication"},
    {Category::Research, "Mobile.Research"},
};

void DrawChatPage() {
    const ScopedValue asPage(MultiplayerChat_Layout::FromPage, true);
    Gui().GUIMultiplayerChatPage->Draw();
}

void DrawPageContent(Category category) {
    const GUIInstance& gui = Gui();
    switch (category) {
    case Category::Crafting:
        return gui.GUICrafting->Draw();
    case Category::CraftingGuide:
        return gui.GUICraftGuide->Draw();
    case Category::Inventory:
        return GUIPageIcons::DrawInventoryPage();
    case Category::Chest:
        return gui.GUIChest->Draw();
    case Category::Shop:
        return gui.GUIShop->Draw();
    case Category::Housing:
        return gui.GUIHousingMenu->Draw();
    case Category::Equipment:
        return gui.GUIEquipment->Draw();
    case Category::PVP:
        return gui.GUIPVPIcons->Draw();
    case Category::Reforge:
        return gui.GUIReforge->Draw();
    case Category::Dresser:
        return gui.GUIClothesWindow->Draw();
    case Category::Chat:
        return DrawChatPage();
    case Category::Duplicate:
        return gui.GUIItemDuplication->Draw();
    case Category::DisplayDoll:
        return gui.GUIDisplayDoll->Draw();
    case Category::HatRack:
        return gui.GUIHatRack->Draw();
    case Category::Research:
        return gui.GUIResearchPage->Draw();
    default:
        return;
    }
}

/// Whether the buttons that act on a page's selected item show.
bool ShowsItemOptions(bool pageHasFocus, bool preview) {
    // True when an item is held without being dragged while a pad is connected.
    const bool carryingByPad = HoldingItem() && !Gui().GUIMouseItem->mouseItemHoldDrag && PadConnected();
    // Touch options show the buttons whatever has the focus, but not in a preview. Otherwise the
    // page needs the focus, outside keyboard mode and with nothing carried by pad; a preview can
    // pass only this way.
    return (!preview && Icons().DisplayTouchOptions()) || (!KeyboardMode() && pageHasFocus && !carryingByPad);
}

void DrawInventoryOptions(bool preview) {
    GUIPageOptions& options = *Gui().GUIPageOptions;
    if (ShowsItemOptions(Gui().GUIInventory->HasFocus(), preview)) {
        options.DrawEquipButton();
        options.DrawFavouriteOption();
        options.DrawSplitStack();
        if (!preview) {
            Gui().GUIResearch->DrawInventoryResearchBinding();
        }
    }
    options.DrawQuickStack();
    options.DrawDepositAll();
    options.DrawSort();
    Gui().GUIBuilderAccToggles->Draw();
}

/// Gives the chest's touch buttons the look of a personal bank for as long as it lives.
class BankLook {
public:
    BankLook() {
        const PageIconsExtended_Layout& colours = *PageIconsExtended_Layout::Instance;
        Chest_Layout& chest = Chest_Layout::Instance();
        // The layouts are shared instances, so each override must be undone once the chest buttons
        // are drawn. The six buttons take three colours each, giving 18 saved colours, and the
        // loot button takes three textures instead.
        for (TransactionButton_Layout* button :
             {&chest.ChestRestock_Horizontal, &chest.ChestLootAll_Horizontal, &chest.ChestRename_Horizontal,
              &ChestSort_Layout::Instance().ChestSort_Horizontal, &chest.Favorite,
              &ChestSplitStack_Layout::Instance().MainButton}) {
            _colours.emplace_back(button->Color, colours.BankButtonNormalColour);
            _colours.emplace_back(button->PressedColour, colours.BankButtonPressedColour);
            _colours.emplace_back(button->DisabledColour, colours.BankButtonDisabledColour);
        }
        _textures.emplace_back(chest.LootButton.BackingNormal.TextureId, "Images/Inventory_Back2");
        _textures.emplace_back(chest.LootButton.BackingDisabled.TextureId, "Images/Inventory_Back2");
        _textures.emplace_back(chest.LootButton.BackingPressed.TextureId, "Images/Inventory_Back2H");
    }

private:
    // Each entry puts its value back when destroyed. A deque builds its elements in place and
    // leaves them there as it grows, whereas a vector would have to move them to a larger block.
    std::deque<ScopedValue<Color>> _colours;
    std::deque<ScopedValue<std::string>> _textures;
};

/// Nobody could see the popup, and it would keep the focus and the pointer to itself.
void EndChestSplit() {
    GUIPageOptions& options = *Gui().GUIPageOptions;
    Gui().GUIChestSplitStack->Close();
    // The general split flag is cleared only when the chest flag was set, so a split begun with
    // SplitChestKeyPressed false is left alone. The exchange also keeps a second call from
    // touching SplitKeyPressed.
    if (std::exchange(options.SplitChestKeyPressed, false)) {
        options.SplitKeyPressed = false;
    }
}

void DrawChestOptions(bool preview) {
    // Declared at function level so that the bank colours last through all the buttons below and
    // are restored on both ways out, the early return included.
    std::optional<BankLook> look;
    // Banks use negative chest numbers. The test also admits -1, for which ContainerIcon looks up
    // no chest tile.
    if (Main::LocalPlayer().chest < 0 && Icons().DisplayTouchOptions()) {
        look.emplace();
    }

    GUIPageOptions& options = *Gui().GUIPageOptions;
    options.DrawChestRestock();
    options.DrawChestLootAll();
    options.DrawChestRename();
    options.DrawChestSort();
    if (!ShowsItemOptions(Gui().GUIChest->HasFocus(), preview)) {
        EndChestSplit();
        return;
    }

    options.DrawChestLoot();
    options.DrawChestSplitStack();
    if (!preview) {
        options.DrawChestFavourite();
    }
    if (!preview && PadActive()) {
        options.DrawChestEquip();
    }
}

void DrawEquipmentOptions(bool preview) {
    GUIEquipment& equipment = *Gui().GUIEquipment;
    if (ShowsItemOptions(equipment.HasFocus(), preview)) {
        equipment.DrawUnequipButton();
        equipment.DrawHideShowButton();
    }
    Gui().GUIAccessoryInfoToggles->DrawToggles();
    // The loadout toggles give way only when touch options show and the equipment page is
    // collapsed; either condition alone leaves them drawn.
    if (!Icons().DisplayTouchOptions() || !equipment.collapsed()) {
        Gui().GUIEquipmentLoadout->DrawToggles();
    }
}

} // namespace

std::string GUIPageIconGrouping::GetPageString(PageCategory category) {
    const PlayerInteractionAnchor& anchor = Main::LocalPlayer().tileEntityAnchor;
    switch (category) {
    case Category::Chest:
        return GUIChest::GetTitle();
    case Category::Dresser:
        return Gui().GUIClothesWindow->GetTitle();
    case Category::DisplayDoll:
        // A coordinate of -1 in the anchor means that no tile entity is in use, so the doll's item
        // is asked for only when both coordinates are set.
        return anchor.X == -1 || anchor.Y == -1 ? "" : Lang::GetItemNameValue(GUIPageOptions::DollInUse());
    case Category::HatRack:
        return Lang::GetItemNameValue(ItemID::HatRack);
    default:
        const auto* name = std::ranges::find(kPageNames, category, &std::pair<Category, const char*>::first);
        return name != std::end(kPageNames) ? Language::GetTextValue(name->second) : "";
    }
}

void GUIPageIconGrouping::Draw() {
    // Assigns the scale to itself, which changes nothing now but saves it for the end of Draw.
    // LoadColourState only writes the faded value and never restores the old one, so without this
    // the dimming would spread to whatever is drawn next.
    const ScopedValue keepBrightness(SpriteBatchItem::ColourScale, SpriteBatchItem::ColourScale);
    LoadColourState(false);
    DrawPageIcons();

    // A press on an icon may have changed the page, or moved the focus through other groups.
    LoadPageAnchor();
    LoadColourState(true);
    // The page is read inside the callback, after the icons have handled their presses, so a newly
    // chosen page is drawn in place of the old one.
    DrawWithTextOnTop([this] { DrawPageContent(SelectedCategory()); });
}

// Offers the inventory icon alone and draws no page content. A group that may not hold the
// inventory draws nothing and keeps its old options.
void GUIPageIconGrouping::DrawClosed() {
    if (AllowedCategories.Contains(Category::Inventory)) {
        _options = {Category::Inventory};
        DrawPageIcons();
    }
}

// Offers every allowed page at once and shows the first as a sample. The empty test comes before
// the index, and a group led by Housing shows icons but no page. The fields must be set before
// Draw, which reads them for both icons and page.
void GUIPageIconGrouping::DrawEdit() {
    _options = AllowedCategories;
    _settings = SettingEntries;
    SetSelectedCategory(_options.empty() || _options[0] == Category::Housing ? Category::None : _options[0]);
    Draw();
}

// Outside pad mode only excludeFocus dims. In pad mode the group stays bright when the active
// controller belongs to the shown page or the focus is on the menu controller. An open popup adds
// dimming to the page content but not to the icons, which is why Draw calls this twice. While the
// interface is being edited, pad mode dims nothing.
void GUIPageIconGrouping::LoadColourState(bool pageContent) {
    bool dimmed = Icons().excludeFocus;
    if (PadMode()) {
        const Category shown = SelectedCategory();
        const bool focused =
            (shown != Category::None && GetCategoryFromActiveController() == shown) || Focus() == MenuController();
        dimmed =
            !Gui().GUIInterfaceEdit->Enabled && (dimmed || !focused || (pageContent && Icons().PagePopupDisplayed()));
    }
    if (dimmed) {
        SpriteBatchItem::ColourScale = Settings::Instance->DeselectedPageFade;
    }
}

void GUIPageIconGrouping::DrawPageIcons() {
    const PageIconsExtended_Layout& layout = *PageIconsExtended_Layout::Instance;
    LoadPageAnchor();
    pageButtonRegionSize = GUITransactionButton::GetRegion(layout.SingleEntry).Size();
    // Cleared before the grid runs, since PageOver sets it for the icon under the pointer and
    // PageDraw compares against it.
    HoverCategory = Category::None;
    GUIItemGrid::Draw(
        LeftSideGrouping() ? layout.PageGridLeft : layout.PageGridRight, UniformScale(1),
        [this](int index) { PageOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float) { PageDraw(index, position); },
        pageButtonRegionSize, _options.Count());
}

void GUIPageIconGrouping::PageDraw(int index, Vector2 position) {
    // A press on an earlier icon may have changed what is offered.
    if (!_options.IndexInRange(index)) {
        return;
    }

    PageIconsExtended_Layout& layout = *PageIconsExtended_Layout::Instance;
    const Category category = _options[index];
    const Category shown = SelectedCategory();
    // With no page shown, each icon uses ClosedEntry. Otherwise a lone icon uses SingleEntry, and
    // of four icons index 0 is the top, 1 and 2 the middle and 3 the bottom. The count is tested
    // before the index because a lone icon is both first and last.
    TransactionButton_Layout& button = shown == Category::None         ? layout.ClosedEntry
                                       : _options.Count() == 1         ? layout.SingleEntry
                                       : index == 0                    ? layout.TopEntry
                                       : index == _options.Count() - 1 ? layout.BottomEntry
                                                                       : layout.MiddleEntry;
    const Color backing = GUIPageIcons::BackingColour(shown, category == shown).value_or(button.Color);
    // The entry is shared layout data and several icons may use MiddleEntry, so the colours must
    // be restored after each icon; otherwise an icon without a backing colour of its own would
    // take its neighbour's. All three states get one colour, so pressing does not change it.
    const ScopedValue normal(button.Color, backing);
    const ScopedValue pressed(button.PressedColour, backing);
    const ScopedValue disabled(button.DisabledColour, backing);

    float scale = 0;
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, pageButtonRegionSize));
    GUITransactionButton::Draw(button,
                               GUIPageIcons::GetCategoryTexture(category, category == HoverCategory && HasPointer()),
                               GetPageString(category), false, scale);
    if (category == shown && CanCollapse(category)) {
        GUIPanel::Draw(IsCollapsed(category) ? layout.Collapsed : layout.Expaned);
    }
}

void GUIPageIconGrouping::PageOver(int index) {
    if (!_options.IndexInRange(index)) {
        return;
    }

    const Category category = HoverCategory = _options[index];
    if (!FreshPress()) {
        // An item dragged over an icon opens that page under the finger.
        if (HoldingItem() && Gui().GUIMouseItem->mouseItemHoldDrag && GUIPageIcons::CanAcceptItems(category) &&
            category != SelectedCategory()) {
            // Once the page is selected the last test fails, so the tick and the switch happen
            // once and not on each frame the item stays over the icon.
            Tick();
            SetSelectedCategory(category);
        }
        return;
    }

    Tick();
    if (category == SelectedCategory()) {
        // False means the press has been dealt with in full, so the code below must not activate
        // the controller.
        if (!PressOpenPage(category)) {
            return;
        }
    } else if (category == Category::Inventory) {
        Gui().CloseNonPageDialogues();
        FindRecipes();
        Icons().OpenUI(Category::Inventory, Category::None);
    } else {
        SetSelectedCategory(category);
    }
    if (!PadActive()) {
        ActivateController(true);
    }
}

/// Expands, collapses or closes the page. True when another has taken its place.
bool GUIPageIconGrouping::PressOpenPage(PageCategory category) {
    // In locked controller mode without an active pad, the first press on a page that lacks the
    // focus only gives it the focus. The next press, with the focus there, collapses or closes it.
    if (XNAEmberRunner::ControllerModeLocked() && !PadActive() && Focus() != Navigators().GetItemController(category)) {
        ActivateController(true);
        return false;
    }
    // The inventory never collapses from here: a press on it closes the whole interface, and the
    // focus is cleared along with it.
    if (category == Category::Inventory) {
        Mappings().UpdateUIInteractionOverloads(GUIControllerMappings::InteractionOverloadState::None);
        Icons().Close(true);
        Focus() = nullptr;
        return false;
    }
    if (Icons().PageMode == CollapseMode::FullOnly) {
        return false;
    }

    // A collapsed page expands and stays open. An expanded one is marked collapsed; in
    // CollapsedFull mode it stays open that way, while in the remaining modes the press goes on to
    // close it.
    const bool expands = CanCollapse(category) && IsCollapsed(category);
    InterfaceStyles_Layout::Active()->SetCollapsed(category, !expands);
    if (expands || Icons().PageMode == CollapseMode::CollapsedFull) {
        return false;
    }

    // Housing closes to no page. Other pages give way to the inventory where this group offers it,
    // and the true result then lets PageOver move the focus there.
    const bool backToInventory = category != Category::Housing && _options.Contains(Category::Inventory);
    SetSelectedCategory(backToInventory ? Category::Inventory : Category::None);
    if (!backToInventory && category != Category::Housing && !PadActive()) {
        ActivateController(false);
    }
    return backToInventory;
}

// Runs separately from Draw, so it saves the brightness and loads the page's dimming and anchor
// again for itself.
void GUIPageIconGrouping::DrawPageOptions(bool preview) {
    const GUIInstance& gui = Gui();
    const ScopedValue keepBrightness(SpriteBatchItem::ColourScale, SpriteBatchItem::ColourScale);
    LoadColourState(true);
    LoadPageAnchor();
    switch (SelectedCategory()) {
    case Category::Crafting:
        gui.GUICrafting->DrawCraftButton();
        if (preview) {
            gui.GUICrafting->DrawMaterialsGrid();
        }
        gui.GUICrafting->Filter.DrawFilter();
        break;
    case Category::CraftingGuide:
        gui.GUICraftGuide->DrawGuideList();
        break;
    case Category::Inventory:
        DrawInventoryOptions(preview);
        break;
    case Category::Chest:
        DrawChestOptions(preview);
        break;
    case Category::Shop:
        gui.GUIShop->DrawPurchaseButton();
        break;
    case Category::Equipment:
        DrawEquipmentOptions(preview);
        break;
    case Category::PVP:
        if (gui.GUIPVPIcons->ShowTeamGrid) {
            gui.GUIPVPIcons->DrawTeamGrid();
        }
        break;
    case Category::Reforge:
        gui.GUIReforge->DrawReforge();
        break;
    case Category::Duplicate:
        gui.GUIItemDuplication->DrawCraftButton();
        gui.GUIItemDuplication->Filter.DrawFilter();
        break;
    case Category::DisplayDoll:
        if (ShowsItemOptions(gui.GUIDisplayDoll->HasFocus(), preview)) {
            gui.GUIDisplayDoll->DrawUnequipButton();
        }
        break;
    case Category::HatRack:
        if (ShowsItemOptions(gui.GUIHatRack->HasFocus(), preview)) {
            gui.GUIHatRack->DrawUnequipButton();
        }
        break;
    case Category::Research:
        gui.GUIResearchPage->DrawResearch();
        break;
    default:
        break;
    }
}

} // namespace sod
