#pragma once

namespace sod {

namespace PlayerDataInitializer {

void Load();

} // namespace PlayerDataInitializer

} // namespace sod
