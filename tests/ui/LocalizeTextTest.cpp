/*
 * Checks that labels take their text from a language table, which is written into a temporary
 * folder and loaded first, and that labels with an event placeholder are filled again each time
 * their group gets another event number.
 */
#include "engine/core/Files.h"
#include "engine/scene/World.h"
#include "master/MasterDataManage.h"
#include "support/TestApp.h"
#include "ui/texts/EventLocalizeText.h"

// A screen of an event is kept and shown for the next event.
TEST(LocalizeText, LabelsFollowTheEvent) {
    TestApp app;
    char name[] = "/tmp/tables.XXXXXX";
    const std::string folder = mkdtemp(name);
    engine::The<engine::Folders>().resources = folder;
    engine::MakeFolders(folder + "/MasterCsvs");
    engine::WriteFile(folder + "/MasterCsvs/m_zq_language.csv",
                      "id,key,japanese\n1,Hello,Hello!\n2,Event_000007_Name,Fair\n3,Event_000012_Name,Regatta\n");
    MasterDataManage::InitAllCSV(true);

    auto& screen = engine::The<engine::World>().Root().AddChild("screen");
    auto label = [&](const engine::ComponentClass& type, const char* key) {
        auto& node = screen.AddChild(key);
        auto text = node.Add<engine::Label>();
        // The key field is found by its name and written at its offset inside the described
        // object.
        node.Add(type, [&](Component& c) {
            void* owner = c.Described();
            auto* field = engine::FindField(c.Type(), owner, "m_LangageKey");
            *reinterpret_cast<std::string*>(static_cast<char*>(owner) + field->offset) = key;
        });
        return text;
    };
    auto hello = label(engine::classOf<LocalizeText>, "Hello");
    auto event = label(engine::classOf<EventLocalizeText>, "Event_<EventId>_Name");
    auto group = screen.Add<EventLocalizeGroup>();
    EXPECT_EQ(hello->text, "Hello!");
    EXPECT_EQ(event->text, "");
    // 7 is padded to six digits, so the key becomes Event_000007_Name.
    group->Localize(7);
    EXPECT_EQ(event->text, "Fair");
    // The placeholder must survive the first filling, or 12 could not lead to another row.
    group->Localize(12);
    EXPECT_EQ(event->text, "Regatta");
    engine::DeleteFolder(folder);
}
