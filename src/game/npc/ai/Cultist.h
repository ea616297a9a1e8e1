// The slots that the cultist's behaviour and his spells share.
#pragma once

#include "base/core/List.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"

namespace sod {

enum class CultistState {
    Rising = -1,
    Choosing,
    Gliding,
    IceMist,
    Fireballs,
    Lightning,
    Ritual,
    Stunned,
    AncientLight,
    AncientDoom,
};

/// What his animation shows.
enum class CultistPose {
    Kneeling = 0,
    Bowing = 1,
    Floating = 10,
    CastingAhead = 11,
    CastingUp = 12,
    Laughing = 13,
};

/// The boss or one of his clones, who copy his state.
struct Cultist {
    NPC& npc;

    CultistState state() const { return static_cast<CultistState>(ToInt(npc.ai[0])); }
    /// In the present state. It counts down while he glides.
    float& ticks() const { return npc.ai[1]; }
    float& ritualSlot() const { return npc.ai[2]; }
    /// His place in the cycle of actions.
    float& step() const { return npc.ai[3]; }
    float& bossSlot() const { return npc.ai[3]; }
    float& hasStarted() const { return npc.localAI[0]; }
    /// Counts the rituals; a clone keeps the number of the one that made it.
    float& ritualNumber() const { return npc.localAI[1]; }
    void Pose(CultistPose pose) const { npc.localAI[2] = static_cast<float>(pose); }

    bool IsBoss() const { return npc.type == NPCID::CultistBoss; }
    void Enter(CultistState next) const;
    /// Goes on to the next step of the cycle.
    void EndAction() const;
    void FaceTarget() const;
    /// In the order of their slots.
    List<NPC*> Clones() const;
};

/// What the game mode makes of his spells.
struct CultistMight {
    int iceMistDamage;
    int fireballDamage;
    int lightningDamage;
    int iceMistTicks;
    int fireballs;
    int fireballTicks;
    int lightningTicks;
    int ancientLightTicks;
    /// How many clones go when his ritual is broken.
    int clonesLost;

    explicit CultistMight(const NPC& npc);
};

/// One tick of the spell that his state names.
void CastCultistSpell(Cultist cultist, const CultistMight& might);

} // namespace sod
