/*
 * The constructor and the three button setters each call Pending() and ignore the texture and
 * position they receive, so setting a button twice has the same effect as setting it once.
 */
#include "interface/overlays/MinimapFrame.h"

namespace sod {

MinimapFrame::MinimapFrame(const Asset<Texture2D>&, Vector2) {
    Pending();
}

void MinimapFrame::SetResetButton(const Asset<Texture2D>&, Vector2) {
    Pending();
}

void MinimapFrame::SetZoomInButton(const Asset<Texture2D>&, Vector2) {
    Pending();
}

void MinimapFrame::SetZoomOutButton(const Asset<Texture2D>&, Vector2) {
    Pending();
}

} // namespace sod
