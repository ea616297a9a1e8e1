#pragma once

namespace sod {

/// A character's difficulty.
namespace PlayerDifficultyID {
inline constexpr int SoftCore = 0;
inline constexpr int MediumCore = 1;
inline constexpr int Hardcore = 2;
inline constexpr int Creative = 3;
} // namespace PlayerDifficultyID

/// The parts of a body: the columns of the player texture table.
namespace PlayerTextureID {
inline constexpr int Head = 0;
inline constexpr int EyeWhites = 1;
inline constexpr int Eyes = 2;
inline constexpr int TorsoSkin = 3;
inline constexpr int Undershirt = 4;
inline constexpr int Hands = 5;
inline constexpr int Shirt = 6;
inline constexpr int ArmSkin = 7;
inline constexpr int ArmUndershirt = 8;
inline constexpr int ArmHand = 9;
inline constexpr int LegSkin = 10;
inline constexpr int Pants = 11;
inline constexpr int Shoes = 12;
inline constexpr int ArmShirt = 13;
inline constexpr int Extra = 14;
inline constexpr int EyeBlink = 15;
inline constexpr int Count = 16;
} // namespace PlayerTextureID

/// Body and clothing variants: the rows of the player texture table.
namespace PlayerVariantID {
inline constexpr int MaleStarter = 0;
inline constexpr int MaleSticker = 1;
inline constexpr int MaleGangster = 2;
inline constexpr int MaleCoat = 3;
inline constexpr int FemaleStarter = 4;
inline constexpr int FemaleSticker = 5;
inline constexpr int FemaleGangster = 6;
inline constexpr int FemaleCoat = 7;
inline constexpr int MaleDress = 8;
inline constexpr int FemaleDress = 9;
inline constexpr int MaleDisplayDoll = 10;
inline constexpr int FemaleDisplayDoll = 11;
inline constexpr int Count = 12;
} // namespace PlayerVariantID

/// The first slot of each block in one numbering of all the item slots a player owns. These travel in network messages.
namespace PlayerItemSlotID {
inline constexpr int Inventory0 = 0;
inline constexpr int InventoryMouseItem = 58;
inline constexpr int Armor0 = 59;
inline constexpr int Dye0 = 79;
inline constexpr int Misc0 = 89;
inline constexpr int MiscDye0 = 94;
inline constexpr int Bank1_0 = 99;
inline constexpr int Bank2_0 = 139;
inline constexpr int TrashItem = 179;
inline constexpr int Bank3_0 = 180;
inline constexpr int Bank4_0 = 220;
inline constexpr int Loadout1_Armor_0 = 260;
inline constexpr int Loadout1_Dye_0 = 280;
inline constexpr int Loadout2_Armor_0 = 290;
inline constexpr int Loadout2_Dye_0 = 310;
inline constexpr int Loadout3_Armor_0 = 320;
inline constexpr int Loadout3_Dye_0 = 340;
/// The number of slots in all blocks together.
inline constexpr int Count = 350;
} // namespace PlayerItemSlotID

} // namespace sod
