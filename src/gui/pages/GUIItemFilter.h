/*
 * Declares an item filter that combines a category with a search term and keeps separate strings
 * for editing; crafting and duplication each own one.
 */
#pragma once

namespace sod {

class GUIControllerItem;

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
        // Must stay last: its value, 12, is the number of categories before it.
        Count
    };

    void CloseExpandedFilter();
    void SetSearchTerm(const std::string& term);
    void SetFilterCategory(CategoryFilter category);
    GUIControllerItem* Navigator() const;

    CategoryFilter ActiveCategory = CategoryFilter::All;
    std::string SearchTerm;
    std::string editSearch;
    std::string editDisplaySearch;
};

} // namespace sod
