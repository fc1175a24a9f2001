namespace Grimhold;

/// Signs over an enemy that tell what strengthens it.
public sealed class BuffDebuffIconController : Component
{
    public Node _armorIcon;

    public void ShowBuff(BuffType type)
    {
        if (type == BuffType.Armor) _armorIcon.IsOn = true;
    }

    public void HideAll() => _armorIcon.IsOn = false;
}
