#pragma once

#include "interface/core/PageCategory.h"
#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIPageIconGrouping;

/// The base of the navigators of pages.
class GUIPageContentController : public GUIControllerItem {
public:
    explicit GUIPageContentController(sod::PageCategory category) : PageCategory(category) {}
    explicit GUIPageContentController(sod::SettingCategory category) : SettingCategory(category) {}

    int GetNavigationOutDirs() override { return 0; }
    void Activate() override {}
    GUIControllerItem* Navigate(Vector2) override { return this; }
    Rectangle GetSelectedItemRegion() override { return {}; }
    /// The focus arrives from a neighbour, at that column and row.
    virtual void NavigateInto(int /*column*/, int /*row*/) {}

    /// The group of the active profile that shows the page, or null.
    GUIPageIconGrouping* ParentGrouping() const;
    /// Anchors the layouts to that group.
    void LoadPageAnchor() const;
    /// Whether `item` navigates that group's icons.
    bool IsPageContoller(const GUIControllerItem* item) const;

    sod::PageCategory PageCategory = sod::PageCategory::None;
    sod::SettingCategory SettingCategory = sod::SettingCategory::None;
    int ResearchButton = 0;
};

} // namespace sod
