/*
 * Answers every page state query with false, so callers see no touch UI, no selected page and no
 * popup. Opening or closing pages does not change those answers, because neither stores its
 * arguments.
 */
#include "gui/pages/GUIPageIcons.h"

namespace sod {

bool GUIPageIcons::UsingTouchUI() const {
    Pending();
    return {};
}

bool GUIPageIcons::DisplayTouchOptions() const {
    Pending();
    return {};
}

bool GUIPageIcons::AnyPageSelected() const {
    Pending();
    return {};
}

bool GUIPageIcons::PagePopupDisplayed() const {
    Pending();
    return {};
}

bool GUIPageIcons::DrawRightPageHUD() const {
    Pending();
    return {};
}

void GUIPageIcons::LoadContent(ContentManager&) {
    Pending();
}

void GUIPageIcons::Close(bool) {
    Pending();
}

Rectangle GUIPageIcons::GetFirstLeftGroupingRegion() {
    Pending();
    return {};
}

void GUIPageIcons::OpenUI(Category, Category) {
    Pending();
}

bool GUIPageIcons::IsPageSelected(PageCategory) const {
    Pending();
    return {};
}

bool GUIPageIcons::LastActiveLeft() const {
    Pending();
    return {};
}

void GUIPageIcons::Draw() {
    Pending();
}

// Null is returned for any category, so check the texture before drawing with it.
Texture2D* GUIPageIcons::GetCategoryTexture(PageCategory, bool) {
    Pending();
    return {};
}

// Reports no outside click even when the rectangle is empty.
bool GUIPageIcons::ClickedOutOfRegion(Rectangle, bool) {
    Pending();
    return {};
}

} // namespace sod
