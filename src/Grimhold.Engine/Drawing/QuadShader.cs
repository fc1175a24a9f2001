using System.Text;
using Microsoft.Xna.Framework.Graphics;
using Shader = Microsoft.Xna.Framework.Graphics.Effect;

namespace Grimhold.Engine;

/// <summary>
/// Makes the shader that draws all quads: the library's sprite shader with one more colour at each corner, which is laid over the
/// picture by its alpha. The one of many has four textures, so that pictures which lie in different ones are drawn at once.
/// </summary>
static class QuadShader
{
    /// <summary>How many textures the shader knows, and how far a corner's place in one lies from the same place in the next.</summary>
    public const int Textures = 4, Apart = 2;

    /// <summary>Where in the shader's file the number stands by which the library knows it again.</summary>
    const int Key = 6;
    const string Resource = "Microsoft.Xna.Framework.Platform.Graphics.Effect.Resources.SpriteEffect.ogl.mgfxo";

    public static Shader Create(GraphicsDevice device, bool ofMany)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream(Resource)
            ?? throw new NotSupportedException("the sprite shader of the graphics library is missing");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return new(device, Extend(bytes, ofMany));
    }

    /// <summary>
    /// Extends the text of the library's shader. The file holds plain GLSL with each shader's length before it, so text can be put in
    /// as long as the length follows.
    /// </summary>
    static byte[] Extend(byte[] file, bool ofMany)
    {
        var t = Encoding.Latin1.GetString(file);
        Add("sampler2D ps_s0;", "varying vec4 overlay;");
        Add("ps_t0.xy);", "ps_r0.rgb = mix(ps_r0.rgb, overlay.rgb * ps_r0.a, overlay.a);");
        Add("vec4 vs_v2;", "attribute vec4 vs_v3; varying vec4 overlay;");
        Add("vs_oD0 = vs_v1;", "overlay = vs_v3;");
        // The list of attributes: one more, the second colour.
        t = t.Replace("\x3\x5vs_v0", "\x4\x5vs_v0").Replace("vs_v2\x2\0\0\0", "vs_v2\x2\0\0\0\x5vs_v3\x1\x1\0\0");
        if (ofMany)
        {
            Add("sampler2D ps_s0;", "uniform sampler2D ps_s1, ps_s2, ps_s3;");
            Add("ps_t0.xy);",
                "if (ps_t0.x > 1.5) ps_r0 = ps_t0.x < 3.5 ? texture2D(ps_s1, ps_t0.xy - vec2(2.0, 0.0))"
                    + " : ps_t0.x < 5.5 ? texture2D(ps_s2, ps_t0.xy - vec2(4.0, 0.0)) : texture2D(ps_s3, ps_t0.xy - vec2(6.0, 0.0));");
            // The list of textures: three more.
            t = t.Replace("\x1\0\0\0\0\x5ps_s0\x1",
                "\x4\0\0\0\0\x5ps_s0\x1\0\x1\x1\0\x5ps_s1\x1\0\x2\x2\0\x5ps_s2\x1\0\x3\x3\0\x5ps_s3\x1");
            t = t[..Key] + (char)(t[Key] ^ 1) + t[(Key + 1)..];
        }
        return Encoding.Latin1.GetBytes(t);

        void Add(string after, string more)
        {
            int at = t.IndexOf(after, StringComparison.Ordinal) + after.Length,
                start = t.LastIndexOf("#ifdef", at, StringComparison.Ordinal) - 4;
            int length = t[start] + (t[start + 1] << 8) + more.Length;
            t = t[..start] + (char)(length & 255) + (char)(length >> 8) + t[(start + 2)..at] + more + t[at..];
        }
    }
}
