/*
 * Draws two displays for making a world: a picture stacked from texture layers, and a pair of
 * progress bars in a frame. The preview keeps three option numbers from UpdateOption and uses them
 * as indexes into its layer lists on each draw. The progress bar keeps two fractions from
 * SetProgress and turns them into pixel widths. Neither checks or changes the world's settings.
 */
#include "unwired/interface/elements/WorldCreationWidgets.h"

#include "base/core/SharedValue.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/state/Chance.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "interface/elements/UIPanel.h"
#include "interface/widgets/GUIProgressBar.h"

namespace sod {
namespace {

// The values index _backgrounds and _bunnies, so those lists must keep this order.
enum Difficulty : int { Normal, Expert, Master, Journey };

// The order of the names is kept, because callers index the result by option number.
std::vector<Asset<Texture2D>> Load(std::initializer_list<const char*> names) {
    std::vector<Asset<Texture2D>> layers;
    for (const char* name : names) {
        layers.push_back(RequestInterfaceTexture(fmt::format("UI/WorldCreation/Preview{}", name)));
    }
    return layers;
}

} // namespace

// The fourth background repeats the normal one; that difficulty differs by its bunny alone.
UIWorldCreationPreview::UIWorldCreationPreview()
    : _backgrounds(Load({"DifficultyNormal1", "DifficultyExpert1", "DifficultyMaster1", "DifficultyNormal1"})),
      _sizes(Load({"SizeSmall", "SizeMedium", "SizeLarge"})),
      _evils(Load({"EvilRandom", "EvilCorruption", "EvilCrimson"})),
      _bunnies(Load({"DifficultyNormal2", "DifficultyExpert2", "DifficultyMaster2", "DifficultyCreative2"})),
      _BorderTexture(RequestInterfaceTexture("UI/WorldCreation/PreviewBorder")) {
    // The element takes its size from one background, so the backgrounds are expected to match in
    // size.
    Width = StyleDimension::FromPixels(ToFloat(_backgrounds[Expert].Value()->Width));
    Height = StyleDimension::FromPixels(ToFloat(_backgrounds[Expert].Value()->Height));
}

void UIWorldCreationPreview::UpdateOption(int difficulty, int evil, int size) {
    _difficulty = difficulty;
    _evil = evil;
    _size = size;
}

void UIWorldCreationPreview::DrawSelf(SpriteBatch& spriteBatch) {
    const Vector2 corner = GetDimensions().Position();
    // An option outside its list draws nothing. std::ssize is signed, so the comparison with an
    // int holds for negatives too. The offset of 4 sets the layers inside the border.
    const auto draw = [&](const Layers& layers, int option, Color color) {
        if (option >= 0 && option < std::ssize(layers)) {
            spriteBatch.Draw(layers[option].Value(), corner + Vector2(4, 4), color);
        }
    };
    // Harder worlds lie in the dark.
    const bool isDark = _difficulty == Expert || _difficulty == Master;
    // The background stays at full light; the layers above it are dimmed.
    const Color light = isDark ? Color::DarkGray : Color::White;
    draw(_backgrounds, _difficulty, Color::White);
    draw(_sizes, _size, light);
    draw(_evils, _evil, light);
    draw(_bunnies, _difficulty, _difficulty == Master ? light * 1.2f : light);
    // Drawn last, so that the border covers the edges of the layers.
    spriteBatch.Draw(_BorderTexture.Value(), corner, Color::White);
}

UIGenProgressBar::UIGenProgressBar()
    : _texOuterCrimson(RequestInterfaceTexture("UI/WorldGen/Outer_Crimson")),
      _texOuterCorrupt(RequestInterfaceTexture("UI/WorldGen/Outer_Corrupt")),
      _texOuterLower(RequestInterfaceTexture("UI/WorldGen/Outer_Lower")) {
    UIGenProgressBar::Recalculate();
}

void UIGenProgressBar::SetProgress(float overallProgress, float currentProgress) {
    _overallProgress = overallProgress;
    _currentProgress = currentProgress;
}

void UIGenProgressBar::DrawFilling(SpriteBatch& spriteBatch, Texture2D& filling, Texture2D* shadow, Vector2 topLeft,
                                   int completedWidth, int totalWidth, Color separator, Color empty) {
    // Clearing the lowest bit rounds down to an even width: 101 becomes 100.
    const int done = completedWidth & ~1;
    // Tiles are laid from the right end leftwards, so the cut one is at the start. With 100 done
    // and tiles of 40 they land at 60 and 20, and the last shows its right 20 pixels at 0. A
    // texture of width 0 would never end the loop.
    for (int right = done; right > 0; right -= filling.Width) {
        const int width = Min(right, filling.Width);
        spriteBatch.Draw(filling, topLeft + Vector2(right - width, 0),
                         Rectangle(filling.Width - width, 0, width, filling.Height), Color::White);
    }
    if (shadow != nullptr) {
        spriteBatch.Draw(*shadow, topLeft, Rectangle(0, 0, done, shadow->Height), Color::White);
    }
    // The filling is passed as transparent, since the tiles already show it.
    GUIProgressBar::DrawFilling2(spriteBatch, topLeft, filling.Height, done, totalWidth, Color::Transparent, separator,
                                 empty);
}

void UIGenProgressBar::Recalculate() {
    // Set before the base class lays the element out, so a size given from outside does not last.
    Width = StyleDimension::FromPixels(612);
    Height = StyleDimension::FromPixels(70);
    UIElement::Recalculate();
}

void UIGenProgressBar::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr int kLongBarWidth = 570;
    constexpr int kSmallBarWidth = 508;
    // A drunk world has both evils, and cannot decide between them.
    const bool isOther = ReadShared(WorldGen::drunkWorldGen) && OneIn(2);
    // The comparison flips the evil when isOther is true. In a drunk world that is rolled anew on
    // each draw, so the frame and the bar's colour flicker together.
    const bool isCrimson = ReadShared(WorldGen::crimson) != isOther;
    const Vector2 corner = GetDimensions().Position();
    // Progress becomes whole pixels: 0.5 of 570 fills 285. The separator is the filling's colour
    // halfway to black.
    const auto drawBar = [&](Vector2 offset, int height, float progress, int width, Color filled, int empty) {
        GUIProgressBar::DrawFilling2(spriteBatch, corner + offset, height, ToInt(progress * ToFloat(width)), width,
                                     filled, Color::Lerp(filled, Color::Black, 0.5f), Color(empty, empty, empty));
    };
    drawBar({20, 40}, 16, _overallProgress, kLongBarWidth, isCrimson ? Color(255, 237, 131) : Color(95, 242, 86), 48);
    drawBar({50, 60}, 8, _currentProgress, kSmallBarWidth, Color(87, 168, 194), 33);

    const Rectangle area = GetDimensions().ToRectangle();
    // The frame goes over the bars and hides their ends.
    spriteBatch.Draw((isCrimson ? _texOuterCrimson : _texOuterCorrupt).Value(), Vector2(area.X - 8, area.Y),
                     Color::White);
    spriteBatch.Draw(_texOuterLower.Value(), Vector2(area.X + 36, area.Y + 60), Color::White);
}

} // namespace sod
