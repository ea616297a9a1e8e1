/*
 * Drawing, loading, zoom and ping methods call Pending() without using the content manager, and
 * the cursor is never over the map controls.
 */
#include "game/map/GUIMap.h"

namespace sod {

void GUIMap::Draw() {
    Pending();
}

void GUIMap::LoadContent(ContentManager&) {
    Pending();
}

void GUIMap::DrawMap() {
    Pending();
}

void GUIMap::DrawToMap() {
    Pending();
}

std::function<bool()> GUIMap::DrawToMap_Section_Sliced(int, int) {
    Pending();
    // An empty std::function throws if called, so test it first.
    return {};
}

void GUIMap::ResetMapPing() {
    Pending();
}

void GUIMap::LoadDefaultZoom() {
    Pending();
}

bool GUIMap::IsCursorOverFullScreenMapControls(Vector2) {
    Pending();
    return {};
}

} // namespace sod
