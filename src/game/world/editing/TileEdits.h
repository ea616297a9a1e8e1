// Changes to the world that the other machines must hear of.
#pragma once

namespace sod {

/// The actions of the tile manipulation message that a player's tools send.
enum class TileEdit {
    KillTile = 0,
    PlaceTile = 1,
    KillWall = 2,
    PlaceWall = 3,
    KillTileNoItem = 4,
    PlaceWire = 5,
    KillWire = 6,
    Pound = 7,
    PlaceActuator = 8,
    KillActuator = 9,
    PlaceWire2 = 10,
    KillWire2 = 11,
    PlaceWire3 = 12,
    KillWire3 = 13,
    Slope = 14,
    FrameTrack = 15,
    PlaceWire4 = 16,
    KillWire4 = 17,
    PokeLogicGate = 18,
    Actuate = 19,
    TryKillTile = 20,
    ReplaceTile = 21,
    ReplaceWall = 22,
    SlopeAndPound = 23
};

void SendTileEdit(TileEdit edit, int x, int y, int value = 0, int style = 0);
/// Sends only from a client.
void ReportTileEdit(TileEdit edit, int x, int y, int value = 0);
/// Sends one cell, from a machine that does not run the world.
void ReportCell(int x, int y);
/// Breaks a tile, or with `fail` only strikes it, and reports that.
void KillTileAndReport(int x, int y, bool fail = false);
/// Breaks a tile and reports it if it is gone, which it returns.
bool ClearTileAndReport(int x, int y);
void SlopeTileAndReport(int x, int y, int slope, bool noEffects = false);

} // namespace sod
