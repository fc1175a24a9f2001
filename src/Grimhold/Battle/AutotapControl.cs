namespace Grimhold;

/// <summary>Lets hands tap the street in the player's place, as long as there are seconds for it.</summary>
public sealed class AutotapControl() : TimeBank(GameConstant.AUTO_TAB, "isAutotab", unlimitedFrom: 100000, resumesAfter: 2)
{
    public static AutotapControl? instance => Scene.Single<AutotapControl>();

    public void AutoTapAction() => Switch();
    public void AddTabTime(int seconds) => Add(seconds);
    public void SaveTime() => Save();

    protected override void Work(bool isOn)
    {
        if (isOn) AutotapManager.instance?.ShowAutoTap();
        else AutotapManager.instance?.HideAutoTap();
    }
}
