#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

struct TransactionButton_Layout;

/// Walks along a fixed row or column of buttons, and never hands the focus on.
class GUIContollerTransactionButtonList final : public GUIControllerItem {
public:
    /// Called with true before a button is measured and with false after, for menus that move theirs while drawing.
    using SetupRegions = std::function<void(bool setup)>;

    GUIContollerTransactionButtonList(bool vertical, bool wrapAround, List<TransactionButton_Layout*> items,
                                      SetupRegions regionSetup = {})
        : _vertical(vertical), _wrapAround(wrapAround), _items(std::move(items)), _regionSetup(std::move(regionSetup)) {
    }

    void Activate() override { _selectedItem = 0; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override;
    void SelectOption(int option) { _selectedItem = option; }

private:
    bool _vertical;
    bool _wrapAround;
    int _selectedItem = 0;
    List<TransactionButton_Layout*> _items;
    SetupRegions _regionSetup;
};

} // namespace sod
