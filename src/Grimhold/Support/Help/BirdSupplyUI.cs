namespace Grimhold;

/// <summary>A goose that flies over the street with savings. Birds of events carry what the event collects.</summary>
public sealed class BirdSupplyUI : FlyingHelp
{
    static readonly Stored<int> birds = Stored.Int("NumbBirdSupply");
    /// <summary>After so many geese some carry no gems, some no scrap.</summary>
    const int Generous = 5;
    /// <summary>Birds of events carry gems until the player has found so much in a day, a long evening's catch.</summary>
    const int GemsUpTo = 60;
    const float Between = 0.4f;
    /// <summary>How far from the middle the words can be read; farther out controls lie over them.</summary>
    const float WordsReach = 2.7f;

    /// <summary>The hint that tells in words what to do.</summary>
    public Node hintObj;
    public TextDamage _txtCoins, _txtCash, _txtScrap, _txtEvent;
    public bool isEvent, isBigEvent;

    bool isNew;

    protected override void OnCreated()
    {
        isNew = birds.Value == 0;
        hintObj.IsOn = false;
    }

    protected override void OnFrame()
    {
        if (isNew) hintObj.IsOn = Math.Abs(Node.X) < WordsReach;
    }

    protected override void ClaimAirdrop()
    {
        if (isEvent) GiveEvent();
        else Give();
        Save.SavePlayerData();
    }

    void Give()
    {
        bool isEndless = Game.gamePlayType == GamePlayType.EndLess;
        double help = isEndless ? AirDropManager.HelpCoins : Castle?.GetHeroHelpCoinsUpgrade() ?? 0;
        var (low, high) = help * 0.125 < 200 ? (200, AirDropManager.FirstHelp) : (help * 0.125, help * 0.25);
        double coins = Math.Floor(Math.Min(low + (high - low) * Rand.Value, AirDropManager.MostHelp));
        int gems = Rand.Range(5, 10), scrap = Rand.Range(50, 200), caught = birds.Value;
        if (caught > Generous)
        {
            if (IsMissing) gems = 0;
            if (IsMissing) scrap = 0;
        }
        birds.Value = caught + 1;
        if (isEndless) Player.IncreaseToken(coins, CurrencySource.BirdSupply);
        else Player.IncreaseMoney(coins, CurrencySource.BirdSupply);
        Player.IncreaseDiamond(gems, CurrencySource.BirdSupply);
        Player.IncreaseScrap(scrap, CurrencySource.BirdSupply);
        Run(Tell((_txtCoins, isEndless ? 1 : 0, coins), (_txtCash, 0, gems), (_txtScrap, 0, scrap)));
    }

    /// <summary>Draws whether a gain is missing, which one in three is.</summary>
    static bool IsMissing => Rand.Range(0, 3) == 0;

    void GiveEvent()
    {
        int found = isBigEvent ? Rand.Range(2, 5) : 1, gems = Rand.Range(3, 6) * (isBigEvent ? 2 : 1);
        int today = HalloweenDBDataAsset.GetHalloweenCandy();
        if (today >= GemsUpTo) gems = 0;
        HalloweenDBDataAsset.SetHalloweenCandy(today + found);
        XmasEventDBAssetData.SetXMasDeer(XmasEventDBAssetData.GetXMasDeer() + found);
        Player.IncreaseDiamond(gems, CurrencySource.BirdSupply);
        Run(Tell((_txtEvent, 0, found), (_txtCash, 0, gems)));
    }

    /// <summary>Shows one gain after the other.</summary>
    static IEnumerator<Wait> Tell(params (TextDamage Text, int Icon, double Amount)[] gains)
    {
        foreach (var (text, icon, amount) in gains)
        {
            if (amount < 1) continue;
            text.ShowText2($"<sprite={icon}> +{OstrelHelper.FormatGameMoney(amount)}");
            yield return Wait.Seconds(Between);
        }
    }
}
