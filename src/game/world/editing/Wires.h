#pragma once

// Laying and cutting wires (red, blue, green, yellow) and actuators. Each returns whether the cell changed.
namespace sod::WorldGen {

bool PlaceWire(int i, int j);
bool PlaceWire2(int i, int j);
bool PlaceWire3(int i, int j);
bool PlaceWire4(int i, int j);
bool PlaceActuator(int i, int j);

bool KillWire(int i, int j);
bool KillWire2(int i, int j);
bool KillWire3(int i, int j);
bool KillWire4(int i, int j);
bool KillActuator(int i, int j);

} // namespace sod::WorldGen
