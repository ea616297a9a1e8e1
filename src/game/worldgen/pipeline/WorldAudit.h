#pragma once

namespace sod::WorldGen {

/// Examines the world that has just been generated: its landmarks, its chests, its first inhabitants, and whether its
/// objects are whole. Returns a line for each thing that is amiss, and changes nothing.
List<std::string> AuditGeneratedWorld();

} // namespace sod::WorldGen
