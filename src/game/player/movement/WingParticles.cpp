/*
 * Produces the dust and sounds that go with wings, and their frames in a glide. WingAirVisuals and
 * WingGlideVisuals first look the wing type up in a table of motes and turn to the special cases
 * only if it has no row. Most dust takes the same path: a spot near the player is chosen, WingDust
 * or GlowingDust emits and dyes it there, and the caller adjusts speed and light. The timers
 * rocketDelay2 and wingFrameCounter live on the player and are shared between effects.
 */
#include "game/player/movement/WingParticles.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/DustID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/Hsl.h"

namespace sod::Motion {
namespace {

namespace Wing = ArmorIDs::Wing;

// Lies behind the player's back: 40 to 10 left of centre when facing right, 4 to 34 right of it
// when facing left.
Spot WingSpot(const Player& player) {
    return {player.Center() + Vector2(player.direction == 1 ? -40 : 4, -15), 30, 30};
}

Spot SideStrip(const Player& player, int width = 18) {
    return {player.Top() + Vector2(player.direction == 1 ? -30 : 6, 0), width, player.height};
}

// A strip in front of the player, beside the upper half of the body. Upside down, that is the
// lower half on screen, hence the shift.
Spot FarStrip(const Player& player, int width = 12) {
    const Vector2 offset(player.direction == 1 ? 12 : -24, player.gravDir == -1 ? player.height / 2 : 0);
    return {player.Top() + offset, width, player.height / 2};
}

Dust& WingDust(const Player& player, Spot spot, int type, int alpha, float scale, Color color = {}) {
    Dust& dust = Dyed(Emit(spot, type, alpha, scale, {}, color), player.cWings, player);
    dust.noGravity = true;
    return dust;
}

/// Wings that are worn only for show give no light.
Dust& GlowingDust(const Player& player, Spot spot, int type, int alpha, float scale, Color color = {}) {
    Dust& dust = WingDust(player, spot, type, alpha, scale, color);
    dust.noLightEmittence = player.wings != player.wingsLogic;
    return dust;
}

/// Wings that shed one kind of mote, with the odds against a mote in each tick.
struct Motes {
    int wings;
    int dust;
    int alpha;
    float scale;
    int flapOdds;
    int glideOdds;
};

constexpr Motes kMotes[] = {
    {Wing::FrozenWings, DustID::Snow, 50, 0.6f, 2, 3},    {Wing::VaskelsWings, DustID::AncientLight, 50, 0.6f, 2, 3},
    {Wing::FlameWings, DustID::Torch, 200, 2, 2, 3},      {Wing::SolarWings, DustID::Torch, 100, 2.4f, 3, 3},
    {Wing::FairyWings, DustID::PixieDust, 200, 1, 4, 10}, {Wing::ButterflyWings, DustID::PinkMagic, 255, 1.2f, 3, 6},
};

const Motes* MotesOf(int wings) {
    const auto found = std::ranges::find(kMotes, wings, &Motes::wings);
    return found != std::end(kMotes) ? found : nullptr;
}

// The table supplies kind, alpha and scale, and the exceptions by wing type are made here. The
// dust comes back with noGravity set, so a caller that wants it to fall must clear that.
Dust& ShedMote(const Player& player, const Motes& motes, Spot spot) {
    Dust& dust = GlowingDust(player, spot, motes.dust, motes.alpha, motes.scale);
    dust.velocity *= 0.3f;
    if (motes.wings == Wing::FrozenWings || motes.wings == Wing::VaskelsWings) {
        dust.fadeIn = 1.1f;
        dust.noLight = true;
    } else if (motes.wings == Wing::SolarWings && OneIn(10)) {
        dust.fadeIn = 2;
    }
    return dust;
}

Spot MoteSpot(const Player& player) {
    return player.wings == Wing::ButterflyWings ? SideStrip(player) : WingSpot(player);
}

/// Dust that stays behind in the air, by `drag` times the player's speed.
void LeaveWake(const Player& player, Spot spot, int type, int alpha, float scale, float drag) {
    Dust& dust = WingDust(player, spot, type, alpha, scale);
    dust.noLight = true;
    // With a drag of 0.5, a player speed of 8 and a dust speed of 2 give 0.5 - 4 = -3.5, so the
    // dust trails backwards.
    dust.velocity = dust.velocity / 4 - player.velocity * drag;
}

void SeaSpray(const Player& player) {
    LeaveWake(player, SideStrip(player), DustID::FinSpray, 100, 1.4f, 1);
    if (OneIn(2)) {
        LeaveWake(player, FarStrip(player), DustID::FinSpray, 100, 1.4f, 1);
    }
}

void Smoke(const Player& player, float scale, int farAlpha) {
    LeaveWake(player, SideStrip(player, 24), DustID::Smoke, 100, scale, 0.5f);
    if (OneIn(3)) {
        LeaveWake(player, FarStrip(player, 16), DustID::Smoke, farAlpha, scale, 0.5f);
    }
}

void NebulaMotes(const Player& player, Spot spot) {
    if (OneIn(6)) {
        Dust& dust = WingDust(player, spot, DustID::GemAmethyst, 0, 1);
        dust.fadeIn = 1.2f;
        dust.noLight = true;
        dust.velocity *= 0.2f;
    }
    if (OneIn(3)) {
        WingDust(player, spot, DustID::Granite, 200, 1.2f).velocity *= 0.2f;
    }
}

void RepeatSound(Player& player, const LegacySoundStyle& sound, int interval) {
    // Counts down first, so a timer at 0 plays at once, and then once per interval calls. Jetpack
    // and starboard effects share this timer, so a switch between them waits out the old interval.
    if (--player.rocketDelay2 <= 0) {
        SoundEngine::PlaySound(sound, player.position);
        player.rocketDelay2 = interval;
    }
}

Spot JetpackNozzle(const Player& player, bool second) {
    const int facingRight = second ? -20 : -26;
    const int facingLeft = second ? 8 : 16;
    return {player.Bottom() + Vector2(player.direction == 1 ? facingRight : facingLeft, second ? -12 : -18), 8, 8};
}

void IdleJetpack(Player& player) {
    RepeatSound(player, SoundID::Item13, 60);
    Dust& dust = GlowingDust(player, JetpackNozzle(player, false), DustID::Torch, 100, 1.5f);
    dust.noLight = true;
    dust.velocity = {dust.velocity.X * 0.3f, dust.velocity.Y + 10};
    if (++player.wingFrameCounter >= 5) {
        player.wingFrameCounter = 0;
        player.wingFrame++;
    }
    // AnimateJetpack rests on frame 3, which this brings back into the 0 to 2 loop at once.
    if (player.wingFrame >= 3) {
        player.wingFrame = 0;
    }
}

Dust& BoosterRay(const Player& player, Vector2 origin, Vector2 reach, float angle, float scale) {
    // Multiplying by reach turns the circle into an ellipse, and a negative X mirrors it. Reach
    // must not be zero, since the offset is normalized below.
    const Vector2 offset = Vector2::UnitX.RotatedBy(ToDouble(angle)) * reach;
    Dust& dust = GlowingDust(player, {origin}, DustID::Vortex, 100, scale, Color::White);
    dust.position = origin + offset;
    dust.velocity = Vector2::Normalize(offset) * 2;
    if (OneIn(10)) {
        dust.fadeIn = 0.5f;
    } else {
        dust.customData = player;
    }
    return dust;
}

// Wings in the first group keep the frame they have. For the cycles, the count divided by the
// ticks gives the frame: 42 by 7 runs 0 to 5, and 15 by 5 runs 0 to 2, shifted to 1 to 3.
void SetGlideFrame(Player& player) {
    const auto cycle = [&player](int length, int ticksPerFrame) {
        player.wingFrameCounter = player.wingFrameCounter + 1 < length ? player.wingFrameCounter + 1 : 0;
        return player.wingFrameCounter / ticksPerFrame;
    };
    switch (player.wings) {
    case Wing::Jetpack:
    case Wing::Hoverboard:
    case Wing::BeetleWings:
    case Wing::BrevinsBarrierPlatform:
    case Wing::LongTrailRainbowWings:
        break;
    case Wing::VaskelsWings:
        player.wingFrame = cycle(42, 7);
        break;
    case Wing::VortexBooster:
        player.wingFrame = cycle(15, 5) + 1;
        break;
    case Wing::DabbetWings:
        player.wingFrame = cycle(72, 12);
        break;
    case Wing::OrvellsWings:
        player.wingFrame = 0;
        break;
    case Wing::VoskTheGreatWings:
        player.wingFrame = 1;
        break;
    case Wing::SteampunkWings:
        player.wingFrame = 3;
        break;
    default:
        player.wingFrame = 2;
        break;
    }
}

} // namespace

void WingAirVisuals(Player& player) {
    if (const Motes* motes = MotesOf(player.wings)) {
        if (OneIn(motes->flapOdds)) {
            const bool drifts = player.wings == Wing::FairyWings || player.wings == Wing::ButterflyWings;
            // Fairy and butterfly motes are left to fall, while the others in the table hang in
            // the air.
            ShedMote(player, *motes, MoteSpot(player)).noGravity = !drifts;
        }
    } else if (player.wings == Wing::FishronWings) {
        SeaSpray(player);
    } else if (player.wings == Wing::ZedidWings) {
        Smoke(player, 1, 100);
    } else if (player.wings == Wing::NebulaMantle) {
        NebulaMotes(player, WingSpot(player));
        if (OneIn(2)) {
            NebulaMotes(player, FarStrip(player));
        }
    }
}

void WingGlideVisuals(Player& player) {
    if (const Motes* motes = MotesOf(player.wings)) {
        // VaskelsWings shed nothing while their restless animation is not showing, such as on a
        // mount.
        const bool hidden = player.wings == Wing::VaskelsWings && !player.ShouldDrawWingsThatAreAlwaysAnimated();
        if (!hidden && OneIn(motes->glideOdds)) {
            Spot spot = MoteSpot(player);
            if (player.wings == Wing::FairyWings) {
                spot = {spot.corner + Vector2(0, 3), 30, 20};
            }
            ShedMote(player, *motes, spot).noLight = true;
        }
    } else if (player.wings == Wing::Jetpack) {
        IdleJetpack(player);
    } else if (player.wings == Wing::FishronWings) {
        SeaSpray(player);
    } else if (player.wings == Wing::ZedidWings) {
        Smoke(player, 0.7f, 140);
    }
    // Runs even when no dust was shed. It leaves the jetpack alone, as IdleJetpack has already
    // stepped that frame.
    SetGlideFrame(player);
}

void JetpackFlames(Player& player) {
    RepeatSound(player, SoundID::Item13, 60);
    const bool boosts = player.TryingToHoverUp();
    for (int i = 0; i < (boosts ? 4 : 2); i++) {
        Spot nozzle = JetpackNozzle(player, i % 2 == 1);
        if (i >= 2) {
            // The second pair is moved by one tick of vertical travel, which spreads the flames
            // along the path of a moving player.
            nozzle.corner.Y += player.velocity.Y;
        }
        Dust& dust = GlowingDust(player, nozzle, DustID::Torch, 100, 1.75f);
        dust.velocity.X *= 0.1f;
        // Upright and rising at 5, a boost adds 2 + 1.5 + 6 = 9.5 downwards, and without the boost
        // it is 3.5.
        dust.velocity.Y += 2 * player.gravDir - 0.3f * player.velocity.Y + (boosts ? 6 : 0);
    }
}

void BoosterRays(const Player& player) {
    // About 0.42 radians, so the first fan runs from -0.745 to about 0.52. Its negative reach
    // opens it behind the player.
    constexpr float kRaySpacing = MathHelper::Pi / 8 + 0.03f;
    const int facing = player.direction;
    for (int i = 0; i < 4; i++) {
        if (OneIn(4)) {
            BoosterRay(player, player.Center(), {-20 * facing, 20}, i * kRaySpacing - 0.745f, 0.8f);
        }
    }
    for (int i = 0; i < 4; i++) {
        if (OneIn(8)) {
            const Vector2 origin = player.Center() - Vector2(16 * facing, 0);
            Dust& dust = BoosterRay(player, origin, {20 * facing, 24}, i * kRaySpacing - 0.705f, 0.5f);
            // The velocity has length 2, so this pushes the ray 10 pixels further out.
            dust.position += dust.velocity * 5;
        }
    }
}

void SpellTrails(const Player& player) {
    // Keeps only the hue of the eye colour, so dull eyes still give a vivid trail: (105, 90, 75)
    // becomes about (255, 127, 0).
    Color color = Main::hslToRgb(Main::rgbToHsl(player.eyeColor).X, 1, 0.5f);
    color.A = 127;
    for (const int side : {-1, 1}) {
        const Vector2 foot(player.position.X + (side > 0 ? player.width : 0) - (player.direction == -1 ? 4 : 0),
                           FeetY(player));
        Dust& dust = GlowingDust(player, {foot}, DustID::RedLaser, 0, 1, color);
        dust.position = foot;
        dust.velocity += Vector2(2 * side, 2 * player.gravDir) - player.velocity * 0.3f;
        dust.noLight = true;
        dust.fadeIn = 1;
        dust.scale = 1;
        // A refused dust must not be cloned. The clone comes after the settings above so that it
        // starts from them, and is then shrunk to 65 percent and whitened as the core.
        if (dust.dustIndex != Dust::Refused) {
            Dust& core = Dust::CloneDust(dust);
            core.scale *= 0.65f;
            core.fadeIn *= 0.65f;
            core.color = Color::White;
        }
    }
}

void ThreeToneTrail(const Player& player) {
    static constexpr struct {
        Vector2 offset;
        float scale;
        float ticksPerTurn;
    } kStrands[] = {{{-39, 6}, 0.47f, 15}, {{-23, 2}, 0.35f, 15}, {{-31, -6}, 0.49f, 20}};

    // Three lags by three strands give nine dusts a call. The lags fill in the path of one tick:
    // at a speed of 12 they sit 0, 3.96 and 7.92 pixels back.
    for (const float lag : {0.0f, 0.33f, 0.66f}) {
        for (const auto& strand : kStrands) {
            // The strand circles its place at a radius of 2, one turn for 15 or 20 counts of
            // miscCounter, and the other way round when the player turns.
            const float angle = -player.direction * MathHelper::TwoPi * player.miscCounter / strand.ticksPerTurn;
            const Vector2 place = player.Center() + strand.offset * player.Directions() +
                                  Vector2(2, 0).RotatedBy(ToDouble(angle)) - player.velocity * lag;
            Dust& dust = GlowingDust(player, {place}, DustID::RainbowMk2, 0, 1, player.underShirtColor);
            dust.position = place;
            dust.scale = strand.scale;
            dust.velocity = player.velocity * 0.5f;
            dust.noLight = true;
        }
    }
}

void SootFall(const Player& player) {
    // The box is 20 high on the body side of the feet: from feet - 20 to feet when upright, from
    // feet to feet + 20 upside down.
    const Spot spot{{player.Center().X - 25, FeetY(player) - 10 * player.gravDir - 10}, 50, 20};
    for (int i = 0; i < (player.wingFrame == 3 ? 5 : 1); i++) {
        Dust& dust = Dyed(Emit(spot, DustID::Smoke, 0, 0.7f, {}, Color::Black), player.cWings, player);
        dust.velocity = dust.velocity * 0.4f + Vector2(0, 0.5f * player.gravDir);
    }
}

void StarboardSparkles(Player& player) {
    // The sound timer has to run before the return below, or it would advance only on the ticks
    // that sparkle.
    RepeatSound(player, SoundID::Item24, 30);
    if (Main::NetHostOnly() || !OneIn(8)) {
        return;
    }
    const Spot board{{player.Center().X - 20, FeetY(player) - 12}, 40, 24};
    Dust& dust =
        Dyed(Emit(board, DustID::TintableDustLighted, 0, 0.2f, {}, Color::White * 0.5f), player.cWings, player);
    dust.fadeIn = 0.4f;
    dust.velocity = (dust.velocity + player.velocity) * 0.35f;
}

void SolarEmbers(const Player& player) {
    if (OneIn(5)) {
        // SolarWings must keep its row in kMotes, because the result is dereferenced directly.
        ShedMote(player, *MotesOf(Wing::SolarWings), WingSpot(player));
    }
}

} // namespace sod::Motion
