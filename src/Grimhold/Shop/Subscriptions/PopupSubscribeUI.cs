using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The list of what a VIP gets.</summary>
public sealed class PopupSubscribeUI : Component
{
    /// <summary>The id of the pack that says what a VIP gets at once.</summary>
    public int packID = VipMembership.MonthPack;
    public List<Label> langGift;

    protected override void OnEnabled()
    {
        var pack = Purchase.Of(packID)!;
        string[] lines =
        [
            Line($"{pack.AmountOf(Gem)}", "sub_gift1"), Line($"{VipMembership.DailyGems}", "sub_gift2"),
            Line(OstrelHelper.FormatGameMoney(pack.AmountOf(Coins)), "sub_gift3"),
            Line("50%", "sub_gift4"), Line("20%", "sub_gift5"), $"<color=yellow>{Texts.Get("sub_gift6")}</color>"
        ];
        foreach (var (label, line) in langGift.Zip(lines))
        {
            label.Text = line;
            label.Node.IsOn = line != "";
        }

        static string Line(string amount, string term) => amount == "0" ? "" : Texts.Format(term, $"<color=yellow>{amount}</color>");
    }
}
