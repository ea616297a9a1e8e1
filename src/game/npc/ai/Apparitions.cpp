// Ghostly flyers that swoop through everything: past their target, around, and back.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"

namespace sod {
namespace {

constexpr float kFadeInTicks = 120;

struct Kind {
    float passAcceleration;
    float passSpeed;
    /// How far from its target's height it still aims finely, and how quickly it then does.
    float heightBand;
    float heightInertia;
    float overshoot;
    float turnAcceleration;
    Vector2 returnAcceleration;
    float topSpeed;
    float damping;
};

constexpr Kind kShadowflame{0.3f, 7, 4, 4, 660, 0.4f, {0.4f, 0.2f}, 5, 0.95f};
constexpr Kind kSquidhead{0.7f, 14, 6, 3, 500, 0.3f, {0.6f, 0.3f}, 7, 0.9f};

struct Swooper {
    enum class Phase { Aiming, Passing, Turning, Returning };

    NPC& npc;
    const Kind& kind;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    /// The way it is going, sideways or, in a turn, up and down.
    float side() const { return npc.ai[1]; }
    float& age() const { return npc.localAI[0]; }

    void Enter(Phase next, int side) const {
        npc.ai[0] = static_cast<float>(next);
        npc.ai[1] = ToFloat(side);
    }
};

void SpreadOut(NPC& npc) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        NPC& other = Main::npc[slot];
        if (slot == npc.whoAmI || !other.active || other.type != npc.type || npc.Distance(other.Center()) >= 50) {
            continue;
        }
        const Vector2 way = other.Center() - npc.Center();
        const Vector2 push = way.SafeNormalize(Vector2(slot > npc.whoAmI ? 1 : -1, 0)) * 0.4f;
        npc.velocity -= push;
        other.velocity += push;
    }
}

void GlowGolden(const NPC& npc) {
    Dust& mote = Dust::NewDustDirect(npc.position + npc.netOffset - Vector2(10, 10), npc.width + 20, npc.height + 20,
                                     DustID::GoldFlame, 0, 0, 100, {}, 2);
    mote.noGravity = mote.noLight = true;
}

void GatherFlames(const NPC& npc) {
    const Vector2 heart = npc.Center() + npc.netOffset - Vector2(0, 18);
    for (int i = 0; i < 20; ++i) {
        const Vector2 offset = WithLength(RandomOffset(100), Main::rand().Next(100) * 0.1f);
        Dust& flame = Dust::NewDustDirect(heart + offset, 1, 1, DustID::Shadowflame);
        flame.velocity = WithLength(offset, Main::rand().Next(50, 90) * -0.06f);
        flame.alpha = 100;
        if (OneIn(2)) {
            flame.noGravity = true;
            flame.scale += 0.3f;
        }
    }
}

void TrailFlames(Swooper swooper) {
    const NPC& npc = swooper.npc;
    for (int tries = ToInt(std::ceil((1 - Max(swooper.age(), 0) / kFadeInTicks) * 20)); tries > 0; --tries) {
        if (OneIn(5)) {
            Dust& flame = BodyDust(npc, DustID::Shadowflame, {}, 100);
            flame.velocity = flame.velocity * 0.3f + npc.velocity * 0.75f;
            flame.noGravity = true;
        }
    }
}

void Appear(Swooper swooper) {
    NPC& npc = swooper.npc;
    const bool isSquidhead = npc.type == NPCID::AncientCultistSquidhead;
    if (swooper.age() == 0) {
        SoundEngine::PlaySound(SoundID::Item8, npc.Center());
        npc.TargetClosest();
        npc.velocity.X += npc.direction > 0 ? 2 : -2;
        if (!isSquidhead) {
            GatherFlames(npc);
        }
    }
    ++swooper.age();
    if (isSquidhead) {
        GlowGolden(npc);
        GlowGolden(npc);
    } else {
        TrailFlames(swooper);
    }
}

void Pass(Swooper swooper) {
    NPC& npc = swooper.npc;
    const Kind& kind = swooper.kind;
    npc.TargetClosest();
    const Vector2 way = ToTarget(npc);
    npc.velocity.X = Clamp(npc.velocity.X + kind.passAcceleration * swooper.side(), -kind.passSpeed, kind.passSpeed);
    const float inertia = Abs(way.Y) <= kind.heightBand ? kind.heightInertia : 15;
    const float climb = Clamp(way.Y, -kind.heightBand, kind.heightBand);
    npc.velocity.Y = (climb + (inertia - 1) * npc.velocity.Y) / inertia;
    if (way.X * swooper.side() < -kind.overshoot) {
        swooper.Enter(Swooper::Phase::Turning, way.Y >= 20 ? 1 : -1);
    }
}

void Damp(Swooper swooper) {
    if (swooper.npc.velocity.Length() > swooper.kind.topSpeed) {
        swooper.npc.velocity *= swooper.kind.damping;
    }
}

void Turn(Swooper swooper) {
    NPC& npc = swooper.npc;
    npc.velocity.Y += swooper.kind.turnAcceleration * swooper.side();
    Damp(swooper);
    if (Abs(npc.velocity.X) < 1) {
        npc.TargetClosest();
        swooper.Enter(Swooper::Phase::Returning, npc.direction);
    }
}

void Return(Swooper swooper) {
    NPC& npc = swooper.npc;
    const int sideY = ToTarget(npc).Y >= 0 ? 1 : -1;
    npc.velocity += swooper.kind.returnAcceleration * Vector2(swooper.side(), ToFloat(sideY));
    Damp(swooper);
    if (Abs(npc.velocity.Y) < 1) {
        npc.TargetClosest();
        swooper.Enter(Swooper::Phase::Aiming, npc.direction);
    }
}

} // namespace

void AI_086_Apparitions(NPC& npc) {
    const bool isSquidhead = npc.type == NPCID::AncientCultistSquidhead;
    const Swooper swooper{npc, isSquidhead ? kSquidhead : kShadowflame};
    npc.alpha = Max(npc.alpha - 30, 0);
    npc.knockBackResist = 0;
    npc.noGravity = npc.noTileCollide = true;
    SpreadOut(npc);
    if (swooper.age() < kFadeInTicks) {
        Appear(swooper);
    }
    switch (swooper.phase()) {
    case Swooper::Phase::Aiming:
        npc.TargetClosest();
        swooper.Enter(Swooper::Phase::Passing, npc.direction);
        break;
    case Swooper::Phase::Passing:
        Pass(swooper);
        break;
    case Swooper::Phase::Turning:
        Turn(swooper);
        break;
    case Swooper::Phase::Returning:
        Return(swooper);
        break;
    }
    if (isSquidhead) {
        GlowGolden(npc);
    }
}

} // namespace sod
