// What guests call, as far as the host can tell whether they may.
#pragma once

namespace sod::Netplay {

/// Whether a guest can have pulled such a creature out of the water there.
bool CanFishOut(int client, int npcType, Point cell);
/// Whether nobody at home is too weak for what the guest calls upon everybody. Else the guest reads who is.
bool OverrunsNobody(int client);
/// Whether a boss or an event answers a guest at this time: a creature's type, or the code of an event.
bool CanCall(int client, int typeOrCode);

} // namespace sod::Netplay
