// The built-in tables themselves: all of them load, and no text is missing.
#include <regex>

#include "content/GachaLookups.h"
#include "content/Hooks.h"
#include "content/ResName.h"
#include "engine/core/Csv.h"
#include "engine/core/Files.h"
#include "master/GoodsRows.h"
#include "master/LanguageRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/RecipeRows.h"
#include "master/RowsBy.h"
#include "master/ShopRows.h"
#include "support/TestApp.h"
#include "ui/texts/Ellipsis.h"

using namespace ZQ;

// A key counts as present when one of the three tables has it; they are asked in turn and the
// first hit ends the search.
static bool HasText(const std::string& key) {
    return MasterDataManage::Get<MMasterLanguage>(key) || MasterDataManage::Get<MLanguage>(key) ||
           MasterDataManage::Get<MLocalLanguage>(key);
}

// Calls with every text in the files below the folder that the pattern's group catches.
static void ForEachMatch(const std::string& folder, const std::regex& pattern,
                         const std::function<void(const std::string& text, const std::string& file)>& call) {
    // The names come back relative to the folder, which is why it is put in front again for
    // reading.
    for (auto& file : engine::ListFiles(folder, true)) {
        if (file.ends_with(".h")) continue;  // whose comments show how to call it
        const std::string text = engine::ReadFile(folder + "/" + file).text;
        // The iterator works on the string itself, so the text has to stay in a variable while the
        // loop runs. Group 1 is what the caller gets, so a pattern passed here needs a capturing
        // group around the text.
        for (std::sregex_iterator at(text.begin(), text.end(), pattern), end; at != end; ++at) call((*at)[1], file);
    }
}

TEST(Tables, LoadWithoutComplaint) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    // Loading puts its complaints into the app's reports. Turning them into separate failures
    // shows them together in a single run.
    for (auto& line : app.reports) ADD_FAILURE() << line;
}

TEST(Tables, EveryTextThatIsNamedExistsInEveryLanguage) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);

    // In code and in layouts a key is named as a whole; composed ones are left to whoever composes them.
    auto expect = [](const std::string& key, const std::string& file) {
        EXPECT_TRUE(HasText(key)) << key << " in " << file;
    };
    // The quote must be followed by a comma or a closing bracket. So Localized("Title") is
    // checked, while Localized("Title_" + id) has a space there and is skipped.
    ForEachMatch("src", std::regex(R"(\bLocalized\(\"([A-Za-z0-9_]+)\"[,)])"), expect);
    // The raw string needs its own delimiter, re, because the pattern contains a closing bracket
    // followed by a quote, which would end a plain one.
    ForEachMatch("resources", std::regex(R"re("m_LangageKey": *"([^"<]+)")re"), expect);

    // In tables a key is a name with an underscore, as in Goods_101_Name.
    const std::regex key("[A-Z][A-Za-z]+_[A-Za-z0-9_]*[a-z0-9]");
    // Cells in these columns can have the shape of a key but name something else, and the pattern
    // alone can't tell them apart.
    const std::set<std::string_view> others{"face_type", "condition_type", "sound_name",
                                            "cue_name",  "cue_sheet_path", "story_motion"};
    for (auto& file : engine::ListFiles("resources/MasterCsvs")) {
        const std::string text = engine::ReadFile("resources/MasterCsvs/" + file).text;
        engine::CsvReader csv(text);
        std::vector<std::string_view> cells;
        csv.Next(cells);
        // The same vector is filled again for the rows that follow, so the header is copied into
        // strings of its own first.
        const std::vector<std::string> columns(cells.begin(), cells.end());
        // The whole cell has to match: a capital, further letters, an underscore, and a lower-case
        // letter or digit at the end. Goods_101_Name passes, GOODS_A does not, nor does a sentence
        // that merely contains a key.
        while (csv.Next(cells))
            for (std::size_t i = 0; i < cells.size(); ++i)
                if (!others.contains(columns[i]) && std::regex_match(std::string(cells[i]), key))
                    expect(std::string(cells[i]), file + ", " + columns[i]);
    }

    // That a key exists isn't enough, since its row may still lack the text of one language.
    for (auto& row : MasterDataManage::GetList<MMasterLanguage>())
        EXPECT_FALSE(row->japanese.empty() || row->english.empty() || row->chinese.empty()) << row->key;
    for (auto& row : MasterDataManage::GetList<MLanguage>())
        EXPECT_FALSE(row->japanese.empty() || row->english.empty() || row->chinese.empty()) << row->key;
}

TEST(Tables, TheOddsOfEachGachaAddUpToOne) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    for (auto& gacha : MasterDataManage::GetList<MGacha>())
        for (auto& setting : engine::The<ContentHooks>().CurrentGachaSettings(*gacha)) {
            // Summed for one setting at a time, as a setting has its own deck and wrap groups. The
            // shares are floats, so the sum may miss 1 by a rounding error.
            float sum = 0;
            for (auto& [id, share] : CsvClassExtensions::GachaDeckContentsWeight(setting->m_gacha_deck_group_id,
                                                                                 setting->m_gacha_wrap_group_id))
                sum += share;
            EXPECT_NEAR(sum, 1, 1e-4) << gacha->id << ", setting " << setting->id;
        }
}

// English has no words that short, but there the beginning must tell one offer from the next.
TEST(Tables, NamesAndDescriptionsFitWhereTheyAreCut) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    for (const auto language : {EZQLanguage::JP, EZQLanguage::EN, EZQLanguage::CN}) {
        ZQLanguageManager::SetLanguage(language);
        // Maps a category, sub-category and cut name to the full name that first appeared there.
        // It starts empty for each language, so names are compared within one language.
        std::map<std::tuple<EShopCategory, int, std::string>, std::string> shelves;
        for (auto& offer : MasterDataManage::GetList<MShop>())
            for (auto& item : RowsBy<MShopItems, &MShopItems::group_id>(offer->m_shop_items_group_id)) {
                const std::string name = ResName::Get(item->res_type, item->res_id);
                const std::string shown = StringUtility::ToEllipsis(name, 8, "");
                if (language != EZQLanguage::EN) EXPECT_EQ(shown, name);
                // An entry that is already there stays as it is. An offer with the same full name
                // therefore passes again, while a different name that is cut to the same text
                // fails below.
                const auto& first = shelves.try_emplace({offer->category, offer->sub_category, shown}, name).first;
                EXPECT_EQ(first->second, name) << "both are shown as " << shown;
            }
        // A description is whole if cutting it at 31 changes nothing. Unlike the names, this holds
        // for English too.
        const auto expectWhole = [](const std::string& description) {
            EXPECT_EQ(StringUtility::ToEllipsis(description, 31, ""), description);
        };
        for (auto& row : MasterDataManage::GetList<MGoods>()) expectWhole(Localized(row->description));
        for (auto& row : MasterDataManage::GetList<MMaterial>()) expectWhole(Localized(row->description));
        for (auto& row : MasterDataManage::GetList<MRecipe>()) expectWhole(Localized(row->description));
    }
}
