/*
 * Builds a source folder with a list of hashes and a player's folder in different states, then
 * runs syncSoundResourceFiles twice and compares everything in the player's folder. The first,
 * required run may bring just the title's sound; the second brings what is missing or has another
 * hash. Entries that lead out of Aural, have no source or cannot be written must be reported
 * without keeping the others from being copied.
 */
#include <filesystem>

#include "engine/core/Files.h"
#include "frame/files/Digest.h"
#include "startup/title/SoundFileCopy.h"
#include "support/TestApp.h"

TEST(SoundFileCopy, CopiesWhatIsMissingOrOldAndNothingElse) {
    TestApp app;
    Scope scope;
    engine::InScope in(scope);
    const std::string folder = testing::TempDir() + "copies." + std::to_string(getpid());
    engine::The<engine::Folders>().made = folder + "/made";
    engine::The<engine::Folders>().data = folder + "/data";
    std::string list = "no entry\r\n";
    // Writes a source file and lists it under a path that may differ from its own, with the hash
    // of exactly the bytes written.
    auto pack = [&](const std::string& name, const std::string& listed) {
        const std::string path = folder + "/made/Aural/" + name;
        engine::MakeFolders(path.substr(0, path.rfind('/')));
        engine::WriteFile(path, "new " + name);
        list += GameEngine::IO::FileManage::GetDataHash("new " + name) + "|" + listed + "\r\n";
    };
    pack("deep/in/a.wav", "//Aural/deep/in/a.wav");
    pack("old.wav", "Aural/old.wav");
    pack("same.wav", "Aural/same.wav");
    pack("blocked.wav", "Aural/blocked.wav");
    pack("01_Nelia_01Title.wav", "Aural/01_Nelia_01Title.wav");
    // The second bar makes this no valid entry: the file is neither copied nor counted among the
    // reports.
    pack("two.wav", "Aural/two.wav|more");
    list += "0|Aural/../record.json\n0|record.json\n0|Aural/gone.wav\n";
    // This source exists, so a copy that followed either record.json entry would show up as the
    // player's text being replaced.
    engine::WriteFile(folder + "/made/record.json", "hostile");
    engine::MakeFolders(folder + "/data/Aural/blocked.wav/full");  // no file can take its place
    engine::WriteFile(folder + "/data/record.json", "the player's");
    engine::WriteFile(folder + "/data/Aural/old.wav", "old");
    engine::WriteFile(folder + "/data/Aural/same.wav", "new same.wav");
    // The content alone could not tell a skipped file from one copied again; the time of writing
    // can.
    const auto before = std::filesystem::last_write_time(folder + "/data/Aural/same.wav");
    engine::WriteFile(folder + "/made/Aural/files.lst", list);

    auto copies = [&](bool required) {
        auto task = ZQ::StartUp::syncSoundResourceFiles(required);
        for (int i = 0; i < 100 && !task.Done(); ++i) app.Frames();
        EXPECT_TRUE(task.Done());
        std::string all;
        for (auto& name : engine::ListFiles(folder + "/data", true))
            all += name + "=" + engine::ReadFile(folder + "/data/" + name).text + ";";
        return all;
    };
    const std::string title = "Aural/01_Nelia_01Title.wav=new 01_Nelia_01Title.wav;";
    const std::string rest = "Aural/same.wav=new same.wav;record.json=the player's;";
    EXPECT_EQ(copies(true), title + "Aural/old.wav=old;" + rest);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    EXPECT_EQ(copies(false), title + "Aural/deep/in/a.wav=new deep/in/a.wav;Aural/old.wav=new old.wav;" + rest);
    EXPECT_EQ(app.reports.size(), 4u) << "two refused, one missing, one that cannot be written";
    EXPECT_EQ(std::filesystem::last_write_time(folder + "/data/Aural/same.wav"), before);
    engine::DeleteFolder(folder);
}
