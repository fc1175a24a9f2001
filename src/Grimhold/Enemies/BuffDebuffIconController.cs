namespace Grimhold;

/// <summary>Shows signs on an enemy that tell what strengthens him.</summary>
public sealed class BuffDebuffIconController : Component
{
    public Node _armorIcon;
    /// <summary>The signs that rise from his feet when a skill helps him.</summary>
    public Node? strengthened, mended;

    public void ShowBuff(BuffType type)
    {
        if (type == BuffType.Armor) _armorIcon.IsOn = true;
    }

    public void HideAll() => _armorIcon.IsOn = false;

    public void ShowHelp(Node on, ZombieSkillModel skill)
    {
        if ((skill.OnlyMends ? mended : strengthened) is { } effect) Pool.Find("VFXPool")?.Take(effect, on.WorldPosition, on);
    }
}
