// What the world's bestiary has learnt, on the wire. Without a client it goes to all of them.
#pragma once

namespace sod::NetBestiaryModule {

void SendKillCount(int npcNetId, int count, std::optional<int> client = std::nullopt);
void SendSight(int npcNetId, std::optional<int> client = std::nullopt);
void SendChat(int npcNetId, std::optional<int> client = std::nullopt);

} // namespace sod::NetBestiaryModule
