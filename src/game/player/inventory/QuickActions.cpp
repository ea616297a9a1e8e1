// Healing, restoring mana, buffing and mounting without selecting an item.

#include "content/ids/AchievementHelperID.h"
#include "content/ids/BuffSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/MountSets.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/Slots.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TypeProperties.h"

namespace sod {
namespace {

constexpr int kDefaultBuffTime = 3600;
/// The shorter sickness of a restoration potion is worth this much life.
constexpr int kRestorationBonus = 30;
constexpr Array kFairies{BuffID::FairyBlue, BuffID::FairyRed, BuffID::FairyGreen};

/// The items in the inventory, then those in the void vault while the bag is open.
List<Item*> ItemsAtHand(Player& player) {
    // The list holds pointers into the player's own slots, so using up an item through it changes
    // the real stack. An item used up later stays in the list as air.
    List<Item*> items;
    const auto addAll = [&](std::span<Item> slots) {
        for (Item& item : slots) {
            if (!item.IsAir()) {
                items.Add(&item);
            }
        }
    };
    addAll(CarriedItems(player));
    if (player.useVoidBag()) {
        addAll(player.bank4.item);
    }
    return items;
}

bool IsUnableToAct(const Player& player) {
    return player.cursed || player.CCed() || player.dead;
}

bool AreBuffsFull(const Player& player) {
    return player.CountBuffs() == Player::maxBuffs;
}

// May turn the slot to air, so callers must read whatever they still need from the item
// beforehand.
void UseUpOne(Item& item) {
    if (--item.stack <= 0) {
        item.TurnToAir();
    }
}

// An item that names a buff but no duration gets the default one.
void GrantBuff(Player& player, const Item& item, int buffType) {
    player.AddBuff(buffType, item.buffTime == 0 ? kDefaultBuffTime : item.buffTime);
}

// Applies the effects but leaves the stack alone. The caller takes the item away afterwards,
// because its type and buff are still needed after drinking.
void Drink(Player& player, const Item& item) {
    SoundEngine::PlaySound(item.UseSound, player.position);
    if (item.potion) {
        player.ApplyPotionDelay(item);
    }
    player.ApplyLifeAndOrMana(item);
}

bool IsBuffItem(const Item& item) {
    return !item.IsAir() && item.buffType > 0 && !item.summon;
}

int ManaCostOf(const Player& player, const Item& item) {
    return ToInt(player.manaCost * item.mana);
}

// Either pays the full cost or takes nothing. Items without a mana cost always succeed and leave
// the regeneration delay untouched.
bool TryPayMana(Player& player, const Item& item) {
    if (item.mana <= 0) {
        return true;
    }
    const int cost = ManaCostOf(player, item);
    if (player.statMana < cost) {
        return false;
    }
    player.manaRegenDelay = std::trunc(player.maxRegenDelay);
    player.statMana -= cost;
    return true;
}

/// The same buff, or another fairy, flask, light pet or pet.
bool HasRivalBuff(const Player& player, int type) {
    // An item for the blue fairy may end up granting any of the three, so each active fairy rules
    // it out. The flask and pet tables are compared pairwise: two different flasks are rivals, a
    // flask and a pet are not.
    return std::ranges::any_of(player.buffType, [=](int active) {
        return active == type || (type == BuffID::FairyBlue && kFairies.Contains(active)) ||
               (Main::meleeBuff[type] && Main::meleeBuff[active]) || (Main::lightPet[type] && Main::lightPet[active]) ||
               (Main::vanityPet[type] && Main::vanityPet[active]);
    });
}

bool IsRiddenMount(const Item& item) {
    // The test for -1 must come first, as it would otherwise be used as an index into the table of
    // carts.
    return item.mountType != -1 && !MountID::Sets::Cart[item.mountType];
}

/// 1 to 3 for the three degrees of being fed, else 0.
int QuickBuff_FindFoodPriority(int buffType) {
    // IndexOf gives -1 for a buff that is not in the array, which becomes priority 0.
    return Array{BuffID::WellFed, BuffID::WellFed2, BuffID::WellFed3}.IndexOf(buffType) + 1;
}

/// The most filling food that would improve on the player's last meal, or null.
Item* QuickBuff_PickBestFoodItem(Player& player) {
    // What is no food has priority 0, and must never be eaten as such.
    int threshold = 1;
    // Only a better degree than the current one will do. With WellFed2 active the threshold
    // becomes 3, so only WellFed3 qualifies; with WellFed3 it becomes 4 and no food does.
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        if (player.buffTime[slot] > 0) {
            threshold = Max(threshold, QuickBuff_FindFoodPriority(player.buffType[slot]) + 1);
        }
    }
    Item* best = nullptr;
    for (Item* item : ItemsAtHand(player)) {
        const int priority = QuickBuff_FindFoodPriority(item->buffType);
        // Once something is chosen, the threshold is its priority. A later food then needs a
        // higher degree, or the same degree with a longer time: WellFed for 100 loses to WellFed
        // for 200, and that loses to WellFed2 for 50.
        if (priority >= threshold && (best == nullptr || priority > threshold || item->buffTime > best->buffTime)) {
            best = item;
            threshold = priority;
        }
    }
    return best;
}

/// False while the player has that buff, or one that it would replace.
bool QuickBuff_ShouldBotherUsingThisBuff(const Player& player, int attemptedType) {
    const auto isFedState = [](int type) { return BuffID::Sets::IsWellFed[type]; };
    // Any fed state blocks any food here, even a better one. Upgrades go through
    // QuickBuff_PickBestFoodItem, which compares the degrees.
    return !HasRivalBuff(player, attemptedType) &&
           !(isFedState(attemptedType) && std::ranges::any_of(player.buffType, isFedState));
}

} // namespace

Item* Player::QuickHeal_GetItemToUse() {
    Item* best = nullptr;
    // Low enough for the first healing potion to beat it, since its excess is this value plus the
    // current life and the healing.
    int bestExcess = -statLifeMax2;
    for (Item* item : ItemsAtHand(*this)) {
        if (!item->potion || item->healLife <= 0) {
            continue;
        }
        // Negative if the potion leaves life missing, positive for healing wasted. At 300 of 400
        // life, potions of 50, 120 and 200 give -50, 20 and 100; 20 beats -50, 100 does not beat
        // 20, and so the potion of 120 is chosen.
        int excess = item->healLife + statLife - statLifeMax2;
        if (item->type == ItemID::RestorationPotion && excess < 0) {
            // The bonus turns -50 into -20, but -10 only into 0. Without the cap, the bonus would
            // count as waste and could make the potion lose to one that heals fully.
            excess = Min(excess + kRestorationBonus, 0);
        }
        // The least waste wins among potions that heal fully, and otherwise the most life.
        if (bestExcess < 0 ? excess > bestExcess : excess >= 0 && excess < bestExcess) {
            best = item;
            bestExcess = excess;
        }
    }
    return best;
}

void Player::QuickHeal() {
    if (IsUnableToAct(*this) || statLife == statLifeMax2 || potionDelay > 0) {
        return;
    }
    Item* item = QuickHeal_GetItemToUse();
    if (item == nullptr || !ItemCheck_CheckCanUse(*item)) {
        return;
    }
    Drink(*this, *item);
    if (item->type == ItemID::Mushroom) {
        TryToResetHungerToNeutral();
    }
    if (item->buffType > 0) {
        GrantBuff(*this, *item, item->buffType);
    }
    // Noted before the bottle is used up, as the last one turns the slot to air and its type is
    // lost.
    const bool drankWhileDrowning = item->type == ItemID::BottledWater && breath == 0;
    UseUpOne(*item);
    if (drankWhileDrowning && whoAmI == Main::myPlayer()) {
        AchievementsHelper::HandleSpecialEvent(*this, AchievementHelperID::Special::DrinkBottledWaterWhileDrowning);
    }
    Recipe::FindRecipes();
}

Item* Player::QuickMana_GetItemToUse() {
    for (Item* item : ItemsAtHand(*this)) {
        // The first match in slot order wins, whatever amount it restores. Items that count as
        // potions must wait for the potion delay to end, others need not.
        if (item->healMana > 0 && (!item->potion || potionDelay == 0)) {
            return item;
        }
    }
    return nullptr;
}

void Player::QuickMana() {
    if (IsUnableToAct(*this) || statMana == statManaMax2) {
        return;
    }
    if (Item* item = QuickMana_GetItemToUse(); item != nullptr && ItemCheck_CheckCanUse(*item)) {
        Drink(*this, *item);
        UseUpOne(*item);
        Recipe::FindRecipes();
    }
}

void Player::QuickBuff() {
    if (IsUnableToAct(*this) || AreBuffsFull(*this)) {
        return;
    }
    // Remembers one sound for the whole run, so that drinking several potions at once plays only
    // the last of them.
    const LegacySoundStyle* lastSound = nullptr;
    const auto use = [&](Item& item, int type) {
        lastSound = item.UseSound;
        GrantBuff(*this, item, type);
        if (item.consumable) {
            UseUpOne(item);
        }
    };
    // Food goes first, because the loop below refuses all food once the player is fed. It would
    // otherwise take the first food in slot order instead of the best.
    if (Item* food = QuickBuff_PickBestFoodItem(*this); food != nullptr && ItemCheck_CheckCanUse(*food)) {
        use(*food, food->buffType);
    }
    for (Item* item : ItemsAtHand(*this)) {
        // Asked again for each item, since the one before may have filled the last free buff slot.
        if (AreBuffsFull(*this)) {
            break;
        }
        if (!IsBuffItem(*item) || !ItemCheck_CheckCanUse(*item)) {
            continue;
        }
        // TryPayMana takes the mana at once, so it stands last: an item whose buff is not wanted
        // must cost nothing.
        const bool wanted = QuickBuff_ShouldBotherUsingThisBuff(*this, item->buffType) && TryPayMana(*this, *item);
        const int type = item->buffType == BuffID::FairyBlue ? Main::rand().NextFromList(kFairies) : item->buffType;
        if (wanted) {
            use(*item, type);
        }
    }
    if (lastSound != nullptr) {
        SoundEngine::PlaySound(lastSound, position);
        Recipe::FindRecipes();
    }
}

// Returns whether a buff item is carried at all, while canUse says whether one could take effect
// now. Only compares the mana with the cost and, unlike QuickBuff, spends nothing.
bool Player::GetHasAvailableBuff(bool& canUse) {
    bool hasBuffItem = false;
    canUse = false;
    for (const Item& item : CarriedItems(*this)) {
        if (!IsBuffItem(item) || item.buffType == BuffID::Rudolph) {
            continue;
        }
        hasBuffItem = true;
        if (!HasRivalBuff(*this, item.buffType) && (item.mana <= 0 || statMana >= ManaCostOf(*this, item))) {
            canUse = !AreBuffsFull(*this);
            break;
        }
    }
    return hasBuffItem;
}

// A mount in the equipment slot is preferred over those carried. Carts are passed over in both
// places, as QuickMount turns to them separately.
Item* Player::QuickMount_GetItemToUse() {
    if (IsRiddenMount(miscEquips[miscSlotMount])) {
        return &miscEquips[miscSlotMount];
    }
    const std::span<Item> carried = CarriedItems(*this);
    const auto found = std::ranges::find_if(carried, IsRiddenMount);
    return found == carried.end() ? nullptr : &*found;
}

void Player::QuickMount() {
    // Comes before the checks below, so a player who could not mount now can still get off.
    if (mount.Active()) {
        mount.Dismount(*this);
        return;
    }
    if (CCed() || tongued || gravDir == -1 || dead || noItems) {
        return;
    }
    Item* item = QuickMount_GetItemToUse();
    if (item == nullptr || !mount.CanMount(item->mountType, *this) || !ItemCheck_CheckCanUse(*item)) {
        QuickMinecart();
    } else if (!QuickMinecartSnap()) {
        // Reached only if the snap to a minecart has returned false, so the two never happen in
        // the same call.
        mount.SetMount(item->mountType, *this);
        SoundEngine::PlaySound(item->UseSound, Center());
    }
}

} // namespace sod
