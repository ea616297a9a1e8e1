// The standard button. One call a frame lays it out, picks, draws and tells what happened; its only state is the
// animated `scale`, which the caller keeps and may start at 0.
#pragma once

#include "interface/hud/ActionSource.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

class Item;

namespace GUITransactionButton {

enum class InputState { Clicked, Over, Down, None };

/// Draws the caller's own content with its top-left corner at `position`.
using DrawItemHandler = std::function<void(Vector2 position, float itemScale)>;

/// Holding the linked controller button no longer shows or reports `Down`.
inline bool disableControllerInput = false;

/// Shows an item. For null or an empty one it shows the layout's default picture, if there is one.
InputState Draw(const TransactionButton_Layout& layout, const Item* item, std::string_view label, bool disabled,
                float& scale, bool forcedPressed = false, bool hasControllerFocus = false, bool forceOver = false,
                bool disablePressedState = false);
inline InputState Draw(const TransactionButton_Layout& layout, std::nullptr_t, std::string_view label, bool disabled,
                       float& scale, bool forcedPressed = false, bool hasControllerFocus = false,
                       bool forceOver = false, bool disablePressedState = false) {
    return Draw(layout, static_cast<const Item*>(nullptr), label, disabled, scale, forcedPressed, hasControllerFocus,
                forceOver, disablePressedState);
}
/// Shows what the handler draws.
InputState Draw(const TransactionButton_Layout& layout, const DrawItemHandler& itemHandler, Vector2 itemSize,
                std::string_view label, bool disabled, float& scale, bool forcedPressed = false,
                bool hasControllerFocus = false, bool forceOver = false, bool disablePressedState = false);
/// Shows a texture, which may be null, and another while the pointer is over the button.
InputState Draw(const TransactionButton_Layout& layout, Texture2D* itemTexture, Rectangle srcRect,
                Texture2D* itemTextureHighlight, Rectangle srcRectHighlight, std::string_view label, bool disabled,
                float& scale, std::optional<Color> overloadedItemColour = std::nullopt, bool forcedPressed = false,
                bool hasControllerFocus = false, bool forceOver = false, bool disablePressedState = false);
InputState Draw(const TransactionButton_Layout& layout, Texture2D* itemTexture, Rectangle srcRect,
                std::string_view label, bool disabled, float& scale,
                std::optional<Color> overloadedItemColour = std::nullopt, bool forcedPressed = false,
                bool hasControllerFocus = false, bool forceOver = false, bool disablePressedState = false);
InputState Draw(const TransactionButton_Layout& layout, Texture2D* itemTexture, std::string_view label, bool disabled,
                float& scale, std::optional<Color> overloadedItemColour = std::nullopt, bool forcedPressed = false,
                bool hasControllerFocus = false, bool forceOver = false, bool disablePressedState = false);

// The same forms for a button that a controller works through `action`, which is listed in the controls banner. With
// a controller connected the button itself shows only if `drawWhenControllerConnected`.
InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, TransactionButton_Layout& layout,
                          const Item* item, std::string_view label, bool disabled, float& scale,
                          bool forcedPressed = false, bool hasControllerFocus = false, bool forceOver = false,
                          bool disablePressedState = false, bool drawWhenControllerConnected = false,
                          bool addTouchBanner = false);
inline InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, TransactionButton_Layout& layout,
                                 std::nullptr_t, std::string_view label, bool disabled, float& scale,
                                 bool forcedPressed = false, bool hasControllerFocus = false, bool forceOver = false,
                                 bool disablePressedState = false, bool drawWhenControllerConnected = false,
                                 bool addTouchBanner = false) {
    return DrawWithBanner(source, action, layout, static_cast<const Item*>(nullptr), label, disabled, scale,
                          forcedPressed, hasControllerFocus, forceOver, disablePressedState,
                          drawWhenControllerConnected, addTouchBanner);
}
InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, TransactionButton_Layout& layout,
                          const DrawItemHandler& itemHandler, Vector2 itemSize, std::string_view label, bool disabled,
                          float& scale, bool forcedPressed = false, bool hasControllerFocus = false,
                          bool forceOver = false, bool disablePressedState = false,
                          bool drawWhenControllerConnected = false);
InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, TransactionButton_Layout& layout,
                          Texture2D* itemTexture, Rectangle srcRect, Texture2D* itemTextureHighlight,
                          Rectangle srcRectHighlight, std::string_view label, bool disabled, float& scale,
                          std::optional<Color> overloadedItemColour = std::nullopt, bool forcedPressed = false,
                          bool hasControllerFocus = false, bool forceOver = false, bool disablePressedState = false,
                          bool drawWhenControllerConnected = false);
InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, TransactionButton_Layout& layout,
                          Texture2D* itemTexture, Rectangle srcRect, std::string_view label, bool disabled,
                          float& scale, std::optional<Color> overloadedItemColour = std::nullopt,
                          bool forcedPressed = false, bool hasControllerFocus = false, bool forceOver = false,
                          bool disablePressedState = false, bool drawWhenControllerConnected = false);
InputState DrawWithBanner(ActionSource source, ControllerActionButton* action, TransactionButton_Layout& layout,
                          Texture2D* itemTexture, std::string_view label, bool disabled, float& scale,
                          std::optional<Color> overloadedItemColour = std::nullopt, bool forcedPressed = false,
                          bool hasControllerFocus = false, bool forceOver = false, bool disablePressedState = false,
                          bool drawWhenControllerConnected = false);

/// Lists the action in the controls banner and reports its state, unless another action has a better claim to its
/// button.
InputState HandleControllerAction(const TransactionButton_Layout& layout, ControllerActionButton* action,
                                  std::string_view label, bool disabled, bool disablePressedState,
                                  bool hasControllerFocus);

/// The drawn rectangle and the picking rectangle, at rest.
Rectangle GetRegion(const TransactionButton_Layout& layout);
Rectangle GetPickRegion(const TransactionButton_Layout& layout);
Rectangle GetOverloadedPickingRegion(const TransactionButton_Layout& layout, float scale);
/// The drawn rectangle, which also becomes the `Button` control region.
Rectangle LoadButtonRegion(const TransactionButton_Layout& layout, float scale);

} // namespace GUITransactionButton
} // namespace sod
