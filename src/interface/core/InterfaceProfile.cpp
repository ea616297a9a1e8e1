// Copying, comparing and measuring profiles.
#include "framework/platform/QelPlatform.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

using Groupings = InterfaceProfile_Layout::Groupings;

// Fixed at compile time. Where it is false, Copy shifts no group, and CleanGroupList leaves the
// chat entries and the spacing alone.
constexpr bool kMobile = QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile);
// The width that the HUD needs to the right of the first left group.
constexpr int kTouchHudWidth = 330;
// The same room when the touch interface is not in use. SpaceNeeded picks between the two widths.
constexpr int kHudWidth = 248;

/// How much taller the inventory is under touch, which pushes the groups below it down.
int TouchInventoryGrowth() {
    const InterfaceEdit_Layout& sizes = *InterfaceEdit_Layout::Instance;
    return ToInt(sizes.InventoryPageSize.Y - sizes.InventoryPageSize_Console.Y);
}

/// A lone right group stands level with the second left one.
bool RightGroupIsInSecondRow(const InterfaceProfile_Layout& profile) {
    return profile.LeftGroupings.Count() >= 2 && profile.RightGroupings.Count() == 1;
}

// The entries in _options and _settings are not copied, as RefreshAllItems builds them anew.
// Without the selection, the copy starts as if no page had been opened in it.
void CopyGroup(GUIPageIconGrouping& group, const GUIPageIconGrouping& other, bool withSelection) {
    group.AnchorControl = other.AnchorControl;
    group.Anchor = other.Anchor;
    group.Location = other.Location;
    group.AllowedCategories = other.AllowedCategories;
    group.SettingEntries = other.SettingEntries;
    group._lastSelectedCategory = withSelection ? other._lastSelectedCategory : PageCategory::None;
    group._lastSelectedSet = withSelection && other._lastSelectedSet;
}

// Each side keeps its own group objects, so moving a group in the copy leaves the source as it
// was. Groups already present are overwritten in place, and pointers to them stay valid. Slots
// that the resize adds are null until filled here.
void CopyGroupList(Groupings& groups, const Groupings& others, bool withSelection) {
    groups.Resize(others.Count());
    for (int i = 0; i < groups.Count(); i++) {
        if (!groups[i]) {
            groups[i] = std::make_shared<GUIPageIconGrouping>();
        }
        CopyGroup(*groups[i], *others[i], withSelection);
    }
}

void CleanGroupList(const Groupings& groups, bool touchProfile, bool separate) {
    int previousBottom = 0;
    for (const auto& group : groups) {
        group->SettingEntries.Remove(SettingCategory::HousingMenu);
        // The chat is a page under touch, and a button otherwise.
        if (kMobile && touchProfile) {
            group->SettingEntries.Remove(SettingCategory::Chat);
        } else if (kMobile) {
            group->AllowedCategories.Remove(PageCategory::Chat);
        }
        // Pushes overlapping groups apart from top to bottom. If one ends at 400 and the next
        // begins at 380, the next moves down by 20. The bottom is read after the move, so a push
        // carries on to the groups below. Gaps are kept, since the shift is never negative.
        if (separate) {
            group->Location.Y += Max(previousBottom - group->GetRegion().Y, 0);
            previousBottom = group->GetRegion().Bottom();
        }
    }
}

bool IsGroupSame(GUIPageIconGrouping& group, const GUIPageIconGrouping& other, int row, int previousBottom,
                 bool allowFixups) {
    // Recognises what CleanGroupList does to an overlapping group: same column, lower than in the
    // other profile, and its top exactly on the bottom of the group before.
    const bool pushedDown = allowFixups && group.Location.X == other.Location.X &&
                            group.Location.Y > other.Location.Y && group.GetRegion().Y == previousBottom;
    // Also accepts the shift for the taller touch inventory, once for each row above. With a
    // growth of 40, a group in row 1 may stand 40 lower than its counterpart, and one in row 0 not
    // at all.
    const bool movedDown =
        allowFixups && (pushedDown || group.Location == other.Location + Vector2(0, row * TouchInventoryGrowth()));
    // Clean takes the chat setting out of touch profiles, so it must not count as a difference. It
    // is removed from a local list, and the other profile keeps its entry.
    List<SettingCategory> otherSettings = other.SettingEntries;
    if (allowFixups) {
        otherSettings.Remove(SettingCategory::Chat);
    }
    return group.AnchorControl == other.AnchorControl && group.Anchor == other.Anchor &&
           (group.Location == other.Location || movedDown) && group.AllowedCategories == other.AllowedCategories &&
           group.SettingEntries == otherSettings;
}

// Unequal counts end the comparison before the loop, which keeps the index valid for both lists.
// The first difference ends it too. firstRow is the row of the first group, which is 1 for a lone
// right group beside two left ones.
bool IsGroupListSame(const Groupings& groups, const Groupings& others, int firstRow, bool allowFixups) {
    bool same = groups.Count() == others.Count();
    int previousBottom = 0;
    for (int i = 0; same && i < groups.Count(); i++) {
        same = IsGroupSame(*groups[i], *others[i], firstRow + i, previousBottom, allowFixups);
        previousBottom = allowFixups ? groups[i]->GetRegion().Bottom() : 0;
    }
    return same;
}

// Gives the smallest width and height in which the groups and the HUD fit. There must be a left
// group. Height comes from the last group of each side, so the lists are expected to run from top
// to bottom.
Vector2 SpaceNeeded(const InterfaceProfile_Layout& profile) {
    const int screenWidth = LayoutCalculator::ScreenSize().X;
    const int hudWidth = GUIInstance::Active->GUIPageIcons->UsingTouchUI() ? kTouchHudWidth : kHudWidth;
    int width = profile.LeftGroupings.First()->GetUIScaleRegion().Right() + hudWidth;
    int height = profile.LeftGroupings.Last()->GetUIScaleRegion().Bottom();
    if (!profile.RightGroupings.empty()) {
        height = Max(height, profile.RightGroupings.Last()->GetUIScaleRegion().Bottom());
    }
    for (const auto& leftGroup : profile.LeftGroupings) {
        const Rectangle left = leftGroup->GetUIScaleRegion();
        width = Max(width, left.Right());
        for (const auto& rightGroup : profile.RightGroupings) {
            const Rectangle right = rightGroup->GetUIScaleRegion();
            // Groups that share some height must fit next to each other; ones that merely touch do
            // not count. On a screen 1920 wide, a left group ending at 500 and a right one
            // starting at 1400 need 500 + 520 = 1020. Without shared height the right group needs
            // just its 520.
            const bool sideBySide = right.Bottom() > left.Y && right.Y < left.Bottom();
            width = Max(width, (sideBySide ? left.Right() : 0) + screenWidth - right.X);
        }
    }
    return {width, height};
}

} // namespace

bool InterfaceProfile_Layout::IsTouchSlot() const {
    return InterfaceStyles_Layout::CustomProfiles[InterfaceStyles_Layout::TouchSlot].get() == this;
}

void InterfaceProfile_Layout::Copy(const InterfaceProfile_Layout& other, bool copySerialiseSettings) {
    VerticalResolution = other.VerticalResolution;
    CopyGroupList(LeftGroupings, other.LeftGroupings, copySerialiseSettings);
    CopyGroupList(RightGroupings, other.RightGroupings, copySerialiseSettings);
    GroupsCollapsed = copySerialiseSettings ? other.GroupsCollapsed : CollapsedFlags();

    // The source is recognised by its address. Only a copy from one of the Profiles into the touch
    // slot gets the shift. A copy from elsewhere keeps its position, so the growth is not added a
    // second time.
    const auto isOther = [&other](const auto& profile) { return profile.get() == &other; };
    if (kMobile && IsTouchSlot() && RightGroupIsInSecondRow(*this) &&
        std::ranges::any_of(InterfaceStyles_Layout::Instance->Profiles, isOther)) {
        RightGroupings[0]->Location.Y += TouchInventoryGrowth();
    }
}

// Spacing is corrected in the touch slot alone, while touchProfile lets a caller have the touch
// entries cleaned in another profile too.
void InterfaceProfile_Layout::Clean(bool touchProfile) {
    for (const Groupings* side : {&LeftGroupings, &RightGroupings}) {
        CleanGroupList(*side, touchProfile || IsTouchSlot(), kMobile && IsTouchSlot());
    }
}

bool InterfaceProfile_Layout::IsSame(const InterfaceProfile_Layout& other, bool allowFixups) const {
    return VerticalResolution == other.VerticalResolution &&
           IsGroupListSame(LeftGroupings, other.LeftGroupings, 0, allowFixups) &&
           IsGroupListSame(RightGroupings, other.RightGroupings, RightGroupIsInSecondRow(*this) ? 1 : 0, allowFixups);
}

void InterfaceProfile_Layout::SetCollapsed(PageCategory category, bool collapsed) {
    GroupsCollapsed.Set(category, collapsed);
    Main::SettingsSavePending() = true;
}

// Not const, because asking about a category for the first time stores its default.
bool InterfaceProfile_Layout::IsCollapsed(PageCategory category) {
    using Mode = GUIPageIcons::PageCollapseMode;
    const GUIInstance& gui = *GUIInstance::Active;
    const Mode mode = gui.GUIPageIcons->PageMode;
    // The editor shows every page in full, and so does equipment while Draw forces it open.
    // Neither changes the stored choice.
    if (gui.GUIInterfaceEdit->Enabled || (category == PageCategory::Equipment && forceEquipmentExpanded)) {
        return false;
    }
    if (mode != Mode::CollapsedFullClosed && mode != Mode::CollapsedFull) {
        return false;
    }
    // Leaves a choice made earlier alone. Otherwise equipment starts expanded and the rest
    // collapsed.
    GroupsCollapsed.TryAdd(category, category != PageCategory::Equipment);
    return *GroupsCollapsed.Find(category);
}

// Measures once and keeps the result until InvalidateMinResolution is called. Zero means not
// measured yet, and a profile without left groups stays at zero. The width is turned into a height
// by the shape of the safe area: in 1600 by 900, a width of 1280 needs 720, which wins over a
// measured height of 700. Rounding up keeps the last fraction on screen.
int InterfaceProfile_Layout::MinVerticalResolution() {
    if (_minResolution == Vector2::Zero && !LeftGroupings.empty()) {
        _minResolution = SpaceNeeded(*this);
    }
    const Rect safe = XNAEmberRunner::_instance->UICameraSettings->GetViewportSafeRegion();
    return ToInt(std::ceil(Max(_minResolution.Y, safe.height / safe.width * _minResolution.X)));
}

// The camera is applied before the profile is measured and again once the new resolution is set. A
// caller that changes the profile must invalidate its measurement first, or the old one is used.
void InterfaceStyles_Layout::LoadUIResolution() {
    XNAUICameraSettings& camera = *XNAEmberRunner::_instance->UICameraSettings;
    camera.ApplyCamera();
    InterfaceProfile_Layout& profile = Deref(Active());
    const int needed = profile.MinVerticalResolution();
    // A profile equal to Profiles[1] takes the lowest resolution that will do, whatever it has
    // stored.
    const bool alwaysLowest = profile.IsSame(*Instance->Profiles[1], false);

    int resolution = alwaysLowest ? needed : Max(profile.VerticalResolution, needed);
    // Zero means that no resolution was chosen, so the camera's default is used within its limits.
    // The measured need raises the lower limit in console style alone.
    if (profile.VerticalResolution == 0) {
        int lowest = ToInt(camera.GetMinResolution());
        int highest = ToInt(camera.GetMaxResolution());
        if (GUIInstance::Active->GUIPageIcons->UseConsoleStyle) {
            lowest = Max(lowest, needed);
        }
        // Keeps the range valid for the clamp. With limits of 600 and 1080 and a need of 1200 in
        // console style, both ends become 1200.
        highest = Max(highest, lowest);
        resolution = alwaysLowest ? lowest : Clamp(ToInt(camera.GetDefaultVerticalResolution(true)), lowest, highest);
    }
    camera.OverrideVerticalResolution(resolution);
    camera.ResolutionChosenFor = {camera.NativeWidth(), camera.NativeHeight()};
    camera.ApplyCamera();
}

} // namespace sod
