/*
 * Takes a movie from opening to its end. Prepare has a worker open the file, Begin hooks Step to
 * the game loop, and Step moves the time, shows the picture that is due and has more decoded
 * before the queue runs dry. `turn` guards what comes back late: Close and a new round raise it,
 * and a task that finds another number than it began with drops its result.
 */
#include "engine/media/Movie.h"

#include <cstring>

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Loop.h"
#include "engine/core/Workers.h"

namespace engine {

// A batch is asked for only when it fits whole: with three pictures left 3 + 3 <= 6 holds, with
// four it does not.
static constexpr std::size_t most = 6, atOnce = 3;  // pictures that are decoded ahead

bool Movie::SetFile(const std::string& file) {
    const std::string found = FileExists(file) ? file : The<MovieFiles>().pathOf(file);
    if (!FileExists(found)) return false;
    // Only after the check, so a wrong name leaves the current movie playing.
    Stop();
    path = found;
    return true;
}

void Movie::Prepare() {
    if (status.Value() == Status::Prep || status.Value() == Status::Ready) return;
    Close();
    status.Set(Status::Prep);
    Go(Open(path));
}

void Movie::Start() {
    if (status.Value() == Status::Playing) return Pause(false);
    // Keeps the wish while the file is still being opened; Open then calls Begin by itself.
    wanted = true;
    paused = false;
    if (status.Value() == Status::Ready)
        Begin();
    else
        Prepare();
}

void Movie::Pause(bool on) {
    if (std::exchange(paused, on) == on || status.Value() != Status::Playing) return;
    if (on)
        The<Sounds>().Stop(source);
    else
        PlaySound();
}

void Movie::Stop() {
    Close();
    wanted = paused = false;
    status.Set(Status::Stop);
}

void Movie::Close() {
    ++turn;
    steps.Disconnect();
    if (playback != Playback()) The<Sounds>().Stop(source);
    playback = {};
    // A worker may still be reading, but its Reading shares the file, so it is not destroyed under
    // it. `shown` is left alone, so the last picture can still be seen.
    file.reset();
    sound.reset();
    ahead.clear();
    time = 0;
    reading = isAtEnd = false;
}

void Movie::SetVolume(float volume) { The<Sounds>().SetVolume(source, volume); }

// ---- reading ----

namespace {
struct Reading {
    std::shared_ptr<MovieFile> file;
    std::shared_ptr<const SoundSheet> sound;
    std::vector<MoviePicture> pictures;
    std::string fault;

    template <class F>
    void Try(F read) {
        try {
            read();
        } catch (const std::exception& e) {
            fault = e.what();
        }
    }
};
}  // namespace

// The path comes by value, for `path` may change while the task waits.
Task<> Movie::Open(std::string from) {
    const int mine = turn;
    const auto read = std::make_shared<Reading>();
    co_await Beside([read, from] {
        read->Try([&] {
            read->file = std::make_shared<MovieFile>(from);
            read->sound = MovieFile::ReadSound(from);
            read->pictures = read->file->Read(atOnce, 0);
        });
    });
    if (mine != turn) co_return;
    if (!read->fault.empty() || read->pictures.empty()) {
        fault = read->fault.empty() ? "it has no pictures" : read->fault;
        Report(Severity::Warning, "movie " + from + ": " + fault);
        Close();
        wanted = false;
        status.Set(Status::Error);
        co_return;
    }
    file = read->file;
    sound = read->sound;
    duration = file->Duration();
    ahead.assign(std::make_move_iterator(read->pictures.begin()), std::make_move_iterator(read->pictures.end()));
    shown = std::make_shared<Picture>(file->Width(), file->Height());
    Show();
    status.Set(Status::Ready);
    // Whoever watches the status may have stopped or started the movie during Set, so all of it is
    // asked again.
    if (mine == turn && wanted && status.Value() == Status::Ready) Begin();
}

Task<> Movie::ReadAhead() {
    const int mine = turn;
    const auto read = std::make_shared<Reading>();
    read->file = file;
    reading = true;
    co_await Beside([read, now = time] { read->Try([&] { read->pictures = read->file->Read(atOnce, now); }); });
    if (mine != turn) co_return;
    reading = false;
    // Fewer than asked for, say two of three, means that the file has no more.
    isAtEnd = read->pictures.size() < atOnce;
    for (auto& picture : read->pictures) ahead.push_back(std::move(picture));
    if (read->fault.empty()) co_return;
    fault = read->fault;
    Report(Severity::Warning, "movie " + path + ": " + fault);
    Close();
    status.Set(Status::Error);
}

// ---- playing ----

void Movie::Begin() {
    wanted = false;
    time = 0;
    PlaySound();
    steps = The<Loop>().update.Connect(scope, [this] { Step(); });
    status.Set(Status::Playing);
}

void Movie::PlaySound() {
    if (sound) playback = The<Sounds>().Start(source, sound, sound->cues.at(""), time, false);
}

void Movie::Step() {
    if (paused) return;
    time += The<Clock>().UnscaledDelta();
    // The sound sets the pace: an ear notices a gap, an eye does not.
    const double heard = The<Sounds>().SecondOf(playback);
    // With 2.00 on the clock, a sound at 2.05 is left to drift, while one at 2.10 moves the time
    // to 2.10.
    if (heard >= 0 && std::abs(heard - time) > 0.08) time = heard;
    const double end = ahead.empty() ? 0 : ahead.back().until;
    Show();
    if (isAtEnd && time >= end) return End();
    if (!reading && !isAtEnd && ahead.size() + atOnce <= most) Go(ReadAhead());
}

// The picture of this moment. The last one stays, for its end tells when the movie is over.
void Movie::Show() {
    // At time 0 the first picture is new although none was dropped before it. With pictures from
    // 0, 0.04 and 0.08 and a time of 0.09, two are dropped and the third is shown.
    bool isNew = !ahead.empty() && time == 0;
    while (ahead.size() > 1 && ahead[1].from <= time) ahead.pop_front(), isNew = true;
    if (!isNew) return;
    std::memcpy(shown->Row(0), ahead.front().pixels.data(), ahead.front().pixels.size() * sizeof(Picture::Pixel));
    shown->Changed();
}

void Movie::End() {
    if (!loop) {
        Close();
        return status.Set(Status::PlayEnd);
    }
    // A new round keeps the file and the sound open. No read is running here, since none begins
    // once isAtEnd is set, so Rewind has the file to itself.
    ++turn;
    ahead.clear();
    time = 0;
    isAtEnd = reading = false;
    file->Rewind();
    The<Sounds>().Stop(source);
    PlaySound();
}

}  // namespace engine
