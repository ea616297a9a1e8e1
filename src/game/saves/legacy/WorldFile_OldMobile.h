#pragma once

namespace sod {

class WorldFileData;

namespace WorldFile_OldMobile {

std::shared_ptr<WorldFileData> GetAllMetadata(const std::string& file, bool cloudSave);

} // namespace WorldFile_OldMobile

} // namespace sod
