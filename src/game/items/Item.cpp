/*
 * Holds the behaviour of a single item: resetting and rebuilding it, saving and loading, naming,
 * and the questions that slots and shops ask about it. Most changes go through SetDefaults or
 * netDefaults, which set up the item from its id, so whatever must outlive them is saved first and
 * put back afterwards. The specimens in ContentSamples supply unmodified values, and the recipe
 * list decides what counts as a material.
 */
#include "game/entities/Item.h"

#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ProjectileSets.h"
#include "content/localization/JoinWords.h"
#include "content/localization/LegacyTexts.h"
#include "content/localization/Names.h"
#include "game/items/ContentSamples.h"
#include "game/items/ItemVariants.h"
#include "game/items/recipes/Recipe.h"
#include "game/npc/shops/CustomCurrencyManager.h"
#include "game/state/FlexibleTileWand.h"

namespace sod {
namespace {

/// Recipes use these, but calling them materials would mislead.
constexpr Array kNeverMaterials{ItemID::VoidVault, ItemID::VoidLens, ItemID::ClosedVoidBag};

/// Mostly members of recipe groups, which no recipe names itself.
constexpr Array kAlwaysMaterials{ItemID::PearlsandBlock,
                                 ItemID::RedPressurePlate,
                                 ItemID::GreenPressurePlate,
                                 ItemID::GrayPressurePlate,
                                 ItemID::BrownPressurePlate,
                                 ItemID::BluePressurePlate,
                                 ItemID::YellowPressurePlate,
                                 ItemID::LihzahrdPressurePlate,
                                 ItemID::OrangePressurePlate,
                                 ItemID::HardenedSand,
                                 ItemID::CorruptHardenedSand,
                                 ItemID::CrimsonHardenedSand,
                                 ItemID::HallowHardenedSand,
                                 ItemID::Apricot,
                                 ItemID::Cherry,
                                 ItemID::Grapefruit,
                                 ItemID::Plum,
                                 ItemID::SpicyPepper,
                                 ItemID::Pomegranate,
                                 ItemID::DontHurtCrittersBookInactive,
                                 ItemID::DontHurtNatureBookInactive};

/// Ammunition that has another, commoner use.
constexpr Array kSeldomAmmo{ItemID::Gel,           ItemID::FallenStar,     ItemID::SandBlock, ItemID::Ale,
                            ItemID::EbonsandBlock, ItemID::PearlsandBlock, ItemID::Actuator,  ItemID::CrimsandBlock};

// Walks through all recipes. The ingredients of a recipe are packed at the front, so the first
// empty one ends its list. The comparison is by netID, not by type.
bool IsIngredient(int netID) {
    for (int i = 0; i < Recipe::numRecipes; ++i) {
        for (const Item& ingredient : Main::recipe[i].requiredItem) {
            if (ingredient.type <= ItemID::None) {
                break;
            }
            if (ingredient.netID == netID) {
                return true;
            }
        }
    }
    return false;
}

} // namespace

List<int> Item::headType(ArmorIDs::Head::Count);
List<int> Item::bodyType(ArmorIDs::Body::Count);
List<int> Item::legType(ArmorIDs::Legs::Count);
List<bool> Item::staff(ItemID::Count);
List<bool> Item::claw(ItemID::Count);

// Relies on the coin ids being consecutive, from copper to platinum.
bool Item::IsACoin() const {
    return type >= ItemID::CopperCoin && type <= ItemID::PlatinumCoin;
}

// Starts from a fresh item and copies back only the Entity part and three fields. A newly added
// field is therefore reset unless it is also copied here.
void Item::Reset() {
    Item fresh;
    static_cast<Entity&>(fresh) = *this;
    fresh.chlorophyteExtractinatorConsumable = chlorophyteExtractinatorConsumable;
    fresh.shimmered = shimmered;
    fresh.shimmerTime = shimmerTime;
    *this = std::move(fresh);
}

// The short form clears just the fields below. Others, such as damage or the name override, keep
// their old values, so test for air before reading them.
void Item::TurnToAir(bool fullReset) {
    if (fullReset) {
        SetDefaults(ItemID::None);
        return;
    }
    type = ItemID::None;
    netID = ItemID::None;
    stack = 0;
    prefix = 0;
    dye = 0;
    shoot = ProjectileID::None;
    mountType = -1;
}

// Only the favourite mark is carried over. Stack and prefix are whatever SetDefaults leaves.
void Item::ChangeItemType(int to) {
    const bool wasFavorited = favorited;
    SetDefaults(to);
    favorited = wasFavorited;
}

void Item::OnCreated(const ItemCreationContext&) {
    if (type == ItemID::ShellphoneDummy) {
        SetDefaults(ItemID::Shellphone);
    }
}

// Rebuilds the stats from netID, for instance after the world has changed the item's variant. The
// prefix is applied again after the defaults, because it works on the stats they set, and the
// stack is restored after both.
void Item::Refresh(bool onlyIfVariantChanged) {
    if (IsAir() || (onlyIfVariantChanged && ItemVariants::SelectVariant(type) == Variant)) {
        return;
    }
    const int keptStack = stack;
    const int keptPrefix = prefix;
    const bool wasFavorited = favorited;
    netDefaults(netID);
    Prefix(keptPrefix);
    stack = keptStack;
    favorited = wasFavorited;
}

void Item::FixAgainstExploit() {
    if (ItemID::Sets::ItemsThatShouldNotBeInInventory[type]) {
        SetDefaults(ItemID::None);
        return;
    }
    stack = Min(stack, maxStack);
    // The prefix has already altered the stats, so clearing the number is not enough. It must be
    // zero before Refresh, which would otherwise apply it again.
    if (prefix != 0 && !CanRollPrefix(prefix)) {
        prefix = 0;
        Refresh(false);
    }
}

void Item::RebuildTooltip() {
    if (type >= 0) {
        ToolTip = Lang::GetTooltip(netID);
    }
}

// Writes 9 bytes: netID, stack and prefix, in the order in which DeserializeFrom reads them. Other
// contexts write nothing.
void Item::Serialize(BinaryWriter& writer, ItemSerializationContext context) const {
    if (context == ItemSerializationContext::SavingAndLoading) {
        writer.WriteInt32(netID);
        writer.WriteInt32(stack);
        writer.WriteByte(prefix);
    }
}

void Item::DeserializeFrom(BinaryReader& reader, ItemSerializationContext context) {
    if (context == ItemSerializationContext::SavingAndLoading) {
        // Defaults come first, since they would overwrite a stack and prefix that had been read
        // before them.
        netDefaults(reader.ReadInt32());
        stack = reader.ReadInt32();
        Prefix(reader.ReadByte());
    }
    // Checked only after all fields are read, so the reader stands at the next item even when this
    // one is dropped.
    if (type >= ItemID::Count) {
        TurnToAir();
    }
}

std::string Item::Name() const {
    return _nameOverride ? *_nameOverride : Lang::GetItemNameValue(type);
}

// Without a known prefix this is the plain name. An affix such as "(x)" on an item named "Sword"
// gives "Sword (x)".
std::string Item::AffixName() const {
    const std::string affix = Lang::prefix.IndexInRange(prefix) ? Lang::prefix[prefix].Value() : "";
    if (affix.empty()) {
        return Name();
    }
    // Languages that put the adjective last write it in brackets.
    return affix.starts_with('(') ? Name() + " " + affix : Lang::JoinWords(affix, Name());
}

std::string Item::HoverName() const {
    return stack > 1 ? fmt::format("{} ({})", AffixName(), stack) : AffixName();
}

std::string Item::ToString() const {
    return fmt::format("{{Name: \"{}\" NetID: {} Stack: {}", Name(), netID, stack);
}

void Item::SetShopValues(int rarity, int coinValue) {
    rare = rarity;
    value = coinValue;
}

// Drops the shop's special price and its currency together, so that the bought item goes by its
// ordinary value. Without a special price nothing is changed.
void Item::OnPurchase(Item& item) {
    if (item.shopCustomPrice) {
        item.shopSpecialCurrency = -1;
        item.shopCustomPrice.reset();
    }
}

bool Item::IsCurrency() const {
    return IsACoin() || CustomCurrencyManager::IsCustomCurrency(*this);
}

// Copies only the fields listed and leaves the rest of the destination as it was, so the result is
// no full copy. The returned reference is the destination itself.
Item& Item::clientClone(Item& cloneDestination) const {
    Item& clone = cloneDestination;
    clone.netID = netID;
    clone.type = type;
    clone.stack = stack;
    clone.prefix = prefix;
    clone.holdStyle = holdStyle;
    clone.useStyle = useStyle;
    clone.glowMask = glowMask;
    clone.damage = damage;
    clone.alpha = alpha;
    clone.noUseGraphic = noUseGraphic;
    clone.noWet = noWet;
    clone.ranged = ranged;
    clone.scale = scale;
    clone.color = color;
    clone.flame = flame;
    clone.fishingPole = fishingPole;
    clone.shoot = shoot;
    clone.shootSpeed = shootSpeed;
    clone.knockBack = knockBack;
    clone.useAnimation = useAnimation;
    clone.useTime = useTime;
    return clone;
}

// Reads the specimen, so this item's own prefix has no influence. ContentSamples must have been
// initialised, and the same goes for the next two methods.
int Item::OriginalRarity() const {
    return ContentSamples::ItemsByType[type].rare;
}

int Item::OriginalDamage() const {
    return ContentSamples::ItemsByType[type].damage;
}

int Item::OriginalDefense() const {
    return ContentSamples::ItemsByType[type].defense;
}

// An entry in the set decides either way. Only a type without one is judged by whether it heals or
// gives a timed buff.
bool Item::CanBeQuickUsed() const {
    return !IsAir() && ItemID::Sets::CanBeQuickusedOnGamepad[type].value_or(healLife > 0 || healMana > 0 ||
                                                                            (buffType > 0 && buffTime > 0));
}

// Ale stands outside the brackets and so fits even when marked notAmmo. An empty item fits as
// well, unless it is so marked.
bool Item::FitsAmmoSlot() const {
    const bool isSupply = type == ItemID::None || ammo > 0 || bait > 0 || type == ItemID::Wire ||
                          type == ItemID::Actuator || PaintOrCoating();
    return (isSupply && !notAmmo) || type == ItemID::Ale;
}

// Narrower than FitsAmmoSlot: Gel, bait and paint are refused here even where that method would
// accept them.
bool Item::CanFillEmptyAmmoSlot() const {
    return bait <= 0 && !PaintOrCoating() && !kSeldomAmmo.Contains(type) && !notAmmo;
}

// Coins and the never-materials are ruled out before anything else. The fixed list comes before
// the recipe scan and spares it for its members. The answer depends on the recipes present at the
// time of the call.
bool Item::checkMat() {
    material =
        !IsACoin() && !kNeverMaterials.Contains(type) && (kAlwaysMaterials.Contains(type) || IsIngredient(netID));
    return material;
}

// The iron club is tested by itself because its id lies outside both ranges.
bool Item::IsAGolfingItem(const Item& item) {
    const int type = item.type;
    return ProjectileID::Sets::IsAGolfBall[item.shoot] || type == ItemID::GolfClubIron ||
           (type >= ItemID::GolfClubPutter && type <= ItemID::GolfWhistle) ||
           (type >= ItemID::GolfClubStoneIron && type <= ItemID::GolfClubChlorophyteDriver);
}

// The wands are shared and not owned by the item. Null means that the item places no rubble.
FlexibleTileWand* Item::GetFlexibleTileWand() const {
    switch (type) {
    case ItemID::RubblemakerSmall:
        return &FlexibleTileWand::RubblePlacementSmall();
    case ItemID::RubblemakerMedium:
        return &FlexibleTileWand::RubblePlacementMedium();
    case ItemID::RubblemakerLarge:
        return &FlexibleTileWand::RubblePlacementLarge();
    default:
        return nullptr;
    }
}

IEntitySource Item::GetNPCSource_FromThis() const {
    return EntitySource_Parent(*this);
}

IEntitySource Item::GetItemSource_Misc(int itemSourceId) const {
    return EntitySource_ByItemSourceId(*this, itemSourceId);
}

} // namespace sod
