/*
 * Each method calls Pending() and changes no filter or page field in its own body. The queries
 * return false, so the page counts as expanded but without focus.
 */
#include "interface/pages/GUIItemDuplication.h"

namespace sod {

bool GUIItemDuplication::Collapsed() const {
    Pending();
    return {};
}

void GUIItemDuplication::ResetFilters() {
    Pending();
}

bool GUIItemDuplication::HasFocus() const {
    Pending();
    return false;
}

void GUIItemDuplication::DrawCraftButton() {
    Pending();
}

void GUIItemDuplication::LoadPageRegion() {
    Pending();
}

void GUIItemDuplication::Draw() {
    Pending();
}

} // namespace sod
