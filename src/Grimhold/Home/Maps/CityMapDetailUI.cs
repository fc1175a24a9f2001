namespace Grimhold;

/// <summary>Picture postcards of the cities, one after the other.</summary>
public sealed class CityMapDetailUI : Component
{
    const float Fade = 0.4f;

    public Label lblTitle;
    public CanvasGroup shown, before;

    /// <summary>The city whose card is shown, counted from 0.</summary>
    [NotCopied] public int curMapSelect = -1;

    static int Cities => StagePlace.Last.City + 1;

    public void ShowMapDetail(int city)
    {
        if (city == curMapSelect) return;
        bool isFirst = curMapSelect < 0;
        curMapSelect = city;
        lblTitle.Term = Game.GetCityName(city);
        (shown, before) = (before, shown);
        Show(shown, city);
        shown.Node.MoveToLast();
        shown.Alpha = isFirst ? 1 : 0;
        shown.FadeTo(1, Fade);
    }

    /// <summary>Shows a city's card, with the picture of its first street.</summary>
    static void Show(CanvasGroup card, int city)
    {
        var street = $"backgrounds/zone_{city * StagePlace.CityZones + 1:00}";
        card.Node.Child(0).Get<Image>()!.Sprite = Sprites.Get($"{street}/back");
        card.Node.Child(1).Get<Image>()!.Sprite = Sprites.Get($"{street}/front");
    }

    public void NextAction() => ShowMapDetail((curMapSelect + 1) % Cities);
    public void PrevAction() => ShowMapDetail((curMapSelect + Cities - 1) % Cities);

    public void OnSwipeDelagate(SwipeTouchDirection direction)
    {
        if (direction == SwipeTouchDirection.Left) NextAction();
        else if (direction == SwipeTouchDirection.Right) PrevAction();
    }
}
