// Liquid that spills over half blocks, and the rain and snow under clouds.
#pragma once

#include "content/assets/Asset.h"

namespace sod {

class SpriteBatch;
class Texture2D;

/// The kinds of fall, numbered as their textures are. Those not named are the water of the other water styles.
namespace WaterfallKind {
inline constexpr int Water = 0;
inline constexpr int Lava = 1;
inline constexpr int Rainbow = 2;
inline constexpr int Rain = 11;
inline constexpr int RainBack = 12;
inline constexpr int Honey = 14;
inline constexpr int Amethyst = 15;
inline constexpr int Topaz = 16;
inline constexpr int Sapphire = 17;
inline constexpr int Emerald = 18;
inline constexpr int Ruby = 19;
inline constexpr int Diamond = 20;
inline constexpr int Amber = 21;
inline constexpr int Snow = 22;
inline constexpr int Shimmer = 25;
} // namespace WaterfallKind

/// The falls near one local user's view. They are only a picture: no liquid moves.
class WaterfallManager {
public:
    /// A half block spills when more liquid than this stands beside it.
    static constexpr int minWet = 160;
    static constexpr int maxWaterfallCountDefault = 1000;
    static constexpr int maxLength = 100;
    static constexpr int maxTypes = 26;

    struct WaterfallData {
        int x = 0;
        int y = 0;
        int type = 0;
        /// 0 once the fall has been drawn in this frame.
        int stopAtStep = 0;
    };

    static inline Array<Asset<Texture2D>, maxTypes> waterfallTexture;

    void LoadContent();

    /// Empties the list, and has the next call of `FindWaterfalls` search at once.
    void Reset();

    /// Searches around the screen on every thirtieth call.
    void FindWaterfalls(bool forced = false);

    /// Whether a fall starts in the cell.
    bool CheckForWaterfall(int i, int j) const;

    void UpdateFrame();

    /// Draws the falls in every water style that is showing, and notes where their sound comes from.
    void Draw(SpriteBatch& spriteBatch);

private:
    void FindSources(int x, int y);
    void DrawWaterfall(SpriteBatch& spriteBatch, int Style, float Alpha);
    void DrawPrecipitation(SpriteBatch& spriteBatch, WaterfallData& column) const;

    /// How many falls the graphics quality allows, and how many steps each may take.
    int qualityMax = 0;
    int waterfallDist = maxLength;
    List<WaterfallData> waterfalls;
    int findWaterfallCount = 0;

    int wFallFrCounter = 0;
    int regularFrame = 0;
    int wFallFrCounter2 = 0;
    int slowFrame = 0;
    int rainFrameCounter = 0;
    int rainFrameForeground = 0;
    int rainFrameBackground = 0;
    int snowFrameCounter = 0;
    int snowFrameForeground = 0;
};

} // namespace sod
