/*
 * Checks the packing of text and records: Base64 alone, Base64 over a zlib stream, and JSON
 * records carried in the latter. StringToolbox throws on damaged input, while ZipDataToolbox,
 * built for saved data, answers with null or with the fallback it was given. The tests cover the
 * round trip, tolerated irregularities, a size limit and the names that may be unpacked.
 */
using System.Text;

namespace Grimhold.Tests;

public class PackedTextTests
{
    /// <summary>
    /// Lengths of 0 to 3 bytes go through each padding case, and the last text has characters of
    /// several bytes.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("f")]
    [InlineData("fo")]
    [InlineData("foo")]
    [InlineData("Mondlicht über ที่ 月")]
    public void TextComesBack(string text)
    {
        Assert.Equal(Convert.ToBase64String(Encoding.UTF8.GetBytes(text)), StringToolbox.Base64EncodeString(text));
        Assert.Equal(text, StringToolbox.Base64DecodeString(StringToolbox.Base64EncodeString(text)));
        var packed = StringToolbox.Base64ZipEncodeString(text);
        Assert.Equal(text, StringToolbox.Base64ZipDecodeString(packed));
        Assert.Equal(text, StringToolbox.Base64ZipDecodeString(packed + "\n"));
        // An A where padding stood decodes to extra zero bytes after the stream, and these must be
        // ignored.
        Assert.Equal(text, StringToolbox.Base64ZipDecodeString(packed.Replace('=', 'A')));
    }

    /// <summary>
    /// Padding in the middle ends a part, not the text: Zm8= is fo, Zm9v is foo, Zm8= is fo again.
    /// </summary>
    [Fact]
    public void PartsMayBeJoined() => Assert.Equal("fofoofo", StringToolbox.Base64DecodeString("Zm8=Zm9vZm8="));

    [Fact]
    public void DamagedTextIsAnErrorOfTheCaller()
    {
        // Good Base64 around something other than zlib is a data error; characters outside the
        // alphabet are a format error.
        Assert.Throws<InvalidDataException>(() => StringToolbox.Base64ZipDecodeString(StringToolbox.Base64EncodeString("no zlib stream")));
        Assert.Throws<FormatException>(() => StringToolbox.Base64DecodeByteArray("b*d!"));
    }

    [Fact]
    public void ATinyTextCannotFillTheMemory()
    {
        // 65 MiB of spaces shrink to less than 200,000 characters, so the limit has to apply to
        // the unpacked size, not to the input.
        var bomb = StringToolbox.Base64ZipEncodeString(new string(' ', 65 << 20));
        Assert.True(bomb.Length < 200_000);
        Assert.Throws<InvalidDataException>(() => StringToolbox.Base64ZipDecodeString(bomb));
    }

    [Fact]
    public void RecordsTravelAsText()
    {
        var level = new LevelModel
        {
            id = 7,
            zoneId = 3,
            listWaveLevel = [new() { listEnemy = [new() { enemyID = 5, startPos = new(1, 2) }] }]
        };
        var back = ZipDataToolbox.LoadZipJsonData<LevelModel>(ZipDataToolbox.GetZipJsonData(level))!;
        Assert.Equal((7, 3, 5, new Vector2(1, 2)),
            (back.id, back.zoneId, back.listWaveLevel[0].listEnemy[0].enemyID, back.listWaveLevel[0].listEnemy[0].startPos));

        List<LevelModel> list = [level];
        // Empty text gives null even when a fallback is passed; only damaged text gives the
        // fallback back, with one line in the log.
        Assert.Null(ZipDataToolbox.LoadZipJsonData(list, ""));
        LoggedErrors.Expect("unpacking");
        List<string> log = [];
        Log.Sink = log.Add;
        Assert.Equal([level], ZipDataToolbox.LoadZipJsonData(list, "damaged"));
        // The sink is static and would otherwise keep collecting from other tests.
        Log.Sink = null;
        Assert.Single(log);
    }

    [Fact]
    public void OnlyTablesOfTheSaveAreUnpackedByName()
    {
        // The name chooses the type, so a name that is not a table of the save gives null even
        // though the text itself unpacks.
        var text = ZipDataToolbox.GetZipJsonData(new CannonDBModel { id = 2, level = 9 });
        Assert.Equal(9, Assert.IsType<CannonDBModel>(ZipDataToolbox.LoadZipJsonData("CannonDBModel", text)).level);
        Assert.Null(ZipDataToolbox.LoadZipJsonData("GameDataManager", text));
        Assert.Null(ZipDataToolbox.LoadZipJsonData("CannonDBModel", ""));
    }
}
