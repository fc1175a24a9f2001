using System.Text.RegularExpressions;

namespace Grimhold.Tests;

/// <summary>Definitions are the same for everybody, whatever the player does.</summary>
public partial class DefinitionsStayTests : GameTest
{
    [Theory]
    [InlineData("progress 7 5 1:20 ally1", "monkey 150 lucky")]
    [InlineData("stage 3 5 1:60:2:6:2 2:30 ally1:9 cannon1:4", "wait 60")]
    public void ADayOfPlayChangesNone(params string[] day)
    {
        Do(day);
        var played = Definitions.Known.ToDictionary(file => file.Key, file => (Type: file.Value.GetType(), Text: TextOf(file.Value)));
        World.Restart(); // and nobody has read the save yet
        GameHost.Prepare();
        Assert.All(played, file => Assert.Equal(TextOf(Again(file.Value.Type, file.Key)), file.Value.Text));
    }

    static string TextOf(object record) => Noted().Replace(Json.Write(record.GetType(), record, indented: true), "");

    /// <summary>What an enemy's definition notes of itself when it is read.</summary>
    [GeneratedRegex("\"(trueBlood|trueDamage|originalSpeed)\".*")]
    private static partial Regex Noted();

    static object Again(Type type, string name) =>
        typeof(Definitions).GetMethod(nameof(Definitions.Get), 1, [typeof(string)])!.MakeGenericMethod(type).Invoke(null, [name])!;
}
