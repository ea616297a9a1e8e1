// Unseen beams that cross the screen within a tick and mark their way with specks of dust.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Draws a beam by laying dust behind an invisible projectile. The table holds one row per beam
// type, and AI_048 looks up its row on every step, waits out the delay, then sets specks back
// along the stretch just flown, so that steps join into a line.
struct BeamLook {
    int type;
    /// Steps that it flies before the first speck.
    int delay;
    // Specks laid per step; this also sets their spacing.
    int specks;
    int dust;
    // True puts the specks in the middle of the hitbox, false at its top left corner.
    bool centred = true;
};

constexpr BeamLook kBeams[] = {
    {ProjectileID::HeatRay, 3, 4, DustID::OrangeSpark},
    {ProjectileID::MagnetSphereBolt, 0, 4, DustID::CyanSpark},
    {ProjectileID::ShadowBeamHostile, 3, 3, DustID::ShadowBeam, false},
    {ProjectileID::ShadowBeamFriendly, 9, 4, DustID::ShadowBeam, false},
    {ProjectileID::UFOLaser, 0, 2, DustID::CyanSpark},
};

const BeamLook& LookOf(int type) {
    for (const BeamLook& look : kBeams) {
        if (look.type == type) {
            return look;
        }
    }
    // Types missing from the table look like the heat ray, the first row.
    return kBeams[0];
}

float SpacingOf(const BeamLook& look) {
    // A share of one step's flight: three specks stand a third apart, any other number a quarter.
    // Two specks therefore mark 0 and 0.25 of the step.
    return look.specks == 3 ? 0.3334f : 0.25f;
}

} // namespace

void AI_048(Projectile& projectile) {
    const BeamLook& look = LookOf(projectile.type);
    float& age = projectile.localAI[0];
    if (look.delay > 0) {
        if (age == 0 && projectile.type == ProjectileID::ShadowBeamHostile) {
            SoundEngine::PlaySound(SoundID::Item8, projectile.position);
        }
        // Beams without a delay leave age at 0. A delay of 3 skips three steps and draws on the
        // fourth; the sound above comes on the first, before age is raised.
        if (++age <= ToFloat(look.delay)) {
            return;
        }
    }

    const Vector2 offset = look.centred ? Vector2(projectile.width / 2, projectile.height / 2) : Vector2::Zero;
    for (int i = 0; i < look.specks; i++) {
        // At a velocity of 16 with four specks, they lie 0, 4, 8 and 12 pixels back.
        const Vector2 place = projectile.position - projectile.velocity * (ToFloat(i) * SpacingOf(look)) + offset;
        projectile.alpha = kInvisible;
        Dust& speck = Emit({place, 1, 1}, {.type = look.dust, .pace = 0.2f, .place = place});
        if (projectile.type == ProjectileID::UFOLaser) {
            speck.color = OneIn(2) ? Color::LimeGreen : Color::CornflowerBlue;
        }
        speck.scale = Main::rand().Next(70, 110) * 0.013f;
    }
}

} // namespace sod::ProjectileAI
