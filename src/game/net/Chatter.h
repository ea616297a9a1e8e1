// How much one guest may make everybody read.
#pragma once

namespace sod::Netplay {

/// Whether the others still see what a guest says or points out next, or their talking axe says. Nobody who plays by
/// hand will find the limit.
bool MaySayMore(int client);

/// The same of sparks, sounds and the like. Nobody who plays makes as many.
bool MayShowMore(int client);

/// A new game begins, in which nobody has said anything yet.
void ForgetChatter();

} // namespace sod::Netplay
