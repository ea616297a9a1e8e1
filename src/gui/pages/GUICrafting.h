#pragma once

#include "gui/pages/GUIItemFilter.h"

namespace sod {

class GUICrafting {
public:
    bool Collapsed() const;
    void ResetFilters();

    GUIItemFilter Filter;
};

} // namespace sod
