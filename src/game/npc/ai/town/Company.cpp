// What residents do with their time: talking, playing, greeting players, and trying out the furniture.
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/events/BirthdayParty.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/FrameState.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Town {
namespace {

using enum TownActivity;

// Finds peaceful residents something to do. TryPastime is the way in: one that walks may sit down
// or reach for furniture, and one that stands goes through kPastimes until an attempt succeeds.
// Talks and games change two residents at once, each keeping the other's slot as its partner,
// while hailing changes only the resident and keeps a player's slot. KeepCompany then checks that
// this player is still near, visible and able to talk.
constexpr int kMeetingTicks = 420;
constexpr float kHailingDistance = 150;
// Wider than the hailing distance, so that a player who is hailed at 140 pixels and steps back to
// 180 does not end it at once.
constexpr float kCompanyDistance = 200;

bool IsFree(const NPC& npc) {
    if (npc.wet) {
        return false;
    }
    // Relies on the order of the enum: Standing and whatever comes before it counts as free. A
    // walker that still has a door to close is left alone.
    return ActivityOf(npc) <= Standing || (ActivityOf(npc) == Walking && !npc.closeDoor && npc.ai[1] <= 200);
}

bool IsWithinEarshot(const NPC& npc, const NPC& other) {
    const float distance = npc.Distance(other.Center());
    // Both ends are exclusive. The lower one keeps apart two residents that stand almost in the
    // same place and could hardly face each other.
    return distance > 20 && distance < 100 && Collision::CanHit(npc.Center(), 0, 0, other.Center(), 0, 0);
}

NPC* FindPartner(const NPC& npc, bool acceptsPets) {
    // Takes the first match in the order of the pool, not the nearest. The line of sight is tested
    // last, after the cheaper conditions.
    for (NPC& other : ActiveNPCs()) {
        if (other.whoAmI != npc.whoAmI && other.isLikeATownNPC() && other.aiStyle == NPCAIStyleID::TownEntity &&
            IsOnGround(other) && IsFree(other) && (acceptsPets || !NPCID::Sets::IsTownPet[other.type]) &&
            IsWithinEarshot(npc, other)) {
            return &other;
        }
    }
    return nullptr;
}

int MeetingTicks() {
    // Always a whole multiple of kMeetingTicks: a roll of 2 gives 840 ticks.
    return kMeetingTicks * (OneIn(2) ? RandomBetween(1, 2) : RandomBetween(1, 3));
}

bool TryMeeting(const Resident& resident, TownActivity leading, TownActivity answering, bool acceptsPets) {
    NPC& npc = resident.npc;
    NPC* other = FindPartner(npc, acceptsPets);
    if (other == nullptr) {
        return false;
    }
    const Resident partner(*other);
    // Rolled once and given to both, so that neither is left talking to somebody who has finished.
    const int ticks = MeetingTicks();
    resident.Begin(leading, ticks);
    resident.partner() = ToFloat(other->whoAmI);
    resident.FaceTo(*other);
    partner.Begin(answering, ticks);
    partner.partner() = ToFloat(npc.whoAmI);
    // Depends on the direction that FaceTo has just given the first resident, so it has to come
    // after it.
    other->direction = -npc.direction;
    return true;
}

bool TryTalking(const Resident& resident) {
    return TryMeeting(resident, LeadingTalk, AnsweringTalk, true);
}

/// How many rounds each side is to win is settled beforehand.
bool TryPlaying(const Resident& resident) {
    if (!TryMeeting(resident, LeadingGame, AnsweringGame, false)) {
        return false;
    }
    NPC& npc = resident.npc;
    npc.localAI[2] = ToFloat(Random(4));
    // The second number depends on the first: 1 leaves Random(2), and 2 leaves Random(1). Max
    // keeps a first roll of 3 from asking for Random(0).
    npc.localAI[3] = ToFloat(Random(Max(3 - ToInt(npc.localAI[2]), 1)));
    // Reads back the slot that TryMeeting stored through partner(). Only the leader keeps the two
    // numbers; the partner's are cleared of what an earlier activity left there.
    NPC& partner = Main::npc[ToInt(npc.ai[2])];
    partner.localAI[2] = 0;
    partner.localAI[3] = 0;
    return true;
}

template <class Test>
bool TryHailing(const Resident& resident, TownActivity activity, int ticks, Test test) {
    NPC& npc = resident.npc;
    // The first suitable player in slot order is hailed, even if another is closer.
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        const Player& player = Main::player[slot];
        if (test(player) && npc.Distance(player.Center()) < kHailingDistance &&
            Collision::CanHitLine(npc.Top(), 0, 0, player.Top(), 0, 0)) {
            resident.Begin(activity, ticks);
            resident.partner() = ToFloat(slot);
            resident.FaceTo(player);
            return true;
        }
    }
    return false;
}

bool IsUp(const Player& player) {
    return player.active && !player.dead;
}

bool TryCelebrating(const Resident& resident) {
    const NPC& npc = resident.npc;
    // During a party, everybody who shares the party girl's attack type throws confetti too; she
    // herself needs no party.
    const bool throwsConfetti =
        BirthdayParty::PartyIsUp() && NPCID::Sets::AttackType[npc.type] == NPCID::Sets::AttackType[NPCID::PartyGirl];
    return !resident.isPet && (npc.type == NPCID::PartyGirl || throwsConfetti) &&
           TryHailing(resident, ThrowingConfetti, 300, IsUp);
}

bool TryServing(const Resident& resident) {
    return resident.npc.type == NPCID::SiegeBartender && TryHailing(resident, Drinking, 300, IsUp);
}

bool TryBlinking(const Resident& resident) {
    if (resident.isPet) {
        return false;
    }
    resident.Begin(Blinking, 45);
    return true;
}

bool TryDozing(const Resident& resident) {
    if (resident.npc.type != NPCID::Pirate || resident.hasOpening) {
        return false;
    }
    resident.Begin(Dozing, 30 * RandomBetween(1, 3));
    return true;
}

bool TryGreeting(const Resident& resident) {
    return TryHailing(resident, Chatting, 220, [](const Player& player) { return player.CanBeTalkedTo(); });
}

bool TryReaching(const Resident& resident) {
    NPC& npc = resident.npc;
    // Gives up if the resident's own body, from head to foot, covers a tile that NPCs avoid.
    if (!Utils::PlotTileLine(npc.Top(), npc.Bottom(), ToFloat(npc.width), DelegateMethods::SearchAvoidedByNPCs)) {
        return false;
    }
    const Point cell = (npc.Center() + Vector2(npc.direction * 10, 0)).ToTileCoordinates();
    // InWorld has to come first, since the tile is looked up right after it.
    if (!WorldGen::InWorld(cell.X, cell.Y, 1) || !Main::tile(cell.X, cell.Y).active() ||
        !TileID::Sets::InteractibleByNPCs[Main::tile(cell.X, cell.Y).type()]) {
        return false;
    }
    resident.Begin(Reaching, 40 + Random(90));
    npc.velocity = Vector2::Zero;
    return true;
}

struct Pastime {
    /// It is thought of once in so many ticks.
    int rarity;
    // Returns true only if an activity has begun. After false the next pastime is tried, so a
    // failed attempt must leave the resident as it was.
    bool (*attempt)(const Resident& resident);
    bool takesTalking = false;
};

// The order counts, as each entry is rolled separately and the first success ends the round.
// Talking, at one in 300, is also the most frequent.
constexpr Pastime kPastimes[] = {
    {300, TryTalking, true}, {1800, TryPlaying, true}, {1200, TryCelebrating}, {600, TryServing},
    {1800, TryBlinking},     {600, TryDozing},         {1200, TryGreeting},
};

} // namespace

void TryPastime(const Resident& resident) {
    const NPC& npc = resident.npc;
    if (resident.isInDanger || npc.wet || !IsOnGround(npc)) {
        return;
    }
    if (resident.Is(Walking)) {
        // Sitting down has its own dice roll inside TrySittingHere; reaching is considered only if
        // that came to nothing.
        if (!TrySittingHere(resident) && OneIn(600)) {
            TryReaching(resident);
        }
        return;
    }
    if (!resident.Is(Standing)) {
        return;
    }
    for (const Pastime& pastime : kPastimes) {
        // The dice are rolled before the attempt, so the searches through residents and players
        // run only on rare ticks.
        if ((!pastime.takesTalking || npc.CanTalk()) && OneIn(pastime.rarity) && pastime.attempt(resident)) {
            return;
        }
    }
}

void KeepCompany(const Resident& resident) {
    NPC& npc = resident.npc;
    if (resident.Is(Drinking) && resident.counter() != 1) {
        resident.counter() = 2;
    }
    bool isOver = Linger(resident);
    const int slot = ToInt(resident.partner());
    // Guards the index into the players: a slot outside 0 to 254 ends the activity.
    if (slot < 0 || slot >= 255) {
        isOver = true;
    } else {
        const Player& player = Main::player[slot];
        // Any one reason is enough: the time is up, the player can no longer talk, is more than
        // 200 pixels away, or is out of sight.
        isOver = isOver || !player.CanBeTalkedTo() || npc.Distance(player.Center()) > kCompanyDistance ||
                 !Collision::CanHitLine(npc.Top(), 0, 0, player.Top(), 0, 0);
        if (!isOver) {
            resident.TurnTo(npc.Center().X < player.Center().X ? 1 : -1);
        }
    }
    if (isOver) {
        resident.Pause();
    }
}

} // namespace sod::Town
