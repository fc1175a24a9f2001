using System.Text.Json;

namespace Grimhold;

/// <summary>The remote tuning of a desktop: "tuning.json" in the data folder, one object with the keys of RemoteSettingSaveGame.</summary>
static class TuningFile
{
    const string FileName = "tuning.json";

    /// <summary>Settings that are on where no service is there to switch them on.</summary>
    static readonly string[] switchedOn = ["SaleOff", "adsX2CityTaxTax", "x5CityTaxIAP"];

    /// <summary>What the file says, if there is one. None if it is not understood: the last answer then holds.</summary>
    public static Dictionary<string, string>? Read()
    {
        var answer = switchedOn.ToDictionary(key => key, _ => "1");
        var path = DataFolder.PathOf(FileName);
        if (!File.Exists(path)) return answer;
        try
        {
            foreach (var one in JsonElement.Parse(SafeFile.ReadText(path)).EnumerateObject())
                answer[one.Name] = one.Value.ValueKind switch
                {
                    JsonValueKind.True => "1",
                    JsonValueKind.False => "0",
                    _ => one.Value.ToString()
                };
            return answer;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException || SafeFile.IsRefusal(e))
        {
            Log.Warn($"{FileName} is passed over: {e.Message}");
            return null;
        }
    }
}
