#include "game/particles/MagicLight.h"

#include "content/ids/Limits.h"
#include "framework/services/NetMode.h"
#include "game/particles/EffectRecipes.h"

namespace sod {
namespace {

/// The newest beams, which may still grow. Their pool keeps them for good, so that none of these is ever stale.
Array<BeamParticle*, 16> newest;
int next = 0;

BeamParticle* FindEndingAt(Vector2 place, float reach) {
    for (BeamParticle* beam : newest) {
        if (beam != nullptr && beam->IsGrowing() && beam->End.DistanceSQ(place) <= reach * reach) {
            return beam;
        }
    }
    return nullptr;
}

} // namespace

void ShowBeam(Vector2 from, Vector2 to, const GlowColors& colors) {
    if (!Main::LogicClient() || from == to) {
        return;
    }
    const Vector2 step = to - from;
    BeamParticle* before = FindEndingAt(from, step.Length() * 1.5f + 1);
    if (before != nullptr) {
        constexpr float kStraight = 0.9999f;
        const Vector2 way = (before->End - before->LocalPosition).SafeNormalize(Vector2::Zero);
        if (Vector2::Dot(way, step.SafeNormalize(Vector2::Zero)) > kStraight) {
            before->GrowTo(to);
            return;
        }
        before->HasEnd = false;
    }
    auto& beam = ParticleOrchestrator::Show<BeamParticle>(Main::ParticleSystem_World_BehindPlayers);
    beam.LocalPosition = before != nullptr ? before->End : from;
    beam.HasBeginning = before == nullptr;
    beam.Colors = colors;
    beam.GrowTo(to);
    newest[next] = &beam;
    next = (next + 1) % newest.Length();
}

void ShowTail(int shot, Vector2 from, Vector2 to, float width, const GlowColors& colors) {
    if (!Main::LogicClient() || from == to) {
        return;
    }
    // Of each slot the newest part, which the pool keeps for good.
    static Array<BeamParticle*, Main::maxProjectiles + 1> tails;
    BeamParticle*& tail = tails[shot];
    const Vector2 step = to - from;
    if (tail != nullptr && tail->IsGrowing() && !tail->HasEnd && tail->End.DistanceSQ(from) < 4) {
        // A stream bends with every step. The fine tail of a bullet that seeks its prey may swing round with it.
        constexpr float kStraight = 0.999998f;
        constexpr float kFine = 6;
        constexpr float kLongest = 90;
        const float length = to.Distance(tail->LocalPosition);
        if (width <= kFine || Vector2::Dot(to - tail->LocalPosition, step) > kStraight * length * step.Length()) {
            tail->GrowTo(to);
            tail->IsTapered = true;
            tail->LocalPosition = to - step * (Min(kLongest, length) / step.Length());
            return;
        }
    }
    tail = &ParticleOrchestrator::Show<BeamParticle>(Main::ParticleSystem_World_BehindPlayers);
    tail->LocalPosition = from;
    tail->GrowTo(to);
    tail->Width = width;
    tail->Colors = colors;
    tail->HasBeginning = tail->HasEnd = false;
}

void ShowBurst(Vector2 position, float radius, const GlowColors& colors) {
    if (!Main::LogicClient()) {
        return;
    }
    auto& burst = ParticleOrchestrator::Show<BurstParticle>(Main::ParticleSystem_World_BehindPlayers);
    burst.LocalPosition = position;
    burst.Radius = radius;
    burst.Colors = colors;
}

} // namespace sod
