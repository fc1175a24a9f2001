/*
 * Converts attribute text by the type that is wanted. Read tries the rules from the most special
 * to the most general: own readers, enums, arrays and lists, a type's Parse method, and last
 * Convert. Arrays and lists split their text with Items and call Read again for each item. Numbers
 * are read with the invariant culture, so "1.5" means the same on every machine.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Grimhold.Engine;

/// <summary>Turns what stands in an attribute into a value of the field's type. A FormatException says what is wrong with it.</summary>
public static class Values
{
    /// <summary>
    /// These go before every other rule in Read. Without its entry bool would fall through to
    /// Convert, which refuses "yes" and "no".
    /// </summary>
    static readonly Dictionary<Type, Func<string, object?>> readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text switch
        {
            "true" or "yes" => true,
            "false" or "no" => false,
            _ => throw new FormatException($"\"{text}\" is neither true nor false")
        },
        [typeof(Vector2)] = Pair,
        [typeof(Color)] = text => Palette.Read(text),
        [typeof(Sprite)] = text => Sprites.Get(text),
    };

    /// <summary>
    /// Answers from the type alone, by the same kinds that Read handles, so a new kind belongs in
    /// both. For List&lt;int&gt; it asks again for int, which is IConvertible.
    /// </summary>
    public static bool Knows(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return readers.ContainsKey(type) || type.IsEnum || typeof(IConvertible).IsAssignableFrom(type)
            || Parser(type) != null || type.IsArray && Knows(type.GetElementType()!)
            || IsList(type) && Knows(type.GetGenericArguments()[0]);
    }

    public static object? Read(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (readers.TryGetValue(type, out var reader)) return reader(text);
        if (type.IsEnum) return Enumerated(text, type);
        if (type.IsArray) return Array(text, type.GetElementType()!);
        if (IsList(type))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in Array(text, type.GetGenericArguments()[0])) list.Add(item);
            return list;
        }
        // Primitives have a Parse too, but are left to Convert below for its plainer message.
        // DoNotWrapExceptions lets a FormatException from Parse arrive as itself and not inside a
        // TargetInvocationException.
        if (!type.IsPrimitive && Parser(type) is { } parse)
            try { return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text, CultureInfo.InvariantCulture], null); }
            catch (OverflowException e) { throw new FormatException(e.Message); }
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            throw new FormatException($"\"{text}\" is no {Describe(type)}");
        }
    }

    /// <summary>The Parse method of types that know how they are written; none for others.</summary>
    static MethodInfo? Parser(Type type) =>
        type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string), typeof(IFormatProvider)]);

    /// <summary>
    /// Matches exactly List&lt;T&gt;, not its interfaces or subclasses, as Read creates the type
    /// and adds to it.
    /// </summary>
    static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>Splits a list into its items. They are parted by commas; without any, by blanks.</summary>
    public static string[] Items(string text) =>
        text.Split(text.Contains(',') ? ',' : ' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <summary>
    /// Empty text gives an empty array, and one bad item fails the whole. For Vector2 items "1 2, 3
    /// 4" gives (1, 2) and (3, 4), but "1 2" without a comma gives (1, 1) and (2, 2).
    /// </summary>
    static Array Array(string text, Type item)
    {
        var parts = Items(text);
        var array = System.Array.CreateInstance(item, parts.Length);
        for (int i = 0; i < parts.Length; i++) array.SetValue(Read(parts[i], item), i);
        return array;
    }

    /// <summary>
    /// The exact spelling is tried first, so names that differ only in case stay distinct.
    /// </summary>
    static object Enumerated(string text, Type type) =>
        Enum.TryParse(type, text, out var value) || Enum.TryParse(type, text, ignoreCase: true, out value) ? value
        : throw new FormatException($"\"{text}\" is no {type.Name}{Nearest.Hint(text, Enum.GetNames(type))}");

    static object Pair(string text)
    {
        var parts = Items(text);
        // A single number counts for both axes, as parts[^1] is then parts[0]: "2" gives (2, 2).
        // The length is tested first because empty text has no parts[0].
        if (parts.Length is 1 or 2 && TryNumber(parts[0], out float x) && TryNumber(parts[^1], out float y)) return new Vector2(x, y);
        throw new FormatException($"\"{text}\" is no pair of numbers");
    }

    internal static float Number(string text) =>
        TryNumber(text, out float value) ? value : throw new FormatException($"\"{text}\" is no number");

    /// <summary>
    /// Takes a sign, a decimal point and an exponent, but no thousands separators.
    /// </summary>
    internal static bool TryNumber(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    static string Describe(Type type)
    {
        if (type == typeof(int) || type == typeof(long)) return "whole number";
        if (type.IsPrimitive) return "number";
        return type.Name;
    }
}
