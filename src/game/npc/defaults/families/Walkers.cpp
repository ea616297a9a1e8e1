// Living enemies that walk, charge, roll or climb.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddWalkers(Catalogue& catalogue) {
    // Critters gone bad.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::CorruptBunny, {18, 20}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh, {.frames = 7}},
        {NPCID::CrimsonBunny, {18, 20}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh, {.frames = 7}},
        {NPCID::CorruptPenguin, {16, 32}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh, {.frames = 12}},
        {NPCID::CrimsonPenguin, {16, 32}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh, {.frames = 12}},
    });

    // Small beasts.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Crab, {28, 20}, Foe(kNight, kPlain).Armored().Knockback(0.9f), kChitin, {.frames = 8}},
        {NPCID::CochinealBeetle, {28, 20}, {20, 10, 40, 60, 1}, kBeetle, {.rarity = 1, .frames = 2}},
        {NPCID::CyanBeetle, {28, 20}, {20, 10, 40, 60, 1}, kBeetle, {.rarity = 1, .frames = 2}},
        {NPCID::LacBeetle, {28, 20}, {20, 10, 40, 60, 1}, kBeetle, {.rarity = 1, .frames = 2}},
        {NPCID::SeaSnail, {28, 20}, Foe(kNight, kPlain).Armored().Knockback(0.9f), kBeetle, {.rarity = 2, .frames = 2}},
        {NPCID::SnowFlinx, {28, 28}, Foe(kCaves, kPlain).Knockback(1.1f), kBeast, {.traits = Cold, .frames = 12}},
        {NPCID::LarvaeAntlion, {24, 16}, Foe(kNight, kLight), kChitin, {.slots = 0.4f, .frames = 6}},
        {NPCID::WalkingAntlion, {36, 22}, Foe(kCaves, kPlain), kChitin, {.slots = 0.8f, .frames = 6}},
        {NPCID::GiantWalkingAntlion, {50, 30}, Foe(kWilds, kHeavy), kChitin, {.frames = 6}},
        {NPCID::AnomuraFungus, {42, 32}, Foe(kDungeon, kPlain), kChitin, {.slots = 0.3f, .frames = 5}},
        {NPCID::MushiLadybug, {30, 28}, Foe(kDungeon, kHeavy), kChitin, {.slots = 0.3f, .frames = 6}},
        {NPCID::Gnome, {14, 28}, Foe(kNight, kLight), kFairy, {.rarity = 1, .frames = 11}},
    });
    // Style and traits are passed once for a whole list, so beasts that need ShunsDay get a call
    // of their own although their style matches the list above. Moving a row between the two lists
    // leaves its text unchanged but changes the traits passed with it. The nine Salamander ids
    // carry equal numbers, and so do the two Crawdad ids, so a balance change has to be repeated
    // on each row to keep the variants alike. The Salamanders spell their stats out, which means a
    // change to a Foe tier reaches the Crawdads and passes them by.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::Crawdad, {30, 22}, Foe(kCaves, kPlain).Fierce().Knockback(0.8f), kChitin, {.frames = 8}},
        {NPCID::Crawdad2, {30, 22}, Foe(kCaves, kPlain).Fierce().Knockback(0.8f), kChitin, {.frames = 8}},
        {NPCID::Salamander, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander2, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander3, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander4, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander5, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander6, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander7, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander8, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
        {NPCID::Salamander9, {24, 44}, {18, 10, 65, 120, 0.45f}, kFrog, {.frames = 11}},
    });

    // Spiders and scorpions, on the ground and on walls.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::BloodCrawler, {48, 20}, Foe(kWilds, kPlain).Fierce().Knockback(0.3f), kChitin,
         {.patience = 2, .frames = 5}},
        {NPCID::DesertScorpionWalk, {48, 20}, Foe(kDeeps, kPlain).Tough().Knockback(0.3f), kChitin,
         {.patience = 2, .frames = 5}},
    });
    // These ground spiders are kept apart from BloodCrawler and DesertScorpionWalk only because
    // they are passed ShunsDay. Each row has a partner with the Wall suffix in the next list, with
    // the same Foe chain, slots and patience: JungleCreeper, for example, has Foe(kDeeps, kPlain),
    // a knockback of 0.3 and 0.75 slots in both places. Nothing ties the two rows together, so
    // edit them as a pair or the two forms of one creature will differ in strength.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::WallCreeper, {48, 20}, Foe(kWilds, kPlain).Knockback(0.3f), kChitin,
         {.slots = 0.5f, .patience = 2, .frames = 5}},
        {NPCID::BlackRecluse, {48, 20}, Foe(kDeeps, kPlain).Fierce().Knockback(0.3f), kChitin,
         {.slots = 0.5f, .patience = 2, .frames = 8}},
        {NPCID::JungleCreeper, {48, 20}, Foe(kDeeps, kPlain).Knockback(0.3f), kChitin,
         {.slots = 0.75f, .patience = 2, .frames = 5}},
    });
    // The wall forms of all five crawlers share one list, because here they agree on both style
    // and traits. ShunsDay is not passed, even for the three whose ground form has it. What
    // differs from the ground rows is the shape: a 34 by 34 box in place of 48 by 20, which keeps
    // its measure when turned by a quarter, and four frames in place of five, or of eight for
    // BlackRecluse. BloodCrawlerWall and DesertScorpionWall name no slots, just as their ground
    // rows name none.
    catalogue.Add(Style::WallCrawler, Flies, {
        {NPCID::WallCreeperWall, {34, 34}, Foe(kWilds, kPlain).Knockback(0.3f), kChitin,
         {.slots = 0.5f, .patience = 2, .frames = 4, .overhang = 10}},
        {NPCID::BloodCrawlerWall, {34, 34}, Foe(kWilds, kPlain).Fierce().Knockback(0.3f), kChitin,
         {.patience = 2, .frames = 4, .overhang = 10}},
        {NPCID::BlackRecluseWall, {34, 34}, Foe(kDeeps, kPlain).Fierce().Knockback(0.3f), kChitin,
         {.slots = 0.5f, .patience = 2, .frames = 4, .overhang = 10}},
        {NPCID::JungleCreeperWall, {34, 34}, Foe(kDeeps, kPlain).Knockback(0.3f), kChitin,
         {.slots = 0.75f, .patience = 2, .frames = 4, .overhang = 10}},
        {NPCID::DesertScorpionWall, {34, 34}, Foe(kDeeps, kPlain).Tough().Knockback(0.3f), kChitin,
         {.patience = 2, .frames = 4, .overhang = 10}},
    });

    // Dwellers of the caverns and the wilds.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::FaceMonster, kPerson, {25, 10, 70, 200, 0.4f}, kFlesh, {.frames = 16}},
        {NPCID::ChaosElemental, kPerson, Foe(kAwakened, kHeavy).Knockback(0.4f), kSpirit, {.frames = 15}},
        {NPCID::IcyMerman, kPerson, Foe(kAwakened, kCaster).Tough(), kReptile, {.traits = Cold, .frames = 20}},
        {NPCID::DesertLamiaLight, {24, 44}, Foe(kDeeps, kPlain), kReptile, {.frames = 9}},
        {NPCID::DesertLamiaDark, {24, 44}, Foe(kDeeps, kPlain), kReptile, {.frames = 9}},
        {NPCID::DesertBeast, {32, 32}, Foe(kDeeps, kHeavy), kReptile, {.slots = 0.75f, .frames = 8}},
        {NPCID::IceGolem, {32, 112}, Foe(kAwakened, kChampion), kIce, {.traits = Cold, .rarity = 2, .frames = 15}},
        {NPCID::Lihzahrd, kPerson, Foe(kTemple, kPlain), kReptile, {.frames = 16}},
        {NPCID::LihzahrdCrawler, {24, 20}, Foe(kTemple, kPlain).Fierce().Knockback(0), kReptile, {.frames = 8}},
        {NPCID::CultistArcherBlue, kPerson, Foe(kTemple, kCaster), kFlesh,
         {.traits = LavaImmune | NetAlways | Unchaseable, .slots = 0, .frames = 12}},
        {NPCID::CultistArcherWhite, kPerson, Foe(kTemple, kCaster), kFlesh,
         {.traits = LavaImmune | NetAlways | Unchaseable, .slots = 0, .frames = 12}},
    });
    // The larger dwellers that are passed ShunsDay. A chained call such as Worth adjusts one
    // figure of the tier and leaves the choice of tier readable, so Nymph stays a kWilds elite
    // with a worth of 15000, and DemonTaxCollector a kAwakened plain foe with a worth of 0.
    // DemonTaxCollector also names LavaImmune and NetAlways in its own row, because passing them
    // for the list would hand them to Werewolf, Clown and the rest as well.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::Nymph, kPerson, Foe(kWilds, kElite).Worth(15000), kFlesh, {.rarity = 2, .frames = 14}},
        {NPCID::GraniteGolem, {28, 46}, Foe(kWilds, kHeavy), kStone, {.frames = 20}},
        {NPCID::DemonTaxCollector, kPerson, Foe(kAwakened, kPlain).Worth(0), kDemon,
         {.traits = LavaImmune | NetAlways, .rarity = 2, .frames = 8}},
        {NPCID::Werewolf, kPerson, Foe(kAwakened, kHeavy).Fierce(), kBeast, {.frames = 16}},
        {NPCID::Clown, {32, 76}, Foe(kAwakened, kElite), kFlesh, {.rarity = 1, .frames = 12}},
        {NPCID::PossessedArmor, kPerson, Foe(kAwakened, kPlain).Armored(), kHaunted, {.frames = 15}},
        {NPCID::Medusa, {24, 44}, Foe(kAwakened, kHeavy).Worth(1800), kReptile, {.rarity = 1, .frames = 25}},
        {NPCID::RockGolem, {34, 46}, Foe(kDeeps, kElite), kStone, {.scale = 1.1f, .frames = 21}},
    });
    // A list of one, since the style belongs to the call and LostGirl has a style to herself. Her
    // row follows Nymph in the list above: same tier, same worth of 15000, same rarity of 2. She
    // differs in the knockback of 1, in having seven frames instead of fourteen, and in not being
    // passed ShunsDay. Change tier or worth in both rows if the two are to stay equal.
    catalogue.Add(Style::LostGirl, NoTraits, {
        {NPCID::LostGirl, kPerson, Foe(kWilds, kElite).Worth(15000).Knockback(1), kFlesh, {.rarity = 2, .frames = 7}},
    });

    // Casters.
    catalogue.Add(Style::Caster, NoTraits, {
        {NPCID::GoblinSorcerer, kPerson, Foe(kNight, kCaster), kFlesh, {.frames = 3}},
        {NPCID::Tim, kPerson, Foe(kCaves, kElite).Knockback(0.6f), kBone, {.rarity = 4, .frames = 3}},
        {NPCID::DarkCaster, kPerson, Foe(kDungeon, kCaster).Weak(), kBone, {.slots = 2, .frames = 3}},
        {NPCID::FireImp, kPerson, Foe(kUnderworld, kCaster).Weak(), kDemon,
         {.traits = LavaImmune, .slots = 3, .frames = 10}},
        {NPCID::RuneWizard, kPerson, Foe(kDeeps, kElite).Knockback(0.3f), kBone, {.rarity = 4, .frames = 3}},
        {NPCID::DesertDjinn, {26, 54}, Foe(kDeeps, kCaster), kSpirit, {.slots = 2, .frames = 16}},
        {NPCID::RaggedCaster, kPerson, Foe(kTemple, kCaster), kBone, {.slots = 2, .frames = 3}},
        {NPCID::RaggedCasterOpenCoat, kPerson, Foe(kTemple, kCaster).Hardy(), kBone, {.slots = 2, .frames = 3}},
        {NPCID::Necromancer, kPerson, Foe(kTemple, kCaster).Hardy(), kBone, {.slots = 2, .frames = 3}},
        {NPCID::NecromancerArmored, kPerson, Foe(kTemple, kCaster).Hardy().Armored(), kBone, {.slots = 2, .frames = 3}},
        {NPCID::DiabolistRed, kPerson, Foe(kTemple, kCaster).Fierce(), kBone, {.slots = 2, .frames = 3}},
        {NPCID::DiabolistWhite, kPerson, Foe(kTemple, kCaster).Tough(), kBone, {.slots = 2, .frames = 3}},
    });

    // Chargers.
    catalogue.Add(Style::Charger, NoTraits, {
        {NPCID::Tumbleweed, {30, 30}, Foe(kCaves, kLight), kWood},
        {NPCID::Wolf, {44, 30}, Foe(kAwakened, kPlain).Tough().Knockback(0.3f), kBeast, {.frames = 13}},
        {NPCID::Unicorn, {46, 42}, Foe(kAwakened, kHeavy), kBeast, {.frames = 16}},
    });

    // Shelled rollers.
    catalogue.Add(Style::ShellRoller, NoTraits, {
        {NPCID::GiantShelly, {28, 22}, Foe(kCaves, kPlain).Armored().Knockback(0.75f), kChitin, {.frames = 12}},
        {NPCID::GiantShelly2, {28, 22}, Foe(kCaves, kPlain).Armored().Knockback(0.75f), kChitin, {.frames = 12}},
        {NPCID::IceTortoise, {46, 32}, Foe(kAwakened, kHeavy), kReptile,
         {.traits = Cold, .slots = 1.5f, .frames = 8, .overhang = 2}},
        {NPCID::GiantTortoise, {46, 32}, Foe(kDeeps, kHeavy), kReptile, {.slots = 2, .frames = 8, .overhang = 2}},
    });

    // Plants and other things that stay where they are.
    catalogue.Add(Style::Dandelion, NoTraits, {
        {NPCID::Dandelion, {22, 32}, Foe(kNight, kRooted).Weak(), kPlant, {.frames = 17}},
    });
    // Antlion has the same tier as Dandelion, a weakened kNight rooted foe, but needs another
    // style and BehindTiles, so it cannot join that list. The ids LarvaeAntlion, WalkingAntlion
    // and GiantWalkingAntlion are not handled here: they are registered as Fighter among the small
    // beasts, and a change to this call does not touch them.
    catalogue.Add(Style::Antlion, BehindTiles, {
        {NPCID::Antlion, {24, 24}, Foe(kNight, kRooted).Weak(), kChitin, {.frames = 5, .overhang = 4}},
    });
    // Every row here starts from the kRooted tier of its stage, from kCaves for Snatcher up to
    // kDeeps for AngryTrapper, and the list passes Drifts for all of them. Clinger alone asks for
    // BehindTiles, so it does so in its row; adding the flag to the call would give it to the
    // plants too. It is also the one row with kFlesh instead of kPlant. The two fungi bulbs name
    // 0.3 slots each, while the other rows leave slots at its default.
    catalogue.Add(Style::VinePlant, Drifts, {
        {NPCID::Snatcher, {30, 30}, Foe(kCaves, kRooted), kPlant, {.frames = 3}},
        {NPCID::ManEater, {30, 30}, Foe(kWilds, kRooted), kPlant, {.frames = 3}},
        {NPCID::FungiBulb, {22, 22}, Foe(kWilds, kRooted), kPlant, {.slots = 0.3f, .frames = 4}},
        {NPCID::Clinger, {30, 30}, Foe(kAwakened, kRooted), kFlesh, {.traits = BehindTiles, .frames = 5}},
        {NPCID::GiantFungiBulb, {36, 36}, Foe(kDeeps, kRooted).Weak(), kPlant, {.slots = 0.3f, .frames = 2}},
        {NPCID::AngryTrapper, {36, 36}, Foe(kDeeps, kRooted), kPlant, {.frames = 3, .overhang = 4}},
    });

    // Dungeon traps.
    catalogue.Add(Style::SpikeBall, Drifts | Invulnerable, {
        {NPCID::SpikeBall, {34, 34}, Foe(kDungeon, kRooted).Worth(0), kHaunted,
         {.scale = 1.5f, .slots = 0.3f, .overhang = -4}},
    });
    // Traits are bit flags joined with |, so one argument carries all three. The wheel cannot
    // share the SpikeBall list: it has its own style, and it is passed Flies and BehindTiles where
    // the ball is passed Drifts. Any row added here is passed Invulnerable as well, so something
    // meant to be killed belongs in another list. The named fields must follow the order in which
    // the struct declares them, as scale, slots, alpha, frames and overhang do here, or the row
    // will not compile; fields left out keep their defaults.
    catalogue.Add(Style::BlazingWheel, Flies | BehindTiles | Invulnerable, {
        {NPCID::BlazingWheel, {34, 34}, Foe(kDungeon, kRooted).Vicious().Worth(0), kHaunted,
         {.scale = 1.2f, .slots = 0.3f, .alpha = 100, .frames = 4, .overhang = -2}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
