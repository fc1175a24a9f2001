/*
 * Fuses one item with its spare copies, of which the player chooses only the rank. Begin makes the
 * plan that LoadListItem draws from, so it must come before base.Begin. SelectEvo only redraws,
 * and FusionAction takes the same copies that the list marks.
 */
namespace Grimhold;

/// <summary>The screen on which one item takes in as many of its spare copies as the chosen rank needs.</summary>
public sealed class QuickFusionItemUI : FusionScreen
{
    public List<FusionOptionUI> numbEvoObj;
    public Node empty, maxLevelUpgrade;

    ItemModel itemFusionModel;
    QuickFusion plan;
    int curEvoSelect;

    int Evolution => plan.Options.Count > 0 ? plan.Options[curEvoSelect] : itemFusionModel.evolutionLevel;

    public void SetFusionITem(ItemModel fusionItem)
    {
        itemFusionModel = fusionItem;
        Begin();
    }

    public override void Begin()
    {
        // A plan counts its copies once, on creation, so a return from the result needs a new one.
        plan = new(itemFusionModel);
        curEvoSelect = 0;
        base.Begin();
        listItemsCell.ScrollTo(0);
    }

    /// <param name="index">1 or 2.</param>
    public void SelectEvo(int index)
    {
        // Buttons count from 1 and Options from 0: with ranks 3 and 4, index 2 chooses 4.
        curEvoSelect = index - 1;
        LoadListItem();
    }

    protected override void LoadListItem()
    {
        bool isTop = plan.Options.Count == 0;
        for (int i = 0; i < numbEvoObj.Count; i++)
        {
            numbEvoObj[i].Node.IsOn = i < plan.Options.Count;
            if (i < plan.Options.Count) numbEvoObj[i].Show(plan.Options[i], plan.Progress(plan.Options[i]), i == curEvoSelect);
        }
        var used = plan.CopiesFor(Evolution);
        var marked = used.ToHashSet();
        listItemsCell.Show(plan.Copies, (ItemUI cell, ItemModel copy) =>
        {
            cell.SetItemData(copy);
            cell.imgNews.IsOn = false;
            cell.Get<ItemFusionUI>()!.Show(marked.Contains(copy));
        });
        ShowSlot(0, ItemStats.Preview(itemFusionModel, Fusion.LevelOf(itemFusionModel, used), Evolution));
        // Only the first copies fit: with three slots and five copies used, two are shown. Past
        // the end the null hides the slot.
        for (int i = 1; i < slots.Count; i++) ShowSlot(i, used.ElementAtOrDefault(i - 1));
        ShowStats(itemFusionModel, used, Evolution);
        maxLevelUpgrade.IsOn = isTop;
        empty.IsOn = !isTop && plan.Copies.Count == 0;
        btnFusion.IsInteractable = !isTop && plan.Progress(Evolution) >= 1;
    }

    public void FusionAction() => Fuse(itemFusionModel, plan.CopiesFor(Evolution), Evolution);
}
