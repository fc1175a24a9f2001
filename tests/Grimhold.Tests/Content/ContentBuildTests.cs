/*
 * Runs the content tool as a separate process on a small folder of its own and checks its
 * messages, the index it writes and how both tool and reader deal with damage. The constructor
 * lays out a sound folder, a test adds or breaks files with Write, and Build runs the tool and
 * reads the index back. Folder, index and cache lie under one temporary directory for each test
 * case, which Dispose removes.
 */
using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Grimhold.Tests.Content;

/// <summary>Builds a small content folder with the tool that the game's own build runs.</summary>
public sealed class ContentBuildTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("grimhold-content-").FullName;

    string Folder => Path.Combine(home, "content");

    /// <summary>
    /// The project file's build puts the tool's path into this assembly as metadata; without that
    /// entry First throws.
    /// </summary>
    static string Tool => typeof(ContentBuildTests).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(note => note.Key == "ContentTool").Value!;

    public ContentBuildTests()
    {
        // Copies of the real files, enough for a build without errors, so that a failure comes
        // from what the test itself has changed.
        foreach (var path in (string[])["art/kit.svg", "audio/instruments.txt", "stages/stages.json", "data/gameEnemies.json",
            "data/ListSkill.json", "data/ListAllBoss.json", "data/MiniWave_1_0.json"])
            Write(path, File.ReadAllText(Path.Combine(ContentFiles.Source!, path)));
        Write("texts/en/app.json", """{"wave": "Wave {0}"}""");
    }

    public void Dispose() => Directory.Delete(home, recursive: true);

    /// <summary>
    /// The path is relative to the content folder. Missing folders are made and an existing file is
    /// replaced.
    /// </summary>
    void Write(string path, string text)
    {
        var file = Path.Combine(Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Runs the build, and answers what it said and the index that it made; null if it failed.</summary>
    (string Output, ContentIndex? Index) Build()
    {
        var index = Path.Combine(home, "content.index");
        var start = new ProcessStartInfo("dotnet", [Tool, "build", Folder, index]) { RedirectStandardOutput = true };
        // A cache of its own keeps the test from using results of other builds, and from leaving
        // its own to them.
        start.Environment["GRIMHOLD_CACHE"] = Path.Combine(home, "cache");
        using var process = Process.Start(start)!;
        // Read before waiting for the exit: a full pipe would stop the tool, and both would wait
        // for each other.
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        // The index is read only after exit code 0, so a null Index means that the build has
        // failed, and Output tells why.
        return (output, process.ExitCode == 0 ? ContentIndex.Read(index) : null);
    }

    [Fact]
    public void NamesFileLineAndReasonOfWhatIsBroken()
    {
        (string Path, string Text, int Line, string Reason)[] broken =
        [
            ("art/ui/open.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"9\" height=\"9\">\n<g>\n</svg>", 3, "'g'"),
            ("art/ui/dark.svg",
                "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"9\" height=\"9\">\n"
                    + "<rect width=\"9\" height=\"9\" filter=\"url(#inc)\"/></svg>", 2, "\"inc\""),
            ("art/characters/loose.svg",
                "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\" width=\"9\" height=\"9\" data-kind=\"walker\">\n\n"
                    + "<g id=\"head\" data-parent=\"neck\" data-pivot=\"4 4\"/></svg>", 3, "\"neck\""),
            ("art/clips/hop.txt", "hop 1\n  hip y 0:0 50;9\n", 2, "50;9"),
            ("audio/effects/bang.txt", "loud -20\nnoise env=.01,.1\nnoize env=.01,.1\n", 3, "noize"),
            ("audio/music/march.txt", "tempo 100\nlow = bass\n[A]\nchords: F | Fx\nlow: 1 | 1\nplay A\n", 4, "'Fx'"),
            ("texts/de/app.json", "{\n\"wave\": \"Welle\"}", 2, "{0}"),
            ("texts/fr/app.json", "{\n\"wave\": \"Vague {0} !\"}", 2, "no-break space"),
            ("texts/th/app.json", "{\n\"wave\": \"ปราสาทของคุณมีสำเนาเก็บไว้ {0}\"}", 2, "zero-width"),
            ("data/gameCastle.json", "{\"listCastle\":\n[}", 2, "'}'"),
            ("stages/stages.json", File.ReadAllText(Path.Combine(Folder, "stages/stages.json"))
                .Replace("\"patterns\":[\"row\",\"column\"]", "\"patterns\":[\"roe\"]"), 4, "\"roe\""),
        ];
        // All are broken before a single build, which therefore has to go on after the first fault
        // and report the rest.
        foreach (var (path, text, _, _) in broken) Write(path, text);
        var output = Build().Output;
        var errors = output.Split('\n').Where(l => l.Contains(": error GH")).ToList();
        // Each fault must be told exactly once, with its file, line and reason. Removing the
        // matches leaves the errors that nobody expected.
        foreach (var (path, _, line, reason) in broken)
            Assert.True(errors.RemoveAll(l => l.StartsWith($"{Path.Combine(Folder, path)}({line},") && l.Contains(reason)) == 1,
                $"{path}, line {line}, {reason} is not in\n{output}");
        Assert.Empty(errors);
    }

    [Fact]
    public void AGiftAtAStageThatDoesNotExistIsTold()
    {
        const string Gift = "{\"zoneId\":1,\"id\":5,";
        var file = Path.Combine(Folder, "stages/stages.json");
        var recipe = File.ReadAllLines(file);
        // The index in the array counts from 0, the tool's lines from 1.
        int line = 1 + Array.FindIndex(recipe, text => text.Contains(Gift));
        // The gift stays on its line, and only its stage changes to one that doesn't exist.
        Write("stages/stages.json", string.Join('\n', recipe).Replace(Gift, "{\"zoneId\":26,\"id\":15,"));
        Assert.Contains($"{file}({line},1): error GH003: there is no stage 26-15", Build().Output);
    }

    /// <summary>
    /// One of two bars crosses the screen's left edge; the other lies on its right, where only wide windows see it, and below it.
    /// </summary>
    [Fact]
    public void ADrawingOfTheScreensWidthGoesOnAtBothSides()
    {
        Write("art/ui/street.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 40" width="1080" height="40" data-tall="80">
            <g id="beyond"><rect x="1176" y="0" width="400" height="24"/></g>
            <rect x="-80" y="0" width="240" height="24"/>
            <g id="tall"><rect x="0" y="56" width="160" height="24"/></g>
            </svg>
            """);
        var (output, index) = Build();
        Assert.True(index != null, output);
        // The side pictures are 1760 wide. On the left, the bar's 80 units beyond the edge end at
        // 1760, so they begin at 1680; on the right, 1176 - 1080 = 96. The tall version reaches
        // from the upper bar down to the one at 56 to 80, hence its height of 80.
        Assert.Equal(["ui/street 0 0 160 24 of 1080 40", "ui/street/left 1680 0 80 24 of 1760 40", "ui/street/right 96 0 400 24 of 1760 40",
            "ui/street/tall 0 0 160 80 of 1080 80", "ui/street/tall/left 1680 0 80 24 of 1760 80",
            "ui/street/tall/right 96 0 400 24 of 1760 80"],
            index.Pictures.Values.Select(Place).Order(StringComparer.Ordinal));

        // Pixels are divided by the scale to give the drawing's own units, and the invariant
        // culture keeps the text alike on all machines.
        static string Place(PictureInfo p) => string.Create(CultureInfo.InvariantCulture,
            $"{p.Name} {p.Offset.X:0} {p.Offset.Y:0} {p.PixelWidth / p.Scale:0} {p.PixelHeight / p.Scale:0} of {p.Size.X} {p.Size.Y}");
    }

    /// <summary>Narrow and high, so that it takes more than one piece of reading; each row differs from the one above.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    public void EachPixelComesBackAsItWasDrawn(int width)
    {
        const int height = 60;
        // At most 8 * 23 + 6 * 5 = 214, so it fits into a byte. Neighbours in a row differ by 23,
        // and the green value, which is y, tells the rows apart.
        static int Red(int x, int y) => x * 23 + y % 7 * 5;
        var dots = Enumerable.Range(0, width * height).Select(i => (X: i % width, Y: i / width));
        Write("art/ui/dots.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} {height}" width="{width}" height="{height}">
            {string.Concat(dots.Select(at => $"<rect x='{at.X}' y='{at.Y}' width='1' height='1' fill='rgb({Red(at.X, at.Y)},{at.Y},99)'/>"))}
            </svg>
            """);
        var (output, index) = Build();
        Assert.True(index != null, output);
        var picture = index.Pictures["ui/dots"];
        // Four bytes for each pixel: red, green, blue and opacity.
        var pixels = new byte[picture.PixelWidth * picture.PixelHeight * 4];
        PictureFiles.Read(picture, pixels);
        // Pictures are drawn at double size, so 9 by 60 becomes 18 by 120.
        Assert.Equal((width * 2, height * 2), (picture.PixelWidth, picture.PixelHeight));
        // Reads the lower right of the four pixels of each dot. With width 9, the dot (1, 0) is at
        // row 1, column 3: (1 * 18 + 3) * 4 = byte 84.
        Assert.All(dots, at => Assert.Equal([(byte)Red(at.X, at.Y), (byte)at.Y, 99, 255],
            pixels.Skip(((at.Y * 2 + 1) * picture.PixelWidth + at.X * 2 + 1) * 4).Take(4)));
    }

    /// <summary>Whatever a disk or a download has done to it, the game can then tell the player what to do.</summary>
    [Fact]
    public void ADamagedIndexIsRefused()
    {
        var (output, index) = Build();
        Assert.True(index != null, output);
        var file = Path.Combine(home, "content.index");
        var sound = File.ReadAllBytes(file);
        // The head's second integer says where the index begins; middle is halfway from there to
        // the end of the file.
        int at = BitConverter.ToInt32(sound, sizeof(int)), middle = (at + sound.Length) / 2;
        Refuses("zeros from the index on", all => all.AsSpan(at..).Clear());
        Refuses("zeros within the index", all => all.AsSpan(middle, 64).Clear());
        Refuses("zeros at its end", all => all.AsSpan(^64..).Clear());
        Refuses("other bytes", all => all.AsSpan(middle, 64).Fill(0xff));
        Refuses("one other bit", all => all[middle] ^= 1);
        // Flips each bit of the head in turn, so no field there may go unchecked.
        for (int bit = 0; bit < ContentIndex.HeadSize * 8; bit++)
            Refuses($"bit {bit} of the head", all => all[bit / 8] ^= (byte)(1 << bit % 8));
        // A file that is one byte short, as after a broken download.
        File.WriteAllBytes(file, sound[..^1]);
        Assert.Throws<InvalidDataException>(() => ContentIndex.Read(file));

        void Refuses(string damage, Action<byte[]> harm)
        {
            // Each damage is done to a fresh copy, so they don't add up.
            byte[] all = [.. sound];
            harm(all);
            File.WriteAllBytes(file, all);
            // No exception gives null, which fails here just as an exception of another type does.
            Assert.True(Record.Exception(() => ContentIndex.Read(file)) is InvalidDataException, damage);
        }
    }

    /// <summary>All checkouts share the results, so that one which a power cut has spoilt would stop every build.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    public void ADamagedResultIsMadeAnew(int left)
    {
        // The first build fills the cache that is then damaged.
        Assert.NotNull(Build().Index);
        // Cuts each result to the given length. One shorter than 1000 bytes is instead filled up
        // with zeros, which is damage as well.
        foreach (var result in Directory.GetFiles(Path.Combine(home, "cache"), "*", SearchOption.AllDirectories))
            using (var file = File.OpenWrite(result)) file.SetLength(left);
        // Without the old index, the second build has to write it again from the results.
        File.Delete(Path.Combine(home, "content.index"));
        var (output, index) = Build();
        Assert.True(index != null, output);
    }

    [Fact]
    public void TheSameRecipeGivesTheSameLayouts()
    {
        var (output, index) = Build();
        Assert.True(index != null, output);
        // The folder holds a copy of the game's stage recipe, so the layouts made from it must
        // match the game's own byte for byte.
        foreach (var path in ContentFiles.List("Level")) Assert.Equal(ContentFiles.Bytes(path), index.Files[path].Read());
    }

    /// <summary>
    /// Results are kept by the hash of the code that decides their form. Else whoever changes that sees and hears old ones, or hands
    /// his own to other checkouts.
    /// </summary>
    [Fact]
    public void WhatTheToolUsesOfTheEngineIsInTheNamesOfResults()
    {
        // Types that the tool uses but which don't shape a result. A name belongs here only if
        // changing its code can leave the old results valid.
        string[] decidesNone = ["ClipFile", "ContentFault", "ContentFiles", "Nearest", "TemplateException"];
        // Reads the tool's metadata without loading or running it.
        using var tool = new PEReader(File.OpenRead(Tool));
        var code = tool.GetMetadataReader();
        // The engine's types that the tool refers to, found by the namespace they share with
        // ContentIndex.
        var used = code.TypeReferences.Select(code.GetTypeReference)
            .Where(type => code.GetString(type.Namespace) == typeof(ContentIndex).Namespace).Select(type => code.GetString(type.Name));
        // The tool carries the sources it hashes as resources; the last part of each name is the
        // type's.
        var hashed = code.ManifestResources.Select(source => Path.GetFileName(code.GetString(code.GetManifestResource(source).Name)));
        // A newly used engine type fails here until its source is embedded or it is listed above.
        // Sources embedded beyond that do no harm.
        Assert.Empty(used.Except(decidesNone).Except(hashed));
    }
}
