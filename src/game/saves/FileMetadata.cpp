#include "game/entities/FileMetadata.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"

namespace sod {
namespace {

constexpr int kTypeShift = 56;
constexpr std::uint64_t kMagicMask = (std::uint64_t{1} << kTypeShift) - 1;

std::string NameOf(FileType type) {
    constexpr Array<const char*, 4> kNames{"None", "Map", "World", "Player"};
    return kNames[static_cast<int>(type)];
}

} // namespace

FileMetadata FileMetadata::Read(BinaryReader& reader, FileType expectedType) {
    FileMetadata metadata;
    metadata.Read(reader);
    if (metadata.Type != expectedType) {
        throw FileFormatException("Expected type \"" + NameOf(expectedType) + "\" but found \"" +
                                  NameOf(metadata.Type) + "\".");
    }
    return metadata;
}

void FileMetadata::Read(BinaryReader& reader) {
    const std::uint64_t mark = reader.ReadUInt64();
    if ((mark & kMagicMask) != MAGIC_NUMBER) {
        throw FileFormatException("Expected Tin-Mark file format.");
    }
    const auto type = static_cast<FileType>(mark >> kTypeShift);
    if (type == FileType::None || type > FileType::Player) {
        throw FileFormatException("Found invalid file type.");
    }
    Type = type;
    Revision = reader.ReadUInt32();
    IsFavorite = (reader.ReadUInt64() & 1) != 0;
}

void FileMetadata::Write(BinaryWriter& writer) const {
    writer.WriteUInt64(MAGIC_NUMBER | static_cast<std::uint64_t>(Type) << kTypeShift);
    writer.WriteUInt32(Revision);
    writer.WriteUInt64(IsFavorite ? 1 : 0);
}

void FileMetadata::IncrementAndWrite(BinaryWriter& writer) {
    ++Revision;
    Write(writer);
}

} // namespace sod
