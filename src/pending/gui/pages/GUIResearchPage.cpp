/*
 * Reports the research page as not collapsed on every call.
 */
#include "gui/pages/GUIResearchPage.h"

namespace sod {

bool GUIResearchPage::Collapsed() const {
    Pending();
    return {};
}

} // namespace sod
