namespace Grimhold;

/// <summary>A card on the table of the secret event.</summary>
public sealed class SecretItemCell : Component
{
    const float Turns = 0.2f, Slides = 0.4f;

    /// <summary>The part of the card that turns over and slides.</summary>
    public Node card;
    public ItemBonusPackUI prize;
    public Node grandFace, coverImg, checkMarkObj, openFx;

    /// <summary>The card's place on the table.</summary>
    public int cellID => Node.Index;

    public void SetData(LevelBonusItemModel itemModel, bool isClaim)
    {
        grandFace.IsOn = itemModel.bonusItemTypes == BonusItems.BonusItemType.GrandPrize;
        prize.Show(BattlePay.Of(itemModel));
        coverImg.IsOn = !isClaim;
        checkMarkObj.IsOn = isClaim;
        openFx.IsOn = false;
    }

    public void OpenItem() => Node.GetAbove<PopupSecretEventUI>()!.ClaimGift(this);

    /// <summary>Turns the card over, for which the player has paid.</summary>
    public void Reveal() => Turn(0, () => { coverImg.IsOn = false; checkMarkObj.IsOn = true; openFx.IsOn = true; });

    /// <summary>Shows what is dealt, one card after the other.</summary>
    public void Preview() => Turn(1 + 0.05f * cellID, () => coverImg.IsOn = false);

    /// <summary>Lets the card go face down to the pile in the middle, and back again. Meanwhile it becomes another one.</summary>
    public void ShowAnimStart(Node centerPos) => Run(ShowAnimStartIEnu(centerPos));

    IEnumerator<Wait> ShowAnimStartIEnu(Node centerPos)
    {
        var home = card.Position;
        Turn(0, () => coverImg.IsOn = true);
        yield return Wait.RealSeconds(1 + 0.03f * cellID);
        Slide(home + Node.ToOwn(centerPos.WorldPosition));
        yield return Wait.RealSeconds(1.5f + 0.02f * cellID);
        Slide(home);
    }

    void Slide(Vector2 to)
    {
        SoundManager.GetInstance().PlaySound("text_sound", 1);
        card.MoveTo(to, Slides).Real();
    }

    void Turn(float after, Action onEdge) => card.ScaleTo(new Vector2(0, 1.08f), Turns).Delay(after).Real().Then(() =>
    {
        onEdge();
        card.ScaleTo(1, Turns).Real();
    });
}
