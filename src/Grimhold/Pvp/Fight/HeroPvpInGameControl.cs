namespace Grimhold;

/// <summary>
/// A hero in a duel. Nobody steers him: he walks to the nearest of the other side and shoots until one of them falls.
/// This file holds who he is and where he goes; Firing.cs how he shoots, Skills.cs how he casts, Life.cs what hits him.
/// </summary>
public partial class HeroPvpInGameControl : Component, IDuellist
{
    /// <summary>The share of the way to his target that he walks in a second.</summary>
    const float Pace = 0.15f;
    /// <summary>How far beyond his range a target has to get before he walks again.</summary>
    const float Slack = 2;
    const float Farthest = 1000;
    /// <summary>The speed at which he steps out of somebody's very place.</summary>
    const float SidestepPace = 6;
    /// <summary>
    /// Seconds at most before the first shot. Between equals chance decides who is quicker, and not the order in which they move.
    /// </summary>
    const float Reaction = 0.3f;

    public PvpHeroType heroType;
    public Figure skeletonAnimation;
    public HeroBarUI? heroBarUI;
    /// <summary>The ring under his feet, in the colour of his side's bars: the same hero can fight on both.</summary>
    public SpriteRenderer? sideSign;
    public PetInGamePVP? petInGamePVP;
    /// <summary>Tells whether he holds a weapon; off for who has one drawn into his picture.</summary>
    public bool showsWeapon = true;

    [NotCopied] public CharacterModel? CurHero;
    [NotCopied] public readonly HeroData _heroData = new();
    /// <summary>His strength at this moment, which his shots share.</summary>
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();
    [NotCopied] public MainHeroStatus CurHeroStatus = MainHeroStatus.Normal;
    [NotCopied] public PvpHeroStatus pvpStatus = PvpHeroStatus.Idle;
    /// <summary>Tells whether he fights; off on the bench.</summary>
    [NotCopied] public bool isInTeam;
    [NotCopied] public HeroPvpInGameControl? targetOpponent { get; private set; }
    /// <summary>
    /// The place where he was when this step began. Both sides go by that: else who moves last would come into range, and shoot, first.
    /// </summary>
    [NotCopied] public Vector2 stood;

    Routine? _attackPvpNormal;
    /// <summary>Tells whether the clip that plays wants the weapon turned to the target.</summary>
    bool isAiming;
    readonly Action<HeroPvpInGameControl> opponentDied;

    public HeroPvpInGameControl()
    {
        gun = new(_heroData, _heroDataModel);
        magazine = new(this);
        opponentDied = OneOpponentDie;
        endFlash = EndFlash;
        endStun = EndStun;
        endSlow = EndSlow;
    }

    protected bool IsPlayer => heroType == PvpHeroType.Player;

    bool HasTarget => targetOpponent.OrNull() is { curBlood: > 0 };
    Vector2 ToTarget => targetOpponent!.Node.WorldPosition - Node.WorldPosition;

    // ---------------------------------------------------------------- set-up

    /// <summary>Makes him a hero. Without a weapon he is the player's own, with all that he wears and with the duel pets' gifts.</summary>
    public virtual void SetMainHero(CharacterModel hero, ItemModel? itemModel)
    {
        StopEverything();
        CurHero = hero;
        gun.Side = Node.Layer = IsPlayer ? Layer.Hero : Layer.Opponent;
        if (IsPlayer) BindPlayer(hero, itemModel);
        else _heroData.SetOpponentModel(hero, itemModel, OpponentDataManager.GetInstance().pvpOpponentDataModel);
        gun.Take(showsWeapon ? skeletonAnimation : null);
        magazine.FitTo(gun.Weapon, heroBarUI?.bulletBar);
        if (IsPlayer) _heroDataModel.GetHeroData(_heroData);
        else _heroDataModel.GetHeroOpponentData(_heroData);
        CountInterval();
        targetOpponent = null;
        isUsedSkill = false;
        BeginLife();
        Rest(PvpHeroStatus.Idle);
        if (IsPlayer) petInGamePVP?.SetPetData(hero, _heroDataModel);
        else petInGamePVP?.SetOpponentPet();
    }

    void BindPlayer(CharacterModel hero, ItemModel? weapon)
    {
        _heroData.SetHeroModel(hero);
        if (weapon is null) PvpPetManager.GetInstance().SetBuff(_heroData);
        else _heroData.listItems = [weapon];
    }

    /// <summary>Takes over a duel pet that has come or grown while he waits for the fight.</summary>
    public void ReloadBuffFromPet()
    {
        if (isInTeam) RemoveTeamBlood();
        PvpPetManager.GetInstance().SetBuff(_heroData);
        _heroDataModel.GetHeroData(_heroData);
        startBlood = curBlood = _heroDataModel.blood;
        if (isInTeam) AddTeamBlood();
    }

    public void StartFight()
    {
        if (!isInTeam) return;
        ShowSide();
        foreach (var skill in CurHero!.skillList)
            if (skill.Kind == SkillKind.Active && skill.characterEvolution <= CurHero.evolutionLevel) Run(CheckUsedSkill(skill));
        petInGamePVP?.StartFight();
    }

    protected void ShowSide()
    {
        if (sideSign is null || heroBarUI is null) return;
        sideSign.Tint = heroBarUI.ColourOf(heroType);
        sideSign.Node.IsOn = true;
    }

    void StopEverything()
    {
        StopRoutines();
        CancelCalls();
    }

    // ---------------------------------------------------------------- whom, and the way there

    protected override void OnFixedStep()
    {
        stood = Node.WorldPosition; // dolls are in no team
        if (!isInTeam || isUsedSkill || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die
            || PvpGamePlayControl.instance is not { } duel) return;
        if (duel.gameStatus != GameStatus.Play)
        {
            if (duel.IsOver && pvpStatus != PvpHeroStatus.Idle) Rest(PvpHeroStatus.Idle);
        }
        else if (!HasTarget)
        {
            if (pvpStatus != PvpHeroStatus.FindOpponent) Rest(PvpHeroStatus.FindOpponent);
            FinOpponent(IsPlayer ? duel.dictOpponentTeam : duel.dictHeroTeam);
        }
        else
        {
            StepAside(duel);
            if (pvpStatus == PvpHeroStatus.Attack) return;
            if (Vector2.Distance(targetOpponent!.stood, stood) > _heroData.GetHeroPvPAtkRange()) MoveToOpponent();
            else
            {
                pvpStatus = PvpHeroStatus.Attack;
                _attackPvpNormal = Run(AttackOpponent());
            }
        }
    }

    /// <summary>
    /// Finds his opponent: the nearest who lives; of equals the first. He hears of the death of each who was the nearest so far.
    /// </summary>
    void FinOpponent(Dictionary<int, HeroPvpInGameControl> others)
    {
        float nearest = Farthest;
        foreach (var other in others.Values)
        {
            float distance = Vector2.Distance(other.stood, stood);
            if (other.curBlood <= 0 || distance >= nearest) continue;
            targetOpponent = other;
            nearest = distance;
            other.OnHeroDieing -= opponentDied;
            other.OnHeroDieing += opponentDied;
        }
        petInGamePVP?.targetOpponent = targetOpponent;
    }

    protected virtual void OneOpponentDie(HeroPvpInGameControl opponent) { }

    void MoveToOpponent()
    {
        if (pvpStatus != PvpHeroStatus.Moving) SetAnimation("move", 1, loop: true, aims: true);
        pvpStatus = PvpHeroStatus.Moving;
        Node.WorldPosition += (targetOpponent!.stood - stood) * (GameTime.Delta * Pace * Briskness);
    }

    /// <summary>
    /// Lets him give way to others who go for the same target, for they would end up in one place. He goes around it, so that it comes no
    /// nearer and no farther.
    /// </summary>
    void StepAside(PvpGamePlayControl duel)
    {
        var (place, way) = (stood, targetOpponent!.stood - stood);
        float distance = way.Length();
        if (distance < Arena.Room) return;
        var sideways = new Vector2(-way.Y, way.X) / distance;
        float push = PushFrom(duel.dictHeroTeam, sideways) + PushFrom(duel.dictOpponentTeam, sideways);
        var next = place + way - Vector2.Normalize(way - sideways * (push * SidestepPace * GameTime.Delta * Briskness)) * distance;
        if (push != 0 && next.Y is >= Arena.Lowest and <= Arena.Highest) Node.WorldPosition = next;
    }

    float PushFrom(Dictionary<int, HeroPvpInGameControl> team, Vector2 sideways)
    {
        float push = 0;
        foreach (var other in team.Values)
        {
            var apart = stood - other.stood;
            if (other == this || other.curBlood <= 0 || apart.Length() >= Arena.Room) continue;
            float side = Vector2.Dot(apart, sideways);
            push += MathF.CopySign(1 - apart.Length() / Arena.Room, side != 0 ? side : Node.Index - other.Node.Index);
        }
        return push;
    }

    IEnumerator<Wait> AttackOpponent()
    {
        isShotDue = false;
        yield return Wait.Seconds(Rand.Range(0, Reaction));
        while (HasTarget && ToTarget.Length() <= _heroData.GetHeroPvPAtkRange() + Slack)
        {
            AttachPvpNormal(ToTarget);
            yield return Wait.Seconds(shootInterval);
        }
        Rest(PvpHeroStatus.FindOpponent);
    }

    /// <summary>Lowers his weapon. The next fixed step decides what follows.</summary>
    void Rest(PvpHeroStatus status, string clip = "idle")
    {
        Stop(_attackPvpNormal);
        pvpStatus = status;
        SetAnimation(clip, 1, loop: true);
    }

    // ---------------------------------------------------------------- how he stands

    public void SetAnimation(string aniName, float timeScale, bool loop, bool aims = false)
    {
        isAiming = aims;
        skeletonAnimation.Play(aniName, loop, speed: timeScale);
    }

    /// <summary>Turns his figure, which is seen from the front: it is mirrored and his weapon turns, his body never does.</summary>
    protected override void OnFrame()
    {
        Node.Depth = Node.WorldPosition.Y;
        if (CurHero is null || CurHeroStatus == MainHeroStatus.Die) return;
        Vector2 to;
        if (isUsedSkill) to = castDirection;
        else if (HasTarget) to = ToTarget;
        else to = new(IsPlayer ? 1 : -1, 0);
        var figure = skeletonAnimation.Node;
        figure.Scale = figure.Scale with { X = MathF.CopySign(figure.Scale.Y, to.X) };
        skeletonAnimation.Aim = isAiming ? float.RadiansToDegrees(MathF.Atan2(-to.Y, MathF.Abs(to.X))) : null;
    }
}
