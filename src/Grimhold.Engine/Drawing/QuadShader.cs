using System.Text;
using Microsoft.Xna.Framework.Graphics;
using Shader = Microsoft.Xna.Framework.Graphics.Effect;

namespace Grimhold.Engine;

/// <summary>The library's sprite shader with one more colour at each corner, which is laid over the picture by its alpha.</summary>
static class QuadShader
{
    const string Resource = "Microsoft.Xna.Framework.Platform.Graphics.Effect.Resources.SpriteEffect.ogl.mgfxo";

    public static Shader Create(GraphicsDevice device)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream(Resource)
            ?? throw new NotSupportedException("the sprite shader of the graphics library is missing");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return new(device, Extend(bytes));
    }

    /// <summary>The file holds plain GLSL with each shader's length before it, so text can be put in as long as the length follows.</summary>
    static byte[] Extend(byte[] file)
    {
        var t = Encoding.Latin1.GetString(file);
        Add("sampler2D ps_s0;", "varying vec4 overlay;");
        Add("ps_t0.xy);", "ps_r0.rgb = mix(ps_r0.rgb, overlay.rgb * ps_r0.a, overlay.a);");
        Add("vec4 vs_v2;", "attribute vec4 vs_v3; varying vec4 overlay;");
        Add("vs_oD0 = vs_v1;", "overlay = vs_v3;");
        // The list of attributes: one more, the second colour.
        t = t.Replace("\x3\x5vs_v0", "\x4\x5vs_v0").Replace("vs_v2\x2\0\0\0", "vs_v2\x2\0\0\0\x5vs_v3\x1\x1\0\0");
        return Encoding.Latin1.GetBytes(t);

        void Add(string after, string more)
        {
            int at = t.IndexOf(after, StringComparison.Ordinal) + after.Length, start = t.LastIndexOf("#ifdef", at, StringComparison.Ordinal) - 4;
            int length = t[start] + (t[start + 1] << 8) + more.Length;
            t = t[..start] + (char)(length & 255) + (char)(length >> 8) + t[(start + 2)..at] + more + t[at..];
        }
    }
}
