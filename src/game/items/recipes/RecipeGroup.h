#pragma once

namespace sod {

/// Item types that can stand in for one another as an ingredient.
class RecipeGroup {
public:
    static constexpr int kFirstFakeItemId = 1000000;

    /// The first item is the iconic one.
    RecipeGroup(std::function<std::string()> getName, std::span<const int> validItems);

    /// The name in the active language.
    std::function<std::string()> GetText;
    List<int> ValidItems;
    int IconicItemId = 0;
    int RegisteredId = 0;

    /// By id.
    static List<RecipeGroup> recipeGroups;
    static inline std::map<std::string, int> recipeGroupIDs;
    static inline int nextRecipeGroupIndex = 0;

    /// Returns the group's id. Throws if the name is taken.
    static int RegisterGroup(const std::string& name, RecipeGroup rec);
    static void ClearRegistry();

    int CountUsableItems(const std::unordered_map<int, int>& itemStacksAvailable) const;
    /// Stands for any member wherever item types are counted.
    int GetGroupFakeItemId() const { return RegisteredId + kFirstFakeItemId; }
};

} // namespace sod
