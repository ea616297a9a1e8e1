#pragma once

#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/menus/MenuControls.h"

namespace sod {

/// The interface editor's popup in which the player chooses the pages and buttons of a page group. What one group
/// takes, the others lose.
class GUIPageGroupEdit {
public:
    using Group = GUIPageIconGrouping;

    /// The columns of its entries.
    static constexpr int kColumns = 2;

    void Open();
    void Close();
    /// One frame.
    void Draw(Group& group);
    int EntryCount() const { return PageOptions.Count() + SettingOptions.Count(); }
    Rectangle EntryRegion(int entry) const;

    bool Enabled = false;
    /// The gamepad's. It goes on from the entry that the pointer pressed last.
    int FocusedEntry = 0;

private:
    struct Entry {
        std::string label;
        Texture2D* icon = nullptr;
        bool held = false;
    };

    Entry Describe(const Group& group, int entry) const;
    void Toggle(Group& group, int entry);
    Rectangle GetRegion() const;

    List<PageCategory> PageOptions;
    List<SettingCategory> SettingOptions;
    int hoverItem = -1;
    Menus::InputBlocker pickingInterceptor;
};

} // namespace sod
