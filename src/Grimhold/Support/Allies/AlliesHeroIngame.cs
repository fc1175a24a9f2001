namespace Grimhold;

/// <summary>A place for an ally on the wall, and the castle's handle on who stands there.</summary>
public class AlliesHeroIngame : Component
{
    /// <summary>What he stands on: without it he would not be seen.</summary>
    public Node perch;
    /// <summary>A template: what he steps out of.</summary>
    public Node arrival;

    [NotCopied] public CharacterModel? curHero;
    /// <summary>None until an ally is set.</summary>
    [NotCopied] public SupportHeroInGameController? heroController;

    public void SetAlliesHero(CharacterModel _hero)
    {
        curHero = _hero;
        heroController = PrefabsInGame.GetInstance().GetPrefabsSupport(_hero.charID).Copy(Node).Get<SupportHeroInGameController>()!;
        heroController.SetAlliesHero(_hero, true);
        perch.IsOn = true;
        Pool.Find("VFXPool")?.Take(arrival, heroController.skeletonAnimation.Bounds.Centre);
    }

    /// <summary>As often as one likes: he shoots when he is ready.</summary>
    public void Attack(Enemy enemy) => heroController!.AttachNormal(enemy);

    public void UsedSkillBulf(HeroDataModel _skillBulfData) => heroController.OrNull()?.UsedSkillBulf(_skillBulfData);
    public void BulfFromMainHeroSkill(SkillModel skill) => heroController.OrNull()?.BulfFromMainHeroSkill(skill);
    public void ReloadData() => heroController.OrNull()?.ReloadData();
    public void StunHero(float time) => heroController.OrNull()?.StunHero(time);
    public HeroDataModel? GetHeroDataModel() => heroController.OrNull()?._heroDataModel;
}
