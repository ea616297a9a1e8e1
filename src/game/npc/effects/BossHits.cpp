// Bosses, their parts and their minions.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/RemainsID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/NPC.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/KingSlime.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/effects/Hit.h"
#include "game/npc/effects/Wreckage.h"

namespace sod::HitEffects {
namespace {

// BleedPlant replaces the wound half of this for the great plant, whose row takes only the mote
// and the death burst from here. Its empty wound burst has count 0, so Splash adds nothing on top.
constexpr Splatter kSap = Spill({DustID::BulbPetal}, 100, 150);
constexpr Splatter kEyeball = Blood(100, 150);
constexpr Splatter kGiantBones = Spill({DustID::Bone}, 100, 150, kHardPush);
// Being fixed, it gives five motes for a scratch and for a heavy blow alike, where a count such as
// kEyeball's shrinks with the damage.
constexpr Burst kTrickle{.count = 5, .push = kWoundPush, .isFixed = true};
constexpr Splatter kWall{{}, {.count = 20, .push = kWoundPush, .isFixed = true}, {50, {2, -1}}};
constexpr Splatter kLeech{{}, kTrickle, {10, kWoundPush}};
constexpr Splatter kHungry{{}, kTrickle, {20, kWoundPush}};
constexpr Remains kHungryJaws = Pieces({GoreID::TheHungryHead, GoreID::TheHungryBack}, kScale);

// Throws four pieces from the creature's corner, three shared by all callers and one that the
// caller picks. Each gets a random velocity of its own and takes none of the creature's, which is
// why the callers' rows leave their remains empty.
void FlingEyePieces(const NPC& npc, int ownPiece) {
    for (const int gore : {GoreID::DemonEyeBack, GoreID::ServantofVivivurBack, GoreID::VazarUdivoraTail, ownPiece}) {
        Gore::NewGore(npc.position, RandomOffset(30) * 0.2f, gore);
    }
}

// Two passes give eight pieces in all, and the roar is started once in each pass.
void BurstEye(const Hit& hit) {
    for (int half = 0; half < 2; ++half) {
        FlingEyePieces(hit.npc, GoreID::VazarUdivoraScrap2);
        SoundEngine::PlaySound(SoundID::Roar, hit.npc.position, 0);
    }
}

// Both twins share one row, so the type has to be looked at here to pick the tail that belongs to
// the one that died.
void BurstTwin(const Hit& hit) {
    for (int half = 0; half < 2; ++half) {
        FlingEyePieces(hit.npc, hit.npc.type == NPCID::Zazirurad ? GoreID::ZaziruradTail : GoreID::DoderevudiTail);
    }
    WreckMachine(hit);
}

void BurstKing(const Hit& hit) {
    const NPC& npc = hit.npc;
    DropCrown(npc);
    // The count is rolled on the logic host alone and is 0 elsewhere, so the slimes are spawned in
    // one place only. The crown above drops without that test.
    for (int left = Main::LogicHost() ? RandomBetween(4, 7) : 0; left > 0; --left) {
        ShedSlime(npc, npc.GetSpawnSource_NPCHurt(), NPCID::BlueSlime, npc.whoAmI + 1);
    }
}

void BurstWall(const Hit& hit) {
    const bool isMouth = hit.npc.type == NPCID::WallofFlesh;
    const int ownPiece = isMouth ? GoreID::WallofFleshScrap2 : GoreID::WallofFleshEyeScrap;
    // Half the body's size, used to set four pieces at the corners of its upper left quarter. A
    // body of 100 by 200 gives (50, 100), so they start at (0, 0), (0, 100), (50, 0) and (50, 100)
    // from its corner.
    const Vector2 half = hit.npc.Center() - hit.npc.position;
    hit.Scatter({{{GoreID::WallofFleshScrap1},
                  {ownPiece, {0, half.Y}},
                  {ownPiece, {half.X, 0}},
                  {GoreID::WallofFleshScrap1, half}},
                 kScale});
    // The eyes run this same function, so without the test each dying eye would set off the spray
    // as well.
    if (isMouth) {
        ForEachOwnPlayer([&hit](const Player&) { SprayWallOfFlesh(hit.npc); });
    }
}

/// On the logic host a tethered mouth tears loose instead of dying.
void TearLoose(const Hit& hit) {
    // The row's splatter has no death burst, so all the dust of this death is thrown here. Life is
    // still 0 or less after the release, and Splash therefore takes the death bursts: 10 motes on
    // the host, 20 elsewhere. The jaws are left out on the host because the mouth lives on as a
    // new creature.
    if (Main::LogicHost()) {
        hit.Release(NPCID::TheHungryII, hit.npc.Bottom());
        hit.Splash(kLeech);
    } else {
        hit.Splash(kHungry);
        hit.Scatter(kHungryJaws);
    }
}

// The row's own piece falls from every dying segment, and this adds the wreckage for about half of
// them.
void WreckSegment(const Hit& hit) {
    if (OneIn(2)) {
        WreckMachine(hit);
    }
}

void EjectProbe(const Hit& hit) {
    NPC& npc = hit.npc;
    // Held by reference, so that the 1 written below stays with the segment and it gives up no
    // second probe.
    float& hasLostProbe = DestroyerBodyView{npc}.hasLostProbe();
    // The roll comes last, so it is made only on the host and only for a segment that still has
    // its probe. The odds are one in 25 for each wound, or one in 50 while the mech queen is up.
    if (!Main::LogicHost() || hasLostProbe != 0 || !OneIn(NPC::IsMechQueenUp() ? 50 : 25)) {
        return;
    }
    // Set before the spawn is tried, so a segment that finds no free slot has used up its chance
    // too.
    hasLostProbe = 1;
    if (const NPC* probe = hit.Release(NPCID::Probe, npc.Bottom())) {
        SendToClients(*probe);
    }
    // Outside the test for a probe, because the flag has changed even when none could be spawned.
    npc.netUpdate = true;
}

/// Pieces strewn over the whole body.
void Strew(const NPC& npc, std::initializer_list<int> gores) {
    // A gore named twice in the list gives two pieces, each at its own random spot but with the
    // same velocity and scale.
    for (const int gore : gores) {
        const int x = RandomBetween(0, npc.width - 1);
        const int y = RandomBetween(0, npc.height - 1);
        Gore::NewGore(npc.position + Vector2(x, y), npc.velocity, gore, npc.scale);
    }
}

/// The pod of the great plant sheds husks, and its maw sap.
void BleedPlant(const Hit& hit) {
    // Life is already what the blow left. With a lifeMax of 1000, 501 still counts as the pod and
    // 500 as the maw. The pod throws about two thorns to one petal, and the maw throws petals
    // alone.
    const bool isPod = hit.npc.life > hit.npc.lifeMax / 2;
    for (int left = hit.Share(100); left > 0; --left) {
        const int dust = isPod && !OneIn(3) ? DustID::BulbThorn : DustID::BulbPetal;
        hit.Shed({dust}, kWoundPush);
    }
}

void BurstSpore(const Hit& hit) {
    for (int left = hit.npc.life < 0 ? 15 : 0; left > 0; --left) {
        const int dust = OneIn(3) ? DustID::BulbPetal : DustID::BulbThorn;
        hit.Shed({dust}, kWoundPush);
    }
}

void BurstBrain(const Hit& hit) {
    for (const int gore : {GoreID::ZezavorEzavovi1, GoreID::ZezavorEzavovi2, GoreID::ZezavorEzavovi3,
                           GoreID::ZezavorEzavovi4, GoreID::ZezavorEzavovi5, GoreID::ZezavorEzavovi6}) {
        Gore::NewGore(hit.npc.position, RandomOffset(30) * 0.2f, gore);
    }
}

// The columns are types, splatter, remains, death effect and wound effect, and those left out at
// the end stay empty. A list longer than its Few can hold stops the build, since the overrun would
// happen in a constant expression.
constexpr Row kRows[] = {
    {{NPCID::VazarUdivora}, kEyeball, {}, BurstEye},
    {{NPCID::SkeletronHead}, kGiantBones, Pieces({GoreID::SkeletronHeadScrap, GoreID::SkeletronHeadJaw})},
    {{NPCID::SkeletronHand},
     kGiantBones,
     Pieces({GoreID::SkeletronHandFront, GoreID::SkeletronHandScrap, GoreID::SkeletronHandScrap,
             GoreID::SkeletronHandScrap})},
    {{NPCID::KingSlime},
     Spill({.type = DustID::TintableDust, .alpha = 175, .color = {0, 80, 255, 100}}, 300, 200),
     {},
     BurstKing},

    {{NPCID::WallofFlesh, NPCID::WallofFleshEye}, kWall, {}, BurstWall},
    {{NPCID::TheHungry}, {{}, kTrickle}, {}, TearLoose},
    {{NPCID::TheHungryII}, kHungry, kHungryJaws},
    {{NPCID::LeechHead}, kLeech, Pieces({GoreID::LeechHead}, kScale)},
    {{NPCID::LeechBody}, kLeech, Pieces({GoreID::LeechBody}, kScale)},
    {{NPCID::LeechTail}, kLeech, Pieces({GoreID::LeechTail}, kScale)},

    {{NPCID::Zazirurad, NPCID::Doderevudi}, kEyeball, {}, BurstTwin},
    {{NPCID::ZirarozodUdore}, {}, Pieces({GoreID::ZirarozodUdoreScrap, GoreID::ZirarozodUdoreJaw}), WreckMachine},
    {{NPCID::PrimeCannon, NPCID::PrimeSaw, NPCID::PrimeVice, NPCID::PrimeLaser},
     {},
     Pieces({GoreID::PrimeCannonHead, GoreID::PrimeCannonBack}),
     WreckMachine},
    {{NPCID::TheDestroyer, NPCID::TheDestroyerTail}, {}, Pieces({GoreID::TheDestroyerBodyFront}), WreckSegment},
    {{NPCID::TheDestroyerBody}, {}, Pieces({GoreID::TheDestroyerBodyFront}), WreckSegment, EjectProbe},
    {{NPCID::Probe}, {}, {}, WreckMachine},

    {{NPCID::QueenBee},
     Spill({.type = DustID::CorruptGibs, .inherits = kLook}, 100, 50, {1, -2}),
     {{{GoreID::QueenBee1, {0, -35}},
       {GoreID::QueenBee2, {0, -45}},
       {GoreID::QueenBee3},
       {GoreID::QueenBee4, {0, 20}},
       {GoreID::QueenBee5, {0, 10}},
       {GoreID::QueenBee6, {0, -10}}},
      kScale}},
    {{NPCID::Dezazudi},
     {kSap.mote, {}, kSap.death},
     {},
     [](const Hit& hit) {
         // Nine pieces, as the sixth and seventh gores are listed twice.
         Strew(hit.npc, {GoreID::Dezazudi1, GoreID::Dezazudi2, GoreID::Dezazudi3, GoreID::Dezazudi4, GoreID::Dezazudi5,
                         GoreID::Dezazudi6, GoreID::Dezazudi6, GoreID::Dezazudi7, GoreID::Dezazudi7});
     },
     BleedPlant},
    {{NPCID::DezazudisHook},
     kSap,
     {},
     [](const Hit& hit) { Strew(hit.npc, {GoreID::DezazudisHook1, GoreID::DezazudisHook2}); }},
    {{NPCID::DezazudisTentacle},
     kSap,
     {},
     [](const Hit& hit) { Strew(hit.npc, {GoreID::DezazudisTentacle1, GoreID::DezazudisTentacle2}); }},
    {{NPCID::Spore}, {}, {}, BurstSpore},
    {{NPCID::ZezavorEzavovi}, kEyeball, {}, BurstBrain},
    {{NPCID::Creeper}, Blood(50, 20), Pieces({GoreID::Creeper})},
};

} // namespace

// IndexRows keeps pointers to these rows for the whole run, so the table must stay in static
// storage.
std::span<const Row> BossRows() {
    return kRows;
}

} // namespace sod::HitEffects
