#pragma once

namespace sod::NPCUtils {

enum class TargetType { None, NPC, Player, TankPet };

/// The nearest NPC and the nearest "tank" (a player or a player's tank pet) that a search found; -1 where none was.
class TargetSearchResults {
public:
    constexpr TargetSearchResults() = default;
    constexpr TargetSearchResults(int nearestNPCIndex, float nearestNPCDistance, int nearestTankIndex,
                                  float nearestTankDistance, float adjustedTankDistance, TargetType tankType)
        : _nearestNPCIndex(nearestNPCIndex), _nearestNPCDistance(nearestNPCDistance),
          _nearestTankIndex(nearestTankIndex), _nearestTankDistance(nearestTankDistance),
          _adjustedTankDistance(adjustedTankDistance), _nearestTankType(tankType) {}

    /// A tie goes to the tank.
    constexpr TargetType NearestTargetType() const {
        if (FoundNPC() && (!FoundTank() || _nearestNPCDistance < _adjustedTankDistance)) {
            return TargetType::NPC;
        }
        return FoundTank() ? _nearestTankType : TargetType::None;
    }

    constexpr bool FoundTarget() const { return NearestTargetType() != TargetType::None; }
    constexpr bool FoundNPC() const { return _nearestNPCIndex != -1; }
    constexpr bool FoundTank() const { return _nearestTankIndex != -1; }
    constexpr int NearestNPCIndex() const { return _nearestNPCIndex; }
    constexpr float NearestNPCDistance() const { return _nearestNPCDistance; }
    constexpr int NearestTankOwnerIndex() const { return _nearestTankIndex; }
    constexpr float NearestTankDistance() const { return _nearestTankDistance; }
    constexpr float AdjustedTankDistance() const { return _adjustedTankDistance; }
    constexpr TargetType NearestTankType() const { return _nearestTankType; }

private:
    int _nearestNPCIndex = -1;
    float _nearestNPCDistance = 0;
    int _nearestTankIndex = -1;
    float _nearestTankDistance = 0;
    float _adjustedTankDistance = 0;
    TargetType _nearestTankType = TargetType::None;
};

} // namespace sod::NPCUtils
