namespace Grimhold;

/// <summary>The templates of the fighters, in the order of the heroes' ids. Each serves both sides.</summary>
public sealed class PrefabsPvpInGame : Component
{
    public List<HeroPvpInGameControl> prefabsMainHeroInGame = [];

    public HeroPvpInGameControl GetMainHero(int heroID, Node place) => Make(heroID, PvpHeroType.Player, place);
    public HeroPvpInGameControl GetOpponentHero(int heroID, Node place) => Make(heroID, PvpHeroType.Opponent, place);

    HeroPvpInGameControl Make(int heroID, PvpHeroType side, Node place)
    {
        var fighter = prefabsMainHeroInGame[heroID - 1].Node.Copy(place).Get<HeroPvpInGameControl>()!;
        fighter.heroType = side;
        fighter.Get<MoveHeroPvpControl>()!.canMove = side == PvpHeroType.Player;
        return fighter;
    }
}
