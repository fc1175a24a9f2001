namespace Grimhold;

/// <summary>The part of the screen that only hunts have: who is hunted, the wave, his anger, and what he does and says.</summary>
public sealed class BossHuntHud : Component
{
    const float BannerStays = 3, TauntStays = 4, Fills = 0.3f;

    public Label lblLevelName, lblWaveNumb, lblBossSkillEffect;
    public ProgressBar imgAngryProgress;
    public Node AngryFire;
    public List<BossSkillCellUI> listSkill;
    public BossSkillCellUI banner;
    public Sprite rageSign;
    public TauntBubble taunt;

    /// <summary>Prepares the screen. The hunt begins only once the heroes stand and the boss was presented.</summary>
    protected override void OnCreated()
    {
        lblLevelName.Text = lblWaveNumb.Text = "";
        BossSkillCellUI.Show(listSkill, []);
    }

    public void Show(BossHunterModel boss)
    {
        lblLevelName.Say(() => boss.Title);
        BossSkillCellUI.Show(listSkill, boss.skillList);
    }

    public void ShowWave(int wave) => lblWaveNumb.Say(() => Texts.Format("boss_hunt_wave", wave));

    public void ShowAnger(float share, bool isAngry)
    {
        imgAngryProgress.Node.StopTweens();
        imgAngryProgress.FillTo(Math.Min(share, 1), Fills);
        AngryFire.IsOn = isAngry;
    }

    public void ShowRage(BossHunterModel boss)
    {
        banner.imgSkill.Sprite = rageSign;
        ShowBanner(Texts.Format("boss_angry", Texts.Get(boss.bossName)), "");
        taunt.Say(Taunts.InBattle());
        CallLater(TauntStays, taunt.Hide);
    }

    public void BossUsedSkillEffect(SkillModel skill, string effect)
    {
        banner.SetSkillData(skill);
        ShowBanner(Texts.Get(skill.name), effect);
    }

    void ShowBanner(string title, string effect)
    {
        banner.lblName!.Text = title;
        lblBossSkillEffect.Text = effect;
        lblBossSkillEffect.Node.IsOn = effect != "";
        HideBanner();
        banner.Node.IsOn = true;
        CancelCall(HideBanner);
        CallLater(BannerStays, HideBanner);
    }

    void HideBanner() => banner.Node.IsOn = false;
}
