/*
 * Works out how fast the player may run, how quickly he speeds up and how hard he brakes.
 * ApplyRunModifiers multiplies the values already in the run fields, so these must be set afresh
 * before each call or the factors pile up. The order matters: floor and air factors stack, the
 * held item cuts the result, and a mount comes last because it replaces both top speeds and the
 * acceleration outright.
 */
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "game/entities/Item.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/world/tracks/MinecartPhysics.h"

namespace sod::Motion {
namespace {

void Scale(Player& player, float topSpeed, float acceleration) {
    player.maxRunSpeed *= topSpeed;
    player.runAcceleration *= acceleration;
}

/// Quicker in every way, braking included.
void Quicken(Player& player, float topSpeed) {
    Scale(player, topSpeed, 1.75f);
    player.accRunSpeed *= topSpeed;
    player.runSlowdown *= 1.75f;
}

void ApplyFloor(Player& player) {
    if (player.sticky) {
        player.runSlowdown *= 2;
        Scale(player, 0.25f, 0.25f);
        // The speed itself is cut at once too: a limit of 3 becomes 0.75, and a faster player is
        // brought down to it.
        player.velocity.X = Clamp(player.velocity.X, -player.maxRunSpeed, player.maxRunSpeed);
    } else if (player.powerrun) {
        player.maxRunSpeed *= 3.5f;
        player.runSlowdown *= 2;
    } else if (player.runningOnSand && player.desertBoots) {
        Quicken(player, 1.75f);
    } else if (player.slippy2 || player.slippy) {
        // Skates on a `slippy` floor outweigh this loss: 0.7 * 3.5 gives 2.45 times the
        // acceleration, and braking is left whole.
        player.runAcceleration *= player.slippy2 ? 0.6f : 0.7f;
        if (player.iceSkate) {
            Scale(player, 1.25f, 3.5f);
        }
        if (player.slippy2) {
            player.runSlowdown = 0;
        } else if (!player.iceSkate) {
            player.runSlowdown *= 0.1f;
        }
    }
}

void ApplyAirBoosts(Player& player) {
    const struct {
        bool applies;
        float topSpeed;
        float acceleration;
    } boosts[] = {
        {player.sandStorm, 2, 1.5f},
        {player.isPerformingJump_Blizzard && player.hasJumpOption_Blizzard, 1.5f, 3},
        {player.isPerformingJump_Fart && player.hasJumpOption_Fart, 1.75f, 3},
        {player.isPerformingJump_Unicorn && player.hasJumpOption_Unicorn, 1.5f, 3},
        {player.isPerformingJump_Santank && player.hasJumpOption_Santank, 1.5f, 3},
        {player.isPerformingJump_WallOfFleshGoat && player.hasJumpOption_WallOfFleshGoat, 1.5f, 3},
        {player.isPerformingJump_Basilisk && player.hasJumpOption_Basilisk, 1.5f, 3},
        {player.isPerformingJump_Sail && player.hasJumpOption_Sail, 1.25f, 1.5f},
        {player.carpetFrame != -1, 1.5f, 1.25f},
    };
    // Boosts that apply together multiply: a sandstorm and a carpet give 2 * 1.5 = 3 times the top
    // speed. `accRunSpeed` is not touched.
    for (const auto& boost : boosts) {
        if (boost.applies) {
            Scale(player, boost.topSpeed, boost.acceleration);
        }
    }
}

void CheckCartGround(Player& player) {
    // DragOnWrongGround reads this flag to bring the cart to a halt. It is set here only on the
    // ground, so a cart in the air keeps its last value.
    player.onWrongGround = !Minecart::OnTrack(player.position, player.width, player.height);
    if (!player.onWrongGround) {
        player.runSlowdown = player.runAcceleration;
        return;
    }
    player.fullRotation = 0;
    player.runSlowdown = 0.2f;
    if (FreshlyPressed(player, -1) || FreshlyPressed(player, 1)) {
        player.mount.Dismount(player);
    }
}

void ApplyMount(Player& player) {
    Mount& mount = player.mount;
    player.rocketBoots = 0;
    player.vanityRocketBoots = 0;
    player.wings = 0;
    player.wingsLogic = 0;
    // Earlier factors on these three fields are lost here, but those on `runSlowdown` stay in
    // force.
    player.maxRunSpeed = mount.RunSpeed();
    player.accRunSpeed = mount.DashSpeed();
    player.runAcceleration = mount.Acceleration();
    if (Rides(player, MountID::CuteFishron) && !player.MountFishronSpecial()) {
        Scale(player, 0.5f, 0.5f);
    }

    mount.AbilityRecovery();
    if (mount.Cart() && OnGround(player)) {
        CheckCartGround(player);
    }
    if (Rides(player, MountID::Drill)) {
        mount.UpdateDrill(player, player.controlUp, player.controlDown);
    }
}

} // namespace

void ApplyRunModifiers(Player& player) {
    if (player.empressBrooch) {
        player.runAcceleration *= 1.75f;
    }
    if (player.hasMagiluminescence && OnGround(player)) {
        Quicken(player, 1.15f);
    }
    if (player.shadowArmor) {
        Quicken(player, 1.15f);
    }
    if (Rides(player, MountID::PogoStick) && IsAirborne(player)) {
        player.runSlowdown = 0;
    }
    ApplyFloor(player);
    ApplyAirBoosts(player);

    if (player.HeldItem().type == ItemID::PsychoKnife && player.stealth < 1) {
        // At a stealth of 0 half the speed is left, at 0.5 three quarters; with both limits equal
        // there is no range left for Sprint.
        player.maxRunSpeed -= (1 - player.stealth) * player.maxRunSpeed * 0.5f;
        player.accRunSpeed = player.maxRunSpeed;
    }
    if (player.mount.Active()) {
        ApplyMount(player);
    }
}

} // namespace sod::Motion
