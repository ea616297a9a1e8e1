#pragma once

#include <stdexcept>
#include <string>

namespace sod {

/// The root of every failure the game raises itself. Guards catch `std::exception`, which covers libraries too.
class Exception : public std::runtime_error {
public:
    Exception();
    explicit Exception(const char* message);
    explicit Exception(const std::string& message);
    ~Exception() override;

    std::string Message() const { return what(); }
};

/// A caller passed something the operation cannot work with.
struct ArgumentException : Exception {
    using Exception::Exception;
};

struct ArgumentNullException : ArgumentException {
    using ArgumentException::ArgumentException;
};

struct ArgumentOutOfRangeException : ArgumentException {
    using ArgumentException::ArgumentException;
};

/// An index outside an `Array`, `Array2D` or `List`.
struct IndexOutOfRangeException : Exception {
    using Exception::Exception;
};

struct KeyNotFoundException : Exception {
    using Exception::Exception;
};

/// An empty slot was used as if it held a record.
struct NullReferenceException : Exception {
    using Exception::Exception;
};

/// The object is in no state for the operation.
struct InvalidOperationException : Exception {
    using Exception::Exception;
};

struct InvalidCastException : Exception {
    using Exception::Exception;
};

struct NotImplementedException : Exception {
    using Exception::Exception;
};

struct NotSupportedException : Exception {
    using Exception::Exception;
};

struct OverflowException : Exception {
    using Exception::Exception;
};

/// Text or bytes that do not have the expected form.
struct FormatException : Exception {
    using Exception::Exception;
};

/// A file that is not of the kind it claims to be.
struct FileFormatException : FormatException {
    using FormatException::FormatException;
};

struct IOException : Exception {
    using Exception::Exception;
};

struct EndOfStreamException : IOException {
    using IOException::IOException;
};

struct FileNotFoundException : IOException {
    using IOException::IOException;
};

/// Well-formed data whose content makes no sense, such as a damaged compressed stream.
struct InvalidDataException : IOException {
    using IOException::IOException;
};

// Out of line, so that a check in an inline accessor costs its callers one compare and one branch.
[[noreturn, gnu::cold]] void ThrowIndexOutOfRange(int index, int length);
[[noreturn, gnu::cold]] void ThrowArgumentOutOfRange(const char* message);
[[noreturn, gnu::cold]] void ThrowInvalidOperation(const char* message);
[[noreturn, gnu::cold]] void ThrowNullReference(const char* what = "An empty slot was used.");
[[noreturn, gnu::cold]] void ThrowKeyNotFound();
[[noreturn, gnu::cold]] void ThrowDuplicateKey();

/// Gives the index back when it lies in 0..length-1, and throws otherwise.
[[gnu::always_inline]] constexpr int CheckIndex(int index, int length) {
    if (static_cast<unsigned>(index) >= static_cast<unsigned>(length)) [[unlikely]] {
        ThrowIndexOutOfRange(index, length);
    }
    return index;
}

/// What a raw or smart pointer points at; throws when it is null.
template <class Pointer>
constexpr auto& Deref(const Pointer& pointer) {
    if (!pointer) [[unlikely]] {
        ThrowNullReference();
    }
    return *pointer;
}

} // namespace sod
