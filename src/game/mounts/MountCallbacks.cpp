/*
 * Makes the dust, sounds and gas clouds of minecarts, and places the hand or mouth of riders on
 * some mounts. The public functions are hooks that the mount table points at, so their signatures
 * have to match the hook types. A dust hook picks a wheel using the shared rotation, creates a
 * particle there and hands it to FinishSpark or FinishGas for its random motion. The sound hooks
 * play at the cart's middle, and the gassy ones add a cloud as well.
 */
#include "game/mounts/MountCallbacks.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/GorePool.h"
#include "game/entities/Player.h"
#include "game/state/GameRandom.h"

namespace sod::DelegateMethods::Minecart {
namespace {

// The wheels lie 13 to either side of the middle. Turning that offset by the shared rotation keeps
// them on the rails on a slope.
Vector2 RandomWheel(Vector2 dustPosition) {
    const int side = Main::rand().Next(2) == 0 ? 13 : -13;
    return dustPosition + Vector2(side, 0).RotatedBy(ToDouble(rotation));
}

Vector2 RandomSparkSpeed() {
    // The upper bound is left out, so each part is a whole number from -2 to 2.
    return {Main::rand().Next(-2, 3), Main::rand().Next(-2, 3)};
}

Color RandomGreen() {
    return Color::Lerp(Color(64, 220, 96), Color::White, Main::rand().NextFloat() * 0.3f);
}

Dust& NewWheelDust(Vector2 dustPosition, int type, int alpha = 0, float scale = 1) {
    const Vector2 wheel = RandomWheel(dustPosition);
    const Vector2 speed = RandomSparkSpeed();
    return Dust::NewDustDirect(wheel, 1, 1, type, speed.X, speed.Y, alpha, {}, scale);
}

/// Slows the dust by a random share and tosses it upward.
void Scatter(Dust& dust) {
    // Keeps 15 to 50 percent of the speed, then cuts the sideways part again. The upward push of
    // 1.5 to 3 comes last, so it isn't weakened.
    dust.velocity *= Main::rand().Next(15, 51) * 0.01f;
    dust.velocity.X *= Main::rand().Next(25, 101) * 0.01f;
    dust.velocity.Y -= Main::rand().Next(15, 31) * 0.1f;
}

void FinishSpark(Dust& spark) {
    // Read before a third of the sparks shrink below, so those still fade in to the full size.
    spark.fadeIn = spark.scale + 1 + Main::rand().Next(0, 51) * 0.01f;
    Scatter(spark);
    spark.position.Y -= 4;
    if (Main::rand().Next(3) != 0) {
        // Two in three sparks fall, even if the caller had turned gravity off.
        spark.noGravity = false;
    } else {
        spark.scale *= 0.6f;
    }
}

void FinishGas(Dust& gas) {
    // Two coin tosses add 0, 25 or 50 to alpha, with 25 twice as likely as either other result, so
    // puffs differ in thickness.
    for (int i = 0; i < 2; i++) {
        if (Main::rand().Next(2) == 0) {
            gas.alpha += 25;
        }
    }
    gas.noGravity = Main::rand().Next(3) == 0;
    Scatter(gas);
    gas.position.Y -= 4;
}

void PlayAtCart(const LegacySoundStyle& sound, Vector2 position, int width, int height) {
    SoundEngine::PlaySound(sound, ToInt(position.X) + width / 2, ToInt(position.Y) + height / 2);
}

// Spreads 15 specks up to 30 to each side and up to 16 above the given point. Drift is added after
// Scatter, so the haze follows the cart without being slowed at random.
void SpawnGreenHaze(Vector2 centre, Vector2 drift) {
    for (int i = 0; i < 15; i++) {
        const Vector2 offset{Main::rand().NextFloat() * 60 - 30, Main::rand().NextFloat() * -16};
        Dust& dust = Dust::NewDustPerfect(centre + offset, DustID::Haven, Vector2::Zero, 100, RandomGreen(), 0.6f);
        Scatter(dust);
        dust.velocity += drift;
        dust.velocity.Y *= 0.75f;
        dust.fadeIn = Main::rand().NextFloat() * 0.1f + 0.2f;
        dust.noGravity = Main::rand().Next(3) == 0;
        dust.noLightEmittence = true;
    }
}

} // namespace

void Sparks(Vector2 dustPosition) {
    FinishSpark(NewWheelDust(dustPosition, DustID::YellowSpark));
}

void SparksMech(Vector2 dustPosition) {
    FinishSpark(NewWheelDust(dustPosition, DustID::SparksMech));
}

void SparksMeow(Vector2 dustPosition) {
    Dust& spark = NewWheelDust(dustPosition, DustID::YellowSpark);
    spark.shader = GameShaders::Armor.GetShaderFromItemId(ItemID::LivingRainbowDye);
    // FinishSpark clears this for two in three, so a third of the rainbow sparks float.
    spark.noGravity = true;
    FinishSpark(spark);
}

void SparksFart(Vector2 dustPosition) {
    Dust& gas = NewWheelDust(dustPosition, DustID::WaterDrop, 50, 0.8f);
    gas.noLight = true;
    FinishGas(gas);
}

void SparksHavenFart(Vector2 dustPosition) {
    // Half the calls give the ordinary gas, which mixes both kinds along the track.
    if (Main::rand().Next(2) == 0) {
        SparksFart(dustPosition);
        return;
    }
    // Built by hand because NewWheelDust takes no colour.
    const Vector2 wheel = RandomWheel(dustPosition);
    const Vector2 speed = RandomSparkSpeed();
    Dust& gas = Dust::NewDustDirect(wheel, 1, 1, DustID::Haven, speed.X, speed.Y, 100, RandomGreen(), 0.8f);
    gas.noLightEmittence = true;
    FinishGas(gas);
}

void JumpingSound(Player& /*player*/, Vector2 /*position*/, int /*width*/, int /*height*/) {
    // An ordinary cart leaves the rails in silence.
}

void LandingSound(Player& /*player*/, Vector2 position, int width, int height) {
    PlayAtCart(SoundID::Item53, position, width, height);
}

void BumperSound(Player& /*player*/, Vector2 position, int width, int height) {
    PlayAtCart(SoundID::Item56, position, width, height);
}

void JumpingSoundFart(Player& player, Vector2 position, int width, int height) {
    PlayAtCart(SoundID::Item16, position, width, height);
    SpawnFartCloud(player, position, width, height, false);
}

void LandingSoundFart(Player& player, Vector2 position, int width, int height) {
    PlayAtCart(SoundID::Item16, position, width, height);
    // The ordinary landing sound plays on top of the gassy one.
    LandingSound(player, position, width, height);
    SpawnFartCloud(player, position, width, height, false);
}

void BumperSoundFart(Player& player, Vector2 position, int width, int height) {
    PlayAtCart(SoundID::Item16, position, width, height);
    BumperSound(player, position, width, height);
    // The only hook that asks for the delay. Bumps during the wait still make their sounds but no
    // cloud.
    SpawnFartCloud(player, position, width, height, true);
}

void SpawnFartCloud(Player& player, Vector2 position, int width, int height, bool useDelay) {
    if (useDelay) {
        // Returns without starting the delay again, so steady bumping can't hold back clouds for
        // good.
        if (player.fartKartCloudDelay > 0) {
            return;
        }
        player.fartKartCloudDelay = Player::fartKartCloudDelayMax;
    }
    const Vector2 exhaust = position + Vector2(width / 2 - 18, height - 16);
    Vector2 drift = player.velocity * 0.1f;
    // The cloud follows at a tenth of the player's speed, 2 at most: a speed of 30 would give 3
    // and is cut to 2, keeping its direction.
    if (drift.Length() > 2) {
        drift = drift.SafeNormalize(Vector2::Zero) * 2;
    }
    for (const int offsetX : {0, -10, 10}) {
        // The upper bound is exclusive, hence the + 1 to include the last cloud type.
        const int type = Main::rand().Next(GoreID::FartCloud1, GoreID::FartCloud3 + 1);
        Gore& cloud = Main::gore[Gore::NewGore(exhaust + Vector2(offsetX, -4), Vector2::Zero, type)];
        cloud.velocity = cloud.velocity * 0.2f + drift;
        cloud.velocity.Y *= 0.75f;
    }
    if (player.mount.Active() && player.mount.Type() == MountID::HavenFartMinecart) {
        SpawnGreenHaze(position + Vector2(width / 2, height + 10), drift);
    }
}

} // namespace sod::DelegateMethods::Minecart

namespace sod::DelegateMethods::Mount {

bool NoHandPosition(const Player& /*player*/, std::optional<Vector2>& position) {
    // Clears the position and still returns true, which means there is deliberately no hand
    // position, not that the choice is left open.
    position.reset();
    return true;
}

bool WolfMouthPosition(const Player& player, std::optional<Vector2>& position) {
    // The offset is mirrored by facing and gravity and then turned with the body. Facing left
    // under normal gravity it starts as (-22, -6), so the mouth stays on the head when the mount
    // leans.
    const Vector2 toMouth =
        Vector2(player.direction * 22, player.gravDir * -6).RotatedBy(ToDouble(player.fullRotation));
    position = player.RotatedRelativePoint(player.MountedCenter(), false, false) + toMouth;
    return true;
}

} // namespace sod::DelegateMethods::Mount
