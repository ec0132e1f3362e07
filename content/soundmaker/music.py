"""The game's music. Each piece has the name of its file in content/sounds/Music, and all except the karaoke songs loop."""
from band import *

PIECES = {}


def piece(name, level=0):
    """`level`: how much louder than other music the piece is, in decibels."""
    def add_piece(make):
        PIECES["Music/" + name] = make, level
        return make
    return add_piece


def soundtrack(name):
    """For music that the game plays at volume 0.6. It is made louder here, to match the music that plays at full volume."""
    return piece(name, level=4.4)


@soundtrack("Intro")
def intro():
    return Piece(112, "AABA", swing=0.25, key=2, sections={
        "A": ("C Am F G C Am F,G C",
              "G c2 e d c2 G | A c2 e d c3 | A c2 f e d c A | B2 d2 G4 |"
              "G c2 e d c2 G | A c2 e g2 e2 | f e d c B A G B | c4 z4"),
        "B": ("F C Dm G F C Dm,G C",
              "a3 g f2 e f | g3 e c4 | f3 e d2 c d | e2 d2 B4 |"
              "a3 g f2 e f | g2 e2 c'4 | a f d f g f d B | c3 z c'2 z2"),
    }).tune(marimba, 0.6, "x..x", side=-0.15).tune(blown, 0.45, ".x.x", side=0.15).tune(toy_piano, 0.5, "..x.") \
      .tune(music_box, 0.16, ".xxx", octave=1, side=0.35) \
      .bass(soft_bass, "1...5...", 0.55, "x...").bass(soft_bass, "1..15.3.", 0.55, ".xxx") \
      .chords(ukulele, "..x...x.", 0.2, side=-0.4).chords(kalimba, "12341234", 0.16, "..xx", octave=1, side=0.4) \
      .beat("kick", "x...x...", 0.3, ".xxx").beat("brush", "..x...x.", 0.12, ".xxx").beat("shaker", "xoxoxoxo", 0.1, side=0.3) \
      .beat("block", "x..x..x.", 0.08, "..x.", side=-0.5).sheet


# --- The main room. Garden, room and beach play the same piece at the same time, each with different instruments. The music
# thus changes smoothly when the player scrolls from one to the next.

def at_home():
    return Piece(84, "ABDC", swing=0.12, channels=1, sections={
        "A": ("C Em F C Dm G C G",
              "z2 e g c'3 b | b2 g6 | z2 f a c'3 a | g6 z2 | z2 d f a3 g | b2 a g d4 | e2 g2 e2 c2 | d4 z4"),
        "B": ("Am Em F C Am D G G7",
              "c'3 b a4 | b3 a g4 | a2 g f c4 | e3 d c4 | c'3 d' e'4 | d'3 c' a2 ^f2 | g6 z2 | z8"),
        "C": ("F C F C F Em Dm G",
              "z2 a2 c'2 a2 | g4 e4 | z2 a2 c'2 d'2 | e'6 z2 | d'2 c'2 a4 | b2 g2 e4 | f2 a2 d'2 c'2 | b4 d4"),
        "D": ("C Em F C Dm G C,G C",
              "c'2 b2 g4 | e2 g2 b4 | a2 c'2 a2 f2 | g6 z2 | z2 d f a3 g | b2 a g d4 | e2 g2 f2 d2 | c6 z2"),
    })


@piece("MainRoom")
def main_room():
    return at_home().tune(music_box, 0.5).tune(marimba, 0.3, "..xx", octave=-1) \
        .chords(marimba, "1.3.4.3.", 0.3).chords(kalimba, ".2.3.4.2", 0.16, ".x.x", octave=1) \
        .bass(soft_bass, "1...5...", 0.5).hum(0.14).beat("shaker", "o.x.o.x.", 0.08).beat("kick", "x.......", 0.16, ".xxx").sheet


@piece("Garden")
def garden():
    return at_home().tune(blown, 0.42).tune(blown, 0.2, "..xx", third=True) \
        .chords(kalimba, "1.2.3.4.", 0.3).chords(ukulele, "x.......", 0.2) \
        .bass(soft_bass, "1...5...", 0.45).hum(0.12).beat("bongo", "x..o..o.", 0.08, ".xxx").sheet


@piece("Beach")
def beach():
    return at_home().tune(toy_piano, 0.4).tune(marimba, 0.4, octave=-1) \
        .chords(ukulele, "..x..xx.", 0.2).bass(soft_bass, "1..5..8.", 0.5).hum(0.12) \
        .beat("shaker", "xoxoxoxo", 0.09).beat("bongo", "..x...xo", 0.1).sheet


@piece("GardenAmbience", level=-8)
def garden_ambience():
    """Birds, and a light wind in the leaves."""
    sheet = Sheet(24, loop=True)
    wind = [(0, 0.1), (5, 0.3), (11, 0.12), (17, 0.34), (24, 0.1)]
    sheet.add(shaped(filtered(noise(24), 250, 600), wind), 0, 0.4)
    songs = [(2600, 3300, 0.09, 4), (3400, 2700, 0.12, 2), (2200, 2900, 0.16, 3), (3000, 3900, 0.06, 6)]
    for i in range(9):
        start, end, seconds, count = chance.choice(songs)
        at, volume = i * 2.6 + chance.uniform(0, 1.5), chance.uniform(0.05, 0.2)
        for chirp in range(count):
            bird = tone(seconds, [(0, start), (seconds * 0.6, end), (seconds, start)], [(0, 0), (0.015, 1), (seconds, 0)], SINE)
            sheet.add(bird, at + chirp * seconds * 1.5, volume)
    return sheet


@piece("BeachAmbience")
def beach_ambience():
    """Waves on the beach, and a gull."""
    sheet = Sheet(24, loop=True)
    for i in range(4):
        roll = filtered(noise(8.5), 150, [(0, 400), (3.2, 2200), (8.5, 500)])
        sheet.add(shaped(roll, [(0, 0), (3.2, 1), (4.5, 0.6), (8.5, 0)]), i * 6 + chance.uniform(0, 0.7), 0.5)
    gull = tone(0.5, [(0, 900), (0.12, 1350), (0.5, 1000)], [(0, 0), (0.05, 1), (0.3, 0.6), (0.5, 0)], REED)
    for at in (7, 7.7, 18.5):
        sheet.add(gull, at, 0.06)
    return sheet


@piece("ArcadeRoom")
def arcade_room():
    return Piece(116, "AABA", sections={
        "A": ("C C F G C Am Dm,G C",
              "e2 g g g a g2 | e2 g a c'4 | f2 a a a g f2 | g2 f e d4 |"
              "e2 g g g a g2 | a2 c' b a4 | f2 a2 g2 b2 | c'6 z2"),
        "B": ("Am Em F G Am Em F G",
              "a2 c'2 e'3 c' | b2 g2 e4 | a2 c'2 f'3 c' | d'2 b2 g4 |"
              "a2 c'2 e'3 c' | g'2 e'2 b4 | f' e' c' a f2 a2 | g b d' b g'4"),
    }).tune(toy_piano, 0.5, "xx.x", side=-0.1).tune(blown, 0.4, "..x.", octave=-1).tune(marimba, 0.4, ".xxx", octave=-1, side=0.2) \
      .bass(soft_bass, "1.8.1.8.", 0.5, "x.x.").bass(soft_bass, "1.815.3.", 0.5, ".x.x") \
      .chords(kalimba, "1324132413241324", 0.13, ".x.x", octave=1, side=0.45).chords(ukulele, "..x...x.", 0.17, side=-0.4) \
      .beat("kick", "x...x...", 0.32).beat("clap", "..x...x.", 0.11, ".xxx").beat("hat", ".x.x.x.x", 0.09, side=0.3).sheet


# --- Minigames

@soundtrack("Jumper")
def jumper():
    return Piece(128, "AABA", sections={
        "A": ("Am F C G Am F G C",
              "e e a2 a g e2 | f f a2 a g f2 | e e g2 g a g2 | d2 e f g4 |"
              "e e a2 a g e2 | f f a2 c'2 a2 | b a g a b2 g2 | c'4 z4"),
        "B": ("F G Em Am F G C E",
              "c'3 a f4 | d'3 b g4 | b2 g2 e2 g2 | a6 z2 | c'3 a f2 a2 | d'3 b g2 b2 | e'4 c'4 | b2 ^g2 e4"),
    }).tune(marimba, 0.55, "xx.x", side=-0.1).tune(blown, 0.42, "..xx").tune(music_box, 0.18, ".x.x", octave=1, side=0.4) \
      .bass(soft_bass, "1.1.5.1.", 0.55, "xx.x").bass(soft_bass, "1...5...", 0.55, "..x.") \
      .chords(kalimba, "1234321412343214", 0.14, side=0.4).chords(ukulele, "x..x..x.", 0.15, ".xxx", side=-0.4) \
      .beat("kick", "x..x..x.", 0.28).beat("brush", "..x...x.", 0.14, ".xxx").beat("shaker", "xoxoxoxo", 0.1, side=0.3).sheet


@soundtrack("Dancing")
def dancing():
    return Piece(118, "AABA", key=3, sections={
        "A": ("C Am Dm G C Am Dm,G C",
              "e z e z g e2 c | e z e z a g3 | f z f z a f2 d | g3 f e d c B |"
              "e z e z g e2 c | c' z c' z b a3 | a f d f g f d B | c2 e2 g2 z2"),
        "B": ("F G Em Am F G Am G",
              "c'4 a2 f2 | b4 g2 d2 | g3 a b4 | c'2 b2 a4 | c'4 a2 f2 | b4 d'4 | c'2 b a e4 | g2 a2 b4"),
    }).tune(toy_piano, 0.5, "xx.x", side=0.1).tune(blown, 0.45, "..x.").tune(marimba, 0.4, ".x.x", side=-0.2) \
      .bass(soft_bass, "1.8.1.8.", 0.55).chords(ukulele, ".x.x.x.x", 0.14, side=-0.35).chords(kalimba, "4321432143214321", 0.12, ".xxx", octave=1, side=0.45) \
      .beat("kick", "x.x.x.x.", 0.32).beat("clap", "..x...x.", 0.13, ".xxx").beat("hat", ".x.x.x.x", 0.09, side=0.3).sheet


# --- The dance battle: four tracks of one piece, which the game mixes. They play at full volume, so they need no @soundtrack.

def in_battle():
    return Piece(120, "AB", sections={
        "A": ("C G Am F C G F G",
              "c z e g z e g2 | d z g b z g b2 | c' b a e z e a2 | a g f c z4 |"
              "c z e g z e g2 | d z g b z g d'2 | c' z a z f a c'2 | b2 d'2 g2 z2"),
        "B": ("F G C Am F G C C",
              "a3 c' z a c'2 | b3 d' z b d'2 | e'2 d' c' g4 | c'2 b a e4 | a3 c' z a c'2 | d'3 b z g a b | c'2 g2 e'2 d'2 | c'4 z4"),
    })


@piece("BattleGroove", level=-5)
def battle_groove():
    return in_battle().bass(soft_bass, "1.81.81.", 0.55).chords(ukulele, ".x.x.x.x", 0.16, side=-0.3) \
        .beat("kick", "x.x.x.x.", 0.36).beat("clap", "..x...x.", 0.15).beat("hat", ".x.x.x.x", 0.1, side=0.3).sheet


@piece("BattleTune", level=-4)
def battle_tune():
    return in_battle().tune(marimba, 0.55, side=0.1).tune(toy_piano, 0.3, ".x", side=-0.2).sheet


@piece("BattleAnthem", level=-1)
def battle_anthem():
    return in_battle().tune(blown, 0.45, side=0.1).tune(blown, 0.28, side=-0.3, third=True).tune(bell, 0.3).hum(0.16) \
        .beat("tom", "x..x..xo", 0.25).sheet


@piece("BattleGlitter", level=-8)
def battle_glitter():
    return in_battle().chords(music_box, "1234123412344321", 0.25, octave=1, side=0.35) \
        .beat("bells", "..x...x.", 0.12, side=-0.4).beat("shaker", "xoxoxoxoxoxoxoxo", 0.1, side=-0.2).sheet


@soundtrack("Portal")
def portal():
    return Piece(96, "ABAB", sections={
        "A": ("C D C D Am F C G",
              "g4 e2 c2 | ^f4 a4 | g4 e2 c2 | a6 z2 | c'3 b a2 e2 | f3 g a2 c'2 | g4 e4 | d6 z2"),
        "B": ("F Em F G Am Em F G",
              "a c' f' c' a2 c'2 | g b e' b g2 b2 | a c' f' c' a2 f2 | g b d' b g4 |"
              "e'3 d' c'2 a2 | b3 a g2 e2 | f2 g2 a2 c'2 | b4 d'4"),
    }).tune(bell, 0.7, side=0.1).tune(blown, 0.35, "..xx", octave=-1, side=-0.2) \
      .chords(glass, "1.3.4.2.", 0.2, octave=1, side=0.4).chords(kalimba, "13243214", 0.26, side=-0.35) \
      .bass(soft_bass, "1.....5.", 0.5).hum(0.15).beat("tom", "x.....o.", 0.2, ".xxx").beat("shaker", "o.o.o.o.", 0.08, side=0.3).sheet


@soundtrack("Naming")
def naming():
    return Piece(100, "ABAB", swing=0.2, key=5, sections={
        "A": ("C C Dm Dm G G C C",
              "c z e z g z e z | a z g z e4 | d z f z a z f z | b z a z f4 |"
              "G z B z d z B z | f z e d G4 | e d c G E2 G2 | c4 z4"),
        "B": ("Am Em F C Am Em Dm G",
              "a3 b c'4 | b3 a g4 | f3 g a2 c'2 | g6 z2 | a3 b c'2 e'2 | d'3 b g4 | f a d' a f2 a2 | g2 b2 d'4"),
    }).tune(marimba, 0.55, "x.x.", side=-0.1).tune(blown, 0.42, ".x.x", octave=-1, side=0.1).tune(music_box, 0.3, "..xx", side=0.3) \
      .bass(soft_bass, "1...5...", 0.5).chords(ukulele, "..x...x.", 0.16, side=-0.4) \
      .beat("block", "x...x..o", 0.07, side=0.4).beat("brush", "..x...x.", 0.09, ".xxx").beat("kick", "x...x...", 0.2, ".xxx").sheet


@soundtrack("BodyPaint")
def body_paint():
    return Piece(92, "ABAB", swing=0.28, key=5, sections={
        "A": ("C G Am F C G F,G C",
              "e2 g2 a g3 | d2 g2 b2 a g | c'3 b a2 g e | f a c' a f4 | e2 g2 a g3 | d2 g2 b a g2 | a2 f2 g2 b2 | c'6 z2"),
        "B": ("Am Em F C Dm G F G",
              "e4 c2 e2 | g4 e4 | f2 a2 c'2 a2 | g6 z2 | f4 d2 f2 | b4 g4 | a2 g f c'2 a2 | b3 a g4"),
    }).tune(blown, 0.4, "x..x", octave=-1).tune(kalimba, 0.55, ".xxx", side=0.15).bass(soft_bass, "1..5..3.", 0.5).hum(0.1) \
      .chords(ukulele, "x.x..xx.", 0.16, side=-0.35).chords(music_box, "4...3...", 0.14, "..xx", octave=1, side=0.4) \
      .beat("shaker", "xoxoxoxo", 0.08, side=0.3).beat("bongo", "x..x..o.", 0.1, ".xxx", side=-0.2).sheet


@soundtrack("Basketball1")
def basketball_1():
    return Piece(104, "AABA", swing=0.3, sections={
        "A": ("C6 C6 F C6 G F C6 G",
              "c z e g z a g2 | z e g2 e c2 z | f z a c' z d' c'2 | z g a2 g e2 z |"
              "d' z b g z a b2 | c' z a f z g a2 | g e c e g2 a2 | b2 g2 d4"),
        "B": ("F F C C F F D G",
              "a2 z a c'2 a2 | f2 z f a2 f2 | g2 z g c'2 g2 | e2 g2 c4 | a2 z a c'2 a2 | d'2 c'2 a4 | ^f a d' a ^f2 a2 | g2 b2 d'4"),
    }).tune(marimba, 0.55, "xx.x").tune(toy_piano, 0.45, "..xx", side=0.2).bass(soft_bass, "1..1..35", 0.6) \
      .chords(ukulele, "..x..x..", 0.18, side=-0.35).beat("kick", "x..x....", 0.34).beat("clap", "..x...x.", 0.16) \
      .beat("hat", "xoxoxoxo", 0.08, side=0.3).beat("bongo", ".....xox", 0.1, ".x.x", side=-0.4).sheet


@soundtrack("Basketball2")
def basketball_2():
    return Piece(112, "AABA", swing=0.2, sections={
        "A": ("Am G F G Am G F C",
              "a z a b c' b a2 | g z g a b a g2 | f z f g a g f2 | g a b d' g4 |"
              "a z a b c' b a2 | b z b c' d' c' b2 | c' a f a c'2 d'2 | e'2 d' c' g2 z2"),
        "B": ("C G Am F C G F G",
              "e'3 d' c'2 g2 | d'3 c' b2 g2 | c'3 b a2 e2 | f2 a2 c'4 | e'3 d' c'2 g2 | d'3 e' d'2 b2 | a c' f' c' a2 c'2 | b2 d'2 g4"),
    }).tune(kalimba, 0.6, "xx.x", side=-0.1).tune(blown, 0.4, "..x.", octave=-1).tune(marimba, 0.35, ".x.x", octave=-1, side=0.2) \
      .bass(soft_bass, "1.1..5.8", 0.6).chords(ukulele, ".x..x.x.", 0.16, side=-0.4).beat("kick", "x...xx..", 0.32) \
      .beat("clap", "..x...x.", 0.15).beat("shaker", "xoxoxoxo", 0.1, side=0.3).sheet


# --- The dance floor, and the three boomboxes: flower, fluffy and unicorn. Pets and boomboxes hop 120 times a minute, so each song
# needs this tempo and a drum on every beat.

@soundtrack("DanceFloor1")
def flower():
    return Piece(120, "ABAB", swing=0.1, sections={
        "A": ("C F C G C F G C",
              "g2 e2 g a2 g | a2 f2 a c'3 | g2 e2 c d2 e | d6 z2 | g2 e2 g a2 g | c'2 a2 f a3 | b2 d'2 b g2 b | c'6 z2"),
        "B": ("F G Em Am F G C C",
              "f a c' f' c'4 | g b d' g' d'4 | e'3 d' b4 | c'3 b a4 | f a c' f' c'4 | b d' b g f4 | e g c' g e2 g2 | c'4 z4"),
    }).tune(blown, 0.42, "x.x.", side=0.1).tune(marimba, 0.5, ".xxx", side=-0.1).bass(soft_bass, "1...5.1.", 0.6) \
      .chords(ukulele, "..x...x.", 0.24, side=-0.35).chords(kalimba, ".3.4.3.2", 0.16, ".xxx", octave=1, side=0.4) \
      .beat("kick", "x.o.x.o.", 0.34).beat("bongo", "..xo..xx", 0.13, side=0.3).beat("shaker", "xoxoxoxo", 0.12, side=-0.3).sheet


@soundtrack("DanceFloor2")
def fluffy():
    return Piece(120, "ABAB", sections={
        "A": ("C Em F G C Em F G",
              "c'4 b2 g2 | b4 g4 | a3 b a2 f2 | g6 z2 | c'4 e'2 d'2 | b4 g2 b2 | a2 c'2 f2 a2 | g2 a2 b4"),
        "B": ("Am F C G Am F C G",
              "e'2 e' d' c'2 a2 | c'2 c' b a2 f2 | g2 c' d' e'4 | d'2 c' b g4 |"
              "e'2 e' d' c'2 a2 | c'2 d' e' f'4 | e'2 d'2 c'2 g2 | b2 d'2 g4"),
    }).tune(toy_piano, 0.8, side=0.1).tune(blown, 0.3, ".x.x", octave=-1, third=True, side=-0.2) \
      .bass(soft_bass, "1...5.8.", 0.6).hum(0.12).chords(kalimba, "1234123412341234", 0.18, side=0.35).chords(ukulele, "x...x...", 0.16, side=-0.35) \
      .beat("kick", "x.o.x.o.", 0.34).beat("clap", "..x...x.", 0.17).beat("hat", "xoxoxoxoxoxoxoxo", 0.07, ".xxx", side=0.3).sheet


@soundtrack("DanceFloor3")
def unicorn():
    return Piece(120, "AABA", sections={
        "A": ("Am F C G Am F G C",
              "c'2 c' d' e'4 | c'2 a g a4 | g2 g a c'4 | d'2 b a g4 |"
              "c'2 c' d' e'4 | c'2 c' d' f'4 | d'2 d' c' b2 g2 | c'6 z2"),
        "B": ("F C G Am F C G G",
              "a2 c'2 f'4 | g2 c'2 e'4 | g2 b2 d'4 | e'2 d' c' a4 | a2 c'2 f'2 a'2 | g'2 e'2 c'4 | d' e' d' b g2 b2 | d'2 g'2 d'4"),
    }).tune(bell, 0.4, "xx.x", side=0.1).tune(marimba, 0.5, octave=-1, side=-0.1).tune(blown, 0.35, "..x.", octave=-1) \
      .bass(soft_bass, "1.8.1.8.", 0.6).chords(kalimba, "1324132413241324", 0.16, octave=1, side=0.4).chords(ukulele, ".x.x.x.x", 0.14, ".xxx", side=-0.4) \
      .beat("kick", "x.x.x.x.", 0.38).beat("clap", "..x...x.", 0.18, ".xxx").beat("hat", ".x.x.x.x", 0.12, side=0.3).sheet


@piece("Christmas")
def christmas():
    """Replaces the music of garden, main room and beach at Christmas."""
    return Piece(84, "ABAB", swing=0.12, key=-3, channels=1, sections={
        "A": ("C Am F G C Am Dm,G C",
              "e2 g2 c'2 b a | g4 e4 | f2 a2 c'2 b a | g6 z2 | e2 g2 c'2 d'2 | e'4 c'4 | d' c' a f g2 b2 | c'6 z2"),
        "B": ("F C G C F C D G",
              "c'2 a2 f'2 e' d' | e'4 c'4 | d' c' b a b2 g2 | c'6 z2 | c'2 a2 f'2 e' d' | e'2 g'2 e'4 | d' e' d' c' a2 ^f2 | g4 b4"),
    }).tune(bell, 0.45).tune(blown, 0.35, ".xxx", octave=-1).chords(music_box, "1234", 0.2, octave=1) \
      .chords(ukulele, "x...x...", 0.14, "..xx").bass(soft_bass, "1...5...", 0.5).hum(0.12).beat("bells", "x.x.x.x.", 0.1).sheet
