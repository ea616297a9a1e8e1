// The navigators of the popups of held tools.
#include "game/world/wiring/WiresUI.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/RubbleMakerUI_Layout.h"
#include "interface/layouts/WireUI_Layout.h"
#include "interface/navigation/pages/GUIControllerRubbleMaker.h"
#include "interface/navigation/pages/GUIControllerWiresUI.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;

/// The first column of the grid that lies below the size button.
constexpr int kSizeButtonColumn = 4;

int ShapeCount() {
    return Gui().GUIRubbleMaker->RubbleCount();
}

int MaterialCount() {
    return Gui().GUIRubbleMaker->MaterialCount();
}

bool MaterialsShown() {
    return Gui().GUIRubbleMaker->DisplayMaterials;
}

// Never below 1, as the row and column sums divide by it.
int ShapesPerLine() {
    return Max(RubbleMakerUI_Layout::Instance().RubbleOptions.ItemLineCount, 1);
}

int MaterialsPerLine() {
    return Max(RubbleMakerUI_Layout::Instance().MaterialOptions.ItemLineCount, 1);
}

} // namespace

// An index, not a count: row 0 has three tools, row 1 has the third only while actuators may be
// drawn.
int GUIControllerWiresUI::LastColumn() const {
    return _selectedRow == 0 || WiresUI::Settings::DrawToolAllowActuators() ? 2 : 1;
}

GUIControllerItem* GUIControllerWiresUI::Navigate(Vector2 navigationVector) {
    // The row moves first, so the column limit below is that of the new row.
    _selectedRow = Clamp(_selectedRow + SignOf(navigationVector.Y), 0, 1);
    if (navigationVector.X > 0 && _selectedColumn < LastColumn()) {
        _selectedColumn++;
    } else if (navigationVector.X < 0 && _selectedColumn > 0) {
        _selectedColumn--;
    }
    return this;
}

Rectangle GUIControllerWiresUI::GetSelectedItemRegion() {
    // Moving from column 2 to a row that ends at 1 leaves the column too high, and so can a change
    // of the actuator setting. It is corrected here before use.
    _selectedColumn = Min(_selectedColumn, LastColumn());
    const WireUI_Layout& layout = WireUI_Layout::Instance();
    const ItemGrid_Layout& grid = layout.ToolOptions;
    const Vector2 size = GUITransactionButton::GetRegion(layout.PlacementBacking).Size();
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    // The product works per axis: the column multiplies width plus spacing, the row height plus
    // spacing.
    return TruncatedRectangle(first + (size + grid.ExtraElementSpacing) * Vector2(_selectedColumn, _selectedRow), size);
}

/// Brings the selection back onto the last item at most.
bool GUIControllerRubbleMaker::Cell::Clamp(int count, int perLine) {
    // An empty list resets the cell to its default and reports false, so the caller can move the
    // focus elsewhere.
    if (count < 1) {
        *this = {};
        return false;
    }
    // With 10 items, 4 to a line, the last one is at row 2, column 1. Row 2, column 3 is pulled
    // back to column 1, while row 1, column 3 stays, as only the last row can be short.
    const int last = count - 1;
    row = Min(row, last / perLine);
    column = row == last / perLine ? Min(column, last % perLine) : column;
    return true;
}

void GUIControllerRubbleMaker::ClampMaterialGrid() {
    _material.Clamp(MaterialCount(), MaterialsPerLine());
}

void GUIControllerRubbleMaker::ClampRubbleGrid() {
    // Without shapes there is no cell to stand on, so the focus falls to the size button. Callers
    // must read _place again afterwards.
    if (!_shape.Clamp(ShapeCount(), ShapesPerLine())) {
        _place = Place::SizeButton;
    }
}

void GUIControllerRubbleMaker::Activate() {
    _place = ShapeCount() >= 1 ? Place::Grid : Place::SizeButton;
    _shape = {};
}

/// A list that has just been unfolded starts at its first material.
void GUIControllerRubbleMaker::NoticeMaterials() {
    // The exchange returns the old flag and sets it at once, so only the first call after the flag
    // was cleared resets the selection.
    if (!std::exchange(wasInFilterGrid, true)) {
        _material = {};
    }
}

GUIControllerItem* GUIControllerRubbleMaker::Navigate(Vector2 navigationVector) {
    const int right = SignOf(navigationVector.X);
    const int down = SignOf(navigationVector.Y);
    if (MaterialsShown()) {
        NoticeMaterials();
        NavigateMaterials(right, down);
        return this;
    }

    // Cleared while the list is folded, so that the next unfolding is noticed.
    wasInFilterGrid = false;
    if (_place == Place::Grid) {
        NavigateGrid(right, down);
    } else {
        NavigateButtons(right, down);
    }
    return this;
}

void GUIControllerRubbleMaker::NavigateMaterials(int right, int down) {
    const int lastRow = Max(MaterialCount() - 1, 0) / MaterialsPerLine();
    // The column may briefly exceed a short last row. ClampMaterialGrid cuts it once the row is
    // known.
    _material.column = Clamp(_material.column + right, 0, MaterialsPerLine() - 1);
    _material.row = Clamp(_material.row + down, 0, lastRow);
    ClampMaterialGrid();
}

void GUIControllerRubbleMaker::NavigateGrid(int right, int down) {
    if (ShapeCount() > 0) {
        // The column moves before the upward exit is checked, so a diagonal step picks the button
        // above the new column.
        _shape.column = Clamp(_shape.column + right, 0, ShapesPerLine() - 1);
    }
    if (down < 0 && _shape.row == 0) {
        // Columns 0 to 3 lead to the material button, the others to the size button.
        // NavigateButtons makes the way back.
        _place = _shape.column < kSizeButtonColumn ? Place::MaterialButton : Place::SizeButton;
        return;
    }
    _shape.row = Clamp(_shape.row + down, 0, Max(ShapeCount() - 1, 0) / ShapesPerLine());
    ClampRubbleGrid();
}

void GUIControllerRubbleMaker::NavigateButtons(int right, int down) {
    if (down > 0 && ShapeCount() >= 1) {
        // Enters the first row below the button being left, so _place must be read before the next
        // line overwrites it. The clamp then handles few shapes: with 3 in a line of 8, column 4
        // becomes 2.
        _shape = {0, _place == Place::SizeButton ? kSizeButtonColumn : 0};
        _place = Place::Grid;
        ClampRubbleGrid();
    } else if (right != 0) {
        _place = right < 0 ? Place::MaterialButton : Place::SizeButton;
    }
}

Rectangle GUIControllerRubbleMaker::GetSelectedItemRegion() {
    const RubbleMakerUI_Layout& layout = RubbleMakerUI_Layout::Instance();
    ControlAnchor::SetMainMenuPageRegion(Gui().GUIRubbleMaker->CalculateRegion());
    if (MaterialsShown()) {
        // Also called here, because the region may be asked for before any step has been taken in
        // the unfolded list.
        NoticeMaterials();
        ClampMaterialGrid();
        return CellRegion(layout.MaterialOptions, layout.MaterialScale, _material.column, _material.row);
    }
    if (_place == Place::Grid) {
        ClampRubbleGrid();
    }
    // Tested a second time because ClampRubbleGrid may just have moved the focus to the size
    // button.
    if (_place == Place::Grid) {
        return CellRegion(layout.RubbleOptions, layout.RubbleScale, _shape.column, _shape.row);
    }
    return GUITransactionButton::GetPickRegion(_place == Place::MaterialButton ? layout.MaterialToggle
                                                                               : layout.SizeToggle);
}

} // namespace sod
