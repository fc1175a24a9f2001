namespace Grimhold;

/// <summary>Somebody at whom heroes and their pets aim: an enemy on the street, or a hero of the other side in a duel.</summary>
public interface IShotTarget
{
    Node Node { get; }

    /// <summary>The place to which shots and bites go.</summary>
    Vector2 Middle { get; }

    /// <summary>Tells whether he is there, alive, and to be touched.</summary>
    bool CanBeShot { get; }

    /// <summary>Takes a hit that does not have to find its way: an instant shot, or a bite.</summary>
    void TakeShot(HeroDataModel strength);
}
