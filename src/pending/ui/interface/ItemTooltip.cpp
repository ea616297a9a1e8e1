/*
 * Invalidates tooltips on request, without arguments and without reporting what changed.
 */
#include "ui/interface/ItemTooltip.h"

namespace sod {

void ItemTooltip::InvalidateTooltips() {
    Pending();
}

} // namespace sod
