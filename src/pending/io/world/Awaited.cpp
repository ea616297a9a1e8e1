/*
 * Weak definitions of functions used around loading and leaving a world. If the program also links
 * an ordinary definition of the same function, the linker takes that one; without the weak
 * attribute the two would clash as duplicates.
 */
#include "pending/io/world/Awaited.h"

#include "game/state/WorldSize.h"
#include "world/tiles/TileData.h"

namespace sod {

[[gnu::weak]] void Main::FakeLoadInvasionStart() {
    Pending();
}

[[gnu::weak]] void Main::GoToWorldSelect() {
    Pending();
}

[[gnu::weak]] void Main::LoadWorlds() {
    Pending();
}

[[gnu::weak]] void Main::UpdateTimeRate() {
    Pending();
}

[[gnu::weak]] void Main::checkHalloween() {
    Pending();
}

[[gnu::weak]] void Main::checkXMas() {
    Pending();
}

[[gnu::weak]] bool Main::SaveSettings() {
    Pending();
    return {};
}

[[gnu::weak]] void Main::StartSlimeRain(bool) {
    Pending();
}

[[gnu::weak]] void UserManagement::LocalUserQuit(LocalUser&) {
    Pending();
}

} // namespace sod
