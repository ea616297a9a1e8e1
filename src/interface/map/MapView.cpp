/*
 * Collects what the maps mark besides the land: heads from the creature slots and players from the
 * player slots, with the place of each head in world pixels. A map view then turns those places
 * into screen points. A head keeps a reference to its creature instead of a copy, so the list is
 * meant for use at once, while the slots still hold the same creatures.
 */
#include "interface/map/MapView.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/LocalUserGameState.h"
#include "interface/map/MapIcons.h"

namespace sod {
namespace {

/// The long worm is marked at the middle of its foremost segments, since its head alone would dart about.
Vector2 MiddleOfWorm(const NPC& head) {
    constexpr int kMostSegments = 14;
    const auto isSegment = [](const NPC& npc) {
        return npc.active && (npc.type == NPCID::TheDestroyer || npc.type == NPCID::TheDestroyerBody ||
                              npc.type == NPCID::TheDestroyerTail);
    };
    Vector2 sum = head.Center();
    int count = 1;
    const NPC* segment = &head;
    for (int i = 0; i < kMostSegments; ++i) {
        const int next = ToInt(WormSegmentView{*segment}.next());
        // The link to the next segment is a bare slot number, so its range has to be tested before
        // the slot is read. The slot must also still hold an active piece of the worm, otherwise
        // the walk ends early.
        if (next < 0 || next >= Main::maxNPCs || !isSegment(Main::npc[next])) {
            break;
        }
        segment = &Main::npc[next];
        sum += segment->Center();
        ++count;
    }
    // The head is counted from the start, so the divisor is at least 1, and a head without
    // followers gives its own centre. With all 14 followers the mean is over 15 segments.
    return sum / count;
}

Vector2 PlaceOfBoss(const NPC& npc) {
    return npc.type == NPCID::TheDestroyer ? MiddleOfWorm(npc) : npc.Center() + Vector2(0, npc.gfxOffY);
}

} // namespace

Vector2 BaseOfLargeMap() {
    // Solves ToScreen for the base, so that the tile at mapFullscreenPos falls on the middle of
    // the screen. With a width of 1920, position 100 and scale 2, the base is 960 - 200 = 760, and
    // tile 100 lands on 760 + 200 = 960.
    return Vector2(Main::screenWidth() / 2, Main::screenHeight() / 2) -
           Main::mapFullscreenPos() * Main::mapFullscreenScale();
}

Texture2D* MapHead::Texture() const {
    return boss ? TextureAssets::NpcHeadBoss[index].Value() : TextureAssets::NpcHead[index].Value();
}

std::string MapHead::Name() const {
    return boss ? npc.GivenOrTypeName() : npc.FullName();
}

void MapHead::Draw(Vector2 place, int alpha, float scale) const {
    if (boss) {
        Main::DrawNPCHeadBoss(alpha, scale, npc.GetBossHeadRotation(), npc.GetBossHeadSpriteEffects(), index, place.X,
                              place.Y);
    } else {
        const SpriteEffects facing = npc.direction > 0 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
        Main::DrawNPCHeadFriendly(alpha, scale, facing, index, place.X, place.Y);
    }
}

List<MapHead> FindMapHeads() {
    List<MapHead> heads;
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& npc = Main::npc[slot];
        if (!npc.active) {
            continue;
        }
        // Here 0 means no head, while for bosses below it is -1 and 0 is a usable index. The two
        // tests are independent, so one creature may add two entries.
        if (const int head = npc.townNPC ? TownNPCProfiles::GetHeadIndexSafe(npc) : 0; head > 0) {
            const Vector2 middle(npc.width / 2, npc.gfxOffY + ToFloat(npc.height / 2));
            heads.Add({npc, head, false, npc.position + middle});
        }
        if (const int head = npc.GetBossHeadTextureIndex(); head != -1) {
            heads.Add({npc, head, true, PlaceOfBoss(npc)});
        }
    }
    return heads;
}

List<Player*> FindMapPlayers() {
    const Player& user = Main::LocalPlayer();
    List<Player*> players;
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        Player& player = Main::player[slot];
        // Team 0 counts as no team, so two players who both have it are not allies. The local
        // player passes as an ally and is listed while active, even when hostile. The dead are
        // kept, because their death markers are drawn from this list.
        const bool ally = &player == &user || (player.team != 0 && player.team == user.team);
        if (player.active && (ally || (!player.hostile && !user.hostile))) {
            players.Add(&player);
        }
    }
    return players;
}

} // namespace sod
