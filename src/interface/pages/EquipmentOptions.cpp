// The buttons that act on the selected equipment slot, and which items fit which slot.
#include "content/ids/MessageID.h"
#include "content/ids/MountSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/state/NetMessage.h"
#include "game/state/TypeProperties.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/navigation/pages/GUIControllerEquipment.h"
#include "interface/pages/EquipmentSlots.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {
namespace {

using namespace Page;
using namespace EquipmentSlots;
namespace Context = ItemSlot::Context;

// Picks the frame for an empty slot. Armour slots 0, 1 and 2 give 0, 6 and 12, and the vanity
// slots 10, 11 and 12 give 3, 9 and 15. The quick slots have a table of five, where at() throws
// for a slot beyond it.
int EmptyIcon(Kind kind, int slot) {
    constexpr std::array kQuickSlotFrames{10, 17, 7, 13, 4};
    switch (kind) {
    case Kind::Armour:
        return 6 * slot;
    case Kind::ArmourVanity:
        return 3 + 6 * (slot - kFirstVanity);
    case Kind::Accessory:
        return 11;
    case Kind::AccessoryVanity:
        return 2;
    case Kind::QuickSlot:
        return kQuickSlotFrames.at(slot);
    default:
        return 1;
    }
}

// While this holds, the selected slot is not what the pad is on, so unequipping is disabled and
// the hide button is not drawn.
bool InInfoToggles() {
    return PadConnected() && Navigators().Equipment()->inAccessories;
}

// Pieces count 0 for head, 1 for body and 2 for legs. Other numbers match nothing, so callers may
// pass a slot without checking its range.
bool IsArmourPiece(const Item& item, int piece) {
    return (piece == 0 && item.headSlot >= 0) || (piece == 1 && item.bodySlot >= 0) ||
           (piece == 2 && item.legSlot >= 0);
}

// The button belongs to the shared layout and keeps its icons between draws, so they have to be
// set before each draw.
void UseIcons(const Texture_Layout& plain, const Texture_Layout& hovered) {
    TransactionButton_Layout& button = Equipment_Layout::Instance().HideShowButton;
    button.IconTexture.Copy(plain);
    button.IconTextureHighlight.Copy(hovered);
}

} // namespace

void GUIEquipment::DrawUnequipButton() {
    if (PadActive() && Icons().PagePopupDisplayed()) {
        return;
    }

    TransactionButton_Layout& button = Equipment_Layout::Instance().UnequipButton;
    Player& player = Main::LocalPlayer();
    // Held by reference, because unequipping writes back into the slot through it.
    Item& item = GetSelectedItem();
    const std::string label = Language::GetTextValue("Mobile.Unequip");
    const bool padFocus = PadActive() && HasFocus();
    button.DrawControlsIconOnFocus = false;
    // An empty slot still shows the button, disabled and with the slot's own picture. The result
    // of the draw is ignored, so GetItem is not reached without an item.
    if (!IsNonEmpty(item)) {
        GUITransactionButton::DrawWithBanner(ActionSource::InterfaceRight, Mappings().EquipmentUnequip, button,
                                             IconSheet(), IconFrame(EmptyIcon(itemType, itemPieceSelected)), label,
                                             true, UnequipButtonScale, std::nullopt, false, padFocus);
        return;
    }

    const bool disabled = !player.CanStoreItem(Main::myPlayer(), item) || InInfoToggles();
    if (GUITransactionButton::DrawWithBanner(ActionSource::InterfaceRight, Mappings().EquipmentUnequip, button, &item,
                                             label, disabled, UnequipButtonScale, false,
                                             padFocus) == InputState::Clicked) {
        item.position = player.Center();
        // What GetItem returns goes back into the slot, so anything the inventory did not take
        // stays worn.
        item = player.GetItem(Main::myPlayer(), item, GetItemSettings::InventoryEntityToPlayerInventorySettings);
    }
}

/// Disabled without an item. True when it is clicked.
bool GUIEquipment::DrawOptionButton(const char* labelKey, const Item* item) {
    TransactionButton_Layout& button = Equipment_Layout::Instance().HideShowButton;
    button.DrawControlsIconOnFocus = false;
    return GUITransactionButton::DrawWithBanner(ActionSource::InterfaceRight, Mappings().ShowHideItem, button, item,
                                                Language::GetTextValue(labelKey), item == nullptr, HideShowButtonScale,
                                                false, PadActive() && HasFocus()) == InputState::Clicked;
}

// Chooses between three uses of one button: showing or hiding an accessory or pet, switching the
// minecart's boost, or standing disabled. The branches return unless a click changed something, so
// the sound and the network message at the end follow only a real change.
void GUIEquipment::DrawHideShowButton() {
    if (InInfoToggles()) {
        return;
    }

    const HideShowIcons& icons = Equipment_Layout::Instance().HideShowIcons;
    Player& player = Main::LocalPlayer();
    const int slot = itemPieceSelected;
    UseIcons(icons.Normal, icons.NormalHighlight);

    // Of the quick slots only 0 and 1, the pet and the light pet, can be hidden. Slot 2, the
    // minecart, goes on to the next branch.
    if (itemType == Kind::Accessory || (itemType == Kind::QuickSlot && slot <= kLightPet)) {
        const bool hidden = itemType == Kind::Accessory ? player.hideVisibleAccessory[slot] : player.hideMisc[slot];
        if (!hidden) {
            UseIcons(icons.Active, icons.ActiveHighlight);
        }
        // The label names what a click will do, not the present state, so a hidden item offers
        // Show.
        if (!DrawOptionButton(hidden ? "Mobile.Show" : "Mobile.Hide", &GetSelectedItem())) {
            return;
        }
        if (itemType == Kind::Accessory) {
            player.hideVisibleAccessory[slot] = !hidden;
        } else {
            // Pets are switched through the player's own toggles, whereas an accessory's flag is
            // simply written.
            slot == kPet ? player.TogglePet() : player.ToggleLight();
        }
    } else if (itemType == Kind::QuickSlot && slot == kMinecart && player.unlockedSuperCart) {
        const bool boosted = player.enabledSuperCart;
        UseIcons(boosted ? icons.MinecartNormal : icons.MinecartActive,
                 boosted ? icons.MinecartNormalHighlight : icons.MinecartActiveHighlight);
        if (!DrawOptionButton(boosted ? "Mobile.SuperCartBoostDisable" : "Mobile.SuperCartBoost", &GetSelectedItem())) {
            return;
        }
        player.enabledSuperCart = !boosted;
    } else {
        // Without an item the button is disabled, so the result is dropped and nothing is sent.
        DrawOptionButton("Mobile.Show", nullptr);
        return;
    }

    Tick();
    // The flags belong to the player's synced state, so a client has to tell the server about the
    // change.
    if (Main::NetClient()) {
        NetMessage::SendData(MessageID::SyncPlayer, -1, -1, {}, Main::myPlayer());
    }
}

// True if the item fits some equipment slot, dyes not included. The buff type must be above 0
// before it is used to look up the pet tables.
bool GUIEquipment::CanBeEquiped(const Item& item) {
    return item.headSlot >= 0 || item.bodySlot >= 0 || item.legSlot >= 0 || item.accessory ||
           Main::projHook[item.shoot] || item.mountType != -1 ||
           (item.buffType > 0 && (Main::vanityPet[item.buffType] || Main::lightPet[item.buffType]));
}

bool GUIEquipment::CanBeStored(const Item& item) {
    return CanBeEquiped(item) || item.dye > 0;
}

// Only accessories are checked for a slot. Armour, hooks, mounts and pets pass even when their
// slot is taken.
bool GUIEquipment::HasRoomFor(const Item& item) {
    return IsNonEmpty(item) && (item.accessory ? CanBeEquipedAccessory(item) >= 0 : CanBeEquiped(item));
}

// The meaning of slot depends on the context. For vanity armour it counts from kFirstVanity, so
// slot 11 is piece 1, the body.
bool GUIEquipment::CanBeStored(int context, const Item& item, int slot) {
    const auto isNewAccessory = [&] {
        // AccCheck reports a clash with what is already worn, so the item passes only when there
        // is none for this slot.
        return item.accessory && !ItemSlot::AccCheck(Main::LocalPlayer().armor, item, slot);
    };
    switch (context) {
    case Context::EquipArmor:
        return IsArmourPiece(item, slot);
    case Context::EquipArmorVanity:
        return IsArmourPiece(item, slot - kFirstVanity);
    case Context::EquipAccessory:
        return isNewAccessory();
    case Context::EquipAccessoryVanity:
        return item.FitsAccessoryVanitySlot() && isNewAccessory();
    case Context::EquipDye:
        // A dye slot holds a single dye, so a stack of two is refused.
        return item.dye > 0 && item.stack == 1;
    case Context::EquipGrapple:
        return item.mountType == -1 && Main::projHook[item.shoot];
    case Context::EquipMount:
        // Carts are mounts too, and the Cart set alone decides which of the two slots takes them.
        return item.mountType != -1 && !MountID::Sets::Cart[item.mountType];
    case Context::EquipMinecart:
        return item.mountType != -1 && MountID::Sets::Cart[item.mountType];
    case Context::EquipPet:
        // An item whose buff is in both pet tables belongs to the light slot only.
        return item.buffType > 0 && Main::vanityPet[item.buffType] && !Main::lightPet[item.buffType];
    case Context::EquipLight:
        return item.buffType > 0 && Main::lightPet[item.buffType];
    default:
        return false;
    }
}

// Finds the armour index where an accessory would go, or -1. Later steps override earlier ones: a
// free slot, then worn wings, then the same item. Without extra slots the range is 3 to 7.
int GUIEquipment::CanBeEquipedAccessory(const Item& item) {
    const Player& player = Main::LocalPlayer();
    const int limit = kFirstAccessory + kBasicAccessories + player.extraAccessorySlotsUse;
    const int unlockedEnd = kFirstAccessory + kBasicAccessories + player.extraAccessorySlots;

    int target = kFirstAccessory;
    // Runs downwards so that the lowest free slot wins. If none is free, the target stays at the
    // first accessory slot, whose item would be replaced.
    for (int slot = limit - 1; slot >= kFirstAccessory; slot--) {
        target = player.armor[slot].IsAir() ? slot : target;
    }
    for (int slot = 0; slot < kFirstVanity; slot++) {
        // New wings take the place of worn ones, so that two pairs are not worn together.
        target = item.wingSlot >= 1 && player.armor[slot].wingSlot >= 1 ? slot : target;
    }
    // Brings the target back among the unlocked slots: without extra slots, 8 becomes 3, and a
    // target below 3 becomes 7.
    target = target >= unlockedEnd ? kFirstAccessory : target < kFirstAccessory ? unlockedEnd - 1 : target;
    // The search covers the vanity slots too. With a limit of 8, the same item in slot 4 gives 4,
    // but in slot 13 it gives -1, so a second copy is refused.
    for (int slot = 0; slot < player.armor.Length(); slot++) {
        target = item.IsTheSameAs(player.armor[slot]) ? slot : target;
    }
    return target < limit ? target : -1;
}

} // namespace sod
