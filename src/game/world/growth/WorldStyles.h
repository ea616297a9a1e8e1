// Rolling the looks of a world: backdrops, tree bands, cave walls, moon and first weather.
#pragma once

namespace sod {

class Player;
class UnifiedRandom;

/// The areas that have a backdrop, as `WorldGen::setBG` and the world file number them.
namespace BackdropArea {
enum : int {
    Forest1,
    Corruption,
    Jungle,
    Snow,
    Hallow,
    Crimson,
    Desert,
    Ocean,
    Mushroom,
    Underworld,
    Forest2,
    Forest3,
    Forest4,
    Count,
};
} // namespace BackdropArea

namespace WorldGen {

/// Gives an area a style and the textures that go with it. An unknown area is ignored.
void setBG(int bg, int style);
/// The style that an area has.
int GetBG(int bg);
void SetForestBGSet(int style, Array<int, 2>& mountainSet, Array<int, 3>& treeSet);
/// Which of the four forest zones, from 0, holds a tile column.
int ForestZoneAt(int x);

void RandomizeBackgrounds(UnifiedRandom& random);
/// Gives the area that a player stands in a different look.
void RandomizeBackgroundBasedOnPlayer(UnifiedRandom& random, Player& player);
int RollRandomForestBGStyle(UnifiedRandom& random);
/// Variants of one forest style count as the same.
bool IsBackgroundConsideredTheSame(int oldBG, int newBG);
void RandomizeMoonState(UnifiedRandom& random, bool garenteeNewStyle = false);

// These draw from genRand().
void RandomizeTreeStyle();
void RandomizeCaveBackgrounds();
void RandomizeWeather();

void ResetTreeShakes();

} // namespace WorldGen

} // namespace sod
