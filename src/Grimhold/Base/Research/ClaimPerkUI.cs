namespace Grimhold;

/// <summary>
/// The popup of new perks, which are the player's already: one card after the other turns up, and its row tells what it does.
/// </summary>
public sealed class ClaimPerkUI : Component
{
    const float Before = 0.5f, Each = 0.8f, Fades = 0.3f;

    public List<SlotRollPerkUI> cards;
    public List<ReSearchCellUI> itemBonusReSearchSkill;
    /// <summary>The cover that takes the press which shows the rest.</summary>
    public Node skip;
    public Node btnBack;

    List<ReSearchSkillModel> perks = [];
    int shown;

    public void ShowClaimReSearchSkill(List<ReSearchSkillModel> listPerk)
    {
        perks = listPerk;
        for (int i = 0; i < cards.Count; i++)
        {
            cards[i].Node.IsOn = itemBonusReSearchSkill[i].Node.IsOn = i < perks.Count;
            cards[i].Show(null);
            if (i < perks.Count) itemBonusReSearchSkill[i].SetReSearchSkill(perks[i]);
        }
        Run(Present());
    }

    IEnumerator<Wait> Present()
    {
        yield return Wait.RealSeconds(Before);
        while (shown < perks.Count)
        {
            ShowNext();
            yield return Wait.RealSeconds(Each);
        }
        ShowRest();
    }

    void ShowNext()
    {
        cards[shown].TurnUp(perks[shown]);
        itemBonusReSearchSkill[shown++].Get<CanvasGroup>()!.FadeTo(1, Fades).Real();
    }

    public void ShowRest()
    {
        StopRoutines();
        while (shown < perks.Count) ShowNext();
        skip.IsOn = false;
        btnBack.IsOn = true;
    }
}
