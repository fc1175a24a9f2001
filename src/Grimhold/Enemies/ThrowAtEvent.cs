namespace Grimhold;

/// <summary>Lets a ball of fire fly down the street: bound to an event of its thrower's clips.</summary>
public sealed class ThrowAtEvent : Component
{
    public BigFireBall thrown;
    /// <summary>
    /// How strong and how tough the ball is: as strong as so many blows of the thrower, as tough as a share of his health.
    /// </summary>
    public float blows = 3, toughness = 0.02f;

    public void Throw()
    {
        if (Node.GetAbove<Enemy>() is not { blood: > 0 } thrower || Pool.Find("Bullet")?.Take(thrown, Node.WorldPosition) is not { } ball)
            return;
        ball.damage = blows * thrower.curEnemy.damage;
        ball.startBlood = toughness * thrower.startBlood;
        ball.SetDirection(-Vector2.UnitY);
    }
}
