namespace Grimhold;

/// <summary>
/// Lets the masters do something by themselves in the opening battle, so that the player has one great skill of each and nothing else to
/// mind: one of them answers each wave, and all call out when the king comes, who is larger here than ever again.
/// </summary>
public sealed class OpeningShow : Component
{
    const float AnswersAfter = 2.5f, CallsAfter = 1.2f, BetweenCalls = 0.5f, SizeOfKing = 1.2f;
    const int Flourish = 0, Call = 1;

    BattleWaves waves;

    protected override void OnStarted()
    {
        if (Battle is not { isTrial: false }) return;
        waves = Get<BattleWaves>()!;
        waves.WaveReleased += Answer;
        Listen(BossEntrance.Begun, _ => CallOut());
    }

    /// <summary>Lets a master answer a wave. The first one is left to the player's finger.</summary>
    void Answer()
    {
        if (waves.listEnemy.Find(enemy => enemy.IsBoss) is { } king) king.Node.Scale = new(SizeOfKing);
        else if (waves.curWave > 1) CallLater(AnswersAfter, () => Use(waves.curWave, Flourish));
    }

    void CallOut()
    {
        for (int i = 0; i < Castle!.listMainHero.Count; i++)
        {
            int master = i;
            CallLater(CallsAfter + BetweenCalls * i, () => Use(master, Call));
        }
    }

    static void Use(int master, int skill)
    {
        var masters = Castle!.listMainHero;
        if (masters[master % masters.Count]._mainHeroController.OrNull() is { isUsedSkill: false, CurHero: { } hero } controller)
            controller.AutoUsedSkill(hero.skillList[skill], null);
    }
}
