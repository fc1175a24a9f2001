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

    /// <summary>Takes a hit that is not shown as one of a shot. True if it was critical.</summary>
    /// <param name="isRocket">Whether it is a blast, which does less harm in duels.</param>
    bool AttachByHero(HeroDataModel? strength, bool isSkill, bool isRocket);
}
