// The parts of the map file's readers and writer, which docs/formats/map.md describes.
#pragma once

#include "game/map/WorldMap.h"

namespace sod {

class BinaryReader;
class BinaryWriter;

namespace MapHelper {

/// Set in the version word of a file that holds chunks; the rest of the word is the release that wrote it.
inline constexpr int kChunkedFlag = 0x8000;
/// The first release whose maps begin with the metadata record.
inline constexpr int kMetadataRelease = 135;

/// Translates the lookup indices of a file into today's.
class LookupTable {
public:
    /// The counts, the option flags and the options of the flagged types.
    explicit LookupTable(BinaryReader& reader);

    /// Throws for an index that the file cannot have.
    std::uint16_t operator[](int index) const;
    bool IsIdentity() const;

    int skyCount = 0;
    // Where the file's own sections begin.
    int wallBase = 0;
    int liquidBase = 0;
    int skyBase = 0;
    int dirtBase = 0;
    int rockBase = 0;
    int underworld = 0;

private:
    void Add(int index, bool known);

    std::vector<std::uint16_t> _entries{0};
};

/// Throws unless the id and the size that follow are the current world's.
void CheckWorld(BinaryReader& reader);
/// The progress of a long pass, whose share done may come to 1.
void ShowMapProgress(int text, int done, int total);

/// The whole file as it would be saved now.
std::vector<std::uint8_t> InternalSaveMapCompressed();
/// Replaces the current user's map by what a whole file holds; false, with an empty map, for one of a later release.
/// Throws for a file that is damaged or of another world.
bool LoadMapFile(std::span<const std::uint8_t> file);

// Each reads the file from behind its version word.
void LoadMapVersionCompressed(BinaryReader& reader, int release);
void LoadMapVersion1(BinaryReader& reader, int release);
void LoadMapVersion2(BinaryReader& reader, int release);
void LoadMapWithUltraCompression(BinaryReader& reader);

} // namespace MapHelper
} // namespace sod
