namespace Grimhold;

/// A hero's row on the battle screen.
public class HeroIngameCellUI : Component
{
    public int heroIndex;
    public void SetHero(CharacterModel hero) { }
}
