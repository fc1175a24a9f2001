namespace Grimhold;

/// <summary>A row of the save that is marked as pending: the full name of its class, and its key.</summary>
public sealed class DataCacheModel
{
    public string type = "", key = "";
    public List<string> subPath = [];
}
