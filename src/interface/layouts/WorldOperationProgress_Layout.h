/*
 * Describes a progress display for world operations, with an icon whose scale and alpha follow
 * curves.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct WorldOperationProgress_Layout : SingleLayoutDefinition<WorldOperationProgress_Layout> {
    // The display starts enabled, while FullHMStatus starts off, so an unfilled layout has
    // definite values for both.
    bool Enabled = true;
    bool FullHMStatus = false;
    Panel_Layout Backing;
    Button_Layout ProgressIcon;
    engine::Curve HMIconScale;
    engine::Curve HMIconAlpha;
    TransactionButton_Layout HMConversionIcon;

    LAYOUT_FIELDS(Enabled, FullHMStatus, Backing, ProgressIcon, HMIconScale, HMIconAlpha, HMConversionIcon)
};

} // namespace sod
