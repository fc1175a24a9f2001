namespace Grimhold;

/// <summary>A level as a row of stars, of which so many are lit.</summary>
public sealed class StarRow : Component
{
    const float Beat = 0.3f, BeatTime = 0.2f;

    public List<Image> stars;
    public Sprite starOn, starOff;

    int shown;

    public void Show(int level)
    {
        for (int i = 0; i < stars.Count; i++) stars[i].Sprite = i < level ? starOn : starOff;
        if (shown > 0 && level == shown + 1 && level <= stars.Count)
        {
            var newest = stars[level - 1].Node;
            newest.StopTweens();
            newest.Scale = Vector2.One;
            newest.PunchScale(Beat, BeatTime).Real();
        }
        shown = level;
    }
}
