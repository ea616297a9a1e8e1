#pragma once

#include "interface/pages/LookPreview.h"
#include "interface/widgets/ColourSliders.h"

namespace sod {

/// The stylist's window. The choice shows on the player at once; buying keeps it, leaving undoes it.
class GUIHairWindow {
public:
    /// What the present choice costs, in copper.
    static int GetPrice();
    /// How many styles the stylist knows, which grows with the player's victories.
    static int unlockedMaxHair();

    void Draw();
    /// Publishes the window as the grid item region, to which its parts are anchored.
    void LoadRegion() const;

    /// The page with the colours shows, rather than that with the styles.
    bool DrawSliders = false;
    float hairScrollOffset = 0;

private:
    void DrawStyles();
    void HairDraw(int hair, Vector2 position, float scale) const;
    void DrawColours();
    void DrawCategoryButtons();
    void ShowPage(bool sliders);
    void DrawButtons();
    void DrawBuyButton();

    LookPreview _preview;
    ColourSliders _colourSliders;
    float hairScrollMomentum = 0;
    int hairScrollDragging = 0;
    Vector2 hairDragOffset;
    int hairOver = -1;

    float ActionButtonScale = 1;
    float closeScale = 0;
    float hairButtonScale = 0;
    float colourButtonScale = 0;
    float TitleScale = 0;
};

} // namespace sod
