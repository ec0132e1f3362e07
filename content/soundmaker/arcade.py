"""The sounds of the toys in the arcade room, in time with the toys' clips in content/animations/Arcade."""
from band import *
from effects import crunch, effect, mix, notes, pop, rattle, slide, sparkle, spring
from music import piece


# --- Karaoke. Both verses of a song need the same rhythm and vowels, because the singing pet's clip lasts for one verse.

def song(tempo, first, second, words, beats=4, swing=0.0):
    """`first` and `second` are verses: (chords, tune). `words` has the vowels for each note of a verse."""
    band = Piece(tempo, "AB", {"A": first, "B": second}, beats, swing, channels=1)
    band.sheet.loop = False
    for start, _, tune in band.playing(None):
        for (at, length, number), vowels in zip(tune, words.split(), strict=True):
            seconds, hertz = length * band.eighth * 0.88, midi(number)
            voice = sung(vowels, seconds, [(0, hertz * 0.96), (0.05, hertz), (seconds, hertz)], vibrato=0.1 * min(length, 3))
            band.add(voice, start + at, 0.9, 0)
    return band


@piece("Karaoke1", level=2)
def la_la_la():
    return song(120, ("C G Am,F G", "c c e2 g2 e2 | d d g2 d4 | e e a2 a2 f2 | e2 d4 z2"),
                ("C G F,G C", "c c e2 g2 e2 | d d g2 b4 | a g f2 e2 d2 | e2 c4 z2"),
                "ea ea ea i u ea ea i o ea ea ea i u ia ea") \
        .bass(soft_bass, "1..15.3.", 0.5).chords(ukulele, "..x...x.", 0.16).chords(kalimba, "12341234", 0.08, ".x", octave=1) \
        .beat("kick", "x...x...", 0.3).beat("clap", "..x...x.", 0.14).beat("shaker", "xoxoxoxo", 0.07).sheet


@piece("Karaoke2", level=1)
def lullaby():
    return song(96, ("F Bb C C7", "A2 c2 f2 | f3 d _B2 | c2 e2 g2 | e4 z2"),
                ("F Bb C F", "A2 c2 f2 | a3 g f2 | g2 c2 e2 | f4 z2"),
                "u u ua a i o u u ua ou", beats=3) \
        .bass(soft_bass, "1.....", 0.45).chords(music_box, "123432", 0.16, octave=1).chords(ukulele, "..x.x.", 0.1).hum(0.12).sheet


@piece("Karaoke3", level=2)
def doo_wop():
    return song(144, ("G C G D7", "d B d B g2 z2 | e c e c g2 z2 | g ^f e d B2 d2 | A4 d2 z2"),
                ("G C D7 G", "d B d B g2 z2 | e c e c a2 z2 | a g ^f e d2 ^f2 | g4 g2 z2"),
                "u i u i ua u i u i ua a a i a u i ua ie", swing=0.3) \
        .bass(soft_bass, "1.3.5.3.", 0.55).chords(toy_piano, "...x..x.", 0.13) \
        .beat("kick", "x...x...", 0.3).beat("brush", "..x...x.", 0.16).beat("hat", "x.xox.xo", 0.09).sheet


# --- Cotton candy

@effect(level=-2)
def CandyMaking():
    whirr = tone(3, [(0, 110), (0.6, 260), (2.5, 300), (3, 120)], [(0, 0), (0.4, 0.16), (2.6, 0.16), (3, 0)], REED, vibrato=0.6, wobbles=9)
    return mix(whirr, (puff(2.8, 2000, 6000, 0.12, 0.6), 0.2), (notes(music_box, "c5 e5 g5 e5 f5 a5 c6 a5 g5 b5 d6 g6", 0.2), 0.3, 0.5),
               (pop(), 2.8), (sparkle(), 2.9, 0.7))


@effect(level=3)
def CandyEating():
    def bite(hertz):
        return mix((puff(0.12, 900, 4000, 0.5), 0), (sung("am", 0.22, [(0, hertz), (0.22, hertz * 0.85)]), 0.03))
    return mix(slide(500, 1000, 0.4, volume=0.3), *((bite(520 + 60 * i), 1.1 + 0.8 * i) for i in range(3)),
               (sung("mmu", 0.6, [(0, 520), (0.25, 760), (0.6, 600)], vibrato=0.3), 3.2), (sparkle(), 3.3, 0.4))


# --- The strength tester

def heave():
    return sung("ui", 0.5, [(0, 400), (0.5, 640)])


@effect()
def HammerWin():
    return mix((heave(), 0.45, 0.6), (puff(0.16, 500, 3000, 0.5, 0.1), 1.15), (thump(110), 1.3), (spring(330, 0.3), 1.3, 0.6),
               (slide(400, 1600, 0.55), 1.35, 0.6), (notes(bell, "c6 c6 c6", 0.16), 1.9),
               (notes(marimba, "c5 e5 g5 c6 g5 c6 e6", 0.13), 2.5, 0.8))


@effect(level=-1)
def HammerLose():
    return mix((heave(), 0.45, 0.6), (thump(150, 0.12), 1.3, 0.6), (pop(700), 1.3, 0.6), (slide(400, 700, 0.5), 1.35, 0.5),
               (slide(700, 300, 0.5), 1.95, 0.5), (spring(200, 0.4), 2.45, 0.6), (notes(marimba, "e5 d5 c5", 0.2), 2.8, 0.6))


# --- Air hockey

def rally(hits):
    """`hits` are the times at which players hit the puck. It bounces off the side between two hits, and ends in the goal."""
    sides = [(one + other) / 2 for one, other in zip(hits, hits[1:])]
    return mix(*((wood(620 + 90 * (i % 2), 0.16), at) for i, at in enumerate(hits)), *((wood(1300, 0.06), at, 0.4) for at in sides),
               (puff(0.3, 800, 5000, 0.4, 0.1), hits[-1]), (rattle(crunch, 4, 0.15), hits[-1] + 0.3, 0.5),
               (notes(bell, "g5 c6", 0.1, ring=0.6), hits[-1] + 0.3, 0.6))


@effect()
def HockeyRightWins():
    return rally([0.5, 1.0, 1.5, 1.95, 2.4])


@effect()
def HockeyLeftWins():
    return rally([0.5, 1.1, 1.55, 2.0, 2.35])


@effect(level=-3)
def HockeyRespawn():
    return mix((blown("c7", 0.22, vibrato=0.8), 0, 0.5), (pop(), 0.25), (wood(900), 0.6, 0.7), (wood(900), 0.78, 0.3))
