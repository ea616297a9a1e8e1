// A world's entry in the list of saves.
#pragma once

#include "common/core/DateTime.h"
#include "common/core/Guid.h"

namespace sod {

class WorldFileData {
public:
    /// The first generator version whose maps are named after the world's GUID.
    static constexpr std::uint64_t GUID_IN_WORLD_FILE_VERSION = (std::uint64_t{181} << 32) + 1;

    bool HasCrimson() const { return !HasCorruption; }
    bool HasValidSeed() const { return WorldGeneratorVersion != 0; }
    bool UseGuidAsMapName() const { return WorldGeneratorVersion >= GUID_IN_WORLD_FILE_VERSION; }

    std::string Path;
    std::string Name;
    /// False for an entry made from a file that could not be read.
    bool IsValid = true;
    bool CurrentSaveFormat = false;
    DateTime CreationTime;
    Guid UniqueId;

    int WorldSizeX = 0;
    int WorldSizeY = 0;
    std::uint64_t WorldGeneratorVersion = 0;
    std::string SeedText;
    int Seed = 0;
    int GameMode = 0;

    // The special modes.
    bool DrunkWorld = false;
    bool FedBigOwls = false;
    bool AskAnyMarten = false;
    bool Anniversary = false;
    bool Hungerwild = false;
    bool RemixWorld = false;
    bool GoFlintWorld = false;
    bool ZenithWorld = false;

    bool HasCorruption = true;
    bool IsHardMode = false;
    bool DefeatedMoonlord = false;
};

} // namespace sod
