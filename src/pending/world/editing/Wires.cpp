/*
 * Answers false from each place and kill function after Pending(). The wire variants share no
 * helper and take no channel number, so a change meant for all four has to be made in each one.
 */
#include "world/editing/Wires.h"

namespace sod::WorldGen {

bool PlaceWire(int, int) {
    Pending();
    return {};
}

bool PlaceWire2(int, int) {
    Pending();
    return {};
}

bool PlaceWire3(int, int) {
    Pending();
    return {};
}

bool PlaceWire4(int, int) {
    Pending();
    return {};
}

bool PlaceActuator(int, int) {
    Pending();
    return {};
}

bool KillWire(int, int) {
    Pending();
    return {};
}

bool KillWire2(int, int) {
    Pending();
    return {};
}

bool KillWire3(int, int) {
    Pending();
    return {};
}

bool KillWire4(int, int) {
    Pending();
    return {};
}

bool KillActuator(int, int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
