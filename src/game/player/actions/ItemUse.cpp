/*
 * Keeps the two countdowns of an item's use, one for the animation and one for the action within
 * it, together with the delay and the channel that go with them. Starting a use sets the animation
 * and remembers the delay, and an action then arms its own timer, so that one animation can hold
 * several actions. Speed bonuses must have been turned into multipliers by CapAttackSpeeds before
 * an animation's length is worked out. A channel remembers its projectile, so that another one
 * cannot end it.
 */
#include "game/player/actions/ItemUse.h"

#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "game/controls/PlayerInputProfile.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// The first kind that fits decides, so a melee item that also places tiles goes by melee speed. A
// useAnimation of 20 with a multiplier of 0.8 gives 16 ticks.
int AnimationLength(const Player& player, const Item& item) {
    const float length = ToFloat(item.useAnimation);
    if (item.melee) {
        return ToInt(player.meleeSpeed * length);
    }
    if (item.summon && ItemID::Sets::SummonerWeaponThatScalesWithAttackSpeed[item.type]) {
        return ToInt(player.summonerWeaponSpeedBonus * length * player.whipUseTimeMultiplier);
    }
    if (item.createTile >= 0) {
        return ToInt(player.tileSpeed * length);
    }
    if (item.createWall >= 0) {
        return ToInt(player.wallSpeed * length);
    }
    // Automatic reuse cuts the last tick off, which a gun would otherwise gain as rate of fire.
    const bool automaticGun = item.autoReuse && item.reuseDelay == 0 && item.useAnimation >= item.useTime &&
                              item.shoot > 0 && item.useStyle == ItemUseStyleID::Shoot;
    // At a useAnimation of 10 the gun gets 11. The early end at 1 takes one tick off again, so
    // shots come every 10 ticks instead of every 9.
    return item.useAnimation + (automaticGun ? 1 : 0);
}

} // namespace

bool ItemAnimationJustStarted(const Player& player) {
    // RunTimers lowers the count once in the tick of the start, hence the difference of one.
    return player.itemAnimationMax == player.itemAnimation + 1;
}

bool IsActionDue(const Player& player) {
    return player.ItemTimeIsZero() && player.itemAnimation > 0;
}

bool IsReadyToAct(const Player& player) {
    return IsActionDue(player) && player.controlUseItem;
}

void Player::SetItemTime(int frames) {
    itemTime = frames;
    itemTimeMax = frames;
}

void Player::SetItemAnimation(int frames) {
    itemAnimation = frames;
    itemAnimationMax = frames;
}

void Player::SetDummyItemTime(int frames) {
    itemAnimation = frames;
    itemTime = frames;
    // One more than the timer, so that this wait is not taken for an action that was just armed.
    itemTimeMax = frames + 1;
}

void Player::MatchItemTimeToItemAnimation() {
    itemTime = itemAnimation;
}

void ApplyItemTime(Player& player, const Item& sItem, float multiplier) {
    player.SetItemTime(ToInt(sItem.useTime * multiplier));
}

void ApplyItemAnimation(Player& player, const Item& sItem) {
    player.SetItemAnimation(AnimationLength(player, sItem));
    // Kept aside until the animation is over, when ApplyReuseDelay turns it into a wait.
    player.reuseDelay = sItem.reuseDelay;
}

void ApplyReuseDelay(Player& player) {
    player.itemAnimation = player.reuseDelay;
    player.itemTime = player.reuseDelay;
    player.reuseDelay = 0;
}

float TurnAttackSpeedToUseTimeMultiplier(float speed) {
    // A speed of 1.25 gives 0.8, and 5 is capped at 3 and gives a third. Zero is handled apart to
    // avoid dividing by it.
    return speed == 0 ? 0 : 1 / Min(speed, 3.0f);
}

void CapAttackSpeeds(Player& player) {
    // Must come first, because it adds the melee speed while that is still a sum and not yet a
    // multiplier. Sums of 1 and 0.25 give 1 / 1.25 = 0.8.
    player.summonerWeaponSpeedBonus =
        TurnAttackSpeedToUseTimeMultiplier(player.meleeSpeed + player.summonerWeaponSpeedBonus);
    player.meleeSpeed = TurnAttackSpeedToUseTimeMultiplier(player.meleeSpeed);
}

void ApplyAttackCooldown(Player& player, int frames) {
    // A shorter cooldown does not cut a longer one that is still running.
    player.attackCD = Max(player.attackCD, frames);
}

void Player::InterruptItemUsageIfOverTile(int tileTypeToBeOver) {
    const Tile tile = Main::tile(tileTargetX(), tileTargetY());
    if (tile.active() && tile.type() == tileTypeToBeOver) {
        Main::blockMouse = true;
    }
}

void TryAllowingItemReuse(Player& player, const Item& sItem) {
    const bool swung = (sItem.melee && sItem.type != ItemID::FlyingKnife) ||
                       (sItem.summon && ItemID::Sets::SummonerWeaponThatScalesWithAttackSpeed[sItem.type]);
    // An item that is still channelling is left out, since a restart would break into its running
    // use.
    const bool bySetting = player.autoReuseAllWeapons && sItem.damage > 0 && (!sItem.channel || !player.channel);
    if (bySetting || (player.autoReuseGlove && swung)) {
        player.releaseUseItem = true;
    }
}

void StartChanneling(Player& player, const Item& item) {
    if (item.channel) {
        player.channel = true;
        // A fresh cache drops the projectile of an earlier channel and names the type to wait for.
        player._channelShotCache = {.ProjectileTypeExpected = item.shoot};
    }
}

void StartChanneling(Player& player) {
    player.channel = true;
    player._channelShotCache = {};
}

void Player::TryUpdateChannel(const Projectile& projectile) {
    _channelShotCache.TryTracking(projectile);
}

void Player::TryCancelChannel(const Projectile& projectile) {
    // Leftover projectiles from an earlier use do not match, so their end leaves the current
    // channel running.
    if (_channelShotCache.Matches(projectile)) {
        channel = false;
    }
}

} // namespace sod
