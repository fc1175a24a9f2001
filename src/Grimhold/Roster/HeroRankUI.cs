namespace Grimhold;

/// <summary>Shows the rank that a hero has by his stars, C to Z, in its colour.</summary>
public sealed class HeroRankUI : Component
{
    public Image imgRank;
    public Label lblRank;

    public void Show(CharacterModel hero)
    {
        var rank = hero.CurrentEvolution.itemRank;
        lblRank.Text = Texts.Format("rank_name", rank);
        imgRank.Tint = GameAssetDataManager.instance.colorSettings.itemRanks[(int)rank];
    }
}
