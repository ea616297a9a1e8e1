// The shapes of minecart track, and what the renderer asks about them.

#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "framework/graphics/Texture2D.h"
#include "framework/services/NetMode.h"
#include "game/state/TileSize.h"
#include "game/world/tracks/MinecartTracks.h"

namespace sod::Minecart {
namespace {

constexpr Array<TrackPiece, TotalFrames> kPieces = {{
    {NoConnection, NoConnection, {OpenEnd, 6, 6, 6, 6, 6, 6, OpenEnd}, {0, 0}},
    {MiddleConnection, MiddleConnection, {6, 6, 6, 6, 6, 6, 6, 6}, {1, 0}},
    {NoConnection, MiddleConnection, {BumperEnd, BumperEnd, BumperEnd, BumperEnd, 6, 6, 6, 6}, {2, 1}},
    {MiddleConnection, NoConnection, {6, 6, 6, 6, BumperEnd, BumperEnd, BumperEnd, BumperEnd}, {3, 1}},
    {BottomConnection, MiddleConnection, {14, 12, 10, 10, 8, 8, 6, 6}, {0, 2}},
    {MiddleConnection, BottomConnection, {6, 6, 8, 8, 10, 10, 12, 14}, {1, 2}},
    {MiddleConnection, TopConnection, {6, 6, 6, 6, 4, 4, 2, 0}, {0, 1}},
    {TopConnection, MiddleConnection, {0, 2, 4, 4, 6, 6, 6, 6}, {1, 1}},
    {TopConnection, BottomConnection, {0, 2, 4, 6, 8, 10, 12, 14}, {0, 3}},
    {BottomConnection, TopConnection, {14, 12, 10, 8, 6, 4, 2, 0}, {1, 3}},
    {BottomConnection,
     NoConnection,
     {14, 12, BumperEnd, BumperEnd, BumperEnd, BumperEnd, BumperEnd, BumperEnd},
     {4, 1}},
    {NoConnection,
     BottomConnection,
     {BumperEnd, BumperEnd, BumperEnd, BumperEnd, BumperEnd, BumperEnd, 12, 14},
     {5, 1}},
    {TopConnection, NoConnection, {0, 2, 4, BumperEnd, BumperEnd, BumperEnd, BumperEnd, BumperEnd}, {6, 1}},
    {NoConnection, TopConnection, {BumperEnd, BumperEnd, BumperEnd, BumperEnd, BumperEnd, 4, 2, 0}, {7, 1}},
    {NoConnection, MiddleConnection, {OpenEnd, 6, 6, 6, 6, 6, 6, 6}, {2, 0}},
    {MiddleConnection, NoConnection, {6, 6, 6, 6, 6, 6, 6, OpenEnd}, {3, 0}},
    {BottomConnection, NoConnection, {14, 12, 10, 8, 6, 4, RampEnd, RampEnd}, {4, 0}},
    {NoConnection, BottomConnection, {RampEnd, RampEnd, 4, 6, 8, 10, 12, 14}, {5, 0}},
    {TopConnection, NoConnection, {0, 2, 4, 6, 8, 10, RampEnd, RampEnd}, {6, 0}},
    {NoConnection, TopConnection, {RampEnd, RampEnd, 10, 8, 6, 4, 2, 0}, {7, 0}},
    {NoConnection, NoConnection, {OpenEnd, 6, 6, 6, 6, 6, 6, OpenEnd}, {0, 4}, Type_Pressure},
    {MiddleConnection, MiddleConnection, {6, 6, 6, 6, 6, 6, 6, 6}, {1, 4}, Type_Pressure},
    {NoConnection, MiddleConnection, {OpenEnd, 6, 6, 6, 6, 6, 6, 6}, {0, 5}, Type_Pressure},
    {MiddleConnection, NoConnection, {6, 6, 6, 6, 6, 6, 6, OpenEnd}, {1, 5}, Type_Pressure},
    {NoConnection, MiddleConnection, {BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, 6, 6}, {2, 2}},
    {MiddleConnection, NoConnection, {6, 6, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd}, {3, 2}},
    {BottomConnection,
     NoConnection,
     {14, 12, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd},
     {4, 2}},
    {NoConnection,
     BottomConnection,
     {BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, 12, 14},
     {5, 2}},
    {TopConnection, NoConnection, {0, 2, 4, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd}, {6, 2}},
    {NoConnection, TopConnection, {BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, BouncyEnd, 4, 2, 0}, {7, 2}},
    {MiddleConnection, MiddleConnection, {6, 6, 6, 6, 6, 6, 6, 6}, {2, 3}, Type_Booster},
    {MiddleConnection, MiddleConnection, {6, 6, 6, 6, 6, 6, 6, 6}, {3, 3}, Type_Booster, true},
    {TopConnection, BottomConnection, {0, 2, 4, 6, 8, 10, 12, 14}, {4, 3}, Type_Booster},
    {BottomConnection, TopConnection, {14, 12, 10, 8, 6, 4, 2, 0}, {5, 3}, Type_Booster, true},
    {TopConnection, BottomConnection, {0, 2, 4, 6, 8, 10, 12, 14}, {6, 3}, Type_Booster, true},
    {BottomConnection, TopConnection, {14, 12, 10, 8, 6, 4, 2, 0}, {7, 3}, Type_Booster},
}};

/// From LeftDownDecoration on.
constexpr Array<Point, 4> kDecorationCells = {{{0, 6}, {1, 6}, {1, 7}, {0, 7}}};

bool EndsIn(int frameID, int end) {
    return kPieces.IndexInRange(frameID) &&
           (kPieces[frameID].tileHeight[0] == end || kPieces[frameID].tileHeight[7] == end);
}

/// The paint of the tracks that a piece leads to.
struct LinePaints {
    int left = 0;
    int right = 0;
};

LinePaints PaintsAlong(int i, int j, const TrackPiece& piece) {
    const auto paintAt = [&](int x, int connection) {
        const Tile tile = Main::tile(x, j + ConvertTrackConnectionValueToOffsetY(connection));
        return tile.active() && tile.type() == TileID::MinecartTrack ? tile.color() : 0;
    };
    return {paintAt(i - 1, piece.leftSideConnection), paintAt(i + 1, piece.rightSideConnection)};
}

int FirstPaint(int preferred, int second, int own) {
    return preferred != 0 ? preferred : second != 0 ? second : own;
}

int BranchPaint(int i, int j, const TrackPiece& piece, const TrackPiece& other, int own) {
    const LinePaints paints = PaintsAlong(i, j, piece);
    if (piece.leftSideConnection == other.leftSideConnection) {
        return FirstPaint(paints.right, paints.left, own);
    }
    if (piece.rightSideConnection == other.rightSideConnection) {
        return FirstPaint(paints.left, paints.right, own);
    }
    // At a crossing the higher end decides.
    if (paints.left == 0) {
        return own;
    }
    return paints.right != 0 && piece.leftSideConnection >= piece.rightSideConnection ? paints.right : paints.left;
}

} // namespace

const TrackPiece& GetTrackPiece(int frame) {
    return kPieces[frame];
}

void Initialize() {
    const Texture2D* cart = Main::dedServ ? nullptr : TextureAssets::MinecartMount.Value();
    if (cart != nullptr && cart->Width != ToInt(MinecartTextureWidth)) {
        throw InvalidOperationException("Be sure to update Minecart.textureWidth to match the actual texture size of " +
                                        std::to_string(ToInt(MinecartTextureWidth)) + ".");
    }
}

Rectangle GetSourceRect(int frameID, int animationFrame) {
    if (frameID < 0 || frameID > RegularBumperDecoration) {
        return {};
    }
    Point cell = frameID < TotalFrames ? kPieces[frameID].textureCell : kDecorationCells[frameID - TotalFrames];
    if (frameID < TotalFrames && kPieces[frameID].trackType == Type_Booster) {
        cell.Y += animationFrame;
    }
    return {cell.X * kFramePitch, cell.Y * kFramePitch, 16, 16};
}

void TrackColors(int i, int j, Tile trackTile, int& frontColor, int& backColor) {
    const bool isTrack = trackTile.type() == TileID::MinecartTrack;
    frontColor = backColor = isTrack ? trackTile.color() : 0;
    if (!isTrack || !kPieces.IndexInRange(FrontTrack(trackTile)) || !kPieces.IndexInRange(BackTrack(trackTile))) {
        return;
    }
    const TrackPiece& front = kPieces[FrontTrack(trackTile)];
    const TrackPiece& back = kPieces[BackTrack(trackTile)];
    frontColor = BranchPaint(i, j, front, back, frontColor);
    backColor = BranchPaint(i, j, back, front, backColor);
}

bool DrawLeftDecoration(int frameID) {
    return kPieces.IndexInRange(frameID) && kPieces[frameID].leftSideConnection == BottomConnection;
}

bool DrawRightDecoration(int frameID) {
    return kPieces.IndexInRange(frameID) && kPieces[frameID].rightSideConnection == BottomConnection;
}

bool DrawBumper(int frameID) {
    return EndsIn(frameID, BumperEnd);
}

bool DrawBouncyBumper(int frameID) {
    return EndsIn(frameID, BouncyEnd);
}

int ConvertOffsetYToTrackConnectionValue(int offsetY) {
    return offsetY == -1 ? TopConnection : offsetY == 1 ? BottomConnection : MiddleConnection;
}

int ConvertTrackConnectionValueToOffsetY(int trackConnectionValue) {
    return trackConnectionValue == TopConnection ? -1 : trackConnectionValue == BottomConnection ? 1 : 0;
}

} // namespace sod::Minecart
