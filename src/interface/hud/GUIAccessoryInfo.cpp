/*
 * Draws the information readouts as rows of icon and text. Draw has the list rebuilt, works out
 * how many rows fit below the first column's anchor, and gives the rest to a second column if the
 * HUD allows one. With a controller or keyboard the lower limit comes from the page style; with
 * touch it is the top edge of the highest touch control that reaches into the HUD's strip on the
 * right.
 */
#include "interface/hud/GUIAccessoryInfo.h"

#include "content/assets/TextureAssets.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/HudContext.h"
#include "interface/hud/IconColumn.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/layouts/AccessoryInfo_Layout.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/Axis_Layout.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using Hud::Gui;

constexpr int kBottomWithoutPageGroups = 305;
/// What a page's heading takes above it.
constexpr int kHeadingHeight = 18;
constexpr float kRowSize = 22;
constexpr float kTouchControlMargin = 2;

/// Empty for a slot without a control.
Rectangle RegionOf(const TouchSlot& slot) {
    Vector2 centre;
    Vector2 size;
    if (slot.button != nullptr) {
        centre = LayoutCalculator::GetAnchoredPosition(*slot.button);
        size = slot.button->BackingNormal.Size() * slot.button->Scale;
    } else if (slot.stick != nullptr) {
        centre = LayoutCalculator::GetAnchoredPosition(slot.stick->AnchorControl, slot.stick->Anchor,
                                                       slot.stick->CentreLocation);
        size = slot.stick->Backing.Size() * slot.stick->Scale;
    } else {
        return {};
    }
    // The margin is added on both sides, so a control of 40 by 40 takes up 44 by 44 around the
    // same centre.
    size += Vector2(2 * kTouchControlMargin);
    return TruncatedRectangle(centre - size / 2, size);
}

/// How far down a column that starts at `top` may reach.
int ColumnBottom(int top) {
    if (Hud::ControllerConnected() || Hud::KeyboardEnabled()) {
        return Gui().GUIPageIcons->UseConsoleStyle ? RightSideHUDAnchorUpdator::AllowRowHeight() - kHeadingHeight
                                                   : kBottomWithoutPageGroups;
    }

    const Point screen = LayoutCalculator::ScreenSize();
    const bool bars = Gui().GUIHearts->ActiveSet == GUIHearts::ResourceSet::HorizontalBars;
    const int width = bars ? RightSideHUDAnchorUpdator::HUD_Width2 : RightSideHUDAnchorUpdator::HUD_Width;
    // Spans the HUD's width at the right edge, from the column's top down to the end of the
    // screen. Controls that lie elsewhere do not shorten the column.
    const Rectangle strip{screen.X - width, top, width, screen.Y - top};
    int bottom = screen.Y;
    for (int i = 0; i < TouchSlot::Count(); i++) {
        if (const Rectangle control = RegionOf(TouchSlot::Place(i)); control.Intersects(strip)) {
            // On a screen 720 high with controls in the strip at 500 and 380, the column ends at
            // 380.
            bottom = Min(bottom, control.Y);
        }
    }
    return bottom;
}

int RowsThatFit(const AccessoryInfo_Layout& layout, const Texture2D* icon) {
    const ItemGrid_Layout& grid = layout.IconGrid;
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    // A scale below 1 moves the top down by what the row lost: at 0.5 that is 11 pixels.
    const int top = ToInt(first.Y) + ToInt((1 - layout.ItemScale) * kRowSize);
    const float pitch = layout.ItemScale * GUIItemGrid::CellSize(icon).Y + grid.ExtraElementSpacing.Y;
    // With top 100, bottom 305 and a pitch of 24, 205 / 24 gives 8 whole rows. A control that
    // begins above the top makes the height negative, hence the lower limit of 0.
    return Max(ToInt(ToFloat(ColumnBottom(top) - top) / pitch), 0);
}

} // namespace

void GUIAccessoryInfo::Draw() {
    if (Hud::SideWidgetsHidden()) {
        return;
    }
    BuildInfoAccs();
    if (numInfoAccessories == 0) {
        return;
    }

    const AccessoryInfo_Layout& layout = *AccessoryInfo_Layout::Instance;
    const Texture2D* cell = TextureAssets::InfoIcon[0].Value();
    const IconColumns columns(layout.Backing, layout.BackingTLOffset, layout.BackingBROffset, layout.ItemScale);
    const auto drawColumn = [&](const ItemGrid_Layout& grid, int itemOffset, int rows) {
        columns.Draw(grid, cell, rows, [&](int index) {
            // The index counts within one column. If 8 rows fit in the first, row 0 of the second
            // is readout 8.
            const int readout = index + itemOffset;
            const bool idle = InfoState[readout] == StringState::Disabled;
            const bool critter = InfoState[readout] == StringState::Critter;
            return IconColumns::Row{TextureAssets::InfoIcon[DisplayIcons[readout]].Value(),
                                    idle ? layout.DisabledIconColour : layout.IconColour,
                                    idle      ? layout.DisabledItemText
                                    : critter ? layout.CritterItemText
                                              : layout.ItemText,
                                    InfoText[readout]};
        });
    };

    const int firstRows = Min(RowsThatFit(layout, cell), numInfoAccessories);
    drawColumn(layout.IconGrid, 0, firstRows);
    // The second column takes all that is left without a check of its height. Where it is not
    // allowed, the remaining readouts are not drawn.
    if (firstRows < numInfoAccessories && RightSideHUDAnchorUpdator::AllowSecondRow()) {
        drawColumn(layout.IconGridSecondary, firstRows, numInfoAccessories - firstRows);
    }
}

} // namespace sod
