/*
 * Declares the duplication page, which owns its own item filter.
 */
#pragma once

#include "gui/pages/GUIItemFilter.h"

namespace sod {

class GUIItemDuplication {
public:
    bool Collapsed() const;

    GUIItemFilter Filter;
};

} // namespace sod
