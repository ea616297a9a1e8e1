#pragma once

namespace sod {

namespace HungerwildSeed {

void Initialize();

} // namespace HungerwildSeed

} // namespace sod
