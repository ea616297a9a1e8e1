// What runs by itself, such as a sensor, sleeps when a world is opened, until somebody comes near it. So a machine that
// a stranger has hidden far from everybody is over with an earlier save of the world, or as soon as its server is
// closed.
#pragma once

namespace sod {
class Player;
}

namespace sod::Wiring {

/// Somebody is here.
void WakeAround(Vector2 place);
/// Whether nobody has been near that cell since the world was opened.
bool IsAsleep(int x, int y);
void PutAllToSleep();

/// Whether anybody has been there for less than ten minutes since then.
bool IsJustOpened();
/// Notes what could spoil a home as a world is loaded: explosives, pumps, and lava that somebody has carried up from
/// the depths. Some hide that so that it gets loose at the next start, and then with every backup. So where there are
/// or have been guests, it rests for those ten minutes, in which it can be dug out. What is poured or put up since then
/// works at once.
void NoteHazards();
/// Whether that cell rests with what it held by then.
bool IsResting(int x, int y);
/// Shows a player why something there does nothing, but not again and again.
void Explain(const Player& player, Vector2 place, std::string_view key);
/// Tells whoever sees it that it rests.
void ExplainRest(int x, int y);
/// Somebody may have taken it away.
void NoteChange(int x, int y);
/// Whether lava that is found there may come from natural lakes.
bool IsLavaDepth(int y);

} // namespace sod::Wiring
