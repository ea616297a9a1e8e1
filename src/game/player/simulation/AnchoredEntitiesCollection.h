#pragma once

#include "base/core/List.h"
#include "base/math/Point.h"

namespace sod {

/// Who occupies which seat or bed. Rebuilt every tick, so that those who share one can be stacked.
class AnchoredEntitiesCollection {
public:
    void ClearNPCAnchors() { _anchoredNPCs.Clear(); }
    void ClearPlayerAnchors() { _anchoredPlayers.Clear(); }
    void AddNPC(int npcIndex, Point coords) { _anchoredNPCs.Add({npcIndex, coords}); }

    /// The stacked index is the number of those who were there first.
    void AddPlayerAndGetItsStackedIndexInCoords(int playerIndex, Point coords, int& stackedIndexInCoords) {
        stackedIndexInCoords = GetEntitiesInCoords(coords);
        _anchoredPlayers.Add({playerIndex, coords});
    }

    int GetEntitiesInCoords(Point coords) const {
        return static_cast<int>(std::ranges::count(_anchoredNPCs, coords, &IndexPointPair::coords) +
                                std::ranges::count(_anchoredPlayers, coords, &IndexPointPair::coords));
    }
    int GetNextPlayerStackIndexInCoords(Point coords) const { return GetEntitiesInCoords(coords); }
    int AnchoredPlayersAmount() const { return _anchoredPlayers.Count(); }

private:
    struct IndexPointPair {
        int index;
        Point coords;
    };

    List<IndexPointPair> _anchoredNPCs;
    List<IndexPointPair> _anchoredPlayers;
};

} // namespace sod
