// Healing, restoring mana, buffing and mounting without selecting an item.

#include "game/player/inventory/QuickActions.h"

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
constexpr std::string_view kDone;
/// The player is dead, frozen or the like, and sees it.
constexpr std::string_view kPlainToSee;
constexpr std::string_view kNotNow = "Game.NoEffectNow";
constexpr Array kFairies{BuffID::FairyBlue, BuffID::FairyRed, BuffID::FairyGreen};

/// The items in the inventory, then those in the void vault while the bag is open.
List<Item*> ItemsAtHand(Player& player) {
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

void UseUpOne(Item& item) {
    if (--item.stack <= 0) {
        item.TurnToAir();
    }
}

void GrantBuff(Player& player, const Item& item, int buffType) {
    player.AddBuff(buffType, item.buffTime == 0 ? kDefaultBuffTime : item.buffTime);
}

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
    return std::ranges::any_of(player.buffType, [=](int active) {
        return active == type || (type == BuffID::FairyBlue && kFairies.Contains(active)) ||
               (Main::meleeBuff[type] && Main::meleeBuff[active]) || (Main::lightPet[type] && Main::lightPet[active]) ||
               (Main::vanityPet[type] && Main::vanityPet[active]);
    });
}

bool IsRiddenMount(const Item& item) {
    return item.mountType != -1 && !MountID::Sets::Cart[item.mountType];
}

} // namespace

Item* Player::QuickHeal_GetItemToUse() {
    Item* best = nullptr;
    int bestExcess = -statLifeMax2;
    for (Item* item : ItemsAtHand(*this)) {
        if (!item->potion || item->healLife <= 0) {
            continue;
        }
        int excess = item->healLife + statLife - statLifeMax2;
        if (item->type == ItemID::RestorationPotion && excess < 0) {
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

std::string_view TryQuickHeal(Player& player) {
    if (IsUnableToAct(player)) {
        return kPlainToSee;
    }
    if (player.statLife == player.statLifeMax2) {
        return "Game.LifeIsFull";
    }
    Item* item = player.QuickHeal_GetItemToUse();
    if (item == nullptr) {
        return "Game.NothingHeals";
    }
    if (player.potionDelay > 0) {
        return "Game.TooSoonToDrink";
    }
    if (!player.ItemCheck_CheckCanUse(*item)) {
        return kNotNow;
    }
    Drink(player, *item);
    if (item->type == ItemID::Mushroom) {
        player.TryToResetHungerToNeutral();
    }
    if (item->buffType > 0) {
        GrantBuff(player, *item, item->buffType);
    }
    const bool drankWhileDrowning = item->type == ItemID::BottledWater && player.breath == 0;
    UseUpOne(*item);
    if (drankWhileDrowning && player.whoAmI == Main::myPlayer()) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::DrinkBottledWaterWhileDrowning);
    }
    Recipe::FindRecipes();
    return kDone;
}

void Player::QuickHeal() {
    std::ignore = TryQuickHeal(*this);
}

Item* Player::QuickMana_GetItemToUse() {
    for (Item* item : ItemsAtHand(*this)) {
        if (item->healMana > 0 && (!item->potion || potionDelay == 0)) {
            return item;
        }
    }
    return nullptr;
}

std::string_view TryQuickMana(Player& player) {
    if (IsUnableToAct(player)) {
        return kPlainToSee;
    }
    if (player.statMana == player.statManaMax2) {
        return "Game.ManaIsFull";
    }
    Item* item = player.QuickMana_GetItemToUse();
    if (item == nullptr) {
        return "Game.NothingRestoresMana";
    }
    if (!player.ItemCheck_CheckCanUse(*item)) {
        return kNotNow;
    }
    Drink(player, *item);
    UseUpOne(*item);
    Recipe::FindRecipes();
    return kDone;
}

void Player::QuickMana() {
    std::ignore = TryQuickMana(*this);
}

int QuickBuff_FindFoodPriority(int buffType) {
    return Array{BuffID::WellFed, BuffID::WellFed2, BuffID::WellFed3}.IndexOf(buffType) + 1;
}

Item* QuickBuff_PickBestFoodItem(Player& player) {
    // What is no food has priority 0, and must never be eaten as such.
    int threshold = 1;
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        if (player.buffTime[slot] > 0) {
            threshold = Max(threshold, QuickBuff_FindFoodPriority(player.buffType[slot]) + 1);
        }
    }
    Item* best = nullptr;
    for (Item* item : ItemsAtHand(player)) {
        const int priority = QuickBuff_FindFoodPriority(item->buffType);
        if (priority >= threshold && (best == nullptr || priority > threshold || item->buffTime > best->buffTime)) {
            best = item;
            threshold = priority;
        }
    }
    return best;
}

bool QuickBuff_ShouldBotherUsingThisBuff(const Player& player, int attemptedType) {
    const auto isFedState = [](int type) { return BuffID::Sets::IsWellFed[type]; };
    return !HasRivalBuff(player, attemptedType) &&
           !(isFedState(attemptedType) && std::ranges::any_of(player.buffType, isFedState));
}

std::string_view TryQuickBuff(Player& player) {
    if (IsUnableToAct(player)) {
        return kPlainToSee;
    }
    if (AreBuffsFull(player)) {
        return kNotNow;
    }
    bool hasUsedAny = false;
    const LegacySoundStyle* lastSound = nullptr;
    const auto use = [&](Item& item, int type) {
        hasUsedAny = true;
        lastSound = item.UseSound;
        GrantBuff(player, item, type);
        if (item.consumable) {
            UseUpOne(item);
        }
    };
    if (Item* food = QuickBuff_PickBestFoodItem(player); food != nullptr && player.ItemCheck_CheckCanUse(*food)) {
        use(*food, food->buffType);
    }
    for (Item* item : ItemsAtHand(player)) {
        if (AreBuffsFull(player)) {
            break;
        }
        if (!IsBuffItem(*item) || !player.ItemCheck_CheckCanUse(*item)) {
            continue;
        }
        const bool wanted = QuickBuff_ShouldBotherUsingThisBuff(player, item->buffType) && TryPayMana(player, *item);
        const int type = item->buffType == BuffID::FairyBlue ? Main::rand().NextFromList(kFairies) : item->buffType;
        if (wanted) {
            use(*item, type);
        }
    }
    if (lastSound != nullptr) {
        SoundEngine::PlaySound(lastSound, player.position);
        Recipe::FindRecipes();
    }
    return hasUsedAny ? kDone : "Game.NothingForBuffs";
}

void Player::QuickBuff() {
    std::ignore = TryQuickBuff(*this);
}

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

Item* Player::QuickMount_GetItemToUse() {
    if (IsRiddenMount(miscEquips[miscSlotMount])) {
        return &miscEquips[miscSlotMount];
    }
    const std::span<Item> carried = CarriedItems(*this);
    const auto found = std::ranges::find_if(carried, IsRiddenMount);
    return found == carried.end() ? nullptr : &*found;
}

std::string_view TryQuickMount(Player& player) {
    if (player.mount.Active()) {
        player.mount.Dismount(player);
        return kDone;
    }
    if (player.CCed() || player.tongued || player.dead) {
        return kPlainToSee;
    }
    if (player.gravDir == -1 || player.noItems) {
        return kNotNow;
    }
    Item* item = player.QuickMount_GetItemToUse();
    if (item == nullptr || !player.mount.CanMount(item->mountType, player) || !player.ItemCheck_CheckCanUse(*item)) {
        const bool hasTrack = player.UseQuickMineCartHook();
        player.QuickMinecart();
        return hasTrack ? kDone : item == nullptr ? "Game.NothingToRide" : kNotNow;
    }
    if (!player.QuickMinecartSnap()) {
        player.mount.SetMount(item->mountType, player);
        SoundEngine::PlaySound(item->UseSound, player.Center());
    }
    return kDone;
}

void Player::QuickMount() {
    std::ignore = TryQuickMount(*this);
}

} // namespace sod
