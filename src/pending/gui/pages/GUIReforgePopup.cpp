/*
 * Handles closing the reforge popup by calling Pending().
 */
#include "gui/pages/GUIReforgePopup.h"

namespace sod {

void GUIReforgePopup::ClosePopup() {
    Pending();
}

} // namespace sod
