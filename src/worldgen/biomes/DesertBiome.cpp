/*
 * Builds an underground desert around one description, which is worked out from the origin and
 * handed to each step. The bounds go to GenVars first, then the sand mound is laid, an entrance
 * may be cut, the hive is dug and the area is framed. Place returns false before any of these
 * steps when no description can be made.
 */
#include "worldgen/biomes/DesertBiome.h"

#include "game/settings/GameConfiguration.h"
#include "game/state/WorldModes.h"
#include "world/editing/TilePredicates.h"
#include "world/framing/TileFrame.h"
#include "worldgen/GenVars.h"
#include "worldgen/biomes/Survey.h"
#include "worldgen/biomes/desert/DesertDescription.h"
#include "worldgen/generation/Cells.h"
#include "worldgen/generation/Dice.h"
#include "worldgen/toolkit/StructureMap.h"
#include "worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

void ExportDescriptionToEngine(const DesertDescription& description) {
    GenVars::UndergroundDesertLocation = Survey::Grown(description.CombinedArea, 10);
    GenVars::UndergroundDesertHiveLocation = description.Hive;
}

void CleanupArea(Rectangle area) {
    // The margin of 20 can reach past the world's edge, so each cell is checked before it is
    // framed.
    Cells::ForArea(Survey::Grown(area, 20), [](int x, int y) {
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
    auto description = DesertDescription::CreateFromPlacement(origin);
    if (!description) {
        return false;
    }
    ExportDescriptionToEngine(*description);
    SandMound::Place(*description);
    // Comes after the mound, which can change the ground, and before the entrance and the hive,
    // which receive the same description.
    description->UpdateSurfaceMap();
    // An anniversary world skips the roll itself, not just the entrance.
    if (!Main::tenthAnniversaryWorld && Dice::NextDouble() <= ChanceOfEntrance) {
        DesertEntrances::PlaceAny(*description);
    }
    DesertHive::Place(*description);
    CleanupArea(description->Hive);

    const Rectangle area = description->CombinedArea;
    // Reserved from row 50 down, not from the desert's own top, so the column above it is kept as
    // well.
    structures.AddStructure({area.X, 50, area.Width, area.Bottom() - 20}, 10);
    return true;
}

} // namespace sod
