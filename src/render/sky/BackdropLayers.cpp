/*
 * Places, scales and repeats the pictures of the surface backdrop. The functions pass their
 * results on through shared variables such as bgScale, bgParallax, bgTopY and bgStartX. A layer's
 * own scale, parallax and height are set first, SetBackgroundOffsets may then replace them,
 * PlaceLayerHorizontally reads the final parallax, and DrawLayerCopies draws with what the others
 * left. Calling them in another order would place a picture by the values of the layer before it.
 */
#include "render/sky/BackdropLayers.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldProgress.h"
#include "render/sky/SkyManager.h"

namespace sod::Main {
namespace {

/// A field of zero leaves the layer's own value.
struct Placement {
    int picture;
    float scale;
    double parallax;
    LayerHeight height;
};

constexpr int kRainbowPicture = 18;

// Pictures have no names; the numbers are those of their files.
constexpr Placement kPlacements[] = {
    {kRainbowPicture, 1.1f, 0.17, {1400, 1100}},
    {207, 0, 0.32, {}},
    {219, 0, 0.25, {}},
    {220, 0, 0.34, {}},
    {221, 0, 0.43, {}},
    {222, 0, 0, {1800, 1400}},
    {223, 0, 0, {2150, 1850}},
    {224, 0, 0, {2500, 2400}},
    {234, 0, 0.23, {1700, 1150}},
    {235, 0, 0.33, {1950, 1550}},
    {236, 0, 0.41, {2100, 2000}},
    {237, 0, 0, {1800, 1500}},
    {238, 0, 0, {1950, 1500}},
    {239, 0, 0, {2100, 1900}},
    {240, 1.15f, 0.30, {1800, 1500}},
    {241, 1.21f, 0.43, {1950, 1300}},
    {242, 1.34f, 0.49, {2100, 1400}},
    {243, 1.15f, 0.25, {1800, 1400}},
    {244, 1.21f, 0.35, {1950, 1550}},
    {245, 1.24f, 0.45, {2100, 1650}},
    {248, 1.30f, 0.37, {1800, 1100}},
    {249, 1.40f, 0.43, {1950, 1200}},
    {250, 1.70f, 0.49, {2000, 1000}},
    {255, 1.15f, 0.25, {1800, 1450}},
    {256, 1.21f, 0.32, {1950, 1550}},
    {257, 1.34f, 0.40, {2100, 1550}},
    {258, 1.25f, 0.23, {1800, 850}},
    {259, 1.31f, 0.33, {1950, 1500}},
    {260, 1.34f, 0.40, {2100, 1650}},
    {261, 0, 0.27, {}},
    {262, 0, 0.40, {}},
    {263, 1.25f, 0.23, {1800, 1450}},
    {264, 1.31f, 0.33, {1950, 1700}},
    {265, 1.34f, 0.40, {2100, 2000}},
    {266, 1.31f, 0.33, {1950, 1600}},
    {267, 1.25f, 0.23, {1700, 1300}},
    {268, 1.34f, 0.41, {2100, 1850}},
    {273, 0, 0.49, {2100, 1560}},
    {279, 2.5f, 0.35, {1850, 1750}},
    {282, 2.6f, 0.25, {1800, 1340}},
    {284, 0, 0.23, {1600, 900}},
    {285, 0, 0.36, {1900, 960}},
    {286, 0, 0.42, {2100, 1200}},
    {287, 0, 0.21, {1700, 1560}},
    {288, 0, 0.33, {1950, 1730}},
    {289, 0, 0.41, {2100, 1400}},
};

using ValueByPicture = std::pair<int, int>;

// Pixels to add to a layer's top, so negative values raise the picture.
constexpr ValueByPicture kYOffsets[] = {
    {59, -550},  {93, -50},   {168, -50},  {169, -50},  {170, -50},  {171, -100}, {172, 130},  {176, -760}, {177, -200},
    {179, -100}, {180, -350}, {181, -350}, {182, -350}, {183, -350}, {246, -150}, {247, -150}, {263, -700}, {269, -100},
    {270, -50},  {271, -300}, {272, -380}, {277, -260}, {278, -120}, {280, -170}, {281, -300}, {283, -800},
};

// Pictures in this table are animated sheets of four frames, and the second number is how long
// each frame stays.
constexpr ValueByPicture kTicksPerFrame[] = {{219, 15}, {220, 15}, {221, 15}, {235, 20},
                                             {271, 15}, {272, 15}, {273, 15}, {281, 5}};

// Gives 0 for a picture without a row, which the callers take as no offset or as not animated.
int Lookup(std::span<const ValueByPicture> table, int picture) {
    const auto row = std::ranges::find(table, picture, &ValueByPicture::first);
    return row == table.end() ? 0 : row->second;
}

} // namespace

// The same sum as in PlaceLayerVertically, moved down by a fixed step. At depth -0.5, with push
// and scAdj at 0, it is -650 + 1090 + 420 = 860.
int HorizonOf(const BackdropView& view) {
    constexpr LayerHeight kMountains{1300, 1090};
    constexpr int kBelowTheirTop = 420;
    return view.push + ToInt(view.depth * kMountains.slope + kMountains.top) + ToInt(scAdj) + kBelowTheirTop;
}

// Reaches 1 at half the share: shares of 0.3 and 0.7 show as 0.6 and 1.
float ShownWhileFading(float share) {
    return Min(2 * share, 1);
}

void PlaceLayerVertically(const BackdropView& view, LayerHeight height) {
    // Depth is negative, so a view higher up gets a smaller top: with slope 1800 and top 1500,
    // depth -0.5 gives 600 and depth 0 gives 1500.
    bgTopY = view.push + ToInt(view.depth * height.slope + height.top) + ToInt(scAdj);
}

void PlaceLayerHorizontally(int width) {
    bgWidthScaled = width;
    // The remainder lies within half a width of zero, so the first copy starts between one width
    // left of the screen and its left edge. With width 1000, parallax 0.4 and the screen at 3000,
    // the remainder of 1200 is 200 and the start is -700. A screen of 1920 then gets 1 + 2 = 3
    // copies, which reach 2300. The width must not be 0.
    bgStartX = ToInt(-std::remainder(bgParallax * ToDouble(screenPosition().X), width) - width / 2);
    bgLoops = Div(screenWidth(), width) + 2;
}

void DrawLayerCopies(int picture, int top, Color tint, bool mirrored) {
    LoadBackground(picture);
    Texture2D* texture = TextureAssets::Background[picture].Value();
    // The size is checked as well as the texture, so a picture that isn't ready is left out of
    // this draw.
    if (texture == nullptr || backgroundWidth[picture] == 0) {
        return;
    }
    const std::optional<Rectangle> source = GetBackgroundRect(picture);
    for (int i = 0; i < bgLoops; i++) {
        spriteBatch->Draw(texture, Vector2(bgStartX + bgWidthScaled * i, top), source, tint, 0, Vector2::Zero, bgScale,
                          mirrored ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
    }
}

void SetBackgroundOffsets(int backgroundID, const BackdropView& view) {
    const auto row = std::ranges::find(kPlacements, backgroundID, &Placement::picture);
    // Picture 18 uses its row only while hallowBG is 3; otherwise it keeps the layer's values.
    if (row == std::end(kPlacements) || (backgroundID == kRainbowPicture && WorldGen::hallowBG != 3)) {
        return;
    }
    if (row->scale != 0) {
        bgScale = row->scale;
    }
    if (row->parallax != 0) {
        bgParallax = row->parallax;
    }
    // The slope alone decides whether the row has a height of its own. A row with a top but no
    // slope would be ignored.
    if (row->height.slope != 0) {
        PlaceLayerVertically(view, row->height);
    }
}

int DrawSurfaceBG_GetLayerYOffset(int bgTextureIndex) {
    return Lookup(kYOffsets, bgTextureIndex);
}

std::optional<Rectangle> GetBackgroundRect(int backgroundTextureIndex) {
    const int ticksPerFrame = Lookup(kTicksPerFrame, backgroundTextureIndex);
    if (ticksPerFrame == 0) {
        return std::nullopt;
    }
    // The frames lie two by two and are read row by row. At count 50 with 15 ticks per frame, 50 /
    // 15 gives frame 3, the lower right one.
    const int frame = ToInt(GetBackgroundCounter() / ticksPerFrame % 4);
    Rectangle source = Utils::Frame(TextureAssets::Background[backgroundTextureIndex], 2, 2, frame % 2, frame / 2);
    // Trims two pixels from the top and the bottom, so that scaling doesn't pull in the edge of
    // the neighbouring frame.
    source.Inflate(0, -2);
    return source;
}

unsigned GetBackgroundCounter() {
    // On the menu the count is taken from the clock, so the animation there doesn't depend on
    // GameUpdateCount.
    return gameMenu() ? static_cast<unsigned>(GlobalTimeWrappedHourly * 40) : GameUpdateCount;
}

float GetForestToForestBackgroundLerperValue() {
    // A full swing takes 4 units of the clock: 1 at 0, a half at 1, 0 at 2 and back to 1 at 4.
    return std::cos(GlobalTimeWrappedHourly * MathHelper::PiOver2) * 0.5f + 0.5f;
}

void DrawSkiesToDepth(double depth) {
    Deref(SkyManager::Instance).DrawToDepth(*spriteBatch, ToFloat(depth));
}

} // namespace sod::Main
