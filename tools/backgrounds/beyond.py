"""What castle pictures drawn by hand show beside the screen in wide windows: their group "beyond"."""
import random, re, sys
sys.dont_write_bytecode = True
from draw import HERE, REACH, wall, cone, window

ART = HERE.parents[1] / 'content/art'
NIGHT = '#1b1b4c'


def put(name, shapes, defs='', below=0):
    f = ART / f'{name}.svg'
    text = re.sub(r'<g id="beyond"[^>]*>.*?<!-- beyond --></g>\n', '', f.read_text(), flags=re.S)
    text = re.sub(r'<!-- d -->.*?<!-- /d -->', '', text, flags=re.S)
    text = text.replace('</defs>\n', f'<!-- d -->{defs}<!-- /d --></defs>\n<g id="beyond" data-below="{below}">\n' + '\n'.join(shapes) + '\n<!-- beyond --></g>\n', 1)
    f.write_text(text)


def bricks(r, a, b, y, end, h, gap, w, colours, opacity, rx=6):
    out = []
    while y < end:
        x = a - r.random() * w[0]
        k = h if isinstance(h, int) else r.choice(h)
        while x < b:
            l = r.randint(*w)
            out.append(f'<rect x="{x:.0f}" y="{y}" width="{l}" height="{min(k, end - y)}" rx="{rx}" fill="{r.choice(colours)}" opacity="{r.choice(opacity)}"/>')
            x += l + gap
        y += k + gap
    return out


def banner(x, y, k=1, cloth='#c9364f', sign='#f7b32b', filter='ink'):
    """The castle's banner; x is its middle."""
    return (f'<g transform="translate({x} {y}) scale({k})"><g filter="url(#{filter})"><path d="M-36 0 L36 0 L36 116 L0 148 L-36 116Z" fill="{cloth}"/></g>'
            f'<path d="M-20 90 v-30 h-4 v-16 h10 v7 h9 v-9 h10 v9 h9 v-7 h10 v16 h-4 v30 h-13 v-12 q-7 -8 -14 0 v12Z" fill="{sign}"/>'
            '<path d="M-46 0 h92" stroke="#1b1232" stroke-width="14" stroke-linecap="round"/><path d="M-46 0 h92" stroke="#c98a55" stroke-width="6" stroke-linecap="round"/></g>')


# ---------------------------------------------------------------- the wall in battle and at home

def wall_sides(stone='#8f96c8', cap='#c3c9ee', mark='#5f659c', walk='url(#walk)', edge='#7d84b8', face='url(#face)', slabs=('#a4abd8', '#c2c7ea', '#b6bce4', '#979ecd'),
               inside=('#7a80b4', '#8a90c4', '#5f659c', '#6a70a6'), torch='url(#torch)', merlon=lambda x: '', tower=None):
    """The wall as it goes on, with further towers."""
    r = random.Random(5)
    out = []
    for a, b in ((-REACH - 40, 6), (1074, 1080 + REACH + 40)):
        first = 104 - 113.4 * 30
        xs = [x for i in range(60) if a < (x := first + i * 113.4) < b - 60]
        out += ['<g filter="url(#ink)">', *(f'<path d="M{x:.0f} 210 V112 q0 -10 10 -10 h56 q10 0 10 10 V210Z" fill="{stone}"/>' for x in xs), f'<path d="M{a} 172 H{b} V230 H{a}Z" fill="{stone}"/></g>']
        for x in xs: out.append(f'<path d="M{x - 5:.0f} 100 h86 v20 h-86Z" fill="{cap}" stroke="#1b1232" stroke-width="5" stroke-linejoin="round"/><path d="M{x + 14:.0f} 140 h22 M{x + 40:.0f} 156 h24" stroke="{mark}" stroke-width="5" stroke-linecap="round"/>' + merlon(x + 38))
        out += [f'<rect x="{a}" y="196" width="{b - a}" height="140" fill="{walk}"/><rect x="{a}" y="196" width="{b - a}" height="16" fill="#3d4180" opacity=".55"/>']
        out += bricks(r, a, b, 200, 334, 40, 6, (76, 124), slabs, [.62], 7)
        out += [f'<rect x="{a}" y="332" width="{b - a}" height="630" fill="{face}"/>']
        out += bricks(r, a, b, 368, 890, 38, 6, (70, 116), inside, [.25, .35, .5])
        out += [f'<path d="M{a} 880 H{b} V962 H{a}Z" fill="#2b2d62"/><path d="M{a} 872 H{b} v22 H{a}Z" fill="#6a70a6"/>']
        out += [f'<path d="M{a} 326 H{b} V360 H{a}Z" fill="{cap}" stroke="#1b1232" stroke-width="6"/><path d="M{a} 349 H{b}" stroke="{edge}" stroke-width="16"/><path d="M{a} 332 H{b}" stroke="#eef2ff" stroke-width="5"/>']
    for side in (-1, 1):
        at = lambda d: 540 + side * (540 + d)
        # On the walkway and its inner face, between the towers.
        for d in (170, 450, 1080, 1400):
            x = at(d)
            out.append(f'<circle cx="{x}" cy="440" r="150" fill="{torch}"/><g filter="url(#ink-s)"><path d="M{x - 9} 470 h18 l-4 70 h-10Z" fill="#c98a55"/></g><path d="M{x} 404 q26 30 14 56 q-14 14 -28 0 q-12 -26 14 -56Z" fill="#ffa23a"/><path d="M{x} 426 q14 18 7 34 q-7 8 -14 0 q-7 -16 7 -34Z" fill="#ffe29a"/>')
        for d in (310, 1240): out.append(banner(at(d), 384))
        for d in (560, 620, 980): out.append(f'<g filter="url(#ink-s)"><path d="M{at(d) - 30} 306 q-6 -34 0 -68 h60 q6 34 0 68Z" fill="#a8704c"/></g><path d="M{at(d) - 34} 254 h68 M{at(d) - 34} 290 h68" stroke="#5f659c" stroke-width="7"/>')
        # Further towers.
        for d in (770, 1640):
            x = at(d)
            out.append(f'<g filter="url(#ink)"><path d="M{x - 92} 900 L{x - 82} 90 H{x + 82} L{x + 92} 900Z" fill="{stone}"/></g><path d="M{x - 50} 210 h30 M{x + 8} 250 h40 M{x - 60} 450 h34 M{x + 20} 560 h34" stroke="{mark}" stroke-width="7" stroke-linecap="round"/>'
                       f'<path d="M{x - 24} 350 V296 Q{x - 20} 268 {x} 258 Q{x + 20} 268 {x + 24} 296 V350Z" fill="#ffcf70" stroke="#1b1232" stroke-width="6"/><path d="M{x} 262 V350 M{x - 24} 312 h48" stroke="#1b1232" stroke-width="5"/>'
                       f'<g filter="url(#ink)"><path d="M{x - 104} 112 V30 h34 v22 h34 v-22 h72 v22 h34 v-22 h34 V112Z" fill="#aab0de"/></g><circle cx="{x}" cy="306" r="120" fill="{torch}" opacity=".6"/>')
            out.append(banner(x, 392, 1.15))
    return out


def castle_wall():
    out = wall_sides()
    put('backgrounds/castle_wall', out)
    # At home more of it is seen: down to the yard.
    f = ART / 'backgrounds/castle_wall.svg'
    text = f.read_text().replace('viewBox="0 0 1080 600" width="1080" height="600"', 'viewBox="0 0 1080 960" width="1080" height="960"')
    text = text.replace('L1080 332 L1080 600 L0 600Z" fill="url(#face)"/>', 'L1080 332 L1080 962 L0 962Z" fill="url(#face)"/>' + ''.join(bricks(random.Random(8), 0, 1080, 588, 890, 38, 6, (70, 116), ['#7a80b4', '#8a90c4', '#5f659c', '#6a70a6'], [.25, .35, .5])))
    text = text.replace('M-22 600 L-18 150 L106 150 L110 600Z', 'M-26 900 L-18 150 L106 150 L114 900Z').replace('M970 600 L974 150 L1098 150 L1102 600Z', 'M966 900 L974 150 L1098 150 L1106 900Z')
    (ART / 'backgrounds/castle_wall_home.svg').write_text(text)


# ---------------------------------------------------------------- the town behind the home screen

def town(splash=False):
    r = random.Random(9)
    out = []
    sides = (-REACH, 2), (1078, 1080 + REACH)
    for a, b in sides:
        out.append(f'<rect x="{a}" width="{b - a}" height="1200" fill="url(#sky)"/>')
        for _ in range(130): out.append(f'<circle cx="{r.randint(a, b)}" cy="{r.randint(8, 700)}" r="{r.choice([1.6, 2, 2.6, 3.4])}" fill="#fff" opacity="{r.choice([.4, .6, .9])}"/>')
        out.append('<g fill="#8d86d4" opacity=".55">')
        for _ in range(9): out.append(f'<path transform="translate({r.randint(a, b - 380)} {r.randint(180, 740)}) scale({r.uniform(1, 1.7):.2f})" d="M0 20 Q40 -6 86 8 Q120 -22 170 4 Q220 -8 250 20 Q150 32 90 28 Q40 34 0 20Z"/>')
        out.append('</g>')
    # The moon's light reaches over the edge of the screen.
    out.append('<circle cx="540" cy="470" r="442" fill="url(#glow)"/>')
    out.append('<path d="M-1760 900 Q-1500 700 -1250 820 Q-1050 640 -800 790 Q-560 660 -330 800 Q-150 760 0 900 V1200 H-1760Z M1080 850 Q1260 690 1430 800 Q1650 620 1880 790 Q2090 680 2300 810 Q2560 690 2840 860 V1200 H1080Z" fill="#6a63b8"/>')
    out.append('<path d="M-1760 960 Q-1420 840 -1100 940 Q-700 820 -380 930 Q-160 880 0 980 V1300 H-1760Z M1080 950 Q1290 840 1560 940 Q1900 830 2200 930 Q2500 850 2840 960 V1300 H1080Z" fill="#4c4a9c"/>')

    def tower(x, w, top, base, body, roof, h, k=1, flag=False):
        s = wall(x, w, top, base, body) + cone(x, w, top, h, roof)
        y = top + 56 * k
        while y < base - 20:
            for c in ([.5] if w < 80 else [.3, .72]):
                s += window(x + w * c, y, body, '#ffcf70' if r.random() < .5 else None, k)
            y += 60 * k
        if flag: s += f'<path d="M{x + w / 2:.0f} {top - h + 6:.0f} v-46" stroke="{roof}" stroke-width="5"/><path d="M{x + w / 2:.0f} {top - h - 40:.0f} q20 -10 40 2 q-8 8 2 18 q-22 -6 -42 4Z" fill="#e05a6c"/>'
        return s

    def row(base, low, high, wide, body, roof, tall, k, gap=(-4, 12)):
        for side in (-1, 1):
            at = 60 if base < 1000 else 34 if base < 1200 else 330
            while at < REACH + 40:
                w = r.randint(*wide)
                x = -at - w if side < 0 else 1080 + at
                out.append(tower(x, w, base - r.randint(low, high), base, body, roof, r.randint(*tall), k))
                at += w + r.randint(*gap)

    row(960 + 300 * splash, 90, 170, (56, 96), '#5f5cb2', '#4f4aa0', (40, 90), .95)
    if not splash: out.append('<g>' + ''.join(f'<rect x="{a}" y="820" width="{b - a}" height="170" fill="url(#mist)"/>' for a, b in sides) + '</g>')
    # Landmarks at both sides, smaller than the castle: a cathedral on the left, a clock tower on the right.
    for x, w, top, h in ((-640, 70, 800, 120), (-420, 70, 800, 120), (-570, 150, 860, 90)): out.append(tower(x, w, top + 130 * splash, 1010 + 260 * splash, '#4a4c98', '#2c2c6a', h, 1.1, w == 70))
    for x, w, top, h in ((1540, 66, 850, 90), (1700, 66, 850, 90), (1598, 110, 700, 170)): out.append(tower(x, w, top + 130 * splash, 1010 + 200 * splash, '#4a4c98', '#2c2c6a', h, 1.1, w == 110))
    out.append(f'<circle cx="1653" cy="{752 + 130 * splash}" r="40" fill="#f3f1dc"/><circle cx="1653" cy="{752 + 130 * splash}" r="40" fill="none" stroke="#2c2c6a" stroke-width="7"/><path d="M1653 {752 + 130 * splash} v-26 m0 26 l17 10" stroke="#2c2c6a" stroke-width="6" stroke-linecap="round"/>')
    for x, w, top, h in ((-1330, 84, 810, 130), (2420, 84, 810, 130)): out.append(tower(x, w, top + 130 * splash, 1010 + 200 * splash, '#4a4c98', '#2c2c6a', h, 1.1, True))
    if splash:
        # The hill falls to a plain with farms; the horde comes over it.
        out.append('<path d="M2 1230 Q-130 1290 -330 1210 Q-700 1100 -1100 1200 Q-1450 1110 -1760 1190 V1920 H2Z M1078 1226 Q1210 1290 1410 1210 Q1780 1100 2180 1200 Q2530 1110 2840 1190 V1920 H1078Z" fill="url(#land)"/>')
        put('ui/backgrounds/splash', out)
        return
    row(1140, 190, 290, (92, 132), '#38397e', '#26265e', (70, 130), 1.2, (-12, 0))
    for a, b in sides: out.append(f'<rect x="{a}" y="930" width="{b - a}" height="180" fill="url(#mist)"/><rect x="{a}" y="1090" width="{b - a}" height="830" fill="url(#land)"/>')
    put('ui/backgrounds/home', out)


# ---------------------------------------------------------------- the hall behind the pages

def hall():
    r = random.Random(3)
    out = []
    for a, b in ((-REACH, 2), (1078, 1080 + REACH)):
        out.append(f'<rect x="{a}" width="{b - a}" height="1920" fill="url(#wall)"/>')
        out += bricks(r, a, b, 0, 1600, [67, 77, 85], 7, (100, 184), ['#8d9cf0'], [.03, .05, .08, .1], 12)
        out.append(f'<path d="M{a} 1560 H{b} V1920 H{a}Z" fill="#23245a"/><path d="M{a} 1560 H{b} v26 H{a}Z" fill="#4d4fa4"/><path d="M{a} 1586 H{b} v12 H{a}Z" fill="{NIGHT}" opacity=".5"/>')
        out += bricks(r, a, b, 1606, 1920, [70, 92], 7, (190, 320), ['#8d9cf0'], [.05, .08, .12], 10)
    for side in (-1, 1):
        at = lambda d: 540 + side * (540 + d)
        for d in (640, 1560):
            x = at(d)
            w = 210
            arch = f'M{x - w} 1240 V620 Q{x - w + 10} 400 {x} 290 Q{x + w - 10} 400 {x + w} 620 V1240Z'
            out.append(f'<path d="{arch}" fill="#5557ac" stroke="#23235a" stroke-width="12"/><g transform="translate({x} 780) scale(.87 .9) translate({-x} -780)"><path d="{arch}" fill="url(#pane)"/>'
                       f'<circle cx="{x + 70}" cy="560" r="62" fill="#f3f1dc" opacity=".8"/><path d="M{x - w} 1240 V1090 Q{x - 120} 1020 {x - 20} 1090 Q{x + 90} 1000 {x + w} 1080 V1240Z" fill="#6f6cc0"/><path d="M{x - w} 1240 V1160 Q{x - 60} 1100 {x + 60} 1160 Q{x + 140} 1120 {x + w} 1150 V1240Z" fill="#4c4a9c"/>'
                       f'<path d="M{x - 70} 1240 V350 M{x + 70} 1240 V350 M{x - w} 640 H{x + w} M{x - w} 860 H{x + w} M{x - w} 1060 H{x + w}" stroke="#23235a" stroke-width="13"/></g>'
                       f'<path d="M{x - w - 26} 1236 h{2 * w + 52} v34 h{-2 * w - 52}Z" fill="#6c70c4" stroke="#23235a" stroke-width="8"/>'
                       f'<path d="M{x - w + 20} 700 H{x + w - 20} L{x + w + 150 * -side + 60} 1900 H{x - w + 150 * -side - 60}Z" fill="url(#ray)" opacity=".7"/>')
        for d in (310, 970, 1240): out.append(banner(at(d), 470, 2.5, '#8e3060', '#d09a50', 'ink-bg'))
        # Pillars frame the page.
        for d in (96, 1105):
            x = at(d)
            out.append(f'<rect x="{x - 84}" y="0" width="168" height="1700" fill="{NIGHT}" opacity=".28"/><g filter="url(#ink-bg)"><path d="M{x - 56} 0 H{x + 56} V1500 H{x - 56}Z" fill="#5c60b4"/><path d="M{x - 78} 236 H{x + 78} L{x + 56} 300 H{x - 56}Z" fill="#7478cc"/><path d="M{x - 86} 1600 V1560 L{x - 56} 1490 H{x + 56} L{x + 86} 1560 V1600Z" fill="#7478cc"/></g>'
                       + ''.join(f'<path d="M{x - 54} {y} h108" stroke="#3a3c86" stroke-width="6"/>' for y in range(380, 1480, 122)) + f'<path d="M{x - 34} 310 V1480" stroke="#8a90e0" stroke-width="10" opacity=".4"/>')
            out.append(f'<circle cx="{x}" cy="640" r="{128 if d < 100 else 300}" fill="url(#torch)"/><g filter="url(#ink-bg)"><path d="M{x - 30} 700 h60 l-16 34 h-28Z M{x - 9} 730 h18 v90 h-18Z" fill="#c98a55"/></g>'
                       f'<path d="M{x} 560 q52 64 30 116 q-30 30 -60 0 q-22 -52 30 -116Z" fill="#ffa23a"/><path d="M{x} 612 q28 36 15 66 q-15 16 -30 0 q-13 -30 15 -66Z" fill="#ffe29a"/>')
    put('ui/backgrounds/hall', out)


def make():
    castle_wall()
    town()
    town(splash=True)
    hall()
