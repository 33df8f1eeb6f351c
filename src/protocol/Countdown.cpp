#include "protocol/Countdown.h"

#include "frame/BaseExtensions.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"

Task<> CountDown(std::function<std::int64_t()> remainingSeconds, std::function<void(const std::string&)> show,
                 std::string last) {
    std::int64_t left = remainingSeconds();
    if (left > 0) {
        Scope corrections;
        auto correct = [&] { left = remainingSeconds(); };
        ZQ::API::ZQGameModel::OnUpdateInfo().Connect(corrections, [&](auto&) { correct(); });
        engine::The<ProtocolHooks>().FocusChanged.Connect(corrections, [&](bool) { correct(); });
        for (EachSecond second; left > 0; co_await second.Next()) {
            show(BaseExtensions::HMSString({double(left)}));
            --left;
        }
    }
    show(last);
}
