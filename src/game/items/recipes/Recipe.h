#pragma once

#include "game/entities/Item.h"

namespace sod {

class Player;

/// One way to craft an item.
class Recipe {
public:
    static constexpr int maxRequirements = 15;
    static constexpr int maxRecipes = 3000;

    /// Fifteen slots of which only the used ones are stored: the others all read as `defaultRecipeItem`.
    class Ingredients {
    public:
        const Item& operator[](int slot) const {
            return CheckIndex(slot, maxRequirements) < _used.Count() ? _used[slot] : defaultRecipeItem;
        }
        static constexpr int Length() { return maxRequirements; }
        void Set(int slot, int type, int stack);
        /// Forgets the first empty slot and all behind it.
        void Trim();

        // Iteration visits the used slots only.
        Item* begin() { return _used.begin(); }
        Item* end() { return _used.end(); }
        const Item* begin() const { return _used.begin(); }
        const Item* end() const { return _used.end(); }

    private:
        List<Item> _used;
    };

    struct RequiredItemEntry {
        /// An item type, or the fake item id of an accepted group that holds it. 0 ends the list.
        int itemIdOrRecipeGroup = 0;
        int stack = 0;
    };

    static inline int numRecipes = 0;
    /// The recipe being declared, until `AddRecipe` commits it.
    static Recipe currentRecipe;
    static inline const Item defaultRecipeItem;

    Item createItem;
    Ingredients requiredItem;
    // Both end at the first -1.
    Array<int, maxRequirements> requiredTile = Array<int, maxRequirements>::Filled(-1);
    Array<int, maxRequirements> acceptedGroups = Array<int, maxRequirements>::Filled(-1);
    Array<RequiredItemEntry, maxRequirements> requiredItemQuickLookup{};
    /// Unless empty, what shimmer gives back in place of the ingredients.
    List<Item> customShimmerResults;

    bool needHoney = false;
    bool needWater = false;
    bool needLava = false;
    bool anyWood = false;
    bool anyIronBar = false;
    bool anyPressurePlate = false;
    bool anySand = false;
    bool anyFragment = false;
    /// An alchemy table may save ingredients.
    bool alchemy = false;
    bool needSnowBiome = false;
    bool needGraveyardBiome = false;
    bool needEverythingSeed = false;
    bool notDecraftable = false;
    // The variant that shimmer undoes in a world of that evil.
    bool crimson = false;
    bool corruption = false;

    // Building the table.
    /// Builds the groups and the whole of `Main::recipe` from nothing. The item values must be ready.
    static void SetupRecipes();
    static void SetupRecipeGroups();
    static void AddRecipe();
    /// Takes pairs of type and count, or a single type.
    void SetIngredients(const List<int>& ingredients);
    void SetCraftingStation(std::initializer_list<int> tileIDs);
    Item& AddCustomShimmerResult(int itemType, int itemStack);
    /// Both do nothing when every slot is taken; an unknown name is ignored too.
    void RequireGroup(const std::string& name);
    void RequireGroup(int id);
    /// Refreshes the items of every recipe for the world just entered.
    static void UpdateItemVariants();

    // Ingredients.
    static int GetRequiredTileStyle(int tileID);
    /// An ingredient that a group covers is found only under the group's fake item id.
    bool ContainsIngredient(int itemType) const;
    bool AcceptsGroup(int groupId) const;
    bool AcceptedByItemGroups(int invType, int reqType) const;
    /// Gives the name of the first accepted group that holds the type.
    bool ProcessGroupsForText(int type, std::string& theText) const;
    bool useWood(int invType, int reqType) const;
    bool useSand(int invType, int reqType) const;
    bool useFragment(int invType, int reqType) const;
    bool useIronBar(int invType, int reqType) const;
    bool usePressurePlate(int invType, int reqType) const;
    /// Whether one of those five rules or an accepted group lets the one type stand in for the other.
    bool AcceptsSubstitute(int invType, int reqType) const;
    bool Accepts(const Item& offered, const Item& required) const;

    // What the local player can craft: `Main::availableRecipe()`.
    /// Rebuilds the list now, or with `canDelayCheck` at the next `GetThroughDelayedFindRecipes`.
    static void FindRecipes(bool canDelayCheck = false);
    /// Does so also when there is more or less to craft with than the list was made for.
    static void GetThroughDelayedFindRecipes();
    static void ClearAvailableRecipes();
    /// Appends every recipe that uses the item in the guide's slot.
    static void CollectGuideRecipes();
    /// Counts the inventory, the open container and the void bag for the two tests below.
    static void CollectItemsToCraftWithFrom(const Player& player);
    static bool CollectedEnoughItemsToCraftRecipeNew(const Recipe& tempRec);
    /// The same question, answered by the substitution rules in place of the quick lookups.
    static bool CollectedEnoughItemsToCraftRecipeOld(const Recipe& tempRec);
    static bool PlayerMeetsTileRequirements(const Player& player, const Recipe& tempRec);
    static bool PlayerMeetsEnvironmentConditions(const Player& player, const Recipe& tempRec);

    /// Takes one craft's ingredients from the local player. The caller hands out the product.
    void Create() const;
};

namespace Main {

/// `Recipe::maxRecipes` slots once the table is built, of which the first `Recipe::numRecipes` are in use.
inline List<Recipe> recipe;

} // namespace Main

} // namespace sod
