/*
 * Puts an item on show in a piece of furniture and takes it down again. A click is mapped to the
 * object's top-left cell, where HolderAt looks up the entity; a fitting held item is then placed
 * and one is spent, and otherwise the shown item is knocked out. A client sends a request for the
 * placing, while elsewhere TryPlacing changes the entity directly and shares it. The HolderRules
 * passed along carry what differs between the kinds.
 */
#include "game/world/tileentities/ItemHolder.h"

#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "framework/services/NetMode.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Player.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tileentities/Furniture.h"

namespace sod {
namespace {

constexpr int kMouseItemSlot = Main::InventorySlotsTotal;

// Gives null when the cell has no entity, when the entity is no ItemHolder, and when it belongs to
// another tile type, so one kind's rules are not applied to another.
ItemHolder* HolderAt(const HolderRules& rules, Point anchor) {
    const auto found = TileEntity::ByPosition.find(TileEntity::GetKey(anchor.X, anchor.Y));
    auto* holder = found != TileEntity::ByPosition.end() ? dynamic_cast<ItemHolder*>(found->second.get()) : nullptr;
    return holder != nullptr && holder->Rules().object.tileType == rules.object.tileType ? holder : nullptr;
}

WorldGen::Footprint DropBox(const HolderRules& rules, int x, int y) {
    return {rules.object.tileType, x, y, rules.dropBox, rules.dropBox};
}

void Reframe(const HolderRules& rules, int x, int y) {
    WorldGen::RangeFrame(x, y, x + rules.object.width, y + rules.object.height);
}

/// A blow that does not break the object knocks its item out.
void KnockOut(Point struck, Point reported) {
    WorldGen::KillTile(struck.X, struck.Y, true);
    ReportTileEdit(TileEdit::KillTile, reported.X, reported.Y, 1);
}

void SpendSelectedItem(Player& player) {
    Item& held = player.inventory[player.selectedItem];
    if (--held.stack < 1) {
        held.SetDefaults(ItemID::None);
    }
    // That slot mirrors the item on the mouse, so the spent stack is copied back, or the cursor
    // would keep the old one.
    if (player.selectedItem == kMouseItemSlot) {
        Main::mouseItem() = held;
    }
}

} // namespace

// Only the logic host creates the fallen item, but the holder is emptied everywhere, so a client
// does not make a second copy.
void ItemHolder::DropItem() {
    if (Main::LogicHost()) {
        Furniture::Drop(DropBox(Rules(), Position.X, Position.Y), item.netID, 1, item.prefix);
    }
    item = {};
}

std::string ItemHolder::ToString() const {
    return TileEntity::ToString() + " item: " + item.ToString();
}

void ItemHolder::WriteExtraData(BinaryWriter& writer, bool) const {
    Furniture::WriteStored(writer, item);
}

void ItemHolder::ReadExtraData(BinaryReader& reader, bool) {
    item = Furniture::ReadStored(reader);
}

void ItemHolder::TryPlacing(const HolderRules& rules, int x, int y, int netID, int prefix, int stack) {
    Reframe(rules, x, y);
    ItemHolder* holder = HolderAt(rules, {x, y});
    if (holder == nullptr) {
        // The pickaxe only claims a slot and a position. Restore then rewrites the item in place,
        // and SendItem follows so that the final kind and stack go out.
        const int slot = Furniture::Drop(DropBox(rules, x, y), ItemID::IronPickaxe);
        Furniture::Restore(Main::item[slot], netID, prefix, stack);
        NetMessage::SendItem(slot);
        return;
    }

    if (holder->item.stack > 0) {
        holder->DropItem();
    }
    holder->item = {};
    Furniture::Restore(holder->item, netID, prefix, stack);
    holder->Share();
}

void ItemHolder::OnPlayerInteraction(const HolderRules& rules, Player& player, int clickX, int clickY) {
    const WorldGen::Footprint object = Furniture::Around(rules.object, clickX, clickY);
    const Point anchor(object.left, object.top);
    // A favourite is not put up, so clicking with one takes the shown item down instead.
    if (const Item& held = player.inventory[player.selectedItem]; rules.fits(held) && !held.favorited) {
        player.GamepadEnableGrappleCooldown();
        PlaceItemInFrame(rules, player, anchor);
        Recipe::FindRecipes();
    } else if (const ItemHolder* holder = HolderAt(rules, anchor); holder != nullptr && holder->item.stack > 0) {
        player.GamepadEnableGrappleCooldown();
        KnockOut(rules.isRack ? anchor : Point(clickX, clickY), anchor);
    }
}

void ItemHolder::PlaceItemInFrame(const HolderRules& rules, Player& player, Point anchor) {
    const ItemHolder* holder = HolderAt(rules, anchor);
    if (holder == nullptr || (rules.needsIdleHands && !player.ItemTimeIsZero())) {
        return;
    }
    if (holder->item.stack > 0) {
        KnockOut(anchor, {Player::tileTargetX(), anchor.Y});
    }

    if (Main::NetClientOnly()) {
        NetMessage::SendData(rules.requestMessage, -1, -1, {}, anchor.X, anchor.Y, player.selectedItem, player.whoAmI,
                             1);
    } else {
        const Item& held = player.inventory[player.selectedItem];
        TryPlacing(rules, anchor.X, anchor.Y, held.netID, held.prefix, 1);
    }
    // Comes after the placing, which reads the held item: spending the last of a stack first would
    // leave only air to put up.
    SpendSelectedItem(player);

    player.releaseUseItem = false;
    player.mouseInterface = true;
    if (rules.isRack) {
        player.PlayDroppedItemAnimation(20);
    }
    Reframe(rules, anchor.X, anchor.Y);
}

} // namespace sod
