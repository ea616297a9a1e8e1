/*
 * Holds the inventory page layout, with the hotbar and the main items each stored as a plain and a
 * horizontal grid, plus the favourite button and its icons.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct FavoriteIcons {
    // By default selection does not change the icon: both normal states share one image, and
    // Disabled shares the favourite image.
    Texture_Layout Normal{"Images/UI/ExtraIcons/Favourite"};
    Texture_Layout NormalSelected{"Images/UI/ExtraIcons/Favourite"};
    Texture_Layout Favorite{"Images/UI/ExtraIcons/FavouriteSelected"};
    Texture_Layout FavoriteSelected{"Images/UI/ExtraIcons/FavouriteSelected"};
    Texture_Layout Disabled{"Images/UI/ExtraIcons/FavouriteSelected"};

    LAYOUT_FIELDS(Normal, NormalSelected, Favorite, FavoriteSelected, Disabled)
};

struct Inventory_Layout : PageControllerLayoutDefinition<Inventory_Layout> {
    String_Layout Title;
    // Normal and highlight scales are equal at 0.85, so ScaleSpeed has no distance to cover until
    // one is changed.
    float ItemScale = 0.85f;
    float ItemHighlightScale = 0.85f;
    float ScaleSpeed = 0.05f;
    ItemGrid_Layout HotbarGrid;
    ItemGrid_Layout HorizontalHotbarGrid;
    ItemGrid_Layout ItemGrid;
    ItemGrid_Layout HorizontalItemGrid;
    TransactionButton_Layout Favorite;
    // Qualified with sod:: because the member hides the type of the same name.
    sod::FavoriteIcons FavoriteIcons;
    Vector2 BindingOffset;
    float BindingScale = 0;

    LAYOUT_FIELDS(Title, ItemScale, ItemHighlightScale, ScaleSpeed, HotbarGrid, HorizontalHotbarGrid, ItemGrid,
                  HorizontalItemGrid, Favorite, FavoriteIcons, BindingOffset, BindingScale)
};

} // namespace sod
