// Which world is loaded, and its day-to-day records.
#pragma once

#include "framework/services/SharedText.h"

#include "base/core/Array.h"
#include "base/core/List.h"
#include "content/ids/ItemID.h"

namespace sod {

class FileMetadata;
class WorldFileData;

} // namespace sod

namespace sod::Main {

/// The file entry of the world being played or created. Starts as a blank entry.
extern std::shared_ptr<WorldFileData> ActiveWorldFileData;
/// The header of the loaded world's file.
inline std::shared_ptr<FileMetadata> WorldFileMetadata;

/// The path of the active entry's file.
std::string worldPathName();

inline std::string worldName;
inline int worldID = 0;

/// What a long job such as loading or generating is doing, for the status screen.
inline SharedText statusText;
inline std::string oldStatusText;

/// The travelling merchant's stock, as item ids.
inline Array<int, 40> travelShop{};

/// The fish that the angler asks for.
extern const Array<int, 41> anglerQuestItemNetIDs;
/// Today's fish, as an index into anglerQuestItemNetIDs.
inline int anglerQuest = 0;
/// The names of the players who have handed it in.
inline List<std::string> anglerWhoFinishedToday;

/// Updates since town dwellers last tried to move in.
inline int checkForSpawns = 0;

// The wall boss: its slot or -1, the pixel rows it spans, and its animation counter.
inline int wofNPCIndex = -1;
inline int wofDrawAreaTop = 0;
inline int wofDrawAreaBottom = 0;
inline int wofDrawFrameIndex = 0;

inline bool AnnouncementBoxDisabled = false;
/// How far an announcement box is heard, in pixels; -1 for everywhere.
inline int AnnouncementBoxRange = -1;

/// Reads the two announcement box settings from the launch parameters.
void FindAnnouncementBoxStatus();

} // namespace sod::Main
