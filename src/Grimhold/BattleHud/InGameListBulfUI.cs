namespace Grimhold;

/// <summary>The list of the research perks that the player owns: they hold for the whole battle.</summary>
public sealed class InGameListBulfUI : Component
{
    public List<Image> listImgBulf;

    protected override void OnStarted()
    {
        var perks = ReSearchSkillManager.GetInstance().listReSearchSkillModel;
        for (int i = 0; i < listImgBulf.Count; i++)
        {
            listImgBulf[i].Node.IsOn = i < perks.Count;
            if (i < perks.Count) listImgBulf[i].Sprite = perks[i].sprItem;
        }
    }
}
