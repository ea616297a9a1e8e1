// What entering, leaving and renaming a world ask of the current user's interface.
#pragma once

namespace sod {

class WorldFileData;

namespace GUIWorldRequests {

// These run the action at once, or warn first and leave it to the warning's continue button.
void CheckDiskSpace(std::function<void()> continueAction);
void CheckMemoryForLargeWorld(std::function<void()> continueAction);

/// Takes journey mode's duplication page off the page icons.
void CloseDuplication();
/// Closes whatever the user has open over the world, and drops what they have not applied.
void CloseInterface();
/// Selects a world that has just been made.
void ShowInWorldList(const WorldFileData& world);
/// Has the list of worlds show `Main::statusText`.
void ShowStatusInWorldList();

} // namespace GUIWorldRequests

} // namespace sod
