/*
 * Collects the widgets of the interface editor in one flat layout, covering the main menu, the
 * safe region menu, profiles, template profiles and the editing of page groups. These parts keep
 * separate buttons and backings even where their roles match, so one can be moved without shifting
 * another. Page sizes are stored here too, which means a change to this layout can reach beyond
 * the editor's own screen.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/Slider_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The interface editor, and the sizes of page groups.
struct InterfaceEdit_Layout : SingleLayoutDefinition<InterfaceEdit_Layout> {
    StringButton_Layout Title;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    Panel_Layout MenuDivider3;
    Panel_Layout MenuBacking;
    // A second backing beside MenuBacking, so the menu can have a different panel size when its
    // options show without rewriting the first one.
    Panel_Layout MenuBackingWithOptions;
    Panel_Layout SafeRegionMenuBacking;
    // The safe region menu has its own finish, reset and cancel buttons, apart from the three
    // below. Moving Finish does not move SafeRegionFinish.
    TransactionButton_Layout SafeRegionFinish;
    TransactionButton_Layout SafeRegionResetDefaults;
    TransactionButton_Layout SafeRegionCancelChanges;
    TransactionButton_Layout Finish;
    TransactionButton_Layout ResetDefaults;
    TransactionButton_Layout CancelChanges;
    TransactionButton_Layout InterfacePosition;
    TransactionButton_Layout SafeRegion;
    TransactionButton_Layout EditControls;
    // Sizes come in pairs, with a _Console twin for each. General pages also have a collapsed
    // pair, while inventory pages have none, so a change to the general size usually needs
    // checking against four fields and the inventory size against two.
    Vector2 InventoryPageSize;
    Vector2 InventoryPageSize_Console;
    Vector2 GeneralPageSize;
    Vector2 GeneralPageSize_Console;
    Vector2 GeneralPageSizeCollapsed;
    Vector2 GeneralPageSizeCollapsed_Console;
    TransactionButton_Layout ProfileValue;
    TransactionButton_Layout ProfileRename;
    String_Layout ProfileRenameTitle;
    Panel_Layout OptionsGreyout;
    Panel_Layout ProfileOptionsBacking;
    // Starts at 0, so the options backing gets no extra room by default.
    float ProfileOptionsExtraPadding = 0;
    // Profiles are separate fields rather than a grid, four here and five for the templates.
    // Another profile would need a new member and a new entry in the field list.
    TransactionButton_Layout Profile1;
    TransactionButton_Layout Profile2;
    TransactionButton_Layout Profile3;
    TransactionButton_Layout Profile4;
    TransactionButton_Layout TemplateProfileValue;
    String_Layout TemplateProfileTitle;
    Panel_Layout TemplateProfileOptionsBacking;
    float TemplateProfileExtraPadding = 0;
    TransactionButton_Layout TemplateProfile1;
    TransactionButton_Layout TemplateProfile2;
    TransactionButton_Layout TemplateProfile3;
    TransactionButton_Layout TemplateProfile4;
    TransactionButton_Layout TemplateProfile5;
    TransactionButton_Layout EditGroups;
    TransactionButton_Layout EditGroupsButton;
    Slider_Layout UIScale;
    TransactionButton_Layout UIScaleLabel;
    TransactionButton_Layout ExitEditGroup;
    TransactionButton_Layout AddGroup;
    TransactionButton_Layout AddGroupCaption;
    TransactionButton_Layout DeleteGroup;
    TransactionButton_Layout ConfigureGroup;
    // Two offsets go with ToggleBacking, so its two ends can be adjusted independently instead of
    // through one padding value.
    Vector2 ToggleBackingTLOffset;
    Vector2 ToggleBackingBROffset;
    Panel_Layout ToggleBacking;
    // The default of 0 gives the toggles no size, so a value has to be set before they can be
    // seen.
    float ToggleScale = 0;
    ItemGrid_Layout ToggleOptions;
    TransactionButton_Layout ToggleEntry;
    String_Layout ScreenSize;
    String_Layout GroupSize;
    DraggableItemGrid_Layout PageGrid;
    Panel_Layout PageEntryBacking;
    Panel_Layout PageEntrySelectedBacking;
    // The left and right grids are separate from PageGrid, and each side has its own text for when
    // it is empty, so one side can show its message while the other shows pages.
    ItemGrid_Layout PageGridLeft;
    ItemGrid_Layout PageGridRight;
    String_Layout PageEmptyLeft;
    String_Layout PageEmptyRight;
    TransactionButton_Layout PageIconEntry;

    LAYOUT_FIELDS(Title, MenuDivider, MenuDivider2, MenuDivider3, MenuBacking, MenuBackingWithOptions,
                  SafeRegionMenuBacking, SafeRegionFinish, SafeRegionResetDefaults, SafeRegionCancelChanges, Finish,
                  ResetDefaults, CancelChanges, InterfacePosition, SafeRegion, EditControls, InventoryPageSize,
                  InventoryPageSize_Console, GeneralPageSize, GeneralPageSize_Console, GeneralPageSizeCollapsed,
                  GeneralPageSizeCollapsed_Console, ProfileValue, ProfileRename, ProfileRenameTitle, OptionsGreyout,
                  ProfileOptionsBacking, ProfileOptionsExtraPadding, Profile1, Profile2, Profile3, Profile4,
                  TemplateProfileValue, TemplateProfileTitle, TemplateProfileOptionsBacking,
                  TemplateProfileExtraPadding, TemplateProfile1, TemplateProfile2, TemplateProfile3, TemplateProfile4,
                  TemplateProfile5, EditGroups, EditGroupsButton, UIScale, UIScaleLabel, ExitEditGroup, AddGroup,
                  AddGroupCaption, DeleteGroup, ConfigureGroup, ToggleBackingTLOffset, ToggleBackingBROffset,
                  ToggleBacking, ToggleScale, ToggleOptions, ToggleEntry, ScreenSize, GroupSize, PageGrid,
                  PageEntryBacking, PageEntrySelectedBacking, PageGridLeft, PageGridRight, PageEmptyLeft,
                  PageEmptyRight, PageIconEntry)
};

} // namespace sod
