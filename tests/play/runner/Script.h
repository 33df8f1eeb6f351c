// Reads and plays one script. A line is an order; what follows a # is a remark.
//
//     tap Start                      by the node's name, a part of its path, or the text on it; as soon as
//                                    a finger reaches it, for at most 5 seconds; the same thing twice in a row is
//                                    tapped twice at once
//     pace 0.5                       from now on each tap comes so many seconds after its aim could be reached
//     type "Mia"                     into the field that has been tapped
//     key Enter                      Enter, Tab, Backspace, Left ..., or a letter
//     drag List by 0 300             in the layout's units, to the right and upward; held at the end
//     swipe List by 0 300            and thrown
//     sweep Garden/MaterialBubble    one finger over all things in the world that have this name
//     press Polish 2.5               keeps a finger on it for so many seconds
//     touch -300 120                 at a place, in the layout's units from the middle; "by 400 0" after it flicks,
//                                    and "back" after that returns to it
//     mouse middle 0 0 1.5 3         that button, held there for so many seconds, while the wheel turns by so many lines
//     stroke 6 0 6 to 2 1 3 to ...   a place in the world; lifted there, or at the last of the others
//     hold 6 0 6 to 2 0 3            the same after a long press
//     fingers 500 seed 7             two fingers go down, move and lift at random
//     room                           once nothing is edited, the room that is seen is the one that the server holds
//     room has 2 222 on 251          so many pieces or tiles of these goods are seen, standing on those if it is said
//     room has 1 211 turned 2        so many pieces with so many quarter turns
//     furnish 60 seed 7 long 3600    edits the room at random for so many seconds, comparing it whenever it is settled
//     back
//     wait 30                        seconds of the game's clock; they take no real time
//     wait for text "Done" within 60       or panel, node, with "no" before them; within 30 unless told otherwise
//     expect panel TermsOfServiceDialog
//     expect no text "Error"
//     expect node Head/Title
//     expect no button Buy           one that a finger reaches, and that can be used
//     expect music 50                as loud as the options' 50 make it
//     reach node Room by "OK" Start        taps what is there of these until it is so, as a patient player would
//     language EN                    or JP, CN; for the texts that are written from now on
//     screen 720 1560                pixels
//     shot home.png
//     server next game/production/getGoods status 500        an order to the game server, to the end of the line
//     offer Images/Background        the game server offers the tables and these folders of pictures for download
//     delay 20                       from now on every answer comes so many frames late; "delay 0" ends it
//     delay 0 to 60 seed 3           each by a number of frames of its own
//     network off
//     call 2 3                       these characters are in room and town after the next restart
//     owns 24 1001                   the box holds so many of that material
//     scene Kitchen                  opens a scene directly
//     cross 20 seed 7 long 2000      what comes by itself meets so many times what has begun, at random moments and with
//                                    late answers; each time the room has its hub and its music, and the books are right
//     home                           from the title or the town into the room, with a name and nothing open
//     skip                           the story that plays or is about to, until the scene before it is back
//     open ProductionCooking         what that button of the hub opens, without the way to it
//     jump CreateCooking             as a banner or a mission would, by the name of an EJump
//     jump Event 2                   with its arguments
//     story 4                        begins that story, whether or not the player has it
//     tomorrow                       both clocks go on to the next morning, and the game starts again
//     live 14 120                    so many days of doing missions, with so many minutes of waiting in each; each must
//                                    clear a new one. With "to the end" after it: until none is left
//     browse 200 long 10000          random taps on the screens that give rewards
//     books                          the purse, the boxes and the missions are as the server has them
//     restart                        the game ends and starts again, with its files
//     kill within 40                 the same after some frames, each time after another number of them
//     repeat 3 long 100              the lines up to "again" so many times, each with seeds of its own; the second
//                                    count is that of a long run
//     device second                  the same for another device, which has files of its own
//     camera takes                   a picture of the screen; "camera shows" holds it before this device's camera
//     camera code "123"              holds the code of a text before it; "forbidden" until asked for, "none" at all
//     copy CopyButton                taps it; "noted" stands for what that has put on the clipboard
//     account watched                it says that the opening movie was seen; "account damaged": its file is cut off;
//                                    "account away": it cannot be read, until "account back"
//     disk full                      none of the player's files can be written, until "disk free"
//     variant                        opens the title that is a panel, to which nothing leads
//     watch 5 long 60                so many minutes at ten times the speed, in which the characters must thrive
//     note PlayerId                  keeps the last word of its text; "noted" stands for it from then on
//     random 20000 seed 7            taps whatever can be tapped; "long 50000" after it is the count in a long run
//     workday 300 seed 7 long 10000        the same on the screens of production, held against the server's book
//     newcomer                       a new device, and a server whose new players have the lessons before them
//     tips                           from now on features show their tips unasked, as they do for a newcomer
//     lessons to 23                  taps what the overlay allows up to that step, or through all of them into the room
//     lessons shots /tmp/lessons     the same, with a picture of each step
//     lessons killed 3               the same, and the game ends so many frames into each step at which it has not yet
//     lessons failed "error 100"     or each step's first request meets with this
//     lessons lost 240               or the target's panel is destroyed, and the player waits for so many frames
//     lessons strayed 12             or so many fingers come down anywhere
//     lessons killed 3 at 7,15       only at these steps; in a long run at all of them
//     trouble 5 seed 3               so many of a hundred hooks of panels fail, until "trouble 0"
//     lose divineButton              the panel on which this lies is destroyed, as a fault would
//     resume                         the window is put away, and brought back
//     settle                         from anywhere to the room, by the buttons that lead on and the back key
#pragma once
#include <functional>
#include <memory>
#include <set>
#include <stdexcept>
#include <string>
#include <vector>

#include "Client.h"
#include "Seen.h"
#include "engine/canvas/Screen.h"
#include "engine/media/Picture.h"

struct ScriptError : std::runtime_error {
    using runtime_error::runtime_error;
};

class Script {
  public:
    // `files`: an empty folder for the game's own.
    Script(std::string path, std::string files);
    ~Script();
    // Throws a ScriptError that names file and line and says what was on the screen.
    void Play();

  private:
    using Words = std::vector<std::string>;
    struct Order;
    static const std::vector<Order>& Orders();
    static Words Split(const std::string& line);
    void Do(Words words);

    void Open(const Words& words);
    Seen::Target Reach(const std::string& name);
    void Tap(const Words& words);
    void Type(const Words& words);
    void Strike(const Words& words);
    void Drag(const Words& words);
    void Sweep(const Words& words);
    void Call(const Words& words);
    void Owns(const Words& words);
    void KeepPressed(const Words& words);
    void TouchPlace(const Words& words);
    void HoldMouse(const Words& words);
    void TouchWorld(const Words& words);
    void Fingers(const Words& words);
    void ExpectRoom(const Words& words);
    void Furnish(const Words& words);
    void Wait(const Words& words);
    void Expect(const Words& words);
    void GetThere(const Words& words);
    void Shot(const Words& words);
    void Server();
    void Delay(const Words& words);
    void Offer(const Words& words);
    void GoHome();
    void SkipStory();
    void ReopenBook();
    void Settle();
    void OpenFromHub(const Words& words);
    void Workday(const Words& words);
    void JumpTo(const Words& words);
    void Pass(int seconds);
    void Tomorrow();
    void Live(const Words& words);
    void Browse(const Words& words);
    void Cross(const Words& words);
    void Prepare();
    void Bring(int comer);
    void CheckHome();
    void CompareBooks();
    void Restart();
    void Kill(const Words& words);
    void Repeat(const Words& words);
    std::uint64_t SeedOf(const std::string& word) const;
    void ChangeDevice(const Words& words);
    void Note(const Words& words);
    void Camera(const Words& words);
    void Copy(const Words& words);
    void Watch(int minutes);
    void Random(const Words& words);
    void Trouble(const Words& words);
    void Newcomer();
    void Lessons(const Words& words);
    void StartServer(bool tutorialDone, std::int64_t now);
    void StartClient(double utc);

    // A test that "expect" and "wait for" share, from the word at `first` on.
    std::function<bool()> Condition(const Words& words, std::size_t& first) const;

    std::string path, files, line, device, noted, tapped;
    std::shared_ptr<engine::Picture> photo;
    std::unique_ptr<standin::Server> server;
    std::unique_ptr<Client> client;
    std::function<int()> delay;  // this and the screen outlast a restart
    engine::Vec2 screen = engine::Screen::Design;
    std::size_t number = 0, repeatFrom = 0;  // of lines, from 0
    int rounds = 0, kills = 0, newcomers = 0;
    std::set<std::string> mishaps;  // what has happened at which step of the lessons
    bool hasTips = false;
    int pace = 0;           // in frames
    bool wasStory = false;  // one was skipped since the hub was last reached
    bool troubled = false;  // faults are wanted
};
