/*
 * Sets up a radial with 10 bindings if it is circular and 4 otherwise, each starting at -1.
 */
#include "player/PlayerRecords.h"

namespace sod {

// Members are initialised in the order of their declaration, so RadialCount must be declared
// before Bindings.
SelectionRadial::SelectionRadial(SelectionMode mode)
    : Mode(mode), RadialCount(mode == SelectionMode::RadialCircular ? 10 : 4), Bindings(RadialCount, -1) {}

} // namespace sod
