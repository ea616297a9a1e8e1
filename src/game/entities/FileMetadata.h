// The record at the start of every world, character and map file.
#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;

enum class FileType : std::uint8_t { None, Map, World, Player };

/// Says that a file is the game's own, of which kind, and how often it has been saved.
class FileMetadata {
public:
    /// "tinmark", read as the low seven bytes of a little-endian word.
    static constexpr std::uint64_t MAGIC_NUMBER = 0x6B72616D6E6974;
    static constexpr int SIZE = 20;

    static FileMetadata FromCurrentSettings(FileType type) { return {.Type = type}; }
    /// Throws `FileFormatException` unless the record is sound and of the expected type.
    static FileMetadata Read(BinaryReader& reader, FileType expectedType);

    /// Throws `FileFormatException` for a foreign file or an unknown type.
    void Read(BinaryReader& reader);
    void Write(BinaryWriter& writer) const;
    void IncrementAndWrite(BinaryWriter& writer);

    bool operator==(const FileMetadata&) const = default;

    FileType Type = FileType::None;
    std::uint32_t Revision = 0;
    bool IsFavorite = false;
};

} // namespace sod
