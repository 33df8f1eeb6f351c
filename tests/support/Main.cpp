// The start of the test program: the game's files go to a folder of its own, never to the player's. With
// `--folder=frame` it runs only the tests that lie in tests/frame/.
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

static std::string TestsBelow(const std::string& folder) {
    std::string names;
    auto& all = *testing::UnitTest::GetInstance();
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        auto& suite = *all.GetTestSuite(i);
        for (int j = 0; j < suite.total_test_count(); ++j) {
            auto& test = *suite.GetTestInfo(j);
            if (std::string(test.file()).find("tests/" + folder + "/") != std::string::npos)
                names += std::string(suite.name()) + "." + test.name() + ":";
        }
    }
    return names;
}

int main(int count, char** words) {
    char own[] = "/tmp/test-XXXXXX";
    if (!mkdtemp(own)) return std::perror("no folder for the game's files"), 1;
    const std::filesystem::path folder = own;
    setenv("SALTMEADOW_DATA", (folder / "data").c_str(), true);
    setenv("SALTMEADOW_CACHE", (folder / "cache").c_str(), true);
    unsetenv("SALTMEADOW_LOG");  // some read what is logged
    testing::InitGoogleTest(&count, words);
    if (const std::string word = count > 1 ? words[1] : ""; word.starts_with("--folder=")) {
        const std::string names = TestsBelow(word.substr(9));
        if (names.empty()) return std::fprintf(stderr, "no tests lie in %s\n", word.c_str() + 9), 1;
        testing::GTEST_FLAG(filter) = names;
    }
    const int result = RUN_ALL_TESTS();
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
    return result;
}
