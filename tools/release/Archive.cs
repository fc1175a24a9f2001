using System.Formats.Tar;
using System.IO.Compression;

namespace Grimhold.Tools;

static class Archive
{
    /// <summary>
    /// Packs a release: a .zip for Windows, a .tar.gz elsewhere. That remembers what may be started, also if it is made on Windows.
    /// </summary>
    public static string Write(Release release)
    {
        var file = release.Folder + (release.System.StartsWith("win") ? ".zip" : ".tar.gz");
        File.Delete(file);
        // The content comes last: the game looks whether that is whole, and so knows of an archive that was unpacked by half. Half a
        // library would end it without a word.
        var files = Directory.GetFiles(release.Folder, "*", SearchOption.AllDirectories)
            .OrderBy(path => Path.GetFileName(path) == "content.pack").ThenBy(path => path, StringComparer.Ordinal)
            .Select(path => (path, Path.GetRelativePath(Path.GetDirectoryName(release.Folder)!, path).Replace('\\', '/')));
        if (file.EndsWith(".zip")) Zip(file, files);
        else Tar(file, files, path => path == release.Executable || path.EndsWith(".sh"));
        return file;
    }

    static void Zip(string file, IEnumerable<(string Path, string Name)> files)
    {
        using var zip = ZipFile.Open(file, ZipArchiveMode.Create);
        foreach (var (path, name) in files) zip.CreateEntryFromFile(path, name, CompressionLevel.Optimal);
    }

    static void Tar(string file, IEnumerable<(string Path, string Name)> files, Func<string, bool> mayBeStarted)
    {
        using var tar = new TarWriter(new GZipStream(File.Create(file), CompressionLevel.Optimal));
        foreach (var (path, name) in files)
        {
            using var data = File.OpenRead(path);
            tar.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile, name)
            {
                DataStream = data,
                ModificationTime = File.GetLastWriteTimeUtc(path),
                Mode = (UnixFileMode)Convert.ToInt32(mayBeStarted(path) ? "755" : "644", 8),
            });
        }
    }
}
