/*
 * Checks what the cells for rewards show for weapons, chests, materials, coins, gems and skills.
 * Cell builds a small template around the component under test, the test fills the cell with data,
 * and the texts, sprites and stars are compared, for packs as one string made by Look.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class RewardCellTests : AppTest
{
    /// <summary>
    /// The template takes the component's type name as its file and element name. Its nodes are
    /// named like the fields that the tests read, and the five images in starUI are the stars that
    /// can be lit.
    /// </summary>
    T Cell<T>() where T : Component
    {
        var name = typeof(T).Name;
        Add($"widgets/{name}.xml", $"""
            <widget><{name}/><label name="lblNumb"/><label name="lblName"/><image name="imgItem"/><image name="imgCenter"/>
            <node name="starUI"><ItemStarUI/><image count="5"/></node></widget>
            """);
        return Templates.Get(name).Copy().Get<T>()!;
    }

    static string Look(ItemBonusPackUI cell) =>
        $"{cell.lblNumb.Text}, {cell.lblName!.Text}, {cell.imgItem.Sprite!.Name}, {cell.imgCenter!.Sprite!.Name}, "
            + $"{cell.starUI!.Node.Children.Count(star => star.IsOn)}";

    /// <summary>
    /// Rank 0 is drawn like rank 1, with one star. The treasure gets the frame of rank 3 although
    /// its data say 1, and neither it nor the material shows stars.
    /// </summary>
    [Theory]
    [InlineData(ItemWeapon, 8, 2, 0, 1, "x2, Night-Watch Musket, items/weapon_night_watch_musket, ui/cell_rank1, 1")]
    [InlineData(ItemWeapon, 8, 1, 3, 5, "Lv 5, Night-Watch Musket, items/weapon_night_watch_musket, ui/cell_rank3, 3")]
    [InlineData(Treasure, 3, 4, 1, 1, "x4, Gold Key, items/chest_gold, ui/cell_rank3, 0")]
    [InlineData(Material, -1, 2, 1, 1, "2, Raid ticket, items/raid_ticket, ui/cell_rank1, 0")]
    public void PacksShowNumberOrLevel(BonusItems.BonusItemType kind, int id, int numb, int rank, int level, string expected)
    {
        var cell = Cell<ItemBonusPackUI>();
        cell.SetItemBonus(new() { bonusItemTypes = kind, itemID = id, numbItems = numb, itemRank = rank }, level);
        Assert.Equal(expected, Look(cell));
    }

    [Fact]
    public void PrizesShowTheAmountAndFollowTheLanguage()
    {
        var cell = Cell<ItemBonusPackUI>();
        cell.SetBonusItem(new() { bonusItemTypes = Coins, bonusValue = 2500, numbBonus = 3 });
        // 2500 for each of 3 prizes makes 7500, shown as 7.5K.
        Assert.Equal("7.5K, Coins, ui/icon_coin, ui/cell_rank1, 0", Look(cell));
        // The cell isn't filled again before the next check, so the name has to follow the
        // language by itself.
        Lang.setLanguage("German");
        Assert.Equal("Münzen", cell.lblName!.Text);
        cell.SetBonusGem(50);
        Assert.Equal(("+50", "Juwelen"), (cell.lblNumb.Text, cell.lblName.Text));
    }

    [Fact]
    public void CratesHoldTokensOnTheEndlessRoad()
    {
        var cell = Cell<AirdopItemUI>();
        cell.SetAirdropData(new() { value1 = 1500 });
        Assert.Equal(("1.5K", "Coins", "ui/icon_coin"), (cell.lblNumb.Text, cell.lblName.Text, cell.imgItem.Sprite!.Name));
        // The same data now mean tokens. The cell is filled once more, as the kind of game is
        // changed after the first filling.
        Game.gamePlayType = GamePlayType.EndLess;
        cell.SetAirdropData(new() { value1 = 1500 });
        Assert.Equal(("1.5K", "Tokens", "ui/icon_token"), (cell.lblNumb.Text, cell.lblName.Text, cell.imgItem.Sprite!.Name));
        // For a skill value1 chooses which one and value2 is the number, while for coins value1 is
        // the amount.
        cell.SetAirdropData(new() { airDropType = AirdropItemModel.AirDropType.Skill, value1 = 2, value2 = 3 });
        Assert.Equal(("x3", "Mortar and Tea"), (cell.lblNumb.Text, cell.lblName.Text));
    }
}
