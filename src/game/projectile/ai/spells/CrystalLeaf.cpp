// The crystal leaf above the head of whoever wears its armour, and what it shoots at the nearest creature in sight.

#include "base/utils/Pursuit.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"

namespace sod::ProjectileAI {
namespace {

// Keeps a leaf hanging over its wearer, fires aimed shots from it, and flies those shots. AI_042
// drops the leaf when the wearer's flag is off, places it afresh, then on the owner's machine
// looks for prey once the cooldown is 0. That cooldown lives on the player, so a replaced leaf
// still has to wait it out. AI_043 steers nothing: it turns the shot along its flight and adds
// sound, particles and light in the colour both effects share.
constexpr Color kLeafColor = Color::Lerp(Color::LimeGreen, Color::Gold, 0.3f);

// Sets the place outright instead of a velocity, so the leaf cannot lag behind. With gravity
// reversed it hangs 60 pixels below the centre and is turned by half a circle.
void HoverOver(Projectile& leaf, const Player& wearer) {
    constexpr float kHeight = 60;
    const bool isUpsideDown = wearer.gravDir == -1;
    leaf.SetCenter(wearer.Center() + Vector2(0.0f, wearer.gfxOffY + (isUpsideDown ? kHeight : -kHeight)));
    // Rounds to whole pixels; this must follow SetCenter, which would overwrite it.
    leaf.position = leaf.position.Floor();
    leaf.rotation = isUpsideDown ? 3.14f : 0;
    // Breathes with the pulse of the menu text: a mouseTextColor of 200 gives (1 - 0.35) * 0.2 +
    // 0.95 = 1.08.
    leaf.scale = (Main::mouseTextColor / 200.0f - 0.35f) * 0.2f + 0.95f;
}

/// Aims ahead of a moving creature.
void ShootAt(const Projectile& leaf, const NPC& victim) {
    constexpr float kStepsPerTick = 180;
    constexpr float kSpeed = 12;
    // The victim's velocity is per tick but the shot moves in many small steps, so the chase is
    // solved with 12 * 180 = 2160 pixels a tick. Dividing the answer by 180 below turns it back
    // into 12 a step.
    const auto chase = Utils::GetChaseResults(leaf.Center(), kSpeed * kStepsPerTick, victim.Center(), victim.velocity);
    Projectile::NewProjectile(leaf.GetProjectileSource_FromThis(), leaf.Center() - Vector2(4, 0),
                              chase.ChaserVelocity / kStepsPerTick, ProjectileID::CrystalLeafShot,
                              Player::crystalLeafDamage, Player::crystalLeafKB, leaf.owner);
}

void BurstIntoFlight(Projectile& shot) {
    SoundEngine::PlaySound(SoundID::Grass, shot.position);
    // Every speck gets its own random share of the shot's velocity, which strews them along the
    // line of flight.
    for (int i = 0; i < 8; i++) {
        Emit(shot, {.type = DustID::LeafCrystal,
                    .pace = 3,
                    .push = shot.velocity * Main::rand().NextFloat(),
                    .size = 1.5f,
                    .noGravity = true});
    }
}

void ShedGlimmer(const Projectile& shot) {
    Dust& glimmer = Emit(shot, {.type = DustID::WhiteTorch,
                                .pace = 0.1f,
                                .push = shot.velocity * Main::rand().NextFloat(),
                                .size = 1.5f,
                                .noGravity = true,
                                .noLight = true});
    glimmer.color = kLeafColor;
    // Cuts red from about 111 to 27, so the glimmer is greener than the leaf colour; kLeafColor
    // itself stays as it is.
    glimmer.color.R /= 4;
    glimmer.alpha = 100;
}

} // namespace

/// The leaf.
void AI_042(Projectile& projectile) {
    constexpr int kTicksBetweenShots = 40;
    Player& wearer = OwnerOf(projectile);
    if (!wearer.crystalLeaf) {
        projectile.Kill();
        return;
    }
    HoverOver(projectile, wearer);
    // Hovering runs on all machines, but just the owner's may shoot, or each of them would spawn
    // its own shot.
    if (!IsOwnedHere(projectile) || wearer.crystalLeafCooldown != 0) {
        return;
    }
    // Distance is the sum of both axes: prey 300 across and 300 down counts as 600 and is in
    // range, while 500 and 300 counts as 800 and is not.
    const int victim = FindPrey(projectile, {.range = 700, .measure = Measure::Manhattan});
    if (victim >= 0) {
        ShootAt(projectile, Main::npc[victim]);
        // Set after a shot alone, so with no prey the search runs again on the next tick.
        wearer.crystalLeafCooldown = kTicksBetweenShots;
    }
}

/// Its shot.
void AI_043(Projectile& projectile) {
    projectile.rotation = projectile.velocity.ToRotation() + 3.14f;
    // A soundDelay of 0 marks the first step; -1 then keeps the burst from repeating.
    if (projectile.soundDelay == 0 && projectile.type == ProjectileID::CrystalLeafShot) {
        projectile.soundDelay = -1;
        BurstIntoFlight(projectile);
    }
    // Asks for a particle on every second step.
    if (++projectile.frameCounter > 1) {
        projectile.frameCounter = 0;
        // The hue runs from 0 to 1 and is sent as a whole number up to 255; this colour's hue of
        // about 0.26 becomes 66.
        ParticleOrchestrator::RequestParticleSpawn(
            /*clientOnly=*/true, ParticleOrchestraType::ChlorophyteLeafCrystalShot,
            {.PositionInWorld = projectile.Center(),
             .MovementVector = projectile.velocity,
             .UniqueInfoPiece = ToInt(Main::rgbToHsl(kLeafColor).X * 255)});
    }
    Glow(projectile, {0.075f, 0.3f, 0.15f});
    if (OneIn(5)) {
        ShedGlimmer(projectile);
    }
}

} // namespace sod::ProjectileAI
