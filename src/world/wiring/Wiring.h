#pragma once

namespace sod {

namespace Wiring {

void Initialize();
void ClearAll();

} // namespace Wiring

} // namespace sod
