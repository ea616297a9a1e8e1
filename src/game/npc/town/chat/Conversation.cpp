#include "game/npc/town/chat/Conversation.h"

#include "content/ids/NPCSets.h"
#include "content/localization/Language.h"
#include "game/events/BirthdayParty.h"
#include "game/state/GameRandom.h"
#include "game/state/Weather.h"

namespace sod {

bool Conversation::Chance(int n) {
    return Main::rand().Next(n) == 0;
}

std::string Conversation::Line(int first, int last) {
    return Lang::dialog(Main::rand().Next(first, last + 1));
}

std::string Conversation::OneOf(std::initializer_list<int> numbers) {
    return Lang::dialog(numbers.begin()[Main::rand().Next(static_cast<int>(numbers.size()))]);
}

std::string Conversation::Say(std::string_view key) const {
    return Language::GetTextValueWith(key, substitutions);
}

std::string Conversation::SayAnyOf(const std::string& keyPrefix, bool fittingOnly) const {
    return Language::SelectRandom(fittingOnly ? Lang::CreateDialogFilter(keyPrefix, substitutions)
                                              : Lang::CreateDialogFilter(keyPrefix))
        .FormatWith(substitutions);
}

std::string Conversation::Chatter(const std::string& family, std::initializer_list<int> lines) const {
    const List<LocalizedText> texts = Language::FindAll(Lang::CreateDialogFilter(family, substitutions));
    const int lineCount = static_cast<int>(lines.size());
    const int choice = Main::rand().Next(lineCount + texts.Count());
    return choice < lineCount ? Line(lines.begin()[choice]) : texts[choice - lineCount].FormatWith(substitutions);
}

bool Conversation::GetSpecialEventTextIfNotEmpty(const std::string& specialTextKey,
                                                 std::string& specialEventText) const {
    const LocalizedText text = Language::SelectRandom(Lang::CreateDialogFilter(specialTextKey));
    if (text == LocalizedText::Empty) {
        return false;
    }
    specialEventText = text.FormatWith(substitutions);
    return true;
}

bool Conversation::HasSpecialEventText(const std::string& specialTextCategoryKey, std::string& specialEventText) const {
    const bool partying = BirthdayParty::PartyIsUp() && !NPCID::Sets::HasNoPartyText[npc.type];
    const std::pair<bool, const char*> events[] = {
        {player.ZoneGraveyard(), "SpecialText.Graveyard"},
        {partying, "SpecialText.Party"},
        {Main::raining && !Main::IsItStorming(), "SpecialText.Rain"},
        {Main::IsItAHappyWindyDay(), "SpecialText.Windy"},
        {Main::IsItStorming(), "SpecialText.Storm"},
    };
    return std::ranges::any_of(events, [&](const auto& event) {
        return event.first && Chance(3) &&
               GetSpecialEventTextIfNotEmpty(specialTextCategoryKey + event.second, specialEventText);
    });
}

bool Conversation::HasLuckTextForWizard(std::string& specialEventText) const {
    constexpr std::pair<float, const char*> kGrades[] = {
        {-0.6f, "Cursed"}, {-0.4f, "Terrible"}, {-0.2f, "Poor"},    {0.0f, "Bad"},
        {0.25f, "Good"},   {0.5f, "Great"},     {0.75f, "Amazing"},
    };
    if (!Chance(3)) {
        return false;
    }
    const float luck = player.NormalizedLuck();
    if (luck == 0) {
        return false;
    }
    const auto* grade = std::ranges::find_if(kGrades, [luck](const auto& row) { return luck < row.first; });
    specialEventText =
        SayAnyOf(std::string("WizardSpecialText.LuckIs") + (grade != std::end(kGrades) ? grade->second : "Godly"));
    return true;
}

} // namespace sod
