// The draws of whole objects, from the special points that the bands have noted. Main thread only.
#pragma once

#include "render/tiles/TileDrawInfo.h"

namespace sod {

void DrawTrees(TileDrawInfo& draw);
/// Now and then drops a leaf from the top or branch in the record's cell, given the ground under its trunk.
void EmitTreeLeaves(const TileDrawInfo& draw, int grassPosX, int grassPosY);

void DrawGrass(TileDrawInfo& draw);
void DrawAnyDirectionalGrass(TileDrawInfo& draw);
void DrawMultiTileGrass(TileDrawInfo& draw);
void DrawMultiTileVines(TileDrawInfo& draw);
/// Gives the record's cell its sprite, its light, its sheet and its particles; false when it has no sheet.
bool PrepareSwayingCell(TileDrawInfo& draw);

void CrawlToTopOfVineAndAddSpecialPoint(int j, int i);
void CrawlToBottomOfReverseVineAndAddSpecialPoint(int j, int i);
void DrawVines(TileDrawInfo& draw);
void DrawReverseVines(TileDrawInfo& draw);
/// The part of the senses that marks infected tiles.
void ApplyBiomeSight(TileDrawInfo& draw);

void DrawTeleportationPylons(TileDrawInfo& draw);
void DrawMasterTrophies(TileDrawInfo& draw);
void DrawVoidLenses(TileDrawInfo& draw);

/// The items on frames, racks and platters, and a few glows; drawn within the layer's own batch.
void DrawSpecialTilesLegacy(TileDrawInfo& draw, std::span<const Point> points);
// These two begin and end the main batch themselves.
void DrawEntities_HatRacks();
void DrawEntities_DisplayDolls();

} // namespace sod
