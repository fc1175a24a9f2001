using System.Globalization;

namespace Grimhold.Engine;

/// <summary>Finds the font files, and knows the order in which a language asks them for a letter.</summary>
public static class Fonts
{
    static readonly Dictionary<string, Face?> faces = [];
    static readonly string[] usual = ["ui-latin", "ui-cyrillic", "ui-thai", "ui-korean", "ui-chinese", "ui-japanese"];
    static readonly string[] chinese = ["ui-chinese", "ui-latin", "ui-cyrillic", "ui-thai", "ui-korean", "ui-japanese"];
    static readonly string[] japanese = ["ui-japanese", "ui-latin", "ui-cyrillic", "ui-thai", "ui-korean", "ui-chinese"];

    static string[] Order
    {
        get
        {
            if (Texts.Language.StartsWith("Chinese", StringComparison.OrdinalIgnoreCase)) return chinese;
            if (Texts.Language.StartsWith("Japanese", StringComparison.OrdinalIgnoreCase)) return japanese;
            return usual;
        }
    }

    /// <summary>The font for titles; one with letters that it lacks is written in the usual fonts.</summary>
    internal static Face? Title => Get("title");

    /// <summary>The font for numbers; every label asks for it in every frame.</summary>
    internal static Face? Digits
    {
        get
        {
            if (digitsFor != Texts.Version)
            {
                digits = For('0', null);
                digitsFor = Texts.Version;
            }
            return digits;
        }
    }

    static Face? digits;
    static int digitsFor = -1;

    static Face? Get(string name)
    {
        if (faces.TryGetValue(name, out var face)) return face;
        try
        {
            if (ContentFiles.Bytes($"fonts/{name}.ttf") is { } file) face = new(file);
            else Log.Warn($"there is no font \"{name}\"");
        }
        catch (Exception e) when (e is IOException or InvalidDataException) { Log.Error($"reading the font \"{name}\"", e); }
        return faces[name] = face;
    }

    /// <summary>
    /// Finds the first font that has the letter; spaces and marks stay with the letter before them. None: nobody can draw it.
    /// </summary>
    internal static Face? For(int character, Face? before)
    {
        if (before != null && (character == ' ' || character == 0xA0 || IsMark(character))) return before;
        foreach (var name in Order)
            if (Get(name) is { } face && face.Has(character)) return face;
        return null;
    }

    /// <summary>Tells whether anybody sees this letter: one that no font has is left out of a text.</summary>
    public static bool CanShow(int character) => For(character, null)?.Shows(character) == true;

    public static bool IsMark(int character) =>
        CharUnicodeInfo.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark
            or UnicodeCategory.EnclosingMark;
}
