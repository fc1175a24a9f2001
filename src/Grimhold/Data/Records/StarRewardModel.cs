namespace Grimhold;

/// <summary>One step of a ladder of rewards: stars, kilometres or points reached.</summary>
public class StarRewardModel
{
    public int id;
    /// <summary>How many stars, kilometres or points must be reached.</summary>
    public int star;
    public int bossPoint;
    [Names("term")] public string des = "", name = "";
    public List<LevelBonusItemModel> listbonusItem = [];

    static readonly FieldCopy<StarRewardModel> fields = new(nameof(listbonusItem));

    /// <summary>Takes over the values of another step; its rewards join those that are there. For tools that build ladders.</summary>
    public void CopyFromOther(StarRewardModel other)
    {
        fields.Copy(other, this);
        listbonusItem.AddRange(other.listbonusItem.Select(entry => entry.Copy()));
    }

    /// <summary>Draws a reward, and seldom one that listPrize already holds.</summary>
    public LevelBonusItemModel GetRandomItemBonus(List<LevelBonusItemModel> listPrize)
    {
        var pick = Pick(0, 1000);
        for (int tries = 0; tries < 10 && listPrize.Contains(pick); tries++) pick = Pick(1100, 2000);
        return pick;

        LevelBonusItemModel Pick(int from, int to) =>
            listbonusItem[(Rand.Range(0, 1000) + Rand.Range(from, to)) % listbonusItem.Count];
    }
}
