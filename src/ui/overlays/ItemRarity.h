#pragma once

namespace sod {

namespace ItemRarity {

void Initialize();

} // namespace ItemRarity

} // namespace sod
