// Shows testers an error as a large red line at the bottom of the screen, until `Close` is called. Does nothing unless
// the debug console is open.
#pragma once

#include <optional>
#include <string>

#include "engine/scene/Component.h"

namespace Harbleck::Utils::Debug {

class DebugErrorText : public Component {
public:
    AUTHORED(Component)

    // Without a text, the previous one is shown again.
    static void Show(std::optional<std::string> text = {});
    static void Close();

protected:
    void OnUpdate() override;

private:
    std::string labelError = "Check console for errors!";
};

}  // namespace Harbleck::Utils::Debug
