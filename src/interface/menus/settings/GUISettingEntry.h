#pragma once

#include "interface/layouts/SettingsOverlayOptionCategories_Layout.h"
#include "interface/menus/GUISettingID.h"

namespace sod {

/// A row of a list of settings. It draws itself in the current grid item, and reads its setting afresh each frame.
class GUISettingEntry {
public:
    explicit GUISettingEntry(GUISettingID id) : _id(id) {}
    virtual ~GUISettingEntry() = default;

    virtual void Draw() {}
    virtual float GetElementHeight() const { return 0; }
    /// What must lie over every row.
    virtual void DrawOverlay() {}

    const GUISettingID _id;
    int _sortId = 0;
    SettingsOverlayOptionCategories_Layout::Category _category{};

protected:
    /// For a click on the row: true if it is wholly in view. If not, the click only scrolls it there.
    bool AcceptClick() const;

    float scale = 0;
};

using SettingEntries = List<std::shared_ptr<GUISettingEntry>>;

/// The row of a table of settings that has the id, or null.
template <class Row, std::size_t Count>
const Row* FindSetting(const Row (&table)[Count], GUISettingID id) {
    const Row* row = std::ranges::find(table, id, &Row::id);
    return row != std::end(table) ? row : nullptr;
}

} // namespace sod
