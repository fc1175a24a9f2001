using System.Text;

namespace Grimhold;

/// <summary>Single records as packed text: the form in which saves travel.</summary>
public static class ZipDataToolbox
{
    /// <summary>Packs a record into text; "" if it can't be written.</summary>
    public static string GetZipJsonData<T>(T record)
    {
        try { return StringToolbox.Base64ZipEncodeString(Json.Write(record, indented: true)); }
        catch (Exception e)
        {
            Log.Error($"packing a {typeof(T).Name}", e);
            return "";
        }
    }

    /// <summary>Reads a record from packed text. None for an empty text; a damaged one is an error for the caller.</summary>
    public static T? LoadZipJsonData<T>(string text) where T : class =>
        text == "" ? null : Json.Read<T>(StringToolbox.Base64ZipDecodeString(text));

    /// <summary>
    /// Reads a row for a table of the save from packed text. None for an empty or damaged text, and for a table that the save doesn't have:
    /// the names come from outside.
    /// </summary>
    public static object? LoadZipJsonData(string table, string text)
    {
        if (text == "" || SaveTables.RowsOf(table) is not { } row) return null;
        try { return Json.Read(row, Encoding.UTF8.GetBytes(StringToolbox.Base64ZipDecodeString(text))); }
        catch (Exception e)
        {
            Log.Error($"unpacking a row of {table}", e);
            return null;
        }
    }

    /// <summary>Reads a record from packed text and adds it to the list; a damaged one is logged and left out.</summary>
    public static List<T>? LoadZipJsonData<T>(List<T> list, string text) where T : class
    {
        if (text == "") return null;
        try { list.Add(LoadZipJsonData<T>(text)!); }
        catch (Exception e) { Log.Error($"unpacking a {typeof(T).Name}", e); }
        return list;
    }
}
