/*
 * Fetches the generation settings as packaged JSON text, parses them, and keeps the biome and pass
 * sections ready for lookups by name.
 */
#include "game/worldgen/pipeline/WorldGenConfiguration.h"

#include <nlohmann/json.hpp>

#include "engine/Resources.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/worldgen/pipeline/GameConfiguration.h"

namespace sod {

WorldGenConfiguration::WorldGenConfiguration(const nlohmann::ordered_json& configurationRoot)
    : GameConfiguration(configurationRoot), _biomeRoot(Section("Biomes")), _passRoot(Section("Passes")) {}

std::shared_ptr<WorldGenConfiguration> WorldGenConfiguration::FromEmbeddedPath() {
    std::string resource;
    // The lambda fills a local by reference, which is sound because this call returns only after
    // the main thread has run it.
    MainThreadExecution::ExecuteOnMainThread(
        [&resource] { resource = engine::Resources::LoadText("WorldGen.json").value_or(""); });
    // With exceptions off, a failed parse gives a value that is not an object, so absent text,
    // broken text and a bare array all reach the throw below.
    const auto root = nlohmann::ordered_json::parse(resource, nullptr, false);
    if (!root.is_object()) {
        throw InvalidOperationException("WorldGen.json is missing or is not a JSON object.");
    }
    return std::make_shared<WorldGenConfiguration>(root);
}

} // namespace sod
