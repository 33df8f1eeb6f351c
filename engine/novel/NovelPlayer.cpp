/*
 * Runs the book's commands one after another as coroutines. Run holds the position and awaits the
 * task that Do returns for a command; jumps it takes itself. Both tasks are kept as members, so
 * that JumpTo and Skip can cancel them midway. Reaching the end and skipping both lead to Finish,
 * which closes the page, fades the sounds and then emits onEndScenario.
 */
#include "engine/novel/NovelPlayer.h"

#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/World.h"

namespace engine::novel {

using Verb = Command::Verb;

DESCRIBE_LAYOUT(NovelPlayer, Component, FIELDS(stage, sounds, page, saveName, isAutoSaveOnQuit),
                ACTIONS(SetAutoPage, Skip))

static constexpr float MusicFade = 0.6f;

void NovelPlayer::OnCreate() {
    The<Device>().quits.Connect(*this, [this] { SaveOnQuit(); });
}

void NovelPlayer::StartGame(const std::string& label) {
    stage->RebuildLayers(book);
    page->Close();
    if (auto* system = sounds->System()) system->StopAll(0);
    JumpTo(label);
}

void NovelPlayer::JumpTo(const std::string& label) {
    if (running) running->Cancel();
    // The command in progress is a task of its own; it is cancelled too, so that it does not go on
    // beside the new run.
    if (step) step->Cancel();
    const auto at = book.Find(label);
    if (!at) Report(Severity::Error, "the novel has no label " + label);
    // An unknown label starts behind the last command, so Run goes straight on to Finish.
    running = Run(at.value_or(book.commands.size()));
}

void NovelPlayer::Skip() {
    // A run that came to its end has already started Finish; a late skip must not emit
    // onEndScenario a second time.
    if (!running || running->Done()) return;
    running->Cancel();
    if (step) step->Cancel();
    Go(Finish());
}

Task<> NovelPlayer::Run(std::size_t at) {
    while (at < book.commands.size() && book.commands[at].verb != Verb::End) {
        const Command command = book.commands[at++];
        if (command.verb == Verb::Jump) {
            const auto target = book.Find(command.Arg(0));
            if (!target) Report(Severity::Error, "the novel has no label " + command.Arg(0));
            at = target.value_or(book.commands.size());
            co_await Frames{1};  // a circle of jumps must not hold the frame
        } else {
            step = Do(command);
            co_await *step;
        }
    }
    // Not awaited: the run counts as done while the sounds still fade.
    Go(Finish());
}

Task<> NovelPlayer::Finish() {
    page->Close();
    if (auto* system = sounds->System()) system->StopAll(MusicFade);
    co_await Seconds{MusicFade};
    onEndScenario.Emit();
}

// Not a coroutine itself: it hands back the task of a command that takes time, or a finished one
// for what is done at once, so that Run can await either.
Task<> NovelPlayer::Do(Command command) {
    const std::string first = command.Arg(0);
    switch (command.verb) {
        case Verb::Label:
            // Save writes this label and Restore jumps to it, so a restored game repeats what came
            // after the last label passed.
            lastLabel = first;
            break;
        case Verb::Scene:
            page->Close();
            return stage->ShowScene(first);
        case Verb::Show:
            return stage->Show(first, command.Arg(1), book.cast.at(first).Picture(command.Arg(2)));
        case Verb::Hide:
            return stage->Hide(first);
        case Verb::Say:
            return Say(std::move(command));
        case Verb::Music:
        case Verb::Ambience:
        case Verb::Sound:
        case Verb::Voice:
            Sound(command);
            break;
        case Verb::Set:
            if (!parameters.TrySet(first, command.Arg(1)))
                Report(Severity::Error, "the novel has no parameter " + first);
            break;
        case Verb::Send:
            return Send(std::move(command));
        case Verb::Wait:
            return Pause(command.Number(0, 0));
        // Run deals with both before it would call Do.
        case Verb::Jump:
        case Verb::End:
            break;
    }
    return Finished<>();
}

Task<> NovelPlayer::Pause(double seconds) { co_await Seconds{seconds, TimeKind::Scaled}; }

Task<> NovelPlayer::Say(Command command) {
    const std::string who = command.Arg(0), face = command.Arg(1);
    const Figure figure = who.empty() ? Figure() : book.cast.at(who);
    stage->Speak(who, face.empty() ? "" : figure.Picture(face));
    page->Open(figure.name.In(config.language), figure.color, parameters.Fill(command.text.In(config.language)));
    // The settings are read anew each frame, so switching auto mode on works in the middle of a
    // text. By default a text of 20 bytes then stands for 1.2 + 20 * 0.045 = 2.1 seconds, unless a
    // tap turns it sooner. An aging run waits a single frame.
    do co_await Frames{1};
    while (!config.isAging && !page->IsTurned() && !(config.isAutoPage && page->IsRead()));
    if (auto* system = sounds->System()) system->StopGroup(NovelSounds::Voice, 0.1f);
}

Task<> NovelPlayer::Send(Command command) {
    const Ref<Node> target = The<World>().FindNamed(command.Arg(0));
    const Ref<MessageReceiver> receiver = target ? target->Get<MessageReceiver>() : nullptr;
    if (!receiver) {
        Report(Severity::Error, "nobody takes the novel's messages at " + command.Arg(0));
        co_return;
    }
    Message message{command.Arg(1), command.Arg(2), command.Arg(3)};
    receiver->OnDoCommand(message);
    // Tested again after each frame, as the receiver may have gone meanwhile. The same message is
    // handed over each time and isWait is not reset here: a receiver that has set it must clear it
    // to let the novel go on.
    while (receiver) {
        // Comes before OnWait, so that the simulated input can end the wait in the same pass.
        if (config.isAging) receiver->OnAgingInput(message);
        receiver->OnWait(message);
        if (!message.isWait) break;
        co_await Frames{1};
    }
}

void NovelPlayer::Sound(const Command& command) {
    using enum SoundData::PlayMode;
    SoundSystem* system = sounds->System();
    if (!system) return;
    // Nothing tells the system when the config changes, so the volumes are passed on with each
    // sound command.
    ApplyVolumes(*system);
    const bool isLoop = command.verb == Verb::Music || command.verb == Verb::Ambience;
    const std::string group = command.verb == Verb::Music      ? NovelSounds::Bgm
                              : command.verb == Verb::Ambience ? NovelSounds::Ambience
                              : command.verb == Verb::Voice    ? NovelSounds::Voice
                                                               : NovelSounds::Se;
    const float fade = isLoop ? MusicFade : 0;
    // A "-" in place of a path silences the group: music and ambience over 0.6 seconds, the others
    // at once.
    if (command.Arg(0) == "-") return system->StopGroup(group, fade);
    const auto mode = isLoop ? NotPlaySame : command.verb == Verb::Voice ? Replay : Add;
    // The group serves as the label too, so a new piece of music or a new voice takes the place of
    // the old one, while effects sound beside each other.
    system->Play(group, group, SoundData::Of(command.Arg(0), mode, isLoop, command.Number(1, 1)), fade, fade);
}

void NovelPlayer::ApplyVolumes(SoundSystem& system) const {
    system.SetMasterVolume(NovelSounds::Bgm, config.bgmVolume);
    system.SetMasterVolume(NovelSounds::Ambience, config.ambienceVolume);
    system.SetMasterVolume(NovelSounds::Voice, config.voiceVolume);
    system.SetMasterVolume(NovelSounds::Se, config.seVolume);
}

}  // namespace engine::novel
