// Precompiled for every source file. Only what seldom changes belongs here: an edit rebuilds the whole game.
#pragma once

// A forward declaration need not know whether its type is a class or a struct; only the Microsoft ABI tells them apart.
#pragma clang diagnostic ignored "-Wmismatched-tags"

// The stable sorts of libstdc++ 12 call a function that the same library deprecates, and clang reports that in ours.
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations"
#include <algorithm>
#pragma clang diagnostic pop

#include <array>
#include <atomic>
#include <bit>
#include <chrono>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <deque>
#include <functional>
#include <initializer_list>
#include <limits>
#include <map>
#include <memory>
#include <mutex>
#include <numbers>
#include <numeric>
#include <optional>
#include <set>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

#include <fmt/format.h>

#include "common/core/Array.h"
#include "common/core/BinaryReader.h"
#include "common/core/BinaryWriter.h"
#include "common/core/BitsByte.h"
#include "common/core/Exceptions.h"
#include "common/core/List.h"
#include "common/core/Log.h"
#include "common/core/Numbers.h"
#include "common/core/OrderedMap.h"
#include "common/core/Pending.h"
#include "common/core/Point16.h"
#include "common/core/ScopeGuard.h"
#include "common/random/UnifiedRandom.h"
#include "content/ids/Ids.h"
#include "framework/math/Color.h"
#include "framework/math/MathHelper.h"
#include "framework/math/Matrix.h"
#include "framework/math/Point.h"
#include "framework/math/Rectangle.h"
#include "framework/math/Vector2.h"
#include "framework/math/Vector2D.h"
#include "framework/math/Vector3.h"
#include "framework/math/Vector4.h"
