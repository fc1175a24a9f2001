using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Keeps what has been granted until the moment has come to show it: the wheel has to stop first.</summary>
public sealed class Payout(CurrencySource source)
{
    readonly List<(Reward Reward, GameItemManager.HeroGift Hero)> given = [];
    double tokens;

    public Payout Give(params IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards) Note(reward, GameItemManager.GetInstance().Grant(reward, source));
        return this;
    }

    /// <summary>Grants tokens. They are no kind of reward, and come alone.</summary>
    public Payout GiveTokens(double amount)
    {
        Player.IncreaseToken(tokens = amount, source);
        return this;
    }

    /// <summary>Adds something that was granted elsewhere, such as the contents of a chest.</summary>
    public void Note(Reward reward, GameItemManager.HeroGift hero) => given.Add((reward, hero));

    /// <summary>Shows all of it. Plain money counts up in its own popup.</summary>
    public void Show(string vipText = "")
    {
        if (given.TrueForAll(one => one.Reward.Kind is Coins or Gem or Scrap))
            Main.ShowPopupAddMoney(Sum(Coins), Sum(Gem), Sum(Scrap), tokens, 0, vipText);
        else Main.ShowPopupGranted(given);
    }

    /// <summary>How much of a currency is in it.</summary>
    public double Of(Currency money)
    {
        if (money == Currency.Coins) return Sum(Coins);
        if (money == Currency.Gems) return Sum(Gem);
        if (money == Currency.Scrap) return Sum(Scrap);
        if (money == Currency.ResearchPoints) return Sum(ResearchPoint);
        return money == Currency.Tokens ? tokens : 0;
    }

    double Sum(BonusItems.BonusItemType money) => given.Sum(one => one.Reward.Kind == money ? (double)one.Reward.Amount : 0);
}
