/*
 * Lays out the page for hosting a multiplayer game as one single-instance record. Fields that
 * begin with Item make up the parts of one entry, while the rest belong to the page itself, such
 * as the Back and Host buttons, the password and the player count. The player limit has a small
 * record of its own, MaxPlayersSlider_Layout, which is held by value.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/layouts/SettingsOverlayRows.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/Slider_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Has no layout base class, so it serves as part of another record and has no row among the layout
// types.
struct MaxPlayersSlider_Layout {
    TransactionButton_Layout Title;
    Slider_Layout Option;
    String_Layout Value;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(Title, Option, Value, ElementSpacing)
};

struct MultiplayerHost_Layout : SingleLayoutDefinition<MultiplayerHost_Layout> {
    Panel_Layout Backing;
    Panel_Layout Greyout;
    StringButton_Layout Title;
    Panel_Layout MenuDivider;
    TransactionButton_Layout Back;
    TransactionButton_Layout Host;
    // Separate from PlayerCount further down, which is a bare slider with its title and label as
    // fields beside it; moving one does not move the other.
    MaxPlayersSlider_Layout MaxPlayers;
    TransactionButton_Layout Password;
    Panel_Layout ItemBacking;
    Button_Layout ItemPlay;
    Button_Layout ItemDelete;
    Button_Layout ItemFavourite;
    Button_Layout ItemDivider;
    String_Layout ItemName;
    Panel_Layout ItemNameDivider;
    Panel_Layout ItemTimeBacking;
    String_Layout ItemTime;
    Panel_Layout ItemModeBacking;
    String_Layout ItemMode;
    Panel_Layout ItemSizeBacking;
    String_Layout ItemSize;
    Panel_Layout ItemImage;
    String_Layout PlayerCountTitle;
    String_Layout PlayerCountLabel;
    Slider_Layout PlayerCount;
    String_Layout ServerPasswordTitle;
    String_Layout ServerPasswordEdit;
    SettingsOverlayToggle_Layout InviteOpenToggle;

    // Names MaxPlayers as a single field, because its parts are listed by its own LAYOUT_FIELDS.
    LAYOUT_FIELDS(Backing, Greyout, Title, MenuDivider, Back, Host, MaxPlayers, Password, ItemBacking, ItemPlay,
                  ItemDelete, ItemFavourite, ItemDivider, ItemName, ItemNameDivider, ItemTimeBacking, ItemTime,
                  ItemModeBacking, ItemMode, ItemSizeBacking, ItemSize, ItemImage, PlayerCountTitle, PlayerCountLabel,
                  PlayerCount, ServerPasswordTitle, ServerPasswordEdit, InviteOpenToggle)
};

} // namespace sod
