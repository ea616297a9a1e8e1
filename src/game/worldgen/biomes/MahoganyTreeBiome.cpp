/*
 * Grows a hollow mahogany tree between the floor and the ceiling of a jungle cave and puts a chest
 * at its foot. Place measures the cave and derives the number of storeys from its height. The
 * order of growth matters: the trunk leaves wood and a living wood wall that the leaves avoid, and
 * the branches collect the tips around which the leaves are set.
 */
#include "game/worldgen/biomes/MahoganyTreeBiome.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/generation/ChestPrizes.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/OrganicShapes.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

constexpr int kTrunkWidth = 6;
constexpr int kStoreyHeight = 5;
constexpr int kIvyChestStyle = 10;

/// A chain that leaves chests and the temple alone.
auto Sparing(auto... actions) {
    return Actions::Chain(
        Modifiers::SkipTiles(TileID::Containers, TileID::Containers2, TileID::LihzahrdBrick, TileID::LihzahrdAltar),
        Modifiers::SkipWalls(WallID::LihzahrdBrickUnsafe), actions...);
}

bool IsInJungle(Point ground) {
    auto counts =
        Survey::CountAround(ground, TileID::Dirt, TileID::Mud, TileID::JungleGrass, TileID::SnowBlock, TileID::Stone);
    const int jungle = counts[TileID::Mud] + counts[TileID::JungleGrass];
    // With 60 mud and jungle grass, 60 dirt and stone together still pass, but 61 don't.
    return jungle >= 50 && counts[TileID::SnowBlock] <= jungle &&
           counts[TileID::Dirt] + counts[TileID::Stone] <= jungle;
}

class Tree {
public:
    Tree(Point ground, int storeys) : _ground(ground), _storeys(storeys) {
        _frequency = GenDice::NextDouble() + 1;
        _amplitude = GenDice::NextDouble() + 2;
        if (GenDice::OneIn(2)) {
            _amplitude = -_amplitude;
        }
    }

    // A storey is 5 high but its wood 7, so it overlaps the storey below by two rows, and the 2 by
    // 2 cut opens the shaft through them. Wood and hollow span both the old and the new sway:
    // going from 1 to 2, the wood covers columns 1 to 7 and the hollow 3 to 5, which leaves walls
    // two thick.
    void GrowTrunk() const {
        const auto wood =
            Sparing(Actions::RemoveWall(), Actions::SetTile(TileID::LivingMahogany), Actions::SetFrames());
        const auto hollow = Sparing(Actions::ClearTile(true), Actions::PlaceWall(WallID::LivingWood));
        int below = 0;
        for (int storey = 1; storey <= _storeys; storey++) {
            const int sway = SwayAt(storey);
            const Point corner = _ground + Point(Min(below, sway), -kStoreyHeight * storey);
            const int shift = Abs(sway - below);
            WorldUtils::Gen(corner, Shapes::Rectangle(shift + kTrunkWidth, 7), wood);
            WorldUtils::Gen(corner + Point(2, 0), Shapes::Rectangle(shift + 2, kStoreyHeight), hollow);
            WorldUtils::Gen({_ground.X + below + 2, corner.Y + kStoreyHeight}, Shapes::Rectangle(2, 2), hollow);
            below = sway;
        }
    }

    void GrowBranches() {
        constexpr double kEighthTurn = ToDouble(MathHelper::PiOver4);
        const int height = kStoreyHeight * _storeys;
        int side = _amplitude < 0 ? 0 : kTrunkWidth;
        for (const double share : {1 / 3.0, 2 / 3.0}) {
            // Lies between about -0.99 and -0.2 radians, which is up and to the right; a branch on
            // the left is turned a further quarter circle.
            const double lift = GenDice::NextDouble() * kEighthTurn - kEighthTurn - 0.2;
            GrowBranch({side + SwayAt(share * _storeys), -ToInt(share * height)},
                       side == 0 ? lift - 2 * kEighthTurn : lift, GenDice::Next(12, 16));
            side = kTrunkWidth - side;
        }

        const int crown = SwayAt(_storeys);
        // The two crown angles mirror each other about the vertical, each 0.1 radian flatter than
        // 45 degrees.
        GrowBranch({crown + kTrunkWidth, -height}, -0.6853981852531433, GenDice::Next(16, 22));
        GrowBranch({crown, -height}, -2.45619455575943, GenDice::Next(16, 22));
    }

    void GrowLeaves() const {
        const auto leaves =
            Actions::Chain(Modifiers::Blotches(4, 2), Modifiers::SkipTiles(TileID::LivingMahogany),
                           Modifiers::SkipWalls(WallID::LivingWood),
                           Sparing(Actions::SetTile(TileID::LivingMahoganyLeaves), Actions::SetFrames(true)));
        for (const Point tip : _tips) {
            WorldUtils::Gen(tip, Shapes::Circle(4), leaves);
        }
    }

    void GrowRoots() const {
        for (int i = 0; i < 3; i++) {
            WorldUtils::Gen(_ground, ShapeRoot(i / 3.0 * 2 + 0.57075, GenDice::Next(40, 60)),
                            Sparing(Actions::SetTile(TileID::LivingMahogany, true)));
        }
    }

private:
    // The sway is 0 at the ground, so the trunk starts right on the spot that was found, and it
    // stays within 3 columns to either side because the amplitude is below 3.
    int SwayAt(double storey) const {
        return ToInt(_amplitude * std::sin(_frequency * (storey / 12) * ToDouble(MathHelper::Pi)));
    }

    void GrowBranch(Point offset, double angle, int length) {
        WorldUtils::Gen(_ground + offset, ShapeBranch(angle, length).OutputEndpoints(_tips),
                        Sparing(Actions::SetTile(TileID::LivingMahogany), Actions::SetFrames(true)));
    }

    Point _ground;
    int _storeys;
    double _frequency;
    double _amplitude;
    List<Point> _tips;
};

} // namespace

bool MahoganyTreeBiome::Place(Point origin, StructureMap& structures) {
    // All six columns of the trunk need solid floor, but one solid column is enough to count as
    // ceiling. Starting 3 to the left centres the trunk on origin.
    const auto ground =
        Survey::Find(origin - Point(3, 0), Searches::Down(200), Conditions::IsSolid().AreaAnd(kTrunkWidth, 1));
    if (!ground) {
        return false;
    }
    const auto ceiling =
        Survey::Find(*ground - Point(0, 5), Searches::Up(120), Conditions::IsSolid().AreaOr(kTrunkWidth, 1));
    if (!ceiling) {
        return false;
    }
    const int caveHeight = ground->Y - ceiling->Y;
    if (caveHeight < 30 || caveHeight > 65 || !structures.CanPlace({ground->X - 30, ground->Y - 60, 60, 90})) {
        return false;
    }
    // The die is rolled only in drunk worlds, so the random sequence of other worlds doesn't
    // shift.
    const bool growsAnywhere = WorldGen::drunkWorldGen && GenDice::OneIn(50);
    if (!growsAnywhere && !IsInJungle(*ground)) {
        return false;
    }

    // Keeps at least 9 rows free above the trunk: a cave 30 high gives 4 storeys, or 20 rows, and
    // one 65 high gives 11, or 55 rows.
    Tree tree(*ground, (caveHeight - 9) / kStoreyHeight);
    tree.GrowTrunk();
    tree.GrowBranches();
    tree.GrowLeaves();
    tree.GrowRoots();

    const int prize = GenDice::OneIn(4) ? ItemID::None : WorldGen::GetNextJungleChestItem();
    WorldGen::AddBuriedChest(ground->X + 3, ground->Y - 1, prize, false, kIvyChestStyle);
    structures.AddProtectedStructure({ground->X - 30, ground->Y - 30, 60, 60});
    return true;
}

} // namespace sod
