// Any text as those that the game downloads: a table, a scenario, and words with markup among them.
#include <cstdlib>

#include "engine/canvas/TextLayout.h"
#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/novel/Parameters.h"
#include "master/GoodsRows.h"
#include "master/MasterTable.h"

using namespace engine;
using namespace Lumeria::IMaster;

namespace {

void ReadTable(std::string_view text) try {
    // The list and the lookup must agree on the same row object, not merely on equal keys: a
    // duplicate key that left a shadowed row in the list would abort here.
    const MasterTable table(RowClass::Of<ZQ::MGoods>(), text);
    for (auto& row : table.GetList<ZQ::MGoods>())
        if (table.Find(row->keyString()) != row.get()) std::abort();
} catch (const std::runtime_error&) {
}

void ReadScenario(std::string_view text) {
    novel::Book book;
    try {
        book.Add("any", text);
        novel::Parameters parameters;
        parameters.Reset(book);
        for (auto& command : book.commands) parameters.Fill(command.text.In(1));
        book.MissingLabel();
    } catch (const std::runtime_error&) {
        // A refused text must leave the book empty. It also means that only Add may refuse: an
        // error from Reset, Fill or MissingLabel, once commands are in the book, aborts.
        if (!book.commands.empty()) std::abort();
    }
}

void LayOut(TextRequest request) {
    const TextLayout layout(std::move(request));
    int end = 0;
    // The exchange yields the former end, so each line has to begin where the one before it ended,
    // with no letter lost or shown twice.
    for (auto& line : layout.lines)
        if (line.first != std::exchange(end, line.end) || line.end < line.first) std::abort();
    if (end != std::ssize(layout.letters)) std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static App app;
    The<Reports>().sink = [](Severity, std::string_view) {};
    const std::string text(reinterpret_cast<const char*>(data), size);
    ReadTable(text);
    ReadScenario(text);
    // The cut counts bytes, so it may split a character or a tag.
    const std::string label = text.substr(0, 1000);
    LayOut({.text = label});
    LayOut({.text = label, .ellipsis = true, .room = {300, 90}});
    LayOut({.text = label, .autoSize = true, .room = {300, 90}});
    return 0;
}
