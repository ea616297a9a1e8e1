/*
 * Collapsed returns false after Pending(), so the page reports itself as expanded; loading and
 * drawing make the same call and return nothing.
 */
#include "interface/pages/GUIResearchPage.h"

namespace sod {

bool GUIResearchPage::Collapsed() const {
    Pending();
    return {};
}

void GUIResearchPage::DrawResearch() {
    Pending();
}

void GUIResearchPage::LoadPageRegion() {
    Pending();
}

void GUIResearchPage::Draw() {
    Pending();
}

} // namespace sod
