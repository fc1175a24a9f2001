using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>What buying a product brings at this moment. Screens show its rewards; the store grants the same.</summary>
public sealed class Purchase
{
    static readonly IReadOnlyList<PackRule> allRules = [.. Components.OneOfEach<PackRule>()];

    readonly PackRule[] rules;
    readonly List<(Reward Reward, GameItemManager.HeroGift Hero)> given = [];

    public Tariff Tariff { get; }
    public int PackID => Tariff._id;
    /// <summary>The pack that is bought; none for a case.</summary>
    public InAppModel? Pack { get; }
    public List<Reward> Rewards { get; } = [];

    /// <summary>The things that come with the rewards, and are only shown: a new hero's first weapon and card.</summary>
    public List<Reward> Extras { get; }

    public bool IsForGood => rules.Any(rule => rule.IsForGood);

    /// <summary>The day of what another castle of the player's was granted before; none for what is bought now.</summary>
    public DateTime? Bought { get; private set; }

    /// <summary>Tells whether its time was over when it came, and it holds nothing else.</summary>
    public bool IsSpent { get; private set; }

    /// <summary>The purchase of a pack; none if the store has no such one.</summary>
    public static Purchase? Of(int packID) => IAPMoneyController.Instance().GetTarrifWithID(packID) is { } tariff ? new(tariff) : null;

    public Purchase(Tariff tariff)
    {
        Tariff = tariff;
        Pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(PackID);
        if (Pack is not null)
        {
            Set(Coins, (long)Pack.coins);
            Set(Gem, Pack.gem);
            Set(ResearchPoint, (long)Pack.reSearchPoint);
            Set(Scrap, (long)Pack.scrap);
            Set(HolyBalm, Pack.goldenStarBalm);
            Rewards.AddRange(Pack.listBonusItems.Select(Reward.Of));
        }
        rules = [.. allRules.Where(rule => rule.Covers(PackID))];
        foreach (var rule in rules) rule.Fill(this);
        Extras = [.. Rewards.SelectMany(GameItemManager.ExtrasOf)];
    }

    public long AmountOf(BonusItems.BonusItemType money) => Rewards.Where(reward => reward.Kind == money).Sum(reward => reward.Amount);

    /// <summary>Sets how much of a money the purchase holds; 0 for none.</summary>
    public void Set(BonusItems.BonusItemType money, long amount)
    {
        int at = Rewards.FindIndex(reward => reward.Kind == money);
        Rewards.RemoveAll(reward => reward.Kind == money);
        if (amount > 0) Rewards.Insert(at < 0 ? Rewards.Count : at, new(money, 0, amount));
    }

    /// <summary>Why it can't be granted whole; none if it can.</summary>
    public string? Fault() => Rewards.Count == 0 && rules.Length == 0 ? "it holds nothing, and no rule says what it does"
        : Rewards.Select(reward => reward.Fault()).FirstOrDefault(fault => fault is not null);

    // ---------------------------------------------------------------- granting

    /// <summary>
    /// Everything, and the row of the ledger that keeps it from coming twice, or nothing: see <see cref="SaveConnection.RunWhole"/>.
    /// </summary>
    internal void Grant(string orderId, CurrencySource source, DateTime? bought) => Db.RunWhole(() =>
    {
        Bought = bought;
        var inTime = rules.Where(rule => bought is not { } day || !rule.IsOver(PackID, day)).ToList();
        IsSpent = Rewards.Count == 0 && inTime.Count == 0;
        foreach (var rule in inTime) rule.Grant(this);
        if (IsSpent) IAPStoreManager.GetInstance().NotePast(orderId);
        else IAPStoreManager.GetInstance().NewIAPTransaction(orderId, PackID, Tariff.realPrice, bought);
        foreach (var reward in Rewards) given.Add((reward, GameItemManager.GetInstance().Grant(reward, source)));
        given.AddRange(Extras.Select(extra => (extra, default(GameItemManager.HeroGift))));
        if (Pack is { iapType: IAPType.Hero }) GameItemManager.GetInstance().CheckHeroEquip(Pack);
        Player.removeAds = 1; // whatever was bought
        Save.SavePlayerData();
    });

    /// <param name="isNew">False for what another castle had: it was reported when it was bought.</param>
    internal void Count(bool isNew)
    {
        int bought = Prefs.GetInt("numbInApp") + 1;
        Prefs.SetInt("numbInApp", bought);
        Prefs.SetInt("PurchasePlayer", 1);
        Prefs.SetFloat("totalMoneyBuy", Prefs.GetFloat("totalMoneyBuy") + (float)Tariff._money);
        GamePlayerRefUtil.SetUserNoAds();
        if (!isNew) return;
        AppsFlyerHelper.ReportPurchase(Tariff);
        Analytics.Log("InAppPurchase", new("numbBuy", bought), new("packID", PackID), new("stage", Player.stageID),
            new("zone", Player.zoneID));
        if (PackID is 20 or 21)
            Analytics.Log(PackID == 20 ? "buy_starter1" : "buy_starter2", new("level", StagePlace.Cleared.Index),
                new("value", Tariff._money));
    }

    /// <summary>Shows what purchases have brought: several in one popup, and what is equal in one cell.</summary>
    internal static void Show(List<Purchase> purchases)
    {
        var given = purchases.SelectMany(purchase => purchase.given).GroupBy(one => one.Reward with { Amount = 0 }, Together).ToList();
        if (purchases is [var only]) only.Show();
        else if (given.Count == 0) Main.ShowAlert("", Texts.Get("process_success"));
        else Main.ShowPopupGranted(given);

        static (Reward, GameItemManager.HeroGift) Together(Reward kind, IEnumerable<(Reward Reward, GameItemManager.HeroGift Hero)> all) =>
            (kind with { Amount = all.Sum(one => one.Reward.Amount) }, new(all.Any(one => one.Hero.IsNew), all.Sum(one => one.Hero.Cards)));
    }

    internal void Show()
    {
        if (rules.Any(rule => rule.Show(this))) return;
        if (Rewards.Count == 0) Main.ShowAlert("", Texts.Get("process_success"));
        else if (Rewards.TrueForAll(reward => reward.Kind is Coins or Gem))
            Main.ShowPopupAddMoney(AmountOf(Coins), AmountOf(Gem), 0, 0, 0, "");
        else Main.ShowPopupGranted(given);
    }
}
