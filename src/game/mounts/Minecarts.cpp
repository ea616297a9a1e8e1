/*
 * Fills the mount table's minecart entries in two passes. The first gives every cart in
 * kMinecartKinds the same base values with its own buffs, and the second changes the few carts
 * that differ in speed, shape, dust or sound. The second pass edits entries in place, so it
 * depends on the first having run. Sounds and dust are function pointers in each entry's
 * delegations, which other code calls through Mount::Delegations.
 */
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/MinecartKinds.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/mounts/MountCallbacks.h"
#include "game/mounts/MountTable.h"

namespace sod {
namespace {

// Takes two buffs because the way a cart faces decides which one its rider gets; Mount::SetMount
// makes that choice. Delegations aren't set here, so they keep the defaults of MountData until
// AdjustCarts replaces some.
MountData SetAsMinecart(const MinecartKind& cart) {
    return {.buff = cart.buffToLeft,
            .extraBuff = cart.buffToRight,
            .spawnDust = DustID::YellowSpark,
            .heightBoost = 10,
            .runSpeed = 13,
            .dashSpeed = 13,
            .acceleration = 0.04f,
            .jumpHeight = 15,
            .jumpSpeed = 5.15f,
            .fallDamage = 1,
            .blockExtraJumps = true,
            .Minecart = true,
            .MinecartDirectional = cart.hasFront,
            .xOffset = 1,
            .yOffset = 13,
            .bodyFrame = 3,
            .playerHeadOffset = 14,
            .playerYOffsets = {8, 8, 8},
            .totalFrames = 3,
            .standing = {0, 1, 12},
            .running = {0, 3, 12}};
}

// The sound comes from the middle of the hitbox: position 100 with width 30 gives 115.
void PlayMeow(Vector2 position, int width, int height, int style) {
    SoundEngine::PlaySound(SoundID::Meowmere, ToInt(position.X) + width / 2, ToInt(position.Y) + height / 2, style);
}

// The player isn't needed, but the parameter must stay so that the function fits the hook's
// signature.
void MeowcartLandingSound(Player& /*player*/, Vector2 position, int width, int height) {
    PlayMeow(position, width, height, 5);
}

void MeowcartBumperSound(Player& /*player*/, Vector2 position, int width, int height) {
    PlayMeow(position, width, height, 3);
}

// The carts made here share sounds, seat and look, and differ in the dust function passed as gas.
// The three offsets match the cart's three frames.
void MakeWhoopeeCart(MountData& cart, void (*gas)(Vector2)) {
    namespace Hooks = DelegateMethods::Minecart;
    cart.spawnDust = DustID::WaterDrop;
    cart.yOffset = 3;
    cart.playerYOffsets = {10, 10, 10};
    cart.delegations.MinecartDust = gas;
    cart.delegations.MinecartJumpingSound = Hooks::JumpingSoundFart;
    cart.delegations.MinecartLandingSound = Hooks::LandingSoundFart;
    cart.delegations.MinecartBumperSound = Hooks::BumperSoundFart;
}

void AdjustCarts(Array<MountData, MountID::Count>& mounts) {
    MountData& wood = mounts[MountID::MinecartWood];
    wood.runSpeed = 10;
    wood.dashSpeed = 10;
    wood.acceleration = 0.03f;
    wood.jumpHeight = 12;

    MountData& mech = mounts[MountID::MinecartMech];
    mech.heightBoost = 12;
    mech.xOffset = -1;
    mech.yOffset = 11;
    mech.playerYOffsets = {9, 9, 9};
    mech.delegations.MinecartDust = DelegateMethods::Minecart::SparksMech;

    MountData& mole = mounts[MountID::DiggingMoleMinecart];
    // Relative to the base value, 13 to 11, so it must run exactly once after the entry is filled.
    mole.yOffset -= 2;
    mole.runSpeed = 6;
    mole.dashSpeed = 6;
    mole.acceleration = 0.02f;

    // Just the dust, landing and bumper hooks change; the jumping sound stays the default one.
    MountDelegatesData& cat = mounts[MountID::MeowmereMinecart].delegations;
    cat.MinecartDust = DelegateMethods::Minecart::SparksMeow;
    cat.MinecartLandingSound = MeowcartLandingSound;
    cat.MinecartBumperSound = MeowcartBumperSound;

    MakeWhoopeeCart(mounts[MountID::FartMinecart], DelegateMethods::Minecart::SparksFart);
    MakeWhoopeeCart(mounts[MountID::HavenFartMinecart], DelegateMethods::Minecart::SparksHavenFart);
}

} // namespace

void FillMinecarts(Array<MountData, MountID::Count>& mounts) {
    for (const MinecartKind& cart : kMinecartKinds) {
        mounts[cart.mount] = SetAsMinecart(cart);
    }
    // Must come after the loop, which overwrites whole entries and would wipe out these changes.
    AdjustCarts(mounts);
}

} // namespace sod
