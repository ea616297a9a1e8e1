#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIBestiary;

/// Moves over the creatures, or over the list that is open on top of them. The filters and the orders grow upward from
/// their buttons.
class GUIControllerBestiary final : public GUIControllerItem {
public:
    explicit GUIControllerBestiary(GUIBestiary& page) : _page(page) {}

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    /// Scrolls the focus into view.
    void UpdateScroll();

    // The page calls these in every frame in which the list is open, and once it is closed.
    void ActivateFilters();
    void DeactivateFilters();
    void ActivateOrders(int orderCount, int selectedOrder);
    void DeactivateOrders() { ordersActive = false; }
    void ActivateDrops(int dropCount);
    void DeactivateDrops() { dropsActive = false; }

    void SelectEntry(int index);
    void SelectNPCEntry(int index);
    void SelectFilterEntry(int index);
    void SelectDropEntry(int index) { SelectedIndex = index; }
    int GetSelectedIndex() const;

private:
    void NavigateFilters(Vector2 step);
    void NavigateEntries(Vector2 step);
    void ClampGrid();
    Rectangle FilterRegion() const;

    GUIBestiary& _page;
    int SelectedRow = 0;
    int SelectedColumn = 0;
    /// In the list of orders or of drops.
    int SelectedIndex = 0;
    int filterSelectedColumn = 0;
    int filterSelectedRow = 0;
    bool onFilterSearchItem = false;
    bool filtersActive = false;
    bool ordersActive = false;
    bool dropsActive = false;
    int maxItemIndex = 0;
};

} // namespace sod
