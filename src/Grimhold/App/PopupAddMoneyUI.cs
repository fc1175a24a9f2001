namespace Grimhold;

/// <summary>The popup with the money that the player has just received; its amounts count up one after the other.</summary>
public sealed class PopupAddMoneyUI : Component
{
    const float Before = 0.2f, Step = World.FixedStep;

    /// <summary>The labels of the amounts. Each stands in a cell that is seen only if there is some.</summary>
    public Label coins, gems, scrap, token, rp, stamina, bossTicket, goldenStarPoint;
    public Label lblVips;

    public void SetAddMoney(double coins, double gems, double scrap, double token, double rp, string vipText, double stamina)
    {
        (Label, double Amount)[] all =
            [(this.coins, coins), (this.gems, gems), (this.scrap, scrap), (this.token, token), (this.rp, rp), (this.stamina, stamina)];
        var gains = Array.FindAll(all, gain => gain.Amount > 0);
        Show(vipText, gains);
        Run(ShowMoney(gains));
    }

    public void ShowAddBossTicket(int numbBossTicket)
    {
        Show("", (bossTicket, numbBossTicket));
        bossTicket.Text = $"+{numbBossTicket}";
    }

    public void ShowAddGoldenStar(int numbGoldenPoint)
    {
        Show("", (goldenStarPoint, numbGoldenPoint));
        goldenStarPoint.Text = $"+{numbGoldenPoint}";
    }

    void Show(string vipText, params (Label Label, double)[] gains)
    {
        foreach (var label in new[] { coins, gems, scrap, token, rp, stamina, bossTicket, goldenStarPoint })
        {
            label.Text = "";
            label.Node.Parent!.IsOn = gains.Any(gain => gain.Label == label);
        }
        lblVips.Text = vipText;
        lblVips.Node.IsOn = vipText.Length > 0;
    }

    /// <summary>Lets the amounts count up, in ten steps each at most.</summary>
    IEnumerator<Wait> ShowMoney((Label Label, double Amount)[] gains)
    {
        yield return Wait.RealSeconds(Before);
        foreach (var (label, amount) in gains)
            for (double shown = 0; shown < amount;)
            {
                shown = Math.Min(amount, shown + amount / 10 + 1);
                label.Text = $"+{OstrelHelper.FormatGameMoney(shown)}";
                yield return Wait.RealSeconds(Step);
            }
    }
}
