/*
 * Looks up the poles, bait and potions that an action depends on, and carries out the actions that
 * spend or hand back items. The item searches return pointers into the player's own slots, so a
 * caller can spend from the stack in place. Fishing merges pole, bait, player state and world
 * state into one set of conditions, while the unity teleport moves the player on the logic host
 * and is only requested elsewhere. An item made by a use goes to the first place that takes it: an
 * unfilled stack, the used slot, the rest of the inventory, or the ground.
 */
#include "game/player/actions/Supplies.h"

#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "content/localization/NetworkText.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/PlayerRecords.h"
#include "game/items/PopupText.h"
#include "game/player/movement/Movement.h"
#include "game/state/NetMessage.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Teleports.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Only the first `count` slots are searched, which is how callers keep the cursor slot out. The
// result points into the container itself, so changing it changes the slot.
template <class Owner>
auto* FindOfType(Owner& items, int count, int type) {
    const auto found = std::find_if(items.begin(), items.begin() + count,
                                    [type](const Item& item) { return item.type == type && item.stack > 0; });
    return found != items.begin() + count ? &*found : nullptr;
}

// The three bonuses are independent and add up, so the result is 0, 5, 10 or 15. The seat is read
// only after the sitting test has succeeded, and a chair counts when its `frameY` lies from 40 to
// 79.
int FishingBonus(const Player& player) {
    Tile seat = Main::tile(0, 0);
    const bool onToilet =
        player.sitting.TryGetSittingBlock(player, seat) &&
        (seat.type() == TileID::Toilets || (seat.type() == TileID::Chairs && seat.frameY() / 40 == 1));
    return (player.FindBuffIndex(BuffID::Tipsy) != -1 ? 5 : 0) + (player.canFloatInWater && player.wet ? 5 : 0) +
           (onToilet ? 5 : 0);
}

} // namespace

Item* FindCarried(Player& player, int type) {
    return FindOfType(player.inventory, kCursorSlot, type);
}

// The vault is opened only when nothing is carried, so carried stacks are used up first.
Item* FindCarriedOrInVault(Player& player, int type) {
    Item* carried = FindCarried(player, type);
    return carried == nullptr && player.useVoidBag() ? FindOfType(player.bank4.item, Chest::maxItems, type) : carried;
}

// The last unit resets the slot to a default item, so a pointer to it stays usable but no longer
// refers to the old type.
void SpendOne(Item& item) {
    if (--item.stack <= 0) {
        item = Item();
    }
}

// A held pole wins even over a stronger one in the inventory. Otherwise the strongest carried pole
// is taken, the first one on a tie. With no pole at all the power is 0 and the type is that of the
// held item.
void Fishing_GetBestFishingPole(const Player& player, int& fishingPolePower, int& fishingPoleType) {
    const Item* pole = &player.HeldItem();
    if (pole->fishingPole == 0) {
        for (int slot = 0; slot < kCursorSlot; ++slot) {
            if (player.inventory[slot].fishingPole > pole->fishingPole) {
                pole = &player.inventory[slot];
            }
        }
    }
    fishingPolePower = pole->fishingPole;
    fishingPoleType = pole->type;
}

// This takes the first bait in search order, ammunition slots before the others, and not the
// strongest. No bait gives power 0 and `ItemID::None`.
void Fishing_GetBait(const Player& player, int& baitPower, int& baitType) {
    const Item* bait = FindSupply(player, [](const Item& item) { return item.bait > 0; }, kFirstCoinSlot);
    baitPower = bait != nullptr ? bait->bait : 0;
    baitType = bait != nullptr ? bait->type : ItemID::None;
}

float Fishing_GetPowerMultiplier() {
    constexpr Array<float, 8> kByMoonPhase{1.1f, 1.05f, 1, 0.95f, 0.9f, 0.95f, 1, 1.05f};
    const double time = Main::time;
    const bool twilight = Main::dayTime && (time < 5400 || time > 48600);
    const bool noonOrMidnight = Main::dayTime ? time > 16200 && time < 37800 : time > 6480 && time < 25920;
    return (Main::raining ? 1.2f : 1) * (Main::cloudBGAlpha > 0 ? 1.1f : 1) * (twilight ? 1.3f : 1) *
           (noonOrMidnight ? 0.8f : 1) * kByMoonPhase[Main::moonPhase] * (Main::bloodMoon ? 1.1f : 1);
}

PlayerFishingConditions Player::GetFishingConditions() {
    PlayerFishingConditions cast;
    Fishing_GetBestFishingPole(*this, cast.PolePower, cast.PoleItemType);
    Fishing_GetBait(*this, cast.BaitPower, cast.BaitItemType);
    // With a truffle worm, no bait or no pole, the level and multiplier keep their defaults,
    // though pole and bait are still reported. For example, bait 20, pole 30, skill 10 and a bonus
    // of 5 make 65, which a multiplier of 1.2 raises to 78.
    if (cast.BaitItemType != ItemID::TruffleWorm && cast.BaitPower != 0 && cast.PolePower != 0) {
        cast.LevelMultipliers = Fishing_GetPowerMultiplier();
        cast.FinalFishingLevel =
            ToInt((cast.BaitPower + FishingBonus(*this) + cast.PolePower + fishingSkill) * cast.LevelMultipliers);
    }
    return cast;
}

bool Player::HasUnityPotion() const {
    return HasItemInInventoryOrOpenVoidBag(ItemID::WormholePotion);
}

void Player::TakeUnityPotion() {
    if (Item* potion = FindCarriedOrInVault(*this, ItemID::WormholePotion)) {
        SpendOne(*potion);
    }
}

void Player::UnityTeleport(Vector2 telePos) {
    constexpr int kWormholeStyle = 3;
    // Without authority over the world the player is not moved here; the request is sent and the
    // rest is left to the host.
    if (!Main::LogicHost()) {
        Send(NetMessage::Teleport{
            .traveller = NetMessage::Traveller::ToPlayer, .index = whoAmI, .place = telePos, .style = kWormholeStyle});
        return;
    }
    Motion::TeleportAndTell(*this, telePos, kWormholeStyle);
    if (!Main::NetHost()) {
        return;
    }

    // Only a network host gets this far. The announcement names the closest other active player,
    // measured after the move, and is dropped when nobody is nearer than 9999.
    const Player* nearest = nullptr;
    float shortest = 9999;
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        const Player& other = Main::player[slot];
        if (other.active && slot != whoAmI && position.Distance(other.position) < shortest) {
            shortest = position.Distance(other.position);
            nearest = &other;
        }
    }
    if (nearest != nullptr) {
        ChatHelper::BroadcastChatMessage(NetworkText::FromKey("Game.HasTeleportedTo", name, nearest->name),
                                         Color(250, 250, 0));
    }
}

void Player::PutItemInInventoryFromItemUsage(int type, int theSelectedItem) {
    for (int slot = 0; slot < kCursorSlot; ++slot) {
        if (Item& stack = inventory[slot]; stack.type == type && stack.stack > 0 && stack.stack < stack.maxStack) {
            ++stack.stack;
            return;
        }
    }
    // A negative index means that there is no slot to reuse. An empty one was typically emptied by
    // this very use, so the product takes its place.
    if (theSelectedItem >= 0 && inventory[theSelectedItem].IsAir()) {
        inventory[theSelectedItem].SetDefaults(type);
        return;
    }

    Item product;
    product.SetDefaults(type);
    // An empty remainder means that the whole product was taken in.
    if (GetItem(whoAmI, product, GetItemSettings::ItemCreatedFromItemUsage).IsAir()) {
        product.SetCenter(Center());
        product.active = true;
        // Taking it has been counted in a popup already.
        PopupText::NewText(PopupTextContext::RegularItemPickup, product, 0);
        return;
    }
    // Nothing could hold the product, so it falls at the player's position. A client must then
    // send the new item itself for the others to learn of it.
    const int drop =
        Item::NewItem(GetProjectileSource_Item(theSelectedItem >= 0 ? inventory[theSelectedItem] : product),
                      ToInt(position.X), ToInt(position.Y), width, height, type, 1, false, 0, true);
    if (Main::NetClient()) {
        NetMessage::SendItem(drop, NetMessage::GrabDelay::None);
    }
}

} // namespace sod
