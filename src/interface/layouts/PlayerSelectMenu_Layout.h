/*
 * Describes the screen that lists the saved players, with the buttons that act on a player and the
 * parts that make up one entry. The entry parts are stored once and apart from the grid that holds
 * the entries. It also defines the two-state icon pair that the multiplayer lobby layout reuses,
 * so a change to that type reaches beyond this screen.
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

struct SelectPlayerFavoriteIcons {
    // A default texture for each state, so a pair is usable without further setup; setting one
    // leaves the other as it was.
    Texture_Layout Normal{"Images/UI/ButtonFavoriteActive"};
    Texture_Layout Disabled{"Images/UI/ButtonFavoriteInactive"};

    LAYOUT_FIELDS(Normal, Disabled)
};

struct PlayerSelectMenu_Layout : SingleLayoutDefinition<PlayerSelectMenu_Layout> {
    // Const, so asking for the limit does not alter the layout. Use it in place of reading
    // MaxPlayers directly, because a platform can have a limit of its own, as the two fields below
    // show.
    int PlatformMaxPlayers() const;

    Panel_Layout Backing;
    DraggableItemGrid_Layout PlayerGrid;
    StringButton_Layout Title;
    TransactionButton_Layout New;
    TransactionButton_Layout Back;
    Panel_Layout MenuDivider;
    TransactionButton_Layout Options;
    Panel_Layout OptionsBacking;
    // A second backing for the options, apart from OptionsBacking, so the menu can have another
    // size when the cloud button is part of it.
    Panel_Layout OptionsWithCloudBacking;
    Panel_Layout OptionsGreyout;
    TransactionButton_Layout Play;
    TransactionButton_Layout EditName;
    TransactionButton_Layout Delete;
    TransactionButton_Layout Favorite;
    TransactionButton_Layout Cloud;
    SelectPlayerFavoriteIcons FavoriteIcons;
    // Uses the same type as FavoriteIcons, so it starts with the same two favourite textures until
    // others are set.
    SelectPlayerFavoriteIcons CloudIcons;
    Panel_Layout ItemBacking;
    Panel_Layout ItemSelectedBacking;
    Button_Layout ItemPlay;
    Button_Layout ItemEditName;
    Button_Layout ItemDelete;
    Button_Layout ItemFavourite;
    Button_Layout ItemCloud;
    Button_Layout ItemDivider;
    Panel_Layout ItemHealthBacking;
    Button_Layout ItemHealthIcon;
    String_Layout ItemHealth;
    Panel_Layout ItemManaBacking;
    Button_Layout ItemManaIcon;
    String_Layout ItemMana;
    String_Layout ItemName;
    Panel_Layout ItemNameDivider;
    TransactionButton_Layout PlayerName;
    Panel_Layout ItemTimeBacking;
    String_Layout ItemTime;
    Panel_Layout ItemModeBacking;
    String_Layout ItemMode;
    Panel_Layout ItemImage;
    String_Layout SyncInformation;
    Button_Layout SyncIcon;
    // The general limit, 100, is more than three times the platform one of 30, so a list filled
    // under the first may not fit the second.
    int MaxPlayers = 100;
    int MaxPlayers_Stadia = 30;
    bool FavouriteVisualScroll = true;

    LAYOUT_FIELDS(Backing, PlayerGrid, Title, New, Back, MenuDivider, Options, OptionsBacking, OptionsWithCloudBacking,
                  OptionsGreyout, Play, EditName, Delete, Favorite, Cloud, FavoriteIcons, CloudIcons, ItemBacking,
                  ItemSelectedBacking, ItemPlay, ItemEditName, ItemDelete, ItemFavourite, ItemCloud, ItemDivider,
                  ItemHealthBacking, ItemHealthIcon, ItemHealth, ItemManaBacking, ItemManaIcon, ItemMana, ItemName,
                  ItemNameDivider, PlayerName, ItemTimeBacking, ItemTime, ItemModeBacking, ItemMode, ItemImage,
                  SyncInformation, SyncIcon, MaxPlayers, MaxPlayers_Stadia, FavouriteVisualScroll)
};

} // namespace sod
