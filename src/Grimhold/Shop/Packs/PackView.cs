using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Shows one pack wherever it is offered: it fills those parts that its template has. What it shows is the very <see cref="Purchase"/> that
/// the store would grant now.
/// </summary>
public sealed class PackView : Component
{
    /// <summary>The id of the pack that is shown whenever this comes on; 0 until code has named one.</summary>
    public int packID;
    /// <summary>How many rewards have a cell; further ones are only counted.</summary>
    public int mostCells = 12;

    public PackButton btnBuy;
    public Label? lblName, lblDes, lblRarity, lblRealPrice, lblSale, lblNumbItem;
    /// <summary>Tells when the pack's hero would join for nothing.</summary>
    public Label? lblJoins;
    public Node? saleObj;
    /// <summary>The marks that a pack was never bought, and that buying it ends the ads.</summary>
    public Node? lbl1stBuy, noAdsObj;
    public RewardRow? listItemBonus;

    [NotCopied] public Purchase? Shown { get; private set; }
    /// <summary>The discount that is shown in place of the catalogue's.</summary>
    [NotCopied] public float? SalePercent { get; set; }

    protected override void OnCreated() => Listen(IAPMoneyController.Instance().OnIapSuccess, _ => Show(packID));
    protected override void OnEnabled() => Show(packID);

    /// <summary>Shows a pack. One that the store doesn't know changes nothing.</summary>
    public void Show(int pack)
    {
        if (Purchase.Of(pack) is not { Pack: { } model } purchase) return;
        packID = pack;
        Shown = purchase;
        btnBuy.Pack = pack;
        lblName?.Term = model.packName;
        lblDes?.Term = model.description;
        lblRarity?.Term = $"{model.rarityType}";
        ShowSale(purchase.Tariff, SalePercent ?? model.salePecent);
        int? joins = HeroPacks.JoinsAt(model);
        lblJoins?.Node.IsOn = joins is not null;
        lblJoins?.Text = Texts.Format("hero_joins_free", joins ?? 0);

        List<Reward> all = [.. purchase.Rewards.OrderBy(reward => Modesty(reward, model)), .. purchase.Extras];
        listItemBonus?.Show([.. all.Take(mostCells)]);
        lblNumbItem?.Text = all.Count > mostCells ? $"+{all.Count - mostCells}" : "";
        lbl1stBuy?.IsOn = !IAPStoreManager.GetInstance().CheckIAPPackage(pack);
        noAdsObj?.IsOn = Player.removeAds != 1;
    }

    void ShowSale(Tariff tariff, float percent)
    {
        bool isSale = percent is > 0 and < 100;
        saleObj?.IsOn = isSale;
        lblSale?.Text = Texts.Format("sale_percent", percent);
        lblRealPrice?.Text = isSale ? $"<s>{tariff.PriceTextBefore(percent)}</s>" : "";
    }

    /// <summary>Faces come first, and money in a pack that is bought for it.</summary>
    static int Modesty(Reward reward, InAppModel pack) => reward.Kind switch
    {
        MainHero or AllyHero => 0,
        Gem => 1,
        var kind when pack.iapType == IAPType.Resource && Reward.IsMoney(kind) => 1,
        ItemWeapon or ItemArmor or ItemArtifact => 2,
        _ => 3
    };

    public void ShowPopupDetail()
    {
        if (Shown?.Pack is { } pack) Main.ShowPopupIAPDetail(pack);
    }
}
