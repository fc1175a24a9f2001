namespace Grimhold;

/// <summary>What developers see over every scene. While it exists the cheats are on.</summary>
public sealed class DeveloperTools : Component
{
    protected override void OnCreated() => Scenes.Loaded += AddMeter;
    protected override void OnDestroyed() => Scenes.Loaded -= AddMeter;

    /// <summary>Leads through the states of the knife game with the keys F1 to F3.</summary>
    protected override void OnFrame()
    {
        if (Scene.Single<Main_control>() is not { Node.IsActive: true } knives) return;
        if (Keys.Pressed(Key.F1)) knives.change_to_main_menu();
        if (Keys.Pressed(Key.F2)) knives.change_to_gaming();
        if (Keys.Pressed(Key.F3)) knives.change_to_game_over(true);
    }

    /// <summary>Adds the meter to a battle, where it counts anew.</summary>
    static void AddMeter(string _scene)
    {
        if (Castle is not null) Templates.Get<HeroDPSDebug>().Copy();
    }
}
