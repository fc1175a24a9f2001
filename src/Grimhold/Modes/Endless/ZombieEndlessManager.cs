namespace Grimhold;

/// <summary>Sends the enemies of the endless road, and counts the heroes who have fallen on it.</summary>
public class ZombieEndlessManager : Component
{
    /// <summary>None in all other battles.</summary>
    public static ZombieEndlessManager? Instance => Scene.Single<ZombieEndlessManager>();

    public void OnHeroDie() { }
    public void OnHeroReborn() { }
}
