/*
 * Runs a program of the bench as a child process, learns its address from the first line it
 * prints, and puts load on it with wrk. Measure sends a few forms itself and checks the replies,
 * then runs wrk twice for the same time and returns the figures of the second run only. The child
 * lives until Dispose, so whoever makes a Listener has to dispose of it.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Grimhold.Server.Bench;

/// <summary>A program of this folder that listens on loopback, and the load on it.</summary>
sealed class Listener : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, so programs can't collide; the chosen one comes
    /// back in the child's first line.
    /// </summary>
    public const string AnyPort = "http://127.0.0.1:0";
    const int Threads = 2, Connections = 32, Samples = 20;

    readonly Process process;
    readonly string address;

    public Listener(string program, params string[] arguments)
    {
        process = Start("dotnet", [Path.Combine(AppContext.BaseDirectory, $"{program}.dll"), .. arguments]);
        address = process.StandardOutput.ReadLine()?.Split(' ')[^1] ?? throw new InvalidOperationException($"{program} did not start");
        // The rest has to be drained, or a full pipe would stall the child. It goes to the error
        // stream, which keeps the table on standard output clear.
        _ = process.StandardOutput.BaseStream.CopyToAsync(Console.OpenStandardError());
    }

    /// <summary>
    /// Measures how fast it answers, after as long a time to warm up. Form gives the nth request; elsewhere is the processor time that
    /// others have spent on them so far.
    /// </summary>
    public async Task<Speed> Measure(string servlet, Func<int, string> form, int seconds, string folder, Func<TimeSpan> elsewhere)
    {
        string url = $"{address}/{ServerCore.Folder}{servlet}", file = Path.Combine(folder, "forms");
        await MustSucceed(url, form);
        int count = 50_000 * seconds;
        // Numbers go on rising from load to load, as a score has to beat the sender's earlier
        // ones: at 6 seconds the warm-up starts at 20 and the measured load at 300,020.
        Load(seconds, Samples);
        return Load(seconds, Samples + count);

        Speed Load(int duration, int first)
        {
            // Each thread of wrk has a file of its own: the first gets 20, 22, 24, the second 21,
            // 23, 25. AsOrdered keeps them rising although they are made in parallel.
            for (int thread = 0; thread < Threads; thread++)
                File.WriteAllLines(file + thread,
                    Enumerable.Sequence(first + thread, first + count, Threads).AsParallel().AsOrdered().Select(form));
            var before = Work();
            using var wrk = Start("wrk",
                [$"-t{Threads}", $"-c{Connections}", $"-d{duration}s", "--timeout=10s", "-s",
                    Path.Combine(AppContext.BaseDirectory, "forms.lua"), url, "--", file]);
            // Returns once wrk has ended and closed its output, so the processor time read below
            // covers the whole load.
            string report = wrk.StandardOutput.ReadToEnd();
            if (report.Contains("Non-2xx") || report.Contains("Socket errors")) throw new InvalidOperationException(report);
            // For example, 3 s of processor time over 60,000 requests make 50 µs for each. Max
            // avoids a division by zero when none was answered.
            return new(Figure(@"Requests/sec:\s*([\d.]+)"), (Work() - before) / Math.Max(1, Figure(@"(\d+) requests in")));

            double Figure(string pattern) => Regex.Match(report, pattern) is { Success: true } found
                ? double.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture) : throw new InvalidOperationException(report);
        }

        TimeSpan Work()
        {
            // Drops what Process has cached, so that the reading after the load is a new one.
            process.Refresh();
            return process.TotalProcessorTime + elsewhere();
        }
    }

    /// <summary>Sends the first forms and throws if one is refused: a refusal is HTTP 200, too, and much faster.</summary>
    static async Task MustSucceed(string url, Func<int, string> form)
    {
        using var web = new HttpClient();
        for (int n = 0; n < Samples; n++)
        {
            using var response = await web.PostAsync(url, new StringContent(form(n), Encoding.UTF8, "application/x-www-form-urlencoded"));
            string reply = await response.Content.ReadAsStringAsync();
            if (!reply.StartsWith("""{"status":0""") || reply.Contains("UnRank"))
                throw new InvalidOperationException($"{url} answers {reply}");
        }
    }

    static Process Start(string program, string[] arguments) =>
        Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;

    public void Dispose()
    {
        process.Kill();
        // Kill does not wait for the end. Waiting here means that the child has let go of its
        // files before SpeedTable deletes their folder.
        process.WaitForExit();
        process.Dispose();
    }
}
