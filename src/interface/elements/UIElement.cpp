/*
 * Keeps the tree of interface elements and carries layout, drawing, hit tests and updates through
 * it. A parent owns its children by shared pointer, and they point back with a plain one.
 * Recalculate works from the parent's inner box downwards, so changed style fields take effect
 * only once it runs again. Drawing goes through the children from first to last and needs a sprite
 * batch that has already begun; hit tests go the other way, so the topmost child answers.
 */
#include "interface/elements/UIElement.h"

#include "framework/graphics/BasicDebugDrawer.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/RenderStates.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/GameTime.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/elements/UserInterface.h"

namespace sod {
namespace {

RasterizerState* OverflowHiddenRasterizerState() {
    static RasterizerState state("OverflowHidden", {.CullMode = CullMode::None, .ScissorTestEnable = true});
    return &state;
}

// A batch takes its states at Begin, so changing them means ending it, which also draws what was
// queued under the old states. Without a sampler it falls back to AnisotropicClamp.
void Restart(SpriteBatch& batch, const RasterizerState* rasterizer, const SamplerState* sampler = nullptr,
             SpriteSortMode mode = SpriteSortMode::Deferred) {
    batch.End();
    batch.Begin(mode, BlendState::AlphaBlend, sampler != nullptr ? sampler : SamplerState::AnisotropicClamp,
                DepthStencilState::None, rasterizer, nullptr, Main::UIScaleMatrix, false);
}

// Limits may be shares of the container too. A wanted 180 between 50 and 150 gives 150, and a
// wanted 20 gives 50.
float Fit(StyleDimension length, StyleDimension least, StyleDimension most, float container) {
    const float wanted = length.GetValue(container);
    return wanted > most.GetValue(container) ? most.GetValue(container) : Max(wanted, least.GetValue(container));
}

CalculatedStyle Shrunk(CalculatedStyle box, float left, float top, float right, float bottom) {
    return {box.X + left, box.Y + top, box.Width - (left + right), box.Height - (top + bottom)};
}

} // namespace

void SnapPoint::Calculate(const UIElement& element) {
    const CalculatedStyle box = element.GetDimensions();
    Position = box.Position() + offset + anchor * Vector2(box.Width, box.Height);
}

void UIElement::Append(std::shared_ptr<UIElement> element) {
    // Takes the element out of its old parent, so it is not in two lists. The pointer passed by
    // value keeps it alive in between.
    element->Remove();
    element->Parent = this;
    Elements.Add(element);
    element->Recalculate();
}

void UIElement::Remove() {
    if (Parent != nullptr) {
        Parent->RemoveChild(*this);
    }
}

void UIElement::RemoveChild(UIElement& child) {
    // Cleared before the list lets go, since that may be the last reference and destroy the child.
    child.Parent = nullptr;
    Elements.RemoveAll([&](const auto& element) { return element.get() == &child; });
}

void UIElement::RemoveAllChildren() {
    for (const auto& child : std::exchange(Elements, {})) {
        child->Parent = nullptr;
    }
}

void UIElement::ExecuteRecursively(const std::function<void(UIElement&)>& action) {
    action(*this);
    // Copied after the action ran here, so children it added are visited, and later changes to the
    // list do not upset the loop.
    for (const auto& child : List(Elements)) {
        child->ExecuteRecursively(action);
    }
}

// The result includes the margins. Alignment shares out the spare room and Left is added to that:
// 50 wide in a parent of 200 starts at 75 with HAlign 0.5, and at 144 with HAlign 1 and Left -6.
CalculatedStyle UIElement::GetDimensionsBasedOnParentDimensions(CalculatedStyle parent) const {
    const float width = Fit(Width, MinWidth, MaxWidth, parent.Width) + MarginLeft + MarginRight;
    const float height = Fit(Height, MinHeight, MaxHeight, parent.Height) + MarginTop + MarginBottom;
    return {parent.X + Left.GetValue(parent.Width) + (parent.Width - width) * HAlign,
            parent.Y + Top.GetValue(parent.Height) + (parent.Height - height) * VAlign, width, height};
}

void UIElement::Recalculate() {
    CalculatedStyle container = Parent != nullptr ? Parent->_innerDimensions : UserInterface::GetDimensions();
    if (Parent != nullptr && Parent->IsList()) {
        // Items in a list may be taller than what is visible of it, so the list's own height must
        // not limit them.
        container.Height = std::numeric_limits<float>::max();
    }

    _outerDimensions = GetDimensionsBasedOnParentDimensions(container);
    _dimensions = Shrunk(_outerDimensions, MarginLeft, MarginTop, MarginRight, MarginBottom);
    _innerDimensions = Shrunk(_dimensions, PaddingLeft, PaddingTop, PaddingRight, PaddingBottom);
    RecalculateChildren();
}

void UIElement::RecalculateChildren() {
    for (const auto& child : Elements) {
        child->Recalculate();
    }
}

void UIElement::CopyStyle(const UIElement& element) {
    for (const auto length :
         {&UIElement::Top, &UIElement::Left, &UIElement::Width, &UIElement::Height, &UIElement::MinWidth,
          &UIElement::MaxWidth, &UIElement::MinHeight, &UIElement::MaxHeight}) {
        this->*length = element.*length;
    }
    for (const auto number : {&UIElement::PaddingTop, &UIElement::PaddingLeft, &UIElement::PaddingRight,
                              &UIElement::PaddingBottom, &UIElement::HAlign, &UIElement::VAlign}) {
        this->*number = element.*number;
    }
    Recalculate();
}

void UIElement::Draw(SpriteBatch& spriteBatch) {
    GraphicsDevice& device = *spriteBatch.graphicsDevice;
    RasterizerState* const rasterizer = device.RasterizerState();
    const Rectangle scissor = device.ScissorRectangle;

    if (UseImmediateMode || OverrideSamplerState != nullptr) {
        Restart(spriteBatch, OverflowHiddenRasterizerState(), OverrideSamplerState,
                UseImmediateMode ? SpriteSortMode::Immediate : SpriteSortMode::Deferred);
        DrawSelf(spriteBatch);
        // Back to the usual sampler and sort mode, or the children would be drawn with this
        // element's own.
        Restart(spriteBatch, OverflowHiddenRasterizerState());
    } else {
        DrawSelf(spriteBatch);
    }
    if (!OverflowHidden) {
        DrawChildren(spriteBatch);
        return;
    }

    // Draws what is queued before the scissor changes; otherwise this element's own sprites would
    // be cut to its inner box as well.
    Restart(spriteBatch, OverflowHiddenRasterizerState());
    device.ScissorRectangle = GetClippingRectangle(spriteBatch);
    device.SetRasterizerState(OverflowHiddenRasterizerState());
    SpriteBatchItem::PushClippedImageRegion(_innerDimensions.ToRectangle(), spriteBatch);
    DrawChildren(spriteBatch);
    SpriteBatchItem::PopClippedImageRegion();
    // Ends the children's batch while their scissor is still set. Restoring the rectangle first
    // would draw the queued children unclipped.
    Restart(spriteBatch, rasterizer);
    device.ScissorRectangle = scissor;
    device.SetRasterizerState(rasterizer);
}

void UIElement::DrawChildren(SpriteBatch& spriteBatch) {
    for (const auto& child : List(Elements)) {
        child->Draw(spriteBatch);
    }
}

Rectangle UIElement::GetClippingRectangle(const SpriteBatch& spriteBatch) const {
    const CalculatedStyle& box = _innerDimensions;
    // Both corners are transformed and subtracted, so a shift in the matrix cancels out: at scale
    // 2, a box from 100 to 150 starts at 200 and is 100 wide. Cutting with the current scissor
    // keeps nested elements inside their ancestors' clipping.
    const Vector2 first = Vector2::Transform(box.Position(), Main::UIScaleMatrix);
    const Vector2 size =
        Vector2::Transform(box.Position() + Vector2(box.Width, box.Height), Main::UIScaleMatrix) - first;
    const Rectangle screen(0, 0, ToInt(Main::UIScale() * Main::screenWidth()),
                           ToInt(Main::UIScale() * Main::screenHeight()));
    return Rectangle::Intersect(
        Rectangle::Intersect({ToInt(first.X), ToInt(first.Y), ToInt(size.X), ToInt(size.Y)}, screen),
        spriteBatch.graphicsDevice->ScissorRectangle);
}

void UIElement::DrawDebugHitbox(BasicDebugDrawer& drawer, float colorIntensity) const {
    colorIntensity += IsMouseHovering ? 0.1f : 0;
    const Rectangle box = _innerDimensions.ToRectangle();
    const Vector2 corners[] = {box.TopLeft(), box.TopRight(), box.BottomRight(), box.BottomLeft()};
    for (int edge = 0; edge < 4; edge++) {
        drawer.DrawLine(corners[edge], corners[(edge + 1) % 4], 2,
                        Main::hslToRgb(colorIntensity, colorIntensity, 0.5f));
    }
}

// Padding counts as inside and margins do not. The edges themselves are outside, so an element of
// zero size is not hit.
bool UIElement::ContainsPoint(Vector2 point) const {
    return point.X > _dimensions.X && point.Y > _dimensions.Y && point.X < _dimensions.X + _dimensions.Width &&
           point.Y < _dimensions.Y + _dimensions.Height;
}

UIElement* UIElement::GetElementAt(Vector2 point) {
    // From last to first, as the last child is drawn on top. A child that ignores the mouse is
    // passed over together with everything below it.
    for (int index = Elements.Count() - 1; index >= 0; index--) {
        if (!Elements[index]->IgnoresMouseInteraction && Elements[index]->ContainsPoint(point)) {
            return Elements[index]->GetElementAt(point);
        }
    }
    return !IgnoresMouseInteraction && ContainsPoint(point) ? this : nullptr;
}

void UIElement::MouseOver(const UIMouseEvent& evt) {
    IsMouseHovering = true;
    Bubble(OnMouseOver, &UIElement::MouseOver, evt);
}

void UIElement::MouseOut(const UIMouseEvent& evt) {
    IsMouseHovering = false;
    Bubble(OnMouseOut, &UIElement::MouseOut, evt);
}

void UIElement::Activate() {
    // Happens at the first activation and ahead of OnActivate. Deactivate does not reset the flag,
    // so a later activation skips it.
    if (!_isInitialized) {
        Initialize();
    }
    OnActivate();
    for (const auto& child : List(Elements)) {
        child->Activate();
    }
}

void UIElement::Deactivate() {
    OnDeactivate();
    for (const auto& child : List(Elements)) {
        child->Deactivate();
    }
}

void UIElement::Initialize() {
    OnInitialize();
    _isInitialized = true;
}

void UIElement::Update(const GameTime& gameTime) {
    // Handlers and children are copied first, so a handler may add or remove some of them during
    // the loop.
    for (const auto& handler : List(OnUpdate)) {
        handler(*this);
    }
    for (const auto& child : List(Elements)) {
        child->Update(gameTime);
    }
}

void UIElement::SetSnapPoint(std::string name, int id, Vector2 anchor, Vector2 offset) {
    _snapPoint = SnapPoint{std::move(name), id, anchor, offset};
}

SnapPoint* UIElement::GetSnapPoint() {
    if (!_snapPoint) {
        return nullptr;
    }
    // Worked out on request, from the box of the last Recalculate. The pointer leads into this
    // element, so it must not outlive it.
    _snapPoint->Calculate(*this);
    return &*_snapPoint;
}

List<SnapPoint*> UIElement::GetSnapPoints() {
    List<SnapPoint*> points;
    if (SnapPoint* own = GetSnapPoint()) {
        points.Add(own);
    }
    for (const auto& child : Elements) {
        points.AddRange(child->GetSnapPoints());
    }
    return points;
}

} // namespace sod
