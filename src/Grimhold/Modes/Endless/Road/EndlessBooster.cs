namespace Grimhold;

/// <summary>
/// A time for which something counts more on the endless road. Its seconds only pass there, and are written with every twentieth.
/// </summary>
public abstract class EndlessBooster : SqlDBAsset, ITimedBoost
{
    const int WrittenEvery = 20;

    /// <summary>What is shown while it runs.</summary>
    public Node face;
    public Label lblTimeCounter;

    [NotCopied] public int numbTimeCounter { get; private set; }

    public bool isActiveBuff => numbTimeCounter > 0;

    protected EndlessBooster(string saveKey) => this.saveKey = saveKey;

    /// <summary>Adds seconds, on the road or anywhere else.</summary>
    public static void AddToAll(int seconds)
    {
        Add<x2CritEndlessDBAccess>(x2CritEndlessDBAccess.Key, seconds);
        Add<X2DMGEndlessDBAccess>(X2DMGEndlessDBAccess.Key, seconds);
        Add<X2TokenEndlessDBAssets>(X2TokenEndlessDBAssets.Key, seconds);
    }

    static void Add<T>(string key, int seconds) where T : EndlessBooster
    {
        if (Scene.Single<T>() is { } running) running.AddTime(seconds);
        else Property.SetInt(key, Sum(Property.GetInt(key), seconds));
    }

    static int Sum(int seconds, int more) => (int)Math.Clamp((long)Math.Max(seconds, 0) + more, 0, int.MaxValue);

    protected override void OnCreated() => numbTimeCounter = Math.Max(0, Property.GetInt(saveKey, keep: true));
    protected override void OnStarted() => Run(Count());

    public void AddTime(int addTime)
    {
        numbTimeCounter = Sum(numbTimeCounter, addTime);
        SetDataValue(numbTimeCounter);
        StopRoutines();
        Run(Count());
    }

    IEnumerator<Wait> Count()
    {
        while (face.IsOn = isActiveBuff)
        {
            lblTimeCounter.Write($"{numbTimeCounter}");
            yield return Wait.Seconds(1);
            if (--numbTimeCounter % WrittenEvery == 0) SetDataValue(numbTimeCounter);
        }
    }
}
