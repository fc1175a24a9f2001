namespace Grimhold;

/// <summary>Whom heroes and their pets aim at: an enemy on the street, or a hero of the other side in a duel.</summary>
public interface IShotTarget
{
    Node Node { get; }

    /// <summary>Where shots and bites go.</summary>
    Vector2 Middle { get; }

    /// <summary>There, alive, and to be touched.</summary>
    bool CanBeShot { get; }

    /// <summary>A hit that does not have to find its way: an instant shot, or a bite.</summary>
    void TakeShot(HeroDataModel strength);
}
