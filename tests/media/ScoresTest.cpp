// The instruments that play the town's music.
#include <cmath>
#include <complex>
#include <gtest/gtest.h>
#include <numbers>
#include <unistd.h>

#include "engine/core/Files.h"
#include "tools/content/art/Scores.h"

namespace {

// How much of that pitch is in the middle of the sound.
double ShareOf(double hertz, const art::Samples& sound) {
    // Multiplies the sound by a wave turning at the given pitch and adds up the products. What has
    // that pitch adds up, the rest largely cancels out, and taking the magnitude makes the phase
    // irrelevant.
    std::complex<double> sum;
    for (std::size_t i = art::Rate / 10; i < sound.size(); ++i)
        sum += std::polar(double(sound[i]), 2 * std::numbers::pi * hertz * double(i) / art::Rate);
    return std::abs(sum);
}

TEST(Scores, AllInstrumentsPlayTheSameNote) {
    // The process id keeps runs at the same time out of each other's folder.
    const std::string folder = testing::TempDir() + "scores." + std::to_string(getpid());
    engine::MakeFolders(folder);
    for (std::string instrument : {"harp", "box", "flute"})
        for (auto [note, hertz] : {std::pair("c4", 261.63), {"c5", 523.25}, {"c6", 1046.5}}) {
            engine::WriteFile(folder + "/notes.txt", "sound note 60\n" + instrument + " 1 " + note + "*2\n");
            const auto sound = art::Scores(folder).Play("note");
            // For c4 the neighbours are about 259.0 and 264.2 hertz, and the note itself must be
            // more than twice as strong as either.
            for (double beside : {0.99, 1.01})  // a sixth of a semitone
                EXPECT_GT(ShareOf(hertz, sound), 2 * ShareOf(hertz * beside, sound)) << instrument << ' ' << note;
        }
    engine::DeleteFolder(folder);
}

TEST(Scores, AGaugeTicksFasterThanItsSoundFades) {
    // The path is relative, so the test depends on the folder it is run from.
    EXPECT_LT(art::Scores("tools/content/scores").Play("se_common_gauge").size(), art::Rate / 10);
}

}  // namespace
