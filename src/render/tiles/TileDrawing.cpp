/*
 * Runs one tile layer from start to end. Before a collecting pass the counts of the special points
 * are zeroed; then the visible cells are framed, split into bands and drawn, while points and
 * entity anchors are gathered. Once the workers have finished, their batches are flushed in band
 * order, their finds are merged, and the points are sorted and stripped of repeats. PostDrawTiles
 * reads those points to draw the larger things whole. Point tables and wind grids belong to the
 * current local user, whereas the sway counters, the legacy points and the found entities belong
 * to the renderer.
 */
#include "render/tiles/TileDrawing.h"

#include "base/utils/Interpolation.h"
#include "content/ids/TileSets.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/Game.h"
#include "framework/services/NetMode.h"
#include "game/camera/Camera.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/CaptureManager.h"
#include "game/state/CritterCages.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/Pulses.h"
#include "game/state/RenderState.h"
#include "game/state/TimeLogger.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/editing/HitTile.h"
#include "game/world/framing/Framing.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/framing/SectionFraming.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectPreviewData.h"
#include "game/world/tiles/WorldSections.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/TileCracks.h"
#include "render/tiles/WindGrid.h"

namespace sod {
namespace {

using Kind = TileDrawing::TileCounterType;

// A kind's number is the index of its table and of its count, so the user state must be sized for
// exactly these kinds and limits.
static_assert(static_cast<int>(Kind::Count) == kSpecialTileKinds);
static_assert(TileDrawing::MAX_SPECIALS == kSpecialTilesPerKind);

/// The cells this close to the world's edges are never drawn, so that every drawn cell has neighbours.
constexpr int kWorldBorder = 4;
constexpr int kSectionFramingTime = 5;

/// What the non-solid layer collects anew whenever it is drawn.
constexpr Kind kNonSolidKinds[] = {Kind::MultiTileVine, Kind::MultiTileGrass, Kind::VoidLens,
                                   Kind::Vine,          Kind::WindyGrass,     Kind::AnyDirectionalGrass,
                                   Kind::Tree,          Kind::ReverseVine,    Kind::TeleportationPylon,
                                   Kind::MasterTrophy};

int& SpecialsCount(Kind kind) {
    return LocalUserGameState::Current()._specialsCount[static_cast<int>(kind)];
}

// Several threads may append at once. The atomic increment gives each caller an index of its own,
// and relaxed order is enough because the points are read after the workers have been waited for.
// A full table still lets the count rise: 1003 calls on a table of 1000 leave the count at 1003
// and three points unstored, so readers must clamp it.
template <int Capacity>
void AppendPoint(Array<Point, Capacity>& table, int& count, Point point) {
    const int index = std::atomic_ref(count).fetch_add(1, std::memory_order_relaxed);
    if (index < Capacity) {
        table[index] = point;
    }
}

/// Puts points in reading order and drops the repeats, so that the picture does not depend on which band was faster.
std::span<Point> Settle(std::span<Point> points, int& count) {
    // Row first, then column: x 9 in row 2 comes before x 1 in row 3.
    std::ranges::sort(points, {}, [](Point point) { return std::pair(point.Y, point.X); });
    // `unique` drops equal neighbours only, hence the sort before it. Writing the count back also
    // brings one that overran its table down to the number of points kept.
    count = static_cast<int>(std::unique(points.begin(), points.end()) - points.begin());
    return points.first(count);
}

/// The anchors outlast the pass, because the layer's geometry may be kept for several frames.
void KeepAnchors(const FoundTileEntities::Positions& found, Kind kind) {
    for (const auto& [anchor, id] : found) {
        if (id != -1) {
            TileDrawing::AddSpecialPoint(anchor.X, anchor.Y, kind);
        }
    }
}

// An object that straddles two bands may be found by both. Keyed by its anchor, it still ends up
// as a single entry.
void MergeDictionary(FoundTileEntities::Positions& dest, const FoundTileEntities::Positions& src) {
    for (const auto& [anchor, id] : src) {
        dest[anchor] = id;
    }
}

/// The cells of the layers, which must also cover a view that is zoomed out.
TileArea ZoomedDrawArea() {
    const Camera& camera = Main::camera();
    // The distance between the corners of the unscaled and the scaled view, added to the layer's
    // own offset so that the area grows with it.
    const Vector2 zoomMargin = camera.UnscaledPosition() - camera.ScaledPosition();
    return TileDrawing::GetScreenDrawArea(camera.UnscaledPosition(), LayerDrawOffset() + zoomMargin);
}

/// Boughs hang far below the top that bears them, so they may show while it does not.
void NoteTreesThatReachIn(TileArea area) {
    const auto isTree = [](Tile tile) {
        return tile.active() && TileID::Sets::CacheSpecialDrawTree[tile.type()] && TileDrawing::IsVisible(tile);
    };
    // Climbs each column from the area's first row for as long as the cell and the one above are
    // both visible tree. With the first row at 100 and a trunk from 95 down past it, the climb
    // ends at 95 and notes that cell. A column that did not climb adds nothing, and the border
    // check keeps the look upwards inside the drawable world.
    for (int x = area.firstX; x < area.lastX; x++) {
        int top = area.firstY;
        while (top > kWorldBorder && isTree(Main::tile(x, top)) && isTree(Main::tile(x, top - 1))) {
            top--;
        }
        if (top < area.firstY) {
            TileDrawing::AddSpecialPoint(x, top, Kind::Tree);
        }
    }
}

void UpdateCurrentUser() {
    LocalUserGameState& user = LocalUserGameState::Current();
    TileDrawing::EnsureWindGridSize();
    user._windGrid->Update();

    // Blocks frame against their invisible neighbours only while those show.
    user._shouldShowInvisibleBlocks = Main::ShouldShowInvisibleWalls();
    // Refreshing every framed section is costly, so it is asked for only when the setting flips,
    // not on each tick.
    if (user._shouldShowInvisibleBlocks != user._shouldShowInvisibleBlocks_LastFrame) {
        user._shouldShowInvisibleBlocks_LastFrame = user._shouldShowInvisibleBlocks;
        if (Main::sectionManager()) {
            Main::sectionManager()->SetAllFramedSectionsAsNeedingRefresh();
        }
    }
}

/// Each channel needs a little more light than the one before.
Color LightingRequirement(float atLowestQuality, float atHighestQuality) {
    // A straight blend by graphics quality. For the pair 255 and 30, a quality of 1 gives a level
    // of 30, and so 30, 33 and 36 for the three channels.
    const float level = (1 - Main::gfxQuality()) * atLowestQuality + Main::gfxQuality() * atHighestQuality;
    return LightView::ToColor({level, level * 1.1f, level * 1.2f}, 0);
}

bool ShowsPlacementPreview(const Player& player) {
    if (!TileObject::objectPreview().Active || !player.cursorItemIconEnabled || !Main::placementPreview()) {
        return false;
    }
    return GUI::AimsAtWorld() && !CaptureManager::Instance().Active();
}

} // namespace

void TileDrawing::Update() {
    if (Main::dedServ) {
        return;
    }
    // Clamped to the range 0 to 1, and taken from the wind's strength alone: its direction does
    // not change how fast the sway runs.
    const double wind =
        ToDouble(Utils::GetLerpValue(FORCE_FOR_MIN_WIND, FORCE_FOR_MAX_WIND, Abs(Main::windSpeedCurrent), true));
    const auto advance = [wind](double& counter, double ticksPerTurn, double windGain) {
        // In calm air a turn takes `ticksPerTurn` ticks, and at full wind the pace is 1 +
        // `windGain` times that. Trees go from 1/240 of a turn per tick to 3/240, which is a turn
        // in 80 ticks.
        counter += 1 / ticksPerTurn + 1 / ticksPerTurn * wind * windGain;
    };
    advance(_treeWindCounter, 240, 2);
    advance(_grassWindCounter, 180, 4);
    advance(_sunflowerWindCounter, 420, 5);
    advance(_vineWindCounter, 120, ToDouble(0.4f));

    UpdateLeafFrequency();
    // The counters above are shared by all views and so advance once per tick, outside this loop.
    // What follows is kept per user.
    Main::ForEachLocalUser(UpdateCurrentUser);
}

void TileDrawing::UpdateLeafFrequency() {
    struct Step {
        float windAtMost;
        int frequency;
    };
    constexpr Step kSteps[] = {{0.1f, 2000}, {0.2f, 1000}, {0.3f, 450}, {0.4f, 300}, {0.5f, 200}, {0.6f, 130},
                               {0.7f, 75},   {0.8f, 50},   {0.9f, 40},  {1.0f, 30},  {1.1f, 20}};
    // Finds the first step whose limit is not below the wind, so the table must stay in ascending
    // order. A wind of 0.25 lands on the 0.3 step and gives 7 * 450 = 3150; anything above 1.1
    // runs off the end and gives 70.
    const auto step = std::ranges::lower_bound(kSteps, Abs(Main::windSpeedCurrent), {}, &Step::windAtMost);
    _leafFrequency = 7 * (step == std::end(kSteps) ? 10 : step->frequency);
}

void TileDrawing::UpdateLightingRequirements() {
    _highQualityLightingRequirement = LightingRequirement(255, 30);
    _mediumQualityLightingRequirement = LightingRequirement(50, 2);

    // Set before the bands start, since they all read it.
    if (Main::shimmerAlpha > 0 && Lighting::NotRetro()) {
        Main::shimmerShine = {1.2f, 1.0f, 1.6f};
    }
}

// Not a plain query: it may frame or refresh sections of the world on the way. Call it on the main
// thread while no worker is reading tiles.
TileArea TileDrawing::GetScreenDrawArea(Vector2 screenPosition, Vector2 offSet) {
    const TileArea area = CellsInView(screenPosition, offSet, kWorldBorder);
    const WorldSections* sections = Main::sectionManager().get();
    if (sections && sections->AnyUnfinishedSections()) {
        TimeLogger::DetailedDrawReset();
        WorldGen::SectionTileFrameWithCheck(area.firstX, area.firstY, area.lastX, area.lastY);
        TimeLogger::DetailedDrawTime(kSectionFramingTime);
    }
    if (sections && sections->AnyNeedRefresh()) {
        WorldGen::RefreshSections(area.firstX, area.firstY, area.lastX, area.lastY);
    }
    return area;
}

void TileDrawing::EnsureWindGridSize() {
    const TileArea area = GetScreenDrawArea(Main::camera().UnscaledPosition(), LayerDrawOffset());
    // The area's last row and column lie just beyond it, so the differences are the exact sizes.
    // The grid follows the unzoomed view, not the wider area that Draw walks.
    LocalUserGameState::Current()._windGrid->SetSize(area.lastX - area.firstX, area.lastY - area.firstY);
}

void TileDrawing::PreparePaintForTilesOnScreen() {
    const TileArea area = ZoomedDrawArea();
    PrepareForAreaDrawing(area.firstX, area.lastX, area.firstY, area.lastY, true);
}

void TileDrawing::PrepareForAreaDrawing(int firstTileX, int lastTileX, int firstTileY, int lastTileY,
                                        bool /*prepareLazily*/) {
    // Cells a little outside the area are framed too: two columns on either side and four rows
    // below. For columns 100 up to but excluding 200 the loop runs from 98 to 201. The limits keep
    // it inside the world near the edges.
    const int endX = Min(lastTileX + 2, Main::maxTilesX - 1);
    const int endY = Min(lastTileY + 4, Main::maxTilesY - 1);
    for (int y = Max(firstTileY, 0); y < endY; y++) {
        for (int x = Max(firstTileX - 2, 0); x < endX; x++) {
            const Tile tile = TileData::Safe(x, y);
            // The flag is set after both the tile and the wall are framed, so later frames skip
            // the cell for as long as it stays set.
            if (!tile.TileFramed()) {
                WorldGen::TileFrame(x, y, true, true);
                Framing::WallFrame(x, y, true);
                tile.TileFramed(true);
            }
        }
    }
}

void TileDrawing::AddSpecialPoint(int x, int y, TileCounterType type) {
    SpecialTilePositions& tables = *LocalUserGameState::Current()._specialPositions;
    AppendPoint(tables[static_cast<int>(type)], SpecialsCount(type), {x, y});
}

void TileDrawing::AddSpecialLegacyPoint(Point p) {
    AppendPoint(_specialTiles, _specialTilesCount, p);
}

// The span looks straight into the user's table, so sorting it reorders the stored points. The
// count is clamped because it may have overrun the table.
std::span<Point> TileDrawing::SpecialPoints(TileCounterType type) {
    SpecialTilePositions& tables = *LocalUserGameState::Current()._specialPositions;
    return std::span<Point>(tables[static_cast<int>(type)]).first(Min(SpecialsCount(type), MAX_SPECIALS));
}

std::span<Point> TileDrawing::SettleLegacyPoints() {
    const int count = Min(_specialTilesCount, MAX_SPECIALS_LEGACY);
    return Settle(std::span<Point>(_specialTiles).first(count), _specialTilesCount);
}

// Draw calls this at its start, so neither the legacy points nor the found entities of one layer
// leak into the next.
void TileDrawing::ClearLegacyCachedDraws() {
    _found.Clear();
    _specialTilesCount = 0;
}

// Deals with the two kinds that the solid layer collects. Those of the other layer are zeroed in
// PreDrawTiles.
void TileDrawing::ClearCachedTileDraws(bool solidLayer) {
    if (solidLayer) {
        SpecialsCount(Kind::DisplayDoll) = 0;
        SpecialsCount(Kind::HatRack) = 0;
    }
}

void TileDrawing::PreDrawTiles(bool solidLayer, bool /*forRenderTargets*/, bool intoRenderTargets) {
    // When the layer is not collected anew, the counts stay as they are, and PostDrawTiles goes on
    // drawing the points of the earlier pass.
    if (!solidLayer && (intoRenderTargets || Lighting::UpdateEveryFrame())) {
        for (const Kind kind : kNonSolidKinds) {
            SpecialsCount(kind) = 0;
        }
    }
}

void TileDrawing::Draw(bool solidLayer, bool /*forRenderTargets*/, bool intoRenderTargets, int waterStyleOverride) {
    const LayerTimer timer(solidLayer ? LayerTimer::Category::SolidTiles : LayerTimer::Category::NonSolidTiles);
    const Layer layer{.screenPosition = Main::camera().UnscaledPosition(),
                      .offSet = LayerDrawOffset(),
                      .solid = solidLayer,
                      .collectSpecials = intoRenderTargets || Main::LightingEveryFrame,
                      .waterStyleOverride = waterStyleOverride};
    _isActiveAndNotPaused = !Main::gamePaused && Main::instance && Main::instance->IsActive;
    // The other views of a shared screen add to what the first has found.
    if (!solidLayer && Main::IsPrimaryUser()) {
        Main::critterCage = false;
    }
    EnsureWindGridSize();
    ClearLegacyCachedDraws();
    if (layer.collectSpecials) {
        ClearCachedTileDraws(solidLayer);
    }
    UpdateLightingRequirements();

    // Finding the area can rewrite tile frames, so it has to happen before any worker starts to
    // read them.
    const TileArea area = ZoomedDrawArea();
    if (Main::sodhavensFixedTiming) {
        WaitDrawThreads(DrawTilesThreaded(layer, area));
    } else {
        DrawTiles(layer, area, *Main::spriteBatch, *Main::spriteBatch2, _found);
    }
    if (!solidLayer) {
        NoteTreesThatReachIn(area);
    }
    // The finds are complete only now, after the workers' entries have been merged. The anchors
    // become points here so that the loop below settles them with the rest.
    KeepAnchors(_found.displayDollTileEntityPositions, Kind::DisplayDoll);
    KeepAnchors(_found.hatRackTileEntityPositions, Kind::HatRack);
    for (int index = 0; index < static_cast<int>(Kind::Count); index++) {
        const auto kind = static_cast<Kind>(index);
        Settle(SpecialPoints(kind), SpecialsCount(kind));
    }

    const Player& player = Main::LocalPlayer();
    if (solidLayer) {
        // Cracks go over the tiles, which is why they wait until all the bands have been drawn.
        Main::DrawTileCracks(HitTile::TILE, player.hitReplace);
        Main::DrawTileCracks(HitTile::TILE, player.hitTile);
    }
    TileDrawInfo draw(*this, *Main::spriteBatch, *Main::spriteBatch2, layer.screenPosition, layer.offSet);
    DrawSpecialTilesLegacy(draw, SettleLegacyPoints());
    if (ShowsPlacementPreview(player)) {
        TileObject::DrawPreview(*Main::spriteBatch, TileObject::objectPreview(), layer.screenPosition - layer.offSet);
    }
}

// Splits the area into one band more than there are workers and keeps band 0 for the calling
// thread: with three workers, bands 1 to 3 are handed out. The workers may still be running on
// return, so the result must go to WaitDrawThreads.
int TileDrawing::DrawTilesThreaded(const Layer& layer, TileArea area) {
    const int workers = ThreadedRenderManager::PrefferedThreadCount;
    const auto bandOf = [&](int index) {
        return ThreadedRenderManager::GetTilePartition(index, workers + 1, area.firstX, area.firstY, area.lastX,
                                                       area.lastY);
    };

    for (int index = 0; index < workers; index++) {
        RenderThreadInstance& worker = ThreadedRenderManager::Instance().DrawThreads[index];
        BeginWorldBatch(worker.spriteBatch());
        BeginWorldBatch(worker.spriteBatch2());
        // Layer and band are copied into the task, which may outlive this turn of the loop. Each
        // worker writes to its own batches and its own finds, so those need no locks.
        worker.Start([this, layer, band = bandOf(index + 1)](RenderThreadInstance& self) {
            DrawTiles(layer, band, self.spriteBatch(), self.spriteBatch2(), self.found);
        });
    }
    DrawTiles(layer, bandOf(0), *Main::spriteBatch, *Main::spriteBatch2, _found);
    return workers;
}

void TileDrawing::WaitDrawThreads(int numThreads) {
    // With no workers the main batches stay open and already hold everything.
    if (numThreads == 0) {
        return;
    }
    ThreadedRenderManager& manager = ThreadedRenderManager::Instance();

    // The overlays of every band go over the tiles of every band, as they do when one thread draws.
    EndAndFlush(*Main::spriteBatch);
    // Flushing in band order keeps the order of drawing the same from frame to frame, whichever
    // worker finishes first. After this call the workers are idle, so the loop below can read
    // their finds.
    manager.WaitAndProcessInOrder([&manager](int index) { EndAndFlush(manager.DrawThreads[index].spriteBatch()); },
                                  numThreads);
    EndAndFlush(*Main::spriteBatch2);
    for (int index = 0; index < numThreads; index++) {
        RenderThreadInstance& worker = manager.DrawThreads[index];
        EndAndFlush(worker.spriteBatch2());
        MergeDictionary(_found.displayDollTileEntityPositions, worker.found.displayDollTileEntityPositions);
        MergeDictionary(_found.hatRackTileEntityPositions, worker.found.hatRackTileEntityPositions);
    }

    // The flushes closed both main batches. Draw still has cracks, legacy points and the preview
    // to add, and the frame ends the batches afterwards, so they must be open again.
    BeginWorldBatch(*Main::spriteBatch);
    BeginWorldBatch(*Main::spriteBatch2);
}

void TileDrawing::PostDrawTiles(bool solidLayer, bool /*forRenderTargets*/, bool intoRenderTargets) {
    // Nothing is drawn into the targets here. The points stay in their tables for the call that
    // draws over them.
    if (intoRenderTargets) {
        return;
    }
    if (solidLayer) {
        DrawEntities_HatRacks();
        DrawEntities_DisplayDolls();
        return;
    }

    SpriteBatch& batch = *Main::spriteBatch;
    BeginWorldBatch(batch);
    // Ends the batch on every way out, an exception included.
    const ScopeGuard end([&batch] { batch.End(); });
    // Tiles and overlays share one batch here, so they land strictly in the order of the calls
    // below, later ones over earlier ones.
    TileDrawInfo draw(*this, batch, batch, Main::camera().UnscaledPosition(), Vector2::Zero);
    DrawMultiTileVines(draw);
    DrawMultiTileGrass(draw);
    DrawVoidLenses(draw);
    DrawTeleportationPylons(draw);
    DrawMasterTrophies(draw);
    DrawGrass(draw);
    DrawAnyDirectionalGrass(draw);
    DrawTrees(draw);
    DrawVines(draw);
    DrawReverseVines(draw);
}

void Main::ClearCachedTileDraws() {
    // The world may be cleared before the renderer exists.
    if (TilesRenderer) {
        TilesRenderer->ClearCachedTileDraws(false);
        TilesRenderer->ClearCachedTileDraws(true);
    }
}

void Main::DrawTileEntities(bool solidLayer, bool overRenderTargets, bool intoRenderTargets) {
    Deref(TilesRenderer).PostDrawTiles(solidLayer, overRenderTargets, intoRenderTargets);
}

} // namespace sod
