/*
 * Describes the screen shown while a world is generated, with one bar for the whole and one for
 * the stage.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

struct WorldGenerateMenu_Layout : SingleLayoutDefinition<WorldGenerateMenu_Layout> {
    String_Layout Status;
    ProgressBar_Layout Progress;
    ProgressBar_Layout StageProgress;
    // The backing and the filling colour come in pairs, one for each evil type, and the colours
    // start as white.
    Texture_Layout BackingCorrupt;
    Texture_Layout BackingCrimson;
    Color FillingColorCorrupt = Color::White;
    Color FillingColorCrimson = Color::White;
    String_Layout GameTip;

    LAYOUT_FIELDS(Status, Progress, StageProgress, BackingCorrupt, BackingCrimson, FillingColorCorrupt,
                  FillingColorCrimson, GameTip)
};

} // namespace sod
