#pragma once

// The texts that the game reaches by number or composes from its state.

#include "content/localization/Durations.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "content/localization/Names.h"
#include "content/localization/Tooltips.h"
#include "game/texts/Chatter.h"
#include "game/texts/Dialogue.h"
#include "game/texts/EventTexts.h"
#include "game/texts/MapLegend.h"
