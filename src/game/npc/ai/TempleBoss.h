#pragma once

namespace sod {

class NPC;

/// How hard a part of the temple boss fights: by the number of players, by `specialBonus` in the harder special world,
/// and twice as hard while its target is outside the temple and the jungle, or above ground.
float TempleBossStrength(const NPC& part, float specialBonus);

} // namespace sod
