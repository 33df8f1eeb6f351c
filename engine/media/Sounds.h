// All that sounds. A loudspeaker fetches the samples from its own thread; without one the loop moves the sounds on
// unheard, so that each ends after its length in game time.
#pragma once
#include <functional>
#include <mutex>
#include <span>

#include "engine/core/Scope.h"
#include "engine/media/SoundSheet.h"

namespace engine {

// One sound that was started. It stays valid when the sound is over.
struct Playback {
    enum class Status { Prep = 1, Playing = 2, Removed = 3 };  // not heard yet; heard; over

    std::uint32_t id = 0xFFFFFFFF;  // of no playback
    Status GetStatus() const;
    friend bool operator==(Playback, Playback) = default;
};

class Sounds {
  public:
    Sounds();

    // ---- sheets, by the name that they are registered under ----
    // Reads the files at once. False, and a line in the log, when they are missing or broken.
    bool Register(const std::string& name, const std::string& listFile, const std::string& waveFile);
    void Unregister(const std::string& name) { sheets.erase(name); }  // what is playing plays on
    std::shared_ptr<const SoundSheet> Find(const std::string& name) const;
    // Where a file lies that was asked for; empty when nobody knows.
    std::function<std::string(const std::string& file)> pathOf = [](auto& file) { return file; };

    // ---- what sources say; a source is one thing that makes sounds, and may make several at once ----
    struct Source {
        float volume = 1;
    };
    using SourcePtr = std::shared_ptr<Source>;
    // `loop`: begins again at the cue's beginning, wherever it started.
    // `share`: of the source's volume, for this playback alone.
    Playback Start(SourcePtr source, std::shared_ptr<const SoundSheet> sheet, const SoundSheet::Cue& cue,
                   double fromSecond, bool loop, float share = 1);
    enum class Which { All, Loops };
    void Stop(const SourcePtr& source, Which which = Which::All);
    void SetVolume(const SourcePtr& source, float volume);
    Playback::Status StatusOf(Playback playback);
    // How far into its cue it is, in seconds; -1 when it is over.
    double SecondOf(Playback playback);
    // The latest that the source has started and that still plays.
    Playback PlaybackOf(const SourcePtr& source);

    // ---- the loudspeaker ----
    // Fills it with the next samples, left and right in turns. Any thread may ask.
    void Mix(std::span<float> samples);
    void SetHeard(bool on) { heard = on; }

  private:
    struct Voice {
        std::uint32_t id;
        SourcePtr source;
        std::shared_ptr<const SoundSheet> sheet;
        SoundSheet::Cue cue;
        std::size_t at;  // within the cue
        bool loop;
        float share;  // of the source's volume
        bool begun = false, stopped = false, over = false;
        float gain = 0;  // at the end of what was mixed last

        void AddTo(std::span<float> samples);
        void Pass(std::size_t count);
    };
    void PassFrame();

    std::map<std::string, std::shared_ptr<const SoundSheet>> sheets;
    std::mutex lock;  // of the voices and the sources' volumes
    std::vector<Voice> voices;
    std::uint32_t lastId = 0;
    bool heard = false;
    double due = 0;  // samples that the loop has still to pass
    Scope scope;
};

}  // namespace engine
