// What a player catches from touching a creature.

#include "base/random/UnifiedRandom.h"
#include "content/ids/BuffID.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/player/combat/Immunity.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

/// A creature that touches the player.
struct Contact {
    // Both are borrowed from the caller, so a Contact must not outlive the call that made it.
    Player& player;
    const NPC& npc;

    bool Is(std::initializer_list<int> types) const { return std::ranges::count(types, npc.type) > 0; }
    // Both ends count, so the ids between them must all belong to the same family.
    bool IsBetween(int firstType, int lastType) const { return npc.type >= firstType && npc.type <= lastType; }

    // Rolls a chance of one in `oneIn` and tells whether the buff was given, which lets callers
    // try something else after a miss. A value of 1 is certain and draws no random number.
    bool Maybe(int oneIn, int buff, int ticks) const {
        const bool caught = oneIn == 1 || Main::rand().Next(oneIn) == 0;
        if (caught) {
            player.AddBuff(buff, ticks);
        }
        return caught;
    }
};

// One row of the table: creatures that share a buff, a chance and a duration. Rows with fewer than
// ten creatures are filled up with zeros, which the search in StatusFromNPC has to allow for.
struct ContactDebuff {
    std::array<int, 10> npcTypes;
    int oneIn;
    int buff;
    int ticks;
};

using namespace NPCID;

// Each matching row is rolled separately, so a creature may stand in several. DarkMummy has a
// chance of 1 in 4 for Darkness and, independently, 1 in 5 for Silenced.
constexpr ContactDebuff kDebuffs[] = {
    {{DesertScorpionWalk, DesertScorpionWall}, 1, BuffID::Venom, 240},
    {{DesertGhoulCorruption}, 1, BuffID::CursedInferno, 240},
    {{DesertGhoulCrimson}, 1, BuffID::Ichor, 420},
    {{DesertGhoulHallow}, 1, BuffID::Confused, 840},
    {{BlueArmoredBones, BlueArmoredBonesMace, BlueArmoredBonesNoPants, BlueArmoredBonesSword},
     2,
     BuffID::BrokenArmor,
     600},
    {{HellArmoredBones, HellArmoredBonesSpikeShield, HellArmoredBonesMace, HellArmoredBonesSword},
     1,
     BuffID::OnFire,
     600},
    {{DarkMummy, CorruptSlime, Crimslime, BloodMummy}, 4, BuffID::Darkness, 900},
    {{BurningSphere, MeteorHead}, 3, BuffID::OnFire, 420},
    {{CursedSkull, CursedHammer, EnchantedSword, GiantCursedSkull, CrimsonAxe}, 3, BuffID::Cursed, 240},
    {{Werewolf, AnglerFish}, 8, BuffID::Bleeding, 2700},
    {{Pixie}, 10, BuffID::Silenced, 420},
    {{JungleCreeper, JungleCreeperWall, BlackRecluseWall, BlackRecluse}, 10, BuffID::Venom, 240},
    {{DarkMummy, GreenJellyfish, BloodMummy}, 5, BuffID::Silenced, 420},
    {{Pixie, Mummy, Wraith}, 8, BuffID::Slow, 900},
    {{LightMummy, GiantBat, Clown}, 14, BuffID::Confused, 300},
    {{Scarecrow1, Scarecrow2, Scarecrow3, Scarecrow4, Scarecrow5, Scarecrow6, Scarecrow7, Scarecrow8, Scarecrow9,
      Scarecrow10},
     10,
     BuffID::Weak,
     3600},
    {{ArmoredSkeleton}, 6, BuffID::BrokenArmor, 7200},
    {{VileSpit}, 20, BuffID::Weak, 18000},
    {{FloatyGross}, 25, BuffID::Weak, 7200},
    {{ToxicSludge}, 2, BuffID::Poisoned, 600},
    {{IceBat}, 2, BuffID::Chilled, 900},
    {{SpikedIceSlime}, 1, BuffID::Chilled, 1200},
};

// Gives one random ailment. The number beside each is its length in seconds, varied by a factor
// from 0.75 to 1.49: Bleeding at 5 lasts about 225 to 447 ticks.
void AddleMind(Player& player) {
    static constexpr std::pair<int, float> kAilments[] = {
        {BuffID::Poisoned, 3.5f}, {BuffID::Darkness, 2}, {BuffID::Cursed, 0.5f},
        {BuffID::Bleeding, 5},    {BuffID::Confused, 1}, {BuffID::Slow, 3.5f},
        {BuffID::Weak, 7.5f},     {BuffID::Silenced, 1}, {BuffID::BrokenArmor, 6.5f}};
    auto ailment = Main::rand().NextFromList(kAilments);
    // The two that take control away are made rarer.
    if (ailment.first == BuffID::Cursed || ailment.first == BuffID::Confused) {
        // The second draw may still land on either of them. Each thus comes up in 2 of 81 cases
        // instead of 9, and each of the other seven in 11 of 81.
        ailment = Main::rand().NextFromList(kAilments);
    }
    player.AddBuff(ailment.first, ToInt(Main::rand().Next(75, 150) * 0.01f * 60 * ailment.second));
}

// Extra ailments for expert worlds, at most one per touch. The roll sits inside the condition
// after the type test, so a random number is drawn only for a matching creature, and a miss ends
// in no later branch because no creature is listed twice.
void InflictExpertDebuffs(const Contact& contact) {
    Player& player = contact.player;
    UnifiedRandom& rand = Main::rand();
    if (contact.Is({Creeper}) || (contact.Is({ZezavorEzavovi}) && rand.Next(3) == 0)) {
        AddleMind(player);
    } else if (contact.Is({CaveBat, JungleBat, GiantBat, SporeBat, GiantFlyingFox}) && rand.Next(10) == 0) {
        player.AddBuff(BuffID::Rabies, rand.Next(1800, 5400));
    } else if (contact.Is({QueenBee})) {
        player.AddBuff(BuffID::Poisoned, rand.Next(60, 240));
    } else if (contact.Is({Bee, BeeSmall})) {
        player.AddBuff(BuffID::Poisoned, rand.Next(60, 180));
    } else if (contact.Is({SkeletronHead})) {
        player.AddBuff(BuffID::Bleeding, rand.Next(180, 300));
    } else if (contact.Is({SkeletronHand}) && rand.Next(2) == 0) {
        player.AddBuff(BuffID::Slow, rand.Next(30, 60));
    } else if (contact.Is({DukeFishron})) {
        // The 0 in the list is a blank: one touch in three gives nothing. The others last 180 to
        // 600 ticks.
        if (const int buff = rand.NextFromList({0, BuffID::Rabies, BuffID::Bleeding}); buff != 0) {
            player.AddBuff(buff, 60 * rand.Next(3, 11));
        }
    }
}

void InflictCold(const Contact& contact) {
    if (contact.Is({IceSlime})) {
        contact.Maybe(12, BuffID::Chilled, 600);
    } else if (contact.Is({IceBat, SpikedIceSlime})) {
        const bool bat = contact.Is({IceBat});
        // Expert worlds give a second try after a miss. The bat's chance rises from 1 in 35 to
        // about 5.6%, the slime's from 1 in 15 to about 10.4%.
        if (!contact.Maybe(bat ? 35 : 15, BuffID::Frozen, 60) && Main::expertMode()) {
            contact.Maybe(bat ? 35 : 25, BuffID::Frozen, 60);
        }
    }
}

} // namespace

// Four independent stages: expert extras, special cases that don't fit the table, the table, and
// cold. One touch can therefore give several buffs, as when an IceBat both chills through the
// table and freezes through the last stage.
void StatusFromNPC(Player& player, const NPC& npc) {
    const Contact contact{player, npc};
    if (Main::expertMode()) {
        InflictExpertDebuffs(contact);
    }

    if (contact.Is({VampireBat, Vampire})) {
        player.AddBuff(BuffID::Bleeding, Main::rand().Next(300, 600));
    } else if (contact.IsBetween(RustyArmoredBonesAxe, RustyArmoredBonesSwordNoArmor)) {
        // Slow is tried only after Bleeding misses, so it comes in 2/3 * 1/3, or 2 of 9 touches,
        // and never along with Bleeding from this branch.
        if (!contact.Maybe(3, BuffID::Bleeding, 600)) {
            contact.Maybe(3, BuffID::Slow, 300);
        }
    } else if (contact.Is({DetonatingBubble})) {
        player.AddBuff(BuffID::Wet, 60 * Main::rand().Next(3, 8));
    } else if (contact.Is({BlueSlime}) && npc.netID == BlackSlime) {
        // Slimes of this type share npc.type, so only netID tells the black one apart.
        contact.Maybe(4, BuffID::Darkness, 900);
    }

    for (const ContactDebuff& debuff : kDebuffs) {
        // Without the test for 0, a creature of type 0 would match the zeros that fill up the
        // short rows.
        if (npc.type != 0 && std::ranges::count(debuff.npcTypes, npc.type) > 0) {
            contact.Maybe(debuff.oneIn, debuff.buff, debuff.ticks);
        }
    }
    // A player who is already frozen cannot have the freeze renewed by further touches.
    if (!player.frozen) {
        InflictCold(contact);
    }
}

} // namespace sod
