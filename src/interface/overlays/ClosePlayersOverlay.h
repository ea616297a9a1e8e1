#pragma once

namespace sod {

namespace Main {

/// The names of the local player's team mates: over their heads near the middle of the screen, else on a circle around
/// it in their direction, with the distance.
void DrawClosePlayersOverlay();

} // namespace Main

/// Where a team mate's name goes, in interface pixels.
struct NamePlate {
    /// `headTop` is above the middle of their head.
    static NamePlate Place(Vector2 headTop, Vector2 nameSize, Point screen, float interfaceScale);

    Vector2 position;
    bool isPinned = false;
};

} // namespace sod
