#include "render/player/CharacterPreviewAnimations.h"

#include "content/ids/ProjectileSets.h"
#include "render/player/PetPreviewMotions.h"

// clang-format off
namespace sod::ProjectileID::Sets {

namespace Preview = DelegateMethods::CharacterPreview;

// The offset, the loops while selected and while not (start frame, frames, delay, bounce), the facing, extra motion.
constexpr Array<SettingsForCharacterPreview, Room> CharacterPreviewAnimations =
    Factory.CreateCustomSet<SettingsForCharacterPreview>({}, {
    {Bunny, {{6, 0}, {0, 6, 4}, {0, 1, 4}, -1}},
    {Penguin, {{0, 0}, {0, 3, 5}, {0, 1, 5}, -1}},
    {Turtle, {{-6, 0}, {0, 5, 4}, {0, 1, 4}, -1}},
    {BabyEater, {{-4, -6}, {0, 2, 8}, {0, 2, 10}, 1, Preview::Float}},
    {BabySkeletronHead, {{-8, -4}, {0, 1, 4}, {0, 1, 4}, 1, Preview::FloatAndSpinWhenWalking}},
    {BabyHornet, {{-8, -20}, {0, 4, 4}, {0, 4, 4}, -1, Preview::Float}},
    {TikiSpirit, {{-2, -18}, {0, 8, 6}, {0, 8, 6}, 1, Preview::Float}},
    {PetLizard, {{-2, 0}, {0, 6, 5}, {0, 1, 5}, -1}},
    {Parrot, {{-2, -12}, {1, 4, 5}, {1, 4, 7}, -1, Preview::Float}},
    {Truffle, {{6, 0}, {2, 10, 5}, {0, 1, 5}, -1}},
    {Sapling, {{4, 0}, {1, 6, 6}, {0, 1, 6}, -1}},
    {BabyDino, {{-16, 0}, {2, 7, 5}, {0, 1, 5}, -1}},
    {EyeSpring, {{4, 0}, {0, 6, 6}, {0, 1, 6}, -1}},
    {BabySnowman, {{0, 0}, {0, 4, 6}, {0, 1, 6}, -1}},
    {Spider, {{-6, 0}, {0, 4, 5}, {0, 1, 5}, -1}},
    {Squashling, {{-4, 0}, {1, 6, 5}, {0, 1, 5}, -1}},
    {BlackCat, {{-14, 0}, {2, 4, 6}, {0, 1, 6}, -1}},
    {CursedSapling, {{-4, 0}, {2, 4, 6}, {0, 1, 6}, -1}},
    {Puppy, {{-10, 0}, {2, 5, 5}, {0, 1, 5}, -1}},
    {BabyGrinch, {{4, 0}, {2, 8, 6}, {0, 1, 6}, -1}},
    {ZephyrFish, {{-10, -20}, {0, 4, 6}, {0, 4, 6}, -1, Preview::Float}},
    {MiniMinotaur, {{6, 0}, {1, 5, 7}, {0, 1, 7}, 1}},
    {BabyFaceMonster, {{-18, 0}, {2, 6, 7}, {0, 1, 7}, -1}},
    {CompanionCube, {{-2, 0}, {0, 1, 4}, {0, 1, 4}, 1, Preview::CompanionCubePet}},
    {SiegePetGato, {{4, -10}, {0, 4, 4}, {0, 4, 4}, 1, Preview::Float}},
    {SiegePetDragon, {{-2, -18}, {0, 3, 6}, {0, 3, 6}, 1, Preview::Float}},
    {UpbeatStar, {{2, -18}, {0, 1, 4}, {0, 1, 4}, 1, Preview::EtsyPet}},
    {SugarGlider, {{-4, 0}, {2, 4, 6}, {0, 1, 6}, -1}},
    {SharkPup, {{-14, -24}, {4, 4, 6}, {4, 4, 6}, -1, Preview::Float}},
    {BabyRedPanda, {{-6, 0}, {14, 6, 6}, {0, 1, 6}, -1}},
    {BabyImp, {{0, 0}, {13, 6, 6}, {0, 1, 6}, -1}},
    {LilHarpy, {{-20, -30}, {0, 6, 6}, {0, 6, 6}, -1, Preview::Float}},
    {FennecFox, {{-10, 0}, {4, 7, 6}, {0, 1, 6}, -1}},
    {GlitteryButterfly, {{-6, -12}, {0, 3, 6, true}, {0, 3, 6, true}, -1, Preview::Float}},
    {Plantero, {{6, 0}, {4, 9, 4}, {0, 4, 6}, -1}},
    {DynamiteKitten, {{-6, 0}, {2, 8, 4}, {0, 1, 4}, -1}},
    {BabyWerewolf, {{4, 0}, {5, 13, 3}, {0, 1, 4}, -1}},
    {ShadowMimic, {{2, 0}, {5, 1, 4}, {0, 1, 4}, -1}},
    {VoltBunny, {{4, 0}, {0, 7, 4}, {0, 1, 4}, -1}},
    {KingSlimePet, {{0, 0}, {1, 5, 6}, {0, 1, 4}, 1, Preview::SlimePet}},
    {VazArUdivoraPet, {{4, -16}, {0, 6, 5}, {0, 6, 5}, 1, Preview::Float}},
    {EaterOfWorldsPet, {{2, -8}, {0, 1, 4}, {0, 1, 4}, 1, Preview::WormPet}},
    {ZezavOrEzavoviPet, {{0, 0}, {2, 7, 5}, {0, 1, 4}, 1}},
    {SkeletronPet, {{4, -16}, {0, 5, 5}, {0, 5, 5}, 1, Preview::FloatAndSpinWhenWalking}},
    {QueenBeePet, {{4, -16}, {0, 8, 4}, {0, 8, 4}, -1, Preview::Float}},
    {DestroyerPet, {{2, -8}, {0, 1, 4}, {0, 1, 4}, 1, Preview::WormPet}},
    {TwinsPet, {{4, -16}, {0, 6, 5}, {0, 6, 5}, 1, Preview::Float}},
    {ZirarozodUdorePet, {{4, -16}, {0, 5, 5}, {0, 5, 5}, 1, Preview::FloatAndSpinWhenWalking}},
    {DezazudiPet, {{2, 0}, {2, 6, 5}, {0, 1, 4}, 1}},
    {DukeFishronPet, {{-4, -12}, {0, 6, 6}, {0, 6, 6}, -1, Preview::Float}},
    {LunaticCultistPet, {{0, -8}, {0, 1, 4}, {0, 1, 4}, 1, Preview::WormPet}},
    {MoonLordPet, {{-2, -12}, {0, 8, 4}, {0, 8, 4}, -1, Preview::Float}},
    {EverscreamPet, {{2, 0}, {2, 6, 5}, {0, 1, 4}, 1}},
    {IceQueenPet, {{-2, -16}, {0, 16, 5}, {0, 16, 5}, 1}},
    {MartianPet, {{2, 0}, {2, 7, 4}, {0, 1, 4}, 1}},
    {SiegeOgrePet, {{6, 0}, {2, 7, 4}, {0, 1, 4}, 1}},
    {SiegeZedidPet, {{-2, -12}, {0, 5, 4}, {0, 5, 4}, -1, Preview::Float}},
    {QueenSlimePet, {{0, 0}, {1, 5, 5}, {0, 1, 4}, 1, Preview::SlimePet}},
    {VuzizoRir, {{0, 0}, {1, 8, 4}, {0, 1, 4}, 1, Preview::VuzizoRir}},
    {DadazudIdu, {{0, -14}, {0, 24, 3}, {0, 24, 3}, 1, Preview::Float}},
    {RuruzedivPet, {{-2, 0}, {5, 8, 4}, {0, 1, 4}, 1}},
    {PigPet, {{4, 0}, {1, 7, 4}, {0, 1, 4}, 1}},
    {LugboxPet, {{4, 0}, {5, 7, 4}, {0, 4, 4}, 1}},
    {JunimoPet, {{2, 0}, {5, 7, 5}, {0, 4, 5}, 1}},
    {BlueChickenPet, {{6, 0}, {0, 6, 5}, {0, 1, 4}, -1}},
    {Bunbrel, {{2, 0}, {2, 9, 4}, {0, 1, 4}, -1}},
    {CavelingGardener, {{-2, 0}, {2, 7, 4}, {0, 1, 4}, -1}},
    {DirtiestBlock, {{8, 0}, {0, 1, 4}, {0, 1, 4}, 1, Preview::CompanionCubePet}},
});

} // namespace sod::ProjectileID::Sets
// clang-format on
