#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

/// Moves over the clothes window: its tabs, then the styles or the colour sliders, then its two buttons.
class GUIControllerDresser final : public GUIPageContentController {
public:
    enum Control { Style, Skin, Eyes, Shirt, Undershirt, Pants, Shoes, Element, Back, Change };

    GUIControllerDresser() : GUIPageContentController(sod::PageCategory::Dresser) {}

    void Activate() override { SelectElement(0); }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;

    int selectedControl = Element;
    /// The style; or the slider, counted from the hue down.
    int Item = 0;

private:
    /// The styles, at the one worn, or else the sliders.
    void SelectElement(int slider);
    void NavigateSliders(float y);
    void NavigateStyles(Vector2 step);
};

} // namespace sod
