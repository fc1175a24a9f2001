using System.Text.RegularExpressions;

namespace Grimhold;

/// <summary>
/// Looks whether what many screens tell reads the same everywhere: times to come, large amounts, and where the player is.
/// </summary>
static partial class OneForm
{
    [GeneratedRegex(@"\b(2[4-9]|[3-9]\d|\d{3,}):\d\d:\d\d")]
    private static partial Regex ManyHours { get; }

    /// <summary>
    /// Finds long numbers, but neither parts of a word or fraction nor percentages, nor those by which players are known.
    /// </summary>
    [GeneratedRegex(@"(?<![\w.]|ID )\d{5,}(?![\w%]|\s%)")]
    private static partial Regex ManyDigits { get; }

    /// <summary>Finds what doesn't count: tags, and paths as <see cref="DataFolder.Breakable"/> writes them.</summary>
    [GeneratedRegex(@"<[^>]*>|\S*\u200b[/\\]\S*")]
    private static partial Regex Unread { get; }

    /// <summary>Looks for something that is written in another form; none if all is well.</summary>
    public static string? Find()
    {
        var shown = Scene.All<Label>().FindAll(label => label.Node.IsActive && label.Text.Length > 0);
        foreach (var label in shown)
        {
            string text = Unread.Replace(label.Text, ""), where = $"\"{text}\" in {label.Node.Path}";
            if (ManyHours.IsMatch(text)) return $"{where} should tell the days, as {nameof(OstrelHelper.ForMatTimeCounterPVPSeason)} does";
            bool isName = label.IsPlain; // of a guest, say
            if (!ManyDigits.IsMatch(text) || isName || label.Node.Path.Contains("Debug")) continue; // developers want the whole number
            return $"{where} should be short, as {nameof(OstrelHelper.FormatGameMoney)} writes it";
        }
        if (GameDataManager.Known is null) return null; // the start has failed: whoever asked for a place now would open the save again
        var places = Enumerable.Range(1, Zone.Count).Select(zone => new StagePlace(zone, 1)).ToList();
        var streets = places.ConvertAll(place => place.ZoneName);
        bool hasCity = places.Exists(place => shown.Exists(label => label.Text.Contains(place.CityName)));
        return !hasCity && shown.Find(label => streets.Contains(label.Text)) is { } street
            ? $"{street.Node.Path} names a street without its city" : null;
    }
}
