/*
 * Describes the bestiary screen as plain data, from the button that opens it to the page of a
 * single creature. The first part covers the frame, the main grid and its buttons, followed by the
 * panels for loot, filters, search and sorting. The fields beginning with `Entry` describe the
 * page of the chosen creature. Nothing here computes or draws; the values are defaults until
 * others are supplied.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Passes itself to its base as the template argument, so each layout type gets a base class of its
// own.
struct Bestiary_Layout : SingleLayoutDefinition<Bestiary_Layout> {
    TransactionButton_Layout BestiaryButton;
    Panel_Layout Backing;
    StringButton_Layout Title;
    TransactionButton_Layout Back;
    Panel_Layout LeftRightSeperator;
    Panel_Layout MenuSeperator;
    Panel_Layout CoinsSeperator;
    DraggableItemGrid_Layout BestiaryGrid;
    // Starts at 0, which would shrink anything drawn with it to nothing, so a value has to be
    // supplied. `EntryStarScale` is the same, while `ItemLockedScale` starts at 1.
    float BestiaryScale = 0;
    // Sorting, filters and loot each have a second button for the controller, so a change to one
    // of a pair does not reach the other.
    TransactionButton_Layout Order;
    TransactionButton_Layout OrderController;
    TransactionButton_Layout Filters;
    TransactionButton_Layout FiltersController;
    TransactionButton_Layout Close;
    TransactionButton_Layout Loot;
    TransactionButton_Layout LootController;
    Panel_Layout LootBacking;
    DraggableItemGrid_Layout LootGrid;
    // One description serves as the pattern for an entry, while the grid before it is a separate
    // field. Filters and sorting are split in the same way.
    TransactionButton_Layout LootEntry;
    String_Layout LootEntryCount;
    String_Layout UnlockProgress;
    Panel_Layout UnlockBarBacking;
    Panel_Layout UnlockBarProgress;
    Panel_Layout ItemBacking;
    Panel_Layout ItemSelectedBacking;
    Panel_Layout ItemImage;
    String_Layout ItemId;
    float ItemLockedScale = 1;
    Panel_Layout FiltersBacking;
    ItemGrid_Layout FiltersGrid;
    TransactionButton_Layout FilterEntry;
    Panel_Layout SearchSeperator;
    TransactionButton_Layout BeginSearch;
    float SearchTextWrapSize = 250;
    String_Layout SearchText;
    // Both colours start white, so valid and invalid searches look alike until at least one is
    // set.
    Color SearchValidTextColor = Color::White;
    Color SearchInvalidTextColor = Color::White;
    Panel_Layout OrdersBacking;
    ItemGrid_Layout OrdersGrid;
    TransactionButton_Layout OrderEntry;
    // Starts empty, unlike the single fields around it, so its length has to be checked before an
    // icon is picked by index.
    List<Texture_Layout> OrderIcons;
    Panel_Layout EntryNameBacking;
    String_Layout EntryName;
    Panel_Layout EntryImage;
    Panel_Layout EntryImageOverlay;
    Panel_Layout EntryScrollDivider;
    ItemGrid_Layout EntryStars;
    float EntryStarScale = 0;
    ItemGrid_Layout EntrySpawns;
    Panel_Layout EntrySpawnBacking;
    Panel_Layout EntrySpawnIcon;
    String_Layout EntrySpawnType;
    TransactionButton_Layout EntryHealth;
    TransactionButton_Layout EntryAttack;
    TransactionButton_Layout EntryDefence;
    TransactionButton_Layout EntryKnockback;
    TransactionButton_Layout EntryKills;
    // The backing is shared, and each kind of coin has its own field, from platinum down to
    // copper.
    TransactionButton_Layout EntryCoinDropBacking;
    TransactionButton_Layout EntryCoinPlatinum;
    TransactionButton_Layout EntryCoinGold;
    TransactionButton_Layout EntryCoinSilver;
    TransactionButton_Layout EntryCoinCopper;
    String_Layout EntryDescription;

    // Repeats the names exactly as declared, including the spelling `Seperator`; renaming a field
    // means changing both places.
    LAYOUT_FIELDS(BestiaryButton, Backing, Title, Back, LeftRightSeperator, MenuSeperator, CoinsSeperator, BestiaryGrid,
                  BestiaryScale, Order, OrderController, Filters, FiltersController, Close, Loot, LootController,
                  LootBacking, LootGrid, LootEntry, LootEntryCount, UnlockProgress, UnlockBarBacking, UnlockBarProgress,
                  ItemBacking, ItemSelectedBacking, ItemImage, ItemId, ItemLockedScale, FiltersBacking, FiltersGrid,
                  FilterEntry, SearchSeperator, BeginSearch, SearchTextWrapSize, SearchText, SearchValidTextColor,
                  SearchInvalidTextColor, OrdersBacking, OrdersGrid, OrderEntry, OrderIcons, EntryNameBacking,
                  EntryName, EntryImage, EntryImageOverlay, EntryScrollDivider, EntryStars, EntryStarScale, EntrySpawns,
                  EntrySpawnBacking, EntrySpawnIcon, EntrySpawnType, EntryHealth, EntryAttack, EntryDefence,
                  EntryKnockback, EntryKills, EntryCoinDropBacking, EntryCoinPlatinum, EntryCoinGold, EntryCoinSilver,
                  EntryCoinCopper, EntryDescription)
};

} // namespace sod
