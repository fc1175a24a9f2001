namespace Grimhold;

/// <summary>A blast where the player lifts his finger, or at once at a given place. Stands switched off on its ally.</summary>
public sealed class AllieshAOESkillControl : Component
{
    const float WindUp = 0.5f, Fading = 0.5f;
    const string Thud = "BoulderLands";

    static AllieshAOESkillControl() => Camera.Shakes[Thud] = new(0.09f, 0.3f);

    /// <summary>The ring that aims; as drawn it has a radius of one unit.</summary>
    public Node redCycle;
    /// <summary>The blast, drawn with the same radius.</summary>
    public Node aoeSkill;
    [Names("sound")] public string _soundEffect = "";

    /// <summary>Raised when the place of the blast is settled.</summary>
    public Signal<Vector2> Aimed { get; set; } = new();

    HeroDataModel _skillDataModel = null!;
    AllyAim aim;
    /// <summary>Tells whether the player is aiming.</summary>
    bool isUsedSkill;
    readonly Action strike, hide;

    public AllieshAOESkillControl()
    {
        strike = Strike;
        hide = Hide;
    }

    public void SetSkillData(HeroDataModel strength, float range, SupportHeroInGameController ally)
    {
        _skillDataModel = strength;
        isUsedSkill = true;
        aim = new(ally);
        redCycle.Scale = new(range);
        aoeSkill.Scale = new(strength.atkRange);
        redCycle.IsOn = true;
        aoeSkill.IsOn = false;
        Node.WorldPosition = Pointer.World;
    }

    protected override void OnFrame()
    {
        if (!isUsedSkill) return;
        if (Pointer.Held) Node.WorldPosition = Pointer.World;
        else UsedAOESkill(aim.OwnChoice ?? Node.WorldPosition);
    }

    public void UsedAOESkill(Vector2 enemyPos)
    {
        isUsedSkill = false;
        Node.WorldPosition = enemyPos;
        redCycle.IsOn = false;
        aoeSkill.IsOn = true;
        SoundManager.GetInstance().PlaySoundAtPoint(_soundEffect, Node, 1);
        CallLater(WindUp, strike);
        Aimed.Raise(enemyPos);
    }

    void Strike()
    {
        AreaHit.Strike(Node.WorldPosition, _skillDataModel.atkRange, _skillDataModel);
        Battle?.GameCamera.Shake(Thud);
        CallLater(Fading, hide);
    }

    void Hide() => Node.IsOn = false;
}
