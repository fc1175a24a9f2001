using System.Security.Cryptography;
using System.Text;

namespace Grimhold.Content;

/// <summary>Rendered results, shared by all builds on this machine. Each is named by the hash of everything that it is made from.</summary>
sealed class Store(string folder)
{
    public string Folder { get; } = folder;

    /// <summary>Opens the store in the user's cache folder; in another one if that can't be written.</summary>
    public static Store Open(string otherwise)
    {
        var folder = Path.Combine(CacheFolder(), "grimhold");
        try
        {
            if (!Path.IsPathRooted(folder)) return new(otherwise);
            Directory.CreateDirectory(folder);
            return new(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new(otherwise);
        }
    }

    static string CacheFolder()
    {
        static string? Of(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 } value ? value : null;
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (Of("GRIMHOLD_CACHE") is { } own) return own;
        if (OperatingSystem.IsWindows()) return Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);
        if (OperatingSystem.IsMacOS()) return Path.Combine(home, "Library", "Caches");
        return Of("XDG_CACHE_HOME") ?? Path.Combine(home, ".cache");
    }

    /// <summary>
    /// The hash of the sources, the code that renders them and the form in which results are stored. code: a folder of this project.
    /// </summary>
    public static string Key(string code, params ReadOnlySpan<string> sources)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Code(code));
        hash.AppendData(Code("Packs/"));
        foreach (var source in sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(source));
            hash.AppendData([0]);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 12));
    }

    public string FileOf(string key) => Path.Combine(Folder, key[..2], key);

    public bool Has(string key) => File.Exists(FileOf(key));

    /// <summary>Deletes results that nobody asked for in two months.</summary>
    public void Clear(IEnumerable<string> used)
    {
        var now = DateTime.UtcNow;
        foreach (var file in used)
            if (now - File.GetLastWriteTimeUtc(file) > TimeSpan.FromDays(7)) File.SetLastWriteTimeUtc(file, now);
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            if (now - File.GetLastWriteTimeUtc(file) > TimeSpan.FromDays(60)) File.Delete(file);
    }

    static readonly Dictionary<string, byte[]> codes = [];

    /// <summary>
    /// The hash of the code in a folder. The project carries its own source, so whoever changes a renderer
    /// need not raise a version number.
    /// </summary>
    static byte[] Code(string folder)
    {
        lock (codes)
        {
            if (codes.TryGetValue(folder, out var known)) return known;
            using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
            var assembly = typeof(Store).Assembly;
            foreach (var name in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal).Where(n => n.StartsWith(folder)))
            {
                using var stream = assembly.GetManifestResourceStream(name)!;
                var bytes = new byte[stream.Length];
                stream.ReadExactly(bytes);
                hash.AppendData(bytes);
            }
            return codes[folder] = hash.GetHashAndReset();
        }
    }
}
