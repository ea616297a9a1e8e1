// Those who must be earned, freed or won over.
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/town/chat/Conversation.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"
#include "game/texts/Chatter.h"

namespace sod {
namespace {

std::string Truffle(const Conversation& talk) {
    if (talk.Mentions(NPCID::Dryad, 6)) {
        return talk.Line(232);
    }
    return talk.Mentions(NPCID::Clothier, 6) ? talk.Line(236) : talk.OneOf({231, 233, 234, 235, 240, 241});
}

std::string Steampunker(const Conversation& talk) {
    if (Main::bloodMoon && talk.Chance(3)) {
        return talk.Line(245);
    }
    if (talk.Mentions(NPCID::Cyborg, 6)) {
        return talk.Line(246);
    }
    return talk.Mentions(NPCID::Pirate, 6) ? talk.Line(247) : talk.OneOf({242, 243, 244, 248, 249});
}

std::string DyeTrader(const Conversation& talk) {
    return talk.Mentions(NPCID::Pirate, 6) ? talk.Line(260) : talk.Line(257, 259);
}

std::string PartyGirl(const Conversation& talk) {
    if (NPC::freeCake) {
        return talk.Say(fmt::format("PartyGirlSpecialText.Cake{}", Main::rand().Next(1, 4)));
    }
    if (std::string text; talk.HasSpecialEventText("PartyGirl", text)) {
        return text;
    }
    if (SiegeEvent::DownedInvasionT1 && talk.Chance(5)) {
        return talk.Say("PartyGirlSpecialText.AfterSiegeTier1");
    }
    if (talk.player.Male() && talk.Chance(5)) {
        return talk.Line(268);
    }
    return talk.Mentions(NPCID::Stylist, 5) ? talk.Line(310) : talk.OneOf({265, 266, 267, 269, 270, 271, 272});
}

std::string Cyborg(const Conversation& talk) {
    if (talk.Mentions(NPCID::Pirate, 6)) {
        return talk.Line(284);
    }
    return talk.Mentions(NPCID::Steampunker, 6) ? talk.Line(283)
                                                : talk.Chatter("CyborgChatter.", {280, 281, 282, 285, 286});
}

std::string Painter(const Conversation& talk) {
    if (Main::hardMode && talk.Chance(7)) {
        return talk.Line(250);
    }
    return talk.Mentions(NPCID::PartyGirl, 6) ? talk.Line(251) : talk.Line(252, 256);
}

std::string WitchDoctor(const Conversation& talk) {
    if (talk.Mentions(NPCID::Nurse, 4)) {
        return talk.Line(263);
    }
    constexpr Array<int, 4> kLines{261, 262, 264, 0};
    const int line = kLines[Main::rand().Next(kLines.Length())];
    return line != 0 ? talk.Line(line) : talk.Say("WitchDoctorSpecialText.AfterSiegeTier1");
}

/// He would rather tell a tale than remark on the weather.
std::string Pirate(const Conversation& talk) {
    constexpr Array<int, 6> kLines{273, 274, 275, 277, 278, 279};
    const List<LocalizedText> tales = Language::FindAll(Lang::CreateDialogFilter("PirateChatter.", talk.substitutions));
    const int choice = Main::rand().Next(kLines.Length() + tales.Count());
    if (choice >= kLines.Length()) {
        return tales[choice - kLines.Length()].FormatWith(talk.substitutions);
    }
    if (std::string text; talk.HasSpecialEventText("Pirate", text)) {
        return text;
    }
    return !talk.player.Male() && talk.Chance(5) ? talk.Line(276) : talk.Line(kLines[choice]);
}

std::string Stylist(const Conversation& talk) {
    constexpr double kLateMorning = 16200;
    const bool male = talk.player.Male();
    if (Main::bloodMoon) {
        return talk.Line(304, 306);
    }
    if (Main::dayTime && Main::time < kLateMorning && talk.Chance(3)) {
        return talk.Line(311);
    }
    if (talk.Chance(3)) {
        return male ? talk.OneOf({293, 300}) : talk.OneOf({291, 292, 312});
    }
    const bool muchToTell = NPC::AnyNPCs(NPCID::Nurse) && NPC::AnyNPCs(NPCID::ArmsDealer) &&
                            NPC::AnyNPCs(NPCID::PartyGirl) && NPC::AnyNPCs(NPCID::Mechanic);
    if (muchToTell && talk.Chance(5)) {
        return talk.Line(307);
    }
    constexpr std::pair<int, int> kNeighbours[] = {
        {NPCID::PartyGirl, 302}, {NPCID::Demolitionist, 303}, {NPCID::Cyborg, 308}};
    for (const auto [neighbour, line] : kNeighbours) {
        if (talk.Mentions(neighbour, 5)) {
            return talk.Line(line);
        }
    }
    return Main::moonPhase < 3   ? talk.Chatter("StylistChatter.", {287, 288, 289, 290, 294})
           : Main::moonPhase < 6 ? talk.Chatter("StylistChatter.", {295, 296, 297, 298})
                                 : talk.Chatter("StylistChatter.", {299, 301, 313, 314});
}

std::string Angler(const Conversation& talk) {
    if (talk.Chance(5) && talk.player.anglerQuestsFinished > 1) {
        return Lang::AnglerQuestCountChat(talk.npc);
    }
    if (std::string text; talk.HasSpecialEventText("Angler", text)) {
        return text;
    }
    if (Main::bloodMoon) {
        if (talk.Chance(3)) {
            return talk.SayAnyOf("AnglerSpecialText.BloodMoonFishing");
        }
        return Main::anglerQuestFinished() ? talk.Line(350, 352) : talk.Line(348, 349);
    }
    if (!Main::anglerQuestFinished()) {
        return talk.Line(334, 337);
    }
    return talk.Mentions(NPCID::Dryad, 5) ? talk.Line(347) : talk.SayAnyOf("AnglerChatter.", true);
}

std::string TaxCollector(const Conversation& talk) {
    constexpr std::pair<int, int> kNeighbours[] = {
        {NPCID::Dryad, 371}, {NPCID::ArmsDealer, 372}, {NPCID::Demolitionist, 373}, {NPCID::Merchant, 374}};
    for (const auto [neighbour, line] : kNeighbours) {
        if (talk.Mentions(neighbour, 6)) {
            return talk.Line(line);
        }
    }
    return talk.Line(364, 369);
}

std::string Golfer(const Conversation& talk) {
    constexpr int kBeginner = 500;
    constexpr int kJourneyman = 999;
    constexpr int kMaster = 1999;
    if (std::string text; !talk.Chance(3) && talk.HasSpecialEventText("Golfer", text)) {
        return text;
    }
    if (!talk.Chance(3)) {
        return Lang::GolferChat(talk.npc);
    }
    const int score = talk.player.golferScoreAccumulated;
    return talk.SayAnyOf(score > kMaster       ? "GolferQuestsChatterMaster."
                         : score > kJourneyman ? "GolferQuestsChatterJourneyman."
                         : score < kBeginner   ? "GolferQuestsChatterBeginner."
                                               : "GolferQuestsChatterApprentice.");
}

/// The beast in her has no eye for the weather.
std::string BestiaryGirl(const Conversation& talk) {
    std::string text;
    return !NPC::ShouldBestiaryGirlBeLycantrope() && talk.HasSpecialEventText("BestiaryGirl", text)
               ? text
               : Lang::BestiaryGirlChat(talk.npc);
}

std::string GolferRescue(const Conversation& talk) {
    return talk.Say(talk.Chance(2) ? "GolferSpecialText.FirstMeeting1" : "GolferSpecialText.FirstMeeting2");
}

constexpr Speaker kSpeakers[] = {
    {NPCID::Truffle, "Truffle", true, Truffle},
    {NPCID::Steampunker, "Steampunker", true, Steampunker},
    {NPCID::DyeTrader, "DyeTrader", true, DyeTrader},
    {NPCID::PartyGirl, "PartyGirl", false, PartyGirl},
    {NPCID::Cyborg, "Cyborg", true, Cyborg},
    {NPCID::Painter, "Painter", true, Painter},
    {NPCID::WitchDoctor, "WitchDoctor", true, WitchDoctor},
    {NPCID::Pirate, "Pirate", false, Pirate},
    {NPCID::Stylist, "Stylist", true, Stylist},
    {NPCID::Angler, "Angler", false, Angler},
    {NPCID::TaxCollector, "TaxCollector", true, TaxCollector},
    {NPCID::SiegeBartender, "Bartender", true, [](const Conversation& talk) { return Lang::BartenderChat(talk.npc); }},
    {NPCID::Golfer, "Golfer", false, Golfer},
    {NPCID::BestiaryGirl, "BestiaryGirl", false, BestiaryGirl},
    {NPCID::Princess, "Princess", true, [](const Conversation& talk) { return Lang::PrincessChat(talk.npc); }},
    {NPCID::WebbedStylist, nullptr, false, [](const Conversation& talk) { return talk.Line(315, 318); }},
    {NPCID::SleepingAngler, nullptr, false, [](const Conversation& talk) { return talk.Line(353, 355); }},
    {NPCID::BartenderUnconscious, nullptr, false,
     [](const Conversation& talk) { return talk.Say("BartenderSpecialText.FirstMeeting"); }},
    {NPCID::GolferRescue, nullptr, false, GolferRescue},
};

} // namespace

std::span<const Speaker> LaterSettlers() {
    return kSpeakers;
}

} // namespace sod
