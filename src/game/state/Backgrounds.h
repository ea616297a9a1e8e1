// The world's backdrops and the colour of its sky.
#pragma once

#include "base/core/Array.h"
#include "base/math/Color.h"
#include "content/ids/Limits.h"

namespace sod::Main {

// The forest zones and cave bands: the tile column where each ends, and its style.
inline Array<int, 4> treeX{};
inline Array<int, 4> treeStyle{};
inline Array<int, 4> caveBackX{};
inline Array<int, 4> caveBackStyle{};
inline int iceBackStyle = 0;
inline int jungleBackStyle = 0;
inline int hellBackStyle = 0;

// The textures of each backdrop's layers, far to near; -1 leaves a layer out.
inline Array<int, 2> treeMntBGSet1{};
inline Array<int, 2> treeMntBGSet2{};
inline Array<int, 2> treeMntBGSet3{};
inline Array<int, 2> treeMntBGSet4{};
inline Array<int, 2> snowMntBG{};
inline Array<int, 3> treeBGSet1{};
inline Array<int, 3> treeBGSet2{};
inline Array<int, 3> treeBGSet3{};
inline Array<int, 3> treeBGSet4{};
inline Array<int, 3> corruptBG{};
inline Array<int, 3> jungleBG{};
inline Array<int, 3> snowBG{};
inline Array<int, 3> hallowBG{};
inline Array<int, 3> crimsonBG{};
inline Array<int, 3> desertBG{};
inline Array<int, 3> mushroomBG{};
inline Array<int, 5> underworldBG{};
inline int oceanBG = 0;

// The two bands of overcast sky: their textures and how far they have drifted.
inline Array<int, 2> cloudBG{112, 113};
inline Array<float, 2> cloudBGX{};

// The size of each background texture, known once it has loaded.
inline Array<int, maxBackgrounds> backgroundWidth{};
inline Array<int, maxBackgrounds> backgroundHeight{};

// The layer being drawn.
inline float bgScale = 1;
inline int bgWidthScaled = 1024;
inline double bgParallax = 0;
inline int bgStartX = 0;
inline int bgStartY = 0;
inline int bgLoops = 0;
inline int bgLoopsY = 0;
inline int bgTopY = 0;
inline float scAdj = 0;
inline float backgroundLayerTransitionSpeed = 0.05f;

// The light of the sky.
inline Color ColorOfTheSkies{};
inline Color ColorOfSurfaceBackgroundsBase{255, 255, 255, 255};
inline Color ColorOfSurfaceBackgroundsModified{255, 255, 255, 255};
inline Color tileColor{}; ///< The colour of sunlit tiles.
inline float atmo = 0;    ///< The thickness of the air at the view's height, 0 to 1.
inline float eclipseLight = 0;
inline int numStars = 0;

/// The screen filters and the skies that the monoliths switch on, by monolith style.
inline constexpr Array<const char*, 5> MonolithFilterNames{"MonolithVortex", "MonolithNebula", "MonolithStardust",
                                                           "MonolithSolar", "MonolithMoonLord"};
inline constexpr Array<const char*, 5> MonolithSkyNames = MonolithFilterNames;

} // namespace sod::Main
