namespace Grimhold;

/// <summary>The icon of a running boost, with the time it has left.</summary>
public sealed class BuffInfoUI : Component
{
    const float Step = 0.2f;

    static readonly Color spent = new(70, 66, 100);

    /// <summary>The icon, and the ring around it: the same picture in full light, over a dark one, which empties with the time.</summary>
    public Image _skillIcon, _cooldownRing;
    public Label lblTime;
    public CanvasGroup group;

    /// <summary>Shows a skill. Without a hero it comes from an ally, whose skill names its picture, or from a battle item.</summary>
    public void Init(SkillModel skill, CharacterModel? hero)
    {
        _skillIcon.Sprite = _cooldownRing.Sprite = hero is not null
            ? GameAssetDataManager.instance.heroSkillIConData.GetSkillIcon(hero.charID, skill.skillID)
            : OstrelHelper.LoadSkillImage(skill.spritePath)
                ?? GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(skill.skillID)?.Image;
        bool isTimed = skill is { Kind: SkillKind.Active, duaration: > 0 };
        _skillIcon.Tint = isTimed ? spent : Color.White;
        _cooldownRing.Fill = 0;
        lblTime.Text = "";
        group.Alpha = 1;
        StopRoutines();
        if (isTimed) Run(Count(skill.duaration));
    }

    IEnumerator<Wait> Count(float duration)
    {
        for (float left = duration; left > 0;)
        {
            _cooldownRing.Fill = left / duration;
            yield return Wait.Seconds(Step);
            left -= Step;
            lblTime.Write($"{Math.Max(0, (int)left)}");
        }
    }
}
