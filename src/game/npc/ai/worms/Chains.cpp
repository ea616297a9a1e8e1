// Growing a worm's segments, and what becomes of them when a neighbour is gone.
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/worms/Species.h"
#include "game/state/WorldModes.h"

namespace sod::Worms {
namespace {

// Builds worms as chains of NPCs that refer to each other by slot, and decides what happens when a
// link breaks. KeepChain first grows whatever is missing, either one segment at a time through
// GrowNext or the whole chain from the head through GrowWhole. It then checks the neighbours. An
// ordinary segment without one dies, while a splitting worm goes through KeepSplittingChain, where
// a cut body turns into a new head or tail. A result of false means that the segment has died.
constexpr int kWyvernParts[] = {
    NPCID::WyvernBody, NPCID::WyvernLegs,  NPCID::WyvernBody,  NPCID::WyvernBody, NPCID::WyvernBody,
    NPCID::WyvernBody, NPCID::WyvernBody,  NPCID::WyvernBody,  NPCID::WyvernLegs, NPCID::WyvernBody,
    NPCID::WyvernBody, NPCID::WyvernBody2, NPCID::WyvernBody3, NPCID::WyvernTail,
};

/// A chain that grows a segment at a time, and how many bodies it gets.
struct Growth {
    int type;
    int fewest;
    int most;
};

// The last row is there so that GrowsBySegments finds the species; its zeros are not used, as
// BodiesOf gets that count elsewhere.
constexpr Growth kGrowths[] = {
    {NPCID::GiantWormHead, 4, 6},     {NPCID::BoneSerpentHead, 14, 22}, {NPCID::DiggerHead, 6, 11},
    {NPCID::SeekerHead, 20, 25},      {NPCID::LeechHead, 3, 5},         {NPCID::DevourerHead, 8, 12},
    {NPCID::EaterofWorldsHead, 0, 0},
};

// Looks up the head of the species, so bodies give the same answer as their head.
bool GrowsBySegments(const NPC& npc) {
    return FindRow(kGrowths, SpeciesOf(npc.type).head) != nullptr;
}

int BodiesOf(const NPC& head) {
    // Every kind draws the devourer's number first, whether it keeps it or not.
    const int first = RandomBetween(8, 12);
    // The row must exist, which holds because GrowNext runs only for species that GrowsBySegments
    // has found.
    const Growth& growth = *FindRow(kGrowths, head.type);
    switch (head.type) {
    case NPCID::DevourerHead:
        return Main::remixWorld ? first * 2 : first;
    case NPCID::EaterofWorldsHead:
        return NPC::GetEaterOfWorldsSegmentsCount();
    case NPCID::BoneSerpentHead: {
        // The bonus needs getGoodWorld; remixWorld alone adds nothing. With both, 14 to 22 becomes
        // 21 to 29.
        const int bonus = !Main::getGoodWorld ? 0 : Main::remixWorld ? 7 : 3;
        return RandomBetween(growth.fewest, growth.most) + bonus;
    }
    default:
        return RandomBetween(growth.fewest, growth.most);
    }
}

void GrowNext(Segment maker) {
    NPC& npc = maker.npc;
    const int head = SpeciesOf(npc.type).head;
    const bool isHead = npc.type == head;
    if (isHead) {
        // Segments of an ordinary worm share the head's life through realLife; those of a
        // splitting worm get no such link.
        if (!Splits(npc)) {
            maker.head() = static_cast<float>(npc.whoAmI);
            npc.realLife = npc.whoAmI;
        }
        maker.stillToGrow() = static_cast<float>(BodiesOf(npc));
    }

    // A head drawing 4 grows a body holding 3, followed by bodies holding 2, 1 and 0; the one with
    // 0 grows the tail. That makes four bodies. The types must be numbered head, body, tail in a
    // row.
    const bool growsBody = isHead || maker.stillToGrow() > 0;
    NPC& grown = Grow(npc, growsBody ? head + 1 : head + 2);
    const Segment next{grown};
    maker.next() = static_cast<float>(grown.whoAmI);
    if (!Splits(npc)) {
        next.head() = maker.head();
        grown.realLife = npc.realLife;
    }
    next.previous() = static_cast<float>(npc.whoAmI);
    next.stillToGrow() = maker.stillToGrow() - 1;
    npc.netUpdate = true;
}

/// The parts of a chain that is made whole, from the neck to the tail.
List<int> PartsOf(const NPC& head) {
    // The count includes the tail, so 30 means 29 bodies and a tail.
    const auto uniform = [&](int count) {
        List<int> parts(count, head.type + 1);
        parts.Last() = head.type + 2;
        return parts;
    };
    switch (head.type) {
    case NPCID::WyvernHead:
        return {std::begin(kWyvernParts), std::end(kWyvernParts)};
    case NPCID::CultistDragonHead: {
        List<int> parts(30, NPCID::CultistDragonBody2);
        // Puts legs at 2, 6, 10, 14, 18 and 22, clear of the special parts at the end.
        for (int legs = 2; legs < 24; legs += 4) {
            parts[legs] = NPCID::CultistDragonBody1;
        }
        parts[27] = NPCID::CultistDragonBody3;
        parts[28] = NPCID::CultistDragonBody4;
        parts[29] = NPCID::CultistDragonTail;
        return parts;
    }
    case NPCID::SolarCrawltipedeHead:
        return uniform(30);
    case NPCID::BloodEelHead:
        return uniform(16);
    case NPCID::DuneSplicerHead:
        return uniform(RandomBetween(12, 20));
    case NPCID::TombCrawlerHead:
        return uniform(RandomBetween(6, 9));
    default:
        return {};
    }
}

/// A neighbour counts only while it is a worm too.
bool IsWorm(const NPC& neighbour, const NPC& npc) {
    return neighbour.active && neighbour.aiStyle == npc.aiStyle;
}

void Die(NPC& npc) {
    npc.life = 0;
    npc.HitEffect(0, 10);
    npc.checkDead();
    npc.active = false;
    NPCMessages::ShareVanishing(npc);
}

/// Gives a piece of the splitting worm a new end in place, with its share of health.
void Become(NPC& npc, int type, float& keptLink) {
    // Everything that must outlast the reset is copied first. The link is a reference into this
    // same record, so its value has to be saved too.
    const int slot = npc.whoAmI;
    const float link = keptLink;
    const float health = npc.GetLifePercent();
    const int stolenCoins = npc.extraValue;
    npc.SetDefaultsKeepPlayerInteraction(type);
    npc.extraValue = stolenCoins;
    npc.whoAmI = slot;
    keptLink = link;
    // Whatever still lives goes on living.
    npc.life = Max(ToInt(health * npc.lifeMax), 1);
    npc.TargetClosest();
    npc.netUpdate = true;
    npc.alpha = 0;
}

bool KeepSplittingChain(Segment segment) {
    NPC& npc = segment.npc;
    const NPC& leader = segment.Leader();
    const NPC& follower = segment.Follower();
    const bool isHead = npc.type == NPCID::EaterofWorldsHead;
    const bool isTail = npc.type == NPCID::EaterofWorldsTail;
    // A head has no leader and a tail no follower to lose, so an end dies with its one neighbour
    // and a body only when both are gone.
    if ((isHead || !leader.active) && (isTail || !follower.active)) {
        Die(npc);
        return false;
    }
    if (npc.type == NPCID::EaterofWorldsBody && !IsWorm(leader, npc)) {
        // The new head keeps its link to the rest; with a link of 0, KeepChain would grow another
        // worm from it.
        Become(npc, NPCID::EaterofWorldsHead, segment.next());
    } else if (npc.type == NPCID::EaterofWorldsBody && !IsWorm(follower, npc)) {
        Become(npc, NPCID::EaterofWorldsTail, segment.previous());
    }
    return true;
}

} // namespace

NPC& Grow(const NPC& maker, int type) {
    const Point feet = maker.Bottom().ToPoint();
    const int slot = NPC::NewNPC(maker.GetSpawnSourceForNPCFromNPCAI(), feet.X, feet.Y, type, maker.whoAmI);
    NPC& grown = Main::npc[slot];
    // The spare record does not know its own slot.
    grown.whoAmI = slot;
    grown.CopyInteractions(maker);
    grown.CanBeReplacedByOtherNPCs = maker.CanBeReplacedByOtherNPCs;
    return grown;
}

// Parts are linked both ways in list order, and all share the head's life. An empty list leaves
// the head alone.
void GrowWhole(NPC& head, const List<int>& parts) {
    Segment{head}.head() = static_cast<float>(head.whoAmI);
    head.realLife = head.whoAmI;

    NPC* previous = &head;
    for (const int type : parts) {
        NPC& grown = Grow(head, type);
        const Segment segment{grown};
        segment.head() = static_cast<float>(head.whoAmI);
        grown.realLife = head.whoAmI;
        segment.previous() = static_cast<float>(previous->whoAmI);
        Segment{*previous}.next() = static_cast<float>(grown.whoAmI);
        SendToClients(grown);
        previous = &grown;
    }
}

bool KeepChain(Segment segment) {
    NPC& npc = segment.npc;
    const Species& species = SpeciesOf(npc.type);
    const bool isTail = npc.type == species.tail;
    // A link of 0 means that nothing has been grown yet. A tail is left out, since it has no
    // follower.
    if (segment.next() == 0 && !isTail) {
        if (GrowsBySegments(npc)) {
            GrowNext(segment);
        } else if (npc.type == species.head) {
            GrowWhole(npc, PartsOf(npc));
        }
    }

    if (Splits(npc)) {
        return KeepSplittingChain(segment);
    }
    // One broken link kills the segment, which in turn leaves its other neighbour without a link,
    // so the loss runs through the whole worm.
    const bool hasLeader = npc.type == species.head || IsWorm(segment.Leader(), npc);
    const bool hasFollower = isTail || IsWorm(segment.Follower(), npc);
    if (!hasLeader || !hasFollower) {
        Die(npc);
        return false;
    }
    return true;
}

} // namespace sod::Worms
