#include "game/npc/ai/siege/Besiegers.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "game/audio/KeptLoop.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/GorePool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePlotting.h"

namespace sod {

Dust& PortalFlame(const NPC& npc, float force) {
    Dust& flame = BodyDust(npc, DustID::Shadowflame, {npc.velocity.X, 0}, 100, {}, 0.55f);
    flame.fadeIn = 0.7f;
    flame.velocity = flame.velocity * (npc.Size().Length() * 0.025f * force) + npc.velocity;
    return flame;
}

void Arrive(NPC& npc, float& ticks, int odds) {
    if (ticks >= kArrivalTicks) {
        return;
    }
    if (ticks == 0) {
        npc.alpha = 255;
    } else if (ticks == kArrivalTicks / 2) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_VaduviduPortalSpawnEnemy, npc.Center());
    }
    ++ticks;
    npc.alpha = Max(npc.alpha - 5, 0);
    for (int flame = ToInt(ticks) / 10; flame > 0; --flame) {
        if (OneIn(odds)) {
            PortalFlame(npc, 0.1f);
        }
    }
}

void GlowPurple(const NPC& npc) {
    DelegateMethods::v3_1 = Vector3(0.3f, 0.05f, 0.45f) * 1.5f;
    Utils::PlotTileLine(npc.Top(), npc.Bottom(), ToFloat(npc.width), DelegateMethods::CastLightOpen);
}

void CarriedSound::Start(const LegacySoundStyle& style) const {
    slot = SoundEngine::PlayTrackedSound(style, npc.Center()).ToFloat();
}

bool CarriedSound::Follow() const {
    if (ActiveSound* sound = SoundEngine::GetActiveSound(SlotId::FromFloat(slot))) {
        sound->Position = npc.Center();
        return true;
    }
    Forget();
    return false;
}

void CarriedSound::Keep(const LegacySoundStyle& style) const {
    SlotId id = SlotId::FromFloat(slot);
    KeepLoop(id, style, npc.Center());
    slot = id.ToFloat();
}

void CarriedSound::Stop() const {
    if (ActiveSound* sound = SoundEngine::GetActiveSound(SlotId::FromFloat(slot))) {
        sound->Stop();
    }
    Forget();
}

void BurstPowder(const NPC& npc, bool floats) {
    const auto throwDust = [&](int type, int alpha, float scale, float haste, float reach = 0.5f) -> Dust& {
        Dust& dust = Dust::NewDustDirect(npc.position, npc.width, npc.height, type, 0, 0, alpha, {}, scale);
        dust.position = npc.Center() + Main::rand().NextVector2Circular(npc.width * reach, npc.width * reach);
        dust.velocity *= haste;
        dust.noGravity = floats;
        return dust;
    };
    for (int puff = 0; puff < 4; ++puff) {
        throwDust(DustID::Smoke, 100, 1.5f, 1).noGravity = false;
    }
    for (int flame = 0; flame < 20; ++flame) {
        throwDust(DustID::Torch, 200, 3.7f, 3);
        Dust& glow = throwDust(DustID::Torch, 100, 1.5f, 2, 0.25f);
        glow.noGravity = true;
        glow.fadeIn = 2.5f;
    }
    for (int flame = 0; flame < 6; ++flame) {
        throwDust(DustID::Torch, 0, 2.7f, 3);
    }
    for (int puff = 0; puff < 12; ++puff) {
        throwDust(DustID::Smoke, 0, 1.5f, 3);
    }
    for (int cloud = 0; cloud < 5; ++cloud) {
        Gore& smoke = Gore::NewGoreDirect(npc.Center() + Main::rand().NextVector2Circular(npc.width / 2, npc.width / 2),
                                          {}, RandomBetween(GoreID::Smoke1, GoreID::Smoke3));
        smoke.velocity = smoke.velocity * 0.3f + RandomOffset(10) * 0.05f;
    }
}

} // namespace sod
