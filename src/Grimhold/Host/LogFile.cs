using System.Globalization;
using System.Text;

namespace Grimhold;

/// <summary>Writes the log beside the save. That of the last run is kept. What can't be written is lost, and stops nobody.</summary>
sealed class LogFile : IDisposable
{
    readonly FileStream? file;

    /// <summary>The last line of the run before, or of what it could write.</summary>
    public string LastWords { get; } = "";

    public LogFile()
    {
        var path = DataFolder.PathOf("log.txt");
        try
        {
            if (File.Exists(path))
            {
                LastWords = File.ReadLines(path).LastOrDefault("");
                File.Move(path, DataFolder.PathOf("log-before.txt"), overwrite: true);
            }
            file = new(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
            Log.Sink = Write;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Warn($"there is no log: {e.Message}"); }
    }

    void Write(string text)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss.fff} {text}{Environment.NewLine}");
        try { file!.Write(Encoding.UTF8.GetBytes(line)); }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { } // the next line may find room again
    }

    public void Dispose()
    {
        Log.Sink = null;
        file?.Dispose();
    }
}
