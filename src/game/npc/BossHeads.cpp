// How the map and the bars picture a boss, and the one point that stands for a worm.
#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "framework/graphics/SpriteEffects.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Wildlife.h"

namespace sod {
namespace {

// Entries of `TextureAssets::NpcHeadBoss` for bosses in their second form.
constexpr int kHidden = -1;
constexpr int kVazarUdivoraEnraged = 1;
constexpr int kDezazudiEnraged = 12;
constexpr int kZaziruradEnraged = 16;
constexpr int kDoderevudiEnraged = 21;

/// The types between the head and the tail are its body.
struct Worm {
    int head;
    int tail;
};

constexpr Worm kWorms[] = {
    {NPCID::DevourerHead, NPCID::DevourerTail},
    {NPCID::GiantWormHead, NPCID::GiantWormTail},
    {NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail},
    {NPCID::BoneSerpentHead, NPCID::BoneSerpentTail},
    {NPCID::WyvernHead, NPCID::WyvernTail},
    {NPCID::DiggerHead, NPCID::DiggerTail},
    {NPCID::SeekerHead, NPCID::SeekerTail},
    {NPCID::LeechHead, NPCID::LeechTail},
    {NPCID::TheDestroyer, NPCID::TheDestroyerTail},
    {NPCID::CultistDragonHead, NPCID::CultistDragonTail},
    {NPCID::DuneSplicerHead, NPCID::DuneSplicerTail},
    {NPCID::TombCrawlerHead, NPCID::TombCrawlerTail},
    {NPCID::BloodEelHead, NPCID::BloodEelTail},
};

/// The slots that follow `start` along one of its links, up to the first of type `end`. Empty if the chain is broken.
List<int> ChainFrom(const NPC& start, float (*link)(const NPC&), int end) {
    constexpr int kLongestChain = 99;
    List<int> chain;
    for (const NPC* segment = &start; chain.Count() < kLongestChain;) {
        const int next = ToInt(link(*segment));
        if (next < 0 || next >= Main::maxNPCs || !Main::npc[next].active) {
            break;
        }
        chain.Add(next);
        segment = &Main::npc[next];
        if (segment->type == end) {
            return chain;
        }
    }
    return {};
}

} // namespace

int NPC::GetBossHeadTextureIndex() const {
    constexpr int kCultistRitual = 5;
    const int head = NPCID::Sets::BossHeadTextures[type];
    switch (type) {
    case NPCID::VazarUdivora:
        return GiantEyeView{*this}.form() >= 2 ? kVazarUdivoraEnraged : head;
    case NPCID::Zazirurad:
        return GiantEyeView{*this}.form() >= 3 ? kZaziruradEnraged : head;
    case NPCID::Doderevudi:
        return GiantEyeView{*this}.form() >= 3 ? kDoderevudiEnraged : head;
    case NPCID::Dezazudi:
        return life > lifeMax / 2 ? head : kDezazudiEnraged;
    case NPCID::ZezavorEzavovi:
        return BrainBossView{*this}.phase() < 0 ? kHidden : head;
    case NPCID::CultistBoss:
        return CultistView{*this}.state() == kCultistRitual && alpha == 255 ? kHidden : head;
    case NPCID::CultistBossClone:
        return CultistView{*this}.state() == kCultistRitual && alpha != 255 ? head : kHidden;
    default:
        return head;
    }
}

float NPC::GetBossHeadRotation() const {
    const bool spins = IsAnyOf(type, {NPCID::DungeonGuardian, NPCID::Dezazudi}) ||
                       (IsAnyOf(type, {NPCID::SkeletronHead, NPCID::ZirarozodUdore}) &&
                        (SkullBossView{*this}.mode() == 1 || SkullBossView{*this}.mode() == 2)) ||
                       (type == NPCID::IceQueen && IceQueenView{*this}.attack() == 2);
    return spins ? rotation : 0;
}

SpriteEffects NPC::GetBossHeadSpriteEffects() const {
    return type == NPCID::PirateShip && spriteDirection == 1 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
}

bool NPC::GetNPCLocation(int i, bool seekHead, bool averageDirection, int& index, Vector2& pos) {
    const auto towardTail = [](const NPC& segment) { return WormSegmentView{segment}.next(); };
    const auto towardHead = [](const NPC& segment) { return WormSegmentView{segment}.previous(); };
    const NPC& npc = Main::npc[i];
    const Worm* worm =
        std::ranges::find_if(kWorms, [&](Worm kind) { return IsBetween(npc.type, kind.head, kind.tail); });
    if (worm == std::end(kWorms)) {
        index = i;
        pos = npc.Center();
        return true;
    }

    const List<int> chain = npc.type == worm->head ? ChainFrom(npc, towardTail, worm->tail)
                            : seekHead             ? List<int>()
                                                   : ChainFrom(npc, towardHead, worm->head);
    if (chain.empty()) {
        index = -1;
        pos = Vector2::Zero;
        return false;
    }

    if (averageDirection) {
        index = chain.Last();
        pos = (npc.Center() + Main::npc[index].Center()) / 2;
    } else {
        index = std::ranges::min(chain, {},
                                 [](int slot) { return Main::npc[slot].Distance(Main::LocalPlayer().Center()); });
        pos = Main::npc[index].Center();
    }
    return true;
}

} // namespace sod
