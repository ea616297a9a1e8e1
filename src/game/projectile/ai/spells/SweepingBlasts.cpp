// Attacks whose area sweeps on by itself: the book staff's storm, the dragon's breath and the shock of a stomp.
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/DustPool.h"
#include "game/entities/Gore.h"
#include "game/entities/NPC.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/CellsUnder.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

int PickSmoke() {
    // Next leaves out its upper bound, hence the + 1. The smoke ids must stay consecutive for this
    // to pick among them.
    return Main::rand().Next(GoreID::Smoke1, GoreID::Smoke3 + 1);
}

// Names the projectile's slots for the storm; the state itself stays in the projectile. The storm
// can end in two ways: by age, or by being stuck in the ground long enough for blocked to bring
// the fading forward.
struct Storm {
    static constexpr float kLife = 300;
    static constexpr float kFadesFrom = 285;

    Projectile& projectile;

    float& age() const { return projectile.ai[0]; }
    /// Rises while it is driven up inside the ground.
    float& blocked() const { return projectile.localAI[0]; }
    float& sound() const { return projectile.localAI[1]; }
};

void Howl(const Storm& storm) {
    Projectile& projectile = storm.projectile;
    // A delay of 0 marks a storm that hasn't howled yet. Setting it to -1 keeps the loop from
    // being started again in the next step.
    if (projectile.soundDelay == 0) {
        projectile.soundDelay = -1;
        storm.sound() =
            SoundEngine::PlayTrackedSound(SoundID::Siege_BookStaffTwisterLoop, projectile.Center()).ToFloat();
    }
    // The slot's handle is kept as a float because the projectile's slots are floats. It has to be
    // looked up again each step, as the sound may have ended meanwhile.
    if (ActiveSound* howl = SoundEngine::GetActiveSound(SlotId::FromFloat(storm.sound()))) {
        howl->Position = projectile.Center();
        // Full volume up to age 285, then down over the last 15 steps: at age 294 it is 1 - 9 /
        // 15, or 0.4. The 15 is kLife less kFadesFrom and must change with them.
        howl->Volume = 1 - Max(storm.age() - Storm::kFadesFrom, 0.0f) / 15;
    } else {
        storm.sound() = SlotId::Invalid.ToFloat();
    }
}

/// Rides with its lower part just above the ground or the water.
void Hover(const Storm& storm) {
    constexpr int kProbeWidth = 16;
    constexpr int kProbeHeight = 160;
    Projectile& projectile = storm.projectile;
    // The probe is a column 16 pixels wide that stands on the bottom centre and reaches 160 pixels
    // up.
    const Vector2 corner = projectile.Bottom() - Vector2(kProbeWidth / 2, kProbeHeight);
    float& speed = projectile.velocity.Y;
    if (Collision::SolidCollision(corner, kProbeWidth, kProbeHeight) ||
        Collision::WetCollision(corner, kProbeWidth, kProbeHeight)) {
        // A storm sinking at 2 that meets ground goes to -2, -4, -8, -12 and then -16, the limit.
        // blocked starts to rise when the speed is already -4 or faster, so ordinary bumps cost
        // nothing.
        if (speed > 0) {
            speed = -2;
        } else if (speed > -4) {
            speed -= 2;
        } else {
            speed -= 4;
            storm.blocked() += 2;
        }
        speed = Max(speed, -16.0f);
        return;
    }
    // A clear step takes back 1 where a blocked one added 2, so short climbs are forgiven.
    storm.blocked() = Max(storm.blocked() - 1, 0.0f);
    // Rising turns at once into sinking at 2. From there the speed goes 4, 8, 12 and 16, which
    // brings the storm back down to the ground quickly.
    speed = speed < 0 ? 2 : Min(speed + (speed < 4 ? 2 : 4), 16.0f);
}

void StirUp(const Storm& storm) {
    Projectile& projectile = storm.projectile;
    // The funnel stops 30 steps before the end so that its dust can die away. A stuck storm, whose
    // age jumps to 285, loses it at once.
    if (storm.age() < 270) {
        const float height = Main::rand().NextFloat();
        // Makes the funnel shape: the dust strays up to 10.5 pixels to either side at the bottom
        // and up to 30 at the top.
        const float side = (Main::rand().NextFloat() - 0.5f) * MathHelper::Lerp(0.35f, 1, height);
        const Vector2 place = projectile.Bottom() + Vector2(side * 60, -height * ToFloat(projectile.height));
        Emit(place, {.type = DustID::ApprenticeStorm,
                     .pace = 0,
                     .push = {projectile.velocity.X, -2 - 2 * Main::rand().NextFloat()},
                     .place = place,
                     .fadeIn = 1,
                     .noGravity = true});
    }
    Emit(4, {projectile.Bottom() - Vector2(25, 12), 50, 25},
         {.type = DustID::Smoke, .speed = {projectile.velocity.X, -2}, .alpha = 120, .noGravity = true});

    const auto puff = [&](int alpha, int timeLeft) {
        const Vector2 place = projectile.position + Vector2(Main::rand().NextFloat() * ToFloat(projectile.width),
                                                            Main::rand().NextFloat() * ToFloat(projectile.height));
        const Vector2 speed(projectile.velocity.X, -1 - Main::rand().NextFloat());
        Gore& gore = Gore::NewGoreDirect(place, speed, PickSmoke(), 0.6f);
        gore.alpha = alpha;
        gore.timeLeft = timeLeft;
    };
    if (OneIn(5)) {
        puff(50, 60);
    }
    for (int i = 0; i < 2; i++) {
        if (OneIn(7)) {
            puff(80, 0);
        }
    }
}

// The dragon's breath.

struct Breath {
    static constexpr float kReach = 400;
    // Steps that either end needs to cover the whole reach. The tip arrives at age 40, and the
    // root sets off after age 38 and would arrive at 78, which is why kLife is 38 + 40. At age 58
    // the fire spans 200 to 400 pixels from the mouth.
    static constexpr float kGrowth = 40;
    static constexpr float kLeavesMouth = 38;
    static constexpr float kLife = 78;

    Projectile& projectile;

    float& age() const { return projectile.ai[0]; }
    /// As shares of the reach.
    float root() const { return Max((age() - kLeavesMouth) / kGrowth, 0.0f); }
    float tip() const { return Min(age() / kGrowth, 1.0f); }
    Vector2 at(float share, float turned = 0) const {
        return projectile.Center() + Utils::ToRotationVector2(projectile.rotation + turned) * (kReach * share);
    }
};

void FollowMouth(Projectile& breath, const NPC& dragon) {
    // The mouth lies 102 pixels to the side the dragon faces and 30 below its centre, turned along
    // with its body.
    const Vector2 mouth = Vector2(dragon.spriteDirection * 102, 30).RotatedBy(ToDouble(dragon.rotation));
    breath.SetCenter(dragon.Center() + mouth);
    // The fire points along the line from the dragon's centre through its mouth, so a level dragon
    // breathes about 16 degrees downwards. This must run before Breath::at is used, which starts
    // from this centre and rotation.
    breath.rotation = mouth.ToRotation();
}

void Blaze(const Breath& breath, const NPC& dragon) {
    const Vector2 forward = Utils::ToRotationVector2(breath.projectile.rotation);
    // Sparks fly while the fire is still joined to the mouth, at ages 5 to 38. Once the root has
    // left, the mouth is closed.
    if (breath.tip() > 0.1f && breath.root() == 0) {
        for (int i = 0; i < 3; i++) {
            const Vector2 way = forward.RotatedBy(ToDouble(Main::rand().NextFloatDirection()) * 0.2);
            Emit(breath.projectile.Center(), {.type = DustID::Torch,
                                              .pace = 0,
                                              .push = way * (8 + 8 * Main::rand().NextFloat()) + dragon.velocity * 2,
                                              .size = 1.5f + Main::rand().NextFloat(),
                                              .noGravity = true});
        }
    }
    if (breath.age() >= 15 && OneIn(5)) {
        Gore& gore = Gore::NewGoreDirect(breath.at(0.75f) - Vector2(20), forward * 4, PickSmoke(), 0.5f);
        gore.velocity *= 0.3f;
    }
    // A random point between the two ends, so the smoke moves out with the fire and doesn't linger
    // at the mouth.
    const float along = MathHelper::Lerp(breath.root(), breath.tip(), Main::rand().NextFloat());
    Emit(breath.at(along), {.type = DustID::Smoke,
                            .alpha = 100,
                            .pace = 0.3f,
                            .push = forward * 2 + dragon.velocity * 2,
                            .size = 0.8f,
                            .noGravity = true});
}

// The stomp.

bool IsTopOfGround(int x, int y) {
    const Tile ground = Main::tile(x, y);
    // Takes a block with no block above it, so buried cells give no dust. Tiles whose frames carry
    // meaning, such as furniture, are left out.
    return WorldGen::IsBlock(ground) && !Main::tileFrameImportant[ground.type()] && !WorldGen::HoldsBlock(x, y - 1);
}

void ShakeGround(Projectile& shock, int x, int y) {
    const bool isSlime = shock.type == ProjectileID::QueenSlimeSmash;
    const float age = shock.ai[0];
    const Tile ground = Main::tile(x, y);
    // Throws the dust higher and makes it larger with age. The upward push is 4.5 at age 3, 6 at
    // age 6 and 7.5 at age 9, and the random factor then spreads the heights.
    const auto lift = [age](Dust& dust) {
        dust.velocity.Y -= 3 + age * 0.5f;
        dust.velocity.Y *= Main::rand().NextFloat();
        dust.scale += age * 0.03f;
    };
    for (int count = WorldGen::KillTile_GetTileDustAmount(true, ground); count > 0; count--) {
        lift(Main::dust[WorldGen::KillTile_MakeTileDust(x, y, ground)]);
    }
    const Vector2 corner(x * kTileSize, y * kTileSize);
    if (isSlime) {
        for (const int type : {DustID::TintableDust, DustID::Smoke}) {
            Dust& slime = Emit({corner, 16, 16}, {.type = type,
                                                  .speed = {0, -2},
                                                  .alpha = 100,
                                                  .color = NPC::AI_121_QueenSlime_GetDustColor(),
                                                  .scale = 1.4f,
                                                  .noGravity = true});
            lift(slime);
        }
        // Slime is done here: the extra tile dust and the smoke below belong to the other stomp.
        return;
    }
    // True in the second and third waves, which throw up one more piece of the ground per cell.
    if (age >= 6) {
        lift(Main::dust[WorldGen::KillTile_MakeTileDust(x, y, ground)]);
    }
    if (!OneIn(3)) {
        Gore& smoke = Gore::NewGoreDirect(corner, {0, -1}, PickSmoke(), 0.5f + age * 0.05f);
        smoke.velocity *= 0.5f;
    }
}

} // namespace

void AI_145_BookStaffStorm(Projectile& projectile) {
    const Storm storm{projectile};
    Howl(storm);
    // Eight blocked steps with no clear one between them reach 16. Without the check on age, a
    // storm that stays stuck would be set back to 285 in each step and never end.
    if (storm.blocked() >= 16 && storm.age() < Storm::kFadesFrom) {
        storm.age() = Storm::kFadesFrom;
    }
    if (++storm.age() >= Storm::kLife) {
        projectile.Kill();
    }
    Hover(storm);
    StirUp(storm);
}

void AI_136_ZedidBreath(Projectile& projectile) {
    // The breath can't outlive its dragon: its slot is in ai[1], and it is looked up in each step.
    const NPC* dragon = CreatureInSlot(projectile.ai[1]);
    if (dragon == nullptr) {
        projectile.Kill();
        return;
    }
    const Breath breath{projectile};
    FollowMouth(projectile, *dragon);
    // Lights the middle line and one 11.25 degrees to either side, from root to tip, so the light
    // has the width of a cone.
    for (const float turned : {0.0f, MathHelper::Pi / 16, -MathHelper::Pi / 16}) {
        LightLine(breath.at(breath.root(), turned), breath.at(breath.tip(), turned), 16, {1.2f, 1, 0.3f});
    }
    Blaze(breath, *dragon);
    projectile.frameCounter++;
    if (++breath.age() >= Breath::kLife) {
        projectile.Kill();
    }
}

void AI_135_OgreStomp(Projectile& projectile) {
    constexpr float kLife = 9;
    const float age = ++projectile.ai[0];
    if (age > kLife) {
        projectile.Kill();
        return;
    }
    const float widest = projectile.type == ProjectileID::QueenSlimeSmash ? 30 : 40;
    // The side grows from near 5 tiles to the full width at age 9: 640 pixels for the ogre and 480
    // for the slime. At age 3 the ogre's is 16 * 16.67, cut to 266.
    const int size = ToInt(16 * MathHelper::Lerp(5, widest, age / kLife));
    projectile.velocity = {};
    projectile.Resize(size, size);
    // The area grows in each step, but the ground is shaken at ages 3, 6 and 9 alone, as three
    // waves.
    if (ToInt(age) % 3 != 0) {
        return;
    }
    ForEachCellUnder(projectile, 0, [&](int x, int y) {
        const Vector2 cell(x * kTileSize + 8, y * kTileSize + 8);
        // Measures from the middle of the cell, which cuts the corners off the square and leaves a
        // round shock.
        if (projectile.Distance(cell) <= ToFloat(size) / 2 && IsTopOfGround(x, y)) {
            ShakeGround(projectile, x, y);
        }
    });
}

} // namespace sod::ProjectileAI
