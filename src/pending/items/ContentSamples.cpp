/*
 * Resetting the tooltips is one Pending() call; no tooltip is touched here.
 */
#include "items/ContentSamples.h"

namespace sod {

void ContentSamples::ResetItemTooltips() {
    Pending();
}

} // namespace sod
