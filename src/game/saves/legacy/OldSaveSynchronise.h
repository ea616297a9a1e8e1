#pragma once

namespace sod::OldSaveSynchronise {

/// The folder of the earlier mobile edition's saves; empty where there is none.
const std::string& OldSaveRoot();
/// Copies those saves, once, to where the readers of old saves look. Nothing is ever overwritten, and a file that
/// cannot be copied is tried again the next time.
void CopyOldSaves();
void CopyOldSaves(const std::string& root);

} // namespace sod::OldSaveSynchronise
