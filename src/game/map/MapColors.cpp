#include "game/map/MapColors.h"

#include "content/assets/ImageTable.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"

namespace sod {
namespace {

/// The colours of a type as 0xRRGGBB.
struct Row {
    int type;
    Array<int, MapHelper::maxTileOptions> colors;
    int count;
};

template <class... Colors>
constexpr Row Of(int type, Colors... colors) {
    return {type, {colors...}, sizeof...(colors)};
}

constexpr int kHidden[] = {TileID::MagicalIceBlock,       TileID::PressurePlates,  TileID::LandMine,
                           TileID::WeightedPressurePlate, TileID::MysticSnakeRope, TileID::EchoBlock};

// Ores and gems stand out from the stone around them; their own pictures are half stone.
constexpr Row kOres[] = {
    Of(TileID::Copper, 0xDC7634),       Of(TileID::Tin, 0xC8BC78),         Of(TileID::Iron, 0xBC8468),
    Of(TileID::Lead, 0x4E6490),         Of(TileID::Silver, 0xB8CCE4),      Of(TileID::Tungsten, 0x6CB078),
    Of(TileID::Gold, 0xF0BE28),         Of(TileID::Platinum, 0x98B0F4),    Of(TileID::Demonite, 0x7058DC),
    Of(TileID::Crimtane, 0xDC3444),     Of(TileID::Meteorite, 0x964A50),   Of(TileID::Obsidian, 0x33286C),
    Of(TileID::Hellstone, 0xEC5C18),    Of(TileID::Cobalt, 0x2C88E4),      Of(TileID::Palladium, 0xFF8460),
    Of(TileID::Mythril, 0x48BC9C),      Of(TileID::Orichalcum, 0xE050C8),  Of(TileID::Adamantite, 0xE42864),
    Of(TileID::Titanium, 0x9CA0D8),     Of(TileID::Chlorophyte, 0x50D024), Of(TileID::LunarOre, 0x68DCB8),
    Of(TileID::Amethyst, 0xA850E8),     Of(TileID::Topaz, 0xF8A028),       Of(TileID::Sapphire, 0x3860F4),
    Of(TileID::Emerald, 0x28CC6C),      Of(TileID::Ruby, 0xF03450),        Of(TileID::Diamond, 0xC4F0F4),
    Of(TileID::DesertFossil, 0xB48048), Of(TileID::FossilOre, 0xD8B890),
};

// These have one colour for each option, or one that their picture does not give.
constexpr Row kOthers[] = {
    Of(TileID::Dirt, 0x976B4B),
    Of(TileID::Stone, 0x808080),
    Of(TileID::Grass, 0x1CD85E),
    Of(TileID::SnowBlock, 0xD3ECF1),
    Of(TileID::Torches, 0xFDDD03, 0xFDDD03),
    Of(TileID::Trees, 0x976B4B, 0xB6AF82),
    Of(TileID::Chairs, 0xBF8E6F, 0xBF8E6F),
    Of(TileID::Platforms, 0xBF8E6F, 0x000000),
    Of(TileID::Containers, 0xAE815C, 0xE9CF5E, 0x8980C8, 0xA0A0A0, 0x6AD2FF),
    Of(TileID::FakeContainers, 0xAE815C, 0xE9CF5E, 0x8980C8, 0xA0A0A0, 0x6AD2FF),
    Of(TileID::DemonAltar, 0x7A62C0, 0xBC3A3C),
    Of(TileID::Sunflower, 0x56A83C, 0xF0BE28),
    Of(TileID::ShadowOrbs, 0x7A62C0, 0xDC3444),
    Of(TileID::Cactus, 0x497811, 0x575497, 0x2281A8, 0x823837),
    Of(TileID::Benches, 0xA57242, 0xBC3A3C, 0x56A83C),
    Of(TileID::Statues, 0x909090, 0x909090, 0xAD5C44),
    Of(TileID::Crystals, 0xA850E8, 0xE050C8),
    Of(TileID::AdamantiteForge, 0xE43468, 0x8C90A6),
    Of(TileID::MythrilAnvil, 0x48BC9C, 0xE050C8),
    Of(TileID::Traps, 0x909090, 0x8E5226, 0x909090),
    Of(TileID::HolidayLights, 0xF03450, 0x28CC6C, 0x3874F4),
    Of(TileID::Stalactite, 0x8CC6EE, 0x7D808C, 0xC4864A, 0x585078),
    Of(TileID::LongMoss, 0x56A83C, 0x8F5E3C, 0xDC5C50, 0x3874F4, 0xA850E8, 0xFF6010, 0x48C4CC, 0xA0D432, 0xE050C8,
       0xC8C8DC, 0xFF80C0),
    Of(TileID::DyePlants, 0x48C4CC, 0x56A83C, 0x68BCF8, 0xF0BE28, 0x3E6CE4, 0x98F054, 0xF490E0, 0xDC7634, 0x3C8C78,
       0x8C50B4, 0xC84848, 0x4878C8),
    Of(TileID::Painting3X3, 0xA57242, 0xC08E54, 0xCFC29A, 0x7A5234, 0xF0F0F0),
    Of(TileID::Painting6X4, 0xC08E54, 0xB48A58),
    Of(TileID::LogicGateLamp, 0x505A6E, 0xF0D060, 0xE06040),
    Of(TileID::LogicGate, 0x8CA0B4, 0xA08CB4, 0x8CB4A0, 0xB4A08C, 0xB48CA0, 0xA0B48C),
    Of(TileID::LogicSensor, 0xF8D040, 0x6078C8, 0xB8B8C8, 0x093DBF, 0xFD2003, 0xFEC214, 0x8C90A6),
    Of(TileID::GemLocks, 0xF03450, 0x3874F4, 0x28CC6C, 0xF8B428, 0xA850E8, 0xC4F0F4, 0xE88C28),
    Of(TileID::SillyBalloonTile, 0xA850E8, 0x56A83C, 0xF490E0),
    Of(TileID::PartyPresent, 0xF03450, 0x3874F4, 0x28CC6C, 0xF0BE28, 0xE050C8),
    Of(TileID::SandDrip, 0xE6C77A, 0x6C648C, 0x8C4038, 0xE8C8E0),
    Of(TileID::PicnicTable, 0xA57242, 0xDC5C50),
    Of(TileID::GolfCupFlag, 0xF03450, 0x28CC6C, 0x3874F4, 0xF0BE28, 0xA850E8, 0xF0F0F0),
    Of(TileID::LilyPad, 0x56A83C, 0x2281A8, 0x7A62C0),
    Of(TileID::Cattail, 0x56A83C, 0x5C9844, 0x48C4CC, 0xBC3A3C, 0x7A62C0, 0x3E6CE4),
    Of(TileID::SeaOats, 0x639608, 0x8B9A40, 0x2281A8, 0xB45252, 0x716CCD),
    Of(TileID::OasisPlants, 0x82B858, 0xC4A8E8, 0xB45252, 0x716CCD),
    Of(TileID::PottedPlants2, 0x56A83C, 0xDC7634),
    Of(TileID::GolfTrophies, 0xDC7634, 0xC6D2E0, 0xF0BE28),
    Of(TileID::SoulBottles, 0xF490E0, 0x7A62C0, 0x68BCF8, 0x50D024, 0x3874F4, 0xFF8460),
    Of(TileID::TeleportationPylon, 0x56A83C, 0x72B020, 0x48C4CC, 0x9A9DA4, 0x3874F4, 0xE6C77A, 0xB4E2F8, 0x3E6CE4,
       0xF0BE28),
};

// Families that share their colours.
constexpr Row kRainbow =
    Of(0, 0xFF4C4C, 0xFFC34C, 0xC3FF4C, 0x4CFF4C, 0x4CFFC3, 0x4CC3FF, 0x4D4CFF, 0xC44CFF, 0xFF4CC3);
constexpr Row kRubble =
    Of(0, 0x636363, 0x725138, 0x858565, 0x97C8D3, 0xB1B7A1, 0x867226, 0x523E42, 0x8F7579, 0xB15C1F, 0x554957, 0x1AC454);
constexpr Row kPots = Of(0, 0xAD5C44, 0x8CC6EE, 0x5A8C3C, 0x7D5AA0, 0x8C3C3C, 0xC8B48C, 0xB49C5C, 0xA06428, 0x5A70A0);
constexpr Row kHerbs = Of(0, 0xF0D028, 0x5CA8E8, 0xC88C5C, 0x7A62C0, 0x48BC9C, 0xEC5C18, 0xB4E2F8);
constexpr Row kGems = Of(0, 0xA850E8, 0xF8B428, 0x3874F4, 0x28CC6C, 0xF03450, 0xC4F0F4, 0xE88C28);
constexpr Row kSecondChests = Of(0, 0x3E6CE4, 0xCFC29A, 0x8E5226, 0x6A8CAC, 0x5A4450, 0xE6C77A, 0xA8683A, 0xDC3444,
                                 0x48BC9C, 0x7A62C0, 0xC4864A, 0x98B0F4);

struct Family {
    const Row& colors;
    Array<int, 7> types;
};

const Family kFamilies[] = {
    {kRainbow, {TileID::RainbowBrick, TileID::RainbowMoss, TileID::RainbowMossBrick, TileID::RainbowMossBlock}},
    {kRubble,
     {TileID::SmallPiles, TileID::LargePiles, TileID::LargePiles2, TileID::LargePilesEcho, TileID::LargePiles2Echo,
      TileID::SmallPiles2x1Echo, TileID::SmallPiles1x1Echo}},
    {kPots, {TileID::Pots, TileID::PotsSuspended, TileID::PotsEcho}},
    {kHerbs, {TileID::ImmatureHerbs, TileID::MatureHerbs, TileID::BloomingHerbs}},
    {kGems, {TileID::ExposedGems}},
    {kSecondChests, {TileID::Containers2, TileID::FakeContainers2}},
};

// Fences and panes let what lies behind them show.
constexpr int kSeeThroughWalls[] = {WallID::None,          WallID::Glass,     WallID::MetalFence,
                                    WallID::WoodenFence,   WallID::IronFence, WallID::BorealWoodFence,
                                    WallID::PalmWoodFence, WallID::Confetti,  WallID::OrangeStainedGlass,
                                    WallID::EchoWall};

constexpr Row kWalls[] = {
    Of(WallID::Stone, 0x343434),      Of(WallID::DirtUnsafe, 0x583D2E),        Of(WallID::Dirt, 0x583D2E),
    Of(WallID::CaveUnsafe, 0x583D2E), Of(WallID::Planked, 0x583D2E, 0x343434),
};

Color FromHex(int rgb) {
    return {rgb >> 16 & 0xFF, rgb >> 8 & 0xFF, rgb & 0xFF};
}

MapColors::Options ColorsOf(const Row& row) {
    MapColors::Options options{.count = row.count};
    for (int option = 0; option < row.count; ++option) {
        options.colors[option] = FromHex(row.colors[option]);
    }
    return options;
}

const Row* FindRow(std::span<const Row> rows, int type) {
    const auto row = std::ranges::find(rows, type, &Row::type);
    return row != rows.end() ? &*row : nullptr;
}

const Row* FindTileRow(int type) {
    if (const Row* ore = FindRow(kOres, type)) {
        return ore;
    }
    // An unused place in a family's list holds 0, which is dirt.
    for (const Family& family : kFamilies) {
        if (type != TileID::Dirt && family.types.Contains(type)) {
            return &family.colors;
        }
    }
    return FindRow(kOthers, type);
}

/// What the baker found to be the main colour of the type's picture; grey where there is no content, as on a server.
MapColors::Options ColorOfPicture(const char* sheet, int type) {
    const auto image = ImageTable::Find(fmt::format("Images/{}{}", sheet, type));
    return {.count = 1, .colors = {FromHex(image ? static_cast<int>(image->mainColor) : 0x808080)}};
}

} // namespace

MapColors::Options MapColors::OfTile(int type) {
    if (std::ranges::find(kHidden, type) != std::end(kHidden)) {
        return {};
    }
    const Row* row = FindTileRow(type);
    return row != nullptr ? ColorsOf(*row) : ColorOfPicture("Tiles_", type);
}

MapColors::Options MapColors::OfWall(int type) {
    if (std::ranges::find(kSeeThroughWalls, type) != std::end(kSeeThroughWalls) ||
        (type >= WallID::PurpleStainedGlass && type <= WallID::RainbowStainedGlass)) {
        return {};
    }
    const Row* row = FindRow(kWalls, type);
    return row != nullptr ? ColorsOf(*row) : ColorOfPicture("Wall_", type);
}

} // namespace sod
