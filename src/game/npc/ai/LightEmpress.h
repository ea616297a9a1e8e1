// The empress of light: what her behaviour, her attacks and her drawing share.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/views/Bosses.h"

namespace sod {

struct LightEmpress : LightEmpressView<NPC> {
    enum class State {
        Arriving,
        Choosing,
        Streaks,
        LanceVolley = 4,
        LastingRainbow,
        SunDance,
        LanceWalls,
        DashLeft,
        DashRight,
        Transforming,
        ChasingLances,
        StreakBurst,
        Leaving,
    };

    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }
    /// How many attacks she has chosen since her form last changed.
    float& choices() const { return npc.ai[2]; }

    bool IsDashing() const { return state() == State::DashLeft || state() == State::DashRight; }

    void Enter(State next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
        npc.netUpdate = true;
    }
};

/// How hard she fights in this tick.
struct EmpressTemper {
    bool isInPhase2;
    bool isEnraged;
    /// In expert mode, or while she is enraged.
    bool isHard;
    /// How many ticks her attacks are shorter.
    float haste;
    int lanceDamage;
    int streakDamage;
    int rainbowDamage;
    int sunDamage;
    int wallDamage;
};

/// One tick of whichever attack she is in.
void UseEmpressAttack(LightEmpress empress, const EmpressTemper& temper);

enum class EmpressMagic { Streaks = 1, LeftLances, Rainbow, RightLances, Dash };

/// The motes at her hands that announce an attack. `progress` runs from 0 to 1.
void ShowEmpressMagic(const NPC& npc, Vector2 spot, EmpressMagic magic, float progress);

/// The centre of her target, or her own when she has none.
Vector2 EmpressTargetCenter(const NPC& npc);

} // namespace sod
