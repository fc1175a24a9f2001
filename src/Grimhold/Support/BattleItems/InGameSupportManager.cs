namespace Grimhold;

/// The barriers that the player can place.
public sealed class InGameSupportManager : Component
{
    /// A template: what follows the finger.
    public BarrierTemdUI barrierTemd;
    /// Barrier 1 is the first.
    public List<BarrierInGameUI> listBarrier;

    [NotCopied] BarrierTemdUI? ghost;

    public static InGameSupportManager? GetInstance() => Scene.Single<InGameSupportManager>();

    public void ShowBarrier(int barrierID) => (ghost = ghost.OrNull() ?? barrierTemd.Copy()).SetBarrierID(barrierID);

    public bool FinishBuyBarrier(int barrierID) => listBarrier[barrierID - 1].FinishBuyBarrier();
}
