/*
 * Defines the groups by which items are sorted, each a named pair of a test and an order. The
 * orders are put together at compile time from small comparisons. A layer claims from a shared
 * list of slot numbers those whose items pass both its test and its white list, and returns them
 * in order. Claimed slots leave the list, so layers with overlapping tests depend on their
 * sequence. The white lists sit in one map keyed by layer name, which has to be filled before a
 * sort for the restrictions to apply.
 */
#include "interface/itemslot/ItemSortingLayers.h"

#include "base/utils/CaseFolding.h"
#include "content/ids/ItemSets.h"
#include "game/entities/Item.h"
#include "game/state/TileProperties.h"
#include "interface/itemslot/ItemSorting.h"
#include "interface/itemslot/SlotRules.h"

#include <bitset>

namespace sod {
namespace {

// Smaller keys come first. A key may be a data member, a member function or a free function, since
// std::invoke treats them alike. Its comparison must convert to weak_ordering, which rules out
// floating-point keys.
template <auto Key>
std::weak_ordering Up(const Item& a, const Item& b) {
    return std::invoke(Key, a) <=> std::invoke(Key, b);
}

template <auto Key>
std::weak_ordering Down(const Item& a, const Item& b) {
    return Up<Key>(b, a);
}

/// The first of the orders that tells the two apart.
template <auto... Orders>
std::weak_ordering By(const Item& a, const Item& b) {
    std::weak_ordering order = std::weak_ordering::equivalent;
    // The fold stops at the first order that is not zero, so later keys are not even computed. If
    // none decides, the result stays equivalent.
    std::ignore = (((order = Orders(a, b)) != 0) || ...);
    return order;
}

/// An item's place in a group; negative outside it.
template <const auto& Priorities>
int Rank(const Item& item) {
    // The test keeps a negative net ID from indexing before the start of the table.
    return item.netID > 0 ? Priorities[item.netID] : -1;
}

std::u16string FoldedName(const Item& item) {
    return Utils::FoldCase(item.Name());
}

bool IsSingleWeapon(const Item& item) {
    return item.maxStack == 1 && item.damage > 0;
}

constexpr auto TerraformingRank = Rank<ItemID::Sets::SortingPriorityTerraforming>;
constexpr auto BossSpawnsRank = Rank<ItemID::Sets::SortingPriorityBossSpawns>;
constexpr auto PaintingRank = Rank<ItemID::Sets::SortingPriorityPainting>;
constexpr auto WiringRank = Rank<ItemID::Sets::SortingPriorityWiring>;
constexpr auto MaterialsRank = Rank<ItemID::Sets::SortingPriorityMaterials>;
constexpr auto RopesRank = Rank<ItemID::Sets::SortingPriorityRopes>;
constexpr auto ExtractiblesRank = Rank<ItemID::Sets::SortingPriorityExtractibles>;

constexpr auto Rarest = Down<&Item::OriginalRarity>;
constexpr auto Fullest = Down<&Item::stack>;
constexpr auto Oldest = Up<&Item::netID>;
// Rarity outweighs damage: an item of rarity 5 with 20 damage sorts before one of rarity 4 with
// 90.
constexpr auto ByStrength = By<Rarest, Down<&Item::OriginalDamage>>;
constexpr auto ByRarity = By<Rarest, Oldest>;

/// By layer name, whether each item type may be taken.
std::map<std::string_view, std::bitset<ItemID::Count>> _layerWhiteLists;

} // namespace

namespace ItemSortingLayers {

// Tools that deal melee damage are turned away, since this layer runs before the tool layers and
// would otherwise take them.
constexpr ItemSortingLayer WeaponsMelee{"Weapons - Melee",
                                        [](const Item& item) {
                                            return IsSingleWeapon(item) && item.ammo == 0 && item.melee &&
                                                   item.pick < 1 && item.hammer < 1 && item.axe < 1;
                                        },
                                        ByStrength};

constexpr ItemSortingLayer WeaponsRanged{
    "Weapons - Ranged", [](const Item& item) { return IsSingleWeapon(item) && item.ammo == 0 && item.ranged; },
    ByStrength};

constexpr ItemSortingLayer WeaponsMagic{
    "Weapons - Magic", [](const Item& item) { return IsSingleWeapon(item) && item.ammo == 0 && item.magic; },
    ByStrength};

constexpr ItemSortingLayer WeaponsMinions{
    "Weapons - Minions", [](const Item& item) { return IsSingleWeapon(item) && item.summon; }, ByStrength};

// Picks up what the class layers passed over: weapons that stack, those of no class, and the two
// melee items struck off the white list.
constexpr ItemSortingLayer WeaponsAssorted{"Weapons - Assorted",
                                           [](const Item& item) {
                                               return item.damage > 0 && item.ammo == 0 && item.pick == 0 &&
                                                      item.axe == 0 && item.hammer == 0;
                                           },
                                           ByStrength};

constexpr ItemSortingLayer WeaponsAmmo{"Weapons - Ammo",
                                       [](const Item& item) { return item.ammo > 0 && item.damage > 0; }, ByStrength};

// Has to precede the pickaxe layer, whose wider test would accept these too. Tools run from the
// weakest to the strongest.
constexpr ItemSortingLayer ToolsPicksaws{
    "Tools - Picksaws", [](const Item& item) { return item.pick > 0 && item.axe > 0; }, Up<&Item::pick>};

// A tool of this kind that is missing from the white list falls to the hammer layer, because the
// axe layer is closed.
constexpr ItemSortingLayer ToolsHamaxes{
    "Tools - Hamaxes", [](const Item& item) { return item.hammer > 0 && item.axe > 0; }, Up<&Item::axe>};

constexpr ItemSortingLayer ToolsPickaxes{"Tools - Pickaxes", [](const Item& item) { return item.pick > 0; },
                                         Up<&Item::pick>};

constexpr ItemSortingLayer ToolsAxes{"Tools - Axes", [](const Item& item) { return item.axe > 0; }, Up<&Item::axe>};

constexpr ItemSortingLayer ToolsHammers{"Tools - Hammers", [](const Item& item) { return item.hammer > 0; },
                                        Up<&Item::hammer>};

// The low rank comes first here and for boss spawns, whereas the other ranked layers put the high
// rank first.
constexpr ItemSortingLayer ToolsTerraforming{"Tools - Terraforming",
                                             [](const Item& item) { return TerraformingRank(item) >= 0; },
                                             By<Up<TerraformingRank>, Fullest>};

constexpr ItemSortingLayer ToolsAmmoLeftovers{"Weapons - Ammo Leftovers",
                                              [](const Item& item) { return item.ammo > 0; }, ByStrength};

constexpr ItemSortingLayer ArmorCombat{"Armor - Combat",
                                       [](const Item& item) { return ItemSlot::IsArmor(item) && !item.vanity; },
                                       By<Rarest, Down<&Item::OriginalDefense>, Oldest>};

constexpr ItemSortingLayer ArmorVanity{
    "Armor - Vanity", [](const Item& item) { return ItemSlot::IsArmor(item) && item.vanity; }, ByRarity};

// False sorts before true, so accessories that are not vanity come first, whatever their rarity.
constexpr ItemSortingLayer ArmorAccessories{"Armor - Accessories", [](const Item& item) { return item.accessory; },
                                            By<Up<&Item::vanity>, Rarest, Down<&Item::OriginalDefense>, Oldest>};

constexpr ItemSortingLayer EquipGrapple{"Equip - Grapple", ItemSlot::IsGrapplingHook, ByRarity};

constexpr ItemSortingLayer EquipMount{"Equip - Mount", ItemSlot::IsRiddenMount, ByRarity};

constexpr ItemSortingLayer EquipCart{"Equip - Cart", ItemSlot::IsMinecart, ByRarity};

constexpr ItemSortingLayer EquipLightPet{"Equip - Light Pet", ItemSlot::IsLightPet, ByRarity};

constexpr ItemSortingLayer EquipVanityPet{"Equip - Vanity Pet", ItemSlot::IsVanityPet, ByRarity};

constexpr ItemSortingLayer PotionsDyes{"Potions - Dyes", [](const Item& item) { return item.dye != 0; },
                                       By<Rarest, Down<&Item::dye>, Fullest>};

// Zero counts as a hair dye here, unlike in the dye layer, where zero fails the test.
constexpr ItemSortingLayer PotionsHairDyes{"Potions - Hair Dyes", [](const Item& item) { return item.hairDye >= 0; },
                                           By<Rarest, Down<&Item::hairDye>, Fullest>};

// The tests for life, mana and elixirs exclude each other: healing 100 life and 0 mana belongs
// here, 0 and 100 to mana, 100 and 100 to elixirs.
constexpr ItemSortingLayer PotionsLife{
    "Potions - Life", [](const Item& item) { return item.consumable && item.healLife > 0 && item.healMana < 1; },
    By<Down<&Item::healLife>, Fullest>};

constexpr ItemSortingLayer PotionsMana{
    "Potions - Mana", [](const Item& item) { return item.consumable && item.healLife < 1 && item.healMana > 0; },
    By<Down<&Item::healMana>, Fullest>};

constexpr ItemSortingLayer PotionsElixirs{
    "Potions - Elixirs", [](const Item& item) { return item.consumable && item.healLife > 0 && item.healMana > 0; },
    By<Down<&Item::healLife>, Fullest>};

constexpr ItemSortingLayer PotionsBuffs{"Potions - Buffs",
                                        [](const Item& item) { return item.consumable && item.buffType > 0; },
                                        By<Rarest, Oldest, Fullest>};

constexpr ItemSortingLayer MiscValuables{
    "Misc - Importants", [](const Item& item) { return BossSpawnsRank(item) >= 0; }, By<Up<BossSpawnsRank>, Fullest>};

// An item let in by its paint alone has rank -1 and so follows the ranked ones: 2, 0, -1. Among
// equal ranks the paint number decides, then the coating.
constexpr ItemSortingLayer MiscPainting{"Misc - Painting",
                                        [](const Item& item) { return PaintingRank(item) >= 0 || item.paint != 0; },
                                        By<Down<PaintingRank>, Up<&Item::paint>, Up<&Item::paintCoating>, Fullest>};

constexpr ItemSortingLayer MiscWiring{"Misc - Wiring",
                                      [](const Item& item) { return WiringRank(item) >= 0 || item.mech; },
                                      By<Down<WiringRank>, Rarest, Down<&Item::netID>, Fullest>};

constexpr ItemSortingLayer MiscMaterials{"Misc - Materials", [](const Item& item) { return MaterialsRank(item) >= 0; },
                                         By<Down<MaterialsRank>, Fullest>};

constexpr ItemSortingLayer MiscRopes{"Misc - Ropes", [](const Item& item) { return RopesRank(item) >= 0; },
                                     By<Down<RopesRank>, Fullest>};

constexpr ItemSortingLayer MiscExtractinator{"Misc - Extractinator",
                                             [](const Item& item) { return ExtractiblesRank(item) >= 0; },
                                             By<Down<ExtractiblesRank>, Fullest>};

// Takes what is left that places neither a tile nor a wall. The test for common tiles is the exact
// complement, so between them the two tests accept every item that gets this far.
constexpr ItemSortingLayer LastMaterials{"Last - Materials",
                                         [](const Item& item) { return item.createTile < 0 && item.createWall < 1; },
                                         By<Rarest, Down<&Item::value>, Fullest>};

// createTile is tested first because a negative one must not index the table. The layer has to
// precede the common tiles, which accept these as well.
constexpr ItemSortingLayer LastTilesImportant{
    "Last - Tiles (Frame Important)",
    [](const Item& item) { return item.createTile >= 0 && Main::tileFrameImportant[item.createTile]; },
    By<Up<FoldedName>, Fullest>};

constexpr ItemSortingLayer LastTilesCommon{"Last - Tiles (Common), Walls",
                                           [](const Item& item) { return item.createWall > 0 || item.createTile >= 0; },
                                           By<Up<FoldedName>, Fullest>};

// This layer and the next get empty white lists in SetupWhiteLists, and take nothing once it has
// run.
constexpr ItemSortingLayer LastNotTrash{"Last - Not Trash", [](const Item& item) { return item.OriginalRarity() >= 0; },
                                        By<Rarest, Up<FoldedName>, Fullest>};

constexpr ItemSortingLayer LastTrash{"Last - Trash", [](const Item&) { return true; }, By<Down<&Item::value>, Fullest>};

// The sequence is part of the sorting rule: narrow tests stand before the wide ones that would
// swallow their items, as with picksaws before pickaxes. The array is static, so the returned span
// stays valid after the call.
std::span<const ItemSortingLayer* const> AfterWeapons() {
    static constexpr const ItemSortingLayer* kOrder[] = {
        &WeaponsAssorted,    &WeaponsAmmo,      &ToolsPicksaws,     &ToolsHamaxes,       &ToolsPickaxes,
        &ToolsAxes,          &ToolsHammers,     &ToolsTerraforming, &ToolsAmmoLeftovers, &ArmorCombat,
        &ArmorVanity,        &ArmorAccessories, &EquipGrapple,      &EquipMount,         &EquipCart,
        &EquipLightPet,      &EquipVanityPet,   &PotionsDyes,       &PotionsHairDyes,    &PotionsLife,
        &PotionsMana,        &PotionsElixirs,   &PotionsBuffs,      &MiscValuables,      &MiscPainting,
        &MiscWiring,         &MiscMaterials,    &MiscRopes,         &MiscExtractinator,  &LastMaterials,
        &LastTilesImportant, &LastTilesCommon,  &LastNotTrash,      &LastTrash};
    return kOrder;
}

} // namespace ItemSortingLayers

void ItemSorting::SetupWhiteLists() {
    using namespace ItemSortingLayers;
    _layerWhiteLists.clear();
    const auto list = [](const ItemSortingLayer& layer, std::initializer_list<int> types) {
        // Looking up a new name creates an all-false list, so naming a layer here closes it except
        // for the types given. Layer names must be unique, or two layers would share a list.
        auto& whiteList = _layerWhiteLists[layer.Name];
        for (const int type : types) {
            whiteList.set(type);
        }
    };

    // Axes and dyes sort among the materials.
    for (const ItemSortingLayer* closed : {&ToolsAxes, &PotionsDyes, &LastNotTrash, &LastTrash}) {
        list(*closed, {});
    }
    list(ToolsPicksaws, {ItemID::Drax, ItemID::PickaxeAxe, ItemID::ShroomiteDiggingClaw, ItemID::Picksaw});
    list(ToolsHamaxes, {ItemID::MeteorHamaxe, ItemID::MoltenHamaxe, ItemID::SpectreHamaxe, ItemID::LunarHamaxeSolar,
                        ItemID::LunarHamaxeVortex, ItemID::LunarHamaxeNebula, ItemID::LunarHamaxeStardust,
                        ItemID::BloodHamaxe, ItemID::TheAxe});
    list(ToolsTerraforming, {ItemID::ViciousPowder, ItemID::VilePowder, ItemID::PurificationPowder, ItemID::RedSolution,
                             ItemID::PurpleSolution, ItemID::BlueSolution, ItemID::DarkBlueSolution,
                             ItemID::GreenSolution, ItemID::Clentaminator});
    list(ToolsAmmoLeftovers, {ItemID::FallenStar, ItemID::Gel, ItemID::SandBlock, ItemID::Ale, ItemID::EbonsandBlock,
                              ItemID::PearlsandBlock, ItemID::CrimsandBlock});
    list(EquipLightPet, {ItemID::SuspiciousLookingTentacle, ItemID::WispinaBottle, ItemID::FairyBell,
                         ItemID::MagicLantern, ItemID::SiegePetGhost, ItemID::ShadowOrb, ItemID::CrimsonHeart,
                         ItemID::GolemPetItem, ItemID::FairyQueenPetItem, ItemID::DurezozuPetItem});
    list(PotionsLife, {ItemID::SuperHealingPotion, ItemID::GreaterHealingPotion, ItemID::Honeyfin,
                       ItemID::HealingPotion, ItemID::RestorationPotion, ItemID::BottledHoney, ItemID::Eggnog,
                       ItemID::LesserHealingPotion, ItemID::BottledWater, ItemID::Mushroom});
    list(PotionsMana,
         {ItemID::RizuvOraaPotion, ItemID::GreaterManaPotion, ItemID::ManaPotion, ItemID::LesserManaPotion});
    list(PotionsElixirs, {ItemID::StrangeBrew});
    list(PotionsHairDyes, {ItemID::HairDyeRemover});
    list(MiscExtractinator, {ItemID::Extractinator, ItemID::DesertFossil, ItemID::SlushBlock, ItemID::SiltBlock});
    list(MiscRopes, {ItemID::Chain, ItemID::Vine, ItemID::Rope, ItemID::SilkRope, ItemID::WebRope});

    // Every other layer is open to all the items that pass its test, so a new item needs no entry here.
    for (const ItemSortingLayer* layer : {&WeaponsMelee, &WeaponsRanged, &WeaponsMagic, &WeaponsMinions}) {
        _layerWhiteLists[layer->Name].set();
    }
    for (const ItemSortingLayer* layer : AfterWeapons()) {
        // try_emplace leaves existing lists as they are, so restricted and closed layers stay so
        // and the others get every type.
        _layerWhiteLists.try_emplace(layer->Name, std::bitset<ItemID::Count>().set());
    }

    // These two sort with what else is thrown.
    _layerWhiteLists[WeaponsMelee.Name].reset(ItemID::LightDisc).reset(ItemID::Bananarang);

    // A coin does damage only from a gun.
    for (int coin = ItemID::CopperCoin; coin <= ItemID::PlatinumCoin; coin++) {
        // Has to follow the opening above. Striking a coin off a list that does not exist yet
        // would create an all-false one, which try_emplace would then keep, shutting out all other
        // ammunition as well.
        _layerWhiteLists[WeaponsAmmo.Name].reset(coin);
    }
}

// Moves the accepted slot numbers out of itemsToSort and returns them in order; the items
// themselves stay where they are. Refused slots remain for later layers.
List<int> ItemSortingLayer::SortingMethod(std::span<const Item> inv, List<int>& itemsToSort) const {
    List<int> taken = itemsToSort;
    taken.RemoveAll([&](int slot) { return !Accepts(inv[slot]); });
    // The white list is applied before anything leaves itemsToSort. The other way round, a refused
    // item would belong to no group, and Sort could overwrite it.
    Validate(taken, inv);

    itemsToSort.RemoveAll([&](int slot) { return taken.Contains(slot); });
    taken.Sort([&](int a, int b) { return Compare(inv[a], inv[b]) < 0; });
    return taken;
}

// A layer without an entry is not filtered at all. Where there is one, a negative net ID is
// refused before the bitset is asked, because test throws for an index out of range. Once every
// layer has its list, such items are claimed by none and end up behind the sorted groups.
void ItemSortingLayer::Validate(List<int>& indexesSortable, std::span<const Item> inv) const {
    if (const auto whiteList = _layerWhiteLists.find(Name); whiteList != _layerWhiteLists.end()) {
        indexesSortable.RemoveAll(
            [&](int slot) { return inv[slot].netID < 0 || !whiteList->second.test(inv[slot].netID); });
    }
}

} // namespace sod
