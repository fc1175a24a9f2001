namespace Grimhold;

/// <summary>The row of icons of what strengthens the player's side at the moment.</summary>
public sealed class BuffDebuffUIController : Component
{
    const float Blinks = 2, Blink = 0.4f;

    /// <summary>The node in which the icons stand.</summary>
    public Node _gridGroup;
    public BuffInfoUI _buffUIPrefab;
    public Pool _buffUIPool;

    readonly Dictionary<SkillModel, BuffInfoUI> _dicBuffDebuff = [];

    /// <summary>
    /// Shows the icon of a skill, one however often it strengthens. What lasts for some time goes; what a hero has learnt for good stays.
    /// </summary>
    public void AddBuff(SkillModel skill, CharacterModel? hero)
    {
        if (_dicBuffDebuff.ContainsKey(skill)) return;
        var icon = _dicBuffDebuff[skill] = _buffUIPool.Take(_buffUIPrefab, default, _gridGroup);
        icon.Init(skill, hero);
        if (skill.Kind == SkillKind.Active) Run(Remove(skill, icon));
    }

    IEnumerator<Wait> Remove(SkillModel skill, BuffInfoUI icon)
    {
        yield return Wait.Seconds(Math.Max(0, skill.duaration - Blinks));
        icon.group.FadeTo(0, Blink).Loops((int)(Blinks / Blink));
        yield return Wait.Seconds(Blinks);
        _buffUIPool.Return(icon);
        _dicBuffDebuff.Remove(skill);
    }
}
