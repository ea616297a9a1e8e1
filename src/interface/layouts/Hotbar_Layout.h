/*
 * Holds the hotbar's scales, with a title and grid in both a plain and a horizontal form.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

struct Hotbar_Layout : FourPageLayoutDefinition<Hotbar_Layout> {
    static constexpr std::string_view FourPageName = "Hotbar4Page";

    float SelectedScale = 1;
    // Going from 0.75 to 1 at 0.05 a frame takes about five drawn frames.
    float NormalScale = 0.75f;
    /// For each drawn frame.
    float ScaleSpeed = 0.05f;
    String_Layout Title;
    String_Layout HorizontalTitle;
    ItemGrid_Layout HotbarGrid;
    ItemGrid_Layout HorizontalHotbarGrid;

    LAYOUT_FIELDS(SelectedScale, NormalScale, ScaleSpeed, Title, HorizontalTitle, HotbarGrid, HorizontalHotbarGrid)
};

} // namespace sod
