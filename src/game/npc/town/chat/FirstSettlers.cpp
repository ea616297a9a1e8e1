// Those who can come before the world hardens, and the captives among them.
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/events/LanternNight.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/town/chat/Conversation.h"
#include "game/state/TutorialLevel.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

std::string Merchant(const Conversation& talk) {
    constexpr double kLateMorning = 16200;
    constexpr double kAfternoon = 37800;
    constexpr double kMidnight = 9720;
    constexpr double kSmallHours = 22680;
    if (!NPC::downedBoss1 && talk.Chance(3)) {
        return talk.player.statLifeMax < 200  ? talk.Line(1)
               : talk.player.statDefense < 11 ? talk.Line(2)
                                              : talk.Line(3);
    }
    if (Main::dayTime) {
        return Main::time < kLateMorning ? talk.Line(4, 6)
               : Main::time > kAfternoon ? talk.Line(7, 9)
                                         : talk.Line(10, 12);
    }
    if (Main::bloodMoon) {
        return NPC::AnyNPCs(NPCID::Nurse) && talk.Mentions(NPCID::Mechanic, 3) ? talk.Line(13) : talk.Line(14, 17);
    }
    return Main::time < kMidnight     ? talk.Line(18, 19)
           : Main::time > kSmallHours ? talk.Line(20, 21)
                                      : talk.Line(22, 24);
}

std::string Nurse(const Conversation& talk) {
    const Player& patient = talk.player;
    const bool hurt = patient.statLife < patient.statLifeMax2 * 0.66;
    if (Main::bloodMoon) {
        return hurt ? talk.Line(25, 27) : talk.Line(28, 31);
    }
    if (talk.Chance(5) && patient.numberOfDeathsPVE > 1) {
        return talk.Say(patient.numberOfDeathsPVE > 99   ? "NurseSpecialText.DeathCountHigh"
                        : patient.numberOfDeathsPVE < 25 ? "NurseSpecialText.DeathCountLow"
                                                         : "NurseSpecialText.DeathCountMedium");
    }
    if (!NPC::downedBoss3 && talk.Chance(3)) {
        return talk.Line(32);
    }
    if (talk.Mentions(NPCID::Demolitionist, 4)) {
        return talk.Line(33);
    }
    if (talk.Mentions(NPCID::ArmsDealer, 4)) {
        return talk.Line(34);
    }
    if (talk.Mentions(NPCID::Guide, 4)) {
        return talk.Line(35);
    }
    if (patient.statLife < patient.statLifeMax2 * 0.33) {
        return talk.Line(36, 40);
    }
    return hurt ? talk.Line(41, 47) : talk.Chatter("NurseChatter.", {48, 49, 50, 51});
}

std::string ArmsDealer(const Conversation& talk) {
    if (NPC::AnyNPCs(NPCID::Guide) && NPC::downedBoss3 && !Main::hardMode) {
        return talk.Line(58);
    }
    for (const int line : {59, 60}) {
        if (talk.Mentions(NPCID::Nurse, 5)) {
            return talk.Line(line);
        }
    }
    if (talk.Mentions(NPCID::Dryad, 5)) {
        return talk.Line(61);
    }
    for (const int line : {62, 63}) {
        if (talk.Mentions(NPCID::Demolitionist, 5)) {
            return talk.Line(line);
        }
    }
    return Main::bloodMoon ? talk.Line(64, 65) : talk.Line(66, 68);
}

std::string DryadsOwnThoughts(const Conversation& talk) {
    if (std::string text; talk.HasSpecialEventText("Dryad", text)) {
        return text;
    }
    if (SiegeEvent::DownedInvasionT1 && talk.Chance(6)) {
        return talk.Say(SiegeEvent::DownedInvasionT2 ? "DryadSpecialText.AfterSiegeTier2"
                                                     : "DryadSpecialText.AfterSiegeTier1");
    }
    if (!NPC::downedBoss2 && talk.Chance(3)) {
        return talk.Line(WorldGen::crimson ? 332 : 69);
    }
    constexpr std::pair<int, int> kNeighbours[] = {
        {NPCID::ArmsDealer, 70}, {NPCID::Merchant, 71}, {NPCID::OldMan, 72}, {NPCID::Truffle, 238}};
    for (const auto [neighbour, line] : kNeighbours) {
        if (talk.Mentions(neighbour, 6)) {
            return talk.Line(line);
        }
    }
    return Main::bloodMoon ? talk.Line(73, 76) : talk.OneOf({WorldGen::crimson ? 333 : 77, 78, 79, 80, 81});
}

std::string Dryad(const Conversation& talk) {
    const std::string thoughts = DryadsOwnThoughts(talk);
    return talk.player.HasItem(ItemID::BriskoCola) ? talk.Say("FarrowTalk.PlayerHasColaButIsNotHoldingIt") : thoughts;
}

std::string Guide(const Conversation& talk) {
    if (const TutorialLevel& tutorial = TutorialLevel::Instance();
        tutorial.Enabled && tutorial.GetGuideState() != GuideOverLoadState::None) {
        return tutorial.GetGuideString();
    }
    if (std::string text; talk.HasSpecialEventText("Guide", text)) {
        return text;
    }
    if (Main::bloodMoon) {
        return talk.Line(170, 172);
    }
    if (LanternNight::LanternsUp()) {
        return talk.Say(NPC::downedMoonlord ? "GuideSpecialText.Lantern2" : "GuideSpecialText.Lantern1");
    }
    if (Main::eclipse) {
        return talk.Say("GuideSpecialText.Eclipse");
    }
    if (Main::slimeRain) {
        return talk.Say("GuideSpecialText.SlimeRain");
    }
    if (!Main::dayTime) {
        return talk.Line(173);
    }
    if (Main::hardMode && talk.Mentions(NPCID::TaxCollector, 8)) {
        return talk.Say("GuideChatter.Chatter_1");
    }
    return Main::hardMode && talk.Chance(8) ? talk.Say("GuideChatter.Chatter_2") : talk.Line(174, 176);
}

std::string OldMan(const Conversation& talk) {
    if (Main::dayTime && !Main::remixWorld) {
        return talk.Line(82, 84);
    }
    const bool tooWeak = talk.player.statLifeMax < 300 || talk.player.statDefense < 10;
    return tooWeak ? talk.Line(85, 88) : talk.Line(89, 92);
}

std::string Demolitionist(const Conversation& talk) {
    if (!NPC::downedBoss2 && talk.Chance(3)) {
        return talk.Line(93);
    }
    if (Main::bloodMoon) {
        return talk.Line(94, 96);
    }
    if ((SiegeEvent::DownedInvasionT1 || SiegeEvent::Ongoing) && talk.Chance(5)) {
        return talk.Say("DemolitionistSpecialText.AfterSiegeStart");
    }
    for (const int line : {97, 98}) {
        if (talk.Mentions(NPCID::ArmsDealer, 5)) {
            return talk.Line(line);
        }
    }
    if (talk.Mentions(NPCID::Nurse, 4)) {
        return talk.Line(99);
    }
    if (talk.Mentions(NPCID::Dryad, 4)) {
        return talk.Line(100);
    }
    return Main::dayTime ? talk.Line(105, 109) : talk.Line(101, 104);
}

std::string Clothier(const Conversation& talk) {
    if (!NPC::AnyNPCs(NPCID::Mechanic) && talk.Chance(2)) {
        return talk.Line(110);
    }
    if (talk.Mentions(NPCID::Truffle, 6)) {
        return talk.Line(237);
    }
    if (Main::bloodMoon) {
        return talk.Line(111);
    }
    if (talk.Mentions(NPCID::Nurse, 4)) {
        return talk.Line(112);
    }
    return talk.player.head == ArmorIDs::Head::RedHat ? talk.Line(113) : talk.Line(114, 119);
}

std::string GoblinTinkerer(const Conversation& talk) {
    if (talk.npc.homeless) {
        return talk.Line(121, 125);
    }
    if (std::string text; talk.HasSpecialEventText("GoblinTinkerer", text)) {
        return text;
    }
    if (talk.Mentions(NPCID::Mechanic, 5)) {
        return talk.Line(126);
    }
    if (talk.Mentions(NPCID::Stylist, 5)) {
        return talk.Line(309);
    }
    return Main::dayTime ? talk.Chatter("GoblinTinkererChatter.", {132, 133, 134, 135, 136})
                         : talk.Chatter("GoblinTinkererChatter.", {127, 128, 129, 130, 131});
}

std::string Wizard(const Conversation& talk) {
    const bool male = talk.player.Male();
    if (talk.npc.homeless) {
        return talk.OneOf({138, male ? 140 : 139, 141});
    }
    if (std::string text; talk.HasLuckTextForWizard(text) || talk.HasSpecialEventText("Wizard", text)) {
        return text;
    }
    if (SiegeEvent::DownedInvasionT1 && talk.Chance(6)) {
        return talk.Say("WizardSpecialText.AfterSiegeTier1");
    }
    constexpr std::pair<int, int> kTalkedOfWithMen[] = {
        {NPCID::Guide, 142}, {NPCID::Demolitionist, 143}, {NPCID::GoblinTinkerer, 144}};
    constexpr std::pair<int, int> kTalkedOfWithWomen[] = {
        {NPCID::Nurse, 145}, {NPCID::Mechanic, 146}, {NPCID::Dryad, 147}};
    for (const auto [neighbour, line] : male ? kTalkedOfWithMen : kTalkedOfWithWomen) {
        if (talk.Mentions(neighbour, 6)) {
            return talk.Line(line);
        }
    }
    return Main::dayTime ? talk.Line(151, 155) : talk.Line(148, 150);
}

std::string Mechanic(const Conversation& talk) {
    if (talk.npc.homeless) {
        return talk.Line(157, 160);
    }
    if (std::string text; talk.HasSpecialEventText("Mechanic", text)) {
        return text;
    }
    if (Main::bloodMoon) {
        return talk.Line(161, 164);
    }
    if (talk.Mentions(NPCID::GoblinTinkerer, 6)) {
        return talk.Line(165);
    }
    return talk.Mentions(NPCID::ArmsDealer, 6) ? talk.Line(166) : talk.Chatter("MechanicChatter.", {167, 168, 169});
}

constexpr Speaker kSpeakers[] = {
    {NPCID::Merchant, "Merchant", true, Merchant},
    {NPCID::Nurse, "Nurse", true, Nurse},
    {NPCID::ArmsDealer, "ArmsDealer", true, ArmsDealer},
    {NPCID::Dryad, "Dryad", false, Dryad},
    {NPCID::Guide, "Guide", false, Guide},
    {NPCID::OldMan, nullptr, false, OldMan},
    {NPCID::Demolitionist, "Demolitionist", true, Demolitionist},
    {NPCID::Clothier, "Clothier", true, Clothier},
    {NPCID::GoblinTinkerer, "GoblinTinkerer", false, GoblinTinkerer},
    {NPCID::Wizard, "Wizard", false, Wizard},
    {NPCID::Mechanic, "Mechanic", false, Mechanic},
    {NPCID::BoundGoblin, nullptr, false, [](const Conversation& talk) { return talk.Line(120); }},
    {NPCID::BoundWizard, nullptr, false, [](const Conversation& talk) { return talk.Line(137); }},
    {NPCID::BoundMechanic, nullptr, false, [](const Conversation& talk) { return talk.Line(156); }},
};

} // namespace

std::span<const Speaker> FirstSettlers() {
    return kSpeakers;
}

} // namespace sod
