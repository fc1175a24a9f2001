using System.Text;
using System.Text.Json;

namespace Grimhold;

/// <summary>Reads definition files into records.</summary>
public static class FileUtils
{
    /// <summary>Makes a new record from the definition file of this name.</summary>
    public static T LoadJsonFile<T>(string name) => Read<T>(name, Bytes(name));

    /// <summary>Makes a new record from a packed definition file, such as "Level/Level_1_1".</summary>
    public static T LoadTextEncodeFile<T>(string path) =>
        Read<T>(path, StringToolbox.Decompress(StringToolbox.Base64DecodeByteArray(Encoding.ASCII.GetString(Bytes(path)))));

    static byte[] Bytes(string path) =>
        Assets.Bytes(path) ?? throw new FileNotFoundException($"the definition file \"{path}\" is missing", path);

    static T Read<T>(string path, byte[] text)
    {
        try { return Json.Read<T>(text); }
        catch (JsonException e) { throw new InvalidDataException($"\"{path}\": {e.Message}", e); }
    }
}
