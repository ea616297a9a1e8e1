// A world's entry in the list of saves.
#pragma once

#include "base/core/DateTime.h"
#include "base/core/Guid.h"
#include "game/entities/FileData.h"

namespace sod {

class WorldFileData : public FileData {
public:
    /// The first generator version whose maps are named after the world's GUID.
    static constexpr std::uint64_t GUID_IN_WORLD_FILE_VERSION = (std::uint64_t{181} << 32) + 1;

    WorldFileData();
    WorldFileData(std::string path, bool cloudSave);
    /// The entry that stands in the list for a file that cannot be read.
    static std::shared_ptr<WorldFileData> FromInvalidWorld(const std::string& path, bool cloudSave);

    void SetAsActive() override;
    void MoveToCloud() override;
    void MoveToLocal() override;

    std::string GetWorldName(bool /*allowCropping*/ = false) const { return Name; }
    void SetWorldSize(int x, int y);
    /// "Small", "Large" and so on, in the current language; empty for an entry that has neither a path nor a size.
    std::string WorldSizeName() const;

    /// A whole number is its own seed; any other text is hashed. Also sets `WorldGen::currentWorldSeed`.
    void SetSeed(const std::string& seedText);
    void SetSeedToEmpty() { SetSeed(""); }
    void SetSeedToRandom();
    /// Size, mode, evil and seed in the form that players share: "2.4.2.abc".
    std::string GetFullSeedText(bool allowCropping = false) const;

    bool HasCrimson() const { return !HasCorruption; }
    void SetHasCrimson(bool crimson) { HasCorruption = !crimson; }
    bool HasValidSeed() const { return WorldGeneratorVersion != 0; }
    bool UseGuidAsMapName() const { return WorldGeneratorVersion >= GUID_IN_WORLD_FILE_VERSION; }

    // The animation of the scrambled icon in the world list.
    int _glitchFrameCounter = 0;
    int _glitchFrame = 0;
    int _glitchVariation = 0;

    /// False for an entry made from a file that could not be read.
    bool IsValid = true;
    /// Why it could not: a later release has written it. Otherwise it is damaged.
    bool IsFromLaterRelease = false;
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

private:
    /// The key of the size's name.
    const char* _worldSizeName = nullptr;
};

} // namespace sod
