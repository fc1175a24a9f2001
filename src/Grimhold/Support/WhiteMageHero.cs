namespace Grimhold;

/// Mends the wall as long as it is hurt; her skill strengthens everybody on it.
public sealed class WhiteMageHero : SupportHeroInGameController
{
    const float ShareOfDamage = 0.5f;

    bool isMending;

    protected override void OnFrame()
    {
        if (curHero is null || Castle is not { } castle) return;
        if (castle.IsCastleHPDown()) castle._additionRegenHP = (float)(_heroDataModel.damage * ShareOfDamage);
        else if (isMending) castle.RemoveAdditionRegenHP();
        isMending = castle.IsCastleHPDown();
    }

    protected override void Cast(SkillModel skill, bool byHand) => Castle?.SkillBulfActiveFromAllies(skill);
}
