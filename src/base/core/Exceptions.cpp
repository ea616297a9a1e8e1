/*
 * Builds the game's exceptions and throws the common ones for inline checks elsewhere. Whichever
 * constructor is used, the work ends in the string one, which reports the new exception to
 * `firstChanceObserver` if one is set.
 */
#include "base/core/Exceptions.h"

#include "base/core/ExceptionObserver.h"

#include <fmt/format.h>

namespace sod {

Exception::Exception() : Exception("The operation failed.") {}

Exception::Exception(const char* message) : Exception(std::string(message)) {}

Exception::Exception(const std::string& message) : std::runtime_error(message) {
    // Runs at construction, before any throw. The derived part does not exist yet, so the observer
    // sees a plain `Exception`, whatever type is being made.
    if (const ExceptionObserver observer = firstChanceObserver) {
        observer(*this);
    }
}

Exception::~Exception() = default;

void ThrowIndexOutOfRange(int index, int length) {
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
