// Those who pass through, and those who would rather be petted.
#include "content/ids/NPCID.h"
#include "game/npc/town/chat/Conversation.h"
#include "game/texts/Chatter.h"

namespace sod {
namespace {

std::string TravellingMerchant(const Conversation& talk) {
    constexpr std::pair<int, int> kNeighbours[] = {{NPCID::Guide, 319}, {NPCID::Merchant, 320}, {NPCID::Clothier, 321}};
    for (const auto [neighbour, line] : kNeighbours) {
        if (talk.Mentions(neighbour, 5)) {
            return talk.Line(line);
        }
    }
    return talk.Line(322, 330);
}

template <std::string (*Chat)(const NPC&)>
std::string Noise(const Conversation& talk) {
    return Chat(talk.npc);
}

constexpr Speaker kSpeakers[] = {
    {NPCID::SantaClaus, "Santa", true, [](const Conversation& talk) { return talk.Line(224, 226); }},
    {NPCID::TravellingMerchant, "TravellingMerchant", true, TravellingMerchant},
    {NPCID::SkeletonMerchant, "SkeletonMerchant", true, [](const Conversation& talk) { return talk.Line(356, 363); }},
    {NPCID::TownCat, "Cat", true, Noise<Lang::CatChat>},
    {NPCID::TownDog, "Dog", true, Noise<Lang::DogChat>},
    {NPCID::TownBunny, "Bunny", true, Noise<Lang::BunnyChat>},
    {NPCID::TownSlimeBlue, "Slime", true, Noise<Lang::SlimeChat>},
    {NPCID::TownSlimeGreen, "Slime", true, Noise<Lang::SlimeChat>},
    {NPCID::TownSlimeOld, "Slime", true, Noise<Lang::SlimeChat>},
    {NPCID::TownSlimePurple, "Slime", true, Noise<Lang::SlimeChat>},
    {NPCID::TownSlimeRainbow, "Slime", true, Noise<Lang::SlimeChat>},
    {NPCID::TownSlimeRed, "Slime", true, Noise<Lang::SlimeChat>},
    {NPCID::TownSlimeYellow, "Slime", true, Noise<Lang::SlimeChat>},
    {NPCID::TownSlimeCopper, "Slime", true, Noise<Lang::SlimeChat>},
};

} // namespace

std::span<const Speaker> Visitors() {
    return kSpeakers;
}

} // namespace sod
