using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// <summary>
/// Puts pixels into a part of a texture. The library's own way waits for the card after each call, which costs a frame when
/// a text changes.
/// </summary>
static unsafe class TextureUpload
{
    const uint Texture2D = 0x0DE1, BoundTexture = 0x8069, UnpackAlignment = 0x0CF5, Rgba = 0x1908, Bytes = 0x1401;

    static delegate* unmanaged<uint, uint, void> bind;
    static delegate* unmanaged<uint, int*, void> get;
    static delegate* unmanaged<uint, int, void> store;
    static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> put;

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "glTexture")]
    static extern ref int Handle(Texture texture);

    /// <summary>
    /// Puts a picture and its smaller copies into a texture. The levels follow each other, each half as large as the one before.
    /// </summary>
    public static void Put(Texture2D texture, int x, int y, ReadOnlySpan<Pixels> levels)
    {
        if (put is null) Find();
        int before;
        get(BoundTexture, &before);
        bind(Texture2D, (uint)Handle(texture));
        store(UnpackAlignment, 4);
        for (int level = 0; level < levels.Length; level++)
        {
            var p = levels[level];
            fixed (uint* data = p.All) put(Texture2D, level, x >> level, y >> level, p.Width, p.Height, Rgba, Bytes, data);
        }
        bind(Texture2D, (uint)before);
    }

    static void Find()
    {
        bind = (delegate* unmanaged<uint, uint, void>)Sdl.GraphicsFunction("glBindTexture");
        get = (delegate* unmanaged<uint, int*, void>)Sdl.GraphicsFunction("glGetIntegerv");
        store = (delegate* unmanaged<uint, int, void>)Sdl.GraphicsFunction("glPixelStorei");
        put = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Sdl.GraphicsFunction("glTexSubImage2D");
    }
}
