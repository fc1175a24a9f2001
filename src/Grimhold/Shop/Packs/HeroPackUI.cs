namespace Grimhold;

/// <summary>For a hero who has not joined yet: a battle to try him in, and the pack that brings him, if there is one.</summary>
public sealed class HeroPackUI : Component
{
    public PackView packObj;

    /// <summary>He has joined.</summary>
    public Signal Bought { get; set; } = new();

    int hero;

    /// <summary>The cheapest that holds him, and of those the fullest.</summary>
    public static InAppModel? PackOf(int hero) => ListIAPManager.GetInstance().listInAppIAP.listInAppModel
        .Where(pack => pack.listBonusItems.Exists(entry => entry.bonusItemTypes == BonusItems.BonusItemType.MainHero && entry.itemID == hero))
        .OrderBy(pack => pack.priceUSD).ThenByDescending(pack => pack.coins).FirstOrDefault();

    protected override void OnCreated() => packObj.btnBuy.Bought += () => Bought.Raise();

    public void SetHeroPack(int charID)
    {
        var pack = PackOf(hero = charID);
        packObj.Node.IsOn = pack is not null;
        if (pack is not null) packObj.Show(pack.packID);
    }

    public void TrialAction()
    {
        Game.trialTestHero = hero;
        Main.goToScecen("TrialScene");
    }
}
