/*
 * Checks the file helpers on real folders, the encodings in memory and the path helpers on plain
 * strings. The two file tests each make a fresh folder with mkdtemp, fill it, and compare what the
 * helpers return with what is then read from the disk. Their steps build on one another, since a
 * file moved or copied by one check is the starting point of the next, so their order matters.
 */
#include "engine/core/Files.h"
#include "frame/files/FileManage.h"
#include "frame/files/FileManager.h"
#include "frame/files/PathUtility.h"
#include "frame/texts/Encodings.h"
#include "support/TestApp.h"

using namespace Nuvo::IO;

TEST(FileManager, MovesNeverReplaceAndCopiesDo) {
    TestApp app;
    // mkdtemp writes the folder's real name over the X's, so this must be a writable array.
    char name[] = "/tmp/files.XXXXXX";
    const std::string folder = mkdtemp(name), a = folder + "/a", b = folder + "/b", deep = folder + "/x/y/c";
    engine::WriteFile(a, "one");
    engine::WriteFile(b, "second");
    EXPECT_FALSE(FileManager::Move(a, b));
    EXPECT_FALSE(FileManager::Move(folder + "/none", folder + "/new"));
    EXPECT_EQ(engine::ReadFile(b).text, "second");
    // The folders x and y do not exist yet; Move has to make them. From here on a is gone, which
    // is why copying it below fails.
    EXPECT_TRUE(FileManager::Move(a, deep));
    EXPECT_TRUE(FileManager::CopyFile(deep, b));
    EXPECT_EQ(engine::ReadFile(b).text, "one");
    EXPECT_FALSE(FileManager::CopyFile(a, b));
    EXPECT_EQ(FileManager::Directory::AllDirectory(folder), (std::vector{folder + "/x", folder + "/x/y"}));
    EXPECT_EQ(FileManager::Directory::GetSize(folder), 6);
    const std::string before = FileManager::Directory::GetHash(folder);
    // As long as the old content, so a hash made of names and sizes alone would not change.
    engine::WriteFile(b, "two");
    EXPECT_NE(FileManager::Directory::GetHash(folder), before);

    // Cutting off "/tmp" leaves the folder's own name. A plain rename fails between file systems,
    // so there Move has to copy the tree and delete the source.
    const std::string elsewhere = "/dev/shm" + folder.substr(4);  // another disk on most machines
    EXPECT_TRUE(FileManager::Move(folder + "/x", elsewhere));
    EXPECT_EQ(engine::ReadFile(elsewhere + "/y/c").text, "one");
    EXPECT_FALSE(engine::FileExists(folder + "/x/y/c"));
    engine::DeleteFolder(elsewhere);
    engine::DeleteFolder(folder);
    EXPECT_EQ(FileManager::Directory::GetHash(folder), "");
    EXPECT_TRUE(FileManager::Directory::AllDirectory(folder).empty());
}

TEST(FileManage, FindsByEndingAndNeverCopiesOverAFile) {
    TestApp app;
    namespace FileManage = GameEngine::IO::FileManage;
    char name[] = "/tmp/files.XXXXXX";
    const std::string folder = mkdtemp(name), a = folder + "/a.ab", deep = folder + "/b/c.txt";
    FileManage::WriteAllBytes(a, "one");
    FileManage::WriteAllBytes(deep, "two");
    FileManage::WriteAllBytes(folder + "/b/.DS_Store", "");
    std::vector<std::string> bundles, others;
    // The last argument picks the files with the ending when true and those without it when false;
    // .DS_Store turns up in neither list.
    FileManage::GetFilesInDirectories(folder, bundles, ".ab", true);
    FileManage::GetFilesInDirectories(folder, others, ".ab", false);
    EXPECT_EQ(bundles, std::vector{a});
    EXPECT_EQ(others, std::vector{deep});
    EXPECT_THROW(FileManage::CopyFile(a, deep), std::exception);
    EXPECT_EQ(FileManage::ReadBytes(deep), "two");
    FileManage::CopyFile(a, folder + "/new/a");
    EXPECT_EQ(FileManage::ReadBytes(folder + "/new/a"), "one");
    EXPECT_FALSE(FileManage::ReadBytes(folder));
    engine::DeleteFolder(folder);
}

TEST(Encodings, ComeBackAsTheyWere) {
    std::string bytes;
    // The first three bytes are zero (0, 1 and 4 shifted right by 3), so a length taken from a
    // terminator would lose them. Sizes 1, 2 and 3 need two, one and no padding signs in Base64.
    for (unsigned i = 0; i < 70'000; ++i) bytes += char(i * i >> 3);
    for (std::size_t size : {0, 1, 2, 3, 70'000}) {
        const auto part = std::string_view(bytes).substr(0, size);
        EXPECT_EQ(FileManager::Base64::ToDecode(FileManager::Base64::ToEncode(part)), part);
        EXPECT_EQ(FileManager::GZip::Decompress(FileManager::GZip::Compress(part)), part);
    }
    EXPECT_EQ(FileManager::Base64::ToEncode("\xff\xfe?"), "//4/");
    for (auto text : {"a", "ab=c", "====", "ab c", "a===", "!!!!"})
        EXPECT_THROW(FileManager::Base64::ToDecode(text), std::invalid_argument) << text;
    const std::string packed = FileManager::GZip::Compress(bytes);
    // Half a stream must fail, not return half the data.
    EXPECT_THROW(FileManager::GZip::Decompress(packed.substr(0, packed.size() / 2)), std::runtime_error);
    EXPECT_THROW(FileManager::GZip::Decompress("plain"), std::runtime_error);
}

TEST(PathUtility, Extensions) {
    // The dot belongs to the folder, so c still counts as having no extension.
    EXPECT_EQ(PathUtility::IfAddExtension("a.b/c", "png"), "a.b/c.png");
    EXPECT_EQ(PathUtility::IfAddExtension("a/b", ".png"), "a/b.png");
    EXPECT_EQ(PathUtility::IfAddExtension("a/b.jpg", "png"), "a/b.jpg");
    EXPECT_EQ(PathUtility::GetFilePathWithoutExtension("a.b/c.d.png"), "a.b/c.d");
    EXPECT_EQ(PathUtility::GetFilePathWithoutExtension(""), "");
}
