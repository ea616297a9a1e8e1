/*
 * Draws the dust and gore of the extra jumps, as a single burst at take-off and a trail while the
 * player rises. ShowJumpStart and ShowJumpTrail choose the effect by JumpKind; the effect then
 * spawns particles around the body or feet and adjusts their velocity, scale and fade afterwards.
 * The player is only read, except that the sandstorm trail sets player.sandStorm, which is why
 * ShowJumpTrail takes a non-const reference.
 */
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "game/entities/Gore.h"
#include "game/player/movement/ExtraJumps.h"
#include "game/player/movement/MovementDust.h"

namespace sod::Motion {
namespace {

int RandomUnicornDust() {
    return Main::rand().NextFromList({DustID::BlueSparkle, DustID::PinkSparkle, DustID::PurpleSparkle});
}

Spot CloudSpot(const Player& player) {
    return {{player.position.X - 34, FeetY(player) - 16}, 102, 32};
}

/// A puff that lags behind the player.
Dust& Puff(const Player& player, Spot spot, int type, Color color = {}) {
    Dust& dust = Emit(spot, type, 100, 1.5f, TrailSpeed(player), color);
    // A player moving at (10, -5) adds (-1, 1.5) to half the puff's own speed, so it drifts
    // against the movement.
    dust.velocity = dust.velocity * 0.5f - player.velocity * Vector2(0.1f, 0.3f);
    return dust;
}

/// Three clouds in a row under the player.
void LeaveClouds(const Player& player, float y, int firstType, int types, bool scattered) {
    for (const float x : {player.Center().X - 16, player.position.X - 36, player.Right().X + 4}) {
        // The upper bound is exclusive, so 3 types from Puff1 give Puff1 to Puff1 + 2.
        const int type = Main::rand().Next(firstType, firstType + types);
        Gore& gore = Gore::NewGoreDirect({x, y}, -player.velocity, type);
        gore.velocity = gore.velocity * 0.1f - player.velocity * Vector2(0.1f, 0.05f);
        if (scattered) {
            gore.velocity += Main::rand().NextVector2Circular(1, 1) * 0.5f;
        }
    }
}

void CloudBurst(const Player& player, int dustType, int firstGore) {
    for (int i = 0; i < 10; i++) {
        Puff(player, CloudSpot(player), dustType);
    }
    LeaveClouds(player, FeetY(player) - 16, firstGore, 3, false);
}

void SurfBurst(const Player& player) {
    const Spot feet{{player.position.X, FeetY(player)}, player.width, 12};
    for (int i = 0; i < 30; i++) {
        Dust& dust = Emit(feet, DustID::SailSpray, 100, 1.5f, player.velocity * 0.3f);
        // The alternating sign throws half of the spray to each side.
        dust.velocity.X += Jitter(30, 71, i % 2 == 0 ? 0.1f : -0.1f);
        dust.velocity.Y += Jitter(-10, 31, 0.1f);
        dust.noGravity = true;
        dust.scale += Jitter(-10, 41, 0.01f);
        // Comes after the scale is final, so larger drops fly faster: a scale of 1.5 gives 1.05
        // times the speed, 1.2 gives 0.84.
        dust.velocity *= dust.scale * 0.7f;
    }
}

void EngineBurst(const Player& player) {
    for (int i = 0; i < 15; i++) {
        Puff(player, CloudSpot(player), DustID::TintableDust, {250, 230, 230, 150}).noGravity = true;
        Dust& flame = Emit(CloudSpot(player), DustID::Torch, 20, 1.5f, TrailSpeed(player));
        flame.velocity.Y -= 1;
        if (i % 2 == 0) {
            flame.fadeIn = 2 * Main::rand().NextFloat();
        }
    }
    LeaveClouds(player, player.Bottom().Y - 22, GoreID::Smoke1, 2, true);
}

// Calls dustType once for each particle, so a function that picks at random mixes its colours
// within one ring.
void RingBurst(const Player& player, int (*dustType)()) {
    constexpr int kRings = 5;
    constexpr int kPerRing = 14;
    const float baseAngle = Main::rand().NextFloat() * MathHelper::TwoPi;
    for (int ring = 0; ring < kRings; ring++) {
        for (int i = 0; i < kPerRing; i++) {
            const Vector2 spoke = Vector2::UnitY.RotatedBy(ToDouble(baseAngle + i * MathHelper::TwoPi / kPerRing));
            // The rings are flattened: ring 0 sits in the centre, and ring 4 reaches 40 pixels
            // sideways and 16 up and down.
            const Vector2 offset = spoke * Vector2(50, 20) * (ring * 0.2f);
            Dust& dust = Dyed(Emit({player.Center()}, dustType()), player.cMount, player);
            dust.position = player.Center() + offset;
            // The offset doubles as velocity, so outer rings move faster and the shape spreads as
            // it drifts.
            dust.velocity = offset + Vector2(0, 4 * player.gravDir);
            dust.noGravity = true;
            dust.scale = 1 + Main::rand().NextFloat() * 0.8f;
            dust.fadeIn = 2 * Main::rand().NextFloat();
        }
    }
}

Dust& TrailPuff(const Player& player, int type) {
    const float y = player.gravDir == -1 ? player.position.Y - 6 : FeetY(player);
    // Handed back so that the caller can change the puff further, as the fart trail does.
    return Puff(player, {{player.position.X - 4, y}, player.width + 8, 4}, type);
}

void SandstormTrail(Player& player) {
    // The remaining jump ticks run down during the lift, so the storm thins out: 75 left give 1,
    // 45 give 0.8 and 0 gives 0.5.
    const float scale = (player.jump / 75.0f + 1) * 0.5f;
    const float y = player.gravDir == -1 ? player.position.Y - 3 : player.Center().Y;
    for (int i = 0; i < 3; i++) {
        Dust& dust =
            Emit({{player.position.X, y}, player.width, 32}, DustID::SandPuff, 150, scale, player.velocity * 0.3f);
        dust.velocity *= scale * 0.5f;
        dust.fadeIn = scale * 1.5f;
    }
    player.sandStorm = true;

    // Dust comes on every call, gore only when miscCounter is a multiple of 3.
    if (player.miscCounter % 3 == 0) {
        const int type = Main::rand().Next(GoreID::SandPuff1, GoreID::SandPuff1 + 3);
        Gore& gore = Gore::NewGoreDirect({player.Center().X - 18, y}, -player.velocity, type, scale);
        gore.velocity = player.velocity * 0.3f * scale;
        gore.alpha = 100;
    }
}

void UnicornTrail(const Player& player) {
    Dust& dust = Dyed(Emit(BodySpot(player), RandomUnicornDust()), player.cMount, player);
    dust.noGravity = true;
    dust.velocity = Vector2::Zero;
    dust.scale = 0.5f + Main::rand().NextFloat() * 0.8f;
    dust.fadeIn = 1 + 2 * Main::rand().NextFloat();
}

Spot AnkleSpot(const Player& player) {
    return {{player.position.X, FeetY(player) - 6 * player.gravDir}, player.width, 12};
}

void SurfTrail(const Player& player) {
    // While the jump still lifts, two drops are thrown back against the movement; after that a
    // single smaller one is left.
    const bool lifting = player.jump > 0;
    for (int i = 0; i < (lifting ? 2 : 1); i++) {
        Dust& dust = Emit(AnkleSpot(player), DustID::SailSpray, 100, 1.5f, player.velocity * 0.3f);
        dust.scale += Jitter(-5, 3, 0.1f);
        if (lifting) {
            dust.velocity -= player.velocity / 5;
        } else {
            dust.scale *= 0.8f;
        }
        dust.noGravity = true;
    }
}

void BlizzardTrail(const Player& player) {
    const auto flake = [&player](float ownSpeed, float playerSpeed) -> Dust& {
        Dust& dust = Emit(AnkleSpot(player), DustID::Snow, 0, 1, player.velocity * 0.3f);
        dust.velocity = dust.velocity * ownSpeed + player.velocity * playerSpeed;
        dust.noGravity = true;
        dust.noLight = true;
        return dust;
    };
    // These two drift slowly backward. Of the six below, three are carried along at 0.8 of the
    // player's velocity and three are thrown the opposite way.
    flake(0.1f, -0.07f);
    flake(0.1f, -0.13f);
    for (int i = 0; i < 6; i++) {
        flake(0.6f, i < 3 ? 0.8f : -0.8f).fadeIn = 1.5f;
    }
}

} // namespace

void ShowJumpStart(const Player& player, JumpKind kind) {
    switch (kind) {
    case JumpKind::Sail:
        return SurfBurst(player);
    case JumpKind::Fart:
        return CloudBurst(player, DustID::Stench, GoreID::FartCloud1);
    case JumpKind::Cloud:
        return CloudBurst(player, DustID::Cloud, GoreID::Puff1);
    case JumpKind::Santank:
        return EngineBurst(player);
    case JumpKind::Unicorn:
        return RingBurst(player, RandomUnicornDust);
    case JumpKind::WallOfFleshGoat:
        return RingBurst(player, [] { return DustID::Torch; });
    case JumpKind::Basilisk:
        return RingBurst(player, [] { return DustID::Smoke; });
    // No burst for these two; they show only the trail.
    case JumpKind::Sandstorm:
    case JumpKind::Blizzard:
        return;
    }
}

void ShowJumpTrail(Player& player, JumpKind kind) {
    // The surf lasts a little past the top of the jump, or ends before it upside down.
    if (FallSpeed(player) >= (kind == JumpKind::Sail ? player.gravDir : 0)) {
        // For kinds other than Sail, a fall speed of 0 or more ends the trail, so nothing is drawn
        // at rest or while falling.
        return;
    }
    switch (kind) {
    case JumpKind::Cloud:
        // With both jumps, the sandstorm is spent first, and from then on the cloud jump leaves no
        // trail until the sandstorm is available again.
        if (player.canJumpAgain_Sandstorm || !player.hasJumpOption_Sandstorm) {
            TrailPuff(player, DustID::Cloud);
        }
        return;
    case JumpKind::Fart:
        TrailPuff(player, DustID::Stench).velocity *= 0.5f;
        return;
    case JumpKind::Sandstorm:
        return SandstormTrail(player);
    case JumpKind::Unicorn:
        return UnicornTrail(player);
    case JumpKind::Sail:
        return SurfTrail(player);
    case JumpKind::Blizzard:
        return BlizzardTrail(player);
    // WallOfFleshGoat, Santank and Basilisk show only their burst.
    default:
        return;
    }
}

} // namespace sod::Motion
