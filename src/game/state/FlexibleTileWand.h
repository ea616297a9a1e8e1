#pragma once

namespace sod {

class Item;
class Player;

/// A wand that turns materials into one of several decorations.
class FlexibleTileWand {
public:
    struct PlacementOption {
        int TileIdToPlace = 0;
        int TileStyleToPlace = 0;
    };

    /// What one material can become; it may be nothing.
    struct OptionBucket {
        int ItemTypeToConsume = 0;
        List<PlacementOption> Options;
    };

    static FlexibleTileWand& RubblePlacementSmall();
    static FlexibleTileWand& RubblePlacementMedium();
    static FlexibleTileWand& RubblePlacementLarge();

    /// Makes the material known, and adds the shape unless `tileIdToPlace` is below 1.
    void AddVariation(int itemType, int tileIdToPlace, int tileStyleToPlace);
    void AddVariations(int itemType, int tileIdToPlace, int firstStyle, int lastStyle);
    /// Null for an item that is no material. Buckets live as long as the wand.
    const OptionBucket* FindBucket(int itemType) const;
    /// The shape that is chosen in the rubble popup, and the stack that pays for it.
    static bool TryGetPlacementOption(Player& player, PlacementOption& option, Item*& itemToConsume);

private:
    std::map<int, OptionBucket> _options;
};

} // namespace sod
