namespace Grimhold;

/// <summary>The row of a pass with a step's two prizes, and between them the track that leads on to the next step.</summary>
public sealed class PassStepUI : Component
{
    const float Low = 188, WithButton = 300;

    public BattlePassCell freePassCell, goldenPassCell;
    public Label lblPoint;
    public Node reachedObj, canClaimOBj, track;
    public Image slProgreess;

    /// <param name="canClaim">It carries the button that takes all prizes up to here.</param>
    public void SetData(EventPass pass, int index, bool canClaim)
    {
        var step = pass.Steps[index];
        var next = pass.Steps.ElementAtOrDefault(index + 1);
        lblPoint.Text = $"{(pass is EventDataManager ? step.id : step.battlePoint)}";
        reachedObj.IsOn = pass.IsReached(step);
        track.IsOn = next is not null;
        if (next is not null)
            slProgreess.Fill = Math.Clamp((pass.Points - step.battlePoint) / (float)Math.Max(next.battlePoint - step.battlePoint, 1), 0, 1);
        canClaimOBj.IsOn = canClaim;
        var box = Get<Box>()!;
        box.SizeDelta = box.SizeDelta with { Y = canClaim ? WithButton : Low };
        freePassCell.SetData(pass, step, isGoldenPass: false);
        goldenPassCell.SetData(pass, step, isGoldenPass: true);
    }

    public void ClaimListItem() => Node.GetAbove<EventPassUI>()?.ClaimListItem();
}
