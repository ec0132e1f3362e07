/*
 * Passes links that open the app to the components that registered a route for them. A link,
 * whether it launched the app or came later, goes through `Handle`: it's parsed, matched by
 * `RouteOf`, and its parameters are split, unescaped and given to the handler. It has to pass two
 * tests: the configuration must enable it for this platform, and a living component must have its
 * route. If either fails, the link is dropped without a message.
 */
#include "sdk/core/native/DeepLinkingManager.h"

#include "engine/app/App.h"
#include "engine/system/Http.h"
#include "engine/system/PerRun.h"
#include "engine/system/Text.h"
#include "sdk/core/SDKDebug.h"
#include "sdk/core/native/VemraTools.h"

namespace Harbleck {

namespace {
using Utils::Debug::SDKDebug;

PerRun<Ref<DeepLinkingManager>> router;

void LogLinking(const std::string& message) {
    SDKDebug::Log(SDKDebug::DeepLinking, "[DeepLinking] " + message);
}

void ComplainOfParameter(std::string_view name, std::string_view type, const std::string& problem) {
    LogLinking("Error! Provided parameter " + std::string(name) + " cannot be converted to " + std::string(type) +
               ". \nFull message: " + problem);
}

// "/shop/offer/" becomes "shop/offer". A route of slashes alone becomes empty: `min` limits the
// npos of the first search, and in the second npos + 1 is 0.
std::string_view WithoutSlashes(std::string_view route) {
    route.remove_prefix(std::min(route.find_first_not_of('/'), route.size()));
    return route.substr(0, route.find_last_not_of('/') + 1);
}

bool IsParameterName(std::string_view name) {
    // `std::isalnum` is undefined for negative values, hence the unsigned parameter.
    const auto belongs = [](unsigned char sign) { return std::isalnum(sign) || sign == '_' || sign == '.'; };
    return !name.empty() && name.front() != '.' && std::ranges::all_of(name, belongs);
}
}  // namespace

bool DeepLinkData::Matches(const Url& link) const {
    // A parsed link has its scheme and authority in lower case already, so only the entry's are
    // converted. The route isn't, so its case matters.
    return Text::Lower(scheme) == link.scheme && Text::Lower(authority) == link.authority &&
           WithoutSlashes(route) == WithoutSlashes(link.path);
}

std::optional<LinkParameters> UriExtensions::ParseQueryString(const Url& link) {
    // Accept both "?" and "&" before every parameter, as in "?price=1?gift=true". The path may contain parameters, too,
    // as in "/offer&price=1". Its first part, "/offer", is skipped, because no parameter's name contains a slash.
    LinkParameters parameters;
    const std::string text = Text::Replace(link.path + "?" + link.query, "?", "&");
    for (const std::string_view pair : Text::Split(text, '&')) {
        const size_t sign = pair.find('=');
        // A parameter without a value, such as "count=", is treated as absent. Only the first "="
        // separates, so "a=b=c" gives `a` the value "b=c".
        if (sign == pair.npos || sign + 1 == pair.size() || !IsParameterName(pair.substr(0, sign))) continue;
        if (!parameters.emplace(pair.substr(0, sign), pair.substr(sign + 1)).second) return std::nullopt;
    }
    return parameters;
}

DeepLinkingManager* DeepLinkingManager::Instance() {
    return *router;
}

void DeepLinkingManager::OnCreate() {
    if (Instance()) return Object()->DestroyNow();
    router = this;
    Object()->Survive();

    SDKDebug::InitDebugService(SDKDebug::DeepLinking);
    EnableLinks();
    // The enabled links and the controllers must be in place before the launch link is handled
    // below, or it would find no route. The cast gives null for a controller that isn't a
    // `Component`, which `RegisterController` reports.
    for (IDeepLinkController* controller : controllers) RegisterController(dynamic_cast<Component*>(controller));
    App::OnLink->Add(this, &DeepLinkingManager::Handle);
    if (!App::LaunchLink().empty()) Handle(App::LaunchLink());
}

void DeepLinkingManager::EnableLinks() {
    if (!deepLinkConfig) return;
    for (const PlatformDeepLinkData& entry : deepLinkConfig->platformDeepLinkData)
        if (entry.enabled && entry.platform == PlatformUtils::GetCurrentPlatformName())
            std::ranges::copy_if(entry.deepLinks, std::back_inserter(enabledDeepLinks), &DeepLinkData::enabled);
}

void DeepLinkingManager::RegisterController(Component* controller) {
    if (!controller) return LogLinking("Error! Cannot register a null controller");
    const std::string type(controller->Class().name);
    // Compares instances, not classes, so two components of the same class can both register.
    if (std::ranges::count(controllerInstances, controller, &Ref<Component>::Get))
        return LogLinking("Warning! Deep link controller of type '" + type + "' already registered");
    controllerInstances.push_back(controller);

    auto* marked = dynamic_cast<IDeepLinkController*>(controller);
    if (!marked)
        return LogLinking("Error! Cannot register controller. Class '" + type + "' is missing DLControllerAttribute");
    // Controllers with the same mark share one list. If two of them offer the same route, the one
    // registered first gets the link.
    std::ranges::move(marked->Routes(), std::back_inserter(controllerRoutes[marked->Mark()]));
}

// A link may contain secrets, so this class never writes it to the log.
void DeepLinkingManager::Handle(const std::string& text) {
    const auto link = Url::Parse(text);
    if (!link) return LogLinking("Error! The link isn't an absolute URL");
    const RouteMethodInstance* route = RouteOf(*link);
    if (!route) return;
    auto parameters = UriExtensions::ParseQueryString(*link);
    if (!parameters) return LogLinking("Error! The link contains a parameter twice");
    // Unescaping comes after splitting, so that an escaped "&" stays within its value:
    // "item=a%26b" gives "a&b".
    for (auto& [name, value] : *parameters) value = Http::Unescape(value);
    try {
        const auto method = route->method;  // a copy, since the handler may register further routes
        method(*parameters, ComplainOfParameter);
    } catch (...) {
        LogHandlerException("a deep link");
    }
}

// The result points into `controllerRoutes`, so it's valid only until further routes are
// registered.
const RouteMethodInstance* DeepLinkingManager::RouteOf(const Url& link) const {
    if (std::ranges::none_of(enabledDeepLinks, [&](const DeepLinkData& each) { return each.Matches(link); }))
        return nullptr;
    const auto routes = controllerRoutes.find({link.scheme, link.authority});
    if (routes == controllerRoutes.end()) return nullptr;
    for (const RouteMethodInstance& each : routes->second) {
        // Routes of destroyed components stay in the list and are skipped here, so a later
        // component with the same route can take over.
        const bool lives = each.classInstance && !each.classInstance->IsDying();
        if (lives && WithoutSlashes(each.route) == WithoutSlashes(link.path)) return &each;
    }
    return nullptr;
}

}  // namespace Harbleck
