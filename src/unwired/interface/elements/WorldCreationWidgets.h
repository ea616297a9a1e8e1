// What pages that create a world show of it. Both only draw.
#pragma once

#include "content/assets/Asset.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;

/// A small picture of the world about to be made, composed of its options.
class UIWorldCreationPreview : public UIElement {
public:
    UIWorldCreationPreview();
    /// The difficulty is that of the world's file, the evil 0 while it is left to chance.
    void UpdateOption(int difficulty, int evil, int size);

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    using Layers = std::vector<Asset<Texture2D>>;

    Layers _backgrounds, _sizes, _evils, _bunnies;
    Asset<Texture2D> _BorderTexture;
    int _difficulty = 0;
    int _evil = 0;
    int _size = 0;
};

/// How far the world's making has come, as a whole and in the present step.
class UIGenProgressBar : public UIElement {
public:
    UIGenProgressBar();
    /// From 0 to 1.
    void SetProgress(float overallProgress, float currentProgress);
    /// A bar filled with a texture, whose tiles end where the filling does. `shadow` lies over them and may be null.
    static void DrawFilling(SpriteBatch& spriteBatch, Texture2D& filling, Texture2D* shadow, Vector2 topLeft,
                            int completedWidth, int totalWidth, Color separator, Color empty);
    /// Always keeps the size of its frame.
    void Recalculate() override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texOuterCrimson, _texOuterCorrupt, _texOuterLower;
    float _overallProgress = 0;
    float _currentProgress = 0;
};

} // namespace sod
