using System.Globalization;

namespace Grimhold;

/// <summary>Writes the log beside the save, besides telling it to whoever started the program from a terminal. The last run's is kept.</summary>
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

    void Write(string text)
    {
        writer.WriteLine($"{DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture)} {text}");
        Console.Error.WriteLine(text);
    }

    public void Dispose()
    {
        Log.Sink = Console.Error.WriteLine;
        writer.Dispose();
    }
}
