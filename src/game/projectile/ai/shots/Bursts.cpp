// Sparks, rays and explosions of late weapons and armour.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Scatter.h"
#include "game/state/RandomUtils.h"
#include "game/state/TypeProperties.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileDeaths;

// Runs a fading spark, a ray that turns about its owner, and an explosion that strikes once and
// then plays out its frames. The spark and the explosion time themselves with a counter in their
// ai slots, while the ray lives as long as its owner keeps renewing it. The explosion does its
// real work at age 1: it takes its size, deals its damage and then calls Blaze or FreezeAround for
// the dust. The latter hands its rings to IceRings, which rolls their shapes once and then throws
// out every mote in a single call.
void Blaze(const Projectile& burst) {
    SoundEngine::PlaySound(SoundID::Item14, burst.position);
    Scatter(4, burst, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(10, burst, InDisc, {.type = DustID::Torch, .alpha = 200, .scale = 2.7f, .pace = 3, .noGravity = true});
    Scatter(10, burst, InDisc,
            {.type = DustID::Torch, .alpha = 100, .scale = 1.5f, .pace = 2, .fadeIn = 2.5f, .noGravity = true});
    Scatter(5, burst, OnRim, {.type = DustID::Torch, .scale = 2.7f, .pace = 3, .noGravity = true});
    Scatter(10, burst, OnRim, {.type = DustID::Smoke, .scale = 1.5f, .pace = 3, .noGravity = true});
}

/// A circle and three ellipses of ice light. The circle and the first ellipse close in; the others spread out.
class IceRings {
public:
    // The rolls are made once here so that all motes of a ring agree: an angle for each ellipse,
    // and a speed from 7 up to 14.
    explicit IceRings(const Projectile& burst, ArmorShaderData* dye) : _burst(burst), _dye(dye) {
        for (float& angle : _angles) {
            angle = ToFloat(Main::rand().NextDouble()) * MathHelper::TwoPi;
        }
        for (float& speed : _speeds) {
            speed = ToFloat(Main::rand().NextDouble()) * 7 + 7;
        }
    }

    void Show() const {
        for (int i = 0; i < 200; i++) {
            ShowMote(i);
        }
    }

private:
    struct Motion {
        Vector2 way;
        float speed;
    };

    Motion MotionOf(int index, Vector2 way) const {
        // The circle takes the highest of the three speeds, so no ellipse outruns it.
        if (index <= 50) {
            return {way, *std::ranges::max_element(_speeds)};
        }
        // Motes 51 to 100 give ellipse 0, 101 to 150 give 1, and 151 to 199 give 2.
        const int ellipse = (index - 51) / 50;
        const Vector2 flattened = way * (ellipse == 1 ? Vector2(0.5f, 1.0f) : Vector2(1.0f, 0.5f));
        // Flattening comes before turning. The other way round, each ellipse would lie along the
        // screen's axes and its angle would be lost.
        return {flattened.RotatedBy(ToDouble(_angles[ellipse])), _speeds[ellipse]};
    }

    void ShowMote(int index) const {
        Dust& mote = Emit({_burst.position, 6, 6}, {.type = DustID::IceTorch, .alpha = 100, .place = _burst.Center()});
        // The dust's own random velocity serves as the direction, cut to length 1 so that the
        // ring's speed alone sets how far it goes.
        const Motion motion = MotionOf(index, WithLength(mote.velocity, 1));
        mote.velocity = mote.velocity * 0.2f + motion.way * motion.speed;
        mote.scale = 2;
        mote.noGravity = true;
        mote.fadeIn = OneIn(4) ? 2.5f : Main::rand().NextFloat() * 2;
        mote.noLight = true;
        mote.shader = _dye;
        if (index < 100) {
            // An inward mote is first moved 20 updates of travel outwards and then reversed, so it
            // heads back to where it began.
            mote.position += mote.velocity * 20;
            mote.velocity *= -1;
        }
    }

    // Borrowed, like the dye. FreezeAround uses the object within one statement, so the burst
    // outlives it.
    const Projectile& _burst;
    ArmorShaderData* _dye;
    Array<float, 3> _angles{};
    Array<float, 3> _speeds{};
};

void FreezeAround(const Projectile& burst) {
    const Player& owner = OwnerOf(burst);
    // Looked up once and put on every dust of this burst, the rings' motes included.
    ArmorShaderData* dye = GameShaders::Armor.GetSecondaryShader(owner.cPet, &owner);
    const float width = ToFloat(burst.width);
    SoundEngine::PlaySound(SoundID::Item14, burst.position);
    for (int i = 0; i < 20; i++) {
        Emit(burst, {.type = DustID::IceTorch,
                     .alpha = 100,
                     .scale = 1.5f,
                     .pace = 2,
                     .place = InDisc(burst, width),
                     .fadeIn = 2.5f,
                     .noGravity = true})
            .shader = dye;
    }
    for (int i = 0; i < 15; i++) {
        Emit(burst,
             {.type = DustID::IceTorch, .scale = 2.7f, .pace = 3, .place = OnRim(burst, width), .noGravity = true})
            .shader = dye;
    }
    IceRings(burst, dye).Show();
}

} // namespace

void AI_115_BeamSpark(Projectile& projectile) {
    float& age = projectile.ai[1];
    Glow(projectile, {0.075f, 0.3f, 0.15f});
    projectile.velocity *= 0.985f;
    // The fixed part keeps the spark spinning when drag has taken nearly all its speed. After 30
    // updates about 64% of the speed is left.
    projectile.rotation += projectile.velocity.X * 0.2f + (projectile.velocity.X > 0 ? 0.08f : -0.08f);
    if (++age > 30) {
        // Min stops the sum exactly at kInvisible, which the equality test below relies on.
        projectile.alpha = Min(projectile.alpha + 10, kInvisible);
        if (projectile.alpha == kInvisible) {
            projectile.Kill();
        }
    }
}

/// One of the rays that circle whoever wears the armour of the sun.
void AI_116_SolarFlareRay(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    const float baseAngle = projectile.ai[1];
    if (FirstTime(projectile.localAI[0])) {
        projectile.rotation = baseAngle;
    }
    if (owner.setSolar) {
        // Renewed on each update while the owner has the set; once that ends, the ray soon runs
        // out of time.
        projectile.timeLeft = 2;
    }
    // The rays share the owner's counter and differ only in base angle, so they keep their
    // spacing. The factor gives two whole turns per cycle, so the counter's return to zero causes
    // no jump.
    const float wanted = MathHelper::WrapAngle(baseAngle + owner.miscCounterNormalized() * 2 * MathHelper::TwoPi);
    projectile.rotation = Utils::AngleLerp(projectile.rotation, wanted, 0.05f);
    FadeIn(projectile, 15);

    // The step's movement then sweeps it from the rim of the circle to its owner.
    projectile.velocity = Utils::ToRotationVector2(projectile.rotation) * 100 - owner.velocity;
    // With the owner at rest at (500, 300) and a rotation of 0, the velocity is (100, 0) and the
    // centre is put at (400, 300); the step then brings it to (500, 300).
    projectile.SetCenter(owner.Center() - projectile.velocity);
}

void AI_117_ExplosionBurst(Projectile& projectile) {
    const bool ofFire =
        projectile.type == ProjectileID::SolarWhipSwordExplosion || projectile.type == ProjectileID::DaybreakExplosion;
    const int frames = Main::projFrames[projectile.type];
    float& age = projectile.ai[0];
    float& size = projectile.ai[1];
    size = Clamp(size + 0.01f, 0, 3);
    projectile.scale = size;
    // Three updates for each frame: with 5 frames it ends at age 15, before the frame could run
    // past the last one.
    if (++age >= ToFloat(3 * frames)) {
        projectile.Kill();
        return;
    }

    if (++projectile.frameCounter >= 3) {
        projectile.frameCounter = 0;
        projectile.hide |= ++projectile.frame >= frames;
    }
    FadeIn(projectile, 63);
    if (ofFire) {
        Glow(projectile, {0.9f, 0.8f, 0.6f});
    }
    // The age grows by whole steps from zero, so this equality holds on one update only and the
    // damage is dealt once.
    if (age != 1) {
        return;
    }

    const int side = ToInt(size * 52);
    // The box must have its full size before Damage, and before the dust that is spread over it.
    // Later growth changes only the drawn scale.
    projectile.Resize(side, side);
    projectile.Damage();
    if (ofFire) {
        Blaze(projectile);
    } else if (projectile.type == ProjectileID::StardustGuardianExplosion) {
        FreezeAround(projectile);
    }
}

} // namespace sod::ProjectileAI
