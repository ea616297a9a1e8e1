#include "interface/pages/OptionButton.h"

#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/Texture2D.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

using namespace Page;

InputState OptionButton::Draw() const {
    layout.DrawControlsIconOnFocus = false;
    const InputState state = GUITransactionButton::DrawWithBanner(
        source, action, layout, item, label, disabled, scale, false, PadActive() && pageHasFocus, false,
        !ignoresSplit && Gui().GUIPageOptions->SplitKeyPressed, inMenu && Icons().UseConsoleStyle);
    if (PadActive() && inMenu && state != InputState::None) {
        Offer(source, Mappings().PickupPlaceItem, label, disabled);
    }
    return state;
}

bool OptionButton::Clicked() const {
    return Draw() == InputState::Clicked && (ignoresSplit || !Gui().GUIPageOptions->SplitKeyPressed);
}

void DrawFavouriteButton(TransactionButton_Layout& layout, ActionSource source, Item& item, float& scale) {
    const FavoriteIcons& icons = Inventory_Layout::Instance().FavoriteIcons;
    const bool empty = item.type < 1;
    Texture2D& plain = Deref((empty ? icons.Disabled : item.favorited ? icons.Favorite : icons.Normal).Texture());
    Texture2D& hovered = Deref((empty            ? icons.Disabled
                                : item.favorited ? icons.FavoriteSelected
                                                 : icons.NormalSelected)
                                   .Texture());
    const bool splitting = Gui().GUIPageOptions->SplitKeyPressed;

    layout.DrawControlsIconOnFocus = false;
    const InputState state = GUITransactionButton::DrawWithBanner(
        source, Mappings().FavouriteItem, layout, &plain, plain.Bounds(), &hovered, hovered.Bounds(),
        Language::GetTextValue(!empty && item.favorited ? "Mobile.Unfavorite" : MiscText::Favorite), empty, scale,
        std::nullopt, false, PadActive() && Gui().GUIInventory->HasFocus(), false, splitting);
    if (state == InputState::Clicked && !splitting && !Gui().GUIInventory->InHandItemActionHappened) {
        Tick();
        item.favorited = !item.favorited;
        FindRecipes();
    }
}

} // namespace sod
