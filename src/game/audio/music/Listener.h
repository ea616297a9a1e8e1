#pragma once

#include "game/entities/PlayerPool.h"

namespace sod {

/// Where the local player is, in the terms by which music is chosen. Heights are world pixels.
struct Listener {
    bool AboveSurface() const { return y < surfaceLine; }
    bool BelowSurface() const { return y > surfaceLine; }
    /// Below the top of the rock layer itself, not the rock line.
    bool InRockLayer() const;
    bool InUnderworld() const;
    /// The caverns of an upside-down world, where its weather is.
    bool InRemixOutdoors() const;
    bool InSpace() const;
    bool InTown() const;
    bool InTemple() const;
    bool InMushrooms() const;
    /// Where both evils meet, the one with more tiles counts.
    bool InCorruption() const;
    /// Whether the middle of the screen is.
    bool AtOcean() const;
    bool BehindDesertWall() const;
    bool UnderRemixBloodMoon() const;
    /// Whether a pumpkin or frost moon would be heard here.
    bool HearsMoonEvents() const;

    Listener();

    const Player& player;
    double y;
    /// Half a screen below the surface and the top of the rock, so that the music changes as they leave the view.
    double surfaceLine;
    double rockLine;
};

} // namespace sod
