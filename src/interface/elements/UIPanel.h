#pragma once

#include "content/assets/Asset.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;

/// A texture of the interface, by its path in the image folder; loaded at once.
Asset<Texture2D> RequestInterfaceTexture(const std::string& path);

/// A frame and a backing, cut from textures of three by three cells.
class UIPanel : public UIElement {
public:
    UIPanel();
    /// Either texture may be empty, and is then not drawn.
    UIPanel(Asset<Texture2D> customBackground, Asset<Texture2D> customBorder, int customCornerSize = 12,
            int customBarSize = 4);

    Color BorderColor = Color::Black;
    Color BackgroundColor = Color(63, 82, 151) * 0.7f;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    void DrawPanel(SpriteBatch& spriteBatch, const Asset<Texture2D>& texture, Color color) const;

    int _cornerSize = 12;
    int _barSize = 4;
    Asset<Texture2D> _borderTexture;
    Asset<Texture2D> _backgroundTexture;
};

} // namespace sod
