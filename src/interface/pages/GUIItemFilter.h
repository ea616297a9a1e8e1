#pragma once

#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/PageCategory.h"
#include "interface/navigation/pages/GUIControllerItemFilter.h"

namespace sod {

/// Narrows the crafting or the duplication page to a category and a search term.
class GUIItemFilter {
public:
    enum class CategoryFilter {
        All,
        Weapon,
        Armor,
        Vanity,
        BuildingBlock,
        Furniture,
        Accessories,
        Equipment,
        Consumables,
        Tools,
        Materials,
        GameplayItems,
        Count
    };

    explicit GUIItemFilter(PageCategory page) : _cat(page), _controller(page) {}

    /// The current user's filter of one of the two pages.
    static GUIItemFilter& Of(PageCategory page);
    /// Journey mode's two pages take turns in one place, and a button switches between them.
    static bool PagesShareAPlace();

    /// A search builds the item's tooltip, so keep the answer.
    bool Matches(int itemId) const;
    void Reset(bool expandedOnTouch);
    void SetSearchTerm(const std::string& term) { SearchTerm = term; }
    void SetFilterCategory(CategoryFilter category) { ActiveCategory = category; }
    void CopyChoice(const GUIItemFilter& other);
    void CloseExpandedFilter();
    void Close();
    void DrawFilter();
    bool IsOver(Vector2 position) const;
    GUIControllerItem* Navigator() { return &_controller; }

    CategoryFilter ActiveCategory = CategoryFilter::All;
    std::string SearchTerm;
    /// The panel of categories is open.
    bool Expanded = false;
    bool editingSearch = false;
    std::string editSearch;
    std::string editDisplaySearch;

private:
    bool PageHasFocus() const;
    bool DrawPanelButton();
    void DrawOpenPanel();
    void DrawClosedPanel();
    void DrawJourneySwitch();
    void SwitchPageTo(PageCategory target);
    void DrawSearch();
    void EditSearch(Rectangle region);

    PageCategory _cat;
    std::string editSearchStart;
    float BeginSearchScale = 0;
    float collapseScale = 0;
    Array<float, static_cast<int>(CategoryFilter::Count)> _categoryScales{};
    GUIControllerItemFilter _controller;
    GUIInputRegionManager::Interceptor pickingInterceptor;
};

} // namespace sod
