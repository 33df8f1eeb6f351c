// What the player reads and writes: chapters, their files, and saved games.
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/device/Http.h"
#include "engine/novel/NovelPlayer.h"

namespace engine::novel {

using Verb = Command::Verb;

// ---- loading ----

struct NovelPlayer::Load {
    // Counts a load for as long as the object lives, so that IsLoading falls back on every way out
    // of a coroutine. A count, unlike a flag, lets loads overlap.
    explicit Load(int& count) : count(count) { ++count; }
    ~Load() { --count; }
    int& count;
};

static Task<std::optional<std::string>> Fetch(std::string address) {
    if (!address.starts_with("http://") && !address.starts_with("https://")) {
        FileContent file = ReadResource(address);
        co_return file.state == FileState::There ? std::optional(std::move(file.text)) : std::nullopt;
    }
    constexpr int Tries = 3, MostBytes = 4 << 20;
    for (int i = 1;; ++i) {
        HttpAnswer answer = co_await engine::Send({.method = HttpMethod::Get, .url = address, .limit = MostBytes});
        if (answer.IsGood()) co_return std::move(answer.body);
        // Three requests at most, half a second apart. A 404 is taken as final and not tried
        // again.
        if (i == Tries || answer.status == 404) co_return std::nullopt;
        co_await Seconds{0.5};
    }
}

Task<bool> NovelPlayer::LoadChapter(std::string address) {
    const Load load(loads);
    const auto text = co_await Fetch(address);
    try {
        // Thrown so that a text that could not be fetched and one that Add refuses are reported in
        // the same place.
        if (!text) throw std::runtime_error("the chapter " + address + " could not be had");
        book.Add(address, *text);
    } catch (const std::runtime_error& error) {
        Report(Severity::Error, error.what());
        co_return false;
    }
    // Has to follow Add, as it works from the book with the new chapter in it.
    parameters.Complete(book);
    co_return true;
}

std::vector<FileInfo> NovelPlayer::NeededFiles() const {
    std::vector<FileInfo> needed;
    // Keeps the order of first use and lists a path once, however many commands name it.
    auto need = [&](FileInfo::Type type, const std::string& path) {
        if (!std::ranges::count(needed, path, &FileInfo::path)) needed.push_back({type, path});
    };
    for (const Command& command : book.commands) {
        const std::string first = command.Arg(0), face = command.Face();
        if (command.verb == Verb::Scene) need(FileInfo::Type::Picture, first);
        if (!face.empty()) need(FileInfo::Type::Picture, book.cast.at(first).Picture(face));
        // The "-" stops a group and names no file.
        if (command.IsSound() && first != "-") need(FileInfo::Type::Sound, first);
    }
    return needed;
}

Task<bool> NovelPlayer::DownloadAll() {
    const Load load(loads);
    std::vector<AssetPtr> loaded;
    bool isWhole = true;
    for (const FileInfo& info : NeededFiles()) {
        const AssetPtr file = loaded.emplace_back(The<Assets>().Get(info));
        // Success and failure both resume here, so one missing file does not hold up the rest;
        // IsLoaded tells them apart afterwards.
        co_await FromCallback([&](Callback<> end) { file->LoadAsync(end, end); });
        if (!file->IsLoaded()) Report(Severity::Error, "the novel's file " + info.path + " is missing");
        isWhole &= file->IsLoaded();
        co_await Frames{1};  // one a frame, so that the loading screen keeps moving
    }
    // The loop runs over the list of the previous call, while `files` takes the new one. Unloading
    // comes last, so a file in both lists is asked for again before its old use is given up.
    for (auto& file : std::exchange(files, loaded)) file->Unload();
    co_return isWhole;
}

// ---- saved games ----

static constexpr int SaveVersion = 0;

// False, and a report, when the bytes are not whole.
static bool ReadSaved(std::string_view saved, const std::function<bool(ByteReader&)>& read) {
    try {
        ByteReader reader(saved);
        // Empty input gives false without a report: there is simply no saved game. The version is
        // checked before `read` sees anything.
        return !saved.empty() && reader.Version(SaveVersion) && read(reader);
    } catch (const BytesError& error) {
        Report(Severity::Error, error.what());
        return false;
    }
}

// The order is version, default parameters, last label, sounds, and Restore must read it the same
// way. RestoreParameters stops after the parameters, which works because they stand before the
// rest.
std::string NovelPlayer::Save() {
    ByteWriter writer;
    writer.Int(SaveVersion);
    parameters.Write(writer, Parameters::Part::Default);
    writer.Text(lastLabel);
    // Written as a block even without a sound system, so that a reader can step over it whatever
    // it holds.
    writer.Block([this](ByteWriter& block) {
        if (auto* system = sounds->System()) system->WriteSaveData(block);
    });
    return writer.bytes;
}

bool NovelPlayer::RestoreParameters(std::string_view saved) {
    return ReadSaved(saved, [this](ByteReader& reader) {
        parameters.Read(reader, Parameters::Part::Default);
        return true;
    });
}

bool NovelPlayer::Restore(std::string_view saved) {
    return ReadSaved(saved, [this](ByteReader& reader) {
        // Read into a copy: when the bytes break off or the label is unknown, the running game
        // keeps its own parameters.
        Parameters read = parameters;
        read.Read(reader, Parameters::Part::Default);
        const std::string label = reader.Text();
        // The last point at which the game is refused; nothing has been changed up to here.
        if (!book.Find(label)) return false;
        reader.Block([this](ByteReader& block) {
            if (auto* system = sounds->System()) {
                system->ReadSaveDataBuffer(block);
                // Comes after the saved data, so that the present config decides the volumes.
                ApplyVolumes(*system);
            }
        });
        parameters = std::move(read);
        // Figures are not saved. The stage is emptied, and the commands from the label on fill it
        // again.
        stage->RebuildLayers(book);
        JumpTo(label);
        return true;
    });
}

// With the default saveName, the kind "auto" gives novel.auto in the data folder.
std::string NovelPlayer::SavePath(const char* kind) const { return The<Folders>().data + "/" + saveName + "." + kind; }

std::string NovelPlayer::ReadAutoSave() const { return ReadFile(SavePath("auto")).text; }

void NovelPlayer::ReadSystemSave() {
    ReadSaved(ReadFile(SavePath("system")).text, [this](ByteReader& reader) {
        parameters.Read(reader, Parameters::Part::System);
        return true;
    });
}

void NovelPlayer::SaveOnQuit() {
    if (!isAutoSaveOnQuit) return;
    ByteWriter system;
    system.Int(SaveVersion);
    parameters.Write(system, Parameters::Part::System);
    MakeFolders(The<Folders>().data);
    // The system parameters have a file of their own, so that ReadSystemSave can take them without
    // going back to the saved game.
    if (!WriteFile(SavePath("system"), system.bytes) || !WriteFile(SavePath("auto"), Save()))
        Report(Severity::Error, "the novel could not be saved");
}

}  // namespace engine::novel
