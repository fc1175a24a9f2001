using Grimhold.Content;

namespace Grimhold.Tools;

static class Wave
{
    const int Head = 44;

    /// <summary>
    /// Writes a sound as a 16-bit WAV file for other programs; mono where both channels are the same.
    /// </summary>
    public static byte[] File(Sound s)
    {
        int channels = s.Mono ? 1 : 2, bytes = s.Length * channels * 2;
        var file = new MemoryStream(Head + bytes);
        using var w = new BinaryWriter(file);
        w.Write("RIFF"u8);
        w.Write(Head - 8 + bytes);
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
            w.Write((short)Math.Round(Math.Clamp(s.L[i], -1, 1) * 32767));
            if (!s.Mono) w.Write((short)Math.Round(Math.Clamp(s.R[i], -1, 1) * 32767));
        }
        return file.ToArray();
    }
}
