/*
 * Constructing an anchor from an entity calls Pending() and copies nothing from it.
 */
#include "game/chat/WorldUIAnchor.h"

namespace sod {

WorldUIAnchor::WorldUIAnchor(const Entity&) {
    Pending();
}

} // namespace sod
