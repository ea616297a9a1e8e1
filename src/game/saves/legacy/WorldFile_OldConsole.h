#pragma once

namespace sod {

class WorldFileData;

namespace WorldFile_OldConsole {

std::shared_ptr<WorldFileData> GetAllMetadata(const std::string& file, bool cloudSave);

} // namespace WorldFile_OldConsole

} // namespace sod
