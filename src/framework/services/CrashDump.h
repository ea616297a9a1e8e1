// Memory dumps for crash reports. Linux leaves those to the kernel's core files, so none is written here.
#pragma once

namespace sod::CrashDump {

/// What a dump is to hold, as flags.
enum class Options : std::uint32_t {
    Normal = 0,
    WithDataSegs = 1 << 0,
    WithFullMemory = 1 << 1,
    WithHandleData = 1 << 2,
    FilterMemory = 1 << 3,
    ScanMemory = 1 << 4,
    WithUnloadedModules = 1 << 5,
    WithIndirectlyReferencedMemory = 1 << 6,
    FilterModulePaths = 1 << 7,
    WithProcessThreadData = 1 << 8,
    WithPrivateReadWriteMemory = 1 << 9,
    WithoutOptionalData = 1 << 10,
    WithFullMemoryInfo = 1 << 11,
    WithThreadInfo = 1 << 12,
    WithCodeSegs = 1 << 13,
    WithoutAuxiliaryState = 1 << 14,
    WithFullAuxiliaryState = 1 << 15,
    WithPrivateWriteCopyMemory = 1 << 16,
    IgnoreInaccessibleMemory = 1 << 17,
    ValidTypeFlags = (1 << 18) - 1,
};

/// Made of the program, its version, the local time and the calling thread.
std::string CreateDumpName();

/// Whether a dump was written into the folder.
bool WriteException(Options options, const std::string& folder);

} // namespace sod::CrashDump
