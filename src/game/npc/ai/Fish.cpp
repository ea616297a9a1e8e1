// Fish and other swimmers: they cruise until a swimmer comes into sight, and flop about on land.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Steers swimming creatures, each call of AI_016_Fish handling one of them for one tick. A dolphin
// is first offered a trick, which takes up the whole tick. Otherwise a creature on land flops, and
// one in the water hunts if FindPrey accepts its target, or else cruises and bobs. What lasts
// between ticks sits in npc.ai: the bob in slot 0, a dolphin's trick and its count in slots 2 and
// 3. Y grows downwards, so rising is negative.
constexpr float kRising = -1;
constexpr float kSinking = 1;
constexpr float kSkimTicks = 300;

struct Swimmer {
    NPC& npc;

    /// Which way it bobs while it cruises.
    float& bob() const { return npc.ai[0]; }
};

/// A dolphin leaps out of the water, or skims along its surface.
struct Dolphin {
    enum class Trick { None, Leap, Skim };

    NPC& npc;

    Trick trick() const { return static_cast<Trick>(ToInt(npc.ai[2])); }
    /// The ticks since its last trick or of its skim; during a leap, whether it has left the water.
    float& ticks() const { return npc.ai[3]; }

    // The reset count serves both ends of a trick: a leap starts as not yet airborne, and after
    // None the wait for the next trick starts over.
    void Begin(Trick next) const {
        npc.ai[2] = static_cast<float>(next);
        ticks() = 0;
        npc.netUpdate = true;
    }
};

void Fall(NPC& npc) {
    npc.velocity.Y = Min(npc.velocity.Y + 0.3f, 10);
}

// Direction mirrors the tilt for the side it faces. Facing right at a vertical speed of -5 gives
// -1.5, which the clamp holds at about -1.26.
void SurfaceNoseFirst(NPC& npc) {
    npc.velocity.Y -= 0.4f;
    npc.rotation = Clamp(npc.velocity.Y * npc.direction * 0.3f, MathHelper::Pi * -0.4f, MathHelper::Pi * 0.4f);
}

/// A guest waits for the host's choice.
void ConsiderTrick(Dolphin dolphin) {
    const NPC& npc = dolphin.npc;
    // The bound is rolled anew each time, so no trick comes before tick 300, where the chance is 1
    // in 900, and by tick 1199 one is certain. The count runs on a guest too.
    if (++dolphin.ticks() < Main::rand().Next(300, 1200) || !Main::LogicHost()) {
        return;
    }
    const Vector2 above = npc.position - Vector2(0, 128);
    const bool hasRoom = Collision::CanHitLine(npc.position, npc.width, npc.height, above, npc.width, npc.height);
    const bool leaps = RandomBetween(1, 2) == 1 && hasRoom;
    if (!leaps) {
        dolphin.npc.TargetClosest();
    }
    dolphin.Begin(leaps ? Dolphin::Trick::Leap : Dolphin::Trick::Skim);
}

void Leap(Dolphin dolphin) {
    NPC& npc = dolphin.npc;
    if (!npc.wet) {
        npc.rotation += npc.direction * 0.2f;
        // Marks that it has been in the air, so that the next wet tick ends the leap. Without the
        // mark it could not tell leaving the water from coming back.
        dolphin.ticks() = 1;
        Fall(npc);
        return;
    }
    SurfaceNoseFirst(npc);
    if (dolphin.ticks() == 1) {
        dolphin.Begin(Dolphin::Trick::None);
    }
}

void Skim(Dolphin dolphin) {
    NPC& npc = dolphin.npc;
    if (!npc.wet) {
        dolphin.Begin(Dolphin::Trick::None);
        Fall(npc);
        return;
    }
    SurfaceNoseFirst(npc);
    float surface = 0;
    if (!Collision::GetWaterLine(npc.Top().ToTileCoordinates(), surface)) {
        return;
    }
    // This replaces the lift from SurfaceNoseFirst and draws its top edge to the water line: 3 too
    // low gives -2, 0.2 too high gives 0.2.
    npc.velocity = {npc.velocity.X * 0.95f, Clamp(surface - npc.position.Y, -2, 0.5f)};
    npc.rotation = npc.direction * MathHelper::Pi * -0.2f;
    npc.netUpdate |= dolphin.ticks() == 0;
    if (++dolphin.ticks() >= kSkimTicks) {
        npc.velocity.Y = 4;
        dolphin.Begin(Dolphin::Trick::None);
    } else if (dolphin.ticks() == 60 && OneIn(2)) {
        SoundEngine::PlaySound(SoundID::Dolphin, npc.position);
    }
}

/// Tells whether the dolphin is busy with a trick this tick.
bool PerformTrick(Dolphin dolphin) {
    if (dolphin.trick() == Dolphin::Trick::None) {
        ConsiderTrick(dolphin);
    }
    const Dolphin::Trick trick = dolphin.trick();
    if (trick == Dolphin::Trick::None) {
        return false;
    }
    if (dolphin.npc.collideX || dolphin.npc.collideY) {
        dolphin.Begin(Dolphin::Trick::None);
    } else if (trick == Dolphin::Trick::Leap) {
        Leap(dolphin);
    } else {
        Skim(dolphin);
    }
    return true;
}

void Flop(Swimmer fish) {
    NPC& npc = fish.npc;
    if (IsOnGround(npc)) {
        if (npc.type == NPCID::Shark) {
            Brake(npc.velocity.X, 0.94f, 0.2f);
        } else if (Main::LogicHost()) {
            // Only the host rolls the hop, 2.1 to 5 upwards and at most 2 sideways, before Fall
            // takes off 0.3.
            npc.velocity.Y = Main::rand().Next(-50, -20) * 0.1f;
            npc.velocity.X = Main::rand().Next(-20, 20) * 0.1f;
            npc.netUpdate = true;
        }
    }
    Fall(npc);
    fish.bob() = kSinking;
}

// The four kinds named here never hunt and keep the target they had. For the others a target is
// picked even when the answer is no, and an arapaima cruises by it.
bool FindPrey(NPC& npc) {
    if (IsAnyOf(npc.type, {NPCID::Goldfish, NPCID::GoldGoldfish, NPCID::Pupfish, NPCID::Dolphin})) {
        return false;
    }
    npc.TargetClosest(false);
    const Player& target = npc.TargetPlayer();
    return target.wet && !target.dead && SeesTarget(npc);
}

void TurnAtWalls(Swimmer fish) {
    NPC& npc = fish.npc;
    if (npc.collideX) {
        npc.velocity.X = -npc.velocity.X;
        npc.direction = -npc.direction;
        npc.netUpdate = true;
    }
    if (npc.collideY) {
        npc.netUpdate = true;
        // The bob values equal the signs of vertical speed, so side can be stored as one. At a
        // speed of 0 there is nothing to turn.
        if (const int side = -SignOf(npc.velocity.Y); side != 0) {
            npc.velocity.Y = Abs(npc.velocity.Y) * side;
            npc.directionY = side;
            fish.bob() = ToFloat(side);
        }
    }
}

void GlowWithLure(const NPC& npc) {
    const Vector2 lure = npc.Center() + Vector2((npc.width + 8) * npc.direction, 2 - npc.height / 2);
    Lighting::AddLight(lure, 0.07f, 0.04f, 0.025f);
}

// Both limits are positive speeds, and passing one flips the bob. With a step of 0.01 and limits
// of 0.3, a swing from one to the other takes about 60 ticks. A bob of 0 sinks.
void Bob(Swimmer fish, float step, float highest, float lowest) {
    float& speed = fish.npc.velocity.Y;
    if (fish.bob() == kRising) {
        speed -= step;
        if (speed < -highest) {
            fish.bob() = kSinking;
        }
    } else {
        speed += step;
        if (speed > lowest) {
            fish.bob() = kRising;
        }
    }
}

void Cruise(Swimmer fish) {
    NPC& npc = fish.npc;
    TurnAtWalls(fish);
    // An arapaima lurks at the depth of its target, even unseen.
    const bool isArapaima = npc.type == NPCID::Arapaima;
    const float topSpeed = isArapaima ? 2 : npc.type == NPCID::Dolphin ? 3 : 1;
    npc.velocity.X += npc.direction * (isArapaima ? 0.2f : 0.1f);
    // Drag sets in here, but it is no cap. Above a mark of 1, the push of 0.1 and the drag balance
    // only at 1.9, while a dolphin stays around 3.
    if (Abs(npc.velocity.X) > topSpeed) {
        npc.velocity.X *= 0.95f;
    }
    if (isArapaima) {
        npc.directionY = npc.TargetPlayer().position.Y > npc.position.Y ? 1 : -1;
        // The wider limit lies on the target's side: with the target below, it sinks at about 1
        // but rises at about 0.2.
        Bob(fish, 0.02f, npc.directionY > 0 ? 0.2f : 1, npc.directionY > 0 ? 1 : 0.2f);
    } else {
        Bob(fish, 0.01f, 0.3f, 0.3f);
    }

    const Point here = CenterTile(npc);
    const bool isDeep = Main::tile(here.X, here.Y - 1).liquid() > 128;
    if (isDeep && (Main::tile(here.X, here.Y + 1).active() || Main::tile(here.X, here.Y + 2).active())) {
        fish.bob() = kRising;
    }
    if (!isArapaima && Abs(npc.velocity.Y) > 0.4f) {
        npc.velocity.Y *= 0.95f;
    }
}

void Chase(NPC& npc, Vector2 step, Vector2 topSpeed) {
    npc.velocity += step * Vector2(npc.direction, npc.directionY);
    npc.velocity = Vector2::Clamp(npc.velocity, -topSpeed, topSpeed);
}

void ChaseAsArapaima(NPC& npc) {
    if (npc.velocity.X * npc.direction < 0) {
        npc.velocity.X *= 0.95f;
    }
    npc.velocity += Vector2(npc.direction * 0.25f, npc.directionY * 0.2f);
    // Beyond its limits it drops back to a little less.
    if (Abs(npc.velocity.X) > 8) {
        npc.velocity.X = 7 * SignOf(npc.velocity.X);
    }
    if (Abs(npc.velocity.Y) > 5) {
        npc.velocity.Y = 4 * SignOf(npc.velocity.Y);
    }
}

void Hunt(NPC& npc) {
    npc.TargetClosest();
    if (npc.type == NPCID::Arapaima) {
        ChaseAsArapaima(npc);
    } else if (IsAnyOf(npc.type, {NPCID::Shark, NPCID::AnglerFish})) {
        Chase(npc, {0.15f, 0.15f}, {5, 3});
    } else {
        Chase(npc, {0.1f, 0.1f}, {3, 2});
    }
}

} // namespace

void AI_016_Fish(NPC& npc) {
    const Swimmer fish{npc};
    if (npc.direction == 0) {
        npc.TargetClosest();
    }
    // This comes before the test for water because a leap passes through both water and air. The
    // early return keeps the tilt at the end from overwriting the trick's.
    if (npc.type == NPCID::Dolphin && PerformTrick({npc})) {
        return;
    }

    if (!npc.wet) {
        Flop(fish);
    } else {
        const bool hasPrey = FindPrey(npc);
        SlideAlongSlope(npc);
        if (npc.type == NPCID::AnglerFish) {
            GlowWithLure(npc);
        }
        if (hasPrey) {
            Hunt(npc);
        } else {
            Cruise(fish);
        }
    }
    npc.rotation = Clamp(npc.velocity.Y * npc.direction * 0.1f, -0.2f, 0.2f);
}

} // namespace sod
