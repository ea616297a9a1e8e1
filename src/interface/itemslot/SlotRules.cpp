/*
 * Answers the questions that slot code asks about items, keys and containers, and carries out the
 * small shared steps around a move: glows, drag state, announcements and messages to the server.
 * Most of it reads the local player, the active interface or the current user's settings, so those
 * must exist before a call. Glows are lit by `SetGlow` and burn down in `UpdateInterface`, which
 * has to run regularly for them to end. After a slot changes, `SyncSlot` or `UpdateChestOnServer`
 * passes the change on, depending on the context.
 */
#include "interface/itemslot/SlotRules.h"

#include "content/ids/MessageID.h"
#include "content/ids/MountSets.h"
#include "engine/input/KeyCode.h"
#include "framework/services/NetMode.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Chest.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemTransfers.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/OpenContainer.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TypeProperties.h"
#include "game/state/messages/Containers.h"
#include "game/world/tileentities/TileEntity.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"

namespace sod::ItemSlot {
namespace {

// The right key counts without a cursor, but the left one needs the interface cursor to be
// present. Neither counts during a drag or outside keyboard mode.
bool ModifierInUse(KeyCode left, KeyCode right) {
    if (!KeyboardMode() || IsDragging()) {
        return false;
    }
    return (XNAUIInputLayer::Instance->GetUICursor() != nullptr && KeyboardInput::GetKey(left)) ||
           KeyboardInput::GetKey(right);
}

void FadeGlows(std::span<SlotGlow> glows, bool putOut) {
    for (SlotGlow& glow : glows) {
        // Dark slots are skipped. The countdown comes before the test, so a glow with time 1 ends
        // in this call, and `putOut` ends a burning one whatever time it has left.
        if (glow.time > 0 && (--glow.time == 0 || putOut)) {
            glow = {};
        }
    }
}

} // namespace

// These options are returned by reference, so assigning to one changes the current user's setting.
bool& Options::DisableLeftShiftTrashCan() {
    return LocalUserGameState::Current().DisableLeftShiftTrashCan;
}

bool& Options::HighlightNewItems() {
    return LocalUserGameState::Current().HighlightNewItems;
}

bool& Options::DisableQuickTrash() {
    return LocalUserGameState::Current().DisableQuickTrash;
}

bool AltInUse() {
    return ModifierInUse(KeyCode::LeftAlt, KeyCode::RightAlt);
}

bool ShiftInUse() {
    return ModifierInUse(KeyCode::LeftShift, KeyCode::RightShift);
}

bool ControlInUse() {
    return ModifierInUse(KeyCode::LeftControl, KeyCode::RightControl);
}

bool NotUsingGamepad() {
    return !PlayerInput::UsingGamepad();
}

// The user's setting has no effect while the Steam Deck mode is on.
bool DisableTrashing() {
    return Options::DisableLeftShiftTrashCan() && !PlayerInput::UseSteamDeckIfPossible;
}

// A negative hue puts out a chest slot's glow. For the player's own slots it is stored like any
// other hue and burns for the full time.
void SetGlow(int index, float hue, bool chest) {
    if (chest && hue < 0) {
        inventoryGlowChest[index] = {};
    } else {
        (chest ? inventoryGlowChest : inventoryGlow)[index] = {hue, SlotGlow::kTicks};
    }
}

void UpdateInterface() {
    // Without an open inventory and someone to talk to there is no shop, so the special currency
    // is dropped.
    if (!Main::playerInventory() || Main::LocalPlayer().talkNPC == -1) {
        _customCurrencyForSavings = -1;
    }
    FadeGlows(inventoryGlow, false);
    // The exchange makes a request to clear the chest's glows last for one update only.
    FadeGlows(inventoryGlowChest, std::exchange(forceClearGlowsOnChest, false));
}

// The first step waits 30 ticks and later ones the current `stackDelay`, as a held key pauses
// before it repeats.
void RefreshStackSplitCooldown() {
    Main::stackSplit() = Main::stackSplit() == 0 ? 30 : Main::stackDelay();
}

Item& At(std::span<Item> inv, int slot) {
    return inv[CheckIndex(slot, static_cast<int>(inv.size()))];
}

bool IsGrapplingHook(const Item& item) {
    return Main::projHook[item.shoot];
}

bool IsMinecart(const Item& item) {
    // The test for -1 has to come first, since that value means no mount and cannot be an index.
    return item.mountType != -1 && MountID::Sets::Cart[item.mountType];
}

bool IsRiddenMount(const Item& item) {
    // `IsMinecart` is also false for items without a mount, so -1 has to be ruled out here again.
    return item.mountType != -1 && !IsMinecart(item);
}

bool IsLightPet(const Item& item) {
    return item.buffType > 0 && Main::lightPet[item.buffType];
}

bool IsVanityPet(const Item& item) {
    return item.buffType > 0 && Main::vanityPet[item.buffType];
}

bool IsArmor(const Item& item) {
    // Slot number 0 is valid, so an item that is not armour has a negative number in all three.
    return item.headSlot >= 0 || item.bodySlot >= 0 || item.legSlot >= 0;
}

bool CanBeReforged(const Item& item) {
    constexpr int kOnlyAsk = -3;
    // Asked of a clone, so that the item itself cannot be altered by the question.
    return item.Clone().Prefix(kOnlyAsk);
}

bool InventoryCanTake(const Item& item) {
    return Main::LocalPlayer().ItemSpace(item).CanTakeItemToPersonalInventory();
}

bool OpenContainerCanTake(Item& item, int context) {
    return Main::LocalPlayer().chest != ContainerID::None && ChestUI::TryPlacingInChest(item, true, context);
}

TileEntity* UsedTileEntity() {
    const auto& anchor = Main::LocalPlayer().tileEntityAnchor;
    return anchor.IsInValidUseTileEntity() ? anchor.GetTileEntity() : nullptr;
}

bool KeyboardMode() {
    return GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
}

bool IsDragging() {
    const GUIMouseItem& carried = *GUIInstance::Active->GUIMouseItem;
    return carried.HoldingItem() && carried.mouseItemHoldDrag;
}

void BeginDrag() {
    // The drag is told whether it starts without the virtual controller being active.
    GUIInstance& gui = *GUIInstance::Active;
    gui.GUIMouseItem->BeginDrag(!gui.GUIVirtualInputController->ControllerActive);
}

void ClearMouseItemSource() {
    Main::mouseItemSource() = {};
    Main::mouseItemSourceIndex() = -1;
    Main::mouseItemSourceContext() = -1;
}

void Announce(const Item& item, int fromContext, int toContext, int amount) {
    // An amount of 0 stands for the whole stack, so a partial move has to give its own count.
    AnnounceTransfer({item.type, amount != 0 ? amount : item.stack, fromContext, toContext});
}

void SyncSlot(int context, int slot) {
    if (!Main::NetClient()) {
        return;
    }

    const Player& player = Main::LocalPlayer();
    // The last value tells the dye slots from the item slots, as both use the same slot numbers.
    const auto syncFurniture = [&](int message) {
        NetMessage::SendData(message, -1, -1, {}, Main::myPlayer(), player.tileEntityAnchor.interactEntityID, slot,
                             IsDyeSlot(context) ? 1 : 0);
    };
    // Only chest numbers from 0 up are sent; a negative one does not stand for a chest in the
    // world.
    if (context == Context::ChestItem && player.chest >= 0) {
        // The doll's contexts are tested as a range, so their values must stay next to each other,
        // with armour first and dye last.
        Send(NetMessage::ChestItem{.chest = player.chest, .slot = slot});
    } else if (context >= Context::DisplayDollArmor && context <= Context::DisplayDollDye) {
        syncFurniture(MessageID::TEDisplayDollItemSync);
    } else if (context == Context::HatRackHat || context == Context::HatRackDye) {
        syncFurniture(MessageID::TEHatRackItemSync);
    }
}

void UpdateChestOnServer(int context, int slot) {
    // The slot is checked first, so callers may pass one outside the chest and nothing is sent.
    if (context == Context::ChestItem && slot >= 0 && slot < Chest::maxItems) {
        SyncOpenChestSlot(Main::LocalPlayer(), slot);
    }
}

} // namespace sod::ItemSlot
