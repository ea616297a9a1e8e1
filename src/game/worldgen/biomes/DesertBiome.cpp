/*
 * Builds the great desert from a single description. Place derives it from the origin and the
 * stored Ground map, then makes the mound, sometimes an entrance, and the hive from it in turn;
 * without a description it returns false before building anything. Ground must be filled before
 * Place runs.
 */
#include "game/worldgen/biomes/DesertBiome.h"

#include "game/state/Dice.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Cells.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/biomes/desert/DesertDescription.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

void ExportDescriptionToEngine(const DesertDescription& description) {
    GenVars::UndergroundDesertLocation = Survey::Grown(description.CombinedArea, 10);
    GenVars::UndergroundDesertHiveLocation = description.Hive;
}

void CleanupArea(Rectangle area) {
    Cells::ForArea(Survey::Grown(area, 20), [](int x, int y) {
        // Growing the hive by 20 can carry the box past the world's edge.
        if (WorldGen::InWorld(x, y, 1)) {
            WorldGen::SquareWallFrame(x, y);
            WorldUtils::TileFrame(x, y, true);
        }
    });
}

} // namespace

void DesertBiome::Configure(const GameConfiguration& configuration) {
    configuration.Read("ChanceOfEntrance", ChanceOfEntrance);
}

bool DesertBiome::Place(Point origin, StructureMap& structures) {
    auto description = DesertDescription::CreateFromPlacement(origin, Ground);
    if (!description) {
        return false;
    }
    ExportDescriptionToEngine(*description);
    SandMound::Place(*description);
    description->UpdateSurfaceMap();
    if (!Main::tenthAnniversaryWorld && GenDice::NextDouble() <= ChanceOfEntrance) {
        DesertEntrances::PlaceAny(*description);
    }
    DesertHive::Place(*description);
    CleanupArea(description->Hive);

    const Rectangle area = description->CombinedArea;
    // The box starts at row 50 and is Bottom - 20 tall, so it reaches 30 rows below the area: a
    // bottom of 800 gives an end at 830.
    structures.AddStructure({area.X, 50, area.Width, area.Bottom() - 20}, 10);
    return true;
}

} // namespace sod
