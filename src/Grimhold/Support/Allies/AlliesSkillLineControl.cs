namespace Grimhold;

/// <summary>A beam to where the player lifts his finger, or at once to the ally's target. Stands switched off on its ally.</summary>
public sealed class AlliesSkillLineControl : Component
{
    const int Hits = 4;
    const float BetweenHits = 0.5f, LastsOn = 1;
    /// <summary>How far below her targets may stand. The player's finger may not.</summary>
    const float LowestTarget = -4;
    /// <summary>
    /// How far the beam rises at least: a small one at the wall is no taller than she, and the beam shall not go through the heroes.
    /// </summary>
    const float LeastRise = 0.2f;

    /// <summary>The line that aims, and the beam. Both point up before they are turned.</summary>
    public Node lineSkill;
    public Node skillLazer;
    /// <summary>The size of what the beam covers, from here on.</summary>
    public Vector2 size = new(1, 11);
    public SoundSource? _soundEffect;

    HeroDataModel _skillDataModel = null!;
    SupportHeroInGameController owner = null!;
    AllyAim aim;
    /// <summary>Tells whether the player is aiming.</summary>
    bool isUsedSkill;
    int hits;
    readonly List<Collider> inBeam = [];
    readonly Action strike, hide;

    public AlliesSkillLineControl()
    {
        strike = Strike;
        hide = Hide;
    }

    public void SetSkillData(HeroDataModel strength, SupportHeroInGameController ally)
    {
        _skillDataModel = strength;
        owner = ally;
        isUsedSkill = true;
        aim = new(ally);
        CancelCalls();
        skillLazer.IsOn = false;
        lineSkill.IsOn = true;
        Node.Rotation = 0;
    }

    protected override void OnFrame()
    {
        if (!isUsedSkill) return;
        if (Pointer.Held) Turn(Pointer.World);
        else if (aim.IsTap) FireAtTarget();
        else Fire(Pointer.World, 0);
    }

    /// <summary>Fires through the target's body: a beam to the feet of a boss would pass him by.</summary>
    public void FireAtTarget() =>
        Fire(ListEnemyOnRange.IsValid(owner.targetEnemy) ? owner.targetEnemy.HitPlace : Vector2.Zero, LowestTarget);

    void Turn(Vector2 to)
    {
        var way = to - Node.WorldPosition;
        Node.PointAlong(way);
    }

    /// <summary>Fires at a place, but not down into the castle: then the skill is wasted.</summary>
    void Fire(Vector2 at, float lowest)
    {
        isUsedSkill = lineSkill.IsOn = false;
        if (at.Y - Node.WorldPosition.Y < lowest)
        {
            Hide();
            return;
        }
        Turn(at with { Y = Math.Max(at.Y, Node.WorldPosition.Y + LeastRise) });
        skillLazer.IsOn = true;
        _soundEffect?.Play();
        hits = 0;
        Strike();
    }

    /// <summary>Strikes those who are in the beam now. The last strike meets those who were in it before.</summary>
    void Strike()
    {
        if (++hits < Hits) Area.Capsule(Node.ToWorld(new(0, size.Y / 2)), size, Layer.Enemy, Node.Rotation, inBeam);
        foreach (var other in inBeam)
            if (!other.IsGone && other.Node.Tag == Tag.Enemy)
                other.Get<Enemy>()?.AttachByHero(_skillDataModel, isSkill: true, isRocket: false);
        if (hits < Hits) CallLater(BetweenHits, strike);
        else CallLater(LastsOn, hide);
    }

    void Hide()
    {
        _soundEffect?.Stop();
        Node.IsOn = false;
    }
}
