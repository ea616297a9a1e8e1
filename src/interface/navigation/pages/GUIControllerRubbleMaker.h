#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// The grid of shapes with the two buttons above it, or the list of materials while that is unfolded.
class GUIControllerRubbleMaker final : public GUIControllerItem {
public:
    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

private:
    enum class Place { Grid, MaterialButton, SizeButton };
    struct Cell {
        /// False when it had to leave an empty grid.
        bool Clamp(int count, int perLine);

        int row = 0;
        int column = 0;
    };

    void NoticeMaterials();
    void NavigateMaterials(int right, int down);
    void NavigateGrid(int right, int down);
    void NavigateButtons(int right, int down);
    void ClampMaterialGrid();
    void ClampRubbleGrid();

    bool wasInFilterGrid = false;
    Cell _material;
    Cell _shape;
    Place _place = Place::Grid;
};

} // namespace sod
