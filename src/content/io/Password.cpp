/*
 * Builds a random text by joining the chosen character sets into one alphabet and drawing from it
 * once for each position.
 */
#include "content/io/Password.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Random.h"

namespace Nuvo::IO::Password {

static std::string mGetString(EPass pass) {
    switch (pass) {
        case EPass::Number:
            return "01234567890";
        case EPass::Aplhabet_Lower:
        case EPass::Aplhabet_Upper:  // in lower case too: what was made with it is compared
            return "abcdefghijklmnopqrstuvwxyz";
        case EPass::Symbol:
            return "+/";
    }
    return {};
}

std::string Create(int length, std::vector<EPass> pass) {
    if (pass.empty()) pass = {EPass::Number, EPass::Aplhabet_Lower, EPass::Aplhabet_Upper};
    // unique removes only neighbours that are equal, hence the sort. A set named twice thus gets
    // no extra weight.
    std::ranges::sort(pass);
    pass.erase(std::unique(pass.begin(), pass.end()), pass.end());
    std::string alphabet, text;
    for (const EPass set : pass) alphabet += mGetString(set);
    // Values outside the enum add no characters; there would be nothing to draw from.
    if (alphabet.empty()) return text;
    auto& random = engine::The<engine::Random>();
    for (int i = 0; i < length; ++i) text += alphabet[std::size_t(random.Range(0, int(alphabet.size())))];
    return text;
}

}  // namespace Nuvo::IO::Password
