#pragma once

namespace sod {

/// Which sections of the world one local user has loaded, framed and mapped. Queries are false outside the grid.
class WorldSections {
public:
    static constexpr int BitIndex_SectionLoaded = 0;
    static constexpr int BitIndex_SectionFramed = 1;
    static constexpr int BitIndex_SectionMapDrawn = 2;
    static constexpr int BitIndex_SectionNeedsRefresh = 3;

    WorldSections(int numSectionsX, int numSectionsY);

    bool AnyUnfinishedSections() const { return frameSectionsLeft > 0; }
    bool AnyNeedRefresh() const { return _sectionsNeedingRefresh > 0; }
    int TotalMapSections() const { return width * height; }

    bool SectionLoaded(int x, int y) const { return Has(x, y, BitIndex_SectionLoaded); }
    bool SectionFramed(int x, int y) const { return Has(x, y, BitIndex_SectionFramed); }
    bool MapSectionDrawn(int x, int y) const { return Has(x, y, BitIndex_SectionMapDrawn); }
    bool SectionNeedsRefresh(int x, int y) const { return Has(x, y, BitIndex_SectionNeedsRefresh); }

    /// A section that is loaded again has to be framed again.
    void SetSectionLoaded(int x, int y);
    void SetAllSectionsLoaded();
    /// Loads every section that a rectangle of tiles touches.
    void SetTilesLoaded(int startX, int startY, int endXInclusive, int endYInclusive);
    void SetSectionFramed(int x, int y);
    void SetSectionAsRefreshed(int x, int y);
    void SetAllFramedSectionsAsNeedingRefresh();

    void ClearMapDraw();
    /// Picks the next section for the map, outward from a pixel position, and marks it drawn. False when none is left.
    bool GetNextMapDraw(Vector2 playerPos, int& x, int& y);

    const int width;
    const int height;
    int mapSectionsLeft;
    int frameSectionsLeft = 0;
    /// Draws one more slice of the section being mapped, and tells whether any is left. Empty between sections.
    std::function<bool()> CurrentMapSection;

private:
    /// A walk around the player's section in ever larger diamonds.
    struct IterationState {
        /// In tiles; at first far outside any world, so that the next walk starts afresh.
        Vector2 centerPos{-3200, -2400};
        int X = 0;
        int Y = 0;
        int leg = 0;
        int xDir = 0;
        int yDir = 0;
    };

    bool Contains(int x, int y) const { return x >= 0 && x < width && y >= 0 && y < height; }
    bool Has(int x, int y, int bit) const { return Contains(x, y) && data[x + y * width][bit]; }
    void SetSectionLoaded(BitsByte& section);
    /// Moves the walk on to an undrawn section. False after a whole round outside the grid.
    bool WalkToUndrawn(IterationState& walk, Point home, Point offset) const;

    List<BitsByte> data;
    int _sectionsNeedingRefresh = 0;
    IterationState prevMap;
};

} // namespace sod
