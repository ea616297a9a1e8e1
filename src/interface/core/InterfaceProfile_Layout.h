#pragma once

#include "interface/core/PageCategory.h"

namespace sod {

class GUIControllerItem;
class GUIPageIconGrouping;

/// Where the page groups stand and which pages each may show. A profile in use has at least one left group. Where
/// groups are searched, the left ones come first.
class InterfaceProfile_Layout {
public:
    using Groupings = List<std::shared_ptr<GUIPageIconGrouping>>;

    /// Kept in the profiles file only; the layout resource stores nothing for it.
    struct CollapsedFlags : OrderedMap<PageCategory, bool> {
        template <class Visitor>
        void Visit(Visitor&) {}
    };

    InterfaceProfile_Layout() = default;
    InterfaceProfile_Layout(const InterfaceProfile_Layout&) = delete;
    InterfaceProfile_Layout& operator=(const InterfaceProfile_Layout&) = delete;

    /// Takes the other's arrangement but not its name; with `copySerialiseSettings`, also what was open and collapsed.
    void Copy(const InterfaceProfile_Layout& other, bool copySerialiseSettings);
    /// Drops the entries that this kind of profile does not show, and parts the touch profile's overlapping groups.
    void Clean(bool touchProfile);
    /// With `allowFixups`, what `Copy` and `Clean` change in a default profile makes no difference.
    bool IsSame(const InterfaceProfile_Layout& other, bool allowFixups) const;

    void SetCollapsed(PageCategory category, bool collapsed);
    bool IsCollapsed(PageCategory category);

    /// The lowest interface height at which the groups fit on this screen.
    int MinVerticalResolution();
    void InvalidateMinResolution() { _minResolution = Vector2::Zero; }

    /// Works out which pages and buttons each group offers now.
    void RefreshAllItems();
    /// The group that allows the page or, with `includeOptions`, stands in for it. Null if none does.
    GUIPageIconGrouping* GetCategoryGrouping(PageCategory category, bool includeOptions = false) const;
    GUIPageIconGrouping* GetSettingGrouping(SettingCategory category) const;
    /// Publishes the setting's button as the grid item region; false when no group shows it.
    bool LoadSettingRegion(SettingCategory category) const;

    /// Shows both pages; groups with nothing open go back to what they last showed.
    void OpenUI(PageCategory left, PageCategory right);
    /// With `shutdown` the pages are not told.
    void Close(bool shutdown);
    bool IsPageSelected(PageCategory category) const;
    List<PageCategory> OpenPages() const;
    bool AnyOpen() const { return GetFirstSelectedCategory() != PageCategory::None; }
    PageCategory GetFirstSelectedCategory() const;

    void Draw();
    void DrawClosed();
    /// The editor's preview, which takes no input.
    void DrawEdit();

    /// Lets the shoulder buttons go through the pages.
    void LeftRightPageController();
    // What takes the focus when it leaves a group; null when nothing lies that way.
    GUIControllerItem* GetGroupUp(const GUIPageIconGrouping* sourceGroup, int column) const;
    GUIControllerItem* GetGroupDown(const GUIPageIconGrouping* sourceGroup, int column) const;
    GUIControllerItem* GetGroupLeft(const GUIPageIconGrouping* sourceGroup, int row) const;
    GUIControllerItem* GetGroupRight(const GUIPageIconGrouping* sourceGroup, int row) const;

    /// Calls `action` with each group, the left ones first.
    template <class Action>
    void ForEachGrouping(Action action) const {
        for (const Groupings* side : {&LeftGroupings, &RightGroupings}) {
            for (int i = 0; i < side->Count(); i++) {
                action(*(*side)[i]);
            }
        }
    }

    std::string ProfileName;
    /// Zero is automatic.
    int VerticalResolution = 0;
    /// The held item could go on the equipment page, which therefore stays expanded.
    bool forceEquipmentExpanded = false;
    CollapsedFlags GroupsCollapsed;
    Groupings LeftGroupings;
    Groupings RightGroupings;

    LAYOUT_FIELDS(ProfileName, VerticalResolution, GroupsCollapsed, LeftGroupings, RightGroupings)

private:
    void AddAvailable(PageCategory category);
    bool IsTouchSlot() const;

    /// Zero until it is needed.
    Vector2 _minResolution;
};

} // namespace sod
