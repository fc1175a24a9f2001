namespace Grimhold;

/// <summary>An ally whose presence strengthens the heroes for the whole battle; her skill is a snow storm.</summary>
public sealed class SeraphHero : SupportHeroInGameController
{
    const float GiftAfter = 1;

    static readonly SkillModel gift = new()
    {
        atkRatePercent = 20,
        damagePercentIncrease = 20,
        Kind = SkillKind.Passive,
        skillTypes = SkillType.BulfAll,
        targetType = SkillTarget.Hero,
        spritePath = "ui+skill_ally_aurelle",
        prefabPath = "HeroStrengthened"
    };

    /// <summary>The template of the storm. It is made for the first cast and kept.</summary>
    public Node storm;

    MageSkill3Control? skill3Controll;

    public override void SetAlliesHero(CharacterModel hero, bool showSkill)
    {
        base.SetAlliesHero(hero, showSkill);
        CallLater(GiftAfter, static () => Castle?.BulfFromAlly(gift));
    }

    protected override void Cast(SkillModel skill, bool byHand)
    {
        skill3Controll = skill3Controll.OrNull() ?? storm.CopyAt(Vector2.Zero).Get<MageSkill3Control>()!;
        skill3Controll.StartUsedSkill(StrengthOf(skill));
    }
}
