/*
 * The constructor calls Pending() and keeps no reference to the entity passed in.
 */
#include "interface/overlays/WorldUIAnchor.h"

namespace sod {

WorldUIAnchor::WorldUIAnchor(const Entity&) {
    Pending();
}

} // namespace sod
