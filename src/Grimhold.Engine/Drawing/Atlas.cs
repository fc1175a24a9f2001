using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// <summary>
/// Brings pictures and texts into textures when they are needed. Most share one page, so that a whole battle is one draw call;
/// full-screen pictures have textures of their own. What a scene leaves behind goes soon after it.
/// </summary>
sealed class Atlas : IDisposable
{
    const int PageWidth = 4096, PageHeight = 8192, MostPages = 3, LongUnused = 300; // frames
    const int Large = 1 << 19; // pixels: no part of a figure has as many
    const float Crowded = 0.5f; // a page with less on it has room, only not in one piece
    const int EachWork = 1 << 14; // pixels that could be read while one picture is begun
    static readonly TimeSpan uploadTime = TimeSpan.FromMilliseconds(4); // a frame, for what is read in advance

    readonly record struct Prepared(IPictured What, Pixels[] Levels, int Width, int Height, float Detail, bool IsLarge,
        bool IsExpected = false, int? Edition = null);

    readonly GraphicsDevice device;
    readonly List<AtlasPage> pages = [], own = [];
    readonly List<IPictured> wanted = [];
    readonly HashSet<IPictured> coming = []; // read beside the game
    readonly ConcurrentQueue<Prepared> arrived = new();
    int frame = LongUnused, scene, sceneBegan, halvings, resized;
    Vector2 size = Screen.Size;
    /// <summary>How often all was given up. What was read beside the game before that is out of date when it arrives.</summary>
    int edition;
    bool scenePassed = true;

    public Atlas(GraphicsDevice device)
    {
        this.device = device;
        halvings = AllHalvings;
    }

    /// <summary>A full white cell, to be coloured; Glow is a soft round light.</summary>
    public Cell White => white is { IsLost: false } ? white : white = MakeWhite();
    public Cell Glow => glow is { IsLost: false } ? glow : glow = MakeGlow();
    Cell? white, glow;

    /// <summary>The memory that all textures take on the card, with their smaller copies.</summary>
    public long Bytes => pages.Concat(own).Sum(p => p.Pixels) * sizeof(uint) * 4 / 3;

    // ---------------------------------------------------------------- a frame

    /// <summary>Begins a frame, before anything is drawn.</summary>
    public void Begin()
    {
        frame++;
        if (size != Screen.Size) resized = frame;
        size = Screen.Size;
        if (AllHalvings != halvings) // the window became much larger or smaller
        {
            halvings = AllHalvings;
            Clear();
        }
        if (scene != Scenes.Begun)
        {
            scene = Scenes.Begun;
            sceneBegan = frame;
            scenePassed = false;
        }
        if (!scenePassed && frame > sceneBegan + Scenes.Settling) LeaveScene();
        if (arrived.IsEmpty) return;
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < uploadTime && arrived.TryDequeue(out var p)) Take(p);
    }

    /// <summary>Finds where the pixels of a picture lie; none if they come with the next attempt at this frame.</summary>
    public Cell? CellOf(IPictured what)
    {
        if (what.Cell is { IsLost: false } cell)
        {
            cell.LastUsed = frame;
            return cell;
        }
        if (!what.IsWanted) wanted.Add(what);
        what.IsWanted = true;
        return null;
    }

    /// <summary>How many pictures the frame lacks up to now.</summary>
    public int Lacking => wanted.Count;

    /// <summary>
    /// Whether reading what the frame lacks since a certain count is more work than it may do itself. If so, that is read beside the
    /// game, and the frame has to do without.
    /// </summary>
    public bool Postpone(int since, int most)
    {
        if (!scenePassed || GameWindow.IsExact) return false; // a new scene lies behind a cover
        if (resized == frame) return false; // what screens showed before doesn't fit the window any more
        int work = 0;
        for (int i = since; i < wanted.Count; i++) work += coming.Contains(wanted[i]) ? most : EachWork + wanted[i].Work;
        if (work < most) return false;
        ReadBeside(since);
        return true;
    }

    /// <summary>
    /// Has the lacking pictures read beside the game. It stands apart from Postpone, which screens ask in every frame: what lambdas
    /// capture would be garbage there.
    /// </summary>
    void ReadBeside(int since)
    {
        var lacking = wanted[since..];
        wanted.RemoveRange(since, lacking.Count);
        foreach (var what in lacking) what.IsWanted = false;
        lacking.RemoveAll(what => !coming.Add(what));
        if (lacking.Count == 0) return;
        int asked = edition;
        Task.Run(() => Parallel.ForEach(lacking.OrderByDescending(what => what.Work),
            what => arrived.Enqueue(Prepare(what) with { Edition = asked })));
    }

    /// <summary>Loads the pictures that the frame lacked, on all cores. True if it has to be drawn again.</summary>
    public bool LoadWanted()
    {
        if (wanted.Count == 0) return false;
        if (wanted.Count == 1) Take(Prepare(wanted[0]));
        else TakeAll(wanted);
        foreach (var what in wanted) what.IsWanted = false;
        wanted.Clear();
        return true;
    }

    void TakeAll(List<IPictured> what)
    {
        var ready = new Prepared[what.Count];
        Parallel.For(0, ready.Length, i => ready[i] = Prepare(what[i]));
        foreach (var p in ready) Take(p);
    }

    // ---------------------------------------------------------------- loading

    public Task Preload(IEnumerable<Sprite> sprites)
    {
        var missing = new List<Sprite>();
        foreach (var sprite in sprites.Distinct())
            if (sprite.Cell is { IsLost: false } cell) cell.IsExpected = true;
            else missing.Add(sprite);
        if (missing.Count == 0) return Task.CompletedTask;
        // A scene on its way gets a page of its own: the old scene's pictures go, and the new one's stay together. What a
        // running scene reads ahead joins them there: a draw call reaches four textures.
        bool isForNextScene = World.Now.Loader.IsBusy;
        if (isForNextScene && missing.Count > 50 && pages.Count > 0)
        {
            pages.Sort((a, b) => b.Share.CompareTo(a.Share)); // the last one is filled first
            if (pages[^1].Share > Crowded && pages.Count < MostPages) AddPage();
        }
        coming.UnionWith(missing);
        int asked = edition;
        return Task.Run(async () =>
        {
            var workers = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) };
            // High ones first: each shelf of the page is cut for the first that comes.
            missing.Sort((a, b) => (b.Picture?.PixelHeight ?? 0) - (a.Picture?.PixelHeight ?? 0));
            Parallel.ForEach(Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering), workers, sprite =>
            {
                var ready = Prepare(sprite);
                // a large one has a texture of its own, which goes with this scene
                arrived.Enqueue(ready with { IsExpected = isForNextScene || !ready.IsLarge, Edition = asked });
            });
            while (!arrived.IsEmpty) await Task.Delay(5);
        });
    }

    /// <summary>
    /// How often a picture of this scale can be halved and still has a pixel and a bit for each of the window's. What was made
    /// for the window stays as it is.
    /// </summary>
    static int Halvings(float scale)
    {
        int n = 0;
        for (; scale / 2 >= Screen.Scale * 1.2f; scale /= 2) n++;
        return n;
    }

    /// <summary>Changes when pictures of any scale are halved more or less often: figures, backdrops, and what lies beside them.</summary>
    static int AllHalvings => Halvings(2) + Halvings(1.25f) + Halvings(0.75f);

    static readonly ConcurrentDictionary<IPictured, Prepared> ahead = new();

    /// <summary>Reads a picture for the first screen, while its window opens.</summary>
    public static void PrepareAhead(IPictured what) => ahead[what] = Prepare(what);

    static Prepared Prepare(IPictured what)
    {
        if (!ahead.IsEmpty && ahead.TryRemove(what, out var ready))
        {
            if (ready.Detail == MathF.ScaleB(1, -Halvings(what.PixelScale))) return ready;
            Free(ready.Levels); // the window has another size than it was asked for
        }
        Pixels p;
        try { p = what.Read(); }
        catch (Exception e)
        {
            Log.Error($"reading the picture \"{what}\"", e);
            p = Pixels.Placeholder();
        }
        var w = p.Width;
        var h = p.Height;
        var detail = 1f;
        for (int n = Halvings(what.PixelScale); n > 0; n--, detail /= 2)
        {
            var half = p.Half(what.Extends);
            p.Dispose();
            p = half;
        }
        bool isLarge = p.Width * p.Height > Large;
        return new(what, Levels(p, what.Extends), w, h, detail, isLarge);
    }

    /// <summary>Puts a picture within its free border, and makes the smaller copies. Tiles continue their edges instead.</summary>
    static Pixels[] Levels(Pixels picture, bool extend)
    {
        const int border = AtlasPage.Border;
        var levels = new Pixels[AtlasPage.Levels];
        levels[0] = picture.In(Whole(picture.Width + 2 * border), Whole(picture.Height + 2 * border), border, border, extend);
        picture.Dispose();
        for (int i = 1; i < levels.Length; i++) levels[i] = levels[i - 1].Half();
        return levels;
    }

    static int Whole(int length) => (length + AtlasPage.Step - 1) / AtlasPage.Step * AtlasPage.Step;

    void Take(in Prepared p)
    {
        coming.Remove(p.What);
        if ((p.Edition ?? edition) != edition || p.What.Cell is { IsLost: false }) { Free(p.Levels); return; }
        var cell = Put(p.Levels, p.IsLarge);
        float at = AtlasPage.Border - p.What.Edge * p.Detail;
        cell.Trim(at, at, at + (p.Width + 2 * p.What.Edge) * p.Detail, at + (p.Height + 2 * p.What.Edge) * p.Detail);
        cell.IsExpected = p.IsExpected;
        p.What.Cell = cell;
    }

    Cell Add(Pixels picture)
    {
        var (w, h) = (picture.Width, picture.Height);
        var cell = Put(Levels(picture, extend: false), alone: false);
        cell.Trim(AtlasPage.Border, AtlasPage.Border, AtlasPage.Border + w, AtlasPage.Border + h);
        return cell;
    }

    Cell Put(Pixels[] levels, bool alone)
    {
        var cell = alone ? PlaceAlone(levels[0].Width, levels[0].Height) : Place(levels[0].Width, levels[0].Height);
        TextureUpload.Put(cell.Texture, cell.X, cell.Y, levels);
        Free(levels);
        cell.LastUsed = frame;
        return cell;
    }

    static void Free(Pixels[] levels)
    {
        foreach (var level in levels) level.Dispose();
    }

    // ---------------------------------------------------------------- places

    /// <summary>
    /// The number of pixels that the large pictures may have together: those of eleven full screens. The number of
    /// pictures alone would say little.
    /// </summary>
    static long MostAlone => 11 * 1360 * 2408L >> 2 * Halvings(1.25f);

    Cell PlaceAlone(int width, int height)
    {
        // Those seen last stay, so that going to and fro between screens is quick.
        while (own.Sum(p => p.Pixels) + width * height > MostAlone && own.Where(IsIdle).MinBy(p => p.Cells[0].LastUsed) is { } oldest)
            Drop(own, oldest);
        var page = new AtlasPage(device, width, height);
        own.Add(page);
        return page.Place(width, height)!;
    }

    bool IsIdle(AtlasPage large) => large.Cells is [var cell] && cell.LastUsed < frame - LongUnused;

    Cell Place(int width, int height)
    {
        if (Find(width, height) is { } cell) return cell;
        if (pages.Count > 0)
        {
            foreach (var page in pages) page.RemoveAll(c => !c.IsExpected && c.LastUsed < frame - LongUnused);
            if (Find(width, height) is { } freed) return freed;
        }
        if (pages.Exists(page => page.Share < Crowded)) return PlaceAlone(width, height);
        if (pages.Count < MostPages) AddPage();
        else foreach (var page in pages) page.RemoveAll(c => c.LastUsed < frame - 1);
        return Find(width, height) ?? PlaceAlone(width, height);
    }

    Cell? Find(int width, int height)
    {
        for (int i = pages.Count - 1; i >= 0; i--)
            if (pages[i].Place(width, height) is { } cell) return cell;
        return null;
    }

    void AddPage() => pages.Add(new(device, PageWidth, Halvings(2) == 0 ? PageHeight : PageHeight / 2));

    void LeaveScene()
    {
        scenePassed = true;
        foreach (var page in pages.Concat(own))
        {
            page.RemoveAll(c => !c.IsExpected && c.LastUsed < sceneBegan);
            foreach (var cell in page.Cells) cell.IsExpected = false;
        }
        foreach (var page in own.Where(p => p.Cells.Count == 0).ToList()) Drop(own, page);
        // What both scenes show would keep the old one's page: it is read anew, and lies with the rest.
        while (pages.Count > 1 && pages.Sum(p => p.Share) < Crowded * (pages.Count - 1)) Drop(pages, pages.MinBy(p => p.Share)!);
    }

    static void Drop(List<AtlasPage> from, AtlasPage page)
    {
        from.Remove(page);
        page.Dispose();
    }

    Cell MakeWhite()
    {
        var p = new Pixels(8, 8);
        p.All.Fill(uint.MaxValue);
        var cell = Add(p);
        cell.Trim(AtlasPage.Border + 4, AtlasPage.Border + 4, AtlasPage.Border + 4, AtlasPage.Border + 4);
        return cell;
    }

    Cell MakeGlow()
    {
        const int size = 128;
        var p = new Pixels(size, size);
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                float d = MathF.Sqrt((x - 63.5f) * (x - 63.5f) + (y - 63.5f) * (y - 63.5f)) / 63;
                float light;
                if (d >= 1) light = 0;
                else if (d < 0.4f) light = 1 - d / 0.4f * 0.65f;
                else light = 0.35f * (1 - (d - 0.4f) / 0.6f);
                p.Row(y)[x] = (uint)(light * 255 + 0.5f) * 0x01010101;
            }
        return Add(p);
    }

    /// <summary>Gives up all textures: pictures are read anew when they are needed.</summary>
    public void Clear()
    {
        edition++;
        foreach (var page in pages.Concat(own)) page.Dispose();
        pages.Clear();
        own.Clear();
    }

    public void Dispose() => Clear();
}
