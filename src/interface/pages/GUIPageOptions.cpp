// The buttons beside the inventory.
#include "interface/pages/GUIPageOptions.h"
#include "content/ids/ItemUseIDs.h"

#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/ContainerTransferContext.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/ItemSorting.h"
#include "interface/itemslot/SlotRules.h"
#include "interface/layouts/BuilderAccToggles_Layout.h"
#include "interface/layouts/ChestQuickStack_Layout.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/InventorySort_Layout.h"
#include "interface/layouts/InventoryTransactions_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/layouts/PickupContextMenu_Layout.h"
#include "interface/overlays/ItemTooltip.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUIDisplayDoll.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIHatRack.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIInventoryTransactions.h"
#include "interface/pages/OptionButton.h"
#include "interface/pages/PageContext.h"
#include "interface/pages/PriceTag.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;

// Bounds of the tile's frameX, lower end included and upper end excluded: 72 and 143 fall inside,
// 144 does not.
constexpr int kWomannequinFrames[] = {72, 144};

// Items labelled "Mobile.OpenItem". An item absent from both this list and the switch in
// OpeningLabel gets no label, and DrawItemTransaction then offers to place, use or equip it
// instead.
constexpr int kContainers[] = {ItemID::BluePresent,
                               ItemID::GreenPresent,
                               ItemID::YellowPresent,
                               ItemID::GoodieBag,
                               ItemID::Present,
                               ItemID::WoodenCrate,
                               ItemID::IronCrate,
                               ItemID::GoldenCrate,
                               ItemID::LockBox,
                               ItemID::HerbBag,
                               ItemID::CorruptFishingCrate,
                               ItemID::CrimsonFishingCrate,
                               ItemID::DungeonFishingCrate,
                               ItemID::FloatingIslandFishingCrate,
                               ItemID::HallowedFishingCrate,
                               ItemID::JungleFishingCrate,
                               ItemID::KingSlimeBossBag,
                               ItemID::VazArUdivoraBossBag,
                               ItemID::EaterOfWorldsBossBag,
                               ItemID::ZezavOrEzavoviBossBag,
                               ItemID::QueenBeeBossBag,
                               ItemID::SkeletronBossBag,
                               ItemID::WallOfFleshBossBag,
                               ItemID::DestroyerBossBag,
                               ItemID::TwinsBossBag,
                               ItemID::ZirarozodUdoreBossBag,
                               ItemID::DezazudiBossBag,
                               ItemID::GolemBossBag,
                               ItemID::FishronBossBag,
                               ItemID::CultistBossBag,
                               ItemID::MoonLordBossBag,
                               ItemID::BossBagZedid,
                               ItemID::BossBagOgre,
                               ItemID::BossBagDarkMage,
                               ItemID::WoodenCrateHard,
                               ItemID::IronCrateHard,
                               ItemID::GoldenCrateHard,
                               ItemID::CorruptFishingCrateHard,
                               ItemID::CrimsonFishingCrateHard,
                               ItemID::DungeonFishingCrateHard,
                               ItemID::FloatingIslandFishingCrateHard,
                               ItemID::HallowedFishingCrateHard,
                               ItemID::JungleFishingCrateHard,
                               ItemID::CanOfWorms,
                               ItemID::FrozenCrate,
                               ItemID::FrozenCrateHard,
                               ItemID::OasisCrate,
                               ItemID::OasisCrateHard,
                               ItemID::Oyster,
                               ItemID::FairyQueenBossBag,
                               ItemID::LavaCrate,
                               ItemID::LavaCrateHard,
                               ItemID::ObsidianLockbox,
                               ItemID::QueenSlimeBossBag,
                               ItemID::OceanCrate,
                               ItemID::OceanCrateHard,
                               ItemID::RuruzedivBossBag};

/// The word for what the secondary action does to a bag or a changeable item; null for other items.
const char* OpeningLabel(int type) {
    // A label found here outranks every other choice in DrawItemTransaction, so adding an id also
    // turns that item's button into one that calls EquipItem.
    switch (type) {
    case ItemID::CapricornLegs:
    case ItemID::CapricornTail:
    case ItemID::Shellphone:
    case ItemID::ShellphoneSpawn:
    case ItemID::ShellphoneOcean:
    case ItemID::ShellphoneHell:
        return "Mobile.Transform";
    case ItemID::DontHurtCrittersBook:
    case ItemID::DontHurtNatureBook:
    case ItemID::DontHurtComboBook:
    case ItemID::RubblemakerSmall:
    case ItemID::RubblemakerMedium:
    case ItemID::RubblemakerLarge:
    case ItemID::DontHurtCrittersBookInactive:
    case ItemID::DontHurtNatureBookInactive:
    case ItemID::DontHurtComboBookInactive:
        return "Mobile.UseItem";
    case ItemID::ClosedVoidBag:
        return "Mobile.VoidBagOpen";
    case ItemID::VoidLens:
        return "Mobile.VoidBagClose";
    case ItemID::EncumberingStone:
        return "Mobile.EncumberingStoneUnlock";
    case ItemID::UncumberingStone:
        return "Mobile.UncumberingStoneLock";
    default:
        // The list is searched just for ids that matched no case, so an id in both places keeps
        // the label of its case.
        return std::ranges::count(kContainers, type) > 0 ? "Mobile.OpenItem" : nullptr;
    }
}

// Fills the button by position, so the values must follow the order of OptionButton's fields.
// Scale is passed by reference, which lets each button keep its own between frames. The last value
// is true for buttons that carry no item.
OptionButton InventoryButton(TransactionButton_Layout& layout, ControllerActionButton* action, std::string label,
                             float& scale, const Item* item = nullptr, bool disabled = false) {
    return {layout,         ActionSource::InterfaceLeft,    action, std::move(label),
            scale,          Gui().GUIInventory->HasFocus(), item,   disabled,
            item == nullptr};
}

/// For a button that makes way for the collapsed coins and ammunition.
bool ClickedAside(const OptionButton& button) {
    // The layout is shared and outlives this call, so the shift belongs to a scoped object instead
    // of being assigned for good. With the coins expanded, X is set to the value it already has.
    const ScopedValue shift(button.layout.Location.X,
                            button.layout.Location.X - (CoinsCollapsed() ? kCollapsedShift : 0));
    // Must run while the shift is in force, as the button takes its place from the same layout.
    return button.Clicked();
}

// Unlike InventoryButton, this passes the focus as true whatever GUIInventory reports, because the
// buttons act on the item in hand and not on a slot of the page.
bool ClickedForHeldItem(TransactionButton_Layout& layout, ControllerActionButton* action, const char* labelKey,
                        float& scale, bool disabled) {
    return OptionButton{.layout = layout,
                        .source = ActionSource::InterfaceRight,
                        .action = action,
                        .label = GetTextValue(labelKey),
                        .scale = scale,
                        .pageHasFocus = true,
                        .disabled = disabled,
                        .ignoresSplit = true}
        .Clicked();
}

// CanBeDepositied wants a slot index, so the predicate ignores the item and counts along with the
// walk. The counter is captured by reference, so copies of the predicate share it. If slots 0 to 2
// refuse and slot 3 accepts, the walk ends there with true.
bool CanDepositAny() {
    int slot = 0;
    return std::ranges::any_of(Main::LocalPlayer().inventory,
                               [&slot](const Item&) { return ChestUI::CanBeDepositied(slot++); });
}

// Creates a world item in the player's rectangle and returns its index in Main::item. Just type,
// stack and prefix are carried over, which is why ThrowItem afterwards moves the whole held item
// into the new entry.
int SpawnAtPlayer(const Player& player, const Item& item, bool noGrabDelay) {
    return Item::NewItem(player.GetItemSource_Misc(ItemSourceID::PlayerDropItemCheck), ToInt(player.position.X),
                         ToInt(player.position.Y), player.width, player.height, item.type, item.stack, false,
                         item.prefix, noGrabDelay);
}

// Horizontal speed adds to the player's own: at velocity 3 with direction 1 and nothing additional
// the item gets 7, with direction -1 it gets -1. Vertical speed is fixed and ignores the player's
// movement.
void Toss(const Player& player, int index, int additionalVelocity, NetMessage::GrabDelay delay) {
    Item& item = Main::item[index];
    item.velocity = {player.velocity.X + ToFloat(4 * player.direction + additionalVelocity), -2.0f};
    item.favorited = item.newAndShiny = false;
    // The message names the item by index, so callers must have finished their changes to the
    // entry before calling Toss.
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(index, delay);
    }
}

} // namespace

// Tells the two dolls apart by the frame of the tile at the player's tile entity anchor.
// DrawItemTransaction uses the result to pick the sample item pictured on the placing button, and
// asks for it just while the doll page is selected.
int GUIPageOptions::DollInUse() {
    const PlayerInteractionAnchor& anchor = Main::LocalPlayer().tileEntityAnchor;
    const int frameX = Main::tile(anchor.X, anchor.Y).frameX();
    return frameX >= kWomannequinFrames[0] && frameX < kWomannequinFrames[1] ? ItemID::Womannquin : ItemID::Mannequin;
}

// Keeps the chest labels cached in options, from which DrawQuickStack and DrawDepositAll take
// theirs. They are loaded again when the language changes or a gamepad is connected or removed.
void GUIPageOptions::RefreshLangStrings() {
    // Both key tables must keep the same order as the label indices such as kQuickStack and
    // kDepositAll, and hold at least kLabelCount entries.
    constexpr const char* kPadKeys[] = {"ControllerMappings.ChestRename", "ControllerMappings.ChestRestock",
                                        "ControllerMappings.ChestQuickStack", "ControllerMappings.ChestDepositAll",
                                        "ControllerMappings.ChestLootAll"};
    constexpr const char* kTouchKeys[] = {"Mobile.ChestRename", "Mobile.ChestRestock", "Mobile.QuickStack",
                                          "Mobile.ChestDepositAll", "Mobile.ChestLootAll"};
    // Both conditions have to hold to keep the cache, since the gamepad and touch labels come from
    // different keys even in one language.
    if (lastLang == Language::ActiveCulture().LegacyId && usingController == PadConnected()) {
        return;
    }

    ItemTooltip::InvalidateTooltips();
    lastLang = Language::ActiveCulture().LegacyId;
    usingController = PadConnected();
    for (int i = 0; i < kLabelCount; i++) {
        options[i] = GetTextValue(usingController ? kPadKeys[i] : kTouchKeys[i]);
        // Touch labels are stacked one word to a line: "Deposit All" becomes "Deposit", a line
        // break, then "All". Gamepad labels stay on one line.
        if (!usingController) {
            std::ranges::replace(options[i], ' ', '\n');
        }
    }
}

// Chooses which actions to offer for the selected item. An open chest or shop puts its own button
// first, and the equip or use button joins it just when a gamepad is connected and the two actions
// have no binding in conflict.
void GUIPageOptions::DrawEquipButton() {
    if (!WiresUI::Settings::DrawToolModeUI() && PadActive() && Icons().PagePopupDisplayed()) {
        return;
    }

    if (Icons().IsPageSelected(PageCategory::Chest)) {
        DrawDepositButton();
        if (!PadConnected() || EquipConflictsWithChest()) {
            return;
        }
    } else if (Icons().IsPageSelected(PageCategory::Shop)) {
        DrawSellButton();
        if (!PadConnected() || Mappings().ShopSell->Conflicts(Mappings().EquipmentEquip)) {
            return;
        }
    }
    // ThrowItem, DrawRightTrash and DepositHeldItem set this flag, so a press that has already
    // dealt with the item in hand does not also equip or use the selected one.
    if (!Gui().GUIInventory->InHandItemActionHappened) {
        DrawItemTransaction(*Gui().GUIInventory->GetSelectedItem());
    }
}

// The first matching branch wins and a single button is drawn. The branches share one action and
// one scale, so the order decides what the press means: open or transform, place on a doll, place
// on a hat rack, use, then equip.
void GUIPageOptions::DrawItemTransaction(const Item& item) {
    InventoryTransactions_Layout& layout = InventoryTransactions_Layout::Instance();
    GUIInventoryTransactions& transactions = *Gui().GUIInventoryTransactions;
    // Callers pass whether the button is enabled, while InventoryButton expects whether it is
    // disabled, hence the negation.
    const auto button = [&](TransactionButton_Layout& look, const char* labelKey, const Item& shown, bool enabled) {
        return InventoryButton(look, Mappings().EquipmentEquip, GetTextValue(labelKey), equipButtonScale, &shown,
                               !enabled);
    };

    if (const char* label = OpeningLabel(item.type)) {
        if (button(layout.OpenButton, label, item, true).Clicked()) {
            transactions.EquipItem();
        }
    } else if (Icons().IsPageSelected(PageCategory::DisplayDoll) && Gui().GUIDisplayDoll->CanBeEquiped(item)) {
        // An accessory also needs a free place on the doll, reported as an index of 0 or more.
        // When there is none the button is still drawn, but disabled, and the item does not fall
        // through to the equip branch.
        const bool fits =
            IsNonEmpty(item) && (!item.accessory || Gui().GUIDisplayDoll->CanBeEquipedAccessory(item) >= 0);
        if (button(layout.PlaceDollButton, "Mobile.PlaceItemDsiplay", ContentSamples::ItemsByType[DollInUse()], fits)
                .Clicked()) {
            transactions.PlaceItemDoll();
        }
    } else if (Icons().IsPageSelected(PageCategory::HatRack) && Gui().GUIHatRack->CanBeEquiped(item)) {
        if (button(layout.PlaceHatButton, "Mobile.PlaceItemDsiplay", item, IsNonEmpty(item)).Clicked()) {
            transactions.PlaceItemHat();
        }
    } else if (!GUIEquipment::CanBeEquiped(item)) {
        // Using can go on while the button is held, so this branch works with the raw state and
        // last frame's state instead of a single click.
        const InputState state =
            HeldSinceClick(button(layout.UseButton, "Mobile.UseItem", item, IsNonEmpty(item)).Draw(), lastUseState);
        lastUseState = state;
        // Holding counts in any case, but a fresh click is ignored while the split key is pressed,
        // so that splitting a stack does not also use the item.
        if (state == InputState::Down || (state == InputState::Clicked && !SplitKeyPressed)) {
            // The item is not used here; the press is handed to the virtual controller as if its
            // use button had been pressed.
            Gui().GUIVirtualInputController->UseButtonPressed = true;
        }
    } else if (button(layout.EquipButton, "Mobile.Equip", item, GUIEquipment::HasRoomFor(item)).Clicked()) {
        transactions.EquipItem();
    }
}

void GUIPageOptions::DrawDepositButton() {
    const Player& player = Main::LocalPlayer();
    const Item* item = Gui().GUIInventory->GetSelectedItem();
    // A running animation or use time blocks depositing, so an item cannot leave its slot in
    // mid-use. While the game is paused the block is lifted.
    const bool isUsing = (player.itemAnimation != 0 || player.itemTime != 0) && !Main::gamePaused;
    // The emptiness test looks at the item, whereas CanBeDepositied is asked about the index of
    // the player's selected slot.
    const bool disabled = isUsing || !IsNonEmpty(*item) || !ChestUI::CanBeDepositied(player.selectedItem);
    if (InventoryButton(InventoryTransactions_Layout::Instance().DepositButton, Mappings().ChestDeposit,
                        GetTextValue("Mobile.Deposit"), depositButtonScale, item, disabled)
            .Clicked()) {
        Gui().GUIInventoryTransactions->DepositItem();
    }
}

void GUIPageOptions::DrawSellButton() {
    InventoryTransactions_Layout& layout = InventoryTransactions_Layout::Instance();
    const Item& item = GUIInventoryTransactions::SelectedItem();
    // Coins and empty slots have no price, which both disables the button and hides the price tag.
    // A favourited item is disabled too but still shows what it would fetch.
    const bool hasPrice = IsNonEmpty(item) && !item.IsACoin();
    const InputState state = GUITransactionButton::DrawWithBanner(
        ActionSource::InterfaceLeft, Mappings().ShopSell, layout.SellButton, &item, GetTextValue("Mobile.Sell"),
        !hasPrice || item.favorited, sellButtonScale, false, true);

    if (hasPrice) {
        const Vector2 at =
            LayoutCalculator::GetAnchoredPosition(PadConnected() ? layout.ControllerSellValue : layout.SellValue);
        DrawPriceTag(at, Main::LocalPlayer().SellItemAmount(item, -1));
    }
    // Selling comes last because item is a reference to the selected item, and the price above
    // must be worked out before the sale changes it.
    if (state == InputState::Clicked) {
        Gui().GUIInventoryTransactions->SellItem();
    }
}

void GUIPageOptions::DrawFavouriteOption() {
    DrawFavouriteButton(Inventory_Layout::Instance().Favorite, ActionSource::InterfaceLeft,
                        GUIInventoryTransactions::SelectedItem(), leftFavoriteScale);
}

void GUIPageOptions::DrawSplitStack() {
    Gui().GUIInventorySplitStack->Draw();
    Gui().GUIInventorySplitStack->FinishSplitDrag(SplitInvKeyPressed);
}

void GUIPageOptions::DrawQuickStack() {
    ChestQuickStack_Layout& layout = ChestQuickStack_Layout::Instance();
    if (!ClickedAside(InventoryButton(TouchOr(layout.ChestQuickStack_Horizontal, layout.ChestQuickStack),
                                      Mappings().ChestQuickStack, options[kQuickStack], leftChestQuickStackScale))) {
        return;
    }

    Player& player = Main::LocalPlayer();
    Gui().ClosePopups();
    Tick();
    // -1 means that no chest is open, and the items then go to chests through the player's own
    // search. Any other value stacks into the open container alone.
    if (player.chest != -1) {
        ChestUI::QuickStack(ContainerTransferContext::FromUnknown(player), false);
    } else {
        player.QuickStackAllChests();
    }
    // Stacking moves items out of the inventory, so the available recipes have to be worked out
    // again.
    FindRecipes();
}

void GUIPageOptions::DrawDepositAll() {
    if (!Icons().IsPageSelected(PageCategory::Chest)) {
        return;
    }

    TransactionButton_Layout& layout =
        TouchOr(Chest_Layout::Instance().ChestDepositAll_Horizontal, Chest_Layout::Instance().ChestDepositAll);
    const float builderX = BuilderAccToggles_Layout::Instance().ToggleBuilderAccessories_Horizontal.Location.X;
    // With the coins collapsed, the button is placed relative to the builder toggles and not to
    // its own X. If the toggles stand at 300 and kCollapsedShift were 50, it would be drawn at
    // 250; otherwise X stays as it is.
    const ScopedValue shift(layout.Location.X, CoinsCollapsed() ? builderX - kCollapsedShift : layout.Location.X);
    const bool canDeposit = CanDepositAny();
    // In console style the button never looks disabled for want of something to deposit, so a
    // click can arrive with nothing to do. That is why canDeposit is tested again below.
    const bool clicked = InventoryButton(layout, Mappings().ChestDepositAll, options[kDepositAll],
                                         leftChestDepositAllScale, nullptr, !canDeposit && !Icons().UseConsoleStyle)
                             .Clicked();
    if (clicked && canDeposit && !Gui().GUIInventory->InHandItemActionHappened) {
        Gui().ClosePopups();
        Tick();
        ChestUI::DepositAll(ContainerTransferContext::FromUnknown(Main::LocalPlayer()));
        FindRecipes();
    }
}

void GUIPageOptions::DrawSort() {
    InventorySort_Layout& layout = InventorySort_Layout::Instance();
    // The page test comes first so that on other pages the button is neither drawn nor able to
    // react.
    if (Icons().IsPageSelected(PageCategory::Inventory) &&
        ClickedAside(InventoryButton(TouchOr(layout.InventorySort_Horizontal, layout.InventorySort), Mappings().Sort,
                                     GetTextValue("Mobile.Sort"), leftChestSortScale))) {
        Tick();
        ItemSorting::SortInventory();
        FindRecipes();
    }
}

void GUIPageOptions::DrawRightThrow() {
    using enum PageCategory;
    constexpr PageCategory kWithSlots[] = {Inventory, Chest, Equipment, HatRack, DisplayDoll};
    // The put-down hint depends on where the gamepad focus is, not on which pages are open: it
    // appears just when the focus lies in one of these pages with slots.
    if (PadActive() && std::ranges::count(kWithSlots, Navigators().GetCategoryFromNavigationItem(Focus())) > 0) {
        Offer(ActionSource::InterfaceRight, Mappings().PickupPlaceItem, GetTextValue("Mobile.ControlsPutDown"));
    }
    if (ClickedForHeldItem(PickupContextMenu_Layout::Instance->RightThrow, Mappings().ThrowItem, MenuText::Throw,
                           leftThrowScale, Main::mouseItem().favorited)) {
        ThrowItem(0);
    }
}

void GUIPageOptions::DrawRightTrash() {
    // Besides favourites, an item in hand without a recorded source cannot be trashed.
    const bool disabled = Main::mouseItem().favorited || Main::mouseItemSource().empty();
    if (ClickedForHeldItem(PickupContextMenu_Layout::Instance->RightTrash, Mappings().TrashItem, MiscText::Trash,
                           leftTrashScale, disabled)) {
        // Set before the slot is clicked, so that DrawEquipButton leaves out its item button while
        // the flag stands.
        Gui().GUIInventory->InHandItemActionHappened = true;
        // Trashing is done as a click on the trash slot with the item in hand, so it follows the
        // same path as a click made on the slot itself.
        ItemSlot::LeftClick(Main::LocalPlayer().trashItem, ItemSlot::Context::TrashItem);
        FindRecipes();
    }
}

void GUIPageOptions::DrawRightDeposit() {
    // Never disabled, even with a full inventory, because DepositHeldItem drops into the world
    // whatever finds no room. It shares its scale with the trash button.
    if (ClickedForHeldItem(PickupContextMenu_Layout::Instance->RightDeposit, Mappings().DepositHeldItem,
                           "Mobile.ControlsDepositHeldItem", leftTrashScale, false)) {
        DepositHeldItem();
    }
}

// Moves the held item into the world. A new world item is made first to obtain an index and a
// position, then the held item replaces its contents, so that data beyond type, stack and prefix
// survives.
void GUIPageOptions::ThrowItem(int additionalVelocity) {
    constexpr int kIgnoreTicks = 100;
    constexpr int kThrowTicks = 10;
    constexpr int kNobody = 255;
    Player& player = Main::LocalPlayer();
    const int index = SpawnAtPlayer(player, Main::mouseItem(), true);

    Item& thrown = Main::item[index];
    // The assignment below overwrites the whole entry, so the position and index of the new item
    // are copied to the held one first; otherwise they would be lost.
    Main::mouseItem().position = thrown.position;
    Main::mouseItem().whoAmI = thrown.whoAmI;
    // The exchange leaves an empty item in hand, so the same stack never exists in hand and in the
    // world at once.
    thrown = std::exchange(Main::mouseItem(), Item());
    thrown.active = true;
    // With other players about, online or local, the item is reserved for nobody and gets no
    // general delay, which would hold them back too. Alone, a plain grab delay of 100 ticks is
    // enough.
    if (Main::netMode != Main::kSinglePlayer || UserManagement::LocalUsers.Count() > 1) {
        thrown.playerIndexTheItemIsReservedFor = kNobody;
    } else {
        thrown.noGrabDelay = kIgnoreTicks;
    }
    thrown.ownIgnore = Main::myPlayer();
    thrown.ownTime = kIgnoreTicks;

    Gui().GUIInventory->InHandItemActionHappened = true;
    player.SetItemAnimation(kThrowTicks);
    player.JustDroppedAnItem = true;
    player.DropSelectedItem_InterruptActionsThatUseAnimations();
    // Comes after the reservation, delay and ignore fields are set, since Toss may send the item
    // to the server.
    Toss(player, index, additionalVelocity, NetMessage::GrabDelay::Usual);

    // The hand is empty now, so the record of the slot its item came from must go too, or later
    // actions would refer to a slot that no longer matters.
    Main::mouseItemSource() = {};
    Main::mouseItemSourceIndex() = -1;
    FindRecipes();
}

// Puts the held item back into the inventory and throws out what does not fit.
void GUIPageOptions::DepositHeldItem() {
    constexpr int kFullCoinStack = 100;
    Player& player = Main::LocalPlayer();
    // Needed twice: a split part must not merge on its way back, and it also changes how a
    // remainder is spawned.
    const bool wasSplit = Gui().GUIInventorySplitStack->WasSplit() || Gui().GUIChestSplitStack->WasSplit();
    const Item held = std::exchange(Main::mouseItem(), {});
    ItemSlot::ClearMouseItemSource();
    // Merging is turned off for a part that was split off, which could otherwise rejoin the stack
    // it came from, and for a full coin stack. 100 coins are placed unmerged, while 99 that were
    // not split may merge.
    const bool disableMerge = wasSplit || (held.IsACoin() && held.stack == kFullCoinStack);
    const Item rest = player.GetItem(player.whoAmI, held, GetItemSettings::GetItemInDropItemCheck, disableMerge);
    Gui().GUIInventory->InHandItemActionHappened = true;
    if (IsNonEmpty(rest)) {
        // A non-empty rest means GetItem could not place everything. Just that remainder is
        // spawned: if 30 of 50 fit, 20 land in the world.
        const int index = SpawnAtPlayer(player, rest, !wasSplit);
        // Sets the same delay whether or not the stack was split, and must precede Toss, which may
        // send the item.
        Main::item[index].noGrabDelay = 100;
        Toss(player, index, 0, NetMessage::GrabDelay::None);
    }
}

} // namespace sod
