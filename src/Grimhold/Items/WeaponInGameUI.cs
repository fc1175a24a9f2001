namespace Grimhold;

/// The weapon row of a hero on the battle screen.
public class WeaponInGameUI : Component
{
    public void SetHero(CharacterModel hero) { }
}
