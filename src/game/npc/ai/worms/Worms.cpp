// Segmented worms: a head that steers freely in the ground and falls outside it, and the segments it pulls along.
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/worms/Species.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

using namespace Worms;

// Each call runs one tick of one segment, so a worm moves as the sum of separate calls. The links
// in the ai slots, read through Segment, decide the part it plays: a segment with a leader is
// pulled after it, and one without steers as a head. A head picks its prey, takes its pace from
// the species table and then digs or falls. Upkeep of the chain, and the removal of a worm that
// has given up, belong to the logic host alone.
constexpr int kManySegments = 70;
constexpr int kSegments = 65;

bool IsAboveSurface(const Player& player) {
    // Y grows downward, so a smaller Y is higher; the surface is kept in tiles and has to be
    // turned into pixels first.
    return Main::worldSurface * kTileSize > ToDouble(player.position.Y);
}

/// In its own desert underground a tomb crawler follows its prey anywhere.
bool ShunsSurface(const NPC& npc) {
    const Species& species = SpeciesOf(npc.type);
    return npc.type == species.head && species.Is(kShunsSurface) &&
           (npc.type != NPCID::TombCrawlerHead || !npc.TargetPlayer().ZoneUndergroundDesert());
}

void ChooseTarget(NPC& npc) {
    const auto isLost = [&] {
        const Player& target = npc.TargetPlayer();
        return target.dead || (ShunsSurface(npc) && IsAboveSurface(target));
    };
    if (!npc.HasPlayerTarget() || isLost()) {
        npc.TargetClosest();
    }
    // The test is made again because the closest player may be just as dead or out of bounds as
    // the last one.
    if (isLost()) {
        npc.EncourageDespawn(300);
        if (ShunsSurface(npc)) {
            npc.velocity.Y += npc.type == NPCID::TombCrawlerHead ? 0.1f : 0.2f;
        }
    }
}

bool IsInReach(const NPC& npc, const Species& species) {
    if (species.Is(kFlies)) {
        return true;
    }
    if (IsInGround(npc, npc.type != NPCID::LeechHead)) {
        return true;
    }
    // A head far from players counts as if in the ground, so it steers instead of falling. A
    // follower's answer goes unused, but asking still throws up its dust.
    return npc.type == species.head && IsFarFromPlayers(npc);
}

/// A leech is the wilder, the weaker the wall that it came from.
Pace LeechPace(Pace pace) {
    if (Main::wofNPCIndex < 0) {
        return pace;
    }
    const float health = Main::npc[Main::wofNPCIndex].GetLifePercent();
    // Each threshold passed adds one: at 20% life there are two wounds, for +2 speed and +0.2
    // acceleration. The third counts extra, so below 10% it is +4 and +0.3.
    const int wounds = (health < 0.5f) + (health < 0.25f) + (health < 0.1f);
    return {pace.topSpeed + static_cast<float>(wounds == 3 ? 4 : wounds), pace.acceleration + 0.1f * wounds};
}

Pace PaceOf(const NPC& npc) {
    const Pace usual = SpeciesOf(npc.type).pace;
    switch (npc.type) {
    case NPCID::EaterofWorldsHead: {
        const Pace pace = Main::expertMode() ? Pace{12, 0.15f} : usual;
        return Main::getGoodWorld ? Pace{pace.topSpeed + 4, pace.acceleration + 0.05f} : pace;
    }
    case NPCID::BoneSerpentHead:
        return Main::getGoodWorld ? Pace{10, 0.12f} : usual;
    case NPCID::DuneSplicerHead:
        return !npc.TargetPlayer().dead && npc.TargetPlayer().ZoneSandstorm() ? Pace{16, 0.35f} : usual;
    case NPCID::LeechHead:
        return LeechPace(usual);
    default:
        return usual;
    }
}

float SpacingOf(const NPC& npc, const Species& species) {
    if (Splits(npc)) {
        return Main::getGoodWorld ? 62 : static_cast<float>(ToInt(npc.width * npc.scale));
    }
    return species.spacing != 0 ? species.spacing : npc.width + species.gap;
}

/// The prey has left the land that this worm belongs to.
bool GivesUp(const NPC& head) {
    const Player& target = head.TargetPlayer();
    if (target.dead) {
        return true;
    }
    switch (head.type) {
    case NPCID::DevourerHead:
    case NPCID::EaterofWorldsHead:
        return !target.ZoneCorrupt() && !target.ZoneCrimson();
    case NPCID::TombCrawlerHead:
    case NPCID::DuneSplicerHead:
        return IsAboveSurface(target) && !target.ZoneSandstorm() && !target.ZoneUndergroundDesert();
    default:
        return false;
    }
}

bool IsAnyoneInCorruption() {
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead && player.ZoneCorrupt()) {
            return true;
        }
    }
    return false;
}

/// Removes the whole chain without any death.
void Vanish(NPC& head) {
    NPC::RevengeManager.CacheEnemy(head);
    head.active = false;
    int next = ToInt(Segment{head}.next());
    // The walk ends at slot 0, outside the pool, or at a slot that is inactive or has another
    // aiStyle, so a link to a slot since taken by another sort of creature removes nothing.
    while (next > 0 && next < Main::maxNPCs && Main::npc[next].active && Main::npc[next].aiStyle == head.aiStyle) {
        NPC& segment = Main::npc[next];
        next = ToInt(Segment{segment}.next());
        segment.active = false;
        head.life = 0;
        SendToClients(segment);
    }
    SendToClients(head);
}

void Dig(NPC& head, const Species& species, Vector2 offset, Pace pace) {
    const float distance = offset.Length();
    if (!species.Is(kQuiet)) {
        Rumble(head, distance);
    }

    Vector2 wanted = WithLength(offset, pace.topSpeed);
    // One living player in the corruption keeps any worm hunting, even one whose own target is
    // dead.
    if (GivesUp(head) && !IsAnyoneInCorruption()) {
        wanted = {0, pace.topSpeed};
        // Halfway between the rock layer and the bottom of the world, in tiles: 400 and 1200 give
        // 800. The worm dives until it is below this, and only then is removed.
        const double depth = (Main::rockLayer + Main::maxTilesY) / 2;
        if (Main::LogicHost() && ToDouble(head.position.Y / kTileSize) > depth) {
            Vanish(head);
        }
    }
    if (wanted != Vector2::Zero && !SteerSerpent(head, wanted, distance, pace)) {
        Steer(head.velocity, wanted, offset, pace);
    }
}

/// The splitting worm shows itself as it comes out of the ground, from the head backwards.
void Emerge(NPC& npc) {
    // A follower starts to show once its leader's alpha is down to 84. From 255, in steps of 42,
    // the leader gets there on its fifth step, at 45.
    const bool isNext = npc.type == NPCID::EaterofWorldsHead || Segment{npc}.Leader().alpha <= 84;
    if (!Splits(npc) || !isNext) {
        return;
    }
    for (int mote = 0; mote < 2 && npc.alpha > 0 && npc.life > 0; ++mote) {
        Dust& dust = BodyDust(npc, DustID::Corruption, {}, 100, {}, 2);
        dust.noGravity = true;
        dust.noLight = true;
    }
    if (npc.position.Distance(npc.oldPosition) > 2) {
        npc.alpha = Max(npc.alpha - 42, 0);
    }
}

} // namespace

int NPC::GetEaterOfWorldsSegmentsCount() {
    return Main::expertMode() ? kManySegments : kSegments;
}

int NPC::GetEaterOfWorldsSegmentsCountByGamemode(int gameMode) {
    const auto& modes = Main::RegisteredGameModes();
    const auto mode = modes.find(gameMode);
    return mode != modes.end() && mode->second.IsExpertMode ? kManySegments : kSegments;
}

void AI_006_Worms(NPC& npc) {
    const Segment segment{npc};
    BeginSpecies(npc);
    if (Splits(npc)) {
        // Each piece keeps its own life; other worms share the life of the head named in their ai
        // slot.
        npc.realLife = -1;
    } else if (segment.head() > 0) {
        npc.realLife = Min(ToInt(segment.head()), Main::maxNPCs);
    }

    ChooseTarget(npc);
    if (npc.type == NPCID::BloodEelHead && Main::dayTime) {
        npc.EncourageDespawn(60);
        npc.velocity.Y += 1;
    }
    // Clients skip this and go on with the links they have; on the host a false answer means that
    // there is no segment left to move.
    if (Main::LogicHost() && !KeepChain(segment)) {
        return;
    }

    // A piece of a splitting worm may have become another part.
    const Species& species = SpeciesOf(npc.type);
    const bool inGround = IsInReach(npc, species);
    AnimateSpecies(npc);
    if (segment.IsLed()) {
        Follow(segment, SpacingOf(npc, species));
        if (species.Is(kFlies) && species.spacing != 0) {
            const float side = segment.Leader().Center().X - npc.Center().X;
            npc.spriteDirection = side == 0 ? npc.spriteDirection : side < 0 ? 1 : -1;
        }
    } else {
        // Both are copies, so what AdjustHunt changes in them lasts for this tick only.
        Pace pace = PaceOf(npc);
        Vector2 offset = OffsetToTarget(npc);
        AdjustHunt(npc, pace, offset);
        if (inGround) {
            Dig(npc, species, offset, pace);
        } else {
            // Outside the ground the head looks for the closest player on every tick; `offset`
            // still leads to the target it had before.
            npc.TargetClosest();
            const bool isRisingSerpent = npc.type == NPCID::BoneSerpentHead && npc.velocity.Y < 0;
            Fall(npc, offset, pace, isRisingSerpent ? 0.08f : 0.11f);
        }
        FinishHead(npc, inGround, species.Is(kReportsGround));
        if (npc.type == NPCID::CultistDragonHead) {
            OpenJaws(npc);
        }
    }
    Emerge(npc);
}

} // namespace sod
