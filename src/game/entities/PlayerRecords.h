#pragma once

#include "game/entities/EntitySource.h"

namespace sod {

class Item;
class Player;
class Projectile;
class TextSnippet;
class TileEntity;

enum class PlayerSpawnContext { ReviveFromDeath, SpawningIntoWorld, RecallFromItem };

enum class CompositeArmStretchAmount { Full, None, Quarter, ThreeQuarters };

/// The pose of an arm that is drawn apart from the body.
struct CompositeArmData {
    bool enabled = false;
    CompositeArmStretchAmount stretch = CompositeArmStretchAmount::Full;
    float rotation = 0;
};

/// Lets a controller pick hotbar items and quick actions.
class SelectionRadial {
public:
    enum class SelectionMode { Dpad4, RadialCircular, RadialQuicks };

    explicit SelectionRadial(SelectionMode mode);

    SelectionMode Mode;
    int RadialCount;
    /// The inventory slot that each radial slot stands for, or -1.
    List<int> Bindings;

    /// The selected radial slot; -1 for none, -2 for the item held up in a conversation.
    int SelectedBinding() const { return SelectedBinding_; }
    /// The inventory slot that the selection stands for, or -1. Forgets a held-up item that is gone.
    int SelectedItem();
    void LoadNPCHeldItem(int heldItem);
    /// Selects a radial slot, or clears the selection when it is selected already.
    void ChangeSelection(int to);
    /// Binds an inventory slot to each d-pad direction that was just pressed.
    void ChangeBinding(int itemSlot);
    /// Binds an inventory slot to one radial slot only; binding it there again unbinds it.
    void Bind(int itemSlot, int radialSlot);
    int GetSlotBinding(int itemSlot) const;
    /// 2 for the selected inventory slot, 1 for a bound one, else 0.
    int GetDrawMode(int itemSlot) const;
    void CopyTo(SelectionRadial& that) const;
    /// Follows the d-pad or the sticks for one tick.
    void Update();

private:
    void FollowSticks();

    int SelectedBinding_ = -1;
    int NPCHeldItem_ = 0;
};

/// A snapshot of the four direction controls.
struct DirectionalInputSyncCache {
    DirectionalInputSyncCache() = default;
    explicit DirectionalInputSyncCache(const Player& player);
    void ApplyTo(Player& player) const;

    bool controlLeft = false;
    bool controlRight = false;
    bool controlUp = false;
    bool controlDown = false;
};

/// Ties a channelled use to the projectile it fired, so that the use ends when that projectile dies.
struct ChannelCancelKey {
    int ProjectileTypeExpected = 0;
    int ProjectileIndexExpected = 0;

    bool Matches(const Projectile& projectile) const;
    void TryTracking(const Projectile& projectile);
};

/// Animates the rabbit that one headgear carries.
class RabbitOrderFrameHelper {
public:
    static constexpr int AIState_Idle = 0;
    static constexpr int AIState_LookingAtCamera = 1;
    static constexpr int AIState_Resting = 2;
    static constexpr int AIState_EatingCarrot = 3;

    int DisplayFrame = 0;

    void Update();
    void Reset();
    void ChangeToAIState(int state);

private:
    void UpdateFrame(int displayFrameMin, int displayFrameMax, int exitAIState, int gameFramesPerDisplayFrame);

    int _frameCounter = 0;
    int _aiState = AIState_Idle;
};

/// The chat line shown above a player's head.
struct OverheadMessage {
    std::string chatText;
    List<std::shared_ptr<TextSnippet>> snippets;
    Vector2 messageSize{};
    int timeLeft = 0;
    Color color{};

    void NewMessage(const std::string& message, int displayTime);
};

/// Whether an item fits, and where it would go.
struct ItemSpaceStatus {
    bool CanTakeItem = false;
    bool ItemIsGoingToVoidVault = false;

    void Set(bool canTakeItem, bool itemIsGoingToVoidVault) { *this = {canTakeItem, itemIsGoingToVoidVault}; }
    bool CanTakeItemToPersonalInventory() const { return CanTakeItem && !ItemIsGoingToVoidVault; }
};

/// The rules of a search for a random place to teleport to.
struct RandomTeleportationAttemptSettings {
    bool mostlySolidFloor = false;
    bool avoidLava = false;
    bool avoidAnyLiquid = false;
    bool avoidHurtTiles = false;
    bool avoidWalls = false;
    int attemptsBeforeGivingUp = 0;
    int maximumFallDistanceFromOrignalPoint = 0;
};

/// Journey-mode values that are saved with the character but belong to the powers while it plays.
struct SavedPlayerDataWithAnnoyingRules {
    bool godmodePowerEnabled = false;
    bool farPlacementRangePowerEnabled = false;
    float spawnRatePowerSliderValue = 0;
};

/// The tile entity (display doll, hat rack and the like) that a player is using.
struct PlayerInteractionAnchor {
    int interactEntityID = -1;
    int X = -1;
    int Y = -1;

    bool operator==(const PlayerInteractionAnchor&) const = default;
    void Set(int entityId, int x, int y) { *this = {entityId, x, y}; }
    void Clear() { *this = {}; }
    bool InUse() const { return interactEntityID != -1; }
    bool IsInValidUseTileEntity() const;
    /// Null when none is in use or it has been removed.
    TileEntity* GetTileEntity() const;
};

/// What an equipped portable stool gives, in pixels, and whether the player stands on it.
struct PortableStoolUsage {
    bool HasAStool = false;
    bool IsInUse = false;
    int HeightBoost = 0;
    int VisualYOffset = 0;
    int MapYOffset = 0;

    void Reset() { *this = {}; }
    void SetStats(int heightBoost, int visualYOffset, int mapYOffset);
};

/// Names a projectile in a way that other machines understand.
struct TrackedProjectileReference {
    int ProjectileLocalIndex = -1;
    int ProjectileOwnerIndex = -1;
    int ProjectileIdentity = -1;
    int ProjectileType = -1;
    bool IsTrackingSomething = false;

    void Clear() { *this = {}; }
    bool operator==(const TrackedProjectileReference& other) const {
        return ProjectileLocalIndex == other.ProjectileLocalIndex &&
               ProjectileOwnerIndex == other.ProjectileOwnerIndex && ProjectileIdentity == other.ProjectileIdentity &&
               ProjectileType == other.ProjectileType;
    }
    void Set(const Projectile& proj);
    bool IsTracking(const Projectile& proj) const;
    void Write(BinaryWriter& writer) const;
    void TryReading(BinaryReader& reader);
};

/// How an item is taken into an inventory; callers pick the preset that matches where it comes from.
struct GetItemSettings {
    bool LongText = false;
    bool NoText = false;
    bool CanGoIntoVoidVault = false;
    void (*StepAfterHandlingSlotNormally)(Item&) = nullptr;

    void HandlePostAction(Item& item) const {
        if (StepAfterHandlingSlotNormally != nullptr) {
            StepAfterHandlingSlotNormally(item);
        }
    }
    static void MakeNewAndShiny(Item& item);

    static const GetItemSettings InventoryEntityToPlayerInventorySettings;
    static const GetItemSettings NPCEntityToPlayerInventorySettings;
    static const GetItemSettings LootAllSettings;
    static const GetItemSettings LootAllSettingsRegularChest;
    static const GetItemSettings PickupItemFromWorld;
    static const GetItemSettings GetItemInDropItemCheck;
    static const GetItemSettings InventoryUIToInventorySettings;
    static const GetItemSettings InventoryUIToInventorySettingsShowAsNew;
    static const GetItemSettings ItemCreatedFromItemUsage;
};

inline constexpr GetItemSettings GetItemSettings::InventoryEntityToPlayerInventorySettings{.NoText = true};
inline constexpr GetItemSettings GetItemSettings::NPCEntityToPlayerInventorySettings{.LongText = true};
inline constexpr GetItemSettings GetItemSettings::LootAllSettings{};
inline constexpr GetItemSettings GetItemSettings::LootAllSettingsRegularChest{.CanGoIntoVoidVault = true};
inline constexpr GetItemSettings GetItemSettings::PickupItemFromWorld{.CanGoIntoVoidVault = true};
inline constexpr GetItemSettings GetItemSettings::GetItemInDropItemCheck{.NoText = true};
inline constexpr GetItemSettings GetItemSettings::InventoryUIToInventorySettings{};
inline constexpr GetItemSettings GetItemSettings::InventoryUIToInventorySettingsShowAsNew{
    .NoText = true, .StepAfterHandlingSlotNormally = MakeNewAndShiny};
inline constexpr GetItemSettings GetItemSettings::ItemCreatedFromItemUsage{};

/// How far a player reaches for one kind of interaction.
struct TileReachCheckSettings {
    int TileRangeMultiplier = 0;
    std::optional<int> TileReachLimit;
    std::optional<int> OverrideXReach;
    std::optional<int> OverrideYReach;

    static TileReachCheckSettings Simple();
    static TileReachCheckSettings Pylons();
    void GetRanges(const Player& player, int& x, int& y) const;
};

/// The power of a cast; one whose final level is 0 catches nothing.
struct PlayerFishingConditions {
    int PolePower = 0;
    int PoleItemType = 0;
    int BaitPower = 0;
    int BaitItemType = 0;
    float LevelMultipliers = 0;
    int FinalFishingLevel = 0;
};

/// The prices and the mood of the resident that a player is talking to.
struct ShoppingSettings {
    /// Below 1, purchases are cheaper and sales pay more.
    double PriceAdjustment = 1.0;
    std::string HappinessReport;

    static ShoppingSettings NotInShop() { return {}; }
};

} // namespace sod
