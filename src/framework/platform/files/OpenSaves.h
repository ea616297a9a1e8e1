#pragma once

#include <span>
#include <string>

namespace sod {

/// Which saves this program has open. Another game or server on the same folder leaves those alone, and they count as
/// closed again when the program ends, however it does. Main thread only.
namespace OpenSaves {

/// Opens these, and closes all others. False if another program has any of them open.
bool KeepOnly(std::span<const std::string> paths);
/// Opens one more. False if another program has it open.
bool TryOpening(const std::string& path);
bool IsOpenElsewhere(const std::string& path);

} // namespace OpenSaves

/// The settings, achievements and lists belong to every game on the folder. Whoever saves one of them reads what is
/// there first and changes only their part of it; meanwhile, the others wait. Any thread.
class [[nodiscard]] SharedFilesScope {
public:
    SharedFilesScope();
    ~SharedFilesScope();
    SharedFilesScope(const SharedFilesScope&) = delete;
    SharedFilesScope& operator=(const SharedFilesScope&) = delete;
};

} // namespace sod
