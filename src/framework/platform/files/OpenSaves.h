#pragma once

#include <span>
#include <string>

namespace sod {

/// Which worlds this program has open. Servers and the game on the same folder leave each other's alone, and they count
/// as closed again when the program ends, however it does. Main thread only.
namespace OpenSaves {

/// Has this game be the only one that plays with the folder of saves. False if another one does. Servers need not ask.
bool TryTakingFolder();
/// Opens these, and closes all others. False if another program has any of them open.
bool KeepOnly(std::span<const std::string> paths);
/// Opens one more. False if another program has it open.
bool TryOpening(const std::string& path);
bool IsOpenElsewhere(const std::string& path);

} // namespace OpenSaves

} // namespace sod
