using System.Buffers.Binary;
using System.Numerics;
using SQLite;
using SQLitePCL;

namespace Grimhold;

/// <summary>
/// Tells whether the log that a killed game leaves belongs to the save beside it. Who restores an old save by hand leaves the log
/// there, and the database would write its newer pages into that save: a mixture that nobody has ever played.
/// </summary>
/// <remarks>
/// The file's version has a mark that is new in each log: one half of it is drawn, the other is the drawn half of the mark before,
/// which the file itself still has.
/// </remarks>
static class SaveLog
{
    const int HeadSize = 32, FrameHead = 24, VersionAt = 60;
    const int Marked = int.MinValue, VersionSize = 7, HalfSize = 12, Half = (1 << HalfSize) - 1;

    /// <summary>The version of a file's form. One that no build writes has a changed bit, and the file is taken for ours.</summary>
    public static int VersionOf(SQLiteConnection db)
    {
        const int Most = (1 << VersionSize) - 1;
        int stored = db.ExecuteScalar<int>("pragma user_version"), version = stored < 0 ? stored & Most : stored;
        bool hasChanged = version > Most || stored < 0 && BitOperations.PopCount((uint)version) % 2 == 0;
        return hasChanged ? SaveFile.Version : version;
    }

    public static int MarkOf(SQLiteConnection db) => db.ExecuteScalar<int>("pragma user_version");

    /// <summary>
    /// Begins the log of this run. What a killed game has left is carried over first, and reaches the disk with its mark: a stick that is
    /// pulled out can lack the last mark, but never two.
    /// </summary>
    public static void Begin(SQLiteConnection db)
    {
        try
        {
            if (new FileInfo(db.DatabasePath + "-wal") is { Exists: true, Length: > 0 })
                db.ExecuteScalar<int>("pragma wal_checkpoint(truncate)");
        }
        catch (SQLiteException e) when (IsOfTheDisk(e)) { Log.Line($"the save's log stays as it is: {e.Message}"); }
        Mark(db);
    }

    /// <summary>Marks a new log, and answers the mark.</summary>
    public static int Mark(SQLiteConnection db)
    {
        int old = MarkOf(db), before = DrawnOf(old), drawn = before;
        while (drawn == before) drawn = Random.Shared.Next(1, Half + 1);
        int mark = Marked | (drawn << HalfSize | before) << VersionSize | SaveFile.Version;
        try { db.Execute($"pragma user_version = {mark}"); }
        catch (SQLiteException e) when (IsOfTheDisk(e)) { return old; } // it does for now
        return mark;
    }

    static bool IsOfTheDisk(SQLiteException e) => e.Result is SQLite3.Result.Full or SQLite3.Result.IOError;

    /// <summary>Tells whether a file with the first mark is the one that had the second, or was to get it next.</summary>
    public static bool IsSame(int found, int mark) => found == mark || (mark >> VersionSize & Half) == DrawnOf(found);

    /// <summary>Sets aside a log that is another save's.</summary>
    public static void Check(string path)
    {
        var log = path + "-wal";
        if (new FileInfo(log) is not { Exists: true, Length: > HeadSize } || !File.Exists(path)) return;
        if (IsOf(path, log) || IsInUse(path) || IsOf(path, log)) return; // a game that runs changes both while they are read
        Log.Warn($"{path} was put there by hand: what a killed game had still to write into another is now {SafeFile.SetAside(log)}");
    }

    /// <summary>Lets the log stay as it is when this connection closes.</summary>
    public static void KeepOnClose(SQLiteConnection db)
    {
        const int NoCheckpointOnClose = 1006;
        raw.sqlite3_db_config(db.Handle, NoCheckpointOnClose, 1, out _);
    }

    static bool IsInUse(string path)
    {
        using var db = new SQLiteConnection(path);
        KeepOnClose(db);
        db.BusyTimeout = TimeSpan.FromSeconds(1);
        try
        {
            db.ExecuteScalar<string>("pragma locking_mode = exclusive");
            db.ExecuteScalar<int>("pragma user_version");
            return false;
        }
        catch (SQLiteException e) { return e.Result is SQLite3.Result.Busy or SQLite3.Result.Locked; }
    }

    static bool IsOf(string path, string log)
    {
        using FileStream file = Open(path), frames = Open(log);
        Span<byte> head = stackalloc byte[HeadSize], frame = stackalloc byte[FrameHead + VersionAt + sizeof(int)];
        if (!Fill(file, frame) || !frame.StartsWith("SQLite format 3"u8)) return true; // it is new, or damaged: the log can mend it
        int own = Number(frame[VersionAt..]);
        if (!Fill(frames, head) || Number(head[8..]) is not (> 0 and var pageSize)) return true; // a power cut can leave nothing but zeros
        int? first = null;
        // Frames of an earlier round can lie behind those that count.
        for (long at = HeadSize; Read(at, frame) && frame[8..16].SequenceEqual(head[16..24]); at += FrameHead + pageSize)
        {
            if (Number(frame) != 1) continue;
            int mark = Number(frame[(FrameHead + VersionAt)..]);
            if (mark == own) return true;
            first ??= mark;
        }
        return first is null or >= 0 || IsSame(own, first.Value);

        bool Read(long at, Span<byte> part)
        {
            frames.Position = at;
            return Fill(frames, part);
        }
        static FileStream Open(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        static bool Fill(FileStream from, Span<byte> part) => from.ReadAtLeast(part, part.Length, throwOnEndOfStream: false) == part.Length;
        static int Number(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadInt32BigEndian(bytes);
    }

    /// <summary>0 in files of older builds, which have no mark.</summary>
    static int DrawnOf(int version) => version < 0 ? version >> VersionSize + HalfSize & Half : 0;
}
