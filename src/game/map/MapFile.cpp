#include "game/map/MapFile.h"

#include "base/core/Clock.h"
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/services/FileUtilities.h"
#include "framework/services/NetMode.h"
#include "framework/services/Release.h"
#include "framework/threading/WaitAMoment.h"
#include "game/entities/FileMetadata.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/map/MapHelper.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/HostSigner.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TutorialLevel.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/Progress.h"
#include "game/world/light/Lighting.h"

#include <filesystem>

namespace sod {
namespace {

/// The first release of the console edition with a form of its own.
constexpr int kConsoleRelease = 1000;
/// The last release that wrote the map column by column.
constexpr int kLastColumnRelease = 91;

/// A server may say that its world is any other, even one of the guest's own. So what tells worlds with guests apart is
/// who can sign for them.
struct MapPath {
    std::string own;
    /// Where what is known of the world may be, until there is a map of its own.
    std::vector<std::string> others;
    bool cloud = false;

    /// Null when the character or the world has no file, as in a test of the game.
    static std::optional<MapPath> OfCurrentWorld() {
        constexpr std::string_view kExtension = ".plr";
        const std::string player = Main::playerPathName();
        if (player.size() <= kExtension.size()) {
            return std::nullopt;
        }
        const WorldFileData& world = Deref(Main::ActiveWorldFileData);
        MapPath path;
        const std::string folder = player.substr(0, player.size() - kExtension.size()) + '/';
        const std::string id = std::to_string(Main::worldID);
        const std::string name = world.UseGuidAsMapName() ? world.UniqueId.ToString() : id;
        constexpr int kEnoughOfIt = 32;
        const bool hasGuests = Main::NetClientOnly() || !Netplay::hostSigner.empty();
        const std::string host = hasGuests ? '-' + Netplay::hostSigner.substr(0, kEnoughOfIt) : "";
        path.cloud = Deref(Main::ActivePlayerFileData()).IsCloudSave;
        path.own = folder + name + host + ".map";
        path.others = {folder + name + ".map", folder + id + ".map"};
        if (!path.cloud) {
            // Such as a friend's world that goes on here.
            std::ranges::copy(FileUtilities::GetFiles(folder, name + "-*.map"), std::back_inserter(path.others));
        }
        return path;
    }
};

/// The cloud's own maps are out of reach without its module.
bool OutOfReach(const MapPath& path) {
    return path.cloud && SocialAPI::Cloud == nullptr;
}

void StartFreshMetadata() {
    Main::MapFileMetadata() = std::make_shared<FileMetadata>(FileMetadata::FromCurrentSettings(FileType::Map));
}

/// The frame then draws the whole map, and whoever enters the world waits for that.
void RequestDrawing() {
    Main::clearMap() = Main::loadMap() = Main::loadMapLock() = true;
    Main::refreshMap() = false;
}

void KeepCopy(const std::string& path, const char* ending) {
    try {
        FileUtilities::Copy(path, path + ending, false);
    } catch (const std::exception& failure) {
        Log::Error("{}", failure.what());
    }
}

bool ReadIsOfCurrentWorld(BinaryReader& reader) {
    const int id = reader.ReadInt32();
    const int height = reader.ReadInt32();
    const int width = reader.ReadInt32();
    return id == Main::worldID && height == Main::maxTilesY && width == Main::maxTilesX;
}

/// How often the map has been saved. Nothing if it is of another world, as servers can call theirs as they like, and 0
/// if it can't be read and may be replaced.
std::optional<std::uint32_t> CountSaves(const std::string& path, bool cloud) {
    try {
        BinaryReader reader(FileUtilities::ReadAllBytes(path, cloud));
        std::uint32_t saves = 0;
        if ((reader.ReadInt32() & ~MapHelper::kChunkedFlag) >= MapHelper::kMetadataRelease) {
            saves = FileMetadata::Read(reader, FileType::Map).Revision;
        }
        reader.ReadString();
        return ReadIsOfCurrentWorld(reader) ? std::optional(saves) : std::nullopt;
    } catch (const std::exception&) {
        return 0;
    }
}

/// The world's own, or else the one that was written last. Empty if there is none.
std::string FindMap(const MapPath& place) {
    const auto isUnfit = [&place](const std::string& path) {
        return !FileUtilities::Exists(path, place.cloud) || (Main::NetClientOnly() && !CountSaves(path, place.cloud));
    };
    // A host goes on with the map from before there were guests.
    const std::string& before = place.others.front();
    if (!Main::NetClientOnly() && !isUnfit(before) &&
        (isUnfit(place.own) || CountSaves(before, place.cloud) > CountSaves(place.own, place.cloud))) {
        return before;
    }
    if (!isUnfit(place.own)) {
        return place.own;
    }
    std::vector<std::string> maps = place.others;
    std::erase_if(maps, isUnfit);
    const auto latest = std::ranges::max_element(maps, {}, [](const std::string& path) {
        // In the cloud they are all as old.
        std::error_code unknown;
        return std::filesystem::last_write_time(path, unknown);
    });
    return latest == maps.end() ? "" : *latest;
}

void LoadFrom(const MapPath& place) {
    const std::string path = FindMap(place);
    if (path.empty()) {
        return;
    }
    const Stopwatch watch = Stopwatch::StartNew();
    try {
        const bool current = MapHelper::LoadMapFile(FileUtilities::ReadAllBytes(path, place.cloud));
        if (!current && !place.cloud) {
            // The next save replaces the file, and its owner may go back to the later release.
            KeepCopy(path, ".bak");
        }
        Log::Message("Map load time = {}", watch.Elapsed().TotalSeconds());
    } catch (const std::exception& failure) {
        Log::Error("{}: {}", path, failure.what());
        if (!place.cloud) {
            KeepCopy(path, ".bad");
        }
        StartFreshMetadata();
        Main::Map().Clear();
    }
}

// --- Writing ---

void WriteOptionFlags(BinaryWriter& writer, const auto& optionCounts, int types) {
    for (int first = 0; first < types; first += 8) {
        int flags = 0;
        for (int type = first; type < Min(first + 8, types); ++type) {
            flags |= ToInt(optionCounts[type] != 1) << (type - first);
        }
        writer.WriteByte(flags);
    }
}

void WriteOptionCounts(BinaryWriter& writer, const auto& optionCounts, int types) {
    for (int type = 0; type < types; ++type) {
        if (optionCounts[type] != 1) {
            writer.WriteByte(optionCounts[type]);
        }
    }
}

// --- Reading ---

int ReadLength(BinaryReader& reader) {
    const int length = reader.ReadInt16();
    if (length < 0) {
        throw FileFormatException("The map's table has a negative length");
    }
    return length;
}

std::vector<bool> ReadOptionFlags(BinaryReader& reader, int count) {
    std::vector<bool> flags;
    flags.reserve(count);
    int bits = 0;
    for (int type = 0; type < count; ++type) {
        bits = type % 8 == 0 ? reader.ReadByte() : bits >> 1;
        flags.push_back((bits & 1) != 0);
    }
    return flags;
}

} // namespace

MapHelper::LookupTable::LookupTable(BinaryReader& reader) {
    const int tileCount = ReadLength(reader);
    const int wallCount = ReadLength(reader);
    const int liquidCount = ReadLength(reader);
    skyCount = ReadLength(reader);
    const int dirtCount = ReadLength(reader);
    const int rockCount = ReadLength(reader);
    const std::vector<bool> tileFlags = ReadOptionFlags(reader, tileCount);
    const std::vector<bool> wallFlags = ReadOptionFlags(reader, wallCount);

    const auto addTypes = [&](const std::vector<bool>& flags, const auto& lookup, const auto& optionCounts) {
        for (int type = 0; type < std::ssize(flags); ++type) {
            const int options = flags[type] ? reader.ReadByte() : 1;
            for (int option = 0; option < options; ++option) {
                const bool known = type < lookup.Length() && option < optionCounts[type];
                Add(known ? lookup[type] + option : 0, known);
            }
        }
        return ToInt(_entries.size());
    };
    const auto addSection = [&](int count, int position, int currentCount) {
        for (int i = 0; i < count; ++i) {
            Add(position + i, i < currentCount);
        }
        return ToInt(_entries.size());
    };
    wallBase = addTypes(tileFlags, tileLookup, tileOptionCounts);
    liquidBase = addTypes(wallFlags, wallLookup, wallOptionCounts);
    skyBase = addSection(liquidCount, liquidPosition, maxLiquidTypes);
    dirtBase = addSection(skyCount, skyPosition, maxSkyGradients);
    rockBase = addSection(dirtCount, dirtPosition, maxDirtGradients);
    underworld = addSection(rockCount, rockPosition, maxRockGradients);
    Add(hellPosition, true);
}

void MapHelper::LookupTable::Add(int index, bool known) {
    _entries.push_back(static_cast<std::uint16_t>(known ? index : 0));
}

std::uint16_t MapHelper::LookupTable::operator[](int index) const {
    if (index < 0 || index >= std::ssize(_entries)) {
        throw FileFormatException("The map shows something that its own table lacks");
    }
    return _entries[index];
}

bool MapHelper::LookupTable::IsIdentity() const {
    for (int index = 0; index < std::ssize(_entries); ++index) {
        if (_entries[index] != index) {
            return false;
        }
    }
    return true;
}

void MapHelper::CheckWorld(BinaryReader& reader) {
    if (!ReadIsOfCurrentWorld(reader)) {
        throw FileFormatException("Map meta-data is invalid.");
    }
}

void MapHelper::ShowMapProgress(int text, int done, int total) {
    WorldFile::ShowProgress(text, ToInt(ToFloat(done) / ToFloat(total) * 100 + 1));
}

std::vector<std::uint8_t> MapHelper::InternalSaveMapCompressed() {
    BinaryWriter writer;
    std::vector<WorldMap::ChunkCopy> chunks;
    // The game may change the map while it is written, so this works on a copy of one moment.
    WorldFile::BetweenUpdates([&] {
        chunks = Main::Map().TakeSnapshot();
        if (Main::MapFileMetadata() == nullptr) {
            StartFreshMetadata();
        }
        writer.WriteInt32(Main::curRelease | kChunkedFlag);
        Main::MapFileMetadata()->IncrementAndWrite(writer);
        writer.WriteString(Main::worldName);
        for (const int value : {Main::worldID, Main::maxTilesY, Main::maxTilesX}) {
            writer.WriteInt32(value);
        }
    });

    for (const int count : {int{TileID::Count}, int{WallID::Count}, maxLiquidTypes, maxSkyGradients, maxDirtGradients,
                            maxRockGradients}) {
        writer.WriteInt16(count);
    }
    WriteOptionFlags(writer, tileOptionCounts, TileID::Count);
    WriteOptionFlags(writer, wallOptionCounts, WallID::Count);
    WriteOptionCounts(writer, tileOptionCounts, TileID::Count);
    WriteOptionCounts(writer, wallOptionCounts, WallID::Count);

    ChunkCodec codec;
    const int total = ToInt(chunks.size());
    for (int i = 0; i < total; ++i) {
        ShowMapProgress(GenText::TracingMap, i, total);
        const WorldMap::ChunkCopy& chunk = chunks[i];
        const std::vector<std::uint8_t> fresh =
            chunk.tiles.empty() ? std::vector<std::uint8_t>() : codec.Compress(chunk.tiles);
        std::span<const std::uint8_t> packed = fresh;
        if (chunk.tiles.empty() && chunk.packed != nullptr) {
            packed = *chunk.packed;
        }
        writer.WriteInt32(ToInt(packed.size()));
        writer.WriteBytes(packed);
    }
    return writer.ToArray();
}

bool MapHelper::SaveMap(bool forceSave) {
    const std::optional<MapPath> place = MapPath::OfCurrentWorld();
    if (!place || OutOfReach(*place) || !Main::mapEnabled()) {
        return false;
    }
    while (WorldGen::IsGeneratingHardMode) {
        WorldFile::ShowProgress(GenText::WaitingForHardmode, WorldGen::HardModeProgress);
        MainThreadExecution::WaitAMoment();
    }
    std::unique_lock lock(IOLock(), std::try_to_lock);
    while (!lock) {
        if (!forceSave) {
            return false;
        }
        MainThreadExecution::WaitAMoment();
        lock.try_lock();
    }
    try {
        const std::vector<std::uint8_t> map = InternalSaveMapCompressed();
        FileUtilities::WriteAllBytes(place->own, map, place->cloud);
        if (const std::string& known = place->others.front(); !Main::NetClientOnly() && known != place->own) {
            // Elsewhere the world may have no guests, as when only its own file is copied.
            FileUtilities::WriteAllBytes(known, map, place->cloud);
        }
        return true;
    } catch (const std::exception& failure) {
        Log::Error("The map was not saved: {}", failure.what());
        return false;
    }
}

void MapHelper::LoadMapVersionCompressed(BinaryReader& reader, int release) {
    if (release >= kMetadataRelease) {
        Main::MapFileMetadata() = std::make_shared<FileMetadata>(FileMetadata::Read(reader, FileType::Map));
    } else {
        StartFreshMetadata();
    }
    reader.ReadString();
    CheckWorld(reader);
    const LookupTable table(reader);
    const bool translate = !table.IsIdentity();

    ChunkCodec codec;
    std::vector<MapTile> tiles(WorldMapChunk::MapChunkTiles);
    std::vector<WorldMapChunk::Packed> chunks(Main::Map().ChunkCount());
    const int total = ToInt(chunks.size());
    for (int i = 0; i < total; ++i) {
        ShowMapProgress(GenText::TracingMap, i, total);
        const int length = reader.ReadInt32();
        std::vector<std::uint8_t> packed = reader.ReadBytes(length);
        if (packed.empty()) {
            continue;
        }
        if (translate) {
            codec.Decompress(packed, tiles, Main::Map().PlaceOfChunk(i));
            for (MapTile& tile : tiles) {
                tile.Type = table[tile.Type];
            }
            packed = codec.Compress(tiles);
        }
        chunks[i] = std::make_shared<const std::vector<std::uint8_t>>(std::move(packed));
    }
    Main::Map().Restore(std::move(chunks));
}

bool MapHelper::LoadMapFile(std::span<const std::uint8_t> file) {
    BinaryReader reader(file);
    const int word = reader.ReadInt32();
    const int release = word & ~kChunkedFlag;
    if (release >= kConsoleRelease && QelPlatform::IsCurrentPlatform(QelPlatformType::Switch)) {
        LoadMapWithUltraCompression(reader);
    } else if (release < 0) {
        throw FileFormatException("This is not a map");
    } else if (release > Main::curRelease) {
        Main::Map().Clear();
        StartFreshMetadata();
        return false;
    } else if ((word & kChunkedFlag) != 0) {
        LoadMapVersionCompressed(reader, release);
    } else if (release > kLastColumnRelease) {
        LoadMapVersion2(reader, release);
    } else {
        LoadMapVersion1(reader, release);
    }
    Main::Map().ClearEdges();
    return true;
}

void WorldMap::Load() {
    WorldFile::BetweenUpdates(Lighting::Clear);
    const std::optional<MapPath> place = MapPath::OfCurrentWorld();
    const bool inTutorial = TutorialLevel::Instance().Enabled;
    if (!inTutorial && ((place && OutOfReach(*place)) || !Main::mapEnabled())) {
        return;
    }
    // A world of the same size as the last one finds that one's map here.
    Clear();
    StartFreshMetadata();
    if (!inTutorial && place) {
        LoadFrom(*place);
    }
    WorldFile::BetweenUpdates(RequestDrawing);
}

} // namespace sod
