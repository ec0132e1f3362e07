/*
 * Converts a conversion model to and from JSON, turning a `JsonError` into an empty result instead
 * of passing it on.
 */
#include "sdk/services/ads/own/AdLibrary.h"

#include "engine/system/JsonText.h"

namespace Harbleck {

std::optional<ConversionModel> ConversionModel::Parse(std::string_view json) {
    try {
        return FromJson<ConversionModel>(json);
    } catch (const JsonError&) {
        return std::nullopt;
    }
}

std::string ConversionModel::ToString() const {
    return ToJson(*this, JsonLayout::Indented);
}

}  // namespace Harbleck
