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
        if (file.EndsWith(".zip")) ZipFile.CreateFromDirectory(release.Folder, file, CompressionLevel.Optimal, includeBaseDirectory: true);
        else
        {
            using var tar = new TarWriter(new GZipStream(File.Create(file), CompressionLevel.Optimal));
            foreach (var path in Directory.GetFiles(release.Folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            {
                using var data = File.OpenRead(path);
                tar.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile,
                    Path.GetRelativePath(Path.GetDirectoryName(release.Folder)!, path).Replace('\\', '/'))
                {
                    DataStream = data,
                    ModificationTime = File.GetLastWriteTimeUtc(path),
                    Mode = (UnixFileMode)Convert.ToInt32(path == release.Executable || path.EndsWith(".sh") ? "755" : "644", 8),
                });
            }
        }
        return file;
    }
}
