namespace Grimhold;

/// <summary>A place for an ally on the wall, and the castle's handle on who stands there.</summary>
public class AlliesHeroIngame : Component
{
    /// <summary>The thing on which the ally stands: without it he would not be seen.</summary>
    public Node perch;
    /// <summary>The template of what he steps out of.</summary>
    public Node arrival;

    [NotCopied] public CharacterModel? curHero;
    /// <summary>The ally who stands here; none until one is set.</summary>
    [NotCopied] public SupportHeroInGameController? heroController;

    public void SetAlliesHero(CharacterModel hero)
    {
        curHero = hero;
        heroController = PrefabsInGame.GetInstance().GetPrefabsSupport(hero.charID).Copy(Node).Get<SupportHeroInGameController>()!;
        heroController.SetAlliesHero(hero, true);
        perch.IsOn = true;
        Pool.Find("VFXPool")?.Take(arrival, heroController.skeletonAnimation.Bounds.Centre);
    }

    /// <summary>Lets the ally attack, as often as one likes: he shoots when he is ready.</summary>
    public void Attack(Enemy enemy) => heroController!.AttachNormal(enemy);

    public void UsedSkillBulf(HeroDataModel strength) => heroController.OrNull()?.UsedSkillBulf(strength);
    public void BulfFromMainHeroSkill(SkillModel skill) => heroController.OrNull()?.BulfFromMainHeroSkill(skill);
    public void ReloadData() => heroController.OrNull()?.ReloadData();
    public void StunHero(float time) => heroController.OrNull()?.StunHero(time);
    /// <summary>The ally's strength at this moment, for who stands beside him.</summary>
    public HeroDataModel? GetHeroDataModel() => heroController.OrNull()?._heroDataModel;
}
