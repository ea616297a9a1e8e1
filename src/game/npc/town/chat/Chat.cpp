#include "game/items/recipes/Recipe.h"
#include "game/npc/town/chat/Conversation.h"

namespace sod {

std::string NPC::GetChat() {
    PreventBriskoColaDialog = false;
    RerollDryadText = 0;
    Recipe::FindRecipes();

    const Conversation talk(*this);
    for (const std::span<const Speaker> speakers : {FirstSettlers(), LaterSettlers(), Visitors()}) {
        const auto speaker = std::ranges::find(speakers, type, &Speaker::type);
        if (speaker == speakers.end()) {
            continue;
        }
        std::string text;
        return speaker->eventsComeFirst && talk.HasSpecialEventText(speaker->eventCategory, text) ? text
                                                                                                  : speaker->Talk(talk);
    }
    return {};
}

} // namespace sod
