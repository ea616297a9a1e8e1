#include "game/entities/WorldFileData.h"

#include "base/core/DateTime.h"
#include "base/random/UnifiedRandom.h"
#include "base/utils/Crc32.h"
#include "base/utils/Strings.h"
#include "content/localization/Language.h"
#include "engine/Files.h"
#include "framework/platform/files/SavePaths.h"
#include "game/entities/FileMetadata.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"

#include <charconv>

namespace sod {
namespace {

constexpr const char* kUnknownSize = "UI.WorldSizeUnknown";
constexpr int kTinyWidth = 1750;

const char* SizeNameKey(int width) {
    switch (width) {
    case kTinyWidth:
        return "UI.WorldSizeTiny";
    case WorldGen::WorldSizeSmallX:
        return "UI.WorldSizeSmall";
    case WorldGen::WorldSizeMediumX:
        return "UI.WorldSizeMedium";
    case WorldGen::WorldSizeLargeX:
        return "UI.WorldSizeLarge";
    default:
        return kUnknownSize;
    }
}

/// Decimal digits with an optional sign, and blanks around them.
std::optional<int> ParseWholeNumber(std::string_view text) {
    text = Utils::Trimmed(text);
    if (text.starts_with('+') && !text.starts_with("+-")) {
        text.remove_prefix(1);
    }
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc{} && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

} // namespace

WorldFileData::WorldFileData() : FileData("World") {}

WorldFileData::WorldFileData(std::string path, bool cloudSave)
    : FileData("World", std::move(path), cloudSave), _worldSizeName(kUnknownSize) {}

std::shared_ptr<WorldFileData> WorldFileData::FromInvalidWorld(const std::string& path, bool cloudSave) {
    auto entry = std::make_shared<WorldFileData>(path, cloudSave);
    entry->SetSeedToEmpty();
    entry->Metadata = FileMetadata::FromCurrentSettings(FileType::World);
    entry->SetWorldSize(1, 1);
    entry->IsValid = false;
    entry->Name = entry->GetFileName(false);
    entry->CreationTime = cloudSave ? DateTime::Now() : engine::Files::CreationTime(path);
    return entry;
}

void WorldFileData::SetAsActive() {
    Main::ActiveWorldFileData = std::static_pointer_cast<WorldFileData>(shared_from_this());
}

void WorldFileData::MoveToCloud() {
    if (!IsCloudSave) {
        MoveToOtherStore(Main::GetWorldPathFromName(Name, true));
    }
}

void WorldFileData::MoveToLocal() {
    if (IsCloudSave) {
        MoveToOtherStore(Main::GetWorldPathFromName(Name, false));
    }
}

void WorldFileData::SetWorldSize(int x, int y) {
    WorldSizeX = x;
    WorldSizeY = y;
    _worldSizeName = SizeNameKey(x);
}

std::string WorldFileData::WorldSizeName() const {
    return _worldSizeName != nullptr ? Language::GetTextValue(_worldSizeName) : "";
}

void WorldFileData::SetSeed(const std::string& seedText) {
    SeedText = seedText;
    WorldGen::currentWorldSeed = seedText;
    const int signedSeed = ParseWholeNumber(seedText).value_or(Crc32::Calculate(seedText));
    Seed = signedSeed == std::numeric_limits<int>::min() ? std::numeric_limits<int>::max() : Abs(signedSeed);
}

void WorldFileData::SetSeedToRandom() {
    SetSeed(std::to_string(UnifiedRandom().Next()));
}

std::string WorldFileData::GetFullSeedText(bool) const {
    const auto is = [this](int width, int height) { return WorldSizeX == width && WorldSizeY == height; };
    int sizeCode = 0;
    if (is(WorldGen::WorldSizeSmallX, WorldGen::WorldSizeSmallY)) {
        sizeCode = 1;
    } else if (is(WorldGen::WorldSizeMediumX, WorldGen::WorldSizeMediumY)) {
        sizeCode = 2;
    } else if (is(WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY)) {
        sizeCode = 3;
    }
    return fmt::format("{0}.{1}.{2}.{3}", sizeCode, GameMode + 1, HasCorruption ? 1 : 2, SeedText);
}

} // namespace sod
