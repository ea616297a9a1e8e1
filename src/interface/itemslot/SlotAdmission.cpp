// Which items each kind of slot takes.
#include "interface/itemslot/SlotRules.h"

#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/player/inventory/CursorItem.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"

namespace sod::ItemSlot {
namespace {

// Lets each case in ActionByContext state its rule as one condition, with Refused as the common
// answer when it fails.
constexpr int If(bool allowed, int action) {
    return allowed ? action : MoveAction::Refused;
}

/// A drag swaps two slots, so what lies in the target must be welcome where the dragged item came from, if that is
/// still there.
bool DragWorksBackwards(std::span<Item> inv, int context, int slot) {
    const auto holdsAccessory = [](int kind) {
        return kind == Context::EquipAccessory || kind == Context::EquipAccessoryVanity;
    };
    const int sourceContext = Main::mouseItemSourceContext();
    // Goods picked up from a shop have no slot to which a displaced item could go, so they never
    // pass as a swap.
    if (sourceContext == Context::ShopItem) {
        return false;
    }
    const std::span<Item> source = SourceOfCursorItem(Main::LocalPlayer());
    if (source.empty()) {
        return true;
    }

    Item& target = At(inv, slot);
    // A copy is needed because the target is overwritten just below. It also ends the recursion:
    // the nested PickItemMovementAction sees an item that is not the cursor's own object, so it
    // does not count as dragged.
    const Item displaced = target;
    // An accessory on its way out must not count as a duplicate of itself.
    const bool movesAmongAccessories = holdsAccessory(context) && holdsAccessory(sourceContext);
    // Between two accessory slots the target is blanked during the check, so AccCheck does not
    // meet the displaced accessory in its old place. In other cases the same item is written back
    // and nothing changes.
    const ScopedValue<Item> dummyItem(target, movesAmongAccessories ? Item() : displaced);
    return PickItemMovementAction(source, sourceContext, Main::mouseItemSourceIndex(), displaced, true) !=
           MoveAction::Refused;
}

// Pieces 0, 1 and 2 are head, body and legs; any other number fits nothing. With lowestLook at 0
// an item whose headSlot is 0 is accepted as a head piece, while the display doll passes 1 and
// refuses it.
bool FitsArmorSlot(const Item& item, int piece, int lowestLook) {
    return (piece == 0 && item.headSlot >= lowestLook) || (piece == 1 && item.bodySlot >= lowestLook) ||
           (piece == 2 && item.legSlot >= lowestLook);
}

bool OpenContainerRefuses(const Item& item) {
    // The call fills in both variables, but only the container matters for this question.
    bool sync = false;
    std::span<Item> container;
    ChestUI::GetContainerUsageInfo(sync, container);
    return ChestUI::IsBlockedFromTransferIntoChest(item, container);
}

int ShopAction(const Item& offer, const Item& item) {
    const bool empty = item.type == ItemID::None;
    // Buying needs an empty cursor, or the same type with room left and goods in stock. Carrying
    // 10 of a type with maxStack 99 gives Buy; carrying 99 falls through to the sale rule, which
    // refuses because the shop slot is not empty.
    if ((empty && offer.type > ItemID::None) ||
        (item.type == offer.type && !empty && item.stack < item.maxStack && offer.stack > 0)) {
        return MoveAction::Buy;
    }
    return If(offer.type == ItemID::None && item.type > ItemID::None && !item.IsACoin(), MoveAction::Sell);
}

int ActionByContext(std::span<Item> inv, int context, int slot, const Item& item, bool backwardCheck) {
    const bool empty = item.type == ItemID::None;
    // Equipment slots hold one item, so a stack cannot be swapped back into one.
    const bool single = !backwardCheck || item.stack <= 1 || item.type == Main::mouseItem().type;
    // AccCheck answers true for a clash, hence the negation. The caller chooses which worn items
    // to compare: the player's armour for worn and vanity slots, the doll's own array for a
    // display doll.
    const auto isNewAccessory = [&](std::span<const Item> worn) {
        return item.accessory && !AccCheck(worn, item, slot);
    };

    switch (context) {
    case Context::InventoryItem:
    case Context::ChestItem:
    case Context::TrashItem:
        return MoveAction::Plain;
    case Context::InventoryCoin:
        return If(empty || item.IsACoin(), MoveAction::Plain);
    case Context::InventoryAmmo:
        return If(item.FitsAmmoSlot(), MoveAction::Plain);
    case Context::BankItem:
    case Context::VoidItem:
        return If(!OpenContainerRefuses(item), MoveAction::Plain);
    case Context::PrefixItem:
        return If(empty || CanBeReforged(item), MoveAction::Plain);
    case Context::GuideItem:
        return If(empty || item.material, MoveAction::Plain);
    case Context::EquipArmor:
        return If(single && (empty || FitsArmorSlot(item, slot, 0)), MoveAction::Equip);
    case Context::EquipArmorVanity:
        // Vanity slots follow the armour pieces at a fixed offset, so slot kVanityOffset becomes
        // piece 0, the head.
        return If(single && (empty || FitsArmorSlot(item, slot - kVanityOffset, 0)), MoveAction::Equip);
    case Context::DisplayDollArmor:
        return If(single && (empty || FitsArmorSlot(item, slot, 1)), MoveAction::Equip);
    case Context::HatRackHat:
        return If(single && (empty || item.headSlot > 0), MoveAction::Equip);
    case Context::EquipAccessory:
        return If(empty || isNewAccessory(Main::LocalPlayer().armor), MoveAction::Equip);
    case Context::EquipAccessoryVanity:
        return If(empty || (isNewAccessory(Main::LocalPlayer().armor) && item.FitsAccessoryVanitySlot()),
                  MoveAction::Equip);
    case Context::DisplayDollAccessory:
        return If(empty || isNewAccessory(inv), MoveAction::Equip);
    case Context::EquipDye:
        // The extra accessory slot takes a dye only in expert mode, but an empty cursor passes in
        // any mode, so a dye already there can still be taken out.
        return If(single && (empty || (item.dye > 0 && (slot != kExtraAccessorySlot || Main::expertMode()))),
                  MoveAction::Dye);
    case Context::DisplayDollDye:
    case Context::HatRackDye:
    case Context::EquipMiscDye:
        return If(single && (empty || item.dye > 0), MoveAction::Dye);
    case Context::ShopItem:
        return ShopAction(At(inv, slot), item);
    case Context::EquipGrapple:
        return If(empty || IsGrapplingHook(item), MoveAction::Equip);
    case Context::EquipMount:
        return If(empty || IsRiddenMount(item), MoveAction::Equip);
    case Context::EquipMinecart:
        return If(empty || IsMinecart(item), MoveAction::Equip);
    case Context::EquipPet:
        // Light pets are turned away here because they have the EquipLight slot to themselves.
        return If(empty || (IsVanityPet(item) && !IsLightPet(item)), MoveAction::Equip);
    case Context::EquipLight:
        return If(empty || IsLightPet(item), MoveAction::Equip);
    case Context::CreativeInfinite:
        // An infinite slot only gives: the cursor must be empty and the slot must hold something
        // to copy.
        return If(empty && At(inv, slot).type > ItemID::None, MoveAction::Duplicate);
    default:
        return MoveAction::Refused;
    }
}

} // namespace

int PickItemMovementAction(std::span<Item> inv, int context, int slot, const Item& checkItem, bool backwardCheck) {
    if (context == Context::CreativeSacrifice) {
        return MoveAction::Plain;
    }

    // The addresses are compared, not the contents, so an equal copy of the cursor item is judged
    // by the slot's own rule alone, without the drag checks.
    const bool dragged =
        &checkItem == &Main::mouseItem() && !checkItem.IsAir() && !Main::mouseItemSource().empty() && IsDragging();
    // The trash skips the backward check, so its present content does not matter; only goods
    // dragged from a shop are refused.
    if (dragged && context == Context::TrashItem) {
        return If(Main::mouseItemSourceContext() != Context::ShopItem, MoveAction::Plain);
    }
    if (dragged && !DragWorksBackwards(inv, context, slot)) {
        return MoveAction::Refused;
    }
    return ActionByContext(inv, context, slot, checkItem, backwardCheck);
}

} // namespace sod::ItemSlot
