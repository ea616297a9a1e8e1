#pragma once

#include "content/ids/IdCounts.h"
#include "game/entities/PlayerPoses.h"
#include "game/entities/PlayerRecords.h"

namespace sod {

/// The share of a `Player` that says where it is and what it is using there.
struct PlayerSurroundings {
    // The biomes, packed as the network sends them.
    BitsByte zone1{};
    BitsByte zone2{};
    BitsByte zone3{};
    BitsByte zone4{};
    BitsByte zone5{};

    bool ZoneDungeon() const { return zone1[0]; }
    bool ZoneCorrupt() const { return zone1[1]; }
    bool ZoneHallow() const { return zone1[2]; }
    bool ZoneMeteor() const { return zone1[3]; }
    bool ZoneJungle() const { return zone1[4]; }
    bool ZoneSnow() const { return zone1[5]; }
    bool ZoneCrimson() const { return zone1[6]; }
    bool ZoneWaterCandle() const { return zone1[7]; }
    bool ZonePeaceCandle() const { return zone2[0]; }
    bool ZoneTowerSolar() const { return zone2[1]; }
    bool ZoneTowerVortex() const { return zone2[2]; }
    bool ZoneTowerNebula() const { return zone2[3]; }
    bool ZoneTowerStardust() const { return zone2[4]; }
    bool ZoneDesert() const { return zone2[5]; }
    bool ZoneGlowshroom() const { return zone2[6]; }
    bool ZoneUndergroundDesert() const { return zone2[7]; }
    bool ZoneSkyHeight() const { return zone3[0]; }
    bool ZoneOverworldHeight() const { return zone3[1]; }
    bool ZoneDirtLayerHeight() const { return zone3[2]; }
    bool ZoneRockLayerHeight() const { return zone3[3]; }
    bool ZoneUnderworldHeight() const { return zone3[4]; }
    bool ZoneBeach() const { return zone3[5]; }
    bool ZoneRain() const { return zone3[6]; }
    bool ZoneSandstorm() const { return zone3[7]; }
    bool ZoneOldOneArmy() const { return zone4[0]; }
    bool ZoneGranite() const { return zone4[1]; }
    bool ZoneMarble() const { return zone4[2]; }
    bool ZoneHive() const { return zone4[3]; }
    bool ZoneGemCave() const { return zone4[4]; }
    bool ZoneLihzhardTemple() const { return zone4[5]; }
    bool ZoneGraveyard() const { return zone4[6]; }
    bool ZoneShadowCandle() const { return zone4[7]; }
    bool ZoneShimmer() const { return zone5[0]; }

    void SetZoneDungeon(bool value) { zone1[0] = value; }
    void SetZoneCorrupt(bool value) { zone1[1] = value; }
    void SetZoneHallow(bool value) { zone1[2] = value; }
    void SetZoneMeteor(bool value) { zone1[3] = value; }
    void SetZoneJungle(bool value) { zone1[4] = value; }
    void SetZoneSnow(bool value) { zone1[5] = value; }
    void SetZoneCrimson(bool value) { zone1[6] = value; }
    void SetZoneWaterCandle(bool value) { zone1[7] = value; }
    void SetZonePeaceCandle(bool value) { zone2[0] = value; }
    void SetZoneTowerSolar(bool value) { zone2[1] = value; }
    void SetZoneTowerVortex(bool value) { zone2[2] = value; }
    void SetZoneTowerNebula(bool value) { zone2[3] = value; }
    void SetZoneTowerStardust(bool value) { zone2[4] = value; }
    void SetZoneDesert(bool value) { zone2[5] = value; }
    void SetZoneGlowshroom(bool value) { zone2[6] = value; }
    void SetZoneUndergroundDesert(bool value) { zone2[7] = value; }
    void SetZoneSkyHeight(bool value) { zone3[0] = value; }
    void SetZoneOverworldHeight(bool value) { zone3[1] = value; }
    void SetZoneDirtLayerHeight(bool value) { zone3[2] = value; }
    void SetZoneRockLayerHeight(bool value) { zone3[3] = value; }
    void SetZoneUnderworldHeight(bool value) { zone3[4] = value; }
    void SetZoneBeach(bool value) { zone3[5] = value; }
    void SetZoneRain(bool value) { zone3[6] = value; }
    void SetZoneSandstorm(bool value) { zone3[7] = value; }
    void SetZoneOldOneArmy(bool value) { zone4[0] = value; }
    void SetZoneGranite(bool value) { zone4[1] = value; }
    void SetZoneMarble(bool value) { zone4[2] = value; }
    void SetZoneHive(bool value) { zone4[3] = value; }
    void SetZoneGemCave(bool value) { zone4[4] = value; }
    void SetZoneLihzhardTemple(bool value) { zone4[5] = value; }
    void SetZoneGraveyard(bool value) { zone4[6] = value; }
    void SetZoneShadowCandle(bool value) { zone4[7] = value; }
    void SetZoneShimmer(bool value) { zone5[0] = value; }

    /// The open container: an index of `Main::chest`, -1 for none, -2 to -5 for the banks.
    int chest = -1;
    int chestX = 0;
    int chestY = 0;
    int lastChest = 0;
    bool editedChestName = false;
    TrackedProjectileReference piggyBankProjTracker{};
    TrackedProjectileReference voidLensChest{};
    List<int> interactableProjectiles;
    List<int> _projectilesToInteractWith;
    /// The inventory slots whose items are on their way to nearby chests.
    Array<bool, 59> inventoryChestStack{};
    /// The void bag stays shut while this is 0 or more.
    int disableVoidBag = -1;
    bool JustDroppedAnItem = false;

    // Signs, residents and furniture.
    int sign = -1;
    int talkNPC = -1;
    ShoppingSettings currentShoppingSettings{};
    bool discountAvailable = false;
    int taxTimer = 0;
    PlayerInteractionAnchor tileEntityAnchor{};
    PlayerSittingHelper sitting{};
    PlayerSleepingHelper sleeping{};
    PortableStoolUsage portableStoolInfo{};
    bool isPettingAnimal = false;
    bool isTheAnimalBeingPetSmall = false;
    int snowBallLauncherInteractionCooldown = 0;
    /// The bed in this world, or -1.
    int SpawnX = -1;
    int SpawnY = -1;

    // Mining and building.
    bool poundRelease = false;
    /// The slot held before a torch was picked automatically, or -1.
    int nonTorch = -1;
    int lastTileRangeX = 0;
    int lastTileRangeY = 0;
    int _lastSmartCursorToolStrategy = -1;
    int wireOperationsCooldown = 0;
    bool equippedAnyTileRangeAcc = false;
    bool equippedAnyTileSpeedAcc = false;
    bool equippedAnyWallSpeedAcc = false;
    bool dontConsumeWand = false;
    bool ActuationRodLock = false;
    bool ActuationRodLockSetting = false;

    // What is within crafting reach, now and in the last tick.
    List<bool> adjTile = List<bool>(IdCounts::Tiles());
    List<bool> oldAdjTile = List<bool>(IdCounts::Tiles());
    bool adjWater = false;
    bool adjHoney = false;
    bool adjLava = false;
    bool oldAdjWater = false;
    bool oldAdjHoney = false;
    bool oldAdjLava = false;
    bool alchemyTable = false;

    // What is near. The sums of spawn slots limit natural spawning.
    List<Point> TouchedTiles;
    bool behindBackWall = false;
    float townNPCs = 0;
    float nearbyActiveNPCs = 0;
    float musicDist = 0;
    float _stormShaderObstruction = 1;
    float _shaderObstructionInternalValue = 1;
    float _ruruzedivBlizzardSmoothedEffect = 0;
    int graveImmediateTime = 0;

    // Read-outs.
    uint8_t accThirdEyeCounter = 0;
    uint8_t accThirdEyeNumber = 0;
    uint8_t accCritterGuideCounter = 0;
    uint8_t accCritterGuideNumber = 0;
    uint8_t spelunkerTimer = 0;
    std::string displayedFishingInfo;

    // Luck.
    float luck = 0;
    float luckMinimumCap = -0.7f;
    float luckMaximumCap = 1;
    float coinLuck = 0;
    float torchLuck = 0;
    float equipmentBasedLuckBonus = 0;
    float lastEquipmentBasedLuckBonus = 0;
    int ladyBugLuckTimeLeft = 0;
    uint8_t luckPotion = 0;
    uint8_t oldLuckPotion = 0;
    bool HasGardenGnomeNearby = false;
    bool luckNeedsSync = false;
    Array<bool, 24> nearbyTorch{};
    int nearbyTorches = 0;
    bool dryCoralTorch = false;
    int luckyTorchCounter = 0;
    Vector2 _nextTorchLuckCheckCenter{};

    // The torch god's event.
    bool happyFunTorchTime = false;
    int torchFunTimer = 0;
    int torchGodCooldown = 0;
    int numberOfTorchAttacksMade = 0;
    Array<int, 200> unlitTorchX{};
    Array<int, 200> unlitTorchY{};

    // Feats.
    enum class eToHellAndBackStatus { NotStarted, SurfaceToHell, HellToSurface, Completed };
    eToHellAndBackStatus ToHellAndBackStatus = eToHellAndBackStatus::NotStarted;
    int _funkytownAchievementCheckCooldown = 0;
    int _framesLeftEligibleForDeadmansChestDeathAchievement = 0;
};

} // namespace sod
