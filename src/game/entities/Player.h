/*
 * Declares the character that moves, fights, builds and carries items, and gathers its plain state
 * from topic records by inheritance. Each tick `Update` drives it: `ResetEffects` clears the
 * effects, then equipment, buffs and surroundings set them again for movement, combat and item use
 * to read. Items and helper objects are reached through references to storage the player owns,
 * which keeps their headers out of this one. Some settings are static and shared by all players,
 * while others come from accessors that answer for the current local user, so that user's state
 * must be loaded first.
 */
#pragma once

#include "base/core/GameEvent.h"
#include "content/ids/WingStats.h"
#include "framework/platform/users/PlatformUser.h"
#include "game/entities/Entity.h"
#include "game/entities/PlayerCharacter.h"
#include "game/entities/PlayerCombat.h"
#include "game/entities/PlayerControls.h"
#include "game/entities/PlayerEffects.h"
#include "game/entities/PlayerLook.h"
#include "game/entities/PlayerMotion.h"
#include "game/entities/PlayerSurroundings.h"

namespace sod {

// Declarations are enough here, since these types appear only as pointers, references, parameters
// and results. A source file that looks inside one must include its header.
class Chest;
class CreativeUnlocksTracker;
class DoorOpeningHelper;
struct EquipmentLoadout;
class HitTile;
class Item;
class ItemTrader;
class LocalUser;
class NPC;
struct NPCKillAttempt;
class PlayerDeathReason;
class PlayerFileData;
class Tile;

/// One character in the world. Its fields are grouped by topic in the base records.
class Player : public Entity,
               public PlayerCharacter,
               public PlayerEffects,
               public PlayerControls,
               public PlayerMotion,
               public PlayerLook,
               public PlayerCombat,
               public PlayerSurroundings {
    // Defined out of sight of this header, so its contents can change without recompiling
    // everything that includes the player.
    struct Trackers;
    // Declared ahead of the reference members below, so it is initialised before them and
    // destroyed after them.
    std::unique_ptr<Trackers> _trackers;

public:
    // Has to bind every reference member, since none has an initialiser here and a reference
    // cannot be bound later.
    Player();
    // Must be defined where `Trackers` is complete, because `unique_ptr` needs the full type to
    // delete it.
    ~Player() override;
    // A copy would be wrong as well as costly: its references could end up naming the first
    // player's items. Declaring these two also rules out moves, so players stay where they are
    // built. Use `clientClone` or `CopyVisuals` to carry over chosen parts.
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    using ChannelCancelKey = sod::ChannelCancelKey;
    using CompositeArmData = sod::CompositeArmData;
    using CompositeArmStretchAmount = sod::CompositeArmStretchAmount;
    using DirectionalInputSyncCache = sod::DirectionalInputSyncCache;
    using ItemSpaceStatus = sod::ItemSpaceStatus;
    using OverheadMessage = sod::OverheadMessage;
    using RabbitOrderFrameHelper = sod::RabbitOrderFrameHelper;
    using RandomTeleportationAttemptSettings = sod::RandomTeleportationAttemptSettings;
    using SavedPlayerDataWithAnnoyingRules = sod::SavedPlayerDataWithAnnoyingRules;
    using SelectionRadial = sod::SelectionRadial;

    /// The entries of `builderAccStatus`.
    struct BuilderAccToggleIDs {
        static constexpr int RulerLine = 0;
        static constexpr int RulerGrid = 1;
        static constexpr int AutoActuate = 2;
        static constexpr int AutoPaint = 3;
        // The four wire colours run from 4 to 7 without a gap, but the actuators are at 9, so a
        // loop over the colours does not reach them.
        static constexpr int WireVisibility_Red = 4;
        static constexpr int WireVisibility_Green = 5;
        static constexpr int WireVisibility_Blue = 6;
        static constexpr int WireVisibility_Yellow = 7;
        static constexpr int HideAllWires = 8;
        static constexpr int WireVisibility_Actuators = 9;
        static constexpr int BlockSwap = 10;
        // Stored the other way round from what one expects: 0 means biome torches are on and 1
        // means off, as `UsingBiomeTorches` reads it.
        static constexpr int TorchBiome = 11;
        // One more than the highest number. A new entry takes the value 12 and raises this to 13;
        // renumbering the old ones would change what stored settings mean.
        static constexpr int Count = 12;
    };

    // One choice for the whole program, unlike `SmartCursorSettings`, which follows the local
    // user.
    struct Settings {
        enum class HoverControlMode { Hold, Click };
        static inline HoverControlMode HoverControl = HoverControlMode::Hold;
        static void CycleHoverControl();
    };

    /// The current local user's smart-cursor choices.
    struct SmartCursorSettings {
        // Returns a reference, so the same call reads and writes the choice. Ask again after
        // another user's state is loaded rather than keeping the reference.
        static bool& SmartBlocksEnabled();
        static bool& SmartAxeAfterPickaxe();
    };

    struct Hooks {
        // Static, so a handler subscribes once and is called for whichever player enters; the
        // argument tells which one it was.
        static inline GameEvent<Player&> OnEnterWorld;

        static void PlayerConnect(int playerIndex);
        static void PlayerDisconnect(int playerIndex);
        static void EnterWorld(int playerIndex);
    };

    // Sizes and slots.
    static constexpr int nameLen = 20;
    static constexpr int defaultWidth = 20;
    static constexpr int defaultHeight = 42;
    // Three armour and seven accessory slots make the ten of `SupportedSlotSets`. `armor` has room
    // for two such sets, 20 entries, while `dye` has ten. Changing one of these numbers means
    // changing the array sizes too.
    static constexpr int SupportedSlotsArmor = 3;
    static constexpr int SupportedSlotsAccs = 7;
    static constexpr int SupportedSlotSets = 10;
    // Leaves two of the seven accessory slots, the extra ones that `IsItemSlotUnlockedAndUsable`
    // guards.
    static constexpr int InitialAccSlotCount = 5;
    // The five numbers from 0 to 4 match the five entries of `miscEquips` and of `miscDyes`, so a
    // piece of equipment and its dye share an index.
    static constexpr int miscSlotPet = 0;
    static constexpr int miscSlotLight = 1;
    static constexpr int miscSlotCart = 2;
    static constexpr int miscSlotMount = 3;
    static constexpr int miscSlotHook = 4;
    static constexpr int SupportedMiscSlotCount = 5;
    // Indices 0 to 3 into the four entries of `_temporaryItemSlots`, which hold items that are in
    // no ordinary slot when the player is saved.
    static constexpr int SaveSlotIndex_MouseItem = 0;
    static constexpr int SaveSlotIndex_CreativeSacrifice = 1;
    static constexpr int SaveSlotIndex_GuideItem = 2;
    static constexpr int SaveSlotIndex_TinkererItem = 3;
    static constexpr int SaveSlotIndexCount = 4;

    // Tuning.
    static constexpr float defaultGravity = 0.4f;
    // Divide pixels by this to get metres: the default height of 42 pixels comes to about 1.6.
    static constexpr float PixelsPerMeter = 26.24672f;
    static constexpr float manaSickLessDmg = 0.25f;
    // Below 1, so it shortens: a wait of 3600 ticks becomes 2700.
    static constexpr float PhilosopherStoneDurationMultiplier = 0.75f;
    static constexpr float itemGrabSpeed = 0.45f;
    static constexpr float itemGrabSpeedMax = 4;
    static constexpr int defaultItemGrabRange = 42;
    static constexpr int crystalLeafDamage = 100;
    static constexpr int crystalLeafKB = 10;
    static constexpr int manaSickTime = 300;
    // Twice `manaSickTime`, so time that adds up reaches the limit with the second full dose.
    static constexpr int manaSickTimeMax = 600;
    static constexpr int maxSolarShields = 3;
    static constexpr int nebulaMaxLevel = 3;
    static constexpr int fartKartCloudDelayMax = 20;
    static constexpr int respawnTimerMax = 3600;
    static constexpr int SafeItemAnimationTimeForPreventingExploits = 20;
    static constexpr int ChairSittingMaxDistance = 40;
    static constexpr int SHIELD_PARRY_DURATION = 20;
    static constexpr int SHIELD_PARRY_DURATION_DRAWING_TWEAKER = 20;
    static constexpr int SHIELD_PARRY_DAMAGE_BUFF_MULTIPLIER = 5;
    static constexpr int maxTorchAttacks = 200;
    /// The buffs of the first generation of pets.
    static const Array<int, 17> PetBuffs;

    // Shared by all players.
    static inline bool disabledBlizzardGraphic = false;
    static inline bool disabledBlizzardSound = false;
    static inline float airLightDecay = 1;
    static inline float solidLightDecay = 1;
    // No tile has the coordinate -1, so the starting pair cannot match a real sign.
    static inline int lastRequestSignX = -1;
    static inline int lastRequestSignY = -1;
    static inline int FlexibleWandRandomSeed = 0;
    static inline int FlexibleWandCycleOffset = 0;
    static inline Point FlexibleWandLastPosition{};
    // Scratch for the limit on projectiles stuck in one creature.
    static inline Array<Point, 5> _tentacleSpikesMax5{};
    static inline Array<Point, 5> _bloodButchererMax5{};
    /// An empty item that stands in where there is none.
    static const Item defaultItem;
    /// A blank player that stands in where there is none.
    static Player& EmptyPlayer();

    // Kept for each local user.
    static int& taxRate();
    static int& tileRangeX();
    static int& tileRangeY();
    // These accessors return references and can be assigned to. They belong to the local user and
    // not to a `Player`, so load the right user's state before reading them on behalf of a player
    // on a shared screen.
    static int& tileTargetX();
    static int& tileTargetY();
    static int& jumpHeight();
    static float& jumpSpeed();
    static int& BlockInteractionWithProjectiles();
    static bool& lastPound();
    static int& musicNotes();

    // The user behind the player, and the network.
    PlatformUser UserData{};
    /// Null for a player on another machine.
    sod::LocalUser* LocalUser = nullptr;
    int netSkip = 0;
    int oldSelectItem = 0;
    bool netLife = false;
    bool netMana = false;
    int netLifeTime = 0;
    int netManaTime = 0;
    /// 0 loaded, 1 written by a newer version, 2 or more damaged.
    int loadStatus = 0;
    /// The tiles around this remote player are not loaded here.
    bool outOfRange = false;
    int afkCounter = 0;
    bool isControlledByFilm = false;
    bool isOperatingAnotherEntity = false;

    // Owned by the player, but declared in headers of their own.
    HitTile& hitTile;
    // A second tracker of the same type, so that progress noted here does not mix with that in
    // `hitTile`.
    HitTile& hitReplace;
    DoorOpeningHelper& doorHelper;
    CreativeUnlocksTracker& creativeTracker;

    // Likewise: its `PlayerItems`.
    Array<Item, 59>& inventory;
    // A reference member does not become const with its owner: even through a `const Player&` the
    // items can be changed. The compiler will not catch a method marked const that alters them.
    Array<Item, 20>& armor;
    Array<Item, 10>& dye;
    Array<Item, 5>& miscEquips;
    Array<Item, 5>& miscDyes;
    Chest& bank;
    Chest& bank2;
    Chest& bank3;
    Chest& bank4;
    Array<Item, 4>& _temporaryItemSlots;
    // Three sets, so `TrySwitchingLoadout` has the indices 0 to 2 to choose from.
    Array<EquipmentLoadout, 3>& Loadouts;
    Item& trashItem;
    Item& lastVisualizedSelectedItem;

    // Geometry.
    Vector2 VisualPosition() const override { return {position.X, position.Y + gfxOffY}; }
    static Vector2 DefaultSize() { return {defaultWidth, defaultHeight}; }
    // One pixel up, to be added to a position.
    static Vector2 BlehOldPositionFixer() { return {0, -1}; }
    // Multiply an offset by this to mirror it with the body. With `direction` -1 and `gravDir` 1,
    // the offset (10, 4) becomes (-10, 4).
    Vector2 Directions() const { return {static_cast<float>(direction), gravDir}; }
    float HeightOffsetVisual() const;
    float HeightOffsetHitboxCenter() const;
    float MountXOffset() const;
    int HeightOffsetBoost() const;
    int HeightMapOffset() const;
    Rectangle HitboxForBestiaryNearbyCheck() const;
    /// The middle of the body, which a mount or a stool lifts within the hitbox.
    Vector2 MountedCenter() const;
    void SetMountedCenter(Vector2 center);
    /// Where a point on the upright body is once the body is turned, seated or laid down.
    Vector2 RotatedRelativePoint(Vector2 pos, bool reverseRotation = false, bool addGfxOffY = true) const;
    // Changes both coordinates in place, so keep a copy if the unturned point is still needed.
    void RotateRelativePoint(float& x, float& y) const;
    /// The living player nearest to a box; failing that the first active one, or 0.
    static uint8_t FindClosest(Vector2 Position, int Width, int Height);

    // States.
    bool CCed() const { return frozen || webbed || stoned; }
    bool DeadOrGhost() const { return dead || ghost; }
    // True for the key itself or for the flag that keeps the hover going once the key is released.
    bool TryingToHoverUp() const { return controlUp || tryKeepingHoveringUp; }
    bool TryingToHoverDown() const { return controlDown || tryKeepingHoveringDown; }
    bool isLockedToATile() const { return sitting.isSitting || sleeping.isSleeping; }
    // A mount only suspends the effect: the timer is not touched here, so the physics return on
    // dismounting if time is left.
    bool PortalPhysicsEnabled() const { return _portalPhysicsTime >= 1 && !mount.Active(); }
    // Turns the counter into a fraction for cyclic effects: 75 gives 0.25 and 150 gives 0.5. The
    // float divisor matters, since an integer one would give 0 for every count below 300.
    float miscCounterNormalized() const { return miscCounter / 300.0f; }
    // Needs both the unlock and the choice. `SetUsingSuperCart` changes only the choice, so
    // setting it to true has no visible result while the cart is locked.
    bool UsingSuperCart() const { return unlockedSuperCart && enabledSuperCart; }
    void SetUsingSuperCart(bool value) { enabledSuperCart = value; }
    bool UsingBiomeTorches() const {
        return unlockedBiomeTorches && builderAccStatus[BuilderAccToggleIDs::TorchBiome] == 0;
    }
    // Writes the inverted value that `UsingBiomeTorches` expects, and does not unlock anything:
    // before the unlock the getter stays false whatever is stored.
    void SetUsingBiomeTorches(bool value) { builderAccStatus[BuilderAccToggleIDs::TorchBiome] = value ? 0 : 1; }
    bool IsVoidVaultEnabled() const { return voidVaultInfo[0]; }
    // Touches entry 0 alone; the others in `voidVaultInfo` keep their values.
    void SetIsVoidVaultEnabled(bool value) { voidVaultInfo[0] = value; }
    // Gives the item itself and not a copy, so changes stay in the inventory. Fetch it again after
    // the selection may have changed.
    Item& HeldItem();
    const Item& HeldItem() const;
    bool ItemTimeIsZero() const { return itemTime == 0; }
    // The origin of the world stands for no target, so a target at exactly (0, 0) cannot be
    // expressed. Assign `Vector2()` to clear it.
    bool HasMinionRestTarget() const { return MinionRestTargetPoint != Vector2(); }
    bool Male() const;
    void SetMale(bool value);
    bool IsStandingStillForSpecialEffects() const;
    int breathCDMax() const;
    bool ShouldFloatInWater() const;
    bool ShouldNotDraw() const;
    bool CanBeTalkedTo() const;
    bool MountFishronSpecial() const;
    /// False for the two extra accessory slots while the character or the world has not unlocked them.
    bool IsItemSlotUnlockedAndUsable(int slot) const;
    bool CanDemonHeartAccessoryBeShown() const;
    bool CanMasterModeAccessoryBeShown() const;
    int GetAmountOfExtraAccessorySlotsToShow() const;
    /// Starts a conversation, or ends it with -1, and sets the shop prices that go with it.
    void SetTalkNPC(int npcIndex, bool fromNet = false);
    void AccumulateGolfingScore(int score);

    // Poses and draw offsets.
    void UpdateAdvancedShadows();
    /// A recent pose; 0 is the newest.
    EntityShadowInfo GetAdvancedShadow(int shadowIndex) const;
    // Only the count goes to 0; the stored poses remain but no longer count as available until
    // `UpdateAdvancedShadows` records new ones.
    void ResetAdvancedShadows() { availableAdvancedShadowsCount = 0; }
    void SetCompositeArmFront(bool enabled, CompositeArmStretchAmount stretch, float rotation);
    void SetCompositeArmBack(bool enabled, CompositeArmStretchAmount stretch, float rotation);
    Vector2 GetHairDrawOffset(int hairID, bool hatHair) const;
    Vector2 GetHelmetDrawOffset() const;
    Vector2 GetHelmetOffsetAddonFromFaceHead(Vector2 headOffset) const;
    Vector2 GetBeardDrawOffsetFromHelmet() const;
    Vector2 GetFaceHeadOffsetFromHelmet() const;
    Vector2 GetLegsDrawOffset() const;
    /// Which layers of hair the headgear lets through.
    void GetHairSettings(bool& fullHair, bool& hatHair, bool& hideHair, bool& backHairDraw,
                         bool& drawsBackHairWithoutHeadgear) const;

    // Controls. `keyDir` is 0 down, 1 up, 2 right or 3 left.
    void ResetControls();
    static int GetMouseScrollDelta();
    void UpdateControlHolds();
    void KeyDoubleTap(int keyDir);
    void KeyHoldDown(int keyDir, int holdTime);
    void TryOpeningFullscreenMap();
    void TryOpeningInGameOptionsBasedOnInput();
    /// On a client, tells the server when the controls have changed.
    void TrySyncingInput() const;
    void UpdateMiscCounter();
    void UpdatePortableStoolUsage();

    // The tick.
    /// Returns every effect to its neutral value, for equipment, buffs and surroundings to set again.
    void ResetEffects();
    // Effects do not carry over from tick to tick. Anything set before `ResetEffects` runs is
    // lost, so a lasting effect must be applied again each tick by a buff, a piece of equipment or
    // the surroundings.
    void Update(int i);
    void ChangeDir(int dir);
    void UpdateLifeRegen();
    void UpdateManaRegen();
    void AdjustRemainingPotionSickness();

    // Buffs and pets.
    void AddBuff(int type, int timeToAdd, bool quiet = true);
    // Takes a position in the buff list, while `ClearBuff` takes a buff type. Both are plain
    // integers, so the compiler accepts a mix-up. `FindBuffIndex` leads from a type to a slot.
    void DelBuff(int slot);
    void ClearBuff(int type);
    int CountBuffs() const;
    int FindBuffIndex(int type) const;
    void TryToResetHungerToNeutral();
    void UpdateStarvingState(bool withEmote);
    void UpdateBuffs(int i);
    void UpdateStormTigerStatus();
    void UpdateZavuzezStatus();
    void UpdatePet(int i);
    void UpdatePetLight(int i);
    void TogglePet();
    void ToggleLight();
    void CheckForPetAchievement(int buffId);

    // Being hurt and healed.
    /// Returns the damage dealt, 0 when the hit was avoided.
    double Hurt(const PlayerDeathReason& damageSource, int Damage, int hitDirection, bool pvp = false,
                bool quiet = false, bool Crit = false, int cooldownCounter = -1, bool dodgeable = true);
    void HealEffect(int healAmount, bool broadcast = true);
    void ManaEffect(int manaAmount);
    void OnHit(float x, float y, Entity& victim);
    void Heal(int amount);
    // Static: it judges the hit from the same source, cooldown and dodge values that `Hurt`
    // receives, without a particular player at hand.
    static bool AllowShimmerDodge(const PlayerDeathReason& damageSource, int cooldownCounter, bool dodgeable);
    void ShadowDodge();
    void BrainOfConfusionDodge();
    void NinjaDodge();
    void SetImmuneTimeForAllTypes(int time);
    void GiveImmuneTimeForCollisionAttack(int time);
    bool HasNPCBannerBuff(int bannerType) const;
    void NebulaLevelup(int type);
    void OnKillNPC(const NPCKillAttempt& attempt, const Entity* externalKillingBlowSource);
    void RemoveAllFishingBobbers();
    void ResizeHitbox();
    void addDPS(int dmg);
    void checkDPSTime();
    int getDPS();
    bool isNearFairy() const;
    // A distance cannot be negative, so the default of -1 marks a call that gives no range.
    bool isNearNPC(int type, float range = -1) const;

    // Hitting others.
    void ApplyDamageToNPC(NPC& npc, int damage, float knockback, int hitDirection, bool crit);
    // Leave `projectile` null when the player strikes directly; pass it when the hit comes from
    // something the player fired.
    bool CanNPCBeHitByPlayerOrPlayerProjectile(const NPC& npc, const Projectile* projectile = nullptr) const;
    void Counterweight(Vector2 hitPos, int damage, float knockback);
    bool InOpposingTeam(const Player& other) const;
    void StatusToNPC(int itemType, int npcIndex);
    // The counterpart of `StatusToNPC` with a player's index in second place. The two index
    // different pools, so the numbers must not be swapped.
    void StatusToPlayerPvP(int itemType, int playerIndex);
    void UpdateProjectileCaches(int i);

    // Death and respawning.
    void KillMe(const PlayerDeathReason& damageSource, double dmg, int hitDirection, bool pvp = false);
    int GetRespawnTime(bool pvp) const;
    static void AdjustRespawnTimerForWorldJoining(Player& newPlayer);
    int64_t DropCoins();
    void DropItems();
    // Hands the floor tile back through its two parameters, and the result tells whether to rely
    // on them. It belongs with the two static helpers below: one judges an area, the other alters
    // tiles to make room.
    bool Spawn_GetPositionAtWorldSpawn(int& floorX, int& floorY);
    void Spawn_SetPositionAtWorldSpawn();
    static bool Spawn_IsAreaAValidWorldSpawn(int floorX, int floorY);
    static void Spawn_ForceClearArea(int floorX, int floorY);
    void Spawn(PlayerSpawnContext context);
    void UpdateDead();
    void Ghost();
    void ResetVisibleAccessories();

    // Biomes and luck.
    void UpdateBiomes();
    void ForceUpdateBiomes();
    void UpdateGraveyard(bool immediate = false);
    void ManageSpecialBiomeVisuals(const std::string& biomeName, bool inZone, Vector2 activationSource = {});
    void TrySpawningFaelings();
    bool ShoppingZone_AnyBiome() const;
    bool ShoppingZone_BelowSurface() const;
    bool ShoppingZone_Forest() const;
    /// A number below `range` that good luck pulls toward 0.
    int RollLuck(int range) const;
    // Static, because the position decides whose luck counts. This form takes a world position and
    // the next one takes tile coordinates, so tile numbers must not be wrapped in a `Vector2`. As
    // luck pulls toward 0, a rare event should be tested as a result of 0: with a range of 400,
    // that is 1 in 400 at neutral luck.
    static int GetClosestRollLuck(Vector2 position, int range);
    static int GetClosestRollLuck(int tileX, int tileY, int range);
    float NormalizedLuck() const;
    void AddCoinLuck(Vector2 coinPosition, int coinAmount);
    void RecalculateLuck();
    void UpdateLuck();
    void TorchAttack();

    // Equipment.
    void UpdateEquips(int i);
    void UpdatePermanentBoosters();
    void RefreshInfoAccs();
    WingStats GetWingStats(int wingID) const;
    void UpdateArmorSets(int i);
    void ApplyArmorSoundAndDustChanges();
    std::string GetArmourSetId(const std::string& textKey, const std::string& formatKey = {}) const;
    void ApplyEquipFunctional(int itemSlot, Item& item);
    void ApplyEquipVanity(int itemSlot, Item& item);
    void DoEyebrellaRainEffect();
    void SpawnHallucination(const Item& item);
    void QuenmarEye();
    void UpdateSocialShadow();
    void UpdateTeleportVisuals();
    void UpdateDyes();
    int ArmorSetDye() const;
    void UpdateVisibleAccessory(int itemSlot, const Item& item);
    void DisplayDollUpdate();
    bool CanVisuallyHoldItem(const Item& item) const;
    Color ChatColor() const;
    Color GetDeathAlpha(Color newColor) const;
    Color GetImmuneAlpha(Color newColor, float alphaReduction) const;
    Color GetImmuneAlphaPure(Color newColor, float alphaReduction) const;
    /// Chooses the visible equipment and the animation frames.
    void PlayerFrame();

    // Movement.
    void UpdateJumpHeight();
    void RefreshDoubleJumps();
    bool CanHit(const Entity& target) const;
    bool ConsumeSolarFlare();
    // With `multiplayerBroadcast` false the change stays on this machine, which suits a stop that
    // was itself reported over the network.
    void StopVanityActions(bool multiplayerBroadcast = true);
    void WingAirLogicTweaks();
    void WingFrame(bool wingFlap);
    bool ShouldDrawWingsThatAreAlwaysAnimated() const;
    void FloorVisuals(bool falling);
    // The creature and the player get separate immunity times, so one side can be ready for
    // another contact before the other.
    bool CollideWithNPCs(Rectangle myRect, float damage, float knockback, int npcImmuneTime, int playerImmuneTime);
    bool CanFitSpace(int heightBoost) const;
    void GamepadEnableGrappleCooldown();
    void LaunchMinecartHook(int myX, int myY);
    void QuickMinecart();
    bool QuickMinecartSnap();
    bool UseQuickMineCartHook();
    bool UseQuickMineCartSnapHook();
    void RemoveAllGrapplingHooks();
    void UpdateBlacklistedTilesForGrappling();
    bool IsBlacklistedForGrappling(Point tile) const;
    void FireGrapple(Item& item);
    void GrappleMovement();
    // A pointer into the player's own items, or null when there is nothing to use. Do not keep it
    // while items are being moved, as the slot may then hold something else.
    Item* QuickGrapple_GetItemToUse();
    void DoQueenSlimeHookTeleport(Vector2 targetPosition);
    void Teleport(Vector2 newPos, int Style = 0, int extraInfo = 0);
    void DoPotionOfReturnTeleportationAndSetTheComebackPoint();
    // Relies on the point that `DoPotionOfReturnTeleportationAndSetTheComebackPoint` left behind,
    // so that call comes first.
    void DoPotionOfReturnReturnToOriginalUsePosition();
    void AutoFinchStaff();
    // Empty when no spot was found; test the result before using the position.
    std::optional<Vector2> TryFindingShimmerFreeSpot();

    // Using items.
    void ItemCheck();
    void ItemCheckWrapped(int i);
    void ItemCheck_StartActualUse(Item& sItem);
    // Sets the time that `ItemTimeIsZero` looks at. The animation has its own timer, so a use that
    // should end with its swing needs both to agree, which is what `MatchItemTimeToItemAnimation`
    // is for.
    void SetItemTime(int frames);
    void SetItemAnimation(int frames);
    /// Holds the player in a use without arming an action, as held projectiles do.
    void SetDummyItemTime(int frames);
    void MatchItemTimeToItemAnimation();
    void InterruptItemUsageIfOverTile(int tileTypeToBeOver);
    bool CanUseItem();
    bool ItemCheck_CheckCanUse(Item& sItem);
    // Only asks. Ammunition is taken by `PickAmmo`, so a check here can be repeated at no cost.
    bool HasAmmo(const Item& sItem, bool canUse) const;
    bool SummonItemCheck(const Item& item) const;
    // By default this is a question and costs nothing; `pay` takes the mana as well.
    // `blockQuickMana` keeps a failed check from drinking a potion.
    bool CheckMana(int amount, bool pay = false, bool blockQuickMana = false);
    bool ItemCheck_PayMana(Item& sItem, bool canUse);
    void TryUpdateChannel(const Projectile& projectile);
    void TryCancelChannel(const Projectile& projectile);
    float GetAdjustedItemScale(const Item& item) const;
    Rectangle GetItemDrawFrame(int type) const;
    Vector2 ApplyRangeCompensation(float rangeCompensation, Vector2 startPos, Vector2 targetPos) const;
    std::optional<Vector2> HandPosition() const;
    std::optional<Vector2> MouthPosition() const;
    // Give the same stretch and rotation as to `SetCompositeArmFront`, or the point will not lie
    // on the hand that is drawn.
    Vector2 GetFrontHandPosition(CompositeArmStretchAmount stretch, float rotation) const;
    Vector2 GetBackHandPosition(CompositeArmStretchAmount stretch, float rotation) const;
    void FlipItemLocationAndRotationForGravity();
    void ApplyLifeAndOrMana(const Item& item);
    void ApplyPotionDelay(const Item& sItem);
    void UpdateMaxTurrets();
    void UpdateMinionTarget();
    PlayerFishingConditions GetFishingConditions();
    bool HasUnityPotion() const;
    void TakeUnityPotion();
    void UnityTeleport(Vector2 telePos);
    void HorsemansBlade_SpawnPumpkin(int npcIndex, int dmg, float kb);
    void PutItemInInventoryFromItemUsage(int type, int theSelectedItem = -1);
    void MagicConch();
    void DemonConch();
    void Shellphone_Spawn();
    void TeleportationPotion();
    void PlayDrums(float range);
    void PlayGuitarChord(float range);
    void ItemCheck_ManageRightClickFeatures();
    void TryTogglingShield(bool shouldGuard);
    bool CanParryAgainst(Rectangle blockingPlayerRect, Rectangle enemyRect, Vector2 enemyVelocity) const;

    // Weapons.
    int GetWeaponDamage(const Item& sItem) const;
    float bowEffectiveDamage() const;
    float gunEffectiveDamage() const;
    float specialistEffectiveDamage() const;
    int beeType();
    int beeDamage(int dmg) const;
    float beeKB(float KB) const;
    float GetWeaponKnockback(const Item& sItem, float KnockBack) const;
    // Answers through its reference parameters, so speed, damage and knockback should hold the
    // weapon's own values on entry for the ammunition to add to. Pass `dontConsume` to learn the
    // outcome without using up a shot.
    void PickAmmo(const Item& sItem, int& projToShoot, float& speed, bool& canShoot, int& Damage, float& KnockBack,
                  int& usedAmmoItemId, bool dontConsume = false);
    void FindSentryRestingSpot(int checkProj, int& worldX, int& worldY, int& pushYUp);
    static bool WouldSpotOverlapWithSentry(int worldX, int worldY, bool lightningAura);
    void CommandForbiddenStorm();
    void MinionRestTargetAim();
    void ResetMeleeHitCooldowns();
    // Kept by creature index, so a cooldown on one creature leaves the others open to the same
    // swing.
    void SetMeleeHitCooldown(int npcIndex, int timeInFrames);
    void TakeDamageFromJellyfish(int npcIndex);
    void TentacleSpike_TrySpiking(NPC& npc, const Item& sItem, float damage, float knockBack);
    void BloodButcherer_TryButchering(NPC& npc, const Item& sItem, float damage, float knockBack);

    // What the player hands to the things it spawns.
    IEntitySource GetItemSource_Death() const;
    IEntitySource GetItemSource_Misc(int itemSourceId) const;
    IEntitySource GetItemSource_OnHit(const Entity& victim, int itemSourceId) const;
    IEntitySource GetItemSource_OpenItem(int itemType) const;
    IEntitySource GetItemSource_TileInteraction(int tileCoordsX, int tileCoordsY) const;
    IEntitySource GetNPCSource_TileInteraction(int tileCoordsX, int tileCoordsY) const;
    IEntitySource GetProjectileSource_Accessory(const Item& item) const;
    // Wants the position in the buff list, as `DelBuff` does, and not the buff type.
    IEntitySource GetProjectileSource_Buff(int buffIndex) const;
    IEntitySource GetProjectileSource_Item(const Item& item) const;
    // The ammunition id is the one `PickAmmo` reports in `usedAmmoItemId`, so pick the ammunition
    // before building this source.
    IEntitySource GetProjectileSource_Item_WithPotentialAmmo(const Item& item, int ammoItemId) const;
    IEntitySource GetProjectileSource_Misc(int projectileSourceId) const;
    IEntitySource GetProjectileSource_OnHit(const Entity& victim, int projectileSourceId) const;
    IEntitySource GetProjectileSource_OnHurt(const Entity* attacker, int projectileSourceId) const;
    IEntitySource GetProjectileSource_SetBonus(int projectileSourceId) const;
    IEntitySource GetProjectileSource_TileInteraction(int tileCoordsX, int tileCoordsY) const;

    // Mining and building.
    void PickTile(int x, int y, int pickPower);
    void GetOtherPlayersPickTile(int x, int y, int pickDamage);
    bool HasEnoughPickPowerToHurtTile(int x, int y);
    /// By tile type: a cutting swing or projectile leaves it standing.
    std::span<const bool> GetTileCutIgnorance(bool allowRegrowth, bool fromTrap) const;
    // Moves the given point itself, so the caller's variable holds the limited position
    // afterwards.
    void LimitPointToPlayerReachableArea(Vector2& point) const;
    void PickWall(int x, int y, int damage);
    static bool CanPlayerSmashWall(int x, int y);
    // Fills its four reference parameters. The two optional ones can stay empty, which means that
    // no answer is forced and the normal rules decide.
    void FigureOutWhatToPlace(const Tile& targetTile, const Item& sItem, int& tileToCreate, int& previewPlaceStyle,
                              std::optional<bool>& overrideCanPlace, std::optional<int>& forcedRandom);
    Item* FindPaintOrCoating();
    int BiomeTorchHoldStyle(int style) const;
    int BiomeCampfireHoldStyle(int itemType) const;
    void MowTheLawn();
    void MowGrassTile(Vector2 thePos);
    bool CanDoWireStuffHere(int x, int y) const;

    // Using tiles, residents and pets.
    bool IsInTileInteractionRange(int targetX, int targetY, TileReachCheckSettings settings) const;
    bool InInteractionRange(int interactX, int interactY, TileReachCheckSettings settings) const;
    bool IsInInteractionRangeToMultiTileHitbox(int chestPointX, int chestPointY) const;
    void LookForTileInteractions();
    void LockGamepadTileInteractions();
    void TileInteractionsCheck(int x, int y);
    void TileInteractionsUse(int x, int y);
    void TileInteractionsMouseOver(int x, int y);
    void ShootFromCannon(int x, int y);
    void OpenChest(int x, int y, int newChest);
    void CloseSign();
    void HandleBeingInChestRange();
    // Builds a new list at each call, so the caller may change it freely but should not call this
    // in a tight loop.
    List<int> GetNearbyContainerProjectilesList() const;
    bool IsProjectileInteractibleAndInInteractionRange(const Projectile& proj, Vector2 compareSpot) const;
    void UpdateNearbyInteractibleProjectilesList();
    void FindSpawn();
    void ChangeSpawn(int x, int y);
    void RemoveSpawn();
    static bool CheckSpawn(int x, int y);
    static bool CheckSpawn_Internal(int x, int y);
    static bool IsHoveringOverABottomSideOfABed(int x, int y);
    bool ItemFitsWeaponRack(const Item& item) const;
    void GetPreferredGolfBallToUse(int& projType) const;
    bool TryPlacingAGolfBallNearANearbyTee(Vector2 placePosition);
    void PetAnimal(int animalNpcIndex);
    void UpdatePettingAnimal();
    bool CanSnapToPosition(Vector2 offset) const;
    void SmartSelectLookup();
    void SmartInteractLookup();
    void SmartSelect_PickToolForStrategy(int tX, int tY, int toolStrategy, bool wetTile);
    Item* SmartItem();
    bool IsRightClickItemActive() const;
    // Mixes units: `x` and `y` count tiles, while the distance is in pixels.
    bool IsWithinSnappngRangeToTile(int x, int y, int distanceInPixels) const;
    // Null when the tile does not trade, so test the result before use.
    static ItemTrader* TryGettingItemTraderFromBlock(const Tile& tile);

    // The inventory.
    /// Takes in as much of `newItem` as fits and returns the rest.
    [[nodiscard]] Item GetItem(int plr, Item newItem, GetItemSettings settings, bool disableMerge = false);
    ItemSpaceStatus ItemSpace(const Item& newItem) const;
    bool CanStoreItem(int plr, const Item& newItem) const;
    bool CanAcceptItemIntoInventory(const Item& item) const;
    void GrabItems(int i);
    // Takes the answer of `ItemSpace` for the same item, so ask that first and do not reuse a
    // status after the inventory has changed.
    bool CanPullItem(const Item& item, ItemSpaceStatus status) const;
    void dropItemCheck();
    void DropSelectedItem();
    void DropSelectedItem_InterruptActionsThatUseAnimations();
    void TryDroppingSingleItem(const IEntitySource& source, Item& theItem);
    void PlayDroppedItemAnimation(int time);
    void ToggleInv();
    static void OpenInventory();
    void ToggleCreativeMenu();
    void HandleHotbar();
    void UpdateChangeItem();
    bool HasItem(int type) const;
    bool HasItem(int type, std::span<const Item> collection) const;
    bool HasItemInInventoryOrOpenVoidBag(int type) const;
    bool HasItemInAnyInventory(int type) const;
    int FindItem(int netid) const;
    int FindItem(std::span<const int> netids) const;
    // The element type picks the meaning. A span of integers lists the wanted types, while this
    // span of flags is indexed by type, so it must be long enough for any type carried.
    int FindItem(std::span<const bool> validTypes) const;
    int FindItem(int type, std::span<const Item> collection) const;
    // The index means nothing without `inVoidBag`: when that is true it counts within the void
    // bag, and using it on `inventory` would reach an unrelated item.
    int FindItemInInventoryOrOpenVoidBag(int type, bool& inVoidBag) const;
    // May stop once the limit is reached, so compare the result with `stopCountingAt` and do not
    // treat it as the total.
    int CountItem(int type, int stopCountingAt) const;
    bool ConsumeItem(int type, bool reverseOrder = false, bool includeVoidBag = false);
    bool useVoidBag() const;
    bool IsStackingItems() const;
    bool HasLockedInventory() const;
    void QuickStackAllChests();
    bool BuyItem(int64_t price, int customCurrency = -1);
    // Prices are 64-bit because sums of coins can pass the 2147483647 that a 32-bit integer holds.
    // A `customCurrency` of -1 means ordinary coins; pass the same value here and to `BuyItem`.
    bool CanAffordItem(int64_t price, int customCurrency = -1);
    bool SellItem(const Item& item, int stack = -1);
    // Works out the price without selling, in contrast to `SellItem`. A `stack` of -1 is no count
    // but stands for the item's own stack.
    int64_t SellItemAmount(const Item& item, int stack = -1) const;
    void GetItemExpectedPrice(const Item& item, int64_t& calcForSelling, int64_t& calcForBuying) const;
    bool DoCoins(int i);
    void CollectTaxes();
    void RefreshItems(bool onlyIfVariantChanged = false);
    void QuickHeal();
    void QuickMana();
    void QuickBuff();
    void QuickMount();
    Item* QuickHeal_GetItemToUse();
    Item* QuickMana_GetItemToUse();
    Item* QuickMount_GetItemToUse();
    bool GetHasAvailableBuff(bool& canUse);
    void TrySwitchingLoadout(int loadoutIndex);
    void GetAnglerReward(NPC& angler, int questItemType);
    void GetDyeTraderReward(NPC& dyeTrader);
    void QuickSpawnItem(const IEntitySource& source, int type, int stack = 1);
    void OpenBossBag(int type);
    void OpenFishingCrate(int crateItemID);
    /// Copies what other machines are told about into `clonePlayer`, to find later what has changed.
    Player& clientClone(Player& clonePlayer) const;
    // Carries over appearance alone. Whole players cannot be assigned, so this is the way to dress
    // one as another.
    void CopyVisuals(const Player& other);

    // The player file.
    static void SavePlayer(PlayerFileData& playerFile, bool skipMapSave = false, bool forceSave = false);
    // Gives the file's record and not a bare player. A file can load and still be flawed, so look
    // at the player's `loadStatus`: only 0 means that it loaded properly.
    static std::shared_ptr<PlayerFileData> LoadPlayer(const std::string& playerPath, bool cloudSave);
    static std::shared_ptr<PlayerFileData> GetFileData(const std::string& file, bool cloudSave);
    static std::shared_ptr<PlayerFileData> LoadTutorialPlayer();
    static void ClearPlayerTempInfo();
    void SetPlayerDataToOutOfClassFields();
    void FixLoadedData();
    // Works in place on the array it is given and needs no player, but the array must have exactly
    // the 20 entries of `armor`.
    static void FixLoadedData_EliminiateDuplicateAccessories(Array<Item, 20>& armorArray);
    Color GetHairColor(bool useLighting = true) const;
};

} // namespace sod
