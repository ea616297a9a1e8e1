#pragma once

// What one resident finds to say. The lines themselves are texts; these are the rules that pick one.

#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/texts/Dialogue.h"

namespace sod {

/// The speaker's view of the moment: who is about, what the day is like and whom it is talking to.
class Conversation {
public:
    explicit Conversation(const NPC& speaker)
        : npc(speaker), player(Main::LocalPlayer()), substitutions(Lang::CreateDialogSubstitutionObject(&speaker)) {}

    /// True once in `n` times.
    static bool Chance(int n);
    /// A numbered line from `first` to `last`.
    static std::string Line(int first, int last);
    static std::string Line(int number) { return Lang::dialog(number); }
    static std::string OneOf(std::initializer_list<int> numbers);

    /// A neighbour of that type is here, and comes to mind once in `n` times.
    bool Mentions(int npcType, int n) const { return NPC::AnyNPCs(npcType) && Chance(n); }
    /// The text of a full key.
    std::string Say(std::string_view key) const;
    /// A random one of the texts whose keys begin so; empty if there is none.
    std::string SayAnyOf(const std::string& keyPrefix, bool fittingOnly = false) const;
    /// The numbered lines and all fitting texts of the family, each equally likely.
    std::string Chatter(const std::string& family, std::initializer_list<int> lines) const;

    /// Remarks on the graveyard, the party or the weather, now and then.
    bool HasSpecialEventText(const std::string& specialTextCategoryKey, std::string& specialEventText) const;
    bool HasLuckTextForWizard(std::string& specialEventText) const;

    const NPC& npc;
    const Player& player;
    const Lang::SubstitutionsObject substitutions;

private:
    bool GetSpecialEventTextIfNotEmpty(const std::string& specialTextKey, std::string& specialEventText) const;
};

/// How one type of resident picks its line. `eventCategory` begins the keys of its remarks on events; null for none.
struct Speaker {
    int type;
    const char* eventCategory;
    /// Whether such a remark takes precedence over all of `Talk`. The others see to it themselves.
    bool eventsComeFirst;
    std::string (*Talk)(const Conversation& talk);
};

std::span<const Speaker> FirstSettlers();
std::span<const Speaker> LaterSettlers();
std::span<const Speaker> Visitors();

} // namespace sod
