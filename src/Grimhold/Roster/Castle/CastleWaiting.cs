namespace Grimhold;

/// <summary>The castle's free upgrade.</summary>
sealed class CastleWaiting() : Waiting("Castle", "TabHeroes")
{
    public override int Count => CastleUpgrade.Level == 1 ? 1 : 0;
}
