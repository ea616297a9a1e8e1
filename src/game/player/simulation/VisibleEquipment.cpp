/*
 * Works out which art each layer of a player is drawn with, from the armor, vanity and accessory
 * slots and the player's state. ChooseVisibleEquipment runs the whole pass: armor, accessories,
 * the corrections that depend on both, then the werewolf and merfolk looks, and last the fit
 * between face and helmet. The steps communicate through the layer fields of the Player, so each
 * one sees what the earlier ones left, and their order decides which piece wins. The cape steps
 * take -1 to mean that a layer is still free.
 */
#include "content/ids/ArmorSets.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/player/movement/Body.h"
#include "game/player/simulation/Appearance.h"
#include "game/state/FrameState.h"

namespace sod {
namespace {

namespace Back = ArmorIDs::Back;
namespace Body = ArmorIDs::Body;
namespace Face = ArmorIDs::Face;
namespace Head = ArmorIDs::Head;
namespace Legs = ArmorIDs::Legs;

constexpr int kWerewolfLegs = 20;
constexpr int kMerfolkLegs = 21;

/// The legs that go with a piece, by gender; -1 leaves them as they are.
struct Match {
    // A single number serves both genders, because female defaults to male: Robe gives 88 to
    // either, while Kimono gives 119 to a male and 100 to a female.
    int piece;
    int male;
    int female = male;
};

// The skirts that are plain numbers exist only as the lower half of their robe.
constexpr Match kSkirts[] = {
    {Body::Robe, 88},
    {Body::RuneRobe, 89},
    {Body::PrincessCostume, 97},
    {Body::PharaohsRobe, 90},
    {Body::AmethystRobe, 91},
    {Body::TopazRobe, 92},
    {Body::SapphireRobe, 93},
    {Body::EmeraldRobe, 94},
    {Body::RubyRobe, 95},
    {Body::DiamondRobe, 96},
    {Body::DyeTraderRobe, 121},
    {Body::GhostShirt, Legs::GhostShirt},
    {Body::PrincessDress, Legs::PrincessDress},
    {Body::BrideofFrankensteinDress, Legs::BrideOfFrankensteinDress},
    {Body::ReaperRobe, Legs::ReaperRobe},
    {Body::Gi, Legs::GiMaleExtension, Legs::GiFemaleExtension},
    {Body::Kimono, 119, 100},
    {Body::GypsyRobe, Legs::GypsyRobeMaleExtension, Legs::GypsyRobeFemaleExtension},
    {Body::SolarCultistRobe, 115},
    {Body::LunarCultistRobe, 116},
    {Body::BrevinsValkyrieCloak, 136, 123},
    {Body::WeddingDress, 131},
    {Body::AmberRobe, Legs::AmberRobe},
    {Body::StarPrincessDress, Legs::StarPrincessDress},
    {Body::UndertakerCoat, Legs::UndertakerCoat},
    {Body::VictorianGothDress, Legs::VictorianGothDressExtension},
    {Body::VaDuzAziLabCoat, Legs::VaDuzAziLabCoatLegs},
    {Body::GraduationGownBlue, Legs::GraduationGownBlueExtension},
    {Body::GraduationGownMaroon, Legs::GraduationGownMaroonExtension},
    {Body::GraduationGownBlack, Legs::GraduationGownBlackExtension},
    {Body::FlinxFurCoat, Legs::FlinxFurCoatExtension},
};

// Here -1 means that the piece already suits that gender: a male in RoninPantsMale keeps them,
// while a female gets RoninPantsFemale.
constexpr Match kGenderedLegs[] = {
    {Legs::RoninPantsMale, -1, Legs::RoninPantsFemale},
    {Legs::PrettyPinkDressPantsMale, -1, Legs::PrettyPinkDressPantsFemale},
    {Legs::MaidAltMale, -1, Legs::MaidAltFemale},
    {Legs::OrvellLegsMale, -1, Legs::OrvellLegsFemale},
    {Legs::WillowSkirtMale, -1, Legs::WillowSkirtFemale},
    {Legs::MaidMale, -1, Legs::MaidFemale},
    {Legs::FuneralPantsMale, -1, Legs::FuneralPantsFemale},
    {Legs::DravinDressLeggingsMale, -1, Legs::DravinDressLeggingsFemale},
    {Legs::SuperHeroTightsMale, -1, Legs::SuperHeroTightsFemale},
    {Legs::QuenmarsSkirt, 135, -1},
    {Legs::DryadLoincloth, 117, -1},
    {Legs::PellamsLeggings, 137, -1},
    {Legs::MrsClausHeels, 120, -1},
    {Legs::OstrelPants_Female, Legs::OstrelPants_Male, -1},
    {Legs::HuntressPantsMale, Legs::HuntressPantsMale, Legs::HuntressPantsFemale},
    {Legs::RedRidingHuntress, Legs::RedRidingHuntress_Male, Legs::RedRidingHuntress},
};

constexpr Match kGenderedHeads[] = {{Head::LamiaMale, Head::LamiaMale, Head::LamiaFemale}};

// The first entry for the piece decides. A result of -1 means either that there is no entry or
// that the entry changes nothing for this gender; MatchPieces treats both alike and keeps the
// piece.
int FindMatch(std::span<const Match> matches, int piece, bool male) {
    const auto found = std::ranges::find(matches, piece, &Match::piece);
    if (found == matches.end()) {
        return -1;
    }
    return male ? found->male : found->female;
}

// Vanity art wins whenever it is not negative, so art 0 in the vanity row also replaces the armor.
// Only a negative value falls back to the matching armor slot, SupportedSlotSets places earlier.
void ChooseArmor(Player& player) {
    const auto shown = [&player](int slot, auto Item::* art) {
        const int vanity = player.armor[slot + Player::SupportedSlotSets].*art;
        return vanity >= 0 ? vanity : player.armor[slot].*art;
    };
    player.head = shown(0, &Item::headSlot);
    player.body = shown(1, &Item::bodySlot);
    player.legs = shown(2, &Item::legSlot);
}

void MatchPieces(Player& player) {
    // The request is built anew on each call, so the legs lookup below sees a skirt that the body
    // lookup has just put on.
    const auto match = [&player](int slot, int& piece) {
        const int art = SetMatch({player.head, player.body, player.legs, slot, player.Male()}, player.wearsRobe);
        if (art != -1) {
            piece = art;
        }
    };
    // SetMatch writes this flag only when it finds a skirt. Without the reset, the flag would stay
    // set after the robe comes off.
    player.wearsRobe = false;
    match(SetMatchRequest::BodySlot, player.legs);
    match(SetMatchRequest::LegsSlot, player.legs);
    match(SetMatchRequest::HeadSlot, player.head);
}

void CoverAccessories(Player& player) {
    if (player.body == Body::ReaperRobe) {
        player.shield = 0;
        player.handoff = 0;
    }
    // The body > 0 test must come before the table lookup, since a player without body art has -1
    // here, which is no valid index.
    if (player.body > 0 && Body::Sets::DisableHandOnAndOffAccDraw[player.body]) {
        player.handon = 0;
        player.handoff = 0;
    }
    if (player.body > 0 && Body::Sets::DisableBeltAccDraw[player.body] && player.waist > 0 &&
        ArmorIDs::Waist::Sets::IsABelt[player.waist]) {
        player.waist = 0;
    }
    // This compares the legs after MatchPieces, so legs that came from a robe or a gender swap
    // count as well.
    if (player.legs == Legs::DjinnsCurse || player.legs == Legs::CreeperPants) {
        player.shoe = 0;
    }
}

/// The layer in which a piece worn on the back is drawn, and that layer's dye.
std::pair<int8_t&, int&> BackLayer(Player& player, int art) {
    // The references lead into the player itself, so writing through them changes the layer, and
    // callers can compare addresses to learn which layer was picked. The backpack wins over the
    // tail if a piece is in both sets. The art is used as an index, so callers rule out negative
    // values first.
    if (Back::Sets::DrawInBackpackLayer[art]) {
        return {player.backpack, player.cBackpack};
    }
    if (Back::Sets::DrawInTailLayer[art]) {
        return {player.tail, player.cTail};
    }
    return {player.back, player.cBack};
}

void HangBackCape(Player& player, int cape, bool backIsFree) {
    if (cape == -1) {
        return;
    }
    const auto [layer, dye] = BackLayer(player, cape);
    // Only the plain back layer is contested. A cape that belongs in the backpack or tail layer
    // overwrites whatever is there, and in each case the layer takes the body's dye.
    if (&layer != &player.back || backIsFree) {
        layer = ToSByte(cape);
        dye = player.cBody;
    }
}

void HangFrontCape(Player& player, int cape) {
    if (cape != -1 && player.front == -1) {
        player.front = ToSByte(cape);
        player.cFront = player.cBody;
    }
}

void HangCapes(Player& player) {
    // The body is an index into all the cape tables here, which is why ChooseVisibleEquipment
    // calls this only for a body of 0 or more.
    const int cape = (player.Male() ? Body::Sets::IncludedCapeBack : Body::Sets::IncludedCapeBackFemale)[player.body];
    // A paused game does not clear the layers, but the dye can still be changed.
    HangBackCape(player, cape, player.back == -1 || (Main::gamePaused && player.back == cape));
    HangFrontCape(player, Body::Sets::IncludedCapeFront[player.body]);

    const auto& pair = Body::Sets::IncludeCapeFrontAndBack[player.body];
    // The pair is hung only if both layers are still free, after the accessories and the single
    // capes above. A seated player keeps the front half but gets nothing on the plain back layer.
    if (!pair.Invalid() && player.back == -1 && player.front == -1) {
        HangFrontCape(player, pair.frontCape);
        HangBackCape(player, pair.backCape, !player.sitting.isSitting);
    }
}

void ApplyBodyForms(Player& player) {
    // The face layers are cleared along with the armor, so that no mask or flower is drawn over
    // the new head.
    const auto become = [&player](int head, int body, int legs) {
        player.head = head;
        player.body = body;
        player.legs = legs;
        player.face = player.faceHead = player.faceFlower = -1;
    };
    // The merfolk look is applied after this one, so it wins when both forms are active and
    // neither is hidden.
    if ((player.wereWolf || player.forceWerewolf) && !player.hideWolf) {
        become(Head::Werewolf, Body::Werewolf, kWerewolfLegs);
    }
    if (!player.merman && !player.forceMerman) {
        return;
    }
    if (!player.hideMerman) {
        become(Head::Merman, Body::Merfolk, kMerfolkLegs);
    }
    // This stands outside the hideMerman test: a swimming merfolk loses the wings even when the
    // look itself is hidden.
    if (Motion::SwimsAsMerfolk(player)) {
        player.wings = 0;
    }
}

void FitFaceUnderHelmet(Player& player) {
    // Such a face piece takes the place of the helmet. The early return keeps the next check from
    // clearing the very piece that has just won.
    if (player.face > 0 && Face::Sets::OverrideHelmet[player.face]) {
        player.head = -1;
        player.faceHead = -1;
        return;
    }
    // Under a helmet, only face pieces drawn beneath the hair can stay.
    if (player.face > 0 && !Face::Sets::DrawInFaceUnderHairLayer[player.face]) {
        player.face = -1;
    }
    // The head is an index here, so the caller lets in only a head above 0. A face piece without
    // alternative art keeps its normal one.
    if (player.faceHead > 0 && Head::Sets::UseAltFaceHeadDraw[player.head] &&
        Face::Sets::AltFaceHead[player.faceHead] > 0) {
        player.faceHead = ToSByte(Face::Sets::AltFaceHead[player.faceHead]);
    }
}

void ShowWornAccessory(Player& player, int slot) {
    const Item& item = player.armor[slot];
    // A shield in use shows even when it is hidden.
    if ((player.eocDash > 0 || player.shieldRaised) && player.shield == -1 && item.shieldSlot != -1) {
        // This comes before the compatibility check, so a shield in use appears even where that
        // check would reject it. A shield that is already shown is not replaced.
        player.shield = item.shieldSlot;
        if (player.cShieldFallback != -1) {
            player.cShield = player.cShieldFallback;
        }
    }
    if (ItemIsVisuallyIncompatible(player, item)) {
        return;
    }
    if (!player.hideVisibleAccessory[slot]) {
        player.UpdateVisibleAccessory(slot, item);
    } else if (item.wingSlot > 0 && Motion::IsAirborne(player) && !player.mount.Active()) {
        // Hidden wings still appear while the player is in the air, except on a mount.
        player.wings = item.wingSlot;
    }
}

int8_t& FaceLayer(Player& player, int art) {
    if (Face::Sets::DrawInFaceHeadLayer[art]) {
        return player.faceHead;
    }
    return Face::Sets::DrawInFaceFlowerLayer[art] ? player.faceFlower : player.face;
}

void ShowVanityEffects(Player& player, int slot, int itemType) {
    if (itemType == ItemID::QuenmarWings) {
        // The value depends on where the wings are worn: slot 5 gives 3, and slot 13 gives 11.
        player.quenmarEye = slot - 2;
    }
    // These flags are combined with |= because the method runs once per slot; a plain assignment
    // would let a later slot erase what an earlier one found.
    player.quenmarDarkness |= itemType == ItemID::QuenmarDarkness;
    player.dabbetHair |= itemType == ItemID::DabbetAccessory;
    player.hasFloatingTube |= itemType == ItemID::FloatingTube;
    player.hasUnicornHorn |= itemType == ItemID::UnicornHornHat;
    player.hasAngelHalo |= itemType == ItemID::AngelHalo;
    player.hasRainbowCursor |= itemType == ItemID::RainbowCursor;
}

} // namespace

// Looks up one slot per call and returns -1 when the worn piece should stay. wearsRobe is touched
// only for a body request that yields a skirt, so the caller must clear it beforehand.
int SetMatch(const SetMatchRequest& request, bool& wearsRobe) {
    if (request.ArmorSlotRequested == SetMatchRequest::HeadSlot) {
        return FindMatch(kGenderedHeads, request.Head, request.Male);
    }
    if (request.ArmorSlotRequested == SetMatchRequest::LegsSlot) {
        return FindMatch(kGenderedLegs, request.Legs, request.Male);
    }
    // The ghost's sheet covers only familiar pants.
    const int skirt = request.Body == Body::GhostShirt && request.Legs != Legs::FamiliarPants
                          ? -1
                          : FindMatch(kSkirts, request.Body, request.Male);
    if (skirt != -1) {
        // The kimono swaps the legs like the robes do, but does not count as one.
        wearsRobe = request.Body != Body::Kimono;
    }
    return skirt;
}

// Armor comes first because the accessory checks read body and legs. Capes follow the accessories,
// so that a worn cloak keeps its layer. The forms come near the end to override the armor, and the
// face is fitted last, against the final head. A dead player gets neither accessories nor capes.
void ChooseVisibleEquipment(Player& player) {
    ChooseArmor(player);
    if (!player.dead) {
        UpdateVisibleAccessories(player);
    }
    MatchPieces(player);
    CoverAccessories(player);
    if (!player.dead && player.body >= 0) {
        HangCapes(player);
    }
    ApplyBodyForms(player);
    if (player.head > 0) {
        FitFaceUnderHelmet(player);
    }
}

void UpdateVisibleAccessories(Player& player) {
    for (int slot = Player::SupportedSlotsArmor; slot < Player::SupportedSlotSets; slot++) {
        if (player.IsItemSlotUnlockedAndUsable(slot)) {
            ShowWornAccessory(player, slot);
        }
    }
    // The vanity accessories run second, so their art replaces that of the functional ones. The
    // hide flags are not consulted for them.
    for (int slot = Player::SupportedSlotSets + Player::SupportedSlotsArmor; slot < player.armor.Length(); slot++) {
        if (player.IsItemSlotUnlockedAndUsable(slot) && !ItemIsVisuallyIncompatible(player, player.armor[slot])) {
            player.UpdateVisibleAccessory(slot, player.armor[slot]);
        }
    }
    // The shield is on the arm only while none of its projectiles is in flight, and it then
    // overrides any other shield.
    if (player.HeldItem().type == ItemID::BouncingShield &&
        player.ownedProjectileCounts[ProjectileID::BouncingShield] == 0) {
        player.shield = ArmorIDs::Shield::BouncingShield;
        player.cShield = 0;
    }
}

void Player::UpdateVisibleAccessory(int itemSlot, const Item& item) {
    // Art of 0 or less leaves the layer alone, so an item changes only the layers it has art for
    // and earlier accessories remain visible elsewhere.
    const auto show = [](auto& layer, auto art) {
        if (art > 0) {
            layer = art;
        }
    };
    show(stringColor, item.stringColor);
    show(handon, item.handOnSlot);
    show(handoff, item.handOffSlot);
    if (item.backSlot > 0) {
        int8_t& layer = BackLayer(*this, item.backSlot).first;
        layer = item.backSlot;
        // A new cloak also drops the front of the previous one. The item's own front art is
        // applied afterwards, so it survives.
        if (&layer == &back) {
            front = -1;
        }
    }
    show(front, item.frontSlot);
    // Sitting empties only the plain back layer; the backpack and tail layers stay.
    if (sitting.isSitting) {
        back = -1;
    }

    show(shoe, item.shoeSlot);
    if (item.shoeSlot > 0 && !Male()) {
        // When the table has no female version above 0, the art set just before remains.
        show(shoe, ToSByte(ArmorIDs::Shoe::Sets::MaleToFemaleID[item.shoeSlot]));
    }
    show(waist, item.waistSlot);
    show(shield, item.shieldSlot);
    show(neck, item.neckSlot);
    if (item.faceSlot > 0) {
        FaceLayer(*this, item.faceSlot) = item.faceSlot;
    }
    if (item.balloonSlot > 0) {
        (ArmorIDs::Balloon::Sets::DrawInFrontOfBackArmLayer[item.balloonSlot] ? balloonFront : balloon) =
            item.balloonSlot;
    }
    show(beard, item.beardSlot);
    show(wings, item.wingSlot);
    ShowVanityEffects(*this, itemSlot, item.type);
}

// Judges an item against the body and legs chosen so far. It runs before MatchPieces, so the legs
// are those actually worn, not a robe's skirt.
bool ItemIsVisuallyIncompatible(const Player& player, const Item& item) {
    if (item.shieldSlot > 0 && (player.compositeBackArm.enabled || ItemID::Sets::IsFood[player.HeldItem().type])) {
        return true;
    }
    // The upper bound keeps the back slot within the table.
    if (player.body == Body::SpaceCreatureShirt && item.backSlot > 0 && item.backSlot < Back::Count &&
        Back::Sets::DrawInTailLayer[item.backSlot]) {
        return true;
    }
    if (item.shoeSlot == ArmorIDs::Shoe::FrogLeg && player.legs > 0 &&
        Legs::Sets::IncompatibleWithFrogLeg[player.legs]) {
        return true;
    }
    return item.balloonSlot == ArmorIDs::Balloon::RoyalScepter &&
           (player.body == Body::RobotShirt || player.body == Body::ReaperRobe);
}

} // namespace sod
