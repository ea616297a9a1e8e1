#pragma once

#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/WorldGenRange.h"

namespace sod {

/// The counts and chances of generation, from assets/data/WorldGen.json.
class WorldGenConfiguration : public GameConfiguration {
public:
    explicit WorldGenConfiguration(const nlohmann::ordered_json& configurationRoot);
    /// Reads the packaged configuration; on a worker it waits for the main thread. Throws unless it is a JSON object.
    static std::shared_ptr<WorldGenConfiguration> FromEmbeddedPath();

    GameConfiguration GetPassConfiguration(std::string_view name) const { return _passRoot.Section(name); }
    template <class Biome>
    Biome CreateBiome(std::string_view name = Biome::kName) const {
        Biome biome;
        biome.Configure(_biomeRoot.Section(name));
        return biome;
    }

private:
    GameConfiguration _biomeRoot;
    GameConfiguration _passRoot;
};

} // namespace sod
