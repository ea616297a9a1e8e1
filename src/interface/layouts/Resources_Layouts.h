// Life, mana and buffs.
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

// The heart display keeps its title, value and grid in versions for mouse or touch and for
// controllers. Only the grid has further horizontal versions; the title and value do not.
struct Hearts_Layout : SingleLayoutDefinition<Hearts_Layout> {
    bool HideWhenInventoryOpen = true;
    String_Layout HealthTitle;
    String_Layout HealthValue;
    // One scale for all four heart grids, so they cannot be sized apart here.
    float HeartsScale = 1;
    ItemGrid_Layout HeartsGrid;
    ItemGrid_Layout HeartsGridController;
    String_Layout HealthTitleController;
    String_Layout HealthValueController;
    ItemGrid_Layout HorizontalHeartsGrid;
    ItemGrid_Layout HorizontalHeartsGridController;

    LAYOUT_FIELDS(HideWhenInventoryOpen, HealthTitle, HealthValue, HeartsScale, HeartsGrid, HeartsGridController,
                  HealthTitleController, HealthValueController, HorizontalHeartsGrid, HorizontalHeartsGridController)
};

// Unlike Hearts_Layout, the label and the value also have horizontal versions, so each of label,
// value and grid comes in four forms: upright or horizontal, with or without a controller.
struct Mana_Layout : SingleLayoutDefinition<Mana_Layout> {
    bool HideWhenInventoryOpen = true;
    String_Layout Mana;
    String_Layout ManaHorizontal;
    String_Layout ManaValue;
    String_Layout ManaValueHorizontal;
    float StarScale = 1;
    ItemGrid_Layout ManaGrid;
    String_Layout ManaController;
    String_Layout ManaControllerHorizontal;
    String_Layout ManaValueController;
    String_Layout ManaValueControllerHorizontal;
    ItemGrid_Layout ManaGridController;
    ItemGrid_Layout ManaGridHorizontal;
    ItemGrid_Layout ManaGridControllerHorizontal;

    LAYOUT_FIELDS(HideWhenInventoryOpen, Mana, ManaHorizontal, ManaValue, ManaValueHorizontal, StarScale, ManaGrid,
                  ManaController, ManaControllerHorizontal, ManaValueController, ManaValueControllerHorizontal,
                  ManaGridController, ManaGridHorizontal, ManaGridControllerHorizontal)
};

// The buff icons, with separate scales and colours for the selected one. Grids differ by
// orientation only; there is no controller version.
struct Buffs_Layout : FourPageLayoutDefinition<Buffs_Layout> {
    static constexpr std::string_view FourPageName = "Buffs4Page";

    ItemGrid_Layout BuffsGrid;
    ItemGrid_Layout HorizontalBuffsGrid;
    float ItemScale = 1;
    float SelectedScale = 1;
    // Text starts smaller than the icons, whose two scales default to 1.
    float BaseTextScale = 0.8f;
    Vector2 TextOffset{0, 52};
    Color SelectedColour = Color::White;
    // All four channels drop together, alpha included, as premultiplied blending expects: 102 of
    // 255 is 0.4, so an unselected icon shows at 40 percent of white.
    Color NormalColour{102, 102, 102, 102};
    Color SelectedTextColour = Color::White;
    // Kept apart from NormalColour, though the defaults are equal, so text and icons can be dimmed
    // by different amounts.
    Color NormalTextColour{102, 102, 102, 102};

    LAYOUT_FIELDS(BuffsGrid, HorizontalBuffsGrid, ItemScale, SelectedScale, BaseTextScale, TextOffset, SelectedColour,
                  NormalColour, SelectedTextColour, NormalTextColour)
};

} // namespace sod
