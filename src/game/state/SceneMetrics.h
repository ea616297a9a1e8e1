// What lies around a point of the world: biome tiles, liquids and furniture that has an effect.
#pragma once

#include "base/core/Array.h"
#include "base/core/List.h"
#include "base/math/Point.h"
#include "base/math/Rectangle.h"
#include "base/math/Vector2.h"
#include "content/ids/BannerTypes.h"
#include "content/ids/TileID.h"

namespace sod {

class Tile;

struct SceneMetricsScanSettings {
    /// The tiles on the screen.
    std::optional<Rectangle> VisualScanArea;
    std::optional<Vector2> BiomeScanCenterPositionInWorld;
    bool ScanOreFinderData = false;
};

class SceneMetrics {
public:
    // How many tiles make a biome, and how many make it look its fullest.
    static constexpr int ShimmerTileThreshold = 300;
    static constexpr int CorruptionTileThreshold = 300;
    static constexpr int CorruptionTileMax = 1000;
    static constexpr int CrimsonTileThreshold = 300;
    static constexpr int CrimsonTileMax = 1000;
    static constexpr int HallowTileThreshold = 125;
    static constexpr int HallowTileMax = 600;
    static constexpr int JungleTileThreshold = 140;
    static constexpr int JungleTileMax = 700;
    static constexpr int SnowTileThreshold = 1500;
    static constexpr int SnowTileMax = 6000;
    static constexpr int DesertTileThreshold = 1500;
    static constexpr int MushroomTileThreshold = 100;
    static constexpr int MushroomTileMax = 160;
    static constexpr int MeteorTileThreshold = 75;
    static constexpr int GraveyardTileThreshold = 28;
    static constexpr int GraveyardTileMin = 16;
    static constexpr int GraveyardTileMax = 36;

    static bool IsValidForOreFinder(Tile tile);

    /// Forgets the last scan.
    void Reset();
    void ScanAndExportToMain(const SceneMetricsScanSettings& settings);

    int GetTileCount(int tileType) const { return _tileCounts[tileType]; }

    bool EnoughTilesForShimmer() const { return ShimmerTileCount >= ShimmerTileThreshold; }
    bool EnoughTilesForCorruption() const { return EvilTileCount >= CorruptionTileThreshold; }
    bool EnoughTilesForCrimson() const { return BloodTileCount >= CrimsonTileThreshold; }
    bool EnoughTilesForHallow() const { return HolyTileCount >= HallowTileThreshold; }
    bool EnoughTilesForJungle() const { return JungleTileCount >= JungleTileThreshold; }
    bool EnoughTilesForSnow() const { return SnowTileCount >= SnowTileThreshold; }
    bool EnoughTilesForDesert() const { return SandTileCount >= DesertTileThreshold; }
    bool EnoughTilesForGlowingMushroom() const { return MushroomTileCount >= MushroomTileThreshold; }
    bool EnoughTilesForMeteor() const { return MeteorTileCount >= MeteorTileThreshold; }
    bool EnoughTilesForGraveyard() const { return GraveyardTileCount >= GraveyardTileThreshold; }

    // The biome counts. Corruption, crimson and hallow have already cancelled one another.
    int ShimmerTileCount = 0;
    int EvilTileCount = 0;
    int HolyTileCount = 0;
    int BloodTileCount = 0;
    int SandTileCount = 0;
    int MushroomTileCount = 0;
    int SnowTileCount = 0;
    int JungleTileCount = 0;
    int DungeonTileCount = 0;
    int MeteorTileCount = 0;
    int GraveyardTileCount = 0;
    int HoneyBlockCount = 0;

    // Furniture nearby.
    int WaterCandleCount = 0;
    int PeaceCandleCount = 0;
    int ShadowCandleCount = 0;
    int PartyMonolithCount = 0;
    bool HasSunflower = false;
    bool HasGardenGnome = false;
    bool HasClock = false;
    bool HasCampfire = false;
    bool HasStarInBottle = false;
    bool HasHeartLantern = false;
    bool HasCatBast = false;
    bool hasBanner = false;
    List<bool> NPCBannerBuff = List<bool>(Main::MaxBannerTypes);

    // What is switched on within the screen; styles are -1 for none.
    int ActiveMusicBox = -1;
    int ActiveFountainColor = -1;
    int ActiveMonolithType = -1;
    bool BloodMoonMonolith = false;
    bool MoonLordMonolith = false;
    bool EchoMonolith = false;
    int ShimmerMonolithState = 0;
    bool CanPlayCreditsRoll = false;

    // The ore finder's best find; the type is -1 for none.
    int bestOre = -1;
    std::optional<Point> ClosestOrePosition;

    Array<int, TileID::Room> _tileCounts{};
    Array<int, 4> _liquidCounts{};
    List<Point> _oreFinderTileLocations;
};

} // namespace sod
