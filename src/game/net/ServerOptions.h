// What the command line and the configuration file can set for hosting and joining.
#pragma once

namespace sod {

namespace Main {

inline bool UseExperimentalFeatures = false;
/// The id of the server process that was started for hosting, if hosting took one.
inline std::optional<int> tServer;
/// The difficulty of the world that a server creates when it finds none.
inline int AutogenGameMode = 0;

void loadLib(const std::string& path);
inline constexpr int kIdlePriority = 5;
/// 0 for the highest to `kIdlePriority`. False if the system refuses it, as it may a high one.
bool SetProcessPriority(int priority);
/// The operator's own choice, which the configuration file cannot change any more.
void ForceProcessPriority(int priority);
void SetProcessPriorityFromFile(int priority);
void SetNetPlayers(int count);
void SetWorldName(const std::string& name);
void NewMOTD(const std::string& message);
void EnableAutoShutdown();
/// Throws a `FormatException` for anything but a number of backups.
void setServerWorldRollbacks(const std::string& count);
/// Lets go of the server process that was started for hosting.
void ReleaseHostAndPlayProcess();
/// "1" to "3" for a small, medium or large world; "0" for none. Throws a `FormatException` for anything else.
void autoCreate(const std::string& worldSize);
void SetWorld(const std::string& path, bool cloud);
/// Throws, with the line, for anything that means nothing: what was to keep others out may be wanting.
void LoadDedConfig(const std::string& path);
void AutoJoin(const std::string& address);
/// The first server that asks for a password gets the one that is set.
void AutoPass();
void AutoHost();

} // namespace Main

} // namespace sod
