// Turns the script of a drama into the file that the game plays.
//
//     area OSTREL_G                            the backdrop, and the time of day
//     time MORNING
//     cast Marnie 1 currentCostume             a name for this script, the character's id, and a costume's id if any
//     SAY Marnie "Hello!" style=RIGHT_CHON     a node with one command, which waits for the reader
//         FACE Marnie SMILE_A delay=300        indented: a further command of the node above
//     auto WAIT 500 canSkip                    a node that goes on by itself
//     parallel MOVE_CAMERA 2 1500              one that starts with the next ordinary node, and runs beside it
//
// A command is a Story_BitstampType. Its values follow in the order of its record's fields (Story_Bitstamps.cpp), or as
// name=value; a flag is set by its name. A text goes into the file's strings. What follows // is a remark.
#pragma once
#include <string>
#include <string_view>

namespace drama {

// Gives JSON. Throws a std::runtime_error that names the line; no value is ever cut to fit its field.
std::string CompileStory(std::string_view script);

}  // namespace drama
