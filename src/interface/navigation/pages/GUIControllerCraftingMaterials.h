#pragma once

#include "base/core/DateTime.h"
#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// Goes round the ingredients of the focused recipe.
class GUIControllerCraftingMaterials final : public GUIControllerItem {
public:
    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    void NavigateNext() { Navigate({1, 0}); }
    void NavigatePrevious() { Navigate({-1, 0}); }
    int GetSelectedItem() const { return selectedItem; }
    /// Fades to nothing over the second after the last use.
    float UITextAlpha() const;

private:
    int selectedItem = 0;
    TimeSpan LastActivated{};
};

} // namespace sod
