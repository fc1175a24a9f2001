using System.Globalization;

namespace Grimhold;

/// <summary>Writes the log beside the save. The last run's is kept.</summary>
sealed class LogFile : IDisposable
{
    readonly StreamWriter writer;

    public LogFile()
    {
        var path = DataFolder.PathOf("log.txt");
        if (File.Exists(path)) File.Move(path, DataFolder.PathOf("log-before.txt"), overwrite: true);
        writer = new(path) { AutoFlush = true };
        Log.Sink = Write;
    }

    void Write(string text) => writer.WriteLine($"{DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture)} {text}");

    public void Dispose()
    {
        Log.Sink = null;
        writer.Dispose();
    }
}
