#pragma once

/// Facts about the device.
namespace sod::engine::SystemInfo {

int MemoryMegabytes();

} // namespace sod::engine::SystemInfo
