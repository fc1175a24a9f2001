/*
 * Runs the lair around curBoss, from which the page buttons, the card, the info panel and the
 * stars are drawn. Paging goes through OnChangeBoss to the routine Showboss, a change of level
 * through ChooseLevel to ShowLevel. The level is kept in the shared BossHunterModel, where the
 * battle finds it. PlayHunterBossAction looks at the day's count first, then PlayBossHunter begins
 * the hunt.
 */
namespace Grimhold;

/// <summary>The scene of the lair: the player pages through the bosses, chooses a star level, and sets out.</summary>
public sealed class BossSceneControl : BaseGameController
{
    const string LastKey = "LastBossPlay";
    /// <summary>Seconds in which one boss goes, and in which the next one comes.</summary>
    const float Change = 0.5f;

    public static BossSceneControl? instance => Scene.Single<BossSceneControl>();

    public List<BossUI> listBoss;
    public List<BossIconUI> listBossIcon;
    public BossInfoUI bossInfoUI;
    public StarRow starObj;
    public Button btnNext, btnPrev, btnNextStar, btnPrevStar;
    public Label lblDaiLyPlay;
    public Node showBossParticle;
    public HeroOutGameUI mainHero;
    /// <summary>The allies, by the slots of the wall: left, right, left, right.</summary>
    public List<HeroOutGameUI> listSupportHero;

    /// <summary>
    /// An index into listBoss, not a bossID; it is also what is saved under LastKey.
    /// </summary>
    int curBoss;
    /// <summary>
    /// True while Showboss runs; OnChangeBoss drops requests meanwhile, so two changes cannot
    /// overlap.
    /// </summary>
    bool isShowBoss;

    /// <summary>
    /// Matched by bossID, so listBoss may be ordered differently from the definitions, but each id
    /// must exist there.
    /// </summary>
    BossHunterModel Boss => GetBossHunterWithID(listBoss[curBoss].bossID);

    static BossHunterModel GetBossHunterWithID(int id) => BossHunterManager.GetInstance().listBossModel.Find(boss => boss.bossID == id)!;

    protected override void OnStarted()
    {
        GameTime.Scale = 1;
        SoundManager.GetInstance().PlayBackgroundMusicInGame();
        Listen(Days.GetInstance().Begun, ShowDailyPlay);
        Listen(IAPMoneyController.Instance().OnIapSuccess, _ => ShowDailyPlay());
        ShowDailyPlay();
        // Icons and bosses share an index, so listBossIcon needs the same order and at least as
        // many entries.
        for (int i = 0; i < listBoss.Count; i++)
            listBossIcon[i].lockObj.IsOn = !BossHunterManager.IsOpen(GetBossHunterWithID(listBoss[i].bossID));
        LoadCastleData();
        // A saved index beyond the row falls back to the last boss: with 4 bosses, 6 becomes 3. An
        // empty listBoss would make Clamp throw.
        curBoss = Math.Clamp(Prefs.GetInt(LastKey), 0, listBoss.Count - 1);
        if (curBoss == 0) BossHunterManager.GetInstance().ChooseHighest(Boss);
        ShowPages();
        ShowCard();
        Run(PayForgottenPrize());
    }

    static IEnumerator<Wait> PayForgottenPrize()
    {
        yield return Wait.Until(() => !Main.IsChangingScene);
        HuntSpoils.ClaimPrize();
    }

    void ShowDailyPlay() =>
        lblDaiLyPlay.Text = DailyHunts.IsUnlimited ? Texts.Get("unlimited") : $"{Player.bossHunterDaily}/{Remote.bossHunterDaily}";

    /// <summary>
    /// Slots count from 1, so place 0 shows slot 1; a place without a hero is hidden.
    /// </summary>
    void LoadCastleData()
    {
        Stand(mainHero, Game.GetMainHero());
        for (int i = 0; i < listSupportHero.Count; i++)
            Stand(listSupportHero[i], CastleManager.GetInstance().listSupportHero.GetValueOrDefault(i + 1));

        static void Stand(HeroOutGameUI place, CharacterModel? who)
        {
            place.Node.IsOn = who is not null;
            if (who is not null) place.setHeroData(who);
        }
    }

    // ---------------------------------------------------------------- which boss

    public void NextAction() => OnChangeBoss(curBoss + 1);
    public void PrevAction() => OnChangeBoss(curBoss - 1);

    /// <summary>
    /// A step past either end is clamped back to curBoss and does nothing: with 4 bosses, going on
    /// from 3 asks for 4 and gets 3.
    /// </summary>
    public void OnChangeBoss(int bossSelect)
    {
        bossSelect = Math.Clamp(bossSelect, 0, listBoss.Count - 1);
        if (!isShowBoss && bossSelect != curBoss) Run(Showboss(bossSelect));
    }

    IEnumerator<Wait> Showboss(int next)
    {
        isShowBoss = true;
        var oldBoss = listBoss[curBoss];
        // Set before the first wait, so the buttons and the info panel already tell of the next
        // boss while the old one leaves.
        curBoss = next;
        ShowPages();
        ShowLevel();
        oldBoss.Leave(Change);
        // Switched off first, since a node that is already on would not change by being switched
        // on.
        showBossParticle.IsOn = false;
        showBossParticle.IsOn = true;
        yield return Wait.Seconds(Change);
        oldBoss.Node.IsOn = false;
        ShowCard();
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
        yield return Wait.Seconds(Change);
        isShowBoss = false;
    }

    void ShowPages()
    {
        btnPrev.IsInteractable = curBoss > 0;
        btnNext.IsInteractable = curBoss < listBoss.Count - 1;
        for (int i = 0; i < listBossIcon.Count; i++) listBossIcon[i].chosenObj.IsOn = i == curBoss;
    }

    void ShowCard()
    {
        // Must come before ShowLevel, which fills only a card that is on.
        listBoss[curBoss].Node.IsOn = true;
        ShowLevel();
    }

    // ---------------------------------------------------------------- which level

    public void NextStarBoss() => ChooseLevel(Boss.curLevel + 1);
    public void PreviewStarBoss() => ChooseLevel(Boss.curLevel - 1);

    /// <summary>
    /// Levels not yet reached can be looked at: with star 3, level 4 is shown, but CanPlay keeps
    /// the play button off.
    /// </summary>
    void ChooseLevel(int level)
    {
        BossHunterManager.Choose(Boss, level);
        ShowLevel();
    }

    void ShowLevel()
    {
        if (listBoss[curBoss].Node.IsOn) listBoss[curBoss].SetBossHunterData(Boss);
        bossInfoUI.SetBossHunterData(Boss);
        starObj.Show(Boss.curLevel);
        (btnPrevStar.IsInteractable, btnNextStar.IsInteractable) = (Boss.curLevel > 1, Boss.curLevel < BossHunterManager.StarsOf(Boss));
    }

    // ---------------------------------------------------------------- the ways out

    public void PlayHunterBossAction()
    {
        // Begin raises the count at once, so a second press after the last free hunt would
        // otherwise bring up the popup for used-up hunts.
        if (Main.IsChangingScene) return;
        if (DailyHunts.AreUsedUp) Main.ShowPopupBossHunterMaxDaily();
        else PlayBossHunter();
    }

    /// <summary>Begins the hunt, whatever the day's count is.</summary>
    public void PlayBossHunter()
    {
        // CanPlay is asked first because Begin already counts the hunt and changes the scene. If
        // either refuses, the remembered boss stays as he was.
        if (!BossHunterManager.GetInstance().CanPlay(Boss) || !DailyHunts.Begin(Boss)) return;
        Prefs.SetInt(LastKey, curBoss);
        Prefs.Save();
    }

    public void BackAtion() => GotoScene(GameDataManager.HomeScene);

    public override bool OnBackKey()
    {
        BackAtion();
        return true;
    }
}
