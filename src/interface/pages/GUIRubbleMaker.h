#pragma once

#include "game/state/FlexibleTileWand.h"
#include "interface/navigation/pages/GUIControllerRubbleMaker.h"
#include "interface/pages/ToolPopup.h"

namespace sod {

struct RubbleMakerUI_Layout;
struct VirtualControlsHardwareConfigurationMapping_Layout;

/// Chooses what the rubble makers place: their size, a material from the inventory, and one of its shapes.
class GUIRubbleMaker final : public ToolPopup {
public:
    /// The local player holds one of the three.
    static bool DrawRubbleModeUI();

    void DrawOverlay();
    void Close() override;
    void CloseMaterials();
    bool IsOver(Vector2 position);
    bool IsOverMaterial(Vector2 position);
    Rectangle CalculateRegion() const override;
    Rectangle CalculateMaterialRegion() const;
    /// Lists the materials at hand for the held wand, and keeps the choice among them valid.
    void RefreshOptions();
    int RubbleCount() const { return SelectedMaterial != nullptr ? SelectedMaterial->Options.Count() : 0; }
    int MaterialCount() const { return MaterialOptions.Count(); }
    GUIControllerItem* Navigator() { return &_controller; }

    /// The list of materials is unfolded.
    bool DisplayMaterials = false;
    const FlexibleTileWand::OptionBucket* SelectedMaterial = nullptr;
    const FlexibleTileWand::PlacementOption* SelectedOption = nullptr;

private:
    using TouchMapping = VirtualControlsHardwareConfigurationMapping_Layout;

    void Open() override;
    GUIControllerItem* Controller() override { return &_controller; }
    Vector2 ClampPositionToScreen(const TouchMapping* slot, Vector2 position);
    void CloseIfPressedOutside();
    void SelectMaterial(const FlexibleTileWand::OptionBucket* material);
    void TakeFocus();
    void DrawButtons(const RubbleMakerUI_Layout& layout);
    void DrawShapes(const RubbleMakerUI_Layout& layout);
    void DrawMaterials(const RubbleMakerUI_Layout& layout);
    void DrawUseButton();
    void MaterialItemOver(int index);
    void MaterialItemDraw(int index, Vector2 position, float scale);
    void RubbleItemOver(int index);
    void RubbleItemDraw(int index, Vector2 position, float scale);

    int cursorOverMaterial = -1;
    int cursorOverRubble = -1;
    List<const FlexibleTileWand::OptionBucket*> MaterialOptions;
    /// The page icons kept the focus from the popup in the last frame.
    bool wasExcluded = false;
    float _sizeScale = 0;
    float _materialScale = 0;
    float _useScale = 0;
    GUIInputRegionManager::Interceptor PickingInterceptorMaterials;
    GUIControllerRubbleMaker _controller;
};

} // namespace sod
