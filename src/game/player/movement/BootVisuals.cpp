/*
 * Emits the dust of a player's footwear, and the step sound of a fast run. SpawnFastRunParticles
 * picks one trail from the player's flags, while RocketBootVisuals fires two nozzles and sends
 * each through Exhaust, which picks by `vanityRocketBoots`. The helpers return the emitted dust by
 * reference, so that a caller can go on to change its speed, gravity or dye. The one player field
 * written here is `runSoundDelay`, which spaces out the step sounds.
 */
#include "content/ids/ArmorIDs.h"
#include "content/ids/DustID.h"
#include "game/audio/SoundEngine.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"

namespace sod::Motion {
namespace {

// The strip is 4 pixels high and reaches 4 pixels past the player on both sides: a width of 20
// gives 28.
Dust& EmitAtFeet(const Player& player, int type, int alpha, float scale, int dye) {
    const Spot feet{{player.position.X - 4, FeetY(player)}, player.width + 8, 4};
    return Dyed(Emit(feet, type, alpha, scale, TrailSpeed(player)), dye, player);
}

// Covers the full height of the body, unlike the other shoe trails, which stay at the feet.
void SpraySurf(const Player& player) {
    const Spot body{player.position - Vector2(4, 0), player.width + 8, player.height};
    for (int i = 0; i < 4; i++) {
        Dust& dust = Dyed(Emit(body, DustID::SailSpray, 100, 1.5f, TrailSpeed(player)), player.cShoe, player);
        dust.noGravity = true;
        dust.velocity *= 0.2f;
        dust.scale += Jitter(-5, 3, 0.1f);
    }
}

int RandomFairyDust() {
    // Green fills three of the six entries, so it comes up about half the time.
    return Main::rand().NextFromList({DustID::GreenTorch, DustID::GreenTorch, DustID::GreenTorch, DustID::PinkTorch,
                                      DustID::YellowTorch, DustID::WhiteTorch});
}

void ScatterFairyDust(const Player& player) {
    // Drawn once per call, so both motes share a colour.
    const int type = RandomFairyDust();
    for (const float scale : {1.5f, 1.0f}) {
        Dust& dust = EmitAtFeet(player, type, 0, scale, player.cShoe);
        dust.velocity *= 1.5f;
        // The smaller mote starts one step further along its path, which keeps the two from
        // overlapping.
        if (scale == 1) {
            dust.position += dust.velocity;
        }
        dust.noGravity = true;
        dust.noLightEmittence = true;
    }
}

Dust& FlameExhaust(const Player& player, Spot nozzle, Vector2 push) {
    const int kind = player.vanityRocketBoots;
    // The shadow look needs kind 1 as well as the social flag; it also makes the flame smaller.
    const bool shadow = kind == 1 && player.socialShadowRocketBoots;
    Dust& dust = Emit(nozzle, shadow ? DustID::Shadowflame : DustID::Torch, 100, shadow ? 1.5f : 2.5f);
    dust.noGravity = kind == 1 || kind == 5;
    dust.velocity += push;
    return dust;
}

Dust& CloudExhaust(const Player& player, Spot nozzle, Vector2 push) {
    // The fairy colour is drawn for each nozzle, so the two boots can differ.
    Dust& dust = player.fairyBoots ? Emit(nozzle, RandomFairyDust(), 120, 2) : Emit(nozzle, DustID::Cloud, 20, 1.5f);
    // The push is added before the scaling, so a push of 2 leaves just 0.2.
    dust.velocity = (dust.velocity + push) * 0.1f;
    return dust;
}

Dust& SnowExhaust(Spot nozzle, Vector2 push) {
    Dust& dust = Emit(nozzle, DustID::Snow, 20);
    // The 0.15 is added after the scaling and so keeps its full size.
    dust.velocity = (dust.velocity + push) * 0.05f + Vector2(0, 0.15f);
    dust.noLight = true;
    if (OneIn(2)) {
        dust.noGravity = true;
        dust.scale = 1.75f;
    }
    return dust;
}

Dust& SparkExhaust(const Player& player, Spot nozzle, Vector2 push) {
    // `nozzle` is a copy, so this shift along gravity does not reach the caller.
    nozzle.corner.Y += 2 * player.gravDir;
    // The roll is 0 to 5 and four of those values pass, so two motes in three take this branch.
    if (Main::rand().Next(6) >= 2) {
        Dust& dust = Emit(nozzle, DustID::Haven, 100, 0.7f);
        dust.velocity = (dust.velocity + push) * 0.5f;
        return dust;
    }
    const Color color = Color::Lerp(Color::LimeGreen, Color::White, Main::rand().NextFloat() * 0.3f);
    Dust& dust = Emit(nozzle, DustID::FireworksRGB, 100, 0.66f, {}, color);
    dust.noGravity = true;
    // `push` already holds -0.3 of the player's velocity, halved here to -0.15; with the -0.5 the
    // mote trails by 0.65 of it.
    dust.velocity = dust.velocity * 0.25f - player.velocity * 0.5f + push * 0.5f;
    dust.position += dust.velocity * 4;
    if (OneIn(5)) {
        dust.fadeIn = 0.8f;
    }
    return dust;
}

Dust& Exhaust(const Player& player, Spot nozzle, Vector2 push) {
    switch (player.vanityRocketBoots) {
    case 2:
        return CloudExhaust(player, nozzle, push);
    case 3:
        return SnowExhaust(nozzle, push);
    case 4:
        return SparkExhaust(player, nozzle, push);
    // Takes kinds 1 and 5 along with whatever else is not listed above.
    default:
        return FlameExhaust(player, nozzle, push);
    }
}

} // namespace

// `dye` is a function so that each caller can name the slot that colours the snow; the run trail
// passes the shoe's. The two passes cover the left and right halves of the player: at a width of
// 20 they start at 0 and 10.
void KickUpSnow(const Player& player, int (*dye)(const Player&)) {
    const int halfWidth = player.width / 2;
    for (const int offset : {0, halfWidth}) {
        Dust& dust =
            Emit({player.BottomLeft() + Vector2(offset, player.gfxOffY), halfWidth, 6}, DustID::Snow, 0, 1.35f);
        dust.scale *= 1 + Jitter(20, 40, 0.01f);
        dust.noGravity = true;
        dust.noLight = true;
        dust.velocity = dust.velocity * 0.001f - Vector2(0, 0.003f);
        Dyed(dust, dye(player), player);
    }
}

void SpawnFastRunParticles(Player& player) {
    // The delay holds back the sound alone; the dust below is emitted on each call.
    if (player.runSoundDelay == 0 && OnGround(player)) {
        SoundEngine::PlaySound(player.hermesStepSound.SoundType, player.position, player.hermesStepSound.SoundStyle);
        player.runSoundDelay = player.hermesStepSound.IntendedCooldown;
    }

    // The first match wins, so these wings hide the shoes' own trail and use the wing dye.
    if (player.wings == ArmorIDs::Wing::TolvanesWings) {
        for (const float speed : {0.025f, 0.2f}) {
            EmitAtFeet(player, DustID::WingPuff, 50, 1.5f, player.cWings).velocity *= speed;
        }
    } else if (player.sailDash) {
        SpraySurf(player);
    } else if (player.desertDash) {
        Dust& dust = EmitAtFeet(player, DustID::Sand, 0, 1, player.cShoe);
        // Throws the sand away from the ground: upwards by 2 under normal gravity, downwards when
        // reversed.
        dust.velocity = dust.velocity * 0.2f - Vector2(0, player.gravDir * 2);
    } else if (player.coldDash) {
        KickUpSnow(player, [](const Player& runner) { return runner.cShoe; });
    } else if (player.fairyBoots) {
        ScatterFairyDust(player);
    } else if (player.hellfireTreads) {
        Dust& dust = EmitAtFeet(player, DustID::Torch, 50, 2, player.cShoe);
        // Sideways speed drops to a fifth, while the vertical speed is replaced by a rise of 1.5
        // to 2.
        dust.velocity = {dust.velocity.X * 0.2f, -1.5f - Main::rand().NextFloat() * 0.5f};
        dust.fadeIn = 0.5f;
        dust.noGravity = true;
    } else {
        EmitAtFeet(player, DustID::Cloud, 50, 1.5f, player.cShoe).velocity *= 0.2f;
    }
}

void RocketBootVisuals(Player& player) {
    const float y = player.gravDir == -1 ? player.position.Y - 6 : player.position.Y + player.height - 10;
    for (const int side : {-1, 1}) {
        // Facing right, the 8-pixel nozzles are centred on the player's edges: at a width of 20
        // they start at -4 and 16. Facing left, both move 4 pixels further left.
        const float x = player.position.X + (side > 0 ? player.width : 0) - (player.direction == -1 ? 8 : 4);
        // Outwards and along gravity, less a share of the player's velocity so that the exhaust
        // lags behind.
        const Vector2 push = Vector2(2 * side, 2 * player.gravDir) - player.velocity * 0.3f;
        Dust& dust = Dyed(Exhaust(player, {{x, y}, 8, 8}, push), player.cShoe, player);
        if (player.fairyBoots) {
            dust.noGravity = true;
            dust.noLightEmittence = true;
        }
    }
}

} // namespace sod::Motion
