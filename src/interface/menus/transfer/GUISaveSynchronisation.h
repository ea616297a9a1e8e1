#pragma once

/// The screens that send saves to another device.

namespace sod {

namespace GUISaveSynchronisation {

inline bool Enabled = false;

void Open();
void Draw();
void Close();

} // namespace GUISaveSynchronisation

} // namespace sod
