namespace Grimhold;

/// <summary>
/// A fighter who brings boxes, and leaves one more wherever somebody falls whom he had an eye on. For his skill they open, and dolls come
/// out.
/// </summary>
public sealed class PvpHeroJoker : PvpHeroCaster
{
    const float FirstBox = 0.5f, NextBox = 0.2f;

    /// <summary>The places of the player's boxes; the opponent's lie across the middle line.</summary>
    static readonly Vector2[] listSkill1PosHero = [new(0.5f, 3), new(0.5f, 6.5f), new(0.5f, 9)];

    public ClownBoxControl skill1Prefabs;

    [NotCopied] public readonly List<ClownBoxControl> listClownBox = [];
    [NotCopied] public readonly List<PvpHeroJokerClone> listClownClone = [];

    protected override float PauseAfter(SkillModel skill) => 4;

    protected override IEnumerator<Wait> CheckUsedSkill(SkillModel skill)
    {
        Run(SpawnClownBoxStartGame());
        return base.CheckUsedSkill(skill);
    }

    /// <summary>Brings the boxes with which the fight begins: one for every two evolutions.</summary>
    IEnumerator<Wait> SpawnClownBoxStartGame()
    {
        yield return Wait.Seconds(FirstBox);
        foreach (var place in listSkill1PosHero.Take((CurHero!.evolutionLevel + 1) / 2))
        {
            Put(IsPlayer ? place : place with { X = -place.X });
            yield return Wait.Seconds(NextBox);
        }
    }

    protected override void OneOpponentDie(HeroPvpInGameControl opponent)
    {
        if (curBlood <= 0) return;
        Put(opponent.Node.WorldPosition);
        opponent.Node.IsOn = false;
    }

    void Put(Vector2 place)
    {
        if (Pool.Find("IngameItems") is { } pool) listClownBox.Add(pool.Take(skill1Prefabs, place));
    }

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        BeginCast(2, aims: false);
        PlayCoroutine(Length * 0.25f, OpenBoxes);
        PlayCoroutine(Length * 0.5f, EndCast);
    }

    void OpenBoxes()
    {
        foreach (var box in listClownBox)
            if (box.SpawnPvpClown(CurHero!, heroType, gun.Weapon)?.Get<PvpHeroJokerClone>() is { } doll && !listClownClone.Contains(doll))
                listClownClone.Add(doll);
        listClownBox.Clear();
    }

    public override bool IsBehind(HeroData stats)
    {
        foreach (var doll in listClownClone)
            if (doll.IsBehind(stats)) return true;
        return base.IsBehind(stats);
    }

    public override void OnHeroDie()
    {
        foreach (var doll in listClownClone) doll.Leave();
        foreach (var box in listClownBox) Pool.Find("IngameItems")?.Return(box);
        listClownBox.Clear();
        base.OnHeroDie();
    }
}
