/*
 * Receives server start-up options as strings, numbers and flags on behalf of Main. The parameters
 * are unnamed, so a value is neither stored nor checked for range or format, and an empty string
 * is treated like a full one.
 */
#include "game/net/ServerOptions.h"

namespace sod {

void Main::loadLib(const std::string&) {
    Pending();
}

void Main::SetProcessPriority(int) {
    Pending();
}

void Main::SetNetPlayers(int) {
    Pending();
}

void Main::SetWorldName(const std::string&) {
    Pending();
}

void Main::NewMOTD(const std::string&) {
    Pending();
}

void Main::EnableAutoShutdown() {
    Pending();
}

void Main::setServerWorldRollbacks(const std::string&) {
    Pending();
}

void Main::autoCreate(const std::string&) {
    Pending();
}

void Main::SetWorld(const std::string&, bool) {
    Pending();
}

void Main::LoadDedConfig(const std::string&) {
    Pending();
}

void Main::AutoJoin(const std::string&) {
    Pending();
}

void Main::AutoPass() {
    Pending();
}

void Main::AutoHost() {
    Pending();
}

} // namespace sod
