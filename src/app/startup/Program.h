// What the process sets up before there is a game object.
#pragma once

namespace sod::Program {

/// Whether the framework silences a sound whose instance is let go. Ours does not.
inline constexpr bool IsFna = false;

inline constexpr std::string_view kContentAdvice = "That folder belongs beside the program, as the build has made it.";

/// The splash screen waits for this.
inline bool LoadedEverything = false;
inline bool StartAbandoned = false;

void StartForceLoad();
/// Throws, saying how to mend it, when the content folder is missing or incomplete.
void CheckContent();
/// Has only one game at a time play with the same saves. A second one tells its player, and throws.
void TakeSaves();
/// Logs the reason and closes the window.
void AbandonStart(std::string_view reason);

bool AsksForHelp(std::span<const std::string> arguments);
std::string_view Usage();

/// Fills `LaunchParameters` and applies the options about logging.
void ReadCommandLine(std::span<const std::string> arguments);

} // namespace sod::Program
