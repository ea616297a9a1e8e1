// Moving a gamepad's focus between the groups of a profile.
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "game/audio/SoundEngine.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageGroup.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

using Groupings = InterfaceProfile_Layout::Groupings;

/// Past every page's last column: the focus enters from the middle of the screen.
constexpr int kInnermostColumn = 100;

/// The groups of one side that offer pages, and which of them has the focus.
struct PageCycle {
    // Groups without pages are skipped, so focused is an index into groups and not into the side.
    // It is taken before the group is added, which makes it that group's own position. With no
    // page in focus, the group's menu may still have it, and that counts as well.
    PageCycle(const Groupings& side, PageCategory focusedPage) {
        const GUIControllerItem* focus = GUIInstance::Active->GUIControllerNavigationController->CurrentNavigationItem;
        for (const auto& group : side) {
            if (group->_options.empty()) {
                continue;
            }
            if (focusedPage == PageCategory::None ? group->MenuController() == focus
                                                  : group->SelectedCategory() == focusedPage) {
                focused = groups.Count();
            }
            groups.Add(group.get());
        }
    }

    // A side without pages puts nothing in the banner. The text speaks of activating until one of
    // the groups has the focus, and of cycling from then on.
    void Offer(ActionSource source, ControllerActionButton* action, const char* activateKey,
               const char* cycleKey) const {
        if (!groups.empty()) {
            GUIInstance::Active->GUIControlsBanner->AddAction(
                source, action, Language::GetTextValue(focused < 0 ? activateKey : cycleKey));
        }
    }

    // Reacts when the button is let go. The check for an empty side also protects Advance, which
    // divides by the number of groups.
    bool IsRequested(ControllerActionButton* action) const {
        return !groups.empty() && action->GetButtonUp(ControllerActionManager::Instance->ActiveController());
    }

    /// On to the next group or, if there is only one, to its next page.
    void Advance() const {
        // Without a focus, -1 + 1 picks the first group. With two groups and the second focused,
        // (1 + 1) % 2 leads back to the first.
        GUIPageIconGrouping& group = *groups[(focused + 1) % groups.Count()];
        const PageCategory shown = group.SelectedCategory();
        // A group that already shows a page keeps it when the focus arrives from elsewhere. The
        // page changes if none is shown, or if this is the sole group and it has the focus
        // already.
        if (shown == PageCategory::None || (focused >= 0 && groups.Count() == 1)) {
            if (focused >= 0) {
                SoundEngine::PlaySound(SoundID::MenuTick);
            }
            // Wraps around at the end: with three pages and the last one shown, (2 + 1) % 3 gives
            // the first. When no page is shown, an index of -1 also leads to the first.
            group.SetSelectedCategory(group._options[(group._options.IndexOf(shown) + 1) % group._options.Count()]);
        }
        group.ActivateController(true);
    }

    // Borrowed from the profile, which owns the groups. A cycle must not outlive the call that
    // made it.
    List<GUIPageIconGrouping*> groups;
    // Stays at -1 while no group of this side has the focus.
    int focused = -1;
};

// Gives a negative index if the group is not on this side, which the callers use to tell the sides
// apart.
int IndexIn(const Groupings& side, const GUIPageIconGrouping* group) {
    return side.FindIndex([group](const auto& candidate) { return candidate.get() == group; });
}

// Looks along the source's own side for the next group with entries, passing over those without.
// On the other side start is negative and the loop does not run. Null means there is nowhere to
// go.
GUIControllerItem* EnterVertically(const InterfaceProfile_Layout& profile, const GUIPageIconGrouping* source, int step,
                                   int column) {
    for (const Groupings* side : {&profile.LeftGroupings, &profile.RightGroupings}) {
        const int start = IndexIn(*side, source);
        for (int i = start + step; start >= 0 && side->IndexInRange(i); i += step) {
            GUIPageIconGrouping& target = *(*side)[i];
            if (target.HasEntries()) {
                // Columns are counted from each group's left edge. If the target begins two cells
                // further right, column 5 of the source is column 3 of the target. Going up enters
                // at the bottom row, and going down at the top one.
                const int shift = ToInt((target.Location.X - source->Location.X) / kPageCellPitch);
                return target.GetControllerNavigateController(step < 0 ? kPageRows - 1 : 0, column - shift);
            }
        }
    }
    return nullptr;
}

// Finds the group on the other side that lies most nearly level with the given row. A source
// outside the from side gives null, so moving left from a left group leads nowhere here.
GUIControllerItem* EnterAcross(const Groupings& from, const Groupings& to, const GUIPageIconGrouping* source, int row) {
    if (IndexIn(from, source) < 0) {
        return nullptr;
    }
    GUIPageIconGrouping* nearest = nullptr;
    int nearestRow = 0;
    int nearestDistance = std::numeric_limits<int>::max();
    for (const auto& group : to) {
        // The source's row, counted from the top of the candidate. Row 1 of a source that starts
        // three cells lower is row 4 of the candidate.
        const int entryRow = row + ToInt(source->Location.Y - group->Location.Y) / kPageCellPitch;
        // How many rows the entry falls above or below the candidate, and zero if it falls within.
        // On a tie the earlier group wins, because the comparison below is strict.
        const int distance = Abs(entryRow - Clamp(entryRow, 0, kPageRows - 1));
        if (group->HasEntries() && distance < nearestDistance) {
            nearest = group.get();
            nearestRow = entryRow;
            nearestDistance = distance;
        }
    }
    return nearest != nullptr ? nearest->GetControllerNavigateController(nearestRow, kInnermostColumn) : nullptr;
}

} // namespace

// Both sides are examined before either is changed, and both are offered in the banner even if one
// is then advanced. If both buttons are let go at once, the right side goes first and the left
// press is dropped.
void InterfaceProfile_Layout::LeftRightPageController() {
    const GUIInstance& gui = *GUIInstance::Active;
    if (gui.GUIPageIcons->excludeFocus || gui.GUIPageIcons->PagePopupDisplayed()) {
        return;
    }
    const PageCategory focusedPage = GUIPageIconGrouping::GetCategoryFromActiveController();
    const PageCycle left(LeftGroupings, focusedPage);
    const PageCycle right(RightGroupings, focusedPage);
    const GUIControllerMappings& mappings = *gui.GUIControllerMappings;

    left.Offer(ActionSource::InterfaceLeft, mappings.LeftPageCycle, "Mobile.ControlsLeftPageActivate",
               "Mobile.ControlsLeftPageCycle");
    right.Offer(ActionSource::InterfaceRight, mappings.RightPageCycle, "Mobile.ControlsRightPageActivate",
                "Mobile.ControlsRightPageCycle");
    if (right.IsRequested(mappings.RightPageCycle)) {
        right.Advance();
    } else if (left.IsRequested(mappings.LeftPageCycle)) {
        left.Advance();
    }
}

GUIControllerItem* InterfaceProfile_Layout::GetGroupUp(const GUIPageIconGrouping* sourceGroup, int column) const {
    return EnterVertically(*this, sourceGroup, -1, column);
}

GUIControllerItem* InterfaceProfile_Layout::GetGroupDown(const GUIPageIconGrouping* sourceGroup, int column) const {
    return EnterVertically(*this, sourceGroup, 1, column);
}

// Starts from a right group, as the left side is what lies to its left. GetGroupRight is the
// mirror image.
GUIControllerItem* InterfaceProfile_Layout::GetGroupLeft(const GUIPageIconGrouping* sourceGroup, int row) const {
    return EnterAcross(RightGroupings, LeftGroupings, sourceGroup, row);
}

GUIControllerItem* InterfaceProfile_Layout::GetGroupRight(const GUIPageIconGrouping* sourceGroup, int row) const {
    return EnterAcross(LeftGroupings, RightGroupings, sourceGroup, row);
}

} // namespace sod
