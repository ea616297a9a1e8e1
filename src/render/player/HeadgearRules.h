// What the head of a whole player and a head drawn alone have in common.
#pragma once

namespace sod {

class Player;

/// The columns of the television head's sheet.
enum class TVScreen { Blank, Hurt, Wet, Calm, Danger, Happy };

/// One sprite of a hat that can be stacked.
struct HatPiece {
    Vector2 offset;
    Rectangle frame;
};

namespace PlayerDrawLayers {

/// Whether the headgear is a whole head of its own.
bool ReplacesFace(int head);
/// Whether the face accessory lies between the skin and the hair, or over the hair.
bool WearsFaceUnderHair(const Player& player);
bool WearsFaceOverHair(const Player& player);
/// A blindfold moves forward over a skull.
Vector2 FaceShiftOverSkull(const Player& player);
bool ShowsBeard(const Player& player);

/// How many of a hat are worn in the two head slots, two at most.
int GetHatStacks(const Player& player, int itemType);
/// How far, from -1 to 1, a level of a stack of hats has swayed.
float HatSway(const Player& player, int level);
/// The rabbits, from the top one down. `rise` scales their heights, and is negative upside down.
List<HatPiece> RabbitStack(const Player& player, float rise);
/// The slices of the zozara's column, from its head down.
List<HatPiece> ZozaraStack(const Player& player, Vector2 scale);

TVScreen DrawPlayer_Head_GetTVScreen(const Player& player);
/// The part of the screens' sheet to show, if any.
std::optional<Rectangle> TVScreenFrame(const Player& player);

} // namespace PlayerDrawLayers
} // namespace sod
