namespace Grimhold;

/// The same, and it strikes differently when angry.
public sealed class ZombieMaleGhost : ZombieFemaleGhost
{
    protected override string AttackClip => isAngry ? "attack_angry" : "attack";
}
