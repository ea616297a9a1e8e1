#pragma once

#include "base/core/Guid.h"

#include <string>
#include <string_view>

/// Tells by whom a text is, to those who have met them before (Ed25519). Each time they ask for it with another
/// challenge, so that nobody can repeat it.
namespace sod::Signature {

/// Goes with the text, and tells nothing of the secret.
std::string Sign(std::string_view text, const Guid& challenge, const Guid& secret);

/// A name that only the holder of this secret can sign with.
std::string NameOf(const Guid& secret);

/// The same, of whoever signed. Empty unless this is their signature.
std::string SignerOf(std::string_view text, const Guid& challenge, std::string_view signature);

} // namespace sod::Signature
