/*
 * Lets the player pick between two placements of the page icons and carries that choice into the
 * layouts. `Draw` shows the current value; a click on it opens the list and registers an input
 * blocker. From then on `DrawList` draws the button and both choices each frame, until a choice or
 * a release of the pointer closes the list. A choice goes through `SetPageControlsAndAdjust`,
 * which shifts the shared icon grids and then stores their positions in the active profile's
 * hardware. The open flag and the blocker change together, so closing has to go through
 * `ClosePageOptions`.
 */
#include "interface/input/touch/editor/PageControlsOption.h"

#include "content/ids/SoundKinds.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/layouts/PageIcons_Layout.h"
#include "interface/layouts/VirtualInputControllerEdit_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using namespace Menus;
using Placement = GUIPageIcons::PageControlsType;

/// Each side has up to three icons.
constexpr int kIcons = 3;
constexpr int kMargin = 2;

const VirtualInputControllerEdit_Layout::ControlsWidgets& Widgets() {
    return VirtualInputControllerEdit_Layout::Instance->EditControlWidgets;
}

// The room is in screen units, while the text is measured unscaled: 100 units at a label scale of
// 0.5 hold 200 units of text.
std::string FittedText(const TransactionButton_Layout& button, Placement placement, float room) {
    const std::string text = Language::GetTextValue(placement == Placement::Vertical ? "Mobile.Side" : "Mobile.Bottom");
    return ShortenEnd(button.Label, text, room / button.Label.Scale);
}

// Measured for the full three icons, however many are shown at the moment.
Rectangle RegionOf(const ItemGrid_Layout& grid) {
    return GUIItemGrid::CalculateRegion(grid, [](int) { return PageIcons_Layout::Instance->ItemScale; }, kIcons);
}

/// How far a span has to move to lie within the limits; the first limit wins.
int Correction(int from, int to, int least, int most) {
    // With limits of 0 and 100, a span from -5 to 20 gives 5, one from 90 to 110 gives -10, and
    // one that lies inside gives 0.
    return from < least ? least - from : Min(most - to, 0);
}

/// The offsets of an anchor on the right run inward.
void Move(ItemGrid_Layout& grid, Point distance) {
    grid.FirstItemLocation +=
        Vector2(ToFloat(HasFlag(grid.FirstItemAnchor, AnchorFlags::Right) ? -distance.X : distance.X),
                ToFloat(HasFlag(grid.FirstItemAnchor, AnchorFlags::Bottom) ? -distance.Y : distance.Y));
}

// The region is inflated only for measuring, so the icons end up at least the margin away from the
// limits.
void PlaceWithin(ItemGrid_Layout& grid, Rectangle limits) {
    Rectangle region = RegionOf(grid);
    region.Inflate(kMargin, kMargin);
    Move(grid, {Correction(region.X, region.Right(), limits.X, limits.Right()),
                Correction(region.Y, region.Bottom(), limits.Y, limits.Bottom())});
}

} // namespace

void PageControlsOption::SetPageControlsAndAdjust(Placement placement) {
    Placement& current = Gui().GUIPageIcons->PageControls;
    // The new placement is already stored by this test. Choosing the current one again leaves the
    // grids and the profile as they are.
    if (std::exchange(current, placement) == placement) {
        return;
    }
    PageIcons_Layout& icons = Deref(PageIcons_Layout::Instance);
    const bool bottom = placement == Placement::Bottom;
    ItemGrid_Layout& left = bottom ? icons.LeftItems_Horizontal : icons.LeftItems;
    ItemGrid_Layout& right = bottom ? icons.RightItems_Horizontal : icons.RightItems;
    // The old grids are those of the other placement, hence the reversed choice.
    const Rectangle oldLeft = RegionOf(bottom ? icons.LeftItems : icons.LeftItems_Horizontal);
    const Rectangle oldRight = RegionOf(bottom ? icons.RightItems : icons.RightItems_Horizontal);
    Move(left, {oldLeft.X - RegionOf(left).X, oldLeft.Y - RegionOf(left).Y});
    // The right group is aligned by its right edge and not its left, as the two grids differ in
    // width. If the old edge is at 1270 and the new one at 1200, the grid moves 70 to the right.
    Move(right, {oldRight.Right() - RegionOf(right).Right(), oldRight.Y - RegionOf(right).Y});

    const Point screen = LayoutCalculator::ScreenSize();
    const int top = GUIPanel::Region(VirtualInputControllerEdit_Layout::Instance->LeftInterfaceRegion).Bottom();
    // The left icons also stay below the editor's left interface region; the right ones may use
    // the full height.
    PlaceWithin(left, {0, top, screen.X / 2, screen.Y - top});
    // The width is what the left half leaves over, so an odd screen width loses no column: 1281 is
    // split into 640 and 641.
    PlaceWithin(right, {screen.X / 2, 0, screen.X - screen.X / 2, screen.Y});

    VirtualControlsProfile_Layout& profile = Deref(Deref(VirtualControlsStyles_Layout::Instance).ActiveProfile());
    VirtualControlsHardwareConfiguration_Layout& hardware = Deref(profile.HardwareConfig());
    // All three values have to be stored before `LoadControlPositions` runs on this configuration.
    hardware.LeftPagePosition = left.FirstItemLocation;
    hardware.RightPagePosition = right.FirstItemLocation;
    hardware.PageControls = placement;
    hardware.LoadControlPositions();
}

bool PageControlsOption::DrawValue() {
    const Placement placement = Gui().GUIPageIcons->PageControls;
    const TransactionButton_Layout& choice =
        placement == Placement::Vertical ? Widgets().SideControls : Widgets().BottomControls;
    Texture2D* icon = choice.IconTexture.Texture();
    // The icon's width is taken off twice: a button of 200 with an icon of 30 leaves 140 for the
    // text.
    const float room = Widgets().PageOptionValue.overloadedSize.X - 2 * choice.IconTexture.Size().X;
    const std::string text = FittedText(Widgets().PageOptionValue, placement, room);
    return GUITransactionButton::Draw(Widgets().PageOptionValue, icon, text, false, _valueScale, std::nullopt,
                                      displayPageOptions) == InputState::Clicked;
}

void PageControlsOption::Draw() {
    if (!displayPageOptions && DrawValue()) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        displayPageOptions = true;
        // The callback captures `this`, so the object must stay where it is while the list is
        // open. Once the interface editor is disabled, the callback closes the list itself and
        // returns false.
        _optionsBlocker.Register([this](Vector2) {
            if (!Gui().GUIInterfaceEdit->Enabled) {
                ClosePageOptions();
            }
            return displayPageOptions;
        });
    }
}

bool PageControlsOption::DrawList() {
    // The blocker is off only while the list draws its own buttons, so that these still get the
    // input.
    const bool wasOpen = _optionsBlocker.SetActive(false);
    AddBackHint();
    GUIPanel::Draw(Widgets().OptionsGreyout);
    GUIPanel::Draw(Widgets().PageOptionsBacking);
    // The result is ignored: a click on the value while the list is open ends in the release test
    // below and closes the list.
    DrawValue();
    std::optional<Placement> chosen;
    const auto offer = [&](const TransactionButton_Layout& button, Placement placement, float& scale) {
        const float room = button.overloadedSize.X - button.IconTexture.Size().X;
        const std::string text = FittedText(button, placement, room);
        if (GUITransactionButton::Draw(button, nullptr, text, false, scale,
                                       Gui().GUIPageIcons->PageControls == placement) == InputState::Clicked) {
            // Only noted here and applied after both buttons are drawn, so that both are
            // highlighted by the same placement.
            chosen = placement;
        }
    };
    offer(Widgets().SideControls, Placement::Vertical, SideControls);
    offer(Widgets().BottomControls, Placement::Bottom, BottomControls);
    _optionsBlocker.SetActive(true);

    if (chosen) {
        SetPageControlsAndAdjust(*chosen);
    }
    // A release without a choice closes the list too, but only if the blocker was active before
    // this call.
    if (chosen || (wasOpen && PointerReleased())) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        ClosePageOptions();
    }
    return chosen.has_value();
}

// Also reached from inside the blocker's own callback.
void PageControlsOption::ClosePageOptions() {
    displayPageOptions = false;
    _optionsBlocker.Unregister();
}

} // namespace sod
