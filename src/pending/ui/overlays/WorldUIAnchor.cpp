/*
 * Builds an anchor from an entity without reading or keeping that entity here.
 */
#include "ui/overlays/WorldUIAnchor.h"

namespace sod {

WorldUIAnchor::WorldUIAnchor(const Entity&) {
    Pending();
}

} // namespace sod
