// A large red line at the bottom of the screen, for what a tester must not miss. It comes only while the console is
// open, and then stays until it is closed itself.
#pragma once

#include <optional>
#include <string>

#include "engine/scene/Component.h"

namespace Harbleck::Utils::Debug {

class DebugErrorText : public Component {
public:
    AUTHORED(Component)

    // Without a text, the last one.
    static void Show(std::optional<std::string> text = {});
    static void Close();

protected:
    void OnUpdate() override;

private:
    std::string labelError = "Check console for errors!";
};

}  // namespace Harbleck::Utils::Debug
