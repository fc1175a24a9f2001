namespace Grimhold;

/// <summary>The same, and it strikes differently when angry.</summary>
public sealed class ZombieMaleGhost : ZombieFemaleGhost
{
    protected override string AttackClip => isAngry ? "attack_angry" : "attack";
}
