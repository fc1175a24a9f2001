namespace Grimhold;

public partial class MainHeroIngameController
{
    /// The button of the skill in use. Skills that are aimed first start its cool-down themselves, when they fire.
    protected SkillInGameControl? curSkillIngame { get; private set; }

    bool CanCast => CurHeroStatus is not (MainHeroStatus.Die or MainHeroStatus.Stun);

    /// The player wants it. False if nothing comes of it.
    public bool UsedSkill(SkillModel skillModel, Vector2 postion, SkillInGameControl? skillInGameControl)
    {
        if (!CanCast) return false;
        curSkillIngame = skillInGameControl;
        return Cast(skillModel, postion, byHand: true);
    }

    /// By himself, at his target. False: ask again later.
    public bool AutoUsedSkill(SkillModel skillModel, SkillInGameControl skillInGameControl)
    {
        if (!CanCast || !ListEnemyOnRange.IsValid(targetEnemy)) return false;
        curSkillIngame = skillInGameControl;
        if (skillModel.skillTypes is SkillType.BulfAll or SkillType.BulfOne) Strengthen(skillModel);
        else if (!Cast(skillModel, targetEnemy.Node.WorldPosition, byHand: false)) return false;
        skillInGameControl.CoundownSkill();
        return true;
    }

    /// What each hero does in his own way. at: where the player aims, or where the target stands. False: he can't.
    protected virtual bool Cast(SkillModel skill, Vector2 at, bool byHand) => false;

    /// Skills that strengthen reach all heroes, the allies and the wall.
    public void Strengthen(SkillModel skill)
    {
        if (Castle is not { } castle) return;
        castle.BulfFromSkill(skill, CurHero!);
        castle.SetBuffForAllies(skill);
        castle.UsedSkillSupport(skill, StrengthOf(skill));
    }

    /// The player aims along a line; letting go fires, and only then the skill cools down.
    protected void AimLine(Node line, Action<Vector2> fire)
    {
        var button = curSkillIngame;
        Make<LineSkillControl>(line, bulletStartPos.WorldPosition).Aim(direction =>
        {
            if (!CanCast || button is { isUsedSkill: true }) return;
            fire(direction);
            button?.CoundownSkill();
        });
    }

    /// Plays the clip of a skill; what it does begins when it leaves his hands.
    protected void PlaySkill(Action release, string sound)
    {
        isUsedSkill = true;
        _idleTime = 0;
        SetAnimation(Skill, 1, false);
        IdleAfter(skeletonAnimation.LengthOf(Skill));
        SoundManager.GetInstance().PlaySound(sound, 1);
        CallLater(skeletonAnimation.MomentOf(Skill, "release"), release);
    }

    /// The strength of one of his skills.
    protected HeroDataModel StrengthOf(SkillModel skill)
    {
        var strength = new HeroDataModel();
        strength.GetDataFromSkill(skill, CurHero);
        return strength;
    }

    protected static T Make<T>(Node template, Vector2 at) where T : Component => template.CopyAt(at).Get<T>()!;

    // ---------------------------------------------------------------- kills

    int kills;
    SkillModel? killSkill;
    /// His row on the screen, which shows what he deals.
    HeroIngameCellUI? _heroInGameCell;

    /// From his second skill on, kills make him stronger: each by so many percent, up to a limit.
    protected void GrowWithKills()
    {
        if (CurHero!.skillList[1] is not { passiveType: PassiveType.DamagePerkill } skill || CurHero.evolutionLevel < skill.characterEvolution) return;
        killSkill = skill;
        _heroInGameCell = BattleHud.instance?.listHeroInGame.Find(cell => cell.curHero == CurHero);
        HearOfKills();
    }

    void HearOfKills()
    {
        if (IBattleWaves.Running is { } waves) waves.OnEnemyKill += OnEnemyKill;
        else CallLater(1, HearOfKills);
    }

    void OnEnemyKill(int heroID, Enemy enemy)
    {
        kills++;
        if (!CountsKillOf(heroID)) return;
        bonusDamage = (killSkill!.bonusDamageKill + killSkill.bonusDamageKillUpgrade * killSkill.level) * Math.Min(kills, killSkill.maxStack);
        _heroInGameCell.OrNull()?.ReloadHeroCP(bonusDamage);
    }

    /// His own kills tell him how the battle goes.
    protected virtual bool CountsKillOf(int heroID) => heroID == CurHero!.charID;

    protected override void OnDestroyed()
    {
        if (killSkill is not null && IBattleWaves.Running is { } waves) waves.OnEnemyKill -= OnEnemyKill;
    }
}
