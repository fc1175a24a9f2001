/*
 * Shows the current step of a story quest, claims its reward or leads to where it is done. Init
 * must run first, as the buttons read the state it stores. After a claim the whole QuestPanel is
 * updated.
 */
namespace Grimhold;

/// <summary>A quest with the step that is its turn.</summary>
public sealed class QuestCell : Component
{
    public Image imgRow;
    public Sprite _spriteNavigation, _spriteClaimable, _spriteDone;
    public Label _txtTitle, _txtContent;
    public QuestProgressionGroup _progressionGroup;
    public RewardGroup _rewardGroup;
    public Node btnGo, btnClaim, done;

    QuestState state;

    public void Init(QuestState quest)
    {
        state = quest;
        bool canClaim = quest.CanClaim;
        // Done is tested first and so wins over claimable.
        if (quest.IsDone) imgRow.Sprite = _spriteDone;
        else if (canClaim) imgRow.Sprite = _spriteClaimable;
        else imgRow.Sprite = _spriteNavigation;
        _txtTitle.Term = quest.Quest.name;
        _txtContent.Text = quest.Text;
        // Place counts from 0 and is shown from 1. The cast keeps the fraction: 3 of 4 gives 0.75,
        // where whole numbers would give 0.
        _progressionGroup.UpdateProgression(quest.Place + 1, quest.Quest.listQuestType.Count, quest.IsDone,
            (float)quest.Count / quest.Needed);
        _rewardGroup.UpdateData(quest.Rewards);
        btnGo.IsOn = !canClaim && !quest.IsDone;
        btnClaim.IsOn = canClaim;
        done.IsOn = quest.IsDone;
    }

    public void ClaimReward()
    {
        if (!state.Claim()) return;
        SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
        // Has to come before UpdateData, which may fill the row with the next step's rewards.
        Float(_rewardGroup.Node);
        Node.GetAbove<QuestPanel>()!.UpdateData();
    }

    /// <summary>The rewards rise out of the row, which shows the next step at once.</summary>
    void Float(Node rewards)
    {
        const float Rise = 220, Seconds = 0.8f;
        // The copy hangs on the panel, not the row, so refilling the row leaves it alone.
        var copy = rewards.Copy(Node.GetAbove<QuestPanel>()!.Node);
        copy.WorldPosition = rewards.WorldPosition;
        copy.ScaleTo(1.4f, Seconds).Real();
        copy.MoveToY(copy.Y + Rise, Seconds).Real();
        copy.Add<CanvasGroup>().FadeTo(0, Seconds).Ease(Ease.InCubic).Real().Then(() => copy.Destroy());
    }

    public void NavigateTo()
    {
        this.CloseOwnPopup();
        var goal = StoryGoal.Of(state.Step.questType);
        // Only an admitted feature is gone to; the popup has been closed by then in either case.
        if (goal.Feature(state.Target) is { } feature && GameFeatureLock.Admits(feature)) goal.Go(state.Target);
    }
}
