// Beams that cross the screen within a tick and leave a line of light with a few sparks.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/particles/MagicLight.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

struct BeamLook {
    int type;
    /// Steps that it flies before it is seen.
    int delay;
    int dust;
    GlowColors colors;
    bool centred = true;
};

// The beam of a foe has an edge of embers.
constexpr BeamLook kBeams[] = {
    {ProjectileID::HeatRay, 3, DustID::OrangeSpark, {{176, 56, 16}, {255, 150, 32}, {255, 244, 190}}},
    {ProjectileID::MagnetSphereBolt, 0, DustID::CyanSpark, {{16, 92, 150}, {60, 208, 240}, {228, 255, 255}}},
    {ProjectileID::ShadowBeamHostile, 3, DustID::ShadowBeam, {kFoesEdge, {84, 28, 140}, {222, 176, 255}}, false},
    {ProjectileID::ShadowBeamFriendly, 9, DustID::ShadowBeam, {{62, 22, 116}, {150, 70, 232}, {255, 250, 255}}, false},
    {ProjectileID::UFOLaser, 0, DustID::CyanSpark, {{20, 104, 72}, {80, 224, 120}, {232, 255, 232}}},
};

const BeamLook& LookOf(int type) {
    for (const BeamLook& look : kBeams) {
        if (look.type == type) {
            return look;
        }
    }
    return kBeams[0];
}

} // namespace

void AI_048(Projectile& projectile) {
    const BeamLook& look = LookOf(projectile.type);
    float& age = projectile.localAI[0];
    if (look.delay > 0) {
        if (age == 0 && projectile.type == ProjectileID::ShadowBeamHostile) {
            SoundEngine::PlaySound(SoundID::Item8, projectile.position);
        }
        if (++age <= ToFloat(look.delay)) {
            return;
        }
    }

    projectile.alpha = kInvisible;
    const Vector2 place =
        projectile.position + (look.centred ? Vector2(projectile.width / 2, projectile.height / 2) : Vector2::Zero);
    ShowBeam(place - projectile.velocity, place, look.colors);

    constexpr int kStepsBetweenSparks = 8;
    if (OneIn(kStepsBetweenSparks)) {
        Dust& spark = Emit({place, 1, 1}, {.type = look.dust, .place = place});
        if (projectile.type == ProjectileID::UFOLaser) {
            spark.color = OneIn(2) ? Color::LimeGreen : Color::CornflowerBlue;
        }
        spark.scale = Main::rand().Next(70, 110) * 0.013f;
    }
}

} // namespace sod::ProjectileAI
