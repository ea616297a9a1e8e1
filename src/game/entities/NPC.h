/*
 * Holds the state of one creature as public data for combat, movement, drawing, housing and
 * networking, and declares the operations on it. `NPCSpawnParams` goes into `SetDefaults` to bend
 * the scaling of a new creature. `NewNPC` hands out a slot number, and `target` stores such a
 * number shifted by `NPC_TARGETS_START`, so that one int can name either a player or a creature.
 * Buffs live in two arrays that share an index, and a block of flags is derived from them each
 * tick. The fields are public, so code that changes one must itself keep its companions in step.
 */
#pragma once

#include "content/ids/IdCounts.h"
#include "game/entities/Entity.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPCWorldState.h"

namespace sod {

// Declarations are enough here because these types appear just as pointers, references, parameters
// or return types. Code that calls a method returning `NetworkText`, `NPCAimedTarget` or
// `SpriteEffects` by value needs the full definition for the two classes.
struct GameModeData;
class LegacySoundStyle;
class NetworkText;
struct NPCAimedTarget;
class Player;
class Projectile;
enum class SpriteEffects;

enum class PartyHatColor { None, Blue, Pink, Cyan, Purple, White };

/// Overrides for the scaling of a new creature; an empty record overrides nothing.
struct NPCSpawnParams {
    // Optional rather than a plain float, so that an override of 0 or 1 can be told from no
    // override at all.
    std::optional<float> sizeScaleOverride;
    std::optional<int> playerCountForMultiplayerDifficultyOverride;
    // Null overrides nothing. The record only borrows the data: copying the record copies the
    // pointer, so the data must outlive every use of it.
    const GameModeData* gameModeData = nullptr;
    std::optional<float> strengthMultiplierOverride;

    // Being const, it leaves this record as it is and hands back another one. Dropping the result
    // loses the scale, hence `[[nodiscard]]`.
    [[nodiscard]] NPCSpawnParams WithScale(float scaleOverride) const;
};

/// One monster, critter, boss part or town resident.
class NPC : public Entity, public NPCWorldState {
public:
    // Sizes both `ai` and `localAI`. `NewNPC` has four parameters, `ai0` to `ai3`, to match, so a
    // change here concerns its signature too.
    static constexpr int maxAI = 4;
    // Sizes `buffType` and `buffTime` together; valid buff slots run from 0 to 19.
    static constexpr int maxBuffs = 20;
    static constexpr int breathMax = 200;
    /// A `target` from here on names the creature in slot `target - NPC_TARGETS_START`.
    static constexpr int NPC_TARGETS_START = 300;
    // Forty steps of this size add up to 1.
    static constexpr float nameOverIncrement = 0.025f;
    static constexpr float nameOverDistance = 350;

    // What it is.
    int type = 0;
    /// The type, or the negative id of a variant.
    int netID = 0;
    int aiStyle = 0;
    int rarity = 0;
    // An item type. The default 0 names no item, since `Item::IsAir` counts every type below 1 as
    // air.
    int16_t catchItem = 0;
    // The default 255 is one past the last player index that `HasPlayerTarget` accepts, so it
    // names no player.
    int16_t releaseOwner = 255;
    bool SpawnedFromStatue = false;
    bool CanBeReplacedByOtherNPCs = false;
    bool IsABestiaryIconDummy = false;
    /// The slot of the creature whose life this segment shares, or -1.
    int realLife = -1;
    /// Its weight against the limit of natural spawns.
    float npcSlots = 1;
    bool dontCountMe = false;
    bool boss = false;
    bool townNPC = false;
    bool friendly = false;

    /// The behaviour's state, sent to other machines.
    Array<float, maxAI> ai{};
    /// State that each machine keeps for itself.
    Array<float, maxAI> localAI{};
    int aiAction = 0;
    // Holds a player from 0 to 254 or a creature from 300 to 499. Other values, such as the
    // initial -1 or the 255 that `NewNPC` takes by default, satisfy neither `HasPlayerTarget` nor
    // `HasNPCTarget`.
    int target = -1;
    // Starts at 0 while `target` starts at -1, so on a fresh object the two already differ.
    int oldTarget = 0;
    Rectangle targetRect{};
    int directionY = 1;
    int oldDirectionY = 0;
    /// Ticks until it despawns while far from every player.
    int timeLeft = 0;
    bool despawnEncouraged = false;
    bool justHit = false;

    // Combat.
    int life = 0;
    int lifeMax = 0;
    int damage = 0;
    int defense = 0;
    // Damage and defence as defaults and scaling left them.
    int defDamage = 0;
    int defDefense = 0;
    /// The share of knockback taken.
    float knockBackResist = 1;
    float takenDamageMultiplier = 1;
    float strengthMultiplier = 1;
    int statsAreScaledForThisManyPlayers = 0;
    /// The coins it drops.
    float value = 0;
    /// Coins it took from players.
    int extraValue = 0;
    bool dontTakeDamage = false;
    bool dontTakeDamageFromHostiles = false;
    bool immortal = false;
    bool chaseable = true;
    bool canGhostHeal = true;
    bool reflectsProjectiles = false;
    bool coldDamage = false;
    bool trapImmune = false;
    bool lavaImmune = false;
    /// Ticks until each player may hit it again; the last entry is for creatures and traps.
    Array<int, 256> immune{};
    int catchableNPCTempImmunityCounter = 0;
    Array<bool, 256> playerInteraction{};
    // The default 255 is also the last valid index of `playerInteraction`, so looking that entry
    // up stays within the array.
    int lastInteraction = 255;
    // The sounds are borrowed, not owned; a copied creature points at the same objects.
    const LegacySoundStyle* HitSound = nullptr;
    const LegacySoundStyle* DeathSound = nullptr;
    int soundDelay = 0;

    // Buffs.
    Array<int, maxBuffs> buffType{};
    // Entry i belongs to entry i of `buffType`. Moving or clearing a buff must treat both arrays
    // alike, or a buff ends up with another one's time.
    Array<int, maxBuffs> buffTime{};
    // Sized by the number of buff kinds, so it is indexed by buff id, whereas `buffType` and
    // `buffTime` are indexed by slot. The size is taken when the object is constructed.
    List<bool> buffImmune = List<bool>(IdCounts::Buffs());
    bool canDisplayBuffs = true;
    int lifeRegen = 0;
    int lifeRegenCount = 0;
    int lifeRegenExpectedLossPerSecond = -1;
    int friendlyRegen = 0;

    // Set each tick from the buffs.
    bool midas = false;
    bool ichor = false;
    bool onFire = false;
    bool onFire2 = false;
    bool onFire3 = false;
    bool onFrostBurn = false;
    bool onFrostBurn2 = false;
    bool poisoned = false;
    bool markedByScytheWhip = false;
    bool venom = false;
    bool shadowFlame = false;
    bool soulDrain = false;
    bool shimmering = false;
    bool confused = false;
    bool loveStruck = false;
    bool stinky = false;
    bool dryadWard = false;
    bool javelined = false;
    bool tentacleSpiked = false;
    bool bloodButchered = false;
    bool celled = false;
    bool dryadBane = false;
    bool daybreak = false;
    bool betsysCurse = false;
    bool oiled = false;
    bool dripping = false;
    bool drippingSlime = false;
    bool drippingSparkleSlime = false;

    // Movement.
    bool noGravity = false;
    bool noTileCollide = false;
    bool collideX = false;
    bool collideY = false;
    bool stairFall = false;
    float stepSpeed = 0;
    float gfxOffY = 0;
    float waterMovementSpeed = 0.5f;
    float lavaMovementSpeed = 0.5f;
    float honeyMovementSpeed = 0.25f;
    float shimmerMovementSpeed = 0.375f;
    int breath = 0;
    int breathCounter = 0;
    int teleportStyle = 0;
    float teleportTime = 0;
    bool teleporting = false;
    int lastPortalColorIndex = 0;

    // Drawing.
    Rectangle frame{};
    double frameCounter = 0;
    /// The frame's size still waits for the texture.
    bool setFrameSize = false;
    Color color{};
    int alpha = 0;
    float shimmerTransparency = 0;
    bool hide = false;
    bool behindTiles = false;
    float scale = 1;
    float rotation = 0;
    int spriteDirection = -1;
    // The trail, newest first. Some types lengthen it.
    List<Vector2> oldPos = List<Vector2>(10);
    // Starts with the same length as `oldPos`. Code that walks both with one index relies on the
    // lengths staying equal, so lengthen them together.
    List<float> oldRot = List<float>(10);
    float nameOver = 0;
    /// 0 normal, 1 party hat, 2 special form.
    int altTexture = 0;
    bool ForcePartyHatOn = false;

    // Town residents.
    std::string GivenName;
    int townNpcVariationIndex = 0;
    bool homeless = false;
    bool oldHomeless = false;
    int homeTileX = -1;
    int homeTileY = -1;
    // Starts equal to `homeTileX`, as `oldHomeTileY` and `oldHomeless` do to their counterparts,
    // so a fresh object shows no change of home.
    int oldHomeTileX = -1;
    int oldHomeTileY = -1;
    int housingCategory = 0;
    // A door it opened and must close.
    bool closeDoor = false;
    // Means something only while `closeDoor` is set, because the default 0 could also be a real
    // coordinate.
    int doorX = 0;
    int doorY = 0;
    // The last search for a place to rest.
    int64_t GoodRestingTileCacheTileState = -1;
    // Read this before `GoodRestingTileCacheResult`: the result's default is a point like any
    // other and cannot show by itself that nothing was found.
    bool GoodRestingTileCacheFound = false;
    // Starts at a point with negative coordinates, which no tile has, so the empty cache matches
    // no real origin.
    Point GoodRestingTileCacheOrigin{-1, -1};
    Point GoodRestingTileCacheResult{};

    // The network.
    bool netUpdate = false;
    /// An update was held back by the limit on messages.
    bool netUpdate2 = false;
    bool netAlways = false;
    bool netShimmer = false;
    // Starts true, unlike the other flags of this group, so a new creature is marked for the
    // update without anyone asking for it.
    bool needsUniqueInfoUpdate = true;
    int netSpam = 0;
    int netStream = 0;
    int netSkip = 0;
    // Has 255 entries, one fewer than `immune` and `playerInteraction`. The index 255, which those
    // two accept, is out of range here.
    Array<int, 255> streamPlayer{};
    /// On clients, how far the shown position lags behind the received one.
    Vector2 netOffset{};

    // Turns the inverted byte scale into a fraction: `alpha` 0 gives 1, 51 gives 0.8 and 255 gives
    // 0. The float divisor keeps the division from being cut to a whole number. Nothing is
    // clamped, so an `alpha` above 255 gives a negative result.
    float Opacity() const { return 1 - alpha / 255.0f; }
    // `alpha` holds whole numbers, so what `Opacity` returns afterwards is a multiple of 1/255 and
    // may differ slightly from the value passed in.
    void SetOpacity(float opacity);
    /// Whether homing attacks and minions may go for it.
    bool CanBeChasedBy(const Entity* attacker = nullptr, bool ignoreDontTakeDamage = false) const;
    bool CountsAsACritter() const;
    /// A segment reports the life of the creature it belongs to.
    void GetLifeStats(int& statLife, int& statLifeMax) const;
    float GetLifePercent() const;
    // Copies member by member, base classes included. The copy therefore keeps the slot number, so
    // its `WhoAmIToTargettingIndex` still names the original's slot, and it shares the sound
    // objects.
    [[nodiscard]] NPC Clone() const { return *this; }
    std::string ToString() const;

    // The pool.
    /// Spawns a creature with its feet at a point and returns its slot, or 200 when there is none.
    static int NewNPC(const IEntitySource& source, int X, int Y, int Type, int Start = 0, float ai0 = 0, float ai1 = 0,
                      float ai2 = 0, float ai3 = 0, int Target = 255);
    // The default limit of 100 leaves the upper part of the 200 slots out of the count.
    static int GetAvailableAmountOfNPCsToSpawnUpToSlot(int amountWeWant, int highestNPCSlotIndexWeWillPick = 100);
    static bool AnyNPCs(int Type);
    static int CountNPCS(int Type);
    static int FindFirstNPC(int Type);
    static void ClearFoundActiveNPCs();
    static void UpdateFoundActiveNPCs();
    void SpawnWithHigherTime(int timeMult);
    void EncourageDespawn(int despawnTime);
    void DiscourageDespawn(int despawnTime);
    static bool WouldBeEncouragedToDespawn(int aistyle, int type);

    // What it hands to the things it spawns.
    IEntitySource GetSpawnSourceForNPCFromNPCAI() const;
    IEntitySource GetSpawnSourceForProjectileNPC() const;
    IEntitySource GetSpawnSource_ForProjectile() const;
    IEntitySource GetSpawnSource_NPCHurt() const;
    IEntitySource GetItemSource_Loot() const;
    IEntitySource GetItemSource_Misc(int itemSourceId) const;
    // Static, like the four after it: the source is a player or the world, so no creature has to
    // exist yet.
    static IEntitySource GetBossSpawnSource(int targetPlayerIndex);
    static IEntitySource GetSpawnSource_NPCCatch(int whoCatchedIt);
    static IEntitySource GetSpawnSource_NPCRelease(int whoReleasedIt);
    static IEntitySource GetSpawnSourceForNaturalSpawn();
    static IEntitySource GetSpawnSourceForTownSpawn();

    // Defaults and scaling.
    void SetDefaults(int Type, NPCSpawnParams spawnparams = {});
    void SetDefaultsKeepPlayerInteraction(int Type);
    void SetNetShimmerEffect();
    static void SetWorldSpecificMonstersByWorldID();
    NPCSpawnParams GetMatchingSpawnParams() const;
    static int GetActivePlayerCount();
    // Static, so it cannot depend on one creature's `statsAreScaledForThisManyPlayers`;
    // `GetMyBalance` has access to it.
    static float GetBalance();
    float GetMyBalance() const;
    int GetAttackDamage_ScaledByStrength(float normalDamage) const;
    // Keeps the fraction. The next method takes the same arguments but returns an int, so choose
    // this one when further arithmetic follows.
    float GetAttackDamage_LerpBetweenFinalValuesFloat(float normalDamage, float expertDamage) const;
    int GetAttackDamage_LerpBetweenFinalValues(float normalDamage, float expertDamage) const;
    int GetAttackDamage_ForProjectiles(float normalDamage, float expertDamage) const;
    int GetAttackDamage_ForProjectiles_MultiLerp(float normalDamage, float expertDamage, float masterDamage) const;

    // Spawning.
    static void SpawnNPC();
    static void SetRemixHax();
    static void ResetRemixHax();
    static bool AnyDanger(bool quickBossNPCCheck = false, bool ignorePillarsAndMoonlordCountdown = false);
    static bool AnyoneNearCultists();
    static bool BusyWithAnyInvasionOfSorts();
    static bool IsValidSpawningGroundTile(int x, int y);
    static void SpawnFaelings(int plr);
    static void setFireFlyChance();
    static void SpawnOnPlayer(int plr, int Type);
    static void SpawnBoss(int spawnPositionX, int spawnPositionY, int Type, int targetPlayerIndex);
    static bool SpawnMechQueen(int onWhichPlayer);
    static void SpawnSkeletron(int onWho);
    static void SpawnWOF(Vector2 pos);
    static bool MechSpawn(float x, float y, int Type);
    void ViolentlySpawnNerdySlime();
    void Transform(int newType);
    void TransformVisuals(int oldType, int newType);
    void AttemptToConvertNPCToEvil(bool crimson);
    void GetShimmered();
    static void TransformElderSlime(int npcIndex);
    static void TransformCopperSlime(int npcIndex);

    // The tick.
    void UpdateNPC(int i);
    // `netOffset` belongs to a single creature, but this is static and takes no slot, so it is a
    // step for the pool and not for one creature.
    static void ResetNetOffsets();
    void GetTileCollisionParameters(Vector2& cPosition, int& cWidth, int& cHeight) const;
    void Teleport(Vector2 newPos, int Style = 0, int extraInfo = 0);
    void UpdateAltTexture();
    void UpdateNPC_UpdateTrails();
    void AddBuff(int buff, int time, bool quiet = false);
    // Takes a slot in `buffType`, not a buff id. Both are ints, so passing an id compiles; turn an
    // id into a slot with `FindBuffIndex` first.
    void DelBuff(int buffIndex);
    int FindBuffIndex(int buff) const;
    void RequestBuffRemoval(int buffTypeToRemove);
    void UpdateNPC_BuffSetFlags(bool lowerBuffTime = true);
    void UpdateNPC_BuffApplyDOTs();

    // Frames and colours.
    void FindFrame();
    // Differs only in case from the field `setFrameSize`, which marks that this size is still to
    // be settled.
    void SetFrameSize();
    Color GetAlpha(Color newColor) const;
    Color GetColor(Color newColor) const;
    Color GetShimmerColor(Color newColor) const;
    Color GetNPCColorTintedByBuffs(Color npcColor) const;
    static Color buffColor(Color newColor, float R, float G, float B, float A);
    // The same white for each creature; `color`, `alpha` and the buffs play no part.
    Color GetBestiaryEntryColor() const { return Color::White; }
    bool CanApplyHunterPotionEffects() const;
    int GetBossHeadTextureIndex() const;
    float GetBossHeadRotation() const;
    SpriteEffects GetBossHeadSpriteEffects() const;
    static bool GetNPCLocation(int i, bool seekHead, bool averageDirection, int& index, Vector2& pos);

    // Targets.
    bool HasPlayerTarget() const { return target >= 0 && target < 255; }
    // Accepts 300 to 499. The slot 200 that `NewNPC` returns for no creature would become 500 and
    // is turned down. Only the range is tested, not whether the creature in that slot is alive.
    bool HasNPCTarget() const { return target >= NPC_TARGETS_START && target < NPC_TARGETS_START + 200; }
    // 305 becomes 5, while 7 stays 7 and -1 stays -1. Player 5 and creature 5 give the same
    // result, so ask `HasNPCTarget` before choosing the array to index.
    int TranslatedTargetIndex() const { return HasNPCTarget() ? target - NPC_TARGETS_START : target; }
    // The inverse of `TranslatedTargetIndex` for creatures: slot 12 gives 312, which another
    // creature can store in its `target`.
    int WhoAmIToTargettingIndex() const { return whoAmI + NPC_TARGETS_START; }
    bool SupportsNPCTargets() const;
    bool HasValidTarget() const;
    /// The targeted player, or a blank one.
    Player& TargetPlayer() const;
    NPCAimedTarget GetTargetData(bool ignorePlayerTankPets = true) const;
    void TargetClosest(bool faceTarget = true);
    void TargetClosest_WOF(bool faceTarget = true);
    // An empty `checkPosition` means that none was given; a zero vector would be a real position.
    void TargetClosestUpgraded(bool faceTarget = true, std::optional<Vector2> checkPosition = {});
    int FindClosestPlayer() const;
    int FindClosestPlayer(float& distanceToPlayer) const;
    void FaceTarget();

    // Behaviour.
    void AI();
    void SimpleFlyMovement(Vector2 desiredVelocity, float moveSpeed);
    bool NPCCanStickToWalls() const;
    bool AI_AttemptToFindTeleportSpot(Vector2& chosenTile, int targetTileX, int targetTileY,
                                      int rangeFromTargetTile = 20, int telefragPreventionDistanceInTiles = 5,
                                      int solidTileCheckFluff = 1, bool solidTileCheckCentered = false,
                                      bool teleportInAir = false);
    void AI_001_SetRainbowSlimeColor();
    // Works from an id and a position, so it can be asked before a creature exists. The default
    // index 255 lies outside the range that `HasPlayerTarget` accepts.
    static bool DespawnEncouragement_AIStyle2_FloatingEye_IsDiscouraged(int npcID, Vector2 npcPosition,
                                                                        int targetIndex = 255);
    static bool DespawnEncouragement_AIStyle3_Fighters_NotDiscouraged(int npcID, Vector2 npcPosition,
                                                                      const NPC* npcInstance);
    static int GetEaterOfWorldsSegmentsCount();
    static int GetEaterOfWorldsSegmentsCountByGamemode(int gameMode);
    static bool IsMechQueenUp();
    Vector2 GetMechQueenCenter() const;
    static int GetBrainOfCthuluCreepersCount();
    void SpawnStardustMark_StardustTower();
    void SpawnStardustMark_StardustWorm();
    static bool BigMimicSummonCheck(int x, int y, Player& user);
    void BigMimicSpawnSmoke();
    static bool IsARuruzedivNearScreen();
    static bool IsRuruzedivHostile();
    void SpawnPassiveShadowHands(float lifePercent, int handDamage);
    static bool ShouldEmpressBeEnraged();
    bool AI_120_HallowBoss_IsGenuinelyEnraged() const;
    bool AI_120_HallowBoss_IsInPhase2() const;
    static Color AI_121_QueenSlime_GetDustColor();
    static void InitializeMoonLordAttacks();
    static void InitializeMoonLordAttacks2();
    static bool TooWindyForButterflies();
    static void FairyEffects(Vector2 where, int colorVariant);
    static bool FindCattailTop(int landX, int landY, int& cattailX, int& cattailY);
    NPC* AI_113_WindyBalloon_GetSlaveNPC();

    // Being hit. A strike returns the damage dealt.
    double StrikeNPC(int Damage, float knockBack, int hitDirection, bool crit = false, bool noEffect = false,
                     bool fromNet = false);
    // Takes the same arguments in the same order as `StrikeNPC`. The flags go by position: to pass
    // `fromNet`, a caller must also spell out `crit` and `noEffect`, and swapped flags still
    // compile.
    double StrikeNPCNoInteraction(int Damage, float knockBack, int hitDirection, bool crit = false,
                                  bool noEffect = false, bool fromNet = false);
    // Returns nothing, despite its name; to read a remaining time, look in `immune`, whose indices
    // run from 0 to 255.
    void GetImmuneTime(int fromWho, int time);
    bool HittableForOnHitRewards() const;
    int checkArmorPenetration(int armorPenetration, float armorPenetrationPercent = 0) const;
    void PopAllAttachedProjectilesAndTakeDamageForThem();
    void HitEffect(int hitDirection = 0, double dmg = 10);
    // The last three parameters are references that the call may change, so the caller must set
    // them up beforehand and read them afterwards.
    static void GetMeleeCollisionData(Rectangle victimHitbox, int enemyIndex, int& specialHitSetter,
                                      float& damageMultiplier, Rectangle& npcRect);
    bool IsDamageDodgeable() const;
    // The span borrows the caller's flags and needs them side by side in memory as real bools. A
    // `std::vector<bool>` packs its bits and cannot be passed.
    void GetHurtByOtherNPCs(std::span<const bool> acceptableNPCIDs);
    void BeHurtByOtherNPC(int npcIndex, NPC& thatNPC);
    void HealEffect(int healAmount, bool broadcast = true);
    // Needs only a box, so it also serves where there is no creature at hand. The first argument
    // decides between the two overloads.
    static void HealEffect(Rectangle r, int healAmount, bool broadcast = true);
    void ReflectProjectiles(Rectangle myRect);
    bool CanReflectProjectile(const Projectile& proj) const;
    void ReflectProjectile(Projectile& proj);
    void PlayerInteraction(int player);
    void ApplyInteraction(int player);
    bool AnyInteractions() const;
    bool GetWereThereAnyInteractions() const;
    void CopyInteractions(const NPC& npc);
    // Static, so the creature is named by its slot `i`. The default -1 for `who` is no player's
    // index.
    static void CatchNPC(int i, int who = -1);
    static bool CanReleaseNPCs(int who);
    static int ReleaseNPC(int x, int y, int Type, int Style, int who);
    static void LadyBugKilled(Vector2 Position, bool GoldLadyBug = false);
    void LadyBugLuck(int plr, bool GoldLadyBug = false);

    // Death and loot.
    void checkDead();
    void NPCLoot();
    int BannerID() const;
    bool ExcludedFromDeathTally() const;
    void CountKillForBannersAndDropThem();
    static void ResetKillCount();
    bool IsNPCValidForBestiaryKillCredit() const;
    std::string GetBestiaryCreditId() const;
    void DropItemInstanced(Vector2 Position, Vector2 HitboxSize, int itemType, int itemStack = 1,
                           bool interactionRequired = true);
    void moneyPing(Vector2 pos);
    void CountKillForAchievements();
    // The flag comes by reference, so its earlier value is still visible to the call. Pass the
    // flag itself and do not set it beforehand, or that earlier value is lost.
    static void SetEventFlagCleared(bool& eventFlag, int gameEventId);
    static void ResetZozaraHatTime();
    static int GetNPCInvasionGroup(int npcID);

    // Names.
    bool HasGivenName() const { return !GivenName.empty(); }
    std::string TypeName() const;
    std::string FullName() const;
    std::string GivenOrTypeName() const;
    NetworkText GetTypeNetName() const;
    NetworkText GetGivenNetName() const;
    NetworkText GetFullNetName() const;
    NetworkText GetGivenOrTypeNetName() const;
    // An empty optional is distinct from an empty string, which `GivenName` may well hold, as
    // `HasGivenName` shows. Test the optional before using the name.
    static std::optional<std::string> GetFirstNPCNameOrNull(int npcType);
    static std::string GetFullnameByID(int npcID);
    static std::string getNewNPCName(int npcType);
    static void setNPCName(const std::string& newName, int npcType, bool resetExtras = false);

    // Town residents.
    bool isLikeATownNPC() const;
    bool CanTalk() const;
    bool CanBeTalkedTo() const;
    bool IsShimmerVariant() const;
    bool UsesPartyHat() const;
    PartyHatColor GetPartyHatColor() const;
    static int TypeToDefaultHeadIndex(int npcType);
    static bool SpawnAllowed_ArmsDealer();
    static bool SpawnAllowed_Demolitionist();
    static bool SpawnAllowed_DyeTrader();
    static bool SpawnAllowed_Merchant();
    static bool SpawnAllowed_Nurse();
    static void GiveTownUniqueDataToNPCsThatNeedIt(int Type, int nextNPC);
    static bool RerollVariationForNPCType(int npcType);
    static void UnlockOrExchangePet(bool& petBoughtFlag, int npcType, const std::string& textKeyForLicense,
                                    int netMessageData);
    void TrySyncingUniqueTownNPCData(int npcIndex);
    void UpdateHomeTileState(bool isHomeless, int x, int y);
    static void HaveDryadDoFarrowAnimation();
    Color GetMagicAuraColor() const;
    int GetShootingFrame(float circleY) const;
    /// The place and the rotation of a swung weapon.
    std::pair<Vector2, float> GetSwingStats(int swingMax, int swingCurrent, int aimDir, int itemWidth,
                                            int itemHeight) const;
    static bool ShouldBestiaryGirlBeLycantrope();
    std::string GetChat();
};

} // namespace sod
