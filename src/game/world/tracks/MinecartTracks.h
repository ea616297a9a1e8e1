// The pieces of minecart track, and how a track tile chooses among them.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::Minecart {

inline constexpr int TotalFrames = 36;
// The pictures that follow the track frames on the sheet.
inline constexpr int LeftDownDecoration = 36;
inline constexpr int RightDownDecoration = 37;
inline constexpr int BouncyBumperDecoration = 38;
inline constexpr int RegularBumperDecoration = 39;

// Where a piece leaves its tile on one side.
inline constexpr int NoConnection = -1;
inline constexpr int TopConnection = 0;
inline constexpr int MiddleConnection = 1;
inline constexpr int BottomConnection = 2;

// What a column of a piece holds in place of a rail.
inline constexpr int BumperEnd = -1;
inline constexpr int BouncyEnd = -2;
inline constexpr int RampEnd = -3;
inline constexpr int OpenEnd = -4;

inline constexpr int Type_Normal = 0;
inline constexpr int Type_Pressure = 1;
inline constexpr int Type_Booster = 2;

// The bits of what a cart's collision with the track reports.
inline constexpr int Flag_OnTrack = 0;
inline constexpr int Flag_BouncyBumper = 1;
inline constexpr int Flag_UsedRamp = 2;
inline constexpr int Flag_HitSwitch = 3;
inline constexpr int Flag_BoostLeft = 4;
inline constexpr int Flag_BoostRight = 5;

inline constexpr float BoosterSpeed = 4;
inline constexpr float MinecartTextureWidth = 50;
inline constexpr Vector2 _trackMagnetOffset{25, 26};

/// One frame of track.
struct TrackPiece {
    int leftSideConnection = NoConnection;
    int rightSideConnection = NoConnection;
    /// For each column of two pixels, how far below the tile's top the rail runs, or one of the ends.
    Array<int, 8> tileHeight{};
    /// The picture's column and row on the sheet.
    Point textureCell{};
    int trackType = Type_Normal;
    bool boostLeft = false;
};

/// Throws for a frame outside 0 to TotalFrames - 1.
const TrackPiece& GetTrackPiece(int frame);

/// Throws if the cart's texture is not as wide as the physics assume.
void Initialize();

// A tile holds a front piece and, at a junction, a back piece; -1 is none.
inline int FrontTrack(Tile tile) {
    return tile.frameX();
}

inline void FrontTrack(Tile tile, int trackID) {
    tile.frameX(trackID);
}

inline int BackTrack(Tile tile) {
    return tile.frameY();
}

inline void BackTrack(Tile tile, int trackID) {
    tile.frameY(trackID);
}

/// One bit for each track beside the tile: the three on its left from the top down, then the three on its right.
int GetNearbyTilesSetLookupIndex(int i, int j);
/// Fits the track to its neighbours or, with `pound`, moves it on to its next shape; false when there is none.
bool FrameTrack(int i, int j, bool pound, bool mute = false);
/// Whether pounding the tile would change it.
bool CanSwitchTrack(int i, int j);
/// What a wire's signal does: it throws a junction or turns a booster round.
void FlipSwitchTrack(int i, int j);
bool IsPressurePlate(Tile tile);
/// The styles are plain, pressure plate, booster to the left and booster to the right.
void PlaceTrack(Tile trackCache, int style);
int GetTrackItem(Tile trackCache);

Rectangle GetSourceRect(int frameID, int animationFrame = 0);
/// The paint of the two pieces; those of a junction take the colour of the lines they lead to.
void TrackColors(int i, int j, Tile trackTile, int& frontColor, int& backColor);
bool DrawLeftDecoration(int frameID);
bool DrawRightDecoration(int frameID);
bool DrawBumper(int frameID);
bool DrawBouncyBumper(int frameID);

int ConvertOffsetYToTrackConnectionValue(int offsetY);
int ConvertTrackConnectionValueToOffsetY(int trackConnectionValue);
/// Whether the front piece leads to the given rows (-1 above, 0 level, 1 below) on those sides that have one.
bool GetAreExpectationsForSidesMet(Point tileCoords, std::optional<int> expectedYOffsetForLeft,
                                   std::optional<int> expectedYOffsetForRight);
/// Gives the tile the first front piece that meets such expectations, if there is one.
void TryFittingTileOrientation(Point tileCoords, std::optional<int> expectedYOffsetForLeft,
                               std::optional<int> expectedYOffsetForRight);

} // namespace sod::Minecart
