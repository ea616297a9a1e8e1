// The timers of an item's use, and the steps that the use check is made of.
#pragma once

#include "base/utils/AnyOf.h"

namespace sod {

class Item;
class Player;
class Projectile;

/// What one tick's use check and the owner's effects tell each other.
struct ItemCheckContext {
    /// An effect has already paid for the use.
    bool SkipItemConsumption = false;
};

/// True during the tick in which the use began.
bool ItemAnimationJustStarted(const Player& player);
/// The item is in use, its action timer has run out and the button is still held.
bool IsReadyToAct(const Player& player);

/// The item is in use and its action timer has run out, whether or not the button is held.
bool IsActionDue(const Player& player);

/// Arms the action timer with the item's use time.
void ApplyItemTime(Player& player, const Item& sItem, float multiplier = 1);
/// Starts the animation, shortened by the speed bonus that goes with the item.
void ApplyItemAnimation(Player& player, const Item& sItem);
void ApplyReuseDelay(Player& player);
/// Turns the attack speeds that the equipment has summed up into multipliers of the use time. Once per tick.
void CapAttackSpeeds(Player& player);
float TurnAttackSpeedToUseTimeMultiplier(float speed);
void ApplyAttackCooldown(Player& player, int frames);
/// Counts the button as released when holding it may start the next use.
void TryAllowingItemReuse(Player& player, const Item& sItem);
void StartChanneling(Player& player, const Item& item);
void StartChanneling(Player& player);

/// Visits the player's active projectiles in slot order.
void ForEachProjectileOf(const Player& player, const std::function<void(Projectile&)>& visit);
bool HasBobberOut(const Player& player);
/// The gun costs no mana while the meteor armour is worn.
bool IsPoweredBySpaceSuit(const Player& player, const Item& item);
/// Shows the item beside the cursor, unless the controller settings hide it.
void ShowHeldItemAtCursor(Player& player, const Item& item);
bool IsScopeActive(const Player& player);
int GetRequiredSiegeCrystalsToUse(const Item& item);
/// False during the siege for a sentry that the player cannot pay for.
bool CheckSiegeCrystalPaymentLock(const Player& player, const Item& item);
void PaySiegeCrystalsBeforeUse(Player& player, const Item& item);
bool ItemCheck_CheckUsabilityOfProjectiles(const Player& player, bool canUse);

/// Everything a use does that only the owner's machine may decide.
void ItemCheck_OwnerOnlyCode(Player& player, ItemCheckContext& context, Item& sItem, int weaponDamage,
                             Rectangle heldItemFrame);

} // namespace sod
