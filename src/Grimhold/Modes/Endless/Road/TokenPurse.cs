namespace Grimhold;

/// <summary>Shows the tokens that the player has to spend on the road.</summary>
public sealed class TokenPurse : Component
{
    public Label lblPurse;

    protected override void OnCreated() => Watch(Wallet.Changed, Show);

    void Show() => lblPurse.Write($"{new ShortNumber(Math.Floor(Player.token))}");
}
