// Buttons that a controller works through an action of their own.
#include "framework/graphics/Texture2D.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod::GUITransactionButton {
namespace {

using Layout = TransactionButton_Layout;

/// The value of `Player::chest` for the void vault.
constexpr int kVoidVault = -5;

/// A held item, and favouring in the void vault, take over the buttons that they share with other actions.
bool IsOverruled(ControllerActionButton* action) {
    // The mappings are read again on each call, and actions are compared by pointer, so an action
    // counts as one of the lists below only if it is the very object that the mappings hold. The
    // action must not be null, because the conflict test calls a method on it.
    const GUIControllerMappings& mappings = *GUIInstance::Active->GUIControllerMappings;
    const std::array heldItemActions{mappings.ThrowItem, mappings.TrashItem, mappings.DepositHeldItem};
    const auto conflicts = [action](ControllerActionButton* other) { return action->Conflicts(other); };
    // The three held-item actions are exempt from this test, or one of them could be overruled by
    // its neighbour or by itself. With an item held, an action outside the list that conflicts
    // with TrashItem is overruled, while TrashItem itself goes on to the chest test.
    if (!Main::mouseItem().IsAir() && std::ranges::count(heldItemActions, action) == 0 &&
        std::ranges::any_of(heldItemActions, conflicts)) {
        return true;
    }
    const std::array chestActions{mappings.ChestQuickStack, mappings.ChestLootAll, mappings.ChestDepositAll,
                                  mappings.ChestRestock,    mappings.ChestRename,  mappings.ChestLoot,
                                  mappings.ChestSort};
    // Only the seven chest actions can lose to favouring, and only while the void vault is open.
    // Any other action that shares the favourite button keeps it.
    return std::ranges::count(chestActions, action) != 0 && Main::LocalPlayer().chest == kVoidVault &&
           conflicts(mappings.FavouriteItem);
}

/// `draw` takes whether the button has the controller's focus.
template <class DrawButton>
InputState WithBanner(ControllerActionButton* action, Layout& layout, std::string_view label, bool disabled,
                      bool hasControllerFocus, bool disablePressedState, bool drawWhenControllerConnected,
                      DrawButton draw) {
    // Without a controller the action is neither listed nor polled. The button is drawn unfocused
    // whatever the caller passed, and the layout is left unchanged.
    if (!ControllerActionManager::AnyControllerConnected()) {
        return draw(false);
    }
    // The action is handled before the choice to draw, so a button that stays hidden still gets
    // its banner entry and can still report a click. On that path the draw never runs, so scale
    // does not move.
    const InputState byAction =
        HandleControllerAction(layout, action, label, disabled, disablePressedState, hasControllerFocus);
    if (!drawWhenControllerConnected) {
        return byAction;
    }
    // The banner shows the glyph, so the button keeps its picture.
    layout.DrawControlsIconOnFocus = false;
    // The layout is the caller's object and not a copy, so all three flags stay cleared after the
    // call and also apply to later draws with it.
    layout.DisableIconOnFocus = false;
    layout.DisableItemOnFocus = false;
    const InputState byPointer = draw(hasControllerFocus);
    // None is the last enumerator, not zero, so it has to be compared by name. Any state from the
    // action wins: Clicked with a pointer state of Over gives Clicked, while None with Over gives
    // Over.
    return byAction == InputState::None ? byPointer : byAction;
}

} // namespace

InputState HandleControllerAction(const Layout& layout, ControllerActionButton* action, std::string_view label,
                                  bool disabled, bool disablePressedState, bool hasControllerFocus) {
    // The null test must come before IsOverruled, which dereferences the action. All three cases
    // return before AddAction, so they leave no banner entry either.
    if (!hasControllerFocus || action == nullptr || IsOverruled(action)) {
        return InputState::None;
    }
    // This comes before the disabled test so that a disabled button is still listed, with its
    // disabled flag passed along.
    GUIInstance::Active->GUIControlsBanner->AddAction(ActionSource::MainMenu, action, std::string(label), nullptr,
                                                      &layout, disabled);
    if (disabled || disablePressedState) {
        return InputState::None;
    }
    const auto controller = ControllerActionManager::Instance->ActiveController();
    // With ClickOnRelease the click comes from GetButtonUp, so a held button reports Down first
    // and Clicked at the end. Otherwise GetButtonDown gives Clicked first, and holding on gives
    // Down.
    if (layout.ClickOnRelease ? action->GetButtonUp(controller) : action->GetButtonDown(controller)) {
        return InputState::Clicked;
    }
    // Over is never returned here, so in WithBanner it can come only from the drawn button.
    return action->GetButtonState(controller) ? InputState::Down : InputState::None;
}

InputState DrawWithBanner(ActionSource, ControllerActionButton* action, Layout& layout, const Item* item,
                          std::string_view label, bool disabled, float& scale, bool forcedPressed,
                          bool hasControllerFocus, bool forceOver, bool disablePressedState,
                          bool drawWhenControllerConnected, bool addTouchBanner) {
    return WithBanner(
        action, layout, label, disabled, hasControllerFocus, disablePressedState, drawWhenControllerConnected,
        [&](bool focused) {
            // The draw takes focused rather than hasControllerFocus, because WithBanner forces it
            // to false when no controller is connected.
            const InputState state =
                Draw(layout, item, label, disabled, scale, forcedPressed, focused, forceOver, disablePressedState);
            // Any state but None is enough, so merely being over the button adds this second
            // entry, beside the one for the action. The controller is tested again because this
            // lambda also runs without one. If the button is not drawn, addTouchBanner has no
            // effect.
            if (state != InputState::None && addTouchBanner && ControllerActionManager::AnyControllerConnected()) {
                const GUIInstance& gui = *GUIInstance::Active;
                gui.GUIControlsBanner->AddAction(ActionSource::MainMenu,
                                                 gui.GUIControllerNavigationController->UIAction[0], std::string(label),
                                                 nullptr, &layout, disabled);
            }
            return state;
        });
}

InputState DrawWithBanner(ActionSource, ControllerActionButton* action, Layout& layout,
                          const DrawItemHandler& itemHandler, Vector2 itemSize, std::string_view label, bool disabled,
                          float& scale, bool forcedPressed, bool hasControllerFocus, bool forceOver,
                          bool disablePressedState, bool drawWhenControllerConnected) {
    // Capturing by reference is enough, since WithBanner calls the lambda before it returns and
    // does not keep it.
    return WithBanner(action, layout, label, disabled, hasControllerFocus, disablePressedState,
                      drawWhenControllerConnected, [&](bool focused) {
                          return Draw(layout, itemHandler, itemSize, label, disabled, scale, forcedPressed, focused,
                                      forceOver, disablePressedState);
                      });
}

InputState DrawWithBanner(ActionSource, ControllerActionButton* action, Layout& layout, Texture2D* itemTexture,
                          Rectangle srcRect, Texture2D* itemTextureHighlight, Rectangle srcRectHighlight,
                          std::string_view label, bool disabled, float& scale,
                          std::optional<Color> overloadedItemColour, bool forcedPressed, bool hasControllerFocus,
                          bool forceOver, bool disablePressedState, bool drawWhenControllerConnected) {
    // The other two texture forms end up here. The source they pass on is unnamed in this overload
    // and so has no effect.
    return WithBanner(action, layout, label, disabled, hasControllerFocus, disablePressedState,
                      drawWhenControllerConnected, [&](bool focused) {
                          return Draw(layout, itemTexture, srcRect, itemTextureHighlight, srcRectHighlight, label,
                                      disabled, scale, overloadedItemColour, forcedPressed, focused, forceOver,
                                      disablePressedState);
                      });
}

InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, Layout& layout, Texture2D* itemTexture,
                          Rectangle srcRect, std::string_view label, bool disabled, float& scale,
                          std::optional<Color> overloadedItemColour, bool forcedPressed, bool hasControllerFocus,
                          bool forceOver, bool disablePressedState, bool drawWhenControllerConnected) {
    // The null texture and empty rectangle select the overload with a highlight, so this form does
    // not call itself.
    return DrawWithBanner(source, action, layout, itemTexture, srcRect, nullptr, {}, label, disabled, scale,
                          overloadedItemColour, forcedPressed, hasControllerFocus, forceOver, disablePressedState,
                          drawWhenControllerConnected);
}

InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, Layout& layout, Texture2D* itemTexture,
                          std::string_view label, bool disabled, float& scale,
                          std::optional<Color> overloadedItemColour, bool forcedPressed, bool hasControllerFocus,
                          bool forceOver, bool disablePressedState, bool drawWhenControllerConnected) {
    // Bounds is read only from a real texture; a null one gets a default rectangle and is still
    // passed on, so the action and the draw are handled as usual.
    return DrawWithBanner(source, action, layout, itemTexture,
                          itemTexture != nullptr ? itemTexture->Bounds() : Rectangle(), label, disabled, scale,
                          overloadedItemColour, forcedPressed, hasControllerFocus, forceOver, disablePressedState,
                          drawWhenControllerConnected);
}

} // namespace sod::GUITransactionButton
