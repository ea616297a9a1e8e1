#pragma once

// A tree of widgets, each placed and sized relative to its parent.

namespace sod {

class BasicDebugDrawer;
class GameTime;
class SamplerState;
class SpriteBatch;
class UIElement;

/// A length: pixels plus a fraction of the container.
struct StyleDimension {
    float Pixels = 0;
    float Precent = 0;

    static constexpr StyleDimension Fill() { return {0, 1}; }
    static constexpr StyleDimension Empty() { return {0, 0}; }
    static constexpr StyleDimension FromPixels(float pixels) { return {pixels, 0}; }
    static constexpr StyleDimension FromPercent(float fraction) { return {0, fraction}; }
    static constexpr StyleDimension FromPixelsAndPercent(float pixels, float fraction) { return {pixels, fraction}; }

    void Set(float pixels, float precent) { *this = {pixels, precent}; }
    float GetValue(float containerSize) const { return Pixels + Precent * containerSize; }
};

struct CalculatedStyle {
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    Rectangle ToRectangle() const { return {ToInt(X), ToInt(Y), ToInt(Width), ToInt(Height)}; }
    Vector2 Position() const { return {X, Y}; }
    Vector2 Center() const { return {X + Width * 0.5f, Y + Height * 0.5f}; }
};

/// Places in a box, as fractions of its size.
namespace Alignment {
inline constexpr Vector2 TopLeft{0, 0}, Top{0.5f, 0}, TopRight{1, 0};
inline constexpr Vector2 Left{0, 0.5f}, Center{0.5f, 0.5f}, Right{1, 0.5f};
inline constexpr Vector2 BottomLeft{0, 1}, Bottom{0.5f, 1}, BottomRight{1, 1};
} // namespace Alignment

/// Where a gamepad's cursor rests on an element.
struct SnapPoint {
    std::string Name;
    int Id = 0;
    Vector2 anchor;
    Vector2 offset;
    Vector2 Position{};

    void Calculate(const UIElement& element);
};

struct UIMouseEvent {
    /// The element at which the event started, before it bubbled up.
    UIElement* Target = nullptr;
    Vector2 MousePosition;
};

struct UIScrollWheelEvent : UIMouseEvent {
    int ScrollWheelValue = 0;
};

/// Always owned through a `shared_ptr`.
class UIElement : public std::enable_shared_from_this<UIElement> {
public:
    template <class Event>
    using Handlers = List<std::function<void(const Event&, UIElement&)>>;

    UIElement() = default;
    UIElement(const UIElement&) = delete;
    UIElement& operator=(const UIElement&) = delete;
    virtual ~UIElement() { RemoveAllChildren(); }

    /// Takes the element from its old parent, and lays it out.
    void Append(std::shared_ptr<UIElement> element);
    void Remove();
    void RemoveChild(UIElement& child);
    void RemoveAllChildren();
    const List<std::shared_ptr<UIElement>>& Children() const { return Elements; }
    /// Depth first, parents before their children.
    virtual void ExecuteRecursively(const std::function<void(UIElement&)>& action);
    virtual int CompareTo(const UIElement& /*other*/) const { return 0; }

    /// A changed style shows only after this.
    virtual void Recalculate();
    virtual void RecalculateChildren();
    CalculatedStyle GetDimensionsBasedOnParentDimensions(CalculatedStyle parent) const;
    CalculatedStyle GetInnerDimensions() const { return _innerDimensions; }
    CalculatedStyle GetDimensions() const { return _dimensions; }
    CalculatedStyle GetOuterDimensions() const { return _outerDimensions; }
    virtual Rectangle GetViewCullingArea() const { return _dimensions.ToRectangle(); }
    void SetPadding(float pixels) { PaddingTop = PaddingLeft = PaddingRight = PaddingBottom = pixels; }
    /// Everything but the margins.
    void CopyStyle(const UIElement& element);

    /// The batch must be open, and is left open.
    virtual void Draw(SpriteBatch& spriteBatch);
    Rectangle GetClippingRectangle(const SpriteBatch& spriteBatch) const;
    void DrawDebugHitbox(BasicDebugDrawer& drawer, float colorIntensity) const;

    /// The edges are outside.
    virtual bool ContainsPoint(Vector2 point) const;
    UIElement* GetElementAt(Vector2 point);

    // Each runs this element's handlers, then its ancestors'.
    virtual void LeftMouseDown(const UIMouseEvent& evt) { Bubble(OnLeftMouseDown, &UIElement::LeftMouseDown, evt); }
    virtual void LeftMouseUp(const UIMouseEvent& evt) { Bubble(OnLeftMouseUp, &UIElement::LeftMouseUp, evt); }
    virtual void LeftClick(const UIMouseEvent& evt) { Bubble(OnLeftClick, &UIElement::LeftClick, evt); }
    virtual void LeftDoubleClick(const UIMouseEvent& evt) {
        Bubble(OnLeftDoubleClick, &UIElement::LeftDoubleClick, evt);
    }
    virtual void RightMouseDown(const UIMouseEvent& evt) { Bubble(OnRightMouseDown, &UIElement::RightMouseDown, evt); }
    virtual void RightMouseUp(const UIMouseEvent& evt) { Bubble(OnRightMouseUp, &UIElement::RightMouseUp, evt); }
    virtual void RightClick(const UIMouseEvent& evt) { Bubble(OnRightClick, &UIElement::RightClick, evt); }
    virtual void RightDoubleClick(const UIMouseEvent& evt) {
        Bubble(OnRightDoubleClick, &UIElement::RightDoubleClick, evt);
    }
    virtual void ScrollWheel(const UIScrollWheelEvent& evt) { Bubble(OnScrollWheel, &UIElement::ScrollWheel, evt); }
    virtual void MouseOver(const UIMouseEvent& evt);
    virtual void MouseOut(const UIMouseEvent& evt);

    /// The first activation also initialises.
    void Activate();
    void Deactivate();
    void Initialize();
    virtual void Update(const GameTime& gameTime);

    void SetSnapPoint(std::string name, int id, Vector2 anchor = Alignment::Center, Vector2 offset = {});
    SnapPoint* GetSnapPoint();
    virtual List<SnapPoint*> GetSnapPoints();

    UIElement* Parent = nullptr;
    const int UniqueId = _idCounter++;
    StyleDimension Top, Left, Width, Height, MinWidth, MinHeight;
    StyleDimension MaxWidth = StyleDimension::Fill();
    StyleDimension MaxHeight = StyleDimension::Fill();
    float PaddingTop = 0, PaddingLeft = 0, PaddingRight = 0, PaddingBottom = 0;
    float MarginTop = 0, MarginLeft = 0, MarginRight = 0, MarginBottom = 0;
    float HAlign = 0, VAlign = 0;
    bool IgnoresMouseInteraction = false;
    bool OverflowHidden = false;
    bool UseImmediateMode = false;
    bool IsMouseHovering = false;
    SamplerState* OverrideSamplerState = nullptr;

    Handlers<UIMouseEvent> OnLeftMouseDown, OnLeftMouseUp, OnLeftClick, OnLeftDoubleClick, OnRightMouseDown,
        OnRightMouseUp, OnRightClick, OnRightDoubleClick, OnMouseOver, OnMouseOut;
    Handlers<UIScrollWheelEvent> OnScrollWheel;
    List<std::function<void(UIElement&)>> OnUpdate;

protected:
    virtual void DrawSelf(SpriteBatch& /*spriteBatch*/) {}
    virtual void DrawChildren(SpriteBatch& spriteBatch);
    virtual void OnActivate() {}
    virtual void OnDeactivate() {}
    virtual void OnInitialize() {}
    /// A scrolling list lets its children be taller than itself.
    virtual bool IsList() const { return false; }

    List<std::shared_ptr<UIElement>> Elements;

private:
    template <class Event>
    void Bubble(Handlers<Event> handlers, void (UIElement::*raise)(const Event&), const Event& evt) {
        // A handler may remove the element, or change the handlers.
        const auto self = weak_from_this().lock();
        for (const auto& handler : handlers) {
            handler(evt, *this);
        }
        if (Parent != nullptr) {
            (Parent->*raise)(evt);
        }
    }

    static inline int _idCounter = 0;

    CalculatedStyle _innerDimensions, _dimensions, _outerDimensions;
    std::optional<SnapPoint> _snapPoint;
    bool _isInitialized = false;
};

/// The root of a page.
class UIState : public UIElement {
public:
    UIState() {
        Width = Height = StyleDimension::Fill();
        Recalculate();
    }
};

} // namespace sod
