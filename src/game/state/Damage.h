// The arithmetic that all combat shares.
#pragma once

namespace sod::Main {

/// Spreads a hit's damage by up to 15 % either way. Luck is the chance of a second roll, for better or for worse.
int DamageVar(float dmg, float luck = 0);

/// What is left of a hit after defence; never less than 1.
double CalculateDamageNPCsTake(int damage, int defense);
double CalculateDamagePlayersTakeInPVP(int damage, int defense);
/// Defence counts for more on the harder modes.
double CalculateDamagePlayersTake(int damage, int defense);

} // namespace sod::Main
