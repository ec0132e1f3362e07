// The revenue of one shown advert, as reported by its ad network.
#pragma once

#include <string>

namespace Harbleck {

struct ImpressionData {
    std::string impression_id, ad_placement, ad_platform, ad_source, ad_unit_id, ad_unit_name, ad_format, currency;
    double value = 0;
};

}  // namespace Harbleck
