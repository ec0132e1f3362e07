"""Plays music from a text notation, with the instruments of synth.py.

A tune is written in letters. `C D E` begin at middle C, `c d e` are an octave higher, `c'` is another octave higher and `C,` an
octave lower. `^f` is F sharp, `_b` is B flat, and `z` is a rest. A number after a note is its length in eighths.

Chords are written by name: one for each bar, or two with a comma between them.

The accompanying instruments repeat a pattern in each bar. It can have any number of characters, and a dot is a rest:

- `bass`: 1, 3 and 5 are the notes of the chord, 8 is the octave;
- `chords`: 1 to 4 are single notes of the chord, from the lowest up, and x is the whole chord;
- `beat`: x is loud, o is soft.
"""
import re
from functools import lru_cache

from synth import *

QUALITIES = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11), "6": (0, 4, 7, 9)}
STEPS = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}
CLOSE_TO = 60  # MIDI number of middle C: chords use the notes nearest to it


def read_tune(text):
    """Returns the notes as (start, length, MIDI number), and the length of the tune. Times are in eighths."""
    at, notes = 0, []
    for sign, letter, octave, length in re.findall(r"([_^]?)([A-Ga-gz])([',]*)(\d*)", text):
        length = int(length or 1)
        if letter != "z":
            number = 60 + STEPS[letter.lower()] + 12 * letter.islower() + {"_": -1, "^": 1, "": 0}[sign]
            notes.append((at, length, number + 12 * (octave.count("'") - octave.count(","))))
        at += length
    return notes, at


def read_chord(name):
    root, sign, quality = re.fullmatch(r"([A-G])([#b]?)(.*)", name).groups()
    start = STEPS[root.lower()] + {"#": 1, "b": -1, "": 0}[sign]
    return start, QUALITIES[quality]


def strings(chord):
    """The notes of the chord in the octave around middle C, from the lowest up, then the lowest again an octave higher."""
    start, steps = chord
    tones = sorted((start + step - CLOSE_TO + 6) % 12 + CLOSE_TO - 6 for step in steps)
    return [*tones, tones[0] + 12]


def in_bass(chord, digit):
    start, steps = chord
    tone = {"1": 0, "3": steps[1], "5": steps[2], "8": 12}[digit]
    return (start - 2) % 12 + 38 + tone


@lru_cache(None)
def played(instrument, number, seconds):
    return instrument(midi(number), seconds) if seconds else instrument(midi(number))


DRUMS = {
    "kick": lambda: thump(70, 0.2, 0.7),
    "tom": lambda: thump(110, 0.2),
    "brush": lambda: puff(0.14, 900, 5000, 0.8, 0.004),
    "clap": lambda: puff(0.1, 1000, 3800, 0.8, 0.002),
    "shaker": lambda: puff(0.07, 4000, 11000, 0.9, 0.02),
    "hat": lambda: puff(0.05, 6000, 14000, 0.9, 0.001),
    "block": lambda: wood(780, 0.07),
    "bongo": lambda: wood(320, 0.13),
    "bells": lambda: struck(3400, [(1, 0.3, 0.12), (1.31, 0.3, 0.1), (1.73, 0.25, 0.09), (2.2, 0.15, 0.06)]),
}


@lru_cache(None)
def drum(name):
    return DRUMS[name]()


class Piece:
    """A piece of music in sections that are named by letters. `form` is their order, such as "AABA". An instrument's `when` has
    one character for each section in `form`: x if the instrument plays in it. Use `channels=1` for music that the game plays
    at a position in a room."""

    def __init__(self, tempo, form, sections, beats=4, swing=0.0, key=0, channels=2):
        self.eighth, self.form, self.swing, self.key, self.bar = 30 / tempo, form, swing, key, beats * 2
        self.sections = {}
        for name, (chords, tune) in sections.items():
            bars = [[read_chord(chord) for chord in bar.split(",")] for bar in chords.split()]
            notes, length = read_tune(tune)
            assert length == len(bars) * self.bar, f"section {name}: {length} eighths, {len(bars)} bars"
            self.sections[name] = bars, notes
        self.sheet = Sheet(sum(len(self.sections[name][0]) for name in form) * self.bar * self.eighth, loop=True, channels=channels)

    def add(self, sound, eighths, volume, side):
        # With swing, the second eighth of each beat is played late.
        late = self.swing * (1 - abs(eighths % 2 - 1)) + chance.uniform(0, 0.012)
        self.sheet.add(sound, (eighths + late) * self.eighth, volume * chance.uniform(0.9, 1.05), min(1, max(-1, 1.8 * side)))

    def playing(self, when):
        start = 0
        for name, plays in zip(self.form, when or "x" * len(self.form)):
            bars, notes = self.sections[name]
            if plays == "x":
                yield start, bars, notes
            start += len(bars) * self.bar

    def tune(self, instrument, volume=0.5, when=None, octave=0, side=0.0, third=False):
        """With `third`, plays a second voice instead: the next lower note of the chord, at least a third below the tune."""
        for start, bars, notes in self.playing(when):
            for at, length, number in notes:
                if third:
                    bar = bars[at // self.bar]
                    root, steps = bar[at % self.bar * len(bar) // self.bar]
                    number = next(below for below in range(number - 3, 0, -1) if (below - root) % 12 in steps)
                seconds = round(length * self.eighth * 0.95, 3) if instrument is blown else 0
                self.add(played(instrument, number + self.key + 12 * octave, seconds), start + at, volume, side)
        return self

    def pattern(self, pattern, when):
        for start, bars, _ in self.playing(when):
            for i, bar in enumerate(bars):
                for place, sign in enumerate(pattern):
                    if sign != ".":
                        yield start + i * self.bar + place * self.bar / len(pattern), sign, bar[place * len(bar) // len(pattern)]

    def bass(self, instrument, pattern, volume=0.5, when=None):
        for at, sign, chord in self.pattern(pattern, when):
            self.add(played(instrument, in_bass(chord, sign) + self.key, 0), at, volume, 0)
        return self

    def chords(self, instrument, pattern, volume=0.25, when=None, octave=0, side=0.0):
        for at, sign, chord in self.pattern(pattern, when):
            tones = strings(chord)
            for i, number in enumerate(tones[:-1] if sign == "x" else [tones[(int(sign) - 1) % len(tones)]]):
                self.add(played(instrument, number + self.key + 12 * octave, 0), at + 0.06 * i, volume, side)
        return self

    def hum(self, volume=0.12, when=None):
        """Holds the chords softly in the background."""
        for start, bars, _ in self.playing(when):
            for i, bar in enumerate(bars):
                for part, chord in enumerate(bar):
                    length = self.bar / len(bar)
                    for number in strings(chord)[:-1]:
                        sound = played(humming, number + self.key, round(length * self.eighth, 3))
                        self.add(sound, start + i * self.bar + part * length, volume, 0)
        return self

    def beat(self, name, pattern, volume=0.2, when=None, side=0.0):
        for at, sign, _ in self.pattern(pattern, when):
            self.add(drum(name), at, volume * (1 if sign == "x" else 0.5), side)
        return self
