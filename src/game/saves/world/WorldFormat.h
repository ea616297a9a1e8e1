// The readers and writers of the world file's parts, which docs/formats/world.md describes.
#pragma once

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/core/Guid.h"
#include "game/entities/FileMetadata.h"

namespace sod {

class Company;
class TileEntity;
class TileSnapshot;
class WorldFileData;

namespace WorldFile {

/// The sections in file order. Pointer k of the format header is where section k ends.
namespace Section {
enum : int {
    FormatHeader,
    WorldHeader,
    Tiles,
    Chests,
    Signs,
    NPCs,
    TileEntities,
    PressurePlates,
    TownRooms,
    Bestiary,
    CreativePowers,
    Count,
};
} // namespace Section

// The first version that has each of these.
inline constexpr int kSectionsVersion = 88;
inline constexpr int kDummiesVersion = 116;
inline constexpr int kTileEntitiesVersion = 122;
inline constexpr int kMetadataVersion = 135;
inline constexpr int kCreationTimeVersion = 141;
inline constexpr int kPressurePlatesVersion = 170;
inline constexpr int kSeedVersion = 179;
inline constexpr int kGuidVersion = 181;
inline constexpr int kTownRoomsVersion = 189;
inline constexpr int kGameModeVersion = 209;
inline constexpr int kBestiaryVersion = 210;
inline constexpr int kCreativePowersVersion = 220;

// What the readers of whole files return.
inline constexpr int kLoaded = 0;
inline constexpr int kBadSection = 5;
inline constexpr int kBadFooter = 6;

/// The version of the file being loaded, which the section readers follow.
inline int _versionNumber = 0;
// The loaded tiles need converting before play.
inline bool RequireConvertOldTileEntities = false;
inline bool RequireClearTempTiles = false;

struct FormatHeader {
    /// Whether the reader stands where a section ends; false for a section that the table lacks.
    bool IsAtEndOf(int section, const BinaryReader& reader) const {
        return positions.IndexInRange(section) && reader.Position() == positions[section];
    }

    int version = 0;
    FileMetadata metadata;
    /// Where in the file the pointer table starts.
    int64_t positionsOffset = 0;
    List<int> positions;
    /// By tile type: whether its cells store their frames.
    List<bool> importance;
};

/// The fields that open the world header.
struct WorldIdentity {
    std::string name;
    std::string seedText;
    std::uint64_t generatorVersion = 0;
    Guid uniqueId;
    int id = 0;
    // In pixels.
    int left = 0;
    int right = 0;
    int top = 0;
    int bottom = 0;
    // In tiles.
    int height = 0;
    int width = 0;
};

/// Gives `count` back; throws `FileFormatException` if it is negative or above `limit`.
int CheckCount(int count, int64_t limit, const char* what);
/// Throws unless the spawn point and the layers that a header gave lie in the world.
void CheckLandmarks();
/// Reads a 32-bit count of records of at least `recordSize` bytes, which must fit in what is left.
int ReadCount(BinaryReader& reader, int recordSize, const char* what);
/// Reads the column and the row of a cell, which may lie outside the world.
Point ReadPosition(BinaryReader& reader);

/// Runs a step on the main thread, as the calling thread's user, so that no update changes the world meanwhile.
void BetweenUpdates(const std::function<void()>& step);

/// Writes the whole file. The world is captured between two updates, and `alongside` whatever must be of the same
/// moment; it is encoded on the calling thread.
void SaveWorld_Version2(BinaryWriter& writer, const std::function<void()>& alongside = nullptr);
/// Reads a file of version 88 or later into the world. Malformed contents throw.
int LoadWorld_Version2(BinaryReader& reader);
/// Reads from the start of the file, and changes no state. Empty, and logged, for a file that is not a world.
std::optional<FormatHeader> LoadFileFormatHeader(BinaryReader& reader);
void SaveFooter(BinaryWriter& writer, const std::string& name, int id);
int LoadFooter(BinaryReader& reader, const std::string& name, int id);

/// Whether a world can have that size, in tiles.
bool IsPlausibleSize(int width, int height);
/// What the world list shows of a world, from the start of its world header.
void ReadListedHeader(BinaryReader& reader, int version, WorldFileData& entry);
/// Throws for a size that no world can have.
WorldIdentity ReadIdentity(BinaryReader& reader, int version);
void SaveWorldHeader(BinaryWriter& writer);
/// Also clears the world, at the file's size.
void LoadHeader(BinaryReader& reader);

void SaveWorldTilesFast(BinaryWriter& writer, const TileSnapshot& tiles);
/// Encodes the world as it stands.
void SaveWorldTiles(BinaryWriter& writer);
void LoadWorldTiles(BinaryReader& reader, const List<bool>& importance);
/// Walks the section without keeping anything; false for a run that leaves its column.
bool SkipWorldTiles(BinaryReader& reader, const List<bool>& importance, int width, int height);

/// What a run of equal tiles down from row `y` adds to the census: at or above the surface each counts five times.
int CensusWeight(int y, int cells);
/// Goes by the census of the loaded tiles to tell which of them need converting before play.
void NoteOutdatedTiles();

/// Takes those that have lost their tiles out of the world.
void RemoveStrayChests();
void SaveChests(BinaryWriter& writer);
void LoadChests(BinaryReader& reader);
void SaveSigns(BinaryWriter& writer);
void LoadSigns(BinaryReader& reader);
void SaveNPCs(BinaryWriter& writer);
/// Loading gives the residents the first slots in turn. Those whom the file leaves out are left out here too.
List<int> SlotsAfterLoading(const List<int>& slots);
void LoadNPCs(BinaryReader& reader);
/// Names the nameless. Older worlds do not record who may move in, so those who have count as unlocked.
void CompleteResidents();
void SaveTileEntities(BinaryWriter& writer);
void LoadTileEntities(BinaryReader& reader);
/// The same with another reader of single entities, for files that store their positions otherwise.
using TileEntityReader = std::shared_ptr<TileEntity> (*)(BinaryReader& reader, bool networkSend);
void LoadTileEntities(BinaryReader& reader, TileEntityReader readEntity);
/// Skips the section that stood in for the tile entities.
void LoadDummies(BinaryReader& reader);
void SaveWeightedPressurePlates(BinaryWriter& writer);
void LoadWeightedPressurePlates(BinaryReader& reader);

// These walk a section without keeping anything.
void SkipChests(BinaryReader& reader);
void SkipSigns(BinaryReader& reader);
void SkipNPCs(BinaryReader& reader, int version);

/// Replaces a world's file once the new bytes have proved sound, and keeps the old ones as the backup. False, with
/// nothing changed, when they have not.
bool ReplaceWorldFile(const std::string& path, std::span<const std::uint8_t> bytes, bool cloud, bool withBackup);
/// `SaveWorld`, with the choice of a backup and validation made by the caller. A company waits for its turn, and is
/// saved even if its world has no file.
bool SaveLocked(bool useCloudSaving, bool resetTime, bool mustSave, bool withBackup, Company* company = nullptr);
/// The same for the world in play, which the first user may be leaving.
bool SaveWorldWith(Company& company, bool leaving);

} // namespace WorldFile

} // namespace sod
