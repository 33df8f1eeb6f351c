// The start of every test program: the game's files go to a folder of its own, never to the player's.
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

int main(int count, char** words) {
    char own[] = "/tmp/test-XXXXXX";
    if (!mkdtemp(own)) return std::perror("no folder for the game's files"), 1;
    const std::filesystem::path folder = own;
    setenv("HOUSE_DATA", (folder / "data").c_str(), true);
    setenv("HOUSE_CACHE", (folder / "cache").c_str(), true);
    testing::InitGoogleTest(&count, words);
    const int result = RUN_ALL_TESTS();
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
    return result;
}
