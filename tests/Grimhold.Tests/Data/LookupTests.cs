/*
 * Checks lookups of pictures and definition rows by key or number, above all what comes back when
 * nothing fits. Some fall back to a default picture, others give null, and callers depend on
 * which. The constructor restarts the world before each test, so the managers begin fresh.
 */
namespace Grimhold.Tests;

public class LookupTests
{
    public LookupTests() => World.Restart();

    /// <summary>
    /// A short code, a three-letter code and a full name each find their flag; an unknown country
    /// gets the English one.
    /// </summary>
    [Theory]
    [InlineData("de", "ui/flag_german")]
    [InlineData("BRA", "ui/flag_brazilians")]
    [InlineData("South korea", "ui/flag_korean")]
    [InlineData("zz", "ui/flag_english")]
    public void FlagsByCodeOrName(string country, string flag) =>
        Assert.Equal(flag, Definitions.Get<WorldFlagScriptAble>().GetSprite(country)!.Name);

    [Fact]
    public void PicturesByKey()
    {
        var pictures = GameAssetDataManager.instance;
        Assert.Equal("ui/icon_golden_star", pictures.currencySprData.GetSprite("golden star BALM").Name);
        // Ranks 0 and 1 share the first cell.
        Assert.Equal(["ui/cell_rank1", "ui/cell_rank1", "ui/cell_rank4"],
            new[] { 0, 1, 4 }.Select(rank => pictures.itemRankSpriteAssetData.GetRankSprite(rank).Name));
        // The expected error has to be announced before the lookup that logs it.
        LoggedErrors.Expect("no such money");
        Assert.NotNull(pictures.currencySprData.GetSprite("no such money")); // a claim goes on with a placeholder
    }

    [Fact]
    public void RowsByNumber()
    {
        var pets = GameAssetDataManager.instance.petAssetData;
        Assert.Equal(("idle", "run", "attack", "dead"),
            (pets.GetPetIdleAnim(2), pets.GetPetRunAnim(2), pets.GetPetAttackAnim(2), pets.GetPetDeadAnim(2)));
        // An unknown pet gives null, and so does skill number 0 of a known one.
        Assert.Equal((null, null, null), (pets.GetPetIdleAnim(99), pets.GetSkillIcon(2, 0), pets.GetSkillIcon(99, 1)));
        Assert.Equal((7, 2, 3),
            (Definitions.Get<DailyGiftAssetData>().GetDailyGiftModel(7)!.day, Definitions.Get<CityTaxAssetData>().GetCityWithID(2)!.id,
                Definitions.Get<StarRewardAssetData>("StarRewardAssetData").GetCityWithID(3)!.id));
        // The draw is random, so only its membership in the list can be checked.
        Assert.Contains(GameAssetDataManager.GetRandomReSearchSkill(),
            GameAssetDataManager.instance.reSearchSkillAssetData.listReSearchSkill);
    }

    [Fact]
    public void PicturesByNumber()
    {
        var pictures = GamePrefabsManager.instance;
        // No weapon and a weapon with an unknown number both get the first default picture.
        Assert.Same(pictures.weaponDefault[0], pictures.GetWeaponDefault(null));
        Assert.Same(pictures.weaponDefault[0], pictures.GetWeaponDefault(new() { charID = 99 }));
        // With item number -1 the raid ticket is shown, although the type says coins.
        Assert.Same(pictures.imgRaidTicket,
            pictures.GetBonusItemSprite(new() { itemID = -1, bonusItemTypes = BonusItems.BonusItemType.Coins }));
        Assert.Null(GameAssetDataManager.instance.heroSkillIConData.GetSkillIcon(1, 0));
        // The plus sign in the path stands for a slash.
        Assert.Equal("ui/skill_russet_1", OstrelHelper.LoadSkillImage("ui+skill_russet_1")!.Name);
    }
}
