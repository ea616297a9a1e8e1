#pragma once

#include "content/localization/LocalizedText.h"

namespace sod {

class ItemTooltip;

// Names by id. An id that has none gives the empty text, unless it says otherwise.
namespace Lang {

/// Also takes the negative ids of old files.
LocalizedText GetItemName(int id);
const std::string& GetItemNameValue(int id);
/// Also takes the negative ids of variants.
LocalizedText GetNPCName(int netID);
const std::string& GetNPCNameValue(int netID);
LocalizedText GetProjectileName(int type);
LocalizedText GetEmojiName(int id);

// These throw for an id out of range.
const std::string& GetBuffName(int id);
const std::string& GetBuffDescription(int id);
const ItemTooltip* GetTooltip(int itemId);

} // namespace Lang
} // namespace sod
