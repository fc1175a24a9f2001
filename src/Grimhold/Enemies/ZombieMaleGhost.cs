namespace Grimhold;

/// <summary>A ghost who loses his temper once, below half his health or at a critical hit, and then strikes differently.</summary>
public sealed class ZombieMaleGhost : ZombieFemaleGhost
{
    protected override string AttackClip => isAngry ? "attack_angry" : "attack";
}
