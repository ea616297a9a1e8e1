#include "game/world/framing/SectionFraming.h"

#include "base/collections/Bits64.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/WorldSections.h"

namespace sod::WorldGen {
namespace {

constexpr int kSectionWidth = 200;
constexpr int kSectionHeight = 150;
/// A strip and its border fit the 64 bits of a column.
constexpr int kStripHeight = 50;
constexpr int kMapRedrawDelay = 10;

WorldSections& Sections() {
    return Deref(Main::sectionManager());
}

/// Marks the strip's invisible cells, leaving a border of one cell, and returns how many there are.
int MarkInvisibleCells(Vertical64BitStrips& marks, int xStart, int yStart, int width, int height) {
    int count = 0;
    for (int column = 0; column < width; ++column) {
        for (int row = 0; row < height; ++row) {
            const Tile tile = Main::tile(xStart + column, yStart + row);
            if (tile.invisibleBlock() || tile.invisibleWall()) {
                marks[column + 1][row + 1] = true;
                ++count;
            }
        }
    }
    return count;
}

} // namespace

void GetSectionBounds(int sectionStartX, int sectionStartY, int sectionEndXInclusive, int sectionEndYInclusive,
                      int& tileStartX, int& tileEndX, int& tileStartY, int& tileEndY) {
    tileStartX = Min(Max(sectionStartX * kSectionWidth, 1), Main::maxTilesX - 2);
    tileStartY = Min(Max(sectionStartY * kSectionHeight, 1), Main::maxTilesY - 2);
    tileEndX = Min((sectionEndXInclusive + 1) * kSectionWidth, Main::maxTilesX - 2);
    tileEndY = Min((sectionEndYInclusive + 1) * kSectionHeight, Main::maxTilesY - 2);
}

void SectionTileFrameWithCheck(int startX, int startY, int endX, int endY) {
    WorldSections& sections = Sections();
    for (int x = Netplay::GetSectionX(startX); x <= Netplay::GetSectionX(endX); ++x) {
        for (int y = Netplay::GetSectionY(startY); y <= Netplay::GetSectionY(endY); ++y) {
            if (!sections.SectionLoaded(x, y) || sections.SectionFramed(x, y)) {
                continue;
            }
            SectionTileFrame(x, y, x, y);
            if (!sections.AnyUnfinishedSections()) {
                return;
            }
        }
    }
}

void SectionTileFrame(int sectionStartX, int sectionStartY, int sectionEndXInclusive, int sectionEndYInclusive) {
    Main::mapTime() = Main::mapTimeMax() + kMapRedrawDelay;
    const ScopedValue quietMap(noMapUpdate, true);
    // The range may come from a peer.
    const int firstX = Max(sectionStartX, 0);
    const int firstY = Max(sectionStartY, 0);
    const int lastX = Min(sectionEndXInclusive, Netplay::GetSectionX(Main::maxTilesX));
    const int lastY = Min(sectionEndYInclusive, Netplay::GetSectionY(Main::maxTilesY));
    Point start;
    Point end;
    GetSectionBounds(firstX, firstY, lastX, lastY, start.X, end.X, start.Y, end.Y);
    for (int y = start.Y - 1; y <= end.Y; ++y) {
        for (int x = start.X - 1; x <= end.X; ++x) {
            Main::tile(x, y).TileFramed(false);
        }
    }
    for (int x = firstX; x <= lastX; ++x) {
        for (int y = firstY; y <= lastY; ++y) {
            Sections().SetSectionFramed(x, y);
        }
    }
}

void RefreshSections(int startX, int startY, int endX, int endY) {
    for (int x = Netplay::GetSectionX(startX); x <= Netplay::GetSectionX(endX); ++x) {
        for (int y = Netplay::GetSectionY(startY); y <= Netplay::GetSectionY(endY); ++y) {
            if (Sections().SectionNeedsRefresh(x, y)) {
                RefreshSection(x, y);
            }
        }
    }
}

void RefreshSection(int sectionX, int sectionY) {
    Point start;
    Point end;
    GetSectionBounds(sectionX, sectionY, sectionX, sectionY, start.X, end.X, start.Y, end.Y);
    const ScopedValue quietMap(noMapUpdate, true);
    int totalEcho = 0;
    int totalFramed = 0;
    for (int y = start.Y; y < end.Y; y += kStripHeight) {
        RefreshStrip(start.X, y, end.X, Min(y + kStripHeight, end.Y), totalEcho, totalFramed);
    }
    Sections().SetSectionAsRefreshed(sectionX, sectionY);
}

void RefreshStrip(int xStart, int yStart, int xEnd, int yEnd, int& totalEcho, int& totalFramed) {
    const int width = xEnd - xStart;
    const int height = yEnd - yStart;
    if (width > kSectionWidth || height > kStripHeight) {
        throw IndexOutOfRangeException("A strip to refresh is at most 200 by 50 cells.");
    }
    static Vertical64BitStrips bitStrip(kSectionWidth + 2);
    const int invisibleCells = MarkInvisibleCells(bitStrip, xStart, yStart, width, height);
    if (invisibleCells == 0) {
        return;
    }
    const ScopeGuard clear([] { bitStrip.Clear(); });
    bitStrip.Expand3x3();
    for (int column = 0; column <= width + 1; ++column) {
        const Bits64 marks = bitStrip[column];
        for (int row = 0; row <= height + 1 && !marks.IsEmpty(); ++row) {
            if (marks[row]) {
                ++totalFramed;
                Reframe(xStart - 1 + column, yStart - 1 + row);
            }
        }
    }
    totalEcho += invisibleCells;
}

} // namespace sod::WorldGen
