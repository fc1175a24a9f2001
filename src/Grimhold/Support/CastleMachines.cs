namespace Grimhold;

/// <summary>Holds the machines of a battle: what is bought while it goes on joins the fight at once.</summary>
public sealed class CastleMachines : Component
{
    protected override void OnCreated() => Listen(Cannons.GetInstance().Changed, Follow);

    void Follow(CannonModel cannon)
    {
        if (!Node.IsActive) return;
        foreach (var machine in Node.Children)
        {
            if (machine.GetBelow<CannonDevice>(inactive: true) is not { } device || device.cannonID != cannon.id) continue;
            machine.IsOn = true;
            machine.GetBelow<CannonControl>(inactive: true)?.Node.IsOn = true;
            if (machine.Get<AutoGunShot>() is { } gun) gun.ReloadCannonData();
            else device.ReloadCannonData();
        }
    }
}
