/*
 * Shows the open container's slots and turns touch, mouse and gamepad input on them into slot
 * actions. `Player::chest` picks both the item array and the slot context, so the two have to
 * agree for every value. Draw closes a chest whose tile is gone, then draws the title and the
 * grid. The grid hands its slots to ItemOver and ItemDraw, which share the hovered, selected and
 * drag-start slots kept in the object.
 */
#include "interface/pages/GUIChest.h"

#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "content/localization/Names.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Drawing.h"
#include "game/state/TileProperties.h"
#include "game/state/messages/Containers.h"
#include "game/world/tiles/Tile.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/navigation/pages/GUIControllerChest.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {
namespace {

using namespace Page;

// Sizes only the editor's dummy slots; the real containers bring their own arrays.
constexpr int kSlots = 40;
// Styles lie side by side in the tile sheet, so `frameX` divided by a style's width gives its
// number: 72 / 36 is chest style 2.
constexpr int kChestFrameWidth = 36;
constexpr int kDresserFrameWidth = 54;
constexpr int kDeadMansChestStyle = 4;

// Closed also ends up as BankItem, which matches OpenItems falling back to the piggy bank.
int OpenContext() {
    const int chest = Main::LocalPlayer().chest;
    return chest >= 0                     ? ItemSlot::Context::ChestItem
           : chest == GUIChest::VoidVault ? ItemSlot::Context::VoidItem
                                          : ItemSlot::Context::BankItem;
}

// Fills an empty entry with a new chest, so callers get a valid reference. The index must not be
// negative; callers test that first.
Chest& WorldChest(int index) {
    if (!Main::chest[index]) {
        Main::chest[index] = std::make_unique<Chest>();
    }
    return *Main::chest[index];
}

// Looks the name up by tile type and style; a style outside its table, or another tile type, gives
// an empty string.
std::string FurnitureName(int x, int y) {
    const auto entry = [](const auto& names, int style) {
        return style >= 0 && style < names.Length() ? names[style].Value() : std::string();
    };
    const auto tile = Main::tile(x, y);
    const int style = tile.frameX() / kChestFrameWidth;
    switch (tile.type()) {
    case TileID::Containers:
        return entry(Lang::chestType, style);
    case TileID::Containers2:
        // This style takes its name from the item, not the table: a `frameX` of 144 gives 144 / 36
        // = 4.
        return style == kDeadMansChestStyle ? Lang::GetItemNameValue(ItemID::DeadMansChest)
                                            : entry(Lang::chestType2, style);
    case TileID::Dressers:
        return entry(Lang::dresserType, tile.frameX() / kDresserFrameWidth);
    default:
        return {};
    }
}

// The bank can be opened through a projectile, so the tracked projectile's type decides the name;
// other types get the plain one.
std::string PiggyBankName(const Player& player) {
    switch (player.piggyBankProjTracker.ProjectileType) {
    case ProjectileID::FlyingPiggyBank:
        return Language::GetTextValue("ProjectileName.FlyingPiggyBank");
    case ProjectileID::LugboxPet:
        return Lang::GetBuffName(BuffID::LugboxPet);
    default:
        return Language::GetTextValue(InterfaceText::PiggyBank);
    }
}

std::string GetName() {
    if (Gui().GUIInterfaceEdit->Enabled) {
        return Lang::GetItemNameValue(ItemID::Chest);
    }
    if (!Main::editChest()) {
        return GUIChest::GetTitle();
    }

    // The old count is compared before it goes up, so the caret flips once in `kCaretBlinkFrames`
    // + 1 calls. The count lives in Main, so a second caller in the same frame would speed up the
    // blinking.
    if (Main::textBlinkerCount++ >= kCaretBlinkFrames) {
        Main::textBlinkerState = 1 - Main::textBlinkerState;
        Main::textBlinkerCount = 0;
    }
    return Main::WithCaret(Main::npcChatText(), Main::textBlinkerState == 1 ? "|" : " ");
}

void BringNavigatorTo(int slot) {
    if (!PadActive() && Icons().UseConsoleStyle) {
        Navigators().Chest4Page->GridNav().Activate(slot);
        MoveFocus(Navigators().Chest());
    }
}

} // namespace

// The span refers to the container's own items, so writes through it change the player's bank or
// the world's chest directly.
std::span<Item> GUIChest::OpenItems() {
    Player& player = Main::LocalPlayer();
    switch (player.chest) {
    case Safe:
        return player.bank2.item;
    case DefendersForge:
        return player.bank3.item;
    case VoidVault:
        return player.bank4.item;
    default:
        return player.chest >= 0 ? WorldChest(player.chest).item : player.bank.item;
    }
}

std::string GUIChest::GetTitle() {
    const Player& player = Main::LocalPlayer();
    switch (player.chest) {
    case VoidVault:
        return Lang::GetItemNameValue(ItemID::VoidVault);
    case DefendersForge:
        return Lang::GetItemNameValue(ItemID::DefendersForge);
    case Safe:
        return Language::GetTextValue(InterfaceText::Safe);
    case PiggyBank:
        return PiggyBankName(player);
    default:
        // Of the negative values only Closed should get here, and it has no title.
        if (player.chest < 0) {
            return {};
        }
        const std::string& name = WorldChest(player.chest).name;
        // A name given to the chest wins over that of its furniture.
        return name.empty() ? FurnitureName(player.chestX, player.chestY) : name;
    }
}

void GUIChest::CloseIfGone() {
    Player& player = Main::LocalPlayer();
    // Only chests of the world are tested against the tile at `chestX`, `chestY`; banks stay open
    // whatever is there.
    if (player.chest >= 0 && !Main::tileContainer[Main::tile(player.chestX, player.chestY).type()]) {
        player.chest = Closed;
        FindRecipes();
    }
}

void GUIChest::Draw() {
    CloseIfGone();
    // The interface editor shows the page even with no container open.
    if (!Gui().GUIInterfaceEdit->Enabled && (Main::LocalPlayer().chest == Closed || Main::recBigList)) {
        return;
    }

    const Chest_Layout& layout = Chest_Layout::Instance();
    GUIString::Draw(PadConnected()   ? layout.TitleController
                    : KeyboardMode() ? layout.Title
                                     : layout.TitleTouch,
                    GetName());
    DrawSlots();
}

void GUIChest::DrawSlots() {
    // Once the double-tap time is over and nothing is held, the last slot is forgotten, so a later
    // tap on it doesn't count as the second of a pair.
    if (doubleClickTimer <= 0 && !HoldingItem()) {
        lastItemClicked = -1;
    }
    CountDownDoubleTap();

    // Hover is cleared before the grid runs, because ItemOver sets it anew for this frame.
    ForgetHover();
    Chest_Layout& layout = Chest_Layout::Instance();
    GUIItemGrid::Draw(
        layout.DisplayChestGrid(), UniformScale(layout.ItemScale), [this](int slot) { ItemOver(slot); },
        [this](const ItemGrid_Layout&, int slot, Vector2 position, float scale) { ItemDraw(slot, position, scale); });
    // ItemOver only records where a press on an item began; the click that picks the item up is
    // made here, once that press has become a drag.
    if (DragBegins()) {
        At(itemDragStart).Click();
    }
}

// Uses the same grid and scale as DrawSlots, and must keep doing so for the region to fit what is
// drawn.
void GUIChest::LoadPageRegion() {
    Chest_Layout& layout = Chest_Layout::Instance();
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(layout.DisplayChestGrid(), UniformScale(layout.ItemScale));
}

bool GUIChest::HasFocus() const {
    return !PadActive() || Focus() == Navigators().Chest();
}

// Goes past At, so even in the interface editor this is an item of the real container, not a
// dummy.
Item& GUIChest::GetSelectedItem() const {
    return SlotRef{OpenItems(), OpenContext(), itemSelected}.item();
}

void GUIChest::EquipChestItem() {
    Gui().ClosePopups();
    // RightClick works from the mouse state, so the button is held down for the length of the call
    // and let go afterwards.
    Main::mouseRight() = true;
    ItemSlot::RightClick(OpenItems(), OpenContext(), itemSelected);
    FindRecipes();
    Main::mouseRight() = false;
}

void GUIChest::UpdateSelectedItem() const {
    // Bank contents belong to the player, so only a world chest on a multiplayer client is
    // reported.
    if (const int chest = Main::LocalPlayer().chest; Main::NetClientOnly() && chest >= 0) {
        Send(NetMessage::ChestItem{.chest = chest, .slot = itemSelected});
    }
}

SlotRef GUIChest::At(int slot) {
    if (!Gui().GUIInterfaceEdit->Enabled) {
        return {OpenItems(), OpenContext(), slot};
    }
    // Made on first use and kept, so the dummies survive from frame to frame.
    if (dummySlots.empty()) {
        dummySlots = List<Item>(kSlots);
    }
    return {dummySlots, ItemSlot::Context::ChestItem, slot};
}

void GUIChest::Select(SlotRef at) {
    itemSelected = at.slot;
    at.item().newAndShiny = false;
}

void GUIChest::ItemOver(int slot) {
    const SlotRef at = At(slot);
    cursorOver = slot;
    ItemSlot::OverrideHover(at.items, at.context, slot);
    // With a gamepad, hovering is enough to select; touch and mouse need a tap or a drop.
    if (PadActive()) {
        Select(at);
    }

    const Gesture gesture = ReadGesture(at);
    if (gesture == Gesture::Drop || gesture == Gesture::Tap) {
        Select(at);
        BringNavigatorTo(slot);
    }
    // A drop clicks at once to put the held item down. A tap on a filled slot only marks a
    // possible drag, which DrawSlots completes.
    if (gesture == Gesture::Drop) {
        Gui().GUIChestSplitStack->Close();
        itemOver = slot;
        at.Click();
    } else if (gesture == Gesture::Tap && IsNonEmpty(at.item())) {
        itemDragStart = slot;
    }
    if (HoldingItem() || itemDragStart != -1) {
        itemOver = slot;
    }

    // Outside keyboard mode only the selected slot gets the tooltip and quick actions. Select has
    // already run above, so a tapped slot qualifies in the same call.
    if (slot == itemSelected || KeyboardMode()) {
        HoverAndQuickAct(at, gesture == Gesture::Tap);
        if (PadActive() && HasFocus()) {
            OfferTakeOne(at);
        }
    }
}

void GUIChest::ItemDraw(int slot, Vector2 position, float scale) {
    const SlotRef at = At(slot);
    if (slot == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    // The selected slot loses its highlight while its item is on the cursor, unless it is also
    // `itemOver`.
    if (slot == itemOver || (slot == itemSelected && !ItemSlot::IsMouseItem(at.items, slot))) {
        ControlAnchor::SetSelectedRightRegion(TruncatedRectangle(position, GUIItemGrid::CellSize() * scale));
        if (!PadMode() || !Navigators().Chest()->IsInMenu()) {
            ItemSlot::SetSelectHighlight(HasFocus(), Chest_Layout::Instance().ItemHighlightScale);
        }
    }

    // Draw takes no scale argument; it reads this global, so it has to be set first.
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, at.items, at.context, slot, position);
}

} // namespace sod
