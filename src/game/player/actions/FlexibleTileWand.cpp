/*
 * Keeps three tables of the rubble styles that materials can make, one per size of wand, and finds
 * the item to pay for the piece the player has picked. A table starts with empty buckets for its
 * materials; AddSheet then numbers the styles of one tile after another, and AddVariation files
 * them under their material. Each table is built on its first request, and callers share that one
 * mutable copy. TryGetPlacementOption reads none of them: shape and material come from
 * GUI::ChosenRubble.
 */
#include "game/state/FlexibleTileWand.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/player/actions/Supplies.h"
#include "game/state/requests/PlayerRequests.h"

namespace sod {
namespace {

/// A material makes the next `styles` styles of a tile's sheet.
struct Run {
    int material;
    int styles;
};

/// Every wand knows every material, even those it makes nothing of.
FlexibleTileWand EnsureAllMaterialOptions() {
    FlexibleTileWand wand;
    for (const int material : {ItemID::Bone,
                               ItemID::StoneBlock,
                               ItemID::CopperCoin,
                               ItemID::SilverCoin,
                               ItemID::GoldCoin,
                               ItemID::Wood,
                               ItemID::SnowBlock,
                               ItemID::GlowingMushroom,
                               ItemID::JungleGrassSeeds,
                               ItemID::Hellstone,
                               ItemID::Cobweb,
                               ItemID::EnchantedSword,
                               ItemID::LihzahrdBrick,
                               ItemID::Sandstone,
                               ItemID::Granite,
                               ItemID::Marble,
                               ItemID::GrassSeeds,
                               ItemID::JungleSpores,
                               ItemID::Amethyst,
                               ItemID::Topaz,
                               ItemID::Sapphire,
                               ItemID::Emerald,
                               ItemID::Ruby,
                               ItemID::Diamond,
                               ItemID::SandBlock,
                               ItemID::DirtBlock,
                               ItemID::IceBlock}) {
        // The tile ID of -1 adds no option, but the call still creates the bucket, so FindBucket
        // returns an empty bucket instead of null for a material this wand makes nothing of.
        wand.AddVariation(material, -1, 0);
    }
    return wand;
}

// Styles are numbered by position: a run starts where the one before it ended, and each call
// starts again at 0. In the small sheet StoneBlock takes 0 to 5, DirtBlock 6 to 11 and Bone 12 to
// 27. Changing a count or the order shifts the styles of the runs that follow.
void AddSheet(FlexibleTileWand& wand, int tile, std::initializer_list<Run> runs) {
    int style = 0;
    for (const Run& run : runs) {
        wand.AddVariations(run.material, tile, style, style + run.styles - 1);
        style += run.styles;
    }
}

FlexibleTileWand CreateRubblePlacerSmall() {
    FlexibleTileWand wand = EnsureAllMaterialOptions();
    AddSheet(wand, TileID::SmallPiles1x1Echo,
             {{ItemID::StoneBlock, 6},
              {ItemID::DirtBlock, 6},
              {ItemID::Bone, 16},
              {ItemID::Wood, 8},
              {ItemID::SnowBlock, 6},
              {ItemID::IceBlock, 6},
              {ItemID::Cobweb, 6},
              {ItemID::Sandstone, 6},
              {ItemID::Granite, 6},
              {ItemID::Marble, 6},
              {ItemID::GrassSeeds, 1},
              {ItemID::SandBlock, 4}});
    return wand;
}

FlexibleTileWand CreateRubblePlacerMedium() {
    FlexibleTileWand wand = EnsureAllMaterialOptions();
    AddSheet(wand, TileID::PlantDetritus2x2Echo,
             {{ItemID::JungleGrassSeeds, 3}, {ItemID::GrassSeeds, 3}, {ItemID::JungleSpores, 6}});
    // StoneBlock comes twice because its styles are not adjacent: 0 to 5, then 38 to 40 after
    // Cobweb. Merging the runs would shift those in between. Both end up in one bucket.
    AddSheet(wand, TileID::SmallPiles2x1Echo,
             {{ItemID::StoneBlock, 6}, {ItemID::Bone, 10},    {ItemID::CopperCoin, 1}, {ItemID::SilverCoin, 1},
              {ItemID::GoldCoin, 1},   {ItemID::Amethyst, 1}, {ItemID::Topaz, 1},      {ItemID::Sapphire, 1},
              {ItemID::Emerald, 1},    {ItemID::Ruby, 1},     {ItemID::Diamond, 1},    {ItemID::SnowBlock, 6},
              {ItemID::Wood, 3},       {ItemID::Cobweb, 4},   {ItemID::StoneBlock, 3}, {ItemID::Sandstone, 6},
              {ItemID::Granite, 6},    {ItemID::Marble, 6},   {ItemID::GrassSeeds, 3}, {ItemID::SandBlock, 3}});
    return wand;
}

FlexibleTileWand CreateRubblePlacerLarge() {
    FlexibleTileWand wand = EnsureAllMaterialOptions();
    AddSheet(wand, TileID::LargePilesEcho,
             {{ItemID::Bone, 7},
              {ItemID::StoneBlock, 9},
              {ItemID::CopperCoin, 2},
              {ItemID::SilverCoin, 2},
              {ItemID::GoldCoin, 2},
              {ItemID::Wood, 4},
              {ItemID::SnowBlock, 6},
              {ItemID::GlowingMushroom, 3}});
    // Numbering restarts for this tile while the buckets go on filling: Bone has styles 0 to 6 of
    // LargePilesEcho and now gets 52 to 54 of this one.
    AddSheet(wand, TileID::LargePiles2Echo,
             {{ItemID::JungleGrassSeeds, 6},
              {ItemID::Hellstone, 3},
              {ItemID::Cobweb, 5},
              {ItemID::StoneBlock, 3},
              {ItemID::EnchantedSword, 1},
              {ItemID::LihzahrdBrick, 3},
              {ItemID::Wood, 8},
              {ItemID::Sandstone, 6},
              {ItemID::Granite, 6},
              {ItemID::Marble, 6},
              {ItemID::GrassSeeds, 5},
              {ItemID::Bone, 3}});
    AddSheet(wand, TileID::PlantDetritus3x2Echo,
             {{ItemID::JungleGrassSeeds, 3}, {ItemID::GrassSeeds, 3}, {ItemID::JungleSpores, 3}});
    return wand;
}

} // namespace

FlexibleTileWand& FlexibleTileWand::RubblePlacementSmall() {
    static FlexibleTileWand wand = CreateRubblePlacerSmall();
    return wand;
}

FlexibleTileWand& FlexibleTileWand::RubblePlacementMedium() {
    static FlexibleTileWand wand = CreateRubblePlacerMedium();
    return wand;
}

FlexibleTileWand& FlexibleTileWand::RubblePlacementLarge() {
    static FlexibleTileWand wand = CreateRubblePlacerLarge();
    return wand;
}

void FlexibleTileWand::AddVariation(int itemType, int tileIdToPlace, int tileStyleToPlace) {
    OptionBucket& bucket = _options[itemType];
    bucket.ItemTypeToConsume = itemType;
    // An ID of 0 counts as no tile, just as -1 does.
    if (tileIdToPlace > 0) {
        bucket.Options.Add({tileIdToPlace, tileStyleToPlace});
    }
}

void FlexibleTileWand::AddVariations(int itemType, int tileIdToPlace, int firstStyle, int lastStyle) {
    for (int style = firstStyle; style <= lastStyle; ++style) {
        AddVariation(itemType, tileIdToPlace, style);
    }
}

// Null means that the material was never added; a bucket without options means that it is known
// but makes nothing.
const FlexibleTileWand::OptionBucket* FlexibleTileWand::FindBucket(int itemType) const {
    const auto found = _options.find(itemType);
    return found != _options.end() ? &found->second : nullptr;
}

bool FlexibleTileWand::TryGetPlacementOption(Player& player, PlacementOption& option, Item*& itemToConsume) {
    option = {};
    itemToConsume = nullptr;
    const std::optional<GUI::RubbleChoice> chosen = GUI::ChosenRubble();
    if (!chosen) {
        return false;
    }

    // Set before the search, so the shape is filled in even when the result is false for want of
    // material.
    option = chosen->shape;
    for (int slot = 0; slot < kCursorSlot && itemToConsume == nullptr; ++slot) {
        Item& item = player.inventory[slot];
        // Coins in the coin slots do not count as material, but coins in other slots do. The first
        // matching slot wins, and the cursor slot is not searched.
        const bool inPurse = slot >= kFirstCoinSlot && slot < kFirstAmmoSlot;
        if (!inPurse && !item.IsAir() && item.type == chosen->material) {
            itemToConsume = &item;
        }
    }
    return itemToConsume != nullptr;
}

} // namespace sod
