namespace Grimhold;

public sealed partial class PlayerModel
{
    /// <summary>The stats of the hero in use.</summary>
    public HeroData _mainHeroData = new();

    /// <summary>The damage that all heroes of the player do in a second, together.</summary>
    public double GetTotalDPS()
    {
        double total = 0;
        var stats = new HeroData();
        foreach (var hero in listMainCharacter.listCharacters)
        {
            stats.SetHeroModel(hero);
            total += stats.GetHeroDamage() * stats.GetHeroAtkRate();
        }
        return total;
    }
}
