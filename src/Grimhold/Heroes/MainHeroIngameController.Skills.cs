namespace Grimhold;

public partial class MainHeroIngameController
{
    /// The button of the skill in use. Skills that are aimed first start its cool-down themselves, when they fire.
    protected SkillInGameControl? curSkillIngame { get; private set; }

    const string Kick = "hero skill";

    static MainHeroIngameController() => Camera.Shakes[Kick] = new(0.05f, 0.2f);

    /// A skill that is to be felt.
    protected static void ShakeStreet() => GamePlayController.instance?.GameCamera.Shake(Kick);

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
    void AimLine(Node line, Action<Vector2> fire)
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
        BeginSkill(Skill, sound);
        IdleAfter(skeletonAnimation.LengthOf(Skill));
        CallLater(skeletonAnimation.MomentOf(Skill, "release"), release);
    }

    /// Holds his weapon high for as long as the skill works.
    protected void PlaySkill(float seconds, string sound)
    {
        BeginSkill("skill_loop", sound, loop: true);
        IdleAfter(seconds);
    }

    /// From now on he does nothing else, until he is idle again.
    protected void BeginSkill(string clip, string sound, bool loop = false)
    {
        isUsedSkill = true;
        _idleTime = 0;
        CancelCall(toIdle);
        SetAnimation(clip, 1, loop);
        SoundManager.GetInstance().PlaySound(sound, 1);
    }

    /// Sends something that flies through everybody.
    protected void Pierce(Node template, Vector2 direction, HeroDataModel strength)
    {
        var shot = Make<BulletPlayerNormal>(template, bulletStartPos.WorldPosition);
        shot.SetDirection(direction);
        shot.SetHeroDataModel(strength);
        shot.Node.Tag = Tag.Skill;
        ShakeStreet();
    }

    /// A skill that flies along a line: the player aims it, by himself he sends it to his target.
    protected bool CastLine(SkillModel skill, Vector2 at, bool byHand, Node line, Node template, string sound)
    {
        if (skill.skillTypes != SkillType.Line) return false;
        if (byHand) AimLine(line, Send);
        else Send(at - bulletStartPos.WorldPosition);
        return true;

        void Send(Vector2 direction)
        {
            heroPointLookUp.WorldPosition = bulletStartPos.WorldPosition + direction;
            PlaySkill(() => Pierce(template, direction, StrengthOf(skill)), sound);
        }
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
    bool hearsOfKills;
    SkillModel? killSkill;
    /// His row on the screen, which shows what he deals.
    HeroIngameCellUI? _heroInGameCell;

    /// From his second skill on, kills make him stronger: each by so many percent, up to a limit. Or they mend the wall, on the
    /// endless road himself.
    protected void GrowWithKills()
    {
        if (CurHero!.skillList[1] is not { passiveType: PassiveType.DamagePerkill or PassiveType.HpPerKill } skill || CurHero.evolutionLevel < skill.characterEvolution) return;
        killSkill = skill;
        _heroInGameCell = BattleHud.instance?.listHeroInGame.Find(cell => cell.curHero == CurHero);
        HearOfKills();
    }

    protected void HearOfKills()
    {
        if (IBattleWaves.Running is { } waves)
        {
            waves.OnEnemyKill += OnEnemyKill;
            hearsOfKills = true;
        }
        else CallLater(1, HearOfKills);
    }

    protected virtual void OnEnemyKill(int heroID, Enemy enemy)
    {
        kills++;
        if (!CountsKillOf(heroID)) return;
        if (killSkill!.passiveType == PassiveType.HpPerKill) Mend(killSkill.bonusHpKill + killSkill.bonusHPKillUpgrade * killSkill.level);
        else
        {
            bonusDamage = (killSkill.bonusDamageKill + killSkill.bonusDamageKillUpgrade * killSkill.level) * Math.Min(kills, killSkill.maxStack);
            _heroInGameCell.OrNull()?.ReloadHeroCP(bonusDamage);
        }
    }

    /// By a share of his own health.
    void Mend(float percent)
    {
        if (gamePlayType != GamePlayType.EndLess) Castle?.HealHP(startBlood * percent / 100);
        else if (CurHeroStatus != MainHeroStatus.Die)
        {
            curBlood = Math.Min(startBlood, curBlood + startBlood * percent / 100);
            ShowBlood();
        }
    }

    /// His own kills tell him how the battle goes.
    protected virtual bool CountsKillOf(int heroID) => heroID == CurHero!.charID;

    protected override void OnDestroyed()
    {
        if (hearsOfKills && IBattleWaves.Running is { } waves) waves.OnEnemyKill -= OnEnemyKill;
    }
}
