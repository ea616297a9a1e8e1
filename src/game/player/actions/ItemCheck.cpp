// The per-tick use of the held item: starting a use, running its timers and paying for it.
#include "base/utils/AnyOf.h"
#include "content/ids/AllProjectiles.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/LockOnHelper.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/Consumables.h"
#include "game/player/actions/HeldItem.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/Supplies.h"
#include "game/player/inventory/Hotbar.h"
#include "game/projectile/golf/GolfHelper.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TypeProperties.h"

namespace sod {
namespace {

// The state of an alternate use that has been taken up. TryStartingUse moves a requested one to
// it, and ItemCheck clears it once the animation is over.
constexpr int kAlternateUse = ItemAlternativeFunctionID::ActivatedAndUsed;

void MoveCursors(Point input, Point game) {
    PlayerInput::MouseX() = input.X;
    PlayerInput::MouseY() = input.Y;
    Main::mouseX() = game.X;
    Main::mouseY() = game.Y;
}

/// Aims straight ahead, for a controller whose sticks are at rest.
void ForceForwardCursor(Player& player, bool state) {
    // Storing the new state and comparing it with the old makes repeated calls harmless. A second
    // true would otherwise save the forced position over the real one, and a false without a
    // preceding true would restore stale coordinates.
    if (std::exchange(player._forceForwardCursor, state) == state) {
        return;
    }
    if (!state) {
        MoveCursors(player._inputMouseCoordsForward, player._mainMouseCoordsForward);
        return;
    }
    player._inputMouseCoordsForward = {PlayerInput::MouseX(), PlayerInput::MouseY()};
    player._mainMouseCoordsForward = {Main::mouseX(), Main::mouseY()};
    // Subtracting the screen position turns the world position into a screen position. A direction
    // of -1 puts the cursor 200 pixels to the left of the player's centre.
    const Point ahead = (player.Center() - Main::screenPosition() + Vector2(200 * player.direction, 0)).ToPoint();
    MoveCursors(ahead, ahead);
}

// Works like ForceForwardCursor, but swaps the targeted cell along with the cursor, so that code
// reading either one agrees on the aim.
void ForceSmartSelectCursor(Player& player, bool state) {
    if (std::exchange(player._forceSmartSelectCursor, state) == state) {
        return;
    }
    // Holds the saved cell for the way back; switching on replaces it with the cell under the
    // pointer.
    Point target = player._tileTargetSmartSelect;
    if (state) {
        player._inputMouseCoordsSmartSelect = {PlayerInput::MouseX(), PlayerInput::MouseY()};
        player._mainMouseCoordsSmartSelect = {Main::mouseX(), Main::mouseY()};
        // Has to be saved before the target is overwritten at the end of the method.
        player._tileTargetSmartSelect = TargetCell();
        const Point pointer = PlayerInput::smartSelectPointer.GetPointerPosition().ToPoint();
        MoveCursors(pointer, pointer);
        // The pointer is in screen coordinates, so the screen position is added before converting
        // to a cell.
        target = (pointer.ToVector2() + Main::screenPosition()).ToTileCoordinates();
    } else {
        MoveCursors(player._inputMouseCoordsSmartSelect, player._mainMouseCoordsSmartSelect);
    }
    Player::tileTargetX() = target.X;
    Player::tileTargetY() = target.Y;
}

/// Shows beside the cursor the bait or the solution that would be used.
void ShowSupplyIcon(Player& player, const Item& item) {
    // An icon that something else has already enabled takes precedence.
    if (player.cursorItemIconEnabled || item.stack <= 0) {
        return;
    }
    int icon = ItemID::None;
    int push = 6;
    if (item.fishingPole > 0) {
        int baitPower = 0;
        // The bait's type comes back through `icon`; if it stays at None, nothing is shown. The
        // bait power is not used here.
        Fishing_GetBait(player, baitPower, icon);
    } else if (item.type == ItemID::Clentaminator || item.type == ItemID::Clentaminator2) {
        const Item* solution = FindSupply(player, [&](const Item& stack) { return stack.ammo == item.useAmmo; });
        icon = solution != nullptr ? solution->type : ItemID::None;
        push = 10;
    }
    if (icon > 0) {
        player.cursorItemIconEnabled = true;
        player.cursorItemIconID = icon;
        player.cursorItemIconPush = push;
    }
}

bool RidesDrill(const Player& player) {
    return player.mount.Active() && player.mount.Type() == MountID::Drill;
}

void ItemCheck_HandleMount(Player& player) {
    // Upside-down gravity ends the ride, whatever the mount. Only the owner's machine decides
    // this.
    if (player.mount.Active() && IsLocalPlayer(player) && player.gravDir == -1) {
        player.mount.Dismount(player);
        return;
    }
    if (!RidesDrill(player)) {
        return;
    }
    // Set before ItemCheck_HandleMPItemAnimation runs, which then leaves the held item's automatic
    // reuse alone.
    player.noItems = true;
    if (player.controlUseItem || player.controlUseTile) {
        StartChanneling(player);
        // Both buttons must have been up, so a held button triggers the ability once and then
        // merely keeps the channel going.
        if (player.releaseUseItem && player.releaseUseTile) {
            player.mount.UseAbility(player, Vector2::Zero, true);
        }
        player.releaseUseItem = false;
        player.releaseUseTile = false;
    }
}

void ItemCheck_HandleMPItemAnimation(Player& player, const Item& item) {
    if (item.autoReuse && !player.noItems) {
        // Makes a held button look like a new press to TryStartingUse, which otherwise refuses to
        // start a second use until the button has been let go.
        player.releaseUseItem = true;
        if (player.itemAnimation == 1 && item.stack > 0) {
            // Another machine's gun would be seen to drop between two shots.
            const bool remoteGun = !IsLocalPlayer(player) && player.controlUseItem && item.shoot > 0 &&
                                   item.useStyle == ItemUseStyleID::Shoot && item.reuseDelay == 0;
            if (remoteGun) {
                ApplyItemAnimation(player, item);
            } else {
                // Ends the animation one tick early, so that TryStartingUse can begin the next use
                // in this same tick. Left to RunTimers, the count would reach zero after that call
                // and leave a gap of one tick between uses.
                player.itemAnimation = 0;
            }
        }
    }
    TryAllowingItemReuse(player, item);
}

void TryStartingUse(Player& player, Item& item) {
    if (player.gravDir == -1 && GolfHelper::IsPlayerHoldingClub(player)) {
        return;
    }
    // What has been chosen from the hotbar meanwhile comes into the hand first, but for a tool that is chosen by
    // itself.
    const bool waits = IsLocalPlayer(player) && !player.controlTorch && NextSlot(player) != player.selectedItem;
    // A use begins only from rest: the button is down, counts as released before, and no animation
    // is running.
    if (!player.controlUseItem || !player.releaseUseItem || player.itemAnimation != 0 ||
        item.useStyle == ItemUseStyleID::None || waits) {
        return;
    }
    // Must come before ItemCheck_CheckCanUse and the minion test below, so that both see the
    // alternate use as active.
    if (player.altFunctionUse == ItemAlternativeFunctionID::ShouldBeActivated) {
        player.altFunctionUse = kAlternateUse;
    }
    if (item.shoot == ProjectileID::None) {
        player.itemRotation = 0;
    }

    const bool owner = IsLocalPlayer(player);
    // The result is kept rather than returned on, because pet buffs and mounting below do not
    // depend on it.
    const bool canUse = player.ItemCheck_CheckCanUse(item);
    if (canUse && item.potion) {
        // It heals at once, even if the weapon before it is not ready again yet.
        player.SetItemTime(0);
        player.ApplyPotionDelay(item);
    }
    if (canUse && owner && item.mana > 0 && item.buffType != 0 && item.buffTime != 0) {
        player.AddBuff(item.buffType, item.buffTime);
    }

    // The range check also guards the lookups below, which use `shoot` as an index. They stand
    // behind it in each condition.
    const bool shoots = item.shoot > 0 && item.shoot < ProjectileID::Count;
    // An alternate use of such an item directs minions that are already out, so it must neither
    // apply the buff again nor clear pets and minions to make room.
    const bool commandsMinions =
        shoots && ProjectileID::Sets::MinionTargettingFeature[item.shoot] && player.altFunctionUse == kAlternateUse;
    if (!commandsMinions) {
        ItemCheck_ApplyPetBuffs(player, item);
    }
    if (owner && player.gravDir == 1 && item.mountType != -1 && player.mount.CanMount(item.mountType, player)) {
        player.mount.SetMount(item.mountType, player);
    }
    if (owner && canUse && shoots && !commandsMinions &&
        (ProjectileID::Sets::LightPet[item.shoot] || Main::projPet[item.shoot])) {
        FreeUpPetsAndMinions(player, item);
    }
    if (canUse) {
        player.ItemCheck_StartActualUse(item);
    }
}

// Runs after TryStartingUse and before the effects. A new animation of 20 therefore shows 19 when
// the effects see it, which is what ItemAnimationJustStarted tests, while an action timer armed by
// the effects is still at its full value when PayForUse looks.
void RunTimers(Player& player, const Item& item, Rectangle frame) {
    if (player.itemAnimation > 0) {
        if (item.mana > 0) {
            ItemCheck_ApplyManaRegenDelay(player, item);
        }
        // A dedicated server uses the item's own size instead of the size of its drawn frame.
        player.itemHeight = Main::dedServ ? item.height : frame.Height;
        player.itemWidth = Main::dedServ ? item.width : frame.Width;
        if (--player.itemAnimation == 0 && IsLocalPlayer(player)) {
            PlayerInput::TryEndingFastUse();
        }
    }
    // Updated after the start of a use has been decided, so it tells the next tick whether the
    // button was up in this one.
    player.releaseUseItem = !player.controlUseItem;

    const bool flashesWhenReady =
        IsAnyOf(item.type, {ItemID::Starfury, ItemID::IceBlade, ItemID::EnchantedSword, ItemID::ChlorophyteClaymore});
    // The countdown sits inside the condition and must stay ahead of the owner and item tests.
    // Behind them, the timer would stand still for other players and for items that do not flash.
    if (player.itemTime > 0 && --player.itemTime == 0 && IsLocalPlayer(player) && !player.JustDroppedAnItem &&
        flashesWhenReady) {
        EmitMaxManaEffect(player);
    }
}

// Holds only in the tick that armed the timer, since RunTimers has already lowered an older one.
// Without the test for zero, an idle 0 == 0 would count as an action. SetDummyItemTime sets the
// maximum one higher and so does not count as one either.
bool ActionJustArmed(const Player& player) {
    return player.itemTimeMax != 0 && player.itemTime == player.itemTimeMax;
}

/// False when a bonus saves the thrown item.
bool RollConsumption(const Player& player, const Item& item) {
    // Each bonus that applies rolls on its own, and one success is enough. With ammoCost80 and
    // ammoCost75 together, an item is used up in 4/5 * 3/4 = 60% of throws.
    bool consumed = true;
    if (item.ranged) {
        const std::pair<bool, int> savings[] = {{player.huntressAmmoCost90, 10},
                                                {player.chloroAmmoCost80, 5},
                                                {player.ammoCost80, 5},
                                                {player.ammoCost75, 4}};
        for (const auto& [applies, odds] : savings) {
            if (applies && Main::rand().Next(odds) == 0) {
                consumed = false;
            }
        }
    }
    // An entry in ForceConsumption overrides the roll in either direction. Without one, coins are
    // used up whatever the roll was.
    return ItemID::Sets::ForceConsumption[item.type].value_or(consumed || item.IsACoin());
}

void PayForUse(Player& player, Item& item, const ItemCheckContext& context) {
    // A wand is paid for with the carried material it places, not with itself. If none is found,
    // nothing is taken.
    if (ActionJustArmed(player) && item.tileWand > 0 && !player.dontConsumeWand) {
        if (Item* material = FindCarried(player, item.tileWand)) {
            SpendOne(*material);
        }
    }
    // RollConsumption stands last, so random numbers are drawn only when a payment is really due.
    if (ActionJustArmed(player) && item.consumable && !context.SkipItemConsumption && RollConsumption(player, item)) {
        item.stack = Max(item.stack - 1, 0);
        // The empty stack stays in the hand until the swing ends, and must not act again.
        if (item.stack == 0) {
            // With both timers equal they run out together. At 12 ticks of animation and 3 of item
            // time, the action would come due again after 3 ticks; raised to 12, IsActionDue stays
            // false to the end.
            player.MatchItemTimeToItemAnimation();
            Main::blockMouse = true;
        }
    }
    if (item.stack <= 0 && player.itemAnimation == 0) {
        item = Item();
    }
    // The cursor's item is held separately, so a reduced stack has to be copied back to it while
    // the use runs.
    if (player.selectedItem == kCursorSlot && player.itemAnimation != 0) {
        Main::mouseItem() = item;
    }
}

// The context links two steps: the owner's effects may mark the use as already paid, and PayForUse
// reads that afterwards.
void ApplyEffects(Player& player, Item& item, int weaponDamage, Rectangle frame) {
    ItemCheckContext context;
    const bool owner = IsLocalPlayer(player);
    ItemCheck_EmitHeldItemLight(player, item);
    ItemCheck_EmitFoodParticles(player, item);
    ItemCheck_EmitDrinkParticles(player, item);
    if (owner) {
        ItemCheck_OwnerOnlyCode(player, context, item, weaponDamage, frame);
    }
    ItemCheck_ApplyConsumableEffects(player, item);
    ItemCheck_RunTimedItems(player, item);

    // On the owner's machine the copy is renewed when an action fires or the item differs, and
    // before PayForUse lowers the stack. Other machines renew it on every pass.
    if (!owner || ActionJustArmed(player) ||
        (!item.IsAir() && item.IsNotTheSameAs(player.lastVisualizedSelectedItem))) {
        item.clientClone(player.lastVisualizedSelectedItem);
    }
    if (owner) {
        PayForUse(player, item, context);
    }
}

} // namespace

void Player::ItemCheckWrapped(int) {
    const bool smartCursor = Main::SmartCursorIsUsed();
    const bool steering = controlLeft || controlRight || controlUp || controlDown;
    // The two overrides cannot be on together, since one needs the smart cursor and the other
    // needs it off. Any steering or a right stick pushed to 0.05 or more gives the real cursor
    // back.
    ForceForwardCursor(*this, !steering && PlayerInput::UsingGamepad() && smartCursor &&
                                  PlayerInput::GamepadThumbstickRight.Length() < 0.05f);
    ForceSmartSelectCursor(*this, PlayerInput::smartSelectPointer.ShouldBeUsed() && !smartCursor);

    LockOnHelper::SetUP();
    // A use may spend the held stack and so change what can be crafted. Comparing the counts
    // avoids a recipe search on every tick.
    const int stackBefore = HeldItem().stack;
    ItemCheck();
    if (HeldItem().stack != stackBefore) {
        Recipe::FindRecipes();
    }
    LockOnHelper::SetDOWN();

    // Both cursors are given back in reverse order, so nothing after the item check sees the
    // forced position.
    ForceSmartSelectCursor(*this, false);
    ForceForwardCursor(*this, false);
    // At rest the copy follows the hand. ItemCheck compares against it to notice an item exchanged
    // in mid-swing.
    if (itemAnimation == 0) {
        HeldItem().clientClone(lastVisualizedSelectedItem);
    }
}

void Player::ItemCheck() {
    // Whoever has died earlier in this tick would come back to life with a mirror.
    if (dead || CCed()) {
        // Ends the use at once. The action timer is left as it is and is not counted down here
        // while this state lasts.
        channel = false;
        SetItemAnimation(0);
        return;
    }
    const float mountOffset = HeightOffsetHitboxCenter();
    Item& item = HeldItem();
    const bool fastUse = IsLocalPlayer(*this) && PlayerInput::ShouldFastUseItem();
    // A fast use acts as a held button for this tick, so it passes through the same checks as a
    // real press.
    controlUseItem |= fastUse;
    if (IsLocalPlayer(*this)) {
        ShowSupplyIcon(*this, item);
    }

    ItemCheck_HandleMount(*this);
    const int weaponDamage = GetWeaponDamage(item);
    ItemCheck_HandleMPItemAnimation(*this, item);
    ItemCheck_HackHoldStyles(*this, item);
    // Later steps compare with exactly zero, which a negative timer would fail.
    itemAnimation = Max(itemAnimation, 0);
    itemTime = Max(itemTime, 0);
    // The delay after a use is run as a further animation, which blocks TryStartingUse until it
    // has passed. It is cleared on loading, so it runs once per use.
    if (itemAnimation == 0 && reuseDelay > 0) {
        ApplyReuseDelay(*this);
    }
    // What comes into the hand in mid-swing has no part in it, as after a throw.
    const bool wasExchanged = IsLocalPlayer(*this) && item.type != lastVisualizedSelectedItem.type;
    // Once set, the flag lasts until the animation has ended, even if the original item type
    // returns to the hand.
    JustDroppedAnItem = itemAnimation > 0 && (JustDroppedAnItem || wasExchanged);
    UpdatePlacementPreview(*this, item);
    if (itemAnimation == 0 && altFunctionUse == kAlternateUse) {
        altFunctionUse = ItemAlternativeFunctionID::None;
    }
    TryStartingUse(*this, item);
    // Comes after TryStartingUse, so a channel begun in this tick is kept as long as its button is
    // down.
    if (!controlUseItem && !(RidesDrill(*this) && controlUseTile)) {
        channel = false;
    }

    // In mid-swing the remembered item is drawn, so an exchange in the hand does not change the
    // picture.
    const Item& shown = itemAnimation > 0 ? lastVisualizedSelectedItem : item;
    const Rectangle frame = Item::GetDrawHitbox(shown.type, this);
    compositeFrontArm.enabled = false;
    compositeBackArm.enabled = false;
    RunTimers(*this, item, frame);
    if (itemAnimation > 0) {
        ItemCheck_ApplyUseStyle(*this, mountOffset, shown, frame);
    } else {
        ItemCheck_ApplyHoldStyle(*this, mountOffset, item, frame);
    }

    // Skips the payment too, so the item that has just come into the hand is not charged for the
    // previous one's swing.
    if (!JustDroppedAnItem) {
        ApplyEffects(*this, item, weaponDamage, frame);
    }
    if (fastUse) {
        PlayerInput::TryEndingFastUse();
    }
}

void Player::ItemCheck_StartActualUse(Item& sItem) {
    if (sItem.pick > 0 || sItem.axe > 0 || sItem.hammer > 0 || sItem.type == ItemID::GravediggerShovel) {
        toolTime = 1;
    }
    if (grappling[0] >= 0) {
        pulley = false;
        pulleyDir = 1;
        // With both directions held, right wins; with neither, the player keeps facing the same
        // way.
        if (controlRight || controlLeft) {
            direction = controlRight ? 1 : -1;
        }
    }
    StartChanneling(*this, sItem);
    // Clears what the last swing left behind, so that the new one can hit from its first tick.
    attackCD = 0;
    ResetMeleeHitCooldowns();
    ApplyItemAnimation(*this, sItem);
    if (sItem.UseSound != nullptr && !ItemID::Sets::SkipsInitialUseSound[sItem.type]) {
        SoundEngine::PlaySound(sItem.UseSound, Center());
    }
}

} // namespace sod
