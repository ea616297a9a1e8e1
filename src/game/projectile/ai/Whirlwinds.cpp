// Waterspouts, built up segment by segment and full of sharks, and the bolts of water that raise them.

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/particles/WaterWake.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

// A segment whose count above is -1 skips the resizing on every update in FitToPlace. The owner's
// first sizing still applies, and ScaleAt gives it slightly more than full size: 26/25 for kSmall.
constexpr float kKeepsItsSize = -1;

/// Each segment is a little larger than the one below it.
struct Spout {
    // The scale of the top segment, which has none above it.
    float size;
    int segments;
    /// The share of its width by which a segment sways.
    float sway;
    // A shark comes out when the count above divides evenly by this: with 4, at 24, 20, 16 and so
    // on down to 4.
    int segmentsPerShark;
    int shark;
    // The alpha at which a segment in the open stops fading in. Higher alpha is more transparent.
    int faintest;

    // Shrinks in a straight line with the count above: for kLarge 0 gives 1.5, 16 gives 0.75 and
    // 32 gives 0. The clamp keeps larger counts from turning the scale negative.
    float ScaleAt(float above) const { return size * (segments - Clamp(above, -1, segments)) / segments; }
};

constexpr Spout kSmall{1, 25, 0.2f, 4, NPCID::Sharkron, 60};
constexpr Spout kLarge{1.5f, 32, 0.4f, 2, NPCID::Sharkron2, 100};

struct Segment {
    static constexpr Vector2 kFullSize{150, 42};

    Projectile& segment;
    const Spout& spout;

    /// Down to the next segment, and then on as the phase of its sway.
    float& clock() const { return segment.ai[0]; }
    /// How many come above it.
    float& above() const { return segment.ai[1]; }
    // Local to this machine, unlike the ai values, and raised by the first sizing in FitToPlace.
    float& hasBeenSized() const { return segment.localAI[0]; }

    void Resize() const {
        segment.scale = spout.ScaleAt(above());
        segment.width = ToInt(segment.scale * kFullSize.X);
        segment.height = ToInt(segment.scale * kFullSize.Y);
    }

    float SwayOffset() const {
        // The cosine repeats every 60 updates. Less 0.5 it runs from 0.5 to -1.5, so the sway is
        // lopsided: half a reach to one side, one and a half to the other.
        const float reach = segment.width * spout.sway;
        return reach * (std::cos(clock() * -MathHelper::Pi / 30) - 0.5f) * -segment.direction;
    }
};

void FitToPlace(Segment part) {
    Projectile& segment = part.segment;
    // Resize changes width and height but not the corner they are measured from, so the centre is
    // saved and put back. Later resizing gives the same size while the count above stays the same,
    // and needs no such care.
    if (IsOwnedHere(segment) && FirstTime(part.hasBeenSized())) {
        const Vector2 center = segment.Center();
        part.Resize();
        segment.SetCenter(center);
        segment.netUpdate = true;
    }
    if (part.above() != kKeepsItsSize) {
        part.Resize();
    }
}

void Thicken(Projectile& segment, const Spout& spout) {
    // Inside blocks alpha climbs by 30 an update but stops at 150, so a buried segment stays
    // partly visible.
    const bool isBuried = Collision::SolidCollision(segment.position, segment.width, segment.height);
    segment.alpha = isBuried ? Min(segment.alpha + 30, 150) : Max(segment.alpha - 30, spout.faintest);
}

void ReleaseShark(Segment part, Vector2 at) {
    Projectile& segment = part.segment;
    const int slot = NPC::NewNPC(segment.GetNPCSource_FromThis(), ToInt(at.X), ToInt(at.Y), part.spout.shark);
    // A slot at or past the limit means no creature was made, and indexing the pool with it would
    // be out of range.
    if (slot >= Main::maxNPCs) {
        return;
    }
    NPC& shark = Main::npc[slot];
    shark.velocity = segment.velocity;
    shark.netUpdate = true;
    if (part.spout.shark == NPCID::Sharkron2) {
        shark.ai[2] = segment.width;
        shark.ai[3] = -1.5f;
    }
}

void Grow(Segment part) {
    constexpr float kTicksToNext = 10;
    constexpr float kOverlap = 2;
    Projectile& segment = part.segment;
    // The clock must be exactly 1, which a countdown meets once, so each segment raises one
    // successor at most. A new segment starts at 10 and gets here on its ninth update. The count
    // above drops by one each time, and at 0 the spout is complete.
    if (!IsOwnedHere(segment) || part.clock() != 1 || part.above() <= 0) {
        return;
    }
    segment.netUpdate = true;
    // Half of both heights, less the overlap, so that no gap shows between them. In kSmall with
    // one above: (0.96 + 1) * 42 / 2 - 2 = 39.16 pixels up.
    const float rise = (segment.scale + part.spout.ScaleAt(part.above() - 1)) * Segment::kFullSize.Y / 2 - kOverlap;
    const Vector2 at = segment.Center() - Vector2(0, rise);
    Projectile::NewProjectile(segment.GetProjectileSource_FromThis(), at, segment.velocity, segment.type,
                              segment.damage, segment.knockBack, segment.owner, kTicksToNext, part.above() - 1);
    if (ToInt(part.above()) % part.spout.segmentsPerShark == 0) {
        ReleaseShark(part, at);
    }
}

struct Bolt {
    Projectile& bolt;

    float& wavePhase() const { return bolt.ai[0]; }
    /// The player's slot + 1; without one it flies on a wave.
    float& targetMark() const { return bolt.ai[1]; }
    // Raises the base speed in Home from 4 to 16.
    bool IsFast() const { return bolt.ai[2] == 1; }
    float& age() const { return bolt.localAI[0]; }
};

void SpinIntoView(Bolt water) {
    Projectile& bolt = water.bolt;
    // Fades in by 5 an update and stays slightly transparent at 100.
    bolt.alpha = Max(bolt.alpha - 5, 100);
    bolt.rotation += bolt.velocity.X * 0.1f;
    bolt.frame = ToInt(water.age() / 3) % 3;
}

Step Home(Bolt water) {
    Projectile& bolt = water.bolt;
    const float slot = water.targetMark() - 1;
    // A mark past the last player leaves the velocity as it is, so the bolt flies straight on.
    if (slot >= Main::maxPlayers) {
        return Step::Continues;
    }
    if (++water.age() > 10) {
        ShedWaterWake(bolt, 6);
        SpinIntoView(water);
    }
    const Vector2 gap = PlayerInSlot(slot).Center() - bolt.Center();
    // Aims anew on each update and speeds up with age: a slow bolt flies at 4 + 40 / 20 = 6 when
    // its age is 40.
    bolt.velocity = WithLength(gap, (water.IsFast() ? 16 : 4) + water.age() / 20);
    // Within 50 pixels of the player's centre the bolt is finished, and AI_065 must not touch it
    // again.
    return gap.Length() < 50 ? KillAndEnd(bolt) : Step::Continues;
}

void Bob(Bolt water) {
    const auto wave = [&] { return (std::cos(water.wavePhase() * MathHelper::Pi / 15) - 0.5f) * 4; };
    // Takes out the old wave before adding the new one, so whatever other vertical speed the bolt
    // has is preserved. The wave runs between 2 and -6 and repeats every 30 updates.
    water.bolt.velocity.Y -= wave();
    ++water.wavePhase();
    water.bolt.velocity.Y += wave();
    if (++water.age() > 10) {
        SpinIntoView(water);
    }
}

} // namespace

void AI_064(Projectile& projectile) {
    const Spout& spout = projectile.type == ProjectileID::Cthulunado ? kLarge : kSmall;
    const Segment part{projectile, spout};
    if (projectile.velocity.X != 0) {
        projectile.spriteDirection = projectile.direction = -SignOf(projectile.velocity.X);
    }
    Animate(projectile, 3, 6);
    FitToPlace(part);
    Thicken(projectile, spout);
    // Counts down before Grow looks at the clock. From 0 on, the block below carries it into
    // negative numbers, where it serves only as the phase of the sway.
    if (part.clock() > 0) {
        --part.clock();
    }
    Grow(part);
    if (part.clock() <= 0) {
        // Last update's offset is removed before the new one is added. Without this the offsets
        // would pile up and the spout would drift from its path.
        projectile.position.X -= part.SwayOffset();
        --part.clock();
        projectile.position.X += part.SwayOffset();
    }
}

void AI_065(Projectile& projectile) {
    const Bolt water{projectile};
    if (water.targetMark() <= 0) {
        Bob(water);
    } else if (Home(water) == Step::Ends) {
        return;
    }
    if (projectile.wet) {
        // Raised before Kill, so the bolt ends 16 pixels above where it touched the water.
        projectile.position.Y -= 16;
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
