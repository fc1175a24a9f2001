namespace Grimhold;

/// <summary>A place for a main hero on the wall, and the castle's handle on who stands there.</summary>
public class MainHeroIngame : Component
{
    [NotCopied] public MainHeroIngameController? _mainHeroController;

    public void SetMainHero(CharacterModel hero)
    {
        var figure = PrefabsInGame.GetInstance().GetMainHero(hero.charID).Copy(Node);
        _mainHeroController = figure.Get<MainHeroIngameController>()!;
        _mainHeroController.SetMainHero(hero);
    }

    /// <summary>Lets the hero attack by himself; a held finger comes first.</summary>
    public void Attack(Enemy enemy)
    {
        if (InGameAreaClick.GetInstance() is not { isHoldDown: true } && _mainHeroController.OrNull() is { isUsedSkill: false } hero)
            hero.Attack(enemy);
    }

    public void TakeBuffFromSkill(SkillModel skill, CharacterModel? hero) => _mainHeroController.OrNull()?.UsedPassiveSkill(skill, hero);
    public void BulfFromAlly(SkillModel skill) => _mainHeroController.OrNull()?.UsedPassiveSkill(skill, null);
    public void RecoverHP(float percent) => _mainHeroController.OrNull()?.RecoverHP(percent);

    /// <summary>Takes over a level that was bought, for the hero or his weapon.</summary>
    public void ReloadData()
    {
        _mainHeroController.OrNull()?.RealoadData();
        Castle?.CountDamage();
    }

    public void TiedUpHero(float time) => _mainHeroController.OrNull()?.TiedUpHero(time);
    public void StunHero(float time) => _mainHeroController.OrNull()?.StunHero(time);
}
