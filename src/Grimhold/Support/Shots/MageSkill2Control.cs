namespace Grimhold;

/// <summary>A storm of fire balls: they leave one point together and burst all over the street. An ally and a hero own one.</summary>
public sealed class MageSkill2Control : Component
{
    const int BallsOfAlly = 7, BallsOfHero = 10;

    /// <summary>Holds the places where balls may burst; its last child is none of them.</summary>
    public Node listRandomPos;
    /// <summary>The node at which the balls begin, seen while the storm gathers.</summary>
    public Node startSkillObj;
    public FallingFireBall bulletPrefab;
    public Node exploxePRefab;
    public SoundSource? _soundEffect;

    /// <summary>The one whose skill it is: set before each cast.</summary>
    [NotCopied] public HeroData? mainHero;

    readonly List<Node> free = [];

    protected override void OnStarted() => startSkillObj.IsOn = false;

    public void SetMainHero(HeroData hero) => mainHero = hero;

    /// <summary>Lets the storm gather.</summary>
    public void StartUsedSkill() => startSkillObj.IsOn = true;

    /// <summary>Casts an ally's storm.</summary>
    public void UsedSkill(SkillModel skill)
    {
        _soundEffect?.Play();
        Cast(skill, BallsOfAlly);
    }

    /// <summary>Casts a hero's storm, his second skill.</summary>
    public void EndUsedSkill() => Cast(mainHero!.curHero!.skillList[1], BallsOfHero);

    void Cast(SkillModel skill, int balls)
    {
        startSkillObj.IsOn = false;
        var strength = new HeroDataModel();
        strength.GetDataFromSkill(skill, mainHero!);
        if (Pool.Find("Bullet") is not { } pool) return;
        free.Clear();
        for (int i = 0; i < balls; i++) pool.Take(bulletPrefab, startSkillObj.WorldPosition).Fly(NextPlace(), exploxePRefab, strength);
    }

    /// <summary>Draws a place for a ball; none comes twice, as long as there is another.</summary>
    Vector2 NextPlace()
    {
        if (free.Count == 0)
            for (int i = 0; i < listRandomPos.ChildCount - 1; i++) free.Add(listRandomPos.Child(i));
        int drawn = Rand.Range(0, free.Count);
        var place = free[drawn].WorldPosition;
        free.RemoveAt(drawn);
        return place;
    }
}
