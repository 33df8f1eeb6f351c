// Plays a movie file: its pictures into one picture that changes, its sound through the loudspeaker. The pictures are
// decoded beside the game, a few ahead. It keeps to the game's clock, so it also ends in time where nobody sees it.
#pragma once
#include <deque>

#include "engine/core/Signal.h"
#include "engine/core/Task.h"
#include "engine/media/MovieFile.h"
#include "engine/media/Sounds.h"

namespace engine {

// Where the file of a relative name lies.
struct MovieFiles {
    std::function<std::string(const std::string& name)> pathOf = [](auto& name) { return name; };
};

class Movie {
  public:
    enum class Status { Stop, Prep, Ready, Playing, PlayEnd, Error };

    // By its path, or by a name that MovieFiles knows. Ends what was playing. False, and nothing changes, when there is
    // no such file.
    bool SetFile(const std::string& path);
    bool HasFile() const { return !path.empty(); }
    void ClearFile() { Stop(), path.clear(); }
    // Opens the file and decodes its beginning: the status becomes Ready, or Error.
    void Prepare();
    // Prepares it first if nobody has.
    void Start();
    void Pause(bool on);
    void Stop();
    void SetLoop(bool on) { loop = on; }
    void SetVolume(float volume);  // 0 to 1

    Observable<Status> status{Status::Stop};
    const std::string& Fault() const { return fault; }
    // None until it is ready.
    const PicturePtr& Shown() const { return shown; }
    double Time() const { return time; }  // seconds since the beginning
    double Duration() const { return duration; }

    Scope scope;

  private:
    Task<> Open(std::string path);
    Task<> ReadAhead();
    void Begin();
    void Step();
    void Show();
    void End();
    void PlaySound();
    void Close();

    std::string path, fault;
    std::shared_ptr<MovieFile> file;  // none while it is stopped
    std::shared_ptr<const SoundSheet> sound;
    const Sounds::SourcePtr source = std::make_shared<Sounds::Source>();
    Playback playback;
    PicturePtr shown;
    std::deque<MoviePicture> ahead;
    Connection steps;
    double time = 0, duration = 0;
    int turn = 0;  // rises when what is being read is no longer wanted
    bool loop = false, paused = false, wanted = false, reading = false, isAtEnd = false;
};

}  // namespace engine
