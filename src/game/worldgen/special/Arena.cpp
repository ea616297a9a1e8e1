// The ground that a siege takes, and the goblins that fell on it.
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/events/siege/SiegeRun.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/StrayMethods.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::SiegeEvent {
namespace {

/// Calls between two measurements of the arena.
constexpr int kArenaCooldown = 60;
constexpr float kArenaMargin = 50 * kTileSize;
/// In tiles, to either side of the crystal.
constexpr int kArenaReach = 60;
constexpr Color kWarning{255, 255, 0, 255};

// How far the mage feels fallen goblins, and how far it then reaches.
constexpr float kRaiseRange = 800;
// Being 50 units longer than the range above, it still takes in the corpse that satisfied
// CanRaiseGoblinsHere when the spot has moved by up to that much before RaiseGoblins is called.
constexpr float kRaiseReach = 850;
constexpr int kMostRaised = 8;

int arenaHitboxingCooldown = 0;

} // namespace

void FindArenaHitbox() {
    // The count is tested before it is lowered, so 60 calls return here after a measurement and
    // the 61st measures again.
    if (arenaHitboxingCooldown-- > 0) {
        return;
    }
    arenaHitboxingCooldown = kArenaCooldown;
    // The largest float lets the first matching NPC replace topLeft at once; zero does the same
    // for bottomRight as long as positions are not negative.
    Vector2 topLeft(std::numeric_limits<float>::max());
    Vector2 bottomRight = Vector2::Zero;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (npc.active && (npc.type == NPCID::SiegeDerudadCrystal || npc.type == NPCID::SiegeLanePortal)) {
            topLeft = Vector2::Min(topLeft, npc.position);
            bottomRight = Vector2::Max(bottomRight, npc.BottomRight());
        }
    }
    topLeft -= Vector2(kArenaMargin);
    bottomRight += Vector2(kArenaMargin);
    const Vector2 size = bottomRight - topLeft;
    ArenaHitbox = {ToInt(topLeft.X), ToInt(topLeft.Y), ToInt(size.X), ToInt(size.Y)};
}

void ResetArena() {
    ArenaHitbox = {};
    // With no cooldown left, the next FindArenaHitbox call measures at once.
    arenaHitboxingCooldown = 0;
}

// Answers from the last measured box, which may be up to 60 calls old.
bool ShouldBlockBuilding(Vector2 worldPosition) {
    return ArenaHitbox.Contains(worldPosition.ToPoint());
}

bool WouldFailSpawningHere(int x, int y) {
    Point left;
    Point right;
    StrayMethods::CheckArenaScore({x * kTileSize + 8, y * kTileSize + 8}, left, right);
    // Both sides must reach 60 tiles: with x at 500, a right end of 559 fails and 560 passes.
    return right.X - x < kArenaReach || x - left.X < kArenaReach;
}

void FailureMessage(int client) {
    const NetworkText warning = NetworkText::FromKey("SiegeWarden.BartenderWarning");
    // A host given a negative client number shows the warning locally, as does a game that is not
    // a host.
    if (Main::NetHost() && client >= 0) {
        ChatHelper::SendChatMessageToClient(warning, kWarning, client);
    } else {
        Main::NewText(warning.ToString(), kWarning.R, kWarning.G, kWarning.B);
    }
}

void AnnounceGoblinDeath(NPC& npc) {
    run.deadGoblinSpots.Add(npc.Bottom());
}

bool CanRaiseGoblinsHere(Vector2 spot) {
    return std::ranges::any_of(run.deadGoblinSpots, [=](Vector2 fallen) {
        return Vector2::DistanceSquared(fallen, spot) <= kRaiseRange * kRaiseRange;
    });
}

void RaiseGoblins(NPC& caller, Vector2 spot) {
    List<Vector2> near;
    List<Vector2> far;
    for (const Vector2 fallen : run.deadGoblinSpots) {
        const bool inReach = Vector2::DistanceSquared(fallen, spot) <= kRaiseReach * kRaiseReach;
        (inReach ? near : far).Add(fallen);
    }
    // The near spots leave the list before anything is raised, so those without a floor and those
    // beyond the eighth skeleton are used up as well.
    run.deadGoblinSpots = std::move(far);

    const int type = OngoingDifficulty == 3 ? NPCID::SiegeSkeletonT3 : NPCID::SiegeSkeletonT1;
    int raised = 0;
    for (const Vector2 fallen : near) {
        Point start = fallen.ToTileCoordinates();
        // The upper bound is excluded, so the shift is between -15 and 15 tiles.
        start.X += Main::rand().Next(-15, 16);
        Point floor;
        // A spot with no solid tile found in the 50-tile search downward is passed over and does
        // not count towards the eight.
        if (!WorldUtils::Find(start, Searches::Chain(Searches::Down(50), Conditions::IsSolid()), floor)) {
            continue;
        }
        NPC::NewNPC(caller.GetSpawnSourceForNPCFromNPCAI(), floor.X * kTileSize + 8, floor.Y * kTileSize, type);
        if (++raised >= kMostRaised) {
            break;
        }
    }
}

} // namespace sod::SiegeEvent
