/*
 * Gathers the layout data of a lobby screen that lists games under three headings, local,
 * dedicated and friends, with a draggable grid for each. The parts of a single entry are the Item
 * members, and there is one set of them for the three grids. The favourite icon pair is a type
 * borrowed from the player select layout, which is why that header is included.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/layouts/PlayerSelectMenu_Layout.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct MultiplayerLobby_Layout : SingleLayoutDefinition<MultiplayerLobby_Layout> {
    Panel_Layout Backing;
    StringButton_Layout Title;
    TransactionButton_Layout Options;
    Panel_Layout OptionsBacking;
    Panel_Layout OptionsGreyout;
    TransactionButton_Layout LB;
    TransactionButton_Layout RB;
    TransactionButton_Layout Local;
    TransactionButton_Layout Dedicated;
    TransactionButton_Layout Friends;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    TransactionButton_Layout Back;
    TransactionButton_Layout Join;
    TransactionButton_Layout Delete;
    TransactionButton_Layout Favorite;
    TransactionButton_Layout PlatformInvite;
    // Two separate switches, both off at first; a plain bool needs its initialiser, or a
    // default-built layout would hold an indeterminate value.
    bool ShowPlatformInvite = false;
    bool AlwaysShowPlatformInvite = false;
    DraggableItemGrid_Layout FriendsGrid;
    DraggableItemGrid_Layout LocalGrid;
    // Local and dedicated games have a button for a new entry; the friends list has no such
    // button.
    TransactionButton_Layout LocalNew;
    String_Layout SearchingText;
    Button_Layout SearchingIcon;
    String_Layout NoFriendsText;
    DraggableItemGrid_Layout DedicatedGrid;
    TransactionButton_Layout DedicatedNew;
    Panel_Layout ItemBacking;
    Panel_Layout ItemSelectedBacking;
    Button_Layout ItemPlay;
    Button_Layout ItemDivider;
    String_Layout ItemName;
    // Kept beside ItemName and not inside it; the 0 is a starting value, not a measured width.
    int ItemNameMaxWidth = 0;
    Panel_Layout ItemNameDivider;
    Panel_Layout ItemPlayerBacking;
    String_Layout ItemPlayer;
    Panel_Layout ItemModeBacking;
    String_Layout ItemMode;
    Panel_Layout ItemSizeBacking;
    String_Layout ItemSize;
    Panel_Layout ItemImage;
    Button_Layout ItemFavourite;
    // The type is shared with PlayerSelectMenu_Layout but the object is not: other textures set
    // here leave that menu alone, while new defaults in the type reach both.
    SelectPlayerFavoriteIcons FavoriteIcons;

    LAYOUT_FIELDS(Backing, Title, Options, OptionsBacking, OptionsGreyout, LB, RB, Local, Dedicated, Friends,
                  MenuDivider, MenuDivider2, Back, Join, Delete, Favorite, PlatformInvite, ShowPlatformInvite,
                  AlwaysShowPlatformInvite, FriendsGrid, LocalGrid, LocalNew, SearchingText, SearchingIcon,
                  NoFriendsText, DedicatedGrid, DedicatedNew, ItemBacking, ItemSelectedBacking, ItemPlay, ItemDivider,
                  ItemName, ItemNameMaxWidth, ItemNameDivider, ItemPlayerBacking, ItemPlayer, ItemModeBacking, ItemMode,
                  ItemSizeBacking, ItemSize, ItemImage, ItemFavourite, FavoriteIcons)
};

} // namespace sod
