/*
 * Reads the recipes of all instruments once, then renders notes when they are first asked for and
 * keeps them. Play rounds its arguments into a key, so that notes which differ only slightly share
 * one sound.
 */
namespace Grimhold.Content;

/// <summary>The instruments of instruments.txt: "[name]" and its layers.</summary>
sealed class Band
{
    readonly Dictionary<string, List<Layer>> instruments = [];
    readonly System.Collections.Concurrent.ConcurrentDictionary<(string, int, int, int, int), Lazy<Sound>> ready = new();

    public Band(string file)
    {
        List<Layer>? now = null;
        foreach (var line in RecipeLine.Of(file))
            line.Try(() =>
            {
                if (line.Text[0] == '[') instruments[line.Text.Trim('[', ']')] = now = [];
                else now!.Add(Layer.Parse(line));
            });
    }

    /// <summary>Plays one note, rendered once for each pitch, length and force, in three takes that alternate.</summary>
    public Sound Play(string instrument, int midi, double held, double force, int take)
    {
        if (!instruments.TryGetValue(instrument, out var layers)) throw new FormatException($"no instrument '{instrument}'");
        // Length matters only if a layer's env has four values; otherwise ms is 0 and all lengths
        // share a sound. It is rounded to 10 ms, so .256 s gives 260, and force to quarters, so .6
        // gives 2, which is played as .5.
        int ms = layers.Any(l => l.Text("env", "").Split(',').Length == 4) ? (int)(held * 100 + .5) * 10 : 0,
            strength = (int)(force * 4 + .5);
        // Lazy keeps threads that ask for the same note at once from rendering it twice. The seed
        // comes from the key's own values, so a take sounds the same in each run.
        return ready.GetOrAdd((instrument, midi, ms, strength, take % 3), k => new Lazy<Sound>(() =>
            Recipe.Mix(layers, new Take(new Random(instrument.Length * 7919 + midi * 31 + take % 3), midi == 0 ? 200 : Dsp.Hz(midi),
                ms / 1000.0, strength / 4.0), null, 0, null))).Value;
    }
}
