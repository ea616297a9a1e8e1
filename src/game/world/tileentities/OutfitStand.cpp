/*
 * Keeps the items and dyes of a stand, moves them between it and the player's inventory, and
 * writes them out and reads them back. Hovering with the shift key down sets a cursor hint, and
 * the left click reads that hint when it chooses between TryFitting, which puts an item on, and
 * GetItem, which takes one off. Changed slots go out through SyncSlot. The full contents travel in
 * the order of AllSlots, which the writer and the reader must share.
 */
#include "game/world/tileentities/OutfitStand.h"
#include "content/localization/TextNumbers.h"

#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/requests/SlotRequests.h"
#include "game/world/tileentities/Furniture.h"

#include <ranges>

namespace sod {
namespace {

namespace Context = ItemSlot::Context;

/// The items, then the dyes.
template <class Stand>
auto AllSlots(Stand& stand) {
    // The spans refer to the stand's own lists, so a loop over this view can change the slots, and
    // the view must not outlive the stand.
    return std::array{std::span(stand._items), std::span(stand._dyes)} | std::views::join;
}

} // namespace

bool OutfitStand::ContainsItems() const {
    return !std::ranges::all_of(AllSlots(*this), &Item::IsAir);
}

void OutfitStand::WriteItem(int itemIndex, BinaryWriter& writer, bool dye) const {
    const Item& item = (dye ? _dyes : _items)[itemIndex];
    writer.WriteUInt16(ToUShort(item.netID));
    writer.WriteUInt16(ToUShort(item.stack));
    writer.WriteByte(item.prefix);
}

void OutfitStand::ReadItem(int itemIndex, BinaryReader& reader, bool dye) {
    const int itemType = reader.ReadUInt16();
    const int stack = reader.ReadUInt16();
    const int prefix = reader.ReadByte();
    Furniture::Restore((dye ? _dyes : _items)[itemIndex], itemType, prefix, stack);
}

std::string OutfitStand::ToString() const {
    std::string text = TileEntity::ToString() + " item:";
    for (const Item& item : _items | std::views::take(3)) {
        text += " " + item.ToString();
    }
    return text;
}

// With 8 slots there are 16 bits, so two bytes. If only item 0 and dye 1 are present, bits 0 and 9
// are set, presence is 1 + 512 = 513, and the bytes are 1 and 2.
void OutfitStand::WriteExtraData(BinaryWriter& writer, bool) const {
    int presence = 0;
    int bits = 0;
    for (const Item& item : AllSlots(*this)) {
        presence |= (item.IsAir() ? 0 : 1) << bits++;
    }
    for (int bit = 0; bit < bits; bit += 8) {
        writer.WriteByte(ToByte(presence >> bit));
    }

    for (const Item& item : AllSlots(*this)) {
        if (!item.IsAir()) {
            Furniture::WriteStored(writer, item);
        }
    }
}

void OutfitStand::ReadExtraData(BinaryReader& reader, bool) {
    int presence = 0;
    // The byte count comes from the rules and must equal that of the writer, or the items that
    // follow are read from the wrong place.
    for (int bit = 0; bit < 2 * _rules.slots; bit += 8) {
        presence |= reader.ReadByte() << bit;
    }
    for (Item& item : AllSlots(*this)) {
        // An absent slot is overwritten with an empty item, so nothing worn before the read
        // remains.
        item = (presence & 1) != 0 ? Furniture::ReadStored(reader) : Item();
        presence >>= 1;
    }
}

void OutfitStand::FixLoadedData() {
    std::ranges::for_each(AllSlots(*this), &Item::FixAgainstExploit);
}

void OutfitStand::OnPlayerUpdate(Player& player) {
    PlayerInteractionAnchor& anchor = player.tileEntityAnchor;
    if (player.chest == -1 && player.talkNPC == -1) {
        if (player.InInteractionRange(anchor.X, anchor.Y, TileReachCheckSettings::Simple())) {
            return;
        }
        // Walking out of reach is heard here, while an opened chest or a talk drops the anchor
        // without this sound.
        SoundEngine::PlaySound(SoundID::MenuClose);
    }
    anchor.Clear();
    Recipe::FindRecipes();
}

bool OutfitStand::CanGoOn(const Item& item, int context) const {
    return context == Context::InventoryItem && !item.IsAir() && !item.favorited && _rules.fits(item);
}

// The item must also find room with the local player, or no hint to take it is given.
bool OutfitStand::CanComeOff(const Item& item, int context) const {
    return IsOwnSlot(context) && !item.IsAir() && Main::LocalPlayer().ItemSpace(item).CanTakeItem;
}

bool OutfitStand::TryGetItemGamepadOverrideInstructions(std::span<Item> inv, int context, int slot,
                                                        std::string& instruction) {
    instruction.clear();
    if (CanGoOn(inv[slot], context)) {
        instruction = Language::GetTextValue(MiscText::Move);
    } else if (!inv[slot].favorited && CanComeOff(inv[slot], context)) {
        instruction = Language::GetTextValue(MiscText::Take);
    }
    return !instruction.empty();
}

bool OutfitStand::OverrideItemSlotHover(std::span<Item> inv, int context, int slot) {
    // Without the key a press must be able to drag the item.
    if (!ItemSlot::ShiftInUse()) {
        return false;
    }
    const bool goesOn = CanGoOn(inv[slot], context);
    if (!goesOn && !CanComeOff(inv[slot], context)) {
        return false;
    }
    Main::cursorOverride() = goesOn ? CursorHint::ToContainer : CursorHint::ChestToInventory;
    return true;
}

bool OutfitStand::OverrideItemSlotLeftClick(std::span<Item> inv, int context, int slot) {
    if (!ItemSlot::ShiftInUse()) {
        return false;
    }
    if (Main::cursorOverride() == CursorHint::ToContainer && CanGoOn(inv[slot], context)) {
        return TryFitting(inv, context, slot, false);
    }
    // The doll's armour slots also need the cursor hint for taking; the other slots of the stand
    // need only the shift key.
    if (!IsOwnSlot(context) ||
        (context == Context::DisplayDollArmor && Main::cursorOverride() != CursorHint::ChestToInventory)) {
        return false;
    }

    // Whatever GetItem hands back stays in the slot, so an item that fits only in part is not
    // lost. The sync follows, once the slot has its new contents.
    inv[slot] = Main::LocalPlayer().GetItem(Main::myPlayer(), inv[slot],
                                            GetItemSettings::InventoryEntityToPlayerInventorySettings);
    SyncSlot(slot, context == _rules.dyeContext);
    return true;
}

void OutfitStand::SyncSlot(int slot, bool dye) const {
    if (Main::NetClient()) {
        NetMessage::SendData(_rules.syncMessage, -1, -1, {}, Main::myPlayer(), ID, slot, dye ? 1 : 0);
    }
}

// A swap, so whatever was worn goes to the place the new item came from. The sync comes after it
// and covers only the stand's slot.
void OutfitStand::Wear(Item& item, int target) {
    SoundEngine::PlaySound(SoundID::Grab);
    std::swap(item, _items[target]);
    SyncSlot(target, false);
}

// The slots are not emptied here: the method only spawns items from them, and only on the logic
// host.
void OutfitStand::DropOutfit(const EntityObject& object) const {
    const WorldGen::Footprint cells{object.tileType, Position.X, Position.Y, object.width, object.height};
    for (const Item& item : AllSlots(*this)) {
        if (Main::LogicHost() && !item.IsAir()) {
            Furniture::Drop(cells, item.netID, item.stack, item.prefix);
        }
    }
}

Player& OutfitStand::DollPlayer() {
    // Made at the first drawing, which a server and the check of a saved file never come to.
    if (_dollPlayer == nullptr) {
        _dollPlayer = std::make_shared<Player>();
        _dollPlayer->hair = 15;
        _dollPlayer->skinColor = Color::White;
        _dollPlayer->skinVariant = PlayerVariantID::MaleDisplayDoll;
        _dollPlayer->isDisplayDollOrInanimate = true;
    }
    return *_dollPlayer;
}

} // namespace sod
