// Navigate the icons of the left and the right page, when pages do not stand in groups.
#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIControllerPageSelector : public GUIControllerItem {
public:
    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    int GetSelectedItem() const { return selectedIndex; }

    /// In the side's list of pages.
    int selectedIndex = 0;

protected:
    explicit GUIControllerPageSelector(bool left) : _left(left) {}

private:
    bool _left;
};

class GUIControllerLeftPageSelector final : public GUIControllerPageSelector {
public:
    GUIControllerLeftPageSelector() : GUIControllerPageSelector(true) {}
};

class GUIControllerRightPageSelector final : public GUIControllerPageSelector {
public:
    GUIControllerRightPageSelector() : GUIControllerPageSelector(false) {}
};

} // namespace sod
