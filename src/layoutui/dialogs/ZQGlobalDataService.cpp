/*
 * Answers a layout's request for a global text, named by its number, with a reactive string. Texts
 * of observable values go through a follower that formats each new value, while the version and
 * the safe area are put into a text once per request. A number without a case of its own gets the
 * shared empty text.
 */
#include "layoutui/dialogs/ZQGlobalDataService.h"

#include "engine/canvas/Screen.h"
#include "frame/Application.h"
#include "frame/Variables.h"
#include "protocol/UserService.h"

namespace ZQ {

using namespace OrvelUI;

namespace {

// Follows the source for as long as somebody holds it.
template <class T>
Reactive<std::string> Shown(const Observable<T>& source, const char* pattern = "{0}") {
    struct Follower {
        Observable<std::string> text;
        // Declared after the text so that it is destroyed before it: the callback writes to the
        // text by reference.
        Scope scope;
    };
    const auto follower = std::make_shared<Follower>();
    // The callback takes a plain reference to the text. Holding the shared pointer there would let
    // the subscription keep its own follower alive. The pattern is kept as a bare pointer, so it
    // must outlive the follower, as a literal does.
    source.Observe(*follower,
                   [&text = follower->text, pattern](const T& now) { text.Set(engine::Format(pattern, now)); });
    // The result points at the text but shares ownership of the whole follower, and so keeps the
    // subscription going.
    return {follower, &follower->text};
}

std::string SafeAreaText() {
    const auto [at, size] = engine::The<engine::Screen>().SafeArea();
    return engine::Format("(x:{0:F2}, y:{1:F2}, width:{2:F2}, height:{3:F2})", at.x, at.y, size.x, size.y);
}

}  // namespace

Reactive<std::string> ZQGlobalDataService::STRING(Uint id, Uint) {
    auto& variables = VARIABLES::Current();
    switch (GlobalDataString(id)) {
        case GlobalDataString::APP_VERSION:
            return MakeReactive(engine::The<Application>().version);
        case GlobalDataString::SCREEN_RESOLUTION:
            return Shown(variables.screenResolution);
        case GlobalDataString::PX_TO_WORLD_SCALE:
            return Shown(variables.pxToWorldScale);
        case GlobalDataString::MOST_RECENT_DEBUG:
            return Shown(variables.mostRecentDebug);
        case GlobalDataString::MOST_RECENT_OBJECT:
            return Shown(variables.lastActivatedObject);
        case GlobalDataString::ITEM_BOX_COUNT:
            return Shown(variables.itemBoxCount);
        case GlobalDataString::USER_COIN_AMOUNT:
            return Shown(UserService::Instance().ObservableCoinAmount(), "{0:N0}");
        case GlobalDataString::USER_TOTAL_HEART_AMOUNT:
            return Shown(UserService::Instance().ObservableTotalCurrencyAmount(), "{0:N0}");
        case GlobalDataString::USER_UUID:
            return Shown(UserService::Instance().Uuid);
        case GlobalDataString::SAFE_AREA:
            // A snapshot: when the safe area changes, a text handed out before keeps the old
            // numbers.
            return MakeReactive(SafeAreaText());
        default:
            return Defaults::Get().EMPTY_STRING;
    }
}

}  // namespace ZQ
