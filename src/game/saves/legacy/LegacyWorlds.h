// The readers of worlds saved by earlier releases. Each fills the world as the current reader does.
#pragma once

namespace sod {

class BinaryReader;
class WorldFileData;

namespace WorldFile {
/// The reader stands after the version. Returns 0 for success.
int LoadWorld_Version1_Old_BeforeRelease88(BinaryReader& reader);
/// The same layout with the item numbers of another edition.
using ItemMapping = int (*)(int itemID);
int LoadWorld_Version1(BinaryReader& reader, ItemMapping currentItem);
} // namespace WorldFile

namespace WorldFile_OldConsole {
bool LoadSaveData(std::span<const std::uint8_t> data);
} // namespace WorldFile_OldConsole

namespace WorldFile_OldSwitch {
bool LoadSaveData(std::span<const std::uint8_t> data);
std::shared_ptr<WorldFileData> GetAllMetadata(const std::string& file, bool cloudSave);
} // namespace WorldFile_OldSwitch

namespace WorldFile_OldMobile {
bool LoadSaveData(std::span<const std::uint8_t> data);
} // namespace WorldFile_OldMobile

} // namespace sod
