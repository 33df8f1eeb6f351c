
/*
 * Writes small CSV tables into a temporary folder, has MasterDataManage load them, and checks both
 * what its getters return and what it reports. A test first calls Write for its tables and then
 * Load, which reads every table anew and returns the reports as one text; until Load runs, a
 * changed file has no effect on the store. The store is reached through static calls, so the
 * content of one load stays in place until the next. The last two tests do without the fixture:
 * one sorts texts by language, the other loads the tables in the folders that TestApp leaves set.
 */
#include "engine/core/Files.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/IConfig.h"
#include "master/LanguageRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SortKey.h"
#include "master/SystemRows.h"
#include "support/TestApp.h"

using namespace ZQ;

namespace {

// A store of the few tables that a test writes; all others are missing.
struct StoreTest : testing::Test {
    // The app member is built before this body runs, so the resources folder can be redirected
    // here. mkdtemp writes the real name over the six X's, which is why name has to be a writable
    // array.
    StoreTest() {
        char name[] = "/tmp/tables.XXXXXX";
        folder = mkdtemp(name);
        engine::The<engine::Folders>().resources = folder;
        engine::MakeFolders(folder + "/MasterCsvs");
    }
    ~StoreTest() override { engine::DeleteFolder(folder); }

    // A failed ASSERT leaves only this function; the calling test goes on.
    void Write(const std::string& table, const std::string& csv) {
        ASSERT_TRUE(engine::WriteFile(folder + "/MasterCsvs/m_zq_" + table + ".csv", csv));
    }
    // What is reported, but for the tables that no test has written.
    std::string Load(bool isLocal = true) {
        // Reports of an earlier load are dropped, so the returned text belongs to this load alone.
        app.reports.clear();
        MasterDataManage::InitAllCSV(isLocal);
        std::string text;
        for (auto& line : app.reports)
            if (line.find("Not Find Csv.") == line.npos) text += line + "\n";
        // Each kept report ends in a newline, so counting newlines counts reports.
        return text;
    }

    TestApp app;
    std::string folder;
};

// Returns a result with a message instead of a bool, so that a failure prints the whole text that
// was searched.
testing::AssertionResult Has(const std::string& text, const std::string& part) {
    if (text.find(part) != text.npos) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "\"" << part << "\" is not in:\n" << text;
}

template <class T>
std::string Ids(const std::vector<Row<T>>& rows) {
    // A space follows each id, also the last: rows 7 and 3 give "7 3 ", and no rows give an empty
    // text.
    std::string ids;
    for (auto& row : rows) ids += std::to_string(row->id) + " ";
    return ids;
}

}  // namespace

TEST_F(StoreTest, RowsAreFoundByKeyAndKeepTheOrderOfTheFile) {
    // One file with many forms in it: a byte order mark, CRLF line ends, a quoted cell with a
    // comma and doubled quotes, a plus sign, the key 3 twice, a disabled row 4, and a last line
    // that ends in an empty cell without a newline.
    Write("material",
          "\xEF\xBB\xBFid,name,limit,is_disable\r\n"
          "7,\"salt, \"\"fine\"\"\",+5,false\r\n"
          "3,sugar,6,0\r\n"
          "3,honey,7,0\r\n"
          "4,flour,8,TRUE\r\n"
          "-1,water,2147483647,");
    const std::string reports = Load();
    // The one report is for the second row of key 3. That row is left out, and the first, "sugar",
    // stays.
    EXPECT_TRUE(Has(reports, "MMaterial"));
    EXPECT_EQ(std::count(reports.begin(), reports.end(), '\n'), 1) << reports;

    for (auto& key : {MasterDataManage::Get<MMaterial>(7), MasterDataManage::Get<MMaterial>("7"),
                      MasterDataManage::Get<MMaterial>(std::int64_t(7))})
        ASSERT_TRUE(key && key->name == "salt, \"fine\"" && key->limit == 5);
    EXPECT_EQ(MasterDataManage::Get<MMaterial>(3)->name, "sugar");
    EXPECT_EQ(MasterDataManage::Get<MMaterial>(-1)->limit, 2147483647);
    // Text keys have to match exactly, so "07" does not find row 7. Row 4 is disabled and
    // therefore absent from lookups and lists alike.
    for (auto key : {"4", "", "07", "8"}) EXPECT_FALSE(MasterDataManage::Get<MMaterial>(key)) << key;
    EXPECT_EQ(Ids(*MasterDataManage::GetList<MMaterial>()), "7 3 -1 ");
    EXPECT_EQ(MasterDataManage::GetList<MMaterial>(), MasterDataManage::GetList<MMaterial>());
    // Given keys, the list follows their order: the missing 99 is skipped, and 3 appears as often
    // as it is asked for.
    EXPECT_EQ(Ids(MasterDataManage::GetList<MMaterial>(std::vector{3, 99, 3})), "3 3 ");
    auto small = [](auto& m) { return m.limit < 10; };
    // The limits are 5, 6 and 2147483647, so the rows 7 and 3 pass. Get with a condition returns
    // the first match in file order, which is 7.
    EXPECT_EQ(Ids(MasterDataManage::GetList<MMaterial>(small)), "7 3 ");
    EXPECT_EQ(MasterDataManage::Get<MMaterial>(small)->id, 7);
}

TEST_F(StoreTest, OtherKeysThanTheId) {
    // This table's key is made of its two character ids. Rows 1 and 3 both give "2_3", so the
    // later one is reported and the earlier one kept, while row 2 gives the different key "3_2".
    Write("character_relation", "id,m_character_id,friend_m_character_id\n1,2,3\n2,3,2\n3,2,3\n");
    Write("sound_cue", "id,sound_name,volume\n1,bgm_home,0.5\n2,,1\n");
    EXPECT_TRUE(Has(Load(), "2_3"));
    EXPECT_EQ(MasterDataManage::Get<MCharacterRelation>("2_3")->id, 1);
    EXPECT_FALSE(MasterDataManage::Get<MCharacterRelation>(1));
    EXPECT_EQ(MasterDataManage::Get<MSoundCue>("bgm_home")->volume, 0.5f);
    // The row without a sound_name has an empty key and does not get into the list.
    EXPECT_EQ(MasterDataManage::GetList<MSoundCue>().size(), 1u);
}

TEST_F(StoreTest, OneUnreadableCellEmptiesItsTableAndSaysWhere) {
    const struct {
        const char *csv, *says;
    } cases[] = {
        {"id,name,limit\n1,\"two\nlines\",5\n2,b,5x\n", "line 4: \"5x\" is no limit"},
        {"id,name,limit\n1,a,99999999999\n", "line 2: \"99999999999\" is no limit"},
        {"id,name,limit\n1,a,\n", "line 2: \"\" is no limit"},
        {"id,name,category\n1,a,Cookin\n", "line 2: \"Cookin\" is no category"},
        {"id,nome\n1,a\n", "line 1: MMaterial has no column \"nome\""},
        {"id,name\n1,a,b\n", "line 2: 3 cells for 2 columns"},
    };
    // This table stays intact through all the cases, which shows that a fault empties only the
    // table it is in.
    Write("effect", "id,limit\n1,2\n");
    for (auto& c : cases) {
        Write("material", c.csv);
        EXPECT_TRUE(Has(Load(), c.says));
        EXPECT_TRUE(MasterDataManage::GetList<MMaterial>().empty()) << c.csv;
        EXPECT_EQ(MasterDataManage::GetList<MEffect>().size(), 1u);
    }
}

TEST_F(StoreTest, RowsInHandOutliveTheirTable) {
    Write("material", "id,name\n1,a name that is too long to lie within the row\n");
    Load();
    // Both handles are taken before the second load replaces the table. They must go on showing
    // the old row, while a new Get finds the new one.
    const Row<MMaterial> old = MasterDataManage::Get<MMaterial>(1);
    const Rows<MMaterial> all = MasterDataManage::GetList<MMaterial>();
    Write("material", "id,name\n1,new\n");
    Load();
    EXPECT_EQ(old->name, "a name that is too long to lie within the row");
    EXPECT_EQ(all[0], old);
    EXPECT_EQ(MasterDataManage::Get<MMaterial>(1)->name, "new");
}

TEST_F(StoreTest, DownloadedTablesTakeThePlaceOfTheBuiltInOnes) {
    // Answers in four ways: a table with a row, a table with a header only, a row with too few
    // cells, and no table at all.
    struct Downloaded : Lumeria::IMaster::IMasterbase {
        std::optional<std::string> GetList(const std::string& table) const override {
            if (table == "MMaterial") return "id,name\n1,downloaded\n";
            if (table == "MEffect") return "id,name\n";
            if (table == "MGachaTicket") return "id,name\nbroken";
            return std::nullopt;
        }
    };
    for (auto table : {"material", "effect", "gacha_ticket", "clothing_ticket"}) Write(table, "id,name\n1,built in\n");
    engine::The<Lumeria::IMaster::MasterbaseSource>() = {[] { return true; },
                                                         [](auto&) { return std::make_shared<Downloaded>(); }};
    // A local load must ignore the source, although it is already set.
    Load(true);
    EXPECT_EQ(MasterDataManage::Get<MMaterial>(1)->name, "built in");
    // The broken download is reported under the name of its CSV file, and the built-in rows are
    // used in its stead.
    EXPECT_TRUE(Has(Load(false), "m_zq_gacha_ticket.csv"));
    EXPECT_EQ(MasterDataManage::Get<MMaterial>(1)->name, "downloaded");
    // A header without rows is a valid, empty table, so it replaces the built-in one. Only a
    // broken or absent download falls back.
    EXPECT_TRUE(MasterDataManage::GetList<MEffect>().empty());
    EXPECT_EQ(MasterDataManage::Get<MGachaTicket>(1)->name, "built in");
    EXPECT_EQ(MasterDataManage::Get<MClothingTicket>(1)->name, "built in");
}

TEST_F(StoreTest, FurnitureNamesAreOnOneLineWhateverTheOrderOfTheColumns) {
    // The category comes after the name in one file and before it in the other, once as a word and
    // once as a number. The breaks are a written backslash and n, not real newlines.
    for (auto csv : {"id,name,category\n1,Oak\\nTable,Furniture\n2,Rice\\nBowl,Cooking\n",
                     "id,category,name\n1,2,Oak\\nTable\n2,1,Rice\\nBowl\n"}) {
        Write("goods", csv);
        Load();
        // Only furniture loses the written break; original_name keeps the text as it was in the
        // file.
        EXPECT_EQ(MasterDataManage::Get<MGoods>(1)->name, "OakTable");
        EXPECT_EQ(MasterDataManage::Get<MGoods>(1)->original_name, "Oak\\nTable");
        EXPECT_EQ(MasterDataManage::Get<MGoods>(2)->name, "Rice\\nBowl");
    }
}

TEST_F(StoreTest, ConfigurationValues) {
    Write("game_client_config",
          "id,key,value\n1,int,12\n2,letter,12a\n3,list,1|x|3\n4,yes,yes\n5,True,tRuE\n6,blank, \n7,off,0\n8,both,1\n"
          "9,half,2.5|3.5\n10,day,2024-05-10 19:00:00\n");
    Write("game_config", "id,key,value\n1,both,2\n");
    EXPECT_FALSE(ClientConfig("off").ToBool());  // nothing is loaded yet
    // The values of game_config are laid over those of game_client_config, and each replaced value
    // is reported.
    EXPECT_TRUE(Has(Load(), "Update Config Value : both,   1 -> 2"));
    EXPECT_EQ(ClientConfig("int").ToInt(7), 12);
    EXPECT_EQ(ClientConfig("int").ToDouble(), 12.0);
    EXPECT_EQ(ClientConfig("both").ToLong(), 2);
    // A number has to fill the whole value: "12a" yields the default 7, not 12.
    EXPECT_EQ(ClientConfig("letter").ToInt(7), 7);
    EXPECT_EQ(ClientConfig("missing").ToFloat(0.5f), 0.5f);
    // An unreadable item becomes 0 and keeps its place, so the items after it do not shift.
    EXPECT_EQ(ClientConfig("list").ToIntArray(), (std::vector{1, 0, 3}));
    // Splitting a missing value gives one empty text, not an empty list.
    EXPECT_EQ(ClientConfig("missing").ToArray(), std::vector<std::string>{""});
    EXPECT_EQ(ClientConfig("half").ToVector3(), (engine::Vec3{2.5f, 3.5f, 0}));
    // Halves go to the even neighbour: 2.5 becomes 2, and 3.5 becomes 4.
    EXPECT_EQ(ClientConfig("half").ToVector2Int(), (engine::Vec2{2, 4}));
    EXPECT_EQ(ClientConfig("day").ToDate(), DateOf(2024, 5, 10, 19));
    EXPECT_EQ(ClientConfig("int").ToDate(), MinDate);
    // The default of true applies to missing and blank values only. A text such as "yes" that is
    // no flag counts as false, and the case of "tRuE" does not matter.
    const std::pair<const char*, bool> flags[] = {
        {"off", false}, {"missing", true}, {"blank", true}, {"True", true}, {"yes", false}};
    for (auto& [key, value] : flags) EXPECT_EQ(ClientConfig(key).ToBool(true), value) << key;
}

TEST_F(StoreTest, TextsComeFromTheFirstTableThatHasTheirKey) {
    Write("master_language", "id,key,japanese,english\n1,a,master,m\n");
    Write("language", "id,key,japanese,english\n1,a,general,g\n2,b,\"{0}\\n{1}\\n!\",g\n3,empty,,full\n");
    Write("local_language", "id,key,japanese,english\n1,b,local,l\n2,c,local,l\n");
    Load();
    // "empty" has a row whose Japanese cell is blank; that counts as found, so neither the key nor
    // the English text stands in. A key that no table has is returned itself, with its written
    // break turned into a newline.
    const std::pair<const char*, const char*> texts[] = {
        {"a", "master"}, {"c", "local"}, {"empty", ""}, {"no\\nkey", "no\nkey"}, {"", ""}};
    for (auto& [key, text] : texts) EXPECT_EQ(Localized(key), text);
    // The key b is also in local_language, but the language table comes first.
    EXPECT_EQ(Localized("b", 1, "x"), "1\nx\n!");
    // The change of language works on the loaded tables, without another Load.
    ZQLanguageManager::SetLanguage(EZQLanguage::EN);
    EXPECT_EQ(Localized("a"), "m");
}

// By their bytes all katakana would follow all hiragana, and capitals come before small letters.
TEST(MasterTexts, SortAsTheirLanguageDoes) {
    const TestApp app;
    using enum EZQLanguage;
    const std::pair<EZQLanguage, std::vector<std::string>> cases[] = {
        {JP, {"あさり", "アジ", "いちご", "イルカ", "うに"}},
        {EN, {"apple", "Bread", "carrot"}},
        {CN, {"贝壳", "草莓", "海盐"}}};
    for (auto& [language, ordered] : cases) {
        ZQLanguageManager::SetLanguage(language);
        // Sorting starts from the reverse order, so a sort that moves nothing would fail.
        std::vector<std::string> sorted(ordered.rbegin(), ordered.rend());
        std::ranges::sort(sorted, {}, SortKey);
        EXPECT_EQ(sorted, ordered);
    }
}

TEST(MasterContent, EveryTableLoads) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    // Unlike Load, this filters nothing, so a table whose file is missing fails the test as well.
    EXPECT_EQ(app.reports, std::vector<std::string>());
}
