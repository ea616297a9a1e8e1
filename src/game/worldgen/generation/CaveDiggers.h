#pragma once

namespace sod::WorldGen {

/// Digs a system of tunnels: dry and branching, or flooded.
void Caverer(int x, int y);
/// Returns where the tunnel ended.
Vector2D digTunnel(double x, double y, double xDir, double yDir, int steps, int size, bool wet = false);
/// Cuts a long, wavy tunnel toward the middle of the world, or lays a band of `type`.
void WavyCaverer(int startX, int startY, double waveStrengthScalar, double wavePercentScalar, int steps, int type = -1);
/// Digs downwards in up to `steps` further legs, until it is well into the caverns.
void Cavinator(int i, int j, int steps);
/// Digs sideways until it reaches open air.
void CaveOpenater(int i, int j);
void Mountinater(int i, int j);
/// Carves one mushroom cave and beds it in mud.
void ShroomPatch(int i, int j);

} // namespace sod::WorldGen
