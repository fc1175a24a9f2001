namespace Grimhold;

/// <summary>The panel for a hero who has not joined yet: a battle to try him in, and the pack that brings him, if there is one.</summary>
public sealed class HeroPackUI : Component
{
    public PackView packObj;

    /// <summary>Raised when the hero has joined.</summary>
    public Signal Bought { get; set; } = new();

    int hero;

    protected override void OnCreated() => packObj.btnBuy.Bought += () => Bought.Raise();

    public void SetHeroPack(int charID)
    {
        var pack = Newcomers.PackOf(hero = charID);
        packObj.Node.IsOn = pack is not null;
        if (pack is not null) packObj.Show(pack.packID);
    }

    public void TrialAction()
    {
        Game.trialTestHero = hero;
        Main.goToScecen("TrialScene");
    }
}
