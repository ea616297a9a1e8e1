#include "render/tiles/LiquidLayer.h"

#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RenderState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"
#include "render/scene/SceneState.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"

namespace sod {
namespace {

constexpr int kWorldBorder = 5;
/// In a pass of the liquid layer that follows one tick.
constexpr float kFadePerPass = 0.2f;

void FadeWaterStyles(float fade) {
    Main::waterStyle() = Main::CalculateWaterStyle();
    Main::numActiveLiquidAlpha() = 0;
    for (int style = 0; style < Main::maxLiquidTypes; style++) {
        float& alpha = Main::liquidAlpha()[style];
        alpha = Min(alpha + (style == Main::waterStyle() ? fade : -fade), 1.0f);

        // Five steps down from 1 leave a rounding error, which must not count as showing.
        if (alpha < kFadePerPass / 100) {
            alpha = 0;
        } else {
            Main::activeLiquidAlpha()[Main::numActiveLiquidAlpha()++] = style;
        }
    }
}

int InfectedDesertStyle() {
    const SceneMetrics& scene = Main::sceneMetrics();
    if (scene.EvilTileCount > Max(scene.HolyTileCount, scene.BloodTileCount)) {
        return WaterStyleID::Corrupt;
    }
    return scene.HolyTileCount > scene.BloodTileCount ? WaterStyleID::Hallow : WaterStyleID::Crimson;
}

int StyleOfDepth() {
    const double row = ToDouble(Main::screenPosition().Y / kTileSize);
    if (Main::remixWorld && row > Main::rockLayer) {
        return WaterStyleID::Underground;
    }
    if (!Main::remixWorld && row > Main::rockLayer + 40) {
        return Main::LocalPlayer().ZoneGlowshroom() ? WaterStyleID::Underground : WaterStyleID::Cavern;
    }
    if (row > Main::worldSurface) {
        return Main::remixWorld ? WaterStyleID::Cavern : WaterStyleID::Underground;
    }
    return WaterStyleID::Purity;
}

} // namespace

int Main::CalculateWaterStyle(bool ignoreFountains) {
    if (sceneMetrics().ActiveFountainColor >= 0 && !ignoreFountains) {
        return sceneMetrics().ActiveFountainColor;
    }
    if (bloodMoon && !dayTime) {
        return WaterStyleID::Bloodmoon;
    }

    switch (bgStyle()) {
    case SurfaceBackgroundID::Corruption:
        return WaterStyleID::Corrupt;
    case SurfaceBackgroundID::Desert:
        return !remixWorld && ToDouble(LocalPlayer().position.Y / kTileSize) > worldSurface
                   ? WaterStyleID::UndergroundDesert
                   : WaterStyleID::Desert;
    case SurfaceBackgroundID::Jungle:
        return WaterStyleID::Jungle;
    case SurfaceBackgroundID::Ocean:
        return kOceanWaterStyle;
    case SurfaceBackgroundID::GoodEvilDesert:
        return InfectedDesertStyle();
    case SurfaceBackgroundID::Hallow:
        return WaterStyleID::Hallow;
    case SurfaceBackgroundID::Snow:
        return WaterStyleID::Snow;
    case SurfaceBackgroundID::Crimson:
        return WaterStyleID::Crimson;
    default:
        return StyleOfDepth();
    }
}

void Main::SettleWaterStyle() {
    if (FlushWater || instantBGTransitionCounter() > 0) {
        FadeWaterStyles(1);
    }
}

void Main::DrawWaters(bool isBackground) {
    drewLava() = false;
    const TileArea view = CellsInView(screenPosition(), LayerDrawOffset(), kWorldBorder);
    const Rectangle area(view.firstX - 2, view.firstY, view.lastX - view.firstX + 4, view.lastY - view.firstY + 4);
    LiquidRenderer& renderer = Deref(LiquidRenderer::Instance);
    // Both passes of a frame show the same liquid, or what moves would have a ghost.
    if (isBackground || FlushWater || renderer.GetCachedDrawArea() != area) {
        FadeWaterStyles(kFadePerPass * ticksInFrame);
        FlushWater = false;
        renderer.PrepareDraw(area);
    }

    bool isFading = false;
    for (int style = 0; style < maxLiquidTypes; style++) {
        if (IsLiquidStyleWater(style) && style != waterStyle() && liquidAlpha()[style] > 0) {
            DrawLiquid(isBackground, style, isBackground ? 1 : liquidAlpha()[style], false);
            isFading = true;
        }
    }
    DrawLiquid(isBackground, waterStyle(), isFading ? liquidAlpha()[waterStyle()] : 1, true);
}

void Main::DrawLiquid(bool bg, int Style, float Alpha, bool drawSinglePassLiquids) {
    if (!Lighting::NotRetro()) {
        oldDrawWater(bg, Style, Alpha);
        return;
    }

    LiquidRenderer& renderer = Deref(LiquidRenderer::Instance);
    if (renderer.IsDry()) {
        RestartBatch(*spriteBatch);
        return;
    }
    std::optional<LayerTimer> timer;
    if (bg) {
        Deref(TilesRenderer).DrawLiquidBehindTiles(Style);
    } else {
        timer.emplace(LayerTimer::Category::Water);
    }
    const Vector2 drawOffset = (bg ? UncachedDrawOffset() : LayerDrawOffset()) - screenPosition();
    renderer.DrawNormalLiquids(*spriteBatch, drawOffset, Style, Alpha, bg);
    if (drawSinglePassLiquids) {
        renderer.DrawShimmer(*spriteBatch, drawOffset, bg);
    }
}

void Main::DrawTileInWater(SpriteBatch& spriteBatch, Vector2 drawOffset, int x, int y, int liquid, int frameX,
                           int frameY) {
    const int rise = liquid >= 192 && WorldGen::SolidTile(x, y - 1) ? 8 : liquid / 16 - 3;
    const SpritePose pose{.position = Vector2(x * kTileSize, y * kTileSize - rise) + drawOffset,
                          .source = {frameX, frameY, 16, 16}};
    pose.Draw(spriteBatch, TileSheet(TileID::LilyPad), Lighting::GetColor(x, y));
}

} // namespace sod
