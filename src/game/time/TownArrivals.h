// Who may move into town, and who comes first.
#pragma once

namespace sod {

struct BestiaryUnlockProgressReport {
    int EntriesTotal = 0;
    float CompletionAmountTotal = 0;

    /// From 0 to 1.
    float CompletionPercent() const { return EntriesTotal == 0 ? 1 : CompletionAmountTotal / ToFloat(EntriesTotal); }
};

namespace Main {

/// Every two minutes of daytime, rebuilds `townNPCCanSpawn` and `WorldGen::prioritizedTownNPCType`.
void UpdateTime_SpawnTownNPCs();
/// False for the town folk who never take a house.
bool IsResidentType(int npcType);
BestiaryUnlockProgressReport GetBestiaryProgressReport();

} // namespace Main
} // namespace sod
