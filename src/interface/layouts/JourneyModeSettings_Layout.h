/*
 * Describes the journey mode settings window: a list of options in three categories, with rows
 * built as sliders, buttons or toggles. The three row types extend the shared settings overlay
 * rows with an icon, and the window holds one layout for each row type. Wind, rain and difficulty
 * also have notch buttons, stored next to threshold values for their sliders.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/layouts/SettingsOverlayRows.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct JourneySettingsButton_Layout : SettingsOverlayListOption_Layout {
    TransactionButton_Layout Icon;

    // Only Icon is named because the base type is passed as well, and its fields are declared
    // there. Changing the base struct means changing this argument too.
    LAYOUT_FIELDS_BEFORE(SettingsOverlayListOption_Layout, Icon)
};

// Inherits from the shared slider row, so a change to that row also reaches the journey sliders.
struct JourneySettingsSlider_Layout : SettingsOverlaySlider_Layout {
    TransactionButton_Layout Icon;

    LAYOUT_FIELDS_BEFORE(SettingsOverlaySlider_Layout, Icon)
};

struct JourneySettingsToggle_Layout : SettingsOverlayToggle_Layout {
    TransactionButton_Layout Icon;

    LAYOUT_FIELDS_BEFORE(SettingsOverlayToggle_Layout, Icon)
};

struct JourneyModeSettings_Layout : SingleLayoutDefinition<JourneyModeSettings_Layout> {
    TransactionButton_Layout JWSettingsButton;
    StringButton_Layout Title;
    Panel_Layout Backing;
    DraggableItemGrid_Layout OptionGrid;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    TransactionButton_Layout CloseButton;
    Panel_Layout CategoryBacking;
    TransactionButton_Layout CategoryTime;
    TransactionButton_Layout CategoryWeather;
    TransactionButton_Layout CategoryPowers;
    // One layout for each kind of row, not for each option, so an edit here affects the rows that
    // use it together.
    JourneySettingsSlider_Layout SliderLayout;
    JourneySettingsButton_Layout ButtonLayout;
    JourneySettingsToggle_Layout ToggleLayout;
    TransactionButton_Layout WindEastNotch;
    TransactionButton_Layout WindNoneNotch;
    TransactionButton_Layout WindWestNotch;
    // The two cut points split the wind slider into three bands to match its three notches. The
    // middle band is 0.2 wide, and a value of 0.5 falls inside it.
    float WindNoneThreashold = 0.4f;
    float WindWestThreashold = 0.6f;
    TransactionButton_Layout RainClearNotch;
    TransactionButton_Layout RainDrizzleNotch;
    TransactionButton_Layout RainMonsoonNotch;
    // Rain is split in the same way but unevenly: a value of 0.5 lies between 0.4 and 0.8, in the
    // drizzle band, while 0.9 lies past the monsoon threshold.
    float RainDrizzleThreshold = 0.4f;
    float RainMonsoonThreshold = 0.8f;
    TransactionButton_Layout DifficultyJourneyNotch;
    TransactionButton_Layout DifficultyClassicNotch;
    TransactionButton_Layout DifficultyExpertNotch;
    TransactionButton_Layout DifficultyMasterNotch;
    float DifficultyClassicThreshold = 0.33f;
    float DifficultyExpertThreshold = 0.66f;
    float DifficultyMasterThreshold = 0.1f;
    bool ControllerFosusShowItems = true;

    LAYOUT_FIELDS(JWSettingsButton, Title, Backing, OptionGrid, MenuDivider, MenuDivider2, CloseButton, CategoryBacking,
                  CategoryTime, CategoryWeather, CategoryPowers, SliderLayout, ButtonLayout, ToggleLayout,
                  WindEastNotch, WindNoneNotch, WindWestNotch, WindNoneThreashold, WindWestThreashold, RainClearNotch,
                  RainDrizzleNotch, RainMonsoonNotch, RainDrizzleThreshold, RainMonsoonThreshold,
                  DifficultyJourneyNotch, DifficultyClassicNotch, DifficultyExpertNotch, DifficultyMasterNotch,
                  DifficultyClassicThreshold, DifficultyExpertThreshold, DifficultyMasterThreshold,
                  ControllerFosusShowItems)
};

} // namespace sod
