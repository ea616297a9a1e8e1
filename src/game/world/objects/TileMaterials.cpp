/*
 * Builds a table from tile type to golf physics out of two JSON documents, one naming the
 * materials and one assigning them to tiles. The table is loaded on the first call of either
 * public function and kept for the rest of the run. Tiles with the same material share one object.
 */
#include "game/world/objects/TileMaterials.h"

#include "content/ids/IdNames.h"
#include "engine/Resources.h"

#include <nlohmann/json.hpp>

namespace sod::TileMaterials {
namespace {

using Json = nlohmann::ordered_json;
using MaterialRef = std::shared_ptr<const TileMaterial>;

Json DeserializeEmbeddedResource(const std::string& path) {
    const std::optional<std::string> text = engine::Resources::LoadText(path);
    if (!text) {
        throw FileNotFoundException(path + " is missing.");
    }
    // Parsing is told not to throw, so broken text comes back as a discarded value, which isn't an
    // object and is caught by the same test.
    Json document = Json::parse(*text, nullptr, false);
    if (!document.is_object()) {
        throw FormatException(path + " is not a JSON object.");
    }
    return document;
}

// A missing number becomes 0, whereas a material without its GolfPhysics entry makes the load
// throw.
TileGolfPhysics ReadGolfPhysics(const Json& json) {
    return {
        .DirectImpactDampening = json.value("DirectImpactDampening", 0.0f),
        .SideImpactDampening = json.value("SideImpactDampening", 0.0f),
        .ClubImpactDampening = json.value("ClubImpactDampening", 0.0f),
        .PassThroughDampening = json.value("PassThroughDampening", 0.0f),
        .ImpactDampeningResistanceEfficiency = json.value("ImpactDampeningResistanceEfficiency", 0.0f),
    };
}

Array<MaterialRef, TileID::Room> Load() {
    OrderedMap<std::string, MaterialRef> materialsByName;
    const Json materials = DeserializeEmbeddedResource("Content/MaterialData/Materials");
    for (const auto& [name, material] : materials.items()) {
        materialsByName.Add(name, std::make_shared<TileMaterial>(ReadGolfPhysics(material.at("GolfPhysics"))));
    }
    Array<MaterialRef, TileID::Room> byTileId;
    // Every slot gets the default first, so tiles absent from the second document still have a
    // material.
    byTileId.Fill(materialsByName.At("Default"));
    const Json tiles = DeserializeEmbeddedResource("Content/MaterialData/Tiles");
    for (const auto& [tile, material] : tiles.items()) {
        byTileId[TileID::Search().GetId(tile)] = materialsByName.At(material.get<std::string>());
    }
    return byTileId;
}

Array<MaterialRef, TileID::Room>& MaterialsByTileId() {
    // If loading throws, the static stays uninitialised and the next call tries again.
    static Array<MaterialRef, TileID::Room> byTileId = Load();
    return byTileId;
}

} // namespace

const TileMaterial& GetByTileId(int tileId) {
    return Deref(MaterialsByTileId()[tileId]);
}

// An override loads the table first, so a later load can't undo it. The old material may be freed
// here, so references from GetByTileId shouldn't be held across this call.
void SetForTileId(int tileId, std::shared_ptr<const TileMaterial> material) {
    MaterialsByTileId()[tileId] = std::move(material);
}

} // namespace sod::TileMaterials
