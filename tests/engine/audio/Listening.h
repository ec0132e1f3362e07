// Helpers for sound tests: they create clips and measure the loudness of what is played.
#pragma once

#include <cmath>
#include <numbers>

#include "engine/audio/AudioSource.h"
#include "tests/TestRun.h"

using Clip = std::shared_ptr<SoundClip>;

// A quiet tone of 480 Hz. One frame plays exactly eight of its periods.
inline Clip Tone(double seconds, int channels = 1, int sign = 1) {
    SoundSamples samples{channels, Audio::RATE, {}};
    for (int i = 0; i < std::lround(seconds * Audio::RATE); i++)
        for (int channel = 0; channel < channels; channel++)
            samples.values.push_back(int16_t(sign * std::lround(3000 * std::sin(i * std::numbers::pi / 50))));
    return std::make_shared<SoundClip>("tone", std::move(samples));
}

struct Loudness {
    double left = 0, right = 0;  // relative to the clip's own loudness, which is 1
    double Both() const { return std::sqrt((left * left + right * right) / 2); }
};

class Listening : public TestRun {
protected:
    void SetUp() override { Audio::Listen(); }

    // Runs frames for this many seconds. Waits for files that are still loading, so that loading takes no game time.
    static void Advance(double seconds) {
        do {
            Background::WaitForAll();
            TestRun::Advance(0);
        } while ((seconds -= 1 / 60.0) > 1e-4);
    }

    // The loudness of the sound that was played during the last frame of the game.
    static Loudness Now() {
        const auto heard = Audio::Heard();
        double left = 0, right = 0;
        for (size_t i = 0; i + 1 < heard.size(); i += 2) {
            left += heard[i] * heard[i];
            right += heard[i + 1] * heard[i + 1];
        }
        const double full = 3000 / 32768. / std::numbers::sqrt2, moments = double(heard.size()) / 2;
        return {std::sqrt(left / moments) / full, std::sqrt(right / moments) / full};
    }

    // Runs frames for this many seconds. Returns when sound was first and last heard, in seconds, or -1 if all was
    // silent.
    static std::pair<double, double> Listen(double seconds, const std::function<void(int frame)>& each = {}) {
        double first = -1, last = -1, time = 0;
        for (int frame = 0; frame < std::lround(seconds * 60); frame++) {
            if (each) each(frame);
            Advance(0);
            for (const float sample : Audio::Heard()) {
                if (std::abs(sample) > 0.002f) {
                    if (first < 0) first = time;
                    last = time;
                }
                time += 0.5 / Audio::RATE;
            }
        }
        return {first, last};
    }
};
