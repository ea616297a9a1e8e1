// What a creature is called, here and on other machines.
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "content/localization/NetworkText.h"
#include "game/entities/NPCPool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/town/ResidentNames.h"
#include "game/state/GenRandom.h"

namespace sod {
namespace {

/// The texts of a category are the names that a type can be given. Pets have a category for each breed besides.
struct NamePool {
    int type;
    const char* category;
};

constexpr NamePool kNamePools[] = {
    {NPCID::Merchant, "MerchantNames"},
    {NPCID::Nurse, "NurseNames"},
    {NPCID::ArmsDealer, "ArmsDealerNames"},
    {NPCID::Dryad, "DryadNames"},
    {NPCID::Guide, "GuideNames"},
    {NPCID::Demolitionist, "DemolitionistNames"},
    {NPCID::Clothier, "ClothierNames"},
    {NPCID::GoblinTinkerer, "GoblinTinkererNames"},
    {NPCID::Wizard, "WizardNames"},
    {NPCID::Mechanic, "MechanicNames"},
    {NPCID::Truffle, "TruffleNames"},
    {NPCID::Steampunker, "SteampunkerNames"},
    {NPCID::DyeTrader, "DyeTraderNames"},
    {NPCID::PartyGirl, "PartyGirlNames"},
    {NPCID::Cyborg, "CyborgNames"},
    {NPCID::Painter, "PainterNames"},
    {NPCID::WitchDoctor, "WitchDoctorNames"},
    {NPCID::Pirate, "PirateNames"},
    {NPCID::Stylist, "StylistNames"},
    {NPCID::TravellingMerchant, "TravelingMerchantNames"},
    {NPCID::Angler, "AnglerNames"},
    {NPCID::TaxCollector, "TaxCollectorNames"},
    {NPCID::SkeletonMerchant, "SkeletonMerchantNames"},
    {NPCID::SiegeBartender, "BartenderNames"},
    {NPCID::Golfer, "GolferNames"},
    {NPCID::BestiaryGirl, "BestiaryGirlNames"},
    {NPCID::TownCat, "CatNames_Siamese"},
    {NPCID::TownDog, "DogNames_Labrador"},
    {NPCID::TownBunny, "BunnyNames_White"},
    {NPCID::Princess, "PrincessNames"},
    {NPCID::TownSlimeBlue, "SlimeNames_Blue"},
    {NPCID::TownSlimeGreen, "SlimeNames_Green"},
    {NPCID::TownSlimeOld, "SlimeNames_Old"},
    {NPCID::TownSlimePurple, "SlimeNames_Purple"},
    {NPCID::TownSlimeRainbow, "SlimeNames_Rainbow"},
    {NPCID::TownSlimeRed, "SlimeNames_Red"},
    {NPCID::TownSlimeYellow, "SlimeNames_Yellow"},
    {NPCID::TownSlimeCopper, "SlimeNames_Copper"},
};

} // namespace

bool IsCalled(const NPC& npc, std::string_view name) {
    if (npc.GivenName == name) {
        return true;
    }
    const NamePool* pool = FindRow(kNamePools, npc.type);
    return pool != nullptr && npc.GivenName == Language::GetTextValue(fmt::format("{}.{}", pool->category, name));
}

std::string NPC::TypeName() const {
    return Lang::GetNPCNameValue(netID);
}

std::string NPC::FullName() const {
    return HasGivenName() ? Language::GetTextValue("Game.NPCTitle", GivenName, TypeName()) : TypeName();
}

std::string NPC::GivenOrTypeName() const {
    return HasGivenName() ? GivenName : TypeName();
}

NetworkText NPC::GetTypeNetName() const {
    return Lang::GetNPCName(netID).ToNetworkText();
}

NetworkText NPC::GetGivenNetName() const {
    return NetworkText::FromLiteral(GivenName);
}

NetworkText NPC::GetFullNetName() const {
    return HasGivenName() ? NetworkText::FromKey("Game.NPCTitle", GetGivenNetName(), GetTypeNetName())
                          : GetTypeNetName();
}

NetworkText NPC::GetGivenOrTypeNetName() const {
    return HasGivenName() ? GetGivenNetName() : GetTypeNetName();
}

std::optional<std::string> NPC::GetFirstNPCNameOrNull(int npcType) {
    const int slot = FindFirstNPC(npcType);
    return slot >= 0 ? std::optional(Main::npc[slot].GivenOrTypeName()) : std::nullopt;
}

std::string NPC::GetFullnameByID(int npcID) {
    const int slot = FindFirstNPC(npcID);
    return slot >= 0 ? Main::npc[slot].FullName() : Lang::GetNPCNameValue(npcID);
}

std::string NPC::getNewNPCName(int npcType) {
    const NamePool* pool = FindRow(kNamePools, npcType);
    return pool != nullptr ? Language::RandomFromCategory(pool->category, &WorldGen::genRand()).Value() : std::string();
}

void NPC::setNPCName(const std::string& newName, int npcType, bool resetExtras) {
    bool named = false;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (!npc.active || npc.type != npcType) {
            continue;
        }
        if (!named) {
            npc.GivenName = newName;
            named = true;
        } else if (resetExtras) {
            npc.GivenName = getNewNPCName(npcType);
            npc.needsUniqueInfoUpdate = true;
        }
    }
}

} // namespace sod
