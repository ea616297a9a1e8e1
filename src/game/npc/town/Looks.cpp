// The pictures, heads and names of town residents, by type and look.
#include "content/assets/AssetRepository.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "framework/graphics/Texture2D.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"

namespace sod {
namespace {

using Profile = std::unique_ptr<const ITownNPCProfile>;

// The values of a resident's `altTexture`.
constexpr int kPartyLook = 1;
// A profile that does not know a value falls back on its everyday picture, so this one and the
// next have no effect on residents who cannot change shape.
constexpr int kWildLook = 2;
constexpr int kCreditsLook = 3;

constexpr std::string_view kFolder = "Images/TownNPCs/";
constexpr std::string_view kShimmeredFolder = "Images/TownNPCs/Shimmered/";

/// Whoever draws the picture loads it.
Asset<Texture2D> Picture(const std::string& path) {
    return Main::Assets->Request<Texture2D>(path, AssetRequestMode::DoNotLoad);
}

/// One everyday look, and perhaps one for parties.
class LegacyNPCProfile : public ITownNPCProfile {
public:
    // For the Nurse the paths become Images/TownNPCs/Nurse_Default and
    // Images/TownNPCs/Nurse_Default_Party. Without a party picture both are the same, so drawing
    // needs no further test.
    LegacyNPCProfile(const std::string& path, int headIndex, bool uniquePartyTexture)
        : _head(headIndex), _default(path + "_Default"), _party(_default + (uniquePartyTexture ? "_Party" : "")) {}

    // The name depends on the type alone, so the usual and the shimmered look share one pool.
    std::string GetNameForVariant(const NPC& npc) const override { return NPC::getNewNPCName(npc.type); }
    Asset<Texture2D> GetTextureNPCShouldUse(const NPC& npc) const override {
        // An icon in the bestiary stays in everyday clothes unless the party hat is forced on it.
        const bool dressesUp = !npc.IsABestiaryIconDummy || npc.ForcePartyHatOn;
        return Picture(npc.altTexture == kPartyLook && dressesUp ? _party : _default);
    }
    int GetHeadTextureIndex(const NPC&) const override { return _head; }

private:
    int _head;
    // Must stay declared before the party path, which is built from it: members are initialised in
    // the order of declaration.
    std::string _default;
    std::string _party;
};

/// One who changes shape under a full moon.
class TransformableNPCProfile : public ITownNPCProfile {
public:
    // Without a credits picture that path is the everyday one, so asking for the credits look is
    // still valid.
    TransformableNPCProfile(const std::string& path, int headIndex, bool includeCredits)
        : _head(headIndex), _default(path + "_Default"), _transformed(_default + "_Transformed"),
          _credits(includeCredits ? _default + "_Credits" : _default) {}

    std::string GetNameForVariant(const NPC& npc) const override { return NPC::getNewNPCName(npc.type); }
    Asset<Texture2D> GetTextureNPCShouldUse(const NPC& npc) const override {
        // Tested first and without regard to the bestiary, whose icons are kept from the
        // transformed shape but not from this one.
        if (npc.altTexture == kCreditsLook) {
            return Picture(_credits);
        }
        return Picture(npc.altTexture == kWildLook && !npc.IsABestiaryIconDummy ? _transformed : _default);
    }
    int GetHeadTextureIndex(const NPC&) const override { return _head; }

private:
    int _head;
    // The transformed and the credits path are both built from this one, so it has to be declared
    // ahead of them.
    std::string _default;
    std::string _transformed;
    std::string _credits;
};

/// A profile for each look: the usual one, then the shimmered one.
class StackedNPCProfile : public ITownNPCProfile {
public:
    // Takes over both profiles. Neither may be null, since every question is passed straight on to
    // one of them.
    StackedNPCProfile(Profile usual, Profile shimmered) : _profiles{std::move(usual), std::move(shimmered)} {}

    std::string GetNameForVariant(const NPC& npc) const override { return Look(npc).GetNameForVariant(npc); }
    Asset<Texture2D> GetTextureNPCShouldUse(const NPC& npc) const override {
        return Look(npc).GetTextureNPCShouldUse(npc);
    }
    int GetHeadTextureIndex(const NPC& npc) const override { return Look(npc).GetHeadTextureIndex(npc); }

private:
    // Anything other than 1 means the usual look, so no index can reach outside the pair.
    const ITownNPCProfile& Look(const NPC& npc) const { return *_profiles[npc.townNpcVariationIndex == 1 ? 1 : 0]; }

    Array<Profile, 2> _profiles;
};

/// A pet, with a look and a pool of names for each breed.
class VariantNPCProfile : public ITownNPCProfile {
public:
    // The place of a breed in the list is its look index, which also picks its names, its picture
    // and its head. Reordering the list changes the look of pets that already have an index.
    VariantNPCProfile(std::string baseName, int firstHead, const Array<const char*, 6>& breeds)
        : _baseName(std::move(baseName)), _firstHead(firstHead), _breeds(breeds) {}

    // Gives 0 to 5 for the six breeds, the only values with which the functions below may be
    // called.
    int RollVariation() const override { return Main::rand().Next(_breeds.Length()); }
    std::string GetNameForVariant(const NPC& npc) const override {
        // Look 2 of the cat reads from CatNames_OrangeTabby.
        const std::string category = _baseName + "Names_" + _breeds[npc.townNpcVariationIndex];
        return Language::RandomFromCategory(category, &WorldGen::genRand()).Value();
    }
    Asset<Texture2D> GetTextureNPCShouldUse(const NPC& npc) const override {
        return Picture(std::string(kFolder) + _baseName + "_" + _breeds[npc.townNpcVariationIndex]);
    }
    // Counts on the heads of a kind having consecutive numbers in the order of the breeds: the
    // orange tabby is CatSiamese plus 2.
    int GetHeadTextureIndex(const NPC& npc) const override { return _firstHead + npc.townNpcVariationIndex; }

private:
    std::string _baseName;
    int _firstHead;
    // Holds pointers and no copies of the text, which works because the names are string literals
    // that last as long as the program.
    Array<const char*, 6> _breeds;
};

// One row for each resident with a usual and a shimmered look. The picture is part of a file name
// and need not match the type's name, as with the Tavernkeep. A head of -1 means that there is
// none.
struct Resident {
    int type;
    const char* picture;
    int head;
    int shimmeredHead;
    // Off unless a row says otherwise, and set separately for the two looks: the Angler has a
    // party picture only in the usual one.
    bool partyTexture = false;
    bool shimmeredPartyTexture = false;
};

constexpr Resident kResidents[] = {
    {NPCID::Guide, "Guide", NPCHeadID::Guide, NPCHeadID::GuideShimmered},
    {NPCID::Dryad, "Dryad", NPCHeadID::Dryad, NPCHeadID::DryadShimmered},
    {NPCID::ArmsDealer, "ArmsDealer", NPCHeadID::ArmsDealer, NPCHeadID::ArmsDealerShimmered},
    {NPCID::GoblinTinkerer, "GoblinTinkerer", NPCHeadID::GoblinTinkerer, NPCHeadID::GoblinTinkererShimmered},
    {NPCID::Truffle, "Truffle", NPCHeadID::Truffle, NPCHeadID::TruffleShimmered},
    {NPCID::PartyGirl, "PartyGirl", NPCHeadID::PartyGirl, NPCHeadID::PartyGirlShimmered},
    {NPCID::WitchDoctor, "WitchDoctor", NPCHeadID::WitchDoctor, NPCHeadID::WitchDoctorShimmered},
    {NPCID::SiegeBartender, "Tavernkeep", NPCHeadID::SiegeBartender, NPCHeadID::TavernkeepShimmered},
    {NPCID::Angler, "Angler", NPCHeadID::Angler, NPCHeadID::AnglerShimmered, true},
    {NPCID::Clothier, "Clothier", NPCHeadID::Clothier, NPCHeadID::ClothierShimmered, true},
    {NPCID::Cyborg, "Cyborg", NPCHeadID::Cyborg, NPCHeadID::CyborgShimmered, true, true},
    {NPCID::Demolitionist, "Demolitionist", NPCHeadID::Demolitionist, NPCHeadID::DemolitionistShimmered, true, true},
    {NPCID::DyeTrader, "DyeTrader", NPCHeadID::DyeTrader, NPCHeadID::DyeTraderShimmered, true, true},
    {NPCID::Golfer, "Golfer", NPCHeadID::Golfer, NPCHeadID::GolferShimmered, true},
    {NPCID::Mechanic, "Mechanic", NPCHeadID::Mechanic, NPCHeadID::MechanicShimmered, true, true},
    {NPCID::Merchant, "Merchant", NPCHeadID::Merchant, NPCHeadID::MerchantShimmered, true, true},
    {NPCID::Nurse, "Nurse", NPCHeadID::Nurse, NPCHeadID::NurseShimmered, true, true},
    {NPCID::Painter, "Painter", NPCHeadID::Painter, NPCHeadID::PainterShimmered, true},
    {NPCID::Pirate, "Pirate", NPCHeadID::Pirate, NPCHeadID::PirateShimmered, true, true},
    {NPCID::SantaClaus, "Santa", NPCHeadID::SantaClaus, NPCHeadID::SantaClausShimmered, true, true},
    {NPCID::Steampunker, "Steampunker", NPCHeadID::Steampunker, NPCHeadID::SteampunkerShimmered, true},
    {NPCID::Stylist, "Stylist", NPCHeadID::Stylist, NPCHeadID::StylistShimmered, true, true},
    {NPCID::TaxCollector, "TaxCollector", NPCHeadID::TaxCollector, NPCHeadID::TaxCollectorShimmered, true, true},
    {NPCID::Wizard, "Wizard", NPCHeadID::Wizard, NPCHeadID::WizardShimmered, true, true},
    {NPCID::Princess, "Princess", NPCHeadID::Princess, NPCHeadID::PrincessShimmered, true, true},
    {NPCID::OldMan, "OldMan", -1, -1},
    {NPCID::SkeletonMerchant, "SkeletonMerchant", -1, -1, true, true},
    {NPCID::TravellingMerchant, "TravelingMerchant", NPCHeadID::TravellingMerchant,
     NPCHeadID::TravelingMerchantShimmered, true, true},
};

// Slimes have no shimmered look and so need just one head. Here a party picture is the rule, and
// the blue one is the exception.
struct TownSlime {
    int type;
    const char* picture;
    int head;
    bool partyTexture = true;
};

constexpr TownSlime kTownSlimes[] = {
    {NPCID::TownSlimeBlue, "SlimeBlue", NPCHeadID::SlimeBlue, false},
    {NPCID::TownSlimeGreen, "SlimeGreen", NPCHeadID::SlimeGreen},
    {NPCID::TownSlimeOld, "SlimeOld", NPCHeadID::SlimeOld},
    {NPCID::TownSlimePurple, "SlimePurple", NPCHeadID::SlimePurple},
    {NPCID::TownSlimeRainbow, "SlimeRainbow", NPCHeadID::SlimeRainbow},
    {NPCID::TownSlimeRed, "SlimeRed", NPCHeadID::SlimeRed},
    {NPCID::TownSlimeYellow, "SlimeYellow", NPCHeadID::SlimeYellow},
    {NPCID::TownSlimeCopper, "SlimeCopper", NPCHeadID::SlimeCopper},
};

// Builds the profile of every known type. The map owns them, and a type entered twice would keep
// the later one.
std::map<int, Profile> MakeProfiles() {
    const auto usual = [](const char* picture) { return std::string(kFolder) + picture; };
    const auto shimmered = [](const char* picture) { return std::string(kShimmeredFolder) + picture; };
    std::map<int, Profile> profiles;
    for (const Resident& resident : kResidents) {
        // For the Guide this pairs Images/TownNPCs/Guide_Default with
        // Images/TownNPCs/Shimmered/Guide_Default. The usual one goes first, as the stack picks by
        // position.
        profiles[resident.type] = std::make_unique<StackedNPCProfile>(
            std::make_unique<LegacyNPCProfile>(usual(resident.picture), resident.head, resident.partyTexture),
            std::make_unique<LegacyNPCProfile>(shimmered(resident.picture), resident.shimmeredHead,
                                               resident.shimmeredPartyTexture));
    }
    constexpr const char* kZoologist = "BestiaryGirl";
    // Only the usual look has a picture for the credits; the shimmered one shows its everyday
    // picture there.
    profiles[NPCID::BestiaryGirl] = std::make_unique<StackedNPCProfile>(
        std::make_unique<TransformableNPCProfile>(usual(kZoologist), NPCHeadID::BestiaryGirl, true),
        std::make_unique<TransformableNPCProfile>(shimmered(kZoologist), NPCHeadID::BestiaryGirlShimmered, false));

    // The head given must be that of the first breed in the list, since the others are counted
    // from it. The dog and the bunny follow the same rule.
    profiles[NPCID::TownCat] = std::make_unique<VariantNPCProfile>(
        "Cat", NPCHeadID::CatSiamese, Array{"Siamese", "Black", "OrangeTabby", "RussianBlue", "Silver", "White"});
    profiles[NPCID::TownDog] = std::make_unique<VariantNPCProfile>(
        "Dog", NPCHeadID::DogLabrador, Array{"Labrador", "PitBull", "Beagle", "Corgi", "Dalmation", "Husky"});
    profiles[NPCID::TownBunny] = std::make_unique<VariantNPCProfile>(
        "Bunny", NPCHeadID::BunnyWhite, Array{"White", "Angora", "Dutch", "Flemish", "Lop", "Silver"});
    for (const TownSlime& slime : kTownSlimes) {
        // Not stacked, so a slime's look index changes neither its picture nor its head.
        profiles[slime.type] = std::make_unique<LegacyNPCProfile>(usual(slime.picture), slime.head, slime.partyTexture);
    }
    return profiles;
}

} // namespace

const ITownNPCProfile* TownNPCProfiles::GetProfile(int npcId) {
    // Built on the first call and never changed afterwards, so the pointers handed out stay good
    // and callers must not delete them.
    static const std::map<int, Profile> profiles = MakeProfiles();
    const auto found = profiles.find(npcId);
    return found != profiles.end() ? found->second.get() : nullptr;
}

int TownNPCProfiles::GetHeadIndexSafe(const NPC& npc) {
    const ITownNPCProfile* profile = GetProfile(npc.type);
    // The profile knows the look and can give a shimmered head or that of a breed; the fallback
    // goes by type alone.
    return profile != nullptr ? profile->GetHeadTextureIndex(npc) : NPC::TypeToDefaultHeadIndex(npc.type);
}

int NPC::TypeToDefaultHeadIndex(int npcType) {
    // Works for both tables, as their rows have a head in common. -1 says that the type is not in
    // the table.
    const auto head = [npcType](const auto& rows) {
        const auto* row = FindRow(rows, npcType);
        return row != nullptr ? row->head : -1;
    };
    // The types that MakeProfiles sets up by hand stand in neither table and need a case of their
    // own. Pets get the head of their first breed.
    switch (npcType) {
    case NPCID::None:
        return NPCHeadID::HousingQuery;
    case NPCID::BestiaryGirl:
        return NPCHeadID::BestiaryGirl;
    case NPCID::TownCat:
        return NPCHeadID::CatSiamese;
    case NPCID::TownDog:
        return NPCHeadID::DogLabrador;
    case NPCID::TownBunny:
        return NPCHeadID::BunnyWhite;
    default:
        // No type is in both tables, so at least one side is -1 and the larger is the head that
        // was found. With neither, the result is -1.
        return Max(head(kResidents), head(kTownSlimes));
    }
}

} // namespace sod
