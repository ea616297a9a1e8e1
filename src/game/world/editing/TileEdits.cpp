/*
 * Changes a cell on this machine and then tells the others what came of it. The functions that end
 * in AndReport alter the tile first and report afterwards, because the checks in SendTileEdit and
 * the slope that is sent are read from the world as the change left it. ReportTileEdit and
 * ReportCell send nothing unless this is a client.
 */
#include "game/world/editing/TileEdits.h"

#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/tiles/Tile.h"

namespace sod {

void SendTileEdit(TileEdit edit, int x, int y, int value, int style) {
    // Sand that fell on at once travels as what it has become.
    if (edit == TileEdit::PlaceTile && !Main::tile(x, y).active()) {
        return;
    }
    // What holds something has withstood the blow. The others do not know what it holds.
    if (edit == TileEdit::KillTile && value == 0 && WorldGen::HoldsItems(x, y)) {
        return;
    }
    NetMessage::SendData(MessageID::TileManipulation, -1, -1, {}, static_cast<int>(edit), x, y, value, style);
}

void ReportTileEdit(TileEdit edit, int x, int y, int value) {
    if (Main::NetClient()) {
        SendTileEdit(edit, x, y, value);
    }
}

void ReportCell(int x, int y) {
    if (Main::NetClient()) {
        NetMessage::SendTileSquare(-1, x, y);
    }
}

void KillTileAndReport(int x, int y, bool fail) {
    WorldGen::KillTile(x, y, fail);
    // A value of 1 marks a blow that only struck, and such a blow is sent even for a tile that
    // holds items.
    ReportTileEdit(TileEdit::KillTile, x, y, fail ? 1 : 0);
}

bool ClearTileAndReport(int x, int y) {
    WorldGen::KillTile(x, y);
    if (Main::tile(x, y).active()) {
        return false;
    }
    ReportTileEdit(TileEdit::KillTile, x, y);
    return true;
}

void SlopeTileAndReport(int x, int y, int slope, bool noEffects) {
    WorldGen::SlopeTile(x, y, slope, noEffects);
    // The slope sent is the one the tile now has, which may differ from the one asked for.
    ReportTileEdit(TileEdit::Slope, x, y, Main::tile(x, y).slope());
}

} // namespace sod
