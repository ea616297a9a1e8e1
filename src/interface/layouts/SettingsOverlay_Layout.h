/*
 * Gathers the whole settings overlay into one layout: the frame and its buttons, the category
 * buttons, the options of each category, and the row templates. The rows come from
 * SettingsOverlayRows.h and are held by value, so one overlay layout owns its full tree of looks.
 * The category enum belongs to SettingsOverlayOptionCategories_Layout, which is why the default
 * category is spelled through that type.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/layouts/SettingsOverlayOptionCategories_Layout.h"
#include "interface/layouts/SettingsOverlayRows.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Holds the buttons that pick a category, eleven of them, with LB, RB and a backing. What a
// category contains is kept apart from this, in OptionCategories.
struct SettingsOverlayCategories_Layout {
    Panel_Layout Backing;
    TransactionButton_Layout LB;
    TransactionButton_Layout RB;
    TransactionButton_Layout General;
    TransactionButton_Layout Cursor;
    TransactionButton_Layout Video;
    TransactionButton_Layout Language;
    TransactionButton_Layout Interface;
    TransactionButton_Layout Info;
    TransactionButton_Layout Gameplay;
    TransactionButton_Layout Sound;
    TransactionButton_Layout GraphicalQuality;
    TransactionButton_Layout KeyboardMouse;
    TransactionButton_Layout GameplayControls;

    LAYOUT_FIELDS(Backing, LB, RB, General, Cursor, Video, Language, Interface, Info, Gameplay, Sound, GraphicalQuality,
                  KeyboardMouse, GameplayControls)
};

struct SettingsOverlay_Layout : SingleLayoutDefinition<SettingsOverlay_Layout> {
    StringButton_Layout Title;
    StringButton_Layout Titlewide1;
    StringButton_Layout Titlewide2;
    Panel_Layout Backing;
    DraggableItemGrid_Layout OptionGrid;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    TransactionButton_Layout Close;
    TransactionButton_Layout Home;
    TransactionButton_Layout Achievements;
    TransactionButton_Layout ResetSettings;
    String_Layout ServerIPAddress;
    // Gives the overlay a valid category before any other value is set; an enum member without an
    // initialiser would be indeterminate.
    SettingsOverlayOptionCategories_Layout::Category DefaultCategory =
        SettingsOverlayOptionCategories_Layout::Category::General;
    SettingsOverlayCategories_Layout Categories;
    SettingsOverlayOptionCategories_Layout OptionCategories;
    SettingsOverlayLink_Layout LinkTemplate;
    SettingsOverlayListOption_Layout ListOptionTemplate;
    SettingsOverlaySlider_Layout SliderTemplate;
    SettingsOverlayToggle_Layout ToggleTemplate;
    // Has the same type as ToggleTemplate, so the two can differ in their values but not in their
    // fields. A field added to the toggle struct turns up in both.
    SettingsOverlayToggle_Layout DisabledToggleTemplate;
    SettingsOverlayCycle_Layout CycleTemplate;
    SettingsOverlayPulldown_Layout PulldownTemplate;
    // Reuses the list option struct with values of its own, so changing ListOptionTemplate leaves
    // this look as it was.
    SettingsOverlayListOption_Layout UIButtonOptionTemplate;
    // These eight buttons, from here to PulldownAction4Option, are members of the overlay and not
    // of PulldownTemplate, so its GetOption does not reach them.
    TransactionButton_Layout PulldownLBOption;
    TransactionButton_Layout PulldownLTOption;
    TransactionButton_Layout PulldownRBOption;
    TransactionButton_Layout PulldownRTOption;
    TransactionButton_Layout PulldownAction1Option;
    TransactionButton_Layout PulldownAction2Option;
    TransactionButton_Layout PulldownAction3Option;
    TransactionButton_Layout PulldownAction4Option;
    Vector2 PulldownMainButtonOffset;
    // Both this and InGameOffset are whole numbers that start at zero, so an unset layout adds no
    // width and no shift.
    int PulldownButtonLineWidth = 0;
    int InGameOffset = 0;

    LAYOUT_FIELDS(Title, Titlewide1, Titlewide2, Backing, OptionGrid, MenuDivider, MenuDivider2, Close, Home,
                  Achievements, ResetSettings, ServerIPAddress, DefaultCategory, Categories, OptionCategories,
                  LinkTemplate, ListOptionTemplate, SliderTemplate, ToggleTemplate, DisabledToggleTemplate,
                  CycleTemplate, PulldownTemplate, UIButtonOptionTemplate, PulldownLBOption, PulldownLTOption,
                  PulldownRBOption, PulldownRTOption, PulldownAction1Option, PulldownAction2Option,
                  PulldownAction3Option, PulldownAction4Option, PulldownMainButtonOffset, PulldownButtonLineWidth,
                  InGameOffset)
};

} // namespace sod
