/*
 * The map's drawing and content loading, each only a call to Pending.
 */
#include "features/map/GUIMap.h"

namespace sod {

void GUIMap::Draw() {
    Pending();
}

void GUIMap::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod
