// Any download: a list of bundles names only files inside the store, and a bundle gives only what it holds.
#include <cstdlib>
#include <filesystem>

#include "content/assets/AssetBundle.h"
#include "content/assets/AssetBundleManifestConfig.h"
#include "engine/core/App.h"
#include "engine/core/Log.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static engine::App app;
    engine::The<engine::Reports>().sink = [](engine::Severity, std::string_view) {};
    const std::string text(reinterpret_cast<const char*>(data), size);

    if (const auto manifest = Nuvo::AssetBundleManifestConfig::Create(text))
        for (auto& entry : manifest->ContentList()) {
            const auto path = std::filesystem::path("/store/" + entry.Name).lexically_normal().string();
            if (path != "/store/" + entry.Name || manifest->Find(entry.Name) != &entry) std::abort();
        }
    // Also as the index of a bundle, which its length would seldom fit by chance.
    std::string head = "HBN1";
    for (int shift = 0; shift < 32; shift += 8) head += char(size >> shift & 255);
    for (const std::string& bytes : {text, head + text, head + text + text})
        if (const auto bundle = Nuvo::AssetBundle::Open(Nuvo::OpenText(bytes)))
            for (const char* name : {"a", "b", ""}) {
                const auto content = bundle->Read(name);
                if (content && content->size() > bytes.size()) std::abort();
            }
    return 0;
}
