/*
 * Makes the samples of a layer and shapes them in place. Shape calls Raw, which picks a generator
 * by the source word, then Colour for filters and drive, then Fade, which a looped layer without
 * "env" skips unless it is struck or plucked. Tone, Parts and Voice follow the function that Pitch
 * builds, read once per Step samples, while Hit and Pluck take only the first pitch. Random
 * choices come from take.Dice, so adding, dropping or reordering a draw changes what follows it.
 */
namespace Grimhold.Content;

/// <summary>The part of a layer that makes its sound before its envelope.</summary>
sealed partial class Layer
{
    /// <summary>
    /// Parse does not check the source word, so an unknown one throws only here, on rendering.
    /// </summary>
    float[] Raw(Take take, int n, double tune, double phase) => source switch
    {
        "sine" or "saw" or "pulse" => Tone(take, n, tune, phase),
        "noise" or "pink" or "grit" => Noise(take, n),
        "parts" => Parts(take, n, tune, phase),
        "hit" => Hit(take, n, tune),
        "pluck" => Pluck(take, n, tune),
        "voice" => Voice(take, n, tune, phase),
        _ => throw new FormatException($"no source '{source}'"),
    };

    /// <summary>Pitch at each step, with vibrato: "vib=5.5,.3,.2" is 5.5 a second, 0.3 semitones, full after 0.2 s.</summary>
    Func<double, double> Pitch(Take take, double tune, double phase)
    {
        var f = new Curve(Text("f", "x1"), take);
        // as many swings as fit into the loop
        double Whole(double hz) => take.Loop > 0 ? Math.Max(1, Math.Round(hz * take.Loop)) / take.Loop : hz;
        // Moves a steady pitch so that whole periods fill the loop and the wave ends where it
        // began: in 2 s, 440.3 Hz makes 880.6 swings, which become 881, or 440.5 Hz. Dividing by
        // First leaves a factor, since f.At is multiplied in again later.
        if (take.Loop > 0 && f.Still) tune = Whole(f.First * tune) / f.First;
        if (!Has("vib")) return t => f.At(t) * tune;
        var v = List("vib", take, "0,0");
        v[0] = Whole(v[0]);
        double late = v.Length > 2 ? v[2] : 0;
        // The depth is in semitones, hence the power of two: .3 reaches 2^(.3/12), about 1.017
        // times the pitch. The phase sets voices out of step and makes their speeds differ
        // slightly.
        return t => f.At(t) * tune * Math.Pow(2,
            v[1] / 12 * Math.Sin(2 * Math.PI * v[0] * (1 + .07 * Math.Sin(phase)) * t + phase) * (late > 0 ? Math.Min(1, t / late) : 1));
    }

    float[] Tone(Take take, int n, double tune, double phase)
    {
        var pitch = Pitch(take, tune, phase);
        var duty = new Curve(Text("duty", ".5"), take);
        // Splits only at the first comma, so that the depth may itself be a curve with commas.
        string[] fm = Text("fm", "0,0").Split(',', 2);
        double ratio = Number(fm[0], take);
        var depth = new Curve(fm.Length > 1 ? fm[1] : "0", take);
        var x = new float[n];
        double p = phase / (2 * Math.PI) % 1, m = 0, f = pitch(0);
        for (int s = 0; s < n; s += Step)
        {
            double next = pitch((double)(s + Step) / Sound.Rate), t = (double)s / Sound.Rate, w = duty.At(t), index = depth.At(t);
            for (int i = s; i < Math.Min(n, s + Step); i++)
            {
                double d = f / Sound.Rate;
                // Closes a sixteenth of the remaining gap each sample, about 64 % over a step;
                // setting f to next after the loop closes the rest.
                f += (next - f) / Step;
                p += d; if (p >= 1) p -= 1;
                double v;
                switch (source)
                {
                    case "sine":
                        // The ratio may be above 1, so m can pass several whole turns at once and
                        // needs Floor, where p needs one subtraction.
                        m += d * ratio; m -= Math.Floor(m);
                        v = Math.Sin(2 * Math.PI * p + index * Math.Sin(2 * Math.PI * m));
                        break;
                    case "saw": v = 2 * p - 1 - Soft(p, d); break;
                    default:
                        // q is the phase counted from the falling edge at w, so the same rounding
                        // serves both edges. The last term removes the mean: with w = .25 the
                        // levels are 1.5 and -.5, which average 0.
                        double q = p + 1 - w; q -= Math.Floor(q);
                        v = (p < w ? 1 : -1) + Soft(p, d) - Soft(q, d) - (2 * w - 1);
                        break;
                }
                x[i] = (float)v;
            }
            f = next;
        }
        return x;
    }

    /// <summary>Rounds the jump of a saw or pulse, so that it does not whistle.</summary>
    static double Soft(double p, double d)
    {
        // Reaches one sample's advance d to each side of the jump. At p = 0 it gives -1 and just
        // before p = 1 it gives 1, so a saw, which subtracts it, meets at 0 from both sides. The
        // two ranges stay apart only while d is below .5.
        if (p < d) return 2 * (p / d) - p / d * (p / d) - 1;
        if (p > 1 - d) return (p - 1) / d * ((p - 1) / d) + 2 * ((p - 1) / d) + 1;
        return 0;
    }

    float[] Noise(Take take, int n)
    {
        var x = new float[n];
        var dice = take.Dice;
        var rate = new Curve(Text("rate", "400"), take);
        double a = 0, b = 0, c = 0;
        for (int i = 0; i < n; i++)
        {
            double w = dice.NextDouble() * 2 - 1;
            switch (source)
            {
                case "noise": x[i] = (float)w; break;
                case "pink":
                    // Three running sums with long, middle and short memory, plus some raw noise,
                    // give a level that falls towards the high tones.
                    a = .99765 * a + w * .0990460; b = .96300 * b + w * .2965164; c = .57000 * c + w * 1.0526913;
                    x[i] = (float)((a + b + c + w * .1848) * .25);
                    break;
                default: // grit: single crackles
                    // The chance per sample is rate / Sound.Rate, which averages "rate" crackles a
                    // second. Multiplying by the absolute value keeps the sign and favours soft
                    // ones: .5 becomes .25.
                    if (dice.NextDouble() < rate.At((double)i / Sound.Rate) / Sound.Rate) x[i] = (float)(w * Math.Abs(w));
                    break;
            }
        }
        return x;
    }

    /// <summary>Steady sines: "parts=1:0,2:-6,3:-9" are frequency ratios and dB.</summary>
    float[] Parts(Take take, int n, double tune, double phase)
    {
        var pitch = Pitch(take, tune, phase);
        var parts = Text("parts", "1:0").Split(',').Select(p => p.Split(':'))
            .Select(p => (Ratio: Plain(p[0]), Level: Dsp.Gain(Plain(p[1])))).ToArray();
        // Staggers the starting phases, so that the partials do not all peak together.
        var turn = parts.Select((_, i) => phase / (2 * Math.PI) + i * .37).ToArray();
        var x = new float[n];
        for (int s = 0; s < n; s += Step)
        {
            double f = pitch((double)s / Sound.Rate) / Sound.Rate;
            for (int k = 0; k < parts.Length; k++)
            {
                double w = f * parts[k].Ratio;
                // Partials near half the sample rate are left out, as beyond it they would fold
                // back as false tones.
                if (w > .42) continue;
                // one rotation a sample
                double c = Math.Cos(2 * Math.PI * w), d = Math.Sin(2 * Math.PI * w), re = Math.Cos(2 * Math.PI * turn[k]),
                    im = Math.Sin(2 * Math.PI * turn[k]);
                int end = Math.Min(n, s + Step);
                // Turning the pair (re, im) replaces a sine call per sample. It is set anew from
                // turn[k] each step, so rounding errors cannot pile up.
                for (int i = s; i < end; i++) { x[i] += (float)(im * parts[k].Level); (re, im) = (re * c - im * d, re * d + im * c); }
                turn[k] = (turn[k] + w * (end - s)) % 1;
            }
        }
        return x;
    }

    /// <summary>Materials: ratio, dB and relative ring time of each mode.</summary>
    static readonly Dictionary<string, double[][]> Materials = new Dictionary<string, string>
    {
        ["tine"] = "1:0:1 2:-22:.5 3:-25:.4 6.27:-17:.2 17.5:-34:.05",
        ["bar"] = "1:0:1 2.76:-17:.45 5.4:-22:.25 8.93:-30:.15",
        ["bone"] = "1:0:1 3:-9:.45 6.1:-17:.22 9.9:-25:.12",
        ["wood"] = "1:0:1 2.57:-5:.6 4.1:-10:.5 5.9:-14:.35 7.6:-19:.3",
        ["iron"] = "1:-3:1 1.52:0:.9 2.11:-2:.85 2.74:-4:.8 3.37:-5:.7 4.21:-7:.6 5.06:-9:.55 6.13:-12:.45 7.42:-16:.35 9.1:-20:.3",
        ["coin"] = "1:0:1 1.013:-3:.9 1.71:-7:.8 2.63:-6:.7 3.91:-11:.5 5.2:-17:.35",
        ["glass"] = "1:0:1 2.32:-8:.7 4.25:-13:.5 6.63:-19:.35 9.38:-25:.25",
        ["bell"] = ".5:-5:1.5 1:-3:1 1.19:-5:.8 1.5:-11:.6 2:0:.6 2.004:-6:.55 2.51:-12:.4 2.67:-14:.35 3.01:-10:.3 4.17:-15:.2 "
            + "5.43:-20:.15",
        ["skin"] = "1:0:1 1.59:-5:.65 2.14:-8:.5 2.3:-9:.45 2.65:-12:.4 2.92:-13:.35 3.5:-16:.3 3.6:-17:.3",
        ["stone"] = "1:0:1 1.34:-2:.9 1.83:-3:.8 2.41:-4:.7 3.2:-6:.6 4.15:-8:.5 5.6:-11:.4 7.3:-14:.3",
    }.ToDictionary(m => m.Key, m => m.Value.Split(' ').Select(p => p.Split(':').Select(Plain).ToArray()).ToArray());

    /// <summary>A struck thing: "on" its material, "decay" its ring, "hard" the hardness of the hammer from 0 to 1.</summary>
    float[] Hit(Take take, int n, double tune)
    {
        var x = new float[n];
        double f = new Curve(Text("f", "x1"), take).First * tune, ring = Num("decay", take, 1),
            hard = Num("hard", take, .6) * (.7 + .3 * take.Force);
        // A note of 110 Hz rings 4^.35, or about 1.6 times as long as one of 440.
        if (take.Note > 0) ring *= Math.Pow(440 / take.Note, .35);              // low notes ring longer
        bool tuned = take.Note > 0 || Text("f", "x1")[0] is >= 'a' and <= 'g';
        foreach (var mode in Materials[Text("on", "bar")])
        {
            // Each take strikes another spot: the modes differ in strength, and in pitch where no note is meant.
            double w = f * mode[0] * (tuned ? 1 : 1 + (take.Dice.NextDouble() - .5) * .03) / Sound.Rate;
            // The listed levels hold at a hardness of .6; a softer blow widens the gaps, so at .2
            // a mode of -20 dB drops to -28. The mode of ratio 1 keeps its level, as an anchor for
            // the others.
            double db = mode[1] * (1.6 - hard) + (mode[0] == 1 ? 0 : (take.Dice.NextDouble() - .5) * (tuned ? 2 : 7));
            // Tested after the draws, so a mode too high to be heard uses up as many random
            // numbers as any other.
            if (w > .4) continue;
            // r is the loss per sample that brings the mode down 60 dB in ring * mode[2] seconds.
            // Each new sample is c times the last minus r * r times the one before, which yields a
            // dying sine without a sine call per sample.
            double r = Math.Pow(10, -3 / (ring * mode[2] * Sound.Rate)), c = 2 * r * Math.Cos(2 * Math.PI * w), a = 0,
                b = Math.Sin(2 * Math.PI * w) * Dsp.Gain(db);
            for (int i = 1; i < n; i++)
            {
                x[i] += (float)b;
                (a, b) = (b, c * b - r * r * a);
            }
        }
        return x;
    }

    /// <summary>A plucked string: "decay", "hard" (0 thumb, 1 plectrum), "pick" (where along the string).</summary>
    float[] Pluck(Take take, int n, double tune)
    {
        double f = new Curve(Text("f", "x1"), take).First * tune, ring = Num("decay", take, 1),
            hard = Num("hard", take, .5) * (.6 + .4 * take.Force), pick = Num("pick", take, .17);
        if (take.Note > 0) ring *= Math.Pow(220 / take.Note, .35);
        // Averaging neighbours in the loop delays the wave by about "dark" samples, so the line
        // must be that much shorter to stay in tune. A harder pluck averages less and sounds
        // brighter.
        double dark = .5 - .42 * hard, period = Sound.Rate / f - dark;
        int size = (int)period;
        // Keeps the fraction between .1 and 1.1, because near 0 blend would approach 1 and the
        // filter would ring by itself. A period of 100.05 gives 99 samples and 1.05.
        if (period - size < .1) size--;
        // The wave goes round f times a second, so this factor alone takes it down 60 dB in "ring"
        // seconds.
        double part = period - size, blend = (1 - part) / (1 + part), keep = Math.Pow(10, -3 / (f * ring));
        // The string's speed as the finger leaves it: one level this side of the finger, another beyond it.
        var line = new double[size];
        double soft = 0, mean = 0, open = 1 - Math.Exp(-2 * Math.PI * (900 + 7000 * hard) / Sound.Rate);
        // The first round only settles "soft"; the second overwrites the line, so that its start
        // joins its end without a step.
        for (int round = 0; round < 2; round++)
            for (int i = 0; i < size; i++)
            {
                soft += open * ((i < size * pick ? 1 - pick : -pick) + (take.Dice.NextDouble() - .5) * .12 - soft);
                line[i] = soft;
            }
        // The loop passes a constant offset without smoothing it away, so it is taken out
        // beforehand.
        foreach (var v in line) mean += v / size;
        for (int i = 0; i < size; i++) line[i] -= mean;
        var x = new float[n];
        double before = 0, lastIn = 0, lastOut = 0;
        for (int i = 0, at = 0; i < n; i++, at = at + 1 == size ? 0 : at + 1)
        {
            double v = line[at], smooth = (1 - dark) * v + dark * before;
            before = v;
            double outV = blend * (smooth - lastOut) + lastIn;    // the part of a sample that the line cannot hold
            lastIn = smooth;
            lastOut = outV;
            // Written back where it was read, so it returns after "size" samples.
            line[at] = outV * keep;
            x[i] = (float)v;
        }
        return x;
    }

    /// <summary>
    /// Four resonances in Hz, then the level of each in dB; Voice reads them as Form[i] and Form[i
    /// + 4].
    /// </summary>
    static readonly Dictionary<char, double[]> Vowels = new()
    {
        ['a'] = [730, 1090, 2440, 3400, 0, -1, -8, -12],
        ['o'] = [520, 880, 2500, 3400, 0, -3, -14, -18],
        ['u'] = [320, 800, 2240, 3300, 0, -7, -18, -22],
        ['e'] = [500, 1800, 2480, 3500, 0, -5, -7, -12],
        ['i'] = [290, 2250, 3010, 3700, 0, -6, -8, -12],
        ['r'] = [480, 1200, 1650, 3300, 0, -4, -6, -20],
        ['m'] = [250, 1000, 2200, 3300, 0, -20, -28, -34],
    };

    /// <summary>
    /// A throat that speaks: "say=u,a@.3" vowels, "size" of the body (1 a man, .8 a brute, 1.5 a cat), "rough", "breath" from 0 to 1.
    /// </summary>
    float[] Voice(Take take, int n, double tune, double phase)
    {
        var pitch = Pitch(take, tune, phase);
        var says = Text("say", "a").Split(',').Select(p => p.Split('@'))
            .Select(p => (Form: Vowels[p[0][0]], Time: p.Length > 1 ? Number(p[1], take) : 0)).ToArray();
        double size = Num("size", take, 1) * (1 + .02 * Math.Sin(phase * 3)), rough = Num("rough", take, 0),
            breath = Num("breath", take, .05);
        var dice = take.Dice;
        var form = new Filter[4];
        var level = new double[4];
        var x = new float[n];
        double p = phase / (2 * Math.PI) % 1, shake = 0, odd = 1, last = 0, lean = 0;
        bool second = false;
        for (int s = 0; s < n; s += Step)
        {
            double t = (double)s / Sound.Rate, f = pitch(t) * (1 + shake);
            // Finds the last vowel whose time has come, so the times in "say" must rise.
            int k = 0;
            while (k + 1 < says.Length && says[k + 1].Time <= t) k++;
            // Glides towards the next vowel: with "u,a@.3", t = .075 is a quarter of the way,
            // which the next line eases to about .16. On the last vowel mix is 0, which keeps At
            // from reading past the end.
            double mix = k + 1 < says.Length ? (t - says[k].Time) / (says[k + 1].Time - says[k].Time) : 0;
            mix = mix * mix * (3 - 2 * mix);
            for (int i = 0; i < 4; i++)
            {
                double At(int j) => says[k].Form[j] + (mix > 0 ? (says[k + 1].Form[j] - says[k].Form[j]) * mix : 0);
                // The lowest resonance follows a high voice up, or its base tone would lie above
                // it and fade: at 600 Hz, 290 becomes 540.
                double hz = Math.Max(At(i) * size, i == 0 ? f * .9 : 0);
                form[i].Set(hz, hz / (60 + 40 * i + hz * .02));
                // Signs alternate because neighbouring bands are nearly opposite in phase between
                // their centres and would cancel there.
                level[i] = Dsp.Gain(At(i + 4)) * (i % 2 == 0 ? 1 : -1);
            }
            for (int i = s; i < Math.Min(n, s + Step); i++)
            {
                p += f / Sound.Rate;
                if (p >= 1)
                {
                    p -= 1;
                    second = !second;
                    // Once a cycle the pitch takes a random step and is pulled back by a quarter,
                    // so it wavers without drifting off.
                    shake += (dice.NextDouble() - .5) * (.004 + .07 * rough) - shake * .25;
                    odd = 1 - rough * (second ? .75 : 0) - rough * .3 * dice.NextDouble();
                }
                // air through the vocal cords: opens slowly, shuts fast, rests
                double flow;
                if (p < .42) flow = .5 - .5 * Math.Cos(Math.PI * p / .42);
                else if (p < .56) flow = Math.Cos(Math.PI / 2 * (p - .42) / .14);
                else flow = 0;
                // The change of flow per sample is scaled by the period in samples, so a low voice
                // is not weaker than a high one. Breath is strongest while the cords are open.
                double air = (flow * odd - last) * Sound.Rate / f * .12 + (dice.NextDouble() - .5) * breath * (.3 + flow);
                last = flow * odd;
                lean += .6 * (air - lean);
                double sum = lean * .06;                   // what passes the mouth unshaped
                for (int j = 0; j < 4; j++) { form[j].Run(lean); sum += form[j].Band * level[j]; }
                x[i] = (float)sum;
            }
        }
        return x;
    }

    // ---------------------------------------------------------------- filters, drive, envelope

    void Colour(float[] x, Take take)
    {
        foreach (var (key, steep) in new[] { ("hp", false), ("bp", false), ("lp", true) })
        {
            if (!Has(key)) continue;
            var hz = new Curve(Text(key, ""), take);
            double q = Num("q", take, key == "bp" ? 1.5 : .707);
            var one = new Filter();
            var two = new Filter();
            for (int s = 0; s < x.Length; s += Step)
            {
                // Set leaves the filter's memory alone, so the frequency can move without a click.
                if (s == 0 || !hz.Still) { double f = hz.At((double)s / Sound.Rate); one.Set(f, q); two.Set(f, .6); }
                for (int i = s; i < Math.Min(x.Length, s + Step); i++)
                {
                    one.Run(x[i]);
                    double v;
                    if (key == "hp") v = one.High;
                    else if (key == "bp") v = one.Band;
                    else v = one.Low;
                    if (steep) { two.Run(v); v = two.Low; }
                    x[i] = (float)v;
                }
            }
        }
        if (Has("eq"))                                       // "eq=300:5,2500:-4" lifts and cuts one octave around each tone
            foreach (var p in Text("eq", "").Split(','))
            {
                var v = p.Split(':');
                var f = new Filter();
                f.Set(Number(v[0], take), 1.4);
                // The band has gain 1 at its centre, so adding gain - 1 of it gives the wanted
                // gain there: 5 dB is 1.78, so .78 is added.
                double more = Dsp.Gain(Plain(v[1])) - 1;
                for (int i = 0; i < x.Length; i++) { f.Run(x[i]); x[i] += (float)(f.Band * more); }
            }
        if (Has("drive"))
        {
            // Brings the loudest 20 ms to half the drive's gain first, so the bend does not depend
            // on the source's level.
            double d = Dsp.Gain(Num("drive", take, 0, true)) / Math.Max(1e-9, Dsp.Loudest(x)) * .5;
            // The offset .1 bends the two halves unequally, which adds even overtones; .0997 is
            // tanh(.1), so silence stays near 0.
            for (int i = 0; i < x.Length; i++) x[i] = (float)(Math.Tanh(x[i] * d + .1) - .0997);
        }
    }

    /// <summary>
    /// Applies an envelope: "env=.01,.3" rise and fall; "env=.01,.2,.3" rise, hold, fall; with a fourth number it is rise, fall to a
    /// level, the level, release after the note.
    /// </summary>
    static void Fade(float[] x, Take take, double[] env)
    {
        // Expects 2 to 4 numbers, which Shape has checked. With four, the hold lasts until the
        // note is released.
        double hold = env.Length switch { 3 => env[1], 4 => Math.Max(0, take.Held - env[0]), _ => 0 },
            fall = env.Length switch { 2 => env[1], 3 => env[2], _ => env[3] };
        int end = Math.Min(x.Length, Sound.Rate / 200 + 1);
        for (int i = 0; i < x.Length; i++)
        {
            double t = (double)i / Sound.Rate, u = t - env[0], g;
            // With a rise of 0 this branch is not entered, so nothing is divided by 0.
            if (u < 0) g = .5 - .5 * Math.Cos(Math.PI * t / env[0]);
            else
            {
                // Min stops the fall at the release, so a short note fades from the level it had
                // reached.
                g = env.Length == 4 ? env[2] + (1 - env[2]) * Math.Exp(-5 * Math.Min(u, hold) / Math.Max(env[1], .001)) : 1;
                // Exp(-6.9) is about .001, or 60 dB down when the fall ends; the straight ramp
                // below takes the last 5 ms to exactly 0.
                if (u > hold) g *= Math.Exp(-6.9 * (u - hold) / fall);
            }
            int left = x.Length - 1 - i;
            if (left < end) g *= (double)left / end;
            x[i] *= (float)g;
        }
    }
}
