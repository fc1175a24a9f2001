namespace Grimhold;

/// <summary>A rock that gathers speed on its way to a place. There it lies for a moment, and strikes whoever touches it.</summary>
public sealed class EntRock : Component
{
    const float SecondsAUnit = 0.2f, Lies = 1;

    public SpriteRenderer _image;
    public Collider _collider;

    HeroDataModel _heroDataModel = null!;
    readonly Action land, despawn;

    public EntRock()
    {
        land = Land;
        despawn = Despawn;
    }

    public void Fire(Vector2 destination, HeroDataModel strength)
    {
        _heroDataModel = strength;
        _collider.IsOn = false;
        _image.Tint = Color.White;
        Node.MoveToWorld(destination, Vector2.Distance(Node.WorldPosition, destination) * SecondsAUnit).Ease(Ease.InQuart).Then(land);
    }

    void Land()
    {
        _collider.IsOn = true;
        _image.FadeTo(0, Lies).Then(despawn);
    }

    void Despawn() => Pool.Find("Bullet")?.Return(Node);

    protected override void OnContact(Collider other)
    {
        if (other.Node.Tag != Tag.Enemy || other.Get<Enemy>() is not { } enemy) return;
        PrefabsInGame.GetInstance().ShowHit(Node.WorldPosition, enemy.AttachByHero(_heroDataModel, false));
    }
}
