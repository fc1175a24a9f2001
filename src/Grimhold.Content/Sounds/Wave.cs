/*
 * Builds a 16-bit PCM WAV file in memory: a 44-byte header, then the samples frame by frame, left
 * before right.
 */
namespace Grimhold.Content;

static class Wave
{
    /// <summary>16-bit WAV; mono where both channels are the same.</summary>
    public static byte[] File(Sound s)
    {
        int channels = s.Mono ? 1 : 2, bytes = s.Length * channels * 2;
        var file = new MemoryStream(44 + bytes);
        using var w = new BinaryWriter(file);
        w.Write("RIFF"u8);
        // Counts what follows this field: the 44 header bytes less the first 8, plus the samples.
        w.Write(36 + bytes);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)1);
        w.Write((short)channels);
        w.Write(Sound.Rate);
        w.Write(Sound.Rate * channels * 2);
        w.Write((short)(channels * 2));
        w.Write((short)16);
        w.Write("data"u8);
        w.Write(bytes);
        for (int i = 0; i < s.Length; i++)
        {
            // Unclamped, 1.2 would give 39321, too much for a short.
            w.Write((short)Math.Round(Math.Clamp(s.L[i], -1, 1) * 32767));
            if (!s.Mono) w.Write((short)Math.Round(Math.Clamp(s.R[i], -1, 1) * 32767));
        }
        return file.ToArray();
    }
}
