/*
 * Fills one cell from a hero and his weapon; PvpLineUpUI copies the cell for each fighter and
 * calls SetPvpHeroData on the copy.
 */
namespace Grimhold;

/// <summary>The cell of a fighter on the matching screen: hero, level, rank and weapon.</summary>
public sealed class HeroPvpCell : Component
{
    public Image imgHero, imgRarity, imgWeapon, imgWeaponRarity;
    public Label lblLevel;

    public void SetPvpHeroData(CharacterModel hero, ItemModel weapon)
    {
        var looks = GameAssetDataManager.instance;
        imgHero.Sprite = looks.heroSkillIConData.GetHeroIconSprite(hero.charID);
        // The number of the rank makes the sprite's name, so rank 3 looks up "rank_3", for hero
        // and weapon alike.
        imgRarity.Sprite = looks.itemRankSpriteAssetData.GetSprite($"rank_{(int)hero.CurrentEvolution.itemRank}");
        imgWeaponRarity.Sprite = looks.itemRankSpriteAssetData.GetSprite($"rank_{(int)ItemStats.Evolution(weapon).itemRank}");
        lblLevel.Text = Texts.Format("lv", hero.level);
        imgWeapon.Sprite = weapon.sprItem;
    }
}
