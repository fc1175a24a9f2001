namespace Grimhold;

/// <summary>What developers see over every scene. While it exists the cheats are on.</summary>
public sealed class DeveloperTools : Component
{
    protected override void OnCreated() => Scenes.Loaded += AddMeter;
    protected override void OnDestroyed() => Scenes.Loaded -= AddMeter;

    /// <summary>Adds the meter to a battle, where it counts anew.</summary>
    static void AddMeter(string _scene)
    {
        if (Castle is not null) Templates.Get<HeroDPSDebug>().Copy();
    }
}
