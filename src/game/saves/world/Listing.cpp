// What the world list shows of a world, read without loading it.
#include "base/core/DateTime.h"
#include "base/core/Guid.h"
#include "content/ids/GameStateIDs.h"
#include "engine/Files.h"
#include "engine/Resources.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/services/FileUtilities.h"
#include "framework/services/Release.h"
#include "game/entities/FileMetadata.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/RestoredSaves.h"
#include "game/saves/legacy/LegacyWorlds.h"
#include "game/saves/world/HeaderFields.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"

namespace sod::WorldFile {
namespace {

// The reader must stand right behind the version number. For a version before kMetadataVersion
// nothing is read, so the reader stays where it is and the next field follows at once.
FileMetadata ReadMetadata(BinaryReader& reader, int version) {
    return version >= kMetadataVersion ? FileMetadata::Read(reader, FileType::World)
                                       : FileMetadata::FromCurrentSettings(FileType::World);
}

// Every field read here moves the reader on, so the order of these calls is the order in the file
// and must stay so. ReadProgress counts its bytes from where this ends.
void ReadModes(HeaderFields& fields, WorldFileData& entry) {
    if (fields.Has(kGameModeVersion)) {
        fields(entry.GameMode);
    } else if (fields.Has(112)) {
        entry.GameMode = fields.Reader().ReadBoolean() ? GameModeID::Expert : GameModeID::Normal;
        // The second flag is read whenever the version has it, even after a false first one, or
        // all later fields would be off by a byte. Where both are true, Master replaces Expert.
        if (fields.Has(208) && fields.Reader().ReadBoolean()) {
            entry.GameMode = GameModeID::Master;
        }
    }
    fields.Since(222, entry.DrunkWorld);
    fields.Since(227, entry.AskAnyMarten);
    fields.Since(238, entry.Anniversary);
    fields.Since(239, entry.Hungerwild);
    fields.Since(241, entry.FedBigOwls);
    fields.Since(249, entry.RemixWorld);
    fields.Since(266, entry.GoFlintWorld);
    // A file of version 266 has no flag of its own for this, so it counts as set when both the
    // DrunkWorld and the RemixWorld flags are.
    if (!fields.Since(267, entry.ZenithWorld)) {
        entry.ZenithWorld = entry.DrunkWorld && entry.RemixWorld;
    }
    if (!fields.Since(kCreationTimeVersion, entry.CreationTime)) {
        // Only a file on the device can be asked for its time. The tutorial's entry has an empty
        // path and gets the present time, as a cloud save does.
        const bool isOnDevice = !entry.IsCloudSave && !entry.Path.empty();
        entry.CreationTime = isOnDevice ? engine::Files::CreationTime(entry.Path) : DateTime::Now();
    }
}

/// Steps through the header for the three flags that the list shows; the sizes are those of the fields between.
void ReadProgress(HeaderFields& fields, WorldFileData& entry) {
    BinaryReader& reader = fields.Reader();
    // Gives the size of a field that came with a certain version, or 0 for files without it, so
    // that one sum fits old and new files.
    const auto since = [&fields](int version, int bytes) { return fields.Has(version) ? bytes : 0; };

    reader.Skip(1 + 17 * 4); // the moon, and the styles of trees and caves
    reader.Skip(8 + 16);     // the spawn point and the layers
    reader.Skip(15 + 8);     // the time and the dungeon
    // The skips above come to 69 + 24 + 23 = 116 bytes, the same for all versions that get here. A
    // wrong size would not fail here but turn some other byte into this flag.
    entry.SetHasCrimson(reader.ReadBoolean());

    reader.Skip(10 + since(118, 1) + 7); // victories and rescues
    reader.Skip(3 + 4);                  // orbs and altars
    entry.IsHardMode = reader.ReadBoolean();
    // For such a file DefeatedMoonlord is left as the entry was made with.
    if (!fields.Has(131)) {
        return;
    }

    reader.Skip(since(257, 1) + 20); // invasions
    reader.Skip(8 + 1 + 9);          // slime rain, the sundial and rain
    reader.Skip(12 + 8 + 10);        // ores, backdrops and clouds
    // The names are not shown, but their length varies, so they have to be read to get past them.
    List<std::string> anglers;
    fields(anglers);
    reader.Skip(5 + 2 + since(201, 1) + 8); // more rescues, the invasion's size and the cultists
    // The count is read before the skip begins: a count of 3 skips the 12 bytes behind it.
    reader.Skip(reader.ReadInt16() * 4);    // kill counts
    reader.Skip(1 + 3);                     // the dawn flag and three victories
    entry.DefeatedMoonlord = reader.ReadBoolean();
}

/// Throws for a file that cannot be listed.
void ReadEntry(std::span<const std::uint8_t> bytes, WorldFileData& entry) {
    BinaryReader reader(bytes);
    const int version = CheckCount(reader.ReadInt32(), Main::curRelease, "version");
    entry.Metadata = ReadMetadata(reader, version);
    if (version >= kSectionsVersion) {
        // This number is read only to reach the next one, the position of the header, to which the
        // reader then jumps.
        reader.ReadInt16();
        reader.SetPosition(reader.ReadInt32());
    }
    ReadListedHeader(reader, version, entry);
}

// False means that there was nothing to restore or that restoring failed. Failures end here
// because ListOrRecover, which calls this, catches nothing itself.
bool TryRestoringBackup(const std::string& file) {
    try {
        if (RestoreBackupOf(file, false).empty()) {
            return false;
        }
        RestoredSaves::Note(file);
        return true;
    } catch (const std::exception& failure) {
        Log::Error("Could not restore the backup of {}: {}", file, failure.what());
        return false;
    }
}

} // namespace

// The reader must be at the start of the header. Path and IsCloudSave have to be set in the entry
// beforehand, since the creation time may be derived from them.
void ReadListedHeader(BinaryReader& reader, int version, WorldFileData& entry) {
    const WorldIdentity identity = ReadIdentity(reader, version);
    entry.Name = identity.name;
    entry.SetSeed(identity.seedText);
    entry.WorldGeneratorVersion = identity.generatorVersion;
    entry.UniqueId = identity.uniqueId;
    entry.SetWorldSize(identity.width, identity.height);
    // Of files this old only the identity is taken, and the time comes from outside the header.
    if (version < kSectionsVersion) {
        entry.CreationTime = entry.IsCloudSave ? DateTime::Now() : engine::Files::CreationTime(entry.Path);
        return;
    }

    HeaderFields fields(reader, version);
    ReadModes(fields, entry);
    ReadProgress(fields, entry);
}

// A missing file gives an invalid entry, while one that exists but cannot be read gives null,
// except where the Switch fallback can list it. ListOrRecover relies on the difference: it tries a
// backup only after null.
std::shared_ptr<WorldFileData> GetAllMetadata(const std::string& file, bool cloudSave) {
    if (file.empty() || (cloudSave && !SocialAPI::Cloud)) {
        return nullptr;
    }
    try {
        if (!FileUtilities::Exists(file, cloudSave)) {
            return WorldFileData::FromInvalidWorld(file, cloudSave);
        }
        auto entry = std::make_shared<WorldFileData>(file, cloudSave);
        entry->CurrentSaveFormat = true;
        ReadEntry(FileUtilities::ReadAllBytes(file, cloudSave), *entry);
        return entry;
    } catch (const std::exception& failure) {
        Log::Warning("Could not list {}: {}", file, failure.what());
        return QelPlatform::IsCurrentPlatform(QelPlatformType::Switch)
                   ? WorldFile_OldSwitch::GetAllMetadata(file, cloudSave)
                   : nullptr;
    }
}

bool IsFromLaterRelease(const std::string& file) {
    try {
        BinaryReader reader(FileUtilities::ReadAllBytes(file, false));
        const int version = reader.ReadInt32();
        // The result is dropped, as only success matters: a damaged file that happens to begin
        // with a large number should fail here and not pass for a later release.
        ReadMetadata(reader, version);
        return version > Main::curRelease;
    } catch (const std::exception&) {
        // Why it cannot be read was logged when it could not be listed.
        return false;
    }
}

// Never gives null: what can be neither listed nor recovered comes back as an invalid entry.
std::shared_ptr<WorldFileData> ListOrRecover(const std::string& file) {
    std::shared_ptr<WorldFileData> entry = GetAllMetadata(file, false);
    const bool isFromLaterRelease = !entry && IsFromLaterRelease(file);
    // A world from a later release is left alone, because restoring would put an older backup in
    // place of a file that is merely too new.
    if (!entry && !isFromLaterRelease && TryRestoringBackup(file)) {
        entry = GetAllMetadata(file, false);
    }
    if (!entry) {
        entry = WorldFileData::FromInvalidWorld(file, false);
        entry->IsFromLaterRelease = isFromLaterRelease;
    }
    return entry;
}

std::shared_ptr<WorldFileData> GetTutorialMetadata() {
    try {
        auto entry = std::make_shared<WorldFileData>();
        // If the resource cannot be loaded, value() throws, and the caller gets null like for an
        // unreadable world.
        ReadEntry(engine::Resources::LoadBytes("Tutorial/World").value(), *entry);
        return entry;
    } catch (const std::exception& failure) {
        Log::Warning("Could not list the tutorial's world: {}", failure.what());
        return nullptr;
    }
}

// The version is not compared with the running release, so a world from a later one can have its
// metadata read here although GetAllMetadata refuses it.
std::optional<FileMetadata> GetFileMetadata(const std::string& file, bool cloudSave) {
    try {
        BinaryReader reader(FileUtilities::ReadAllBytes(file, cloudSave && SocialAPI::Cloud));
        const int version = reader.ReadInt32();
        return ReadMetadata(reader, version);
    } catch (const std::exception& failure) {
        Log::Warning("{} is no world: {}", file, failure.what());
        return std::nullopt;
    }
}

// True says only that the version and the metadata could be read. The header is not looked at, so
// listing the world may still fail.
bool IsValidWorld(const std::string& file, bool cloudSave) {
    return GetFileMetadata(file, cloudSave).has_value();
}

std::shared_ptr<WorldFileData> CreateMetadata(const std::string& name, bool cloudSave, int gameMode) {
    // A location set beforehand wins over one made from the name, and is replaced in the same step
    // that takes it.
    const std::string path = Main::autoGenFileLocation.empty() ? Main::GetWorldPathFromName(name, cloudSave)
                                                               : std::exchange(Main::autoGenFileLocation, "");
    auto entry = std::make_shared<WorldFileData>(path, cloudSave);
    entry->Name = name;
    entry->GameMode = gameMode;
    entry->CreationTime = DateTime::Now();
    entry->Metadata = FileMetadata::FromCurrentSettings(FileType::World);
    // An earlier world of this name may have been a favourite.
    entry->SetFavorite(false);
    entry->WorldGeneratorVersion = Main::WorldGeneratorVersion;
    entry->UniqueId = Guid::NewGuid();
    if (Main::DefaultSeed.empty()) {
        entry->SetSeedToRandom();
    } else {
        entry->SetSeed(Main::DefaultSeed);
    }
    return entry;
}

} // namespace sod::WorldFile
