using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The base of the popups that show what a crate or the help drone has brought.</summary>
public abstract class ParcelPopup : Component, IBattlePopup
{
    public abstract void Fill();

    protected static void Show(AirdropData drop, List<Reward> rewards, List<ItemEndGameRewardUI> cells)
    {
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Node.IsOn = i < rewards.Count;
            if (i >= rewards.Count) continue;
            cells[i].Show(rewards[i]);
            if (!IsTokens(rewards[i])) continue;
            cells[i].imgItem.Sprite = Sprites.Get("ui/icon_token");
            cells[i].lblNumb?.Text = OstrelHelper.FormatGameMoney(drop.coins);
        }
    }

    /// <summary>
    /// Tells whether a reward is shown as tokens. On the endless road coins are: their amount follows the heroes' levels there, which would
    /// drown the campaign.
    /// </summary>
    static bool IsTokens(Reward reward) => reward.Kind == Coins && Game.gamePlayType == GamePlayType.EndLess;

    public static void Grant(AirdropData drop, List<Reward> rewards, CurrencySource source)
    {
        foreach (var reward in rewards)
            if (IsTokens(reward)) Player.IncreaseToken(Math.Floor(drop.coins), source);
            else GameItemManager.GetInstance().Grant(reward, source);
        Save.SavePlayerData();
    }

    public void ClaimAction() => this.CloseOwnPopup();
}
