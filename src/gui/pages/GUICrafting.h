#pragma once

#include "gui/pages/GUIItemFilter.h"

namespace sod {

class GUICrafting {
public:
    bool Collapsed() const;

    GUIItemFilter Filter;
};

} // namespace sod
