/*
 * Chooses which piece of track a tile shows, out of those that lead to neighbouring track.
 * FrameTrack and CanSwitchTrack gather the neighbour pattern and the tile's type into Options;
 * Fitted then keeps or replaces the pieces, while Pounded steps to the next combination. The type
 * is read from the front piece, so PlaceTrack has to set that piece before FrameTrack runs, or a
 * pressure or booster track would be fitted as a plain one. The result is kept in the tile itself,
 * as a front and a back frame.
 */
#include "game/world/tracks/MinecartTracks.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/KillTile.h"

namespace sod::Minecart {
namespace {

constexpr int kNoTrack = -1;
constexpr int kFirstPressureFrame = 20;
constexpr int kLevelPressureFrame = 21;
constexpr int kFirstRightBoostFrame = 30;
constexpr int kFirstLeftBoostFrame = 31;

struct Junction {
    int front = kNoTrack;
    int back = kNoTrack;

    bool operator==(const Junction&) const = default;
};

Junction JunctionOf(Tile tile) {
    return {FrontTrack(tile), BackTrack(tile)};
}

bool IsFrame(int frame) {
    return frame >= 0 && frame < TotalFrames;
}

// A tile without a valid frame, such as a plain track just placed, counts as normal.
int TypeOf(int frame) {
    return IsFrame(frame) ? GetTrackPiece(frame).trackType : Type_Normal;
}

/// The neighbours that a piece leads to, in the bits of a neighbour pattern.
unsigned ConnectionMask(int frame) {
    const TrackPiece& piece = GetTrackPiece(frame);
    // Left connections take bits 0 to 2 and right ones bits 3 to 5, in the order of
    // GetNearbyTilesSetLookupIndex. A piece from the middle left to the top right gives 2 + 8 =
    // 10.
    return (piece.leftSideConnection == NoConnection ? 0u : 1u << piece.leftSideConnection) |
           (piece.rightSideConnection == NoConnection ? 0u : 8u << piece.rightSideConnection);
}

/// The pieces that suit one track tile.
struct Options {
    unsigned neighbours;
    int type;

    Options(int i, int j)
        : neighbours(static_cast<unsigned>(GetNearbyTilesSetLookupIndex(i, j))),
          type(TypeOf(FrontTrack(Main::tile(i, j)))) {}

    // With at most one neighbour the piece has to match the pattern exactly, so a lone tile takes
    // a piece without connections. With more, the piece may use some of them but must lead nowhere
    // else: for pattern 18, level on both sides, masks 18, 2 and 16 fit and 10 does not.
    bool Fits(int frame) const {
        if (!IsFrame(frame)) {
            return false;
        }
        const unsigned mask = ConnectionMask(frame);
        return std::popcount(neighbours) <= 1 ? mask == neighbours : mask != 0 && (mask & ~neighbours) == 0;
    }

    /// A fitting piece of the tile's type that is connected on both sides (`through`) or is an end.
    bool Offers(int frame, bool through) const {
        return Fits(frame) && TypeOf(frame) == type && (std::popcount(ConnectionMask(frame)) == 2) == through;
    }

    /// The first such piece after a frame, or kNoTrack.
    int After(int frame, bool through) const {
        while (++frame < TotalFrames) {
            if (Offers(frame, through)) {
                return frame;
            }
        }
        return kNoTrack;
    }

    int First(bool through) const { return After(kNoTrack, through); }
    // If nothing is offered, First gives kNoTrack, the second search starts over from frame 0 and
    // fails as well.
    bool HasSeveral(bool through) const { return After(First(through), through) != kNoTrack; }
    int IfFitting(int frame) const { return Fits(frame) ? frame : kNoTrack; }
};

// Prefers pieces connected on both sides and keeps the present front piece if it still qualifies,
// so that reframing does not undo a chosen shape. Without such a piece the tile becomes an end and
// loses its back piece.
std::optional<Junction> Fitted(const Options& options, Junction now) {
    if (const int through = options.First(true); through != kNoTrack) {
        return Junction{options.Offers(now.front, true) ? now.front : through, options.IfFitting(now.back)};
    }
    if (options.Offers(now.front, false)) {
        return Junction{now.front};
    }
    // A pressure or booster track with no fitting piece of its own type stays as it is; a normal
    // one falls back to frame 0.
    if (options.type != Type_Normal) {
        return std::nullopt;
    }
    return Junction{Max(options.First(false), 0)};
}

/// A junction offers every back piece for its front piece before it moves on to the next front piece.
std::optional<Junction> Pounded(const Options& options, Junction now) {
    // With through pieces A and B of different connections, A before B, pounding goes from A alone
    // to A with B behind, B alone, B with A behind, and back to A alone.
    if (!options.HasSeveral(false) && !options.HasSeveral(true)) {
        return std::nullopt;
    }
    const int front = options.IfFitting(now.front);
    int back = options.IfFitting(now.back);
    const bool through = options.First(true) != kNoTrack;
    if (through && front != kNoTrack) {
        for (back = options.After(back, true); back != kNoTrack; back = options.After(back, true)) {
            // A back piece that leads to the same neighbours as the front would make no junction,
            // so it is passed over.
            if (ConnectionMask(back) != ConnectionMask(front)) {
                return Junction{front, back};
            }
        }
    }
    const int next = options.After(front, through);
    // Wraps round to the first piece after the last. A new through front starts without a back
    // piece.
    return Junction{next != kNoTrack ? next : options.First(through), through ? kNoTrack : back};
}

// No expectation is met by anything, while a side without a connection fails an expected row.
bool Meets(int connection, std::optional<int> expectedOffsetY) {
    return !expectedOffsetY || connection == ConvertOffsetYToTrackConnectionValue(*expectedOffsetY);
}

bool Meets(int frame, std::optional<int> left, std::optional<int> right) {
    const TrackPiece piece = IsFrame(frame) ? GetTrackPiece(frame) : TrackPiece{};
    return Meets(piece.leftSideConnection, left) && Meets(piece.rightSideConnection, right);
}

} // namespace

int GetNearbyTilesSetLookupIndex(int i, int j) {
    int pattern = 0;
    for (int bit = 0; bit < 6; ++bit) {
        if (Main::tile(bit < 3 ? i - 1 : i + 1, j - 1 + bit % 3).type() == TileID::MinecartTrack) {
            pattern |= 1 << bit;
        }
    }
    return pattern;
}

// True means that a shape was found, even if it equals the one the tile already had.
bool FrameTrack(int i, int j, bool pound, bool mute) {
    const Tile tile = Main::tile(i, j);
    if (tile.type() != TileID::MinecartTrack) {
        return false;
    }
    const Junction before = JunctionOf(tile);
    const auto after = pound ? Pounded(Options(i, j), before) : Fitted(Options(i, j), before);
    if (!after) {
        return false;
    }
    tile.SetFrameXY(after->front, after->back);
    if (pound && !mute && *after != before) {
        WorldGen::KillTile(i, j, true);
    }
    return true;
}

// Pounded may hand back the present shape when a single through piece fits, so the result is
// compared and not just tested for presence.
bool CanSwitchTrack(int i, int j) {
    const Tile tile = Main::tile(i, j);
    const Junction now = JunctionOf(tile);
    return tile.type() == TileID::MinecartTrack && Pounded(Options(i, j), now).value_or(now) != now;
}

// Expects a track tile. A booster is pounded to its next fitting booster piece, while a normal
// junction swaps front and back, so a second signal restores it. Anything else returns before the
// tile is sent.
void FlipSwitchTrack(int i, int j) {
    const Tile tile = Main::tile(i, j);
    const Junction now = JunctionOf(tile);
    if (TypeOf(now.front) == Type_Booster) {
        FrameTrack(i, j, true, true);
    } else if (IsFrame(now.front) && TypeOf(now.front) == Type_Normal && now.back != kNoTrack) {
        tile.SetFrameXY(now.back, now.front);
    } else {
        return;
    }
    NetMessage::SendTileSquare(-1, i, j);
}

bool IsPressurePlate(Tile tile) {
    return tile.active() && tile.type() == TileID::MinecartTrack &&
           (FrontTrack(tile) == kFirstPressureFrame || FrontTrack(tile) == kLevelPressureFrame);
}

// Style 0 leaves no front piece, and FrameTrack picks one later. A style outside the table keeps
// the front frame that the tile held.
void PlaceTrack(Tile trackCache, int style) {
    static constexpr Array kFrontByStyle{kNoTrack, kFirstPressureFrame, kFirstLeftBoostFrame, kFirstRightBoostFrame};
    trackCache.active(true);
    trackCache.type(TileID::MinecartTrack);
    BackTrack(trackCache, kNoTrack);
    if (kFrontByStyle.IndexInRange(style)) {
        FrontTrack(trackCache, kFrontByStyle[style]);
    }
}

int GetTrackItem(Tile trackCache) {
    // Indexed by track type, so the order has to follow Type_Normal, Type_Pressure and
    // Type_Booster.
    static constexpr Array kItemByType{ItemID::MinecartTrack, ItemID::PressureTrack, ItemID::BoosterTrack};
    return IsFrame(FrontTrack(trackCache)) ? kItemByType[TypeOf(FrontTrack(trackCache))] : 0;
}

bool GetAreExpectationsForSidesMet(Point tileCoords, std::optional<int> expectedYOffsetForLeft,
                                   std::optional<int> expectedYOffsetForRight) {
    return Meets(FrontTrack(Main::tile(tileCoords.X, tileCoords.Y)), expectedYOffsetForLeft, expectedYOffsetForRight);
}

// Takes the lowest matching frame of the tile's type and leaves the back piece alone. Without a
// match, nothing is changed or sent.
void TryFittingTileOrientation(Point tileCoords, std::optional<int> expectedYOffsetForLeft,
                               std::optional<int> expectedYOffsetForRight) {
    const Options options(tileCoords.X, tileCoords.Y);
    for (int frame = 0; frame < TotalFrames; ++frame) {
        if (options.Fits(frame) && TypeOf(frame) == options.type &&
            Meets(frame, expectedYOffsetForLeft, expectedYOffsetForRight)) {
            FrontTrack(Main::tile(tileCoords.X, tileCoords.Y), frame);
            NetMessage::SendTileSquare(-1, tileCoords.X, tileCoords.Y);
            return;
        }
    }
}

} // namespace sod::Minecart
