// Fighting at close quarters, and the poses of every armed resident.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/town/Resident.h"
#include "game/npc/town/ResidentNames.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

/// The three parts of a swing, which runs from the end of its count to 0.
enum class SwingPhase { Raised, Middle, Lowered };

// The count runs down, so high values come first. With a maximum of 60, Raised lasts down to 40,
// Middle covers 39 to 20 and Lowered 19 to 0.
SwingPhase PhaseOf(int swingMax, int swingCurrent) {
    if (swingCurrent < swingMax * 0.333) {
        return SwingPhase::Lowered;
    }
    return swingCurrent < swingMax * 0.666 ? SwingPhase::Middle : SwingPhase::Raised;
}

/// The entry of the first limit that a size is under, or else the last entry.
template <std::size_t Count>
int ForSize(int size, const std::pair<int, int> (&limits)[Count], int otherwise) {
    // The limits have to rise from first to last. With {33, 10} and {52, 14}, a size of 32 gives
    // 10, while 33 is no longer under the first limit and gives 14.
    for (const auto& [limit, value] : limits) {
        if (size < limit) {
            return value;
        }
    }
    return otherwise;
}

/// Moves and widens the hitbox with the arc of the blade.
void TweakSwingStats(int swingMax, int swingCurrent, int aimDir, Rectangle& blade) {
    // The old size is kept because the offsets below need it after the blade's own fields have
    // changed.
    const int width = blade.Width;
    const int height = blade.Height;
    switch (PhaseOf(swingMax, swingCurrent)) {
    case SwingPhase::Lowered:
        blade.Width = ToInt(width * 1.4);
        // Facing left, the box moves by what it has gained, so its edge at the hand stays put. A
        // size of 32 becomes 44 wide and moves 12 to the left.
        blade.X -= aimDir == -1 ? blade.Width - width : 0;
        blade.Y += ToInt(height * 0.5);
        blade.Height = ToInt(height * 1.1);
        break;
    case SwingPhase::Raised:
        // The raised blade also reaches behind the head. Facing right with a size of 32, the box
        // starts 38 pixels farther back and is 64 wide, which leaves 26 in front of the hand.
        blade.X -= aimDir == 1 ? ToInt(width * 1.2) : 0;
        blade.Width = width * 2;
        blade.Height = ToInt(height * 1.4);
        // Grows upwards only; the lower edge stays where it was.
        blade.Y -= blade.Height - height;
        break;
    case SwingPhase::Middle:
        break;
    }
}

} // namespace

namespace Town {
namespace {

// The size is the side of a square hitbox in pixels before the phase reshapes it. The last two are
// the rest after the attack, handed to EndAttack.
struct Blade {
    int type;
    int damage;
    float knockBack;
    int size;
    int cooldown;
    int variation;
};

constexpr Blade kBlades[] = {
    {NPCID::DyeTrader, 11, 4.25f, 32, 12, 6},
    {NPCID::Stylist, 10, 5, 32, 15, 8},
    {NPCID::TaxCollector, 9, 3.5f, 28, 9, 3},
};
// Chosen by the pet set and not looked up by type, so it needs no row in the table.
constexpr Blade kPetsBite{NPCID::None, 10, 3, 32, 15, 8};

Blade BladeOf(const NPC& npc) {
    if (NPCID::Sets::IsTownPet[npc.type]) {
        return kPetsBite;
    }
    const Blade* listed = FindRow(kBlades, npc.type);
    // A type without a row gets zeros throughout, and so a blade without size or damage.
    Blade blade = listed != nullptr ? *listed : Blade{};
    // One name doubles both the damage and the knockback of the row.
    if (npc.type == NPCID::TaxCollector && IsCalled(npc, "Tobrin")) {
        blade.damage = 18;
        blade.knockBack = 7;
    }
    return blade;
}

Rectangle HitboxOf(const Resident& resident, int size) {
    const NPC& npc = resident.npc;
    // Twice the attack time. A swing that SwingsAgain begins has only the attack time to run, so
    // it starts half way, in the middle phase, and ends lowered.
    const int swingMax = 2 * NPCID::Sets::AttackTime[npc.type];
    const int swingCurrent = ToInt(resident.ticksLeft());
    const Vector2 hand = npc.GetSwingStats(swingMax, swingCurrent, npc.spriteDirection, size, size).first;
    // The hand is the lower corner at the near side. With the hand at 500 and a size of 32, the
    // box covers 500 to 532 facing right and 468 to 500 facing left.
    Rectangle hitbox(ToInt(hand.X), ToInt(hand.Y) - size, size, size);
    if (npc.spriteDirection == -1) {
        hitbox.X -= size;
    }
    TweakSwingStats(swingMax, swingCurrent, npc.spriteDirection, hitbox);
    return hitbox;
}

void Strike(const Resident& resident, const Blade& blade) {
    const NPC& npc = resident.npc;
    const Rectangle hitbox = HitboxOf(resident, blade.size);
    const int damage = ScaleDamage(npc, blade.damage);
    for (NPC& enemy : ActiveNPCs()) {
        // Kept in the slot of the machine's own player, since the resident has none.
        int& immunity = enemy.immune[Main::myPlayer()];
        if (enemy.friendly || enemy.damage <= 0 || enemy.dontTakeDamage || immunity != 0 ||
            !hitbox.Intersects(enemy.Hitbox()) || (!enemy.noTileCollide && !Collision::CanHit(npc, enemy))) {
            // Walls protect an enemy only if walls stop it too; one that passes through tiles can
            // be hit through them.
            continue;
        }
        NPCMessages::StrikeAndShare(enemy, damage, blade.knockBack, npc.spriteDirection);
        enemy.netUpdate = true;
        // Outlasts the rest of the swing by two ticks, so that one swing does not hit the same
        // enemy again on its way down.
        immunity = ToInt(resident.ticksLeft()) + 2;
    }
}

bool HasClearLine(const NPC& npc, int enemySlot) {
    // The slot is tested first, because -1 stands for no target and must not be used as an index.
    return enemySlot >= 0 && Collision::CanHit(npc.Center(), 0, 0, Main::npc[enemySlot].Center(), 0, 0);
}

/// With its back to the wall it goes on fighting.
bool SwingsAgain(const Resident& resident) {
    NPC& npc = resident.npc;
    if (!resident.isInDanger) {
        return false;
    }
    // Two tiles away from the danger. With the danger on the right, this point lies to the left.
    const Vector2 wayOut = npc.Center() - Vector2(resident.dangerSide * 32, 0);
    const bool isCornered = !Collision::CanHit(npc.Center(), 0, 0, wayOut, 0, 0) ||
                            ToInt(resident.activityBeforeAttack()) == static_cast<int>(TownActivity::Cowering);
    if (!isCornered) {
        return false;
    }
    // The side of the danger goes first; the other side is tried only if that enemy is missing or
    // out of sight.
    for (const int slot : {resident.PrimaryThreat().target, resident.SecondaryThreat().target}) {
        if (HasClearLine(npc, slot)) {
            resident.Begin(TownActivity::Swinging, NPCID::Sets::AttackTime[npc.type]);
            resident.FaceTo(Main::npc[slot]);
            return true;
        }
    }
    return false;
}

} // namespace

void Swing(Resident& resident) {
    const Blade blade = BladeOf(resident.npc);
    // Counts down before the strike, so the hitbox belongs to the new count and the last tick
    // still hits. Clients slow down and count as well, but deal no damage.
    const bool isOver = Linger(resident);
    if (!Main::LogicHost()) {
        return;
    }
    Strike(resident, blade);
    // SwingsAgain begins the next swing itself, so it may be asked only when this one is over. The
    // rest starts only if it declines.
    if (isOver && !SwingsAgain(resident)) {
        EndAttack(resident, blade.cooldown, blade.variation);
    }
}

} // namespace Town

std::pair<Vector2, float> NPC::GetSwingStats(int swingMax, int swingCurrent, int aimDir, int itemWidth,
                                             int itemHeight) const {
    const float half = itemWidth * 0.5f;
    Vector2 hand = Top();
    switch (PhaseOf(swingMax, swingCurrent)) {
    case SwingPhase::Lowered:
        // For a size of 32 the hand is 16 - 10 = 6 pixels in front of the middle. In the raised
        // phase it is 16 - 6 = 10 behind it.
        hand += {(half - ForSize(itemWidth, {{33, 10}, {52, 14}, {64, 24}, {92, 28}}, 38)) * aimDir, 24};
        break;
    case SwingPhase::Middle:
        hand += {(half - ForSize(itemWidth, {{33, 10}, {52, 18}, {64, 24}, {92, 28}}, 38)) * aimDir,
                 ForSize(itemHeight, {{33, 10}, {53, 8}, {65, 12}}, 14)};
        break;
    case SwingPhase::Raised:
        hand += {-(half - ForSize(itemWidth, {{33, 6}, {48, 14}, {52, 18}, {64, 24}, {92, 28}}, 38)) * aimDir,
                 ForSize(itemHeight, {{53, 10}, {65, 12}}, 14)};
        break;
    }
    const float progress = ToFloat(swingCurrent) / swingMax;
    // Facing right, the angle goes from -2.05 radians at a full count to 1.45 at 0; facing left it
    // is mirrored. The maximum must not be 0.
    return {hand, (progress - 0.5f) * -aimDir * 3.5f - 0.3f * aimDir};
}

int NPC::GetShootingFrame(float circleY) const {
    constexpr int kLevel = -4;
    const int row = circleY < -0.1f ? 0 : circleY > 0.3f ? 3 : circleY > 0.1f ? 2 : kLevel;
    if (!IsAnyOf(type, {NPCID::Cyborg, NPCID::WitchDoctor, NPCID::Pirate, NPCID::TravellingMerchant, NPCID::Guide})) {
        return row;
    }
    // These types have a row of their own for level aim, which pushes the lower ones down by one:
    // -0.5 gives 0, 0 gives 2, 0.2 gives 3 and 0.4 gives 4. The others get -4 for level aim.
    return (row == kLevel ? 1 : row) + (circleY >= -0.1f ? 1 : 0);
}

Color NPC::GetMagicAuraColor() const {
    const Color usual = NPCID::Sets::MagicAuraColor[type];
    // Only variation 1 changes the colour, and only for the types listed below.
    if (townNpcVariationIndex != 1) {
        return usual;
    }
    switch (type) {
    case NPCID::Truffle:
        // Moves the channels round by one place, so the old red ends up as alpha. The other two
        // keep their alpha.
        return {usual.G, usual.B, usual.A, usual.R};
    case NPCID::Dryad:
        return {90, 20, 210, usual.A};
    case NPCID::Princess:
        return {255, 0, 77, usual.A};
    default:
        return usual;
    }
}

bool NPC::ShouldBestiaryGirlBeLycantrope() {
    // By day this is false whatever the moon; at night either condition is enough.
    return !Main::dayTime && (Main::bloodMoon || Main::moonPhase == 0);
}

} // namespace sod
