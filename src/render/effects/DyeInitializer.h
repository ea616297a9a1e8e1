#pragma once

namespace sod {

namespace DyeInitializer {

void Load();
/// The shaders of ribbons, by name.
void LoadMiscVertexShaders();

} // namespace DyeInitializer

} // namespace sod
