/*
 * Draws one ally from the evolution row of a star count, either his own or one that the caller
 * wants to preview. Level and description come from the ally himself, so a preview changes only
 * stars, values and skill. Nothing is watched here: callers call SetHeroData again after a change.
 */
namespace Grimhold;

/// <summary>
/// Shows who a hero or ally is, and what they are worth without equipment at some star, with the last skill that opens until then.
/// </summary>
public sealed class HeroSupportDetailUI : Component
{
    public HeroOutGameUI heroUI;
    public ItemStarUI evolutionStars;
    public Label lblHeroName, lblDes, lvlLevel;
    public Label lblDamage, lblAttachSpeed, lblCrit, lblBlood;
    public Label lblLvUpDamage, lblLvUpRate, lblLvUpCrit, lblLvUpBlood;
    public Image imgSkill;
    public Label lblSkill, lblSkillDes;

    [NotCopied] public CharacterModel? curHero;

    /// <param name="evolution">0 is the ally's own.</param>
    public void SetHeroData(CharacterModel ally, int evolution = 0)
    {
        // The figure is set only for another ally; switching stars leaves it alone.
        if (ally != curHero) heroUI.setHeroData(ally);
        curHero = ally;
        // Keeps stars - 1 a valid index: an ally with 0 stars is shown with the first row.
        int stars = Math.Clamp(evolution > 0 ? evolution : ally.evolutionLevel, 1, ally.evolutionList.Count);
        lblHeroName.Term = ally.name;
        lblDes.Term = ally.description;
        lvlLevel.Text = $"{Texts.Get("Level")} {ally.level}";
        evolutionStars.SetStar(stars);

        var row = ally.evolutionList[stars - 1];
        var gain = row.levelUpModel;
        Show(lblDamage, lblLvUpDamage, row.damage, gain.damage);
        Show(lblAttachSpeed, lblLvUpRate, row.atkRate, gain.atkRate);
        Show(lblCrit, lblLvUpCrit, row.critRate, gain.critRate, "%");
        Show(lblBlood, lblLvUpBlood, row.blood, gain.blood);

        // Takes the last match in list order, or the first skill if none is open yet.
        var skill = ally.skillList.FindLast(skill => skill.characterEvolution <= stars) ?? ally.skillList[0];
        imgSkill.Sprite = HeroSkillUI.Icon(skill, ally);
        lblSkill.Term = skill.name;
        lblSkillDes.Text = SkillText.Describe(skill, ally);

        void Show(Label value, Label more, float first, float step, string unit = "")
        {
            // Level 1 has the row's plain value: with first 100 and step 5, level 11 shows 100 + 5
            // * 10 = 150.
            value.Text = ItemStats.Number(first + step * (ally.level - 1)) + unit;
            more.Text = ally.level < row.maxLevel ? HeroValuesUI.Gain(step) : "";
        }
    }
}
