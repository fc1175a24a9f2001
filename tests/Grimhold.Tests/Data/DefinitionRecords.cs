/*
 * Reads definition files through reflection and flattens them into single values for the tests.
 * Types maps a file name to the records whose DataFileAttribute names it, Read parses one file
 * into that record, and All passes each result to Below, which walks down through fields and
 * lists. Problems are added to the caller's list instead of being thrown, so one bad file does not
 * stop the others.
 */
using System.Collections;
using System.Reflection;

namespace Grimhold.Tests;

/// All definition files as records, and every value in them with its place.
static class DefinitionRecords
{
    /// <summary>
    /// Place is the path to the value, such as "data/x.json[2] name"; Owner is the record that
    /// holds the field, Name the field itself.
    /// </summary>
    public sealed record Value(string Place, object Owner, string Name, object? Content);

    /// The record types of each file.
    static ILookup<string, Type> Types { get; } = typeof(DataFileAttribute).Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttribute<DataFileAttribute>()?.Names.Select(file => (file, type)) ?? [])
        .ToLookup(pair => pair.file, pair => pair.type);

    public static IEnumerable<string> Files { get; } =
        [.. ContentFiles.List("data").Where(f => f.EndsWith(".json")).Select(f => f[5..^5])];

    /// The record of a file, and what is wrong with the file.
    public static object? Read(string file, List<string> faults)
    {
        if (Types[file].ToList() is not [var type])
        {
            faults.Add($"data/{file}.json: {Types[file].Count()} records answer to it, not one");
            return null;
        }
        var text = ContentFiles.Text($"data/{file}.json")!;
        // A file that starts with a bracket holds a list of records.
        if (text.TrimStart().StartsWith('[')) type = typeof(List<>).MakeGenericType(type);
        // Json.Skipped is static: set only for this read and cleared in the finally, or later
        // reads would add to this list.
        Json.Skipped = (owner, key) => faults.Add($"data/{file}.json: {owner.Name} has no \"{key}\"");
        try { return typeof(Json).GetMethod(nameof(Json.Read), [typeof(string)])!.MakeGenericMethod(type).Invoke(null, [text]); }
        catch (TargetInvocationException e)
        {
            // Invoke wraps what the reader throws, so the useful message is in the inner
            // exception.
            faults.Add($"data/{file}.json: {e.InnerException!.Message}");
            return null;
        }
        finally { Json.Skipped = null; }
    }

    public static IEnumerable<Value> All(List<string> faults) =>
        Files.SelectMany(file => Read(file, faults) is { } record ? Below($"data/{file}.json", record) : []);

    static IEnumerable<Value> Below(string place, object record)
    {
        if (record is IEnumerable list)
        {
            int at = 0;
            foreach (var one in list)
                foreach (var value in Below($"{place}[{at++}]", one)) yield return value;
            yield break;
        }
        // Only public fields are walked, not properties.
        foreach (var field in record.GetType().GetFields())
        {
            var content = field.GetValue(record);
            var here = $"{place} {field.Name}";
            // A string is a sequence of characters too, and has to stay one value.
            if (content is IEnumerable many and not string)
            {
                int at = 0;
                foreach (var one in many)
                {
                    // A record in a list is not yielded itself, only its fields; a plain element
                    // is yielded under the name of the list's field.
                    if (IsRecord(one)) foreach (var value in Below($"{here}[{at}]", one)) yield return value;
                    else yield return new($"{here}[{at}]", record, field.Name, one);
                    at++;
                }
            }
            else
            {
                // A field outside a list is yielded even when null, and a record in it is then
                // entered as well.
                yield return new(here, record, field.Name, content);
                if (content != null && IsRecord(content)) foreach (var value in Below(here, content)) yield return value;
            }
        }
    }

    /// <summary>
    /// Strings, sprites and value types are the leaves where the walk ends.
    /// </summary>
    static bool IsRecord(object one) => one is not (string or Sprite) && !one.GetType().IsValueType;
}
