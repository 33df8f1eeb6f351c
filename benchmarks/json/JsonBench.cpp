// Reads a sign-in answer of 1 MB and merges it onto the records of the one before, beside two libraries that only parse
// the same text into their documents.
#include <cstdio>
#include <nlohmann/json.hpp>
#include <rapidjson/document.h>

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "protocol/GameModel.h"

using engine::Json;

namespace {

double Milliseconds(auto&& work) {
    double best = 1e9;
    for (int i = 0; i < 40; ++i) {
        const auto begin = std::chrono::steady_clock::now();
        work();
        best =
            std::min(best, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
    }
    return best;
}

// A player who has gathered things for years: the answer's records again and again, each with an id of its own.
std::string BlowUp(const std::string& answer, std::size_t size) {
    Json document = Json::Parse(answer);
    auto& lists = document.Set("UpdateInfo", document["UpdateInfo"]).Members();
    std::size_t written = answer.size();
    for (int id = 1000; written < size;)
        for (auto& [name, list] : lists) {
            if (!list.IsArray() || list.Items().empty() || !list.Items()[0].IsObject()) continue;
            Json record = list.Items()[std::size_t(id) % list.Items().size()];
            if (record.Has("ID")) record.Set("ID", ++id);
            written += record.Write(false).size() + 1;
            list.Items().push_back(std::move(record));
        }
    return document.Write(false);
}

}  // namespace

int main() {
    engine::App app;
    engine::The<engine::Reports>().sink = [](engine::Severity, std::string_view) {};
    const std::string answer = engine::ReadFile("tests/protocol/answers/player-signIn.json").text;
    const std::string text = BlowUp(answer, 1'000'000);

    auto& model = ZQ::API::ZQGameModel::Create();
    const double merge = Milliseconds([&] { model.Parse(text); });
    const double nlohmann = Milliseconds([&] { (void)nlohmann::json::parse(text); });
    const double rapid = Milliseconds([&] {
        rapidjson::Document document;
        document.Parse(text.data(), text.size());
    });
    std::printf("%zu bytes, %zu cards: merged in %.2f ms; parsed by nlohmann in %.2f ms, by RapidJSON in %.2f ms\n",
                text.size(), model.UpdateInfo->PlayerCard.size(), merge, nlohmann, rapid);
    std::printf("json_merge_to_nlohmann_parse %.2f\n", merge / nlohmann);
    std::printf("json_merge_to_rapidjson_document %.2f\n", merge / rapid);
}
