#pragma once

namespace sod {

namespace Main {

inline bool UseExperimentalFeatures = false;
/// The id of the server process that was started for hosting, if hosting took one.
inline std::optional<int> tServer;

void loadLib(const std::string& path);
void SetProcessPriority(int priority);
void SetNetPlayers(int count);
void SetWorldName(const std::string& name);
void NewMOTD(const std::string& message);
void EnableAutoShutdown();
void setServerWorldRollbacks(const std::string& count);
/// Lets go of the server process that was started for hosting.
void ReleaseHostAndPlayProcess();
void autoCreate(const std::string& worldSize);
void SetWorld(const std::string& path, bool cloud);
void LoadDedConfig(const std::string& path);
void AutoJoin(const std::string& address);
void AutoPass();
void AutoHost();

} // namespace Main

} // namespace sod
