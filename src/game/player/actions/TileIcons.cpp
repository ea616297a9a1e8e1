// The item that stands for a tile beside the cursor.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/items/Placers.h"
#include "game/items/defaults/Catalogue.h"
#include "game/player/actions/TileUse.h"
#include "game/world/editing/TileDrops.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// What one can use is shown as the item that places it.
constexpr Array kUsable{
    TileID::AmmoBox,           TileID::ArrowSign,        TileID::BewitchingTable, TileID::BloodMoonMonolith,
    TileID::CrystalBall,       TileID::DefendersForge,   TileID::EchoMonolith,    TileID::FireworkFountain,
    TileID::FireworksBox,      TileID::GolfTee,          TileID::HatRack,         TileID::Lever,
    TileID::Moondial,          TileID::PaintedArrowSign, TileID::PartyMonolith,   TileID::PeaceCandle,
    TileID::PiggyBank,         TileID::PlatinumCandle,   TileID::Safes,           TileID::ShadowCandle,
    TileID::SharpeningStation, TileID::ShimmerMonolith,  TileID::SliceOfCake,     TileID::Sundial,
    TileID::Switches,          TileID::TallGateClosed,   TileID::Thrones,         TileID::TrapdoorClosed,
    TileID::VoidMonolith,      TileID::VoidVault,        TileID::WarTable,        TileID::WaterCandle,
};

/// And these as what one puts into them, or what passes through them.
constexpr std::pair<int, int> kOthers[] = {
    {TileID::ElderCrystalStand, ItemID::SiegeElderCrystal},
    {TileID::LihzahrdAltar, ItemID::LihzahrdPowerCell},
    {TileID::MinecartTrack, ItemID::Minecart},
    {TileID::SnowballLauncher, ItemID::Snowball},
    {TileID::TallGateOpen, ItemID::TallGate},
    {TileID::TrapdoorOpen, ItemID::Trapdoor},
};

// A style beyond the table gives no icon instead of reading past its end.
int ByStyle(std::span<const int> icons, int style) {
    return style >= 0 && style < std::ssize(icons) ? icons[style] : ItemID::None;
}

// The locked style shows the key it needs, since the door item would be of no help there.
int IconOfDoor(int style) {
    constexpr int kLocked = 11;
    return style == kLocked ? ItemID::TempleKey : Placers::OfStyle(TileID::ClosedDoor, style);
}

// The tables know only tile types, so each style of such a tile shows the item for style 0. A type
// in neither table gives None.
int IconOfUsable(int type) {
    if (kUsable.Contains(type)) {
        return Placers::OfStyle(type, 0);
    }
    const auto* other = std::ranges::find(kOthers, type, &std::pair<int, int>::first);
    return other != std::end(kOthers) ? other->second : ItemID::None;
}

// The style is worked out from the position in the tile's sheet, divided by the size of one style.
// Some sheets stack their styles downwards and others sideways, hence y or x. A bed with frameY 72
// gives 72 / 36 = 2. A wrong divisor would show the item of another style.
int FindIcon(const Tile& tile) {
    const int type = tile.type();
    const int x = tile.frameX();
    const int y = tile.frameY();
    switch (type) {
    case TileID::Beds:
    case TileID::MusicBoxes:
        return WorldGen::GetObjectItemDrop(type, y / 36);
    case TileID::Chairs:
    case TileID::Toilets:
    case TileID::Firework:
        return WorldGen::GetObjectItemDrop(type, y / 40);
    case TileID::GrandfatherClocks:
    case TileID::WaterFountain:
    case TileID::LunarMonolith:
        return WorldGen::GetObjectItemDrop(type, x / 36);
    case TileID::Benches:
    case TileID::Campfire:
        return WorldGen::GetObjectItemDrop(type, x / 54);
    case TileID::Cannon:
    case TileID::PicnicTable:
        return WorldGen::GetObjectItemDrop(type, x / 72);
    case TileID::Torches:
    case TileID::Candles:
        return Placers::OfStyle(type, y / 22);
    case TileID::Timers:
        return Placers::OfStyle(type, x / 18);
    case TileID::Bottles:
        return WorldGen::BottleOfStyle(x / 18);
    case TileID::ClosedDoor:
        // The door sheet holds 36 styles below each other and then goes on to the right. With y =
        // 108 and x = 54 this is 2 + 36 * 1 = 38.
        return IconOfDoor(y / 54 + 36 * (x / 54));
    case TileID::OpenDoor:
        // An open door takes 72 pixels across instead of 54, so x = 72 leads to the same style 38
        // and both states show one item.
        return IconOfDoor(y / 54 + 36 * (x / 72));
    case TileID::TeleportationPylon:
        return TETeleportationPylon::GetPylonItemTypeFromTileStyle(TETeleportationPylon::GetPylonStyleFromTile(tile));
    case TileID::FakeContainers:
        // These look like real chests and borrow their icon table, with 36 pixels to a style.
        return ByStyle(Chest::chestTypeToIcon, x / 36);
    case TileID::FakeContainers2:
        return ByStyle(Chest::chestTypeToIcon2, x / 36);
    case TileID::DisplayDoll:
        // The two dolls take turns every 136 pixels. A frameX of 90 is past 67 and shows the
        // Womannquin, while 154 % 136 = 18 shows the Mannequin.
        return x % 136 > 67 ? ItemID::Womannquin : ItemID::Mannequin;
    case TileID::Detonator:
        // Only the first two columns of frames show an icon, so the other state of the detonator
        // has none.
        return x < 36 ? ItemID::Detonator : ItemID::None;
    case TileID::Books:
        return IsSpellBook(tile) ? ItemID::WaterBolt : ItemID::None;
    default:
        return IconOfUsable(type);
    }
}

} // namespace

// Empty for an item that places no torch, so that style 0 stays distinct from no torch at all. The
// type is used as an index and has to be a valid one.
std::optional<int> TorchStyleOfItem(int itemType) {
    const Item& item = ItemDefaults::Catalogue::Get()[itemType];
    return item.createTile == TileID::Torches ? std::optional(item.placeStyle) : std::nullopt;
}

// Turns None into an empty result. IsUsable and the hover code take any value here as a sign that
// the tile can be used.
std::optional<int> IconOfTile(const Tile& tile) {
    const int icon = FindIcon(tile);
    return icon != ItemID::None ? std::optional(icon) : std::nullopt;
}

} // namespace sod
