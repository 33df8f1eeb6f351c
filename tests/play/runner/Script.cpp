/*
 * Runs a script line by line against a client and a server that it starts itself. Play reads the
 * lines, Split cuts them into words, and Do finds the order in a table, checks its number of words
 * and calls the member that carries it out. The members act through Input and let frames pass, so
 * waiting goes by the game's clock and not by real time. Failures are thrown, and Play adds the
 * line and what is on the screen. The folder, device, screen and delay are kept here, because they
 * have to outlast a client that is restarted.
 */
#include "Script.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <sstream>

#include "Seen.h"
#include "content/assets/AssetBundle.h"
#include "content/assets/AssetBundleConfig.h"
#include "content/assets/AssetBundleManager.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Screen.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Random.h"
#include "engine/device/Device.h"
#include "engine/device/Http.h"
#include "engine/scene/Scenes.h"
#include "frame/SceneName.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "master/TableFile.h"
#include "master/ZQLanguagePaths.h"
#include "master/ZQMasterDataPaths.h"
#include "standin/server/Server.h"
#include "startup/variant/StartUpPanel.h"
#include "story/StoryController.h"
#include "tests/support/LongRun.h"
#include "ui/Hooks.h"
#include "ui/panels/BaseViewPanel.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/Buttons.h"

using namespace engine;

// A row of the table of orders. The function is a plain pointer, so the lambdas there capture
// nothing and get the Script as an argument.
struct Script::Order {
    const char* word;
    std::size_t least, most;  // words after it
    void (*play)(Script&, const Words&);
};

static double Number(const std::string& word) {
    std::size_t read = 0;
    double number = 0;
    try {
        number = std::stod(word, &read);
    } catch (const std::exception&) {
    }
    // stod stops quietly at the first character that does not fit, so the length it read is
    // compared: of 12px it reads 2 of 4 characters, which is refused. If stod throws, the length
    // stays 0. An empty word would match that, hence the second test.
    if (read != word.size() || word.empty()) throw ScriptError("not a number: " + word);
    return number;
}

static void Lose(const std::string& name) {
    const auto found = Seen::Find(name);
    if (found.empty()) throw ScriptError(name + " is not there");
    const auto panel = found[0]->GetInParents<Nuvo::UI::BaseViewPanel>();
    if (!panel) throw ScriptError(name + " lies on no panel");
    panel->node->Destroy();
}

static void Resume(Client& client) {
    // Away in the first pass and back in the second, with ten frames each so that the game notices
    // both.
    for (const bool isPaused : {true, false}) {
        The<Device>().focused.Set(!isPaused);
        The<Device>().paused.Set(isPaused);
        client.Frames(10);
    }
}

static void ChangeAccount(const std::string& how) {
    using Account = ZQ::PersistentUserAuthInfo;
    if (how == "watched") {
        Account::DB().DidWatchStartVideo = decltype(Account::DidWatchStartVideo)::ViewEnd;
        Account::Save();
    } else if (how == "damaged") {
        // The text breaks off inside a string, so it cannot be parsed as JSON.
        for (int i = 0; i < 2; ++i) RecordFile(Account::ClassName()).Write("{\"Uuid\":\"8f");  // its copy too
    } else if (how == "away" || how == "back") {
        // The record and its copy are treated alike, so that neither can stand in for the other.
        // The order back needs an away before it: it removes what is at the path, and then the
        // rename throws if nothing was kept.
        for (const char* end : {"", ".copy"}) {
            const std::string path = The<Folders>().data + '/' + Account::ClassName() + end, kept = path + ".kept";
            if (how == "back") {
                std::filesystem::remove(path);
                std::filesystem::rename(kept, path);
            } else {
                std::filesystem::rename(path, kept);
                MakeFolders(path);  // which cannot be read as a file
            }
        }
    } else {
        throw ScriptError("expected: account watched, damaged, away or back");
    }
}

static void FillDisk(const std::string& how) {
    static constexpr std::string_view Nowhere = "/dev/null";
    std::string& data = The<Folders>().data;
    // Since /dev/null is no folder, no file can be created below it: /tmp/a turns into
    // /dev/null/tmp/a. An earlier prefix is taken off first, so full may be given twice, and
    // another word brings the old path back.
    if (data.starts_with(Nowhere)) data.erase(0, Nowhere.size());
    if (how == "full") data.insert(0, Nowhere);
}

static void ChooseLanguage(const std::string& name) {
    using enum EZQLanguage;
    for (const EZQLanguage language : {JP, EN, CN})
        if (engine::NameOf(language) == name) return ZQ::ZQLanguageManager::SetLanguage(language);
    throw ScriptError("expected: language JP, EN or CN");
}

const std::vector<Script::Order>& Script::Orders() {
    static const std::vector<Order> orders{
        {"tap", 1, 1, [](Script& s, const Words& w) { s.Tap(w); }},
        {"type", 1, 1, [](Script& s, const Words& w) { s.Type(w); }},
        {"key", 1, 1, [](Script& s, const Words& w) { s.Strike(w); }},
        {"back", 0, 0,
         [](Script& s, const Words&) {
             // Strike reads the second word, so the first is there only to fill its place.
             s.Strike({"key", "Back"});
         }},
        {"drag", 4, 4, [](Script& s, const Words& w) { s.Drag(w); }},
        {"swipe", 4, 4, [](Script& s, const Words& w) { s.Drag(w); }},
        {"sweep", 1, 1, [](Script& s, const Words& w) { s.Sweep(w); }},
        {"call", 1, 4, [](Script& s, const Words& w) { s.Call(w); }},
        {"owns", 2, 2, [](Script& s, const Words& w) { s.Owns(w); }},
        {"press", 2, 2, [](Script& s, const Words& w) { s.KeepPressed(w); }},
        {"touch", 2, 6, [](Script& s, const Words& w) { s.TouchPlace(w); }},
        {"mouse", 4, 5, [](Script& s, const Words& w) { s.HoldMouse(w); }},
        {"stroke", 3, 99, [](Script& s, const Words& w) { s.TouchWorld(w); }},
        {"hold", 3, 99, [](Script& s, const Words& w) { s.TouchWorld(w); }},
        {"fingers", 3, 3, [](Script& s, const Words& w) { s.Fingers(w); }},
        {"room", 0, 5, [](Script& s, const Words& w) { s.ExpectRoom(w); }},
        {"furnish", 3, 5, [](Script& s, const Words& w) { s.Furnish(w); }},
        {"wait", 1, 7, [](Script& s, const Words& w) { s.Wait(w); }},
        {"expect", 2, 3, [](Script& s, const Words& w) { s.Expect(w); }},
        {"reach", 4, 99, [](Script& s, const Words& w) { s.GetThere(w); }},
        {"screen", 2, 2,
         [](Script& s, const Words& w) {
             // Kept in the Script as well, so that StartClient can set the same size after a
             // restart.
             s.screen = {float(Number(w[1])), float(Number(w[2]))};
             The<Screen>().Set(s.screen, 160);
         }},
        {"skip", 0, 0, [](Script& s, const Words&) { s.SkipStory(); }},
        {"shot", 1, 1, [](Script& s, const Words& w) { s.Shot(w); }},
        {"network", 1, 1, [](Script&, const Words& w) { The<Network>().reachable.Set(w[1] != "off"); }},
        {"server", 1, 99, [](Script& s, const Words&) { s.Server(); }},
        {"delay", 1, 5, [](Script& s, const Words& w) { s.Delay(w); }},
        {"offer", 1, 9, [](Script& s, const Words& w) { s.Offer(w); }},
        {"scene", 1, 1, [](Script& s, const Words& w) { s.Open(w); }},
        {"home", 0, 0, [](Script& s, const Words&) { s.GoHome(); }},
        {"workday", 5, 5, [](Script& s, const Words& w) { s.Workday(w); }},
        {"jump", 1, 3, [](Script& s, const Words& w) { s.JumpTo(w); }},
        {"open", 1, 1, [](Script& s, const Words& w) { s.OpenFromHub(w); }},
        {"settle", 0, 0, [](Script& s, const Words&) { s.Settle(); }},
        {"repeat", 1, 3, [](Script& s, const Words& w) { s.Repeat(w); }},
        {"again", 0, 0,
         [](Script& s, const Words&) {
             // Play's loop still adds one to the number, so the next line is the one after repeat.
             // With a count of 3 the lines between run three times: again finds 2 left, then 1,
             // then 0 and goes on.
             if (--s.rounds > 0) s.number = s.repeatFrom;
         }},
        {"story", 1, 1, [](Script&, const Words& w) { ZQ::Story::StoryController::Play(std::stoi(w[1])); }},
        {"kill", 2, 2, [](Script& s, const Words& w) { s.Kill(w); }},
        {"tomorrow", 0, 0, [](Script& s, const Words&) { s.Tomorrow(); }},
        {"live", 2, 3, [](Script& s, const Words& w) { s.Live(w); }},
        {"browse", 3, 3, [](Script& s, const Words& w) { s.Browse(w); }},
        {"cross", 5, 5, [](Script& s, const Words& w) { s.Cross(w); }},
        {"books", 0, 0, [](Script& s, const Words&) { s.CompareBooks(); }},
        {"restart", 0, 0, [](Script& s, const Words&) { s.Restart(); }},
        {"device", 1, 1, [](Script& s, const Words& w) { s.ChangeDevice(w); }},
        {"pace", 1, 1, [](Script& s, const Words& w) { s.pace = int(Number(w[1]) * 60); }},
        {"language", 1, 1, [](Script&, const Words& w) { ChooseLanguage(w[1]); }},
        {"camera", 1, 2, [](Script& s, const Words& w) { s.Camera(w); }},
        {"copy", 1, 1, [](Script& s, const Words& w) { s.Copy(w); }},
        {"watch", 3, 3, [](Script& s, const Words& w) { s.Watch(int(Number(w[IsLongRun() ? 3 : 1]))); }},
        {"account", 1, 1, [](Script&, const Words& w) { ChangeAccount(w[1]); }},
        {"disk", 1, 1, [](Script&, const Words& w) { FillDisk(w[1]); }},
        {"variant", 0, 0, [](Script&, const Words&) { Nuvo::UI::PanelController::Show<ZQ::StartUp::StartUpPanel>(); }},
        {"note", 1, 1, [](Script& s, const Words& w) { s.Note(w); }},
        {"random", 1, 5, [](Script& s, const Words& w) { s.Random(w); }},
        {"newcomer", 0, 0, [](Script& s, const Words&) { s.Newcomer(); }},
        {"tips", 0, 0, [](Script& s, const Words&) { s.hasTips = true; }},
        {"lessons", 0, 6, [](Script& s, const Words& w) { s.Lessons(w); }},
        {"trouble", 1, 3, [](Script& s, const Words& w) { s.Trouble(w); }},
        {"lose", 1, 1, [](Script&, const Words& w) { Lose(w[1]); }},
        {"resume", 0, 0, [](Script& s, const Words&) { Resume(*s.client); }},
    };
    return orders;
}

// Words, and texts in quotes; the first word of a text that was quoted keeps no quote.
Script::Words Script::Split(const std::string& line) {
    // A # starts a remark even in the middle of a plain word, but not within quotes. Quotes open a
    // text only at the start of a word, and two quotes in a row give an empty word.
    Words words;
    for (std::size_t at = 0; at < line.size();) {
        if (line[at] == ' ' || line[at] == '\t') {
            ++at;
        } else if (line[at] == '#') {
            break;
        } else if (line[at] == '"') {
            const auto end = line.find('"', at + 1);
            if (end == line.npos) throw ScriptError("a text without an end");
            words.push_back(line.substr(at + 1, end - at - 1));
            at = end + 1;
        } else {
            // Without a further blank or # the search gives npos, which is cut down to the end of
            // the line.
            const auto end = std::min(line.find_first_of(" \t#", at), line.size());
            words.push_back(line.substr(at, end - at));
            at = end;
        }
    }
    return words;
}

Script::Script(std::string p, std::string f) : path(std::move(p)), files(std::move(f)) {
    constexpr int start = 1'700'000'000;
    MakeFolders(files + "/content");
    // The target is made absolute because a relative one would be looked up from the folder of the
    // link.
    std::filesystem::create_directory_symlink(std::filesystem::absolute(Folders().made + "/Images/Banner"),
                                              files + "/content/news");
    // The server comes first, as the client is built with a reference to it. Both start at the
    // same moment.
    StartServer(true, start);
    StartClient(start);
}

void Script::StartServer(bool tutorialDone, std::int64_t now) {
    server = std::make_unique<standin::Server>(standin::Settings{.tables = Folders().resources + "/MasterCsvs",
                                                                 .content = files + "/content",
                                                                 .tutorialDone = tutorialDone,
                                                                 .testRequests = true,
                                                                 .seed = 1});
    server->Command("clock " + std::to_string(now));
    server->Advance(0);  // from now on its clock goes by the client's
}

// Tips open only at their buttons, until a script asks for them.
void Script::StartClient(double utc) {
    // Each device has a folder of its own below that of the script, so a restart finds its files
    // again and another device starts with its own. Screen, delay and the hook for tips are set
    // again for each new client.
    client = std::make_unique<Client>(files + device, *server, utc);
    The<Screen>().Set(screen, 160);
    The<HttpWorker>().delay = delay;
    // The old hook is captured before the new one takes its place, so the call inside reaches the
    // old one and not itself. Whether tips are wanted is read at each call, so the order tips
    // works at once.
    The<UiHooks>().showTips = [this, show = The<UiHooks>().showTips](int id, bool isForce,
                                                                     std::function<void()> onComplete) {
        return (hasTips || isForce) && show(id, isForce, std::move(onComplete));
    };
}

Script::~Script() = default;

void Script::Play() {
    const FileContent content = ReadFile(path);
    if (content.state != FileState::There) throw ScriptError(path + ": no such script");
    client->Frames(2);
    // The lines are all read before the first is played, because again jumps back by index.
    std::vector<std::string> lines;
    std::istringstream text(content.text);
    while (std::getline(text, line)) lines.push_back(line);
    for (number = 0; number < lines.size(); ++number) {
        line = lines[number];
        try {
            if (const Words words = Split(line); !words.empty()) Do(words);
            // Faults are taken after each line, so one is reported where it arose. While trouble
            // is on they are taken all the same and dropped.
            if (const auto fault = client->TakeFault(); !fault.empty() && !troubled)
                throw ScriptError("a fault: " + fault);
        } catch (const std::exception& e) {
            throw ScriptError(path + ":" + std::to_string(number + 1) + ": " + e.what() + "\n  in: " + line + "\n" +
                              Seen::Describe() + (client->reports.empty() ? "" : "\n  reported:\n" + client->reports));
        }
    }
}

void Script::Do(Words words) {
    // Any other order in between makes Tap wait again, even if the next tap is on the same name.
    if (words[0] != "tap") tapped.clear();
    // Puts the text kept by the order note in place of the word noted. Quotes are gone by now, so
    // a quoted one is replaced too. The order itself is left out.
    std::replace(words.begin() + 1, words.end(), std::string("noted"), noted);
    for (auto& order : Orders())
        if (order.word == words[0]) {
            // The order is among the words but not counted by the limits, hence the 1 taken off.
            if (words.size() - 1 < order.least || words.size() - 1 > order.most)
                throw ScriptError("wrong number of words after " + words[0]);
            return order.play(*this, words);
        }
    throw ScriptError("unknown order " + words[0]);
}

// Like a player, it waits a little for what is just coming.
Seen::Target Script::Reach(const std::string& name) {
    auto target = Seen::Reach(name);
    // Up to 300 frames, which are five seconds. The name is looked up anew in each, as its node
    // may appear, move or be replaced meanwhile, and the last problem found becomes the error.
    for (int i = 0; i < 300 && !target.node; ++i) {
        client->Frames(1);
        target = Seen::Reach(name);
    }
    if (!target.node) throw ScriptError(target.problem);
    return target;
}

void Script::Open(const Words& words) {
    auto& scenes = The<Scenes>();
    if (!scenes.Exists(words[1])) throw ScriptError("there is no scene " + words[1]);
    InScope in(scenes.scope);
    Go(scenes.Load(words[1]));
    // Gives the scene up to 60 frames to become active and then goes on in either case.
    for (int i = 0; i < 60 && scenes.ActiveName() != words[1]; ++i) client->Frames(1);
}

void Script::Tap(const Words& words) {
    // A set pace first makes sure that the target is there and only then lets the pause run. The
    // tap below looks it up once more, since it can have moved by then.
    if (pace > 0) {
        Reach(words[1]);
        client->Frames(pace);
    }
    // The game takes no two taps at once, which is seen by tapping the same thing twice.
    if (words[1] != std::exchange(tapped, words[1]))
        while (!Nuvo::UI::ButtonController::Instance().CanBtnDelayOver()) client->Frames(1);
    // A tap counts once the client has run an action. A button that is barred for a moment runs
    // none, so the tap is repeated for five seconds before this fails.
    const int before = client->actions;
    const double end = The<Clock>().Unscaled() + 5;
    while (client->actions == before && The<Clock>().Unscaled() < end)  // it may just be barred again
        client->Tap(Reach(words[1]).pixel);
    if (client->actions == before) throw ScriptError("nothing takes a tap on " + words[1]);
}

void Script::Type(const Words& words) {
    if (!The<Input>().wantsText.Value()) throw ScriptError("no field takes text");
    The<Input>().Type(words[1]);
    client->Frames(2);
}

void Script::Strike(const Words& words) {
    // One character is typed as text; a longer word has to be the name of a Key.
    if (words[1].size() == 1) return The<Input>().Type(words[1]), client->Frames(2);
    int key = -1;
    for (auto& name : NamesOf(Key()))
        if (words[1] == name.name) key = name.value;
    if (key < 0) throw ScriptError("no key " + words[1]);
    The<Input>().Strike(Key(key));
    client->Frames(2);
}

void Script::KeepPressed(const Words& words) {
    // The pixel is found once and used for the release too, even if the node moves in between. The
    // second word is in seconds: 1.5 holds for 90 frames.
    const Vec2 pixel = Reach(words[1]).pixel;
    The<Input>().Press(pixel);
    client->Frames(int(Number(words[2]) * 60));
    The<Input>().Release(pixel);
    client->Frames(2);
}

// Two of the words, as pixels.
static Vec2 Way(const std::vector<std::string>& words, std::size_t at) {
    // Scripts give lengths in units of the design size. The smaller of the two ratios serves both
    // axes, so directions keep their slope: on a screen twice as wide and three times as high, 100
    // 50 becomes 200 by 100 pixels.
    const Vec2 screen = The<Screen>().Size();
    return Vec2{float(Number(words[at])), float(Number(words[at + 1]))} *
           std::min(screen.x / Screen::Design.x, screen.y / Screen::Design.y);
}

// Counted from the middle of the screen, so 0 0 is its centre.
static Vec2 Place(const std::vector<std::string>& words, std::size_t at) {
    return The<Screen>().Size() * 0.5f + Way(words, at);
}

void Script::TouchPlace(const Words& words) {
    // With the order itself, 3 words are a tap, 6 a drag, and 7 a drag with back at its end. The
    // table also lets 4 and 5 through, and they are refused here.
    if (words.size() == 3) return client->Tap(Place(words, 1));
    const bool isBack = words.size() == 7 && words[6] == "back";
    if ((words.size() != 6 && !isBack) || words[3] != "by") throw ScriptError("expected: touch X Y by X Y [back]");
    const Vec2 from = Place(words, 1), by = Way(words, 4);
    if (!isBack) return client->Drag(from, by, 10, false);
    The<Input>().Press(from);
    // Goes there and returns within a single press, so the finger is lifted where it came down.
    for (const Vec2 at : {from, from + by, from}) The<Input>().Move(at), client->Frames(10);
    The<Input>().Release(from);
    client->Frames(2);
}

void Script::HoldMouse(const Words& words) {
    if (words[1] != "right" && words[1] != "middle") throw ScriptError("expected: mouse right or middle");
    const int button = words[1] == "right" ? RightButton : MiddleButton;
    const Vec2 at = Place(words, 2);
    auto& input = The<Input>();
    // The pointer is moved first, so that it is in place when the button goes down.
    input.Move(at);
    input.Press(at, button);
    client->Frames(int(Number(words[4]) * 60));
    // The turn happens while the button is still held, and the frame after it lets the game see
    // that before the release.
    if (words.size() == 6) input.Turn({0, float(Number(words[5]))});
    client->Frames(1);
    input.Release(at, button);
    client->Frames(2);
}

void Script::Drag(const Words& words) {
    if (words[2] != "by") throw ScriptError("expected: " + words[0] + " NAME by X Y");
    const auto target = Reach(words[1]);
    const auto canvas = Canvas::Of(*target.node);
    // The offset is in units of the canvas that the target lies on: at a scale of 2, 100 units are
    // 200 pixels.
    const Vec2 by = Vec2{float(Number(words[3])), float(Number(words[4]))} * canvas->Scale();
    // Drag and swipe share this method, and the word itself tells them apart.
    const bool thrown = words[0] == "swipe";
    client->Drag(target.pixel, by, thrown ? 5 : 15, !thrown);
}

// "[no] panel|text|node NAME"
std::function<bool()> Script::Condition(const Words& words, std::size_t& at) const {
    const bool not_ = words[at] == "no";
    if (not_) ++at;
    if (at + 2 > words.size()) throw ScriptError("expected: panel, text or node, and its name");
    const std::string kind = words[at], name = words[at + 1];
    // Moves on past the words it used, so that the caller can read what follows. In wait for no
    // panel Shop within 5 it starts at 2 and ends at 5, which is the word within.
    at += 2;
    std::function<bool()> there;
    // A misspelt name has to fail here, because no panel with such a name would otherwise hold at
    // once and prove nothing.
    if (kind == "panel" && !Seen::CanBePanel(name)) throw ScriptError("no panel is called " + name);
    if (kind == "text")
        there = [name] { return Seen::HasText(name); };
    else if (kind == "panel")
        there = [name] { return Seen::HasPanel(name); };
    else if (kind == "music")
        there = [percent = Number(name)] { return std::abs(Seen::MusicVolume() * 100 - percent) < 1; };
    else if (kind == "button")
        there = [name] {
            // What is reached may be a part of the button, such as its label, so a node below
            // something tappable counts as well.
            const auto node = Seen::Reach(name).node;
            return node &&
                   std::ranges::any_of(Seen::Tappable(), [&](auto& b) { return b == node || node->IsBelow(*b); });
        };
    else if (kind == "node")
        there = [name] { return !Seen::Find(name).empty(); };
    else
        throw ScriptError("expected panel, text or node, not " + kind);
    // Nothing is looked up before the result is called, so callers can ask it again after each
    // frame. It holds copies and does not depend on the words.
    return [there, not_] { return there() != not_; };
}

void Script::Wait(const Words& words) {
    // Seconds become frames, rounded up, so even 0.01 lets one frame pass.
    if (words[1] != "for") return client->Frames(int(std::ceil(Number(words[1]) * 60)));
    std::size_t at = 2;
    if (words.size() < 4) throw ScriptError("wait for what?");
    const auto condition = Condition(words, at);
    double limit = 30;
    if (at + 2 == words.size() && words[at] == "within")
        limit = Number(words[at + 1]);
    else if (at != words.size())
        throw ScriptError("expected nothing or: within SECONDS");
    // The limit is measured by the game's clock. The condition is tested before the time, so one
    // that holds already costs no frame.
    const double end = The<Clock>().Unscaled() + limit;
    while (!condition()) {
        if (The<Clock>().Unscaled() > end) throw ScriptError("waited " + std::to_string(int(limit)) + " s in vain");
        client->Frames(1);
    }
}

void Script::Expect(const Words& words) {
    std::size_t at = 1;
    const auto condition = Condition(words, at);
    if (at != words.size()) throw ScriptError("too many words");
    if (!condition()) throw ScriptError("it is not so");
}

void Script::GetThere(const Words& words) {
    std::size_t at = 1;
    const auto condition = Condition(words, at);
    if (at + 1 >= words.size() || words[at] != "by") throw ScriptError("expected: by, and what to tap");
    const double end = The<Clock>().Unscaled() + 600;
    // Each round taps whatever of the named things can be reached, in their order, and then waits
    // half a second. A name that is not there is passed over, so the ways through several screens
    // can be listed together.
    while (!condition()) {
        if (The<Clock>().Unscaled() > end) throw ScriptError("never got there");
        for (std::size_t i = at + 1; i < words.size(); ++i)
            if (const auto target = Seen::Reach(words[i]); target.node) client->Tap(target.pixel);
        client->Frames(30);
    }
}

void Script::Shot(const Words& words) {
    TakePicture();  // the signs in a text are fetched when it is first drawn
    client->Frames(2);
    if (!WriteFile(words[1], TakePicture()->EncodePng())) throw ScriptError("can't write " + words[1]);
}

// What it keeps back comes by the game's clock, for which nobody should wait.
void Script::Server() {
    // Takes the line as it was written, so quotes and # reach the server and the word noted is not
    // replaced. The 7 skips the word server and the character after it.
    const std::string order = line.substr(line.find("server") + 7);
    if (order.find(" late ") != order.npos || order.find(" silent") != order.npos) The<HttpWorker>().patience = 0.5;
    try {
        server->Command(order);
    } catch (const std::exception& e) {
        throw ScriptError(std::string("the server says: ") + e.what());
    }
}

void Script::Delay(const Words& words) {
    // Counting the order, 2, 4 or 6 words are possible; an odd number means that a word lacks its
    // value.
    if (words.size() % 2 || (words.size() > 2 && words[2] != "to") || (words.size() > 4 && words[4] != "seed"))
        throw ScriptError("expected: delay FRAMES to FRAMES seed NUMBER");
    const int least = int(Number(words[1])), most = words.size() > 2 ? int(Number(words[3])) : least;
    // The function is copied into the worker and into the Script, and the copies share one
    // generator. After a restart the sequence of delays therefore goes on and does not begin
    // again.
    auto random = std::make_shared<engine::Random>();
    random->Seed(words.size() > 4 ? SeedOf(words[5]) : 1);
    The<HttpWorker>().delay = delay = [=] { return random->Range(least, most + 1); };
}

namespace {

using Bundle = std::map<std::string, std::string>;  // contents by name

std::string PackTables(Lumeria::IMaster::IMasterPaths&& catalogue) {
    Bundle tables;
    for (auto& [table, file] : catalogue.Files()) tables[table] = ZQ::ReadTableFile(file).text;
    return Nuvo::AssetBundle::Pack(tables);
}

}  // namespace

// The tables come with every download: without them there is no game.
void Script::Offer(const Words& words) {
    std::map<std::string, Bundle> folders{{"MasterData", {{"ZQMasterbase", PackTables(ZQ::ZQMasterDataPaths())}}},
                                          {"LanguageData", {{"ZQLanguagebase", PackTables(ZQ::ZQLanguagePaths())}}}};
    for (std::size_t i = 1; i < words.size(); ++i) {
        const std::string folder = Folders().made + "/" + words[i];
        // The entry of a folder comes into being with its first file, so a new name without files
        // has none and is refused below. Files named like one that is there already replace it.
        for (auto& name : ListFiles(folder)) folders[words[i]][name] = ReadFile(folder + "/" + name).text;
        if (!folders.contains(words[i])) throw ScriptError("no files in " + words[i]);
    }
    for (auto& [folder, bundle] : folders) {
        const std::string file = files + "/content/" + Nuvo::AssetBundleConfig::Platform + "/" +
                                 Nuvo::AssetBundleManager::ToAssetBundleName(folder + "/any");
        // The name of a bundle may contain folders, so the path up to the last slash is made
        // first.
        MakeFolders(file.substr(0, file.rfind('/')));
        if (!WriteFile(file, Nuvo::AssetBundle::Pack(bundle))) throw ScriptError("can't write " + file);
    }
}

void Script::Restart() {
    // The time is read while the old client still exists and handed to the new one, so the game's
    // clock goes on where it was. The old client is destroyed before the new one is built; an
    // assignment alone would have both alive for a moment.
    const double utc = The<Clock>().Utc();
    client.reset();
    StartClient(utc);
    client->Frames(2);
}

void Script::Kill(const Words& words) {
    if (words[1] != "within") throw ScriptError("expected: kill within FRAMES");
    // Another frame is hit each time: with kills counted from 0, within 9 stops after 0, 7, 4, 1
    // and 8 frames, and so on.
    client->Frames(
        int(kills++ * 7 % (int(Number(words[2])) + 1)));  // goes through all moments, unless 7 divides their number
    Restart();
}

void Script::Repeat(const Words& words) {
    if (words.size() > 2 && (words.size() != 4 || words[2] != "long"))
        throw ScriptError("expected: repeat COUNT long COUNT");
    // The second count is used in a long run, the first otherwise.
    rounds = int(Number(words.size() == 4 && IsLongRun() ? words[3] : words[1]));
    repeatFrom = number;
}

// The rounds left are added, so each pass of a repeated part gets another seed and the whole can
// still be played again exactly: seed 5 in three rounds gives 8, 7 and 6.
std::uint64_t Script::SeedOf(const std::string& word) const { return std::uint64_t(Number(word)) + rounds; }

void Script::ChangeDevice(const Words& words) {
    device = "/" + words[1];
    Restart();
}

void Script::Note(const Words& words) {
    const auto found = Seen::Find(words[1]);
    const auto label = found.empty() ? nullptr : found[0]->Get<Label>();
    if (!label) throw ScriptError("no text " + words[1]);
    // Keeps what follows the last blank: of ID 1234 it is 1234. Without a blank, npos plus 1 wraps
    // around to 0 and the whole text is kept.
    noted = label->text.substr(label->text.rfind(' ') + 1);
}

// One of those that a finger reaches; none when there is none.
static Seen::Target Choose(engine::Random& random) {
    for (auto nodes = Seen::Tappable(); !nodes.empty();) {
        const auto chosen = nodes.begin() + random.Range(0, int(nodes.size()));
        if (auto target = Seen::Reach(*chosen); target.node) return target;
        // A node that no finger reaches is taken off the list, so the next draw cannot pick it
        // again and the loop ends.
        nodes.erase(chosen);
    }
    return {};
}

namespace {

// Taps that only go round among a few buttons have run into a dead end, and prove nothing however many they are. But some
// buttons hold the others back while they are tapped, so a patient finger has to find nothing else either.
class Roaming {
  public:
    void Note(const std::string& button) {
        constexpr int Stretch = 1000, Few = 8, Patient = 50;
        all.insert(button);
        // New means not seen in the present stretch, even if it was tapped long ago.
        const bool isNew = lately.insert(button).second;
        ++taps;
        if (patient > 0) {
            if (isNew)
                patient = 0;
            else if (--patient == 0)
                throw ScriptError("a dead end after " + std::to_string(taps) + " taps");
        } else if (taps % Stretch == 0) {
            // Judged after each 1000 taps: 5 kinds lately with 12 known in all is suspicious,
            // while 5 with 10 known is not, as 10 is not more than twice 5. From then on 50 taps
            // are left to hit a button that was not among the 5. One such button clears the
            // suspicion, and the fiftieth tap without one throws.
            if (lately.size() < Few && all.size() > 2 * lately.size())
                patient = Patient;
            else
                lately.clear();
        }
    }
    bool IsPatient() const { return patient > 0; }
    std::size_t Kinds() const { return all.size(); }

  private:
    std::set<std::string> all, lately;
    int taps = 0, patient = 0;  // taps that are left to find another button
};

}  // namespace

// Ways in which the hook of a panel can go wrong.
static Task<> Fail(Ref<Nuvo::UI::BaseViewPanel> panel, int way) {
    // Way 0 fails at once and way 3 after 20 frames. Way 1 takes the panel away and then fails
    // late too, and way 2 gives no sign for a million seconds.
    if (way == 0) throw std::runtime_error("made to fail");
    if (way == 1) panel->node->Destroy();
    if (way == 2) co_await Seconds{1e6};
    co_await Frames{20};
    throw std::runtime_error("made to fail late");
}

void Script::Trouble(const Words& words) {
    const int percent = int(Number(words[1]));
    troubled = percent > 0;
    if (!troubled) {
        // The hook is removed before the wait, so that no new failures are started during it. What
        // the old ones leave behind is taken and dropped here, because troubled is false already
        // and Play would report it.
        The<UiHooks>().beforeHooks = nullptr;
        client->Frames(35 * 60);  // until a hook that gives no sign has been given up
        client->TakeFault();
        return;
    }
    auto random = std::make_shared<engine::Random>();
    random->Seed(words.size() == 4 ? SeedOf(words[3]) : 1);
    The<UiHooks>().beforeHooks = [=](Ref<Nuvo::UI::BaseViewPanel> panel) {
        // The draw is from 0 to 99, so 0 would spare every panel and 100 spares none.
        return random->Range(0, 100) < percent ? Fail(panel, random->Range(0, 4)) : Finished<>();
    };
}

// Taps, and now and then a throw, a word or the back key.
void Script::Random(const Words& words) {
    if (words.size() > 2 && (words.size() == 3 || words[2] != "seed" || (words.size() > 4 && words[4] != "long")))
        throw ScriptError("expected: random COUNT seed NUMBER long COUNT");
    const int count = int(Number(words.size() == 6 && IsLongRun() ? words[5] : words[1]));
    engine::Random random;
    random.Seed(words.size() >= 4 ? SeedOf(words[3]) : 1);
    const int before = client->actions;
    const auto isAtTable = [] {
        return The<Scenes>().ActiveName() == ZQ::SceneName::GetSceneName(ZQ::ESceneName::DIVINATION);
    };
    double idleSince = The<Clock>().Unscaled();
    Roaming roaming;
    // The count rises only after an input to a target that was reached; frames spent waiting for
    // one do not count.
    for (int i = 0; i < count;) {
        if (isAtTable())  // its cards are no buttons, and the only way out is to pick three
            Do({"touch", std::to_string(random.Range(-650, 650)), std::to_string(random.Range(-350, 350))});
        // Two seconds before each tap, so that buttons which bar others while they are tapped can
        // let go of them.
        if (roaming.IsPatient()) client->Frames(120);
        const auto target = Choose(random);
        if (!target.node) {
            // Measured from the last input. With trouble on the limit is five times as long, since
            // a hook that gives no sign blocks the game until it is given up.
            if (The<Clock>().Unscaled() > idleSince + (troubled ? 300 : 60))
                throw ScriptError("for minutes nothing could be tapped");
            client->Frames(1);
            continue;
        }
        // Copied before the input, which may destroy the node; the message about a fault still
        // needs the name.
        const std::string name = target.node->name;
        roaming.Note(name);
        // Of 32 draws one is the back key, one a text and one a throw; the other 29 are taps.
        switch (random.Range(0, 32)) {
            case 0:
                The<Input>().Strike(Key::Back);
                break;
            case 1:
                The<Input>().Type("a町 \"<b>");
                break;
            case 2:
                client->Drag(target.pixel, {random.Range(-400.0f, 400.0f), random.Range(-400.0f, 400.0f)}, 4, false);
                break;
            default:
                client->Tap(target.pixel);
        }
        ++i;
        idleSince = The<Clock>().Unscaled();
        // Asked after each input and not just at the end of the order, so that the message can
        // name the one that came right before the fault.
        if (const auto fault = client->TakeFault(); !fault.empty() && !troubled)
            throw ScriptError("a fault after " + std::to_string(i) + " taps, the last on " + name + ": " + fault);
    }
    // The number of actions shows how many of the inputs had an effect, which the count alone
    // would not tell.
    std::printf("%s: %d random taps, %d ran an action, on %zu kinds of button\n", path.c_str(), count,
                client->actions - before, roaming.Kinds());
}
