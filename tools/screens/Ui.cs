/*
 * Paints the game's widgets onto one SKCanvas and, while doing so, collects complaints about the
 * layout. Larger widgets are built from a few helpers: Nine stretches framed pictures, Img places
 * whole ones, and Text translates a string, shrinks it to its room and paints it in Runs of one
 * typeface. Widgets that can be touched also call Tap, which compares the new area with those
 * noted before. Later drawing covers earlier, so Shade belongs between a screen and its popup.
 * Report comes last and adds the texts that Texts could not translate.
 */
using System.Text.RegularExpressions;
using Grimhold.Content;
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>The widgets of the game, in design pixels (1080 x 1920). Every number that makes screens look alike is here.</summary>
class Ui(SKCanvas canvas, Texts texts)
{
    protected readonly SKCanvas c = canvas;
    protected readonly Texts words = texts;

    public const float W = 1080, H = 1920, Margin = 24, Gap = 16, Touch = 96;
    public const float Note = 30, Body = 36, Label = 44, Main = 54, Big = 68, Head = 84;
    public const float TopBarHeight = 132, TabBarTop = 1744;
    public const string White = "#ffffff", Wood = "#4f2d2f", Faded = "#8a5238", Gain = "#2c8a3a",
        Gold = "#ffd24a", Lack = "#c9364f", Pale = "#b4b8d2";
    public static readonly SKColor Ink = SKColor.Parse("#1b1232"), Night = SKColor.Parse("#1b1b4c");

    // ---------------------------------------------------------------- pictures

    /// <summary>A picture around its centre, as wide as asked.</summary>
    public void Img(string name, float x, float y, float width, float turn = 0, float alpha = 1)
    {
        var picture = Workshop.Picture(name);
        using var p = new SKPaint { Color = SKColors.White.WithAlpha((byte)(alpha * 255)) };
        c.Save();
        // The last of these steps reaches the picture first: its centre goes to the origin, then
        // it is scaled, turned and moved, so it turns around its centre. One scale serves both
        // axes: a picture of 200 x 100 drawn 50 wide is 25 high.
        c.Translate(x, y);
        if (turn != 0) c.RotateDegrees(turn);
        c.Scale(width / picture.Size.X);
        c.Translate(-picture.Size.X / 2, -picture.Size.Y / 2);
        Stage.Draw(c, picture, p);
        c.Restore();
    }

    /// <summary>"icon" or "icon?#from=#to" for other colours.</summary>
    public void Icon(string name, float x, float y, float size, float turn = 0, float alpha = 1) => Img("ui/" + name, x, y, size, turn, alpha);

    /// <summary>A widget of any size; k scales its edges.</summary>
    public void Nine(string name, SKRect to, float k = 1, float alpha = 1)
    {
        var picture = Workshop.Picture("ui/" + name);
        var (s, size) = (picture.Slices, picture.Size);
        // Cut lines of the nine parts, in the picture (from, down) and on the canvas (across,
        // below). Only the edges take k; the middle gets the rest. Slices of 40 with k .5 and a
        // target 300 wide give 0, 20, 280, 300.
        float[] from = [0, s.Left, size.X - s.Right, size.X], down = [0, s.Top, size.Y - s.Bottom, size.Y];
        float[] across = [to.Left, to.Left + s.Left * k, to.Right - s.Right * k, to.Right], below = [to.Top, to.Top + s.Top * k, to.Bottom - s.Bottom * k, to.Bottom];
        using var p = new SKPaint { Color = SKColors.White.WithAlpha((byte)(alpha * 255)) };
        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 3; x++)
            {
                float w = across[x + 1] - across[x], h = below[y + 1] - below[y];
                // A target no wider than its two edges has no middle, and a slice of 0 has no
                // width, which would divide by zero below.
                if (w <= 0 || h <= 0) continue;
                c.Save();
                c.ClipRect(SKRect.Create(across[x], below[y], w, h));
                c.Translate(across[x], below[y]);
                // The whole picture is scaled until this one part fills its cell, then shifted so
                // that the part starts at the cell's corner; the clip hides the other eight.
                c.Scale(w / (from[x + 1] - from[x]), h / (down[y + 1] - down[y]));
                c.Translate(-from[x], -down[y]);
                Stage.Draw(c, picture, p);
                c.Restore();
            }
    }

    /// <summary>Feet at x, y. step, 0 to 1: the moment of the clip; without a name figures stand, and enemies come.</summary>
    public void Figure(string name, float x, float y, float scale, float step = 0, string? clip = null, SKColor? tint = null, float shadow = 1)
    {
        var figure = Stage.Enter(name);
        clip ??= figure.Has("move") ? "move" : "idle";
        figure.Play(clip, loop: true);
        // Waits one whole round and then the asked share of the next, which is why the clip must
        // loop: 2 s with step .25 waits 2.5 s.
        Stage.Wait(figure.LengthOf(clip) * (1 + step));
        float half = figure.Rig!.Feet.X * scale;
        if (shadow > 0)
            using (var p = new SKPaint { Color = Night.WithAlpha((byte)(110 * shadow)), IsAntialias = true })
                c.DrawOval(x + 6 * scale, y - 4 * scale, half * .72f, half * .18f, p);
        c.Save();
        c.Translate(x, y);
        c.Scale(scale / figure.Rig.Scale);
        // SrcATop colours only what the figure has painted, as strongly as the tint's alpha says.
        // It needs a layer, and the layer needs its own Restore before the one that ends the
        // transform.
        using var paint = tint is { } t ? new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(t, SKBlendMode.SrcATop) } : null;
        if (paint != null) c.SaveLayer(paint);
        Stage.Draw(c, figure);
        if (paint != null) c.Restore();
        c.Restore();
        figure.Node.DestroyNow();
    }

    /// <summary>
    /// Opacity falls from alpha at the centre to about a third of it at 40 % of the radius and to
    /// nothing at the edge: .5 gives 127, 45 and 0.
    /// </summary>
    public void Glow(float x, float y, float radius, string colour, float alpha)
    {
        var col = SKColor.Parse(colour);
        using var p = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(x, y), radius, [col.WithAlpha((byte)(alpha * 255)), col.WithAlpha((byte)(alpha * 90)), col.WithAlpha(0)], [0, .4f, 1], SKShaderTileMode.Clamp) };
        c.DrawCircle(x, y, radius, p);
    }

    public void Fade(SKRect r, string top, float a1, string bottom, float a2)
    {
        using var p = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, r.Top), new(0, r.Bottom), [SKColor.Parse(top).WithAlpha((byte)(a1 * 255)), SKColor.Parse(bottom).WithAlpha((byte)(a2 * 255))], SKShaderTileMode.Clamp) };
        c.DrawRect(r, p);
    }

    /// <summary>
    /// Only the paint is cut; touch areas that draw notes through Tap keep their full size.
    /// </summary>
    public void Clip(SKRect r, float radius, Action draw)
    {
        c.Save();
        c.ClipRoundRect(new SKRoundRect(r, radius), SKClipOperation.Intersect, true);
        draw();
        c.Restore();
    }

    /// <summary>Behind every popup: the screen goes dark and can no longer be touched.</summary>
    public void Shade(float alpha = .72f)
    {
        using var p = new SKPaint { Color = SKColor.Parse("#14103a").WithAlpha((byte)(alpha * 255)) };
        c.DrawRect(0, 0, W, H, p);
        // The check starts anew, so Report no longer speaks of the layout underneath. Missing
        // translations remain, because Texts keeps them.
        taps.Clear();
        problems.Clear();
        green = 0;
    }

    // ---------------------------------------------------------------- panels

    /// <summary>Popup: page, title on a ribbon over the upper edge, close button on the upper right corner. Returns the page's free area.</summary>
    public SKRect Panel(SKRect r, string title, bool close = true)
    {
        Nine("panel", r);
        // The close button costs the ribbon 190 px instead of 60, and 820 is the limit. A page 960
        // wide with the button gets a ribbon of 770 and a title room of 500.
        float w = MathF.Min(r.Width - (close ? 190 : 60), 820), x = r.MidX - w / 2;
        Nine("ribbon", SKRect.Create(x, r.Top - 66, w, 170));
        Title(title, r.MidX, r.Top + 10, Head, w - 270);
        if (close) Small("danger", r.Right - 42, r.Top + 34, "icon_close");
        return new(r.Left + 56, r.Top + 120, r.Right - 56, r.Bottom - 56);
    }

    public void Inset(SKRect r) => Nine("panel_inset", r);

    // ---------------------------------------------------------------- buttons

    /// <summary>kind: primary (go on), secondary (equal choice), gold (pay, watch), danger (leave, destroy), disabled.</summary>
    public void Button(string kind, SKRect r, string text, string? icon = null, float size = Label, string? price = null, string? currency = null)
    {
        Tap(r, text);
        if (kind == "primary") green++;
        float k = MathF.Min(1, r.Height / 112);
        Nine("button_" + kind, r, k);
        float y = r.Top + r.Height * .45f, room = r.Width - 44 * k;
        string fill = kind == "disabled" ? "#e4e6f4" : White;
        if (price != null)
        {   // label left, price right on a dark field; or the price alone
            // The dark field is as wide as the price at 90 % of the size plus 32. The label is
            // centred in the space to its left and shrinks to fit there. An icon given together
            // with a price is not drawn, as this branch returns first.
            float pw = PriceWidth(currency, price, size * .9f) + 32;
            if (text == "") { Price(currency, price, r.MidX, y, size, fill); return; }
            Nine("price", SKRect.Create(r.Right - pw - 22 * k, y - size * .72f, pw, size * 1.44f), .8f);
            Price(currency, price, r.Right - 22 * k - pw / 2, y, size * .9f, fill);
            Text(text, (r.Left + r.Right - pw - 10 * k) / 2, y, size, fill, room - pw - 10);
            return;
        }
        if (icon != null)
        {
            // Icon and text are centred as one group. At size 44 the icon takes 59.4, so with a
            // text of 100 the group is 169.4 wide: the icon's centre lies 55 left of the middle,
            // the text starts 15.3 left of it.
            float iw = size * 1.35f, tw = text == "" ? 0 : MathF.Min(Measure(words.T(text), size), room - iw - 10), all = iw + (tw > 0 ? tw + 10 : 0);
            Icon(icon, r.MidX - all / 2 + iw / 2, y, iw);
            if (tw > 0) Text(text, r.MidX - all / 2 + iw + 10, y, size, fill, tw + 1, 0);
        }
        else Text(text, r.MidX, y, size, fill, room);
    }

    /// <summary>Square button with one sign.</summary>
    public void Small(string kind, float x, float y, string icon, float size = Touch, float turn = 0)
    {
        // The touch area keeps at least 96 a side around a smaller button: one of 64 is touched at
        // 96.
        Tap(SKRect.Create(x - MathF.Max(size, Touch) / 2, y - MathF.Max(size, Touch) / 2, MathF.Max(size, Touch), MathF.Max(size, Touch)), icon);
        Nine("button_" + kind, SKRect.Create(x - size / 2, y - size / 2, size, size), .62f);
        Icon(icon, x, y - size * .045f, size * .62f, turn);
    }

    public void Toggle(float x, float y, bool on)
    {
        Tap(SKRect.Create(x - 84, y - 50, 168, 100), "toggle");
        Icon(on ? "toggle_on" : "toggle_off", x, y, 156);
    }

    /// <summary>Tab headers on the upper edge of a page; their lower edge is at y.</summary>
    public void Tabs(float x, float y, float w, string[] names, int open, string?[]? icons = null, int[]? marks = null)
    {
        // names, icons and marks go by the same index. Three headers in 700 px get 233 each, less
        // a gap of 8. They reach 4 px below y, so a page drawn afterwards can cover their lower
        // edge.
        float each = w / names.Length;
        for (int i = 0; i < names.Length; i++)
        {
            var r = SKRect.Create(x + i * each + 4, y - 104, each - 8, 108);
            Tap(r, names[i]);
            Nine(i == open ? "tab_on" : "tab_off", r);
            float ty = r.Top + (i == open ? 60 : 66), iw = icons?[i] == null ? 0 : 60;
            float tw = MathF.Min(Measure(words.T(names[i]), Label), r.Width - 50 - iw);
            if (iw > 0) Icon(icons![i]!, r.MidX - (tw + iw) / 2 + 26, ty, 58);
            if (i == open) Text(names[i], r.MidX + iw / 2, ty, Label, Wood, tw + 1, outline: 0);
            else Text(names[i], r.MidX + iw / 2, ty, Label, "#d9cfe8", tw + 1);
            if (marks != null && marks[i] > 0) Badge(r.Right - 22, r.Top + 20, marks[i]);
        }
    }

    /// <summary>One of several, side by side in a trough.</summary>
    public void Choice(SKRect r, string[] names, int chosen, Action<int, SKRect, bool>? draw = null)
    {
        Nine("bar_frame", r, r.Height / 56 * .62f);
        float each = (r.Width - 16) / names.Length;
        for (int i = 0; i < names.Length; i++)
        {
            var b = SKRect.Create(r.Left + 8 + i * each, r.Top + 8, each, r.Height - 16);
            // Touch takes the full height of the trough, the visible button 8 px less above and
            // below: a trough of 96 satisfies Tap although its button is only 80 high.
            Tap(SKRect.Create(b.Left, r.Top, each, r.Height), names[i]);
            if (i == chosen) Nine("button_secondary", b, .6f);
            if (draw != null) draw(i, b, i == chosen);
            else Text(names[i], b.MidX, b.Top + b.Height * .46f, Body, i == chosen ? White : Pale, each - 24);
        }
    }

    // ---------------------------------------------------------------- values

    public void Bar(string colour, SKRect r, float value, string? text = null, float size = 0)
    {
        float k = r.Height / 56;
        Nine("bar_frame", r, k);
        // The fill lies 11 k inside the frame. Over 1 counts as full, 0 or less draws nothing, and
        // a small value still gets 36 k: at 330 x 56, .7 is 215.6 wide and .05 is 36, not 15.4.
        if (value > 0) Nine("bar_fill_" + colour, SKRect.Create(r.Left + 11 * k, r.Top + 11 * k, MathF.Max((r.Width - 22 * k) * MathF.Min(1, value), 36 * k), 34 * k), k);
        if (text != null) Text(text, r.MidX, r.MidY - r.Height * .02f, size > 0 ? size : MathF.Max(Note, r.Height * .62f), White, r.Width - 50 * k);
    }

    /// <summary>Currency of the top bar: the whole pill is the button that leads to more of it.</summary>
    public void Pill(string icon, string amount, float x, float y, float w, bool plus = true)
    {
        Tap(SKRect.Create(x, y - 48, w, 96), icon);
        Nine("bar_frame", SKRect.Create(x + 26, y - 32, w - 26, 64), 64 / 56f);
        Icon(icon, x + 38, y, 76);
        if (plus) { Nine("button_primary", SKRect.Create(x + w - 54, y - 27, 52, 54), .42f); Icon("icon_plus", x + w - 28, y - 3, 36); }
        Text(amount, x + (plus ? w - 64 : w - 28), y - 1, 40, White, w - (plus ? 144 : 104), 1);
    }

    /// <summary>
    /// Measures the amount untranslated, while Price paints it through Text; the widths agree for
    /// amounts that words.T leaves alone, such as "1.73K".
    /// </summary>
    public float PriceWidth(string? icon, string amount, float size) => Measure(amount, size) + (icon == null ? 0 : size * 1.25f);

    public void Price(string? icon, string amount, float x, float y, float size, string colour = White, float outline = -1, float align = .5f)
    {
        float w = PriceWidth(icon, amount, size), left = x - w * align;
        if (icon != null) Icon(icon, left + size * .55f, y, size * 1.16f);
        Text(amount, left + (icon == null ? 0 : size * 1.25f), y, size, colour, 9999, 0, outline: outline);
    }

    public void Countdown(string text, float x, float y, float size = Body, bool page = false)
    {
        float w = Measure(words.T(text), size) + size * 1.4f, left = x - w / 2;
        if (!page) Nine("price", SKRect.Create(left - 14, y - size * .78f, w + 34, size * 1.56f), .8f);
        Icon("icon_clock", left + size * .55f, y - 1, size * 1.25f);
        Text(text, left + size * 1.35f, y, size, page ? Faded : White, 9999, 0, outline: page ? 0 : -1);
    }

    public void Badge(float x, float y, int n = 0, float size = 56)
    {
        float w = n > 9 ? size + 20 : size;
        Nine("badge", SKRect.Create(x - w / 2, y - size / 2, w, size), size / 64);
        Text(n > 99 ? "99" : n > 0 ? n.ToString() : "!", x, y - 1, size * .58f, White, outline: 3);
    }

    public void Tag(string text, float x, float y, float size = 32, string colours = "")
    {
        // The text counts for at most 220 px, so no tag is wider than 260 and a longer text
        // shrinks to 230.
        float w = MathF.Min(Measure(words.T(text), size), 220) + 40;
        Nine("tag" + colours, SKRect.Create(x - w / 2, y - size * .88f, w, size * 1.76f), size / 34);
        Text(text, x, y - 2, size, White, w - 30);
    }

    public void Stars(float x, float y, float size, int on, int of = 3, float gap = 0, bool arc = false)
    {
        for (int i = 0; i < of; i++)
        {
            // Steps from the middle: -1, 0, 1 for three stars. In an arc each step lowers a star
            // by 18 % of its size and turns it 12 degrees.
            float d = i - (of - 1) / 2f;
            Icon(i < on ? "star_on" : "star_off", x + d * (size + gap), y + (arc ? MathF.Abs(d) * size * .18f : 0), size, arc ? d * 12 : 0);
        }
    }

    public void Dots(float x, float y, int n, int at)
    {
        for (int i = 0; i < n; i++) Icon(i == at ? "dot_on" : "dot_off", x + (i - (n - 1) / 2f) * 44, y, 36);
    }

    public void Scroll(float x, float top, float height, float at, float part)
    {
        Nine("scroll_track", SKRect.Create(x - 10, top, 20, height));
        // part is the visible share, at the position, both 0 to 1. The thumb travels only the rest
        // of the track, so at 1 it ends at the bottom: height 300, part .4 and at .5 put a thumb
        // of 120 at 90.
        Nine("scroll_thumb", SKRect.Create(x - 10, top + height * at * (1 - part), 20, height * part));
    }

    // ---------------------------------------------------------------- cells

    /// <summary>rank 1 to 5 with a picture and an amount; rank 0 is an empty slot.</summary>
    public void Cell(int rank, float x, float y, float size, string? picture = null, string? amount = null, string? locked = null, bool tap = false)
    {
        if (tap) Tap(SKRect.Create(x - size / 2, y - size / 2, size, size), picture ?? "slot");
        float k = size / 160;
        // Rank 0 is an empty slot only without picture and lock; with either it is a plain frame.
        Icon(rank == 0 ? picture == null && locked == null ? "cell_empty" : "cell_frame" : "cell_rank" + rank, x, y, size);
        if (picture != null) Img(picture, x, y + 1 * k, 106 * k);
        if (amount != null) Text(amount, x + 66 * k, y + 50 * k, MathF.Max(28, 38 * k), White, 132 * k, 1);
        if (locked != null) Locked(SKRect.Create(x - 62 * k, y - 60 * k, 124 * k, 122 * k), locked, 17 * k);
    }

    /// <summary>Dark veil, padlock and the condition: what is locked stays visible.</summary>
    public void Locked(SKRect r, string condition, float radius, float lockSize = 0)
    {
        using (var p = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#191338").WithAlpha(190) }) c.DrawRoundRect(r, radius, radius, p);
        // Without lockSize the padlock takes 52 % of the shorter side, and a condition pushes it
        // up to make room below. In a cell of 140 the lock is about 55.5 and the condition gets
        // the least size, 28.
        float s = lockSize > 0 ? lockSize : MathF.Min(r.Width, r.Height) * .52f;
        Icon("icon_lock", r.MidX, r.MidY - (condition == "" ? 0 : s * .26f), s);
        if (condition != "") Text(condition, r.MidX, r.MidY + s * .52f, MathF.Max(28, s * .44f), White, r.Width - 4);
    }

    /// <summary>Portrait of a hero, an ally or a pet in the colour of the rank.</summary>
    public void Portrait(string who, int rank, float x, float y, float size)
    {
        Icon(rank == 0 ? "cell_frame" : "cell_rank" + rank, x, y, size);
        Img($"portraits/{who}", x, y + size * .01f, size * .74f);
    }

    // ---------------------------------------------------------------- letters

    static readonly SKTypeface[] UiFaces = [.. new[] { "latin", "cyrillic", "thai", "korean", "chinese", "japanese" }.Select(f => Face("ui-" + f))], TitleFace = [Face("title")];
    static SKTypeface Face(string name) => SKTypeface.FromFile(Path.Combine(Workshop.Folder, "fonts", name + ".ttf"));

    static bool Has(SKTypeface face, string s) { using var f = new SKFont(face); return f.ContainsGlyphs(s); }

    /// <summary>Parts of a text, each with the first face that has its letters.</summary>
    static IEnumerable<(string Part, SKTypeface Face)> Runs(string s, SKTypeface[] faces)
    {
        int from = 0;
        SKTypeface? now = null;
        for (int i = 0; i < s.Length; i += char.IsSurrogatePair(s, i) ? 2 : 1)
        {
            int code = char.ConvertToUtf32(s, i);
            // A space stays with the face in use, so it does not split a part. The order of faces
            // decides: a letter that the Chinese and Japanese faces share comes from the Chinese
            // one, and a letter in none goes to the first face.
            var face = code == ' ' && now != null ? now : faces.FirstOrDefault(f => Has(f, char.ConvertFromUtf32(code))) ?? faces[0];
            if (now != null && face != now) { yield return (s[from..i], now); from = i; }
            now = face;
        }
        if (now != null) yield return (s[from..], now);
    }

    /// <summary>
    /// Takes s as it stands, without translating, so callers pass words.T(text). An empty string
    /// has no runs and measures 0.
    /// </summary>
    public static float Measure(string s, float size, SKTypeface[]? faces = null)
    {
        float w = 0;
        foreach (var (part, face) in Runs(s, faces ?? UiFaces)) { using var f = new SKFont(face, size) { Subpixel = true }; w += f.MeasureText(part); }
        return w;
    }

    /// <summary>y is the middle of the capitals. Text too wide for its room shrinks; below 80 % the check complains.</summary>
    public float Text(string text, float x, float y, float size, string colour = White, float room = 9999, float align = .5f, float outline = -1, float turn = 0, string? bottom = null, SKTypeface[]? faces = null)
    {
        // From here the text is final. Title and Lines translate first and pass "=" before the
        // result, or it would be looked up a second time and end up in Missing.
        text = words.T(text);
        faces ??= UiFaces;
        float w = Measure(text, size, faces);
        if (w > room)
        {
            // 300 px in a room of 200 gives .67: size 44 becomes 29, and the shrinking is
            // reported.
            float k = room / w;
            if (k < .8f) Problem($"text shrinks to {k * 100:0} %: \"{text}\"");
            size *= k;
            w = room;
        }
        if (size < 26 && text.Length > 1) Problem($"text only {size:0} px high: \"{text}\"");
        // An outline below 0 means 17 % of the size, 0 means none. The baseline lies 35 % of the
        // size under y, which centres capitals about .7 of the size high.
        float line = outline < 0 ? size * .17f : outline, left = x - w * align, basis = y + size * .35f;
        c.Save();
        if (turn != 0) c.RotateDegrees(turn, x, y);
        using var p = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        // Pass 0 strokes the outline a little lower as a shadow, pass 1 strokes it in place, pass
        // 2 fills the letters on top. Without an outline only the fill runs.
        for (int pass = line > 0 ? 0 : 2; pass < 3; pass++)
        {
            float at = left;
            p.Style = pass < 2 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
            p.StrokeWidth = line;
            p.Color = pass < 2 ? Ink : SKColor.Parse(colour);
            p.Shader = pass == 2 && bottom != null ? SKShader.CreateLinearGradient(new(0, basis - size * .72f), new(0, basis), [SKColor.Parse(colour), SKColor.Parse(bottom)], SKShaderTileMode.Clamp) : null;
            foreach (var (part, face) in Runs(text, faces))
            {
                using var f = new SKFont(face, size) { Subpixel = true };
                c.DrawText(part, at, basis + (pass == 0 ? size * .06f : 0), SKTextAlign.Left, f, p);
                at += f.MeasureText(part);
            }
        }
        c.Restore();
        return w;
    }

    /// <summary>On the page: dark, without outline.</summary>
    public float Page(string text, float x, float y, float size = Body, string colour = Wood, float room = 9999, float align = 0) =>
        Text(text, x, y, size, colour, room, align, 0);

    /// <summary>Storybook letters. Their I, V and X are hard to read, so the number of a city stands in the letters of the interface.</summary>
    public void Title(string text, float x, float y, float size, float room, string colour = "#fff08a", string bottom = "#fff3d0")
    {
        text = words.T(text);
        var number = Regex.Match(text, @"^[IVX]+\. ").Value;
        string name = text[number.Length..];
        // One letter missing from the title face moves the whole name to the interface faces, at
        // 86 % size.
        var (faces, k) = Has(TitleFace[0], name) ? (TitleFace, 1) : (UiFaces, .86f);
        // a and all are widths at size 1, so room / all is the largest size that fits. With all 5,
        // size 84 and room 300, fit is 60; that is under 75 % of 84 and is reported.
        float a = Measure(number, 82, UiFaces) / 100, all = a + Measure(name, 100 * k, faces) / 100, fit = MathF.Min(size, room / all);
        if (fit < size * .75f) Problem($"title shrinks to {fit / size * 100:0} %: \"{text}\"");
        float left = x - all * fit / 2;
        if (number != "") Text("=" + number, left, y, fit * .82f, colour, 9999, 0, fit * .15f, 0, bottom);
        Text("=" + name, left + a * fit, y - fit * .02f, fit * k, colour, 9999, 0, fit * .15f, 0, bottom, faces);
    }

    /// <summary>Several lines around y; returns their number.</summary>
    public int Lines(string text, float x, float y, float size, float room, string colour = Wood, float align = .5f, float outline = 0, float pitch = 1.3f)
    {
        // Adds words to a line until the next would pass the room. Only spaces break a text; a
        // word that is too wide stays on its line and Text shrinks it.
        var lines = new List<string> { "" };
        foreach (var word in words.T(text).Split(' '))
            if (lines[^1] != "" && Measure(lines[^1] + " " + word, size) > room) lines.Add(word);
            else lines[^1] = lines[^1] == "" ? word : lines[^1] + " " + word;
        // Spread evenly around y: three lines at size 40 and pitch 1.3 lie at -52, 0 and 52.
        for (int i = 0; i < lines.Count; i++)
            Text("=" + lines[i], x, y + (i - (lines.Count - 1) / 2f) * size * pitch, size, colour, room, align, outline);
        return lines.Count;
    }

    // ---------------------------------------------------------------- check

    readonly List<(SKRect Area, string Name)> taps = [];
    readonly List<string> problems = [];
    /// <summary>
    /// Counts Buttons of kind primary since the last Shade; the green plus of a Pill is drawn with
    /// Nine and does not count.
    /// </summary>
    int green;

    public void Tap(SKRect r, string name)
    {
        // 88 x 112 is the one exception to the least side: 90 x 112 passes, 90 x 100 is reported.
        if (MathF.Min(r.Width, r.Height) < Touch - .5f && !(r.Width >= 88 && r.Height >= 112)) Problem($"touch area {r.Width:0}x{r.Height:0}: {name}");
        foreach (var (other, with) in taps)
        {
            var o = SKRect.Intersect(r, other);
            // Neighbours may share up to 12 px; it takes more in both directions to be reported.
            if (o.Width > 12 && o.Height > 12) Problem($"touch areas overlap by {o.Width:0}x{o.Height:0}: {name}, {with}");
        }
        taps.Add((r, name));
    }

    void Problem(string s) { if (!problems.Contains(s)) problems.Add(s); }

    /// <summary>
    /// Call it after the last widget; the returned sequence is read lazily.
    /// </summary>
    public IEnumerable<string> Report()
    {
        if (green > 1) problems.Add($"{green} green buttons: which one is the main action?");
        return problems.Concat(words.Missing.Select(m => $"no translation: \"{m}\""));
    }
}

/// <summary>English text, then its translations, one text a line, parted by " | "; "#" stands for a number. "=" before a text: take it as it is.</summary>
class Texts
{
    readonly Dictionary<string, string> table = new();
    readonly bool english;
    public readonly SortedSet<string> Missing = [];

    public Texts(string file, string language)
    {
        // The place in this list is the column in the file. English gives 0 and an unknown
        // language -1; both leave texts untranslated.
        int column = Array.IndexOf(["en", "de", "vi"], language);
        english = column <= 0;
        if (english) return;
        // A line without this column is skipped, so its text lands in Missing when used. If an
        // English text occurs twice, the later line wins.
        foreach (var line in File.ReadLines(file).Select(l => l.Split(" | ")).Where(l => l.Length > column)) table[line[0].Trim()] = line[column].Trim();
    }

    public string T(string s)
    {
        if (s.StartsWith('=')) return s[1..];
        // Amounts like 3K, factors like x2 and strings that begin with "V." or "ID." do not count
        // as words. "154K/186K" has no letter left and returns here; "Lv 45" goes on to the table.
        if (english || !Regex.IsMatch(Regex.Replace(s, @"\d[KMB]|x\d|^(V|ID)\..*", ""), @"\p{L}")) return s;
        var numbers = new Queue<string>();
        // "+18% damage" becomes the key "+# damage", with "18%" waiting in the queue.
        var key = Regex.Replace(s, @"\d[\d.,:/KMB]*%?", m => { numbers.Enqueue(m.Value); return "#"; });
        // Numbers come back in their first order. A translation may hold no more "#" than its key,
        // or Dequeue throws.
        if (table.TryGetValue(key, out var t)) return Regex.Replace(t, "#", _ => numbers.Dequeue());
        Missing.Add(s);
        return s;
    }
}
