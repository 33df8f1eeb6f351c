/*
 * Supplies the answers for values that an agent or data service does not provide itself. Each base
 * getter logs an error with its own name and then returns the default of its type, so a forgotten
 * override shows up as an empty value in the layout and a line in the log.
 */
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/items/OrvelUI_GlobalDataService.h"
#include "layoutui/items/OrvelUI_TemplateAgent.h"

namespace OrvelUI {

Defaults& Defaults::Get() { return engine::The<Defaults>(); }

// A function and not a field, because the sprite is looked up in the layout engine that is current
// at the call.
Reactive<SpritePtr> Defaults::DEFAULT_SPRITE() { return MakeReactive(LayoutEngine::Current().GetAtlasSprite("clear")); }

// Returns all the defaults, so that each caller can pick the member of its type.
static Defaults& Unanswered(const char* operation, const char* end = "") {
    GDebug::Error.LogFormat("{0} called on base class; implement in subclass instead.{1}", operation, end);
    return Defaults::Get();
}

Reactive<std::string> TemplateAgentBase::STRING(Uint, Uint) { return Unanswered("STRING", " ").EMPTY_STRING; }
Reactive<int> TemplateAgentBase::INT(Uint) { return Unanswered("INT").EMPTY_INT; }
Reactive<float> TemplateAgentBase::FLOAT(Uint) { return Unanswered("FLOAT").EMPTY_FLOAT; }
Reactive<bool> TemplateAgentBase::BOOL(Uint, Uint) { return Unanswered("BOOL").EMPTY_BOOL; }
Reactive<SpritePtr> TemplateAgentBase::SPRITE(Uint, Uint) { return Unanswered("SPRITE").DEFAULT_SPRITE(); }
// Agents without a signal of their own share this one, so a listener on it hears the commands of
// them all.
Commands& TemplateAgentBase::COMMAND() { return Unanswered("COMMAND").ROOT_COMMAND; }
Reactive<TextStylePtr> TemplateAgentBase::STYLE(Uint, Uint) { return Unanswered("STYLE").DEFAULT_STYLE; }

Reactive<int> OrvelUI_GlobalDataService::INT(Uint) { return Unanswered("INT", " ").EMPTY_INT; }
Reactive<float> OrvelUI_GlobalDataService::FLOAT(Uint) { return Unanswered("FLOAT", " ").EMPTY_FLOAT; }
Reactive<bool> OrvelUI_GlobalDataService::BOOL(Uint, Uint) { return Unanswered("BOOL", " ").EMPTY_BOOL; }

}  // namespace OrvelUI
