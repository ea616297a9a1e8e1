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
        if (beam != nullptr && beam->IsGrowing() && beam->End().DistanceSQ(place) <= reach * reach) {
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
    if (BeamParticle* before = FindEndingAt(from, from.Distance(to) * 1.5f + 1)) {
        before->GrowTo(to);
        return;
    }
    auto& beam = ParticleOrchestrator::Show<BeamParticle>(Main::ParticleSystem_World_BehindPlayers);
    beam.StartAt(from);
    beam.GrowTo(to);
    beam.Colors = colors;
    newest[next] = &beam;
    next = (next + 1) % newest.Length();
}

void ShowTail(int shot, Vector2 from, Vector2 to, float width, const GlowColors& colors) {
    if (!Main::LogicClient() || from == to) {
        return;
    }
    // The newest of each slot, which the pool keeps for good. A shot that bounced comes from a little beside its way.
    static Array<BeamParticle*, Main::maxProjectiles + 1> tails;
    BeamParticle*& tail = tails[shot];
    if (tail == nullptr || !tail->IsGrowing() || tail->TailLength == 0 ||
        tail->End().Distance(from) > from.Distance(to) * 2 + 1) {
        tail = &ParticleOrchestrator::Show<BeamParticle>(Main::ParticleSystem_World_BehindPlayers);
        tail->StartAt(from);
        tail->TailLength = 36 + width * 2;
        tail->Colors = colors;
    }
    // Fine tails are many. Instead of bending, they swing round with their shots.
    constexpr float kFine = 6;
    if (width <= kFine) {
        const Vector2 step = to - from;
        const float length = Min(tail->SeenLength() + step.Length(), tail->TailLength);
        tail->StartAt(to - step * (length / step.Length()));
    }
    tail->GrowTo(to);
    tail->Width = width;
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
