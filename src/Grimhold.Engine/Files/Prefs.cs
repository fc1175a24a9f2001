using System.Globalization;
using System.Text.Json;

namespace Grimhold.Engine;

/// <summary>
/// Small settings of this player: whole numbers, fractions and texts by name. What is written can be read at once; the
/// file follows at Save, with every change of scene and at exit.
/// </summary>
public static class Prefs
{
    const string FileName = "preferences.json";

    static Dictionary<string, object>? values; // int, float or string
    static bool mayWrite;
    static volatile bool changed;
    static Task writing = Task.CompletedTask;

    static Prefs()
    {
        World.Reset += Forget;
        DataFolder.Changed += Forget;
    }

    /// <summary>The path of the damaged file after which the preferences began anew, until the player has been told.</summary>
    public static string? Damaged { get; set; }

    /// <summary>Reads a whole number. The default also stands in when something of another kind is stored.</summary>
    public static int GetInt(string key, int otherwise = 0) => Get(key, otherwise);
    public static float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);
    public static string GetText(string key, string otherwise = "") => Get(key, otherwise);

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static void SetFloat(string key, float value)
    {
        if (float.IsFinite(value)) Set(key, value);
        else Log.Once($"preference \"{key}\" keeps its value: {value} is no number");
    }

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => changed |= Values.Remove(key);

    public static void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    static T Get<T>(string key, T otherwise) => Values.TryGetValue(key, out var value) && value is T found ? found : otherwise;

    static void Set<T>(string key, T value) where T : notnull
    {
        if (Values.TryGetValue(key, out var old) && old is T same && EqualityComparer<T>.Default.Equals(same, value)) return;
        Values[key] = value;
        changed = true;
    }

    // ---------------------------------------------------------------- the file

    static Dictionary<string, object> Values => values ??= Load();

    /// <summary>
    /// Writes the preferences if they have changed. Another thread writes the file, for the disk may take longer than a frame.
    /// </summary>
    public static void Save()
    {
        if (!changed || !mayWrite) return;
        changed = false;
        var (path, content) = (DataFolder.PathOf(FileName), Write());
        writing = writing.ContinueWith(_ =>
        {
            try { SafeFile.Replace(path, content.Span); }
            catch (Exception e) when (SafeFile.IsRefusal(e))
            {
                changed = true;
                Log.Line($"the preferences can't be written, and wait: {e.Message}");
            }
        }, TaskScheduler.Default);
    }

    /// <summary>Saves the preferences and waits for the disk.</summary>
    public static void Finish()
    {
        Save();
        writing.Wait();
    }

    static Dictionary<string, object> Load()
    {
        mayWrite = true;
        changed = false;
        var path = DataFolder.PathOf(FileName);
        try
        {
            if (File.Exists(path)) return ReadOrSetAside(path);
        }
        catch (Exception e) when (SafeFile.IsRefusal(e))
        {
            mayWrite = false; // the file may be sound: leave it alone
            Log.Error("reading the preferences; they will not be saved", e);
        }
        return [];
    }

    static Dictionary<string, object> ReadOrSetAside(string path)
    {
        try { return Read(SafeFile.Read(path)); }
        catch (JsonException e)
        {
            Damaged = SafeFile.SetAside(path);
            Log.Warn($"the preferences are damaged and begin anew ({e.Message}); the old file is now {Damaged}");
            return [];
        }
    }

    static Dictionary<string, object> Read(byte[] json)
    {
        var found = new Dictionary<string, object>();
        using var all = JsonDocument.Parse(json);
        if (all.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("no object");
        foreach (var one in all.RootElement.EnumerateObject())
            if (one.Value.ValueKind == JsonValueKind.String) found[one.Name] = one.Value.GetString()!;
            else if (one.Value.ValueKind != JsonValueKind.Number) throw new JsonException($"\"{one.Name}\" is neither number nor text");
            else if (int.TryParse(one.Value.GetRawText(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole))
                found[one.Name] = whole;
            else found[one.Name] = one.Value.GetSingle();
        return found;
    }

    static ReadOnlyMemory<byte> Write()
    {
        var buffer = new MemoryStream();
        using (var json = new Utf8JsonWriter(buffer, new() { Indented = true }))
        {
            json.WriteStartObject();
            foreach (var (key, value) in Values.OrderBy(v => v.Key, StringComparer.Ordinal))
            {
                json.WritePropertyName(key);
                if (value is int whole) json.WriteNumberValue(whole);
                else if (value is string text) json.WriteStringValue(text);
                // a point tells 1.0 from 1
                else json.WriteRawValue(((float)value).ToString("0.0########E+0", CultureInfo.InvariantCulture));
            }
            json.WriteEndObject();
        }
        return buffer.GetBuffer().AsMemory(0, (int)buffer.Length);
    }

    static void Forget()
    {
        writing.Wait();
        values = null;
        changed = false;
        Damaged = null;
    }
}
