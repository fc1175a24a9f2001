namespace Grimhold;

/// <summary>Reckons how far all its spare copies would bring an item: to the rank that they reach, or the one beyond.</summary>
public sealed class QuickFusion
{
    readonly ItemModel item;

    /// <summary>
    /// The spare copies. Those of the highest rank come first, so that the first ones add up to exactly what a rank needs; of equals those
    /// into which the player has put the least.
    /// </summary>
    public IReadOnlyList<ItemModel> Copies { get; }

    public int Cards { get; }

    /// <summary>The ranks that can be chosen: one or two evolutions, none at the highest.</summary>
    public IReadOnlyList<int> Options { get; }

    public QuickFusion(ItemModel item)
    {
        this.item = item;
        Copies = [.. GameItemManager.ListOf(item.itemType).Where(copy => Fusion.CanMeltInto(copy, item))
            .OrderByDescending(copy => copy.evolutionLevel).ThenBy(copy => copy.level)];
        Cards = Copies.Sum(copy => Fusion.CardsOf(copy.evolutionLevel));

        // The highest rank is the first option only when it is the next one: who can reach it may still choose less.
        int top = item.evolutionList.Count, first = item.evolutionLevel + 1;
        while (first + 1 < top && Progress(first + 1) >= 1) first++;
        Options = [.. new[] { first, first + 1 }.Where(evolution => evolution <= top)];
    }

    /// <summary>How far the copies go towards an evolution, from 0 to 1.</summary>
    public float Progress(int evolution) => MathF.Min((float)Cards / Fusion.CardsNeeded(item, evolution), 1);

    /// <summary>The copies that an evolution would take; all if they are too few.</summary>
    public List<ItemModel> CopiesFor(int evolution)
    {
        int left = Fusion.CardsNeeded(item, evolution);
        return [.. Copies.TakeWhile(copy => (left -= Fusion.CardsOf(copy.evolutionLevel)) >= 0)];
    }
}
