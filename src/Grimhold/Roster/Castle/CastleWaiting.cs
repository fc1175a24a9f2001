namespace Grimhold;

/// <summary>
/// The badge of the castle's free upgrade, and of allies none of whom stands on the wall: whoever closed the game in the middle of the
/// lesson would not find back.
/// </summary>
sealed class CastleWaiting() : Waiting("Castle", "TabHeroes")
{
    public override int Count => CastleUpgrade.Level == 1 || AllyRoster.All.Count > 0 && !AllyRoster.All.Exists(LineUp.Holds) ? 1 : 0;
}
