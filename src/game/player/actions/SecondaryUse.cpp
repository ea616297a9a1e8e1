// What the secondary button does with the held item: switching its form, its alternate use, raising a shield.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/HeldItem.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Supplies.h"
#include "game/state/CaptureManager.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/state/requests/PlayerRequests.h"

namespace sod {
namespace {

// One step from an item type to the next, with the sound that goes with it.
struct FormSwitch {
    int from;
    int to;
    int sound = SoundID::Grab;
};

// Looked up by the first column, where each type must stand only once, since the first match wins.
// Most rows come in pairs that undo each other. The shellphones form a ring of four, from plain to
// ocean, hell, spawn and back to plain; the dummy enters that ring, and no row leads back to it.
constexpr FormSwitch kFormSwitches[] = {{ItemID::VoidLens, ItemID::ClosedVoidBag},
                                        {ItemID::ClosedVoidBag, ItemID::VoidLens},
                                        {ItemID::DontHurtCrittersBook, ItemID::DontHurtCrittersBookInactive},
                                        {ItemID::DontHurtCrittersBookInactive, ItemID::DontHurtCrittersBook},
                                        {ItemID::DontHurtNatureBook, ItemID::DontHurtNatureBookInactive},
                                        {ItemID::DontHurtNatureBookInactive, ItemID::DontHurtNatureBook},
                                        {ItemID::DontHurtComboBook, ItemID::DontHurtComboBookInactive},
                                        {ItemID::DontHurtComboBookInactive, ItemID::DontHurtComboBook},
                                        {ItemID::EncumberingStone, ItemID::UncumberingStone, SoundID::Unlock},
                                        {ItemID::UncumberingStone, ItemID::EncumberingStone, SoundID::Unlock},
                                        {ItemID::Shellphone, ItemID::ShellphoneOcean, SoundID::Unlock},
                                        {ItemID::ShellphoneOcean, ItemID::ShellphoneHell, SoundID::Unlock},
                                        {ItemID::ShellphoneHell, ItemID::ShellphoneSpawn, SoundID::Unlock},
                                        {ItemID::ShellphoneSpawn, ItemID::Shellphone, SoundID::Unlock},
                                        {ItemID::ShellphoneDummy, ItemID::Shellphone, SoundID::Unlock}};

/// The button is held, and nothing else has a claim on it.
bool IsButtonMeantForItem(const Player& player) {
    // False for every player but the local one, so remote players never switch forms or start an
    // alternate use from here.
    return player.selectedItem != kCursorSlot && player.controlUseTile && IsLocalPlayer(player) &&
           !player.tileInteractionHappened && player.releaseUseItem && !player.controlUseItem &&
           !player.mouseInterface && !CaptureManager::Instance().Active() && !Main::HoveringOverAnNPC() &&
           !Main::SmartInteractShowingGenuine();
}

bool PointsAtContainerProjectile(const Player& player) {
    return std::ranges::any_of(player._projectilesToInteractWith, [](int slot) {
        return slot == Main::SmartInteractProj() ||
               Main::projectile[slot].Hitbox().Contains(Main::MouseWorld().ToPoint());
    });
}

void TrySwitchingForm(Player& player, Item& item) {
    const auto* form = std::ranges::find(kFormSwitches, item.type, &FormSwitch::from);
    // The item must be idle, so its type cannot change in the middle of a use.
    if (form == std::end(kFormSwitches) || !player.ItemTimeIsZero() || player.itemAnimation != 0) {
        return;
    }
    // Both releases are cleared so that one press makes one switch; otherwise a button held down
    // would run through the forms call after call.
    player.releaseUseTile = false;
    Main::mouseRightRelease() = false;
    SoundEngine::PlaySound(form->sound);
    item.ChangeItemType(form->to);
    // The change of type can alter which recipes are available, so the list is built again.
    Recipe::FindRecipes();
}

void ItemCheck_ManageRightClickFeatures_ShieldRaise(Player& player, bool buttonHeld) {
    // The local player must press anew or have finished the last swing to raise the shield. For a
    // remote player the present state is kept, and only the conditions in the last call below can
    // lower it.
    const bool wanted = IsLocalPlayer(player) ? buttonHeld && (PlayerInput::Triggers().JustPressed.MouseRight() ||
                                                               player.itemAnimation == 0)
                                              : player.shieldRaised;
    // The timers run before the toggle, so a cooldown or parry window started by this call is not
    // shortened by it. The flash comes just once, on the step from 1 to 0.
    if (player.shield_parry_cooldown > 0 && --player.shield_parry_cooldown == 0) {
        SoundEngine::PlaySound(SoundID::MaxMana, player.Center());
        EmitManaSparkles(player.Center() + Vector2(player.direction == 1 ? 6 : -16, -14), {10, 16}, 10,
                         Color(255, 100, 0, 127), 10, 15);
    }
    // Zero means that no window is open. The count starts at 1 when the shield goes up and closes
    // on passing the limit, which leaves it open for SHIELD_PARRY_DURATION calls.
    if (player.shieldParryTimeLeft > 0 && ++player.shieldParryTimeLeft > Player::SHIELD_PARRY_DURATION) {
        player.shieldParryTimeLeft = 0;
    }
    player.TryTogglingShield(wanted &&
                             IsAnyOf(player.HeldItem().type, {ItemID::BouncingShield, ItemID::SiegeSquireDemonSword}) &&
                             player.hasRaisableShield && !player.mount.Active());
}

/// The secondary button does something of its own with the item.
bool HasAlternateUse(const Player& player, const Item& item) {
    if (item.type == ItemID::BookStaff) {
        return player.itemAnimation == 0;
    }
    // The shoot test must come first, because the sets are indexed by projectile type.
    return IsAnyOf(item.type, {ItemID::PortalGun, ItemID::MonkStaffT3, ItemID::DrumStick}) ||
           (item.shoot > 0 &&
            (ProjectileID::Sets::TurretFeature[item.shoot] || ProjectileID::Sets::MinionTargettingFeature[item.shoot]));
}

} // namespace

// Settles who owns the button before anything acts on it. A container projectile under the cursor
// takes the press from the form switch, the alternate use and the shield alike. While the button
// stays down without a fresh release, the inner block is skipped for most items, yet buttonHeld
// stays true, and that keeps the shield up.
void Player::ItemCheck_ManageRightClickFeatures() {
    Item& item = HeldItem();
    bool buttonHeld = IsButtonMeantForItem(*this);
    if (buttonHeld && altFunctionUse == ItemAlternativeFunctionID::None &&
        (Main::mouseRightRelease() || ItemID::Sets::ItemsThatAllowRepeatedRightClick[item.type])) {
        buttonHeld = !PointsAtContainerProjectile(*this);
        if (buttonHeld) {
            TrySwitchingForm(*this, item);
        }
        // The item is held by reference, so after a switch this looks at the new type.
        if (buttonHeld && HasAlternateUse(*this, item)) {
            altFunctionUse = ItemAlternativeFunctionID::ShouldBeActivated;
            // Pressing the main button on the player's behalf sends the alternate use down the
            // ordinary path of item use. It also keeps the reset below from clearing the request
            // at once.
            controlUseItem = true;
        }
    }
    if (!controlUseItem && altFunctionUse == ItemAlternativeFunctionID::ShouldBeActivated) {
        altFunctionUse = ItemAlternativeFunctionID::None;
    }
    ItemCheck_ManageRightClickFeatures_ShieldRaise(*this, buttonHeld);
}

void Player::TryTogglingShield(bool shouldGuard) {
    // Stores the new state and returns early when nothing changed, so the timers below are set on
    // the change alone.
    if (std::exchange(shieldRaised, shouldGuard) == shouldGuard) {
        return;
    }
    if (shouldGuard) {
        // Raising the shield during the cooldown still guards but opens no parry window. After
        // lowering it, the fifteenth timer step brings the cooldown to 0 just before the toggle,
        // so a raise on that call can parry again.
        if (shield_parry_cooldown == 0) {
            shieldParryTimeLeft = 1;
        }
        itemAnimation = 0;
        itemTime = 0;
        reuseDelay = 0;
    } else {
        // Lowering the shield ends the window early and delays both the next parry and the next
        // attack.
        shieldParryTimeLeft = 0;
        shield_parry_cooldown = 15;
        ApplyAttackCooldown(*this, 20);
    }
}

bool Player::CanParryAgainst(Rectangle blockingPlayerRect, Rectangle enemyRect, Vector2 enemyVelocity) const {
    // The enemy's centre must lie on the side the player faces; one exactly in line gives a sign
    // of 0 and cannot be parried. A motionless enemy cannot be parried either.
    return shieldParryTimeLeft > 0 && SignOf(enemyRect.Center().X - blockingPlayerRect.Center().X) == direction &&
           enemyVelocity != Vector2::Zero && !immune;
}

} // namespace sod
