namespace Grimhold;

/// <summary>The badge of the castle's free upgrade.</summary>
sealed class CastleWaiting() : Waiting("Castle", "TabHeroes")
{
    public override int Count => CastleUpgrade.Level == 1 ? 1 : 0;
}
