// Statues, gravestones, fountains, monoliths and music boxes.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Defines decorative items, most of which place one style of a shared tile. In the ByStyle tables
// the position of an item, counted from 0, is its style number, so order is data: inserting or
// sorting entries would give later items the wrong look. AddStatues registers these tables with
// AddStyles, whose functions receive the item and its style. Monoliths use full rows because they
// differ in tile and price, and the blank music box has a function without a style.
constexpr int kMusicBoxesByStyle[] = {
    ItemID::MusicBoxOverworldDay,
    ItemID::MusicBoxEerie,
    ItemID::MusicBoxNight,
    ItemID::MusicBoxTitle,
    ItemID::MusicBoxUnderground,
    ItemID::MusicBoxBoss1,
    ItemID::MusicBoxJungle,
    ItemID::MusicBoxCorruption,
    ItemID::MusicBoxUndergroundCorruption,
    ItemID::MusicBoxTheHallow,
    ItemID::MusicBoxBoss2,
    ItemID::MusicBoxUndergroundHallow,
    ItemID::MusicBoxBoss3,
    ItemID::MusicBoxSnow,
    ItemID::MusicBoxSpace,
    ItemID::MusicBoxCrimson,
    ItemID::MusicBoxBoss4,
    ItemID::MusicBoxAltOverworldDay,
    ItemID::MusicBoxRain,
    ItemID::MusicBoxIce,
    ItemID::MusicBoxDesert,
    ItemID::MusicBoxOcean,
    ItemID::MusicBoxDungeon,
    ItemID::MusicBoxDezazudi,
    ItemID::MusicBoxBoss5,
    ItemID::MusicBoxTemple,
    ItemID::MusicBoxEclipse,
    ItemID::MusicBoxMushrooms,
    ItemID::MusicBoxPumpkinMoon,
    ItemID::MusicBoxAltUnderground,
    ItemID::MusicBoxFrostMoon,
    ItemID::MusicBoxUndergroundCrimson,
    ItemID::MusicBoxLunarBoss,
    ItemID::MusicBoxMartians,
    ItemID::MusicBoxPirates,
    ItemID::MusicBoxHell,
    ItemID::MusicBoxTowers,
    ItemID::MusicBoxGoblins,
    ItemID::MusicBoxSandstorm,
    ItemID::MusicBoxSiege,
    ItemID::MusicBoxWindyDay,
    ItemID::MusicBoxSlimeRain,
    ItemID::MusicBoxSpaceAlt,
    ItemID::MusicBoxOceanAlt,
    ItemID::MusicBoxTownDay,
    ItemID::MusicBoxTownNight,
    ItemID::MusicBoxDayRemix,
    ItemID::MusicBoxTitleAlt,
    ItemID::MusicBoxStorm,
    ItemID::MusicBoxGraveyard,
    ItemID::MusicBoxUndergroundJungle,
    ItemID::MusicBoxJungleNight,
    ItemID::MusicBoxQueenSlime,
    ItemID::MusicBoxEmpressOfLight,
    ItemID::MusicBoxDukeFishron,
    ItemID::MusicBoxMorningRain,
    ItemID::MusicBoxConsoleTitle,
    ItemID::MusicBoxUndergroundDesert,
    ItemID::MusicBoxOWRain,
    ItemID::MusicBoxOWDay,
    ItemID::MusicBoxOWNight,
    ItemID::MusicBoxOWUnderground,
    ItemID::MusicBoxOWDesert,
    ItemID::MusicBoxOWOcean,
    ItemID::MusicBoxOWMushroom,
    ItemID::MusicBoxOWDungeon,
    ItemID::MusicBoxOWSpace,
    ItemID::MusicBoxOWUnderworld,
    ItemID::MusicBoxOWSnow,
    ItemID::MusicBoxOWCorruption,
    ItemID::MusicBoxOWUndergroundCorruption,
    ItemID::MusicBoxOWCrimson,
    ItemID::MusicBoxOWUndergroundCrimson,
    ItemID::MusicBoxOWUndergroundSnow,
    ItemID::MusicBoxOWUndergroundHallow,
    ItemID::MusicBoxOWBloodMoon,
    ItemID::MusicBoxOWBoss2,
    ItemID::MusicBoxOWBoss1,
    ItemID::MusicBoxOWInvasion,
    ItemID::MusicBoxOWTowers,
    ItemID::MusicBoxOWMoonLord,
    ItemID::MusicBoxOWDezazudi,
    ItemID::MusicBoxOWJungle,
    ItemID::MusicBoxOWWallOfFlesh,
    ItemID::MusicBoxOWHallow,
    ItemID::MusicBoxCredits,
    ItemID::MusicBoxRuruzediv,
    ItemID::MusicBoxShimmer,
};

// ItemID::None at position 34 holds a place for a style without an item here. It keeps
// EyeballStatue at 35 and PillarStatue at 36; removing it would shift each later statue down by
// one. The four vases, at 46 to 49, sit in this table because they are styles of the same tile.
constexpr int kStatuesByStyle[] = {
    ItemID::ArmorStatue,
    ItemID::AngelStatue,
    ItemID::StarStatue,
    ItemID::SwordStatue,
    ItemID::SlimeStatue,
    ItemID::GoblinStatue,
    ItemID::ShieldStatue,
    ItemID::BatStatue,
    ItemID::FishStatue,
    ItemID::BunnyStatue,
    ItemID::SkeletonStatue,
    ItemID::ReaperStatue,
    ItemID::WomanStatue,
    ItemID::ImpStatue,
    ItemID::GargoyleStatue,
    ItemID::GloomStatue,
    ItemID::HornetStatue,
    ItemID::BombStatue,
    ItemID::CrabStatue,
    ItemID::HammerStatue,
    ItemID::PotionStatue,
    ItemID::SpearStatue,
    ItemID::CrossStatue,
    ItemID::JellyfishStatue,
    ItemID::BowStatue,
    ItemID::BoomerangStatue,
    ItemID::BootStatue,
    ItemID::ChestStatue,
    ItemID::BirdStatue,
    ItemID::AxeStatue,
    ItemID::CorruptStatue,
    ItemID::TreeStatue,
    ItemID::AnvilStatue,
    ItemID::PickaxeStatue,
    ItemID::None,
    ItemID::EyeballStatue,
    ItemID::PillarStatue,
    ItemID::HeartStatue,
    ItemID::PotStatue,
    ItemID::SunflowerStatue,
    ItemID::KingStatue,
    ItemID::QueenStatue,
    ItemID::PiranhaStatue,
    ItemID::LihzahrdStatue,
    ItemID::LihzahrdWatcherStatue,
    ItemID::LihzahrdGuardianStatue,
    ItemID::BlueDungeonVase,
    ItemID::GreenDungeonVase,
    ItemID::PinkDungeonVase,
    ItemID::ObsidianVase,
    ItemID::SharkStatue,
    ItemID::SquirrelStatue,
    ItemID::ButterflyStatue,
    ItemID::WormStatue,
    ItemID::FireflyStatue,
    ItemID::ScorpionStatue,
    ItemID::SnailStatue,
    ItemID::GrasshopperStatue,
    ItemID::MouseStatue,
    ItemID::DuckStatue,
    ItemID::PenguinStatue,
    ItemID::FrogStatue,
    ItemID::BuggyStatue,
    ItemID::WallCreeperStatue,
    ItemID::UnicornStatue,
    ItemID::DripplerStatue,
    ItemID::WraithStatue,
    ItemID::BoneSkeletonStatue,
    ItemID::UndeadVikingStatue,
    ItemID::MedusaStatue,
    ItemID::HarpyStatue,
    ItemID::PigronStatue,
    ItemID::HopliteStatue,
    ItemID::GraniteGolemStatue,
    ItemID::ZombieArmStatue,
    ItemID::BloodZombieStatue,
    ItemID::OwlStatue,
    ItemID::SeagullStatue,
    ItemID::DragonflyStatue,
    ItemID::TurtleStatue,
    ItemID::MacawStatue,
    ItemID::ToucanStatue,
    ItemID::CockatielStatue,
};

// Shared by the whole statue table, vases included, so a change to size or price here affects them
// together. Only the style differs: SwordStatue arrives with 3 and SharkStatue with 50.
void DefineStatue(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Statues, style);
    SetSize(item, {20, 20});
    // Sets the price alone. SetShopValues would also need a rarity, which this function leaves as
    // it is.
    item.value = Silver(3);
}

// Digits come first and then letters, so 0 to 9 are styles 0 to 9, A is 10 and Z is 35. A
// character's style is thus its value as a base-36 digit.
constexpr int kLettersByStyle[] = {
    ItemID::AlphabetStatue0, ItemID::AlphabetStatue1, ItemID::AlphabetStatue2, ItemID::AlphabetStatue3,
    ItemID::AlphabetStatue4, ItemID::AlphabetStatue5, ItemID::AlphabetStatue6, ItemID::AlphabetStatue7,
    ItemID::AlphabetStatue8, ItemID::AlphabetStatue9, ItemID::AlphabetStatueA, ItemID::AlphabetStatueB,
    ItemID::AlphabetStatueC, ItemID::AlphabetStatueD, ItemID::AlphabetStatueE, ItemID::AlphabetStatueF,
    ItemID::AlphabetStatueG, ItemID::AlphabetStatueH, ItemID::AlphabetStatueI, ItemID::AlphabetStatueJ,
    ItemID::AlphabetStatueK, ItemID::AlphabetStatueL, ItemID::AlphabetStatueM, ItemID::AlphabetStatueN,
    ItemID::AlphabetStatueO, ItemID::AlphabetStatueP, ItemID::AlphabetStatueQ, ItemID::AlphabetStatueR,
    ItemID::AlphabetStatueS, ItemID::AlphabetStatueT, ItemID::AlphabetStatueU, ItemID::AlphabetStatueV,
    ItemID::AlphabetStatueW, ItemID::AlphabetStatueX, ItemID::AlphabetStatueY, ItemID::AlphabetStatueZ,
};

// Same size and price as DefineStatue, but on TileID::AlphabetStatues. The separate tile lets the
// numbering start again at 0, so style 3 is the digit 3 here and a sword there.
void DefineLetter(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::AlphabetStatues, style);
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

// The five rich gravestones follow the six plain ones, so RichGravestone1 is style 6 and
// RichGravestone5 is style 10. The number in the name is not the style.
constexpr int kGravestonesByStyle[] = {
    ItemID::Tombstone,       ItemID::GraveMarker,     ItemID::CrossGraveMarker, ItemID::Headstone,
    ItemID::Gravestone,      ItemID::Obelisk,         ItemID::RichGravestone1,  ItemID::RichGravestone2,
    ItemID::RichGravestone3, ItemID::RichGravestone4, ItemID::RichGravestone5,
};

// Sets no price or rarity, unlike the statues and fountains; those remain as the helper leaves
// them.
void DefineGravestone(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Tombstones, style);
    SetSize(item, {20, 20});
    // Must follow DefaultToPlaceableTile to have the last word, so that holding the button does
    // not place one gravestone after another.
    item.autoReuse = false;
}

// The styles run from 0 for PureWaterFountain to 9 for OasisFountain; add new ones at the end.
constexpr int kFountainsByStyle[] = {
    ItemID::PureWaterFountain,     ItemID::DesertWaterFountain,  ItemID::JungleWaterFountain,
    ItemID::IcyWaterFountain,      ItemID::CorruptWaterFountain, ItemID::CrimsonWaterFountain,
    ItemID::HallowedWaterFountain, ItemID::BloodWaterFountain,   ItemID::CavernFountain,
    ItemID::OasisFountain,
};

void DefineFountain(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::WaterFountain, style);
    SetSize(item, {26, 36});
    // One rarity and price serve all the fountains, as the style has no part in either.
    item.SetShopValues(1, Gold(4));
}

// Holds the tile as well as the style, because a position in a list could not express both. The
// defaults describe VortexMonolith in full, so its row gives only the type.
struct Monolith {
    int type;
    int createTile = TileID::LunarMonolith;
    // Counts within createTile, not across the table. VortexMonolith to SolarMonolith share
    // LunarMonolith and take 0 to 3, while a monolith with a tile of its own stays at 0.
    int placeStyle = 0;
    int rare = 9;
    // VoidMonolith alone differs, with Gold(125), and keeps the default rarity of 9; the other
    // three with their own tiles change the rarity to 3 and keep this price.
    int value = Gold(5);
};

constexpr Monolith kMonoliths[] = {
    {.type = ItemID::VortexMonolith},
    {.type = ItemID::NebulaMonolith, .placeStyle = 1},
    {.type = ItemID::StardustMonolith, .placeStyle = 2},
    {.type = ItemID::SolarMonolith, .placeStyle = 3},
    {.type = ItemID::BloodMoonMonolith, .createTile = TileID::BloodMoonMonolith, .rare = 3},
    {.type = ItemID::VoidMonolith, .createTile = TileID::VoidMonolith, .value = Gold(125)},
    {.type = ItemID::EchoMonolith, .createTile = TileID::EchoMonolith, .rare = 3},
    {.type = ItemID::ShimmerMonolith, .createTile = TileID::ShimmerMonolith, .rare = 3},
};

void DefineMonolith(Item& item, const Monolith& row) {
    DefaultToPlaceableTile(item, row.createTile, row.placeStyle);
    SetSize(item, {22, 32});
    item.SetShopValues(row.rare, row.value);
    // These two flags come on top of the placeable setup, so a monolith can be both placed as a
    // tile and worn as a vanity accessory.
    item.accessory = true;
    item.vanity = true;
}

// Passes the style straight on and adds nothing: size, price and tile are up to DefaultToMusicBox.
// MusicBoxTitle, fourth in the list, arrives with style 3.
void DefineMusicBox(Item& item, int style) {
    DefaultToMusicBox(item, style);
}

// Kept apart from kMusicBoxesByStyle because the blank box has no style, and an entry there would
// use up a number. It is an array of one since AddAlike is given a list of items that share a
// definition.
constexpr int kBlankMusicBoxes[] = {
    ItemID::MusicBox,
};

// Takes no style and starts from DefaultToAccessory, not from the music box or tile helpers used
// above.
void DefineBlankMusicBox(Item& item) {
    DefaultToAccessory(item, 24, 24);
    item.SetShopValues(3, Gold(10));
}

} // namespace

// Chooses the call by what a definition needs: AddStyles passes a position, Add a whole row, and
// AddAlike only the item. A ByStyle table registered through another call would lose its
// numbering.
void AddStatues(Catalogue& catalogue) {
    catalogue.AddStyles(kStatuesByStyle, DefineStatue);
    catalogue.AddStyles(kLettersByStyle, DefineLetter);
    catalogue.AddStyles(kGravestonesByStyle, DefineGravestone);
    catalogue.AddStyles(kFountainsByStyle, DefineFountain);
    catalogue.Add(kMonoliths, DefineMonolith);
    catalogue.AddStyles(kMusicBoxesByStyle, DefineMusicBox);
    catalogue.AddAlike(kBlankMusicBoxes, DefineBlankMusicBox);
}

} // namespace sod::ItemDefaults
