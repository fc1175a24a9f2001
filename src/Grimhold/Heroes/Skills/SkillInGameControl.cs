namespace Grimhold;

/// <summary>
/// The button of a hero's skill. It can be used a while after the battle began, and again when the skill has cooled down; if
/// the player leaves it alone and wants it so, the hero uses it by himself.
/// </summary>
public partial class SkillInGameControl : Component
{
    /// <summary>What the picture is multiplied with behind the seconds: parts of it looked like another digit.</summary>
    static readonly Color behindSeconds = new(0.5f, 0.5f, 0.6f);

    const float FirstWait = 5, LeastCooldown = 0.2f, AutoAfter = 5, LooksAgainAfter = 3, AsksAgainAfter = 1;

    /// <summary>
    /// Seconds between two strikes that heroes lead by themselves. All are ready at the same moment of a battle, and together they would
    /// hide whom they hit.
    /// </summary>
    const float BetweenStrikes = 0.8f;

    sealed class Turn : Store<Turn>
    {
        public double nextAt;
    }

    public Image imgSkill;
    /// <summary>The shade over the button, as full as there is still to wait.</summary>
    public Image imgBgFill;
    /// <summary>The label with the seconds until the skill is ready.</summary>
    public Label lblWait;
    public Image? imgHero;
    public Node? readdyFXObj;
    /// <summary>The label that tells how many boxes this skill would open.</summary>
    public Label? lblNumbBox;
    /// <summary>The ring with which an area skill is aimed.</summary>
    public MoveAOESkillControl aoeSkill;

    [NotCopied] public bool readyToUsed;
    /// <summary>Tells whether the skill is in use, or cooling down.</summary>
    [NotCopied] public bool isUsedSkill;
    [NotCopied] public SkillModel curSkill = null!;
    [NotCopied] public CharacterModel curHero = null!;
    [NotCopied] public MainHeroIngameController _mainHeroIngame = null!;

    float left, total; // seconds
    /// <summary>How many seconds of this battle the skill was ready and nobody used it.</summary>
    float idle;
    readonly Action useAlone;

    public SkillInGameControl() => useAlone = UseAlone;

    public void SetSkillData(SkillModel skill, CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        curSkill = skill;
        curHero = hero;
        _mainHeroIngame = mainHeroIngame;
        var pictures = GameAssetDataManager.instance.heroSkillIConData;
        imgSkill.Sprite = pictures.GetSkillIcon(hero.charID, skill.skillID);
        imgHero?.Sprite = pictures.GetHeroIconSprite(hero.charID);
        if (mainHeroIngame is MainHeroJoker joker && skill.skillID == 1) joker.lblNumbBox = lblNumbBox;
        readdyFXObj?.IsOn = false;
        if (skill.Kind == SkillKind.Active && IsLearnt) WaitFor(FirstWait);
    }

    // ---------------------------------------------------------------- waiting

    public void CoundownSkill()
    {
        isUsedSkill = true;
        float seconds = curSkill.coolDown - curSkill.lvUpCoolDown * (curSkill.level - 1);
        WaitFor(seconds < 0 ? LeastCooldown : seconds);
    }

    void WaitFor(float seconds)
    {
        CancelCall(useAlone);
        readdyFXObj?.IsOn = false;
        left = seconds;
        total = seconds;
        imgBgFill.Fill = 1;
        imgSkill.Tint = behindSeconds;
        btnInfo.IsOn = true;
        if (seconds == 0) BeReady();
    }

    protected override void OnFrame()
    {
        ShowBonus();
        if (left <= 0)
        {
            if (readyToUsed && !isUsedSkill) idle += GameTime.Delta;
            return;
        }
        left -= GameTime.Delta;
        imgBgFill.Fill = Math.Max(0, left / total);
        if (left <= 0) BeReady();
        else lblWait.Write($"{(int)MathF.Ceiling(left)}");
    }

    /// <summary>Makes a skill ready at once that is cooling down.</summary>
    public void ResetCooldown()
    {
        if (isUsedSkill) BeReady();
    }

    void BeReady()
    {
        left = 0;
        readyToUsed = true;
        isUsedSkill = false;
        imgBgFill.Fill = 0;
        imgSkill.Tint = Color.White;
        lblWait.Text = "";
        btnInfo.IsOn = false;
        readdyFXObj?.IsOn = true;
        Node.PunchScale(0.15f, 0.3f);
        CallLater(AutoAfter, useAlone);
    }

    /// <summary>Tells whether skills were ready for most of this battle, and nobody used them.</summary>
    public static bool AreLeftAlone
    {
        get
        {
            var all = Scene.All<SkillInGameControl>();
            return Battle is { } battle && !BattleSwitches.AutoSkill && all.Sum(skill => skill.idle) > all.Count * battle.timePlay / 2;
        }
    }

    // ---------------------------------------------------------------- using

    void UseAlone()
    {
        if (!readyToUsed || isUsedSkill) return;
        bool strikes = curSkill.skillTypes is not (SkillType.BulfAll or SkillType.BulfOne);
        float untilTurn = strikes ? (float)(Turn.instance.nextAt - GameTime.Now) : 0;
        if (!BattleSwitches.AutoSkill) CallLater(LooksAgainAfter, useAlone);
        else if (untilTurn > 0) CallLater(untilTurn, useAlone);
        else if (!_mainHeroIngame.AutoUsedSkill(curSkill, this)) CallLater(AsksAgainAfter, useAlone);
        else if (strikes) Turn.instance.nextAt = GameTime.Now + BetweenStrikes;
    }

    /// <summary>Uses the skill, with the finger on the button: what is aimed follows it.</summary>
    public void UsedSkill()
    {
        if (!readyToUsed || isUsedSkill || !_mainHeroIngame.CanCast) return;
        switch (curSkill.skillTypes)
        {
            case SkillType.Line:
                _mainHeroIngame.UsedSkill(curSkill, Pointer.World, this);
                break;
            case SkillType.CycleAoe:
                aoeSkill.Node.CopyAt(Pointer.World).Get<MoveAOESkillControl>()!.SetAoeSkillData(curSkill, _mainHeroIngame, this);
                break;
            case SkillType.BulfAll or SkillType.BulfOne:
                _mainHeroIngame.Strengthen(curSkill);
                CoundownSkill();
                break;
            case SkillType.AOEBuyTime or SkillType.CallPlane:
                if (_mainHeroIngame.UsedSkill(curSkill, Pointer.World, null)) CoundownSkill();
                break;
        }
    }
}
