#pragma once

// How what a player wears becomes what is drawn.

namespace sod {

class Item;
class Player;

struct SetMatchRequest {
    enum Slot { HeadSlot, BodySlot, LegsSlot };

    int Head = 0;
    int Body = 0;
    int Legs = 0;
    int ArmorSlotRequested = HeadSlot;
    bool Male = false;
};

/// The art that goes with a piece: a robe's skirt, or the version for the wearer's gender. -1 when there is none.
int SetMatch(const SetMatchRequest& request, bool& wearsRobe);
/// Chooses the art of every piece of armour and every accessory.
void ChooseVisibleEquipment(Player& player);
void UpdateVisibleAccessories(Player& player);
bool ItemIsVisuallyIncompatible(const Player& player, const Item& item);
bool ShouldDrawFootball(const Player& player);
bool IsVisibleCapeBad(int frontSlot);
bool IsColorfulDye(int dye);
/// Gives `player` the after-images and outlines that go with the look of `drawPlayer`.
void SetArmorEffectVisuals(Player& player, const Player& drawPlayer);
/// The after-images, outlines and step sound of what the player shows.
void ChooseArmorEffects(Player& player);
void EmitArmorSetParticles(Player& player);
void UpdateArmorLights(const Player& player);
void UpdateHairDyeDust(const Player& player);

} // namespace sod
