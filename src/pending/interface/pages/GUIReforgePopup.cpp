/*
 * Closing and drawing each call Pending() and set no popup field.
 */
#include "interface/pages/GUIReforgePopup.h"

namespace sod {

void GUIReforgePopup::ClosePopup() {
    Pending();
}

void GUIReforgePopup::Draw() {
    Pending();
}

} // namespace sod
