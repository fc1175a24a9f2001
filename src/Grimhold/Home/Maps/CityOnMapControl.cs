namespace Grimhold;

/// <summary>A city on the map of the world: freed, fought for or still far.</summary>
public sealed class CityOnMapControl : Component
{
    const int MostStars = 3;

    /// <summary>The number of the city, counted from 1.</summary>
    public int cityIndex;

    public Node done, now, locked;
    public ItemStarUI cityStarControl;

    protected override void OnEnabled()
    {
        var next = StagePlace.Next;
        // Beyond the last stage there is no next one: the last city is freed when that is won.
        bool isDone = next.City >= cityIndex || next == StagePlace.Last && next.City == cityIndex - 1
            && GameStageManager.GetInstance().CheckLevelPass(next.zoneID, next.stageID);
        bool isNow = !isDone && next.City == cityIndex - 1;
        done.IsOn = isDone;
        now.IsOn = isNow;
        locked.IsOn = !isDone && !isNow;
        cityStarControl.SetStar(isDone ? Stars : 0);
    }

    /// <summary>How many stars each stage of the city has at least.</summary>
    int Stars
    {
        get
        {
            int stars = MostStars;
            while (stars > 0 && !GameStageManager.GetInstance().CheckLevelPassStar(cityIndex, stars)) stars--;
            return stars;
        }
    }

    public void SelectCity() => Node.GetAbove<WorldMapControl>()!.SelectCity(cityIndex - 1);
}
