using System.Reflection;
using System.Text.Json;

namespace Grimhold;

/// Definition files into records.
public static class FileUtils
{
    /// A new record from the file of this name.
    public static T LoadJsonFile<T>(string name) => Read<T>(name, Text(name));

    /// The same from a packed file, such as "Level/Level_1_1".
    public static T LoadTextEncodeFile<T>(string path) => Read<T>(path, StringToolbox.Base64ZipDecodeString(Text(path)));

    static string Text(string path) => Assets.Text(path) ?? throw new FileNotFoundException($"the definition file \"{path}\" is missing", path);

    static T Read<T>(string path, string text)
    {
        try { return Json.Read<T>(text); }
        catch (JsonException e) { throw new InvalidDataException($"\"{path}\": {e.Message}", e); }
    }
}

/// Records that everybody shares: each is read when somebody first asks for it.
public static class Definitions
{
    static readonly Dictionary<string, object> known = [];

    static Definitions() => Stores.Add(known.Clear);

    /// The record of the one file that answers to it.
    public static T Get<T>() where T : class => Get<T>(typeof(T).GetCustomAttribute<DataFileAttribute>()!.Names.Single());

    public static T Get<T>(string name) where T : class
    {
        if (known.TryGetValue(name, out var record)) return (T)record;
        var read = FileUtils.LoadJsonFile<T>(name);
        known[name] = read;
        return read;
    }
}
