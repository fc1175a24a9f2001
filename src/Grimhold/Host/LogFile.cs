using System.Globalization;
using System.Text;

namespace Grimhold;

/// <summary>Writes the log beside the save. That of the last run is kept. What can't be written is lost, and stops nobody.</summary>
sealed class LogFile : IDisposable
{
    readonly string path = DataFolder.PathOf("log.txt");
    FileStream? file;
    FileId? id;

    /// <summary>The last line of the run before, or of what it could write.</summary>
    public string LastWords { get; } = "";

    public LogFile()
    {
        try
        {
            if (File.Exists(path))
            {
                LastWords = File.ReadLines(path).LastOrDefault("");
                File.Move(path, DataFolder.PathOf("log-before.txt"), overwrite: true);
            }
            Open(FileMode.Create);
            Log.Sink = Write;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Warn($"there is no log: {e.Message}"); }
    }

    void Open(FileMode mode)
    {
        file = new(path, mode, FileAccess.Write, FileShare.Read, bufferSize: 0);
        id = FileId.Of(path);
    }

    void Write(string text)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss.fff} {text}{Environment.NewLine}");
        try
        {
            if (FileId.Of(path) is { } there && there != id) GoOn();
            file!.Write(Encoding.UTF8.GetBytes(line));
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { } // the next line may find room again
    }

    /// <summary>Goes on in the file that lies there now: its folder was moved, or a stick put back.</summary>
    void GoOn()
    {
        var before = file;
        Open(FileMode.Append);
        before!.Dispose();
    }

    public void Dispose()
    {
        Log.Sink = null;
        file?.Dispose();
    }
}
