/*
 * Tracks for each section, as flag bits, whether it is loaded, framed, due for a refresh and drawn
 * on the map, with running counts of the work left. A flag and its count must change together, so
 * the setters test the flag first and a repeated call does not count twice. GetNextMapDraw hands
 * out one undrawn section per call, walking outward from the player's section and keeping its
 * place in prevMap.
 */
#include "game/world/tiles/WorldSections.h"

#include "game/state/Netplay.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

constexpr int kLegsPerRound = 4;

Point SectionOf(Vector2 tilePosition) {
    return {Netplay::GetSectionX(ToInt(tilePosition.X)), Netplay::GetSectionY(ToInt(tilePosition.Y))};
}

Point OffsetFromMiddle(Vector2 tilePosition, Point section) {
    return {ToInt(tilePosition.X - (section.X + 0.5f) * Main::sectionWidth),
            ToInt(tilePosition.Y - (section.Y + 0.5f) * Main::sectionHeight)};
}

/// The direction that leads back from an offset.
int Inward(int offset) {
    // An offset of 0 gives 1, so the result is always a real step.
    return offset < 1 ? 1 : -1;
}

} // namespace

WorldSections::WorldSections(int numSectionsX, int numSectionsY)
    : width(numSectionsX), height(numSectionsY), mapSectionsLeft(width * height), data(width * height) {}

// frameSectionsLeft counts the sections that are loaded but not framed. One that is loaded again
// after framing must be framed anew and is counted again; one still waiting is in the count
// already.
void WorldSections::SetSectionLoaded(BitsByte& section) {
    if (!section[BitIndex_SectionLoaded]) {
        section[BitIndex_SectionLoaded] = true;
        ++frameSectionsLeft;
    } else if (section[BitIndex_SectionFramed]) {
        section[BitIndex_SectionFramed] = false;
        ++frameSectionsLeft;
    }
}

void WorldSections::SetSectionLoaded(int x, int y) {
    if (Contains(x, y)) {
        SetSectionLoaded(data[x + y * width]);
    }
}

void WorldSections::SetAllSectionsLoaded() {
    for (BitsByte& section : data) {
        SetSectionLoaded(section);
    }
}

void WorldSections::SetTilesLoaded(int startX, int startY, int endXInclusive, int endYInclusive) {
    // An area that only touches a section marks the whole of it. Sections outside the world are
    // dropped by SetSectionLoaded.
    for (int x = Netplay::GetSectionX(startX); x <= Netplay::GetSectionX(endXInclusive); ++x) {
        for (int y = Netplay::GetSectionY(startY); y <= Netplay::GetSectionY(endYInclusive); ++y) {
            SetSectionLoaded(x, y);
        }
    }
}

void WorldSections::SetSectionFramed(int x, int y) {
    if (SectionLoaded(x, y) && !SectionFramed(x, y)) {
        data[x + y * width][BitIndex_SectionFramed] = true;
        --frameSectionsLeft;
    }
}

void WorldSections::SetSectionAsRefreshed(int x, int y) {
    if (SectionNeedsRefresh(x, y)) {
        data[x + y * width][BitIndex_SectionNeedsRefresh] = false;
        --_sectionsNeedingRefresh;
    }
}

void WorldSections::SetAllFramedSectionsAsNeedingRefresh() {
    for (BitsByte& section : data) {
        if (section[BitIndex_SectionFramed] && !section[BitIndex_SectionNeedsRefresh]) {
            section[BitIndex_SectionNeedsRefresh] = true;
            ++_sectionsNeedingRefresh;
        }
    }
}

void WorldSections::ClearMapDraw() {
    for (BitsByte& section : data) {
        section[BitIndex_SectionMapDrawn] = false;
    }
    // The remembered walk goes together with the flags: resumed farther out, it would pass by the
    // inner sections, which are undrawn again.
    prevMap = {};
    mapSectionsLeft = TotalMapSections();
}

// Each round covers the sections at one distance |dx| + |dy| from home, in diagonal legs from
// corner to corner. With home (5, 5), an offset of (10, 2) and everything near drawn, the walk
// goes (5, 5), (5, 6), (4, 5), (5, 4), (6, 5), back to (5, 6) and out to (5, 7).
bool WorldSections::WalkToUndrawn(IterationState& walk, Point home, Point offset) const {
    bool legWasOutside = false;
    for (int legsOutside = 0; legsOutside != kLegsPerRound;) {
        if (Contains(walk.X, walk.Y)) {
            if (!MapSectionDrawn(walk.X, walk.Y)) {
                return true;
            }
            legWasOutside = false;
        }
        const int dx = walk.X - home.X;
        const int dy = walk.Y - home.Y;
        // Between two corners the walk keeps to its diagonal.
        if (dx != 0 && dy != 0) {
            walk.X += walk.xDir;
            walk.Y += walk.yDir;
        } else if (walk.leg == kLegsPerRound) {
            // The round is complete: step out to the next one.
            if (dx != 0 || dy != 0) {
                walk.X += SignOf(dx);
                walk.Y += SignOf(dy);
            } else if (Abs(offset.X) > Abs(offset.Y)) {
                walk.Y -= walk.yDir;
            } else {
                walk.X -= walk.xDir;
            }
            walk.leg = 0;
            legsOutside = -1;
            legWasOutside = true;
        } else {
            // At a corner one direction turns back towards home while the other is kept, which
            // starts the next side of the diamond.
            if (dx != 0) {
                walk.xDir = Inward(dx);
            } else {
                walk.yDir = Inward(dy);
            }
            walk.X += walk.xDir;
            walk.Y += walk.yDir;
            ++walk.leg;
            legsOutside += legWasOutside ? 1 : 0;
            legWasOutside = true;
        }
    }
    return false;
}

bool WorldSections::GetNextMapDraw(Vector2 playerPos, int& x, int& y) {
    if (mapSectionsLeft <= 0) {
        x = -1;
        y = -1;
        return false;
    }
    // One tile is 16 units wide, so 3200 becomes tile 200.
    const Vector2 position = playerPos * 0.0625f;
    const Point home = SectionOf(position);
    const auto startWalk = [home](Vector2 center) {
        const Point offset = OffsetFromMiddle(center, home);
        // Home counts as a finished round, so the first step from it leads out to the nearest
        // ring.
        return IterationState{center, home.X, home.Y, kLegsPerRound, Inward(offset.X), Inward(offset.Y)};
    };

    // While the player stays in one section, the walk resumes at the section handed out last,
    // finds it drawn and moves on. This spares going over the inner rings again on each call.
    IterationState walk = SectionOf(prevMap.centerPos) == home ? prevMap : startWalk(position);
    if (!WalkToUndrawn(walk, home, OffsetFromMiddle(position, home))) {
        walk = startWalk(walk.centerPos);
        if (!WalkToUndrawn(walk, home, OffsetFromMiddle(walk.centerPos, home))) {
            throw Exception("Infinite loop in WorldSections.GetNextMapDraw");
        }
    }

    x = walk.X;
    y = walk.Y;
    data[x + y * width][BitIndex_SectionMapDrawn] = true;
    --mapSectionsLeft;
    prevMap = walk;
    prevMap.centerPos = position;
    return true;
}

} // namespace sod
