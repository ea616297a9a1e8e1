// Sand sharks swim through sand as fish do through water, and leap out of it at whoever stands nearby.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

// Steers a creature that swims through sand or liquid and flops about in the open.
// AI_103_SandSharks picks the target, works out once a tick whether the body is submerged and
// whether the target is worth hunting, then hands over to SwimInSand or Flop. SwimInSand goes on
// to Hunt, which may end in Leap, or to Wander. They share the counters that SandShark names in
// the NPC's ai and localAI slots, so the wait between leaps and the hold on the cry carry over
// from tick to tick.
constexpr int kRumble = 4;
constexpr int kLeapCry = 542;
constexpr float kReadyToLeap = 30;

struct SandShark {
    NPC& npc;

    /// -1 while it rises as it wanders.
    float& bob() const { return npc.ai[0]; }
    float& isDeep() const { return npc.ai[1]; }
    /// Ticks under the sand since it last leapt; negative right after a leap.
    float& readiness() const { return npc.ai[2]; }
    /// Lets it cry once a leap: -1 until it has left the sand, then the ticks until it may cry again.
    float& cryLatch() const { return npc.localAI[0]; }
};

bool IsSand(Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    const int type = tile.type();
    using namespace TileID::Sets::Conversion;
    return tile.nactive() && (Sand[type] || Sandstone[type] || HardenedSand[type]);
}

Vector2 AimPoint(const NPC& npc) {
    return npc.targetRect.Center().ToVector2();
}

// A target that is dead, within 150 pixels or moving up by 0.1 pixels a tick or more is not
// hunted, and the shark wanders instead.
bool IsHunting(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    return target.velocity.Y > -0.1f && !target.dead && npc.Distance(AimPoint(npc)) > 150;
}

void Leap(SandShark shark) {
    NPC& npc = shark.npc;
    if (shark.cryLatch() == 0) {
        SoundEngine::PlaySound(SoundID::ZombieMoan, npc.Center(), kLeapCry);
        shark.cryLatch() = -1;
    }
    shark.readiness() = -kReadyToLeap;
    // Flop's gravity bends the path down once the shark is out, and the aim 80 pixels above the
    // target's centre leaves room for that.
    npc.velocity = WithLength(AimPoint(npc) - Vector2(0, 80) - npc.Center(), 12);
}

/// Returns whether it stays where it can swim.
bool Hunt(SandShark shark) {
    NPC& npc = shark.npc;
    npc.TargetClosest();
    npc.velocity += Vector2(npc.direction, npc.directionY) * 0.15f;
    npc.velocity = {Clamp(npc.velocity.X, -5, 5), Clamp(npc.velocity.Y, -3, 3)};
    // Looks half the body's diagonal ahead of the centre plus one tick's travel, so the edge of
    // the sand is noticed before the body crosses it.
    const Vector2 nose = npc.Center() + WithLength(npc.velocity, npc.Size().Length() / 2) + npc.velocity;
    const Point ahead = nose.ToTileCoordinates();
    if (IsSand(ahead) || (npc.wet && Main::tile(ahead.X, ahead.Y).liquid() > 0)) {
        return true;
    }
    // Readiness from 0 to 29 blocks a leap. A negative one counts as ready because the clamp above
    // cuts a leap of 12 back to at most 5 and 3 on the next tick under the sand, so Leap has to
    // set the speed anew until the body is out.
    const bool isReady = shark.readiness() >= kReadyToLeap || shark.readiness() < 0;
    const float reach = Main::remixWorld ? 700 : 400;
    if (SignOf(npc.velocity.X) == npc.direction && npc.Distance(AimPoint(npc)) < reach && isReady) {
        Leap(shark);
    }
    return false;
}

void Wander(SandShark shark) {
    NPC& npc = shark.npc;
    if (npc.collideX) {
        npc.velocity.X = -npc.velocity.X;
        npc.direction = -npc.direction;
        npc.netUpdate = true;
    }
    if (npc.collideY) {
        npc.velocity.Y = -npc.velocity.Y;
        npc.directionY = SignOf(npc.velocity.Y);
        npc.netUpdate = true;
    }
    npc.velocity.X += npc.direction * 0.1f;
    npc.velocity.X *= Abs(npc.velocity.X) > 6 ? 0.95f : 1;

    // Sand overhead sends it up and a lack of it sends it down, by 0.01 a tick, so it keeps near
    // the surface.
    const int side = shark.isDeep() == 1 ? -1 : 1;
    npc.velocity.Y += side * 0.01f;
    shark.bob() = ToFloat(npc.velocity.Y * side > 0.06f ? -side : side);
    npc.velocity.Y *= Abs(npc.velocity.Y) > 0.4f ? 0.95f : 1;
}

/// Returns whether it keeps the tilt that it has.
bool SwimInSand(SandShark shark, bool isHunting) {
    NPC& npc = shark.npc;
    if (npc.soundDelay == 0) {
        // The rumble comes faster as it closes in.
        npc.soundDelay = ToInt(Clamp(npc.Distance(AimPoint(npc)) / 40, 10, 20));
        SoundEngine::PlaySound(SoundID::Roar, npc.Center(), kRumble);
    }
    const Point middle = (npc.Center() + Vector2(0, 24)).ToTileCoordinates();
    shark.isDeep() = IsSand({middle.X, middle.Y - 2}) ? 1 : 0;
    shark.readiness() += shark.readiness() < kReadyToLeap ? 1 : 0;
    if (isHunting) {
        return Hunt(shark);
    }
    Wander(shark);
    return false;
}

void Flop(SandShark shark, bool isHunting) {
    NPC& npc = shark.npc;
    if (IsOnGround(npc)) {
        if (isHunting) {
            npc.TargetClosest();
        }
        npc.velocity.X += npc.direction * 0.1f;
        npc.velocity.X *= Abs(npc.velocity.X) > 1 ? 0.95f : 1;
    }
    npc.velocity.Y = Min(npc.velocity.Y + 0.3f, 10);
    shark.bob() = 1;
}

} // namespace

void AI_103_SandSharks(NPC& npc) {
    const SandShark shark{npc};
    if (npc.direction == 0) {
        npc.TargetClosest();
    }
    const bool isSubmerged = IsSand(npc.Center().ToTileCoordinates()) || npc.wet;
    npc.TargetClosest(false);
    const bool isHunting = IsHunting(npc);
    // The latch turns to 20 on the first tick in the open and drops to 19 in that same tick, so a
    // new cry is possible 20 ticks after surfacing. A leap before that is silent.
    if (shark.cryLatch() == -1 && !isSubmerged) {
        shark.cryLatch() = 20;
    }
    if (shark.cryLatch() > 0) {
        --shark.cryLatch();
    }
    if (!isSubmerged) {
        Flop(shark, isHunting);
    } else if (SwimInSand(shark, isHunting)) {
        return;
    }
    npc.rotation = Clamp(npc.velocity.Y * npc.direction * 0.1f, -0.2f, 0.2f);
}

} // namespace sod
