// Makes the part of the game's content that follows from its tables: every picture and every sound that they name, and
// the movies.
//     content FOLDER
// Run again, it makes only what has changed. It refuses tables that the game could not load.
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <sstream>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

#include "engine/core/App.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/media/Picture.h"
#include "frame/files/Digest.h"
#include "master/MasterDataManage.h"
#include "tools/content/Pictures.h"
#include "tools/content/Sounds.h"
#include "tools/content/art/MovieWriter.h"
#include "tools/content/art/Storyboard.h"

// Raise it when the way of drawing or playing changes.
static constexpr const char* version = "2";

namespace {

int complaints = 0;  // warnings and errors of the game's code; after any, what was made does not count

std::string Encode(const art::Sketch& sketch) {
    engine::Picture picture(sketch.width, sketch.height);
    const auto bytes = sketch.Bytes();
    std::ranges::copy(bytes, picture.Row(0));
    return picture.EncodePng();
}

void Write(const std::string& file, std::string_view bytes) {
    engine::MakeFolders(file.substr(0, file.rfind('/')));
    if (!engine::WriteFile(file, bytes)) throw std::runtime_error("cannot be written");
}

// The content folder with its index, which says what each file was made of.
class Workshop {
  public:
    explicit Workshop(std::string f) : folder(std::move(f)), old(engine::ReadFile(folder + "/index").text) {}

    void Plan(const std::string& path, const std::string& madeOf, std::function<void(const std::string& file)> make) {
        const std::string line = path + ' ' + Nuvo::ByteUtility::Hash(version + madeOf) + '\n',
                          file = folder + '/' + path;
        index += line;
        const bool isMade = old.find(line) != old.npos && engine::FileExists(file);
        unfinished += isMade ? line : path + " -\n";
        if (!isMade) work.push_back({file, std::move(make)});
    }

    // Shares the work among processes, as many as there are cores.
    void MakeAll() {
        RemoveForgotten();
        Write(folder + "/index", unfinished);
        const std::size_t workers =
            std::clamp<std::size_t>(work.size() / 4, 1, std::max(1u, std::thread::hardware_concurrency()));
        std::vector<pid_t> children;
        for (std::size_t worker = 0; worker < workers && !work.empty(); ++worker) {
            const pid_t child = fork();
            if (child == 0) _exit(MakeShare(worker, workers) && !complaints ? 0 : 1);
            children.push_back(child);
        }
        bool good = true;
        for (pid_t child : children) {
            int status = 0;
            good &= child > 0 && waitpid(child, &status, 0) == child && status == 0;
        }
        if (!good) throw std::runtime_error("not everything could be made");
        Write(folder + "/index", index);
    }

    const std::string folder;
    std::size_t Count() const { return std::size_t(std::ranges::count(index, '\n')); }
    std::size_t Made() const { return work.size(); }
    bool HasChanged() const { return Made() + removed > 0; }

  private:
    struct Item {
        std::string file;
        std::function<void(const std::string& file)> make;
    };
    // What was made for a name that no table has any more would go on into the downloads.
    void RemoveForgotten() {
        const std::string kept = '\n' + index;
        std::istringstream lines(old);
        for (std::string path, madeOf; lines >> path >> madeOf;) {
            if (kept.find('\n' + path + ' ') != kept.npos) continue;
            const auto file = std::filesystem::path(folder) / path;
            std::filesystem::remove(file);
            if (file.extension() == ".wav")
                std::filesystem::remove(std::filesystem::path(file).replace_extension(".cues"));
            ++removed;
        }
    }
    bool MakeShare(std::size_t first, std::size_t step) {
        bool good = true;
        for (std::size_t i = first; i < work.size(); i += step) try {
                work[i].make(work[i].file);
            } catch (const std::exception& e) {
                std::fprintf(stderr, "%s: %s\n", work[i].file.c_str(), e.what());
                good = false;
            }
        return good;
    }
    std::string old, index;
    std::string unfinished;  // the index until all is made: what is begun is named, but does not count as made
    std::vector<Item> work;
    std::size_t removed = 0;
};

using Pictures = std::map<std::string, art::Plan>;

void PlanMovie(Workshop& workshop, const std::string& storyboard, const art::Drawings& drawings,
               const art::Scores& scores, const Pictures& pictures) {
    const auto board = std::make_shared<art::Storyboard>(storyboard);
    const art::Samples music = scores.Play(board->music);
    const std::string madeOf = board->MadeOf(drawings, [&](const std::string& path) {
        return pictures.at(path).Summary(drawings);
    }) + std::string(reinterpret_cast<const char*>(music.data()), music.size() * sizeof(float));
    workshop.Plan("Movie/" + board->name, madeOf, [&, board, music](const std::string& file) {
        art::Film film(*board, drawings, [&](auto& path) { return pictures.at(path).Draw(drawings); });
        engine::MakeFolders(file.substr(0, file.rfind('/')));
        art::WriteMovie(file, {.width = board->width,
                               .height = board->height,
                               .rate = 24,
                               .seconds = board->Seconds(),
                               .picture = [&](double second) -> auto& { return film.Draw(second); },
                               .sound = music,
                               .soundRate = art::Rate});
    });
}

// The list that the game compares its copies with: a digest and a path for each sound file.
void ListSounds(const std::string& folder, const std::vector<art::Sheet>& sheets) {
    std::string list;
    for (auto& sheet : sheets)
        for (auto* ending : {".cues", ".wav"})
            list += GameEngine::IO::FileManage::GetFileHash(folder + '/' + sheet.path + ending) + '|' + sheet.path +
                    ending + '\n';
    Write(folder + "/Aural/files.lst", list);
}

}  // namespace

int main(int argc, char** argv) try {
    if (argc != 2 || argv[1][0] == '-') throw std::runtime_error("usage: content FOLDER");
    setenv("SALTMEADOW_LOG", "WARN", 1);  // nobody may silence what makes this fail
    engine::App app;
    engine::The<engine::Reports>().sink = [](engine::Severity severity, std::string_view text) {
        if (severity == engine::Severity::Info) return;
        engine::Print(severity, text);
        ++complaints;
    };
    const auto stopAtComplaints = [] {
        if (complaints) throw std::runtime_error("the game could not use these tables");
    };
    MasterDataManage::InitAllCSV(true);
    stopAtComplaints();
    const art::Drawings drawings("tools/content/drawings");
    const art::Scores scores("tools/content/scores");
    const auto pictures = art::PlanPictures(drawings);
    const auto sheets = art::PlanSounds();
    stopAtComplaints();

    Workshop workshop(argv[1]);
    for (auto& [path, plan] : pictures)
        workshop.Plan(path, plan.Summary(drawings),
                      [&](const std::string& file) { Write(file, Encode(plan.Draw(drawings))); });
    for (auto& sheet : sheets) {
        std::string madeOf = scores.source;
        for (auto& cue : sheet.cues) madeOf += cue + '\n';
        workshop.Plan(sheet.path + ".wav", madeOf, [&](const std::string& file) {
            const auto files = art::MakeSheet(scores, sheet);
            Write(file.substr(0, file.size() - 4) + ".cues", files.cues);
            Write(file, files.wav);
        });
    }
    for (auto& name : engine::ListFiles("tools/content/movies"))
        PlanMovie(workshop, "tools/content/movies/" + name, drawings, scores, pictures);
    workshop.MakeAll();
    // The opening has a name for each of the two players.
    const auto forVideoPlayer = workshop.folder + "/Movie/_20190815_1920_1080_vp9.mp4";
    std::filesystem::remove(forVideoPlayer);
    std::filesystem::create_symlink("op_1920_1080_vp9_encryption.webm", forVideoPlayer);
    if (workshop.HasChanged()) ListSounds(workshop.folder, sheets);
    std::printf("%zu pictures and sounds, %zu of them new\n", workshop.Count(), workshop.Made());
} catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
}
