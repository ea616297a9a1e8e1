#pragma once

#include "content/assets/Asset.h"
#include "interface/overlays/SelectionHolder.h"

namespace sod {

class SpriteBatch;
class Texture2D;

/// A decorative border for the minimap, with buttons that change its zoom.
class MinimapFrame {
public:
    static constexpr float DEFAULT_ZOOM = 1.05f;
    static constexpr float ZOOM_IN_MULTIPLIER = 1.025f;
    static constexpr float ZOOM_OUT_MULTIPLIER = 0.975f;

    MinimapFrame(Asset<Texture2D> frameTexture, Vector2 frameOffset);
    // Positions are relative to the border's corner. A button's own look is part of the border.
    void SetResetButton(Asset<Texture2D> hoverTexture, Vector2 position);
    void SetZoomInButton(Asset<Texture2D> hoverTexture, Vector2 position);
    void SetZoomOutButton(Asset<Texture2D> hoverTexture, Vector2 position);

    /// Once a frame: lights up the button under the pointer, and lets it act while it is held.
    void Update();
    /// The dark square behind the map.
    void DrawBackground(SpriteBatch& spriteBatch) const;
    /// The border.
    void DrawForeground(SpriteBatch& spriteBatch) const;

    Vector2 FramePosition() const { return MinimapPosition + _frameOffset; }
    void SetFramePosition(Vector2 position) { MinimapPosition = position - _frameOffset; }
    const std::string& ConfigKey() const { return _name; }
    const std::string& NameKey() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

    /// The map's own corner on the screen.
    Vector2 MinimapPosition;

private:
    struct Button {
        Vector2 Size() const;
        bool IsTouchingPoint(Vector2 testPoint, Vector2 parentPosition) const;
        void Draw(SpriteBatch& spriteBatch, Vector2 parentPosition) const;

        Vector2 position;
        Asset<Texture2D> hoverTexture;
        void (*onMouseDown)() = nullptr;
        bool IsHighlighted = false;
    };

    Button* GetButtonUnderMouse();

    std::string _name;
    Asset<Texture2D> _frameTexture;
    Vector2 _frameOffset;
    Button _resetButton;
    Button _zoomInButton;
    Button _zoomOutButton;
};

/// What sets the frame styles apart, beside their pictures.
struct MinimapFrameTemplate {
    std::shared_ptr<MinimapFrame> CreateInstance(AssetRequestMode mode) const;

    const char* name;
    Vector2 frameOffset;
    Vector2 resetPosition;
    Vector2 zoomInPosition;
    Vector2 zoomOutPosition;
};

inline constexpr MinimapFrameTemplate kMinimapFrames[] = {
    {"Default", {-8, -15}, {150, 240}, {202, 240}, {176, 240}},
    {"Golden", {-10, -10}, {136, 248}, {96, 248}, {116, 248}},
    {"Remix", {-10, -10}, {200, 234}, {148, 234}, {174, 234}},
    {"Sticks", {-10, -10}, {148, 234}, {200, 234}, {174, 234}},
    {"StoneGold", {-15, -15}, {220, 244}, {244, 188}, {244, 216}},
    {"TwigLeaf", {-20, -20}, {206, 242}, {162, 242}, {184, 242}},
    {"Leaf", {-20, -20}, {212, 244}, {168, 246}, {190, 246}},
    {"Retro", {-10, -10}, {150, 236}, {202, 236}, {176, 236}},
    {"Valkyrie", {-10, -10}, {154, 242}, {206, 240}, {180, 244}},
};

/// All frames, of which the settings choose one.
class MinimapFrameManager : public SelectionHolder<MinimapFrame> {
public:
    /// Draws the active frame's background; the map and then `DrawForeground` follow.
    void DrawTo(SpriteBatch& spriteBatch, Vector2 position) const;
    void DrawForeground(SpriteBatch& spriteBatch) const;

protected:
    void Configuration_OnLoad(Preferences& preferences) override;
    void Configuration_Save(Preferences& preferences) override;
    void PopulateOptionsAndLoadContent(AssetRequestMode mode) override;
};

namespace Main {

inline OrderedMap<std::string, std::shared_ptr<MinimapFrame>> MinimapFrames;

} // namespace Main

} // namespace sod
