namespace Grimhold;

/// A barrel of gas on the field, which bursts after some hits.
public class GasTankControl : Component
{
    /// Hits that it still takes.
    [NotCopied] public float numbAttack;

    public void GasAttack() => numbAttack--;
}
