namespace Grimhold;

/// <summary>Shows the banners that come over the street and go: a stage, a wave, a boss.</summary>
public sealed class PanelWaveStep : Component
{
    const float StageWaits = 1.5f, Fade = 0.5f, WaveStays = 1, BossStays = 1.6f;
    /// <summary>Seconds for which a newcomer can be read, and the line on the street from which on the banner would hide him.</summary>
    const float TimeToRead = 3, AboveBanners = 2.2f;

    public CanvasGroup _imgStageFrame, _imgWaveFrame, imgBossFrame;
    /// <summary>The card below the stage's name that introduces an enemy; each of several gets a copy.</summary>
    public NewcomerUI newcomer;
    public Label _txtStage, _txtStageContent, _txtWave, txtBoss;
    /// <summary>The text on the band about the running wave. The next one's title stands in its place.</summary>
    public CanvasGroup running;
    /// <summary>Seconds in which a stage's banner comes, and in which it then stays.</summary>
    public float _stageShowDuration = 0.8f;

    Routine? _ShowWaveIEnum, showStage;

    protected override void OnCreated()
    {
        _imgStageFrame.Node.IsOn = _imgWaveFrame.Node.IsOn = imgBossFrame.Node.IsOn = false;
        Listen(BossEntrance.Begun, ShowBoss);
    }

    public void ShowStage(StagePlace place, List<EnemyModel> newcomers)
    {
        foreach (var enemy in newcomers)
        {
            var card = newcomer.Node.Copy(newcomer.Node.Parent);
            card.IsOn = true;
            card.Get<NewcomerUI>()!.Show(enemy);
        }
        ShowTitle(place.Title, place.ZoneName, newcomers.Count * TimeToRead);
        if (newcomers.Count > 0) Run(Introduce(place));
    }

    /// <summary>Holds the battle at its usual pace until the newcomers were read, for they are told only once.</summary>
    IEnumerator<Wait> Introduce(StagePlace place)
    {
        BattleSpeed.Ask(this, 1);
        yield return Wait.Until(() => showStage is not { IsRunning: true });
        BattleSpeed.Drop(this);
        Strangers.Remember(place);
    }

    public void ShowTitle(string title, string below, float longer = 0)
    {
        _txtStage.Text = title;
        _txtStageContent.Text = below;
        float wait = longer > 0 ? 0 : StageWaits; // who has something to read begins at once
        showStage = Run(Show(_imgStageFrame, wait, _stageShowDuration, _stageShowDuration, longer));
    }

    /// <summary>
    /// Shows the title of a new wave, which takes the place of the one before. The first comes with its stage, whose banner says enough.
    /// </summary>
    public void ShowWave(int wave, int total)
    {
        if (wave == 1 && showStage is { IsRunning: true }) return;
        Stop(_ShowWaveIEnum);
        _imgWaveFrame.Node.StopTweens();
        _txtWave.Say(() => wave == total ? Texts.Get("final_wave") : Texts.Format("wave_count", wave, total));
        _ShowWaveIEnum = Run(Show(_imgWaveFrame, 0, Fade, WaveStays));
        running.Alpha = 0;
    }

    void ShowBoss(Enemy boss)
    {
        txtBoss.Term = boss.curEnemy.name;
        Run(Show(imgBossFrame, 0, Fade / 2, BossStays));
    }

    /// <summary>Tells whether enemies have come so far that the banner of their stage would hide them.</summary>
    static bool IsReached => BattleWaves.Running?.listEnemy.Exists(enemy => enemy.Node.Y < AboveBanners) == true;

    /// <summary>Shows a banner. Once it is there it goes, even if a lesson holds the battle meanwhile.</summary>
    /// <param name="longer">Seconds of the battle for which it stays as long as it is in nobody's way.</param>
    IEnumerator<Wait> Show(CanvasGroup frame, float wait, float comes, float stays, float longer = 0)
    {
        if (wait > 0) yield return Wait.Seconds(wait);
        frame.Node.IsOn = true;
        frame.Alpha = 0;
        frame.FadeTo(1, comes).Real();
        yield return Wait.RealSeconds(comes + stays);
        for (double until = GameTime.Now + longer; GameTime.Now < until && !IsReached && !Game.onTutorial;) yield return Wait.Frame;
        frame.FadeTo(0, Fade).Real().Then(() =>
        {
            frame.Node.IsOn = false;
            if (frame == _imgWaveFrame) running.Alpha = 1;
        });
    }
}
