/*
 * Turns an object that has passed its placement check into tiles. Place looks up the record, then
 * either lets the record's own hook do the placing or clears and writes the cells itself, and
 * finally squares off the supporting blocks if the record asks for it.
 */
#include "game/world/objects/TileObject.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/framing/BrokenCells.h"
#include "game/world/objects/AnchorRun.h"

namespace sod {
namespace {

void ClearTheWay(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    if (!tile.active() || type == TileID::RollingCactus ||
        !(Main::tileCut[type] || TileID::Sets::BreakableWhenPlacing[type])) {
        return;
    }
    WorldGen::KillTile(x, y);
    // The cell is read again because KillTile may have left the tile standing; the edit goes out
    // only if it is really gone.
    if (!tile.active() && !BrokenCells::areLeftToHost) {
        SendTileEdit(TileEdit::KillTile, x, y);
    }
}

void WriteCells(const TileObjectData& data, const TileObject& object) {
    // All cells are cleared before the first is written, so no clearing takes place beside a
    // half-written object.
    for (int column = 0; column < data.Width; column++) {
        for (int row = 0; row < data.Height; row++) {
            ClearTheWay(object.xCoord + column, object.yCoord + row);
        }
    }
    const Point frame = data.SheetPosition(data.CalculatePlacementStyle(object.style, object.alternate, object.random));
    for (int column = 0; column < data.Width; column++) {
        for (int row = 0; row < data.Height; row++) {
            const Tile tile = Main::tile(object.xCoord + column, object.yCoord + row);
            // A tile that survived the clearing is kept, and that cell of the object is skipped.
            if (!tile.active()) {
                tile.active(true);
                tile.SetFrameXY(frame.X + column * (data.CoordinateWidth + data.CoordinatePadding),
                                frame.Y + data.RowFrameOffset(row));
                tile.type(object.type);
            }
        }
    }
}

void FlattenAnchorBlocks(const TileObjectData& data, const TileObject& object) {
    for (const AnchorRun& run : AnchorRunsOf(data)) {
        // Anchors that don't accept solid tiles are passed over, so their blocks keep their
        // slopes.
        if (!run.anchor.Allows(AnchorType::SolidTile)) {
            continue;
        }
        for (int index = 0; index < run.anchor.tileCount; index++) {
            const int x = object.xCoord + run.Cell(index).X;
            const int y = object.yCoord + run.Cell(index).Y;
            const Tile tile = Main::tile(x, y);
            if (Main::tileSolid[tile.type()] && !Main::tileSolidTop[tile.type()] &&
                tile.blockType() != Tile::Type_Solid) {
                WorldGen::SlopeTile(x, y, 0);
            }
        }
    }
}

} // namespace

bool TileObject::Place(const TileObject& toBePlaced) {
    // Binds by position. All six fields are ints, so reordering them in TileObject would still
    // compile but mix up the values.
    const auto [left, top, type, style, alternate, random] = toBePlaced;
    const TileObjectData* data = TileObjectData::GetTileData(type, style, alternate);
    if (data == nullptr) {
        return false;
    }
    if (const PlacementHook& placer = data->HookPlaceOverride; placer.hook != nullptr) {
        // The object holds its top-left cell. A hook that doesn't take processed coordinates
        // expects the origin cell, so the origin is added back: top-left (10, 20) with origin (1,
        // 1) is passed as (11, 21).
        const Point16 offset = placer.processedCoordinates ? Point16::Zero : data->Origin;
        if (placer.hook(left + offset.X, top + offset.Y, type, style, 1, alternate) == placer.badReturn) {
            return false;
        }
    } else {
        WriteCells(*data, toBePlaced);
    }
    if (data->FlattenAnchors) {
        FlattenAnchorBlocks(*data, toBePlaced);
    }
    return true;
}

} // namespace sod
