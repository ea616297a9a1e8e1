/*
 * Declares elements that show a texture, one frame of a texture, a button that reacts to hovering,
 * and a particle system. The image elements take their size from what they show, while the
 * particle layer keeps the size its style gives it.
 */
#pragma once

#include "content/assets/Asset.h"
#include "game/particles/ParticleRenderer.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;

/// A whole texture, which also gives the element its size.
class UIImage : public UIElement {
public:
    explicit UIImage(Asset<Texture2D> texture) { SetImage(std::move(texture)); }
    void SetImage(Asset<Texture2D> texture);

    // Scales only what is drawn; the element's own size stays that of the texture.
    float ImageScale = 1;
    float Rotation = 0;
    /// Stretched to the element.
    bool ScaleToFit = false;
    sod::Color Color = sod::Color::White;
    /// What it turns about, as a fraction of its size.
    Vector2 NormalizedOrigin;
    // Converts the draw position to whole pixels, but not under ScaleToFit.
    bool RemoveFloatingPointsFromDrawPosition = false;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texture;
};

/// One frame of a texture.
class UIImageFramed : public UIElement {
public:
    UIImageFramed(Asset<Texture2D> texture, Rectangle frame) { SetImage(std::move(texture), frame); }
    void SetImage(Asset<Texture2D> texture, Rectangle frame);
    void SetFrame(Rectangle frame);
    void SetFrame(int frameCountHorizontal, int frameCountVertical, int frameX, int frameY, int sizeOffsetX = 0,
                  int sizeOffsetY = 0);

    sod::Color Color = sod::Color::White;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texture;
    // Set together with Width and Height by SetFrame, so the two agree until the style is changed
    // elsewhere.
    Rectangle _frame;
};

// An image that is dimmed or brightened by hovering, with an optional border while the mouse is
// over it.
class UIImageButton : public UIElement {
public:
    explicit UIImageButton(Asset<Texture2D> texture) { SetImage(std::move(texture)); }
    void SetImage(Asset<Texture2D> texture);
    // Leaves the element's size alone; the border shares the image's top left corner.
    void SetHoverImage(Asset<Texture2D> texture) { _borderTexture = std::move(texture); }
    void SetVisibility(float whenActive, float whenInactive);
    void MouseOver(const UIMouseEvent& evt) override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texture;
    Asset<Texture2D> _borderTexture;
    // Factors on the image's colour, which SetVisibility clamps to between 0 and 1.
    float _visibilityActive = 1;
    float _visibilityInactive = 0.4f;
};

/// Particles that move with the element.
class UIParticleLayer : public UIElement {
public:
    UIParticleLayer();
    void AddParticle(std::shared_ptr<IParticle> particle) { ParticleSystem.Add(std::move(particle)); }
    void ClearParticles() { ParticleSystem.Clear(); }
    void Recalculate() override;

    // Recalculate overwrites its anchor position, so move the origin through the two offsets
    // below.
    ParticleRenderer ParticleSystem;
    // Where the particles' origin is in the element.
    Vector2 AnchorPositionOffsetByPercents;
    // Added after the fraction: 1 and -10 across put the origin 10 pixels inside the right edge.
    Vector2 AnchorPositionOffsetByPixels;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;
};

} // namespace sod
