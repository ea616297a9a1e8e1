/*
 * Accepts a search term and a category without storing them; Navigator returns null, so callers
 * must check it.
 */
#include "gui/pages/GUIItemFilter.h"

namespace sod {

void GUIItemFilter::CloseExpandedFilter() {
    Pending();
}

void GUIItemFilter::SetSearchTerm(const std::string&) {
    Pending();
}

void GUIItemFilter::SetFilterCategory(CategoryFilter) {
    Pending();
}

GUIControllerItem* GUIItemFilter::Navigator() const {
    Pending();
    return {};
}

} // namespace sod
