// The shower of leaves from a tree that grows or is shaken.

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Effects.h"
#include "game/world/growth/TreeFoliage.h"

namespace sod::WorldGen {
namespace {

/// Which of the hallow's leaves matches each frame of its crowns.
constexpr Array kHallowLeaves{2, 1, 7, 4, 5, 6, 3, 8, 0};
// Indexed by the crown's frame, where several frames may share a leaf: frame 4 gives 2, while
// frames 3 and 5 both give 1. A frame must stay below 18 here, and below 9 in the table above.
constexpr Array kManyColouredHallowLeaves{0, 0, 0, 1, 2, 1, 3, 4, 5, 6, 6, 6, 7, 7, 7, 8, 8, 8};

// Gives -1 for other trees, which leaves the choice to the ground. The gem trees are matched by
// distance from the first, so their tile ids and leaf ids must run in the same order.
int LeafOfOrnamentalTree(int type) {
    switch (type) {
    case TileID::VanityTreeSakura:
        return GoreID::TreeLeaf_VanityTreeSakura;
    case TileID::VanityTreeYellowWillow:
        return GoreID::TreeLeaf_VanityTreeYellowWillow;
    case TileID::TreeAsh:
        return GoreID::TreeLeaf_TreeAsh;
    default:
        return type >= TileID::TreeTopaz && type <= TileID::TreeAmber
                   ? GoreID::TreeLeaf_GemTreeTopaz + type - TileID::TreeTopaz
                   : -1;
    }
}

// Chooses by what the tree stands on; -1 means that this ground has no leaves to shed.
int LeafOfGround(int type) {
    switch (type) {
    case TileID::Grass:
    case TileID::GolfGrass:
        return GoreID::TreeLeaf_Normal;
    case TileID::CorruptGrass:
    case TileID::Ebonsand:
        return GoreID::TreeLeaf_Corruption;
    case TileID::Sand:
        return GoreID::TreeLeaf_Palm;
    case TileID::JungleGrass:
        return GoreID::TreeLeaf_Jungle;
    case TileID::MushroomGrass:
        return GoreID::TreeLeaf_Mushroom;
    case TileID::SnowBlock:
        return GoreID::TreeLeaf_Boreal;
    case TileID::CrimsonGrass:
    case TileID::Crimsand:
        return GoreID::TreeLeaf_Crimson;
    case TileID::AshGrass:
        return GoreID::TreeLeaf_TreeAsh;
    case TileID::Pearlsand:
        return GoreID::TreeLeaf_Hallow + 2;
    default:
        return -1;
    }
}

bool IsTreeCell(Tile tile) {
    return tile.active() && TileID::Sets::GetsCheckedForLeaves[tile.type()];
}

Vector2 Scatter(float reach) {
    return Utils::RandomVector2(Main::rand(), -reach, reach);
}

void ShedLeaf(Vector2 position, int gore) {
    // Drawn ahead of the call because C++ does not fix the order in which arguments are evaluated,
    // and the size also draws from the generator.
    const Vector2 velocity = Scatter(10);
    Gore::NewGore(position + Vector2(-5, -7), velocity, gore, Main::rand().NextFloat() * 0.6f + 0.7f);
}

Vector2 Drift() {
    return Main::rand().NextVector2Circular(2, 2) + Vector2(0.0f, -0.6f);
}

void ShedSmoke(Vector2 position) {
    Dust& smoke = Dust::NewDustDirect(position + Scatter(30), 4, 4, DustID::Smoke, 0, -3, 100);
    // Replaces the velocity passed at creation.
    smoke.velocity = Drift();
}

void ShedEmber(Vector2 position, float kick) {
    const Vector2 start = position + Scatter(30);
    Dust& ember = Dust::NewDustDirect(start, 4, 4, DustID::Torch, 0, -4, 0, {}, Main::rand().NextFloat() * 0.7f + 1);
    ember.velocity = Drift();
    // Half the embers fly twice as fast and ignore gravity. The kick comes after the doubling, so
    // it is the same for both halves; a negative one points up.
    if (Main::rand().Next(2) == 0) {
        ember.velocity *= 2.0f;
        ember.noGravity = true;
    }
    ember.velocity.Y += kick;
}

} // namespace

// The top of the tree has the first say, then the ground beneath it. The results come back through
// the references: passStyle is -1 when there is no leaf, and treeHeight changes for hallowed trees
// alone.
void GetTreeLeaf(int x, Tile topTile, Tile t, int& treeHeight, int& treeFrame, int& passStyle) {
    // Only these frames of the top tile carry a crown to read; otherwise the frame counts as 0.
    treeFrame = Array{22, 44, 66}.Contains(topTile.frameX()) ? GetTreeFrame(topTile) : 0;
    passStyle = LeafOfOrnamentalTree(topTile.type());
    if (passStyle >= 0) {
        return;
    }
    if (GetTreeType(t.type()) != TreeTypes::Hallowed) {
        passStyle = LeafOfGround(t.type());
        return;
    }
    // Hallowed trees get five more levels of shower than their trunk has cells.
    treeHeight += 5;
    treeFrame += HallowTreeFrameOffset(x);
    passStyle = HallowHasManyColours() ? GoreID::TreeLeaf_HallowVaskel + kManyColouredHallowLeaves[treeFrame]
                                       : GoreID::TreeLeaf_Hallow + kHallowLeaves[treeFrame];
}

// Measures the tree through (x, y), finds its leaf and starts the shower. The cell itself is
// counted without being tested.
void TreeGrowFXCheck(int x, int y) {
    constexpr int kMaxAbove = 99;
    constexpr int kMaxBelow = 4;
    int above = 0;
    while (above < kMaxAbove && IsTreeCell(Main::tile(x, y - above - 1))) {
        ++above;
    }
    int below = 0;
    while (below < kMaxBelow && IsTreeCell(Main::tile(x, y + below + 1))) {
        ++below;
    }
    // Four tree cells below mean that (x, y) is too far up the trunk, so the shower starts only
    // near the foot.
    if (below == kMaxBelow) {
        return;
    }
    // With 8 tree cells above and 1 below, the height is 10.
    int height = above + 1 + below;
    int treeFrame = 0;
    int leaf = -1;
    // The ground is the first cell under the lowest tree cell. With nothing above (x, y) there is
    // no top to read, so the null tile stands in.
    GetTreeLeaf(x, above > 0 ? Main::tile(x, y - above) : Tile::s_Null, Main::tile(x, y + below + 1), height, treeFrame,
                leaf);
    if (leaf <= 0) {
        return;
    }
    if (Main::NetHost()) {
        Send(NetMessage::SightSeen{
            .sight = NetMessage::Sight::GrowingTree, .place = {x, y}, .extent = height, .gore = leaf});
    }
    if (Main::LogicHost()) {
        TreeGrowFX(x, y, height, leaf);
    }
}

// Sheds three leaves a level and an extra burst over the top one. A height of 10 gives 30 + 20
// leaves for a growing tree and 30 + 5 for a struck one.
void TreeGrowFX(int x, int y, int height, int treeGore, bool hitTree) {
    if (treeGore == GoreID::TreeLeaf_TreeAsh) {
        TreeGrowFX_AshShake(x, y, height, hitTree);
        return;
    }
    for (int level = 0; level < height; ++level) {
        const Vector2 trunk(x * kTileSize + 8, (y - level) * kTileSize + 8);
        for (const int offset : {-16, 0, 16}) {
            ShedLeaf(trunk + Vector2(offset, 0), treeGore);
        }
        if (level == height - 1) {
            for (int count = hitTree ? 5 : 20; count > 0; --count) {
                ShedLeaf(trunk + Vector2(0, -40) + Scatter(40), treeGore);
            }
        }
    }
}

// Smoke keeps to the lower half and embers to the lower seven tenths, each skipping about a third
// of its levels. At height 12, smoke can rise from levels 0 to 6 and embers from 0 to 8. A struck
// tree gives more of both but no puffs of cloud.
void TreeGrowFX_AshShake(int x, int y, int height, bool hitTree) {
    for (int level = 0; level < height; ++level) {
        const Vector2 side(x * kTileSize - 8, (y - level) * kTileSize + 8);
        if (level <= height / 2 && Main::rand().Next(3) != 0) {
            for (int count = hitTree ? 10 : 5; count > 0; --count) {
                ShedSmoke(side);
            }
        }
        if (ToFloat(level) <= 0.7f * ToFloat(height) && Main::rand().Next(3) != 0) {
            for (int count = hitTree ? 16 : 10; count > 0; --count) {
                ShedEmber(side, hitTree ? -1.0f : -2.0f);
            }
        }
        if (!hitTree) {
            // Halving the sideways scatter makes the cloud narrower than it is tall.
            const Vector2 position = side + Vector2(0, -40) + Scatter(40) * Vector2(0.5f, 1.0f);
            Gore::NewGoreDirect(position, {}, GoreID::Smoke1 + Main::rand().Next(3)).velocity *= 0.5f;
        }
    }
}

} // namespace sod::WorldGen
