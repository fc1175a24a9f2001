/*
 * Pins down how Json turns text into objects and back: which members take part, how keys, numbers
 * and enumerations are matched, and that bad input ends in a JsonException. Wave is the sample,
 * and its unusual starting values show whether a key was read or left alone.
 */
using System.Text.Json;

namespace Grimhold.Tests.Engine;

public class JsonTest
{
    public enum Kind { Normal, Boss, Free }

    public class Wave
    {
        public int id = -1;
        public long coins;
        public double delayTime = 4;
        public Kind Type = Kind.Free;
        public List<int> enemies = [1];
        public int[] goals = [];
        public string? note;
        public Vector2 startPos;
        public int Level { get; set; } = 1;
        public int Doubled => Level * 2;
    }

    [Fact]
    public void MissingKeysKeepTheConstructorsValuesAndUnknownOnesAreSkipped()
    {
        // "ID" does not match id, because case counts, and the id inside the unknown object is
        // skipped with it. A null for the list keeps [1].
        var wave = Json.Read<Wave>("""{ "ID": 5, "other": { "id": [3] }, "enemies": null, "note": null }""");
        Assert.Equal((-1, 4.0, Kind.Free, 1), (wave.id, wave.delayTime, wave.Type, wave.Level));
        Assert.Equal([1], wave.enemies);
    }

    /// <summary>
    /// Names joined by a comma are combined by their bits: Boss 1 and Free 2 give 3, which has no
    /// name of its own.
    /// </summary>
    [Theory]
    [InlineData("\"Boss\"", Kind.Boss)]
    [InlineData("1", Kind.Boss)]
    [InlineData("\"Boss,Free\"", (Kind)3)]
    public void ReadsEnumerationsByNameOrNumber(string text, Kind kind) =>
        Assert.Equal(kind, Json.Read<Wave>($$"""{ "Type": {{text}} }""").Type);

    [Fact]
    public void ReadsWholeNumbersWrittenWithAPoint()
    {
        // 5e12 does not fit an int, so this also covers reading a long from an exponent.
        var wave = Json.Read<Wave>("""{ "id": 3.0, "coins": 5e12, "delayTime": 2, "enemies": [1.0, 2] }""");
        Assert.Equal((3, 5_000_000_000_000, 2.0), (wave.id, wave.coins, wave.delayTime));
        Assert.Equal([1, 2], wave.enemies);
    }

    /// <summary>
    /// Besides broken syntax this covers null as the whole text, a fraction or 5,000,000,000 for an
    /// int, and an unknown name.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{ \"id\": 1")]
    [InlineData("{ \"id\": 1.5 }")]
    [InlineData("{ \"id\": 5000000000 }")]
    [InlineData("{ \"id\": \"one\" }")]
    [InlineData("{ \"Type\": \"Bos\" }")]
    [InlineData("<html>")]
    public void MalformedTextIsTheCallersError(string text) => Assert.Throws<JsonException>(() => Json.Read<Wave>(text));

    [Fact]
    public void WritesWhatItReads()
    {
        var text = Json.Write(new Wave { id = 2, Type = Kind.Boss, startPos = new(1.5f, -2), note = "Đồng <b>" });
        Assert.Contains("Đồng <b>", text);
        Assert.DoesNotContain("Doubled", text);
        var again = Json.Read<Wave>(text);
        Assert.Equal((2, Kind.Boss, new Vector2(1.5f, -2), "Đồng <b>"), (again.id, again.Type, again.startPos, again.note));
    }
}
