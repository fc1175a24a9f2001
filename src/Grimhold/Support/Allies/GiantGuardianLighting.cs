namespace Grimhold;

/// <summary>Lightning that jumps from one enemy to the nearest that it has not struck yet.</summary>
public sealed class GiantGuardianLighting : Component
{
    const float SlowFor = 1.5f;
    /// <summary>The seconds for which a bolt is seen: until the next jump it would hide whom it has struck.</summary>
    const float Flashes = 0.25f;

    public LineRenderer _lineScript;
    /// <summary>The template of what flashes on whom it strikes.</summary>
    public Node _hitImpactFX;
    public float _changeTargetDuration = 0.5f;
    /// <summary>The percent of its strength that each jump costs.</summary>
    public float _reduceDmgAfterTurn = 10;

    readonly List<Enemy> _hitEnemy = [];
    readonly Action jump;
    HeroDataModel strength = null!;
    Vector2 from, to;
    float percent, width, age;
    int left;

    public GiantGuardianLighting() => jump = Jump;

    protected override void OnCreated() => width = _lineScript.Width;

    public void Init(Vector2 startPosition, HeroDataModel heroData, Enemy enemy, int noOfEnemy, float damageBasePercent)
    {
        strength = heroData;
        to = startPosition;
        left = noOfEnemy;
        percent = damageBasePercent;
        heroData.timeSlow = SlowFor;
        _hitEnemy.Clear();
        Strike(enemy);
    }

    void Strike(Enemy enemy)
    {
        _hitEnemy.Add(enemy);
        from = to;
        to = enemy.GetEnemyRenderer().Bounds.Centre;
        age = 0;
        Show();
        Pool.Find("Bullet")?.Take(_hitImpactFX, to);
        enemy.AttachByHero(strength, percent);
        percent -= _reduceDmgAfterTurn;
        left--;
        CallLater(_changeTargetDuration, jump);
    }

    void Jump()
    {
        if (left > 0 && ListEnemyOnRange.instance?.GetNearestEnemy(_hitEnemy[^1], _hitEnemy) is { } next) Strike(next);
        else Pool.Find("Bullet")?.Return(Node);
    }

    protected override void OnFrame()
    {
        age += GameTime.Delta;
        Show();
    }

    void Show()
    {
        _lineScript.IsOn = age < Flashes;
        _lineScript.SetPoints(from, to);
        _lineScript.Width = width * (1 - age / Flashes);
    }
}
