/*
 * Draws a piece of the world into an offscreen canvas by lending the capture's view to the code
 * that draws the screen. CaptureScene saves the shared view, backdrop and water, replaces them,
 * and puts them back when it is destroyed. In between, DrawCapture colours the sky, lights the
 * tiles and prepares the liquids, and then draws the sky and the world's layers from back to
 * front. The scene has to stand before the other steps, which read the screen's position and size.
 * DrawSky moves the screen for a while and has to bring it back to the piece before the layers
 * follow.
 */
#include "render/scene/DrawCapture.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/DustID.h"
#include "content/ids/WallID.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/SceneCameras.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/DustPool.h"
#include "game/events/LanternNight.h"
#include "game/events/MoonlordDeathDrama.h"
#include "game/map/WorldMap.h"
#include "game/sky/Cloud.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/framing/SectionFraming.h"
#include "game/world/light/Lighting.h"
#include "render/effects/OffscreenCanvas.h"
#include "render/npc/DrawNPCs.h"
#include "render/particles/DrawParticles.h"
#include "render/projectile/DrawProjectiles.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DroppedItems.h"
#include "render/scene/PlayerDrawOrder.h"
#include "render/scene/SceneState.h"
#include "render/scene/UndergroundBackground.h"
#include "render/sky/SkyBodies.h"
#include "render/sky/SkyColor.h"
#include "render/sky/SurfaceBackground.h"
#include "render/sky/Twilight.h"
#include "render/tiles/BlackTiles.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/TileDrawing.h"
#include "render/tiles/WallDrawing.h"
#include "render/tiles/WaterfallManager.h"
#include "render/tiles/WireLayer.h"

namespace sod {

// The padding with zeros makes names sort by time. Underscores part the time because Windows
// allows no colon in a file name. Two names made within the same second are equal.
std::string CaptureSettings::NameFor(DateTime time) {
    return fmt::format("Capture {:04}-{:02}-{:02} {:02}_{:02}_{:02}", time.Year(), time.Month(), time.Day(),
                       time.Hour(), time.Minute(), time.Second());
}

} // namespace sod

namespace sod::Main {
namespace {

constexpr int kEverythingIsDue = 99;
/// From this size on, the sky is laid out for the whole picture and enlarged.
constexpr int kLargePicture = 2000;
constexpr int kTallestSky = 2048;

// What the shared state calls the screen, in pixels. It is held by value, so a saved view does not
// change when another one is applied.
struct View {
    static View Current() { return {screenPosition(), screenWidth(), screenHeight()}; }
    // Turns tiles into pixels. An area of 40 by 30 tiles at (100, 50) becomes a view of 640 by 480
    // at (1600, 800).
    static View Of(Rectangle area) {
        return {Vector2(area.X, area.Y) * kTileSize, area.Width * kTileSize, area.Height * kTileSize};
    }
    void Apply() const {
        screenPosition() = position;
        screenWidth() = width;
        screenHeight() = height;
    }
    // Allows the view to fall short by less than one tile on each side. For an area that begins at
    // pixel 1600, a view that begins at 1615 still covers it, and one at 1616 does not.
    bool Covers(Rectangle area) const {
        const View other = Of(area);
        return position.X - kTileSize < other.position.X && position.Y - kTileSize < other.position.Y &&
               position.X + ToFloat(width + kTileSize) > other.position.X + ToFloat(other.width) &&
               position.Y + ToFloat(height + kTileSize) > other.position.Y + ToFloat(other.height);
    }

    Vector2 position;
    int width = 0;
    int height = 0;
};

/// Draws in the three batches, over all that came before.
void DrawLayer(const std::function<void()>& draw) {
    // All three are open, so the callback may draw into whichever it likes. They are deferred and
    // end in this order, so what went into tileBatch lies below what went into spriteBatch,
    // whichever was drawn first.
    for (SpriteBatch* batch :
         std::initializer_list<SpriteBatch*>{tileBatch.get(), spriteBatch.get(), spriteBatch2.get()}) {
        BeginWorldBatch(*batch);
    }
    draw();
    for (SpriteBatch* batch :
         std::initializer_list<SpriteBatch*>{tileBatch.get(), spriteBatch.get(), spriteBatch2.get()}) {
        // The callback may have ended a batch itself, and ending it twice is an error.
        if (batch->IsBegun()) {
            batch->End();
        }
    }
    FlushBatches();
}

/// Gives the local user the capture's view and scenery for as long as it lives.
class [[nodiscard]] CaptureScene {
public:
    // The members are initialised before this body runs, so their copies hold the screen's own
    // values. A value that is newly changed here needs such a copy too, or the screen keeps the
    // capture's.
    explicit CaptureScene(Rectangle area, const CaptureSettings& settings) : _saved(View::Current()) {
        // Both are emptied first, so that no backdrop of the screen lingers beside the one of the
        // biome.
        bgAlphaFrontLayer().Fill(0);
        bgAlphaFarBackLayer().Fill(0);
        UpdateBGVisibility_BackLayer(settings.Biome.BackgroundIndex, 1.0f);
        UpdateBGVisibility_FrontLayer(settings.Biome.BackgroundIndex, 1.0f);
        // The count follows the chosen backdrop and not the tiles around the player, so a hallowed
        // capture looks hallowed wherever it is taken.
        sceneMetrics().HolyTileCount =
            settings.Biome.BackgroundIndex == BackdropStyle::Hallow ? SceneMetrics::HallowTileMax : 0;
        GameViewMatrix = SpriteViewMatrix(GraphicsDevice::Instance);
        Rasterizer = RasterizerState::CullCounterClockwise;
        View::Of(area).Apply();
        // The chosen water gets the full weight and the others in this range none, so no
        // half-finished change of water shows. Lava is passed over and keeps its value.
        for (int style = 0; style <= WaterStyleID::Crimson; ++style) {
            if (style != WaterStyleID::Lava) {
                liquidAlpha()[style] = style == settings.Biome.WaterStyle ? 1 : 0;
            }
        }
    }
    // The lighting starts afresh only after the view is back, as what it holds belongs to the
    // capture's area. The two scoped values below are restored after this body, when the members
    // are destroyed.
    ~CaptureScene() {
        renderCount() = kEverythingIsDue;
        _saved.Apply();
        sceneMetrics().HolyTileCount = _holyTiles;
        liquidAlpha() = _liquidAlpha;
        bgAlphaFrontLayer() = _frontLayer;
        bgAlphaFarBackLayer() = _backLayer;
        GameViewMatrix = _viewMatrix;
        Lighting::Initialize();
    }
    CaptureScene(const CaptureScene&) = delete;
    CaptureScene& operator=(const CaptureScene&) = delete;

    const View& Saved() const { return _saved; }

private:
    const View _saved;
    const int _holyTiles = sceneMetrics().HolyTileCount;
    const SpriteViewMatrix _viewMatrix = GameViewMatrix;
    // The accessors return references. Stripping them with decay_t makes these members copies,
    // where a reference would follow the changes and restore nothing.
    const std::decay_t<decltype(liquidAlpha())> _liquidAlpha = liquidAlpha();
    const std::decay_t<decltype(bgAlphaFrontLayer())> _frontLayer = bgAlphaFrontLayer();
    const std::decay_t<decltype(bgAlphaFarBackLayer())> _backLayer = bgAlphaFarBackLayer();
    const ScopedValue<int> _margin{offScreenRange, 0};
    const ScopedValue<float> _rain{cloudAlpha, 0};
};

// What ColorSky hands on to DrawSunAndMoon. SetBackColor is given both colours to fill in.
struct SkyTints {
    Color sun = Color::White;
    Color moon = Color::White;
    float mushroom = 0;
};

// At most one influence is 1, as a biome has a single tint, and with the normal tint all of them
// are 0. The blood moon is taken from the biome's water, so choosing that scenery is enough, while
// the graveyard and the lanterns come from the world as it is. Besides what it returns, this
// changes the shared colours of the sky.
SkyTints ColorSky(const CaptureBiome& biome) {
    using Tint = CaptureBiome::TileColorStyle;
    const auto influence = [&biome](Tint tint) { return biome.TileColor == tint ? 1.0f : 0.0f; };
    SkyTints tints{.mushroom = influence(Tint::Mushroom)};
    SetBackColor({.isInGameMenuOrIsServer = gameMenu(),
                  .CorruptionBiomeInfluence = influence(Tint::Corrupt),
                  .CrimsonBiomeInfluence = influence(Tint::Crimson),
                  .JungleBiomeInfluence = influence(Tint::Jungle),
                  .MushroomBiomeInfluence = tints.mushroom,
                  .GraveyardInfluence = GraveyardVisualIntensity(),
                  .BloodMoonActive = biome.WaterStyle == WaterStyleID::Bloodmoon,
                  .LanternNightActive = LanternNight::LanternsUp()},
                 tints.sun, tints.moon);
    ApplyColorOfTheSkiesToTiles();
    ColorOfSurfaceBackgroundsBase = ColorOfSurfaceBackgroundsModified = MoonlitSky();
    return tints;
}

void LightUp(Rectangle area) {
    // The map is off only within this function. HideUnexplored reads the same flag later and would
    // hide nothing if it were still off.
    const ScopedValue noMap(mapEnabled(), false);
    Lighting::Initialize();
    renderCount() = kEverythingIsDue;
    // A whole cycle of either light engine.
    for (int step = 0; step < 5; ++step) {
        Lighting::LightTiles(area.X, area.Right(), area.Y, area.Bottom());
    }
}

// Takes the snow from the live pool, so it is gone from the screen as well. Other dust stays.
void RemoveDustOfElsewhere() {
    for (Dust& speck : dust) {
        if (speck.active && speck.type == DustID::Snow) {
            Dust::SetNotActive(speck);
        }
    }
}

// Gives the renderer the tiles of the view and a margin. A view of 640 by 480 at (1600, 800) gives
// left 99, top 49, right 142 and bottom 85, hence a rectangle at (97, 49) of 47 by 40 tiles. The
// limits of 5 leave room for the margin, which would otherwise reach past the edge of the world.
void PrepareLiquids() {
    const int left = Max(ToInt(screenPosition().X / kTileSize - 1), 5);
    const int top = Max(ToInt(screenPosition().Y / kTileSize - 1), 5);
    const int right = Min(ToInt((screenPosition().X + ToFloat(screenWidth())) / kTileSize) + 2, maxTilesX - 5);
    const int bottom = Min(ToInt((screenPosition().Y + ToFloat(screenHeight())) / kTileSize) + 5, maxTilesY - 5);
    Deref(LiquidRenderer::Instance).PrepareDraw({left - 2, top, right - left + 4, bottom - top + 4});
}

// Small pieces get a scene of at least 800 by 600, with the piece in its middle. A piece 640 wide
// gives a width of 800 and an offset of -80.
SceneArea LargeEnoughScene() {
    constexpr int kLeastWidth = 800;
    constexpr int kLeastHeight = 600;
    SceneArea scene = SceneArea::OfScreen(0);
    if (screenWidth() < kLeastWidth) {
        scene.totalWidth = kLeastWidth;
        scene.SceneLocalScreenPositionOffset.X -= ToFloat(kLeastWidth - screenWidth()) / 2;
    }
    if (screenHeight() < kLeastHeight) {
        scene.totalHeight = kLeastHeight;
        scene.SceneLocalScreenPositionOffset.Y -= ToFloat(kLeastHeight - screenHeight()) / 2;
    }
    return scene;
}

/// How the sky is laid out on the piece.
struct SkyPlacement {
    // Where the corner of the sky's view lies on the canvas, in pixels. It is negative when the
    // piece begins further right or down.
    Vector2 offset;
    float scale = 1;
};

/// Moves the screen to what the sky is to be drawn for.
SkyPlacement PlaceSky(Rectangle area, Rectangle whole, const View& saved) {
    // The choice depends on the whole capture and not on the piece, so that all pieces take the
    // same branch and their skies meet at the seams. The limit is reached at 125 tiles in either
    // direction.
    if (whole.Width * kTileSize >= kLargePicture || whole.Height * kTileSize >= kLargePicture) {
        // DrawSky holds a scoped copy of this value and restores it.
        scAdj = 0;
        // A capture 200 tiles high has 3200 pixels and a scale of 1.5625. One of 500 tiles would
        // need about 3.9 and is held at 3.
        const float scale = Clamp(ToFloat(whole.Height * kTileSize) / kTallestSky, 1.0f, 3.0f);
        const float aboveGround = ToFloat(Min(ToDouble(whole.Height), worldSurface)) * kTileSize;
        // Above zero only where the scale is held at 3, which takes more than 384 rows. With 500
        // rows and a surface at 400, 6400 pixels lie above ground, the enlarged sky fills 6144 of
        // them, and the drop is 256.
        const float drop = Max(0.0f, aboveGround - kTallestSky * scale);
        View{Vector2(whole.X * kTileSize, whole.Y * kTileSize + drop), whole.Width * kTileSize,
             Min(kTallestSky, whole.Height * kTileSize)}
            .Apply();
        return {Vector2((whole.X - area.X) * kTileSize, (whole.Y - area.Y) * kTileSize + drop / scale), scale};
    }
    // The capture lies on the user's screen, so the sky is laid out for that very view and looks
    // the same in the picture.
    if (saved.Covers(whole)) {
        saved.Apply();
        return {saved.position - Vector2(area.X, area.Y) * kTileSize, 1};
    }
    // All pieces share one sun and one row of mountains.
    View::Of(whole).Apply();
    return {Vector2(whole.X - area.X, whole.Y - area.Y) * kTileSize, 1};
}

void DrawSky(OffscreenCanvas& canvas, Rectangle area, const CaptureSettings& settings, const SkyTints& tints,
             const View& saved) {
    // PlaceSky moves the screen, so the piece's own view is kept for the plain background and for
    // the way back.
    const View piece = View::Current();
    const ScopedValue noMap(mapFullscreen(), false);
    // Changes nothing yet. It is here to restore the value after PlaceSky has set it to 0.
    const ScopedValue parallax(scAdj, scAdj);
    std::vector<Vector2> cloudPositions;
    // Spreads the clouds over a capture that is larger than the screen. With 6400 pixels against a
    // screen of 1920 the factor is about 3.33, and a cloud at 600 goes to 2000. The factor is
    // never below 1, so a small capture does not crowd them.
    const Vector2 spread(Max(1.0f, ToFloat(settings.Area.Width * kTileSize) / ToFloat(saved.width)),
                         Max(1.0f, ToFloat(settings.Area.Height * kTileSize) / ToFloat(saved.height)));
    for (int i = 0; i < numClouds; ++i) {
        cloudPositions.push_back(cloud[i].position);
        cloud[i].position *= spread;
    }

    const SkyPlacement placement = PlaceSky(area, settings.Area, saved);
    // The screen now belongs to the sky, so this takes the size of the piece and is drawn without
    // the placement.
    canvas.Draw([&] {
        tileBatch->Begin();
        DrawSimpleSurfaceBackground(piece.position, piece.width, piece.height);
        tileBatch->End();
    });
    canvas.Draw(
        [&] {
            BeginWorldBatch();
            SceneArea scene = LargeEnoughScene();
            // The sun stands as high as on the screen, where the hills do not hide it.
            PlaceSkyGradient();
            // The scene was made before the gradient was placed, so it takes the current value
            // here.
            scene.bgTopY = bgTopY;
            // At 1, DrawShimmerSky later lays solid black over the piece, and these stars would
            // not be seen.
            if (shimmerAlpha != 1) {
                DrawStarsInBackground(scene, false);
            }
            // Left out when the top of the sky's view is two tiles or more below the surface. With
            // a surface at 400, row 401 still has a sun and row 402 has none.
            if (worldSurface + 2 > ToDouble(screenPosition().Y / kTileSize)) {
                DrawSunAndMoon(scene, tints.moon, tints.sun, tints.mushroom);
            }
            DrawSurfaceBG();
            spriteBatch->End();
        },
        placement.offset, placement.scale);

    // These are the live clouds of the world, so their places are given back once the sky is
    // drawn.
    for (int i = 0; i < std::ssize(cloudPositions); ++i) {
        cloud[i].position = cloudPositions[i];
    }
    // The underworld's background is drawn without the placement, and so are the world's layers
    // after it. Both need the screen to be the piece again.
    piece.Apply();
    canvas.Draw([] {
        BeginWorldBatch();
        DrawUnderworldBackground(true);
        spriteBatch->End();
    });
}

void DrawShimmerSky() {
    if (shimmerAlpha > 0) {
        DrawLayer([] {
            // The factor scales the alpha too, so at 0.25 a quarter of what lies below is darkened
            // away.
            spriteBatch->Draw(TextureAssets::MagicPixel.Value(), Rectangle(0, 0, screenWidth(), screenHeight()),
                              Color::Black * shimmerAlpha);
        });
    }
}

// Called first for the tiles that are not solid and then for the solid ones, which therefore cover
// them. The steps before and after the drawing run outside DrawLayer, where none of the three
// batches is open.
void DrawTileLayer(bool solid, int waterStyle) {
    TileDrawing& tiles = Deref(TilesRenderer);
    tiles.PreDrawTiles(solid, false, false);
    DrawLayer([&] {
        if (!solid) {
            DrawCachedNPCs(DrawCacheNPCsBehindNonSolidTiles, true);
        }
        tiles.Draw(solid, false, false, waterStyle);
    });
    tiles.PostDrawTiles(solid, false, false);
    FlushBatches();
}

void DrawThingsBehindTiles() {
    DrawLayer(DrawWoF);
    if (drawBackGore) {
        // Sets the flag to the value it has. Whatever DrawBackGore does to it, the screen's next
        // frame finds it as it was.
        const ScopedValue keepFlag(drawBackGore, true);
        DrawLayer(DrawBackGore);
    }
    DrawLayer([] {
        MoonlordDeathDrama::DrawPieces(*spriteBatch);
        MoonlordDeathDrama::DrawExplosions(*spriteBatch);
    });
}

void DrawFallsAndBurrowers() {
    DrawLayer([] {
        // Looks for the falls under the capture's view, which has to come before they are drawn.
        waterfallManager().FindWaterfalls(true);
        waterfallManager().Draw(*spriteBatch);
    });
    DrawCachedProjs(DrawCacheProjsBehindNPCsAndTiles);
    DrawLayer([] { DrawNPCs(true); });
}

// Runs from back to front, so moving a line changes what covers what. The cached lists have to be
// filled by then, which DrawWorldLayers does in its first layer.
void DrawEntities() {
    DrawPlayers_BehindNPCs();
    DrawCachedProjs(DrawCacheProjsBehindNPCs);
    DrawLayer([] { DrawNPCs(false); });
    DrawLayer([] { DrawCachedNPCs(DrawCacheNPCProjectiles, false); });
    DrawSuperSpecialProjectiles(DrawCacheFirstFractals);
    DrawCachedProjs(DrawCacheProjsBehindProjectiles);
    DrawProjectiles();
    DrawPlayers_AfterProjectiles();
    DrawCachedProjs(DrawCacheProjsOverPlayers);
    FlushBatches();
    DrawLayer([] { DrawCachedNPCs(DrawCacheNPCsOverPlayers, false); });
    DrawLayer(DrawItems);
    DrawLayer(DrawRain);
    DrawLayer(DrawGore);
    DrawDust();
    FlushBatches();
}

/// What the player has yet to see stays a secret.
void HideUnexplored(Rectangle area) {
    if (!mapEnabled()) {
        return;
    }
    // Covers one tile at a time, over the piece alone. It has to come after all other layers, or
    // they would show on top of the black.
    DrawLayer([&] {
        for (int x = area.Left(); x < area.Right(); ++x) {
            for (int y = area.Top(); y < area.Bottom(); ++y) {
                if (!Map().IsRevealed(x, y)) {
                    spriteBatch->Draw(TextureAssets::BlackTile.Value(), Vector2(x, y) * kTileSize - screenPosition(),
                                      Color::Black);
                }
            }
        }
    });
}

void DrawWorldLayers(Rectangle area, const CaptureSettings& settings) {
    const int waterStyle = settings.Biome.WaterStyle;
    // Under a blood moon its water replaces the chosen style behind the tiles and in both tile
    // passes. The liquid in front keeps the chosen style.
    const int waterBehind = bloodMoon ? WaterStyleID::Bloodmoon : waterStyle;
    if (settings.CaptureEntities) {
        DrawLayer([] {
            // The lists are filled before anything is drawn, as the layers further down each take
            // their share from them.
            CacheNPCDraws();
            CacheProjDraws();
            DrawCachedNPCs(DrawCacheNPCsMoonMoon, true);
        });
    }
    if (settings.CaptureBackground) {
        DrawShimmerSky();
    }
    DrawLayer([] { DrawBlack(true); });
    DrawLayer([waterBehind] { DrawLiquid(true, waterBehind); });
    if (settings.CaptureBackground) {
        if (shimmerAlpha > 0) {
            // These stars come after the black of DrawShimmerSky, which would otherwise hide them.
            DrawLayer([] { DrawStarsInBackground(LargeEnoughScene(), true); });
        }
        DrawLayer(DrawBackground);
    }
    DrawLayer([] { Deref(WallsRenderer).DrawWalls(); });
    if (settings.CaptureEntities) {
        DrawThingsBehindTiles();
    }
    DrawTileLayer(false, waterBehind);
    if (settings.CaptureEntities) {
        DrawFallsAndBurrowers();
    }
    DrawTileLayer(true, waterBehind);
    if (settings.CaptureEntities) {
        DrawEntities();
    }
    DrawLayer([&] {
        // The liquid in front comes after tiles and entities, so they look submerged. The wires
        // follow in the same layer and stay visible through it.
        DrawLiquid(false, waterStyle);
        if (settings.CaptureMech) {
            DrawWires();
        }
    });
    DrawCachedProjs(DrawCacheProjsOverWiresUI);
    FlushBatches();
    HideUnexplored(area);
}

} // namespace

engine::Image DrawCapture(Rectangle area, const CaptureSettings& settings) {
    OffscreenCanvas canvas(area.Width * kTileSize, area.Height * kTileSize);
    // Has to outlive all the drawing below. It is destroyed only after the picture has been read,
    // and before the canvas is.
    const CaptureScene scene(area, settings);
    const SkyTints tints = ColorSky(settings.Biome);
    LightUp(area);
    // The snow in the pool falls around the user's own view. In a capture that reaches beyond it,
    // it would show as a patch.
    if (!scene.Saved().Covers(settings.Area)) {
        RemoveDustOfElsewhere();
    }
    PrepareLiquids();
    WorldGen::SectionTileFrameWithCheck(area.X, area.Y, area.Right(), area.Bottom());

    if (settings.CaptureBackground) {
        DrawSky(canvas, area, settings, tints, scene.Saved());
    }
    // Set only after DrawSky, so that it holds for the world's layers alone. It is undone on
    // return.
    const ScopedValue finish(Deref(SceneCameras::Find("OffscreenCamera")).finish, SceneCameras::LiftedShadows());
    canvas.Draw([&] { DrawWorldLayers(area, settings); });
    return canvas.Read();
}

} // namespace sod::Main
