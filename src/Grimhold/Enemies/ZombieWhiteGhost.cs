namespace Grimhold;

/// <summary>A ghost who carries a flag and plants it some time after he has come into view, once in a life.</summary>
public sealed class ZombieWhiteGhost : ZombieGhost
{
    /// <summary>The template of the flag, and where it is put.</summary>
    public Node skinFlagPrefabs, skinFlagPostion;

    bool isUsedFlagSkill;
    Routine? _usedSkillFagEnumerator;

    public override void SetEnemy(EnemyModel enemyWaveModel)
    {
        isUsedFlagSkill = false;
        base.SetEnemy(enemyWaveModel);
    }

    protected override void ComeIntoView()
    {
        base.ComeIntoView();
        Stop(_usedSkillFagEnumerator);
        _usedSkillFagEnumerator = Run(UsedSkillFlag());
    }

    IEnumerator<Wait> UsedSkillFlag()
    {
        yield return Wait.Seconds(Rand.Range(20, 30));
        if (isUsedFlagSkill) yield break;
        isUsedFlagSkill = true;
        yield return Run(Change("plant"));
    }

    /// <summary>Called when the flag is in the ground.</summary>
    public void OnEventUsedSkill()
    {
        if (blood > 0) Pool.Find("IngameItems")?.Take(skinFlagPrefabs, skinFlagPostion.WorldPosition);
    }
}
