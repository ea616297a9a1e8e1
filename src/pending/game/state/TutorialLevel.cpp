/*
 * Describes a tutorial that asks nothing of the player. Events such as placing an item record no
 * progress, and the queries report it as neither waiting for the guide nor complete, with an empty
 * guide text.
 */
#include "game/state/TutorialLevel.h"

namespace sod {

void TutorialLevel::Update() {
    Pending();
}

void TutorialLevel::OnItemPlaced(int, int) {
    Pending();
}

void TutorialLevel::OnGuideDialogueOpen() {
    Pending();
}

bool TutorialLevel::WaitsForGuideDialogue() const {
    Pending();
    return {};
}

std::string TutorialLevel::GetGuideString() const {
    Pending();
    return {};
}

bool TutorialLevel::IsComplete() const {
    Pending();
    return {};
}

} // namespace sod
