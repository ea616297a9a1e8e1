// Beams: anchored to what fires them, as long as the way is free, and bright all along it.

#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/sky/SceneRequests.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePlotting.h"

namespace sod::ProjectileAI {
namespace {

// Carries a beam through one tick: it is pinned to the NPC or projectile that fires it, aged,
// turned, measured against the terrain and then given dust and light at its far end. Following
// comes first because it proves the anchor slot valid, and later steps index the NPC pool with
// that slot unchecked. The direction is then made a unit vector, so that direction times length
// reaches the far end in pixels. The eased length stays on the projectile between ticks and must
// be updated before the effects, which place themselves by it.
constexpr float kLongest = 2400;

struct Beam {
    Projectile& ray;

    /// By type: the sweep in a tick, the present angle, the age or the place among the prism's beams.
    float& parameter() const { return ray.ai[0]; }
    // An index into the NPC pool or the projectile pool, depending on the beam's type. The range
    // is checked by the two anchor lookups, not here.
    int anchorSlot() const { return ToInt(ray.ai[1]); }
    // The charged blaster's laser counts its age in parameter() instead.
    float& age() const { return ray.localAI[0]; }
    float& length() const { return ray.localAI[1]; }
};

/// The life of a type's beam. It swells to its full width at once and narrows only at its very end.
struct Life {
    // Zero, which types missing from kLives get, means no time limit: such a beam ends only with
    // its anchor.
    int ticks = 0;
    float width = 1;
};

constexpr auto kLives =
    ProjectileID::Sets::Factory.CreateGroupedSet<Life>({}, {
                                                               {{180}, {ProjectileID::PhantasmalDeathray}},
                                                               {{300}, {ProjectileID::ChargedBlasterLaser}},
                                                               {{90, 0.8f}, {ProjectileID::StardustSoldierLaser}},
                                                               {{50}, {ProjectileID::MoonlordTurretLaser}},
                                                           });

// Null for a bad slot or an inactive NPC. The slot may since have passed to a different NPC, so
// callers still have to check the type.
const NPC* AnchorNPC(Beam beam) {
    const int slot = beam.anchorSlot();
    return slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active ? &Main::npc[slot] : nullptr;
}

// Comparing the type as well keeps the beam from clinging to another projectile that has taken
// over the slot.
const Projectile* AnchorProjectile(Beam beam, int type) {
    const int slot = beam.anchorSlot();
    const bool isThere = slot >= 0 && slot < Main::maxProjectiles && Main::projectile[slot].active;
    return isThere && Main::projectile[slot].type == type ? &Main::projectile[slot] : nullptr;
}

// Indexes the pool without a check, so it may only run after FollowMoonBoss has succeeded in the
// same tick.
bool IsFiredByFreeEye(Beam beam) {
    return Main::npc[beam.anchorSlot()].type == NPCID::MoonLordFreeEye;
}

// A zero or NaN vector has no angle to work with, so the beam falls back to pointing straight up.
void StraightenUp(Projectile& ray) {
    if (ray.velocity.HasNaNs() || ray.velocity == Vector2::Zero) {
        ray.velocity = {0, -1};
    }
}

// The position is the top left corner, hence the half size taken off to centre the ray on the
// point.
void PlaceAt(Projectile& ray, Vector2 point) {
    ray.position = point - ray.Size() / 2;
}

/// Comes out of the pupil.
bool FollowMoonBoss(Beam beam) {
    const NPC* eye = AnchorNPC(beam);
    constexpr float kEyeIsLost = -2;
    if (eye == nullptr || (eye->type == NPCID::MoonLordHead && eye->ai[0] == kEyeIsLost)) {
        return false;
    }
    if (eye->type != NPCID::MoonLordHead && eye->type != NPCID::MoonLordFreeEye) {
        return false;
    }
    const Vector2 eyeSize = eye->type == NPCID::MoonLordHead ? Vector2(27, 59) : Vector2(30, 30);
    // The eye's localAI[0] is the angle at which it looks, and localAI[1] scales the ellipse: at 0
    // the beam starts from the very centre.
    PlaceAt(beam.ray, eye->Center() + Utils::Vector2FromElipse(Utils::ToRotationVector2(eye->localAI[0]),
                                                               eyeSize * eye->localAI[1]));
    return true;
}

bool FollowSoldier(Beam beam) {
    const NPC* soldier = AnchorNPC(beam);
    if (soldier == nullptr || soldier->type != NPCID::StardustSoldier) {
        return false;
    }
    PlaceAt(beam.ray, soldier->Center() + Vector2(soldier->direction * 6, -4 - soldier->gfxOffY));
    return true;
}

bool FollowCannon(Beam beam) {
    const Projectile* cannon = AnchorProjectile(beam, ProjectileID::ChargedBlasterCannon);
    if (cannon == nullptr) {
        return false;
    }
    beam.ray.velocity = cannon->velocity.SafeNormalize({0, -1});
    PlaceAt(beam.ray, cannon->Center() + beam.ray.velocity * 16 - Vector2(0, cannon->gfxOffY));
    return true;
}

/// Sweeps a sixth of a turn in its life.
bool FollowTurret(Beam beam) {
    const Projectile* turret = AnchorProjectile(beam, ProjectileID::MoonlordTurret);
    if (turret == nullptr) {
        return false;
    }
    beam.ray.SetCenter(turret->Center());
    // The 50 matches the laser's ticks in kLives: each tick turns it by 1.2 degrees, which makes
    // 60 degrees over its life. Change both together. The new angle is written back to parameter()
    // as the start of the next tick's turn.
    const double turn = -turret->direction * (std::numbers::pi / 3) / 50;
    beam.ray.velocity = Utils::ToRotationVector2(beam.parameter()).RotatedBy(turn);
    beam.parameter() = beam.ray.velocity.ToRotation();
    return true;
}

/// The six beams of a prism circle one another, and run together as it charges. Returns where the scan begins.
std::optional<Vector2> FollowPrism(Beam beam) {
    constexpr float kCharged = 180;
    const Projectile* prism = AnchorProjectile(beam, ProjectileID::LastPrism);
    if (prism == nullptr) {
        return std::nullopt;
    }
    Projectile& ray = beam.ray;
    const float charge = prism->ai[0];
    const bool isCharged = charge >= kCharged;
    const float share = Min(charge / kCharged, 1);
    const bool isEarly = charge < 120;
    // Runs from 0 at a charge of 120 to 1 at 180. It is negative before that, but the early
    // branches below don't use it.
    const float late = (charge - 120) / 60;
    const float glow = isEarly ? charge / 120 * 0.4f : 0.4f + late * 0.6f;
    // The charge it takes for one beam to reach the place of the next. It falls from 20 to 16 at a
    // charge of 120, then towards 6, and drops to 1.75 once charged, so the circling speeds up.
    const float pace = isCharged ? 1.75f : isEarly ? 20 - charge / 120 * 4 : 16 - late * 10;
    const float forward = isCharged ? -2 : share * 20 - 22;
    const float sideways = isCharged ? 6 : 20 - share * 14;
    const float spread = 1 - share;

    const Vector2 heading = prism->velocity.SafeNormalize({0, -1});
    const double angle = ToDouble(prism->velocity.ToRotation());
    // Neighbouring beams differ by one pace out of six, a sixth of a turn, whatever the pace is.
    // Subtracting 2.5 centres the places 0 to 5 around zero.
    const float phase = (charge + (beam.parameter() - 2.5f) * pace) / (pace * 6) * MathHelper::TwoPi;
    const Vector2 orbit = Vector2(0, 1).RotatedBy(ToDouble(phase));
    ray.alpha = isCharged ? 0 : ToInt(Clamp((1 - glow) * 255, 0, 255));
    // The circle is seen almost edge-on: 4 pixels deep along the heading, but 20 narrowing to 6
    // across it.
    PlaceAt(ray, prism->Center() + heading * 16 - Vector2(0, prism->gfxOffY) + heading * forward +
                     Vector2(orbit.X * 4, orbit.Y * sideways).RotatedBy(angle));
    // The fan opens up to 30 degrees to either side at no charge, 15 at a charge of 90, and closes
    // at 180.
    ray.velocity = heading.RotatedBy(ToDouble(spread * orbit.Y) * std::numbers::pi / 6);
    ray.scale = (1 - spread) * 1.4f;
    ray.damage = prism->damage * (isCharged ? 3 : 1);
    ray.friendly = charge > 30;

    // When a wall stands between the owner and the prism, the scan starts at the owner, so a prism
    // poked through the wall can't fire from its far side.
    const Vector2 owner = OwnerOf(*prism).Center();
    if (!Collision::CanHitLine(owner, 0, 0, prism->Center(), 0, 0)) {
        return owner;
    }
    return isCharged ? prism->Center() : ray.Center();
}

/// Puts the beam on its anchor and returns where its scan begins, or nothing when the anchor is gone.
std::optional<Vector2> Follow(Beam beam) {
    bool isAnchored = false;
    // A type without a case here counts as unanchored, and its beam is killed on its first tick.
    switch (beam.ray.type) {
    case ProjectileID::PhantasmalDeathray:
        isAnchored = FollowMoonBoss(beam);
        break;
    case ProjectileID::StardustSoldierLaser:
        isAnchored = FollowSoldier(beam);
        break;
    case ProjectileID::ChargedBlasterLaser:
        isAnchored = FollowCannon(beam);
        break;
    case ProjectileID::MoonlordTurretLaser:
        isAnchored = FollowTurret(beam);
        break;
    case ProjectileID::LastPrismLaser:
        return FollowPrism(beam);
    }
    return isAnchored ? std::optional(beam.ray.Center()) : std::nullopt;
}

/// Tells whether its time is over.
bool Age(Beam beam) {
    Projectile& ray = beam.ray;
    const Life life = kLives[ray.type];
    if (life.ticks == 0) {
        return false;
    }
    const bool isDeathray = ray.type == ProjectileID::PhantasmalDeathray;
    float& age = ray.type == ProjectileID::ChargedBlasterLaser ? beam.parameter() : beam.age();
    // The age is still 0 only before the first increment below, so the sound plays once.
    if (isDeathray && age == 0) {
        SoundEngine::PlaySound(SoundID::Zombie, ray.position, 104);
    }
    if (++age >= life.ticks) {
        return true;
    }
    const float width = isDeathray && IsFiredByFreeEye(beam) ? 0.4f : life.width;
    // The sine is multiplied by ten and capped at 1. For a life of 180 ticks the beam is at full
    // width from tick 6 to tick 174, and at tick 175 it is down to about 0.87 of it.
    ray.scale = Min(std::sin(age * MathHelper::Pi / life.ticks) * 10, 1) * width;
    return false;
}

/// A head that cannot see its target burns through whatever is between them.
std::optional<float> ReachThroughWalls(Beam beam) {
    // The other rays are anchored to a projectile.
    if (beam.ray.type != ProjectileID::PhantasmalDeathray) {
        return std::nullopt;
    }
    // The slot needs no check here, since a deathray only gets this far after FollowMoonBoss has
    // accepted its anchor.
    const NPC& head = Main::npc[beam.anchorSlot()];
    const Player& target = head.TargetPlayer();
    if (head.type != NPCID::MoonLordHead ||
        Collision::CanHitLine(head.position, head.width, head.height, target.position, target.width, target.height)) {
        return std::nullopt;
    }
    // Ends 150 pixels past the target's centre: a target 1000 away gives a reach of 1150.
    return Min(kLongest, head.Distance(target.Center()) + 150);
}

/// Eases the length toward the free way, which it returns.
float Stretch(Beam beam, Vector2 scanOrigin) {
    Projectile& ray = beam.ray;
    const bool isDeathray = ray.type == ProjectileID::PhantasmalDeathray;
    std::array<float, 3> samples{};
    const std::span<float> taken(samples.data(), isDeathray ? 3 : 2);
    Collision::LaserScan(scanOrigin, ray.velocity, isDeathray ? ray.width * ray.scale : 0, kLongest, taken);
    // The mean softens a partial block: if one of a deathray's three samples stops at 300 and the
    // others run the full 2400, the way counts as 1700.
    float free = std::accumulate(taken.begin(), taken.end(), 0.0f) / taken.size();
    float haste = ray.type == ProjectileID::LastPrismLaser ? 0.75f : 0.5f;
    if (const std::optional<float> reach = ReachThroughWalls(beam)) {
        free = *reach;
        haste = 0.75f;
    }
    // Closes a fixed share of the gap each tick. With a haste of 0.5 and 2400 free, a new beam
    // grows to 1200, 1800, then 2100.
    beam.length() = MathHelper::Lerp(beam.length(), free, haste);
    return free;
}

// A velocity square to the beam, to the left or the right with equal chance.
Vector2 Sideways(const Projectile& ray, float speed) {
    const float turn = OneIn(2) ? -MathHelper::PiOver2 : MathHelper::PiOver2;
    return Utils::ToRotationVector2(ray.velocity.ToRotation() + turn) * speed;
}

/// Every tile along the beam, solid or not.
void LightUp(Beam beam, Vector3 light) {
    const Projectile& ray = beam.ray;
    // The callback is handed no colour, so it travels through this shared static and has to be set
    // right before the plot.
    DelegateMethods::v3_1 = light;
    Utils::PlotTileLine(ray.Center(), ray.Center() + ray.velocity * beam.length(), ray.scale * ray.width,
                        DelegateMethods::CastLight);
}

void Smoulder(const Projectile& ray, Vector2 end, int odds) {
    if (OneIn(odds)) {
        const Vector2 across = ray.velocity.RotatedBy(std::numbers::pi / 2);
        const float share = Main::rand().NextFloat() - 0.5f;
        Dust& smoke = Emit({end + across * share * ray.width - Vector2(4, 4), 8, 8},
                           {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f, .pace = 0.5f});
        // Up is negative Y, so the smoke rises whichever way it was emitted.
        smoke.velocity.Y = -Abs(smoke.velocity.Y);
    }
}

/// What flies off where a type's beam ends.
struct Impact {
    int dust;
    // How many pixels before the beam's end the dust appears.
    float setback;
    float speed;
    float extraSpeed;
    float size;
    Vector3 light;
};

constexpr Impact kCelestial{DustID::Vortex, 14, 2, 2, 1.7f, {0.3f, 0.65f, 0.7f}};
constexpr Impact kElectric{DustID::Electric, 8, 1, 0.8f, 1.2f, {0.4f, 0.85f, 0.9f}};

void Strike(Beam beam, const Impact& impact) {
    const Projectile& ray = beam.ray;
    const Vector2 end = ray.Center() + ray.velocity * (beam.length() - impact.setback);
    const bool swells = ray.type == ProjectileID::StardustSoldierLaser;
    // The soldier's laser builds up over 30 ticks: at age 15 it throws one fleck a tick instead of
    // two, and its smoke grows more frequent until it reaches 1 in 5.
    const float strength = swells ? Clamp(beam.age() / 30, 0, 1) : 1;
    for (int left = ToInt(2 * strength); left > 0; --left) {
        const float speed = impact.speed + impact.extraSpeed * Main::rand().NextFloat();
        const Vector2 heading = Sideways(ray, speed);
        Emit(end, {.type = impact.dust, .speed = heading, .size = impact.size, .noGravity = true});
    }
    Smoulder(ray, end, swells ? ToInt((1 - strength) * 5) + 5 : 5);
    LightUp(beam, impact.light);
}

void SplitLight(Beam beam, float freeLength) {
    const Projectile& ray = beam.ray;
    // No effects, light or ripple until the beam has nearly reached its end. With 2400 free, a new
    // beam lacks 600, 150 and then 37.5 pixels, so it passes on the third tick. The scale passes
    // 0.15 at a prism charge of about 20.
    if (Abs(beam.length() - freeLength) >= 100 || ray.scale <= 0.15f) {
        return;
    }
    float luminance = 0.5f;
    float alphaShare = 0;
    const float hue = ray.GetLastPrismHue(beam.parameter(), luminance, alphaShare);
    Color color = Main::hslToRgb(hue, 1, luminance);
    color.A = ToByte(color.A * alphaShare);

    const Vector2 end = ray.Center() + ray.velocity * (beam.length() - 14.5f * ray.scale);
    const float discoHue = Main::rgbToHsl(Main::DiscoColor()).X;
    for (int left = 2; left > 0; --left) {
        const float speed = 1 + 0.8f * Main::rand().NextFloat();
        const Vector2 heading = Sideways(ray, speed);
        // Thin beams keep the normal glint size; only those wider than 1 enlarge it.
        const float growth = Max(ray.scale, 1);
        Dust& glint = Emit(
            end,
            {.type = DustID::RainbowMk2, .speed = heading, .color = color, .size = 1.2f * growth, .noGravity = true});
        glint.velocity *= growth;
        // The scale is exactly 1.4 once the prism is charged, so the white cores vanish then. A
        // refused glint has no real dust behind it to clone.
        if (ray.scale != 1.4f && glint.dustIndex != Dust::Refused) {
            Dust& core = Dust::CloneDust(glint);
            core.color = Color::White;
            core.scale /= 2;
        }
        const float shifted = Mod(discoHue + 0.4f * Main::rand().NextFloat(), 1.0f);
        // The wider the beam, the more the glint takes on the cycling hue, and at full charge it
        // takes it entirely.
        glint.color = Color::Lerp(color, Main::hslToRgb(shifted, 1, 0.75f), ray.scale / 1.4f);
    }
    Smoulder(ray, end, 5);
    LightUp(beam, color.ToVector3() * 0.3f);

    // Swings between -0.1 and 0.1. Its sign moves the green to 0.6 or 0.4, and its size sets the
    // strength of the tint.
    const float wave = std::sin(Main::GlobalTimeWrappedHourly * 20) * 0.1f;
    const Vector2 size{beam.length(), ray.scale * ray.width};
    const Color tint = Color(0.5f, 0.5f + 0.1f * SignOf(wave), 0.0f, 1.0f) * Abs(wave);
    const float angle = ray.velocity.ToRotation();
    SceneRequests::Ripple(ray.position + Vector2(size.X / 2, 0).RotatedBy(ToDouble(angle)), tint, size, angle);
}

} // namespace

void AI_084_Deathray(Projectile& projectile) {
    const Beam beam{projectile};
    StraightenUp(projectile);
    const std::optional<Vector2> scanOrigin = Follow(beam);
    // Following may have copied a new direction from the anchor, so it is checked again before its
    // angle is taken.
    StraightenUp(projectile);
    // Age runs only when the beam is anchored, which it relies on to look up the firing NPC.
    if (!scanOrigin || Age(beam)) {
        projectile.Kill();
        return;
    }

    // Only the deathray keeps a sweep per tick in parameter(). In the other types it is an angle,
    // an age or a place, and adding it would spin them.
    const bool sweeps = projectile.type == ProjectileID::PhantasmalDeathray;
    const float angle = projectile.velocity.ToRotation() + (sweeps ? beam.parameter() : 0);
    // A rotation of zero stands for a beam that points straight down.
    projectile.rotation = angle - MathHelper::PiOver2;
    projectile.velocity = Utils::ToRotationVector2(angle);
    const float freeLength = Stretch(beam, *scanOrigin);

    if (projectile.type == ProjectileID::LastPrismLaser) {
        SplitLight(beam, freeLength);
    } else {
        const bool isCelestial = sweeps || projectile.type == ProjectileID::MoonlordTurretLaser;
        Strike(beam, isCelestial ? kCelestial : kElectric);
    }
}

} // namespace sod::ProjectileAI
