/*
 * Reads clips by name from one folder and keeps each result, so that a clip asked for again is not
 * parsed twice.
 */
using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Reads clips as the game does.</summary>
sealed class ClipCheck(string folder)
{
    readonly Dictionary<string, ClipFile> files = [];

    public ClipFile? Read(string name)
    {
        if (files.TryGetValue(name, out var known)) return known;
        var file = Path.Combine(folder, name + ".txt");
        if (!File.Exists(file)) return null;
        try
        {
            return files[name] = ClipFile.Read(file, File.ReadAllText(file), Read);
        }
        catch (TemplateException e)
        {
            // Rethrown as a Fault, which ContentBuild.Guard reports with its own file and line.
            throw new Fault(e.Fault.File, e.Fault.Line, 1, e.Fault.Text);
        }
    }
}
