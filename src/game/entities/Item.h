#pragma once

#include "game/entities/Entity.h"
#include "game/entities/EntitySource.h"

namespace sod {

class FlexibleTileWand;
class ItemTooltip;
class ItemVariant;
class LegacySoundStyle;
class Player;
struct ItemCreationContext;

enum class ItemSerializationContext { SavingAndLoading, Syncing };

/// A stack of one kind of item, in a slot or lying in the world. It is a value; a new one is air.
class Item : public Entity {
public:
    // Coins, in copper.
    static constexpr int copper = 1;
    static constexpr int silver = 100;
    static constexpr int gold = 10000;
    static constexpr int platinum = 1000000;

    // Values shared by the loot of one place.
    static constexpr int shadowOrbPrice = 75000;
    static constexpr int dungeonPrice = 87500;
    static constexpr int queenBeePrice = 100000;
    static constexpr int hellPrice = 125000;
    static constexpr int eclipsePrice = 375000;
    static constexpr int eclipsePostDezazudiPrice = 500000;
    static constexpr int eclipseVuvazazPrice = 625000;

    // Durations, in ticks.
    static constexpr int potionDelay = 3600;
    static constexpr int restorationDelay = 2700;
    static constexpr int mushroomDelay = 1800;
    static constexpr int luckPotionDuration1 = 18000;
    static constexpr int luckPotionDuration2 = 36000;
    static constexpr int luckPotionDuration3 = 54000;
    static constexpr int flaskTime = 72000;
    static constexpr int WALL_PLACEMENT_USETIME = 7;

    // Distances and sizes, in pixels.
    static constexpr int coinGrabRange = 350;
    static constexpr int manaGrabRange = 300;
    static constexpr int lifeGrabRange = 250;
    static constexpr int treasureGrabRange = 150;
    static constexpr int foodWidth = 22;
    static constexpr int foodHeight = 22;

    static constexpr int CommonMaxStack = 9999;
    static constexpr int goldCritterRarityColor = 3;

    /// World items spawned in this tick.
    static inline int numberOfNewItems = 0;
    // The item that wears each piece of armour art.
    static List<int> headType;
    static List<int> bodyType;
    static List<int> legType;
    // By type: held like a staff, or like claws.
    static List<bool> staff;
    static List<bool> claw;

    // What it is.
    int type = 0;
    int netID = 0;
    int stack = 0;
    int maxStack = 0;
    uint8_t prefix = 0;
    int rare = 0;
    /// In copper; a shop pays a fifth of it.
    int value = 0;
    const ItemVariant* Variant = nullptr;
    bool questItem = false;
    bool expertOnly = false;
    bool expert = false;
    bool material = false;
    bool uniqueStack = false;
    bool SiegeSummon = false;
    bool chlorophyteExtractinatorConsumable = false;

    // Use.
    uint8_t holdStyle = 0;
    uint8_t useStyle = 0;
    int useAnimation = 0;
    int useTime = 0;
    int reuseDelay = 0;
    int mana = 0;
    const LegacySoundStyle* UseSound = nullptr;
    bool channel = false;
    bool consumable = false;
    bool autoReuse = false;
    bool useTurn = false;
    bool noUseGraphic = false;
    bool noMelee = false;
    bool noWet = false;
    bool shootsEveryUse = false;
    bool mech = false;

    /// -1 for an item that deals none.
    int damage = 0;
    int crit = 0;
    float knockBack = 0;
    bool melee = false;
    bool magic = false;
    bool ranged = false;
    bool summon = false;
    bool sentry = false;
    int shoot = 0;
    float shootSpeed = 0;
    int ammo = 0;
    int useAmmo = 0;
    /// Has an ammunition kind but stays out of the ammunition slots.
    bool notAmmo = false;

    // Tools and building.
    int pick = 0;
    int axe = 0;
    int hammer = 0;
    int tileBoost = 0;
    int createTile = -1;
    int createWall = -1;
    int placeStyle = 0;
    /// The item that this wand uses up to place a tile, or -1.
    int tileWand = -1;
    bool cartTrack = false;
    uint8_t paint = 0;
    uint8_t paintCoating = 0;
    int fishingPole = 1;
    int bait = 0;

    // What a use gives or calls.
    int healLife = 0;
    int healMana = 0;
    bool potion = false;
    int buffType = 0;
    int buffTime = 0;
    int mountType = -1;
    int16_t makeNPC = 0;

    // Wearing. The slots are ids of art, or -1.
    bool accessory = false;
    bool vanity = false;
    bool hasVanityEffects = false;
    bool canBePlacedInVanityRegardlessOfConditions = false;
    int defense = 0;
    int lifeRegen = 0;
    int manaIncrease = 0;
    int headSlot = -1;
    int bodySlot = -1;
    int legSlot = -1;
    int8_t handOnSlot = -1;
    int8_t handOffSlot = -1;
    int8_t backSlot = -1;
    int8_t frontSlot = -1;
    int8_t shoeSlot = -1;
    int8_t waistSlot = -1;
    int8_t wingSlot = -1;
    int8_t shieldSlot = -1;
    int8_t neckSlot = -1;
    int8_t faceSlot = -1;
    int8_t balloonSlot = -1;
    int8_t beardSlot = -1;
    uint8_t dye = 0;
    int16_t hairDye = -1;
    int stringColor = 0;

    // Drawing.
    Color color{};
    int alpha = 0;
    int16_t glowMask = 0;
    float scale = 1;
    bool flame = false;

    // In a slot and in its tooltip.
    bool favorited = false;
    bool newAndShiny = false;
    bool wornArmor = false;
    bool social = false;
    bool reforge = false;
    int tooltipContext = -1;
    const ItemTooltip* ToolTip = nullptr;
    std::string BestiaryNotes;
    std::optional<std::string> _nameOverride;

    // In a shop.
    bool isAShopItem = false;
    bool buy = false;
    bool buyOnce = false;
    int shopSpecialCurrency = -1;
    std::optional<int> shopCustomPrice;

    // Lying in the world.
    bool beingGrabbed = false;
    bool instanced = false;
    bool frozen = false;
    uint8_t frozenCount = 0;
    int noGrabDelay = 0;
    int timeSinceItemSpawned = 0;
    /// 255 for nobody.
    int playerIndexTheItemIsReservedFor = 255;
    int timeSinceTheItemHasBeenReservedForSomeone = 0;
    int keepTime = 0;
    /// The player who may not take it back for `ownTime` ticks, or -1.
    int ownIgnore = -1;
    int ownTime = 0;
    int timeLeftInWhichTheItemCannotBeTakenByEnemies = 0;
    bool shimmered = false;
    float shimmerTime = 0;

    // Changing the whole item.
    /// Clears a world slot for reuse; its place, motion and shimmer state stay.
    void Reset();
    /// Empties the item. Without `fullReset` its stats stay.
    void TurnToAir(bool fullReset = false);
    /// Becomes another type and keeps the favourite mark.
    void ChangeItemType(int to);
    /// The player has just taken it from crafting or duplication.
    void OnCreated(const ItemCreationContext& context);
    /// Applies the type's defaults again and keeps stack, prefix and favourite mark.
    void Refresh(bool onlyIfVariantChanged = false);
    /// Removes from a loaded item what play could not have produced.
    void FixAgainstExploit();
    void RebuildTooltip();
    void Serialize(BinaryWriter& writer, ItemSerializationContext context) const;
    void DeserializeFrom(BinaryReader& reader, ItemSerializationContext context);
    void SetDefaults(int Type = 0, bool noMatCheck = false, const ItemVariant* variant = nullptr);
    /// Like `SetDefaults`, but also takes the negative ids of old files.
    void netDefaults(int id);
    void ResetStats(int Type);
    void MakeUsableWithChlorophyteExtractinator();
    /// Applies a prefix; -1 rolls naturally, -2 always rolls one, -3 only asks whether the item can have one.
    bool Prefix(int prefixWeWant);
    bool CanRollPrefix(int prefixId) const;

    // Names.
    std::string Name() const;
    void SetNameOverride(std::string name) { _nameOverride = std::move(name); }
    void ClearNameOverride() { _nameOverride.reset(); }
    /// The name with its prefix.
    std::string AffixName() const;
    /// The name with its prefix and the size of the stack.
    std::string HoverName() const;
    std::string ToString() const;

    // Prices.
    static constexpr int buyPrice(int platinumCoins = 0, int goldCoins = 0, int silverCoins = 0, int copperCoins = 0) {
        return platinumCoins * platinum + goldCoins * gold + silverCoins * silver + copperCoins;
    }
    /// The value of an item that sells for these coins.
    static constexpr int sellPrice(int platinumCoins = 0, int goldCoins = 0, int silverCoins = 0, int copperCoins = 0) {
        return 5 * buyPrice(platinumCoins, goldCoins, silverCoins, copperCoins);
    }
    void SetShopValues(int rarity, int coinValue);
    int GetStoreValue() const { return shopCustomPrice.value_or(value); }
    /// Takes the shop's own price off an item that was bought.
    static void OnPurchase(Item& item);
    bool IsACoin() const;
    bool IsCurrency() const;

    // Copies and comparisons.
    [[nodiscard]] Item Clone() const { return *this; }
    [[nodiscard]] Item DeepClone() const { return *this; }
    /// Copies what other machines see of a held item.
    Item& clientClone(Item& cloneDestination) const;
    /// The same kind, whatever the stack and prefix.
    bool IsTheSameAs(const Item& other) const { return netID == other.netID && type == other.type; }
    /// Differs enough to be sent again. This is not the negation of `IsTheSameAs`.
    bool IsNotTheSameAs(const Item& other) const {
        return netID != other.netID || stack != other.stack || prefix != other.prefix;
    }

    // Queries.
    bool IsAir() const { return type < 1 || stack < 1; }
    bool PaintOrCoating() const { return paint != 0 || paintCoating != 0; }
    bool FitsAccessoryVanitySlot() const { return true; }
    int OriginalRarity() const;
    int OriginalDamage() const;
    int OriginalDefense() const;
    bool CanBeQuickUsed() const;
    bool FitsAmmoSlot() const;
    /// Whether picking it up may start a new stack in an ammunition slot.
    bool CanFillEmptyAmmoSlot() const;
    /// Sets and returns `material`.
    bool checkMat();
    static bool IsAGolfingItem(const Item& item);
    FlexibleTileWand* GetFlexibleTileWand() const;
    IEntitySource GetNPCSource_FromThis() const;
    IEntitySource GetItemSource_Misc(int itemSourceId) const;

    // Banners are numbered from 1 on; the creature look-ups answer 0 for none.
    static int BannerToItem(int banner);
    static int NPCtoBanner(int npcType);
    static int BannerToNPC(int banner);

    // In the world.
    /// Drops an item in the middle of a box and returns its slot in `Main::item`.
    static int NewItem(const IEntitySource& source, int X, int Y, int Width, int Height, int Type, int Stack = 1,
                       bool noBroadcast = false, int pfix = 0, bool noGrabDelay = false, bool reverseLookup = false);
    static int NewItem(const IEntitySource& source, Vector2 pos, Vector2 randomBox, int Type, int Stack = 1,
                       bool noBroadcast = false, int pfix = 0, bool noGrabDelay = false, bool reverseLookup = false);
    static int NewItem(const IEntitySource& source, Vector2 pos, int Width, int Height, int Type, int Stack = 1,
                       bool noBroadcast = false, int pfix = 0, bool noGrabDelay = false, bool reverseLookup = false);
    static void StartCachingType(int t);
    static void DropCache(const IEntitySource& reason, Vector2 pos, Vector2 spread, int t, bool stopCaching = true);
    static bool MechSpawn(float x, float y, int Type);
    void FindOwner(int slot, bool ignoreDistance = true);
    void UpdateItem(int i);
    void TryCombiningIntoNearbyItems(int i);
    bool CanShimmer() const;
    void GetShimmered();
    static void ShimmerEffect(Vector2 shimmerPosition);
    Color GetAlpha(Color newColor) const;
    Color GetAlphaFaded(Color newColor) const;
    Color GetColor(Color newColor) const;
    static Rectangle GetDrawHitbox(int Type, const Player* user = nullptr);
};

} // namespace sod
