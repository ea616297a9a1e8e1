/*
 * Draws the world from back to front through shared sprite batches, and moves the anchors of the
 * layers that are kept between frames. DrawWorld sets the order: water and background first, then
 * walls, tiles and NPCs, then projectiles, players, items and dust, and last the front water and
 * the screen-wide effects. Layers that go through DrawCachedLayer are rebuilt by turn, and
 * RunLayerSchedule compares such turns with renderCount to move the scene positions. Each step
 * expects the main batch to be either open or closed and leaves it as the next step needs it, so
 * steps can't be swapped freely.
 */
#include "render/scene/WorldLayers.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/GeometryBuffer.h"
#include "game/camera/Camera.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/events/MoonlordDeathDrama.h"
#include "game/events/ScreenDarkness.h"
#include "game/particles/ParticleRenderer.h"
#include "game/state/InterfaceState.h"
#include "game/state/Pulses.h"
#include "game/state/TimeLogger.h"
#include "game/state/View.h"
#include "game/world/editing/HitTile.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/GUIInstance.h"
#include "interface/map/GUIMap.h"
#include "render/effects/FilterManager.h"
#include "render/effects/OverlayManager.h"
#include "render/npc/DrawNPCs.h"
#include "render/particles/DrawParticles.h"
#include "render/projectile/DrawProjectiles.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DrawTimings.h"
#include "render/scene/DroppedItems.h"
#include "render/scene/PlayerDrawOrder.h"
#include "render/scene/SceneCamera.h"
#include "render/scene/SceneState.h"
#include "render/scene/UndergroundBackground.h"
#include "render/sky/SkyBodies.h"
#include "render/tiles/BlackTiles.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/TileDrawing.h"
#include "render/tiles/WallDrawing.h"
#include "render/tiles/WaterfallManager.h"
#include "render/tiles/WireLayer.h"

namespace sod::Main {
namespace {

// The values of renderCount at which the layers are due.
constexpr int kWaterTurn = 1;
constexpr int kLandTurn = 2;
constexpr int kTileAnchorTurn = 3;
// Equals none of the turns above, so after a full refresh no layer falls due by its turn until
// renderCount takes another value.
constexpr int kAllRefreshed = 99;

/// Replays a layer's geometry, which `draw` rebuilds when the layer's turn has come or its cache is stale.
template <class Draw>
void DrawCachedLayer(BatchBuffer buffer, int turn, Draw draw) {
    // `draw` runs only when BeginBuffer asks for it, so it must leave the batches as it found
    // them: the code that follows can't tell a rebuilt layer from a replayed one. EndBuffer is
    // called either way.
    if (GeometryBufferInstance::BeginBuffer(buffer, turn)) {
        draw();
    }
    GeometryBufferInstance::EndBuffer();
}

void DrawOverlays(RenderLayers layer) {
    Overlays::Scene->Draw(*spriteBatch, layer);
}

void BeginBothBatches() {
    BeginWorldBatch(*spriteBatch);
    BeginWorldBatch(*spriteBatch2);
}

void EndBothBatches() {
    spriteBatch->End();
    spriteBatch2->End();
}

/// Submits everything queued so far, and goes on in a fresh batch.
void FlushWorldBatch() {
    spriteBatch->End();
    FlushBatches();
    BeginWorldBatch();
}

void DrawBehindWalls() {
    SettleWaterStyle();
    // The black gains strength with shimmerAlpha, and at 0 the draw is skipped. Twice
    // offScreenRange is added to both axes, so that it reaches past the edge of the view.
    if (shimmerAlpha > 0) {
        spriteBatch->Draw(TextureAssets::MagicPixel.Value(), Vector2::Zero, std::nullopt, Color::Black * shimmerAlpha,
                          0, Vector2::Zero, camera().UnscaledSize() + Vector2(2.0f * offScreenRange));
    }
    DrawOverlays(RenderLayers::InWorldUI);
    FlushWorldBatch();

    DrawCachedLayer(BatchBuffer::BackgroundWater, kWaterTurn, [] { DrawWaters(true); });
    DrawOverlays(RenderLayers::BackgroundWater);
    if (shimmerAlpha > 0) {
        DrawStarsInBackground(SceneArea::OfScreen(0), true);
    }

    // The background goes through tileBatch, which is opened and closed inside the callback and so
    // stays untouched while the layer is replayed.
    DrawCachedLayer(BatchBuffer::Background, kLandTurn, [] {
        tileBatch->Begin();
        DrawBackground();
        tileBatch->End();
    });
    DrawOverlays(RenderLayers::Background);
    ScreenDarkness::DrawBack(*spriteBatch);
}

// Opens and closes the main batch itself, so it must be called while that batch is closed. The
// negative anchor turns world positions into screen ones: a particle at x 5000 lands at 200 when
// the screen starts at 4800.
void DrawParticleSystem(ParticleRenderer& particles) {
    BeginWorldBatch();
    particles.Settings.AnchorPosition = -screenPosition();
    particles.Draw(*spriteBatch);
    spriteBatch->End();
}

void DrawProjectilesAndPlayers() {
    // Both are reset before the first projectile is drawn, so that nothing from the previous draw
    // lingers in them.
    HasInteractibleObjectThatIsNotATile = false;
    LocalPlayer().interactableProjectiles.Clear();

    // Sorting has to come before the DrawCachedProjs calls below, which go through the same two
    // lists.
    SortBabyBirdProjectiles(DrawCacheProjsOverPlayers);
    SortStardustDragonProjectiles(DrawCacheProjsBehindProjectiles);
    DrawSuperSpecialProjectiles(DrawCacheFirstFractals, true);
    // The last argument is true here, where the main batch is closed. DrawForeground passes false,
    // because its batch is already open.
    DrawCachedProjs(DrawCacheProjsBehindProjectiles, true);
    DrawProjectiles();

    DrawParticleSystem(ParticleSystem_World_BehindPlayers);
    DrawPlayers_AfterProjectiles();
    DrawCachedProjs(DrawCacheProjsOverPlayers, true);
    DrawParticleSystem(ParticleSystem_World_OverPlayers);
}

void DrawItemsAndDebris() {
    BeginWorldBatch();
    DrawCachedNPCs(DrawCacheNPCsOverPlayers, false);
    DrawItems();
    TimeLogger::DetailedDrawTime(DrawTiming::Items);
    DrawRain();
    DrawIgnoringErrors(DrawGore);
    spriteBatch->End();
    // Dust is drawn between two main batches, after the items, the rain and the gore have been
    // ended.
    DrawDust();

    BeginWorldBatch();
    DrawOverlays(RenderLayers::Entities);
    // Restarts the batch rather than just ending it, since DrawForeground draws into an open one.
    FlushWorldBatch();
}

void DrawForeground() {
    // Shares its turn with the background water, so that the back and the front of the water fall
    // due together.
    DrawCachedLayer(BatchBuffer::Water, kWaterTurn, [] { DrawWaters(false); });
    if (WiresUI::Settings::DrawWires()) {
        DrawWires();
    }
    // A batch takes its transform when it begins, so the change of zoom shows only after the
    // restart.
    if (shimmerAlpha > 0) {
        PlayerInput::SetZoom_Unscaled();
        RestartWorldBatch();
    }

    DrawOverlays(RenderLayers::ForegroundWater);
    DrawCachedProjs(DrawCacheProjsOverWiresUI, false);
    DrawInfernoRings();
    ScreenDarkness::DrawFront(*spriteBatch);
    MoonlordDeathDrama::DrawWhite(*spriteBatch);
    ScreenObstruction::Draw(*spriteBatch);
    TimeLogger::DetailedDrawReset();
    spriteBatch->End();
}

} // namespace

void RunLayerSchedule() {
    const std::pair<Vector2*, int> layers[] = {{&sceneTilePos, kTileAnchorTurn},
                                               {&sceneTile2Pos, kTileAnchorTurn},
                                               {&sceneWallPos, kTileAnchorTurn},
                                               {&sceneBackgroundPos, kLandTurn},
                                               {&sceneWaterPos, kWaterTurn}};

    // Reads the request and clears it in one step, so that one request leads to one full refresh.
    const bool refreshAll = std::exchange(renderNow(), false);
    if (refreshAll) {
        screenLastPosition() = screenPosition();
        renderCount() = kAllRefreshed;
        flushLighting() = true;
        DoLightTiles();
        // Set again because the value has to hold even if DoLightTiles changes it.
        renderCount() = kAllRefreshed;
    }

    // Layers are anchored one margin up and left of the screen. With a margin of 200 and the
    // screen at x 5000, the anchor is 4800. A layer left there has drifted by 201 once the screen
    // reaches 5201 and is moved at once, while a drift of exactly 200 still waits for its turn.
    const Vector2 anchor = screenPosition() - Vector2(offScreenRange, offScreenRange);
    for (const auto& [position, turn] : layers) {
        const Vector2 drift = *position - anchor;
        const bool leftBehind = render() && (Abs(drift.X) > offScreenRange || Abs(drift.Y) > offScreenRange);
        if (refreshAll || renderCount() == turn || leftBehind) {
            *position = anchor;
        }
    }
}

void DrawWorld() {
    DrawBehindWalls();
    DoDraw_WallsTilesNPCs();
    DrawOverlays(RenderLayers::TilesAndNPCs);

    constexpr int kOverlayMapStyle = 2;
    // Drawn into the open world batch after the tiles and before the players, so that the players
    // cover the map.
    if (!mapFullscreen() && mapStyle() == kOverlayMapStyle) {
        DrawIgnoringErrors([] { Deref(GUIInstance::Active).GUIMap->DrawMap(); });
    }
    TimeLogger::DetailedDrawReset();
    // The projectile, particle and item steps begin batches of their own, so the main one has to
    // be closed first.
    spriteBatch->End();
    TimeLogger::DetailedDrawTime(DrawTiming::WorldLayers);

    DrawProjectilesAndPlayers();
    DrawItemsAndDebris();
    DrawForeground();

    DrawOverlays(RenderLayers::All);
    Filters::Scene->UpdateFilters();
    TimeLogger::DetailedDrawTime(DrawTiming::Filters);
}

void DoDraw_WallsTilesNPCs() {
    DrawGuarded([] {
        // Gathering comes first, because the lists drawn from here down to DrawForeground depend
        // on it.
        CacheNPCDraws();
        CacheProjDraws();
        DrawCachedNPCs(DrawCacheNPCsMoonMoon, true);
        DoDraw_WallsAndBlacks();
        DrawWoF();
        DrawBackGore();
        MoonlordDeathDrama::DrawPieces(*spriteBatch);
        MoonlordDeathDrama::DrawExplosions(*spriteBatch);
        DrawCachedNPCs(DrawCacheNPCsBehindNonSolidTiles, true);
        DoDraw_Tiles_NonSolid();
        DoDraw_Waterfalls();
    });
    // The first half works in the open main batch, the second in batches that its steps open
    // themselves. The main batch is opened again at the end for the caller.
    spriteBatch->End();

    DrawGuarded([] {
        // A player who senses creatures sees the burrowers through the ground.
        if (LocalPlayer().detectCreature) {
            // In the other branch DoDraw_DrawNPCsBehindTiles does this flush before the solid
            // tiles are drawn. Here the tiles come first, so what lies behind them must be
            // submitted by hand.
            FlushBatches();
            DoDraw_Tiles_Solid();
            DoDraw_DrawNPCsBehindTiles();
        } else {
            DoDraw_DrawNPCsBehindTiles();
            DoDraw_Tiles_Solid();
        }
        DrawPlayers_BehindNPCs();
        DoDraw_DrawNPCsOverTiles();
        TimeLogger::DetailedDrawReset();
    });
    BeginWorldBatch();
}

void DoDraw_WallsAndBlacks() {
    DrawCachedLayer(BatchBuffer::Walls, kLandTurn, [] {
        DrawBlack(false);
        // The black is submitted before the walls begin, so that it stays beneath them.
        spriteBatch->End();
        FlushBatches();

        spriteBatch->Begin();
        tileBatch->Begin();
        spriteBatch2->Begin();
        DrawWalls();
        tileBatch->End();
        EndBothBatches();
        // Leaves the main batch open, as the callback found it. The overlays below need that
        // whether the walls were rebuilt or replayed.
        spriteBatch->Begin();
    });
    DrawOverlays(RenderLayers::Walls);
}

void DoDraw_Tiles_NonSolid() {
    TileDrawing& tiles = Deref(TilesRenderer);
    // Only the second batch needs to begin, as the main one is already open. Both are closed
    // before PostDrawTiles, and the main one is reopened for the waterfalls.
    BeginWorldBatch(*spriteBatch2);
    DrawCachedLayer(BatchBuffer::TileNonSolid, kLandTurn, [&] {
        tiles.PreDrawTiles(false, false, false);
        DrawTiles(false, false, false);
    });
    TimeLogger::DetailedDrawReset();
    EndBothBatches();

    DrawGuarded([&] { tiles.PostDrawTiles(false, false, false); });
    BeginWorldBatch();
}

void DoDraw_Waterfalls() {
    waterfallManager().Draw(*spriteBatch);
    TimeLogger::DetailedDrawTime(DrawTiming::Waterfalls);
}

// Draws the NPCs for which DrawNPCs takes true; DoDraw_DrawNPCsOverTiles draws the others later.
// The closing flush submits them before the next layer, which in the usual order is the solid
// tiles that cover them.
void DoDraw_DrawNPCsBehindTiles() {
    DrawCachedProjs(DrawCacheProjsBehindNPCsAndTiles, true);
    BeginBothBatches();
    DrawGuarded([] {
        DrawNPCs(true);
        TimeLogger::DetailedDrawTime(DrawTiming::NPCsBehindTiles);
    });
    EndBothBatches();
    FlushBatches();
}

void DoDraw_Tiles_Solid() {
    TileDrawing& tiles = Deref(TilesRenderer);
    // Runs on each call, outside the cached layer, whereas DoDraw_Tiles_NonSolid prepares its
    // tiles only when their layer is rebuilt.
    tiles.PreDrawTiles(true, false, false);
    BeginBothBatches();
    DrawGuarded([] { DrawCachedLayer(BatchBuffer::TilesSolid, kLandTurn, [] { DrawTiles(true, false, false); }); });
    EndBothBatches();
    tiles.PostDrawTiles(true, false, false);

    // The animations of hit tiles get a batch of their own after the solid tiles, so that they lie
    // on top of them.
    BeginWorldBatch();
    DrawGuarded([] {
        LocalPlayer().hitReplace.DrawFreshAnimations(*spriteBatch);
        LocalPlayer().hitTile.DrawFreshAnimations(*spriteBatch);
    });
    spriteBatch->End();
}

void DoDraw_DrawNPCsOverTiles() {
    DrawCachedProjs(DrawCacheProjsBehindNPCs, true);
    BeginBothBatches();
    DrawGuarded([] {
        DrawNPCs(false);
        DrawCachedNPCs(DrawCacheNPCProjectiles, false);
        TimeLogger::DetailedDrawTime(DrawTiming::NPCsOverTiles);
    });
    EndBothBatches();
    FlushBatches();
}

void DrawTiles(bool solidLayer, bool forRenderTargets, bool intoRenderTargets, int waterStyleOverride) {
    Deref(TilesRenderer).Draw(solidLayer, forRenderTargets, intoRenderTargets, waterStyleOverride);
}

void DrawWalls() {
    Deref(WallsRenderer).DrawWalls();
}

} // namespace sod::Main
