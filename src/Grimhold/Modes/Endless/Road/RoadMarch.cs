namespace Grimhold;

/// <summary>
/// Shows that the squad walks on: the road that it leaves grows towards the viewer and fades, and each kilometre's stone goes by.
/// The street changes every so many kilometres, and the light along each of them.
/// </summary>
public sealed class RoadMarch : Component
{
    const float StepTime = 0.9f, StepGrows = 1.1f, KmTime = 1.7f, KmGrows = 1.45f, Stride = 0.16f, StrideTime = 0.14f;

    static readonly string[] streets = ["endless_2", "endless_1"];
    /// <summary>The lights of evening, midnight and daybreak.</summary>
    static readonly Color[] lights = [Color.White, new(0.7f, 0.82f, 1f), new(1f, 0.8f, 0.78f)];
    static readonly Vector2 stoneFrom = new(2.1f, Street.End - 0.2f), stoneTo = new(4.2f, -9);

    public Street street;
    /// <summary>The node that grows round the street's end, and holds the road that is left behind.</summary>
    public Node horizon;
    public SpriteRenderer behind;
    public Node stone;
    public Label lblStone;

    /// <summary>Shows the street of a kilometre, without a walk.</summary>
    public void Show(int km)
    {
        street.Show(StreetAt(km));
        if (StreetAt(km + 1) != StreetAt(km)) Street.Preload(StreetAt(km + 1));
        int length = EndlessManager.Tuning.endlessDataModel.numbLevelChangeBG;
        float at = (float)(km % length) / length * (lights.Length - 1);
        street.Light(Color.Lerp(lights[(int)at], lights[(int)at + 1], at % 1));
    }

    static string StreetAt(int km) => streets[(EndlessManager.Tuning.GetBgEndless(km) + 1) % streets.Length];

    /// <summary>Walks from one wave to the next.</summary>
    public void Step() => Walk(StepGrows, StepTime);

    public void Reach(int km)
    {
        Walk(KmGrows, KmTime);
        Show(km);
        lblStone.Text = $"{km}";
        stone.StopTweens();
        stone.IsOn = true;
        stone.WorldPosition = stoneFrom;
        stone.Scale = new(0.5f);
        stone.MoveToWorld(stoneTo, KmTime).Ease(Ease.InQuad).Then(() => stone.IsOn = false);
        stone.ScaleTo(2, KmTime).Ease(Ease.InQuad);
    }

    void Walk(float grows, float seconds)
    {
        horizon.StopTweens();
        behind.Node.StopTweens();
        horizon.IsOn = true;
        horizon.Scale = Vector2.One;
        behind.Sprite = street.front.Sprite;
        behind.Tint = street.front.Tint;
        horizon.ScaleTo(grows, seconds).Ease(Ease.Linear).Then(() => horizon.IsOn = false);
        behind.FadeTo(0, seconds * 0.4f).Delay(seconds * 0.6f);
        int strides = (int)(seconds / StrideTime) / 2 * 2;
        foreach (var slot in Castle!.listMainHero)
        {
            if (slot._mainHeroController.OrNull() is not { curBlood: > 0, skeletonAnimation.Node: var figure }) continue;
            figure.StopTweens();
            figure.Y = 0;
            figure.MoveToY(Stride, StrideTime).Loops(strides, backAndForth: true);
        }
    }
}
