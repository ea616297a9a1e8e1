/*
 * Answers page grouping queries with default values: categories are value-initialised, regions are
 * default rectangles, and controller lookups return null. Selecting, sorting, loading anchors and
 * drawing only call Pending(), so none of them alters a later answer.
 */
#include "gui/pages/GUIPageIconGrouping.h"

namespace sod {

PageCategory GUIPageIconGrouping::GetCategoryFromActiveController() {
    Pending();
    return {};
}

// The argument is not kept, so LastSelectedCategory() returns the same default category whatever
// was selected here.
void GUIPageIconGrouping::SetSelectedCategory(PageCategory) {
    Pending();
}

PageCategory GUIPageIconGrouping::LastSelectedCategory() const {
    Pending();
    return {};
}

void GUIPageIconGrouping::SortOptionsAndRefresh() {
    Pending();
}

void GUIPageIconGrouping::LoadPageAnchor() {
    Pending();
}

void GUIPageIconGrouping::LoadSettingAnchor(SettingCategory) {
    Pending();
}

Rectangle GUIPageIconGrouping::GetRegion() {
    Pending();
    return {};
}

Rectangle GUIPageIconGrouping::GetUIScaleRegion() {
    Pending();
    return {};
}

void GUIPageIconGrouping::Draw() {
    Pending();
}

void GUIPageIconGrouping::DrawClosed() {
    Pending();
}

void GUIPageIconGrouping::DrawOptions() {
    Pending();
}

void GUIPageIconGrouping::DrawEdit() {
    Pending();
}

void GUIPageIconGrouping::DrawEditOptions() {
    Pending();
}

void GUIPageIconGrouping::ActivateController(bool) {
    Pending();
}

// Null is the result for any pair of indices, as it is for the directional methods below. Callers
// need a null check before moving focus to the returned item.
GUIControllerItem* GUIPageIconGrouping::GetControllerNavigateController(int, int) {
    Pending();
    return {};
}

GUIControllerItem* GUIPageIconGrouping::NavigateFromMenuIntoPage(int) {
    Pending();
    return {};
}

GUIControllerItem* GUIPageIconGrouping::NavigateUp(int) {
    Pending();
    return {};
}

GUIControllerItem* GUIPageIconGrouping::NavigateDown(int) {
    Pending();
    return {};
}

GUIControllerItem* GUIPageIconGrouping::NavigateLeft(int) {
    Pending();
    return {};
}

GUIControllerItem* GUIPageIconGrouping::NavigateRight(int) {
    Pending();
    return {};
}

} // namespace sod
