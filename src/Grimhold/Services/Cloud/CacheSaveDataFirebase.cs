/*
 * Keeps the list in memory and writes all of it anew after each change. OnCreated loads it;
 * SaveItemCache and RemoveCache change it and call SaveBasicUserData, which encrypts at once and
 * leaves the writing to a background task. The tasks form a chain in the field writing, so that
 * files are replaced in the order of the changes. PushToServel goes through the same list over
 * several frames.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Grimhold;

/// <summary>A list of pending rows in a file that only this device can read: JSON under AES-GCM, as nonce, tag and text.</summary>
public sealed class CacheSaveDataFirebase : Component
{
    public enum DataManagerState { None, Loading, Saving, Idle }

    public sealed class ListDataCache
    {
        /// <summary>The pending rows, by the class's name followed by the key.</summary>
        public Dictionary<string, DataCacheModel> ListDataCaches = [];
    }

    public const string SAVED_CACHE_DATA = "GameData/cachefb2.dat";
    /// <summary>
    /// The text begins at byte 28, after 12 bytes of nonce and 16 of tag.
    /// </summary>
    const int NonceSize = 12, TagSize = 16, Head = NonceSize + TagSize;

    [NotCopied] public ListDataCache listDataCache = new();

    Task writing = Task.CompletedTask;

    public DataManagerState currentState => writing.IsCompleted ? DataManagerState.Idle : DataManagerState.Saving;

    static string FilePath => DataFolder.PathOf(SAVED_CACHE_DATA);

    /// <summary>
    /// The key comes from the device's id and the path constant. With another id the tag doesn't
    /// match, and OnCreated treats the file as damaged.
    /// </summary>
    static AesGcm Cipher()
    {
        byte[] secret = Encoding.UTF8.GetBytes(Device.Id), purpose = Encoding.UTF8.GetBytes(SAVED_CACHE_DATA);
        return new(HKDF.DeriveKey(HashAlgorithmName.SHA256, secret, 32, info: purpose), TagSize);
    }

    protected override void OnCreated()
    {
        // Without a file the list stays empty, as on a first start.
        if (!File.Exists(FilePath)) return;
        try { listDataCache = Json.Read<ListDataCache>(Decrypt(SafeFile.Read(FilePath))); }
        catch (Exception e) when (e is CryptographicException or JsonException)
        {
            Log.Line($"the list of pending rows is damaged and begins anew; the old file is now {SafeFile.SetAside(FilePath)}");
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Line($"the list of pending rows can't be read: {e.Message}"); }
    }

    /// <summary>
    /// Blocks until the last write is through, so that a change made just before isn't lost.
    /// </summary>
    protected override void OnDestroyed() => writing.Wait();

    /// <summary>Notes rows that a service of the operator's choice shall get. The game's own cloud copy needs no such list.</summary>
    public void SaveItemCache<T>(T data, List<string> subPath, string key) where T : class
    {
        var type = data.GetType().FullName!;
        // The same class and key replace the earlier entry, so a row is listed once.
        listDataCache.ListDataCaches[type + key] = new() { type = type, subPath = subPath, key = key };
        SaveBasicUserData();
    }

    /// <summary>
    /// Expects the combined key of the dictionary, the class's full name followed by the row's key.
    /// An unknown key writes nothing.
    /// </summary>
    public void RemoveCache(string key)
    {
        if (listDataCache.ListDataCaches.Remove(key)) SaveBasicUserData();
    }

    public void SaveBasicUserData()
    {
        // Path and content are fixed here, on the caller's side; later changes to the list can't
        // reach a write that is still waiting.
        var (path, content) = (FilePath, Encrypt(Encoding.UTF8.GetBytes(Json.Write(listDataCache))));
        writing = writing.ContinueWith(_ =>
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                SafeFile.Replace(path, content);
            }
            catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Line($"the list of pending rows can't be written: {e.Message}"); }
        }, TaskScheduler.Default);
    }

    /// <summary>Looks each row up and logs whether it is there. Only the save's own tables are asked: the names come from a file.</summary>
    public void PushToServel() => Run(PushToServelTask());

    IEnumerator<Wait> PushToServelTask()
    {
        if (!OstrelHelper.checkInternetAvail()) yield break;
        // Goes over a copy, since the list may change between frames, which would break the
        // enumeration.
        foreach (var entry in listDataCache.ListDataCaches.Values.ToList())
        {
            // Takes the last part of the full name: "Grimhold.PlayerDataModel" looks for
            // "PlayerDataModel". Names without a table are skipped.
            if (SaveTables.RowsOf(entry.type.Split('.')[^1]) is not { } table) continue;
            Log.Line($"pending in {table.Name}: {(Db.HasRow(table, entry.key) ? 1 : 0)} with the key {entry.key}");
            yield return Wait.Frame;
        }
    }

    static byte[] Encrypt(byte[] text)
    {
        var file = new byte[Head + text.Length];
        // Each write needs a fresh nonce, because AES-GCM breaks down when one is used twice with
        // the same key.
        RandomNumberGenerator.Fill(file.AsSpan(0, NonceSize));
        using var cipher = Cipher();
        cipher.Encrypt(file.AsSpan(0, NonceSize), text, file.AsSpan(Head), file.AsSpan(NonceSize, TagSize));
        return file;
    }

    static byte[] Decrypt(byte[] file)
    {
        // Checked first, as a shorter file would give a negative length below. The exception is of
        // the kind that OnCreated takes for damage.
        if (file.Length < Head) throw new CryptographicException("the file is cut short");
        var text = new byte[file.Length - Head];
        using var cipher = Cipher();
        cipher.Decrypt(file.AsSpan(0, NonceSize), file.AsSpan(Head), file.AsSpan(NonceSize, TagSize), text);
        return text;
    }
}
