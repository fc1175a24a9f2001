namespace Grimhold;

/// <summary>Shows the banners that come over the street and go: a stage, a wave, a boss.</summary>
public sealed class PanelWaveStep : Component
{
    const float StageWaits = 1.5f, Fade = 0.5f, WaveStays = 1, BossStays = 1.6f;

    public CanvasGroup _imgStageFrame, _imgWaveFrame, imgBossFrame;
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

    public void ShowStage(StagePlace place) => ShowTitle(place.Title, place.ZoneName);

    public void ShowTitle(string title, string below)
    {
        _txtStage.Text = title;
        _txtStageContent.Text = below;
        showStage = Run(Show(_imgStageFrame, StageWaits, _stageShowDuration, _stageShowDuration));
    }

    /// <summary>
    /// Shows the title of a new wave, which takes the place of the one before. The first comes with its stage, whose banner says enough.
    /// </summary>
    public void ShowWave(int wave, int total)
    {
        if (wave == 1 && showStage is { IsRunning: true }) return;
        Stop(_ShowWaveIEnum);
        _imgWaveFrame.Node.StopTweens();
        _txtWave.Text = wave == total ? Texts.Get("final_wave") : $"{Texts.Get("wave")} {wave}/{total}";
        _ShowWaveIEnum = Run(Show(_imgWaveFrame, 0, Fade, WaveStays));
        running.Alpha = 0;
    }

    void ShowBoss(Enemy boss)
    {
        txtBoss.Term = boss.curEnemy.name;
        Run(Show(imgBossFrame, 0, Fade / 2, BossStays));
    }

    /// <summary>Shows a banner. Once it is there it goes, even if a lesson holds the battle meanwhile.</summary>
    IEnumerator<Wait> Show(CanvasGroup frame, float wait, float comes, float stays)
    {
        if (wait > 0) yield return Wait.Seconds(wait);
        frame.Node.IsOn = true;
        frame.Alpha = 0;
        frame.FadeTo(1, comes).Real();
        yield return Wait.RealSeconds(comes + stays);
        frame.FadeTo(0, Fade).Real().Then(() =>
        {
            frame.Node.IsOn = false;
            if (frame == _imgWaveFrame) running.Alpha = 1;
        });
    }
}
