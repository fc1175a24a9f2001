namespace Grimhold;

/// A storm of fire balls: they leave one point together and burst all over the street. An ally and a hero own one.
public sealed class MageSkill2Control : Component
{
    const int BallsOfAlly = 7, BallsOfHero = 10;

    /// Holds the places where balls may burst; its last child is none of them.
    public Node listRandomPos;
    /// Where the balls begin, seen while the storm gathers.
    public Node startSkillObj;
    public FallingFireBall bulletPrefab;
    public Node exploxePRefab;
    [Optional] public SoundSource? _soundEffect;

    /// Whose skill it is: set before each cast.
    [NotCopied] public CharacterModel? mainHero;

    readonly List<Node> free = [];

    protected override void OnStarted() => startSkillObj.IsOn = false;

    public void SetMainHero(CharacterModel _hero) => mainHero = _hero;

    /// The storm gathers.
    public void StartUsedSkill() => startSkillObj.IsOn = true;

    /// An ally's storm.
    public void UsedSkill(SkillModel _skill)
    {
        _soundEffect?.Play();
        Cast(_skill, BallsOfAlly);
    }

    /// A hero's storm, his second skill.
    public void EndUsedSkill() => Cast(mainHero!.skillList[1], BallsOfHero);

    void Cast(SkillModel skill, int balls)
    {
        startSkillObj.IsOn = false;
        var strength = new HeroDataModel();
        strength.GetDataFromSkill(skill, mainHero);
        if (Pool.Find("Bullet") is not { } pool) return;
        free.Clear();
        for (int i = 0; i < balls; i++) pool.Take(bulletPrefab, startSkillObj.WorldPosition).Fly(NextPlace(), exploxePRefab, strength);
    }

    /// No place twice, as long as there is another.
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
