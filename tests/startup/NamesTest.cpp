/*
 * Runs a table of candidate player names through NGwordUtility::IsNGword, after loading the master
 * tables, and compares the verdict for each with the expected ENgWord.
 */
#include "master/MasterDataManage.h"
#include "startup/account/NGwordUtility.h"
#include "support/TestApp.h"

using namespace ZQ;

TEST(Names, OnlyLettersThatEverybodyCanSee) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    // Surrogate is expected for more than emoji: a tab, a combining accent and the circled 20 get
    // it too, while the circled 19 passes. An empty name counts as Space.
    struct {
        const char* name;
        ENgWord result;
    } cases[] = {
        {"ミア", ENgWord::Success},        {"Mia♡", ENgWord::Success},     {"", ENgWord::Space},
        {"Mi a", ENgWord::Space},          {"ミ　ア", ENgWord::Space},     {"Mi\ta", ENgWord::Surrogate},
        {"⑲", ENgWord::Success},           {"⑳", ENgWord::Surrogate},      {"\\¥〜～", ENgWord::Success},
        {"＼", ENgWord::Surrogate},        {"∥", ENgWord::Surrogate},      {"🍞", ENgWord::Surrogate},
        {"e\xCC\x81", ENgWord::Surrogate}, {"ﾐｱｶﾞ", ENgWord::Success},     {"しね", ENgWord::InvalidCharacter},
        {"よしね", ENgWord::Success},      {"コロスケ", ENgWord::Success}, {"おおばか", ENgWord::InvalidCharacter},
        {"そばかす", ENgWord::Success},    {"はくさい", ENgWord::Success}};
    for (auto& c : cases) EXPECT_EQ(NGwordUtility::IsNGword(c.name), c.result) << c.name;
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}
