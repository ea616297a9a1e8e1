/*
 * Describes the screen on which a character is made, from name and difficulty to clothes, hair and
 * colours. It holds the parts of several sub-views side by side, such as the difficulty options,
 * the style presets, the hair grid and the colour sliders, and nothing in the struct says which of
 * them are visible. That choice, and keeping the views from overlapping, is up to the code that
 * uses the layout.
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

struct PlayerCreateMenu_Layout : SingleLayoutDefinition<PlayerCreateMenu_Layout> {
    Panel_Layout Backing;
    Panel_Layout Greyout;
    StringButton_Layout Title;
    Panel_Layout CharacterBacking;
    Panel_Layout CharacterPosition;
    TransactionButton_Layout Info;
    TransactionButton_Layout Gender;
    TransactionButton_Layout ChangeHair;
    TransactionButton_Layout Hair;
    TransactionButton_Layout Eyes;
    TransactionButton_Layout Skin;
    TransactionButton_Layout Shirt;
    TransactionButton_Layout Undershirt;
    TransactionButton_Layout Pants;
    TransactionButton_Layout Shoes;
    Panel_Layout MenuDivider;
    String_Layout NameTitle;
    // The name has both a button and, below, an edit string, so the shown and the edited form can
    // be placed apart.
    TransactionButton_Layout PlayerName;
    String_Layout PlayerNameEdit;
    String_Layout DifficultyTitle;
    TransactionButton_Layout Difficulty;
    TransactionButton_Layout TypeDescription;
    Panel_Layout OptionsGreyout;
    Panel_Layout OptionsBacking;
    // Four difficulties have an option button, but only the first three also have a string button
    // below; journey has none.
    TransactionButton_Layout SoftcoreOption;
    TransactionButton_Layout MediumCoreOption;
    TransactionButton_Layout HardCoreOption;
    TransactionButton_Layout JourneyOption;
    StringButton_Layout Softcore;
    StringButton_Layout MediumCore;
    StringButton_Layout HardCore;
    StringButton_Layout DifficultyDescription;
    Panel_Layout StyleBacking;
    Panel_Layout SelectedStyleBacking;
    // Male and female presets have a grid each, matching the two buttons below.
    ItemGrid_Layout MalePresetsGrid;
    ItemGrid_Layout FemalePresetsGrid;
    TransactionButton_Layout Male;
    TransactionButton_Layout Female;
    TransactionButton_Layout Randomise;
    Panel_Layout MenuDivider2;
    DraggableItemGrid_Layout HairGrid;
    // Equal to HairHighlightScale at first, so a highlighted style is no larger than its
    // neighbours until one of the two is changed.
    float HairScale = 0.85f;
    float HairHighlightScale = 0.85f;
    Panel_Layout SliderBacking;
    TransactionButton_Layout LightnessBacking;
    // The two strings pick the images for the bar and for the slider. Lightness and saturation
    // share both, so replacing the file Images/ColorBar alters the two together.
    Slider_Layout Lightness{"Images/ColorBar", "Images/ColorSlider"};
    TransactionButton_Layout SaturationBacking;
    Slider_Layout Saturation{"Images/ColorBar", "Images/ColorSlider"};
    TransactionButton_Layout HueBacking;
    // Hue has a bar image of its own but keeps the common slider image.
    Slider_Layout Hue{"Images/Hue", "Images/ColorSlider"};
    TransactionButton_Layout ColourValue;
    TransactionButton_Layout ColourRandomise;
    TransactionButton_Layout Create;
    TransactionButton_Layout Back;

    LAYOUT_FIELDS(Backing, Greyout, Title, CharacterBacking, CharacterPosition, Info, Gender, ChangeHair, Hair, Eyes,
                  Skin, Shirt, Undershirt, Pants, Shoes, MenuDivider, NameTitle, PlayerName, PlayerNameEdit,
                  DifficultyTitle, Difficulty, TypeDescription, OptionsGreyout, OptionsBacking, SoftcoreOption,
                  MediumCoreOption, HardCoreOption, JourneyOption, Softcore, MediumCore, HardCore,
                  DifficultyDescription, StyleBacking, SelectedStyleBacking, MalePresetsGrid, FemalePresetsGrid, Male,
                  Female, Randomise, MenuDivider2, HairGrid, HairScale, HairHighlightScale, SliderBacking,
                  LightnessBacking, Lightness, SaturationBacking, Saturation, HueBacking, Hue, ColourValue,
                  ColourRandomise, Create, Back)
};

} // namespace sod
