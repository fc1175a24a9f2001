using System.Text.RegularExpressions;

namespace Grimhold.Engine;

/// <summary>What code asks for by a fixed name exists: Sounds.Play("coin"), Texts.Get("home"), Templates.Get("Bullet").</summary>
sealed partial class CodeNamesRule : ContentRule
{
    static readonly Dictionary<string, string> kinds = new()
    {
        ["Texts.Get"] = "term",
        ["Lang.getString"] = "term",
        ["Sounds.Play"] = "sound",
        ["Sprites.Get"] = "picture",
        ["Templates.Get"] = "template",
        ["Scenes.Switch"] = "scene",
        ["Scenes.Load"] = "scene",
    };

    public override void Check(ContentCheck check)
    {
        if (ContentFiles.Source is not { } content) return;
        var root = Path.GetFullPath(Path.Combine(content, ".."));
        foreach (var file in Directory.EnumerateFiles(Path.Combine(root, "src"), "*.cs", SearchOption.AllDirectories))
        {
            if (file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")) continue;
            int line = 0;
            foreach (var text in File.ReadLines(file))
            {
                line++;
                if (text.TrimStart().StartsWith("//")) continue;
                foreach (Match call in Call().Matches(text))
                    if (kinds.TryGetValue(call.Groups[1].Value, out var kind) && ContentNames.Fault(kind, call.Groups[2].Value) is { } fault)
                        check.Fault(Path.GetRelativePath(root, file), line, fault);
            }
        }
    }

    [GeneratedRegex("""\b(\w+\.\w+)(?:<\w+>)?\("([^"{]+)"[,)]""")]
    private static partial Regex Call();
}
