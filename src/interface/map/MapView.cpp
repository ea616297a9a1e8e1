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
#include "game/state/View.h"
#include "game/state/WorldSize.h"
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
        if (next < 0 || next >= Main::maxNPCs || !isSegment(Main::npc[next])) {
            break;
        }
        segment = &Main::npc[next];
        sum += segment->Center();
        ++count;
    }
    return sum / count;
}

Vector2 PlaceOfBoss(const NPC& npc) {
    return npc.type == NPCID::TheDestroyer ? MiddleOfWorm(npc) : npc.Center() + Vector2(0, npc.gfxOffY);
}

} // namespace

int MapView::Square() const {
    const float tiles = 100 * std::exp2(std::ceil(std::log2(0.9f / scale)));
    return ToInt(tiles * scale / PixelOfArt());
}

Rectangle MapView::Sheet() const {
    const Vector2 corner = ToScreen({kMapBorder, kMapBorder});
    const Vector2 end = ToScreen({Main::maxTilesX - kMapBorder, Main::maxTilesY - kMapBorder});
    return {ToInt(corner.X), ToInt(corner.Y), ToInt(end.X - corner.X), ToInt(end.Y - corner.Y)};
}

Rectangle MapView::OnScreen() const {
    const Point first = ToTile(Vector2::Zero).ToPoint();
    const Point last = ToTile(Vector2(Main::screenWidth(), Main::screenHeight())).ToPoint();
    return {first.X, first.Y, last.X - first.X + 1, last.Y - first.Y + 1};
}

Vector2 KeepSheetInView(Vector2 centre) {
    // Buttons lie over the lower corners of the screen. Above, the stars would hang across the sheet's edge.
    constexpr float kRoomBefore = 80;
    constexpr float kRoomBelow = 100;
    // The hearts would hide the end of a sheet that reaches up to them.
    const float height = ToFloat(Main::maxTilesY) * Main::mapFullscreenScale() / ToFloat(Main::screenHeight());
    const float reach = Clamp(6 * height - 3, 0.0f, 1.0f);
    const float roomForHearts = MathHelper::Lerp(kRoomBefore, ToFloat(Main::screenWidth()) / 4, reach);
    const auto keep = [](float place, int tiles, int screen, float roomBefore, float roomBehind) {
        const float half = ToFloat(screen) / 2;
        const float first = ToFloat(kMapBorder) + (half - roomBefore) / Main::mapFullscreenScale();
        const float last = ToFloat(tiles - kMapBorder) - (half - roomBehind) / Main::mapFullscreenScale();
        return first <= last ? Clamp(place, first, last) : Max(ToFloat(tiles) / 2, last);
    };
    return {keep(centre.X, Main::maxTilesX, Main::screenWidth(), kRoomBefore, roomForHearts),
            keep(centre.Y, Main::maxTilesY, Main::screenHeight(), 0, kRoomBelow)};
}

Vector2 BaseOfLargeMap() {
    const Vector2 base = Vector2(Main::screenWidth() / 2, Main::screenHeight() / 2) -
                         KeepSheetInView(Main::mapFullscreenPos()) * Main::mapFullscreenScale();
    // Half-way between two pixels of the screen, its pixels of art would be of several sizes.
    return base.Floor();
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

bool MapPortraits::IsFree(Vector2 middle) const {
    return std::ranges::none_of(
        _taken, [&](Vector2 other) { return Abs(middle.X - other.X) < _side && Abs(middle.Y - other.Y) < _side; });
}

std::optional<Vector2> MapPortraits::MakeRoom(Vector2 middle) {
    std::optional<Vector2> best;
    const auto consider = [&](Vector2 place) {
        const float distance = Vector2::Distance(place, middle);
        if (distance <= 1.5f * _side && (!best || distance < Vector2::Distance(*best, middle)) && IsFree(place)) {
            best = place;
        }
    };
    consider(middle);
    for (int i = 0; !best && i < _taken.Count(); ++i) {
        consider({_taken[i].X - _side, middle.Y});
        consider({_taken[i].X + _side, middle.Y});
        consider({middle.X, _taken[i].Y - _side});
    }
    if (best) {
        Take(*best);
    }
    return best;
}

void MapPortraits::TakeHomes(const MapView& view) {
    const Player& user = Main::LocalPlayer();
    for (const Vector2 home : {Vector2(Main::spawnTileX(), Main::spawnTileY()), Vector2(user.SpawnX, user.SpawnY)}) {
        const Vector2 foot = view.ToScreen(PlaceOfHome(home, view.scale, _scale));
        Take(foot - Vector2(0, _side / 2));
        Take(foot - Vector2(0, _side));
    }
}

Vector2 PlaceOfHome(Vector2 home, float mapScale, float drawScale) {
    const Vector2 size = Vector2(32, 44) * drawScale / mapScale;
    constexpr float kLowestSign = 24;
    home.Y = Max(home.Y, ToFloat(kMapBorder) + kLowestSign * drawScale / mapScale);
    for (const Player* player : FindMapPlayers()) {
        const Vector2 away = home - player->Center() / kTileSize;
        if (!player->dead && Abs(away.X) < size.X && away.Y > -size.Y / 3 && away.Y < size.Y) {
            return home + Vector2((away.X > 0 ? size.X : -size.X) - away.X, 0);
        }
    }
    return home;
}

List<MapHead> FindMapHeads() {
    List<MapHead> heads;
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& npc = Main::npc[slot];
        if (!npc.active) {
            continue;
        }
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
        const bool ally = &player == &user || (player.team != 0 && player.team == user.team);
        if (player.active && (ally || (!player.hostile && !user.hostile))) {
            players.Add(&player);
        }
    }
    return players;
}

} // namespace sod
