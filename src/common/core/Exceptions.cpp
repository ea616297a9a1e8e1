/*
 * Defines the base exception's constructors and the helpers that throw the specific kinds, so a
 * failed check elsewhere needs just one call. Each helper ends in its throw and does not return to
 * the caller. The index helper formats its text, while the others pass on a fixed or given one.
 */
#include "common/core/Exceptions.h"

#include <fmt/format.h>

namespace sod {

Exception::Exception() : std::runtime_error("The operation failed.") {}

Exception::Exception(const char* message) : std::runtime_error(message) {}

Exception::Exception(const std::string& message) : std::runtime_error(message) {}

Exception::~Exception() = default;

void ThrowIndexOutOfRange(int index, int length) {
    // Index 5 with length 5 gives "Index 5 is out of range for a length of 5."
    throw IndexOutOfRangeException(fmt::format("Index {} is out of range for a length of {}.", index, length));
}

void ThrowArgumentOutOfRange(const char* message) {
    throw ArgumentOutOfRangeException(message);
}

void ThrowInvalidOperation(const char* message) {
    throw InvalidOperationException(message);
}

void ThrowNullReference(const char* what) {
    throw NullReferenceException(what);
}

void ThrowKeyNotFound() {
    throw KeyNotFoundException("The key is not in the collection.");
}

void ThrowDuplicateKey() {
    throw ArgumentException("The key is already in the collection.");
}

} // namespace sod
