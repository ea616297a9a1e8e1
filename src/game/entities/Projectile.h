#pragma once

#include "base/collections/DictionaryIntArray.h"
#include "game/entities/Entity.h"
#include "game/entities/EntitySource.h"

namespace sod {

class NPC;
class Player;

/// Three behaviour registers. Any other index stands for the first.
struct FloatArray_3 {
    float val0 = 0;
    float val1 = 0;
    float val2 = 0;

    float& operator[](int index) { return index == 1 ? val1 : index == 2 ? val2 : val0; }
    float operator[](int index) const { return index == 1 ? val1 : index == 2 ? val2 : val0; }
};

/// Anything shot, thrown or summoned: arrows, falling blocks, hooks, held weapons, pets, minions and sentries.
class Projectile : public Entity {
public:
    /// A spiral of pellets around a point.
    struct HallowBossPelletStormInfo {
        float StartAngle = 0;
        float AnglePerBullet = 0;
        int BulletsInStorm = 0;
        float BulletsProgressInStormStartNormalized = 0;
        float BulletsProgressInStormBonusByIndexNormalized = 0;
        float StormTotalRange = 0;
        Vector2 BulletSize{};

        float GetBulletProgress(int bulletIndex) const;
        bool IsValid(int bulletIndex) const;
        Vector2 GetBulletPosition(int bulletIndex, Vector2 centerPoint) const;
        Rectangle GetBulletHitbox(int bulletIndex, Vector2 centerPoint) const;
    };

    /// Orders pairs of a creature's slot and its distance, nearest first.
    struct NPCDistanceByIndexComparator {
        bool operator()(const std::pair<int, float>& a, const std::pair<int, float>& b) const {
            return a.second < b.second;
        }
    };

    static constexpr int maxAI = 3;
    static constexpr int SentryLifeTime = 36000;
    static constexpr int ArrowLifeTime = 1200;

    /// At `type * 200 + npcIndex`: the update count from which that type may hit that creature again.
    static List<uint32_t> perIDStaticNPCImmunity;
    /// By player: ticks until the cube may scream again.
    static inline Array<float, 255> CompanionCubeScreamCooldown_{};
    // Scratch for `KillOldestJavelin`; the length is the most that may stick in one creature.
    static inline Array<Point, 10> StardustCellMinionShotJavelins{};
    static inline Array<Point, 8> DaybreakJavelins{};
    static inline Array<Point, 6> BoneJavelinJavelins{};

    // What it is and whose.
    int type = 0;
    int aiStyle = 0;
    /// 255 for the world and its creatures.
    int owner = 255;
    /// On a server: the guest who has set off a shot of the world's, such as sand that falls. Else -1.
    int guestBehind = -1;
    /// Its slot on the owner's machine.
    int identity = 0;
    /// The identity, for the types that refer to each other by it; else -1.
    int projUUID = -1;
    bool arrow = false;
    bool bobber = false;
    bool counterweight = false;
    bool sentry = false;
    bool minion = false;
    bool trap = false;
    bool npcProj = false;
    bool originatedFromActivableTile = false;
    bool isAPreviewDummy = false;
    bool noDropItem = false;
    float minionSlots = 0;
    int minionPos = 0;
    /// The epitaph of a gravestone.
    std::string miscText;

    /// The behaviour's state, sent to other machines.
    FloatArray_3 ai{};
    /// State that each machine keeps for itself.
    FloatArray_3 localAI{};
    int timeLeft = 0;
    int soundDelay = 0;
    int extraUpdates = 0;
    /// Counts the passes of one tick down to -1.
    int numUpdates = 0;

    // Movement.
    bool tileCollide = false;
    bool ignoreWater = false;
    bool manualDirectionChange = false;
    bool decidesManualFallThrough = false;
    bool shouldFallThrough = false;
    float gfxOffY = 0;
    float stepSpeed = 1;

    // Hitting.
    int damage = 0;
    /// A minion's damage before its owner's bonuses.
    int originalDamage = 0;
    float knockBack = 0;
    bool hostile = false;
    bool friendly = false;
    bool reflected = false;
    bool melee = false;
    bool ranged = false;
    bool magic = false;
    bool coldDamage = false;
    bool noEnchantments = false;
    bool noEnchantmentVisuals = false;
    /// Hits left, or -1 for no limit.
    int penetrate = 1;
    int maxPenetrate = 1;
    int numHits = 0;
    bool stopsDealingDamageAfterPenetrateHits = false;
    /// It hits only what its owner can see.
    bool ownerHitCheck = false;
    float ownerHitCheckDistance = 1000;
    int bannerIdToRespondTo = 0;
    List<Vector2> WhipPointsForCollision;

    // Hitting the same target again.
    bool usesLocalNPCImmunity = false;
    bool usesIDStaticNPCImmunity = false;
    bool usesOwnerMeleeHitCD = false;
    bool appliesImmunityTimeOnSingleHits = false;
    int localNPCHitCooldown = -2;
    int idStaticNPCHitCooldown = -1;
    int restrikeDelay = 0;
    DictionaryIntArray localNPCImmunity{};
    DictionaryIntArray playerImmune{};

    // Drawing.
    float scale = 1;
    float rotation = 0;
    int alpha = 0;
    int16_t glowMask = 0;
    int spriteDirection = 1;
    float light = 0;
    bool hide = false;
    int frame = 0;
    int frameCounter = 0;
    // The trail, newest first. Its length goes by the type.
    List<Vector2> oldPos = List<Vector2>(10);
    List<float> oldRot = List<float>(10);
    List<int> oldSpriteDirection = List<int>(10);

    /// Never given up when the pool is full.
    bool netImportant = false;
    bool netUpdate = false;
    /// An update was held back by the limit on messages.
    bool netUpdate2 = false;
    int netSpam = 0;

    // Spawning.
    /// Spawns a projectile centred on a point and returns its slot. An `Owner` of -1 is the local player.
    static int NewProjectile(const IEntitySource& spawnSource, float X, float Y, float SpeedX, float SpeedY, int Type,
                             int Damage, float KnockBack, int Owner = -1, float ai0 = 0, float ai1 = 0, float ai2 = 0);
    static int NewProjectile(const IEntitySource& spawnSource, Vector2 position, Vector2 velocity, int Type, int Damage,
                             float KnockBack, int Owner = -1, float ai0 = 0, float ai1 = 0, float ai2 = 0);
    /// The slot to give up when none is free.
    static int FindOldestProjectile();
    static void FindBannerToAssociateTo(const IEntitySource& spawnSource, Projectile& next);
    /// The slot of an owner's live projectile with this identity, or -1.
    static int GetByUUID(int owner, int uuid);
    static int GetByUUID(int owner, float uuid);
    /// After a sync message, turns the partner's identity in `ai[1]` into its slot here.
    void ProjectileFixDesperation();
    static void InitializeStaticThings();
    static void ResetImmunity();

    // What it hands to the things it spawns.
    static IEntitySource GetNoneSource();
    static IEntitySource InheritSource(const Projectile* projectile);
    IEntitySource GetProjectileSource_FromThis() const;
    IEntitySource GetNPCSource_FromThis() const;
    IEntitySource GetItemSource_FromThis() const;
    IEntitySource GetItemSource_DropAsItem() const;

    std::string Name() const;
    std::string ToString() const;
    float Opacity() const { return 1 - alpha / 255.0f; }
    void SetOpacity(float opacity);
    int MaxUpdates() const { return extraUpdates + 1; }
    void SetMaxUpdates(int updates) { extraUpdates = updates - 1; }
    /// The siege's sentries outlive the limit while it goes on.
    bool TurretShouldPersist() const;
    /// Counts against the local player's limit of sentries.
    bool WipableTurret() const;
    /// Despite the name, true when the type may hit the creature again.
    static bool IsNPCIndexImmuneToProjectileType(int projectileType, int npcIndex);
    void ResetLocalNPCHitImmunity();
    void CopyLocalNPCImmunityTimes(Projectile& destination) const;
    // A flying kite holds its owner's use until it is interrupted.
    bool IsInterruptible(const Player& player) const;
    void Interrupt(Player& player);
    void CheckUsability(const Player& player, bool& currentlyUsable) const;
    /// Stuck in this creature.
    bool IsAttachedTo(const NPC& npc) const;
    bool IsInteractible() const;
    /// The bank that it opens, numbered as in `Player::chest`.
    bool TryGetContainerIndex(int& containerIndex) const;

    // The life cycle.
    void SetDefaults(int Type);
    void Update(int i);
    void HandleMovement(Vector2 wetVelocity, int& overrideWidth, int& overrideHeight);
    void AI();
    int FindTargetWithLineOfSight(float maxRange = 800) const;
    static void KillOldestJavelin(int protectedProjectileIndex, int projectileType, int targetNPCIndex,
                                  std::span<Point> bufferForScan);
    void Kill();
    Color GetAlpha(Color newColor);

    // Hitting.
    void Damage();
    void StatusNPC(int i);
    void SummonMonkGhast();
    bool Colliding(Rectangle myRect, Rectangle targetRect);
    bool CanBeReflected() const;
    bool CanHitWithMeleeWeapon(const Entity& target) const;
    bool CanHitWithOwnBody(const Entity& target) const;
    void CutTiles();

    // Explosions.
    /// Changes the size around the centre.
    void Resize(int newWidth, int newHeight);
    void PrepareBombToBlow();
    bool ShouldWallExplode(Vector2 compareSpot, int radius, int minI, int maxI, int minJ, int maxJ) const;
    void ExplodeTiles(Vector2 compareSpot, int radius, int minI, int maxI, int minJ, int maxJ, bool wallSplode);
    void ExplodeCrackedTiles(Vector2 compareSpot, int radius, int minI, int maxI, int minJ, int maxJ);
    Point GetScarabBombDigDirectionSnap8() const;
    void CreateGroundExplosion(float maxSpread, int fluff, int distFluff, int layerStart, int layerEnd, int layerJump);
    void CreateImpactExplosion(int dustAmountMultiplier, Vector2 explosionOrigin, Point& scanAreaStart,
                               Point& scanAreaEnd, int explosionRange, bool& causedShockwaves);
    void DoRainbowCrystalStaffExplosion();
    static bool GasTrapCheck(int x, int y, Player& user);

    // Minions and sentries.
    NPC* OwnerMinionAttackTargetNPC() const;
    void Minion_FindTargetInRange(int startAttackRange, int& attackTarget, bool skipIfCannotHitWithOwnBody,
                                  const std::function<bool(const Entity&, int)>& customEliminationCheck = {});
    bool IsInRangeOfMeOrMyOwner(const Entity& entity, float maxDistance, float& myDistance, float& playerDistance,
                                bool& closerIsMe) const;
    NPC* FindTargetWithinRange(float maxRange, bool checkCanHit = false) const;
    void AI_GetMyGroupIndexAndFillBlackList(List<int>* blackListedTargets, int& index, int& totalIndexesInGroup) const;
    Color AI_156_GetColor() const;
    static Vector2 AI_158_GetHomeLocation(const Player& master, int stackedIndex);
    bool AI_137_CanHit(Vector2 targetPosition) const;
    static int GetBallistraShotDelay(const Player& player);
    static int GetExplosiveTrapCooldown(const Player& player);

    // Fishing.
    void FishingCheck();
    static void GetFishingPondWidth(int x, int y, int& minX, int& maxX);
    float AI_061_FishingBobber_GetWaterLine(int X, int Y) const;
    void AI_061_FishingBobber_GiveItemToPlayer(Player& thePlayer, int itemType);
    void ReduceRemainingChumsInPool();

    // What single behaviours share with hit tests and drawing.
    bool AI_019_Spears_GetExtensionHitbox(Rectangle& extensionBox) const;
    static void GetWhipSettings(const Projectile& proj, float& timeToFlyOut, int& segments, float& rangeMultiplier);
    static void FillWhipControlPoints(const Projectile& proj, List<Vector2>& controlPoints);
    float GetLastPrismHue(float laserIndex, float& laserLuminance, float& laserAlphaMultiplier) const;
    Color GetFirstFractalColor() const;
    Color GetCeleb2Color() const;
    Color AI_171_GetColor() const;
    Color AI_173_GetColor() const;
    Color GetFairyQueenWeaponsColor(float alphaChannelMultiplier = 1, float lerpToWhite = 0,
                                    std::optional<float> rawHueOverride = {}) const;
    Color GetFloatingDaggerMinionGlowColor() const;
    int AI_172_GetPelletStormsCount() const;
    HallowBossPelletStormInfo AI_172_GetPelletStormInfo(int stormIndex) const;
    static void RandomizeInsanityShadowFor(const Entity& targetEntity, bool isHostile, Vector2& spawnPosition,
                                           Vector2& spawnVelocity, float& ai0, float& ai1);
    void AI_192_GetJuminoFall(float& timeSinceFall, float& fall) const;
    static Color GetGolfTrailColor(const Projectile& proj);
};

} // namespace sod
