// The frame of the world file: the format header, the order of the sections and the footer.
#include "base/utils/PlainText.h"
#include "content/ids/AllTiles.h"
#include "content/ids/GameStateIDs.h"
#include "content/localization/Language.h"
#include "framework/services/Console.h"
#include "framework/services/Release.h"
#include "framework/threading/WaitAMoment.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/FileMetadata.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Objects.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/saves/Agreement.h"
#include "game/saves/world/TileSnapshot.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFormat.h"
#include "game/saves/world/WorldRepairs.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"

namespace sod::WorldFile {
namespace {

/// The only version that wrote chandeliers with misplaced frames.
constexpr int kBentChandeliersVersion = 230;
constexpr int kLastIlluminantPaintVersion = 257;

/// A world at one instant: the small sections already encoded, the tiles copied.
struct Capture {
    FileMetadata metadata;
    Array<BinaryWriter, Section::Count> sections;
    BinaryWriter footer;
    TileSnapshot tiles;
};

void SaveTownManager(BinaryWriter& writer) {
    WorldGen::TownManager.Save(writer);
}

void SaveBestiary(BinaryWriter& writer) {
    Main::BestiaryTracker.Save(writer);
}

void SaveCreativePowers(BinaryWriter& writer) {
    CreativePowerManager::Instance().SaveToWorld(writer);
}

/// A block leaves its cell as it begins to fall, and the file has no place for what is in the air.
void LandFallingBlocks() {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& block = Main::projectile[slot];
        if (block.aiStyle != ProjectileStyle::FallingBlock) {
            continue;
        }
        // It is out of everybody's hands, and meets nobody any more.
        block.owner = Main::myPlayer();
        block.damage = 0;
        float& phase = FallingBlockView{block}.phase();
        phase = Max(phase, 1.0f);
        while (block.active) {
            block.Update(slot);
        }
    }
}

void CaptureWorld(Capture& capture) {
    if (!Main::WorldFileMetadata) {
        Main::WorldFileMetadata = std::make_shared<FileMetadata>(FileMetadata::FromCurrentSettings(FileType::World));
    }
    ++Main::WorldFileMetadata->Revision;
    capture.metadata = *Main::WorldFileMetadata;

    SaveWorldHeader(capture.sections[Section::WorldHeader]);
    capture.tiles.Take();
    SaveChests(capture.sections[Section::Chests]);
    SaveSigns(capture.sections[Section::Signs]);
    SaveNPCs(capture.sections[Section::NPCs]);
    SaveTileEntities(capture.sections[Section::TileEntities]);
    SaveWeightedPressurePlates(capture.sections[Section::PressurePlates]);
    SaveTownManager(capture.sections[Section::TownRooms]);
    SaveBestiary(capture.sections[Section::Bestiary]);
    SaveCreativePowers(capture.sections[Section::CreativePowers]);
    SaveFooter(capture.footer, Main::worldName, Main::worldID);
}

void SaveFileFormatHeader(BinaryWriter& writer, const FileMetadata& metadata,
                          const Array<int, Section::Count>& pointers) {
    writer.WriteInt32(Main::curRelease);
    metadata.Write(writer);
    writer.WriteInt16(pointers.Length());
    for (const int pointer : pointers) {
        writer.WriteInt32(pointer);
    }
    writer.WriteUInt16(TileID::Count);
    for (int first = 0; first < TileID::Count; first += 8) {
        BitsByte bits;
        for (int type = first; type < Min(first + 8, TileID::Count); ++type) {
            bits[type - first] = Main::tileFrameImportant[type];
        }
        writer.WriteByte(bits);
    }
}

/// The first version that has a section.
int FirstVersionOf(int section) {
    switch (section) {
    case Section::TileEntities:
        return kDummiesVersion;
    case Section::PressurePlates:
        return kPressurePlatesVersion;
    case Section::TownRooms:
        return kTownRoomsVersion;
    case Section::Bestiary:
        return kBestiaryVersion;
    case Section::CreativePowers:
        return kCreativePowersVersion;
    default:
        return 0;
    }
}

void LoadSection(int section, BinaryReader& reader, const FormatHeader& header) {
    switch (section) {
    case Section::WorldHeader:
        return LoadHeader(reader);
    case Section::Tiles:
        return LoadWorldTiles(reader, header.importance);
    case Section::Chests:
        return LoadChests(reader);
    case Section::Signs:
        return LoadSigns(reader);
    case Section::NPCs:
        LoadNPCs(reader);
        return CompleteResidents();
    case Section::TileEntities:
        return header.version < kTileEntitiesVersion ? LoadDummies(reader) : LoadTileEntities(reader);
    case Section::PressurePlates:
        return LoadWeightedPressurePlates(reader);
    case Section::TownRooms:
        return WorldGen::TownManager.Load(reader);
    case Section::Bestiary:
        return Main::BestiaryTracker.Load(reader, header.version);
    case Section::CreativePowers:
        return CreativePowerManager::Instance().LoadFromWorld(reader, header.version);
    default:
        return;
    }
}

void LoadWorld_LastMinuteFixes() {
    if (_versionNumber <= kLastIlluminantPaintVersion) {
        ConvertIlluminantPaintToNewField();
    }
    FixAgainstExploits();
}

} // namespace

int CheckCount(int count, int64_t limit, const char* what) {
    if (count < 0 || count > limit) {
        throw FileFormatException(fmt::format("The world file gives an impossible {}: {}.", what, count));
    }
    return count;
}

int ReadCount(BinaryReader& reader, int recordSize, const char* what) {
    const int count = reader.ReadInt32();
    return CheckCount(count, reader.Remaining() / recordSize, what);
}

void SaveWorld_Version2(BinaryWriter& writer, const std::function<void()>& alongside) {
    Capture capture;
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::milliseconds(500);
    for (bool isTaken = false; !isTaken;) {
        BetweenUpdates([&] {
            if (!Agreement::MaySave(deadline)) {
                return;
            }
            if (PendingSaveAndExit) {
                LandFallingBlocks();
            }
            RemoveStrayChests();
            CaptureWorld(capture);
            if (alongside) {
                alongside();
            }
            isTaken = true;
        });
        if (!isTaken) {
            MainThreadExecution::WaitAMoment();
        }
    }

    Array<int, Section::Count> pointers{};
    for (int section = 0; section < Section::Count; ++section) {
        if (section == Section::FormatHeader) {
            SaveFileFormatHeader(writer, capture.metadata, pointers);
        } else if (section == Section::Tiles) {
            SaveWorldTilesFast(writer, capture.tiles);
        } else {
            writer.WriteBytes(capture.sections[section].Bytes());
        }
        pointers[section] = ToInt(writer.Position());
    }
    writer.WriteBytes(capture.footer.Bytes());

    // Only now are the pointers known.
    writer.SetPosition(0);
    SaveFileFormatHeader(writer, capture.metadata, pointers);
}

void SaveFooter(BinaryWriter& writer, const std::string& name, int id) {
    writer.WriteBoolean(true);
    writer.WriteString(name);
    writer.WriteInt32(id);
}

int LoadFooter(BinaryReader& reader, const std::string& name, int id) {
    return reader.ReadBoolean() && Utils::ReadName(reader) == name && reader.ReadInt32() == id ? kLoaded : kBadFooter;
}

std::optional<FormatHeader> LoadFileFormatHeader(BinaryReader& reader) {
    FormatHeader header;
    reader.SetPosition(0);
    header.version = reader.ReadInt32();
    try {
        header.metadata = header.version >= kMetadataVersion ? FileMetadata::Read(reader, FileType::World)
                                                             : FileMetadata::FromCurrentSettings(FileType::World);
    } catch (const FileFormatException& failure) {
        Console::WriteLine(Language::GetTextValue("Error.UnableToLoadWorld"));
        Console::WriteLine(failure.what());
        return std::nullopt;
    }

    const int sectionCount = reader.ReadInt16();
    header.positionsOffset = reader.Position();
    header.positions.Resize(CheckCount(sectionCount, reader.Remaining() / 4, "number of sections"));
    for (int& position : header.positions) {
        position = reader.ReadInt32();
    }

    header.importance.Resize(reader.ReadUInt16());
    BitsByte bits;
    for (int type = 0; type < header.importance.Count(); ++type) {
        if (type % 8 == 0) {
            bits = reader.ReadByte();
        }
        header.importance[type] = bits[type % 8];
    }
    return header;
}

int LoadWorld_Version2(BinaryReader& reader) {
    const std::optional<FormatHeader> header = LoadFileFormatHeader(reader);
    if (!header) {
        return kBadSection;
    }
    _versionNumber = header->version;
    Main::WorldFileMetadata = std::make_shared<FileMetadata>(header->metadata);

    for (int section = 0; section < Section::Count && _versionNumber >= FirstVersionOf(section); ++section) {
        LoadSection(section, reader, *header);
        if (!header->IsAtEndOf(section, reader)) {
            return kBadSection;
        }
        if (section == Section::Tiles && _versionNumber == kBentChandeliersVersion) {
            RepairChandelierFrames();
        }
    }
    if (_versionNumber < kBestiaryVersion) {
        Main::BestiaryTracker.FillBasedOnVersionBefore210();
    }
    if (_versionNumber >= kCreativePowersVersion && Main::GameMode() != GameModeID::Creative) {
        CreativePowerManager::Instance().Reset();
    }
    LoadWorld_LastMinuteFixes();
    return LoadFooter(reader, Main::worldName, Main::worldID);
}

} // namespace sod::WorldFile
