"""The sound effects. Each function has the name of the effect in the game, and they have the same order as there.

A function returns a sound, or a Sheet for a loop. An effect that plays often has several `variants`, of which the game picks
one at random. `level` makes the effect louder than the others, or quieter if it is negative, in decibels.
"""
from synth import *

EFFECTS = {}
variant = 1  # number of the variant that is being made, set by content/soundmaker/make


def effect(variants=1, level=0):
    def add_effect(make):
        EFFECTS[make.__name__] = (make, variants, level)
        return make
    return add_effect


def pick(options):
    """Returns a different option for each variant. A random choice could be the same for two variants."""
    return options[(variant - 1) % len(options)]


def mix(*parts):
    """Mixes the parts into one sound. A part is a sound, (sound, time) or (sound, time, volume)."""
    parts = [part if isinstance(part, tuple) else (part,) for part in parts]
    parts = [(part + (0.0, 1.0)[len(part) - 1:])[:3] for part in parts]
    sheet = Sheet(max(at + len(sound) / RATE for sound, at, _ in parts))
    for part in parts:
        sheet.add(*part)
    return sheet.parts[0]


def notes(instrument, names, gap=0.09, volume=1.0, **more):
    return mix(*((instrument(name, **more), i * gap, volume) for i, name in enumerate(names.split())))


def syllables(text, base, lengths=(0.1, 0.15), spread=0.25, gap=0.02, fall=0.9):
    """A pet's chatter: syllables without consonants, each at a random pitch near `base`."""
    parts, at = [], 0.0
    for vowels in text.split():
        seconds, height = chance.uniform(*lengths), base * (1 + chance.uniform(-spread, spread))
        parts.append((sung(vowels, seconds, [(0, height * 0.93), (seconds * 0.3, height), (seconds, height * fall)]), at))
        at += seconds + gap
    return mix(*parts)


def rattle(make, count, seconds, volume=(0.4, 1)):
    """Plays a short sound `count` times at random moments. The first one starts immediately."""
    return mix(*((make(), chance.uniform(0, seconds) if i else 0, chance.uniform(*volume)) for i in range(count)))


def crunch(low=900, high=5000, seconds=0.05):
    return puff(seconds, low, high, 1, 0.002)


def spring(frequency=240, seconds=0.5, swings=14, depth=0.35):
    """The "boing" of a spring."""
    steps = 40
    bends = [(seconds * i / steps, frequency * (1 + depth * math.exp(-3 * i / steps) *
              math.sin(swings * seconds * 6.283 * i / steps))) for i in range(steps + 1)]
    return tone(seconds, bends, [(0, 0), (0.005, 0.7), (seconds * 0.4, 0.35), (seconds, 0)], (1, 0.35, 0.18, 0.06))


def slide(start, end, seconds, harmonics=FLUTE, volume=0.6, vibrato=0):
    """A slide whistle."""
    return tone(seconds, [(0, start), (seconds * 0.85, end), (seconds, end)],
                [(0, 0), (0.03, volume), (seconds * 0.75, volume * 0.8), (seconds, 0)], harmonics, vibrato=vibrato)


def pop(frequency=520, volume=1):
    return mix((drop(frequency, 0.07, 2.1), 0, volume), (puff(0.03, 1500, 6000, 0.25, 0.001), 0, volume))


def sparkle(names="c7 g6 e7 c7 a6 g7", gap=0.055, volume=0.5):
    return notes(glass, names, gap, volume, ring=0.7)


def clap():
    return mix(crunch(900, 3500, 0.09), (crunch(900, 3500, 0.06), 0.012, 0.6))


def small_crowd(vowels, base, fall, count=9, seconds=0.9):
    parts = []
    for _ in range(count):
        height, length = base * chance.uniform(0.75, 1.35), seconds * chance.uniform(0.75, 1.1)
        line = [(0, height * 0.9), (length * 0.25, height), (length, height * fall)]
        parts.append((sung(vowels, length, line, vibrato=0.25), chance.uniform(0, 0.18), 0.3))
    return mix(*parts)


# --- Pets, eggs and things to pick up

@effect(variants=4)
def AnimalConversation():
    words = ["a i u", "o a i a", "i e o", "u i a e", "e a u a i"]
    return syllables(pick(words), pick([430, 500, 560]))


@effect()
def AnimalInLove():
    return mix((sung("ao", 0.75, [(0, 420), (0.25, 640), (0.75, 470)], vibrato=0.3), 0, 0.8),
               (notes(music_box, "e6 g6 c7", 0.13), 0.25, 0.4))


@effect(variants=3)
def AnimalHappy():
    base = pick([560, 620, 680])
    giggle = [(sung("i", 0.085, [(0, base * (1.12 - 0.05 * i)), (0.085, base * (0.95 - 0.05 * i))], breath=0.12), i * 0.125)
              for i in range(4)]
    return mix((sung("ia", 0.16, [(0, base * 0.8), (0.16, base * 1.2)]), 0), *((s, at + 0.19) for s, at in giggle))


@effect(variants=2, level=-5)
def AnimalPickup():
    base = pick([380, 430])
    return mix(sung("ui", 0.32, [(0, base), (0.26, base * 2), (0.32, base * 1.9)]), (drop(600), 0.27, 0.3))


@effect(variants=2)
def AnimalDrop():
    return mix((thump(pick([130, 112])), 0, 0.9), (sung("u", 0.11, [(0, pick([520, 580])), (0.11, 400)]), 0.03, 0.5))


@effect(variants=2, level=-5)
def AnimalJump():
    base = pick([300, 340])
    return mix((slide(base, base * 2.3, 0.24, SOFT), 0, 0.6), (sung("ui", 0.13, [(0, 480), (0.13, 700)]), 0.02, 0.5))


@effect()
def AnimalBirthday():
    return mix((notes(toy_piano, "g4 c5 e5 g5", 0.13), 0, 0.7), (notes(bell, "c6 e6 g6 c7", 0.1), 0.5, 0.45),
               (notes(soft_bass, "c3 g3 c4", 0.25), 0, 0.5), (small_crowd("ia", 600, 1.1, 5, 0.6), 0.85, 0.6),
               (sparkle(), 0.9, 0.5))


@effect(variants=3)
def EggCrack():
    return mix(wood(pick([900, 1000, 1120]), 0.09), (rattle(crunch, 5, 0.09), 0.015, 0.35),
               (wood(1500, 0.05), 0.07, 0.5))


@effect()
def EggHatch():
    return mix((rattle(lambda: wood(chance.uniform(900, 1700), 0.07), 8, 0.35), 0, 0.7), (pop(420), 0.42),
               (notes(marimba, "c5 e5 g5 c6 e6", 0.07), 0.46, 0.7), (sparkle(), 0.7, 0.6),
               (sung("ui", 0.14, [(0, 650), (0.14, 900)]), 0.95, 0.6), (sung("ui", 0.16, [(0, 700), (0.16, 980)]), 1.14, 0.6))


@effect(variants=2)
def PickUpWetTrash():
    return mix((puff(0.16, 200, 1500, 0.8), 0), (drop(pick([260, 300]), 0.11, 2.4), 0.05, 0.8), (drop(420, 0.07), 0.13, 0.5))


@effect(variants=2, level=-2)
def PickUpPaperTrash():
    return mix((rattle(lambda: crunch(600, 2600, chance.uniform(0.02, 0.06)), 11, 0.24), 0), (drop(pick([500, 580])), 0.26, 0.4))


@effect(level=-5)
def BubbleMachineRise():
    sheet = Sheet(2.4, loop=True)
    for i in range(16):
        sheet.add(drop(chance.uniform(350, 900), 0.1, 1.6), i * 0.15 + chance.uniform(0, 0.05), chance.uniform(0.2, 0.6))
    for i, name in enumerate("c5 d5 e5 g5".split()):
        sheet.add(kalimba(name), i * 0.6, 0.25)
    return sheet


@effect(variants=2, level=-2)
def AnimalChewing():
    bites = []
    for i in range(4):
        bites += [(crunch(500, 2600, 0.08), i * 0.24), (sung("m", 0.12, [(0, 330), (0.12, 290 + 20 * (i % 2))]), i * 0.24 + 0.07, 0.45)]
    return mix(*bites, (sung("ma", 0.28, [(0, 380), (0.28, pick([520, 600]))]), 0.98, 0.6))


@effect(level=-2)
def PianoDrums():
    sheet = Sheet(4, loop=True)
    for i, name in enumerate("c5 e5 g5 e5 a5 g5 e5 d5 f5 a5 g5 e5 d5 e5 c5 g4".split()):
        sheet.add(toy_piano(name), i * 0.25, 0.6 if i % 2 == 0 else 0.45)
    for i, name in enumerate("c3 g3 f3 g3 c3 a3 d3 g3".split()):
        sheet.add(soft_bass(name), i * 0.5, 0.5)
        sheet.add(thump(95) if i % 2 == 0 else clap(), i * 0.5, 0.7 if i % 2 == 0 else 0.3)
    for i in range(16):
        sheet.add(puff(0.04, 5000, 12000, 1, 0.002), i * 0.25, 0.08)
    return sheet


# The keys of the piano. They use a scale of five notes, so that every key fits every bar of the loop in PianoDrums.
for number, name in enumerate("c5 d5 e5 g5 a5 c6".split(), 1):
    EFFECTS[f"PianoKey{number}"] = (lambda name=name: mix(toy_piano(name, 1.4), (bell(name, 1.2), 0, 0.3)), 1, 2)


@effect(variants=3, level=2)
def DrumHit():
    height = chance.uniform(130, 260)
    return mix(thump(height, 0.3), (wood(height * 2, 0.16), 0, 0.6), (puff(0.12, 900, 5000, 0.8, 0.003), 0, 0.3))


@effect()
def DrumCymbal():
    return mix(thump(140, 0.25), (puff(0.8, 4000, 13000, 1, 0.002), 0, 0.5), (glass("g6", 0.6), 0, 0.15))


@effect(level=-4)
def RopeUp():
    return mix(puff(0.3, 700, 3200, 0.7, 0.14), (slide(420, 760, 0.25, SOFT), 0.02, 0.15))


@effect(level=-3)
def RopeDown():
    return mix(puff(0.2, 400, 2000, 0.6, 0.1), (wood(620, 0.06), 0.12, 0.6))


@effect(level=-1)
def BabyEating():
    parts = []
    for i in range(5):
        parts += [(sung("u", 0.1, [(0, 500), (0.1, 640)]), i * 0.22, 0.5), (drop(380 + 30 * i, 0.08), i * 0.22 + 0.1, 0.8)]
    return mix(*parts, (sung("ma", 0.3, [(0, 480), (0.3, 620)]), 1.15, 0.7))


@effect(variants=3)
def TrampolineHit():
    return mix((spring(pick([200, 225, 250])), 0, 0.9), (thump(100), 0, 0.7))


@effect(variants=2)
def SlideDown():
    return mix((slide(pick([1050, 900]), 420, 0.9, vibrato=0.2), 0, 0.6), (sung("ui", 0.8, [(0, 620), (0.2, 800), (0.8, 520)]), 0.02, 0.5),
               (puff(0.9, 600, 3000, 0.3, 0.1), 0))


@effect(level=8)
def Bathtub():
    """In time with animations/Toys/Bathtub.json: foam until 3.2 s, the shower from 3.6 to 6.3 s. The game plays it at volume 0.3."""
    foam = [(drop(chance.uniform(300, 1000), 0.1, 1.7), chance.uniform(0, 3.1), chance.uniform(0.2, 0.6)) for _ in range(42)]
    splashes = [(puff(0.4, 500, 4500, 0.5, 0.03), at) for at in (0, 0.7, 1.5, 2.2, 2.7)]
    squeaks = [(slide(900, 1250, 0.09, REED), at, 0.35) for at in (1.1, 1.25, 2.5)]
    shower = shaped(filtered(noise(2.7), 900, 4200), [(0, 0), (0.15, 0.5), (2.3, 0.5), (2.7, 0)])
    drips = [(drop(chance.uniform(600, 1600), 0.05, 1.5), chance.uniform(3.6, 6.2), chance.uniform(0.1, 0.4)) for _ in range(50)]
    return mix(*foam, *splashes, *squeaks, (shower, 3.6), *drips)


@effect()
def CannonShoot():
    return mix((thump(75, 0.4), 0), (pop(300), 0), (puff(0.5, 300, 2500, 0.6), 0.02), (slide(500, 1500, 0.45), 0.05, 0.35),
               (sparkle(), 0.35, 0.4))


@effect()
def SlingshotLoad():
    return mix((thump(130, 0.15), 0, 0.7), (spring(190, 0.6, 9, 0.3), 0.02))


@effect(level=-6)
def SlingshotPull():
    """The creaking of stretched rubber."""
    sheet = Sheet(1.2, loop=True)
    for i in range(24):
        sheet.add(wood(420 + 110 * math.sin(i * 6.283 / 24), 0.06), i * 0.05, chance.uniform(0.4, 0.7))
    return sheet


@effect()
def AnimalThrown():
    return mix((sung("ui", 0.7, [(0, 480), (0.35, 850), (0.7, 640)], vibrato=0.3), 0, 0.8), (slide(500, 1000, 0.5), 0, 0.25))


# --- Toys

@effect()
def TreadmillTurnOn():
    return mix((wood(700, 0.08), 0), (notes(marimba, "c5 g5", 0.08), 0.04, 0.7), (slide(180, 360, 0.35, SOFT), 0.05, 0.35))


@effect(level=-5)
def TreadmillPreLoop():
    hum = tone(2.5, [(0, 90), (0.6, 140), (2.5, 140)], [(0, 0), (0.3, 0.1), (2.2, 0.1), (2.5, 0)], (0.6, 0.5, 0.35, 0.15))
    return mix(hum, *((wood(520, 0.06), 0.4 + i * 0.25, 0.6) for i in range(8)))


@effect()
def TreadmillBreakdown():
    return mix((slide(900, 170, 0.7, SOFT), 0, 0.6), (spring(170, 0.6), 0.65), (rattle(lambda: wood(chance.uniform(400, 1100)), 7, 0.35), 0.68, 0.5),
               (puff(0.6, 300, 2500, 0.5, 0.05), 0.75), (drop(300), 1.2, 0.5))


@effect(level=-4)
def TreadmillRun():
    sheet = Sheet(0.8, loop=True)
    for i in range(4):
        sheet.add(thump(150 if i % 2 else 125, 0.12), i * 0.2, 0.8)
        sheet.add(wood(780 if i % 2 else 620, 0.06), i * 0.2 + 0.1, 0.3)
    return sheet.add(tone(0.8, 130, 0.16, (1, 0.5, 0.2)))


@effect()
def TreadmillShake():
    return rattle(lambda: wood(chance.uniform(350, 800), 0.09), 14, 0.6)


@effect(variants=2)
def BubbleMachineBlow():
    end = pick([760, 680])
    return mix((puff(0.9, 500, 2200, 0.45, 0.25), 0), (slide(300, end, 0.9, SINE), 0, 0.55), (drop(end), 0.86, 0.7))


@effect(variants=2)
def BubbleMachinePop():
    return mix(pop(pick([640, 760])), (drop(900, 0.06), 0.05, 0.4), (drop(1100, 0.05), 0.1, 0.3))


@effect(variants=3)
def BallHit():
    return mix(tone(0.16, [(0, 330), (0.03, pick([205, 222, 240])), (0.16, 190)], [(0, 0), (0.003, 0.9), (0.05, 0.4), (0.16, 0)]),
               (crunch(600, 2500, 0.02), 0, 0.3))


@effect(level=-3)
def Plane():
    hum = tone(2.2, [(0, 150), (1.1, 190), (2.2, 140)], [(0, 0), (0.9, 0.5), (2.2, 0)], REED, vibrato=0.5, wobbles=18)
    return mix(hum, (slide(620, 930, 0.9), 0.3, 0.3), (slide(930, 560, 0.8), 1.2, 0.3))


@effect()
def BoxDrop():
    return mix((thump(95, 0.25), 0), (wood(260, 0.12), 0, 0.6), (thump(120, 0.14), 0.2, 0.4), (puff(0.15, 300, 1800, 0.4), 0))


@effect(level=-3)
def SkateboardRide():
    """In time with clips/Skateboard.json: at each end the board jumps, and lands after half a second."""
    parts = []
    for start, end in ((0, 1.1), (1.6, 3.4), (3.9, 5)):
        length = end - start
        rolling = shaped(filtered(noise(length), 250, 1300), [(0, 0), (0.2, 1.4), (length - 0.15, 1.4), (length, 0)])
        parts += [(rolling, start), *((wood(480, 0.05), start + 0.15 + i * 0.21, 0.4) for i in range(int((length - 0.15) / 0.21)))]
    for jump in (1.1, 3.4):
        parts += [(slide(420, 780, 0.3), jump, 0.3), (thump(130), jump + 0.5, 0.6)]
    return mix(*parts)


@effect()
def StopFerrisWheel():
    return mix(*((music_box(name), at) for name, at in
                 zip("g5 e5 d5 c5 g4".split(), (0, 0.16, 0.36, 0.62, 0.98))), (slide(400, 180, 0.9, SOFT), 0, 0.2))


@effect(variants=2, level=-2)
def SeesawSwings():
    top = pick([480, 430])
    return mix((slide(330, top, 0.2, REED), 0, 0.3), (slide(top, 300, 0.24, REED), 0.2, 0.3), (wood(300, 0.1), 0.4, 0.6))


@effect(variants=2)
def SqueakyToy():
    squeak = tone(0.12, [(0, 900), (0.06, pick([1500, 1350])), (0.12, 1250)], [(0, 0), (0.01, 0.5), (0.1, 0.4), (0.12, 0)], (1, 0.4, 0.25))
    return mix(squeak, (squeak, 0.17, 0.8))


@effect(variants=2)
def AnimalInBallPit():
    return mix((rattle(lambda: wood(chance.uniform(500, 1000), 0.07), 20, 0.5), 0, 0.6), (puff(0.4, 300, 1800, 0.35, 0.03), 0))


# --- Buttons and money

@effect(level=2)
def ButtonClick():
    return mix((marimba("g5", 0.25), 0, 0.8), (drop(640, 0.05, 1.6), 0, 0.5))


@effect(level=2)
def ButtonExit():
    return mix((marimba("e5", 0.25), 0, 0.8), (marimba("b4", 0.3), 0.07, 0.8), (drop(700, 0.05, 0.6), 0, 0.3))


@effect(level=-6)
def ClickAndScroll():
    return mix(wood(900, 0.05), (wood(1050, 0.05), 0.05, 0.7))


@effect()
def Buy():
    return mix((notes(bell, "e6 g6 c7", 0.07), 0, 0.6), (rattle(lambda: glass(chance.uniform(2300, 3600), 0.25), 6, 0.25), 0.1, 0.35),
               (marimba("c5"), 0, 0.5), (marimba("g5"), 0.14, 0.5))


@effect()
def PickAnObject():
    return mix(drop(420, 0.1, 2.2), (marimba("c6", 0.3), 0.07, 0.6))


@effect(variants=2, level=-2)
def EarnCoin():
    return mix((glass("g5", 0.5), 0, 0.6), (glass(pick(["d6", "e6"]), 0.9), 0.06, 0.7), (bell("g4", 0.4), 0, 0.2))


@effect()
def BoxOpen():
    return mix((wood(420, 0.1), 0, 0.7), (slide(350, 700, 0.16, SOFT), 0.02, 0.3), (notes(music_box, "c6 e6 g6 b6 c7", 0.06), 0.1, 0.6))


@effect()
def MachineApprove():
    return mix((notes(marimba, "g5 c6 e6", 0.08), 0, 0.8), (notes(glass, "g6 c7", 0.08), 0.16, 0.2))


@effect()
def MachineNegative():
    return mix((marimba("e4"), 0, 0.9), (marimba("c4"), 0.2, 0.9), (sung("ou", 0.3, [(0, 400), (0.3, 300)]), 0.2, 0.3))


@effect(level=-3)
def MachineClick():
    return mix(wood(620, 0.07), (wood(420, 0.09), 0.05, 0.8), (drop(500), 0.03, 0.3))


@effect(level=-2)
def MachineWorking():
    parts = [(kalimba(name, 0.4), i * 0.125, 0.55) for i, name in enumerate("c5 g5 e5 a5 d5 g5 f5 b5 e5 c6 g5 d6 a5 e6 c6 g6".split())]
    steam = [(puff(0.18, 600, 3000, 0.3, 0.02), i * 0.5 + 0.25) for i in range(4)]
    return mix(*parts, *steam, *((thump(110, 0.12), i * 0.25, 0.4) for i in range(8)))


@effect(variants=3)
def JumpPlatform():
    name = pick(["c5", "d5", "e5"])
    return mix((marimba(name, 0.4), 0, 0.9), (slide(pitch(name) / 2, pitch(name), 0.14, SOFT), 0, 0.35))


@effect()
def NotEnough():
    return mix((wood(330, 0.14), 0), (wood(290, 0.18), 0.13), (marimba("a3", 0.3), 0.13, 0.5))


# --- Pets, coins and trophies

@effect(variants=2)
def AnimalPoop():
    toot = tone(0.22, [(0, pick([210, 185])), (0.22, 160)], [(0, 0), (0.02, 0.5), (0.18, 0.4), (0.22, 0)], REED, vibrato=2, wobbles=28)
    return mix(toot, (drop(330, 0.12, 1.9), 0.28))


@effect(variants=2)
def AnimalYaaYY():
    base = pick([520, 580])
    return mix((sung("ia", 0.3, [(0, base * 0.85), (0.3, base * 1.3)]), 0), (sung("ai", 0.5, [(0, base * 1.35), (0.5, base * 1.1)], vibrato=0.3), 0.27),
               (notes(glass, "c7 e7 g7", 0.08), 0.3, 0.2))


@effect()
def JumperFallDown():
    return mix((slide(1200, 240, 1.0, vibrato=0.25), 0, 0.6), (thump(90, 0.3), 1.0), (puff(0.3, 300, 2000, 0.4), 1.0))


@effect(variants=2)
def AnimalOuch():
    return mix((sung("au", 0.26, [(0, 700), (0.08, pick([760, 860])), (0.26, 470)]), 0), (thump(150, 0.1), 0, 0.5))


@effect(variants=3, level=-4)
def BallPitWalk():
    return rattle(lambda: wood(chance.uniform(500, 950), 0.07), 6, 0.16)


@effect()
def AnimalDropOnBed():
    return mix((puff(0.3, 150, 1200, 0.7), 0), (thump(85, 0.25), 0, 0.8), (spring(260, 0.35, 12, 0.2), 0.05, 0.3))


@effect(variants=3, level=-3)
def CoinPickUp():
    return mix((glass(pick(["c6", "d6", "e6"]), 0.6), 0, 0.8), (drop(800, 0.05), 0, 0.3))


@effect(variants=3)
def Pop():
    return pop(pick([460, 520, 590]))


@effect(variants=3)
def AnimalNote():
    height = pitch(pick(["c5", "e5", "g5"]))
    return sung("a", 0.5, [(0, height * 0.94), (0.05, height), (0.5, height)], vibrato=0.3)


@effect(variants=2)
def WoodBoardhit():
    return mix(wood(pick([280, 310]), 0.2), (thump(140, 0.12), 0, 0.5))


@effect()
def BasketBallWin():
    return mix((notes(toy_piano, "c5 e5 g5 c6", 0.11), 0, 0.7), (notes(bell, "e6 g6 c7", 0.11), 0.44, 0.5), (notes(soft_bass, "c3 c4", 0.44), 0, 0.6),
               (small_crowd("ia", 560, 1.1, 6, 0.8), 0.5, 0.6), *((clap(), 0.5 + i * 0.11 + chance.uniform(0, 0.05), 0.25) for i in range(9)))


@effect(variants=2, level=-3)
def BasketBallNet():
    return puff(0.35, 500, pick([2000, 2400]), 0.8, 0.08)


@effect()
def GiftAppear():
    return mix((slide(300, 900, 0.25, SOFT), 0, 0.4), (pop(500), 0.22), (notes(music_box, "g5 c6 e6 g6", 0.08), 0.25, 0.6), (sparkle(), 0.5, 0.45))


@effect(level=-2)
def ToySwingLeft():
    return mix((puff(0.5, 400, 1800, 0.5, 0.2), 0), (slide(380, 300, 0.4, REED), 0.05, 0.25))


@effect(level=-2)
def ToySwingRight():
    return mix((puff(0.5, 500, 2400, 0.5, 0.2), 0), (slide(330, 430, 0.4, REED), 0.05, 0.25))


@effect()
def TrophyGiftDrop():
    """In time with the clip "GiftDrop" of the trophy shelf: the box is flipped off, bounces three times and rattles."""
    bounces = [(mix((thump(95, 0.25), 0), (wood(260, 0.12), 0, 0.6)), at, loud) for at, loud in ((1.6, 1), (2.2, 0.6), (2.5, 0.3))]
    rattles = [(wood(380 + 40 * i, 0.08), at, 0.4) for i, at in enumerate((2.7, 2.85, 3, 3.12, 3.24, 3.36))]
    return mix((notes(marimba, "g5 c6 g6 e6 c6 g5 e5 c5", 0.12), 0.6, 0.6), *bounces, *rattles)


@effect(variants=2)
def BasketballHitRim():
    return mix(struck(pick([410, 440]), [(1, 0.6, 0.5), (2.7, 0.3, 0.3), (5.1, 0.1, 0.12)]), (thump(150, 0.1), 0, 0.5))


@effect()
def JumperWin():
    return mix((notes(marimba, "c5 d5 e5 g5 c6 e6", 0.08), 0, 0.8), (notes(bell, "g6 c7", 0.14), 0.5, 0.5), (notes(soft_bass, "c3 g3 c4", 0.24), 0, 0.6),
               (sparkle(), 0.7, 0.5))


@effect()
def DecorateRemoveItem():
    return mix((slide(800, 350, 0.16, SOFT), 0, 0.6), (drop(500, 0.07, 0.6), 0.13, 0.8))


# --- Drawing

def strokes(low, high, seconds=1.2):
    sheet = Sheet(seconds, loop=True)
    for i in range(4):
        length = seconds / 4 + 0.1
        air = shaped(filtered(noise(length), low, high), [(0, 0), (length * 0.45, 1), (length, 0)])
        sheet.add(air, i * seconds / 4, 1 if i % 2 else 0.8)
    return sheet


@effect(level=-8)
def DrawLoop():
    return strokes(1300, 4200)


@effect(level=-8)
def EraseLoop():
    return strokes(500, 2200)


@effect()
def PaintBucket():
    return mix((puff(0.35, 250, 1800, 0.7, 0.04), 0), (drop(280, 0.16, 2), 0.05), (drop(430, 0.1), 0.22, 0.7), (drop(620, 0.08), 0.32, 0.5))


@effect(variants=2)
def GroundBreak():
    return mix((rattle(lambda: wood(chance.uniform(180, 480), 0.12), 12, 0.35), 0), (thump(pick([80, 95]), 0.3), 0, 0.8), (puff(0.4, 200, 1400, 0.5), 0))


@effect(level=-6)
def BallPitDomeRun():
    sheet = Sheet(2, loop=True).stream(scaled(filtered(noise(2.4), 200, 900), 1.6))
    for _ in range(26):
        sheet.add(wood(chance.uniform(500, 1000), 0.07), chance.uniform(0, 2), chance.uniform(0.15, 0.5))
    return sheet


@effect()
def AnimalEggAppear():
    return mix((pop(380), 0), (notes(marimba, "e5 g5 b5 e6", 0.07), 0.06, 0.7), (spring(420, 0.35, 11, 0.15), 0.1, 0.25), (sparkle("e7 b6 g7 e7"), 0.3, 0.5))


@effect(variants=2)
def AnimalEggJump():
    return mix((spring(pick([300, 340]), 0.28, 12, 0.25), 0, 0.7), (wood(600, 0.08), 0, 0.5))


@effect()
def BallPitDomeOff():
    return mix((slide(420, 160, 0.6, SOFT), 0, 0.5), (puff(0.6, 200, 1200, 0.5, 0.05), 0), (wood(350, 0.1), 0.6, 0.6))


@effect()
def DemaskingMachine():
    return mix((notes(kalimba, "c5 e5 g#5 c6 e6 g#6 c7", 0.1), 0, 0.6), (slide(250, 900, 0.8, SOFT), 0, 0.3), (pop(500), 0.85), (sparkle(), 0.85, 0.5))


@effect(variants=2)
def AnimalSinging():
    names = pick(["c5 e5 g5 e5 c5", "g4 c5 d5 e5 c5"]).split()
    parts = []
    for i, name in enumerate(names):
        height, seconds = pitch(name), 0.6 if i == 4 else 0.3
        parts.append((sung("a", seconds, [(0, height * 0.93), (0.05, height), (seconds, height)], vibrato=0.25), i * 0.3))
    return mix(*parts)


@effect(level=-7)
def AnimalSleeping():
    snore = tone(0.9, [(0, 130), (0.9, 175)], [(0, 0), (0.5, 0.35), (0.9, 0)], REED, vibrato=1, wobbles=22)
    sheet = Sheet(3, loop=True).add(snore, 0, 0.6).add(puff(0.9, 400, 1600, 0.25, 0.4))
    return sheet.add(slide(760, 480, 0.9), 1.3, 0.35).add(puff(0.9, 800, 3000, 0.25, 0.2), 1.3)


@effect()
def BallPitDomeOn():
    return mix((wood(420, 0.1), 0, 0.6), (slide(160, 420, 0.6, SOFT), 0.03, 0.5), (puff(0.7, 200, 1400, 0.5, 0.4), 0.03))


# --- Dancing

@effect(variants=2, level=-5)
def DanceJump():
    return mix((slide(380, 820, 0.18, SOFT), 0, 0.5), (ukulele(pick(["g4", "a4"]), 0.4), 0, 0.6))


@effect(variants=2)
def DanceLand():
    return mix(thump(pick([105, 90]), 0.22), (clap(), 0, 0.25))


@effect()
def DanceLandCorrect():
    return mix((notes(marimba, "e5 b5", 0.07), 0, 0.8), (glass("e7", 0.7), 0.1, 0.3), (thump(110), 0, 0.5))


@effect()
def DanceLandIncorrect():
    return mix((spring(150, 0.4, 9, 0.25), 0, 0.7), (marimba("d#4", 0.5), 0, 0.6), (marimba("a3", 0.5), 0.1, 0.5))


@effect(variants=3, level=-4)
def DanceCrowdCheer():
    crowd = small_crowd(*pick([("ia", 580, 1.15), ("ei", 640, 1.05), ("ua", 520, 1.3)]), 12, 1.0)
    return mix((crowd, 0, 0.8), *((clap(), chance.uniform(0.1, 1.3), 0.3) for _ in range(24)))


@effect(level=-2)
def DanceCrowdBoo():
    return small_crowd("ou", 430, 0.68, 10, 0.9)


@effect()
def DanceWin():
    return mix((notes(toy_piano, "g4 c5 e5 g5 e5 g5 c6", 0.11), 0, 0.7), (notes(bell, "c7 g6 c7", 0.11), 0.66, 0.4),
               (notes(soft_bass, "c3 e3 g3 c4", 0.22), 0, 0.6), *((clap(), 0.22 * i, 0.25) for i in range(1, 5)), (sparkle(), 0.9, 0.5))


@effect()
def DanceLoose():
    parts = []
    for i, (height, seconds) in enumerate(((330, 0.26), (311, 0.26), (294, 0.26), (277, 0.75))):
        parts.append((tone(seconds, [(0, height * 1.03), (seconds, height * (0.99 if i < 3 else 0.93))],
                           [(0, 0), (0.03, 0.5), (seconds * 0.8, 0.4), (seconds, 0)], (1, 0.5, 0.25, 0.1), vibrato=0.4 if i == 3 else 0.1), i * 0.28))
    return mix(*parts)


@effect(level=1)
def ToyCarousel():
    sheet = Sheet(6.4, loop=True)
    tune = [("e5", 0), ("g5", 1), ("c6", 2), ("b5", 3), ("a5", 5), ("g5", 6), ("f5", 7), ("a5", 8), ("g5", 9), ("e5", 11),
            ("d5", 12), ("e5", 13), ("f5", 14), ("g5", 15), ("b4", 17), ("c5", 18), ("e5", 19), ("g5", 20), ("c6", 21), ("g5", 23)]
    beat = 6.4 / 24
    for name, at in tune:
        sheet.add(music_box(name), at * beat, 0.7)
        sheet.add(blown(name, beat * 1.1, vibrato=0.1), at * beat, 0.2)
    for bar, (low, first, second) in enumerate((("c3", "e4", "g4"), ("c3", "e4", "g4"), ("f3", "a4", "c5"), ("c3", "e4", "g4"),
                                                ("g3", "b3", "f4"), ("g3", "b3", "f4"), ("c3", "e4", "g4"), ("c3", "e4", "g4"))):
        sheet.add(soft_bass(low), bar * 3 * beat, 0.5)
        for at in (1, 2):
            sheet.add(music_box(first, 0.5), (bar * 3 + at) * beat, 0.25).add(music_box(second, 0.5), (bar * 3 + at) * beat, 0.25)
    return sheet


@effect(level=-3)
def DanceLandHome():
    return mix((thump(100, 0.25), 0), (notes(marimba, "c5 e5 g5", 0.02), 0, 0.6))


# --- Boxes, portals and tunes

@effect(variants=2, level=-5)
def BoxRattle():
    return mix(*((wood(chance.uniform(260, 520), 0.09), i * 0.065, chance.uniform(0.6, 1)) for i in range(6)))


@effect()
def PortalBoxUp():
    return mix((slide(320, 1300, 0.6), 0, 0.6), (puff(0.6, 500, 3000, 0.4, 0.3), 0), (drop(1200), 0.58, 0.4))


@effect()
def PortalBoxDown():
    return mix((slide(1200, 330, 0.65), 0, 0.6), (thump(85, 0.3), 0.66), (wood(250, 0.14), 0.66, 0.6))


@effect()
def PortalOpen():
    return mix((notes(glass, "c6 e6 g6 b6 d7 g7", 0.09), 0, 0.5), (slide(200, 640, 1.0, SOFT, vibrato=0.6), 0, 0.45), (puff(1.1, 600, 4000, 0.35, 0.7), 0),
               (bell("c6"), 0.9, 0.5))


@effect(level=-8)
def PortalIdle():
    sheet = Sheet(4, loop=True)
    for name, swing in (("c4", 0.25), ("g4", 0.5), ("e5", 0.75)):
        # The 4 seconds of the loop must hold a whole number of waves and of volume changes, else it clicks when it repeats.
        hertz = round(pitch(name) * 4) / 4
        level = [(i / 20, 0.16 + 0.1 * math.sin(6.283 * swing * i / 20)) for i in range(81)]
        sheet.add(tone(4, hertz, level, SOFT))
    for i, name in enumerate("g6 c7 e7 d7 b6 g6 a6 e6".split()):
        sheet.add(glass(name), i * 0.5, 0.12)
    return sheet


@effect()
def JumperGuitar():
    riff = notes(ukulele, "c4 e4 g4 c5 g4 c5 e5 g5 c5 e5 g5 c6", 0.11, ring=0.7)
    return mix((riff, 0, 0.9), (puff(1.6, 400, 2600, 0.4, 0.3), 0), (slide(260, 900, 1.5, SOFT, vibrato=0.3), 0, 0.25))


@effect()
def MusicTunePickUp():
    return mix((notes(music_box, "c6 g6 e6 c7", 0.1), 0, 0.7), (notes(marimba, "c5 g5 e5 c6", 0.1), 0, 0.5))


@effect(level=-8)
def Spray():
    sheet = Sheet(1.5, loop=True).stream(filtered(noise(1.9), 2600, 7500))
    return sheet.add(wood(1500, 0.04), 0, 0.1)


@effect(level=-7)
def Shower():
    sheet = Sheet(2, loop=True).stream(scaled(filtered(noise(2.4), 900, 4200), 0.8))
    for _ in range(40):
        sheet.add(drop(chance.uniform(600, 1600), 0.05, 1.5), chance.uniform(0, 2), chance.uniform(0.05, 0.2))
    return sheet


@effect(variants=2)
def Poof():
    return mix((puff(0.35, 250, 2200, 0.9, 0.015), 0), (drop(pick([340, 400]), 0.1, 1.5), 0, 0.4))


@effect(variants=2)
def DressUpAccessorySelect():
    return mix((drop(600), 0, 0.5), (notes(glass, pick(["e6 b6", "g6 d7"]), 0.07, ring=0.6), 0.03, 0.7))


@effect(variants=2)
def DressUpClothesSelect():
    return mix((puff(0.22, 900, 4500, 0.5, 0.06), 0), (marimba(pick(["c6", "d6"]), 0.4), 0.1, 0.7))


@effect(level=-5)
def FingerTap():
    return mix(wood(520, 0.07), (drop(520, 0.04), 0, 0.4))


@effect()
def AnimalDab():
    return mix((puff(0.2, 500, 3000, 0.5, 0.08), 0), (sung("ei", 0.3, [(0, 560), (0.1, 740), (0.3, 640)]), 0.12), (clap(), 0.14, 0.4))


@effect(variants=2)
def AnimalSad():
    base = pick([480, 520])
    return sung("ou", 0.8, [(0, base), (0.2, base * 1.12), (0.8, base * 0.66)], vibrato=0.45)


@effect(variants=2, level=-1)
def AnimalEatingCookie():
    bites = [(rattle(lambda: crunch(1200, 5500, 0.035), 6, 0.09), i * 0.26) for i in range(4)]
    return mix(*bites, (sung("ma", 0.3, [(0, 420), (0.3, pick([600, 690]))]), 1.08, 0.7))


@effect()
def PopupAppear():
    return mix((slide(350, 800, 0.16, SOFT), 0, 0.5), (pop(560), 0.13, 0.7), (marimba("g5", 0.4), 0.15, 0.5))


# The seven days of the daily bonus have rising notes.
for day, note in enumerate("c5 d5 e5 g5 a5 c6 d6".split(), 1):
    EFFECTS[f"DailyDay{day}"] = (lambda note=note: marimba(note, 0.35), 1, -5)


@effect()
def OwlLands():
    """In time with clips/Splash.json: the owl flaps its wings three times, lands, eight letters appear, and it waves."""
    def hoot(seconds):
        return sung("u", seconds, [(0, 470), (0.05, 520), (seconds, 430)], breath=0.06)
    return mix(*((puff(0.16, 300, 1500, 1, 0.05), at, 0.5) for at in (0, 0.28, 0.54)), (wood(330, 0.16), 0.7, 0.7),
               (notes(music_box, "c5 d5 e5 g5 a5 c6 d6 e6", 0.07), 1.05, 0.4), (hoot(0.16), 1.75, 0.6), (hoot(0.36), 1.98, 0.6))


@effect()
def DailyEggShatter():
    return mix((slide(1100, 380, 0.33, SOFT), 0, 0.5), (wood(500, 0.12), 0.35), (wood(1000, 0.09), 0.6, 0.7),
               (rattle(lambda: wood(chance.uniform(900, 1900), 0.07), 10, 0.4), 0.9, 0.8), (pop(380), 0.9),
               (notes(glass, "e7 c7 a6 e6 c6", 0.11, ring=0.6), 1.1, 0.5))


@effect(level=-3)
def Sparkles():
    return notes(glass, "g5 c6 e6 b5 d6 g6 e6 c6 g6 b6", 0.075, ring=0.9)


@effect()
def FairyGirlBeginDrag():
    return mix((sparkle("e7 g7 b7 g7"), 0, 0.7), (sung("ui", 0.3, [(0, 680), (0.2, 980), (0.3, 920)]), 0.03, 0.6))


@effect(variants=3, level=-3)
def FairyHello():
    high = pick([1, 0.89, 1.12])
    return mix((sung("e", 0.14, [(0, 900 * high), (0.14, 960 * high)], breath=0.1), 0),
               (sung("ou", 0.4, [(0, 790 * high), (0.1, 740 * high), (0.4, 800 * high)], vibrato=0.25), 0.17), (sparkle("g7 e7 c7"), 0.2, 0.3))


@effect(level=-3)
def FairyGiggle():
    return mix(*((sung("i", 0.07, [(0, 1050 - 45 * i), (0.07, 900 - 45 * i)], breath=0.14), i * 0.11) for i in range(5)))


@effect(level=-3)
def FairyHooray():
    return mix((sung("iu", 0.2, [(0, 700), (0.2, 800)]), 0), (sung("u", 0.42, [(0, 1080), (0.42, 920)], vibrato=0.3), 0.24),
               (sparkle(), 0.26, 0.4))


@effect(level=-3)
def FairyYum():
    bites = [(crunch(900, 3200, 0.06), 0.5 + i * 0.35, 0.7) for i in range(4)]
    return mix(*bites, (sung("m", 0.45, [(0, 620), (0.2, 800), (0.45, 660)]), 1.95, 0.8))


@effect(level=-9)
def FairyFlutter():
    return mix(*((puff(0.07, 1200, 4200), 0.25 + i * 0.08, 0.5) for i in range(6)), (sparkle("c7 e7 g7"), 0.35, 0.5))


@effect(level=-2)
def FairySpell():
    return mix((puff(0.6, 900, 3800, attack=0.1), 0.65, 0.35), (notes(glass, "c6 e6 g6 b6 c7 e7 g7 e7 g7", 0.07, ring=0.9), 0.75, 0.6))


@effect()
def FairyGirlPurchased():
    harp = notes(ukulele, "c4 e4 g4 b4 d5 e5 g5 b5 d6 e6", 0.055, ring=1.2)
    return mix((harp, 0, 0.6), (notes(bell, "g6 e6 g6 c7", 0.13), 0.55, 0.5), (sparkle(), 0.9, 0.6))


@effect()
def SpecialZumbleCandy():
    return mix((notes(toy_piano, "c6 a5 f5 a5 c6 f6", 0.07), 0, 0.7), *((pop(500 + 90 * i), 0.45 + i * 0.08, 0.6) for i in range(4)), (sparkle(), 0.7, 0.4))


@effect()
def SpecialZumbleChoco():
    return mix((notes(marimba, "c4 d#4 f4 g4 a#4 c5", 0.09), 0, 0.8), (drop(200, 0.2, 1.8), 0.5), (drop(280, 0.16, 1.8), 0.66, 0.8), (drop(380, 0.12, 1.8), 0.8, 0.6))


@effect()
def SpecialZumbleJelly():
    return mix((spring(260, 0.9, 8, 0.4), 0), (spring(390, 0.7, 9, 0.3), 0.12, 0.4), (drop(420), 0.02, 0.5))


# --- The lift. From here on, the templates refer to the sounds directly, not by their number in the game

def lift_ride(start, end, seconds):
    return mix((slide(start, end, seconds, vibrato=0.25), 0, 0.6), (puff(seconds, 200, 900, 0.3, 0.2), 0))


@effect(level=-4)
def LiftDoorOpen():
    return mix((puff(0.3, 900, 4000, 0.5, 0.08), 0), (notes(glass, "g5 c6", 0.1, ring=0.6), 0.05, 0.6))


@effect(level=-4)
def LiftDoorClose():
    return mix((puff(0.18, 700, 3000, 0.5, 0.08), 0), (wood(420), 0.16, 0.8), (wood(380), 0.32, 0.35))


@effect()
def LiftWhee():
    return sung("uii", 0.9, [(0, 520), (0.2, 820), (0.9, 480)], vibrato=0.3)


@effect(level=-2)
def LiftDown():
    return mix((notes(bell, "e6 c6", 0.25, ring=1), 0, 0.6), (lift_ride(900, 260, 1.1), 0.85))


@effect(level=-2)
def LiftUp():
    return mix((bell("c6", 0.8), 0, 0.5), (lift_ride(280, 1000, 0.95), 0.2))


@effect(level=-2)
def LiftArrive():
    return mix(lift_ride(420, 620, 0.8), (notes(bell, "c6 e6", 0.16, ring=1), 0.8, 0.7))


@effect()
def LiftArriveFirstTime():
    return mix(lift_ride(900, 390, 1.25), (notes(bell, "c6 e6 g6 c7", 0.11, ring=1.2), 1.25, 0.6), (sparkle(), 1.7, 0.6))


@effect(level=-5)
def PaintPour():
    sheet = Sheet(1.6, loop=True).stream(scaled(filtered(noise(2), 300, 1500), 0.4))
    for i in range(10):
        sheet.add(drop(chance.uniform(220, 420), 0.13, 1.8), i * 0.16, chance.uniform(0.5, 0.9))
    return sheet


@effect(level=-4)
def PaintRefill():
    return mix(*((drop(260 * 1.13 ** i, 0.11, 1.6), i * 0.11, 0.8) for i in range(8)))


@effect(level=-2)
def PatternPlaced():
    return mix((pop(420), 0), (notes(glass, "g5 d6", 0.08, ring=0.6), 0.04, 0.5))


@effect()
def ColorTakes():
    return mix((puff(0.3, 400, 3000, 0.6), 0), (notes(music_box, "c5 e5 g5 c6 e6", 0.07, ring=1), 0.05, 0.8), (sparkle(), 0.35, 0.5))


@effect(level=-8)
def NamingBlub():
    return mix(*((drop(frequency, 0.1, 1.6), i * 0.15, 0.6) for i, frequency in enumerate((420, 560, 480, 700))))


@effect()
def NamingRollBalls():
    rolling = rattle(lambda: wood(chance.uniform(500, 1100)), 26, 2.2, (0.2, 0.5))
    return mix(rolling, *((slide(300, 800 + 150 * i, 0.25, SINE), 1 + 0.5 * i) for i in range(3)))


@effect(level=-8)
def NamingTurn():
    sheet = Sheet(0.8, loop=True)
    for i in range(10):
        sheet.add(wood(520 if i % 2 else 660), i * 0.08, 0.5)
    return sheet


@effect(level=-4)
def NamingClink():
    return notes(glass, "e7 c7 g7", 0.08, ring=0.3)


# --- Winter

def sleigh_bells(seconds, count):
    return rattle(lambda: bell(chance.uniform(2600, 3900), 0.22), count, seconds, (0.3, 0.8))


@effect(level=-9)
def GlobeShake():
    return mix(sleigh_bells(0.1, 6), (sleigh_bells(0.1, 5), 0.28, 0.8))


@effect(level=-9)
def GlobePulse():
    return notes(glass, "e6 b6", 0.07, ring=0.4)


@effect(level=-3)
def GlobeFly():
    return mix(notes(music_box, "c5 e5 g5 c6 e6 g6 c7", 0.1, ring=0.6), (puff(0.75, 900, 5000, 0.3, 0.5), 0))


@effect()
def GlobeBurst():
    return mix(drop(500, 0.14), (puff(0.6, 500, 6000, 0.6), 0.14), (notes(bell, "c6 g6 e7", 0.04), 0.15, 0.7),
               (sleigh_bells(0.9, 20), 0.2, 0.5))


@effect(level=-3)
def ClothesMachine():
    """The machine works for five seconds behind its curtain, then a fanfare shows the result."""
    tune = [(music_box(name, 0.7), 0.5 + i * 0.28) for i, name in
            enumerate("c6 e6 g6 e6 f6 a6 g6 e6 d6 f6 e6 c6 d6 e6 f6 g6".split())]
    steps = [(mix(wood(300 + i % 2 * 90), (sleigh_bells(0.06, 3), 0, 0.6)), 0.5 + i * 0.28, 0.5) for i in range(16)]
    return mix(puff(0.35, 700, 3500, 0.5, 0.1), *tune, *steps,
               (notes(bell, "c6 e6 g6 c7", 0.08, ring=1.1), 5.05), (sparkle(), 5.3, 0.6))
