// Letting go of items: the one on the cursor, the selected one, and those lost on death.

#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/localization/Language.h"
#include "framework/input/Mouse.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/ItemPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/Slots.h"
#include "game/items/LucyAxeMessage.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/inventory/CursorItem.h"
#include "game/player/inventory/GrabBags.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/requests/InventoryRequests.h"
#include "game/state/requests/SlotRequests.h"
#include "game/world/tileentities/OutfitStand.h"

namespace sod {
namespace {

namespace Context = ItemSlot::Context;

/// Ticks before a dropped item can be picked up again.
constexpr int kDropGrabDelay = 100;
constexpr int kThrowAnimationTime = 10;
constexpr int kNobody = 255;
// Projectiles that last only while their item is held.
constexpr int kBobberStyle = 61;
constexpr int kKiteStyle = 160;

/// Puts the item into the world at the player and returns its slot.
int PlaceInWorld(const Player& player, const Item& item) {
    return Item::NewItem(player.GetItemSource_Misc(ItemSourceID::PlayerDropItemCheck), ToInt(player.position.X),
                         ToInt(player.position.Y), player.width, player.height, item.type, item.stack, false,
                         item.prefix, true);
}

/// As above, but the world gets this very item, with all that play has changed about it.
int MoveIntoWorld(const Player& player, Item& item) {
    const int slot = PlaceInWorld(player, item);
    Item& dropped = Main::item[slot];
    item.position = dropped.position;
    item.whoAmI = dropped.whoAmI;
    item.active = true;
    item.timeSinceItemSpawned = dropped.timeSinceItemSpawned;
    dropped = std::exchange(item, {});
    return slot;
}

void SyncDroppedItem(int slot) {
    if (Main::NetClient()) {
        NetMessage::SendItem(slot);
    }
}

void TossForward(const Player& player, int slot) {
    Item& dropped = Main::item[slot];
    dropped.velocity = {player.velocity.X + 4 * player.direction, -2};
    dropped.favorited = false;
    dropped.newAndShiny = false;
    SyncDroppedItem(slot);
}

void StartThrowAnimation(Player& player) {
    player.itemAnimation = kThrowAnimationTime;
    player.itemAnimationMax = kThrowAnimationTime;
    player.JustDroppedAnItem = true;
    player.DropSelectedItem_InterruptActionsThatUseAnimations();
}

void ReturnReforgeItem(Player& player) {
    Item item = std::exchange(Main::reforgeItem(), {});
    item.position = player.Center();
    const Item rest = player.GetItem(player.whoAmI, item, GetItemSettings::GetItemInDropItemCheck);
    if (rest.stack > 0 && GUI::IsSettingsOpen()) {
        Main::reforgeItem() = rest;
    } else if (rest.stack > 0) {
        const int slot = PlaceInWorld(player, rest);
        Main::item[slot].newAndShiny = false;
        AnnounceSpawnedItem(slot);
    }
}

void AimAtPointer(const Player& player) {
    const int pointerY = player.gravDir == -1 ? Main::screenHeight() - Main::mouseY() : Main::mouseY();
    Player::tileTargetX() = ToInt((Main::screenPosition().X + Main::mouseX()) / kTileSize);
    Player::tileTargetY() = ToInt((Main::screenPosition().Y + pointerY) / kTileSize);
}

void ForgetSource() {
    Main::mouseItemSource() = {};
    Main::mouseItemSourceIndex() = -1;
}

/// What does not fit is dropped in front of the player, or waits on the cursor until the settings are closed.
void StowCursorItem(Player& player, bool disableMerge) {
    const Item rest = player.GetItem(player.whoAmI, std::exchange(Main::mouseItem(), {}),
                                     GetItemSettings::GetItemInDropItemCheck, disableMerge);
    if (rest.stack > 0 && GUI::IsSettingsOpen()) {
        Main::mouseItem() = rest;
    } else if (rest.stack > 0) {
        const int slot = PlaceInWorld(player, rest);
        Main::item[slot].noGrabDelay = kDropGrabDelay;
        TossForward(player, slot);
    }
}

void ReturnToSource(Player& player, std::span<Item> slots, int index) {
    constexpr Array kStorage{Context::InventoryItem, Context::InventoryCoin, Context::InventoryAmmo,
                             Context::ChestItem,     Context::BankItem,      Context::VoidItem};
    const int context = Main::mouseItemSourceContext();
    Item& source = slots[index];
    if (context == Context::TrashItem || (kStorage.Contains(context) && !source.IsAir())) {
        Main::mouseItem().position = player.Center();
        StowCursorItem(player, false);
    } else {
        std::swap(Main::mouseItem(), source);
        ItemSlot::SyncSlot(context, index);
    }
}

void ReturnCursorItem(Player& player) {
    const std::span<Item> source = SourceOfCursorItem(player);
    const int index = Main::mouseItemSourceIndex();
    if (index >= 0 && index < std::ssize(source) && GUI::IsMouseItemHoldDrag()) {
        ReturnToSource(player, source, index);
    } else {
        Main::mouseItem().position = player.Center();
    }
    // A stack that was split or counted out on purpose stays apart.
    const Item& item = Main::mouseItem();
    StowCursorItem(player, GUI::WasStackSplit() || (item.IsACoin() && item.stack == 100));
}

void ThrowCursorItem(Player& player) {
    if (Main::mouseItem().IsAir()) {
        return;
    }
    const int slot = MoveIntoWorld(player, Main::mouseItem());
    Item& thrown = Main::item[slot];
    const bool isSplitScreen = UserManagement::LocalUsers.Count() > 1;
    if (Main::netMode == Main::kSinglePlayer && !isSplitScreen) {
        thrown.noGrabDelay = kDropGrabDelay;
    } else {
        thrown.playerIndexTheItemIsReservedFor = kNobody;
    }
    StartThrowAnimation(player);
    if (Main::NetHost() || isSplitScreen) {
        thrown.ownIgnore = Main::myPlayer();
        thrown.ownTime = kDropGrabDelay;
    }
    TossForward(player, slot);
}

void UpdateCursorItem(Player& player) {
    float& heldSeconds = Main::mouseItemTime();
    if (GUI::IsMouseItemHeld()) {
        heldSeconds = heldSeconds < 0 ? 0 : heldSeconds + 1 / 60.0f;
        return;
    }
    heldSeconds = -1;
    if (GUI::ShouldReturnMouseItem()) {
        ReturnCursorItem(player);
    } else {
        ThrowCursorItem(player);
    }
    ForgetSource();
    if (Main::mouseItem().IsAir()) {
        Main::mouseItem() = {};
        player.inventory[kCursorSlot] = {};
        Recipe::FindRecipes();
    }
}

bool IsInPack(const Player& player, std::span<const Item> source, int index) {
    return source.data() == player.inventory.data() && index >= 0 && index < kCursorSlot;
}

} // namespace

bool IsHomeOfCursorItem(const Item& slot) {
    const int index = Main::mouseItemSourceIndex();
    return !Main::mouseItem().IsAir() && index >= 0 && index < std::ssize(Main::mouseItemSource()) &&
           &slot == Main::mouseItemSource().data() + index;
}

std::span<Item> SourceOfCursorItem(Player& player) {
    Chest* container = OpenContainerOf(player);
    auto* stand = dynamic_cast<OutfitStand*>(player.tileEntityAnchor.GetTileEntity());
    const std::span<Item> atHand[] = {
        player.inventory,
        player.armor,
        player.dye,
        player.miscEquips,
        player.miscDyes,
        {&player.trashItem, 1},
        player.bank.item,
        player.bank2.item,
        player.bank3.item,
        player.bank4.item,
        container != nullptr ? std::span<Item>(container->item) : std::span<Item>(),
        stand != nullptr ? std::span<Item>(stand->_items) : std::span<Item>(),
        stand != nullptr ? std::span<Item>(stand->_dyes) : std::span<Item>(),
    };
    const std::span<Item> source = Main::mouseItemSource();
    const bool isAtHand = std::ranges::any_of(
        atHand, [&](std::span<Item> items) { return items.data() == source.data() && items.size() == source.size(); });
    return isAtHand ? source : std::span<Item>();
}

void PutCursorItemAway(Player& player) {
    Item& carried = Main::mouseItem();
    // Whoever drags things about while swinging has an older copy there.
    player.inventory[kCursorSlot] = carried;
    if (carried.IsAir()) {
        return;
    }
    const std::span<Item> source = Main::mouseItemSource();
    const int index = Main::mouseItemSourceIndex();
    if (IsInPack(player, source, index) && source[index].IsAir()) {
        std::swap(carried, source[index]);
    } else {
        carried.position = player.Center();
        carried = player.GetItem(player.whoAmI, std::exchange(carried, {}), GetItemSettings::GetItemInDropItemCheck);
    }
    player.inventory[kCursorSlot] = carried;
    ForgetSource();
    if (!carried.IsAir()) {
        GUI::CarryMouseItem();
    }
    Recipe::FindRecipes();
}

void Player::dropItemCheck() {
    noThrow = Main::playerInventory() ? Max(noThrow - 1, 0) : 0;
    if (!Main::InReforgeMenu() && Main::reforgeItem().type > ItemID::None) {
        ReturnReforgeItem(*this);
    }
    const Item& carried = Main::mouseItem();
    if (whoAmI == Main::myPlayer()) {
        inventory[kCursorSlot] = carried.type > ItemID::None ? carried : defaultItem;
    }
    if (!carried.IsAir() && !Main::gamePaused) {
        AimAtPointer(*this);
    }
    if (carried.type > ItemID::None) {
        UpdateCursorItem(*this);
    }
    if (Main::gamePaused && selectedItem == kCursorSlot) {
        selectedItem = oldSelectItem;
    }
}

void Player::DropSelectedItem() {
    Item& selected = HeldItem();
    const bool isCursorSelected = selectedItem == kCursorSlot;
    if (selected.favorited) {
        // Out of its slot, the item cannot stack onto itself. It may well land in that slot again.
        Item rest = GetItem(whoAmI, std::exchange(selected, {}), GetItemSettings::GetItemInDropItemCheck);
        const bool stored = rest.IsAir();
        if (!stored) {
            selected = std::move(rest);
        }
        if (isCursorSelected) {
            Main::mouseItem() = selected;
        }
        Recipe::FindRecipes();
        if (stored) {
            return;
        }
    }

    const bool clickedOnWorld = Main::mouseRight() && Main::mouseRightRelease() && !mouseInterface;
    const bool throwsCursorItem = !Main::mouseItem().IsAir() && (!Main::playerInventory() || clickedOnWorld);
    if (throwsCursorItem) {
        delayUseItem = true;
        controlUseItem = false;
    }
    Item& thrown = throwsCursorItem ? Main::mouseItem() : selected;
    if (thrown.IsAir()) {
        return;
    }
    if (whoAmI == Main::myPlayer() && thrown.type == ItemID::LucyTheAxe) {
        LucyAxeMessage::Create(LucyAxeMessage::MessageSource::ThrownAway, Top(), {7.0f * direction, -2});
    }
    const int slot = MoveIntoWorld(*this, thrown);
    if (isCursorSelected) {
        selected = {};
        Main::mouseItem() = {};
    }
    if (Main::netMode == Main::kSinglePlayer) {
        Main::item[slot].noGrabDelay = kDropGrabDelay;
    }
    if (!throwsCursorItem) {
        StartThrowAnimation(*this);
    }
    Recipe::FindRecipes();
    TossForward(*this, slot);
}

void Player::DropSelectedItem_InterruptActionsThatUseAnimations() {
    const auto isMine = [this](const Projectile& projectile) {
        return projectile.active && projectile.owner == whoAmI;
    };
    if (heldProj >= 0 && isMine(Main::projectile[heldProj])) {
        Main::projectile[heldProj].Kill();
    }
    for (int index = 0; index < Main::maxProjectiles; index++) {
        Projectile& projectile = Main::projectile[index];
        if (isMine(projectile) && (projectile.aiStyle == kKiteStyle || projectile.aiStyle == kBobberStyle)) {
            projectile.Kill();
        }
    }
}

void Player::PlayDroppedItemAnimation(int time) {
    nonTorch = selectedItem;
    inventory[kCursorSlot].TurnToAir();
    selectedItem = kCursorSlot;
    JustDroppedAnItem = true;
    itemAnimation = time;
    itemAnimationMax = time;
    itemTime = time;
    itemTimeMax = time;
    DropSelectedItem_InterruptActionsThatUseAnimations();
}

void Player::TryDroppingSingleItem(const IEntitySource& source, Item& theItem) {
    if (theItem.stack > 0) {
        const int slot = Item::NewItem(source, ToInt(position.X), ToInt(position.Y), width, height, theItem.type);
        Item& dropped = Main::item[slot];
        dropped.netDefaults(theItem.netID);
        dropped.Prefix(theItem.prefix);
        dropped.stack = theItem.stack;
        dropped.velocity.Y = Main::rand().Next(-20, 1) * 0.2f;
        dropped.velocity.X = Main::rand().Next(-20, 21) * 0.2f;
        dropped.noGrabDelay = kDropGrabDelay;
        dropped.newAndShiny = false;
        SyncDroppedItem(slot);
    }
    theItem.TurnToAir(true);
}

} // namespace sod
