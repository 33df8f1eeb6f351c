// Loads the whole store, its tables blown up to 200,000 rows together, beside libcsv splitting the same bytes into
// fields and doing nothing with them.
#include <cstdio>
#include <csv.h>
#include <numeric>

#include "engine/core/Csv.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"

namespace {

constexpr int Rows = 200'000;

// Takes the fastest of seven runs rather than their average, since disturbances can only make a
// run slower.
double Seconds(auto&& work) {
    double best = 1e9;
    for (int i = 0; i < 7; ++i) {
        const auto begin = std::chrono::steady_clock::now();
        work();
        best = std::min(best, std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
    }
    return best;
}

// Quotes a cell only if it holds a comma, a quote or a line break, and doubles the quotes inside:
// a"b becomes "a""b", while plain text stays as it is.
std::string Quoted(std::string_view cell) {
    std::string text = "\"";
    for (char c : cell) text += c == '"' ? "\"\"" : std::string(1, c);
    return cell.find_first_of(",\"\n") == cell.npos ? std::string(cell) : text + "\"";
}

// The table's rows over and over, each with keys of its own.
std::string BlowUp(const std::string& csv, int rows) {
    std::string text = csv.substr(0, csv.find('\n') + 1);
    std::vector<std::string_view> names, cells;
    // Each pass reads the table from its start while id runs on: three rows blown up to seven get
    // the ids 1 to 3, 4 to 6 and 7. A table with nothing but its header ends the loop at the first
    // read, which would otherwise go on forever.
    for (int id = 1; id <= rows;) {
        engine::CsvReader reader(csv);
        reader.Next(names);
        // Copied, so that the names do not depend on the reader's views while it moves on to
        // further rows.
        const std::vector<std::string> columns(names.begin(), names.end());
        if (!reader.Next(cells)) break;
        do {
            for (std::size_t i = 0; i < cells.size(); ++i) {
                const std::string number = std::to_string(id);
                if (i) text += ',';
                // The running number replaces an id, but is appended to a key or sound name: with
                // id 12, abc becomes abc12. m_character_id is replaced in tables of four columns
                // alone and copied elsewhere.
                if (columns[i] == "id" || (columns[i] == "m_character_id" && columns.size() == 4))
                    text += number;
                else if (columns[i] == "key" || columns[i] == "sound_name")
                    text += Quoted(cells[i]) + number;
                else
                    text += Quoted(cells[i]);
            }
            text += '\n';
        } while (++id <= rows && reader.Next(cells));
    }
    return text;
}

}  // namespace

int main() {
    engine::App app;
    engine::The<engine::Reports>().sink = [](engine::Severity severity, std::string_view text) {
        if (severity == engine::Severity::Error) std::fprintf(stderr, "%.*s\n", int(text.size()), text.data());
    };
    auto& resources = engine::The<engine::Folders>().resources;
    const std::string from = resources + "/MasterCsvs/", to = "build/bench.tables/MasterCsvs/";
    std::vector<std::string> texts;
    engine::MakeFolders(to);
    const auto files = engine::ListFiles(from);
    auto isFilled = [&](auto& file) {
        const std::string text = engine::ReadFile(from + file).text;
        return std::count(text.begin(), text.end(), '\n') > 1;
    };
    // The total is shared among the tables that have rows below their header: 40 of them would get
    // 5,001 each. The added one makes up for the division rounding down. At least one table must
    // be filled, or this divides by zero.
    const int rows = Rows / int(std::count_if(files.begin(), files.end(), isFilled)) + 1;
    for (auto& file : files) {
        texts.push_back(BlowUp(engine::ReadFile(from + file).text, rows));
        engine::WriteFile(to + file, texts.back());
    }
    // A reference to the engine's own setting, so this turns the loader to the enlarged tables;
    // `from` was built before and still names the real ones.
    resources = "build/bench.tables";

    const double split = Seconds([&] {
        csv_parser parser;
        csv_init(&parser, 0);
        std::size_t fields = 0;
        auto count = [](void*, std::size_t, void* n) { ++*static_cast<std::size_t*>(n); };
        // One parser takes all texts in turn. Each ends with a line break, which completes its
        // last field before the next text begins.
        for (auto& text : texts) csv_parse(&parser, text.data(), text.size(), count, nullptr, &fields);
        csv_free(&parser);
    });
    const double load = Seconds([] { MasterDataManage::InitAllCSV(true); });
    std::printf("master.load %.2f\n", load / split);

    const std::size_t bytes = std::accumulate(texts.begin(), texts.end(), std::size_t(0),
                                              [](std::size_t sum, auto& text) { return sum + text.size(); });
    std::fprintf(stderr, "%.1f MB: loaded in %.1f ms, split by libcsv in %.1f ms\n", double(bytes) / 1e6, load * 1e3,
                 split * 1e3);
    const double find = Seconds([] {
        for (int id = 1; id <= 1000; ++id) MasterDataManage::Get<ZQ::MGoods>(id);
    });
    // Seconds for 1,000 look-ups times 1e6 are nanoseconds for one: 0.00005 s gives 50 ns.
    std::fprintf(stderr, "a look-up by key takes %.0f ns\n", find * 1e6);
    engine::DeleteFolder("build/bench.tables");
}
