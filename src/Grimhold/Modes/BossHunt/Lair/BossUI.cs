namespace Grimhold;

/// <summary>A boss in his frame. Who looks at him for a while is shown what he can do.</summary>
public sealed class BossUI : Component
{
    const float Threatens = 5, Comes = 0.3f;

    public int bossID = 1;
    [Names("sound")] public string sound = "";
    public Figure bossFigure;
    /// <summary>The part that grows and shrinks: the figure keeps its own scale.</summary>
    public Node body;
    public BossChatControl bossChatControl;

    protected override void OnEnabled()
    {
        bossFigure.Look = BossHunterAsset.GetGameObjectByID(bossID)!;
        bossFigure.Play("idle", loop: true);
        body.StopTweens();
        body.Scale = Vector2.Zero;
        body.ScaleTo(1, Comes).Ease(Ease.OutBack);
        StopRoutines();
        Run(ShowBossAnim());
    }

    public void SetBossHunterData(BossHunterModel boss) => bossChatControl.ShowChatWithBoss(boss);

    public void Leave(float seconds)
    {
        StopRoutines();
        bossChatControl.Hush();
        body.ScaleTo(0, seconds / 2);
    }

    IEnumerator<Wait> ShowBossAnim()
    {
        yield return Wait.Seconds(Threatens);
        bossFigure.Play("attack");
        bossFigure.Queue("idle", loop: true);
        SoundManager.GetInstance().PlaySound(sound, 1);
    }
}
