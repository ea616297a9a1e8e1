/*
 * Lays out the touch controls' smart cursor notice, a string of the fading kind.
 */
#pragma once

#include "gui/core/LayoutDefinition.h"
#include "gui/widgets/String_Layout.h"

namespace sod {

struct VirtualInputController_Layout : SingleLayoutDefinition<VirtualInputController_Layout> {
    FadeString_Layout NotifySmartCursor;

    LAYOUT_FIELDS(NotifySmartCursor)
};

} // namespace sod
