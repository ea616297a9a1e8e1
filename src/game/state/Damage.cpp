#include "game/state/Damage.h"

#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"

namespace sod::Main {

namespace {

float RollSpread(float damage) {
    return damage * (1 + rand().Next(-15, 16) * 0.01f);
}

double Reduce(int damage, int defense, double defenseShare) {
    return Max(1.0, damage - defense * defenseShare);
}

} // namespace

int DamageVar(float dmg, float luck) {
    float damage = RollSpread(dmg);
    if (luck != 0 && rand().NextFloat() < Abs(luck)) {
        const float second = RollSpread(dmg);
        damage = luck > 0 ? Max(damage, second) : Min(damage, second);
    }
    return ToInt(Round(damage));
}

double CalculateDamageNPCsTake(int damage, int defense) {
    return Reduce(damage, defense, 0.5);
}

double CalculateDamagePlayersTakeInPVP(int damage, int defense) {
    return Reduce(damage, defense, 0.5);
}

double CalculateDamagePlayersTake(int damage, int defense) {
    if (masterMode()) {
        return Max(1, damage - defense);
    }
    return Reduce(damage, defense, expertMode() ? 0.75 : 0.5);
}

} // namespace sod::Main
