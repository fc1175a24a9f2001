namespace Grimhold;

/// <summary>A stage on the road through a city: won, next or locked.</summary>
public sealed class MapLevel : Component
{
    public Image _imgBG;
    public Sprite sprWon, sprNext, sprLocked;
    public Label _txtLevel;
    public Node starObj;
    public List<Node> _imgStars;
    /// <summary>The template of the pin and the player's badge over the next stage.</summary>
    public Node levelSelectFx;

    StagePlace place;
    Node? levelSelect;

    public bool IsWon { get; private set; }

    public void UpdateData(StagePlace stage)
    {
        place = stage;
        var row = stage.PlayableRow();
        int stars = row?.numbStar ?? 0;
        bool isNext = row is not null && stars == 0 && stage == StagePlace.Next;
        IsWon = starObj.IsOn = stars > 0;
        _txtLevel.Text = $"{stage.Index}";
        if (isNext) _imgBG.Sprite = sprNext;
        else if (row is null) _imgBG.Sprite = sprLocked;
        else _imgBG.Sprite = sprWon;
        for (int i = 0; i < _imgStars.Count; i++) _imgStars[i].IsOn = i < stars;
        levelSelect.OrNull()?.Destroy();
        levelSelect = isNext ? levelSelectFx.Copy(Node) : null;
    }

    public void OnClick() => place.Select();
}
