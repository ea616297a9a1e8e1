// What two devices tell each other of their saves before any is sent. The bytes are in docs/formats/transfer.md.
#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;
class PlayerFileData;
class WorldFileData;

namespace SaveSummaries {

/// The path within the save folder, which begins with a slash.
std::string RelativePath(const std::string& path);

void Write(BinaryWriter& writer, const PlayerFileData& character);
void Write(BinaryWriter& writer, const WorldFileData& world);
// These throw for what no device would send. The entries are only for show: their paths are relative.
std::shared_ptr<PlayerFileData> ReadCharacter(BinaryReader& reader);
std::shared_ptr<WorldFileData> ReadWorld(BinaryReader& reader);

} // namespace SaveSummaries
} // namespace sod
