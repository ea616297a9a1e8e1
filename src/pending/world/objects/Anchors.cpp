/*
 * Calls Pending() and answers false from the bool checks, so no tile or edge passes as an anchor.
 * The edge functions and CheckTileAnchors do not consult AnchorValid.
 */
#include "world/objects/Anchors.h"

namespace sod {

bool WorldGen::AnchorValid(Tile, AnchorType) {
    Pending();
    return {};
}

bool WorldGen::TopEdgeCanBeAttachedTo(int, int) {
    Pending();
    return {};
}

bool WorldGen::BottomEdgeCanBeAttachedTo(int, int) {
    Pending();
    return {};
}

bool WorldGen::RightEdgeCanBeAttachedTo(int, int) {
    Pending();
    return {};
}

bool WorldGen::LeftEdgeCanBeAttachedTo(int, int) {
    Pending();
    return {};
}

bool WorldGen::IsBelowANonHammeredPlatform(int, int) {
    Pending();
    return {};
}

bool WorldGen::NearFriendlyWall(int, int) {
    Pending();
    return {};
}

// The two int& arguments are not assigned, so a caller gets only the value-initialised Point from
// this call.
Point WorldGen::GetTopLeftAndStyles(int&, int&, int, int, int, int) {
    Pending();
    return {};
}

bool WorldGen::CheckTileFrames(int, int, int, int, int, int, int, int, int) {
    Pending();
    return {};
}

bool WorldGen::CheckTileAnchors(int, int, int, int, int, AnchorType) {
    Pending();
    return {};
}

} // namespace sod
