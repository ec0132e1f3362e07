// Base class of components that handle deep links. `Mark` says which links the component accepts, and `Routes` lists
// its handlers. A handler's parameters are the fields of a record, filled by name from the link's query (see
// `Parameters::Read`):
//
//     // zumbles://shop/offer?item=hat&count=3
//     class ShopLinks : public Component, public IDeepLinkController {
//         struct Offer {
//             std::string item;
//             int count = 0;
//             RECORD(item, count)
//         };
//         DLControllerAttribute Mark() const override { return {.authority = "shop"}; }
//         std::vector<RouteMethodInstance> Routes() override { return {Route("offer", &ShopLinks::Open)}; }
//         void Open(const Offer& offer);
//     };
#pragma once

#include <compare>

#include "engine/scene/Component.h"
#include "engine/system/Parameters.h"

namespace Harbleck {

inline constexpr const char* DEEP_LINK_SCHEME = "zumbles";

// The scheme and authority of the links that a component accepts. Both must be lower case, since links are converted to
// lower case before they are compared.
struct DLControllerAttribute {
    std::string scheme = DEEP_LINK_SCHEME;
    std::string authority = "";

    auto operator<=>(const DLControllerAttribute&) const = default;
};

using LinkParameters = std::map<std::string, std::string>;

struct RouteMethodInstance {
    Ref<Component> classInstance;
    std::string route;
    std::function<void(const LinkParameters&, const Parameters::Complaint&)> method;
};

class IDeepLinkController {
public:
    virtual DLControllerAttribute Mark() const = 0;
    virtual std::vector<RouteMethodInstance> Routes() = 0;

protected:
    ~IDeepLinkController() = default;

    template <class Self, HasFields Arguments>
    RouteMethodInstance Route(std::string route, void (Self::*handler)(const Arguments&)) {
        Self* self = static_cast<Self*>(this);
        return {self, std::move(route), [=](const LinkParameters& parameters, const Parameters::Complaint& complain) {
                    Arguments arguments{};
                    Parameters::Read(arguments, parameters, complain);
                    (self->*handler)(arguments);
                }};
    }

    template <class Self>
    RouteMethodInstance Route(std::string route, void (Self::*handler)()) {
        Self* self = static_cast<Self*>(this);
        return {self, std::move(route), [=](const auto&...) { (self->*handler)(); }};
    }
};

}  // namespace Harbleck
