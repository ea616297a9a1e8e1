// The worlds of the earlier console and Switch editions: a file of about version 140 with a few sections and fields
// more, compressed in the later releases.

#include "base/core/DateTime.h"
#include "base/core/Guid.h"
#include "base/utils/InflateRaw.h"
#include "base/utils/PlainText.h"
#include "content/ids/ItemID.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Chest.h"
#include "game/entities/WorldFileData.h"
#include "game/items/chests/ChestPool.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/saves/legacy/ConsoleTiles.h"
#include "game/saves/legacy/ItemConversion.h"
#include "game/saves/legacy/ItemRemapUtility.h"
#include "game/saves/legacy/LegacyWorlds.h"
#include "game/saves/legacy/WorldFile_OldConsole.h"
#include "game/saves/world/WorldFormat.h"
#include "game/saves/world/WorldRepairs.h"
#include "game/state/Backgrounds.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeTopsInfo.h"
#include "game/world/tileentities/TileEntity.h"

namespace sod {
namespace {

using WorldFile::CheckCount;

constexpr int WorldVersion_AddGUID = 1000;
constexpr int WorldVersion_CompressWorld = 1001;
constexpr int WorldVersion_RemapConsoleSpecificItems = 1006;
constexpr std::size_t kLargestWorld = 1 << 30;

/// The releases that added a section or fields, which the two editions numbered apart.
struct Milestones {
    int party;
    int sandstorm;
    int siege;
};

Milestones MilestonesOf(ConsoleEdition edition) {
    return edition == ConsoleEdition::Console ? Milestones{1003, 1004, 1005} : Milestones{1004, 1005, 1007};
}

/// The version of the current format that has the same fields.
int EquivalentVersion(int release, ConsoleEdition edition) {
    constexpr int kLastWithoutParty = 169;
    const auto [party, sandstorm, siege] = MilestonesOf(edition);
    return release >= siege       ? 178
           : release >= sandstorm ? 174
           : release >= party     ? 170
                                  : Min(release, kLastWithoutParty);
}

int ReleaseOf(std::span<const std::uint8_t> file) {
    return BinaryReader(file).ReadInt32();
}

std::vector<std::uint8_t> DecompressData(std::span<const std::uint8_t> file) {
    std::vector<std::uint8_t> plain(file.begin(), file.begin() + 4);
    const std::vector<std::uint8_t> rest = InflateRaw(file.subspan(4), kLargestWorld);
    plain.insert(plain.end(), rest.begin(), rest.end());
    return plain;
}

/// The start of the plain form, which is enough to list a world.
std::vector<std::uint8_t> PlainStart(std::span<const std::uint8_t> file) {
    constexpr std::size_t kEnough = 16384;
    std::vector<std::uint8_t> plain(file.begin(), file.begin() + 4);
    const std::span<const std::uint8_t> packed = file.subspan(4);
    const std::vector<std::uint8_t> rest = InflateRawStart(packed.first(Min(packed.size(), kEnough)), kLargestWorld);
    plain.insert(plain.end(), rest.begin(), rest.end());
    return plain;
}

class ConsoleWorldReader {
public:
    ConsoleWorldReader(BinaryReader& reader, int release, ConsoleEdition edition)
        : _reader(reader), _release(release), _edition(edition) {}

    int LoadWorld_Version2();

private:
    void LoadHeader();
    void KeepTreeStyles();
    void LoadItem(Item& item);
    void LoadChests();
    void LoadTileEntities();

    BinaryReader& _reader;
    int _release;
    ConsoleEdition _edition;
};

void ConsoleWorldReader::LoadHeader() {
    const Guid id = _release >= WorldVersion_AddGUID ? Guid::Parse(_reader.ReadString()) : Guid::NewGuid();
    const std::int64_t start = _reader.Position();
    WorldFile::LoadHeader(_reader);
    Main::ActiveWorldFileData->UniqueId = id;
    if (_edition == ConsoleEdition::Switch) {
        const std::int64_t end = _reader.Position();
        _reader.SetPosition(start);
        KeepTreeStyles();
        _reader.SetPosition(end);
    }
}

/// The first releases had crowns of their own, beyond today's six.
void ReplaceUnknownTreeStyles() {
    constexpr int kTreeStyles = 6;
    for (int& style : Main::treeStyle) {
        style = style < kTreeStyles ? style : WorldGen::genRand().Next(kTreeStyles);
    }
}

/// Takes over the styles that other editions replace, as far as there are crowns for them.
void ConsoleWorldReader::KeepTreeStyles() {
    constexpr int kCrowns = 26;
    WorldFile::ReadIdentity(_reader, WorldFile::_versionNumber);
    _reader.Skip(1 + 8 + 1 + 3 * 4); // the difficulty, the creation time, the moon and where the styles change
    for (int& style : Main::treeStyle) {
        if (const int stored = _reader.ReadInt32(); stored >= 0 && stored <= kCrowns) {
            style = stored;
        }
    }
    WorldGen::TreeTops.CopyExistingWorldInfo();
}

void ConsoleWorldReader::LoadItem(Item& item) {
    LegacyItem stored{ItemID::None, _reader.ReadInt16()};
    if (stored.stack == 0) {
        return;
    }
    stored.stack = stored.stack > 0 ? stored.stack : 1;
    stored.type = _reader.ReadInt32();
    stored.prefix = _reader.ReadByte();
    if (_edition == ConsoleEdition::Console) {
        stored.type = ItemRemapUtility::RemapItemID(stored.type, _release < WorldVersion_RemapConsoleSpecificItems);
        if (!ItemConversion_OldConsole::ModifyItem(stored, true)) {
            return;
        }
    }
    if (stored.type != ItemID::None) {
        item.netDefaults(stored.type);
        item.stack = stored.stack;
        item.Prefix(stored.prefix);
    }
}

void ConsoleWorldReader::LoadChests() {
    constexpr int kItemBytes = 5;
    constexpr int kLastWithoutDresserChests = 114;
    const int count = CheckCount(_reader.ReadInt16(), Main::chest.size(), "number of chests");
    const int slots =
        CheckCount(_reader.ReadInt16(), std::numeric_limits<std::int16_t>::max(), "number of chest slots");
    std::set<std::pair<int, int>> taken;
    for (int index = 0; index < count; ++index) {
        auto chest = std::make_unique<Chest>();
        const Point position = WorldFile::ReadPosition(_reader);
        chest->x = position.X;
        chest->y = position.Y;
        chest->name = Utils::ReadName(_reader);
        for (int slot = 0; slot < slots; ++slot) {
            if (slot < Chest::maxItems) {
                LoadItem(chest->item[slot]);
            } else if (_reader.ReadInt16() > 0) {
                _reader.Skip(kItemBytes);
            }
        }
        if (taken.emplace(chest->x, chest->y).second) {
            Main::chest[index] = std::move(chest);
        }
    }
    if (_release <= kLastWithoutDresserChests) {
        WorldFile::FixDresserChests();
    }
}

void ConsoleWorldReader::LoadTileEntities() {
    if (_release < WorldFile::kTileEntitiesVersion) {
        WorldFile::LoadDummies(_reader);
    } else {
        WorldFile::LoadTileEntities(_reader,
                                    _edition == ConsoleEdition::Switch ? TileEntity::ReadPos32 : TileEntity::Read);
    }
}

int ConsoleWorldReader::LoadWorld_Version2() {
    const std::optional<WorldFile::FormatHeader> header = WorldFile::LoadFileFormatHeader(_reader);
    if (!header) {
        return WorldFile::kBadSection;
    }
    Main::WorldFileMetadata = std::make_shared<FileMetadata>(header->metadata);
    WorldFile::_versionNumber = EquivalentVersion(_release, _edition);

    const auto [party, sandstorm, siege] = MilestonesOf(_edition);
    const std::pair<int, std::function<void()>> sections[] = {
        {0, [] {}},
        {0, [this] { LoadHeader(); }},
        {0, [&] { LoadConsoleTiles(_reader, header->importance, _release, _edition); }},
        {0, [this] { LoadChests(); }},
        {0, [this] { WorldFile::LoadSigns(_reader); }},
        {0, [this] { WorldFile::LoadNPCs(_reader); }},
        {WorldFile::kDummiesVersion, [this] { LoadTileEntities(); }},
        {party, [this] { WorldFile::LoadWeightedPressurePlates(_reader); }},
        {siege, [this] { WorldGen::TownManager.Load(_reader); }},
    };
    int index = 0;
    for (const auto& [sinceRelease, load] : sections) {
        if (_release >= sinceRelease) {
            load();
            // The Switch edition stopped keeping the table up to date.
            if (_edition == ConsoleEdition::Console && !header->IsAtEndOf(index, _reader)) {
                return WorldFile::kBadSection;
            }
        }
        ++index;
    }
    if (_edition == ConsoleEdition::Switch) {
        MoveChandeliers();
    }
    return WorldFile::LoadFooter(_reader, Main::worldName, Main::worldID);
}

bool Load(std::span<const std::uint8_t> data, ConsoleEdition edition) {
    const int release = ReleaseOf(data);
    std::vector<std::uint8_t> plain;
    if (release >= WorldVersion_CompressWorld) {
        plain = DecompressData(data);
        data = plain;
    }
    BinaryReader reader(data);
    int status = WorldFile::kLoaded;
    if (release < WorldFile::kSectionsVersion) {
        WorldFile::_versionNumber = CheckCount(release, WorldFile::kSectionsVersion, "version");
        reader.Skip(4);
        status = WorldFile::LoadWorld_Version1(reader,
                                               [](int itemID) { return ItemRemapUtility::RemapItemID(itemID, true); });
        ReplaceUnknownTreeStyles();
    } else {
        status = ConsoleWorldReader(reader, release, edition).LoadWorld_Version2();
    }
    if (status != WorldFile::kLoaded) {
        Log::Error("The old world is damaged near byte {} (code {}).", reader.Position(), status);
        return false;
    }
    CleanItemsStoredInTiles(edition);
    return true;
}

void ReadEntry(std::span<const std::uint8_t> file, ConsoleEdition edition, WorldFileData& entry) {
    const int release = ReleaseOf(file);
    std::vector<std::uint8_t> plain;
    if (release >= WorldVersion_CompressWorld) {
        plain = PlainStart(file);
        file = plain;
    }
    BinaryReader reader(file);
    if (release < WorldFile::kSectionsVersion) {
        reader.Skip(4);
        WorldFile::ReadListedHeader(reader, release, entry);
        return;
    }
    const std::optional<WorldFile::FormatHeader> header = WorldFile::LoadFileFormatHeader(reader);
    if (!header) {
        throw FileFormatException("it is not a world");
    }
    entry.Metadata = header->metadata;
    // The importance table ends where the world header starts.
    Guid id;
    if (release >= WorldVersion_AddGUID) {
        const std::string text = reader.ReadString();
        id = edition == ConsoleEdition::Console ? Guid::Parse(text) : Guid::TryParse(text).value_or(Guid());
    }
    WorldFile::ReadListedHeader(reader, EquivalentVersion(release, edition), entry);
    entry.UniqueId = id;
}

std::shared_ptr<WorldFileData> ListWorld(const std::string& file, bool cloudSave, ConsoleEdition edition) {
    if (file.empty()) {
        return nullptr;
    }
    try {
        const auto entry = std::make_shared<WorldFileData>(file, cloudSave);
        entry->CreationTime = DateTime::Now();
        entry->Metadata = FileMetadata::FromCurrentSettings(FileType::World);
        if (FileUtilities::Exists(file, cloudSave)) {
            ReadEntry(FileUtilities::ReadAllBytes(file, cloudSave), edition, *entry);
        }
        return entry;
    } catch (const std::exception& failure) {
        Log::Error("{}:{}", file, failure.what());
        return nullptr;
    }
}

} // namespace

bool WorldFile_OldConsole::LoadSaveData(std::span<const std::uint8_t> data) {
    return Load(data, ConsoleEdition::Console);
}

bool WorldFile_OldSwitch::LoadSaveData(std::span<const std::uint8_t> data) {
    return Load(data, ConsoleEdition::Switch);
}

std::shared_ptr<WorldFileData> WorldFile_OldConsole::GetAllMetadata(const std::string& file, bool cloudSave) {
    return ListWorld(file, cloudSave, ConsoleEdition::Console);
}

std::shared_ptr<WorldFileData> WorldFile_OldSwitch::GetAllMetadata(const std::string& file, bool cloudSave) {
    return ListWorld(file, cloudSave, ConsoleEdition::Switch);
}

} // namespace sod
