/*
 * Draws a resizable panel from a background and a border texture, each cut into nine pieces. The
 * corners keep their size while the edges and the middle stretch to the element's dimensions. Also
 * provides the helper that requests interface textures.
 */
#include "interface/elements/UIPanel.h"

#include "content/assets/AssetRepository.h"
#include "framework/graphics/SpriteBatch.h"

namespace sod {

// The path is relative to the images folder and is requested for immediate loading.
Asset<Texture2D> RequestInterfaceTexture(const std::string& path) {
    return Main::Assets->Request<Texture2D>("Images/" + path, AssetRequestMode::ImmediateLoad);
}

UIPanel::UIPanel()
    : UIPanel(RequestInterfaceTexture("UI/PanelBackground"), RequestInterfaceTexture("UI/PanelBorder")) {}

UIPanel::UIPanel(Asset<Texture2D> customBackground, Asset<Texture2D> customBorder, int customCornerSize,
                 int customBarSize)
    : _cornerSize(customCornerSize), _barSize(customBarSize), _borderTexture(std::move(customBorder)),
      _backgroundTexture(std::move(customBackground)) {
    // Padding of one corner keeps the content area inside the border pieces.
    SetPadding(ToFloat(_cornerSize));
}

void UIPanel::DrawSelf(SpriteBatch& spriteBatch) {
    // The background goes first so that the border lies over it.
    DrawPanel(spriteBatch, _backgroundTexture, BackgroundColor);
    DrawPanel(spriteBatch, _borderTexture, BorderColor);
}

void UIPanel::DrawPanel(SpriteBatch& spriteBatch, const Asset<Texture2D>& texture, Color color) const {
    if (!texture.IsLoaded()) {
        return;
    }
    struct Piece {
        int start, length, sourceStart, sourceLength;
    };
    // Splits one axis in three. With corners of 12 and a bar of 4, a length of 100 becomes 12, 76
    // and 12, read from the texture at 0, 12 and 16.
    const auto cut = [this](int start, int length) {
        const int middle = length - 2 * _cornerSize;
        return std::array{Piece{start, _cornerSize, 0, _cornerSize},
                          Piece{start + _cornerSize, middle, _cornerSize, _barSize},
                          Piece{start + _cornerSize + middle, _cornerSize, _cornerSize + _barSize, _cornerSize}};
    };
    const Rectangle area = GetDimensions().ToRectangle();
    for (const Piece& down : cut(area.Y, area.Height)) {
        for (const Piece& across : cut(area.X, area.Width)) {
            spriteBatch.Draw(texture.Value(), Rectangle(across.start, down.start, across.length, down.length),
                             Rectangle(across.sourceStart, down.sourceStart, across.sourceLength, down.sourceLength),
                             color);
        }
    }
}

} // namespace sod
