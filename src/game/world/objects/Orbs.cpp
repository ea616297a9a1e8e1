#include "game/world/objects/Orbs.h"
#include "content/localization/Language.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldProgress.h"
#include "game/world/editing/KillTile.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/ObjectDrops.h"

namespace sod::WorldGen {
namespace {

constexpr int kOrbsPerBoss = 3;
constexpr Color kOrbMessageColor(50, 255, 130);

// The first of each is the gun, which comes with bullets.
constexpr int kOrbPrizes[] = {ItemID::Musket, ItemID::Vilethorn, ItemID::BallOHurt, ItemID::ShadowOrb,
                              ItemID::BandofStarpower};
constexpr int kHeartPrizes[] = {ItemID::TheUndertaker, ItemID::CrimsonRod, ItemID::TheRottedFork, ItemID::CrimsonHeart,
                                ItemID::PanicNecklace};

void DropPrize(const Footprint& orb, bool crimsonHeart) {
    constexpr int kRandomPrefix = -1;
    const int roll = Main::rand().Next(5);
    const int prize = shadowOrbSmashed ? roll : 0;
    Item::NewItem({}, orb.left * kTileSize, orb.top * kTileSize, 32, 32,
                  crimsonHeart ? kHeartPrizes[prize] : kOrbPrizes[prize], 1, false, kRandomPrefix);
    if (prize == 0) {
        DropAt({orb.left, orb.top}, ItemID::MusketBall, genRand().Next(100, 101));
    }
}

int NearestPlayerTo(Vector2 position) {
    int nearest = 0;
    float least = std::numeric_limits<float>::max();
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        const float distance = Abs(player.position.X - position.X) + Abs(player.position.Y - position.Y);
        if (player.active && distance < least) {
            nearest = slot;
            least = distance;
        }
    }
    return nearest;
}

void AnnounceOrb() {
    const LocalizedText& text =
        Language::GetText(shadowOrbCount == 2 ? MiscText::SecondOrbBroken : MiscText::FirstOrbBroken);
    if (Main::NetHost()) {
        ChatHelper::BroadcastChatMessage(NetworkText::FromKey(text.Key()), kOrbMessageColor);
    } else {
        Main::NewText(text.Value(), kOrbMessageColor.R, kOrbMessageColor.G, kOrbMessageColor.B);
    }
}

void SmashOrb(const Footprint& orb, bool crimsonHeart) {
    DropPrize(orb, crimsonHeart);
    shadowOrbSmashed = true;
    shadowOrbCount++;
    const int boss = crimsonHeart ? NPCID::ZezavorEzavovi : NPCID::EaterofWorldsHead;
    if (shadowOrbCount < kOrbsPerBoss) {
        AnnounceOrb();
    } else if (!NPC::AnyNPCs(boss)) {
        shadowOrbCount = 0;
        NPC::SpawnOnPlayer(NearestPlayerTo(Vector2(orb.left * kTileSize, orb.top * kTileSize)), boss);
    }
    AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::SmashShadowOrb);
}

void FillGapFrom(Tile gap, Tile neighbour) {
    if (!gap.active() && neighbour.active() && Main::tileSolid[neighbour.type()]) {
        gap.type(neighbour.type());
        gap.active(true);
    }
}

} // namespace

void CheckOrb(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint orb = Footprint::Around(i, j, type, 2, 2);
    const bool whole =
        orb.All([&](Tile tile, int, int) { return !tile.IsLoaded() || (tile.nactive() && tile.type() == type); });
    const bool floats = type == TileID::ShadowOrbs;
    if (whole && (floats || orb.StandsOn(SolidTileAllowBottomSlope))) {
        return;
    }
    const bool crimsonHeart = floats && orb.StyleColumn() > 0;
    const Demolition demolition;
    orb.Kill();
    if (Main::LogicHost() && !noTileActions) {
        if (floats) {
            SmashOrb(orb, crimsonHeart);
        } else {
            DropAt({orb.left, orb.top}, GetObjectItemDrop(type, 0));
        }
    }
    PlaySoundAt(crimsonHeart ? SoundID::NPCKilled : SoundID::Shatter, i, j);
}

void FixHearts() {
    for (int x = 0; x < Main::maxTilesX; x++) {
        for (int y = 0; y < Main::maxTilesY; y++) {
            const Tile tile = Main::tile(x, y);
            if (tile.type() == TileID::Heart && tile.active() && tile.frameX() == 0 && tile.frameY() == 0) {
                FixHeart(x, y);
            }
        }
    }
}

void FixHeart(int i, int j) {
    if (!InWorld(i, j, Main::offLimitBorderTiles)) {
        DestroyHeart(i, j);
        return;
    }
    for (const int x : {i, i + 1}) {
        const Tile floor = Main::tile(x, j + 2);
        if (floor.active() && !Main::tileSolid[floor.type()] && Main::tileCut[floor.type()]) {
            KillTile(x, j + 2);
        }
    }
    const Tile left = Main::tile(i, j + 2);
    const Tile right = Main::tile(i + 1, j + 2);
    FillGapFrom(left, right);
    FillGapFrom(right, left);
    if (!left.nactive() || !right.nactive() || !Main::tileSolid[left.type()] || !Main::tileSolid[right.type()]) {
        DestroyHeart(i, j);
        return;
    }
    for (const Tile floor : {left, right}) {
        floor.slope(0);
        floor.halfBrick(false);
    }
}

void DestroyHeart(int i, int j) {
    const Demolition demolition;
    Footprint{TileID::Heart, i, j, 2, 2}.Kill();
}

} // namespace sod::WorldGen
