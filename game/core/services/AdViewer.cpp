#include "game/core/services/AdViewer.h"

#include "game/core/popups/Notices.h"

void AdViewer::PlayAdRewarded(std::string_view, std::function<void(bool)> callback, std::string_view,
                              std::string_view) {
    GlobalMessage::Show();
    if (callback) callback(false);
}

void AdViewer::PlayAdInterstitial(std::function<void()> onComplete, std::string_view, std::string_view) {
    if (onComplete) onComplete();
}
