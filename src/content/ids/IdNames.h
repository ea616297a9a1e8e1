#pragma once

#include "base/collections/IdDictionary.h"
#include "content/ids/BuffID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PrefixID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"

#include <span>

namespace sod {

using NamedId = IdDictionary::NamedId;

// Names() gives every named id of a class in value order, negative ones included; Count is not among them.
// clang-format off
namespace ItemID { std::span<const NamedId> Names(); }
namespace NPCID { std::span<const NamedId> Names(); }
namespace ProjectileID { std::span<const NamedId> Names(); }
namespace TileID { std::span<const NamedId> Names(); }
namespace WallID { std::span<const NamedId> Names(); }
namespace BuffID { std::span<const NamedId> Names(); }
namespace PrefixID { std::span<const NamedId> Names(); }
namespace EmoteID { std::span<const NamedId> Names(); }
namespace StatusID { std::span<const NamedId> Names(); }

// Search() converts between names and ids. It is built on first use, from any thread.
namespace ItemID { const IdDictionary& Search(); }
namespace NPCID { const IdDictionary& Search(); }
namespace ProjectileID { const IdDictionary& Search(); }
namespace TileID { const IdDictionary& Search(); }
namespace BuffID { const IdDictionary& Search(); }
namespace EmoteID { const IdDictionary& Search(); }
namespace StatusID { const IdDictionary& Search(); }
// clang-format on

} // namespace sod
