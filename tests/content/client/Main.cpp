// Installs the content that a server offers, as fast as it can:
//     content_client ADDRESS DATA
#include <cstdio>
#include <ctime>

#include "content/assets/AssetBundleManager.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

int main(int count, char** words) {
    if (count != 3) return 2;
    engine::App app;
    engine::The<engine::Clock>().Step(double(std::time(nullptr)));
    engine::The<engine::Folders>().data = words[2];
    engine::The<engine::Reports>().sink = [](auto...) {};
    auto& loop = engine::The<engine::Loop>();
    const engine::InScope in(loop.scope);
    auto download = Nuvo::AssetBundleManager::DownloadAssetBundle(words[1], nullptr);
    while (!download.Done()) loop.Frame(1.0 / 60);
    return download.Result() ? 0 : 1;
}
