namespace Grimhold;

/// <summary>The money of the Endless tab, for where its screen covers the top bar.</summary>
public sealed class EndlessBalances : Component
{
    public BalanceUI research, gems, tokens;

    protected override void OnStarted()
    {
        research.Show(Currency.ResearchPoints);
        gems.Show(Currency.Gems);
        tokens.Show(Currency.Tokens);
    }
}
