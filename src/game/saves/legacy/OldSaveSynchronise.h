#pragma once

namespace sod {

namespace OldSaveSynchronise {

void CopyOldSaves();

} // namespace OldSaveSynchronise

} // namespace sod
