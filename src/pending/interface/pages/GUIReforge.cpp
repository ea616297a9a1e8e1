/*
 * Each method calls Pending(); the page reports itself as not collapsed.
 */
#include "interface/pages/GUIReforge.h"

namespace sod {

bool GUIReforge::Collapsed() const {
    Pending();
    return {};
}

// The cost is 0, because empty braces value-initialise the int64_t.
int64_t GUIReforge::ReforgeCost() const {
    Pending();
    return {};
}

void GUIReforge::DrawReforge() {
    Pending();
}

void GUIReforge::LoadPageRegion() {
    Pending();
}

void GUIReforge::Draw() {
    Pending();
}

} // namespace sod
