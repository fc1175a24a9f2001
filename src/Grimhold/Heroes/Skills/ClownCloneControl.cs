namespace Grimhold;

/// <summary>A doll out of a box. It shoots as its master does until its spring has run down; blows make that sooner.</summary>
public class ClownCloneControl : MainHeroIngameController, IEnemyTarget
{
    const float Tick = 0.1f, ShootsEvery = 0.2f, Sight = 10, Blast = 2;

    public Node clownExplore;

    /// <summary>How many ticks the doll still lives.</summary>
    [NotCopied] public int numbAttack { get; private set; }

    bool IEnemyTarget.IsDown => numbAttack < 1;
    /// <summary>Who leads a stage fells it with one blow, as he breaks its box.</summary>
    void IEnemyTarget.TakeBlow(Enemy by, double damage) => numbAttack = by.LeadsStage ? 0 : numbAttack - 1;

    /// <summary>The record of a doll: its master, with the share of his strength that his first skill gives.</summary>
    public static CharacterModel ModelOf(CharacterModel master)
    {
        var doll = new CharacterModel();
        doll.CopyDataFromOtherChar(master);
        float share = master.skillList[0].GetSkillDamage() / 100;
        foreach (var row in doll.evolutionList)
        {
            row.damage *= share;
            row._levelUpModel.damage *= share;
        }
        return doll;
    }

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(ModelOf(hero));
        // It is struck like a box, in every mode, and never loads.
        Node.Tag = Tag.ClownClone;
        Get<Collider>()!.IsOn = true;
        magazine.capBullet = 0;
        shootInterval = ShootsEvery;
        targetEnemy = null;
        CurHeroStatus = MainHeroStatus.Normal;
        isUsedSkill = false;
        numbAttack = (int)(hero.skillList[0].GetSkillDuration() * 10);
        PlayIdle();
        Run(FineEnemy());
        Run(CounterExplore());
    }

    IEnumerator<Wait> FineEnemy()
    {
        while (true)
        {
            yield return Wait.Seconds(Tick);
            if (ListEnemyOnRange.instance?.NearestTo(Node.WorldPosition) is not { } enemy) continue;
            // It only goes for whom it sees when it looks up.
            if (Vector2.Distance(enemy.Node.WorldPosition, Node.WorldPosition) > Sight) yield break;
            targetEnemy = enemy;
            while (ListEnemyOnRange.IsValid(enemy))
            {
                if (IsPlaying) AttackNow(enemy);
                yield return Wait.Seconds(ShootsEvery);
            }
        }
    }

    IEnumerator<Wait> CounterExplore()
    {
        startBlood = numbAttack;
        while (numbAttack >= 1)
        {
            curBlood = numbAttack;
            yield return Wait.Seconds(Tick);
            numbAttack--;
        }
        if (HasSecondSkill && IsPlaying)
        {
            Pool.Find("IngameItems")?.Take(clownExplore, Node.WorldPosition);
            AreaHit.Strike(Node.WorldPosition, Blast, _heroDataModel);
            ShakeStreet();
        }
        Pool.Find("VFXPool")?.Return(Node);
    }
}
