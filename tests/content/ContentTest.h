// A game with a server that offers content, and a folder of its own for all their files.
#pragma once
#include <cstdlib>
#include <map>

#include "content/Res.h"
#include "content/assets/AssetBundleManager.h"
#include "standin/server/Server.h"
#include "support/TestApp.h"

// The order of the members matters: the server needs the folder's path, and on the way out the
// scope ends first and the folder is deleted last, after the server and the app are done with it.
struct ContentTest : testing::Test {
    struct Folder {
        Folder() {
            char name[] = "/tmp/content-XXXXXX";
            // mkdtemp replaces the X's in place, so the name has to be a writable array.
            path = mkdtemp(name);
        }
        ~Folder() { engine::DeleteFolder(path); }
        std::string path;
    };

    // The members exist by now, so the app's folders can be pointed into the test's own.
    ContentTest() {
        auto& folders = engine::The<engine::Folders>();
        folders.data = folder.path + "/data";
        folders.resources = folder.path + "/resources";
        folders.made = folder.path + "/made";
        Nuvo::Res::Install();
    }
    static void Write(const std::string& file, const std::string& content) {
        // The path needs a slash; what stands before the last one is made as the folder.
        engine::MakeFolders(file.substr(0, file.rfind('/')));
        ASSERT_TRUE(engine::WriteFile(file, content));
    }
    void BuildIn(const std::string& path, const std::string& content) {
        Write(folder.path + "/resources/" + path, content);
    }
    void Offer(const std::string& bundle, const std::map<std::string, std::string>& files) {
        Write(folder.path + "/server/Android/" + bundle, Nuvo::AssetBundle::Pack(files));
    }
    static std::string Picture(engine::Color color, int size = 4) {
        return engine::Picture(size, size, engine::Picture::ToPixel(color)).EncodePng();
    }

    template <class T>
    T Await(Task<T> task) {
        // The task moves on only while frames run. The limit of 5000 turns a hang into a failed
        // test.
        for (int i = 0; i < 5000 && !task.Done(); ++i) app.Frames();
        if (!task.Done()) throw std::runtime_error("it never ended");
        return task.Result();
    }
    bool Install() { return Await(Nuvo::AssetBundleManager::DownloadAssetBundle(Address(), nullptr)); }
    std::string Address() const { return server.Address() + "/content/Android"; }

    Folder folder;
    standin::Server server{{.tables = "resources/MasterCsvs", .content = folder.path + "/server"}};
    TestApp app;
    engine::InScope in{engine::The<engine::Loop>().scope};
};
