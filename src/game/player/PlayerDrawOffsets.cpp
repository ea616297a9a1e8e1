// The poses a player remembers, and the nudges that line up hair, beards and faces with particular headgear.
#include "content/ids/ArmorSets.h"
#include "game/entities/Player.h"

namespace sod {
namespace {

namespace Face = ArmorIDs::Face;
namespace Head = ArmorIDs::Head;

constexpr Array kShowFullHair{Head::Goggles,
                              Head::Sunglasses,
                              Head::MimeMask,
                              Head::HallowedHeadgear,
                              Head::Tiara,
                              Head::EyePatch,
                              Head::PellamsTiara,
                              Head::NurseHat,
                              Head::SteampunkGoggles,
                              Head::CatMask,
                              Head::CatEars,
                              Head::GiantBow,
                              Head::ReindeerAntlers,
                              Head::SeashellHairpin,
                              Head::HiTekSunglasses,
                              Head::BrevinsValkyrieCirclet,
                              Head::QuenmarsRecoloredGoggles,
                              Head::KembrelsAviators_,
                              Head::Maid,
                              Head::MaidAlt,
                              Head::GolfVisor,
                              Head::StarPrincessCrown,
                              Head::BunnyEars,
                              Head::DevilHorns,
                              Head::StarHairpin,
                              Head::HeartHairpin,
                              Head::SuperHeroMask,
                              Head::PrettyPinkRibbon,
                              Head::OrvellSkullPin,
                              Head::DravinSunHair,
                              Head::DogEars,
                              Head::FoxEars,
                              Head::LizardEars,
                              Head::PandaEars,
                              Head::RoyalTiara,
                              Head::GarlandHat,
                              Head::VulkelfEars,
                              Head::GoblorcEars};

constexpr Array kShowHatHair{Head::EmptyBucket,
                             Head::WizardHat,
                             Head::TopHat,
                             Head::SummerHat,
                             Head::PlumbersHat,
                             Head::ArchaeologistsHat,
                             Head::RedHat,
                             Head::RobotHat,
                             Head::GoldCrown,
                             Head::CobaltHat,
                             Head::ClownHat,
                             Head::SantaHat,
                             Head::PlatinumCrown,
                             Head::RuneHat,
                             Head::SteampunkHat,
                             Head::BeeHat,
                             Head::GreenCap,
                             Head::MushroomCap,
                             Head::TamOShanter,
                             Head::CowboyHat,
                             Head::PirateHat,
                             Head::VikingHelmet,
                             Head::RainHat,
                             Head::UmbrellaHat,
                             Head::BallaHat,
                             Head::GangstaHat,
                             Head::Beanie,
                             Head::WizardsHat,
                             Head::PumpkinMask,
                             Head::LeprechaunHat,
                             Head::ScarecrowHat,
                             Head::WolfMask,
                             Head::MrsClausHat,
                             Head::SnowHat,
                             Head::Fez,
                             Head::PeddlersHat,
                             Head::MagicHat,
                             Head::AnglerHat,
                             Head::TaxCollectorsHat,
                             Head::BuccaneerBandana,
                             Head::WeddingVeil,
                             Head::PartyHat,
                             Head::DabbetHat,
                             Head::UltraBrightHelmet,
                             Head::GolfHat,
                             Head::DemonHorns,
                             Head::Fedora,
                             Head::ChefHat,
                             Head::UndertakerHat,
                             Head::FuneralHat,
                             Head::VictorianGothHat,
                             Head::GraduationCapBlue,
                             Head::GraduationCapMaroon,
                             Head::GraduationCapBlack,
                             Head::ZozarasHat,
                             Head::RoninHat,
                             Head::Eyebrella,
                             Head::VaskelsCap,
                             Head::DizzyHat,
                             Head::CorwellsHood};

/// Face pieces that replace the head and are wider than it.
constexpr Array kSkullFaces{Face::LavaSkull,         Face::MoltenSkullRose,     Face::ObsidianSkull,
                            Face::ObsidianSkullRose, Face::LavaSkullAlt,        Face::MoltenSkullRoseAlt,
                            Face::ObsidianSkullAlt,  Face::ObsidianSkullRoseAlt};

/// The runs of hair styles, first to last, that hang down behind the body.
constexpr std::pair<int, int> kLongHair[] = {{6, 6},     {51, 55},   {64, 73},   {78, 87},   {90, 99},  {101, 103},
                                             {105, 111}, {113, 115}, {133, 134}, {146, 146}, {162, 162}};

/// Hair styles on which a crown sits lower.
constexpr Array kFlatHair{15, 76, 108};

Vector2 HelmetShiftOverSkull(int head) {
    switch (head) {
    case Head::SummerHat:
    case Head::ArchaeologistsHat:
    case Head::RedHat:
    case Head::TamOShanter:
    case Head::CowboyHat:
    case Head::BallaHat:
    case Head::GangstaHat:
    case Head::SailorHat:
    case Head::MagicHat:
    case Head::StarPrincessCrown:
    case Head::UndertakerHat:
    case Head::MushroomHat:
        return {2, 0};
    case Head::GoldCrown:
    case Head::PlatinumCrown:
    case Head::BeeHat:
    case Head::RainHat:
        return {2, -2};
    case Head::SteampunkHat:
    case Head::MushroomCap:
    case Head::PellamsTiara:
    case Head::GiantBow:
    case Head::BrevinsValkyrieCirclet:
    case Head::GolfVisor:
        return {0, -2};
    case Head::EyePatch:
        return {-2, 0};
    case Head::CyborgHelmet:
        return {-4, 0};
    default:
        return {};
    }
}

CompositeArmData ArmPose(const Player& player, bool enabled, CompositeArmStretchAmount stretch, float rotation) {
    return {enabled, stretch, player.gravDir == -1 ? -rotation : rotation};
}

} // namespace

void Player::UpdateAdvancedShadows() {
    availableAdvancedShadowsCount = Min(availableAdvancedShadowsCount + 1, MaxAdvancedShadows);
    _lastAddedAvancedShadow = (_lastAddedAvancedShadow + 1) % MaxAdvancedShadows;
    _advancedShadows[_lastAddedAvancedShadow].CopyPlayer(*this);
}

EntityShadowInfo Player::GetAdvancedShadow(int shadowIndex) const {
    const int index = (_lastAddedAvancedShadow - Min(shadowIndex, availableAdvancedShadowsCount)) % MaxAdvancedShadows;
    return _advancedShadows[index < 0 ? index + MaxAdvancedShadows : index];
}

void Player::SetCompositeArmFront(bool enabled, CompositeArmStretchAmount stretch, float rotation) {
    compositeFrontArm = ArmPose(*this, enabled, stretch, rotation);
}

void Player::SetCompositeArmBack(bool enabled, CompositeArmStretchAmount stretch, float rotation) {
    compositeBackArm = ArmPose(*this, enabled, stretch, rotation);
}

Vector2 Player::GetHairDrawOffset(int hairID, bool hatHair) const {
    constexpr int kTallHair = 163;
    constexpr int kWideHair = 164;
    if (hairID == kTallHair && !hatHair) {
        return Vector2(0, -2) * Directions();
    }
    return hairID == kWideHair ? Vector2(-2, 0) * Directions() : Vector2::Zero;
}

Vector2 Player::GetHelmetDrawOffset() const {
    Vector2 offset;
    switch (head) {
    case Head::StarPrincessCrown:
    case Head::RoyalTiara:
        if (kFlatHair.Contains(hair)) {
            offset = Vector2(0, 4) * Directions();
        }
        break;
    case Head::TimelessTravelerHood:
        offset = Vector2(0, -6) * Directions();
        break;
    case Head::CapricornMask:
        offset = Vector2(-10, 0) * Directions();
        if (direction == -1) {
            offset.X -= 2;
        }
        break;
    case Head::Eyebrella:
        offset = Vector2(0, -4) * Directions();
        break;
    }
    return GetHelmetOffsetAddonFromFaceHead(offset);
}

Vector2 Player::GetHelmetOffsetAddonFromFaceHead(Vector2 headOffset) const {
    return kSkullFaces.Contains(faceHead) ? headOffset + HelmetShiftOverSkull(head) * Directions() : headOffset;
}

Vector2 Player::GetBeardDrawOffsetFromHelmet() const {
    switch (head) {
    case Head::ZezavorEzavoviMask:
    case Head::TwinMask:
    case Head::QueenBeeMask:
    case Head::GolemMask:
        return {2 * direction, 0};
    case Head::FishCostumeMask:
        return {8 * direction, 0};
    default:
        return {};
    }
}

Vector2 Player::GetFaceHeadOffsetFromHelmet() const {
    if (!kSkullFaces.Contains(faceHead)) {
        return {};
    }
    switch (head) {
    case Head::FishBowl:
    case Head::GoldGoldfishBowl:
        return Vector2(0, -2) * Directions();
    case Head::SillySunflowerPetals:
        return Vector2(2, 0) * Directions();
    default:
        return {};
    }
}

Vector2 Player::GetLegsDrawOffset() const {
    return legs == ArmorIDs::Legs::CapricornTail ? Vector2(-6, 0) * Directions() : Vector2::Zero;
}

void Player::GetHairSettings(bool& fullHair, bool& hatHair, bool& hideHair, bool& backHairDraw,
                             bool& drawsBackHairWithoutHeadgear) const {
    fullHair = kShowFullHair.Contains(head);
    hatHair = kShowHatHair.Contains(head);
    hideHair = (face >= 0 && Face::Sets::PreventHairDraw[face]) || (faceHead >= 0 && head != 0);
    backHairDraw = std::ranges::any_of(kLongHair, [this](auto run) { return hair >= run.first && hair <= run.second; });
    drawsBackHairWithoutHeadgear = head == 0 || head == Head::RabbitOrder;
}

} // namespace sod
