namespace Grimhold;

/// <summary>
/// Sends the enemies of a battle: this part holds what a mode can change about the player's heroes. Only the endless road does.
/// </summary>
public abstract partial class BattleWaves
{
    /// <summary>Tells whether the prices of levels on the endless road grow evenly, and not in steps of ten.</summary>
    public virtual bool HasEvenPrices => false;

    /// <summary>How many times as much the coins are worth that taps bring.</summary>
    public virtual int CoinFactor => 1;

    /// <summary>The most that crate, drone and goose bring: the coins of a battle, on the endless road the tokens of a kilometre.</summary>
    public virtual double MostHelp => BattlePay.Coins;

    /// <summary>Answers who takes the place of one of the player's heroes on the wall: he himself, or a copy of him.</summary>
    public virtual CharacterModel Fighter(CharacterModel hero) => hero;

    /// <summary>Called when a hero has fallen.</summary>
    public virtual void OnHeroDie() { }

    /// <summary>Called when a fallen hero stands again.</summary>
    public virtual void OnHeroReborn() { }
}
