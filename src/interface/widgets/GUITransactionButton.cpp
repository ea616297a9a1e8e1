/*
 * Draws a button that holds an item, a picture or whatever a handler draws, along with an icon, a
 * controller glyph and a label, and reports how it is being used. The `Draw` overloads pack their
 * arguments into a `Request` and run a `Button` that lives for that one call: input picks the
 * state, the state picks a `Look`, and the look gives textures, colours and a target scale. The
 * caller keeps the scale between frames. The button's region goes to `ControlAnchor` before
 * anything is drawn, so that parts can anchor to it.
 */
#include "interface/widgets/GUITransactionButton.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/state/DrawAnimation.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/ItemAnimations.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/input/controller/GUIControllerInputButton.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/PointedAt.h"

namespace sod::GUITransactionButton {
namespace {

using Layout = TransactionButton_Layout;

/// The sheet of the rubble makers' size badges, largest first.
constexpr int kRubbleBadgeSheet = 257;
// An item's place here is also its frame in the badge sheet, so the order and the count of three
// must match the sheet.
constexpr int kRubbleMakers[] = {ItemID::RubblemakerLarge, ItemID::RubblemakerMedium, ItemID::RubblemakerSmall};
constexpr Vector2 kRubbleBadgeOffset{42.0f, 36.0f};

/// What the caller asks for, whatever the button shows.
struct Request {
    // A view, so the text must outlive the draw.
    std::string_view label;
    bool disabled = false;
    bool forcedPressed = false;
    bool hasControllerFocus = false;
    bool forceOver = false;
    bool disablePressedState = false;
};

// The kind matters in two places: a forced press on an `Item` button shows despite
// `disablePressedState`, and a `Callback` button ignores a forced icon scale.
enum class Content { Item, Callback, Texture };

struct Layer {
    Texture2D* texture = nullptr;
    Color colour;
};

/// The textures and colours of one state.
struct Look {
    // `NormalLook`, `PressedLook` and `DisabledLook` fill these fields by position, so a field
    // that is added or moved has to change in all three.
    Layer backing;
    Layer hoverBacking;
    Layer extra;
    Layer border;
    Color label;
    Color icon;
    Color item;
    float targetScale = 1;
    std::pair<Color, Color> divider;
    std::pair<Color, Color> hoverDivider;
};

Look NormalLook(const Layout& button) {
    return {{button.BackingNormal.Texture(), button.Color},
            {button.HighlightBackingNormal.Texture(), button.HighlightColour},
            {},
            {button.BorderNormal.Texture(), button.NormalBorderColour},
            button.Label.Color,
            button.IconColour,
            button.ItemColour,
            button.Scale,
            {button.Divider.BackingColor, button.Divider.BorderColor},
            {button.DividerHighlightColour, button.DividerHighlightBorderColour}};
}

Look PressedLook(const Layout& button) {
    return {{button.BackingPressed.Texture(), button.PressedColour},
            {button.HighlightBackingPressed.Texture(), button.HighlightPressedColour},
            {button.BackingPressedHighlight.Texture(), button.BackingPressedHighlightColour},
            {button.BorderPressed.Texture(), button.PressedBorderColour},
            button.PressedLabelColour,
            button.PressedIconColour,
            button.PressedItemColour,
            button.PressedScale,
            {button.DividerPressedColour, button.DividerPressedBorderColour},
            {button.DividerPressedHighlightColour, button.DividerPressedHighlightBorderColour}};
}

Look DisabledLook(const Layout& button) {
    return {{button.BackingDisabled.Texture(), button.DisabledColour},
            {button.HighlightBackingDisabled.Texture(), button.HighlightDisabledColour},
            {},
            {button.BorderDisabled.Texture(), button.DisabledBorderColour},
            button.DisabledLabelColour,
            button.DisabledIconColour,
            button.DisabledItemColour,
            button.DisabledScale,
            {button.DividerDisabledColour, button.DividerDisabledBorderColour},
            {button.DividerDisabledHighlightColour, button.DividerDisabledHighlightBorderColour}};
}

bool KeyboardMode() {
    return GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
}

// With `overloadSize` the anchored position is the region's top-left corner and the size follows
// `scale`. Otherwise the region comes from the backing texture and `scale` is not used.
Rectangle RegionAt(const Layout& layout, float scale) {
    if (layout.overloadSize) {
        return TruncatedRectangle(LayoutCalculator::GetAnchoredPosition(layout), layout.overloadedSize * scale);
    }
    return GUIButton::GetRegion(layout, layout.BackingNormal.Texture());
}

/// One button for one frame.
class Button {
public:
    // Keeps references to the layout and to the caller's scale, which `Run` writes, so it must not
    // outlive the call that made it.
    Button(const Layout& layout, Content content, const Request& request, float& scale)
        : _layout(layout), _content(content), _request(request), _scale(scale) {}

    template <class DrawContent>
    InputState Run(DrawContent drawContent) {
        InputState state = InputState::None;
        {
            // Keeps the calls inside from drawing pick regions of their own. The block ends before
            // the flag is read again below, so the button draws its region once, on top.
            const ScopedValue hideRegions(LayoutCalculator::DrawPickingRegions, false);
            if (_scale > _layout.PressedScale || _scale < _layout.Scale) {
                _scale = _layout.Scale;
            }
            // Comes before any placing, because the label and other parts can be anchored to the
            // button. It uses the scale from before this frame's step.
            LoadButtonRegion(_layout, _scale);
            _position = LayoutCalculator::GetAnchoredPosition(_layout);
            // Order matters: input decides the look, and the look's target decides the step. A
            // scale of 1 with a target of 1.1 and a speed of 0.04 becomes 1.04, which the drawing
            // below uses.
            state = ReadInput();
            ChooseLook(state);
            _scale = Clamp(_look.targetScale, _scale - _layout.ScaleSpeed, _scale + _layout.ScaleSpeed);

            DrawBacking();
            if (_layout.DrawItem && !(_request.hasControllerFocus && _layout.DisableItemOnFocus)) {
                drawContent(*this);
            }
            DrawIcon();
            DrawControlIcon();
            DrawLabel();
        }
        if (LayoutCalculator::DrawPickingRegions) {
            DrawPickingRegion();
        }
        return state;
    }

    // A missing item, or one with a type or stack below 1, gives way to the layout's default
    // picture, if there is one.
    void DrawItem(const Item* item) const {
        if (item != nullptr && item->type >= 1 && item->stack >= 1) {
            DrawRealItem(*item);
        } else if (Texture2D* picture = _layout.DefaultItemTexture.Texture()) {
            const Vector2 size = picture->Bounds().Size();
            Main::spriteBatch->Draw(picture, ContentCorner(size), _look.item, 0, Vector2::Zero, ContentScale(size));
        }
    }

    // The handler gets the top-left corner and the scale for content of this unscaled size, and
    // has to apply both itself.
    void DrawThrough(const DrawItemHandler& handler, Vector2 size) const {
        if (handler) {
            handler(ContentCorner(size), ContentScale(size));
        }
    }

    void DrawTexture(Texture2D* texture, Rectangle source, Texture2D* hoverTexture, Rectangle hoverSource,
                     std::optional<Color> colour) const {
        // The hover picture is centred on the same point and drawn at the scale worked out for the
        // normal one, so if the two differ in size they differ on screen too.
        const bool hover = hoverTexture != nullptr && UnderPointer();
        DrawPicture(hover ? hoverTexture : texture, hover ? hoverSource : source, _layout.ItemOffset,
                    ContentScale(source.Size()), colour.value_or(_look.item));
    }

private:
    bool UsesOverloadedPicking() const { return _layout.overloadSize; }
    /// A lifted finger leaves the position behind, but no pointer.
    bool UnderPointer() const { return _highlighted && XNAUIInputLayer::Instance->GetUICursor() != nullptr; }

    InputState ReadInput() {
        // The region is registered even for a disabled button, which can therefore report `Over`.
        const bool hover =
            UsesOverloadedPicking()
                ? GUIInputRegionManager::Instance->RegisterInputRegion(GetOverloadedPickingRegion(_layout, _scale))
                : GUIButton::RegisterPickingRegion(_layout, _layout.BackingNormal.Texture());
        // `forceOver` counts only for an enabled button. The highlight is stricter than `over`: a
        // disabled button has it only with controller focus as well.
        const bool over = hover || (_request.forceOver && !_request.disabled);
        _highlighted = over && (!_request.disabled || _request.hasControllerFocus);
        if (over && _layout.MouseHoverFade && KeyboardMode()) {
            ItemSlot::UpdateTooltipButton(_layout);
        }
        // Only ever set here, so one button does not clear what another has found.
        isAnyPointedAt |= over && !_request.disabled;
        if (!_request.disabled) {
            const GUIControllerNavigationController& pad = *GUIInstance::Active->GUIControllerNavigationController;
            // The pad counts only when the button has focus and its layout shows the control's
            // glyph, the same test as in `DrawControlIcon`.
            const bool linked = _layout.DrawControlsIconOnFocus && _request.hasControllerFocus;
            const bool pointerClick = _layout.ClickOnRelease ? !Main::mouseLeft() && !Main::mouseLeftRelease()
                                                             : Main::mouseLeft() && Main::mouseLeftRelease();
            const bool padClick = _layout.ClickOnRelease ? pad.PressedReleased(_layout.LinkedControl)
                                                         : pad.PressedTriggered(_layout.LinkedControl);
            // Clicked is tested before Down, because on the frame of a press both can hold.
            // Normally a click comes on the first frame and Down while held; with `ClickOnRelease`
            // Down comes first and the click when the button is let go.
            if ((over && pointerClick) || (linked && padClick)) {
                return InputState::Clicked;
            }
            // `disableControllerInput` holds back the pad's Down, but not its click above.
            if ((over && Main::mouseLeft()) ||
                (linked && pad.Pressed(_layout.LinkedControl) && !disableControllerInput)) {
                return InputState::Down;
            }
        }
        return over ? InputState::Over : InputState::None;
    }

    void ChooseLook(InputState state) {
        const bool pressed = state == InputState::Clicked || state == InputState::Down || _request.forcedPressed;
        // `disablePressedState` hides the pressed look of real presses and clicks, though not of a
        // forced press on an item button. A disabled button shows its disabled look even when
        // forced.
        const bool pressShown = !_request.disablePressedState || (_content == Content::Item && _request.forcedPressed);
        _look = _request.disabled       ? DisabledLook(_layout)
                : pressed && pressShown ? PressedLook(_layout)
                                        : NormalLook(_layout);
        // Comes after the state is chosen, so a highlight works on all three looks. `BackingSize`
        // then measures the hover texture.
        if (_highlighted && _look.hoverBacking.texture != nullptr) {
            _look.backing = _look.hoverBacking;
        }
        if (_highlighted && _layout.UseDividerHighlightColours) {
            _look.divider = _look.hoverDivider;
        }
    }

    // Unscaled texture size, even with `overloadSize`; the fitting of content therefore goes by
    // the texture, not by the stretched plate.
    Vector2 BackingSize() const {
        return _look.backing.texture != nullptr ? _look.backing.texture->Bounds().Size() : Vector2::Zero;
    }

    void DrawLayer(Layer layer) const {
        if (layer.texture == nullptr) {
            return;
        }
        if (!_layout.overloadSize) {
            LayoutCalculator::DrawCentred(*Main::spriteBatch, _position, _scale, layer.texture, layer.colour);
            return;
        }
        // A layer keeps the margin that its texture has within the backing's.
        const Vector2 inset =
            _look.backing.texture != nullptr ? BackingSize() - layer.texture->Bounds().Size() : Vector2::Zero;
        // With a backing 52 wide, a border texture 48 wide and an overloaded width of 200 at scale
        // 1, the border is 196 wide and starts 2 in, which leaves 2 on either side.
        const Rectangle box = TruncatedRectangle(_position, (_layout.overloadedSize - inset) * _scale);
        GUIPanel::DrawBacking(box.TopLeft() + inset / 2 * _scale, box.Size(), layer.texture, layer.colour);
    }

    void DrawBacking() const {
        DrawLayer(_look.backing);
        DrawLayer(_look.extra);
        DrawLayer(_look.border);
        if (!_request.disablePressedState && UnderPointer()) {
            DrawLayer({_layout.OverBackingHighlight.Texture(), Color::White});
        }
        if (_layout.DrawDivider) {
            GUIPanel::Draw(_layout.Divider, false, _look.divider.first, _look.divider.second);
        }
    }

    /// The button's scale, less whatever it takes for `size` to fit the backing.
    float FittedScale(Vector2 size, Vector2 offset, bool disableResize) const {
        // The inset comes off both sides and the whole-number offset once: a backing of 52 with an
        // inset of 6 and no offset leaves 40. A picture 80 wide is then drawn at half the button's
        // scale. Smaller ones are not enlarged.
        const Vector2 room = BackingSize() - Vector2(2 * _layout.IconMaxSizeInset + ToInt(offset.X),
                                                     2 * _layout.IconMaxSizeInset + ToInt(offset.Y));
        if (disableResize || (size.X <= room.X && size.Y <= room.Y)) {
            return _scale;
        }
        // When inset and offset exceed the backing the room is negative; the limit of 0 keeps the
        // scale from going negative with it.
        return Max(Min(room.X / size.X, room.Y / size.Y), 0.0f) * _scale;
    }

    // A forced scale replaces the animated one too, so such content does not grow when pressed.
    float ContentScale(Vector2 size) const {
        return _layout.ForceItemScale ? _layout.ForcedItemScale
                                      : FittedScale(size, _layout.ItemOffset, _layout.DisableItemResize);
    }

    // Centres the content on the anchored point plus `ItemOffset`. With `overloadSize` that point
    // is the plate's corner, so the offset has to reach into the plate.
    Vector2 ContentCorner(Vector2 size) const { return _position + _layout.ItemOffset - size * ContentScale(size) / 2; }

    void DrawPicture(Texture2D* texture, Rectangle source, Vector2 offset, float scale, Color colour) const {
        if (texture != nullptr) {
            const Vector2 centre(ToInt(_position.X) + ToInt(offset.X), ToInt(_position.Y) + ToInt(offset.Y));
            LayoutCalculator::DrawCentred(*Main::spriteBatch, centre, source, scale, texture, colour);
        }
    }

    void DrawRealItem(const Item& item) const {
        // Has to come before the texture is read.
        Main::LoadItem(item.type);
        Texture2D& texture = Deref(TextureAssets::Item[item.type].Value());
        const auto& animation = Main::itemAnimations[item.type];
        const Rectangle frame = animation ? animation->GetFrame(texture) : texture.Bounds();
        const float scale = ContentScale(frame.Size());

        Color light = _look.item;
        float pulse = 1;
        ItemSlot::GetItemLight(light, pulse, item);
        const auto draw = [&](Color colour) {
            // The origin lets a pulse spread to both sides. A frame 40 wide at scale 1 and pulse
            // 1.1 has origin 2 and is 44 wide, so it starts 2.2 left of the corner and ends 1.8
            // past the old right edge.
            Main::spriteBatch->Draw(texture, ContentCorner(frame.Size()), frame, colour, 0,
                                    frame.Size() * (pulse * 0.5f - 0.5f), scale * pulse);
        };
        draw(light.A != 255 ? item.GetAlphaFaded(light) : item.GetAlpha(light));
        // Items with a colour of their own get a second, tinted copy on top, worked out from the
        // look's colour and not from `light`.
        if (item.color != Color()) {
            draw(item.GetColor(_look.item));
        }

        if (const int* maker = std::ranges::find(kRubbleMakers, item.type); maker != std::end(kRubbleMakers)) {
            Texture2D& badges = Deref(TextureAssets::Extra[kRubbleBadgeSheet].Value());
            const Rectangle badge = Utils::Frame(badges, 3, 1, ToInt(maker - kRubbleMakers));
            Main::spriteBatch->Draw(badges, _position + kRubbleBadgeOffset * scale, badge, _look.item, 0,
                                    badge.Size() / 2, scale);
        }
    }

    void DrawIcon() const {
        if (!_layout.DrawIcon || (_request.hasControllerFocus && _layout.DisableIconOnFocus)) {
            return;
        }
        // Without a highlight texture the normal icon stays. Unlike the content, a hover icon is
        // fitted by its own size.
        Texture2D* hoverIcon = UnderPointer() ? _layout.IconTextureHighlight.Texture() : nullptr;
        if (Texture2D* icon = hoverIcon != nullptr ? hoverIcon : _layout.IconTexture.Texture()) {
            const bool forced = _layout.ForceIconScale && _content != Content::Callback;
            const float scale = forced
                                    ? _layout.ForcedIconScale
                                    : FittedScale(icon->Bounds().Size(), _layout.IconOffset, _layout.DisableIconResize);
            DrawPicture(icon, icon->Bounds(), _layout.IconOffset, scale, _look.icon);
        }
    }

    void DrawControlIcon() const {
        if (_request.hasControllerFocus && _layout.DrawControlsIconOnFocus) {
            Rectangle cell;
            Texture2D* glyphs = GUIControllerInputButton::GetButtonTexureInformation(_layout.LinkedControl, cell);
            const float scale = _layout.ForceControlIconScale ? _layout.ForcedControlIconScale
                                                              : FittedScale(cell.Size(), _layout.ControlIconOffset,
                                                                            _layout.DisableControlIconResize);
            DrawPicture(glyphs, cell, _layout.ControlIconOffset, scale, _look.icon);
        }
    }

    void DrawLabel() const {
        if (!_layout.DrawLabel) {
            return;
        }
        // In keyboard mode or console style a label with `MouseHoverFade` is not written on the
        // button but handed to the hover text below.
        if (!_layout.MouseHoverFade || !(KeyboardMode() || GUIInstance::Active->GUIPageIcons->UseConsoleStyle)) {
            GUIString::Draw(FittedLabel(), _request.label,
                            _highlighted ? Color(_look.label.ToVector4() * _layout.LabelHighlightTint.ToVector4())
                                         : _look.label);
        } else if (_highlighted && XNAUIInputLayer::UITextAlphaCustom(ToFloat(Main::tooltipTime()), 1) >= 1 / 255.0f) {
            Main::hoverItemName = _request.label;
        }
    }

    /// Words that are too long for a plate are written smaller.
    String_Layout FittedLabel() const {
        constexpr float kMargin = 6;
        // A copy, so shrinking the words leaves the shared layout alone.
        String_Layout label = _layout.Label;
        const bool isCentred = label.AnchorControl == ControlId::Button && label.Anchor == AnchorType::CentreBoth &&
                               label.Alignment == AnchorType::CentreBoth;
        // Only a centred, unwrapped, single-line label is fitted, because the sum below takes the
        // same amount off both sides: 200 wide with `Location.X` at 10 leaves 200 - 2 * 16 = 168.
        if (_layout.overloadSize && isCentred && label.WrapWidth <= 0 &&
            _request.label.find('\n') == _request.label.npos) {
            const float room = _layout.overloadedSize.X - 2 * (Abs(label.Location.X) + kMargin);
            label.Scale = label.GetFont().ScaleToFit(_request.label, label.Scale, room);
        }
        return label;
    }

    void DrawPickingRegion() const {
        const Vector2 half = BackingSize() * _layout.Scale / 2 + _layout.PickBorder;
        if (UsesOverloadedPicking()) {
            const Rectangle region = GetOverloadedPickingRegion(_layout, _scale);
            LayoutCalculator::DrawPickingRegion(*Main::spriteBatch, region.TopLeft(), region.Size());
        } else if (_layout.UseCirclePickingRegion) {
            LayoutCalculator::DrawCentredCirclePickingRegion(*Main::spriteBatch, _position + _layout.PickOffset, half);
        } else {
            LayoutCalculator::DrawCentredPickingRegion(*Main::spriteBatch, _position + _layout.PickOffset, half);
        }
    }

    const Layout& _layout;
    Content _content;
    Request _request;
    float& _scale;
    // The centre of a textured button, but the top-left corner of an overloaded one.
    Vector2 _position;
    // Set by `ReadInput` and read from `ChooseLook` on, so that order must stay.
    bool _highlighted = false;
    Look _look;
};

} // namespace

InputState Draw(const Layout& layout, const Item* item, std::string_view label, bool disabled, float& scale,
                bool forcedPressed, bool hasControllerFocus, bool forceOver, bool disablePressedState) {
    // Filled by position from a run of flags; keep the order in step with `Request`.
    const Request request{label, disabled, forcedPressed, hasControllerFocus, forceOver, disablePressedState};
    return Button(layout, Content::Item, request, scale).Run([item](const Button& button) { button.DrawItem(item); });
}

InputState Draw(const Layout& layout, const DrawItemHandler& itemHandler, Vector2 itemSize, std::string_view label,
                bool disabled, float& scale, bool forcedPressed, bool hasControllerFocus, bool forceOver,
                bool disablePressedState) {
    const Request request{label, disabled, forcedPressed, hasControllerFocus, forceOver, disablePressedState};
    return Button(layout, Content::Callback, request, scale).Run([&](const Button& button) {
        button.DrawThrough(itemHandler, itemSize);
    });
}

InputState Draw(const Layout& layout, Texture2D* itemTexture, Rectangle srcRect, Texture2D* itemTextureHighlight,
                Rectangle srcRectHighlight, std::string_view label, bool disabled, float& scale,
                std::optional<Color> overloadedItemColour, bool forcedPressed, bool hasControllerFocus, bool forceOver,
                bool disablePressedState) {
    const Request request{label, disabled, forcedPressed, hasControllerFocus, forceOver, disablePressedState};
    return Button(layout, Content::Texture, request, scale).Run([&](const Button& button) {
        button.DrawTexture(itemTexture, srcRect, itemTextureHighlight, srcRectHighlight, overloadedItemColour);
    });
}

InputState Draw(const Layout& layout, Texture2D* itemTexture, Rectangle srcRect, std::string_view label, bool disabled,
                float& scale, std::optional<Color> overloadedItemColour, bool forcedPressed, bool hasControllerFocus,
                bool forceOver, bool disablePressedState) {
    return Draw(layout, itemTexture, srcRect, nullptr, {}, label, disabled, scale, overloadedItemColour, forcedPressed,
                hasControllerFocus, forceOver, disablePressedState);
}

InputState Draw(const Layout& layout, Texture2D* itemTexture, std::string_view label, bool disabled, float& scale,
                std::optional<Color> overloadedItemColour, bool forcedPressed, bool hasControllerFocus, bool forceOver,
                bool disablePressedState) {
    // A null texture gets an empty source, and `DrawPicture` draws nothing for it.
    return Draw(layout, itemTexture, itemTexture != nullptr ? itemTexture->Bounds() : Rectangle(), label, disabled,
                scale, overloadedItemColour, forcedPressed, hasControllerFocus, forceOver, disablePressedState);
}

Rectangle GetRegion(const Layout& layout) {
    return RegionAt(layout, layout.Scale);
}

Rectangle GetPickRegion(const Layout& layout) {
    return layout.overloadSize ? GetOverloadedPickingRegion(layout, layout.Scale) : GetRegion(layout);
}

Rectangle GetOverloadedPickingRegion(const Layout& layout, float scale) {
    // Grows by the border on each side after the offset: 100 wide at scale 1 with a border of 5
    // gives 110, with the corner 5 further left.
    Rectangle region = TruncatedRectangle(LayoutCalculator::GetAnchoredPosition(layout), layout.overloadedSize * scale);
    region.Offset(ToInt(layout.PickOffset.X), ToInt(layout.PickOffset.Y));
    region.Inflate(ToInt(layout.PickBorder.X), ToInt(layout.PickBorder.Y));
    return region;
}

// Changes shared state: what is anchored to the button uses this region until another is set.
Rectangle LoadButtonRegion(const Layout& layout, float scale) {
    const Rectangle region = RegionAt(layout, scale);
    ControlAnchor::SetButtonRegion(region);
    return region;
}

} // namespace sod::GUITransactionButton
