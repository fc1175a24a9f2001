namespace Grimhold;

/// <summary>Finds targets for the hero in its slot, also for his skills, and lets him attack by himself.</summary>
public class MainHeroAuto : Component
{
    /// <summary>The frames between two looks for a target: every third one, and for somebody nearer after two seconds of those.</summary>
    const int interval = 3;
    const float _delayTimeFindEnemy = 2;

    public MainHeroIngame _mainHeroIngame;

    [NotCopied] public Enemy? targetEnemy;

    float _tempTime;

    /// <summary>The switch on the screen that lets all heroes attack by themselves.</summary>
    public static bool autoAttack => BattleSwitches.AutoAttack;

    protected override void OnFrame()
    {
        if (Battle is not { gameStatus: GameStatus.Play } || _mainHeroIngame._mainHeroController.OrNull() is not { } hero) return;
        if (GameTime.Frame % interval == 0) LookRound(hero);
        if (autoAttack && ListEnemyOnRange.IsValid(targetEnemy)) _mainHeroIngame.Attack(targetEnemy);
    }

    void LookRound(MainHeroIngameController hero)
    {
        _tempTime -= GameTime.Delta;
        if (_tempTime > 0 && ListEnemyOnRange.IsValid(targetEnemy)) return;
        targetEnemy = hero.targetEnemy = GetNearestEnemy();
        if (_tempTime <= 0) _tempTime = _delayTimeFindEnemy;
    }

    public Enemy? GetNearestEnemy() =>
        _mainHeroIngame._mainHeroController.OrNull() is { } hero
            ? Battle?.EnemyOnRange.OrNull()?.NearestTo(Node.WorldPosition, hero._heroDataModel.atkRange) : null;
}
