#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"

namespace sod {

struct Magnify_Layout : SingleLayoutDefinition<Magnify_Layout> {
    float WorldZoom = 2;
    int BufferZone = 0;
    /// The frame; its size is the magnifier's.
    Panel_Layout Panel;

    LAYOUT_FIELDS(WorldZoom, BufferZone, Panel)
};

} // namespace sod
