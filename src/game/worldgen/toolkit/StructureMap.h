#pragma once

namespace sod {

/// The areas that the structures of one generation have claimed. Safe on any thread.
class StructureMap {
public:
    /// Whether the area is inside the world and, with its padding, clear of protected areas and of other tiles.
    bool CanPlace(Rectangle area, std::span<const bool> validTiles, int padding = 0) const;
    bool CanPlace(Rectangle area, int padding = 0) const;
    void AddStructure(Rectangle area, int padding = 0);
    /// Also keeps later structures away.
    void AddProtectedStructure(Rectangle area, int padding = 0);
    Rectangle GetBoundingBox() const;
    /// Lifts the protection; the areas stay recorded.
    void Reset();

private:
    List<Rectangle> _structures;
    List<Rectangle> _protectedStructures;
    mutable std::mutex _lock;
};

} // namespace sod
