// The two stacks of the HUD. Each anchor is a point; a part that is shown pushes the later ones along.
#include "framework/platform/DeviceKind.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/CacheFileManager.h"
#include "framework/platform/files/FileManager.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldTime.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/layouts/BottomCentreHUDAnchor_Layout.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/layouts/RightSideHUDAnchor_Layouts.h"
#include "interface/map/GUIMap.h"
#include "interface/overlays/BigProgressBarSystem.h"
#include "interface/overlays/ScreenKeys.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

using Groupings = InterfaceProfile_Layout::Groupings;
using RightSideHUDAnchorUpdator::HUD_Height;

/// The coin and ammunition columns beside the inventory.
constexpr int kCoinsAndAmmoWidth = 2 * kPageCellPitch;
// What the touch interface needs to the right of the first page for the chat, and for the minimap.
constexpr int kRoomForChat = 410;
constexpr int kRoomForMinimap = 330;
constexpr int kStarColumnPitch = 22;

// Only the position matters, so the size is zero.
Rectangle PointOf(const Anchor_Layout& anchor) {
    return TruncatedRectangle(LayoutCalculator::GetAnchoredPosition(anchor), Vector2::Zero);
}

// Truncates each spacing by itself: two pushes of 10.6 move the anchor 20 pixels, not 21. Callers
// store the anchor first and push afterwards.
void Push(Rectangle& anchor, bool shown, float spacing) {
    anchor.Y += shown ? ToInt(spacing) : 0;
}

bool ChatShown() {
    return GUIInstance::Active->GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown;
}

// A progress of -1 means there is no invasion, and a display faded to zero gives up its room as
// well.
bool InvasionShown() {
    return Main::invasionProgress != -1 && Main::invasionProgressAlpha > 0;
}

bool ProgressIndicatorShown() {
    return WorldGen::IsGeneratingHardMode || WorldFile::SavingWorld || WorldGen::SavingSettings ||
           WorldGen::SavingPlayer || (FileManager::Instance != nullptr && IsUploadingFiles(*FileManager::Instance));
}

bool HorizontalBars() {
    return GUIInstance::Active->GUIHearts->ActiveSet == GUIHearts::ResourceSet::HorizontalBars;
}

/// The room that the stars need beyond their first column.
int WidthOfMoreStars() {
    // Counts the columns after the first. With 10 stars to a column, 20 stars give 19 / 10 = 1
    // column and 22 pixels, and 21 stars give 2 columns and 44. Zero stars give -1 / 10, which is
    // 0.
    const int columns = (GUIInstance::Active->GUIMana->starCount - 1) / GUIMana::ManaGrid().ItemLineCount;
    return HorizontalBars() ? 0 : columns * kStarColumnPitch;
}

/// How much farther left a large minimap reaches than a small one.
int WidthOfMoreMap() {
    const Map_Layout& map = *Map_Layout::Instance;
    const bool isLarge = GUIInstance::Active->GUIMap->miniMapEnabled && GUIInstance::Active->UseLargeMinimap;
    return isLarge ? ToInt(map.MinimapLargeFrame.Size.X - map.MinimapFrame.Size.X) : 0;
}

// Gives -1 when no group from that index on has entries.
int NextInUse(const Groupings& groups, int from) {
    for (int i = from; i < groups.Count(); i++) {
        if (groups[i]->HasEntries()) {
            return i;
        }
    }
    return -1;
}

/// The regions of the groups that show anything, each widened to the right.
List<Rectangle> RegionsInUse(const Groupings& groups, int extraWidth) {
    List<Rectangle> regions;
    for (const auto& group : groups) {
        if (group->HasEntries()) {
            // Widens the copy in the list, not the group's own region. The list keeps the order of
            // the groups.
            regions.Emplace(group->GetRegion()).Width += extraWidth;
        }
    }
    return regions;
}

// Returns the first overlap in list order, not the nearest. The pointer is into the list and lasts
// only while the list is unchanged.
const Rectangle* FirstOverlap(const List<Rectangle>& regions, Rectangle box) {
    const int index = regions.FindIndex([box](Rectangle region) { return box.Intersects(region); });
    return index >= 0 ? &regions[index] : nullptr;
}

/// Finds where the right-hand column's top-right corner goes while pages are open.
class ColumnPlacer {
public:
    // Needs a left group and a right group with entries, because the methods index both without a
    // test; PlaceRightRoot checks this. The regions are measured once here, the left ones a cell
    // wider to keep a gap.
    ColumnPlacer(GUIInstance& gui, const InterfaceProfile_Layout& profile, Point corner)
        : _gui(gui), _profile(profile), _corner(corner), _firstRight(NextInUse(profile.RightGroupings, 0)),
          _left(RegionsInUse(profile.LeftGroupings, kPageCellPitch)), _right(RegionsInUse(profile.RightGroupings, 0)) {}

    void Place() {
        const bool mobile = QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile);
        // The default corner serves if the first right group in use starts below the column. With
        // a corner at 10 and a HUD height of 300, a group at 310 leaves room and one at 309 does
        // not.
        const bool fitsAbove = _profile.RightGroupings[_firstRight]->Location.Y >= _corner.Y + HUD_Height;
        const std::optional<Point> place = fitsAbove ? _corner : mobile ? BesideClosedGroup() : Search();
        _gui.AllowSecondRow = fitsAbove && !DeviceKind::IsHandheld() && HasRoomForSecondRow();
        // Without a place, Right_Root and AllowRowHeight keep what they had, and this flag tells
        // the drawing code to leave the column out.
        _gui.AllowDraw = place.has_value();
        if (mobile) {
            CollapseCoinsIfCrowded();
        }
        if (place) {
            _gui.AllowRowHeight = FreeHeightBelow(*place);
            _gui.Right_Root = {place->X, place->Y, 0, 0};
        }
    }

private:
    Rectangle FirstLeftRegion() const { return _profile.LeftGroupings[0]->GetRegion(); }

    std::optional<Point> BesideClosedGroup() const {
        const bool closed = _profile.RightGroupings[_firstRight]->SelectedCategory() == PageCategory::None;
        // Groups without entries are skipped in both cases, so _right[0] is the region of the
        // group at _firstRight.
        const int x = _right[0].X;
        // The column and the coins must both fit between the groups. The comparison is strict:
        // with x at 1000, a width of 300 and a left side ending at 700 there is no place.
        if (closed && x - _width > FirstLeftRegion().Right() + kCoinsAndAmmoWidth) {
            return Point(x, _corner.Y);
        }
        return std::nullopt;
    }

    /// The second column of readouts stands to the left of the first.
    bool HasRoomForSecondRow() const {
        // The box holds two columns and the extra map width, and ends at the corner. Only left
        // groups are tested, as the first right group is already known to start below it.
        const int width = 2 * RightSideHUDAnchorUpdator::HUD_Width + WidthOfMoreMap();
        return FirstOverlap(_left, {_corner.X - width, _corner.Y, width, HUD_Height}) == nullptr;
    }

    /// Leftward along the top, then along the bottom of each right group in turn.
    std::optional<Point> Search() const {
        const Point screen = LayoutCalculator::ScreenSize();
        const int leftLimit = FirstLeftRegion().Right() + kPageCellPitch;
        int y = _corner.Y;
        for (int passed = 0; y + HUD_Height < screen.Y; passed++) {
            // On a right group the search jumps to its left edge: from x = 1920 with a width of
            // 300, a blocker at 1500 makes the next candidate 1200 to 1500. An overlapping blocker
            // starts left of x, so x shrinks each time and the loop ends.
            for (int x = screen.X; x - _width > leftLimit;) {
                const Rectangle candidate{x - _width, y, _width, HUD_Height};
                if (const Rectangle* blocker = FirstOverlap(_right, candidate)) {
                    x = blocker->X;
                } else if (FirstOverlap(_left, candidate) != nullptr) {
                    // Going farther left only runs deeper into the left side, so the next row is
                    // tried.
                    break;
                } else {
                    return Point(x, y);
                }
            }
            // The bottom of the last right group has been tried. Stopping here also keeps the
            // index below in range.
            if (passed == _right.Count()) {
                break;
            }
            y = _right[passed].Bottom();
        }
        return std::nullopt;
    }

    void CollapseCoinsIfCrowded() {
        // Only a touch interface with the inventory open in the first left group can be crowded.
        // Otherwise an earlier choice by PlaceRightRoot is dropped.
        if (_profile.LeftGroupings[0]->SelectedCategory() != PageCategory::Inventory ||
            !_gui.GUIPageIcons->UsingTouchUI()) {
            _gui.UseCollpasedCoinsAmmo = false;
            return;
        }
        Rectangle inventory = FirstLeftRegion();
        inventory.Width += kCoinsAndAmmoWidth;
        // Adds to the result of PlaceRightRoot, so a collapse asked for by the chat or the minimap
        // stays.
        _gui.UseCollpasedCoinsAmmo |= FirstOverlap(_right, inventory) != nullptr;
    }

    int FreeHeightBelow(Point place) const {
        int limit = LayoutCalculator::ScreenSize().Y;
        for (const List<Rectangle>* side : {&_left, &_right}) {
            for (const Rectangle& region : *side) {
                // Takes regions that share some width with the column and start below its top. For
                // a column from 1600 to 1900 at Y 0, a region from 1700 to 1850 at Y 600 lowers
                // the limit to 600.
                if (region.Right() > place.X - _width && region.X < place.X && region.Y > place.Y) {
                    limit = Min(limit, region.Y);
                }
            }
        }
        return limit;
    }

    GUIInstance& _gui;
    const InterfaceProfile_Layout& _profile;
    Point _corner;
    int _width = HorizontalBars() ? RightSideHUDAnchorUpdator::HUD_Width2 : RightSideHUDAnchorUpdator::HUD_Width;
    int _firstRight;
    List<Rectangle> _left;
    List<Rectangle> _right;
};

void PlaceRightRoot(GUIInstance& gui) {
    const Point screen = LayoutCalculator::ScreenSize();
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    const bool hasGroups = profile != nullptr && !profile->LeftGroupings.empty();
    Point corner{screen.X, 0};

    gui.UseCollpasedCoinsAmmo = false;
    if (hasGroups && gui.GUIPageIcons->DisplayTouchOptions()) {
        // The limits are inclusive: with the chat shown, 410 pixels of room collapse the coins and
        // 411 do not.
        const int room = screen.X - profile->LeftGroupings[0]->GetRegion().Right();
        gui.UseCollpasedCoinsAmmo =
            (ChatShown() && room <= kRoomForChat) || (gui.GUIMap->miniMapEnabled && room <= kRoomForMinimap);
    }
    // The column lines up with the top of the inventory group, but never starts above the screen.
    if (const auto* inventory = hasGroups ? profile->GetCategoryGrouping(PageCategory::Inventory, true) : nullptr) {
        corner.Y = Max(ToInt(LayoutCalculator::GetAnchoredPosition(*inventory).Y), 0);
    }

    // Written before the search, because ColumnPlacer leaves it alone when it finds no place.
    gui.Right_Root = {corner.X, corner.Y, 0, 0};
    // The last test guarantees the right group that ColumnPlacer indexes, and hasGroups the left
    // one.
    if (hasGroups && gui.GUIPageIcons->UseConsoleStyle && profile->AnyOpen() &&
        NextInUse(profile->RightGroupings, 0) >= 0) {
        ColumnPlacer(gui, *profile, corner).Place();
    } else {
        gui.AllowDraw = true;
        gui.AllowSecondRow = true;
        gui.AllowRowHeight = screen.Y;
    }
}

void StackRightSide(GUIInstance& gui) {
    const RightSideHUDAnchor_Layouts& layout = *RightSideHUDAnchor_Layouts::Instance;
    GUIPageIcons& pages = *gui.GUIPageIcons;
    const bool touch = pages.UsingTouchUI();

    Rectangle anchor = PointOf(HorizontalBars() ? layout.StartAnchorHorizontalBars : layout.StartAnchor);
    const int moreStars = WidthOfMoreStars();
    // Applied before the first copy, so the whole column moves left with the stars.
    anchor.X -= moreStars;
    gui.Right_MainUI = anchor;
    gui.Right_TextNotifications = anchor;
    const float mapSpacing = gui.UseLargeMinimap ? layout.MapSpacingLarge : layout.MapSpacing;
    // This spacing is added with or without a minimap; only the amount differs.
    Push(anchor, true, gui.GUIMap->miniMapEnabled ? mapSpacing : layout.NonMapSpacing.Y);
    gui.Right_StatusIndicator = anchor;
    Push(anchor,
         ControllerActionManager::AnyControllerConnected() && pages.DrawRightPageHUD() && !pages.AnyPageSelected(),
         layout.StatusIndicatorSpacing);
    gui.Right_Event = anchor;
    // Here the invasion takes room only in the touch interface. Otherwise the bottom stack makes
    // the room for it, so the two never both do.
    Push(anchor, touch && InvasionShown(), layout.EvemtSpacing);
    gui.Right_BossBar = anchor;
    Push(anchor, touch && Main::BigBossProgressBar().IsTracking(), layout.BossBarSpacing);
    gui.Right_InfoAccessories = anchor;
    gui.Right_AchievementNotifiations = anchor;

    // Starts afresh and so takes none of the pushes above. It has to clear the extra stars and the
    // extra map width together.
    gui.Right_InfoAccessories2 = PointOf(HorizontalBars() ? layout.StartAnchorHorizontalBars2 : layout.StartAnchor2);
    gui.Right_InfoAccessories2.X -= moreStars + WidthOfMoreMap();
    if (touch && !gui.GUIMap->miniMapEnabled) {
        gui.Right_InfoAccessories2.X += ToInt(layout.NonMapSpacing.X);
    }
}

} // namespace

void BottomCentreHUDAnchorUpdator::Update() {
    // The exchange stores the current frame and yields the earlier one, so further calls in the
    // same frame return here. What changes later in the frame shows in the next.
    if (std::exchange(BottomCentreHUDUpdateFrame(), XNAEmberRunner::_frame) == XNAEmberRunner::_frame) {
        return;
    }
    GUIInstance& gui = *GUIInstance::Active;
    const BottomCentreHUDAnchor_Layout& layout = *BottomCentreHUDAnchor_Layout::Instance;
    const bool touch = gui.GUIPageIcons->UsingTouchUI();

    Rectangle anchor = PointOf(layout.StartAnchor);
    gui.BottomCentre_Root = anchor;
    // The chat takes the banner's place, so the banner's room, second line included, is given up
    // while the chat is shown.
    const bool banner =
        ControllerActionManager::AnyControllerConnected() && gui.GUIControlsBanner->ShowBanner && !ChatShown();
    Push(anchor, banner, layout.ControlsBannerSpacing);
    Push(anchor, banner && gui.GUIControlsBanner->DisplayingSecondLine, layout.ControlsBannerSpacingExtraLineSpacing);
    // The chat stays in sight while somebody writes on the drawn keyboard.
    anchor.Y = Min(anchor.Y, ScreenKeys::Top());
    // The later parts build on the limited Y too: with the keyboard's top at 500, an anchor at 620
    // becomes 500 for the chat and what follows. BottomCentre_Root keeps the unlimited point.
    gui.BottomCentre_ChatUI = anchor;
    Push(anchor, !touch && ChatShown(), layout.ChatSpacing);
    gui.BottomCentre_BossBar = anchor;
    // Tests DisplayTouchOptions, whereas the chat and the event bar go by UsingTouchUI.
    Push(anchor, Main::BigBossProgressBar().IsTracking() && !gui.GUIPageIcons->DisplayTouchOptions(),
         layout.BossBarSpacing);
    gui.BottomCentre_EventBar = anchor;
    Push(anchor, !touch && InvasionShown(), layout.EventSpacing);
    gui.BottomCentre_ProgressIndicator = anchor;
    Push(anchor, ProgressIndicatorShown(), layout.ProgressSpacing);
    gui.BottomCentre_Notification = anchor;
}

void RightSideHUDAnchorUpdator::Update() {
    if (std::exchange(currentFrame(), XNAEmberRunner::_frame) == XNAEmberRunner::_frame) {
        return;
    }
    GUIInstance& gui = *GUIInstance::Active;
    // Measuring a group changes the side that the layouts are chosen for.
    const ScopedValue keepSide(gui.GUIPageIcons->UsePageLeftStyle, gui.GUIPageIcons->UsePageLeftStyle);
    PlaceRightRoot(gui);
    StackRightSide(gui);
}

// Updates first, so a caller that runs before the HUD draws gets this frame's value. The result is
// a reference to the field, and a value written through it lasts until the next frame's update
// resets it.
bool& RightSideHUDAnchorUpdator::UseCollpasedCoinsAmmo() {
    Update();
    return GUIInstance::Active->UseCollpasedCoinsAmmo;
}

} // namespace sod
