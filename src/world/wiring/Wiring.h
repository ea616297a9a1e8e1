#pragma once

namespace sod {

namespace Wiring {

void Initialize();

} // namespace Wiring

} // namespace sod
