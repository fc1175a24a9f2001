using System.Buffers.Binary;
using System.Text;
using Grimhold.Content;
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>Writes the program's icon in the forms that systems read. All of them hold PNGs of several sizes.</summary>
static class AppIcon
{
    const int Largest = 1024;

    static readonly Lazy<SKBitmap> whole = new(() => Draw(1)), inset = new(() => Draw(0.83f));

    static SKBitmap Draw(float part)
    {
        using var picture = new ArtFolder(Path.Combine(Workshop.Folder, "art")).Picture("ui/app_icon");
        var bitmap = new SKBitmap(new SKImageInfo(Largest, Largest, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(Largest * (1 - part) / 2, Largest * (1 - part) / 2);
        canvas.Scale(Largest * part / picture.CullRect.Width);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    public static byte[] Png(int size) => Png(whole.Value, size);

    static byte[] Png(SKBitmap bitmap, int size)
    {
        using var small = bitmap.Resize(new SKSizeI(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return small.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>Writes an .ico: a table of sizes and places, then the pictures.</summary>
    public static byte[] Windows()
    {
        var pictures = new[] { 16, 20, 24, 32, 40, 48, 64, 128, 256 }.Select(size => (Size: size, Data: Png(size))).ToArray();
        var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        void Write(params ReadOnlySpan<int> numbers)
        {
            foreach (int number in numbers) to.Write((short)number);
        }
        Write(0, 1, pictures.Length);
        int at = 6 + 16 * pictures.Length;
        foreach (var (size, data) in pictures)
        {
            int side = size & 255; // 256 is written as 0
            Write(side << 8 | side, 0, 1, 32);
            to.Write(data.Length);
            to.Write(at);
            at += data.Length;
        }
        foreach (var (_, data) in pictures) to.Write(data);
        return file.ToArray();
    }

    /// <summary>
    /// Writes an .icns: a name and a length before each picture and before the whole. On macOS icons leave room for their shadow.
    /// </summary>
    public static byte[] Mac()
    {
        var parts = new[] { ("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic13", 256), ("ic08", 256), ("ic14", 512), ("ic09", 512),
            ("ic10", 1024) }
            .SelectMany(part => Part(part.Item1, Png(inset.Value, part.Item2))).ToArray();
        return Part("icns", parts);

        static byte[] Part(string name, byte[] data)
        {
            var length = new byte[4];
            BinaryPrimitives.WriteInt32BigEndian(length, data.Length + 8);
            return [.. Encoding.ASCII.GetBytes(name), .. length, .. data];
        }
    }
}
