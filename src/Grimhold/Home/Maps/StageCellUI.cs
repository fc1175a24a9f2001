/*
 * Fills one cell of a map page from its stage's playable row, for the campaign mode in play.
 * SetStageData works out the place first, then lock, stars and next mark from it, and last applies
 * the filter and starts the animation. SelectStage uses that stored place, so the cell must be
 * filled before it is pressed.
 */
namespace Grimhold;

/// <summary>A stage on a page of the map: what it pays and how it went.</summary>
public sealed class StageCellUI : Component
{
    static readonly Color nightmare = new(0xFF, 0xC4, 0xC4);

    /// <summary>The place of the stage on the page, 1 to 10.</summary>
    public int stageID;

    public Image bgCell;
    public Sprite sprOpen, sprNext, sprLocked;
    public Label lblLevel, lblCoins, lblScrap;
    public CanvasGroup info;
    public Node misteryGiftObj, giftOfNext, starObj, lockObj, imgPlay;
    public List<Node> _imgStars;
    public Animator _anim;

    StagePlace place;

    [NotCopied] public bool unlocked;

    static bool IsNightmare => Game.campaignPlayMode == CampaignPlayMode.Nightmare;

    public void SetStageData(int city, int page, WorldMapControl.FilterStar filter)
    {
        // Pages count from 1 and cities from 0: page 2 of city 1 is zone CityZones + 2.
        place = new(page + StagePlace.CityZones * city, stageID);
        lblLevel.Text = Texts.Format("stage_number", place.Index);
        lblCoins.Text = OstrelHelper.FormatNumber(place.Coins);
        lblScrap.Text = OstrelHelper.FormatNumber(place.Scrap);

        var row = place.PlayableRow();
        unlocked = row is not null;
        // A locked stage has no row and counts as 0 stars in either mode.
        int stars = (IsNightmare ? row?.nightmareStar : row?.numbStar) ?? 0;
        bool isNext = unlocked && stars == 0 && place == StagePlace.Next;
        // Outside nightmare only stages 5 and 10 of a page carry a gift.
        bool hasGift = IsNightmare || stageID % 5 == 0;
        misteryGiftObj.IsOn = hasGift && !isNext;
        giftOfNext.IsOn = hasGift && isNext;
        for (int i = 0; i < _imgStars.Count; i++) _imgStars[i].IsOn = i < stars;
        lockObj.IsOn = !unlocked;
        starObj.IsOn = unlocked && !isNext;
        imgPlay.IsOn = isNext;
        if (isNext) bgCell.Sprite = sprNext;
        else if (unlocked) bgCell.Sprite = sprOpen;
        else bgCell.Sprite = sprLocked;
        bgCell.Tint = IsNightmare ? nightmare : Color.White;
        info.Alpha = unlocked ? 1 : 0.6f;
        // A filter shows what lacks stars, and the rest that was asked for.
        Node.IsOn = !unlocked || stars == 0 || filter == WorldMapControl.FilterStar.All || stars == (int)filter;
        // Comes after the filter, which may have switched the cell off.
        if (Node.IsActive) _anim.Play(stageID % 2 == 1 ? "ShowStageCellLeft" : "ShowStageCellRight");
    }

    public void SelectStage() => place.Select();
}
