namespace Grimhold;

/// <summary>The switch of the tapping hands, which wears the newest of them.</summary>
public sealed class BtnAutotapUI : Component
{
    public static BtnAutotapUI? instance => Scene.Single<BtnAutotapUI>();

    public Image imgHand;
    /// <summary>The pictures of the hands, by their number; the first one is for all four.</summary>
    public List<Sprite> handSpr;

    protected override void OnStarted() => ReloadUI();

    public void ReloadUI() => imgHand.Sprite = handSpr[AutotapManager.numbAutoTab % handSpr.Count];
}
