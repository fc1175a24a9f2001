namespace Grimhold;

/// <summary>The greeting for a new hero, who steps onto the podium: class, a word about him, and his skills.</summary>
public sealed class HeroJoinsUI : JoiningUI
{
    public HeroOutGameUI hero;
    public Image imgClass;
    public Label lblClass, lblText;
    public List<SkillFace> listSkill;

    public override void Greet(List<CharacterModel> newcomers)
    {
        base.Greet(newcomers);
        var joined = newcomers[0];
        hero.setHeroData(joined);
        imgClass.Sprite = GameAssetDataManager.instance.heroTypeSprAssetData.GetSprite($"{joined.characterTypes}");
        lblClass.Term = $"{joined.characterTypes}";
        lblText.Term = joined.description;
        SkillFace.Show(listSkill, joined);
    }
}
