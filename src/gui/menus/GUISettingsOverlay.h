/*
 * Declares a settings overlay split into categories, whose category type is borrowed from the
 * layout so both use the same values.
 */
#pragma once

#include "gui/layouts/SettingsOverlayOptionCategories_Layout.h"

namespace sod {

class GUISettingsOverlay {
public:
    using Category = SettingsOverlayOptionCategories_Layout::Category;

    /// Builds the rows of settings.
    void Init();
    void SetCategory(Category category);
    void Draw();
    void Close();
    void Shutdown();
    void LooseFocus();
};

} // namespace sod
