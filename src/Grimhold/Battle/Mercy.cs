namespace Grimhold;

/// <summary>
/// New stages give way to who loses again and again, so that nobody is stuck for good: their enemies have less health. Who plays well meets
/// them whole. What a stage had to give remains for the next ones, a little less with each win, so that nobody has to lose as often again.
/// </summary>
static class Mercy
{
    /// <summary>So many defeats belong to the game.</summary>
    const double Patience = 3;
    /// <summary>What further defeats take of the enemies' health, in logarithms: each takes more than the one before.</summary>
    const double Slope = 0.06, Steeper = 0.02;
    /// <summary>
    /// A defeat counts by the part of the enemies who had fallen, and at least so much: to let the wall fall at once helps nobody more than
    /// to fight.
    /// </summary>
    const double Least = 0.15;
    /// <summary>
    /// The part of the defeats that is forgotten with each new stage that is won, but no more than one: who loses now and then keeps a
    /// little help, and who always needs much has to grow.
    /// </summary>
    const double Forgotten = 1 / 8.0;
    /// <summary>More are not counted: a stage whose enemies had no health left would never begin.</summary>
    const double Most = 30;

    static readonly Stored<double> defeats = Stored.Double("battle.defeats");

    /// <summary>The defeats at new stages that are not forgotten.</summary>
    static double Defeats
    {
        get => Math.Clamp(defeats.Value, 0, Most);
        set => defeats.Value = value;
    }

    /// <summary>The part of their health that the enemies of a new stage keep.</summary>
    public static float Health
    {
        get
        {
            double further = Math.Max(0, Defeats - Patience);
            return (float)Math.Exp(-(Slope + Steeper * further) * further);
        }
    }

    /// <param name="felled">The part of the enemies who had fallen.</param>
    public static void NoteDefeat(double felled) => Defeats += Math.Clamp(felled, Least, 1);

    /// <summary>Notes a fight that was left, by how near it had come to a defeat: many leave before their wall falls.</summary>
    /// <param name="wall">The part of its health that the wall still had.</param>
    public static void NoteLeft(double felled, double wall) => Defeats += Math.Clamp(felled, 0, 1) * Math.Clamp(1 - wall, 0, 1);

    public static void NoteWin() => Defeats -= Math.Min(1, Defeats * Forgotten);
}
