namespace Grimhold;

/// <summary>An ally who mends the wall as long as it is hurt; her skill strengthens everybody on it.</summary>
public sealed class WhiteMageHero : SupportHeroInGameController
{
    const float ShareOfDamage = 0.5f;

    /// <summary>What is seen while she mends, over her pot and along the wall.</summary>
    public Node steam, onWall;

    protected override void OnFrame()
    {
        if (curHero is null || Castle is not { } castle) return;
        bool isHurt = castle.IsCastleHPDown();
        if (isHurt) castle.IncreaseAdditionRegenHP((float)(_heroDataModel.damage * ShareOfDamage));
        else if (steam.IsOn) castle.RemoveAdditionRegenHP();
        steam.IsOn = onWall.IsOn = isHurt;
    }

    public override void SetAlliesHero(CharacterModel hero, bool showSkill)
    {
        base.SetAlliesHero(hero, showSkill);
        if (Castle is { } castle) onWall.WorldPosition = castle.Node.WorldPosition;
    }

    protected override void Cast(SkillModel skill, bool byHand) => Castle?.SkillBulfActiveFromAllies(skill);
}
