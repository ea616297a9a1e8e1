// The cells of the earlier mobile edition's worlds, column by column.
#include "game/saves/legacy/MobileTiles.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/localization/TextNumbers.h"
#include "game/saves/legacy/ItemRemapUtility.h"

#include "game/saves/legacy/StoredItems.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/Progress.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldFile_OldMobile {
namespace {

constexpr int kLastKnownTile = 339;
/// A kind of tile with data of its own, which is gone.
constexpr int kTileWithData = 500;
constexpr StoredItemRules kRules{ItemConversion_OldMobile::ModifyItem, ItemConversion_OldMobile::CurrentSlot};

int ReadRepeats(BinaryReader& reader) {
    const int low = reader.ReadByte();
    return low < 0x80 ? low : (low & 0x7F) | reader.ReadByte() << 7;
}

/// Some paints moved down by forty.
int CurrentPaint(int paint) {
    return (paint > 64 ? paint - 40 : paint) & Tile::kPaintMask;
}

void ReadTile(BinaryReader& reader, int release, Tile tile) {
    int type = release == 58 ? reader.ReadByte() : reader.ReadUInt16();
    reader.Skip(type == kTileWithData ? 4 : 0);
    if (type > kLastKnownTile || type == TileID::Sinks) {
        type = 0;
        tile.active(false);
    }
    if (type == TileID::MagicalIceBlock) {
        tile.active(false);
    }
    tile.type(type);
    if (type == TileID::WaterCandle) {
        tile.SetFrameXY(0, 0);
    } else if (type != TileID::Presents && Main::tileFrameImportant[type]) {
        const int frameX = reader.ReadInt16();
        const int frameY = reader.ReadInt16();
        const bool startsOver = type == TileID::Timers || (type == TileID::Platforms && frameY < 0);
        tile.SetFrameXY(frameX, startsOver ? 0 : frameY);
    } else {
        tile.SetFrameXY(-1, -1);
    }
    tile.color(CurrentPaint(reader.ReadByte()));
}

void ReadCell(BinaryReader& reader, int release, Tile tile) {
    const int flags = reader.ReadByte();
    tile.active((flags & 1) != 0);
    tile.inActive((flags & 2) != 0);
    tile.halfBrick((flags & 4) != 0);
    tile.slope(flags >> 3 & 7);
    tile.actuator((flags & 0x80) != 0);
    if ((flags & 1) != 0) {
        ReadTile(reader, release, tile);
    }
    if (const int wall = reader.ReadByte(); wall != 0) {
        tile.wall(wall);
        tile.wallColor(CurrentPaint(reader.ReadByte()));
    }
    if (const int liquid = reader.ReadByte(); liquid != 0) {
        tile.liquid(liquid);
        tile.liquidType(Min<int>(reader.ReadByte(), Tile::Liquid_Honey));
    }
    const int wires = reader.ReadByte();
    tile.wire((wires & 0x10) != 0);
    tile.wire2((wires & 0x20) != 0);
    tile.wire3((wires & 0x40) != 0);
    reader.Skip(release >= 60 && release <= 68 ? 1 : 0);
}

void ReadColumn(BinaryReader& reader, int release, int x) {
    for (int y = 0; y < Main::maxTilesY;) {
        const Tile tile = Main::tile(x, y);
        ReadCell(reader, release, tile);
        const int next = y + 1 + ReadRepeats(reader);
        if (next > Main::maxTilesY) {
            Log::Warning("Invalid RLE count protecting against overrun");
        }
        for (++y; y < Min(next, Main::maxTilesY); ++y) {
            Main::tile(x, y).CopyFrom(tile);
        }
    }
}

void SkipSecondStream(BinaryReader& reader) {
    for (int x = 0; x < Main::maxTilesX; ++x) {
        for (int y = 0; y < Main::maxTilesY;) {
            reader.Skip(1);
            y += 1 + ReadRepeats(reader);
        }
    }
}

/// A rack kept its item in one cell: the type in the column's place, the prefix in the row's.
void CheckWeaponsRack(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.frameX() < 1557) {
        return;
    }
    LegacyItem weapon{tile.frameX() - 10000, 1, (tile.frameY() - 16) & 0xFF};
    tile.SetFrameXY(18, 18);
    if (weapon.type != ItemID::None && ItemConversion_OldMobile::ModifyItem(weapon, false)) {
        weapon.type = ItemRemapUtility::RemapNegativeItemID(weapon.type);
        PlaceWeapon(x, y, weapon);
    }
}

void CleanItemsStoredInTiles() {
    for (int x = 0; x < Main::maxTilesX; ++x) {
        for (int y = 0; y < Main::maxTilesY; ++y) {
            const Tile tile = Main::tile(x, y);
            switch (tile.type()) {
            case TileID::Chairs:
                tile.frameY(tile.frameY() % 40 == 20 ? tile.frameY() - 2 : tile.frameY());
                break;
            case TileID::Mannequin:
            case TileID::Womannequin:
                CheckMannequin(x, y, kRules);
                break;
            case TileID::WeaponsRack:
                CheckWeaponsRack(x, y);
                break;
            default:
                break;
            }
        }
    }
}

} // namespace

void LoadTiles(BinaryReader& reader, int release) {
    for (int x = 0; x < Main::maxTilesX; ++x) {
        WorldFile::ShowColumnProgress(GenText::LoadingWorld, x);
        ReadColumn(reader, release, x);
    }
    if (release >= 69) {
        SkipSecondStream(reader);
    }
    CleanItemsStoredInTiles();
    for (int x = 0; x < Main::maxTilesX; ++x) {
        for (int y = 0; y < Main::maxTilesY; ++y) {
            if (Main::tile(x, y).type() == TileID::Platforms) {
                WorldGen::TileFrame(x, y, true, false);
            }
        }
    }
}

} // namespace sod::WorldFile_OldMobile
