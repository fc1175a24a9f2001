/*
 * Checks the single values that the game keeps as text under a string key. Two tables of rows
 * drive the theories: one pairs a getter with its default, the other a setter with the text it
 * must leave behind. The rows hold lambdas, so an accessor runs inside the test and not while the
 * table is built. Stored goes round the accessors to the raw text, which tells a default that was
 * merely returned from one that was also written. The remaining tests plant odd text, or ask
 * before the save is open.
 */
namespace Grimhold.Tests;

public class PropertyTest : SaveTest
{
    static string? Stored(string key) => Db.Property(key);

    /// <summary>What a key reads as on a fresh save, and what the table holds afterwards.</summary>
    public static readonly TheoryData<string, Func<object>, object, string?> Defaults = new()
    {
        { "autotap.numb", () => AutotapNumbSaveData.GetNumbAutotap(), 0, null },
        { "boss.ticket", () => BossTicketDBAssetData.GetBossTicket(), 10, "10" },
        { "boss.ticketTime", () => BossTicketTimeDBAssetData.GetBossTicketTimeCounter(), "03/05/2026 14:25:00", "03/05/2026 14:25:00" },
        { "boss.bosspoint", () => BossPointDBAssetData.GetBossPoint(), 0.0, null },
        { "boss.bossDmg.tier3", () => BossDamageDBAssetData.GetBossDamage(3), 0.0, null },
        { "pvp.energytime", () => PVPEnergyTimeDBAssetData.GetEnergyTimeCounter(), "03/05/2026 14:25:00", "03/05/2026 14:25:00" },
        { "endless.prize", () => EndlessPrizeDBAsset.GetEndlessPrize(), "", null },
        { "endless.squad", () => EndlessSquadDBModel.GetEndlessSquad(), "", null },
        { "endless.auto", () => AutoSkillEndlessDBAccess.GetAutoSkill(), false, null },
        { "daily.quest.prize.4", () => DailyActivePointAssetDBData.GetDailyQuestActiveProgress(4), 1, "1" },
        { "auto.update.hero.2", () => AutoUpdateDBAssetData.GetAutoUpgradeStatus(2), 0, null },
        { "auto.update.time.hero.2", () => AutoUpdateDBAssetData.GetTimeAutoUpgrade(2), 0, null },
        { "xmas.event.data", () => XmasEventDBAssetData.GetXmasEventData(), 0, null },
        { "event.xmas.deer", () => XmasEventDBAssetData.GetXMasDeer(), 0, null },
        { "event.xmas.prize3", () => XmasEventDBAssetData.GetXMasPrizeStatus(3), 0, null },
        { "event.halloween", () => HalloweenDBDataAsset.GetHalloweenEventStatus(), 0, null },
        { "event.halloween.candy", () => HalloweenDBDataAsset.GetHalloweenCandy(), 0, null },
        { "herocard.numbcard", () => HeroCardAssetDBData.GetHeroCard(), -1, null },
        { "herosale.hero2", () => HeroCardSaleDBAssetData.GetHeroSaleOff(2), 0, "0" },
        { "herosale.numbcard", () => HeroCardSaleDBAssetData.GetHeroSaleCard(), 0, "0" },
        { "herosale.resettime", () => HeroCardSaleDBAssetData.GetHeroSaleTimeReset(), "03/05/2026 11:25:00", "03/05/2026 11:25:00" },
        { "rerollperk.numb", () => ReRollPerkDBAssetData.GetNumbRerollPerk(), 4, "4" },
        { "campaign.nightmare", () => CampaignPlayModeAssetData.GetCampaignPlayMode(), 0, "0" },
        { "campaign.mysterygift", () => LevelMysteryGiftAssetData.GetMysteryGiftCount(), 0, "0" },
        { "login.canClaim", () => LoginDBAccess.GetLoginClaim(), false, null },
        { "luckyspin.numb", () => LuckySpinDBAsset.GetLuckySpin(), 0, null },
        { "bossevent.data", () => BossEventServerAssetData.GetBossEventServerData(), "", null },
        { "bossevent.totalDMG", () => BossEventServerAssetData.GetBossEventTotalDMG(), 0.0, null },
        { "bossevent.round", () => BossEventServerAssetData.GetBossEventRound(), 0, null },
        { "bossevent.send.totalDMG", () => BossEventServerAssetData.GetBossEventLastSendTotalDMG(), -1.0, null },
        { "bossevent.point.numbEx", () => BossEventServerAssetData.GetBossPointNumbEx(), 0, null },
        { "starter_pack7", () => TimeCounterDBAssets.GetDateCounter("starter_pack7"), "03/05/2026 14:25:00", "03/05/2026 14:25:00" },
    };

    /// <summary>
    /// The rows hold delegates, which xUnit can't serialize to list them as separate cases, so they
    /// are enumerated when the test runs. The literal times among them match only a test clock that
    /// starts at a fixed moment.
    /// </summary>
    [Theory, MemberData(nameof(Defaults), DisableDiscoveryEnumeration = true)]
    public void AKeyThatWasNeverWrittenReadsAsItsDefault(string key, Func<object> read, object value, string? stored)
    {
        // The getter must run before the raw text is looked at, because some getters store their
        // default: boss.ticket returns 10 and leaves "10", while boss.bosspoint returns 0 and
        // leaves no row.
        Assert.Equal(value, read());
        Assert.Equal(stored, Stored(key));
    }

    /// <summary>What is written, under which key, and as what text.</summary>
    public static readonly TheoryData<Action, string, string> Writes = new()
    {
        { () => BossTicketDBAssetData.SetBossTicket(-3), "boss.ticket", "0" },
        { () => DailyActivePointAssetDBData.SetDailyQuestActiveProgress(-5, 4), "daily.quest.prize.4", "0" },
        { () => CampaignPlayModeAssetData.SetCampaignPlayMode(-1), "campaign.nightmare", "0" },
        { () => AutoSkillEndlessDBAccess.SetAutoSkill(true), "endless.auto", "1" },
        { () => BossPointDBAssetData.AddBossPoint(12.5), "boss.bosspoint", "12.5" },
        { () => BossDamageDBAssetData.SetBossDamage(1234567890123, 6), "boss.bossDmg.tier6", "1234567890123" },
        { () => XmasEventDBAssetData.SetXMasPrizeStatus(1, 3), "event.xmas.prize3", "1" },
        { () => AutoUpdateDBAssetData.SetAutoUpgradeTime(300, 2), "auto.update.time.hero.2", "300" },
        { () => HeroCardSaleDBAssetData.SetHeroSaleOff(9, 1), "herosale.hero1", "9" },
    };

    /// <summary>
    /// Negative counts are raised to zero before they are stored, so -3 tickets become "0"; true
    /// becomes "1", and large damage is written out in full without an exponent.
    /// </summary>
    [Theory, MemberData(nameof(Writes), DisableDiscoveryEnumeration = true)]
    public void ValuesAreStoredAsPlainText(Action write, string key, string stored)
    {
        // Opens the save first. Not every accessor does so itself, and a value that is set before
        // then is lost, as the last test shows.
        PlayerManager.GetInstance();
        write();
        Assert.Equal(stored, Stored(key));
    }

    [Fact]
    public void OddValuesAreReadAsWellAsPossible()
    {
        // "NaN" parses as a double without an error, and every sum it entered would become NaN
        // too, so it has to read as 0.
        Db.SetProperty("boss.bosspoint", "NaN");
        Assert.Equal(0, BossPointDBAssetData.GetBossPoint());
        Db.SetProperty("boss.ticket", " 7 ");
        Assert.Equal(7, BossTicketDBAssetData.GetBossTicket());
        // Reading 7 out of the padded text doesn't rewrite it: the raw value still has its spaces.
        Assert.Equal(" 7 ", new SqlDBAsset { saveKey = "boss.ticket" }.GetDataSave());
        Db.SetProperty("xmas.event.data", "a pack");
        Assert.Equal(0, XmasEventDBAssetData.GetXmasEventData());
    }

    [Fact]
    public void AValueThatIsNoNumberCountsAsItsDefaultAndHarmsNoOther()
    {
        Start();
        Db.SetProperty("boss.ticket", "many");
        Db.SetProperty("TreaSure.Key.1", "");
        Db.SetProperty("TreaSure.Key.2", "4");
        // A valid number, but far too large for a count, so totalOpen reads as 0.
        Db.SetProperty(TreasureContants.TreaSureTotalOpenPrefix, "1e99");
        Db.SetProperty(TreasureContants.TreaSureProgressOpenPrefix, "12");
        // After the restart the treasure values come from the planted rows and not from memory.
        StartAgain();
        var cases = ZombieSaveGameManager.instance._treasureSaveData;
        // Each key falls back alone: the empty text of key 1 gives 0, while key 2 beside it keeps
        // its 4 and the progress its 12.
        Assert.Equal((0, 4, 0, 12), (cases.GetTreasureKey(1), cases.GetTreasureKey(2), cases.totalOpen, cases.progressOpen));
        // Read twice on purpose: the next line wants a single log entry, so the complaint about
        // "many" may not be repeated at each read.
        Assert.Equal((10, 10), (BossTicketDBAssetData.GetBossTicket(), BossTicketDBAssetData.GetBossTicket()));
        Assert.Single(log, line => line.Contains("boss.ticket"));
    }

    [Fact]
    public void SomeKeysCanBeAskedForBeforeTheSaveIsOpen()
    {
        // Start is not called here, so there is nowhere to keep the 5, and the getter answers 0.
        HalloweenDBDataAsset.SetHalloweenCandy(5);
        Assert.Equal((0, 0), (HalloweenDBDataAsset.GetHalloweenCandy(), AutoUpdateDBAssetData.GetAutoUpgradeStatus(1)));
        // Neither the setter nor the getters opened the save as a side effect.
        Assert.Null(PlayerManager._instance);
    }
}
