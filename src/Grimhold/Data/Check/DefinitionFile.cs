/*
 * Reads a definition file twice, to tie what its record holds to the lines of its text. The
 * constructor finds the record type by the file name, then Read lets FindLines note the line of
 * each path and has Json build the record. Fields, Items and One walk that record and fill Values
 * with paths spelled the same way. Paths that are in the text but not in Values become Faults, as
 * do a failed type lookup and broken JSON. Both spellings must stay alike, or known names would be
 * reported.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;

namespace Grimhold;

/// <summary>A definition file for the content check: its record, and the line on which each value stands.</summary>
sealed class DefinitionFile
{
    /// <summary>A value of a record, or of a list in it. Its path reads like "listItemModel[3].bulletModel.speed".</summary>
    public readonly record struct Value(DefinitionFile File, string Path, object Owner, FieldInfo Field, object? Content)
    {
        public ContentFault Fault(string text) => new(File.Path, File.lines.GetValueOrDefault(Path), text);
    }

    /// <summary>
    /// A lookup keeps several types under one name, and gives an empty group for an unknown one, so
    /// the constructor can report both cases.
    /// </summary>
    static readonly ILookup<string, Type> records = typeof(DefinitionFile).Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttribute<DataFileAttribute>()?.Names.Select(file => (file, type)) ?? [])
        .ToLookup(pair => pair.file, pair => pair.type);

    /// <summary>All definition files that are checked: every one but the stages' recipe, which the build reads.</summary>
    public static IEnumerable<DefinitionFile> All =>
        ContentFiles.List("data").Where(path => path.EndsWith(".json") && path != "data/stages.json")
            .Select(path => new DefinitionFile(path));

    public readonly string Path;
    public readonly List<Value> Values = [];
    public readonly List<ContentFault> Faults = [];
    readonly Dictionary<string, int> lines = [];

    DefinitionFile(string path)
    {
        Path = path;
        var types = records[path["data/".Length..^".json".Length]].ToList();
        if (types.Count != 1)
        {
            Faults.Add(new(path, 0, types.Count == 0 ? "no record answers to this file"
                : $"several records answer to this file: {string.Join(", ", types.Select(t => t.Name))}"));
            return;
        }
        // JsonException counts lines from 0, hence the + 1; without a line number the result is 0.
        try { Read(types[0], ContentFiles.Bytes(path)!); }
        catch (JsonException e) { Faults.Add(new(path, (int)(e.LineNumber ?? -1) + 1, e.Message)); }
    }

    void Read(Type type, byte[] text)
    {
        FindLines(text);
        // The path "[0]" exists only if the root is an array with at least one element.
        bool isList = lines.ContainsKey("[0]");
        var record = Json.Read(isList ? typeof(List<>).MakeGenericType(type) : type, text);
        if (isList) Items("", (IList)record, record, null);
        else Fields("", record);
        var known = Values.ToLookup(v => v.Path);
        foreach (var (path, line) in lines)
        {
            if (known.Contains(path) || path.EndsWith(']')) continue;
            int dot = path.LastIndexOf('.');
            // The owner is the value one step up: for "a[3].b" it is the content at "a[3]". If
            // that path is unknown, the lookup gives a default Value with null content, so only
            // the outermost unknown name is reported, not what lies inside it.
            var owner = dot < 0 ? record : known[path[..dot]].FirstOrDefault().Content;
            if (owner is null or ValueType) continue; // what holds it is unknown itself, or a position
            var (name, kind) = (path[(dot + 1)..], owner.GetType());
            Faults.Add(new(Path, line, $"{kind.Name} has no \"{name}\"{Nearest.Hint(name, kind.GetFields().Select(f => f.Name))}"));
        }
    }

    void Fields(string path, object record)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            One(path == "" ? field.Name : $"{path}.{field.Name}", field.GetValue(record), record, field);
        // Properties are listed just to make their names known. With null as content, nothing
        // below them is walked or reported.
        foreach (var property in record.GetType().GetProperties().Where(p => p.CanWrite)) // rows of the save have properties
            Values.Add(new(this, path == "" ? property.Name : $"{path}.{property.Name}", record, null!, null));
    }

    void Items(string path, IList list, object owner, FieldInfo? field)
    {
        for (int i = 0; i < list.Count; i++) One($"{path}[{i}]", list[i], owner, field);
    }

    void One(string path, object? content, object owner, FieldInfo? field)
    {
        // Elements of a list carry the field that holds the list, and null for a root list.
        Values.Add(new(this, path, owner, field!, content));
        // Lists come first, as they would otherwise be walked as records. Strings, sprites, null
        // and value types end the descent.
        if (content is IList list) Items(path, list, owner, field);
        else if (content is not (null or string or Sprite) && !content.GetType().IsValueType) Fields(path, content);
    }

    void FindLines(byte[] text)
    {
        var reader = new Utf8JsonReader(text,
            new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        var open = new Stack<(string Path, int Index)>(); // index -1: an object
        string? key = null;
        int line = 1;
        long seen = 0;
        while (reader.Read())
        {
            // Counts the line breaks between the starts of two tokens, so each byte is looked at
            // once.
            line += text.AsSpan((int)seen, (int)(reader.TokenStartIndex - seen)).Count((byte)'\n');
            seen = reader.TokenStartIndex;
            if (reader.TokenType is JsonTokenType.EndArray or JsonTokenType.EndObject)
            {
                open.Pop();
                continue;
            }
            if (reader.TokenType == JsonTokenType.PropertyName)
            {
                var holder = open.Peek().Path;
                // The key stays set until its value comes, which takes it over as its own path.
                lines[key = holder == "" ? reader.GetString()! : $"{holder}.{reader.GetString()}"] = line;
                continue;
            }
            var here = "";
            if (open.TryPeek(out var list) && list.Index >= 0)
            {
                open.Pop();
                // The tuple on the stack is a copy, so the next index needs a pop and a push. In
                // {"a":[{"b":1}]} the object gets "a[0]", the array moves on to 1, and the key
                // inside becomes "a[0].b".
                open.Push((list.Path, list.Index + 1));
                lines[here = $"{list.Path}[{list.Index}]"] = line;
            }
            else if (key != null)
            {
                here = key;
                key = null;
            }
            if (reader.TokenType == JsonTokenType.StartObject) open.Push((here, -1));
            else if (reader.TokenType == JsonTokenType.StartArray) open.Push((here, 0));
        }
    }
}
