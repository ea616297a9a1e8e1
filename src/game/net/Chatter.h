// How much one guest may make everybody read.
#pragma once

namespace sod::Netplay {

/// Whether a guest's next line still goes to the others. Nobody who types it by hand will find the limit.
bool MaySayMore(int client);

/// Whether the others see the next place on the map that a guest points out.
bool MayPointOutMore(int client);

/// Whether a guest's next death or call for an event still counts. Everybody is told of each.
bool MayMakeNews(int client);

/// Whether the others see what a guest's talking axe says next.
bool MayAxeTalk(int client);

/// Whether everybody is told that somebody from that network has come or gone. Some do nothing else.
bool MayTellOfVisit(const std::string& network);

/// A new game begins, in which nobody has said anything yet.
void ForgetChatter();

} // namespace sod::Netplay
