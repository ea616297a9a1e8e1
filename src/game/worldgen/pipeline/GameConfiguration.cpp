/*
 * Reads typed settings from a JSON tree that copies of the object share. A section is a copied
 * subtree, or an empty object when absent, so `Read` on it leaves the caller's defaults standing.
 */
#include "game/worldgen/pipeline/GameConfiguration.h"

#include <nlohmann/json.hpp>

#include "game/worldgen/pipeline/WorldGenRange.h"

namespace sod {

using Json = nlohmann::ordered_json;

/// Found by the JSON library. "ScaleWith" may be left out.
static void from_json(const Json& json, WorldGenRange& range) {
    static const std::map<std::string, WorldGenRange::ScalingMode> kModes = {
        {"None", WorldGenRange::ScalingMode::None},
        {"WorldArea", WorldGenRange::ScalingMode::WorldArea},
        {"WorldWidth", WorldGenRange::ScalingMode::WorldWidth}};
    range = {json.at("Min").get<int>(), json.at("Max").get<int>(), kModes.at(json.value("ScaleWith", "None"))};
}

GameConfiguration::GameConfiguration(const Json& configurationRoot)
    : _root(std::make_shared<Json>(configurationRoot)) {}

template <class T>
T GameConfiguration::Get(std::string_view entry) const {
    // Catches the JSON library's errors as well as the one that `kModes.at` throws for an unknown
    // scaling mode, so callers meet a single kind of exception.
    try {
        return _root->at(entry).get<T>();
    } catch (const std::exception& error) {
        throw InvalidOperationException(fmt::format("The setting \"{}\" cannot be read: {}", entry, error.what()));
    }
}

// The template's body is not in the header, so a further type needs its own line here or its
// callers will not link.
template int GameConfiguration::Get(std::string_view) const;
template double GameConfiguration::Get(std::string_view) const;
template WorldGenRange GameConfiguration::Get(std::string_view) const;

bool GameConfiguration::Has(std::string_view entry) const {
    return _root->contains(entry);
}

GameConfiguration GameConfiguration::Section(std::string_view name) const {
    return GameConfiguration(Has(name) ? _root->at(name) : Json::object());
}

} // namespace sod
