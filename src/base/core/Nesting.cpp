/*
 * Measures how deeply a JSON or BSON document is nested before anything builds it in memory. The
 * parser reports each opening and closing to `DepthGauge`, which holds just a counter and throws
 * once the limit is passed.
 */
#include "base/core/Nesting.h"

#include <nlohmann/json.hpp>

namespace sod {
namespace {

using Json = nlohmann::json;

constexpr int kDeepest = 64;

/// Follows a document without keeping any of it.
class DepthGauge final : public Json::json_sax_t {
public:
    bool start_object(std::size_t) override { return Descend(); }
    bool start_array(std::size_t) override { return Descend(); }
    bool end_object() override { return Ascend(); }
    bool end_array() override { return Ascend(); }
    // False ends the parse quietly, and `RequireShallow` ignores the result, so a malformed
    // document is measured only up to its first error.
    bool parse_error(std::size_t, const std::string&, const Json::exception&) override { return false; }

    bool key(string_t&) override { return true; }
    bool null() override { return true; }
    bool boolean(bool) override { return true; }
    bool number_integer(number_integer_t) override { return true; }
    bool number_unsigned(number_unsigned_t) override { return true; }
    bool number_float(number_float_t, const string_t&) override { return true; }
    bool string(string_t&) override { return true; }
    bool binary(binary_t&) override { return true; }

private:
    bool Descend() {
        // The outermost object or array counts as one: 64 nested arrays pass and the 65th throws.
        // Returning false instead would look like a syntax error and go unnoticed.
        if (++_depth > kDeepest) {
            throw FormatException(fmt::format("Its values are nested more than {} deep.", kDeepest));
        }
        return true;
    }

    bool Ascend() {
        // Siblings do not add up: `[[],[]]` reaches a depth of 2, not 3.
        --_depth;
        return true;
    }

    int _depth = 0;
};

void RequireShallow(std::span<const std::uint8_t> document, Json::input_format_t format) {
    DepthGauge gauge;
    Json::sax_parse(document.begin(), document.end(), &gauge, format);
}

} // namespace

void RequireShallowJson(std::string_view text) {
    RequireShallowJson(std::span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()));
}

void RequireShallowJson(std::span<const std::uint8_t> text) {
    RequireShallow(text, Json::input_format_t::json);
}

void RequireShallowBson(std::span<const std::uint8_t> document) {
    RequireShallow(document, Json::input_format_t::bson);
}

} // namespace sod
