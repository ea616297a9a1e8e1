// Writes into the world with tiles, to mark places and distances while working on the generator.
#pragma once

namespace sod::TileFont {

/// Five rows; bit 6 of each is its leftmost column.
using Glyph = std::array<uint8_t, 5>;

struct DrawMode {
    explicit DrawMode(int foreground) : ForegroundTile(foreground) {}
    DrawMode(int foreground, int background)
        : ForegroundTile(foreground), BackgroundTile(background), HasBackground(true) {}

    int ForegroundTile;
    int BackgroundTile = 0;
    bool HasBackground = false;
};

void DrawChar(Point position, const Glyph& glyph, DrawMode mode);
/// Letters, digits, hyphens, spaces and line feeds; anything else is skipped.
void DrawString(Point start, std::string_view text, DrawMode mode);
Point MeasureString(std::string_view text);
void HLineLabel(Point start, int width, std::string_view text, DrawMode mode, bool rightSideText = false);
void VLineLabel(Point start, int height, std::string_view text, DrawMode mode, bool bottomText = false);

} // namespace sod::TileFont
