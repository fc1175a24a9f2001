namespace Grimhold;

/// Sends the enemies of the endless road, and counts the heroes who have fallen on it.
public class ZombieEndlessManager : Component
{
    /// None in all other battles.
    public static ZombieEndlessManager? Instance => Scene.Single<ZombieEndlessManager>();

    public void OnHeroDie() { }
    public void OnHeroReborn() { }
}
