#pragma once

namespace sod::NetMessage {

/// Whether the names cannot be told apart. Nobody may pass for another by a letter that does not show, by one of
/// another alphabet, by an accent or a capital, or by marks and blanks.
bool LookAlike(const std::string& name, const std::string& other);
/// Whether the server speaks by such a name, or knows players by their numbers so.
bool IsNameOfServer(const std::string& name);
/// Whether anybody but the client in that slot plays here by such a name. Those who are only joining keep none from
/// others.
bool IsNameTaken(const std::string& name, int slot);

/// Who plays here by the name of a client who joins. Whoever lost the connection may come back before the server has
/// noticed that it is gone. That takes ten seconds.
enum class Namesake { Nobody, PlaysOn, MayBeGone };

/// Ends the connection of one who has been silent for that long, if they come back from the same copy of the game.
Namesake SettleNamesake(int slot);
/// Once a frame: lets those go on joining whose namesake has gone, and turns away those whose namesake plays on.
void AnswerNamesakes();

} // namespace sod::NetMessage
