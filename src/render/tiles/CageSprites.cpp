// The frames of cages, jars and bowls.
#include "content/ids/TileID.h"
#include "game/state/CritterCages.h"
#include "render/tiles/TileDrawData.h"

namespace sod {
namespace {

// Picks the frame that a cage, jar or bowl shows, so that those standing apart need not move in
// step. A table built at compile time links each tile type to a size and to a row of running
// animations. The size decides how the position of the cage is turned into an index into that row,
// and how high a frame is on the sheet. AnimateCageSprite brings these together and also raises
// the shared flag that a cage has been drawn.
enum class CageSize { Big, Small, Water };

struct Cage {
    CageSize size = CageSize::Big;
    /// The critter's `Main::cageFrames` animations; null for a type that is no cage.
    const int* frames = nullptr;
};

constexpr Array<Cage, TileID::Room> MakeCages() {
    using namespace TileID;
    using enum CageSize;
    // Types that are not given anything keep null frames, which is how AnimateCageSprite tells
    // them apart.
    Array<Cage, TileID::Room> cages;
    // The frames come by reference because their address is kept. They must be the first element
    // of a lasting array; the table then sees each change to it without being rebuilt.
    const auto give = [&cages](CageSize size, const int& frames, std::initializer_list<int> types) {
        for (const int type : types) {
            cages[type] = {size, &frames};
        }
    };
    // Works for types with consecutive ids whose rows stand in the same order: the third type of
    // the range gets row 2. A new id in between would shift the rows of all that follow.
    const auto giveBySpecies = [&give](CageSize size, const auto& frames, int firstType, int lastType) {
        for (int type = firstType; type <= lastType; type++) {
            give(size, frames(type - firstType, 0), {type});
        }
    };

    give(Big, Main::bunnyCageFrame[0],
         {BunnyCage, GoldBunnyCage, AmethystBunnyCage, TopazBunnyCage, SapphireBunnyCage, EmeraldBunnyCage,
          RubyBunnyCage, DiamondBunnyCage, AmberBunnyCage});
    give(Big, Main::squirrelCageFrame[0],
         {SquirrelCage, SquirrelOrangeCage, SquirrelGoldCage, AmethystSquirrelCage, TopazSquirrelCage,
          SapphireSquirrelCage, EmeraldSquirrelCage, RubySquirrelCage, DiamondSquirrelCage, AmberSquirrelCage});
    give(Big, Main::mallardCageFrame[0], {MallardDuckCage});
    give(Big, Main::duckCageFrame[0], {DuckCage});
    give(Big, Main::birdCageFrame[0], {BirdCage, GoldBirdCage});
    give(Big, Main::blueBirdCageFrame[0], {BlueJay});
    give(Big, Main::redBirdCageFrame[0], {CardinalCage});
    give(Big, Main::scorpionCageFrame(0, 0), {ScorpionCage, BlackScorpionCage});
    give(Big, Main::penguinCageFrame[0], {PenguinCage});
    give(Big, Main::owlCageFrame[0], {OwlCage});
    give(Big, Main::turtleCageFrame[0], {TurtleCage, TurtleJungleCage});
    give(Big, Main::grebeCageFrame[0], {GrebeCage});
    give(Big, Main::seagullCageFrame[0], {SeagullCage});
    give(Big, Main::seahorseCageFrame[0], {SeahorseCage, GoldSeahorseCage});
    give(Big, Main::macawCageFrame[0],
         {ScarletMacawCage, BlueMacawCage, ToucanCage, YellowCockatielCage, GrayCockatielCage});

    give(Small, Main::snailCageFrame[0], {SnailCage});
    give(Small, Main::snail2CageFrame[0], {GlowingSnailCage, MagmaSnailCage});
    give(Small, Main::frogCageFrame[0], {FrogCage, GoldFrogCage});
    give(Small, Main::mouseCageFrame[0], {MouseCage, GoldMouseCage});
    give(Small, Main::wormCageFrame[0], {WormCage, GoldWormCage, CageEnchantedNightcrawler, TruffleWormCage});
    give(Small, Main::grasshopperCageFrame[0], {GrasshopperCage, GoldGrasshopperCage});
    give(Small, Main::maggotCageFrame[0], {MaggotCage});
    give(Small, Main::ratCageFrame[0], {RatCage});
    give(Small, Main::ladybugCageFrame[0], {LadybugCage, GoldLadybugCage, StinkbugCage});
    give(Small, Main::waterStriderCageFrame[0], {WaterStriderCage, GoldWaterStriderCage});
    giveBySpecies(Small, Main::slugCageFrame, CageBuggy, CageSluggy);
    giveBySpecies(Small, Main::jellyfishCageFrame, BlueJellyfishBowl, PinkJellyfishBowl);

    // These three share row 8 of the butterflies, while the range from Monarch to Julia below
    // takes one row each.
    give(Water, Main::butterflyCageFrame(8, 0), {GoldButterflyCage, HellButterflyJar, EmpressButterflyJar});
    give(Water, Main::fishBowlFrame[0], {FishBowl, GoldGoldfishBowl, PupfishBowl});
    give(Water, Main::lavaFishBowlFrame[0], {LavafishBowl});
    give(Water, Main::fairyJarFrame[0], {PinkFairyJar, GreenFairyJar, BlueFairyJar});
    giveBySpecies(Water, Main::butterflyCageFrame, MonarchButterflyJar, JuliaButterflyJar);
    giveBySpecies(Water, Main::dragonflyJarFrame, BlackDragonflyJar, GoldDragonflyJar);
    return cages;
}

constexpr Array<Cage, TileID::Room> kCages = MakeCages();

int CageVariation(int x, int y, int frameX, int frameY, Point spacing) {
    // Going back to the top-left cell first gives all cells of a cage the same index, without
    // which its picture would fall apart. With a spacing of 6 by 4, a corner at (12, 8) gives 2 *
    // 2 = 4, and one at (18, 8) gives 3 * 2 = 6. The remainder keeps the index within the row.
    return Abs((x - frameX / 18) / spacing.X * ((y - frameY / 18) / spacing.Y)) % Main::cageFrames;
}

} // namespace

int GetBigAnimalCageFrame(int x, int y, int tileFrameX, int tileFrameY) {
    // Cages whose corners fall into the same block of 6 by 4 cells share an animation.
    return CageVariation(x, y, tileFrameX, tileFrameY, {6, 4});
}

int GetSmallAnimalCageFrame(int x, int y, int tileFrameX, int tileFrameY) {
    return CageVariation(x, y, tileFrameX, tileFrameY, {3, 3});
}

int GetWaterAnimalCageFrame(int x, int y, int tileFrameX, int tileFrameY) {
    return CageVariation(x, y, tileFrameX, tileFrameY, {2, 3});
}

bool AnimateCageSprite(TileSprite& sprite, int x, int y, int type) {
    const Cage& cage = kCages[type];
    if (!cage.frames) {
        return false;
    }
    // An atomic store, so that threads which draw at the same time may all set the flag. It orders
    // no other data, so relaxed is enough.
    std::atomic_ref(Main::critterCage).store(true, std::memory_order_relaxed);

    const auto variationOf = cage.size == CageSize::Big     ? GetBigAnimalCageFrame
                             : cage.size == CageSize::Small ? GetSmallAnimalCageFrame
                                                            : GetWaterAnimalCageFrame;
    // The sprite's frame must still be the one from the tile here, since the corner is worked out
    // from it.
    const int frame = cage.frames[variationOf(x, y, sprite.tileFrameX, sprite.tileFrameY)];
    // Big cages are three cells of 18 high and the others two, so frame 5 lies 270 or 180 down.
    sprite.addFrY = frame * (cage.size == CageSize::Big ? 54 : 36);
    sprite.tileTop = 2;
    return true;
}

} // namespace sod
