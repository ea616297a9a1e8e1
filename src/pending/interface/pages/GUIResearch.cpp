/*
 * Each method calls Pending() and leaves the page's fields alone; IsOver answers false for every
 * position.
 */
#include "interface/pages/GUIResearch.h"

namespace sod {

void GUIResearch::Close() {
    Pending();
}

void GUIResearch::LoadContent() {
    Pending();
}

bool GUIResearch::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIResearch::DrawInventoryResearchBinding() {
    Pending();
}

void GUIResearch::Draw() {
    Pending();
}

// The answer is ResearchState::Invalid for every item, without looking at it.
GUIResearch::ResearchState GUIResearch::CanBeResearched(const Item&) {
    Pending();
    return ResearchState::Invalid;
}

} // namespace sod
