/*
 * Describes the world list: the screen's own buttons, the options panel, and the parts that make
 * up one item in the grid. Names that begin with Item belong to an entry, and those without it to
 * the screen or the options. The record also carries some behaviour, namely the world limits, the
 * favourite scrolling and the rule for renaming.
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

// A pair of textures for an on and an off state. Both have default paths, so an unfilled pair
// still names a picture.
struct SelectWorldFavoriteIcons {
    Texture_Layout Normal{"Images/UI/ButtonFavoriteActive"};
    Texture_Layout Disabled{"Images/UI/ButtonFavoriteInactive"};

    LAYOUT_FIELDS(Normal, Disabled)
};

// The options widen from none, through old formats, to all formats. The first one is also the
// default of worldRenameOption.
enum class WorldRenameOption { DontRenameOldFormatWorlds, RenameOldFormatWithLoadSave, RenameAllFormatsWithLoadSave };
// Repeats the enumerators by name, so an option added to the enum has to be added here too.
LAYOUT_ENUM(WorldRenameOption, DontRenameOldFormatWorlds, RenameOldFormatWithLoadSave, RenameAllFormatsWithLoadSave)

struct WorldSelectMenu_Layout : SingleLayoutDefinition<WorldSelectMenu_Layout> {
    int PlatformMaxWorlds() const;

    Panel_Layout Backing;
    DraggableItemGrid_Layout WorldGrid;
    StringButton_Layout Title;
    TransactionButton_Layout New;
    TransactionButton_Layout Back;
    Panel_Layout MenuDivider;
    TransactionButton_Layout Options;
    Panel_Layout OptionsGreyout;
    Panel_Layout OptionsBacking;
    Panel_Layout OptionsWithCloudBacking;
    // These six actions come again below as ItemPlay to ItemCloud, with the simpler Button_Layout.
    // The two sets share no values, so a change to an action's look may be needed in both.
    TransactionButton_Layout Play;
    TransactionButton_Layout Delete;
    TransactionButton_Layout Favorite;
    TransactionButton_Layout Rename;
    TransactionButton_Layout SeedDisplay;
    TransactionButton_Layout Cloud;
    SelectWorldFavoriteIcons FavoriteIcons;
    // Shares its type with FavoriteIcons, so until other values are set it names the favourite
    // pictures as well.
    SelectWorldFavoriteIcons CloudIcons;
    Panel_Layout ItemBacking;
    Panel_Layout ItemGreyout;
    Panel_Layout ItemSelectedBacking;
    Panel_Layout ItemSelectedGreyout;
    Button_Layout ItemPlay;
    Button_Layout ItemDelete;
    Button_Layout ItemFavourite;
    Button_Layout ItemRename;
    Button_Layout ItemSeedDisplay;
    Button_Layout ItemCloud;
    Button_Layout ItemDivider;
    String_Layout ItemName;
    Panel_Layout ItemNameDivider;
    Panel_Layout ItemTimeBacking;
    String_Layout ItemTime;
    Panel_Layout ItemModeBacking;
    String_Layout ItemMode;
    Panel_Layout ItemSizeBacking;
    String_Layout ItemSize;
    Panel_Layout ItemSeedBacking;
    String_Layout ItemSeed;
    Panel_Layout ItemImage;
    Panel_Layout CompletedItemImage;
    // Two limits with different defaults, 100 and 10; PlatformMaxWorlds is the const method
    // through which a single number is given.
    int MaxWorlds = 100;
    int MaxWorlds_Stadia = 10;
    bool FavouriteVisualScroll = true;
    String_Layout SyncInformation;
    Button_Layout SyncIcon;
    // The lower-case first letter keeps the member apart from its type: a member spelled
    // WorldRenameOption would hide the enum inside this struct. The field list uses the same
    // spelling.
    WorldRenameOption worldRenameOption = WorldRenameOption::DontRenameOldFormatWorlds;

    LAYOUT_FIELDS(Backing, WorldGrid, Title, New, Back, MenuDivider, Options, OptionsGreyout, OptionsBacking,
                  OptionsWithCloudBacking, Play, Delete, Favorite, Rename, SeedDisplay, Cloud, FavoriteIcons,
                  CloudIcons, ItemBacking, ItemGreyout, ItemSelectedBacking, ItemSelectedGreyout, ItemPlay, ItemDelete,
                  ItemFavourite, ItemRename, ItemSeedDisplay, ItemCloud, ItemDivider, ItemName, ItemNameDivider,
                  ItemTimeBacking, ItemTime, ItemModeBacking, ItemMode, ItemSizeBacking, ItemSize, ItemSeedBacking,
                  ItemSeed, ItemImage, CompletedItemImage, MaxWorlds, MaxWorlds_Stadia, FavouriteVisualScroll,
                  SyncInformation, SyncIcon, worldRenameOption)
};

} // namespace sod
