/*
 * Turns the jump button into movement: it starts a jump from the ground, a wall, water or mid-air,
 * sustains it while the button is held, and tracks which extra jumps remain. JumpMovement drives
 * this, and UpdateJumpHeight has to set the height and speed for the same player beforehand, since
 * those two values belong to no single player. The table kExtraJumps ties each kind to its
 * granted, available and performing flags, and the code that spends, refreshes and draws extra
 * jumps loops over it. PlayerMovementAccsCache keeps flight time and extra jumps so that they can
 * be restored after a mount.
 */
#include "content/ids/MountSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/PersistentUserData.h"
#include "framework/platform/users/UserManagement.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/ExtraJumps.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"

namespace sod::Motion {
namespace {

/// In the order in which they are spent.
constexpr ExtraJump kExtraJumps[] = {
    {JumpKind::Basilisk, &Player::hasJumpOption_Basilisk, &Player::canJumpAgain_Basilisk,
     &Player::isPerformingJump_Basilisk, 0.75f},
    {JumpKind::WallOfFleshGoat, &Player::hasJumpOption_WallOfFleshGoat, &Player::canJumpAgain_WallOfFleshGoat,
     &Player::isPerformingJump_WallOfFleshGoat, 2},
    {JumpKind::Santank, &Player::hasJumpOption_Santank, &Player::canJumpAgain_Santank,
     &Player::isPerformingJump_Santank, 2},
    {JumpKind::Unicorn, &Player::hasJumpOption_Unicorn, &Player::canJumpAgain_Unicorn,
     &Player::isPerformingJump_Unicorn, 2},
    {JumpKind::Sandstorm, &Player::hasJumpOption_Sandstorm, &Player::canJumpAgain_Sandstorm,
     &Player::isPerformingJump_Sandstorm, 3},
    {JumpKind::Blizzard, &Player::hasJumpOption_Blizzard, &Player::canJumpAgain_Blizzard,
     &Player::isPerformingJump_Blizzard, 1.5f},
    {JumpKind::Fart, &Player::hasJumpOption_Fart, &Player::canJumpAgain_Fart, &Player::isPerformingJump_Fart, 2},
    {JumpKind::Sail, &Player::hasJumpOption_Sail, &Player::canJumpAgain_Sail, &Player::isPerformingJump_Sail, 1.25f},
    {JumpKind::Cloud, &Player::hasJumpOption_Cloud, &Player::canJumpAgain_Cloud, &Player::isPerformingJump_Cloud,
     0.75f},
};

// A paddling jump starts a new stroke only once swimTime is 0; a merman who holds jump renews it
// from 10 down.
constexpr int kSwimStroke = 30;

PersistentUserData* StatisticsOf(const Player& player) {
    // Null for a player without a local user, whose air time is then not counted.
    const LocalUser* user = UserManagement::FindLocalUserByPlayer(player);
    return user != nullptr ? user->PersistentUserData.get() : nullptr;
}

void IncreaseAirTime(const Player& player) {
    if (PersistentUserData* statistics = StatisticsOf(player)) {
        statistics->CurrentAirTime++;
        statistics->TotalAirTime++;
    }
}

/// Strikes the first enemy under the mount; true if there was one.
bool Stomp(Player& player, float damage, int npcImmuneTime, int playerImmuneTime) {
    Rectangle underside = player.getRect();
    // A strip 2 pixels high at the feet, which Inflate grows to 14 high and 12 wider on either
    // side.
    underside.Y += player.height - 1;
    underside.Height = 2;
    underside.Inflate(12, 6);
    return player.CollideWithNPCs(underside, damage, 5, npcImmuneTime, playerImmuneTime);
}

void StompWithMount(Player& player) {
    if (player.velocity.Y <= 0) {
        return;
    }
    if (RidesSlime(player) && player.wetSlime == 0 && Stomp(player, 40 * player.minionDamage, 10, 6)) {
        player.velocity.Y = -10;
    }
    if (Rides(player, MountID::GolfCartSomebodySaveMe)) {
        Stomp(player, 40, 12, 12);
    }
}

/// Spends the next extra jump, and the basilisk's on top of it. Gives the one to perform.
const ExtraJump* SpendExtraJump(Player& player) {
    const ExtraJump* chosen = nullptr;
    for (const ExtraJump& jump : kExtraJumps) {
        // Clears each flag it passes. The basilisk's does not end the search: with Basilisk and
        // Cloud available, one press spends both, and the one that comes first in JumpKind is
        // performed.
        if (!std::exchange(player.*jump.available, false)) {
            continue;
        }
        if (chosen == nullptr || jump.kind < chosen->kind) {
            chosen = &jump;
        }
        if (jump.kind != JumpKind::Basilisk) {
            break;
        }
    }
    if (++player.doubleJumpsConsumed > 1) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::JumpedHigh);
    }
    return chosen;
}

void Launch(Player& player, int liftTicks) {
    // Only starts the rise. SustainJump keeps up this speed while the button is held and ticks
    // remain, so 20 ticks at 6.51 lift by about 130 pixels.
    SetFallSpeed(player, -Player::jumpSpeed());
    player.jump = liftTicks;
    player.startJumpY = player.Bottom().Y;
    player.jumping = true;
}

void JumpFromFooting(Player& player) {
    if (Rides(player, MountID::PogoStick)) {
        SoundEngine::PlaySound(SoundID::Item168, player.Center());
    }
    Launch(player, Player::jumpHeight());
    if (player.portableStoolInfo.IsInUse) {
        // The body starts from the height of the stool, and gfxOffY shifts by the same amount the
        // other way so that the picture does not jump.
        player.position.Y -= player.portableStoolInfo.HeightBoost;
        player.gfxOffY += player.portableStoolInfo.HeightBoost;
    }
    if (player.sliding) {
        player.velocity.X = ToFloat(-3 * player.slideDir);
    }
}

void JumpInMidAir(Player& player, const ExtraJump& jump) {
    player.*jump.performing = true;
    if (jump.kind == JumpKind::Fart) {
        SoundEngine::PlaySound(SoundID::Item16, player.position);
    } else {
        SoundEngine::PlaySound(SoundID::DoubleJump, player.position);
    }
    // The factor stretches the time, not the speed: with a height of 20, Sandstorm lifts for 60
    // ticks and Cloud for 15.
    Launch(player, ToInt(Player::jumpHeight() * jump.lift));
    ShowJumpStart(player, jump.kind);
}

void TryStartingJump(Player& player, bool slimeJump) {
    const bool hasFooting = OnGround(player) || player.sliding;
    const bool paddles = player.wet && player.accFlipper;
    if (!slimeJump && !hasFooting && !AnyExtraJumpLeft(player) && !(paddles && !RidesCart(player))) {
        return;
    }
    // Holding the button repeats a jump only with autoJump and footing, so mid-air jumps need a
    // fresh press.
    if (!player.releaseJump && !(player.autoJump && hasFooting)) {
        return;
    }

    if (player.mount.Active() && MountID::Sets::Cart[player.mount.Type()]) {
        player.position.Y -= 0.001f;
    }
    if (hasFooting) {
        player.justJumped = true;
    }
    if (paddles && player.swimTime == 0) {
        player.swimTime = kSwimStroke;
    }
    // Paddling and slime jumps cost no extra jump. A jump from the ground does spend one here, so
    // the refresh below has to come after it.
    const ExtraJump* extraJump = paddles || slimeJump ? nullptr : SpendExtraJump(player);
    player.canRocket = false;
    player.rocketRelease = false;
    if (hasFooting || (player.autoJump && player.justJumped)) {
        player.RefreshDoubleJumps();
    }

    if (hasFooting || extraJump == nullptr) {
        JumpFromFooting(player);
    } else {
        JumpInMidAir(player, *extraJump);
    }
}

void SustainJump(Player& player) {
    if (OnGround(player)) {
        player.jump = 0;
        return;
    }
    SetFallSpeed(player, -Player::jumpSpeed());
    // A merman outside a cart does not use up jump ticks, and so keeps rising for as long as the
    // button is held.
    if (!player.merman || RidesCart(player)) {
        player.jump--;
    } else if (player.swimTime <= 10) {
        player.swimTime = kSwimStroke;
    }
}

void ApplyJumpBoosts(Player& player, int& height, float& speed) {
    // Assigns instead of adding, so it has to come first. With frog legs as well, and
    // jumpSpeedBoost at 0 before, the speed ends at 6.51 + 2.4 = 8.91.
    if (player.jumpBoost) {
        height = 20;
        speed = 6.51f;
    }
    if (player.empressBrooch) {
        player.jumpSpeedBoost += 1.8f;
    }
    if (player.frogLegJumpBoost) {
        player.jumpSpeedBoost += 2.4f;
        player.extraFall += 15;
    }
    if (player.moonLordLegs) {
        player.extraFall += 10;
        player.jumpSpeedBoost += 1.8f;
        height += 1;
    }
    if (player.wereWolf) {
        height += 2;
        speed += 0.2f;
    }
    if (player.portableStoolInfo.IsInUse) {
        height += 5;
    }
    speed += player.jumpSpeedBoost;
}

} // namespace

void JumpMovement(Player& player) {
    StompWithMount(player);
    if (player.jumping) {
        IncreaseAirTime(player);
    } else {
        ResetAirTime(player);
    }
    if (!player.controlJump) {
        // Letting go cuts the lift short and arms the next press.
        player.jump = 0;
        player.releaseJump = true;
        player.rocketRelease = true;
        return;
    }

    if (player.sliding) {
        player.autoJump = false;
    }
    // Reading the count uses it up, so it gives one jump. StompWithMount has to run earlier
    // because it tests the old value.
    const bool slimeJump = RidesSlime(player) && std::exchange(player.wetSlime, 0) > 0;
    if (Rides(player, MountID::PogoStick) && player.releaseJump && IsAirborne(player)) {
        player.isPerformingPogostickTricks = true;
    }
    if (player.jump > 0) {
        SustainJump(player);
    } else {
        TryStartingJump(player, slimeJump);
    }
    // Set last, because TryStartingJump tells a fresh press from a held one by the old value.
    player.releaseJump = false;
}

void UpdateExtraJumps(Player& player) {
    const bool blocked = player.mount.Active() && player.mount.BlockExtraJumps();
    if (!blocked && (OnGround(player) || player.sliding)) {
        player.RefreshDoubleJumps();
        return;
    }
    // In the air nothing is given back. Jumps no longer granted are taken away, and on a blocking
    // mount all of them are.
    for (const ExtraJump& jump : kExtraJumps) {
        if (blocked || !(player.*jump.granted)) {
            player.*jump.available = false;
        }
    }
}

bool AnyExtraJumpLeft(const Player& player) {
    return std::ranges::any_of(kExtraJumps, [&](const ExtraJump& jump) { return player.*jump.available; });
}

void CancelAllJumpVisualEffects(Player& player) {
    for (const ExtraJump& jump : kExtraJumps) {
        player.*jump.performing = false;
    }
}

void RefreshMovementAbilities(Player& player, bool doubleJumps) {
    player.rocketTime = player.rocketTimeMax;
    player.rocketDelay = 0;
    player.wingTime = ToFloat(player.wingTimeMax);
    if (doubleJumps) {
        player.RefreshDoubleJumps();
    }
}

bool SlimeDontHyperJump(const Player& player) {
    return RidesSlime(player) && player.wetSlime > 0 && !player.controlJump;
}

void ResetAirTime(const Player& player) {
    if (PersistentUserData* statistics = StatisticsOf(player)) {
        statistics->CurrentAirTime = 0;
    }
}

void DoubleJumpVisuals(Player& player) {
    for (const ExtraJump& jump : kExtraJumps) {
        // Landing makes a granted jump available again, which ends its trail even if the
        // performing flag is still set.
        if (player.*jump.performing && player.*jump.granted && !(player.*jump.available)) {
            ShowJumpTrail(player, jump.kind);
        }
    }
}

} // namespace sod::Motion

namespace sod {

// Without a mount the boosts are added in place, so both values must be back at their base before
// each call or the boosts pile up.
void Player::UpdateJumpHeight() {
    int& liftTicks = jumpHeight();
    float& liftSpeed = jumpSpeed();
    if (mount.Active()) {
        liftTicks = mount.JumpHeight(velocity.X);
        liftSpeed = mount.JumpSpeed(velocity.X);
    } else {
        Motion::ApplyJumpBoosts(*this, liftTicks, liftSpeed);
    }

    // These apply on a mount too, and ticks divide as integers: 20 at 6.51 become 2 at 1.302 when
    // sticky, and 0 at 0.651 when dazed as well.
    if (sticky) {
        liftTicks /= 10;
        liftSpeed /= 5;
    }
    if (dazed) {
        liftTicks /= 5;
        liftSpeed *= 0.5f;
    }
}

void Player::RefreshDoubleJumps() {
    for (const Motion::ExtraJump& extraJump : Motion::kExtraJumps) {
        // Only gives jumps back; clearing those no longer granted is left to UpdateExtraJumps.
        if (this->*extraJump.granted) {
            this->*extraJump.available = true;
        }
    }
}

void PlayerMovementAccsCache::CopyFrom(const Player& player) {
    // The first copy stands until it is pasted, so later calls cannot overwrite it with flags that
    // UpdateExtraJumps has cleared on the mount.
    if (_readyToPaste) {
        return;
    }
    *this = {._readyToPaste = true,
             ._mountPreventedFlight = true,
             ._mountPreventedExtraJumps = player.mount.BlockExtraJumps(),
             .rocketTime = player.rocketTime,
             .rocketDelay = player.rocketDelay,
             .rocketDelay2 = player.rocketDelay2,
             .wingTime = player.wingTime,
             .jumpAgainCloud = player.canJumpAgain_Cloud,
             .jumpAgainSandstorm = player.canJumpAgain_Sandstorm,
             .jumpAgainBlizzard = player.canJumpAgain_Blizzard,
             .jumpAgainFart = player.canJumpAgain_Fart,
             .jumpAgainSail = player.canJumpAgain_Sail,
             .jumpAgainUnicorn = player.canJumpAgain_Unicorn};
}

void PlayerMovementAccsCache::PasteInto(Player& player) {
    // Clears the mark while testing it, so a second paste does nothing and CopyFrom can store
    // again.
    if (!std::exchange(_readyToPaste, false)) {
        return;
    }
    if (_mountPreventedFlight) {
        player.rocketTime = rocketTime;
        player.rocketDelay = rocketDelay;
        player.rocketDelay2 = rocketDelay2;
        player.wingTime = wingTime;
    }
    // Skipped if the mount allowed extra jumps, since jumps spent while riding would otherwise
    // come back.
    if (_mountPreventedExtraJumps) {
        player.canJumpAgain_Cloud = jumpAgainCloud;
        player.canJumpAgain_Sandstorm = jumpAgainSandstorm;
        player.canJumpAgain_Blizzard = jumpAgainBlizzard;
        player.canJumpAgain_Fart = jumpAgainFart;
        player.canJumpAgain_Sail = jumpAgainSail;
        player.canJumpAgain_Unicorn = jumpAgainUnicorn;
    }
}

} // namespace sod
