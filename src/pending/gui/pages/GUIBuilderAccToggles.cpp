/*
 * Returns a default Rectangle as its region; Close calls Pending().
 */
#include "gui/pages/GUIBuilderAccToggles.h"

namespace sod {

void GUIBuilderAccToggles::Close() {
    Pending();
}

Rectangle GUIBuilderAccToggles::GetRegion() {
    Pending();
    return {};
}

} // namespace sod
