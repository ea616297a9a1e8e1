#pragma once

// The texts that the game reaches by number or composes from its state.

#include "content/localization/Chatter.h"
#include "content/localization/Dialogue.h"
#include "content/localization/Durations.h"
#include "content/localization/EventTexts.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "content/localization/MapLegend.h"
#include "content/localization/Names.h"
#include "content/localization/Tooltips.h"
