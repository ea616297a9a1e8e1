// Bosses, their parts and their minions.
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/NPC.h"
#include "game/npc/ai/Chance.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/KingSlime.h"
#include "game/npc/effects/Hit.h"
#include "game/npc/effects/Wreckage.h"
#include "game/particles/Gore.h"
#include "game/state/NetMode.h"

namespace sod::HitEffects {
namespace {

constexpr Splatter kEyeball = Blood(100, 150);
constexpr Splatter kGiantBones = Spill({DustID::Bone}, 100, 150, kHardPush);
constexpr Burst kTrickle{.count = 5, .push = kWoundPush, .isFixed = true};
constexpr Splatter kWall{{}, {.count = 20, .push = kWoundPush, .isFixed = true}, {50, {2, -1}}};
constexpr Splatter kLeech{{}, kTrickle, {10, kWoundPush}};
constexpr Splatter kHungry{{}, kTrickle, {20, kWoundPush}};
constexpr Remains kHungryJaws = Pieces({132, 133}, kScale);

void FlingEyePieces(const NPC& npc, int ownPiece) {
    for (const int gore : {2, 7, 9, ownPiece}) {
        Gore::NewGore(npc.position, RandomOffset(30) * 0.2f, gore);
    }
}

void BurstEye(const Hit& hit) {
    for (int half = 0; half < 2; ++half) {
        FlingEyePieces(hit.npc, 10);
        SoundEngine::PlaySound(SoundID::Roar, hit.npc.position, 0);
    }
}

void BurstTwin(const Hit& hit) {
    for (int half = 0; half < 2; ++half) {
        FlingEyePieces(hit.npc, hit.npc.type == NPCID::Zazirurad ? 146 : 145);
    }
    WreckMachine(hit);
}

void BurstKing(const Hit& hit) {
    const NPC& npc = hit.npc;
    DropCrown(npc);
    for (int left = Main::LogicHost() ? RandomBetween(4, 7) : 0; left > 0; --left) {
        ShedSlime(npc, npc.GetSpawnSource_NPCHurt(), NPCID::BlueSlime, npc.whoAmI + 1);
    }
}

void BurstWall(const Hit& hit) {
    const bool isMouth = hit.npc.type == NPCID::WallofFlesh;
    const int ownPiece = isMouth ? 138 : 139;
    const Vector2 half = hit.npc.Center() - hit.npc.position;
    hit.Scatter({{{137}, {ownPiece, {0, half.Y}}, {ownPiece, {half.X, 0}}, {137, half}}, kScale});
    if (isMouth) {
        SprayWallOfFlesh(hit.npc);
    }
}

/// On the logic host a tethered mouth tears loose instead of dying.
void TearLoose(const Hit& hit) {
    if (Main::LogicHost()) {
        hit.Release(NPCID::TheHungryII, hit.npc.Bottom());
        hit.Splash(kLeech);
    } else {
        hit.Splash(kHungry);
        hit.Scatter(kHungryJaws);
    }
}

void WreckSegment(const Hit& hit) {
    if (OneIn(2)) {
        WreckMachine(hit);
    }
}

void EjectProbe(const Hit& hit) {
    NPC& npc = hit.npc;
    float& hasLostProbe = npc.ai[2];
    if (!Main::LogicHost() || hasLostProbe != 0 || !OneIn(NPC::IsMechQueenUp() ? 50 : 25)) {
        return;
    }
    hasLostProbe = 1;
    if (const NPC* probe = hit.Release(NPCID::Probe, npc.Bottom())) {
        SendToClients(*probe);
    }
    npc.netUpdate = true;
}

constexpr Row kRows[] = {
    {{NPCID::VazarUdivora}, kEyeball, {}, BurstEye},
    {{NPCID::SkeletronHead}, kGiantBones, Pieces({54, 55})},
    {{NPCID::SkeletronHand}, kGiantBones, Pieces({56, 57, 57, 57})},
    {{NPCID::KingSlime},
     Spill({.type = DustID::TintableDust, .alpha = 175, .color = {0, 80, 255, 100}}, 300, 200),
     {},
     BurstKing},

    {{NPCID::WallofFlesh, NPCID::WallofFleshEye}, kWall, {}, BurstWall},
    {{NPCID::TheHungry}, {{}, kTrickle}, {}, TearLoose},
    {{NPCID::TheHungryII}, kHungry, kHungryJaws},
    {{NPCID::LeechHead}, kLeech, Pieces({134}, kScale)},
    {{NPCID::LeechBody}, kLeech, Pieces({135}, kScale)},
    {{NPCID::LeechTail}, kLeech, Pieces({136}, kScale)},

    {{NPCID::Zazirurad, NPCID::Doderevudi}, kEyeball, {}, BurstTwin},
    {{NPCID::ZirarozodUdore}, {}, Pieces({149, 150}), WreckMachine},
    {{NPCID::PrimeCannon, NPCID::PrimeSaw, NPCID::PrimeVice, NPCID::PrimeLaser}, {}, Pieces({147, 148}), WreckMachine},
    {{NPCID::TheDestroyer, NPCID::TheDestroyerTail}, {}, Pieces({156}), WreckSegment},
    {{NPCID::TheDestroyerBody}, {}, Pieces({156}), WreckSegment, EjectProbe},
    {{NPCID::Probe}, {}, {}, WreckMachine},
};

} // namespace

std::span<const Row> BossRows() {
    return kRows;
}

} // namespace sod::HitEffects
