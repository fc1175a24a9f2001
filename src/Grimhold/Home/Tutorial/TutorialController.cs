namespace Grimhold;

/// <summary>
/// Leads through the opening battle: a word before it, then the finger on the street, then a skill. Who takes long may leave.
/// </summary>
public sealed class TutorialController : Component
{
    const float SkipAfter = 15, SkillsSettle = 1;

    /// <summary>The templates of the lessons, each with the seconds of battle before it.</summary>
    public Lesson intro, touch, skill;
    public float beforeIntro = 3, beforeTouch = 4, beforeSkill = 11;
    public Button btnSkip;

    bool maySkip;

    protected override void OnStarted()
    {
        if (Profile.listMainHeroesDB.Count == 0) Run(ShowSteps());
    }

    IEnumerator<Wait> ShowSteps()
    {
        var controls = Hud!.Node.Get<FirstSight>()!;
        controls.HideControls();
        yield return Wait.Until(() => Castle is { isFinishLoad: true });
        CallLaterReal(SkipAfter, () => maySkip = true);
        foreach (var (step, before) in new[] { (intro, beforeIntro), (touch, beforeTouch), (skill, beforeSkill) })
        {
            yield return Wait.Seconds(before);
            if (step == skill)
            {
                controls.ShowSkills();
                yield return Wait.Seconds(SkillsSettle);
            }
            if (step is BattleHint hint) yield return Wait.Until(() => hint.CanBegin);
            if (!IsPlaying) yield break;
            var shown = step.Copy(Node);
            shown.canSkip = false;
            btnSkip.Node.MoveToLast();
            yield return Wait.Until(() => shown.IsGone);
        }
        controls.ShowSwitches();
    }

    protected override void OnFrame() => btnSkip.Node.IsOn = maySkip && IsPlaying;

    static bool IsPlaying => Battle is { gameStatus: GameStatus.Play, _isSlowMotion: false };

    public void SkipTutorial()
    {
        if (!IsPlaying) return;
        foreach (var lesson in Node.GetAllBelow<Lesson>()) lesson.Node.Destroy();
        Battle!.SkipTutotorialScene();
    }
}
