"""Synthesises instruments, noises and voices, and mixes them on a `Sheet`.

A sound is an array of samples, RATE of them for each second. Times are in seconds, pitches in Hertz or note names ("c5").
An argument that can change over time is a number or a list of points [(time, value), …] with straight lines between them.
"""
import math
import random
from array import array
from functools import lru_cache
from itertools import repeat
from operator import add, mul
from statistics import fmean

RATE = 32000
TABLE = 4096

chance = random.Random(7)


def pitch(name):
    """"c4" is the middle C, "f#5" and "bb3" have signs."""
    if not isinstance(name, str):
        return name
    steps = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}[name[0]]
    steps += name.count("#", 1) - name.count("b", 1)
    return midi(12 * (int(name[-1]) + 1) + steps)


def midi(number):
    return 440 * 2 ** ((number - 69) / 12)


def samples(seconds):
    return int(round(seconds * RATE))


def scaled(sound, volume):
    return array("d", map(mul, sound, repeat(volume)))


# --- Curves

def curve(points, count):
    """Returns the value for each of `count` samples."""
    if not isinstance(points, (list, tuple)):
        return repeat(float(points), count)
    result = array("d")
    for (t0, v0), (t1, v1) in zip(points, points[1:]):
        steps = min(samples(t1) - samples(t0), count - len(result))
        slope = (v1 - v0) / max(1, samples(t1) - samples(t0))
        result.extend(v0 + slope * i for i in range(max(0, steps)))
    result.extend(repeat(float(points[-1][1]), count - len(result)))
    return result


def shaped(sound, points):
    return array("d", map(mul, sound, curve(points, len(sound))))


def fading(sound, seconds=0.02):
    """Fades the end out, so that it doesn't click."""
    length = len(sound) / RATE
    return shaped(sound, [(0, 1), (max(0, length - seconds), 1), (length, 0)])


def limited(parts, top):
    """A limiter: turns the volume down where the sound is louder than `top`, gradually before
    and after. A loop can still be repeated without a break."""
    step, reach = 0.002, 8
    width = samples(step)

    def around(values, reach, choose):
        wide = values[-reach:] + values + values[:reach]
        return [choose(wide[i:i + 2 * reach + 1]) for i in range(len(values))]

    peaks = [max(max(map(abs, part[at:at + width])) for part in parts) for at in range(0, len(parts[0]), width)]
    gains = around(around([top / max(peak, top) for peak in peaks], reach + 1, min), reach, fmean)
    return [shaped(part, [(i * step, gain) for i, gain in enumerate([*gains, gains[0]])]) for part in parts]


# --- Struck and plucked instruments, as a list of partials: (frequency / pitch, strength, seconds until it has faded away)

def struck(frequency, partials, attack=0.002):
    frequency = pitch(frequency)
    length = samples(max(ring for _, _, ring in partials))
    sound = array("d", bytes(8 * length))
    for ratio, strength, ring in partials:
        turn = 2 * math.pi * frequency * ratio / RATE
        if turn > 2.8:
            continue
        damping = math.exp(-6.9 / (ring * RATE))
        two, one = 2 * damping * math.cos(turn), -damping * damping
        before, now = 0.0, strength * math.sin(turn)
        for i in range(samples(ring)):
            sound[i] += before
            before, now = now, two * now + one * before
    rise = samples(attack)
    for i in range(min(rise, length)):
        sound[i] *= i / rise
    return fading(sound, 0.03)


def marimba(frequency, ring=0.8):
    return struck(frequency, [(1, 0.8, ring), (3.93, 0.16, ring * 0.25), (9.5, 0.05, 0.05)], 0.003)


def music_box(frequency, ring=1.6):
    return struck(frequency, [(1, 0.6, ring), (2, 0.1, ring * 0.6), (3.01, 0.12, ring * 0.35), (5.4, 0.06, 0.2)])


def bell(frequency, ring=1.8):
    return struck(frequency, [(1, 0.5, ring), (2.01, 0.22, ring * 0.7), (3.02, 0.12, ring * 0.5), (4.2, 0.08, 0.4)])


def glass(frequency, ring=1.2):
    return struck(frequency, [(1, 0.6, ring), (2.76, 0.18, ring * 0.4), (5.4, 0.07, ring * 0.15)], 0.004)


def kalimba(frequency, ring=1.1):
    return struck(frequency, [(1, 0.75, ring), (2, 0.12, ring * 0.4), (6.3, 0.06, 0.06), (0.5, 0.08, 0.1)], 0.003)


def ukulele(frequency, ring=0.9):
    return struck(frequency, [(n, 0.55 / n ** 1.25, ring / n ** 0.6) for n in range(1, 8)], 0.004)


def toy_piano(frequency, ring=0.9):
    return struck(frequency, [(1, 0.55, ring), (2.03, 0.2, ring * 0.6), (4.1, 0.1, ring * 0.3), (7.2, 0.04, 0.07)])


def soft_bass(frequency, ring=0.9):
    return struck(frequency, [(1, 0.8, ring), (2, 0.3, ring * 0.5), (3, 0.1, ring * 0.3), (4, 0.04, ring * 0.2)], 0.008)


def wood(frequency, ring=0.12):
    return struck(frequency, [(1, 0.7, ring), (2.6, 0.25, ring * 0.5), (4.3, 0.1, 0.03)], 0.001)


# --- Sustained sounds: one period of a wave, repeated at a changing pitch

@lru_cache(None)
def wave(harmonics):
    """Returns one period of the wave whose harmonics have these strengths."""
    turn = 2 * math.pi / TABLE
    total = math.sqrt(sum(strength * strength for strength in harmonics)) or 1
    return array("d", (sum(strength * math.sin(turn * i * (n + 1)) for n, strength in enumerate(harmonics) if strength)
                       / total for i in range(TABLE)))


SINE = (1,)
SOFT = (1, 0.3, 0.1)
FLUTE = (1, 0.25, 0.08, 0.03)
REED = (1, 0.5, 0.35, 0.2, 0.12, 0.08, 0.04)


def tone(seconds, frequency, volume=1, harmonics=SOFT, becoming=None, vibrato=0, wobbles=5.5):
    """`frequency` and `volume` can change over time. The timbre changes from `harmonics` to `becoming`. `vibrato` is in
    semitones, `wobbles` is its frequency."""
    count = samples(seconds)
    first, second = wave(harmonics), wave(becoming or harmonics)
    sound = array("d")
    place, step = 0.0, TABLE / RATE
    for i, (hertz, level) in enumerate(zip(curve(frequency, count), curve(volume, count))):
        if vibrato:
            hertz *= 1 + vibrato * 0.059 * math.sin(i * wobbles * 6.283 / RATE)
        place += hertz * step
        spot = int(place) & 4095
        share = i / count
        sound.append(level * (first[spot] * (1 - share) + second[spot] * share))
    return sound


def blown(frequency, seconds, harmonics=FLUTE, vibrato=0.15, attack=0.04):
    """A note of a flute or whistle."""
    seconds = max(seconds, attack * 2.5)
    level = [(0, 0), (attack, 0.5), (seconds * 0.6, 0.42), (max(attack * 2, seconds - 0.05), 0.3), (seconds, 0)]
    return tone(seconds, pitch(frequency), level, harmonics, vibrato=vibrato)


def humming(frequency, seconds):
    """A soft background note that fills the gaps in the music. It overlaps with the notes before and after it."""
    return tone(seconds + 0.5, pitch(frequency), [(0, 0), (0.5, 0.3), (seconds, 0.3), (seconds + 0.5, 0)], SOFT, vibrato=0.04, wobbles=3)


# --- Voices of the pets

VOWELS = {"a": (900, 1500, 3100), "e": (550, 2200, 3000), "i": (350, 2800, 3500), "o": (560, 950, 2900),
          "u": (380, 800, 2700), "m": (280, 1000, 2400)}


@lru_cache(None)
def vowel(name, frequency):
    """Returns the strengths of the harmonics for a vowel of a small creature. No resonance is lower than the sung note, else high
    notes would be shrill."""
    def strength(hertz):
        peaks = sum(gain / (1 + ((hertz - max(place, frequency)) / (0.12 * place + 60)) ** 2)
                    for place, gain in zip(VOWELS[name], (1, 0.55, 0.2)))
        return (peaks + 0.03) / (hertz / frequency) ** 0.6
    return tuple(strength(frequency * n) for n in range(1, int(min(24, 7000 / frequency)) + 1))


def sung(vowels, seconds, frequency, volume=None, vibrato=0.12, breath=0.03):
    """A sung syllable. It changes from the first vowel to the last: "ia" sounds like "ya"."""
    top = frequency if not isinstance(frequency, list) else sum(hertz for _, hertz in frequency) / len(frequency)
    near = round(top / 40) * 40 or 40
    volume = volume or [(0, 0), (min(0.04, seconds / 4), 0.6), (seconds * 0.7, 0.5), (seconds, 0)]
    voice = tone(seconds, frequency, volume, vowel(vowels[0], near), vowel(vowels[-1], near), vibrato, 6.5)
    air = shaped(filtered(noise(seconds), 1800, 6000), volume)
    return array("d", map(add, voice, scaled(air, breath)))


# --- Air, water, paper

def noise(seconds):
    return array("d", (chance.uniform(-1, 1) for _ in range(samples(seconds))))


def filtered(sound, low=None, high=None):
    """Keeps the frequencies between `low` and `high`. Both can change over time."""
    if high:
        sound = _one_pole(_one_pole(sound, high), high)
    if low:
        deep = _one_pole(sound, low)
        sound = array("d", (whole - part for whole, part in zip(sound, deep)))
    return sound


def _one_pole(sound, limit):
    result, value = array("d"), 0.0
    if isinstance(limit, list):
        for now, hertz in zip(sound, curve(limit, len(sound))):
            value += (now - value) * min(1, 6.283 * hertz / (RATE + 3.14 * hertz))
            result.append(value)
        return result
    share = min(1, 6.283 * limit / (RATE + 3.14 * limit))
    for now in sound:
        value += (now - value) * share
        result.append(value)
    return result


def puff(seconds, low, high, volume=1, attack=0.01):
    """A short puff of noise."""
    air = filtered(noise(seconds), low, high)
    loudest = max(map(abs, air)) or 1
    return shaped(air, [(0, 0), (attack, volume / loudest), (seconds * 0.5, volume * 0.3 / loudest), (seconds, 0)])


def drop(frequency=900, seconds=0.09, rise=1.9, volume=1):
    """A bubble or a drop of water, whose pitch rises quickly."""
    return tone(seconds, [(0, frequency), (seconds, frequency * rise)],
                [(0, 0), (0.004, volume), (seconds * 0.4, volume * 0.5), (seconds, 0)], SINE)


def thump(frequency=120, seconds=0.18, volume=1):
    """The dull thud of something soft that lands."""
    return tone(seconds, [(0, frequency * 1.8), (0.03, frequency), (seconds, frequency * 0.7)],
                [(0, 0), (0.004, volume), (seconds * 0.3, volume * 0.5), (seconds, 0)], SOFT)


# --- Mixing

class Sheet:
    """Mixes sounds at given times. In a loop, a sound that lasts beyond the end continues at the beginning, so that the loop
    repeats without a break."""

    def __init__(self, seconds, loop=False, channels=1):
        self.length = samples(seconds)
        self.loop = loop
        self.parts = [array("d", bytes(8 * self.length)) for _ in range(channels)]

    def add(self, sound, at=0.0, volume=1.0, side=0.0):
        """`side` is -1 at the left and 1 at the right."""
        if len(self.parts) == 1:
            self._lay(self.parts[0], sound, samples(at), volume)
        else:
            angle = (side + 1) * math.pi / 4
            self._lay(self.parts[0], sound, samples(at), volume * math.cos(angle) * 1.414)
            self._lay(self.parts[1], sound, samples(at), volume * math.sin(angle) * 1.414)
        return self

    def _lay(self, part, sound, start, volume):
        start = start % self.length if self.loop else max(0, start)
        while len(sound):
            fits = sound[:self.length - start]
            end = start + len(fits)
            part[start:end] = array("d", map(add, part[start:end], map(mul, fits, repeat(volume))))
            if not self.loop:
                return
            sound, start = sound[len(fits):], 0

    def stream(self, air, volume=1.0):
        """Adds a continuous noise to a loop, such as running water. `air` must be longer than the loop: its end fades into its
    beginning."""
        overlap = len(air) - self.length
        assert self.loop and overlap > 0
        for i in range(overlap):
            share = i / overlap
            air[i] = air[i] * math.sqrt(share) + air[self.length + i] * math.sqrt(1 - share)
        return self.add(air[:self.length], 0, volume)
