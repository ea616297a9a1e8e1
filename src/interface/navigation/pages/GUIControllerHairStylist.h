#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

/// Moves over the hair window: its tabs, then the styles or the colour sliders, then its two buttons.
class GUIControllerHairStylist final : public GUIPageContentController {
public:
    enum Control { StyleTab, ColourTab, Element, Back, Buy };

    static constexpr int kStylesPerRow = 7;

    GUIControllerHairStylist() : GUIPageContentController(sod::PageCategory::HairStylist) {}

    /// Goes to the style that the player wears.
    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    /// Scrolls to the selected row.
    void UpdateScroll() const;

    int selectedControl = Element;
    /// Counted from the lightness up.
    int itemSlider = 2;
    int itemRow = 0;
    int itemColumn = 0;

private:
    void EnterElement(int slider, int row);
    void NavigateSliders(float y);
    void NavigateStyles(Vector2 step);

    int maxRowIndex = 0;
    int maxRowColumn = 0;
};

} // namespace sod
