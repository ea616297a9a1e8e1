#pragma once

#include "interface/pages/LookPreview.h"
#include "interface/widgets/ColourSliders.h"

namespace sod {

/// The dresser's window. Every change shows on the player at once; leaving without keeping it undoes it.
class GUIClothesWindow {
public:
    /// The values of `Main::selClothes`.
    enum Part { Style, Eyes, Skin, Shirt, Undershirt, Pants, Shoes, PartCount };

    static constexpr int kStyles = 5;

    void Draw();
    /// The name of the dresser in use.
    std::string GetTitle() const;
    /// The place of the worn style among those on offer, or -1.
    int GetSelectedStyle() const;

private:
    void DrawStyles();
    void StyleDraw(int style, Vector2 position);
    void DrawCategoryButtons();
    void SelectPart(int part);
    void DrawButtons();

    LookPreview _preview;
    ColourSliders _colourSliders;
    int styleOver = -1;
    Array<float, PartCount> _partScales{};
    float ChangeButtonScale = 1;
    float closeScale = 0;
    float TitleScale = 0;
};

} // namespace sod
