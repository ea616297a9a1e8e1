// What loading and leaving a world call in the game loop and the generator, until those have headers of their own.
#pragma once

namespace sod {

class LocalUser;

namespace Main {
void FakeLoadInvasionStart();
void GoToWorldSelect();
void LoadWorlds();
bool SaveSettings();
void StartSlimeRain(bool announce);
void UpdateTimeRate();
void checkHalloween();
void checkXMas();
} // namespace Main

namespace UserManagement {
void LocalUserQuit(LocalUser& user);
} // namespace UserManagement

} // namespace sod
