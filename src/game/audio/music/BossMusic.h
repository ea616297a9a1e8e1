// The music of the bosses and invasions near the screen.
#pragma once

namespace sod {

/// What a fight calls for in each soundtrack.
struct BattleTheme {
    int standard;
    int velmora;
};

/// The track for the creature in the lowest slot that has one and is near enough, or `MusicID::None`.
int NearbyBattleTrack(int BattleTheme::* soundtrack);

} // namespace sod
