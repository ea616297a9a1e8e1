// Slow things in the air: dandelion seeds on the wind, glowing truffle spores and the bursts of a rainbow crystal.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/state/RandomUtils.h"
#include "game/state/Weather.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::ProjectileAI {
namespace {

/// Draws a speed back once it has passed a limit.
void HoldBack(float& speed, float limit, float by) {
    // The sign of the limit chooses its side: above 0 it is a ceiling, otherwise a floor. The
    // speed is eased back, not clamped: with limit 2.5 and by 0.1, 2.55 becomes 2.45, but 4 needs
    // many calls.
    if (limit > 0 ? speed > limit : speed < limit) {
        speed -= limit > 0 ? by : -by;
    }
}

// Follows the player whose slot is in ai[1] while that player lives and is within 800 pixels, and
// otherwise sinks. The wind decides how well it can follow: sideways push is given just when the
// player is downwind.
void DriftOnWind(Projectile& seed) {
    if (FirstTime(seed.localAI[0])) {
        Emit(3, seed,
             {.type = DustID::Smoke,
              .alpha = 50,
              .color = Color::White,
              .scale = 1.2f,
              .pace = 0.3f,
              .noGravity = true});
    }
    Animate(seed, 6, 4);

    const int slot = ToInt(seed.ai[1]);
    const Player& player = Main::player[Clamp(slot, 0, Main::maxPlayers)];
    const bool near = player.active && !player.dead && seed.Distance(player.Center()) < 800;
    seed.spriteDirection = Main::windSpeedCurrent > 0 ? 1 : -1;
    seed.direction = player.Center().X > seed.Center().X ? 1 : -1;
    // spriteDirection holds the way of the wind and direction the way to the player, so both must
    // be set before this comparison. Still air counts as wind to the left.
    const bool againstWind = seed.spriteDirection != seed.direction;
    const float fastest = againstWind ? 1.5f : 2.5f;
    const float fastestRise = againstWind ? -1.0f : -2.0f;

    Vector2& velocity = seed.velocity;
    if (!near) {
        // Sinks at a steady pace: at 2.0 this push makes 2.2, and the second hold brings it back
        // to 2.0. Against the wind the pace is 1.0.
        velocity.Y += 0.2f;
        HoldBack(velocity.Y, fastestRise, 0.2f);
        HoldBack(velocity.Y, -fastestRise, 0.2f);
    } else {
        if (!againstWind) {
            // A wind of 0.4 gives 0.05 * (0.4 + 0.6) = 0.05 a step, less than the 0.1 by which the
            // holds below pull back.
            velocity.X += seed.direction * 0.05f * (Abs(Main::windSpeedCurrent) + 0.6f);
            HoldBack(velocity.X, fastest, 0.1f);
            HoldBack(velocity.X, -fastest, 0.1f);
        }
        // Y grows downwards, so this is true when the player's head is level with the seed or
        // lower. Against the wind the seed sinks even if the player is above.
        if (againstWind || player.Top().Y >= seed.Center().Y) {
            velocity.Y += 0.05f;
            HoldBack(velocity.Y, fastest, 0.1f);
        } else {
            velocity.Y -= 0.1f;
            HoldBack(velocity.Y, fastestRise, 0.2f);
        }
    }
    seed.rotation = velocity.X * 0.125f;
}

void Hover(Projectile& spore) {
    constexpr int kPeriod = 180;
    float& phase = spore.ai[0];
    // An ai[2] of 1 selects frames 3 to 5; other values use 0 to 2.
    const int firstFrame = spore.ai[2] == 1 ? 3 : 0;
    if (++spore.frameCounter > 3) {
        spore.frameCounter = 0;
        if (++spore.frame >= firstFrame + 3) {
            spore.frame = firstFrame;
        }
    }

    FadeIn(spore, 15);
    // Gives light once it has fully faded in.
    if (spore.alpha == 0) {
        // A roll of 30 and a mouseTextColor of 220 give 0.15 + 0.1 = 0.25, hence green 0.425 and
        // blue 0.85 before the factor 0.35.
        const float flicker = Main::rand().Next(28, 42) * 0.005f + ToFloat(270 - Main::mouseTextColor) / 500;
        Glow(spore, Vector3(0.1f, flicker * 0.5f + 0.3f, flicker + 0.6f) * 0.35f);
    }

    // Velocity is replaced, not added to, so the spore bobs in place. The sine peaks at 0.15 at
    // phase 45 and cancels itself out over 180 steps, leaving no lasting drift.
    spore.velocity = {0.0f, std::sin(phase * MathHelper::TwoPi / kPeriod) * 0.15f};
    if (++phase >= kPeriod) {
        phase = 0;
    }
}

// Names the ai slots of a rainbow burst. It holds a reference, so copies passed by value still
// write to the same projectile and must not outlive it.
struct Star {
    static constexpr float kLife = 60;
    Projectile& shot;

    // Slot of the crystal that the light is drawn to, or -1 for none.
    float& crystal() const { return shot.ai[1]; }
    float& size() const { return shot.localAI[0]; }
    float& age() const { return shot.localAI[1]; }
    // ai[0] is the hue, at full saturation and half lightness.
    Color color() const { return Main::hslToRgb(shot.ai[0], 1, 0.5f, 255); }
};

void LightWayToCrystal(Star star) {
    const int slot = ToInt(star.crystal());
    // The slot comes from a float and is checked before it indexes the pool. Once set to -1 it
    // stops here on later steps.
    if (slot < 0 || slot >= Main::maxProjectiles) {
        star.crystal() = -1;
        return;
    }
    const Projectile& crystal = Main::projectile[slot];
    if (!crystal.active && crystal.type != ProjectileID::RainbowCrystal) {
        star.crystal() = -1;
        return;
    }
    // CastLight takes its colour from this shared field, so it must be set before the line is
    // plotted.
    DelegateMethods::v3_1 = star.color().ToVector3() * 0.5f;
    Utils::PlotTileLine(star.shot.Center(), crystal.Center(), 8, DelegateMethods::CastLight);
}

/// Two rays that turn with the star and two that stand upright.
void ShowRays(Star star) {
    const Projectile& shot = star.shot;
    for (const float turn : {shot.rotation, 0.0f}) {
        // The second ray is the first turned by half a circle. All four rays roll separately, with
        // one chance in ten per step.
        for (int i = 0; i < 2; i++) {
            if (!OneIn(10)) {
                continue;
            }
            Emit(shot.Center(), {.type = DustID::RainbowMk2,
                                 .alpha = 225,
                                 .color = star.color(),
                                 .pace = 0,
                                 .push = Vector2(0, 2.5f).RotatedBy(ToDouble(ToFloat(i) * MathHelper::Pi + turn)),
                                 .place = shot.Center(),
                                 .size = star.size() * shot.Opacity(),
                                 .noGravity = true,
                                 .noLight = true});
        }
    }
}

void ShowMote(Star star) {
    if (!OneIn(10)) {
        return;
    }
    const float speed = Main::rand().NextFloat() * 2 + 1;
    const float fadeIn = Main::rand().NextFloat() + 1;
    const float scale = Main::rand().NextFloat() + 1;
    const Vector2 way = Utils::RandomVector2(Main::rand(), -1, 1);
    // Lands 20 to 120 pixels from the star, in a random direction.
    const Vector2 place = star.shot.Center() + WithLength(way, Main::rand().NextFloat() * 100 + 20);
    const Point cell = place.ToTileCoordinates();
    // The world check comes first and cuts the test short, so the tile lookup is made just for
    // cells inside the world.
    if (!WorldGen::InWorld(cell.X, cell.Y) || WorldGen::SolidTile(cell.X, cell.Y)) {
        return;
    }

    // Speed of 1 to 3 times 1.6 to 2.5 lets motes rise at 1.6 to 7.5.
    const float rise = speed * (Main::rand().NextFloat() * 0.9f + 1.6f);
    Dust& mote = Emit(place, {.type = DustID::RainbowMk2,
                              .alpha = 127,
                              .color = star.color(),
                              .pace = 0,
                              .push = {0.0f, -rise},
                              .place = place,
                              .size = scale,
                              .fadeIn = fadeIn,
                              .noGravity = true,
                              .noLight = true});
    // Emit can refuse a speck; cloning is done just for a real one. The clone is a white core at
    // 65% of the mote's size.
    if (mote.dustIndex != Dust::Refused) {
        Dust& core = Dust::CloneDust(mote);
        core.scale *= 0.65f;
        core.fadeIn *= 0.65f;
        core.color = Color::White;
    }
}

// Runs a star's life of 60 steps: it fades in, turns, sheds dust, explodes halfway and is killed
// at the end. Size and spin are settled before anything reads them.
void Burst(Projectile& shot) {
    const Star star{shot};
    LightWayToCrystal(star);
    // Size 0 marks the first step: 0.8 to 1.6 is rolled, along with the way it spins.
    if (star.size() == 0) {
        star.size() = Main::rand().NextFloat() * 0.8f + 0.8f;
        shot.direction = OneIn(2) ? -1 : 1;
    }
    // One turn takes 40 steps, so a full life makes one and a half.
    shot.rotation = star.age() / 40 * MathHelper::TwoPi * ToFloat(shot.direction);
    FadeIn(shot, 8);
    if (shot.alpha == 0) {
        Glow(shot, star.color().ToVector3() * 0.5f);
    }
    ShowRays(star);
    ShowMote(star);

    shot.scale = star.size() * shot.Opacity() * 0.5f;
    shot.velocity = Vector2::Zero;
    star.age()++;
    if (star.age() >= Star::kLife) {
        shot.Kill();
    }
    // Age rises by exactly 1 a step, so equality is met once, at 30.
    if (star.age() == Star::kLife / 2) {
        shot.DoRainbowCrystalStaffExplosion();
        if (IsOwnedHere(shot)) {
            // The star is friendly just for the length of the blast and is set back straight
            // after. The owner's machine alone does this, so the blast is not dealt once per
            // machine.
            shot.friendly = true;
            ProjectileDeaths::BlastAround(shot, 60);
            shot.friendly = false;
        }
    }
}

} // namespace

void AI_112_DriftingSeed(Projectile& projectile) {
    switch (projectile.type) {
    case ProjectileID::DandelionSeed:
        DriftOnWind(projectile);
        break;
    case ProjectileID::TruffleSpore:
        Hover(projectile);
        break;
    case ProjectileID::RainbowCrystalExplosion:
        Burst(projectile);
        break;
    default:
        break;
    }
}

} // namespace sod::ProjectileAI
