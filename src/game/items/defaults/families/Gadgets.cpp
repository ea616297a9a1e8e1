// Hooks, buckets, wiring and painting tools, instruments and other things that are used but not used up.
#include "content/ids/AmmoID.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Fills in tools, hooks, instruments and similar items from tables of rows. Most families have a
// row struct whose default values describe a typical member, a constexpr table whose rows set what
// differs, and a Define function that copies a row onto the item. AddGadgets pairs each table with
// its function. The Define functions never read the row's type, so picking the item id out of the
// row is left to the catalogue. Guitars and lawn mowers don't vary within their family, so they
// are plain lists of ids with a function that takes no row.
struct Hook {
    int type;
    // Six hooks, among them SkeletronHand and FishHook, set this to 0. The others keep 7.
    float knockBack = 7;
    // Neither this nor shootSpeed has a default, so each row names both. A row that left one out
    // could still compile, and the field would then be zero.
    int shoot;
    float shootSpeed;
    // The defaults for rarity and value fit the first nine hooks in the table. Changing either one
    // also changes every row that doesn't name it. WebSlinger, for example, sets its own rarity of
    // 2 but still takes Gold(2) from here.
    int rare = 1;
    int value = Gold(2);
};

// clang-format off
constexpr Hook kHooks[] = {
    {.type = ItemID::GrapplingHook, .shoot = ProjectileID::Hook, .shootSpeed = 11.5f},
    {.type = ItemID::AmethystHook, .shoot = ProjectileID::GemHookAmethyst, .shootSpeed = 10},
    {.type = ItemID::TopazHook, .shoot = ProjectileID::GemHookTopaz, .shootSpeed = 10.5f},
    {.type = ItemID::SapphireHook, .shoot = ProjectileID::GemHookSapphire, .shootSpeed = 11},
    {.type = ItemID::EmeraldHook, .shoot = ProjectileID::GemHookEmerald, .shootSpeed = 11.5f},
    {.type = ItemID::RubyHook, .shoot = ProjectileID::GemHookRuby, .shootSpeed = 12},
    {.type = ItemID::AmberHook, .shoot = ProjectileID::AmberHook, .shootSpeed = 12.5f},
    {.type = ItemID::DiamondHook, .shoot = ProjectileID::GemHookDiamond, .shootSpeed = 12.5f},
    {.type = ItemID::SquirrelHook, .shoot = ProjectileID::SquirrelHook, .shootSpeed = 11.5f},
    {.type = ItemID::WebSlinger, .shoot = ProjectileID::Web, .shootSpeed = 10, .rare = 2},
    {.type = ItemID::SkeletronHand, .knockBack = 0, .shoot = ProjectileID::SkeletronHand, .shootSpeed = 15, .rare = 2},
    {.type = ItemID::SlimeHook, .shoot = ProjectileID::SlimeHook, .shootSpeed = 13, .rare = 3},
    {.type = ItemID::FishHook, .knockBack = 0, .shoot = ProjectileID::FishHook, .shootSpeed = 13, .rare = 3},
    {.type = ItemID::IvyWhip, .shoot = ProjectileID::IvyWhip, .shootSpeed = 13, .rare = 3},
    {.type = ItemID::BatHook, .shoot = ProjectileID::BatHook, .shootSpeed = 14, .rare = 3},
    {.type = ItemID::CandyCaneHook, .shoot = ProjectileID::CandyCaneHook, .shootSpeed = 12, .rare = 3},
    {.type = ItemID::DualHook, .shoot = ProjectileID::DualHookBlue, .shootSpeed = 14, .rare = 4, .value = Gold(11)},
    {.type = ItemID::QueenSlimeHook, .shoot = ProjectileID::QueenSlimeHook, .shootSpeed = 16, .rare = 5,
     .value = Gold(22)},
    {.type = ItemID::TendonHook, .knockBack = 0, .shoot = ProjectileID::TendonHook, .shootSpeed = 15, .rare = 6,
     .value = Gold(30)},
    {.type = ItemID::ThornHook, .knockBack = 0, .shoot = ProjectileID::ThornHook, .shootSpeed = 16, .rare = 6,
     .value = Gold(30)},
    {.type = ItemID::IlluminantHook, .knockBack = 0, .shoot = ProjectileID::IlluminantHook, .shootSpeed = 15, .rare = 6,
     .value = Gold(30)},
    {.type = ItemID::WormHook, .knockBack = 0, .shoot = ProjectileID::WormHook, .shootSpeed = 15, .rare = 6,
     .value = Gold(30)},
    {.type = ItemID::AntiGravityHook, .shoot = ProjectileID::AntiGravityHook, .shootSpeed = 14, .rare = 7,
     .value = Gold(32)},
    {.type = ItemID::SpookyHook, .shoot = ProjectileID::WoodHook, .shootSpeed = 15.5f, .rare = 7, .value = Gold(32)},
    {.type = ItemID::ChristmasHook, .shoot = ProjectileID::ChristmasHook, .shootSpeed = 15.5f, .rare = 7,
     .value = Gold(32)},
    {.type = ItemID::StaticHook, .shoot = ProjectileID::StaticHook, .shootSpeed = 16, .rare = 10, .value = Gold(60)},
    {.type = ItemID::LunarHook, .shoot = ProjectileID::LunarHookSolar, .shootSpeed = 18, .rare = 10, .value = Gold(60)},
};
// clang-format on

void DefineHook(Item& item, const Hook& row) {
    // Size, use time and sound are the same for all hooks and so are written here and not in the
    // rows. A hook that needs its own would need a new field, with the present value as its
    // default.
    SetSize(item, {18, 28});
    item.useStyle = ItemUseStyleID::Shoot;
    SetUse(item, 20);
    // Damage is a fixed 0, which leaves knockback as the one weapon value a row can choose.
    SetWeaponValues(item, 0, row.knockBack);
    // A row has room for one projectile. DualHook therefore names DualHookBlue and LunarHook names
    // LunarHookSolar, and this function knows of no other variants.
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item1;
    // The thrown projectile does the work, so the held item neither strikes by itself nor is drawn
    // during use.
    item.noMelee = true;
    item.noUseGraphic = true;
}

// The defaults describe the bottomless buckets and the sponges, five of which name nothing but
// their type. The four plain buckets override most fields instead. Designated initialisers must
// follow the order of declaration, so moving a field here means reordering the rows that name it.
struct Bucket {
    int type;
    // UseTicks takes a pair, as here, or a single number, as in other tables below. The pair is
    // kept whole and passed to SetUse unchanged.
    UseTicks use = {12, 5};
    int tileBoost = 2;
    // The value -1 means that the item can't be worn on the head. EmptyBucket alone sets a slot,
    // and it is also the one row with defense.
    int headSlot = -1;
    int defense = 0;
    int rare = 7;
    int value = Gold(50);
    // Only the four plain buckets stack. The bottomless ones and the sponges stay at one per slot.
    int maxStack = 1;
};

// clang-format off
constexpr Bucket kBuckets[] = {
    {.type = ItemID::EmptyBucket, .use = {15, 10}, .tileBoost = 0, .headSlot = ArmorIDs::Head::EmptyBucket,
     .defense = 1, .rare = 0, .value = 0, .maxStack = Item::CommonMaxStack},
    {.type = ItemID::WaterBucket, .use = {15, 10}, .tileBoost = 0, .rare = 0, .value = 0,
     .maxStack = Item::CommonMaxStack},
    {.type = ItemID::LavaBucket, .use = {15, 10}, .tileBoost = 0, .rare = 0, .value = 0,
     .maxStack = Item::CommonMaxStack},
    {.type = ItemID::HoneyBucket, .use = {15, 10}, .tileBoost = 0, .rare = 0, .value = 0,
     .maxStack = Item::CommonMaxStack},
    {.type = ItemID::BottomlessBucket},
    {.type = ItemID::SuperAbsorbantSponge},
    {.type = ItemID::BottomlessLavaBucket},
    {.type = ItemID::LavaAbsorbantSponge},
    {.type = ItemID::BottomlessHoneyBucket},
    {.type = ItemID::HoneyAbsorbantSponge},
    {.type = ItemID::BottomlessShimmerBucket, .rare = 10},
    {.type = ItemID::UltraAbsorbantSponge, .use = {8, 3}, .tileBoost = 3, .rare = 8, .value = Gold(75)},
};
// clang-format on

void DefineBucket(Item& item, const Bucket& row) {
    SetSize(item, {20, 20});
    item.useStyle = ItemUseStyleID::Swing;
    // Use time comes from the row because the kinds differ in pace: {15, 10} for plain buckets,
    // {12, 5} by default and {8, 3} for UltraAbsorbantSponge.
    SetUse(item, row.use);
    item.tileBoost = row.tileBoost;
    item.headSlot = row.headSlot;
    item.defense = row.defense;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = row.maxStack;
    // Repeating and turning while in use hold for each bucket and sponge, so they have no field in
    // the row.
    item.autoReuse = true;
    item.useTurn = true;
}

// The defaults describe a wrench: the first six rows give only a type, and MulticolorWrench
// changes only its value. WireKite, Actuator and Wire are the exceptions, and most of the fields
// below exist for them.
struct WiringTool {
    int type;
    Size size = {24, 28};
    int useStyle = ItemUseStyleID::Swing;
    UseTicks use = {15, 5};
    // This large reach bonus belongs to the wrenches, the cutter and the rod. The other three rows
    // must set 0 explicitly, and a new row that forgets to do so gets 20 extra tiles.
    int tileBoost = 20;
    int shoot = ProjectileID::None;
    float shootSpeed = 0;
    int rare = 1;
    int value = Gold(2);
    int maxStack = 1;
    // A row keeps only the address of a sound. As the table is constexpr, that address must be of
    // an object with static storage, such as the SoundID entries. Null stands for no use sound,
    // and WireKite is the one row that names one.
    const LegacySoundStyle* UseSound = nullptr;
    bool autoReuse = true;
    bool useTurn = true;
    bool channel = false;
};

// clang-format off
constexpr WiringTool kWiringTools[] = {
    {.type = ItemID::Wrench},
    {.type = ItemID::WireCutter},
    {.type = ItemID::BlueWrench},
    {.type = ItemID::GreenWrench},
    {.type = ItemID::YellowWrench},
    {.type = ItemID::ActuationRod},
    {.type = ItemID::MulticolorWrench, .value = Gold(12)},
    {.type = ItemID::WireKite, .useStyle = ItemUseStyleID::Shoot, .use = 10, .tileBoost = 0,
     .shoot = ProjectileID::WireKite, .shootSpeed = 10, .rare = 2, .value = Gold(20), .UseSound = &SoundID::Item64,
     .autoReuse = false, .channel = true},
    {.type = ItemID::Actuator, .use = {15, 10}, .tileBoost = 0, .rare = 0, .value = Silver(10),
     .maxStack = Item::CommonMaxStack},
    {.type = ItemID::Wire, .size = {12, 18}, .useStyle = ItemUseStyleID::None, .use = 100, .tileBoost = 0, .rare = 0,
     .value = Silver(5), .maxStack = Item::CommonMaxStack, .autoReuse = false, .useTurn = false},
};
// clang-format on

void DefineWiringTool(Item& item, const WiringTool& row) {
    SetSize(item, row.size);
    // Wire takes None here, along with a use time of 100 and no repeating or turning, so it is set
    // up as a material and not as something to swing.
    item.useStyle = row.useStyle;
    SetUse(item, row.use);
    item.tileBoost = row.tileBoost;
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = row.maxStack;
    item.UseSound = row.UseSound;
    item.autoReuse = row.autoReuse;
    item.useTurn = row.useTurn;
    // WireKite alone is channelled. It also turns autoReuse off, so holding the button keeps one
    // use going and does not start new ones.
    item.channel = row.channel;
    // Set for the whole family, Wire and Actuator included, so a row can't opt out.
    item.mech = true;
}

// The defaults are those of the three basic painting tools. Bug nets, BubbleWand, DrumStick and
// ChestLock share the table because they too are swung and have the same size.
struct HandTool {
    int type;
    UseTicks use = {15, 10};
    // Only the three Spectre tools extend the reach, by 3 tiles.
    int tileBoost = 0;
    int rare = 0;
    int value = Gold(1);
    int maxStack = 1;
    const LegacySoundStyle* UseSound = nullptr;
    // GoldenBugNet is the one row that changes this, and at 1.15 it is 15 percent larger than
    // normal. The factor is separate from the size, which stays {24, 24} for it as well.
    float scale = 1;
    // ChestLock is the exception to a table of tools that are kept: it is used up, and so it also
    // has a stack size above one.
    bool consumable = false;
};

// clang-format off
constexpr HandTool kHandTools[] = {
    {.type = ItemID::Paintbrush},
    {.type = ItemID::PaintRoller},
    {.type = ItemID::PaintScraper},
    {.type = ItemID::SpectrePaintbrush, .tileBoost = 3, .rare = 8, .value = Gold(30)},
    {.type = ItemID::SpectrePaintRoller, .tileBoost = 3, .rare = 8, .value = Gold(30)},
    {.type = ItemID::SpectrePaintScraper, .tileBoost = 3, .rare = 8, .value = Gold(30)},
    {.type = ItemID::BugNet, .use = 25, .value = Silver(25), .UseSound = &SoundID::Item1},
    {.type = ItemID::FireproofBugNet, .use = 21, .rare = 3, .value = Gold(10), .UseSound = &SoundID::Item1},
    {.type = ItemID::GoldenBugNet, .use = 18, .rare = 4, .value = Gold(25), .UseSound = &SoundID::Item1,
     .scale = 1.15f},
    {.type = ItemID::BubbleWand, .use = 25, .rare = 1, .value = Gold(5)},
    {.type = ItemID::DrumStick, .use = 12, .rare = 1, .value = Silver(5)},
    {.type = ItemID::ChestLock, .rare = 1, .maxStack = Item::CommonMaxStack, .consumable = true},
};
// clang-format on

void DefineHandTool(Item& item, const HandTool& row) {
    SetSize(item, {24, 24});
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    item.tileBoost = row.tileBoost;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = row.maxStack;
    item.UseSound = row.UseSound;
    item.scale = row.scale;
    item.autoReuse = true;
    item.useTurn = true;
    // Written for each row, true or false, so the result doesn't depend on what the item held
    // before.
    item.consumable = row.consumable;
}

/// Wands place a tile, mostly by spending another item.
struct Wand {
    int type;
    Size size = {8, 10};
    UseTicks use = {15, 10};
    // Only StaffofRegrowth has real weapon values, 7 damage with knockback 3, and it sets melee to
    // match. The rest keep -1, which marks them as no weapon.
    int damage = -1;
    float knockBack = 0;
    int tileBoost = 0;
    // This has no default because a wand without a tile would make no sense. If a row left it out,
    // the field would be 0 and not the -1 that marks an unset field elsewhere in this struct.
    int createTile;
    // Holds the id of the item that is spent for each tile placed: LivingWoodWand, for instance,
    // places LivingWood and takes Wood. The value -1 means that no such item is named, as in the
    // three Rubblemaker rows and StaffofRegrowth.
    int tileWand = -1;
    int rare = 1;
    int value = Silver(125);
    const LegacySoundStyle* UseSound = nullptr;
    bool melee = false;
};

// clang-format off
constexpr Wand kWands[] = {
    {.type = ItemID::LivingWoodWand, .createTile = TileID::LivingWood, .tileWand = ItemID::Wood},
    {.type = ItemID::LeafWand, .createTile = TileID::LeafBlock, .tileWand = ItemID::Wood},
    {.type = ItemID::BoneWand, .createTile = TileID::BoneBlock, .tileWand = ItemID::Bone},
    {.type = ItemID::HiveWand, .createTile = TileID::Hive, .tileWand = ItemID::Hive, .value = Silver(250)},
    {.type = ItemID::LivingMahoganyWand, .createTile = TileID::LivingMahogany, .tileWand = ItemID::RichMahogany},
    {.type = ItemID::LivingMahoganyLeafWand, .createTile = TileID::LivingMahoganyLeaves,
     .tileWand = ItemID::RichMahogany},
    {.type = ItemID::SandcastleBucket, .createTile = TileID::Sandcastles, .tileWand = ItemID::SandBlock},
    {.type = ItemID::RubblemakerSmall, .size = {14, 14}, .tileBoost = 3, .createTile = TileID::LargePilesEcho,
     .rare = 10, .value = Gold(25)},
    {.type = ItemID::RubblemakerMedium, .size = {14, 14}, .tileBoost = 3, .createTile = TileID::LargePilesEcho,
     .rare = 10, .value = Gold(25)},
    {.type = ItemID::RubblemakerLarge, .size = {14, 14}, .tileBoost = 3, .createTile = TileID::LargePilesEcho,
     .rare = 10, .value = Gold(25)},
    {.type = ItemID::StaffofRegrowth, .size = {24, 28}, .use = {25, 13}, .damage = 7, .knockBack = 3,
     .createTile = TileID::Grass, .rare = 2, .value = Silver(250), .UseSound = &SoundID::Item1, .melee = true},
};
// clang-format on

void DefineWand(Item& item, const Wand& row) {
    // This must come first. It sets the item up as an ordinary placeable tile, and the lines below
    // then turn it into a tool that is kept. Called last, it could undo them. No style is passed,
    // so the helper's own default applies.
    DefaultToPlaceableTile(item, row.createTile);
    SetSize(item, row.size);
    SetUse(item, row.use);
    SetWeaponValues(item, row.damage, row.knockBack);
    item.tileBoost = row.tileBoost;
    item.tileWand = row.tileWand;
    item.SetShopValues(row.rare, row.value);
    // A wand is a single tool and not a pile of tiles, so it doesn't stack.
    item.maxStack = 1;
    item.UseSound = row.UseSound;
    item.melee = row.melee;
    // The wand itself must survive placing a tile. What gets spent is the item named by tileWand,
    // if there is one.
    item.consumable = false;
}

/// These carry their holder somewhere at the middle of the use.
struct Mirror {
    int type;
    // The default rarity and value are for the five Shellphone rows. The older mirrors, the
    // conches and CellPhone each give their own.
    int rare = 8;
    int value = Gold(50);
};

// The Shellphone forms are separate item types, so each needs its own row. They share the same
// defaults, which keeps their rarity and value equal whichever form is held.
constexpr Mirror kMirrors[] = {
    {.type = ItemID::MagicMirror, .rare = 1, .value = Gold(5)},
    {.type = ItemID::IceMirror, .rare = 1, .value = Gold(5)},
    {.type = ItemID::MagicConch, .rare = 1, .value = Gold(5)},
    {.type = ItemID::DemonConch, .rare = 4, .value = Gold(10)},
    {.type = ItemID::CellPhone, .rare = 7, .value = Gold(40)},
    {.type = ItemID::Shellphone},
    {.type = ItemID::ShellphoneSpawn},
    {.type = ItemID::ShellphoneOcean},
    {.type = ItemID::ShellphoneHell},
    {.type = ItemID::ShellphoneDummy},
};

void DefineMirror(Item& item, const Mirror& row) {
    SetSize(item, {24, 28});
    item.useStyle = ItemUseStyleID::HoldUp;
    // The moment of travel depends on this number: with 90 ticks, the middle of the use falls at
    // 45. Changing it shifts the travel as well as the length of the animation.
    SetUse(item, 90);
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item6;
    item.useTurn = true;
}

// Collects items with little in common, so nearly all behaviour is a field and the defaults mostly
// mean "none" or "off". A new row should state what the device does and can leave out the rest.
struct Device {
    int type;
    int useStyle = ItemUseStyleID::Swing;
    // The default is a single number converted to UseTicks. The two Clentaminator rows use a pair
    // instead, {30, 5}.
    UseTicks use = 20;
    int holdStyle = ItemHoldStyleID::None;
    float knockBack = 0;
    int shoot = ProjectileID::None;
    float shootSpeed = 0;
    // Only the two Clentaminator rows need ammunition. Their shoot field names PureSpray as the
    // basic projectile, and they differ from each other in speed, 7 against 10, and in rarity.
    int useAmmo = AmmoID::None;
    int rare = 3;
    // There is no default, so each row has to state its price. One left out would become 0.
    int value;
    const LegacySoundStyle* UseSound = nullptr;
    bool autoReuse = false;
    bool channel = false;
    bool noMelee = false;
    bool noUseGraphic = false;
};

// clang-format off
constexpr Device kDevices[] = {
    {.type = ItemID::RodofDiscord, .rare = 7, .value = Gold(50), .UseSound = &SoundID::Item8},
    {.type = ItemID::RodOfHarmony, .rare = 10, .value = Gold(100), .UseSound = &SoundID::Item8},
    {.type = ItemID::DirtRod, .knockBack = 5, .shoot = ProjectileID::DirtBall, .rare = 1, .value = Gold(5),
     .UseSound = &SoundID::Item8, .channel = true, .noMelee = true},
    {.type = ItemID::MoneyTrough, .use = 28, .shoot = ProjectileID::FlyingPiggyBank, .shootSpeed = 4, .value = Gold(10),
     .UseSound = &SoundID::Item59},
    {.type = ItemID::VoidLens, .use = 28, .shoot = ProjectileID::VoidLens, .shootSpeed = 4, .value = Gold(10),
     .UseSound = &SoundID::Item130},
    {.type = ItemID::ClosedVoidBag, .use = 28, .shoot = ProjectileID::VoidLens, .shootSpeed = 4, .value = Gold(10),
     .UseSound = &SoundID::Item130},
    {.type = ItemID::MysticCoilSnake, .useStyle = ItemUseStyleID::Shoot, .use = 30,
     .shoot = ProjectileID::MysticSnakeCoil, .shootSpeed = 2, .rare = 1, .value = Gold(5),
     .UseSound = &SoundID::Item151, .noMelee = true},
    {.type = ItemID::VaskelsDrone, .shoot = ProjectileID::VaskelsDrone, .shootSpeed = 4, .value = Gold(10),
     .UseSound = &SoundID::Item1, .noUseGraphic = true},
    {.type = ItemID::Clentaminator, .useStyle = ItemUseStyleID::Shoot, .use = {30, 5}, .shoot = ProjectileID::PureSpray,
     .shootSpeed = 7, .useAmmo = AmmoID::Solution, .rare = 5, .value = Gold(200), .UseSound = &SoundID::Item34,
     .autoReuse = true, .noMelee = true},
    {.type = ItemID::Clentaminator2, .useStyle = ItemUseStyleID::Shoot, .use = {30, 5},
     .shoot = ProjectileID::PureSpray, .shootSpeed = 10, .useAmmo = AmmoID::Solution, .rare = 10, .value = Gold(200),
     .UseSound = &SoundID::Item34, .autoReuse = true, .noMelee = true},
    {.type = ItemID::WaterGun, .useStyle = ItemUseStyleID::Shoot, .use = 9, .shoot = ProjectileID::WaterGun,
     .shootSpeed = 11, .rare = 0, .value = Silver(150), .autoReuse = true, .noMelee = true},
    {.type = ItemID::SlimeGun, .useStyle = ItemUseStyleID::Shoot, .use = 12, .shoot = ProjectileID::SlimeGun,
     .shootSpeed = 8, .rare = 0, .value = Silver(150), .autoReuse = true, .noMelee = true},
    {.type = ItemID::PortalGun, .useStyle = ItemUseStyleID::Shoot, .shoot = ProjectileID::PortalGun, .shootSpeed = 24,
     .rare = 8, .value = Gold(50), .channel = true, .noMelee = true, .noUseGraphic = true},
    {.type = ItemID::WhoopieCushion, .useStyle = ItemUseStyleID::HiddenAnimation, .use = 30, .rare = 2,
     .value = Silver(1), .UseSound = &SoundID::Item16, .noUseGraphic = true},
    {.type = ItemID::Bell, .use = 12, .value = Gold(1), .autoReuse = true},
    {.type = ItemID::Harp, .useStyle = ItemUseStyleID::Shoot, .use = 12, .holdStyle = ItemHoldStyleID::HoldHeavy,
     .value = Gold(1), .autoReuse = true},
    {.type = ItemID::Binoculars, .useStyle = ItemUseStyleID::None, .use = 100, .holdStyle = ItemHoldStyleID::HoldFront,
     .rare = 4, .value = Gold(15)},
    {.type = ItemID::GolfWhistle, .useStyle = ItemUseStyleID::HoldUp, .rare = 2, .value = Gold(1),
     .UseSound = &SoundID::Item128},
};
// clang-format on

void DefineDevice(Item& item, const Device& row) {
    SetSize(item, {26, 26});
    item.useStyle = row.useStyle;
    SetUse(item, row.use);
    item.holdStyle = row.holdStyle;
    // Knockback is assigned directly and not through SetWeaponValues, so this function leaves the
    // item's damage alone. DirtRod is the one row with knockback, 5.
    item.knockBack = row.knockBack;
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.useAmmo = row.useAmmo;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    item.autoReuse = row.autoReuse;
    item.channel = row.channel;
    // Set by the row because the family is mixed: the spraying and squirting guns turn off the
    // strike of the held item, while Bell and Harp leave it as it is.
    item.noMelee = row.noMelee;
    item.noUseGraphic = row.noUseGraphic;
}

// The two guitars differ only in their id, so there is no row struct. One that needed its own
// price would call for a struct and Add in place of AddAlike.
constexpr int kGuitars[] = {
    ItemID::CarbonGuitar,
    ItemID::IvyGuitar,
};

void DefineGuitar(Item& item) {
    DefaultToGuitar(item, 24, 24);
    // The shop values follow the shared guitar setup so that they are the ones that remain.
    item.SetShopValues(1, Gold(5));
}

// A list of one, kept as an array so that it can go through the same AddAlike call as the guitars.
constexpr int kLawnMowers[] = {
    ItemID::LawnMower,
};

void DefineLawnMower(Item& item) {
    DefaultToLawnMower(item, 20, 20);
    item.SetShopValues(1, Gold(1));
}

// No field has a default and the rows are filled by position. Rarity and value are both int, so
// swapping them in a row would compile without complaint.
struct GolfClub {
    int type;
    int rare;
    int value;
};

// Four tiers of four clubs, each in the order iron, putter, wedge, driver. Rarity and value depend
// on the tier alone: 1 with Silver(10), 2 with Gold(1), 3 with Gold(10) and 4 with Gold(25).
constexpr GolfClub kGolfClubs[] = {
    {ItemID::GolfClubStoneIron, 1, Silver(10)},   {ItemID::GolfClubRustyPutter, 1, Silver(10)},
    {ItemID::GolfClubBronzeWedge, 1, Silver(10)}, {ItemID::GolfClubWoodDriver, 1, Silver(10)},
    {ItemID::GolfClubIron, 2, Gold(1)},           {ItemID::GolfClubPutter, 2, Gold(1)},
    {ItemID::GolfClubWedge, 2, Gold(1)},          {ItemID::GolfClubDriver, 2, Gold(1)},
    {ItemID::GolfClubMythrilIron, 3, Gold(10)},   {ItemID::GolfClubLeadPutter, 3, Gold(10)},
    {ItemID::GolfClubGoldWedge, 3, Gold(10)},     {ItemID::GolfClubPearlwoodDriver, 3, Gold(10)},
    {ItemID::GolfClubTitaniumIron, 4, Gold(25)},  {ItemID::GolfClubShroomitePutter, 4, Gold(25)},
    {ItemID::GolfClubDiamondWedge, 4, Gold(25)},  {ItemID::GolfClubChlorophyteDriver, 4, Gold(25)},
};

void DefineGolfClub(Item& item, const GolfClub& row) {
    // All clubs get the same setup whatever their kind or tier, so nothing here tells a putter
    // from a driver.
    DefaultToGolfClub(item, 20, 20);
    item.SetShopValues(row.rare, row.value);
}

struct GolfBall {
    int type;
    int shoot;
};

// The dyed balls pair an item with a projectile of the same name, but the plain GolfBall uses
// DirtGolfBall. Filling the table by matching names would get that first row wrong.
constexpr GolfBall kGolfBalls[] = {
    {ItemID::GolfBall, ProjectileID::DirtGolfBall},
    {ItemID::GolfBallDyedBlack, ProjectileID::GolfBallDyedBlack},
    {ItemID::GolfBallDyedBlue, ProjectileID::GolfBallDyedBlue},
    {ItemID::GolfBallDyedBrown, ProjectileID::GolfBallDyedBrown},
    {ItemID::GolfBallDyedCyan, ProjectileID::GolfBallDyedCyan},
    {ItemID::GolfBallDyedGreen, ProjectileID::GolfBallDyedGreen},
    {ItemID::GolfBallDyedLimeGreen, ProjectileID::GolfBallDyedLimeGreen},
    {ItemID::GolfBallDyedOrange, ProjectileID::GolfBallDyedOrange},
    {ItemID::GolfBallDyedPink, ProjectileID::GolfBallDyedPink},
    {ItemID::GolfBallDyedPurple, ProjectileID::GolfBallDyedPurple},
    {ItemID::GolfBallDyedRed, ProjectileID::GolfBallDyedRed},
    {ItemID::GolfBallDyedSkyBlue, ProjectileID::GolfBallDyedSkyBlue},
    {ItemID::GolfBallDyedTeal, ProjectileID::GolfBallDyedTeal},
    {ItemID::GolfBallDyedViolet, ProjectileID::GolfBallDyedViolet},
    {ItemID::GolfBallDyedYellow, ProjectileID::GolfBallDyedYellow},
};

void DefineGolfBall(Item& item, const GolfBall& row) {
    // The projectile is the only thing that varies. Price, stack size and the rest are left to the
    // shared helper, so all colours stay alike.
    DefaultToGolfBall(item, row.shoot);
}

} // namespace

// Add is for tables whose rows carry data, and its function takes the item and a row. AddAlike is
// for plain id lists, and its function takes the item alone. A new table has no effect until it is
// listed here.
void AddGadgets(Catalogue& catalogue) {
    catalogue.Add(kHooks, DefineHook);
    catalogue.Add(kBuckets, DefineBucket);
    catalogue.Add(kWiringTools, DefineWiringTool);
    catalogue.Add(kHandTools, DefineHandTool);
    catalogue.Add(kWands, DefineWand);
    catalogue.Add(kMirrors, DefineMirror);
    catalogue.Add(kDevices, DefineDevice);
    catalogue.AddAlike(kGuitars, DefineGuitar);
    catalogue.AddAlike(kLawnMowers, DefineLawnMower);
    catalogue.Add(kGolfClubs, DefineGolfClub);
    catalogue.Add(kGolfBalls, DefineGolfBall);
}

} // namespace sod::ItemDefaults
