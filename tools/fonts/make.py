"""Makes the game's fonts from free ones: cuts them to the characters needed, brings them to one height, line and
weight, and draws the Latin letters that are missing.

  python3 tools/fonts/make.py SOURCES        writes the .ttf files of content/fonts; needs Debian's python3-fonttools

SOURCES holds, unpacked: the npm packages named in content/fonts/README.md, each in a folder of its name (lilita-one, mitr, …),
and NotoSansCJK-Black.ttc of Debian's fonts-noto-cjk-extra.
"""
import copy, glob, math, os, shutil, sys, unicodedata
from fontTools import subset
from fontTools.fontBuilder import FontBuilder
from fontTools.pens.basePen import BasePen
from fontTools.pens.cu2quPen import Cu2QuPen
from fontTools.pens.ttGlyphPen import TTGlyphPen
from fontTools.ttLib import TTFont
from fontTools.ttLib.scaleUpem import scale_upem

ASCENT, DESCENT = 1080, -340          # of every font, so that lines are equally high in all languages
HERE = os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../content/fonts')
nfc, nfd = (lambda s: unicodedata.normalize('NFC', s)), (lambda s: unicodedata.normalize('NFD', s))


# ------------------------------------------------------------------ shapes
# A shape is a list of closed contours, a contour a list of segments (2 points: line, 3 points: curve).
# Ink lies to the right of the direction of travel.

class Take(BasePen):
    def __init__(self, glyphs): super().__init__(glyphs); self.shape = []
    def _moveTo(self, p): self.shape.append([]); self.first = self.at = p
    def _lineTo(self, p):
        if p != self.at: self.shape[-1].append((self.at, p))
        self.at = p
    def _qCurveToOne(self, c, p): self.shape[-1].append((self.at, c, p)); self.at = p
    def _closePath(self): self._lineTo(self.first)

def take(glyphs, name, cubic=False):
    pen = Take(glyphs)
    glyphs[name].draw(Cu2QuPen(pen, .8, reverse_direction=True) if cubic else pen)
    return [c for c in pen.shape if c]

def affine(shape, kx, ky, dx=0, dy=0): return [[tuple((x * kx + dx, y * ky + dy) for x, y in s) for s in c] for c in shape]

def box(shape):  # of the points on the line, as good as exact for these faces
    xs, ys = zip(*(p for c in shape for s in c for p in (s[0], s[-1], middle(s))))
    return min(xs), min(ys), max(xs), max(ys)

def middle(s): return s[0] if len(s) == 2 else tuple((a + 2 * b + c) / 4 for a, b, c in zip(*s))
def sub(a, b): return a[0] - b[0], a[1] - b[1]
def mix(a, b, t): return a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t
def unit(v): n = math.hypot(*v); return (v[0] / n, v[1] / n) if n > 1e-6 else None
def length(s): return sum(math.dist(a, b) for a, b in zip(s, s[1:]))

def part(s, t0, t1):
    if len(s) == 2: return mix(*s, t0), mix(*s, t1)
    a, b, c = s
    at = lambda t: mix(mix(a, b, t), mix(b, c, t), t)
    return at(t0), mix(mix(a, b, t0), mix(b, c, t0), t1), at(t1)

def fatten(shape, dx, dy):
    """Moves the outline outwards: upright strokes get 2 dx wider, level ones 2 dy."""
    d, out = max(dx, dy), []
    for c in shape:
        pts = [p for s in c for p in s[:-1]]
        n, new = len(pts), []
        for i, p in enumerate(pts):
            j = next((j for j in range(i - 1, i - n, -1) if math.dist(pts[j], p) > .01), i)
            k = next((k % n for k in range(i + 1, i + n) if math.dist(pts[k % n], p) > .01), i)
            a, b = unit(sub(p, pts[j])), unit(sub(pts[k], p))
            dot = a[0] * b[0] + a[1] * b[1] if a and b else -1
            if dot < -.94: new.append(p); continue
            turn, f = a[0] * b[1] - a[1] * b[0], d / (1 + dot)
            short = min(math.dist(p, pts[j]), math.dist(p, pts[k]))
            if turn > 0 and f * turn > short: f = short / turn
            new.append((p[0] - (a[1] + b[1]) * f * dx / d, p[1] + (a[0] + b[0]) * f * dy / d))
        i, contour = 0, []
        for s in c:
            contour.append(tuple(new[(i + q) % n] for q in range(len(s))))
            i += len(s) - 1
        out.append(contour)
    return out

def soften(shape, r):
    """Rounds the outer corners: cuts off r on either side, less on short ones."""
    out = []
    for c in shape:
        n, L, cut = len(c), [length(s) or 1 for s in c], []
        for i, s in enumerate(c):
            t = c[(i + 1) % n]
            a = unit(sub(s[-1], s[-2])) or unit(sub(s[-1], s[0]))
            b = unit(sub(t[1], t[0])) or unit(sub(t[-1], t[0]))
            corner = a and b and a[0] * b[1] - a[1] * b[0] < 0 and a[0] * b[0] + a[1] * b[1] < .88
            cut.append(min(r, .47 * L[i], .47 * L[(i + 1) % n]) if corner else 0)
        new = []
        for i, s in enumerate(c):
            new.append(part(s, cut[i - 1] / L[i], 1 - cut[i] / L[i]))
            if cut[i]: new.append((new[-1][-1], s[-1], part(c[(i + 1) % n], cut[i] / L[(i + 1) % n], 1)[0]))
        out.append(new)
    return out

def glyph(shape):
    pen = TTGlyphPen(None)
    for c in shape:
        c = [tuple((round(x), round(y)) for x, y in s) for s in c]
        c = [s for s in c if len(set(s)) > 1]
        if len(c) < 2: continue
        k = next((i for i, s in enumerate(c) if len(s) == 2), 0)   # begin with a line, so that curves stay together
        c = c[k:] + c[:k]
        pen.moveTo(c[0][0])
        run = []
        for i, s in enumerate(c):
            if len(s) == 2:
                if i < len(c) - 1: pen.lineTo(s[1])
                continue
            run.append(s[1])
            t = c[i + 1] if i + 1 < len(c) else ()
            if len(t) == 3 and all(abs(s[1][q] + t[1][q] - 2 * s[2][q]) <= 1 for q in (0, 1)): continue  # a point the format implies
            pen.qCurveTo(*run, s[2])
            run = []
        pen.closePath()
    g = pen.glyph()
    g.recalcBounds(None)
    return g


# ------------------------------------------------------------------ files

SPACES = {0x20: 210, 0xa0: 210, 0x2009: 120, 0x202f: 120, 0x3000: 920, 0x200b: 0, 0x200c: 0, 0x200d: 0, 0x2060: 0}   # the same in every font

def spaces(font):
    order, names = font.getGlyphOrder()[:], {}
    for u, w in SPACES.items():
        names[u] = n = 'space' if u == 0x20 else f'space{u:04X}'
        if n not in order: order.append(n)
        font['glyf'].glyphs[n] = glyph([])
        font['hmtx'].metrics[n] = w, 0
    font.setGlyphOrder(order)
    font['glyf'].glyphOrder = order
    for t in font['cmap'].tables:
        if t.isUnicode(): t.cmap.update(names)

def finish(font, name, credit):
    spaces(font)
    font['hhea'].ascent, font['hhea'].descent, font['hhea'].lineGap = ASCENT, DESCENT, 0
    o = font['OS/2']
    o.sTypoAscender, o.sTypoDescender, o.sTypoLineGap, o.usWinAscent, o.usWinDescent = ASCENT, DESCENT, 0, ASCENT, -DESCENT
    o.fsType, o.version, o.sxHeight, o.sCapHeight = 0, max(o.version, 4), 506, 700
    for t in ('prep', 'fpgm', 'cvt ', 'gasp', 'DSIG', 'meta', 'hdmx', 'VDMX', 'LTSH', 'vhea', 'vmtx', 'STAT'):
        if t in font: del font[t]
    names = font['name']
    names.names = []
    for i, s in {0: credit, 1: 'Grimhold ' + name, 2: 'Regular', 3: 'Grimhold ' + name + ' 1.0', 4: 'Grimhold ' + name, 5: 'Version 1.0',
                 6: 'Grimhold' + name, 13: 'This Font Software is licensed under the SIL Open Font License, Version 1.1.', 14: 'https://openfontlicense.org'}.items():
        names.setName(s, i, 3, 1, 0x409)
    font['post'].formatType = 3.0
    font.recalcTimestamp = False                                  # the same sources give the same files
    font['head'].created = font['head'].modified = 3850000000
    file = os.path.join(HERE, 'ui-' + name.lower() + '.ttf')
    font.save(file)
    top = max(g.yMax for g in map(font['glyf'].__getitem__, font.getGlyphOrder()) if g.numberOfContours)
    low = min(g.yMin for g in map(font['glyf'].__getitem__, font.getGlyphOrder()) if g.numberOfContours)
    print(f'{os.path.basename(file):18} {os.path.getsize(file) / 1e6:5.2f} MB  {len(font.getBestCmap()):5} characters  from {low} to {top}')

def source(package, style): return next(iter(glob.glob(os.path.join(SOURCES, package, '**', f'*_{style}.ttf'), recursive=True)))

def cut(file, chars, features):
    o = subset.Options(layout_features=features, hinting=False, notdef_outline=True, glyph_names=False, legacy_cmap=False)
    f = subset.load_font(file, o)
    s = subset.Subsetter(o)
    s.populate(unicodes=chars)
    s.subset(f)
    return f

def reshape(font, change):
    glyphs, new = font.getGlyphSet(), {}
    for n in font.getGlyphOrder(): new[n] = glyph(change(take(glyphs, n)))
    for n, g in new.items():
        font['glyf'][n] = g
        font['hmtx'][n] = font['hmtx'][n][0], getattr(g, 'xMin', 0)

def simple(name, file, chars, credit, change, k, dy=0, number=-1):
    """A script that needs no shaping: one glyph a character."""
    f = TTFont(file, fontNumber=number, lazy=True)
    has, glyphs, cubic = f.getBestCmap(), f.getGlyphSet(), 'CFF ' in f
    chars = {u: has[u] for u in sorted(set(map(ord, chars))) if u in has}
    new, width = {'.notdef': glyph([])}, {'.notdef': (500, 0)}
    for n in dict.fromkeys(chars.values()):
        new[n] = g = glyph(affine(change(take(glyphs, n, cubic)), k, k, 0, dy))
        width[n] = round(glyphs[n].width * k), getattr(g, 'xMin', 0)
    b = FontBuilder(1000, isTTF=True)
    b.setupGlyphOrder(list(new)); b.setupCharacterMap(chars); b.setupGlyf(new); b.setupHorizontalMetrics(width)
    b.setupHorizontalHeader(); b.setupNameTable({}); b.setupOS2(); b.setupPost(keepGlyphNames=False)
    finish(b.font, name, credit)

def rows(codec, first, last):
    """The characters of a national standard: rows first to last of its table."""
    for r in range(first, last + 1):
        for c in range(0xa1, 0xff):
            try: yield bytes([r + 0xa0, c]).decode(codec)
            except UnicodeDecodeError: pass


# ------------------------------------------------------------------ Latin

ABOVE = {0x300: 529, 0x301: 529, 0x302: 524, 0x303: 553, 0x304: 560, 0x306: 535, 0x307: 545, 0x308: 545, 0x309: 530, 0x30a: 529, 0x30b: 529, 0x30c: 524}  # mark: height over small letters
DOT, COMMA, CEDILLA, OGONEK, HORN, HOOK, TILDE, CARON, CIRCUMFLEX = 0x323, 0x326, 0x327, 0x328, 0x31b, 0x309, 0x303, 0x30c, 0x302

def latin():
    """Lilita One has no Vietnamese and little of Central Europe: these letters are put together from its own
    letters and accents, and from Mitr's breve, hook, horn and the like."""
    f, m = TTFont(source('lilita-one', '400Regular')), TTFont(source('mitr', '700Bold'))
    has, glyphs, mhas, mglyphs = f.getBestCmap(), f.getGlyphSet(), m.getBestCmap(), m.getGlyphSet()
    letter = lambda c: take(glyphs, has[ord(c)])
    marks = {u: letter(c) for u, c in {0x300: '`', 0x301: '´', CIRCUMFLEX: 'ˆ', TILDE: '˜', 0x308: '¨', 0x30a: '˚', CARON: 'ˇ'}.items()}
    for u, k in {0x304: .85, 0x306: .86, HOOK: .8, 0x30b: .85, CEDILLA: .85, COMMA: .8, OGONEK: .85, HORN: .78}.items():
        marks[u] = affine(take(mglyphs, mhas[u]), k, k)
    marks[DOT] = marks[0x307] = affine([max(letter('i'), key=lambda c: box([c])[1])], .95, .95)

    def at(u, x, y, k=1):
        """mark u with the middle of its lower edge at x, y"""
        x0, y0, x1, _ = box(marks[u])
        return affine(marks[u], k, k, x - k * (x0 + x1) / 2, y - k * y0)

    def centre(base, shape):   # where the face itself puts its accents
        for a in '\u0302\u0301\u030c\u0303':
            if base not in 'iI' and len(nfc(base + a)) == 1 and ord(nfc(base + a)) in has:
                x0, _, x1, _ = box([max(letter(nfc(base + a)), key=lambda c: box([c])[1])])
                return (x0 + x1) / 2
        x0, _, x1, _ = box(shape)
        return (x0 + x1) / 2

    def compose(c):
        base, acc = nfd(c)[0], [ord(a) for a in nfd(c)[1:]]
        if not acc or ord(base) not in has or any(a not in marks for a in acc): return None
        up = 200 if base.isupper() else 0
        above = [a for a in acc if a in ABOVE]
        shape, width = (letter('ı') if base == 'i' and above else letter(base)), f['hmtx'][has[ord(base)]][0]
        if base == 'i' and above and above[0] in (TILDE, HOOK, 0x304, 0x306):    # wider than the letter
            shape, width, narrow = affine(shape, 1, 1, 16), width + 8, .8
        else: narrow = 1
        x0, _, x1, _ = box(shape)
        x = centre(base, shape)
        if HORN in acc:
            dx, top = {'o': (28, 552), 'O': (12, 737), 'u': (12, 557), 'U': (22, 762)}[base]
            _, b, _, t = box(marks[HORN])
            shape = shape + at(HORN, x1 + dx, top - t + b)
            width += dx + 72
        if DOT in acc: shape = shape + at(DOT, x0 + (x1 - x0) * .86 if base == 'y' else x, -198)
        if COMMA in acc: shape = shape + at(COMMA, x, -225)
        if CEDILLA in acc: shape = shape + at(CEDILLA, x, -205)
        if OGONEK in acc: shape = shape + at(OGONEK, x1 - 95, -200)
        if above == [CARON] and base in 'dtlL':          # written as an apostrophe
            q = letter('’')
            shape, width = shape + affine(q, .8, .8, x1 + 12 - .8 * box(q)[0], 712 - .8 * box(q)[3]), width + 110
        elif len(above) == 1:
            shape = shape + at(above[0], x, ABOVE[above[0]] + (200 if base in 'lh' else up), narrow)
        elif above and above[0] == CIRCUMFLEX and above[1] != TILDE:             # the second one stands at its right
            dx, y, k = {0x301: (150, 668, .82), 0x300: (168, 640, .82), HOOK: (165, 655, .82)}[above[1]]
            shape = shape + at(CIRCUMFLEX, x - 34, 519 + up, .94) + at(above[1], x + dx, y + up, k)
        elif above:
            shape = shape + at(above[0], x, 520 + up, .94) + at(above[1], x, {TILDE: 714, HOOK: 690}.get(above[1], 694) + up, .84)
        return shape, width

    new = {}
    for u in [*range(0x100, 0x180), 0x1a0, 0x1a1, 0x1af, 0x1b0, *range(0x218, 0x21c), *range(0x1ea0, 0x1efa)]:
        if u not in has and (made := compose(chr(u))): new[u] = made
    d = letter('d')
    x = box(d)[2]
    bar = [(x - 285, 562), (x - 285, 652), (x + 28, 652), (x + 28, 562)]
    new[ord('đ')] = d + [list(zip(bar, bar[1:] + bar[:1]))], f['hmtx']['d'][0]

    order = f.getGlyphOrder()[:]
    for u, (shape, width) in new.items():
        n = f'uni{u:04X}'
        f['glyf'].glyphs[n] = g = glyph(shape)
        f['hmtx'].metrics[n] = width, getattr(g, 'xMin', 0)
        order.append(n)
    f.setGlyphOrder(order)
    f['glyf'].glyphOrder = order
    for t in f['cmap'].tables:
        if t.isUnicode():
            t.cmap.update({u: f'uni{u:04X}' for u in new})
            for u, c in {0x110: 'Ð', 0x1e9e: 'ß', 0x2010: '-', 0x2011: '-', 0x2bc: '’'}.items(): t.cmap[u] = has[ord(c)]
    # letters with something below or beside them keep the spacing of the plain ones
    like = {}
    for u in new:
        plain, *acc = nfd(chr(u))
        if acc and not any(ord(a) in ABOVE for a in acc): like.setdefault(has[ord(plain)], []).append(f'uni{u:04X}')
    for s in f['GPOS'].table.LookupList.Lookup[0].SubTable[0].PairSet:
        for p in s.PairValueRecord[:]:
            for n in like.get(p.SecondGlyph, []):
                q = copy.copy(p)
                q.SecondGlyph = n
                s.PairValueRecord.append(q)
        s.PairValueRecord.sort(key=lambda p: order.index(p.SecondGlyph))
        s.PairValueCount = len(s.PairValueRecord)
    finish(f, 'Latin', 'Copyright (c) 2011 Juan Montoreano (juan@remolacha.biz); Copyright 2015 The Mitr Project Authors')


# ------------------------------------------------------------------ the others

def cyrillic():
    f = cut(source('rubik', '900Black'), [*range(0x400, 0x530), 0x2116, 0x20bd, 0x20b4], ['kern'])
    narrow = .88
    scale_upem(f, round(1000 * narrow))          # letters and kerning; the height is given back below
    f['head'].unitsPerEm = 1000
    reshape(f, lambda s: affine(s, 1, 1 / narrow))
    finish(f, 'Cyrillic', 'Copyright 2015 The Rubik Project Authors')

def thai():
    f = cut(source('mitr', '600SemiBold'), [*range(0xe00, 0xe80), 0x25cc], ['*'])
    scale_upem(f, 1100)
    f['head'].unitsPerEm = 1000
    finish(f, 'Thai', 'Copyright 2015 The Mitr Project Authors')

def korean():
    simple('Korean', source('jua', '400Regular'), [*rows('euc_kr', 16, 40), *map(chr, range(0xac00, 0xd7a4)), *map(chr, range(0x3131, 0x318f))],
           'Copyright 2018 The Jua Project Authors', lambda s: fatten(s, 7, 4), 1.06, -42)

PROPORTIONAL = set('−±×÷§¶°´¨¢£¥¤＋')   # the Latin face's own fit better between its digits

def chinese():
    chars = set([*rows('gb2312', 1, 3), *rows('gb2312', 16, 87), *'—～·♥✓']) - PROPORTIONAL
    simple('Chinese', os.path.join(SOURCES, 'NotoSansCJK-Black.ttc'), chars, "Copyright 2014-2021 Adobe (http://www.adobe.com/), with Reserved Font Name 'Source'",
           lambda s: soften(s, 48), .92, 0, 2)

def japanese():
    chars = set([*rows('euc_jp', 1, 5), *rows('euc_jp', 16, 84), *'—～－ゔ♥']) - PROPORTIONAL
    simple('Japanese', source('mochiy-pop-one', '400Regular'), chars, 'Copyright 2020 The Mochiypop Project Authors',
           lambda s: soften(fatten(s, 4, 2), 24), .92)

if __name__ == '__main__':
    SOURCES = sys.argv[1]
    shutil.copy(source('grenze-gotisch', '900Black'), os.path.join(HERE, 'title.ttf'))
    for make in (latin, cyrillic, thai, korean, chinese, japanese): make()
