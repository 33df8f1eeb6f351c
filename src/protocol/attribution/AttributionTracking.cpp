/*
 * Builds events about purchases and the player and passes them to the attribution service. The
 * settings are read once, on construction; SetUp then has to supply a service, because events
 * tracked earlier are dropped. A payment is tracked at once, while the description of the user
 * first waits briefly for the advertising id.
 */
#include "protocol/attribution/AttributionTracking.h"

#include <cstdlib>
#include <sys/utsname.h>

#include "engine/core/Files.h"
#include "engine/core/Loop.h"
#include "frame/json/Json.h"
#include "frame/log/GDebug.h"
#include "protocol/GameModel.h"

namespace ZQ {

DESCRIBE(AttributionSetUp, ATTRIBUTION_SDK_TOKEN, eventBuffering, sendInBackground, launchDeferredDeeplink,
         ANDROID_PAYMENT, USER_INFORMATION_EVENT)

void DesktopAttribution::Track(const AttributionEvent& event) {
    // A token T with one parameter a of value b and no revenue gives "attribution event T, a: b".
    std::string line = "attribution event " + event.token;
    for (auto& [name, value] : event.parameters) line += ", " + name + ": " + value;
    if (event.revenue) line += engine::Format(", {0} {1}", event.revenue->amount, event.revenue->currency);
    GDebug::Info.Log(line);
}

AttributionTracking& AttributionTracking::Instance() { return engine::The<AttributionTracking>(); }

AttributionTracking::AttributionTracking() {
    const auto file = engine::ReadResource("Settings/AttributionSetUp.json");
    // A file that cannot be parsed is logged and does not stop the game. If the token is still
    // empty then, tracking stays off.
    try {
        GameEngine::GameJson::Json::FromJsonOverwrite(file.text, &settings);
    } catch (const std::exception& e) {
        GDebug::Exception.Log(e);
    }
}

void AttributionTracking::SetUp(std::unique_ptr<IAttribution> s) {
    service = std::move(s);
    // Without a token the service is kept but not started, and Track holds events back by the same
    // test.
    if (!settings.ATTRIBUTION_SDK_TOKEN.empty()) service->Start(settings);
}

void AttributionTracking::Track(const AttributionEvent& event) {
    if (service && !settings.ATTRIBUTION_SDK_TOKEN.empty()) service->Track(event);
}

static std::string FriendId() {
    const auto* model = API::ZQGameModel::GetInstance();
    // Each pointer is tested before the next is reached; a gap anywhere gives an empty id.
    return model && model->UpdateInfo && model->UpdateInfo->Player ? model->UpdateInfo->Player->FriendId : "";
}

void AttributionTracking::PaymentInfo(double amount) {
    // The amount goes out twice, as revenue with its currency and again as a text parameter.
    AttributionEvent event{Instance().settings.ANDROID_PAYMENT, {}, AttributionEvent::Revenue{amount, "JPY"}};
    if (const auto id = FriendId(); !id.empty()) event.parameters.emplace_back("friendId", id);
    event.parameters.emplace_back("revenue", engine::Format("{0}", amount));
    Instance().Track(event);
}

void AttributionTracking::UserIDFA() { Go(Instance().DescribeUser()); }

static std::string System() {
    // Zeroed first, so the fields are empty strings if uname fails without filling them. The
    // result is then a single space, which DescribeUser drops as blank.
    utsname name{};
    uname(&name);
    return std::string(name.sysname) + ' ' + name.release;
}

static std::string Language() {
    // getenv gives null for an unset variable, and a string_view must not be built from null.
    const char* setting = std::getenv("LANG");
    const std::string_view language = setting ? setting : "";
    return language.starts_with("ja")   ? "Japanese"
           : language.starts_with("zh") ? "Chinese"
           : language.starts_with("en") ? "English"
                                        : "Unknown";
}

Task<> AttributionTracking::DescribeUser() {
    // The service is dereferenced below, before Track makes its own test.
    if (!service) co_return;
    AttributionEvent event{settings.USER_INFORMATION_EVENT, {}, {}};
    auto add = [&event](const char* name, const std::string& value) {
        // Values that are empty or only blanks are left out, so callers need not test them.
        if (value.find_first_not_of(" \t") != value.npos) event.parameters.emplace_back(name, value);
    };
    try {  // worth a moment, but the event goes out without it as well
        add("android_id", co_await engine::Within(2, service->AdvertisingId()));
    } catch (const std::exception& e) {
        GDebug::Warning.LogFormat("no advertising id: {0}", e.what());
    }
    const char* version = std::getenv("APP_VERSION");
    add("os_name", System());
    add("country", Language());
    add("device_type", "Desktop");
    add("os_version", System());
    add("app_version_short", version ? version : "");
    add("friend_id", FriendId());
    add("activity_kind", "event");
    Track(event);
}

}  // namespace ZQ
