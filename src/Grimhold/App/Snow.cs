namespace Grimhold;

/// <summary>Lets snow fall where its node stands, unless the player has switched it off.</summary>
public sealed class Snow : Component
{
    public Particles flakes;

    protected override void OnEnabled() => Follow();

    public void Follow() => flakes.Node.IsOn = Prefs.GetInt("Snow_FX", 1) == 1;
}
