namespace Grimhold;

/// <summary>Holds the barriers that the player can place.</summary>
public sealed class InGameSupportManager : Component
{
    /// <summary>The template of what follows the finger.</summary>
    public BarrierTemdUI barrierTemd;
    /// <summary>The buttons of the barriers, of which barrier 1 is the first.</summary>
    public List<BarrierInGameUI> listBarrier;

    [NotCopied] BarrierTemdUI? ghost;

    public static InGameSupportManager? GetInstance() => Scene.Single<InGameSupportManager>();

    public void ShowBarrier(int barrierID) => (ghost = ghost.OrNull() ?? barrierTemd.Copy()).SetBarrierID(barrierID);

    public bool FinishBuyBarrier(int barrierID) => listBarrier[barrierID - 1].FinishBuyBarrier();
}
