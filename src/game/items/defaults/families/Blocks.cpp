// Blocks, beams and ropes.
#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Fills in the defaults of items that place a plain tile, working from four constant tables. Each
// table has its own row type and a matching function that turns one row into item fields, and the
// catalogue is handed the two together. All four functions start from the same placeable-tile
// defaults and then write the group's own values on top, so the calls inside them are ordered. The
// table an item stands in decides whether it gets a price, its own use times or an ammo kind, so
// moving a row to another table changes more than its place in the list.
struct Rope {
    int type;
    // The five chain and rope rows rely on this default, while the three streamers override it
    // with {16, 16}. Rows name their fields with designators, which C++ requires in declaration
    // order, so moving this field means reordering the rows that set it.
    Size size = {12, 12};
    // The pair goes to SetUse as a whole. Streamers replace it with {15, 10}, so they share the
    // first number with the ropes and differ in the second.
    UseTicks use = {15, 8};
    // There is no default here. A row that leaves it out can still compile and then holds 0, which
    // is taken as a tile id like any other, so each new row has to name its tile.
    int createTile;
    // A plain amount in the same unit that Silver() returns. VineRope names no price and gets 10,
    // the streamers give 50, and Chain goes through the helper with Silver(2).
    int value = 10;
};

// clang-format off
constexpr Rope kRopes[] = {
    {.type = ItemID::Chain, .createTile = TileID::Chain, .value = Silver(2)},
    {.type = ItemID::Rope, .createTile = TileID::Rope},
    {.type = ItemID::VineRope, .createTile = TileID::VineRope},
    {.type = ItemID::SilkRope, .createTile = TileID::SilkRope},
    {.type = ItemID::WebRope, .createTile = TileID::WebRope},
    {.type = ItemID::SillyStreamerBlue, .size = {16, 16}, .use = {15, 10}, .createTile = TileID::SillyStreamerBlue,
     .value = 50},
    {.type = ItemID::SillyStreamerGreen, .size = {16, 16}, .use = {15, 10}, .createTile = TileID::SillyStreamerGreen,
     .value = 50},
    {.type = ItemID::SillyStreamerPink, .size = {16, 16}, .use = {15, 10}, .createTile = TileID::SillyStreamerPink,
     .value = 50},
};
// clang-format on

void DefineRope(Item& item, const Rope& row) {
    // Comes first because it lays down the general placeable-item values. If it ran after the
    // lines below, it could overwrite the size, use times or price taken from the row.
    DefaultToPlaceableTile(item, row.createTile);
    SetSize(item, row.size);
    // The other three groups have no such call, so their items keep the use times that the
    // placeable defaults leave them with.
    SetUse(item, row.use);
    // The same for the whole table, which is why it is written here and is not a field of the row.
    // An item that needs another boost would need a new field with 3 as its default.
    item.tileBoost = 3;
    // Writes the price alone and leaves the rarity as it was, whereas traded blocks set both in
    // one call.
    item.value = row.value;
}

/// Sand is also what the sandgun fires.
struct Sand {
    // Both fields are ints and the rows fill them by position, so an item id and a tile id written
    // the wrong way round would compile without complaint. The item comes first, then the tile.
    int type;
    int createTile;
};

// A row here gives an item its tile and also the shared ammo kind. A sand-like block that should
// not be fired belongs in the plain table, as HardenedSand does.
constexpr Sand kSands[] = {
    {ItemID::SandBlock, TileID::Sand},
    {ItemID::EbonsandBlock, TileID::Ebonsand},
    {ItemID::PearlsandBlock, TileID::Pearlsand},
    {ItemID::CrimsandBlock, TileID::Crimsand},
};

// The row supplies only the tile. Size and ammo settings are the same for all sands, and no price
// is written, so the item's value stays as the defaults leave it.
void DefineSand(Item& item, const Sand& row) {
    DefaultToPlaceableTile(item, row.createTile);
    SetSize(item, {12, 12});
    // All four sands share this one ammo kind, so the kind alone does not tell which sand is being
    // used; code that needs to know has to look at the item itself.
    item.ammo = AmmoID::Sand;
    // Set together with the ammo kind, so an item can have a kind and still carry this flag. Code
    // that sorts items into ammunition and other things has to read both fields, since a test of
    // the kind alone would count sand blocks in.
    item.notAmmo = true;
}

/// The few blocks that have a price.
struct TradedBlock {
    // The function below does not read this id; it is the key that says which item the rest of the
    // row describes.
    int type;
    // Team blocks and silly balloons override this with {16, 16}, and the rows from
    // GlowingMushroom on keep {12, 12}.
    Size size = {12, 12};
    // Sits between two fields that have defaults, which works because the rows use designators. As
    // with ropes, leaving it out would give tile id 0.
    int createTile;
    // Only the team blocks and team platforms set this, to 1. The balloons and all rows after them
    // stay at 0.
    int rare = 0;
    // Team rows name no price, so each costs Silver(1). Others override it with a Silver() amount
    // or a plain number: Cog has Silver(7), Pumpkin 125.
    int value = Silver(1);
};

// clang-format off
constexpr TradedBlock kTradedBlocks[] = {
    {.type = ItemID::TeamBlockRed, .size = {16, 16}, .createTile = TileID::TeamBlockRed, .rare = 1},
    {.type = ItemID::TeamBlockRedPlatform, .size = {16, 16}, .createTile = TileID::TeamBlockRedPlatform, .rare = 1},
    {.type = ItemID::TeamBlockGreen, .size = {16, 16}, .createTile = TileID::TeamBlockGreen, .rare = 1},
    {.type = ItemID::TeamBlockBlue, .size = {16, 16}, .createTile = TileID::TeamBlockBlue, .rare = 1},
    {.type = ItemID::TeamBlockYellow, .size = {16, 16}, .createTile = TileID::TeamBlockYellow, .rare = 1},
    {.type = ItemID::TeamBlockPink, .size = {16, 16}, .createTile = TileID::TeamBlockPink, .rare = 1},
    {.type = ItemID::TeamBlockWhite, .size = {16, 16}, .createTile = TileID::TeamBlockWhite, .rare = 1},
    {.type = ItemID::TeamBlockGreenPlatform, .size = {16, 16}, .createTile = TileID::TeamBlockGreenPlatform, .rare = 1},
    {.type = ItemID::TeamBlockBluePlatform, .size = {16, 16}, .createTile = TileID::TeamBlockBluePlatform, .rare = 1},
    {.type = ItemID::TeamBlockYellowPlatform, .size = {16, 16}, .createTile = TileID::TeamBlockYellowPlatform,
     .rare = 1},
    {.type = ItemID::TeamBlockPinkPlatform, .size = {16, 16}, .createTile = TileID::TeamBlockPinkPlatform, .rare = 1},
    {.type = ItemID::TeamBlockWhitePlatform, .size = {16, 16}, .createTile = TileID::TeamBlockWhitePlatform, .rare = 1},
    {.type = ItemID::SillyBalloonPink, .size = {16, 16}, .createTile = TileID::SillyBalloonPink, .value = Silver(3)},
    {.type = ItemID::SillyBalloonPurple, .size = {16, 16}, .createTile = TileID::SillyBalloonPurple, .value = Silver(3)},
    {.type = ItemID::SillyBalloonGreen, .size = {16, 16}, .createTile = TileID::SillyBalloonGreen, .value = Silver(3)},
    {.type = ItemID::GlowingMushroom, .createTile = TileID::MushroomBlock, .value = 50},
    {.type = ItemID::Cactus, .createTile = TileID::CactusBlock, .value = 10},
    {.type = ItemID::Cog, .createTile = TileID::Cog, .value = Silver(7)},
    {.type = ItemID::Pumpkin, .createTile = TileID::PumpkinBlock, .value = 125},
    {.type = ItemID::DynastyWood, .createTile = TileID::DynastyWood, .value = Silver(3)},
    {.type = ItemID::RedDynastyShingles, .createTile = TileID::RedDynastyShingles, .value = 50},
    {.type = ItemID::BlueDynastyShingles, .createTile = TileID::BlueDynastyShingles, .value = 50},
    {.type = ItemID::Bubble, .createTile = TileID::Bubble, .value = Silver(2)},
    {.type = ItemID::SmokeBlock, .createTile = TileID::ChimneySmoke, .value = Silver(2)},
    {.type = ItemID::AntiPortalBlock, .createTile = TileID::AntiPortalBlock, .value = Silver(2)},
    {.type = ItemID::FossilOre, .createTile = TileID::FossilOre, .value = Silver(5)},
    {.type = ItemID::BubblegumBlock, .createTile = TileID::BubblegumBlock, .value = Silver(2)},
    {.type = ItemID::PalladiumColumn, .createTile = TileID::PalladiumColumn, .value = Silver(2)},
    {.type = ItemID::TitanstoneBlock, .createTile = TileID::Titanstone, .value = Silver(2)},
    {.type = ItemID::EchoBlock, .createTile = TileID::EchoBlock, .value = Silver(10)},
    {.type = ItemID::MagicWaterDropper, .createTile = TileID::WaterDrip, .value = Silver(2)},
    {.type = ItemID::MagicLavaDropper, .createTile = TileID::LavaDrip, .value = Silver(2)},
    {.type = ItemID::MagicHoneyDropper, .createTile = TileID::HoneyDrip, .value = Silver(2)},
    {.type = ItemID::MagicSandDropper, .createTile = TileID::SandDrip, .value = Silver(2)},
};
// clang-format on

void DefineTradedBlock(Item& item, const TradedBlock& row) {
    // Only the tile is passed, with no placement style, so the helper's own default style applies.
    // Banners differ here, since they share one tile and need the style to tell them apart.
    DefaultToPlaceableTile(item, row.createTile);
    // Follows the general defaults so that the row's size is the one that stands. TeamBlockRed
    // ends up with {16, 16} and Cactus with {12, 12}.
    SetSize(item, row.size);
    // Takes the rarity first and the price second. Both are ints, so swapping them would compile:
    // TeamBlockRed passes 1 and Silver(1), while Cactus passes 0 and 10.
    item.SetShopValues(row.rare, row.value);
}

// A row for blocks that need nothing beyond a tile and a size. It has no price field, so an item
// that should have one goes in the traded table.
struct Block {
    int type;
    // Stands before the size, unlike in the other sized rows, because this table is filled by
    // position and nearly all its rows stop after the two ids.
    int createTile;
    // Kept last so that rows can leave it out. A new field placed before it would shift the {14,
    // 14} of the beam and column rows onto the wrong member; one added after it, with a default,
    // leaves existing rows valid.
    Size size = {12, 12};
};

// The pairs are written out by hand because item and tile names do not always match:
// PurpleIceBlock places CorruptIce, RedIceBlock places FleshIce, and AmethystStoneBlock places
// Amethyst. Close names also stand for separate entries, such as Marble and MarbleBlock. Only five
// rows give a size, from BorealBeam to MushroomBeam, all {14, 14}; WoodenBeam and MarbleColumn
// keep {12, 12}.
constexpr Block kBlocks[] = {
    {ItemID::DirtBlock, TileID::Dirt},
    {ItemID::StoneBlock, TileID::Stone},
    {ItemID::Wood, TileID::WoodBlock},
    {ItemID::EbonstoneBlock, TileID::Ebonstone},
    {ItemID::GrayBrick, TileID::GrayBrick},
    {ItemID::RedBrick, TileID::RedBrick},
    {ItemID::ClayBlock, TileID::ClayBlock},
    {ItemID::BlueBrick, TileID::BlueDungeonBrick},
    {ItemID::GreenBrick, TileID::GreenDungeonBrick},
    {ItemID::PinkBrick, TileID::PinkDungeonBrick},
    {ItemID::GoldBrick, TileID::GoldBrick},
    {ItemID::SilverBrick, TileID::SilverBrick},
    {ItemID::CopperBrick, TileID::CopperBrick},
    {ItemID::Spike, TileID::Spikes},
    {ItemID::Cobweb, TileID::Cobweb},
    {ItemID::Glass, TileID::Glass},
    {ItemID::AshBlock, TileID::Ash},
    {ItemID::Obsidian, TileID::Obsidian},
    {ItemID::MudBlock, TileID::Mud},
    {ItemID::ObsidianBrick, TileID::ObsidianBrick},
    {ItemID::HellstoneBrick, TileID::HellstoneBrick},
    {ItemID::PearlstoneBlock, TileID::Pearlstone},
    {ItemID::PearlstoneBrick, TileID::PearlstoneBrick},
    {ItemID::IridescentBrick, TileID::IridescentBrick},
    {ItemID::MudstoneBlock, TileID::Mudstone},
    {ItemID::CobaltBrick, TileID::CobaltBrick},
    {ItemID::MythrilBrick, TileID::MythrilBrick},
    {ItemID::SiltBlock, TileID::Silt},
    {ItemID::WoodenBeam, TileID::WoodenBeam},
    {ItemID::DemoniteBrick, TileID::DemoniteBrick},
    {ItemID::CandyCaneBlock, TileID::CandyCaneBlock},
    {ItemID::GreenCandyCaneBlock, TileID::GreenCandyCaneBlock},
    {ItemID::SnowBlock, TileID::SnowBlock},
    {ItemID::SnowBrick, TileID::SnowBrick},
    {ItemID::AdamantiteBeam, TileID::AdamantiteBeam},
    {ItemID::SandstoneBrick, TileID::SandstoneBrick},
    {ItemID::EbonstoneBrick, TileID::EbonstoneBrick},
    {ItemID::RedStucco, TileID::RedStucco},
    {ItemID::YellowStucco, TileID::YellowStucco},
    {ItemID::GreenStucco, TileID::GreenStucco},
    {ItemID::GrayStucco, TileID::GrayStucco},
    {ItemID::Ebonwood, TileID::Ebonwood},
    {ItemID::RichMahogany, TileID::RichMahogany},
    {ItemID::Pearlwood, TileID::Pearlwood},
    {ItemID::RainbowBrick, TileID::RainbowBrick},
    {ItemID::IceBlock, TileID::IceBlock},
    {ItemID::TinBrick, TileID::TinBrick},
    {ItemID::TungstenBrick, TileID::TungstenBrick},
    {ItemID::PlatinumBrick, TileID::PlatinumBrick},
    {ItemID::Cloud, TileID::Cloud},
    {ItemID::SlimeBlock, TileID::SlimeBlock},
    {ItemID::FleshBlock, TileID::FleshBlock},
    {ItemID::RainCloud, TileID::RainCloud},
    {ItemID::BoneBlock, TileID::BoneBlock},
    {ItemID::FrozenSlimeBlock, TileID::FrozenSlimeBlock},
    {ItemID::AsphaltBlock, TileID::Asphalt},
    {ItemID::SunplateBlock, TileID::Sunplate},
    {ItemID::PurpleIceBlock, TileID::CorruptIce},
    {ItemID::PinkIceBlock, TileID::HallowedIce},
    {ItemID::RedIceBlock, TileID::FleshIce},
    {ItemID::CrimstoneBlock, TileID::Crimstone},
    {ItemID::IceBrick, TileID::IceBrick},
    {ItemID::Shadewood, TileID::Shadewood},
    {ItemID::LihzahrdBrick, TileID::LihzahrdBrick},
    {ItemID::SlushBlock, TileID::Slush},
    {ItemID::HoneyBlock, TileID::HoneyBlock},
    {ItemID::CrispyHoneyBlock, TileID::CrispyHoneyBlock},
    {ItemID::WoodenSpike, TileID::WoodenSpikes},
    {ItemID::Hay, TileID::HayBlock},
    {ItemID::SpookyWood, TileID::SpookyWood},
    {ItemID::PineTreeBlock, TileID::PineTree},
    {ItemID::AmethystGemsparkBlock, TileID::AmethystGemspark},
    {ItemID::TopazGemsparkBlock, TileID::TopazGemspark},
    {ItemID::SapphireGemsparkBlock, TileID::SapphireGemspark},
    {ItemID::EmeraldGemsparkBlock, TileID::EmeraldGemspark},
    {ItemID::RubyGemsparkBlock, TileID::RubyGemspark},
    {ItemID::DiamondGemsparkBlock, TileID::DiamondGemspark},
    {ItemID::AmberGemsparkBlock, TileID::AmberGemspark},
    {ItemID::StoneSlab, TileID::StoneSlab},
    {ItemID::SandstoneSlab, TileID::SandStoneSlab},
    {ItemID::CopperPlating, TileID::CopperPlating},
    {ItemID::CoralstoneBlock, TileID::Coralstone},
    {ItemID::BorealWood, TileID::BorealWood},
    {ItemID::PalmWood, TileID::PalmWood},
    {ItemID::TinPlating, TileID::TinPlating},
    {ItemID::WaterfallBlock, TileID::Waterfall},
    {ItemID::LavafallBlock, TileID::Lavafall},
    {ItemID::ConfettiBlock, TileID::Confetti},
    {ItemID::ConfettiBlockBlack, TileID::ConfettiBlack},
    {ItemID::LivingFireBlock, TileID::LivingFire},
    {ItemID::LivingCursedFireBlock, TileID::LivingCursedFire},
    {ItemID::LivingDemonFireBlock, TileID::LivingDemonFire},
    {ItemID::LivingFrostFireBlock, TileID::LivingFrostFire},
    {ItemID::LivingIchorBlock, TileID::LivingIchor},
    {ItemID::LivingUltrabrightFireBlock, TileID::LivingUltrabrightFire},
    {ItemID::HoneyfallBlock, TileID::Honeyfall},
    {ItemID::ChlorophyteBrick, TileID::ChlorophyteBrick},
    {ItemID::CrimtaneBrick, TileID::CrimtaneBrick},
    {ItemID::ShroomitePlating, TileID::ShroomitePlating},
    {ItemID::MartianConduitPlating, TileID::MartianConduitPlating},
    {ItemID::MarbleBlock, TileID::MarbleBlock},
    {ItemID::Marble, TileID::Marble},
    {ItemID::Granite, TileID::Granite},
    {ItemID::GraniteBlock, TileID::GraniteBlock},
    {ItemID::MeteoriteBrick, TileID::MeteoriteBrick},
    {ItemID::PinkSlimeBlock, TileID::PinkSlimeBlock},
    {ItemID::CrystalBlock, TileID::CrystalBlock},
    {ItemID::Sandstone, TileID::Sandstone},
    {ItemID::HardenedSand, TileID::HardenedSand},
    {ItemID::CorruptHardenedSand, TileID::CorruptHardenedSand},
    {ItemID::CrimsonHardenedSand, TileID::CrimsonHardenedSand},
    {ItemID::CorruptSandstone, TileID::CorruptSandstone},
    {ItemID::CrimsonSandstone, TileID::CrimsonSandstone},
    {ItemID::HallowHardenedSand, TileID::HallowHardenedSand},
    {ItemID::HallowSandstone, TileID::HallowSandstone},
    {ItemID::DesertFossil, TileID::DesertFossil},
    {ItemID::LunarBrick, TileID::LunarBrick},
    {ItemID::LunarBlockSolar, TileID::LunarBlockSolar},
    {ItemID::LunarBlockVortex, TileID::LunarBlockVortex},
    {ItemID::LunarBlockNebula, TileID::LunarBlockNebula},
    {ItemID::LunarBlockStardust, TileID::LunarBlockStardust},
    {ItemID::SandFallBlock, TileID::SandFallBlock},
    {ItemID::SnowFallBlock, TileID::SnowFallBlock},
    {ItemID::SnowCloudBlock, TileID::SnowCloud},
    {ItemID::IronBrick, TileID::IronBrick},
    {ItemID::LeadBrick, TileID::LeadBrick},
    {ItemID::LesionBlock, TileID::LesionBlock},
    {ItemID::CrimstoneBrick, TileID::CrimstoneBrick},
    {ItemID::SmoothSandstone, TileID::SmoothSandstone},
    {ItemID::ShellPileBlock, TileID::ShellPile},
    {ItemID::SpiderBlock, TileID::Spider},
    {ItemID::SolarBrick, TileID::SolarBrick},
    {ItemID::VortexBrick, TileID::VortexBrick},
    {ItemID::NebulaBrick, TileID::NebulaBrick},
    {ItemID::StardustBrick, TileID::StardustBrick},
    {ItemID::CrackedBlueBrick, TileID::CrackedBlueDungeonBrick},
    {ItemID::CrackedGreenBrick, TileID::CrackedGreenDungeonBrick},
    {ItemID::CrackedPinkBrick, TileID::CrackedPinkDungeonBrick},
    {ItemID::GoldStarryGlassBlock, TileID::GoldStarryGlassBlock},
    {ItemID::BlueStarryGlassBlock, TileID::BlueStarryGlassBlock},
    {ItemID::ThinIce, TileID::BreakableIce},
    {ItemID::Grate, TileID::Grate},
    {ItemID::LargeBambooBlock, TileID::LargeBambooBlock},
    {ItemID::MarbleColumn, TileID::MarbleColumn},
    {ItemID::BambooBlock, TileID::BambooBlock},
    {ItemID::AmethystStoneBlock, TileID::Amethyst},
    {ItemID::TopazStoneBlock, TileID::Topaz},
    {ItemID::SapphireStoneBlock, TileID::Sapphire},
    {ItemID::EmeraldStoneBlock, TileID::Emerald},
    {ItemID::RubyStoneBlock, TileID::Ruby},
    {ItemID::DiamondStoneBlock, TileID::Diamond},
    {ItemID::AmberStoneBlock, TileID::AmberStoneBlock},
    {ItemID::BorealBeam, TileID::BorealBeam, {14, 14}},
    {ItemID::RichMahoganyBeam, TileID::RichMahoganyBeam, {14, 14}},
    {ItemID::GraniteColumn, TileID::GraniteColumn, {14, 14}},
    {ItemID::SandstoneColumn, TileID::SandstoneColumn, {14, 14}},
    {ItemID::MushroomBeam, TileID::MushroomBeam, {14, 14}},
    {ItemID::AccentSlab, TileID::AccentSlab},
    {ItemID::AshWood, TileID::AshWood},
    {ItemID::ReefBlock, TileID::ReefBlock},
    {ItemID::ShimmerBlock, TileID::ShimmerBlock},
    {ItemID::PoopBlock, TileID::PoopBlock},
    {ItemID::ShimmerBrick, TileID::ShimmerBrick},
    {ItemID::LunarRustBrick, TileID::LunarRustBrick},
    {ItemID::DarkCelestialBrick, TileID::DarkCelestialBrick},
    {ItemID::AstraBrick, TileID::AstraBrick},
    {ItemID::CosmicEmberBrick, TileID::CosmicEmberBrick},
    {ItemID::CryocoreBrick, TileID::CryocoreBrick},
    {ItemID::MercuryBrick, TileID::MercuryBrick},
    {ItemID::StarRoyaleBrick, TileID::StarRoyaleBrick},
    {ItemID::HeavenforgeBrick, TileID::HeavenforgeBrick},
    {ItemID::AncientBlueDungeonBrick, TileID::AncientBlueBrick},
    {ItemID::AncientGreenDungeonBrick, TileID::AncientGreenBrick},
    {ItemID::AncientPinkDungeonBrick, TileID::AncientPinkBrick},
    {ItemID::AncientGoldBrick, TileID::AncientGoldBrick},
    {ItemID::AncientSilverBrick, TileID::AncientSilverBrick},
    {ItemID::AncientCopperBrick, TileID::AncientCopperBrick},
    {ItemID::AncientCobaltBrick, TileID::AncientCobaltBrick},
    {ItemID::AncientMythrilBrick, TileID::AncientMythrilBrick},
    {ItemID::AncientObsidianBrick, TileID::AncientObsidianBrick},
    {ItemID::AncientHellstoneBrick, TileID::AncientHellstoneBrick},
    {ItemID::LavaMossBlock, TileID::LavaMossBlock},
    {ItemID::ArgonMossBlock, TileID::ArgonMossBlock},
    {ItemID::KryptonMossBlock, TileID::KryptonMossBlock},
    {ItemID::XenonMossBlock, TileID::XenonMossBlock},
    {ItemID::VioletMossBlock, TileID::VioletMossBlock},
    {ItemID::RainbowMossBlock, TileID::RainbowMossBlock},
};

// The shortest of the four: it sets no price, rarity, use times or ammo, so those fields hold
// whatever the placeable defaults leave. BorealBeam gets its tile and then {14, 14}; DirtBlock
// gets its tile and {12, 12}.
void DefineBlock(Item& item, const Block& row) {
    DefaultToPlaceableTile(item, row.createTile);
    // Has to stay after the placeable defaults, for the same reason as in the other groups: the
    // size from the row is meant to be the final one.
    SetSize(item, row.size);
}

} // namespace

// The entry point for this family. Each call pairs a table with the function that accepts its row
// type, so a table passed with another group's function would not compile. A new group needs a row
// type, a table, a function and one more line here.
void AddBlocks(Catalogue& catalogue) {
    catalogue.Add(kRopes, DefineRope);
    // Sands go through their own function because they need an ammo kind; listed with the plain
    // blocks, they would still place their tiles but lose that link.
    catalogue.Add(kSands, DefineSand);
    // Priced blocks are kept apart from the plain ones below. Moving Cog to the plain table would
    // keep its tile and size but drop its Silver(7) price.
    catalogue.Add(kTradedBlocks, DefineTradedBlock);
    // The largest table takes the simplest function. An item should stand in just one of the four
    // tables, since each describes the whole item and not an addition to another row.
    catalogue.Add(kBlocks, DefineBlock);
}

} // namespace sod::ItemDefaults
