// Which biomes and layers the local player stands in.

#include "base/utils/Interpolation.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/WallSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/events/Sandstorm.h"
#include "game/player/LocalOwner.h"
#include "game/player/surroundings/BiomeVisuals.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/light/AreaToLight.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

namespace Special = AchievementHelperID::Special;

// The count is inclusive: 249 tiles are too few and 250 are enough, if the depth and the wall
// behind the player also fit.
constexpr int kDungeonTiles = 250;
constexpr int kSmallestWorldWidth = 1750;

// These zones hang on the single wall at the player's centre, so stepping past one gap in the wall
// can switch them off. Each flag is written on every call, which also clears zones the player has
// left.
void UpdateWallZones(Player& player, Point center) {
    const int wall = Main::tile(center.X, center.Y).wall();
    const bool belowSurface = ToDouble(player.Center().Y) > Main::worldSurface * kTileSize;
    const bool desertWall = WallID::Sets::Conversion::Sandstone[wall] || WallID::Sets::Conversion::HardenedSand[wall];
    player.behindBackWall = wall != 0;
    player.SetZoneDungeon(Main::sceneMetrics().DungeonTileCount >= kDungeonTiles && belowSurface &&
                          Main::wallDungeon[wall]);
    player.SetZoneLihzhardTemple(wall == WallID::LihzahrdBrickUnsafe);
    // UpdateBiomes runs this before UpdateSceneZones, so ZoneDesert here still has its value from
    // the previous update.
    player.SetZoneUndergroundDesert(desertWall && player.ZoneDesert() && center.Y > Main::worldSurface);
    player.SetZoneGranite(wall == WallID::Granite || wall == WallID::GraniteUnsafe);
    player.SetZoneMarble(wall == WallID::Marble || wall == WallID::MarbleUnsafe);
    player.SetZoneHive(wall == WallID::Hive || wall == WallID::HiveUnsafe);
    // This is a range test on wall ids, both ends included, so it relies on the gem walls having
    // consecutive ids.
    player.SetZoneGemCave(wall >= WallID::AmethystUnsafe && wall <= WallID::DiamondUnsafe);
}

// Reads the counts of the latest scene scan and doesn't scan by itself, so the zones are as
// current as that scan. ForceUpdateBiomes scans first for this reason.
void UpdateSceneZones(Player& player) {
    const SceneMetrics& scene = Main::sceneMetrics();
    player.SetZoneShimmer(scene.EnoughTilesForShimmer() && IsScreenAtShimmerDepth());
    player.SetZoneCorrupt(scene.EnoughTilesForCorruption());
    player.SetZoneCrimson(scene.EnoughTilesForCrimson());
    player.SetZoneHallow(scene.EnoughTilesForHallow());
    // Jungle tiles in range don't make a jungle once the player's row reaches the underworld
    // layer.
    player.SetZoneJungle(scene.EnoughTilesForJungle() && player.position.Y / kTileSize < Main::UnderworldLayer());
    player.SetZoneSnow(scene.EnoughTilesForSnow());
    player.SetZoneDesert(scene.EnoughTilesForDesert());
    player.SetZoneGlowshroom(scene.EnoughTilesForGlowingMushroom());
    player.SetZoneMeteor(scene.EnoughTilesForMeteor());
    player.SetZoneWaterCandle(scene.WaterCandleCount > 0);
    player.SetZonePeaceCandle(scene.PeaceCandleCount > 0);
    player.SetZoneShadowCandle(scene.ShadowCandleCount > 0);
    player.SetZoneGraveyard(scene.EnoughTilesForGraveyard());
}

// The five height zones are bands that share their borders, with the border row in the upper band,
// so one row has one height zone. With a surface at row 400, rows up to 140 are sky, 141 to 400
// are overworld, and dirt begins at 401.
void UpdateHeightZones(Player& player, Point center) {
    const int y = center.Y;
    const double surface = Main::worldSurface;
    player.SetZoneUnderworldHeight(y > Main::UnderworldLayer());
    player.SetZoneRockLayerHeight(y > Main::rockLayer && y <= Main::UnderworldLayer());
    player.SetZoneDirtLayerHeight(y > surface && y <= Main::rockLayer);
    player.SetZoneOverworldHeight(y > surface * 0.35 && y <= surface);
    player.SetZoneSkyHeight(y <= surface * 0.35);
    player.SetZoneBeach(WorldGen::oceanDepths(center.X, y));
    player.SetZoneRain(Main::raining && y <= surface);
    const bool atStormHeight = Main::remixWorld ? y >= Main::rockLayer : y <= surface;
    // Reads the desert flag set by UpdateSceneZones and the beach flag set just above, so it has
    // to come after both.
    player.SetZoneSandstorm(atStormHeight && player.ZoneDesert() && !player.ZoneBeach() && Sandstorm::Happening);
}

// The flags are lowered first because the loop can only raise them. Without that, a zone would
// outlast its pillar or portal.
PillarPositions UpdateEventZones(Player& player) {
    player.SetZoneTowerSolar(false);
    player.SetZoneTowerVortex(false);
    player.SetZoneTowerNebula(false);
    player.SetZoneTowerStardust(false);
    player.SetZoneOldOneArmy(false);

    PillarPositions pillars;
    // The narrowest worlds get a shorter range, 2400 instead of 4000 world units.
    const float range = Main::maxTilesX == kSmallestWorldWidth ? 2400 : 4000;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (!npc.active || player.Distance(npc.Center()) > range) {
            continue;
        }
        switch (npc.type) {
        case NPCID::LunarTowerStardust:
            player.SetZoneTowerStardust(true);
            pillars.stardust = npc.Center();
            break;
        case NPCID::LunarTowerNebula:
            player.SetZoneTowerNebula(true);
            pillars.nebula = npc.Center();
            break;
        case NPCID::LunarTowerVortex:
            player.SetZoneTowerVortex(true);
            pillars.vortex = npc.Center();
            break;
        case NPCID::LunarTowerSolar:
            player.SetZoneTowerSolar(true);
            pillars.solar = npc.Center();
            break;
        case NPCID::SiegeLanePortal:
            player.SetZoneOldOneArmy(true);
            // The portal shares the solar position. If a solar pillar is in range too, the one in
            // the later NPC slot decides it.
            pillars.solar = npc.Center();
            break;
        }
    }
    return pillars;
}

// Reports discoveries on every update for as long as their condition holds, and keeps no record
// here of what was already reported.
void NoteDiscoveries(Player& player, Point center) {
    int& cooldown = player._funkytownAchievementCheckCooldown;
    if (player.dead) {
        // Death holds the cooldown at 100, so the surface mushroom and graveyard discoveries wait
        // for it to run out after the player returns.
        cooldown = 100;
        return;
    }
    // Outside the world the wall counts as 0, which avoids reading a tile that doesn't exist.
    const int wall = WorldGen::InWorld(center.X, center.Y, 1) ? Main::tile(center.X, center.Y).wall() : 0;
    if (wall == WallID::SpiderUnsafe) {
        AchievementsHelper::HandleSpecialEvent(player, Special::FoundSpiderCave);
    } else if (wall == WallID::HiveUnsafe) {
        AchievementsHelper::HandleSpecialEvent(player, Special::FoundBeeHive);
    }
    // The comparison yields 1 or 0, so the cooldown drops by one and stops at zero.
    cooldown -= cooldown > 0;
    if (Main::specialSeedWorld()) {
        AchievementsHelper::HandleSpecialEvent(player, Special::PlayOnASpecialSeed);
    }

    const double row = ToDouble(player.position.Y) / kTileSize;
    // At most one of these places is reported per update: the underworld comes first, and surface
    // mushrooms win over a graveyard. The underworld doesn't wait for the cooldown.
    if (row > Main::UnderworldLayer()) {
        AchievementsHelper::HandleSpecialEvent(player, Special::FoundHell);
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::FromSurfaceToUnderworldIn60secs);
    } else if (cooldown == 0 && row < Main::worldSurface && player.ZoneGlowshroom()) {
        AchievementsHelper::HandleSpecialEvent(player, Special::FoundGlowshroomOverworld);
    } else if (cooldown == 0 && player.ZoneGraveyard()) {
        AchievementsHelper::HandleSpecialEvent(player, Special::FoundGraveyard);
    }
}

} // namespace

// The order matters: the storm check needs the desert flag from the scene zones, and visuals and
// discoveries read the zones once they are set. Event zones are worked out as an argument, so they
// are ready before the visuals run.
void Player::UpdateBiomes() {
    const Point center = Center().ToTileCoordinates();
    UpdateWallZones(*this, center);
    UpdateSceneZones(*this);
    UpdateHeightZones(*this, center);
    UpdateGraveyard();
    const bool hasGnome = Main::sceneMetrics().HasGardenGnome;
    // Stores the new state and compares it with the old one in a single step. The or-assignment
    // keeps a sync request that is already waiting.
    luckNeedsSync |= std::exchange(HasGardenGnomeNearby, hasGnome) != hasGnome;
    UpdateBiomeVisuals(*this, UpdateEventZones(*this));
    NoteDiscoveries(*this, center);
}

void Player::ForceUpdateBiomes() {
    if (!IsLocalPlayer(*this)) {
        return;
    }
    int firstX = 0;
    int lastX = 0;
    int firstY = 0;
    int lastY = 0;
    Main::GetAreaToLight(firstX, lastX, firstY, lastY);
    Rectangle visible(firstX, firstY, lastX - firstX, lastY - firstY);
    // Widens the scanned area by 20 tiles on each side, so tiles just outside the lit area count
    // as well.
    visible.Inflate(20, 20);
    Main::sceneMetrics().ScanAndExportToMain({visible, Center(), accOreFinder});
    UpdateBiomes();
}

void Player::UpdateGraveyard(bool immediate) {
    const float target = Utils::GetLerpValue(SceneMetrics::GraveyardTileMin, SceneMetrics::GraveyardTileMax,
                                             Main::sceneMetrics().GraveyardTileCount, true);
    float& intensity = Main::GraveyardVisualIntensity();
    // Starts a run of 30 calls, this one included, in which the intensity jumps straight to its
    // target.
    if (immediate) {
        graveImmediateTime = 30;
    }
    if (graveImmediateTime > 0) {
        graveImmediateTime--;
        intensity = target;
    } else {
        // Moves towards the target by at most 0.02 up or 0.01 down per call, so a full rise from 0
        // to 1 takes about 50 calls and a full fall about 100.
        intensity = Clamp(target, intensity - 0.01f, intensity + 0.02f);
    }
}

void Player::TrySpawningFaelings() {
    // Fires on the update in which the player enters the zone, not while they stay. The flag below
    // is stored on clients as well, though they spawn nothing.
    if (ZoneShimmer() && !_wasInShimmerZone && !Main::NetClientOnly()) {
        NPC::SpawnFaelings(whoAmI);
    }
    _wasInShimmerZone = ZoneShimmer();
}

bool Player::ShoppingZone_AnyBiome() const {
    return ZoneDungeon() || ZoneCorrupt() || ZoneCrimson() || ZoneGlowshroom() || ZoneHallow() || ZoneJungle() ||
           ZoneSnow() || ZoneBeach() || ZoneDesert();
}

bool Player::ShoppingZone_BelowSurface() const {
    return ToDouble(position.Y) > Main::worldSurface * kTileSize;
}

bool Player::ShoppingZone_Forest() const {
    return !ShoppingZone_AnyBiome() && !ShoppingZone_BelowSurface();
}

bool Player::isNearNPC(int type, float range) const {
    // Skips the walk over all NPC slots when this type isn't marked as present.
    if (!NPC::npcsFoundForCheckActive[type]) {
        return false;
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // A range of -1 stands for NPC::sWidth. The distance must be strictly smaller than the
        // range.
        if (npc.active && npc.type == type && Distance(npc.Center()) < (range == -1 ? NPC::sWidth : range)) {
            return true;
        }
    }
    return false;
}

bool Player::isNearFairy() const {
    return isNearNPC(NPCID::FairyCritterPink) || isNearNPC(NPCID::FairyCritterGreen) ||
           isNearNPC(NPCID::FairyCritterBlue);
}

} // namespace sod
