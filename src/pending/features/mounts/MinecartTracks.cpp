/*
 * Queries and edits for minecart tracks, each of which calls Pending. Those that return a value
 * give an empty one: 0 for numbers, false for tests and a default Rectangle for the source area.
 * Looking up a track piece is the exception, as it throws.
 */
#include "features/mounts/MinecartTracks.h"

namespace sod::Minecart {

const TrackPiece& GetTrackPiece(int) {
    Pending();
    // The function returns a reference and has no piece to refer to, so it throws std::logic_error
    // for every index.
    throw std::logic_error("not built");
}

void Initialize() {
    Pending();
}

int GetNearbyTilesSetLookupIndex(int, int) {
    Pending();
    return {};
}

bool FrameTrack(int, int, bool, bool) {
    Pending();
    return {};
}

bool CanSwitchTrack(int, int) {
    Pending();
    return {};
}

void FlipSwitchTrack(int, int) {
    Pending();
}

bool IsPressurePlate(Tile) {
    Pending();
    return {};
}

void PlaceTrack(Tile, int) {
    Pending();
}

int GetTrackItem(Tile) {
    Pending();
    return {};
}

Rectangle GetSourceRect(int, int) {
    Pending();
    return {};
}

// The two int references are not written, so the caller's values stay in place.
void TrackColors(int, int, Tile, int&, int&) {
    Pending();
}

bool DrawLeftDecoration(int) {
    Pending();
    return {};
}

bool DrawRightDecoration(int) {
    Pending();
    return {};
}

bool DrawBumper(int) {
    Pending();
    return {};
}

bool DrawBouncyBumper(int) {
    Pending();
    return {};
}

int ConvertOffsetYToTrackConnectionValue(int) {
    Pending();
    return {};
}

int ConvertTrackConnectionValueToOffsetY(int) {
    Pending();
    return {};
}

bool GetAreExpectationsForSidesMet(Point, std::optional<int>, std::optional<int>) {
    Pending();
    return {};
}

void TryFittingTileOrientation(Point, std::optional<int>, std::optional<int>) {
    Pending();
}

} // namespace sod::Minecart
