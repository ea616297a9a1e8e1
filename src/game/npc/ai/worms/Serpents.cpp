// The worms with ways of their own: serpents that fly and loop, the crawltipede that hunts from above, the worm that
// flees, and the one that calls cells.
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/worms/Species.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Worms {
namespace {

/// A segment appears once the one ahead of it is this clear.
constexpr int kClearAhead = 84;
// From 255 a segment takes seven steps to clear. Its follower starts after the fifth, when 45 is
// the first value not above kClearAhead.
constexpr int kFadeStep = 42;

// Body and tail types count as their head's kind. SpeciesOf throws for a type that is in no row,
// so the callers must hold a worm.
bool IsOfKind(const NPC& npc, int head) {
    return SpeciesOf(npc.type).head == head;
}

bool IsSerpent(const NPC& npc) {
    return IsOfKind(npc, NPCID::WyvernHead) || IsOfKind(npc, NPCID::CultistDragonHead) ||
           IsOfKind(npc, NPCID::BloodEelHead);
}

// The head has no leader to wait for, so it starts the fade.
bool WaitsForLeader(NPC& npc) {
    return npc.type != SpeciesOf(npc.type).head && Segment{npc}.Leader().alpha > kClearAhead;
}

void ShowDragon(NPC& npc) {
    // Marks the head's roar as done, so it sounds once in its life.
    float& hasRoared = npc.localAI[3];
    if (npc.type == NPCID::CultistDragonHead && hasRoared == 0) {
        hasRoared = 1;
        SoundEngine::PlaySound(SoundID::Item119, npc.position);
    }
    // Set before the fade step, so a segment that reaches 0 in this tick stays invulnerable until
    // the next.
    npc.dontTakeDamage = npc.alpha > 0;
    if (!npc.dontTakeDamage || WaitsForLeader(npc)) {
        return;
    }
    for (int spark = 0; spark < 2; ++spark) {
        Dust& dust = BodyDust(npc, DustID::GoldFlame, {}, 100, {}, 2);
        dust.noGravity = true;
        dust.noLight = true;
    }
    npc.alpha = Max(npc.alpha - kFadeStep, 0);
}

void ShowEel(NPC& npc) {
    npc.dontTakeDamage = npc.alpha > 0;
    if (npc.dontTakeDamage && !WaitsForLeader(npc)) {
        BodyDust(npc, DustID::Blood, {}, 100);
        BodyDust(npc, DustID::Blood, {}, 100);
        npc.alpha = Max(npc.alpha - kFadeStep, 0);
    }
    // Tests the alpha after the step above, so an eel segment can start to drip in the very tick
    // it clears.
    if (npc.alpha == 0 && OneIn(5)) {
        BodyDust(npc, DustID::Blood, {}, 100);
    }
}

// Each of the 50 rounds flips separately for the two kinds, which gives about 50 motes on average
// and 100 at most. Two motes of one round share a velocity and fly together.
void ScatterStardust(const NPC& npc) {
    const auto throwMote = [&](int type, Vector2 velocity, float extraScale) {
        Dust& dust = BodyDust(npc, type, {}, 100);
        dust.scale += extraScale;
        dust.noGravity = true;
        dust.velocity = velocity;
        dust.fadeIn = Main::rand().NextFloat() * 1.5f;
    };
    for (int mote = 0; mote < 50; ++mote) {
        const Vector2 velocity = Main::rand().NextVector2Circular(8, 8);
        if (OneIn(2)) {
            throwMote(DustID::DungeonSpirit, velocity, RandomBetween(0, 49) * 0.04f);
        }
        if (OneIn(2)) {
            throwMote(DustID::BlueSparkle, velocity, RandomBetween(0, 49) * 0.01f + 0.3f);
        }
    }
}

/// Every ten seconds it slows down, bursts with light and calls a companion.
void CallCells(NPC& npc) {
    constexpr float kBurst = 570;
    constexpr float kCycle = 600;
    float& ticks = npc.ai[2];
    ++ticks;
    // The factor falls from 1 at tick 285 through 0.75 midway to 0.5 at tick 570. It multiplies
    // the velocity anew each tick, so the braking compounds, and it stops below a speed of 1 to
    // leave a direction for the later push.
    if (npc.velocity.Length() >= 1 && ticks <= kBurst) {
        npc.velocity *= Utils::Remap(ticks, kBurst / 2, kBurst, 1, 0.5f);
    }
    // The count rises by whole ones, so it meets this value exactly. The light is drawn on each
    // machine, while the companion and the new speed of 6 come from the host.
    if (ticks == kBurst) {
        ScatterStardust(npc);
        if (Main::LogicHost()) {
            npc.SpawnStardustMark_StardustWorm();
            npc.velocity = WithLength(npc.velocity, 6);
            npc.netUpdate = true;
        }
    }
    // The host alone restarts the count, so that one machine sets the rhythm of the calls.
    if (ticks >= kCycle && Main::LogicHost()) {
        ticks = 0;
        npc.netUpdate = true;
    }
}

/// Each blow sets off three swings of the sting.
void SwingSting(NPC& tail) {
    constexpr float kReach = 128;
    constexpr float kStep = 16;
    float& offset = tail.localAI[2];
    float& swings = tail.localAI[3];
    // A new blow sets the count back to three and does not add to it; a swing already under way
    // runs on.
    if (tail.justHit) {
        swings = 3;
    }
    // The offset goes from 128 down to 0, jumps at once to -128 and climbs back to 0, which takes
    // sixteen steps. The test for zero is exact because the reach is a multiple of the step; keep
    // it so if either changes.
    if (offset > 0) {
        offset -= kStep;
        if (offset == 0) {
            offset = -kReach;
        }
    } else if (offset < 0) {
        offset += kStep;
    } else if (swings > 0) {
        offset = kReach;
        --swings;
    }
}

void BurnAtJaws(const NPC& head) {
    // The head's picture points up at rotation 0, so up is ahead and X is aside. Turning both by
    // the rotation keeps the flames at the two jaws.
    const Vector2 ahead = Vector2(0, -8).RotatedBy(ToDouble(head.rotation));
    const Vector2 aside = Vector2(16, 0).RotatedBy(ToDouble(head.rotation));
    for (const int side : {1, -1}) {
        const Vector2 jaw = head.Center() + head.netOffset + ahead + aside * side;
        Dust& flame = Dust::NewDustDirect(jaw, 0, 0, DustID::Torch, head.velocity.X, head.velocity.Y, 100,
                                          Color::Transparent, 1 + Main::rand().NextFloat() * 3);
        flame.noGravity = true;
        flame.noLight = true;
        flame.position -= Vector2(4, 4);
        flame.fadeIn = 1;
        // Clears the velocity given at creation, so the flames stay behind as a trail instead of
        // moving with the head.
        flame.velocity = Vector2::Zero;
    }
}

/// The first row of ground under the target, in the columns about it.
std::optional<int> FindGround(Vector2 target) {
    const Point cell = (target / kTileSize).ToPoint();
    // Columns go from left to right, and the first one with ground in its sixteen rows decides,
    // even if another has a higher floor.
    for (int x = cell.X - 2; x <= cell.X + 2; ++x) {
        for (int y = cell.Y; y <= cell.Y + 15; ++y) {
            if (WorldGen::SolidTile2(x, y)) {
                return y;
            }
        }
    }
    return std::nullopt;
}

/// Over ground it circles high above its prey and drops on it. Others of its kind keep away from each other.
void HuntFromAbove(NPC& head, Pace& pace, Vector2& offset) {
    const Vector2 prey = head.TargetPlayer().Center();
    Vector2 goal = prey;
    const std::optional<int> ground = FindGround(prey);
    if (ground) {
        // The pace is the caller's own, so the slower circling speed also holds for the steering
        // that follows. Without ground the pace from the species table stays and the goal is the
        // prey itself.
        pace = {10, 0.3f};
        const float height = static_cast<float>(*ground * kTileSize - 800);
        if (head.TargetPlayer().position.Y > height) {
            goal.Y = height;
            // Close to the prey's column the goal jumps 600 pixels further along the way it is
            // flying. The head therefore overshoots and comes round again instead of hovering.
            if (Abs(head.Center().X - prey.X) < 500) {
                goal.X += head.velocity.X > 0 ? 600 : -600;
            }
        }
    }
    // Keeps the speed within 30 percent of the pace, which is 7 to 13 over ground. A head at rest
    // is skipped because it has no direction to scale.
    if (const float speed = head.velocity.Length(); speed > 0) {
        head.velocity = WithLength(head.velocity, Clamp(speed, pace.topSpeed * 0.7f, pace.topSpeed * 1.3f));
    }
    for (const NPC& other : ActiveNPCs()) {
        const Vector2 gap = other.Center() - head.Center();
        // Compares head types, so a rival's body segments do not count. Each near rival shifts the
        // goal away from itself, and over ground both the range and the shift are larger.
        if (&other != &head && other.type == head.type && gap.Length() < (ground ? 400 : 60)) {
            goal -= WithLength(gap, ground ? 1000 : 200);
        }
    }
    offset = OffsetTo(head, goal);
}

} // namespace

// Called for each segment of a worm, because body and tail have to fade in too. The last case
// needs the exact type, as that worm has one type for all its segments.
void BeginCommonWorm(NPC& npc) {
    if (IsOfKind(npc, NPCID::CultistDragonHead)) {
        ShowDragon(npc);
    } else if (IsOfKind(npc, NPCID::BloodEelHead)) {
        ShowEel(npc);
    } else if (npc.type == NPCID::StardustWormHead) {
        CallCells(npc);
    }
}

void AnimateSpecies(NPC& npc) {
    // With no sideways movement a serpent keeps the facing it had.
    if (IsSerpent(npc) && npc.velocity.X != 0) {
        npc.spriteDirection = -SignOf(npc.velocity.X);
    } else if (npc.type == NPCID::SolarCrawltipedeTail) {
        SwingSting(npc);
    } else if (npc.type == NPCID::SolarCrawltipedeHead) {
        BurnAtJaws(npc);
    }
}

void AdjustHunt(NPC& head, Pace& pace, Vector2& offset) {
    if (head.type == NPCID::TruffleWormDigger) {
        // Turning the offset round makes the ordinary steering run away from the target.
        offset = -offset;
    } else if (head.type == NPCID::SolarCrawltipedeHead) {
        HuntFromAbove(head, pace, offset);
    }
}

// Returns true if it looped or climbed in this tick, and both can happen at once. False means it
// has left the velocity alone and the caller has to steer.
bool SteerSerpent(NPC& head, Vector2 wanted, float distance, Pace pace) {
    if (!IsSerpent(head)) {
        return false;
    }
    Vector2& velocity = head.velocity;
    const auto speed = [&] { return Abs(velocity.X) + Abs(velocity.Y); };
    const bool isTurning = wanted.X * velocity.X < 0 || wanted.Y * velocity.Y < 0;
    const float loopRange = head.type == NPCID::BloodEelHead ? 120 : 300;
    // Decided once, before the velocity changes, so the speed-up below cannot alter the result.
    // Near its prey and heading away on some axis, the serpent keeps its course and gains a tenth
    // per tick up to top speed, which draws a loop.
    const bool loops = isTurning && distance < loopRange && speed() > pace.acceleration * 0.5f;
    if (loops && speed() < pace.topSpeed) {
        velocity *= 1.1f;
    }

    const Player& target = head.TargetPlayer();
    const bool isPreyBuried =
        head.type == NPCID::WyvernHead && ToDouble(target.position.Y / kTileSize) > Main::worldSurface;
    // Y grows downward, so the first test means the serpent is below its prey. A wyvern also goes
    // up when its prey is under the surface, and each serpent does when the target is dead.
    const bool climbs = head.position.Y > target.position.Y || isPreyBuried || target.dead;
    if (climbs) {
        // Sideways speed comes first, then height. With a top speed of 11 a wyvern builds X up to
        // 5.5 and after that gains 0.25 upward per tick. From rest it starts against its
        // direction, since multiplying zero would not move it.
        if (Abs(velocity.X) < pace.topSpeed * 0.5f) {
            velocity.X = (velocity.X == 0 ? -head.direction : velocity.X) * 1.1f;
        } else if (velocity.Y > -pace.topSpeed) {
            velocity.Y -= pace.acceleration;
        }
    }
    return loops || climbs;
}

void OpenJaws(NPC& dragon) {
    const Vector2 way = ToTarget(dragon);
    // Wrapping matters where the angles meet at half a turn: 3 and -3 radians differ by 6, which
    // wraps to about -0.28, so the prey is rightly seen as ahead.
    const float gap = MathHelper::WrapAngle(dragon.velocity.ToRotation() - way.ToRotation());
    const bool isPreyAhead = Abs(gap) <= MathHelper::PiOver2 && way.Length() < 350;
    // Moves one step per call between 0 and 4, so the jaws take four calls to open or close fully.
    dragon.frameCounter = Clamp(dragon.frameCounter + (isPreyAhead ? 1 : -1), 0, 4);
}

} // namespace sod::Worms
