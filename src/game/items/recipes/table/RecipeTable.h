// The notation of the recipe table. A recipe is known by its place in the table, so the order of rows matters.
#pragma once

#include "content/ids/ItemID.h"

namespace sod::RecipeTable {

/// `Gel` for one, `{Wood, 10}` for several.
struct Amount {
    constexpr Amount(int itemType = ItemID::None, int count = 1) : type(itemType), stack(count) {}

    int type;
    int stack;
};

struct Stations {
    constexpr Stations(int firstTile = -1, int secondTile = -1) : first(firstTile), second(secondTile) {}

    int first;
    int second;
};

inline constexpr Stations kByHand;

/// One bit for each of the flags of `Recipe`.
enum Flags : unsigned {
    kPlain = 0,
    kNeedHoney = 1 << 0,
    kNeedWater = 1 << 1,
    kNeedLava = 1 << 2,
    kAnyWood = 1 << 3,
    kAnyIronBar = 1 << 4,
    kAnyPressurePlate = 1 << 5,
    kAnySand = 1 << 6,
    kAnyFragment = 1 << 7,
    kAlchemy = 1 << 8,
    kNeedSnowBiome = 1 << 9,
    kNeedGraveyardBiome = 1 << 10,
    kNeedEverythingSeed = 1 << 11,
    kNotDecraftable = 1 << 12,
    kCrimson = 1 << 13,
    kCorruption = 1 << 14,
};

struct Row {
    Amount result;
    Amount ingredients[15];
    Stations stations = kByHand;
    unsigned flags = kPlain;
    /// Members of `RecipeGroupID`, which get their values at start-up.
    const int* groups[2] = {};
    /// What shimmer gives back in place of the ingredients.
    Amount shimmerResults[2] = {};
};

/// Appends rows to `Main::recipe`.
void Declare(std::span<const Row> rows);
/// Declares every row of the topics below, in this order.
void DeclareAll();

void AddLightAndFood();
void AddPotionsAndAmmunition();
void AddPlatformsAndOrnaments();
void AddBricksAndWalls();
void AddWoodenFurniture();
void AddCavernFurniture();
void AddLunarFurniture();
void AddSeasideFurniture();
void AddCarpentry();
void AddWorkshopFurniture();
void AddGrimFurniture();
void AddClothAndStatues();
void AddEarlyGear();
void AddHardmodeGear();
void AddCagesAndDyes();
void AddTinkering();

} // namespace sod::RecipeTable
