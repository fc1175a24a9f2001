namespace Grimhold;

/// <summary>
/// Tells when somebody who shoots at a rate may shoot again. A frame always comes a little late: what is left of it belongs to the next
/// wait, or he would shoot the slower, the longer frames are.
/// </summary>
public struct Cadence()
{
    double last = double.NegativeInfinity;

    /// <summary>
    /// Tells whether a shot is due; then the next wait begins. It is to be asked in each frame, and again after a shot: more than one can
    /// be due.
    /// </summary>
    public bool TryShoot(float interval)
    {
        double late = GameTime.Now - last - interval;
        if (late < 0) return false;
        // Who had nobody to shoot at has saved up nothing.
        last = GameTime.Now - (late < GameTime.Delta ? late : 0);
        return true;
    }

    /// <summary>Begins a wait now, as if he had just shot.</summary>
    public void Begin() => last = GameTime.Now;
}
