// Sorts the items into the kinds that the play controls tell apart: by what an item does, with a list of exceptions.
#include "content/ids/AmmoID.h"
#include "content/ids/IdNames.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileSets.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Item.h"
#include "game/state/TypeProperties.h"
#include "interface/input/touch/VirtualControllerInputState.h"

namespace sod {
namespace {

using Category = VirtualControllerInputState::Category;

// The list does not own its elements: they live only as long as the Exception that was initialised
// from the braces, so a list must not be kept beyond it.
struct Exception {
    Category category;
    std::initializer_list<int> items;
};

// Asked before any rule in Classify, so a listed item keeps its category whatever its stats say.
// An empty result means that the rules decide.
std::optional<Category> ListedCategory(int type) {
    using namespace ItemID;
    // Rows are searched from the top, so a type entered in two rows would take the upper one.
    // Being static, the table is built once, on the first call.
    static const Exception kExceptions[] = {
        {Category::Generic, {None, Bomb, StickyBomb, BouncyBomb, Dynamite, StickyDynamite, BouncyDynamite, Binoculars}},
        {Category::Axe, {PickaxeAxe, ShroomiteDiggingClaw}},
        {Category::Drills, {Drax, LaserDrill, GravediggerShovel}},
        {Category::Chainsaw,
         {SawtoothShark, ButchersChainsaw, VortexChainsaw, NebulaChainsaw, SolarFlareChainsaw, StardustChainsaw}},
        {Category::Hammer, {ChlorophyteJackhammer}},
        {Category::NonAutoFireMeleeStab, {Umbrella, TragicUmbrella}},
        {Category::AutoFireMeleeStab, {Ruler, PiercingStarlight}},
        {Category::NonAutoFireMeleeSwing,
         {BreakerBlade, EnchantedSword, Swordfish, ObsidianSwordfish, MonkStaffT1, MonkStaffT3, Ostrel, Didavezur}},
        {Category::AutoFireMeleeSwing,
         {Muramasa, NightsEdge, Excalibur, Katana, Rockfish, VampireKnives, ShadowFlameKnife, FirstFractal}},
        {Category::AutoFireMeleeProjectile, {Starfury, HavenBlade, Zenith}},
        {Category::AutoFireMeleeProjectileNoAim, {TheHorsemansBlade}},
        {Category::Spears,
         {MonkStaffT2, JoustingLance, ShadowJoustingLance, HallowJoustingLance, ScourgeoftheCorruptor, DayBreak}},
        {Category::Flails, {ChainKnife, Anchor}},
        {Category::FlailsAutoSwing, {Harpoon, KOCannon, GolemFist, ChainGuillotines, SolarEruption}},
        {Category::Bow, {Blowpipe, Blowgun, AleThrowingGlove}},
        {Category::AutoFireBow, {Phantasm}},
        {Category::Repeaters,
         {CobaltRepeater, PalladiumRepeater, MythrilRepeater, OrichalcumRepeater, AdamantiteRepeater, TitaniumRepeater,
          HallowedRepeater, ChlorophyteShotbow, StakeLauncher}},
        {Category::AutomaticGuns, {CoinGun, SiegePhoenixBow, FairyQueenRangedItem}},
        {Category::RocketConsuming, {ProximityMineLauncher, ElectrosphereLauncher}},
        {Category::AutoFireRocketConsuming, {Stynger, JackOLanternLauncher, NailGun}},
        {Category::MagicWeapons,
         {Vilethorn, DemonScythe, LastPrism, NettleBurst, CrystalVileShard, IceRod, SoulDrain, SharpTears, SpiritFlame,
          ToxicFlask}},
        {Category::ControlledMagicWeapons, {MagicMissile, Flamelash, RainbowRod, FlyingKnife}},
        {Category::AutoFireControlledMagicWeapons, {BlizzardStaff, MeteorStaff, LunarFlareBook, NimbusRod, CrimsonRod}},
        {Category::Torches, {TikiTorch}},
        {Category::PlacementMulti,
         {Wire, MusicBox, GasTrap, UsedGasTrap, Obelisk, RichGravestone1, RichGravestone2, RichGravestone3,
          RichGravestone4, RichGravestone5, LavaMossBlockWall, ArgonMossBlockWall, KryptonMossBlockWall,
          XenonMossBlockWall, VioletMossBlockWall, RainbowMossBlockWall}},
        {Category::BuffPotion, {LovePotion, StinkPotion}},
        {Category::FoodAndDrink, {Ale, Eggnog, ArtisanLoaf}},
        {Category::OtherPotions,
         {RecallPotion, TeleportationPotion, WormholePotion, PotionOfReturn, GenderChangePotion, RedPotion}},
        {Category::ExcludedAutoSwingAimUse,
         {MagicMirror, IceMirror, CellPhone, Shellphone, ShellphoneSpawn, ShellphoneOcean, ShellphoneHell, MagicConch,
          DemonConch, RodofDiscord, RodOfHarmony, RopeCoil, VineRopeCoil, SilkRopeCoil, WebRopeCoil, PortalGun,
          DirtRod}},
        {Category::ExcludedAutoSwing,
         {MoneyTrough, VoidLens, ClosedVoidBag, LicenseCat, LicenseDog, LicenseBunny, CombatBook, CombatBookVolumeTwo,
          PeddlersSatchel, MechdusaSummon}},
        {Category::MiscPlace,
         {EmptyBucket, WaterBucket, LavaBucket, HoneyBucket, BottomlessBucket, BottomlessLavaBucket,
          BottomlessHoneyBucket, BottomlessShimmerBucket, Wrench, BlueWrench, GreenWrench, YellowWrench,
          MulticolorWrench, WireKite, Actuator, Paintbrush, SpectrePaintbrush}},
        {Category::MiscPlaceWalls, {PaintRoller, SpectrePaintRoller}},
        {Category::MiscBreak,
         {WireCutter, PaintScraper, SpectrePaintScraper, SuperAbsorbantSponge, LavaAbsorbantSponge,
          HoneyAbsorbantSponge, UltraAbsorbantSponge}},
        {Category::Instrument, {Bell, Harp, CarbonGuitar, IvyGuitar}},
        {Category::Glowsticks,
         {Glowstick, StickyGlowstick, BouncyGlowstick, SpelunkerGlowstick, FairyGlowstick, FlareGun}},
    };
    // A plain walk through all rows is enough, because GetItemCategory remembers the answer and
    // asks only once for an item.
    for (const Exception& exception : kExceptions) {
        if (std::ranges::count(exception.items, type) > 0) {
            return exception.category;
        }
    }
    return std::nullopt;
}

// The first rule that holds wins, so special cases stand above general ones. A drill also has pick
// power and would be a PickAxe if its row came later; torches, seeds, doors and beds create tiles
// and would end as PlacementMulti. An item with both pick and axe power counts as PickAxe.
std::optional<Category> ToolCategory(const Item& item) {
    // All conditions are evaluated while the array is built, before the search starts. An earlier
    // row therefore cannot guard a later one, and each lookup has to be valid for every item,
    // including one that shoots nothing.
    const std::pair<bool, Category> rules[] = {
        {ItemID::Sets::IsDrill[item.type], Category::Drills},
        {ItemID::Sets::IsChainsaw[item.type], Category::Chainsaw},
        {item.pick > 0, Category::PickAxe},
        {item.axe > 0, Category::Axe},
        {item.hammer > 0, Category::Hammer},
        {item.fishingPole > 0, Category::FishingPoles},
        {Main::projHook[item.shoot], Category::GrapplingHooks},
        {item.useStyle == ItemUseStyleID::GolfPlay, Category::GolfClubs},
        {ItemID::Sets::Torches[item.type], Category::Torches},
        {ItemID::Sets::GrassSeeds[item.type] || ItemID::Sets::flowerPacketInfo[item.type] ||
             item.createTile == TileID::ImmatureHerbs,
         Category::Seeds},
        {item.createWall > 0, Category::PlacementMultiWalls},
        {item.createTile == TileID::ClosedDoor || item.createTile == TileID::Beds ||
             item.createTile == TileID::Tombstones,
         Category::PlacementSingle},
        {item.createTile >= 0 || item.PaintOrCoating(), Category::PlacementMulti},
    };
    // The projection compares only the bool of each pair, so this finds the first rule that is
    // true.
    const auto* rule = std::ranges::find(rules, true, &std::pair<bool, Category>::first);
    return rule != std::end(rules) ? std::optional(rule->second) : std::nullopt;
}

Category MeleeCategory(const Item& item) {
    // Yoyos have to be asked about first, since the tests further down could claim them as flails
    // or swings.
    if (ItemID::Sets::Yoyo[item.type]) {
        return Category::Yoyo;
    }
    if (item.useStyle == ItemUseStyleID::Rapier || item.useStyle == ItemUseStyleID::Thrust) {
        return Category::NonAutoFireMeleeStab;
    }
    // Here the item's own picture is not drawn in use. A channelled one is a flail, one with the
    // Shoot style a spear, and the rest are boomerangs; autoReuse plays no part, so
    // FlailsAutoSwing is reached only through the list of exceptions.
    if (item.noUseGraphic) {
        return item.channel                             ? Category::Flails
               : item.useStyle == ItemUseStyleID::Shoot ? Category::Spears
                                                        : Category::Boomerangs;
    }
    if (!item.autoReuse) {
        return Category::NonAutoFireMeleeSwing;
    }
    // Only items with autoReuse get this far. One that shoots but lacks autoReuse has already
    // become NonAutoFireMeleeSwing.
    return item.shoot > 0 ? Category::AutoFireMeleeProjectile : Category::AutoFireMeleeSwing;
}

// Expects an item that has damage and is no tool, as Classify ensures. The tests run from the
// narrow to the wide, and what is left at the end counts as a gun: without autoReuse and without
// channel it is ManualGuns.
Category WeaponCategory(const Item& item) {
    if (ProjectileID::Sets::IsAWhip[item.shoot]) {
        return Category::SummoningWhip;
    }
    // An item with both flags set is a sentry.
    if (item.sentry || item.summon) {
        return item.sentry ? Category::SummoningSentry : Category::SummoningMinion;
    }
    if (item.magic) {
        return item.autoReuse ? Category::AutoFireMagicWeapons : Category::MagicWeapons;
    }
    if (item.melee) {
        return MeleeCategory(item);
    }
    if (item.consumable) {
        return Category::ThrowingWeapons;
    }
    if (item.useAmmo == AmmoID::Arrow) {
        return item.autoReuse ? Category::AutoFireBow : Category::Bow;
    }
    // Launchers are taken as automatic whatever their autoReuse says; the ones in plain
    // RocketConsuming come from the list.
    if (item.useAmmo == AmmoID::Rocket) {
        return Category::AutoFireRocketConsuming;
    }
    return item.autoReuse || item.channel ? Category::AutomaticGuns : Category::ManualGuns;
}

Category Classify(int type) {
    if (const std::optional<Category> listed = ListedCategory(type)) {
        return *listed;
    }
    Item item;
    item.SetDefaults(type);
    // Tools come before the test of the use style, so a hook without a use style is still
    // recognised by what it shoots.
    if (const std::optional<Category> tool = ToolCategory(item)) {
        return *tool;
    }
    // Has to come before the damage test: ammunition that has damage but cannot itself be used
    // would otherwise be taken for a weapon.
    if (item.useStyle == ItemUseStyleID::None) {
        return Category::NonFireItems;
    }
    if (item.damage > 0) {
        return WeaponCategory(item);
    }
    // Healing is tested before food and buffs, so something that heals and also gives a buff is a
    // HealingPotion.
    if (item.healLife > 0 || item.healMana > 0) {
        return Category::HealingPotion;
    }
    if (ItemID::Sets::IsFood[type]) {
        return Category::FoodAndDrink;
    }
    // Consumables only. Something that gives a buff and is not used up falls through to the test
    // below and becomes ExcludedAutoSwing.
    if (item.buffType > 0 && item.consumable) {
        return Main::meleeBuff[item.buffType] ? Category::Flasks : Category::BuffPotion;
    }
    // Pets, mounts and kites, which a repeated use would send away again.
    const bool comesAndGoes = item.buffType > 0 || item.mountType >= 0 || ItemID::Sets::IsAKite[type];
    return comesAndGoes ? Category::ExcludedAutoSwing : Category::Generic;
}

} // namespace

Category VirtualControllerInputState::GetItemCategory(int itemId) {
    // No item's category is `None`, which so marks those that have not been asked about.
    static Array<Category, ItemID::Count> ItemCategories{};
    // The id is used directly as an index and must lie from 0 to ItemID::Count - 1. The braces
    // above zero-fill the table, so `None` has to be the enumerator with value 0. Holding a
    // reference lets the answer be written back into the table, which is never cleared: later
    // changes to an item's stats do not reach it.
    Category& category = ItemCategories[itemId];
    if (category == Category::None) {
        category = Classify(itemId);
    }
    return category;
}

std::string_view VirtualControllerInputState::CategoryName(Category category) {
// Turns each entry of the category list into its name as text, followed by a comma, so the array
// below gets one string per category.
#define SOD_CATEGORY(name) #name,
    static constexpr std::array kNames{SOD_CONTROL_CATEGORIES(SOD_CATEGORY)};
#undef SOD_CATEGORY
    // The enum value is the index, which fits as long as the enumerators count up from 0 in the
    // order of the list. A value beyond the end makes at() throw.
    return kNames.at(static_cast<std::size_t>(category));
}

std::string VirtualControllerInputState::ConfigFile() {
    return Main::SavePath() + "/ItemCategories.csv";
}

void VirtualControllerInputState::SaveDefaultCategories() {
    // Ordered by id, so the rows come out ascending, and an id with several names gets one row
    // with the name met last. The views are still used after the loop, so the text behind them
    // must outlive it.
    std::map<int, std::string_view> namesById;
    for (const auto& [name, id] : ItemID::Names()) {
        // Ids outside this range have no place in the table of GetItemCategory.
        if (id >= 0 && id < ItemID::Count) {
            namesById[id] = name;
        }
    }
    std::string text = fmt::format("{},{}\n", "Item", "Category");
    for (const auto& [id, name] : namesById) {
        // For an item named Katana the row reads Katana,AutoFireMeleeSwing. Asking here also fills
        // the table for every id written.
        text += fmt::format("{},{}\n", name, CategoryName(GetItemCategory(id)));
    }
    FileUtilities::WriteAllText(ConfigFile(), text);
}

} // namespace sod
