// Splitting stacks, opening bags and changing an item's form.
#include "base/utils/AnyOf.h"
#include "content/ids/SoundKinds.h"
#include "interface/itemslot/SlotRules.h"

#include "content/ids/ItemSets.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/ItemCreationContext.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/inventory/GrabBags.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "render/scene/SceneState.h"

namespace sod::ItemSlot {
namespace {

// Each pair reads from current form to next form, and TryItemSwap stops at the first match, so a
// form should stand on the left only once. The Shellphone forms make a ring of four: Shellphone,
// Ocean, Hell, Spawn and back to Shellphone. ShellphoneDummy leads into that ring, but no pair
// leads back to it.
constexpr std::pair<int, int> kNextForms[] = {
    {ItemID::VoidLens, ItemID::ClosedVoidBag},
    {ItemID::ClosedVoidBag, ItemID::VoidLens},
    {ItemID::EncumberingStone, ItemID::UncumberingStone},
    {ItemID::UncumberingStone, ItemID::EncumberingStone},
    {ItemID::DontHurtCrittersBook, ItemID::DontHurtCrittersBookInactive},
    {ItemID::DontHurtCrittersBookInactive, ItemID::DontHurtCrittersBook},
    {ItemID::DontHurtNatureBook, ItemID::DontHurtNatureBookInactive},
    {ItemID::DontHurtNatureBookInactive, ItemID::DontHurtNatureBook},
    {ItemID::DontHurtComboBook, ItemID::DontHurtComboBookInactive},
    {ItemID::DontHurtComboBookInactive, ItemID::DontHurtComboBook},
    {ItemID::CapricornLegs, ItemID::CapricornTail},
    {ItemID::CapricornTail, ItemID::CapricornLegs},
    {ItemID::Shellphone, ItemID::ShellphoneOcean},
    {ItemID::ShellphoneOcean, ItemID::ShellphoneHell},
    {ItemID::ShellphoneHell, ItemID::ShellphoneSpawn},
    {ItemID::ShellphoneSpawn, ItemID::Shellphone},
    {ItemID::ShellphoneDummy, ItemID::Shellphone},
};

bool IsRubblemaker(int type) {
    return IsAnyOf(type, {ItemID::RubblemakerSmall, ItemID::RubblemakerMedium, ItemID::RubblemakerLarge});
}

/// Keeps the same press from going on to split the stack.
void FinishPress() {
    // TakeWhileHeld gives up while stackSplit is above 1, and freshPress in RightClick needs the
    // release flag, so these two lines block both ways on. The recipes are searched again because
    // the inventory has just changed.
    Main::stackSplit() = 30;
    Main::mouseRightRelease() = false;
    Recipe::FindRecipes();
}

// Locked is kept apart from NotAContainer because TryOpenContainer reports a locked box as a
// handled click, yet leaves its stack alone.
enum class Opening { NotAContainer, Locked, Opened };

Opening Open(int type, Player& player) {
    // Both sets are tested before the switch, so a type found in either of them never reaches the
    // cases below.
    if (ItemID::Sets::BossBag[type]) {
        player.OpenBossBag(type);
        return Opening::Opened;
    }
    if (ItemID::Sets::IsFishingCrate[type]) {
        player.OpenFishingCrate(type);
        return Opening::Opened;
    }

    switch (type) {
    case ItemID::BluePresent:
    case ItemID::GreenPresent:
    case ItemID::YellowPresent:
        OpenLegacyPresent(player, type);
        break;
    case ItemID::GoodieBag:
        OpenGoodieBag(player, type);
        break;
    case ItemID::Present:
        OpenPresent(player, type);
        break;
    case ItemID::HerbBag:
        OpenHerbBag(player, type);
        break;
    case ItemID::CanOfWorms:
        OpenCanofWorms(player, type);
        break;
    case ItemID::Oyster:
        OpenOyster(player, type);
        break;
    case ItemID::LockBox:
        // A missing key ends the attempt here, before OpenLockBox runs and before the caller takes
        // a box off the stack.
        if (!player.ConsumeItem(ItemID::GoldenKey, false, true)) {
            return Opening::Locked;
        }
        OpenLockBox(player, type);
        break;
    case ItemID::ObsidianLockbox:
        // Unlike the golden key, the shadow key is only looked for at this point.
        if (!player.HasItemInInventoryOrOpenVoidBag(ItemID::ShadowKey)) {
            return Opening::Locked;
        }
        OpenShadowLockbox(player, type);
        break;
    default:
        return Opening::NotAContainer;
    }
    return Opening::Opened;
}

// An empty cursor takes from any filled slot; otherwise the carried stack is the destination that
// must accept the item.
bool CursorCanTakeOne(const Item& item) {
    const Item& carried = Main::mouseItem();
    return !item.IsAir() && (carried.IsAir() || CanStackOnto(carried, item));
}

bool TakeWhileHeld(std::span<Item> inv, int context, int slot) {
    const Item& item = At(inv, slot);
    // A lone unstackable item is left to the SwapEquip branch of RightClick. Without this test,
    // keeping the button down after that press would pull the item onto the cursor.
    const bool equipsInstead =
        (context == Context::InventoryItem || IsContainer(context)) && item.maxStack <= 1 && item.stack < 2;
    if (Main::stackSplit() > 1 || !Main::mouseRight() || equipsInstead) {
        return false;
    }

    bool took = false;
    // The test is repeated each round because TakeOne changes both the slot and the cursor, and
    // item is a reference that sees the change. With a stack of 2 and splitsInFrame at 5, the slot
    // is empty after two rounds and the loop ends.
    for (int step = 0; step < Main::splitsInFrame && CursorCanTakeOne(item); step++) {
        TakeOne(inv, context, slot);
        RefreshStackSplitCooldown();
        took = true;
    }
    return took;
}

} // namespace

bool RightClick(std::span<Item> inv, int context, int slot) {
    Player& player = Main::LocalPlayer();
    Item& item = At(inv, slot);
    // Cleared before the animation check, so even a click that is turned away below removes the
    // new-item mark.
    item.newAndShiny = false;
    if (player.itemAnimation > 0 && !Main::gamePaused) {
        return false;
    }

    // The flags are read anew at each call. Once AfterItemSwap has run FinishPress, later calls in
    // this same click give false, which keeps a changed item from being opened or equipped at
    // once.
    const auto freshPress = [] { return Main::mouseRight() && Main::mouseRightRelease(); };
    bool changedForm = false;
    if (context == Context::InventoryItem) {
        changedForm = Main::mouseRightRelease() && TryItemSwap(item);
        // The result is returned even when nothing was opened, so a fresh press on an openable bag
        // never goes on to equipping or splitting.
        if (ItemID::Sets::OpenableBag[item.type] && freshPress()) {
            return TryOpenContainer(item, player);
        }
    }

    // Shop slots are handled before the fresh-press test and always count as handled.
    if (context == Context::ShopItem) {
        HandleShopSlot(inv, slot, true, false);
        return true;
    }
    if (freshPress()) {
        if ((context == Context::InventoryItem || IsContainer(context)) && item.maxStack == 1) {
            return SwapEquip(inv, context, slot);
        }
        if (context == Context::EquipArmorVanity || context == Context::EquipAccessoryVanity) {
            return SwapVanityEquip(inv, context, slot, player);
        }
        if (IsDyeSlot(context)) {
            return TryPickupDyeToCursor(context, inv, slot, player);
        }
    }
    // After a form change stackSplit is 30, so TakeWhileHeld returns false and changedForm is what
    // reports the click as handled.
    return TakeWhileHeld(inv, context, slot) || changedForm;
}

bool RightClick(Item& inv, int context) {
    return RightClick({&inv, 1}, context, 0);
}

bool TryItemSwap(Item& item) {
    // A rubblemaker keeps its type here and toggles its menu instead, so neither AfterItemSwap nor
    // its sound follows.
    if (IsRubblemaker(item.type)) {
        GUIInstance& gui = *GUIInstance::Active;
        gui.GUIRubbleMaker->PlayerMenuDisplayToggle();
        gui.GUIControllerMappings->EquipmentEquip->DisableUnitlClear = true;
        return true;
    }

    for (const auto& [form, nextForm] : kNextForms) {
        if (item.type == form) {
            item.ChangeItemType(nextForm);
            AfterItemSwap(form, nextForm);
            // Leaving at once matters because item.type has already changed. Going on through the
            // table would carry a Shellphone through Ocean, Hell and Spawn and back to where it
            // began.
            return true;
        }
    }
    return false;
}

void AfterItemSwap(int /*oldType*/, int newType) {
    // The sound depends only on the form reached: ShellphoneHell plays Unlock, while ClosedVoidBag
    // plays Grab.
    const bool clicks = IsRubblemaker(newType) ||
                        IsAnyOf(newType, {ItemID::EncumberingStone, ItemID::UncumberingStone, ItemID::Shellphone,
                                          ItemID::ShellphoneSpawn, ItemID::ShellphoneOcean, ItemID::ShellphoneHell});
    SoundEngine::PlaySound(clicks ? SoundID::Unlock : SoundID::Grab);
    XNAUIInputLayer::Instance->ResetTimeWithoutCursor();
    FinishPress();
}

bool TryOpenContainer(Item& item, Player& player) {
    const Opening opening = Open(item.type, player);
    if (opening == Opening::Opened) {
        // One container is used up per opening, and only after its contents were given out. A
        // stack of 3 becomes 2; a stack of 1 reaches 0 and the slot is reset to an empty item.
        if (--item.stack <= 0) {
            item = {};
        }
        SoundEngine::PlaySound(SoundID::Grab);
        FinishPress();
    }
    return opening != Opening::NotAContainer;
}

bool TryPickupDyeToCursor(int context, std::span<Item> inv, int slot, Player& /*player*/) {
    Item& dye = At(inv, slot);
    Item& carried = Main::mouseItem();
    if (!CursorCanTakeOne(dye)) {
        return false;
    }

    // The whole stack moves here, not one piece as in PickupItemIntoMouse. An empty cursor takes
    // the item over and leaves a blank one in the slot; otherwise the dye is merged into the
    // carried stack.
    if (carried.IsAir()) {
        carried = std::exchange(dye, {});
    } else {
        MoveStack(dye, carried);
    }
    SoundEngine::PlaySound(SoundID::Grab);
    SyncSlot(context, slot);
    return true;
}

// Moves one piece without checking that the cursor can take it, so callers must test
// CursorCanTakeOne first, as TakeOne does.
void PickupItemIntoMouse(std::span<Item> inv, int context, int slot, Player& /*player*/) {
    GUIInstance& gui = *GUIInstance::Active;
    Item& item = At(inv, slot);
    Item& carried = Main::mouseItem();
    if (carried.IsAir()) {
        carried = item;
        if (context == Context::CreativeInfinite) {
            carried.SetDefaults(item.type);
            carried.OnCreated(JourneyDuplicationItemCreationContext());
        }
        // The copy starts at 0 because the shared increment below adds the piece. Taking from a
        // stack of 5 with an empty cursor leaves 1 carried and 4 in the slot.
        carried.stack = 0;
        // The favourite mark travels only with the last piece. This must be read before the slot's
        // stack is lowered below.
        carried.favorited = item.favorited && item.stack == 1;
        Announce(item, context, Context::MouseItem);
        BeginDrag();
    }

    carried.stack++;
    // An infinite slot is never lowered: the context test comes first and skips the decrement.
    if (context != Context::CreativeInfinite && --item.stack <= 0) {
        item = {};
    }
    if (IsInventory(context)) {
        gui.GUIInventorySplitStack->RightClickSplit();
    } else if (context == Context::ChestItem) {
        gui.GUIChestSplitStack->RightClickSplit();
    }

    // The array of an earlier pick-up has nothing to do with this context.
    ClearMouseItemSource();
    Main::mouseItemSourceContext() = context;
    Recipe::FindRecipes();
    SyncSlot(context, slot);
}

// Does nothing, not even the sound, when the cursor cannot take the item, so it may be called
// without a check beforehand.
void TakeOne(std::span<Item> inv, int context, int slot) {
    if (CursorCanTakeOne(At(inv, slot))) {
        PickupItemIntoMouse(inv, context, slot, Main::LocalPlayer());
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

} // namespace sod::ItemSlot
