#pragma once

namespace sod {

namespace WorldGen::Hooks {

void Initialize();

} // namespace WorldGen::Hooks

} // namespace sod
