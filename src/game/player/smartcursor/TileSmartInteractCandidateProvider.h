/*
 * Packs a tile cell into one integer key and back, and declares the source of smart-interact
 * candidates for tiles, which holds its target list and its candidate object as members.
 */
#pragma once

#include "game/player/smartcursor/SmartInteractSystem.h"

namespace sod {

/// Offers the usable furniture within reach, and fills the sets of highlighted cells.
class TileSmartInteractCandidateProvider final : public ISmartInteractCandidateProvider {
public:
    /// A cell's key in `Main::SmartInteractTileCoords()`.
    static constexpr int JoinValue(int x, int y) { return x | (y << 16); }
    // The mask keeps 12 bits of the row, so a round trip needs x from 0 to 65535 and y from 0 to
    // 4095. For example, (5, 3) joins to 196613 and splits back to (5, 3).
    static constexpr Point SplitValue(int key) { return {key & 0xFFFF, (key >> 16) & 0xFFF}; }

    void ClearSelfAndPrepareForCheck() override;
    ISmartInteractCandidate* ProvideCandidate(const SmartInteractScanSettings& settings) override;

private:
    struct ReusableCandidate final : ISmartInteractCandidate {
        void WinCandidacy() override;

        bool _strictSettings = false;
        int _aimedX = 0;
        int _aimedY = 0;
        int _lx = 0;
        int _ly = 0;
        int _hx = 0;
        int _hy = 0;
    };

    void FillPotentialTargetTiles(const SmartInteractScanSettings& settings);
    std::optional<Point> ClosestTarget(const SmartInteractScanSettings& settings) const;
    bool HighlightTargets(const SmartInteractScanSettings& settings, Point best) const;

    List<int> _targets;
    ReusableCandidate _candidate;
};

} // namespace sod
