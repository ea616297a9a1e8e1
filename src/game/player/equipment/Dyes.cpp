// Which dye shades each part of a player's look.

#include "content/ids/ArmorSets.h"
#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

bool IsLook(int slot, int count) {
    return slot > 0 && slot < count;
}

/// These are drawn when in use even if their slot is hidden.
bool ShowsWhenHidden(const Item& item) {
    return item.wingSlot > 0 || item.type == ItemID::FlyingCarpet || item.type == ItemID::AngelHalo ||
           item.type == ItemID::PortableStool || item.type == ItemID::UnicornHornHat ||
           item.type == ItemID::HandOfCreation;
}

void DyeLooks(Player& player, const Item& item, int dye) {
    using namespace ArmorIDs;
    const auto dyeIfWorn = [dye](int slot, int count, int& target) {
        if (IsLook(slot, count)) {
            target = dye;
        }
    };
    const bool flameBoots = item.type == ItemID::HellfireTreads || item.type == ItemID::FlameWakerBoots;
    dyeIfWorn(item.handOnSlot, HandOn::Count, player.cHandOn);
    dyeIfWorn(item.handOffSlot, HandOff::Count, player.cHandOff);
    dyeIfWorn(item.frontSlot, Front::Count, player.cFront);
    dyeIfWorn(item.shoeSlot, Shoe::Count, flameBoots ? player.cFlameWaker : player.cShoe);
    dyeIfWorn(item.waistSlot, Waist::Count, player.cWaist);
    dyeIfWorn(item.shieldSlot, Shield::Count, player.cShield);
    dyeIfWorn(item.neckSlot, Neck::Count, player.cNeck);
    dyeIfWorn(item.beardSlot, Beard::Count, player.cBeard);
    dyeIfWorn(item.wingSlot, Wing::Count, player.cWings);

    if (const int back = item.backSlot; IsLook(back, Back::Count)) {
        (ArmorIDs::Back::Sets::DrawInBackpackLayer[back] ? player.cBackpack
         : Back::Sets::DrawInTailLayer[back]             ? player.cTail
                                                         : player.cBack) = dye;
    }
    if (const int face = item.faceSlot; IsLook(face, Face::Count)) {
        (Face::Sets::DrawInFaceHeadLayer[face]     ? player.cFaceHead
         : Face::Sets::DrawInFaceFlowerLayer[face] ? player.cFaceFlower
                                                   : player.cFace) = dye;
    }
    if (IsLook(item.balloonSlot, Balloon::Count)) {
        (Balloon::Sets::DrawInFrontOfBackArmLayer[item.balloonSlot] ? player.cBalloonFront : player.cBalloon) = dye;
    }
}

void DyeByType(Player& player, int type, int dye) {
    switch (type) {
    case ItemID::FlyingCarpet:
        player.cCarpet = dye;
        break;
    case ItemID::FloatingTube:
        player.cFloatingTube = dye;
        break;
    case ItemID::HandOfCreation:
    case ItemID::PortableStool:
        player.cPortableStool = dye;
        break;
    case ItemID::UnicornHornHat:
        player.cUnicornHorn = dye;
        break;
    case ItemID::AngelHalo:
        player.cAngelHalo = dye;
        break;
    case ItemID::CritterShampoo:
        player.cMinion = dye;
        break;
    case ItemID::DabbetAccessory:
        player.cDabbetShampoo = dye;
        break;
    }
}

void UpdateItemDye(Player& player, bool hidden, const Item& item, int dye) {
    if (IsLook(item.shieldSlot, ArmorIDs::Shield::Count) && (!hidden || player.cShieldFallback == -1)) {
        player.cShieldFallback = dye;
    }
    if (!hidden || ShowsWhenHidden(item)) {
        DyeLooks(player, item, dye);
        DyeByType(player, item.type, dye);
    }
}

} // namespace

void Player::UpdateDyes() {
    skinDyePacked = cHandOn = cHandOff = cBack = cFront = cShoe = cWaist = cShield = cNeck = cFace = cFaceHead = 0;
    cFaceFlower = cBalloon = cWings = cCarpet = cFloatingTube = cBackpack = cTail = cPortableStool = 0;
    cUnicornHorn = cAngelHalo = cBeard = cMinion = cDabbetShampoo = cFlameWaker = 0;
    cShieldFallback = -1;

    cHead = dye[0].dye;
    cBody = dye[1].dye;
    cLegs = wearsRobe ? cBody : dye[2].dye;
    cPet = cQuenmar = miscDyes[miscSlotPet].dye;
    cLight = miscDyes[miscSlotLight].dye;
    cMinecart = miscDyes[miscSlotCart].dye;
    cMount = miscDyes[miscSlotMount].dye;
    cGrapple = miscDyes[miscSlotHook].dye;

    for (int slot = 0; slot < armor.Length(); slot++) {
        if (!armor[slot].IsAir() && IsItemSlotUnlockedAndUsable(slot)) {
            const bool hidden = slot < SupportedSlotSets && hideVisibleAccessory[slot];
            UpdateItemDye(*this, hidden, armor[slot], dye[slot % SupportedSlotSets].dye);
        }
    }
}

int Player::ArmorSetDye() const {
    return Main::rand().NextFromList({cHead, cBody, cLegs});
}

} // namespace sod
