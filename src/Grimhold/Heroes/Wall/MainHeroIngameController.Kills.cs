namespace Grimhold;

public partial class MainHeroIngameController
{
    /// <summary>The effect at his place on the wall when a kill has made him stronger, or has mended.</summary>
    public Node? killEffect;

    BattleWaves? waves;

    protected SkillModel SecondSkill => CurHero!.skillList[1];
    protected bool HasSecondSkill => CurHero!.evolutionLevel >= SecondSkill.characterEvolution;

    /// <summary>
    /// Lets kills make him stronger from his second skill on: each by so many percent, up to a limit. Or they mend the wall, on the endless
    /// road himself.
    /// </summary>
    protected void GrowWithKills()
    {
        if (HasSecondSkill && SecondSkill.passiveType is PassiveType.DamagePerkill or PassiveType.HpPerKill) HearOfKills();
    }

    /// <summary>Listens to kills. Only the campaign and the endless road tell of them, as soon as their waves have begun.</summary>
    protected void HearOfKills()
    {
        if (gamePlayType is not (GamePlayType.Campain or GamePlayType.EndLess)) return;
        waves = BattleWaves.Running;
        if (waves == null) CallLater(1, HearOfKills);
        else waves.OnEnemyKill += OnEnemyKill;
    }

    protected virtual void OnEnemyKill(int heroID, Enemy enemy)
    {
        if (!CountsKillOf(heroID)) return;
        var skill = SecondSkill;
        if (skill.passiveType == PassiveType.HpPerKill) Mend(skill.GetBonusHpKill());
        else Grow(skill.GetBonusDamageKill() * Math.Min(waves!.numbEnemyKill, skill.maxStack));
    }

    /// <summary>Tells whether a kill counts for him: his own do.</summary>
    protected virtual bool CountsKillOf(int heroID) => heroID == CurHero!.charID;

    void Grow(float percent)
    {
        if (percent <= bonusDamage) return;
        bonusDamage = percent;
        ShowEffect(killEffect, Node.Parent!.WorldPosition);
        if (Hud is not { } hud) return;
        foreach (var row in hud.listHeroInGame)
            if (row.curHero == CurHero) row.ReloadHeroCP(bonusDamage);
    }

    /// <summary>Mends by a share of his own health.</summary>
    void Mend(float percent)
    {
        if (CurHeroStatus == MainHeroStatus.Die) return;
        ShowEffect(killEffect, Node.Parent!.WorldPosition);
        if (gamePlayType == GamePlayType.Campain) Castle?.HealHP(startBlood * percent / 100);
        else Heal(percent);
    }

    protected override void OnDestroyed()
    {
        if (waves != null) waves.OnEnemyKill -= OnEnemyKill;
    }
}
