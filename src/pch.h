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

#include "base/core/Array.h"
#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/core/BitsByte.h"
#include "base/core/Exceptions.h"
#include "base/core/List.h"
#include "base/core/Log.h"
#include "base/core/Numbers.h"
#include "base/core/OrderedMap.h"
#include "base/core/Point16.h"
#include "base/core/ScopeGuard.h"
#include "base/math/Color.h"
#include "base/math/MathHelper.h"
#include "base/math/Matrix.h"
#include "base/math/Point.h"
#include "base/math/Rectangle.h"
#include "base/math/Vector2.h"
#include "base/math/Vector2D.h"
#include "base/math/Vector3.h"
#include "base/math/Vector4.h"
#include "base/random/UnifiedRandom.h"
