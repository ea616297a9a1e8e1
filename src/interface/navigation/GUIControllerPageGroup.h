#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIPageIconGrouping;

/// Navigates a page group's column of icons: its pages from the top, its setting buttons from the bottom.
class GUIControllerPageGroup final : public GUIControllerItem {
public:
    explicit GUIControllerPageGroup(GUIPageIconGrouping* grouping) : Grouping(grouping) {}
    /// Gives up the focus: the interface editor deletes groups.
    ~GUIControllerPageGroup() override;

    void Activate() override {}
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override;

    /// Moves off the empty rows in the middle.
    void ClampMenuItem(bool preferUp);

    GUIPageIconGrouping* Grouping;
    int MenuRow = 0;

private:
    int LastRow() const;
};

} // namespace sod
