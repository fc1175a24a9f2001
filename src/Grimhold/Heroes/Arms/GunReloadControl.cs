namespace Grimhold;

/// <summary>Shows at a hero's feet how many shots are in his weapon, and how far he is with loading it.</summary>
public class GunReloadControl : Component
{
    public SpriteRenderer sprProgress;
    public Label lblNumbBullet;
    /// <summary>Tells whether the number stands beside all that the weapon holds: "7/12", or only "7".</summary>
    public bool showsCapacity = true;

    [NotCopied] public float fullProgress = -1;
    [NotCopied] public int capcity;

    /// <summary>Seconds that the loading under way takes and has taken.</summary>
    float loading, loaded;

    public void UpdateBullet(int numbBullet, int capcity)
    {
        this.capcity = capcity;
        loading = 0;
        Show((float)numbBullet / Math.Max(capcity, 1));
        if (showsCapacity) lblNumbBullet.Write($"{Math.Max(numbBullet, 0)}/{capcity}");
        else lblNumbBullet.Write($"{Math.Max(numbBullet, 0)}");
    }

    public void ReloadGunBullet(float timeReload)
    {
        loading = timeReload;
        loaded = 0;
    }

    protected override void OnFrame()
    {
        if (loading <= 0) return;
        loaded += GameTime.Delta;
        if (loaded < loading) Show(loaded / loading);
        else UpdateBullet(capcity, capcity);
    }

    void Show(float share)
    {
        if (fullProgress < 0) fullProgress = sprProgress.Size.X;
        sprProgress.Size = new(Math.Max(0.001f, Math.Clamp(share, 0, 1) * fullProgress), sprProgress.Size.Y);
    }
}
