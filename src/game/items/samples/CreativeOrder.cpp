/*
 * Sorts items into the groups of the creative catalogue and gives each a rank within its group,
 * where a smaller number stands further forward. GetItemGroup tries the rules of kRules in turn
 * and takes the first answer; a rule that does not know the item returns nullopt and passes it on.
 * The order of the rules therefore decides items that fit several groups. PlaceOfTile answers for
 * whatever places a tile, so the rules after it see only items that place none.
 * RebuildItemCreativeSortingIDsAfterRecipesAreSetUp runs this for the item types and stores the
 * results in ItemCreativeSortingId.
 */
#include "game/items/samples/CreativeOrder.h"

#include "content/ids/AmmoID.h"
#include "content/ids/BuffSets.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "game/items/ContentSamples.h"
#include "game/state/TileProperties.h"
#include "game/state/TypeProperties.h"

namespace sod::ContentSamples {
namespace CreativeHelper {
namespace {

// The first four lists are in the order of the catalogue.
constexpr Array kEventItems{ItemID::GoblinBattleStandard, ItemID::PirateMap,     ItemID::SolarTablet, ItemID::SnowGlobe,
                            ItemID::PumpkinMoonMedallion, ItemID::NaughtyPresent};

// The index becomes the rank, so inserting an entry moves the later ones back. This list is tested
// before the bait and critter checks, which keeps TruffleWorm and EmpressButterfly among the boss
// items.
constexpr Array kBossSummons{ItemID::SuspiciousLookingEye, ItemID::SlimeCrown,       ItemID::WormFood,
                             ItemID::BloodySpine,          ItemID::Abeemination,     ItemID::DeerThing,
                             ItemID::ClothierVoodooDoll,   ItemID::GuideVoodooDoll,  ItemID::SiegeElderCrystal,
                             ItemID::QueenSlimeCrystal,    ItemID::MechdusaSummon,   ItemID::MechanicalEye,
                             ItemID::MechanicalSkull,      ItemID::MechanicalWorm,   ItemID::LihzahrdPowerCell,
                             ItemID::TruffleWorm,          ItemID::EmpressButterfly, ItemID::CelestialSigil};

// Matched by item, not by tile, and only for items that PlaceOfTile has not already taken as wood,
// rope or solid block. A station missing here is ranked as furniture or by its tile id instead.
constexpr Array kCraftingStations{ItemID::Furnace,
                                  ItemID::IronAnvil,
                                  ItemID::LeadAnvil,
                                  ItemID::Hellforge,
                                  ItemID::AdamantiteForge,
                                  ItemID::TitaniumForge,
                                  ItemID::MythrilAnvil,
                                  ItemID::OrichalcumAnvil,
                                  ItemID::LunarCraftingStation,
                                  ItemID::TinkerersWorkshop,
                                  ItemID::DyeVat,
                                  ItemID::ImbuingStation,
                                  ItemID::Autohammer,
                                  ItemID::CookingPot,
                                  ItemID::Cauldron,
                                  ItemID::TeaKettle,
                                  ItemID::Loom,
                                  ItemID::Keg,
                                  ItemID::CrystalBall,
                                  ItemID::BlendOMatic,
                                  ItemID::Sawmill,
                                  ItemID::HeavyWorkBench,
                                  ItemID::LivingLoom,
                                  ItemID::GlassKiln,
                                  ItemID::IceMachine,
                                  ItemID::HoneyDispenser,
                                  ItemID::Solidifier,
                                  ItemID::SkyMill,
                                  ItemID::MeatGrinder,
                                  ItemID::LesionStation,
                                  ItemID::FleshCloningVaat,
                                  ItemID::BoneWelder,
                                  ItemID::SteampunkBoiler,
                                  ItemID::LihzahrdFurnace};

// Whistle, clubs, balls and cups stand in blocks, and the index is used as the rank, so a new ball
// belongs beside the other balls rather than at the end.
constexpr Array kGolfItems{ItemID::GolfWhistle,
                           ItemID::GolfClubShroomitePutter,
                           ItemID::GolfClubDiamondWedge,
                           ItemID::GolfClubTitaniumIron,
                           ItemID::GolfClubChlorophyteDriver,
                           ItemID::GolfClubLeadPutter,
                           ItemID::GolfClubGoldWedge,
                           ItemID::GolfClubMythrilIron,
                           ItemID::GolfClubPearlwoodDriver,
                           ItemID::GolfClubPutter,
                           ItemID::GolfClubWedge,
                           ItemID::GolfClubIron,
                           ItemID::GolfClubDriver,
                           ItemID::GolfClubRustyPutter,
                           ItemID::GolfClubBronzeWedge,
                           ItemID::GolfClubStoneIron,
                           ItemID::GolfClubWoodDriver,
                           ItemID::GolfBall,
                           ItemID::GolfBallDyedBlack,
                           ItemID::GolfBallDyedBlue,
                           ItemID::GolfBallDyedBrown,
                           ItemID::GolfBallDyedCyan,
                           ItemID::GolfBallDyedGreen,
                           ItemID::GolfBallDyedLimeGreen,
                           ItemID::GolfBallDyedOrange,
                           ItemID::GolfBallDyedPink,
                           ItemID::GolfBallDyedPurple,
                           ItemID::GolfBallDyedRed,
                           ItemID::GolfBallDyedSkyBlue,
                           ItemID::GolfBallDyedTeal,
                           ItemID::GolfBallDyedViolet,
                           ItemID::GolfBallDyedYellow,
                           ItemID::GolfCup,
                           ItemID::GolfCupFlagBlue,
                           ItemID::GolfCupFlagGreen,
                           ItemID::GolfCupFlagPurple,
                           ItemID::GolfCupFlagRed,
                           ItemID::GolfCupFlagWhite,
                           ItemID::GolfCupFlagYellow};

// From here on the lists mostly test membership, and the order inside them has no effect.
// kHealingPotions is the exception.
constexpr Array kBombs{ItemID::Bomb,       ItemID::Dynamite,      ItemID::StickyBomb,     ItemID::StickyDynamite,
                       ItemID::BouncyBomb, ItemID::BombFish,      ItemID::BouncyDynamite, ItemID::ScarabBomb,
                       ItemID::WetBomb,    ItemID::LavaBomb,      ItemID::HoneyBomb,      ItemID::DryBomb,
                       ItemID::DirtBomb,   ItemID::DirtStickyBomb};
constexpr Array kGlowsticks{ItemID::Glowstick, ItemID::StickyGlowstick, ItemID::SpelunkerGlowstick,
                            ItemID::BouncyGlowstick, ItemID::FairyGlowstick};
constexpr Array kKeys{ItemID::GoldenKey,     ItemID::ShadowKey,  ItemID::TempleKey,       ItemID::JungleKey,
                      ItemID::CorruptionKey, ItemID::CrimsonKey, ItemID::HallowedKey,     ItemID::FrozenKey,
                      ItemID::NightKey,      ItemID::LightKey,   ItemID::DungeonDesertKey};
constexpr Array kSolutions{ItemID::GreenSolution, ItemID::BlueSolution, ItemID::PurpleSolution,
                           ItemID::DarkBlueSolution, ItemID::RedSolution};
constexpr Array kRopeCoils{ItemID::RopeCoil, ItemID::VineRopeCoil, ItemID::SilkRopeCoil, ItemID::WebRopeCoil};
constexpr Array kGoodieBags{ItemID::GoodieBag, ItemID::Present, ItemID::HerbBag, ItemID::CanOfWorms, ItemID::Oyster};
// Matched by type before the buff is looked at, so these join the buff potions even when their
// buffType is 0.
constexpr Array kInstantPotions{ItemID::RecallPotion,  ItemID::TeleportationPotion, ItemID::LovePotion,
                                ItemID::StinkPotion,   ItemID::GenderChangePotion,  ItemID::WormholePotion,
                                ItemID::PotionOfReturn};
// Strongest first: the index is the rank, which puts these four at 0 to 3, ahead of other healing
// items.
constexpr Array kHealingPotions{ItemID::SuperHealingPotion, ItemID::GreaterHealingPotion, ItemID::HealingPotion,
                                ItemID::LesserHealingPotion};
constexpr Array kWaters{ItemID::HolyWater, ItemID::UnholyWater, ItemID::BloodWater};
constexpr Array kPowders{ItemID::PurificationPowder, ItemID::VilePowder, ItemID::ViciousPowder};
constexpr Array kLicenses{ItemID::LicenseCat, ItemID::LicenseDog, ItemID::LicenseBunny};
// These and kRopes hold tile ids, to be compared with createTile and not with the item type.
constexpr Array kOtherWoods{TileID::Ebonwood,   TileID::RichMahogany, TileID::Pearlwood, TileID::Shadewood,
                            TileID::SpookyWood, TileID::BorealWood,   TileID::PalmWood,  TileID::AshWood};
constexpr Array kRopes{TileID::Rope, TileID::Chain, TileID::VineRope, TileID::SilkRope, TileID::WebRope};

/// Where a kind of furniture stands among the objects; its plain style may come just before the others.
struct FurnitureOrder {
    int tile;
    int order;
    bool plainStyleFirst = false;
};

// The gaps leave room for the plain style, which takes one less than its kind: a plain workbench
// gets 29, the others 30. Anvil and furnace entries serve only items that are absent from
// kCraftingStations, since that list is tested first.
constexpr FurnitureOrder kFurnitureOrder[] = {
    {TileID::WorkBenches, 30, true},
    {TileID::Anvils, 40, true},
    {TileID::MythrilAnvil, 40, true},
    {TileID::Furnaces, 50, true},
    {TileID::AdamantiteForge, 50, true},
    {TileID::ClosedDoor, 60, true},
    {TileID::Chairs, 70, true},
    {TileID::Toilets, 72},
    {TileID::Beds, 75, true},
    {TileID::Tables, 80, true},
    {TileID::Tables2, 90},
    {TileID::Containers, 100, true},
    {TileID::Containers2, 110},
    {TileID::FakeContainers, 120},
    {TileID::FakeContainers2, 130},
};

// Ranks for the common blocks at the head of their group. MudBlock and Cactus share 80 and so are
// tied.
constexpr std::pair<int, int> kBlockOrder[] = {
    {ItemID::DirtBlock, 10}, {ItemID::StoneBlock, 20}, {ItemID::ClayBlock, 30},
    {ItemID::SiltBlock, 40}, {ItemID::SlushBlock, 50}, {ItemID::SandBlock, 60},
    {ItemID::Glass, 70},     {ItemID::MudBlock, 80},   {ItemID::Cactus, 80},
};

// What a rule answers: the group and the rank in it. The rank stays 0 where a rule has no
// preference among its items.
struct Place {
    ItemGroup group;
    int order = 0;
};

// Both ends are included. Used on id ranges, it takes in whatever item has an id between the two,
// so the named ends must enclose only the wanted kind.
bool Within(int type, int first, int last) {
    return type >= first && type <= last;
}

// An absent type would yield the length of the list, which looks like a valid rank, so callers
// test Contains first.
int PositionIn(std::span<const int> order, int type) {
    return static_cast<int>(std::ranges::find(order, type) - order.begin());
}

std::optional<Place> PlaceByList(const Item& item) {
    const int type = item.type;
    if (kBossSummons.Contains(type)) {
        return Place{ItemGroup::BossItem, PositionIn(kBossSummons, type)};
    }
    if (kGolfItems.Contains(type)) {
        return Place{ItemGroup::Golf, PositionIn(kGolfItems, type)};
    }
    // -1 marks items without a wiring priority. Negating turns the highest priority into the
    // smallest rank: priority 90 becomes -90 and stands before 80.
    if (ItemID::Sets::SortingPriorityWiring[type] != -1) {
        return Place{ItemGroup::Wiring, -ItemID::Sets::SortingPriorityWiring[type]};
    }
    if (kBombs.Contains(type)) {
        return Place{ItemGroup::Bombs};
    }
    // The plain glowstick leads with -1; the others share 0.
    if (kGlowsticks.Contains(type)) {
        return Place{ItemGroup::Glowsticks, type == ItemID::Glowstick ? -1 : 0};
    }
    if (kKeys.Contains(type)) {
        return Place{ItemGroup::Keys, -item.rare};
    }
    if (kSolutions.Contains(type)) {
        return Place{ItemGroup::Solutions};
    }
    if (kRopeCoils.Contains(type)) {
        return Place{ItemGroup::Rope};
    }
    // Reached only if the rod has no wiring priority of its own. Its rank of 0 puts it behind
    // wiring items with a positive priority.
    if (type == ItemID::ActuationRod) {
        return Place{ItemGroup::Wiring};
    }
    return std::nullopt;
}

std::optional<Place> PlaceOfGoods(const Item& item) {
    const int type = item.type;
    // Crates place a tile, so they must be caught before PlaceOfTile puts them among the objects.
    // The same holds for the herb seeds below.
    if (item.createTile == TileID::FishingCrate) {
        return Place{ItemGroup::Crates};
    }
    if (kGoodieBags.Contains(type)) {
        return Place{ItemGroup::GoodieBags};
    }
    if (ItemID::Sets::BossBag[type]) {
        return Place{ItemGroup::BossBags};
    }
    if (Within(type, ItemID::TealMushroom, ItemID::BlackInk)) {
        return Place{ItemGroup::DyeMaterial};
    }
    // The strange plants share the group of the dye materials above and lead it with -1.
    if (Within(type, ItemID::StrangePlant1, ItemID::StrangePlant4)) {
        return Place{ItemGroup::DyeMaterial, -1};
    }
    // The empty value differs by field: 0 means no dye, while hairDye uses -1, so 0 is a valid
    // hair dye.
    if (item.dye != 0) {
        return Place{ItemGroup::Dye};
    }
    if (item.hairDye != -1) {
        return Place{ItemGroup::HairDye};
    }
    // Counts down from platinum, which gets 1; the coin whose id is one lower gets 2, so the most
    // valuable kind comes first.
    if (item.IsACoin()) {
        return Place{ItemGroup::Coin, 1 + ItemID::PlatinumCoin - type};
    }
    if (item.createWall > 0) {
        return Place{ItemGroup::Walls};
    }
    if (item.createTile == TileID::ImmatureHerbs) {
        return Place{ItemGroup::AlchemySeeds};
    }
    if (Within(type, ItemID::Daybloom, ItemID::Fireblossom) || type == ItemID::Shiverthorn) {
        return Place{ItemGroup::AlchemyPlants};
    }
    return std::nullopt;
}

// Expects an item that places a tile, since createTile is used as an index. The caller has already
// turned negative tiles away.
int OrderOfObject(const Item& item) {
    const int tile = item.createTile;
    // Style 0 is the plain look. Taking 1 off the rank moves it just ahead of its siblings without
    // reaching the kind before: plain platforms get 19, the others 20.
    const int plainStyleLead = item.placeStyle == 0 ? 1 : 0;
    if (tile == TileID::MetalBars || tile == TileID::ExposedGems) {
        return tile == TileID::MetalBars ? 7 : 5;
    }
    if (Within(item.type, ItemID::GemTreeTopazSeed, ItemID::GemTreeAmberSeed) || item.type == ItemID::Acorn) {
        return 8;
    }
    if (TileID::Sets::Platforms[tile]) {
        return 20 - plainStyleLead;
    }
    const FurnitureOrder* kind = std::ranges::find(kFurnitureOrder, tile, &FurnitureOrder::tile);
    // Kinds outside the table start at 1000, behind its highest rank of 130, and the tile id keeps
    // objects of one tile together.
    if (kind == std::end(kFurnitureOrder)) {
        return 1000 + tile;
    }
    return kind->order - (kind->plainStyleFirst ? plainStyleLead : 0);
}

int OrderOfBlock(const Item& item) {
    for (const auto& [type, order] : kBlockOrder) {
        if (type == item.type) {
            return order;
        }
    }
    // The conditional applies to both tests together, so grass seeds and mushroom grass seeds get
    // 5, ahead of dirt at 10. Blocks without a rank tie at 10000.
    return TileID::Sets::Conversion::Grass[item.createTile] || item.type == ItemID::MushroomGrassSeeds ? 5 : 10000;
}

std::optional<Place> PlaceOfTile(const Item& item) {
    const int tile = item.createTile;
    // A negative createTile means the item places nothing. This must come first, because the tile
    // is used as an index below.
    if (tile < 0) {
        return std::nullopt;
    }
    // Tested ahead of the solid check, which would otherwise send solid wood to the blocks. Plain
    // wood comes first at 0, the other woods share 50 and dynasty wood closes at 100.
    if (tile == TileID::WoodBlock || tile == TileID::DynastyWood || kOtherWoods.Contains(tile)) {
        return Place{ItemGroup::Wood, tile == TileID::WoodBlock ? 0 : tile == TileID::DynastyWood ? 100 : 50};
    }
    // The staff places a tile, so it never reaches the tool rule and is filed here. Pickaxes rank
    // by negated power, so -1 leaves it behind those with a power above 1.
    if (item.type == ItemID::StaffofRegrowth) {
        return Place{ItemGroup::Pickaxe, -1};
    }
    if (item.tileWand >= 0) {
        return Place{ItemGroup::Wands};
    }
    if (kRopes.Contains(tile)) {
        return Place{ItemGroup::Rope};
    }
    // Closed doors are excluded by name and platform-like tiles by their solid top, so that both
    // go on to the object ranks instead of being filed as blocks.
    if (Main::tileSolid[tile] && tile != TileID::ClosedDoor && !Main::tileSolidTop[tile]) {
        return Place{ItemGroup::Blocks, OrderOfBlock(item)};
    }
    if (kCraftingStations.Contains(item.type)) {
        return Place{ItemGroup::CraftingObjects, PositionIn(kCraftingStations, item.type)};
    }
    if (tile == TileID::Torches) {
        return Place{ItemGroup::Torches, item.placeStyle == 0 ? 5 : 10};
    }
    // The catch-all for tiles. Because of it, an item with a tile gets no further than this rule,
    // whatever bait, buff or damage it has.
    return Place{ItemGroup::PlacableObjects, OrderOfObject(item)};
}

std::optional<Place> PlaceOfPastime(const Item& item) {
    const int type = item.type;
    if (item.mountType != -1) {
        return Place{MountID::Sets::Cart[item.mountType] ? ItemGroup::Minecart : ItemGroup::Mount};
    }
    // Bait is tested before makeNPC, so a critter that can be used as bait is filed under bait,
    // strongest first.
    if (item.bait > 0) {
        return Place{ItemGroup::FishingBait, -item.bait};
    }
    if (item.makeNPC > 0) {
        return Place{ItemGroup::Critters};
    }
    if (item.fishingPole > 1) {
        return Place{ItemGroup::FishingRods, -item.fishingPole};
    }
    // Quest fish rank at 0 in the group they share with the ordinary catch below, whose rank is
    // the negated rarity. An ordinary fish of rarity 1 gets -1 and so stands before them.
    if (item.questItem) {
        return Place{ItemGroup::FishingQuestFish};
    }
    if (type == ItemID::Bass || Within(type, ItemID::Trout, ItemID::Stinkfish) || type == ItemID::Flounder ||
        type == ItemID::RockLobster) {
        return Place{ItemGroup::FishingQuestFish, -item.rare};
    }
    // Paint without a priority still carries -1, which negates to 1 and puts it behind paint with
    // a priority of 0 or more.
    if (ItemID::Sets::SortingPriorityPainting[type] != -1 || item.PaintOrCoating()) {
        return Place{ItemGroup::Paint, -ItemID::Sets::SortingPriorityPainting[type]};
    }
    if (kEventItems.Contains(type)) {
        return Place{ItemGroup::EventItem, PositionIn(kEventItems, type)};
    }
    // Grappling hooks are recognised by the projectile they shoot, not by a property of the item.
    if (item.shoot != ProjectileID::None && Main::projHook[item.shoot]) {
        return Place{ItemGroup::Hook};
    }
    return std::nullopt;
}

std::optional<Place> PlaceOfBuff(const Item& item) {
    const int buff = item.buffType;
    if (kInstantPotions.Contains(item.type)) {
        return Place{ItemGroup::BuffPotion};
    }
    if (buff == 0) {
        return std::nullopt;
    }
    // The buff id dominates as long as times stay below 10,000,000, and the longer time wins
    // within one buff: id 3 for 600 ticks gives -30,000,600. The result fits a 32-bit int for buff
    // ids up to 213.
    if (BuffID::Sets::IsWellFed[buff]) {
        return Place{ItemGroup::Food, -item.buffTime - buff * 10'000'000};
    }
    if (BuffID::Sets::IsAFlaskBuff[buff]) {
        return Place{ItemGroup::Flask};
    }
    if (Main::vanityPet[buff] || Main::lightPet[buff]) {
        return Place{ItemGroup::VanityPet};
    }
    // Only items whose damage is -1 count as potions. A weapon that also grants a buff falls
    // through and can still reach PlaceOfWeapon.
    if (item.damage == -1) {
        return Place{ItemGroup::BuffPotion};
    }
    return std::nullopt;
}

int OrderOfAccessory(const Item& item) {
    // Higher rarity comes first, and expert items lead within their rarity: at rarity 3 an expert
    // accessory gets -30,001 and a normal one -30,000. Vanity adds enough to move the same rarity
    // to 70,001, behind the useful ones.
    int order = (item.vanity ? 100'001 : 0) - (item.expert ? 1 : 0) - 10'000 * item.rare;
    // Strings and counterweights are pulled to the front by large offsets, strings further: at
    // rarity 0 they rank -200,000 and -100,000.
    if (Within(item.type, ItemID::RedString, ItemID::BlackString)) {
        order -= 200'000;
    } else if (Within(item.type, ItemID::BlackCounterweight, ItemID::YellowCounterweight)) {
        order -= 100'000;
    }
    return order;
}

std::optional<Place> PlaceOfEquipment(const Item& item) {
    // Rarity outweighs defense while defense stays below 1000: rarity 5 with 20 defense gives
    // -5020 and precedes rarity 4 with 30 at -4030. Vanity pieces move to the back.
    const int armorOrder = -item.defense - 1000 * item.rare + (item.vanity ? 100'000 : 0);
    if (item.headSlot >= 0) {
        return Place{ItemGroup::Headgear, armorOrder};
    }
    if (item.bodySlot >= 0) {
        return Place{ItemGroup::Torso, armorOrder};
    }
    if (item.legSlot >= 0) {
        return Place{ItemGroup::Pants, armorOrder};
    }
    if (item.accessory) {
        return Place{ItemGroup::Accessories, OrderOfAccessory(item)};
    }
    // The first power found decides, so a tool with both pick and axe power is a pickaxe. Tools
    // are settled here, ahead of the weapon rule, so their damage does not turn them into melee
    // weapons.
    if (item.pick > 0) {
        return Place{ItemGroup::Pickaxe, -item.pick};
    }
    if (item.axe > 0) {
        return Place{ItemGroup::Axe, -item.axe};
    }
    if (item.hammer > 0) {
        return Place{ItemGroup::Hammer, -item.hammer};
    }
    return std::nullopt;
}

// Powders lead at -10, unlisted consumables follow at 0, then the StarTopper1 to
// BlueAndYellowLights range at 5 and the pet licenses at 10.
int OrderOfHarmlessConsumable(int type) {
    if (kPowders.Contains(type)) {
        return -10;
    }
    return kLicenses.Contains(type) ? 10 : Within(type, ItemID::StarTopper1, ItemID::BlueAndYellowLights) ? 5 : 0;
}

std::optional<Place> PlaceOfSupply(const Item& item) {
    const int type = item.type;
    // Unlisted healing items rank by strength behind the four listed potions: healing 80 gives
    // 920. This holds while healing stays below 997. Items restoring both life and mana end here
    // too.
    if (item.healLife > 0) {
        return Place{ItemGroup::LifePotions,
                     kHealingPotions.Contains(type) ? PositionIn(kHealingPotions, type) : 1000 - item.healLife};
    }
    if (item.healMana > 0) {
        return Place{ItemGroup::ManaPotions, -item.healMana};
    }
    // Ammo of one kind stays together, the highest ammo id first, then by damage: kind 40 with 5
    // damage gives -400,005. Gel and FallenStar are left to the later checks although they can
    // serve as ammo.
    if (item.ammo != AmmoID::None && !item.notAmmo && type != ItemID::Gel && type != ItemID::FallenStar) {
        return Place{ItemGroup::Ammo, -10'000 * item.ammo - item.damage};
    }
    // Thrown consumables with damage are taken here, before the weapon rule could claim them. The
    // three waters lead the group with a fixed -100,000 instead of their damage.
    if (item.consumable && item.damage > 0) {
        return Place{ItemGroup::ConsumableThatDamages, kWaters.Contains(type) ? -100'000 : -item.damage};
    }
    if (item.consumable) {
        return Place{ItemGroup::ConsumableThatDoesNotDamage, OrderOfHarmlessConsumable(type)};
    }
    return std::nullopt;
}

// Ranks by damage, strongest first. With several class flags set the earliest test wins, and a
// damaging item with none of the four goes to the fallback in GetItemGroup.
std::optional<Place> PlaceOfWeapon(const Item& item) {
    if (item.damage < 1) {
        return std::nullopt;
    }
    if (item.melee) {
        return Place{ItemGroup::MeleeWeapon, -item.damage};
    }
    if (item.ranged) {
        return Place{ItemGroup::RangedWeapon, -item.damage};
    }
    if (item.magic) {
        return Place{ItemGroup::MagicWeapon, -item.damage};
    }
    if (item.summon) {
        return Place{ItemGroup::SummonWeapon, -item.damage};
    }
    return std::nullopt;
}

/// The first rule that knows an item places it.
constexpr Array kRules{&PlaceByList, &PlaceOfGoods,     &PlaceOfTile,   &PlaceOfPastime,
                       &PlaceOfBuff, &PlaceOfEquipment, &PlaceOfSupply, &PlaceOfWeapon};

} // namespace

// Sets orderInGroup on each path, so the caller need not initialise it.
ItemGroup GetItemGroup(const Item& item, int& orderInGroup) {
    for (const auto rule : kRules) {
        if (const std::optional<Place> place = rule(item)) {
            orderInGroup = place->order;
            return place->group;
        }
    }
    // No rule knew the item: it is ranked by rarity, rarest first, and grouped by whether it can
    // be used, then by whether it is a material. A usable material therefore counts as a use item.
    orderInGroup = -item.rare;
    if (item.useStyle != ItemUseStyleID::None) {
        return ItemGroup::RemainingUseItems;
    }
    return item.material ? ItemGroup::Material : ItemGroup::EverythingElse;
}

// The rebuild below does not consult this, so deprecated types receive a group and rank as well.
bool ShouldRemoveFromList(const Item& item) {
    return ItemID::Sets::Deprecated[item.type];
}

} // namespace CreativeHelper

void RebuildItemCreativeSortingIDsAfterRecipesAreSetUp() {
    // Type 0 is skipped, so numbering starts at the first real item.
    for (int type = 1; type < ItemID::Count; ++type) {
        Item item;
        item.SetDefaults(type);
        // Bound by reference so that the assignments, including the rank written through
        // GetItemGroup, land in the table itself. Running the rebuild again overwrites the earlier
        // values.
        CreativeHelper::ItemGroupAndOrderInGroup& record = ItemCreativeSortingId[type];
        record.ItemType = type;
        record.Group = CreativeHelper::GetItemGroup(item, record.OrderInGroup);
    }
}

} // namespace sod::ContentSamples
