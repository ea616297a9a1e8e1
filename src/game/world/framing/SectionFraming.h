#pragma once

namespace sod::WorldGen {

/// Marks as framed every loaded section that touches the rectangle of cells, ends included.
void SectionTileFrameWithCheck(int startX, int startY, int endX, int endY);
/// Marks a range of sections as framed, so that their cells are framed afresh when they are next drawn.
void SectionTileFrame(int sectionStartX, int sectionStartY, int sectionEndXInclusive, int sectionEndYInclusive);
/// Refreshes those sections touching the rectangle of cells that need it.
void RefreshSections(int startX, int startY, int endX, int endY);
/// Reframes a section around its invisible blocks and walls, after they have been shown or hidden.
void RefreshSection(int sectionX, int sectionY);
/// The same for a strip of at most 200 by 50 cells, ends excluded; adds to the counts of cells found and framed.
void RefreshStrip(int xStart, int yStart, int xEnd, int yEnd, int& totalEcho, int& totalFramed);
/// The cells of a range of sections, kept off the world's edges.
void GetSectionBounds(int sectionStartX, int sectionStartY, int sectionEndXInclusive, int sectionEndYInclusive,
                      int& tileStartX, int& tileEndX, int& tileStartY, int& tileEndY);

} // namespace sod::WorldGen
