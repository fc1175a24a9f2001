namespace Grimhold;

/// <summary>
/// A doll out of one of Pip's boxes. It shoots as he does until its spring has run down, which is what its bar shows. Nobody aims
/// at it, but it catches what flies by.
/// </summary>
public sealed class PvpHeroJokerClone : HeroPvpInGameControl
{
    const float Tick = 0.2f, LiesFor = 1;

    public override void SetMainHero(CharacterModel hero, ItemModel? itemModel)
    {
        isInTeam = true;
        base.SetMainHero(ClownCloneControl.ModelOf(hero), itemModel);
        heroBarUI?.Show(heroType);
        ShowSide();
        Run(CounterExplore(hero.skillList[0].GetSkillDuration()));
    }

    protected override void ShowBlood() { }

    IEnumerator<Wait> CounterExplore(float duration)
    {
        heroBarUI?.UpdateHP(1, 1);
        yield return Wait.Seconds(Tick / 2);
        for (int ticks = (int)MathF.Ceiling(duration / Tick - 0.001f); ticks > 0; ticks--)
        {
            heroBarUI?.UpdateHP(Math.Min(ticks * Tick, duration), duration);
            yield return Wait.Seconds(Tick);
        }
        Leave();
    }

    public override void OnHeroDie()
    {
        base.OnHeroDie();
        Pool.Find("VFXPool")?.Return(Node, after: LiesFor);
    }

    public void Leave() => Pool.Find("VFXPool")?.Return(Node);
}
