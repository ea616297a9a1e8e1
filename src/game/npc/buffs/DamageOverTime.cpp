// The life that debuffs take from a creature.
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Weapons.h"
#include "game/items/CombatText.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/buffs/BuffSteps.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

/// `lifeRegen` adds up to one point of life at this much, so a drain of 2 costs one point a second.
constexpr int kRegenPerLife = 120;

/// Adds up the debuffs of one tick.
struct Drain {
    NPC& npc;
    /// Life is taken, and shown, in steps of this size.
    int step = npc.lifeRegenExpectedLossPerSecond;

    void Add(int amount, int smallestStep = INT32_MIN) {
        npc.lifeRegen = Min(npc.lifeRegen, 0) - amount;
        step = Max(step, smallestStep);
    }
};

struct SteadyDebuff {
    bool NPC::* flag;
    int drain;
    int smallestStep = INT32_MIN;
};

constexpr SteadyDebuff kSteadyDebuffs[] = {
    {&NPC::poisoned, 12},         {&NPC::onFire, 8},       {&NPC::onFire3, 30, 5}, {&NPC::onFrostBurn, 16, 2},
    {&NPC::onFrostBurn2, 50, 10}, {&NPC::onFire2, 48, 10}, {&NPC::venom, 60, 15},  {&NPC::shadowFlame, 30, 5},
};

bool IsBurning(const NPC& npc) {
    return npc.onFire || npc.onFire2 || npc.onFire3 || npc.onFrostBurn || npc.onFrostBurn2 || npc.shadowFlame;
}

bool IsStuckIn(const Projectile& projectile, const NPC& npc) {
    return projectile.active && JavelinView{projectile}.isStuck() == 1 &&
           JavelinView{projectile}.victim() == ToFloat(npc.whoAmI);
}

int CountStuck(const List<int>& slots, const NPC& npc) {
    return ToInt(std::ranges::count_if(slots, [&](int slot) { return IsStuckIn(Main::projectile[slot], npc); }));
}

int CountButcherWounds(const NPC& npc) {
    int wounds = 0;
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& projectile = Main::projectile[slot];
        wounds += projectile.type == ProjectileID::BloodButcherer && IsStuckIn(projectile, npc);
    }
    return wounds;
}

void AddStuckProjectiles(Drain& drain) {
    const NPC& npc = drain.npc;
    const auto bleed = [&](int count, int lifePerSecond) {
        drain.Add(2 * lifePerSecond * count, lifePerSecond * count);
    };
    if (npc.javelined) {
        bleed(CountStuck(Main::BoneJavlinProjectiles, npc), 3);
    }
    if (npc.tentacleSpiked) {
        bleed(CountStuck(Main::TentacleSpikeProjectiles, npc), 3);
    }
    if (npc.bloodButchered) {
        bleed(CountButcherWounds(npc), 4);
    }
    if (npc.daybreak) {
        // The flames also spread to creatures that no spear has hit.
        const int spears = Max(CountStuck(Main::DaybreakProjectiles, npc), 1);
        drain.Add(200 * spears, 25 * spears);
    }
    if (npc.celled) {
        const int cells = CountStuck(Main::StardustCellMinionShotProjectiles, npc);
        drain.Add(40 * cells);
        if (drain.step < 20 * cells) {
            drain.step = 10 * cells;
        }
    }
}

/// The dryad's curse grows with every victory of the world.
int DryadBaneLifePerSecond() {
    float strength = NPC::downedBoss1 ? 1.1f : 1;
    for (const bool downed : {NPC::downedBoss2, NPC::downedBoss3, NPC::downedQueenBee}) {
        strength += downed ? 0.1f : 0;
    }
    strength += Main::hardMode ? 0.4f : 0;
    for (const bool downed : {NPC::downedMechBoss1, NPC::downedMechBoss2, NPC::downedMechBoss3, NPC::downedPlantBoss,
                              NPC::downedGolemBoss, NPC::downedAncientCultist}) {
        strength += downed ? 0.15f : 0;
    }
    if (Main::expertMode()) {
        strength *= Main::GameModeInfo.TownNPCDamageMultiplier;
    }
    return ToInt(strength * 4);
}

/// Lowers `lifeRegen` by every debuff and returns the size of the steps in which life is lost.
int AddUpDebuffs(NPC& npc) {
    Drain drain{npc};
    for (const SteadyDebuff& debuff : kSteadyDebuffs) {
        if (npc.*debuff.flag) {
            drain.Add(debuff.drain, debuff.smallestStep);
        }
    }
    if (npc.oiled && IsBurning(npc)) {
        drain.Add(50, 10);
    }
    AddStuckProjectiles(drain);
    if (npc.dryadBane) {
        const int lifePerSecond = DryadBaneLifePerSecond();
        drain.Add(2 * lifePerSecond);
        if (drain.step < lifePerSecond) {
            drain.step = lifePerSecond / 3;
        }
    }
    if (npc.soulDrain && npc.realLife == -1) {
        drain.Add(50, 5);
    }
    return Max(drain.step, npc.lifeRegen <= -2 * kRegenPerLife ? 2 : 1);
}

void LoseLife(NPC& npc, int amount) {
    NPC& holder = LifeHolder(npc);
    CombatText::NewText(npc.Hitbox(), CombatText::LifeRegenNegative, amount, false, true);
    if (holder.immortal) {
        return;
    }
    holder.life -= amount;
    if (holder.life <= 0) {
        // Only a strike runs the death, and only the host may deal it.
        holder.life = 1;
        if (Main::LogicHost()) {
            NPCMessages::StrikeAndShare(holder, 9999);
        }
    }
}

void ShowDrainedLife(const NPC& npc, int playerSlot) {
    UnifiedRandom& random = Main::rand();
    const Vector2 scatter{random.Next(-100, 100) * 0.05f, random.Next(-100, 100) * 0.05f};
    Dust& wisp = Dust::NewDustDirect(npc.Center() + scatter + npc.velocity, 1, 1, DustID::LifeDrain);
    wisp.velocity = {};
    wisp.scale = random.Next(70, 85) * 0.01f;
    // This tells the wisp whom to fly to.
    wisp.fadeIn = ToFloat(playerSlot + 1);
}

} // namespace

void UpdateNPC_SoulDrainDebuff(NPC& npc) {
    if (!npc.soulDrain) {
        return;
    }
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        Player& player = Main::player[slot];
        if (!player.active || player.dead || npc.Distance(player.position) >= 1100 ||
            player.inventory[player.selectedItem].type != ItemID::SoulDrain || player.itemAnimation <= 0) {
            continue;
        }
        if (slot == Main::myPlayer() || UserManagement::FindLocalUserByPlayer(player) != nullptr) {
            player.soulDrain++;
        }
        if (Main::rand().Next(3) != 0) {
            ShowDrainedLife(npc, slot);
        }
    }
}

void NPC::UpdateNPC_BuffApplyDOTs() {
    if (dontTakeDamage) {
        return;
    }
    const int step = AddUpDebuffs(*this);
    lifeRegenCount += lifeRegen;

    while (lifeRegenCount >= kRegenPerLife) {
        lifeRegenCount -= kRegenPerLife;
        if (!immortal) {
            life = Min(life + 1, lifeMax);
        }
    }
    // A creature that one step has killed must not be given a point of life by the next.
    while (lifeRegenCount <= -kRegenPerLife * step && LifeHolder(*this).active) {
        lifeRegenCount += kRegenPerLife * step;
        LoseLife(*this, step);
    }
}

} // namespace sod
